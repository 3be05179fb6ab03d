"""Small signs in one colour: `glyph("sword", fill)`. They stand in signs_battle.py and signs_screen.py."""
from kit import signs_battle, signs_screen  # they fill the table
from kit.sign import *


def glyph(name, fill="#FFFFFF", dark=None, size=24.0, at=(0, 0), edge=None, width=1.6, turn=0.0):
    """`dark` is for details, `edge` for an outline around the whole sign."""
    dark = dark or "#3A4278"
    body = SIGNS[name](fill, dark)
    if edge:  # the same shapes once more, widened
        outline = re.sub(r'fill="(?!none)[^"]*"', f'fill="{edge}"', re.sub(r'stroke="[^"]*"', "", body))
        wide = re.sub(
            r'stroke-width="([\d.]+)"',
            lambda m: f'stroke-width="{float(m[1]) + 2 * width:g}"',
            re.sub(r'stroke="[^"]*"', f'stroke="{edge}"', body),
        )
        body = f'<g stroke="{edge}" stroke-width="{2 * width:g}" stroke-linejoin="round">{outline}</g>{wide}{body}'
    return group(body, at, size / 24, turn)
