"""Samples as the bytes of sound files. The library that the game reads them with also writes them."""
import ctypes
import struct
import tempfile

import numpy

MP3, OPUS = 0x230000 | 0x82, 0x200000 | 0x64
WRITE, COMPRESSION = 0x20, 0x1301


class Info(ctypes.Structure):
    _fields_ = [("frames", ctypes.c_int64)] + [
        (name, ctypes.c_int) for name in ("samplerate", "channels", "format", "sections", "seekable")
    ]


def woven(channels):
    return numpy.ascontiguousarray(numpy.transpose(channels), numpy.float32)


def packed(channels, rate, kind, smallness):
    """`smallness`: 0 best, 1 smallest."""
    library = ctypes.CDLL("libsndfile.so.1")
    library.sf_open.restype = library.sf_writef_float.restype = ctypes.c_void_p
    library.sf_writef_float.argtypes = [ctypes.c_void_p, ctypes.c_void_p, ctypes.c_int64]
    library.sf_command.argtypes = [ctypes.c_void_p, ctypes.c_int, ctypes.c_void_p, ctypes.c_int]
    library.sf_close.argtypes = [ctypes.c_void_p]
    with tempfile.NamedTemporaryFile() as target:
        file = library.sf_open(target.name.encode(), WRITE, ctypes.byref(Info(0, rate, len(channels), kind, 0, 0)))
        if not file:
            raise OSError("libsndfile can't write this kind of file")
        library.sf_command(file, COMPRESSION, ctypes.byref(ctypes.c_double(smallness)), 8)
        samples = woven(channels)
        library.sf_writef_float(file, samples.ctypes.data, len(samples))
        library.sf_close(file)
        return target.read()


def mp3(channels, rate):
    return packed(channels, rate, MP3, 0.6)


def opus(channels, rate):
    return packed(channels, rate, OPUS, 0.92)


def wav(channels, rate):
    """16 bits a sample."""
    samples = numpy.rint(32767 * woven(channels)).astype("<i2")
    size, count = samples.nbytes, len(channels)
    return (
        struct.pack("<4sI4s4sIHHIIHH4sI", b"RIFF", 36 + size, b"WAVE", b"fmt ", 16, 1, count, rate, 2 * count * rate,
                    2 * count, 16, b"data", size)
        + samples.tobytes()
    )
