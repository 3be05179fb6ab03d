"""What every class of skill does: its category, its description and the numbers of its levels.

A pattern is the form that many skill classes share: category, how many numbers a level has, their usual values and the
description, whose "%s" take the numbers in their order. A value such as 150+15 starts at 150 and grows by 15 a level.
In a description {T} stands for the targets, {A} for the kind of attack and {K} for the stat that the attack uses.
"""

ATTACK, HEAL, SUPPORT = 1, 2, 3

# name: (category, usual values, description)
PATTERNS = {
    # attacks
    'attack': (ATTACK, '', '{T}に{A}攻撃を行う'),
    'attackBleed': (ATTACK, '30+5 3', '{T}に{A}攻撃を行い、%s%%の確率で%sターンの間、出血状態にする'),
    'attackStun': (ATTACK, '40+8 1', '{T}に{A}攻撃を行い、%s%%の確率で%sターンの間、気絶状態にする'),
    'charm': (ATTACK, '2 150+20', '{T}に{A}攻撃を行い、%sターン後に威力%s%%で爆ぜる起爆札を貼る'),
    'damage': (ATTACK, '160+15', '{T}に威力%s%%の{A}攻撃を行う'),
    'debuffedOnly': (ATTACK, '210+20', '弱体効果を受けている{T}に威力%s%%の{A}攻撃を行う'),
    'multi': (ATTACK, '85+6 2', '{T}に威力%s%%の{A}攻撃を%s回行う'),
    'byBuffs': (ATTACK, '130+12 170+14 220+18',
                '{T}に{A}攻撃を行う。威力は自分の強化効果が1個で%s%%、2個で%s%%、3個以上で%s%%'),
    'byDebuffs': (ATTACK, '130+12 175+14 230+18',
                  '{T}に{A}攻撃を行う。威力は対象の弱体効果が1個で%s%%、2個で%s%%、3個以上で%s%%'),
    'damageBleed': (ATTACK, '120+10 40+6 3', '{T}に威力%s%%の{A}攻撃を行い、%s%%の確率で%sターンの間、出血状態にする'),
    'damageStun': (ATTACK, '120+10 35+6 1', '{T}に威力%s%%の{A}攻撃を行い、%s%%の確率で%sターンの間、気絶状態にする'),
    'damageAway': (ATTACK, '130+12', '{T}に威力%s%%の{A}攻撃を行い、後方へ突き飛ばす'),
    'damagePdefDown': (ATTACK, '125+10 2 15+3', '{T}に威力%s%%の{A}攻撃を行い、%sターンの間、物防を%s%%下げる'),
    'damageMdefDown': (ATTACK, '125+10 2 15+3', '{T}に威力%s%%の{A}攻撃を行い、%sターンの間、魔防を%s%%下げる'),
    'damageDefDown': (ATTACK, '145+12 2 15+3', '{T}に威力%s%%の{A}攻撃を行い、%sターンの間、物防と魔防を%s%%下げる'),
    'damageTwice': (ATTACK, '120+10 150+15', '{T}に威力%s%%の{A}攻撃を行い、次の自分のターン、攻撃の威力を%s%%にする'),
    'drain': (ATTACK, '15+3', '{T}の現在HPの%s%%を奪い、同じだけ自分のHPを回復する'),
    'hide': (ATTACK, '', '{T}に{A}攻撃を行い、次の自分のターンまで姿を隠す'),
    'byStep': (ATTACK, '25+5', '{T}に{A}攻撃を行う。このターンに1マス離れるごとに威力が%s%%上がる'),
    'again': (ATTACK, '170+15', '{T}に威力%s%%の{A}攻撃を行い、倒したときはもう一度行動できる'),
    'byHp': (ATTACK, '95+10', '自分の最大HPの%s%%を攻撃力として、{T}に{A}攻撃を行う'),
    # healing
    'heal': (HEAL, '130+15', '{T}のHPを%s%%の回復力で回復する'),
    'giveHp': (HEAL, '30+4', '自分の現在HPの%s%%を{T}と分け合う'),
    'revive': (HEAL, '30+10', '倒れた味方全員を最大HPの%s%%で復活させる'),
    'reviveFull': (HEAL, '', '自分の命と引きかえに、倒れた味方全員を最大HPで復活させる'),
    'hpUpHeal': (HEAL, '3 15+4', '%sターンの間、{T}の最大HPを%s%%上げ、上がった分だけHPを回復する'),
    'healRegene': (HEAL, '3 90+12', '%sターンの間、{T}をリジェネ状態にし、HPを%s%%の回復力で回復する'),
    'blessing': (HEAL, '3 15+3 1', '{T}のHPを全回復し、%sターンの間、HP・物攻・物防・魔攻・魔防・速さを%s%%、移動力を%s上げる'),
    # help for the own side
    'gather': (SUPPORT, '40+8 2', '力を溜め、次の攻撃の{K}を%s%%上げる（続けて%s回まで）'),
    'release': (SUPPORT, '', '{T}の弱体効果をすべて解除する'),
    'hpForPower': (SUPPORT, '20 3 35+6', '自分の現在HPの%s%%を失い、%sターンの間、{K}を%s%%上げる'),
    'necromancy': (SUPPORT, '3 50+5', '%sターンの間、移動力を2上げ、倒れた味方の力を%s%%取り込む'),
    'powerUp': (SUPPORT, '3 25+4', '%sターンの間、{T}の{K}を%s%%上げる'),
    'bothPowerUp': (SUPPORT, '3 20+4', '%sターンの間、{T}の物攻と魔攻を%s%%上げる'),
    'bothPowerMoveUp': (SUPPORT, '2 20+4', '%sターンの間、{T}の物攻と魔攻を%s%%、移動力を1上げる'),
    'speedUp': (SUPPORT, '3 100+10', '%sターンの間、{T}の速さを%s%%上げる'),
    'moveUp': (SUPPORT, '2 2', '%sターンの間、{T}の移動力を%s上げる'),
    'avoid': (SUPPORT, '1+0.5', '{T}が次に受ける攻撃を%s回かわす'),
    'avoidRelease': (SUPPORT, '1+0.5', '{T}が次に受ける攻撃を%s回かわし、弱体効果をすべて解除する'),
    'sureHit': (SUPPORT, '2+0.5', '%sターンの間、{T}の攻撃がかわされなくなる'),
    'guard': (SUPPORT, '2 25+4', '%sターンの間、{T}が受けるダメージを%s%%減らす'),
    'guardHealUp': (SUPPORT, '3 20+4 20+4', '%sターンの間、{T}が受けるダメージを%s%%減らし、受ける回復を%s%%増やす'),
    'scapegoat': (SUPPORT, '2+0.5', '{T}が次に受ける単体攻撃を%s回まで身代わりに受ける'),
    'regene': (SUPPORT, '3+0.5', '%sターンの間、{T}をリジェネ状態にする'),
    'healPlace': (SUPPORT, '12+2 3', '毎ターン最大HPの%s%%を回復する地形を、選んだマスに%sターン作り出す'),
    'healUp': (SUPPORT, '3 30+5', '%sターンの間、{T}が受ける回復を%s%%増やす'),
    'placeUp': (SUPPORT, '3 150+20', '%sターンの間、{T}が受ける地形効果を%s%%にする'),
    'recastDown': (SUPPORT, '1+0.5', '{T}の特技の発動可能時間を%s短くする'),
    'recastDownMoveUp': (SUPPORT, '1+0.34 2', '{T}の特技の発動可能時間を%s短くし、%sターンの間、移動力を2上げる'),
    'debuffBarrier': (SUPPORT, '1+0.5', '{T}が次に受ける弱体効果を%s回防ぐ'),
    'releaseBarrier': (SUPPORT, '1+0.5', '{T}の弱体効果をすべて解除し、次に受ける弱体効果を%s回防ぐ'),
    'debuffShorten': (SUPPORT, '1+0.5', '{T}の弱体効果を%sターン短くする'),
    'magicBarrier': (SUPPORT, '1+0.5', '{T}が次に受ける魔法攻撃のダメージを%s回無効にする'),
    # harm for the other side
    'explode': (SUPPORT, '200+30', '{T}に貼った起爆札の威力を%s%%上げ、一斉に爆発させる'),
    'debuffRateUp': (SUPPORT, '3 15+3', '%sターンの間、{T}が弱体効果を受ける確率を%s%%上げる'),
    'bothPowerDown': (SUPPORT, '3 18+3', '%sターンの間、{T}の物攻と魔攻を%s%%下げる'),
    'speedDown': (SUPPORT, '3 60+6', '%sターンの間、{T}の速さを%s%%下げる'),
    'healDown': (SUPPORT, '3 40+6', '%sターンの間、{T}が受ける回復を%s%%減らす'),
    'silent': (SUPPORT, '55+7 2', '%s%%の確率で%sターンの間、{T}を沈黙状態にする'),
    'sleep': (SUPPORT, '50+7 2', '%s%%の確率で%sターンの間、{T}を眠り状態にする'),
    'poison': (SUPPORT, '65+7 3', '%s%%の確率で%sターンの間、{T}を毒状態にする'),
    'deadlyPoison': (SUPPORT, '50+7 3', '%s%%の確率で%sターンの間、{T}を猛毒状態にする'),
    'cursed': (SUPPORT, '60+7 2', '%s%%の確率で%sターンの間、{T}を呪い状態にする'),
    'stone': (SUPPORT, '25+5', '%s%%の確率でボス以外の{T}を石化させる'),
    'numb': (SUPPORT, '40+7 1', '%s%%の確率で%sターンの間、{T}を麻痺状態にする'),
    'noPassive': (SUPPORT, '2+0.5', '%sターンの間、{T}のパッシブスキルを封じる'),
    'doom': (SUPPORT, '5-0.5', '%sターン後にボス以外の{T}を倒す刻印を刻む'),
    'recastUp': (SUPPORT, '1+0.5', '{T}の特技の発動可能時間を%s長くする'),
    'releaseBuff': (SUPPORT, '', '{T}の強化効果を解除する'),
    'manyAilments': (SUPPORT, '40+6 2', 'それぞれ%s%%の確率で%sターンの間、{T}を沈黙・眠り・毒・呪い状態にする'),
    # passive skills
    'p.up': (SUPPORT, '8+4', '{S}が%s%%上がる'),
    'p.debuffRate': (SUPPORT, '8+4', '自分が与える弱体効果の確率が%s%%上がる'),
    'p.memberDead': (SUPPORT, '12+4', '味方が倒れるたびに{S}が%s%%上がる'),
    'p.hpFull': (SUPPORT, '15+5', 'ターン開始時にHPが最大なら、{S}が%s%%上がる'),
    'p.rivalDead': (SUPPORT, '2 12+4', '敵を倒すと%sターンの間、{S}が%s%%上がる'),
    'p.rivalHp': (SUPPORT, '70-5 12+4', '残りHPが%s%%以上の敵に与える{A}ダメージが%s%%上がる'),
    'p.normalDown': (SUPPORT, '2 35+8 10+2', '通常攻撃の対象の{S}を、%sターンの間、%s%%の確率で%s%%下げる'),
    'p.turnHeal': (SUPPORT, '5+2', '自分のターン開始時に最大HPの%s%%を回復する'),
    'p.attackHeal': (SUPPORT, '12+5', '攻撃で与えた最も大きいダメージの%s%%だけHPを回復する'),
    'p.start': (SUPPORT, '120+40', '戦闘開始時の自分のウェイトを%s減らす'),
    'p.bomb': (SUPPORT, '2 1 60+15', '%sターンごとに、距離%s以内の敵へ威力%s%%の{A}ダメージを与える'),
    'p.endMove': (SUPPORT, '40+10 1 1 1', 'ターン終了時、%s%%の確率で距離%s以内の味方の移動力を%sターンの間、%s上げる'),
    'p.endUp': (SUPPORT, '1 1 10+3', 'ターン終了時、距離%s以内の味方の{S}を%sターンの間、%s%%上げる'),
    'p.endBarrier': (SUPPORT, '25+8 1 1', 'ターン終了時、%s%%の確率で距離%s以内の味方に{A}攻撃のダメージを%s回防ぐバリアを張る'),
    'p.endResist': (SUPPORT, '35+8 1 1', 'ターン終了時、%s%%の確率で距離%s以内の味方に弱体効果を%s回防ぐバリアを張る'),
    'p.endDown': (SUPPORT, '1 1 10+3', 'ターン終了時、距離%s以内の敵の{S}を%sターンの間、%s%%下げる'),
    'p.guard': (SUPPORT, '8+4', '受けるダメージを%s%%減らす'),
    'p.hurtHeal': (SUPPORT, '4+2', 'ダメージを受けると、自分と隣り合う味方のHPを自分の最大HPの%s%%だけ回復する'),
    'p.revive': (SUPPORT, '25+10', '倒れたとき、一度だけ最大HPの%s%%で復活する'),
    'p.lastUp': (SUPPORT, '3 20+5', '自分が倒れたとき、隣り合う味方は%sターンの間、{S}が%s%%上がる'),
    'p.lastWait': (SUPPORT, '150+50', '自分が倒れたとき、隣り合う味方のウェイトを%s減らす'),
    'p.lastRecast': (SUPPORT, '1+0.5', '自分が倒れたとき、味方全員の特技の発動可能時間を%s短くする'),
    # cooperation skills: the level is the sum of both secret skills
    'c.damage': (ATTACK, '240+30', '二人の力を合わせ、{T}に威力%s%%の{A}攻撃を行う'),
    'c.upDamage': (ATTACK, '25+5 200+25 3', '自分の{K}を%s%%上げて{T}に威力%s%%の{A}攻撃を行う。強化は%sターン続く'),
    'c.upDamageAll': (ATTACK, '25+5 140+18', '自分の{K}を%s%%上げて{T}に威力%s%%の{A}攻撃を行う'),
    'c.downDamage': (ATTACK, '20+4 200+25 3', '{T}の物防と魔防を%s%%下げて威力%s%%の{A}攻撃を行う。弱体は%sターン続く'),
    'c.downDamageAll': (ATTACK, '20+4 140+18', '{T}の物防と魔防を%s%%下げて威力%s%%の{A}攻撃を行う'),
    'c.up': (SUPPORT, '3 20+4', '%sターンの間、{T}のHP・物攻・物防・魔攻・魔防・速さを%s%%上げる'),
    'c.down': (SUPPORT, '3 15+3', '%sターンの間、{T}のHP・物攻・物防・魔攻・魔防・速さを%s%%下げる'),
    'c.hpUpHeal': (HEAL, '3 25+5', '{T}のHPを全回復し、%sターンの間、最大HPを%s%%上げる'),
    'c.healAll': (HEAL, '', '{T}のHPを全回復する'),
    'c.healUp': (HEAL, '3 20+4', '{T}のHPを全回復して弱体効果を解除し、%sターンの間、物攻・物防・魔攻・魔防を%s%%上げる'),
    'c.healRelease': (HEAL, '120+20', '{T}のHPを%s%%の回復力で回復し、弱体効果をすべて解除する'),
    'c.healNext': (HEAL, '', '{T}のHPを全回復し、続けて攻撃する機会を与える'),
    'c.healWait': (HEAL, '100+20 100+15', '{T}のウェイトを%s減らし、HPを%s%%の回復力で回復する'),
}

# What a computer-controlled unit needs to know of a skill.
AI = {name: int(number) for name, number in (pair.split(':') for pair in '''
None:0 All:1000400 AttackSingle:1010200 AttackSingleBomb:1010201 AttackSingleMove:1010205 AttackRange:1010300
AttackAll:1010400 HealSelf:1020100 AbsorbHp:1020111 HealSingle:1020200 HealRange:1020300 HealAll:1020400
BuffMapEffect:1030009 BuffSelf:1030100 BuffSingle:1030200 BuffSingleAvoid:1030207 BuffSingleSurehit:1030208
BuffSingleRecast:1030210 BuffRange:1030300 BuffRangeSurehit:1030308 BuffAll:1030400 BuffAllSurehit:1030408
DebuffSingle:1040200 DebuffSingleRecast:1040210 DebuffRange:1040300 DebuffAll:1040400 DebuffReleaseSelf:1050100
DebuffReleaseSingle:1050200 DebuffReleaseRange:1050300 DebuffReleaseAll:1050400 ConditionBuffNum:1060002
ConditionDebuffNum:1060003 Necromancy:1070000 DeathBlow:1080000 SelfSacrifice:1090000 ScapegoatSingle:1100200
SetMapEffect:1110000 HealSingleSmall:1120200 Revive:1130000 PowerUpRange:1140300 PowerUpAll:1140400
BuffReleaseAll:1150400 PowerDownAll:1160400 SecretConditionExplode:2060004 SecretConditionInferno:2060006
SecretStatusUp:2170000 SecretStatusDown:2180000 SecretHealSingle:2020200 SecretHealAll:2020400
CoopAttackSingle:3010200 CoopAttackAll:3010400 CoopStausUp:3170000 CoopStausDown:3180000 CoopHealSingle:3020200
CoopHealAll:3020400'''.split())}

# One line for each class: number, pattern, P(hysical) or M(agical) or -, AI category, then values that differ from the
# pattern's and, for passive skills, the stats that {S} names. The last two digits of the number are the target kind.
TYPES = '''
1000102 attack P AttackSingle
1000202 attack M AttackSingle
1000302 attackBleed P AttackSingle
1000402 damage P AttackSingle
1000501 gather P BuffSelf
1000602 attackStun P AttackSingle
1000701 release - DebuffReleaseSelf
1000802 multi P AttackSingle
1000902 charm P AttackSingleBomb
1001001 hpForPower P BuffSelf
1001102 byBuffs P ConditionBuffNum
1001202 byDebuffs P ConditionDebuffNum
1001303 damageBleed P AttackRange
1001403 damage P AttackRange 130+12 @14
1001602 multi P AttackSingle 65+5 4
1001702 damageAway P AttackSingle
1001802 damageDefDown P AttackSingle
1001901 necromancy - Necromancy
1002002 attackBleed M AttackSingle
1002101 gather M BuffSelf
1002202 damage M AttackSingle
1002302 attackStun M AttackSingle
1002405 heal - HealSingleSmall 100+12 @17
1002502 charm M AttackSingleBomb
1002601 hpForPower M BuffSelf
1002702 byBuffs M ConditionBuffNum
1002802 byDebuffs M ConditionDebuffNum
1002903 damageBleed M AttackRange
1003003 damage M AttackRange 130+12
1003202 multi M AttackSingle 65+5 4
1003302 damageAway M AttackSingle
1003402 damageDefDown M AttackSingle
1003501 powerUp P BuffSelf 3 35+5
1003601 avoid - BuffSingleAvoid
1003702 multi P AttackSingle 70+5 3
1003804 damage P AttackAll 140+14
1003903 damageTwice P AttackRange
1004004 explode - SecretConditionExplode
1004108 damage P AttackAll 165+15
1004201 powerUp M BuffSelf 3 35+5
1004302 drain M AbsorbHp
1004404 damage M AttackAll 140+14
1004503 damageTwice M AttackRange
1004608 damage M AttackAll 165+15
1004701 speedUp - BuffSelf 3 120+10
1004902 hide P AttackSingle
1005002 byStep P AttackSingleMove
1005102 debuffedOnly P AttackSingle
1005307 speedUp - BuffAll
1005402 damage P AttackSingle 180+16
1005502 again P DeathBlow
1005707 avoid - BuffAll
1005805 powerUp P BuffSingle 3 30+5
1005905 speedUp - BuffSingle 3 120+10
1006001 guard - BuffSelf 2 35+5
1006105 giveHp - HealSingle
1006205 scapegoat - ScapegoatSingle
1006305 guard - BuffSingle 2 30+5
1006403 damageStun P AttackRange
1006506 speedUp - BuffRange
1006606 guard - BuffRange
1006702 byHp P AttackSingle
1006806 powerUp P BuffRange @12
1006907 bothPowerUp - PowerUpAll
1007007 guard - BuffAll 2 20+4
1007104 damageStun P AttackAll 110+10 25+5 1
1007203 damageAway P AttackRange 115+10
1007204 damageAway P AttackAll 110+10
1007307 guardHealUp - BuffAll
1007403 damagePdefDown P AttackRange
1007404 damagePdefDown P AttackAll 110+10 2 12+3 @9
1007501 heal - HealSelf 140+15
1007605 powerUp M BuffSingle 3 30+5
1007706 powerUp M BuffRange
1007806 heal - HealRange 110+12 @15
1007903 damageStun M AttackRange @14
1008002 byHp M AttackSingle 170+15
1008104 damageStun M AttackAll 110+10 25+5 1
1008203 damageAway M AttackRange 115+10
1008204 damageAway M AttackAll 110+10
1008303 damageMdefDown M AttackRange
1008304 damageMdefDown M AttackAll 110+10 2 12+3 @10
1008405 regene - BuffSingle
1008511 healPlace - SetMapEffect
1008605 heal - HealSingle 150+18
1008707 heal - HealAll 120+14
1008807 healUp - BuffAll @13
1008906 regene - BuffRange
1009007 revive - Revive
1009106 hpUpHeal - HealRange
1009107 hpUpHeal - HealAll
1009207 reviveFull - Revive
1009306 healRegene - HealRange
1009307 healRegene - HealAll
1009405 blessing - HealSingle
1009505 avoid - BuffSingleAvoid
1009605 sureHit - BuffSingleSurehit
1009705 moveUp - BuffSingle
1009805 debuffBarrier - BuffSingle
1009905 release - DebuffReleaseSingle
1010005 placeUp - BuffMapEffect
1010105 recastDown - BuffSingleRecast
1010206 release - DebuffReleaseRange
1010306 sureHit - BuffRangeSurehit
1010307 sureHit - BuffAllSurehit
1010406 debuffBarrier - BuffRange @16
1010407 debuffBarrier - BuffAll
1010506 debuffShorten - DebuffReleaseRange
1010507 debuffShorten - DebuffReleaseAll
1010606 bothPowerMoveUp - PowerUpRange
1010706 releaseBarrier - DebuffReleaseRange
1010707 releaseBarrier - DebuffReleaseAll
1010806 recastDownMoveUp - BuffRange
1010807 recastDownMoveUp - BuffAll
1010906 avoidRelease - DebuffReleaseRange
1010907 avoidRelease - DebuffReleaseAll
1011004 debuffRateUp - DebuffAll
1011102 bothPowerDown - DebuffSingle 3 25+4
1011202 bothPowerDown - DebuffSingle 3 25+4
1011302 speedDown - DebuffSingle
1011402 healDown - DebuffSingle
1011502 silent - DebuffSingle
1011602 sleep - DebuffSingle
1011702 poison - DebuffSingle
1011802 deadlyPoison - DebuffSingle
1011902 cursed - DebuffSingle
1012002 stone - DebuffSingle
1012102 numb - DebuffSingle
1012202 noPassive - DebuffSingle
1012302 doom - DebuffSingle
1012403 bothPowerDown - DebuffRange
1012503 bothPowerDown - DebuffRange
1012603 speedDown - DebuffRange
1012702 recastUp - DebuffSingleRecast
1012804 releaseBuff - BuffReleaseAll
1012903 silent - DebuffRange 45+6 2
1013003 sleep - DebuffRange 40+6 1
1013103 poison - DebuffRange 55+6 3 @14
1013203 deadlyPoison - DebuffRange 40+6 3
1013303 cursed - DebuffRange 50+6 2
1013403 stone - DebuffRange 18+4
1013503 numb - DebuffRange 30+6 1
1013604 recastUp - DebuffAll
1013704 manyAilments - DebuffAll
1013804 bothPowerDown - PowerDownAll 3 14+3
1013904 bothPowerDown - PowerDownAll 3 14+3
1016207 magicBarrier - BuffAll
2000101 p.up - None =最大HP
2000201 p.up - None =物攻
2000301 p.up - None =物防
2000401 p.up - None =魔攻
2000501 p.up - None =魔防
2000601 p.up - None 20+8 =速さ
2000701 p.up - None 4+2 =HP・物攻・物防・魔攻・魔防・速さ
2000801 p.up - None 7+3 =物攻と物防
2000901 p.up - None 7+3 =魔攻と魔防
2001001 p.debuffRate - None
2001101 p.memberDead - None =最大HP
2001201 p.memberDead - None =物攻
2001301 p.memberDead - None =物防
2001401 p.memberDead - None =魔攻
2001501 p.memberDead - None =魔防
2001601 p.hpFull - None =物攻
2001701 p.hpFull - None =魔攻
2001801 p.rivalDead - None =物攻
2001901 p.rivalDead - None =魔攻
2002001 p.rivalHp P None
2002101 p.rivalHp M None
2002201 p.normalDown - None =物攻と魔攻
2002301 p.normalDown - None =物防と魔防
2002401 p.turnHeal - None
2002501 p.attackHeal - None
2002601 p.start - None
2002703 p.bomb P None
2002803 p.bomb M None
2002906 p.endMove - None
2003006 p.endUp - None =物攻と魔攻
2003106 p.endUp - None =物防と魔防
2003206 p.endBarrier P None
2003306 p.endBarrier M None
2003406 p.endResist - None
2003503 p.endDown - None =物攻と魔攻
2003603 p.endDown - None =物防と魔防
2003701 p.guard - None
2003806 p.hurtHeal - None
2003901 p.revive - None
2004006 p.lastUp - None =物攻
2004106 p.lastUp - None =物防
2004206 p.lastUp - None =魔攻
2004306 p.lastUp - None =魔防
2004406 p.lastWait - None
2004507 p.lastRecast - None
3014002 c.damage P CoopAttackSingle
3014104 c.damage P CoopAttackAll 170+20
3014202 c.upDamage P CoopAttackSingle
3014304 c.upDamageAll P CoopAttackAll
3014402 c.downDamage P CoopAttackSingle
3014504 c.downDamageAll P CoopAttackAll
3014602 c.damage M CoopAttackSingle
3014704 c.damage M CoopAttackAll 170+20
3014802 c.upDamage M CoopAttackSingle
3014904 c.upDamageAll M CoopAttackAll
3015002 c.downDamage M CoopAttackSingle
3015104 c.downDamageAll M CoopAttackAll
3015205 c.up - CoopStausUp 3 30+5
3015307 c.up - CoopStausUp
3015402 c.down - CoopStausDown 3 25+4
3015504 c.down - CoopStausDown
3015605 c.hpUpHeal - CoopHealSingle
3015707 c.healAll - CoopHealAll
3015805 c.healUp - CoopHealSingle
3015907 c.healRelease - CoopHealAll
3016005 c.healNext - CoopHealSingle
3016107 c.healWait - CoopHealAll
'''

TARGETS = {1: '自分', 2: '敵1体', 3: '周囲の敵', 4: '敵全体', 5: '味方1体', 6: '自分と周囲の味方', 7: '味方全体',
           8: '横一列の敵', 9: '横の奇数列の敵', 10: '横の偶数列の敵', 11: '選んだマス', 12: '周囲の味方',
           13: '自分以外の味方全体', 14: '選んだ範囲の敵', 15: '選んだ範囲の味方', 16: '選んだ範囲の自分以外の味方', 17: '自分か味方1体'}
LEVELS = 6  # a cooperation skill's level is the sum of two secret skills' levels


def levels(values):
    """The numbers of each level, from texts such as '150+15 3'."""
    rows = []
    for level in range(LEVELS):
        row = []
        for value in values.split():
            cut = max(value.rfind('+'), value.rfind('-'))
            start, step = (value[:cut], value[cut:]) if cut > 0 else (value, 0)
            row.append(int(float(start) + float(step) * level))
        rows.append(row)
    return rows


class SkillType:
    def __init__(self, line, sort):
        number, pattern, attack, ai, *rest = line.split()
        self.id, self.sort, self.ai = int(number), sort, AI[ai]
        # The number ends with the usual kind of targets; "@14" gives it another.
        self.target = int(rest.pop()[1:]) if rest and rest[-1][0] == '@' else self.id % 100
        self.category, usual, text = PATTERNS[pattern]
        stats = ''.join(word[1:] for word in rest if word[0] == '=')
        self.values = ' '.join(word for word in rest if word[0] != '=') or usual
        self.attack = {'P': 1, 'M': 2, '-': 0}[attack]
        self.icon = list(PATTERNS).index(pattern) + 1
        self.description = (text.replace('{T}', TARGETS[self.target]).replace('{S}', stats)
                            .replace('{A}', ('', '物理', '魔法')[self.attack])
                            .replace('{K}', ('', '物攻', '魔攻')[self.attack]))

    def row(self):
        return {'id': self.id, 'sort': self.sort, 'category': self.category, 'aiCategory': self.ai,
                'iconId': self.icon, 'targetKind': self.target, 'damageAttribute': self.attack,
                'description': self.description}


ALL = {t.id: t for t in (SkillType(line, i + 1) for i, line in enumerate(TYPES.strip().splitlines()))}
