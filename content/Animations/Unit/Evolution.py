"""The states of an evolution: one for each new rarity, before and after a class change."""
PITCH, BURST, END = 48, 0.8, 2.8


def state(rare, changed):
    last = BURST + 0.4 + 0.1 * rare  # the new star lands
    stars = ""
    for i in range(5):
        at = BURST + 0.1 + 0.1 * i
        grows = f"0 0, {at:.2f} 0, {at + 0.2:.2f} 1 OutBack"
        lands = f"0 0, {last - 0.21:.2f} 0, {last - 0.2:.2f} 4, {last:.2f} 1 InQuad"
        scale = grows if i < rare - 1 else lands if i == rare - 1 else "0 0"
        stars += f"""
    <Sprite of="Stars/Star{i}" keys="0 Sprites/Unit/GrowthAtlas/star_{changed}"/>
    <Scale of="Stars/Star{i}" keys="{scale}"/>
    <Alpha of="Stars/Star{i}" keys="0 1, {END - 0.2:.2f} 1, {END} 0"/>"""
    return f"""
  <State name="UnitEvolutionStar{rare}_{changed}" length="{END}">
    <Alpha of="Light" keys="0 0, {BURST} 1 InQuad, {BURST + 0.5} 0"/>
    <Active of="Burst" keys="0 false, {BURST} true"/>
    <Alpha of="Rays" keys="0 0, {BURST} 0, {BURST + 0.1} 0.7, {END} 0 InQuad"/>
    <Turn of="Rays" keys="0 0, {END} -50"/>
    <Scale of="Words" keys="0 0, {BURST} 0, {BURST + 0.3} 1 OutBack"/>
    <Alpha of="Words" keys="0 1, {END - 0.2:.2f} 1, {END} 0"/>
    <Place of="Stars" keys="0 {-PITCH * (rare - 1) // 2} -76"/>
    <Place of="Stars/NewStar" keys="0 {PITCH * (rare - 1)} 0"/>
    <Active of="Stars/NewStar" keys="0 false, {last:.2f} true"/>{stars}
  </State>"""


STATES = "".join(state(rare, changed) for rare in range(2, 6) for changed in (0, 1))
FILES = {"Evolution.anim": f"<Animator>{STATES}\n</Animator>\n"}
