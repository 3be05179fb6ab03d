"""A direction for every skill of the sample data: of characters, of enemies and of pairs."""
from battle.cast import FIRST_ENEMY, drawn, style, table
from battle.families import Skill, direction, great, single

CHARAS, SKILLS, KINDS = table("m_chara"), table("m_skill_active"), table("m_skill_type")
COOPS = table("m_coopskill")
SLOTS = ["normal", "special1", "special2", "secret"]


def element_of(chara):
    return SKILLS[chara["command_skill_ids"][0]]["attackTypes"][0]


def skill(slot, number, wielded, element):
    return Skill.of(slot, SKILLS[number], KINDS[SKILLS[number]["mSkillType"]], wielded, element)


def of_pair(coops, element=0, wielded="Blade", voices=("Coop1", "Coop1")):
    """One direction for several skills is made for the one that has most targets."""
    made = max((skill(3, COOPS[coop]["m_skill_active_id"], wielded, element) for coop in coops), key=lambda s: s.target)
    return direction(made.target, [great(made, True, voices)])


FILES = {}
for chara in CHARAS.values():
    for slot, number in enumerate(chara["command_skill_ids"]):
        if number:
            is_enemy = chara["id"] >= FIRST_ENEMY
            name = f"EnemyCommands/{SKILLS[number]['directId']}" if is_enemy else f"Character/{chara['id']}/Commands/{SLOTS[slot]}"
            FILES[name + ".json"] = single(skill(slot, number, style(drawn(chara)), element_of(chara)))

for coop in COOPS.values():
    FILES[f"CoopCommands/{SKILLS[coop['m_skill_active_id']]['directId']}.json"] = of_pair([coop["id"]])

# A pair of its own name may do either of two skills, depending on who leads.
COMBINED = {(row["secret_command_type_1"], row["secret_command_type_2"]): row["m_skill_coop_id"]
            for row in table("m_coopskill_combination").values()}
for pair in table("m_special_coopskill").values():
    first, second = CHARAS[pair["m_chara_id_1"]], CHARAS[pair["m_chara_id_2"]]
    types = first["secret_command_type"], second["secret_command_type"]
    coops = COMBINED[types], COMBINED[types[::-1]]
    FILES[f"CoopCommands/{pair['direct_id']}.json"] = of_pair(coops, element_of(first), style(drawn(first)), ("SpCoop1", "SpCoop2"))
