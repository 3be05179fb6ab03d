"""How loud a sound is to the ear, by EBU R 128 in LUFS, and how it is made as loud as it should be."""
import numpy


def weights(hertz):
    """The power that the ear's curve leaves of each frequency."""
    z = numpy.exp(-2j * numpy.pi * hertz / 48000)
    shelf = (1.53512485958697 - 2.69169618940638 * z + 1.19839281085285 * z**2) / (1 - 1.69065929318241 * z + 0.73248077421585 * z**2)
    high = (1 - 2 * z + z**2) / (1 - 1.99004745483398 * z + 0.99007225036621 * z**2)
    return shelf * high


def moments(ears, rate):
    """The power in each 0.4 seconds, a new one every 0.1. `ears` has a row for each channel."""
    hop = rate // 10
    size = max(4, -(-ears.shape[1] // hop)) * hop
    heard = numpy.fft.irfft(numpy.fft.rfft(ears, size) * weights(numpy.fft.rfftfreq(size, 1 / rate)), size)
    tenths = (heard**2).reshape(len(ears), -1, hop).mean(2).sum(0)
    return numpy.convolve(tenths, numpy.ones(4) / 4, "valid")


def lufs(power):
    return -0.691 + 10 * numpy.log10(max(power, 1e-12))


def loudest(ears, rate):
    return lufs(moments(ears, rate).max())


def whole(ears, rate):
    """Of a piece, without its pauses."""
    power = moments(ears, rate)
    power = power[power > 10 ** ((-70 + 0.691) / 10)]
    return lufs(power[power > power.mean() / 10].mean())


def levelled(ears, rate, target, measure=loudest, ceiling=0.89):
    """As loud as `target`. Peaks are rounded off, never cut, which is made up for."""
    knee, rest = 0.6 * ceiling, 0.4 * ceiling
    for _ in range(8):
        off = target - measure(ears, rate)
        if abs(off) < 0.1:
            break
        ears = ears * 10 ** (off / 20)
        over = numpy.abs(ears) > knee
        ears[over] = numpy.sign(ears[over]) * (knee + rest * numpy.tanh((numpy.abs(ears[over]) - knee) / rest))
    return ears
