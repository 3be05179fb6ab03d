"""The effects of a draw's show. Those with a number come once for each rarity, and grow with it."""
from battle.particles import PULSE, system
from summoning.effect import *

RARITIES = range(1, 6)
# Light, colour, and the night behind a result.
TONES = {1: ("#FFE2C0", "#D08A50", "#1C1420"), 2: ("#EAF3FF", "#78A4F0", "#0E1838"), 3: ("#FFF3BC", "#FFB828", "#2A1A10"),
         4: ("#FFE0F0", "#FF6CB4", "#2E0E30"), 5: ("#E0FFFF", "#9C8CFF", "#3A24A0")}
RAINBOW = ["#FF7C9C", "#FFC04E", "#FFF070", "#70F0A0", "#60D4FF", "#B08CFF"]
FLOOR = -167  # the middle of the circle in the hall
RANK_TIME = 0.45  # from one rank of the light to the next


def burst(colour, count, speed, size=(16, 40), at=0, sprite="spark", life=(0.6, 1.2), **more):
    return system(sprite, colour, size, life, bursts=f"{at:g} {count}", duration=at + 0.1, speed=speed, drag=1.6, glow=True, spin=(-120, 120), **more)


def wave(colour, size, at=0, life=0.6, **more):
    return system("ring", colour, size, life, bursts=f"{at:g} 1", duration=at + 0.1, sizes="0.1, 0.65, 0.9, 1", glow=True, **more)


def streaks(colour, count, at=0):
    return system("streak", colour, (10, 20), (0.4, 0.7), bursts=f"{at:g} {count}", duration=at + 0.1, speed=(700, 1400), pointsAhead=True, stretch=9, glow=True)


def twinkle(colour, rate, size=(10, 30), extent=(560, 290, 0), **more):
    return system("spark", colour, size, (0.8, 1.6), **{"rate": rate, "loop": True, "shape": "box", "extent": extent, "spread": 30, "speed": (20, 70),
                                                         "colors": PULSE, "glow": True, **more})


def gathering(colour, rate, radius=300, **more):
    return system("streak", colour, (7, 14), 0.55, **{"rate": rate, "loop": True, "shape": "ring", "extent": (radius, radius, 0), "speed": -radius / 0.58,
                                                      "pointsAhead": True, "stretch": 5, "colors": PULSE, "glow": True, **more})


def appear(at, seconds=0.2, to=1):
    return keys((at, 0), (at + seconds, to))


def on_floor(name, *inner, **values):
    return node(name, *inner, position=(0, FLOOR), scale=(1, 0.27, 1), **values)


# ---- in the hall


def altar():
    return Effect(
        "gacha_altar",
        on_floor("Floor", light("Glow", 900, "#6A9BFF", beat=1.08), image("Circle", "sigil", 640, "#D8ECFF", spin=2, alpha=appear(0.1, 0.7))),
        twinkle("#A8CCFF", 16, (8, 22), (300, 30, 0), y=FLOOR, speed=(60, 160), spread=10),
    )


def prompt():
    return Effect(
        "gacha_prompt",
        fading("All",
               node("Seed", light("Glow", 340, "#7FB0FF", beat=1.2), image("Halo", "halo", 210, "#CFE4FF", spin=-4),
                    image("Flare", "flare", 190, beat=1.15), position=(0, 10), grow="0 0.2, 0.4 1 OutBack"),
               image("Band", "band", (560, 52), "#FFFFFF", words("Text", (400, 40), 24, color="#F6E7C1", text="タップして星をともす", beat=1.05), position=(0, -224)),
               alpha=appear(0, 0.3)),
    )


def kindle():
    """The circle answers the tap."""
    return Effect(
        "gacha_kindle",
        sheet("Dusk", "#050418", appear(0, 1.2, 0.55)),
        on_floor("Floor", light("Glow", 1100, "#8FC0FF", alpha=appear(0, 0.3)), image("Circle", "sigil", 700, spin=-10, grow="0 0.2, 0.6 1 OutCubic"),
                 image("Halo", "halo", 960, "#9FC8FF", spin=6, grow="0 0.2, 0.9 1 OutCubic")),
        wave("#BFE0FF", 1700, life=0.9, y=FLOOR, stretch=0.27),
        image("Beam", "beam", (360, 900), "#9FC8FF", position=(0, FLOOR + 450), alpha="0 0, 0.12 0.9, 0.9 0.3", grow="0 0.1 1, 0.25 1 1 OutCubic"),
        system("streak", "#BFE0FF", (6, 12), (0.6, 1), FLOOR, rate=36, loop=True, shape="box", extent=(280, 40, 0), spread=0, speed=(300, 620), stretch=8, colors=PULSE, glow=True),
    )


def light_ball(rarity):
    """It gives nothing away, but for a few sparks of what is coming."""
    hints = [twinkle(colour, 2.5, (16, 30), (130, 110, 0)) for colour in {4: [TONES[4][1]] * 2, 5: RAINBOW}.get(rarity, [])]
    return Effect(
        f"change_max_rare_light_ball_appear_{rarity}",
        gathering("#CFE4FF", 40 + 8 * rarity),
        node("Ball", light("Glow", 380, "#7FB0FF", beat=1.15), image("Core", "ball_1", 84), image("Flare", "flare", 220, spin=8), grow="0 0, 1 1 OutCubic"),
        *hints,
    )


def ball_up(rarity):
    """The light climbs the ranks, a beat for each, up to that of the best thing drawn."""
    beats = [(rank, (rank - 1) * RANK_TIME) for rank in range(1, rarity + 1)]
    last = beats[-1][1]

    def by_rank(value):
        return keys(*(row for rank, at in beats for row in ((at, value(max(rank - 1, 1))), (at + 0.12, value(rank)))))

    swell = keys(*(row for rank, at in beats for row in ((at, 0.86 + 0.14 * rank), (at + 0.07, 1.35 + 0.14 * rank), (at + 0.35, 1 + 0.14 * rank, "OutQuad"))))
    parts = [image("Rays", "rays", 300 + 190 * rarity, spin=6, tint=by_rank(lambda r: TONES[r][1]), grow=keys((0, 0.3), (last + 0.5, 1, "OutQuad")))]
    if rarity >= 3:
        parts.append(image("Halo", "halo", 330, TONES[rarity][0], spin=-14, alpha=appear(2 * RANK_TIME), grow=keys((2 * RANK_TIME, 2.4), (2 * RANK_TIME + 0.35, 1, "OutCubic"))))
    if rarity >= 4:
        parts.append(image("Sigil", "sigil", 500, TONES[rarity][0], spin=8, alpha=appear(3 * RANK_TIME, to=0.85), grow=keys((3 * RANK_TIME, 0.2), (3 * RANK_TIME + 0.4, 1, "OutBack"))))
    if rarity == 5:
        parts.append(image("Rainbow", "rainbow", 1700, spin=-7, alpha=appear(last), grow=keys((last, 0.2), (last + 0.4, 1, "OutCubic"))))
        parts += [burst(colour, 14, (300, 900), (24, 52), last) + twinkle(colour, 8, delay=last) for colour in RAINBOW]
    cores = [image("Core1", "ball_1", 84)] + [image(f"Core{n}", f"ball_{n}", 84, alpha=appear(n * RANK_TIME, 0.1)) for n in (2, 3) if rarity > n]
    parts += [gathering(TONES[rarity][0], 24 + 12 * rarity, 380),
              node("Ball", light("Glow", 400, "#FFFFFF", tint=by_rank(lambda r: TONES[r][1]), beat=1.15), *cores, image("Flare", "flare", 200, spin=8), grow=swell)]
    parts += [wave(TONES[rank][1], 400 + 200 * rank, at) + burst(TONES[rank][0], 8 * rank, (200, 300 + 110 * rank), at=at) for rank, at in beats]
    if rarity >= 4:
        parts += [streaks(TONES[rarity][0], 30, last), sheet("Flash", "#FFFFFF", keys((last, 0), (last + 0.05, 0.7), (last + 0.4, 0)))]
    return Effect(f"change_max_rare_ball_up_{rarity}", *parts)


def scatter():
    return Effect("gacha_scatter", wave("#FFFFFF", 1300, life=0.7), streaks("#DCEBFF", 40), burst("#FFF3CC", 50, (200, 900)), sheet("Flash", "#FFFFFF", "0 1, 0.45 0 OutQuad"))


def blessing():
    """Over the hall when something rare has come."""
    return Effect(
        "gacha_blessing",
        image("Rays", "rays", 1500, "#D8C8FF", spin=3, position=(0, 60), alpha=appear(0, 0.4, 0.4)),
        image("Halo", "halo", 620, "#FFF3BC", spin=-3, position=(0, 60), alpha=appear(0, 0.4, 0.6)),
        *(twinkle(colour, 5, (16, 36)) for colour in RAINBOW),
        system("feather", "#FFFFFF", (20, 38), (2, 3), 300, rate=16, loop=True, shape="box", extent=(560, 60, 0), direction=270, spread=40, speed=(130, 260), spin=(-140, 140), color2="#FFE9A8"),
    )


class Ball(Effect):
    """One drawn thing, before it is known: the game sets its pattern by the rarity."""

    LOOKS = {1: "#78A4F0", 2: "#FFB828", 3: "#FF9BE8"}

    def __init__(self):
        def look(pattern, colour):
            shine = {2: [image("Rays", "rays", 170, colour, spin=8)], 3: [image("Rays", "rainbow", 270, spin=-12), image("Halo", "halo", 124, spin=10)]}
            return node(f"Look{pattern}", light("Glow", 130 + 30 * pattern, colour, beat=1.2), *shine.get(pattern, []), image("Core", f"ball_{pattern}", 56 + 8 * pattern),
                        twinkle("#FFFFFF", 3 * pattern, (10, 24), (40, 40, 0), color2=colour), active="false")

        super().__init__("gacha_ball", *(look(*row) for row in self.LOOKS.items()))

    def states(self):
        def only(shown):
            return "".join(f'<Active of="Look{n}" keys="0 {str(n == shown).lower()}"/>' for n in self.LOOKS)

        ways = "".join(f'<Go to="gacha_ball_{n}" when="IsShow, BallPattern = {n}"/>' for n in self.LOOKS)
        return f'<State name="gacha_ball_init">{only(0)}{ways}</State>\n' + "".join(
            f'<State name="gacha_ball_{n}">{only(n)}<Scale of="Look{n}" keys="0 0.2, 0.5 1 OutBack"/></State>\n' for n in self.LOOKS)


def comet():
    """Between two results."""
    return Effect(
        "gacha_comet",
        image("Night", "", SHEET, "#07061C"),
        gathering("#9FC8FF", 110, 520),
        image("Circle", "sigil", 420, "#8FB0FF", spin=20, alpha="0 0, 0.2 0.7", grow="0 2.2, 0.5 0.3 InQuad"),
        node("Star", light("Glow", 320, "#9FC8FF"), image("Flare", "flare", 240), move="0 0 330, 0.35 0 0 OutCubic", grow="0 0.5, 0.35 1, 0.5 3 InQuad"),
    )


# ---- a result: the thing stands as a shadow until REVEAL

REVEAL = 0.4


def backdrop(rarity):
    pale, colour, night = TONES[rarity]
    parts = [image("Night", "", SHEET, night), light("Glow", 900 + 140 * rarity, colour, beat=1.06)]
    if rarity >= 2:
        parts.append(image("Rays", "rays", 900 + 150 * rarity, colour, spin=2, alpha=appear(0, 0.5, 0.3 + 0.12 * rarity)))
    if rarity == 5:
        parts.append(image("Rainbow", "rainbow", 1800, spin=-3, alpha=appear(REVEAL, 0.2, 0.9), grow=keys((REVEAL, 0.3), (REVEAL + 0.4, 1, "OutCubic"))))
        parts.append(light("Heart", 1000, "#FFFFFF", alpha=appear(REVEAL), beat=1.1))
    parts.append(image("Halo", "halo", 500, pale, spin=-2, alpha=appear(0, 0.4, 0.25 + 0.13 * rarity), grow="0 0.4, 0.7 1 OutCubic"))
    if rarity >= 3:
        parts += [image("Sigil", "sigil", 760, pale, spin=1, alpha=appear(REVEAL, 0.3, 0.14 * rarity), grow=keys((REVEAL, 0.5), (REVEAL + 0.6, 1, "OutCubic"))),
                  streaks(pale, 12 * rarity, REVEAL)]
    if rarity >= 4:
        parts += [image(f"Beam{i}", "beam", (130, 1400), pale, position=(x, 0), alpha=keys((at, 0), (at + 0.1, 0.9), (at + 0.9, 0.22)))
                  for i, x in enumerate((-290, 290, -420, 420)) for at in [REVEAL + 0.12 * (i // 2)]]
        parts += [system("star", tone, (12, 26), (2.5, 3.5), 310, rate=4, loop=True, shape="box", extent=(560, 20, 0), direction=270, spread=30, speed=(140, 260), spin=(-200, 200))
                  + burst(tone, 12, (400, 1100), (24, 56), REVEAL) for tone in (RAINBOW if rarity == 5 else [pale, colour])]
    parts += [wave(colour, 1300, REVEAL + 0.13 * i, 0.8) for i in range((rarity + 1) // 2)]
    return Effect(f"change_rare_effect_result_{rarity}", *parts, burst(pale, 10 * rarity, (300, 900), at=REVEAL), twinkle(pale, 5 * rarity, color2=colour))


def revealed(name, size, **values):
    shadow = "#141030"
    return image(name, None, size, tint=keys((REVEAL, shadow), (REVEAL + 0.12, "#FFFFFF")),
                 grow=keys((0, 0.86), (REVEAL, 0.92), (REVEAL + 0.1, 1.1, "OutQuad"), (1.1, 1, "OutCubic")), **values)


def result(name, *inner):
    flash = keys((0, 1), (0.2, 0, "OutQuad"), (REVEAL - 0.03, 0), (REVEAL + 0.03, 0.75), (REVEAL + 0.35, 0, "OutQuad"))
    return Effect(name, *inner, sheet("Flash", "#FFFFFF", flash))


def person():
    """As tall as the window."""
    return revealed("Chara", (640, -10), anchor="0.5 0 0.5 1", pivot=(0.5, 0))


def pieces():
    place, at = (290, -20), 0.9
    caption = fading("Caption", image("Band", "band", (250, 34)), words("Text", (200, 30), 17, color="#F6E7C1", text="欠片に変わりました"), position=(place[0], place[1] - 84), alpha=appear(at))
    return result("change_item_chara_piece", person(), light("Glow", 300, "#DCEBFF", position=place, alpha=appear(at)),
                  image("icon", None, 120, position=place, alpha=appear(at, 0.1), grow=keys((at, 2.2), (at + 0.3, 1, "OutBack"))), caption)


def stars(rarity):
    def one(i):
        at = REVEAL + 0.2 + 0.11 * i
        return node(f"Star{i}", image("Flare", "flare", 170, TONES[rarity][0], alpha=keys((at + 0.1, 0), (at + 0.14, 1), (at + 0.5, 0))),
                    image("Star", "star", 54, alpha=appear(at, 0.06), grow=keys((at, 3), (at + 0.14, 1, "InQuad")), swing=keys((at, 100), (at + 0.14, 0))),
                    anchor="bottom", position=((i - (rarity - 1) / 2) * 52, 126))

    return Effect(f"change_rare_star_{rarity}", *map(one, range(rarity)))


def name_line():
    at = REVEAL + 0.15
    return Effect("change_name", fading(
        "name_line", image("Band", "band", (760, 62)), image("type_icon", None, 42, position=(-200, 0)), words("Text_name", (340, 50), 32, color="#FFF6DC", leastSize=18),
        anchor="bottom", size=(760, 62), alpha=appear(at), move=keys((at, -140, 30), (at + 0.4, 0, 30, "OutCubic"))))


EFFECTS = [
    altar(), prompt(), kindle(), scatter(), blessing(), Ball(), comet(), name_line(), pieces(),
    result("change_item_chara", person()),
    result("change_item_arms", revealed("Item", 340, position=(0, 50))),
    result("change_item_item", revealed("Item", 220)),
    *(make(rarity) for make in (light_ball, ball_up, backdrop, stars) for rarity in RARITIES),
]
