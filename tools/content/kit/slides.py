"""Pages that explain something: a title, somebody who knows about it, and up to four points beside."""
from kit.posters import *

SLIDE = 720, 400
ROOM = 404  # for a line of text
REACHES = {"lamp": 40, "lift": 18, "high": 14}  # how far a raised hand would get behind the points


def slide(title, page, pages, points_, sign="help", place=None, guide=(950000, "smile"), picture=""):
    """A point is (sign, colour, heading, text), the text being one line, or among up to three two with a stroke between them.
    A `picture` of what is explained, 180 x 290, takes the guide's place."""
    w, h = SLIDE
    body = cover(place or night.rooftops(), w, h, 0.5)
    body += rect(0, 0, w, h, fill=across((NAVY, 0, 0.3), (NAVY, 0.22, 0.45), (DEEP, 0.36, 0.94)))
    if picture:
        body += rect(0, 0, 222, h, fill=DEEP, more='opacity=".45"') + group(picture, (22, 86))
    else:
        aside = REACHES.get(WHO[guide[0]].free, 0)
        body += person(guide[0], 113 - aside, 214, 0.88, guide[1] if page % 2 else "calm")
        body += rect(0, 330, 230, 70, fill=down((DEEP, 0, 0), (DEEP, 1, 0.9)))
    body += rect(0, 0, w, 62, fill=across(("#2A3A86", 0, 0.95), ("#2A3A86", 1, 0.3))) + rect(
        0, 61, w, 2, fill=GOLD_DOWN
    )
    body += group(emblem(sign, "#3561C4", size=46), (40, 31)) + lettering(
        76, 41, title, fitting(title, 500, 27), "start"
    )
    if pages > 1:
        body += text(w - 26, 39, f"{page} / {pages}", 17, "#C9CFEE", SANS, "end")
    step = 300 / len(points_)
    for i, (mark, colour, heading, words) in enumerate(points_):
        y = 78 + step * i
        body += rect(222, y, w - 246, step - 12, 9, "#0C1126", "#8FA2E0", 1, 'fill-opacity=".72" stroke-opacity=".45"')
        lines = words.split("/")
        middle = y + (step - 12) / 2
        body += group(emblem(mark, colour, size=50), (256, middle))
        top = middle - (24 + 21 * len(lines)) / 2
        for line_, size in [(heading, 18), *((line_, 15) for line_ in lines)]:
            if fitting(line_, ROOM, size) < size:
                raise ValueError(f"the line is too long: {line_}")
        body += text(292, top + 17, heading, 18, "#FFE9A8", SANS, "start")
        body += "".join(
            text(292, top + 40 + 21 * k, line_, 15, "#FFFFFF", SANS, "start") for k, line_ in enumerate(lines)
        )
    return edged(w, h, body)
