"""Samples as the bytes of sound files. The library that the game reads them with also writes them."""
import array
import ctypes
import os
import struct
import tempfile

MP3 = 0x230000 | 0x82
WRITE, COMPRESSION = 0x20, 0x1301


class Info(ctypes.Structure):
    _fields_ = [("frames", ctypes.c_int64)] + [
        (name, ctypes.c_int) for name in ("samplerate", "channels", "format", "sections", "seekable")
    ]


def woven(channels):
    out = array.array("f", bytes(4 * len(channels) * len(channels[0])))
    for i, channel in enumerate(channels):
        out[i :: len(channels)] = array.array("f", channel)
    return out


def mp3(channels, rate, quality=0.6):
    """`quality`: 0 best, 1 smallest."""
    library = ctypes.CDLL("libsndfile.so.1")
    library.sf_open.restype = library.sf_writef_float.restype = ctypes.c_void_p
    library.sf_writef_float.argtypes = [ctypes.c_void_p, ctypes.c_void_p, ctypes.c_int64]
    library.sf_command.argtypes = [ctypes.c_void_p, ctypes.c_int, ctypes.c_void_p, ctypes.c_int]
    library.sf_close.argtypes = [ctypes.c_void_p]
    with tempfile.TemporaryDirectory() as folder:
        path = os.path.join(folder, "tune.mp3")
        info = Info(0, rate, len(channels), MP3, 0, 0)
        file = library.sf_open(path.encode(), WRITE, ctypes.byref(info))
        if not file:
            raise OSError("libsndfile has no MP3 encoder")
        library.sf_command(file, COMPRESSION, ctypes.byref(ctypes.c_double(quality)), 8)
        samples = woven(channels)
        library.sf_writef_float(file, samples.buffer_info()[0], len(channels[0]))
        library.sf_close(file)
        with open(path, "rb") as done:
            return done.read()


def wav(channels, rate):
    """16 bits a sample."""
    samples = array.array("h", [round(32767 * max(-1, min(1, x))) for x in woven(channels)])
    size, count = 2 * len(samples), len(channels)
    return (
        struct.pack("<4sI4s4sIHHIIHH4sI", b"RIFF", 36 + size, b"WAVE", b"fmt ", 16, 1, count, rate, 2 * count * rate,
                    2 * count, 16, b"data", size)
        + samples.tobytes()
    )
