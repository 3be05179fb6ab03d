"""The cast. A new character is a row here: clothes and what lies about the body stand in clothes.py, what is worn on the
head in worn.py, what is held in gear.py, hair in hair.py. How somebody is built and stands is a row of STANCES."""
from dataclasses import replace

from kit.chara.body import Stance
from kit.chara.head import Build
from kit.chara.who import Who

# id, name, outfit, colours of its cloth and of a second one, of the hair; fringe, hair behind, colour of the eyes. Then
# what differs from the usual: the look of the eyes, man, and any other field of Who.
TABLE = """
1000    トモリ　　 traveller #2A3A78 #3A3250 #E8703A/#F0A050 swept bob      #E0962E sharp weapon=sword wears=lamp extras=lamp gem=#F08A2E element=fire
2000    シズハ　　 healer    #F6F6F2 #4FA0C8 #C6DEEA parted    braid       #7FB8E0 gentle weapon=crosier arm=chest wears=shells+plait extras=waves gem=#7FD0F0 element=water
3000    ドウガン　 guard     #5A6048 #4A4A40 #8E9092 neat      cropped     #5A3A22 sleepy man weapon=gate wears=braidbeard extras=moss metal=#8C9284 skin=#EDC7A8 element=earth
4000    ハヤセ　　 archer    #A87444 #5E7A3A #8CC850 swept     tied        #4FB04A man weapon=bow arm=hip wears=cap extras=satchel gem=#8CC850 element=wind
5000    ルリネ　　 mage      #26306E #4A3A8E #2A4FC0/#F0C850 long_lock curls #8A5AD8 weapon=sphere wears=monocle extras=stars gem=#E8C06A element=light
6000    ヨミカ　　 hakama    #F6F2EA #26222E #26222E blunt     long        #E04A2E sharp weapon=brush wears=streak extras=ink+paper trim=#26222E gem=#C8303A element=dark
7000    ユズナ　　 clerk     #E88A3C #5FA07A #F6D84A swept     buns        #F08A2E weapon=whisk arm=hip wears=pinwheel extras=steamer gem=#F08A4A element=wind
8000    イサナ　　 knight    #F2F4FA #4A6AB0 #22357E open      long        #E8D88A gentle weapon=moon extras=shawl metal=#E8ECF4 gem=#A8C8F0 element=water
9000    カガリ　　 hanten    #2E3A78 #8E3A34 #F07A2E wild      spiky       #E0382E weapon=rocket wears=towel extras=soot trim=#F4F1EA element=fire
10000   ソウガ　　 lancer    #7A8A5A #4E4A44 #C8B470 wild      tied        #3FA8A0 sleepy man weapon=blade arm=hip extras=swords+patches metal=#B8B4A4 gem=#3FA890 element=wind
11000   ミツバ　　 worker    #F2E8D4 #7A6244 #7CC05A swept     bob         #8A5E3A gentle weapon=basket arm=hip wears=straw+flower gem=#F0A0B8 element=earth
12000   オボロ　　 rogue     #5A6070 #484C5C #9AA0AE over_eye  short       #B8C4D4 sharp man weapon=dagger arm=hip extras=swords gem=#3A3E4C skin=#F4DCCC element=dark
13000   アサギ　　 scholar   #2E7A8E #E8DCC0 #4FBCC4 swept     short       #2E3248 man weapon=book wears=bookmark extras=pages gem=#2E7A8E element=water
14000   テンマ　　 hanten    #D8A42E #3A3250 #FAF0CC flame     cropped     #F0C82E sharp man weapon=bow arm=hip wears=braids extras=drum trim=#B8303E gem=#F0C84A element=light
15000   ヒウチ　　 smith     #C8B8A4 #8A5A38 #B8502E swept     topknot     #E8822E stern weapon=hammer arm=hip wears=band metal=#7E8694 gem=#E8823A skin=#EDC19E element=fire
16000   ササメ　　 noble     #F4F8FC #BFD8EC #FAFCFF/#CFE4F4 blunt hare   #9AD0EC gentle weapon=hare arm=chest extras=bells trim=#BFD0E4 gem=#FFFFFF element=water
17000   ツチマル　 worker    #E0B04E #3E6A8E #6A442C wild      spiky       #26222A man weapon=gun wears=goggles extras=patches gem=#9A7A4E skin=#EDC7A8 element=earth
18000   ミカゲ　　 guard     #2E2A40 #262436 #3A2650 parted    long        #A83A8A sleepy man weapon=flame metal=#5A5C70 skin=#F0DCD8 trim=#8E98B8 element=dark
19000   ヒナギ　　 healer    #FCFAF4 #E8BC4E #F6BCCC swept     wavy        #E8B42E weapon=bells arm=chest wears=veil+dew gem=#FFDE7A element=light
20000   トバリ　　 noble     #7A1E34 #2A2440 #22386E swept     wavy        #E8B83A/#3F7AD8 man weapon=mask arm=hip wears=braids extras=curtain metal=#4A3A5A gem=#FFFDF6 element=dark
21000   クヌギ　　 feathers  #5E9A44 #8AB84A #9A6A3E/#9ACB4E wild branches #D8962E sleepy weapon=fist wears=leaves extras=ivy gem=#5FA04A skin=#F0CDA8 element=earth
47000   ヴァゼル　 knight    #26346A #2A3050 #DDE4EE upswept   cropped     #5A9AD8 sharp man weapon=sword arm=hip metal=#DCE4F0 gem=#7FB0F0 trim=#BFD0F0 element=light
48000   ヴィデリ　 lancer    #3A6A8E #4A4438 #E8CE94 wild      cropped     #7AC04A man weapon=windshield wears=goggles metal=#C8D4DC gem=#5FA878 element=wind
49000   ヴォゾワ　 officer   #22202C #B8283A #A81E2E long_lock long        #E8B83A stern weapon=baton arm=hip wears=officercap gem=#E84A3A element=fire
900000  ダゼド　　 feathers  #A88A64 #E4D6B8 #FAF8F0 open      plumes      #F0B82E one man arm=down wears=owl extras=scroll skin=#EBD0B4 element=dark
920000  フチカ　　 noble     #1E1C2E #2A2C44 #4FE0CC/#2A8EA8 blunt floor  #BFF4FF blank weapon=keys arm=chest extras=chains trim=#8AA0B8 skin=#EEF0F4 gem=#8AD8E0 element=dark
940000  コガネ　　 layers    #3F8A6E #C8502E #8E5632 swept     brush       #8A5A34 weapon=abacus extras=pack gem=#8A4E2E skin=#F2CDAA element=earth
950000  ハルカゼ　 clerk     #34508E #8E3A4A #F6A8BC swept     bob         #4FB06A gentle weapon=tablet arm=hip wears=quill extras=armband gem=#34508E element=wind
"""

# Those whom computers play; they look like people as far as that goes.
FOE_TABLE = """
1000003000  骸の歩哨　　 guard  #5A4238 #3E3630 #6A5A4E neat     none    #5AB0FF man weapon=spear wears=skull metal=#9A7054 skin=#E0DCCC trim=#8A7A5A gem=#6A3A34 element=water
1000004000  石像兵　　　 guard  #8E9690 #7E8680 #9AAA8A upswept  short   #26282A hollow man weapon=spear extras=moss metal=#A8B0A8 skin=#B4BAB2 trim=#8A9488 gem=#8E9690 element=earth
1000007000  墨法師　　　 hakama #262332 #17151F #17151F blunt    short   #F0402E man weapon=bells wears=shadow+sedge extras=ink trim=#5A5468 skin=#2A2636 gem=#D8B45A element=dark
1000008000  凍える迷い子 robe   #F2F8FC #C4DAEA #F6FAFF/#A8D0EC blunt long #8AC8F0 gentle arm=chest wears=dew skin=#D4E4F2 trim=#FFFFFF element=water
1000010000  盗賊崩れ　　 rogue  #6A5440 #4A443A #26222A over_eye short   #D8302E stern man weapon=bow arm=hip wears=cowl+scar extras=patches gem=#8E9A4A skin=#E4BC98 element=wind
1000011000  落星の鎧　　 guard  #3A2E6E #2A2450 #F0C84A neat     none    #FFE69A man weapon=sword wears=helm metal=#D8C48A skin=#8A7A4E gem=#FFD05A element=light
1000014000  鐘楼の番人　 guard  #4A4660 #38344E #6A8A7A neat     none    #B05AF0 man weapon=hammer wears=bell extras=chains+moss metal=#6E8E80 skin=#5A6A66 trim=#B8863C gem=#B05AF0 element=dark
1000015000  夜の女王　　 noble  #1A1634 #3A2A6E #16132A/#5A48A8 open floor #F4E48A gentle arm=chest wears=broken+tears rest=sorrow extras=stars+footless skin=#E2D8F0 trim=#D8C07A gem=#F4E48A element=dark
1000016000  置き去りの影　 rogue #262734 #1E1F2A #4E505E over_eye short #16161E hollow man weapon=dagger arm=hip extras=swords gem=#16161E skin=#787A8E trim=#5A5C70 element=dark
"""

# Nobody has another one's head or stance: by their outlines alone one knows them. The columns are the fields of Build
# (jaw, chin, gap, eyes, turn, lips) and of Stance (tall, broad, weight, apart, wind, hunch), the free arm, and the hold.
STANCES = """
1000    1.00  0  0 1.06  0.6 soft   0.93 1.00  1.0  0  0.6 0.0 lamp   guard
2000    0.98  1  0 1.04 -0.5 soft   0.96 0.97 -1.0  0  0.5 0.0 offer  aslant
3000    1.10  3 -1 0.92  0.2 firm   1.14 1.20  0.0 14  0.0 0.0 folded slung
4000    1.00  2  0 1.00  0.8 grin   1.02 0.96  1.0  6  1.0 0.0 brim   upright
5000    0.93 -3  1 1.12 -0.4 small  0.89 0.94 -0.5  0  0.4 0.0 chest  afloat
6000    0.95  1  0 1.00  0.3 firm   0.98 0.94  0.6  0 -0.5 0.0 show   shouldered
7000    1.05 -4  1 1.10  0.5 grin   0.87 1.02  1.0  0  0.0 0.0 hip    lifted
8000    0.98  3  0 1.00 -0.3 soft   1.03 1.02 -1.0  0  0.7 0.0 joined halo
9000    1.02 -1  0 1.08  0.7 grin   0.93 0.98  1.2  8 -0.4 0.0 hip    aimed
10000   1.00  4  1 0.95 -0.6 smirk  1.08 1.00 -1.2  0  1.0 0.0 behind bared
11000   1.02 -2  2 1.06 -0.3 soft   0.90 1.00 -0.6  0  0.0 0.0 brim   swung
12000   0.92  4 -1 0.92  0.6 smirk  1.04 0.92  1.2  0  0.9 0.0 folded folded
13000   0.95  2  0 1.02 -0.5 small  1.00 0.92 -0.8  0  0.0 0.0 behind afloat
14000   1.06  2  0 1.00  0.5 grin   1.06 1.08  1.2 14  0.6 0.0 high   upright
15000   1.04  1  0 1.00 -0.4 smirk  0.98 1.08 -1.2  8  0.0 0.0 hip    shouldered
16000   0.92 -4  1 1.12  0.0 small  0.88 0.90  0.0  0  0.0 0.0 chest  cradled
17000   1.04 -4  1 1.10  0.5 grin   0.80 1.04  1.0  8  0.0 0.0 hip    ported
18000   0.93  5 -1 0.94 -0.2 firm   1.12 0.95 -0.5  0 -0.8 0.0 behind shining
19000   0.95 -3  1 1.12  0.4 grin   0.87 0.93  0.8  0 -0.6 0.0 offer  raised
20000   0.97  4  0 0.96  0.7 smirk  1.07 1.00  1.3  6  1.0 0.0 offer  shown
21000   1.10 -3  3 1.05  0.0 soft   0.72 1.20  0.0 20  0.0 0.0 apart  fists
47000   1.02  4 -1 0.95  0.3 firm   1.10 1.06  0.0 16  0.9 0.0 joined planted
48000   1.00 -1  1 1.04 -0.6 grin   0.97 0.97 -1.1  4  0.7 0.0 brim   shield
49000   0.93  3 -1 0.96 -0.5 firm   1.03 1.00 -0.8  0 -0.8 0.0 behind command
900000  1.00  4  0 1.00  0.0 soft   0.96 1.10  0.0  0  0.0 0.0 joined -
920000  0.90  4  0 1.00  0.0 firm   1.10 0.92  0.0  0 -0.7 0.0 behind dangling
940000  1.05 -3  1 1.06  0.6 grin   0.89 1.02  1.1  0  0.0 0.0 high   chest
950000  1.00 -1  0 1.06 -0.5 soft   0.94 0.96 -1.0  0  0.0 0.0 lift   chest
1000003000 1.05  3  0 1.00  0.0 firm   1.04 1.04  0.0 14  0.6 0.9 apart  upright
1000004000 1.12  2  0 1.00  0.0 firm   1.10 1.14  0.0 20  0.0 1.0 apart  upright
1000007000 1.00  0  0 1.00  0.0 firm   1.02 1.00  0.0  0 -0.7 0.8 chest  aslant
1000008000 0.95 -4  1 1.12  0.0 pout   0.80 0.90 -0.6  0  0.5 0.0 chest  -
1000010000 1.06  3  0 0.92 -0.6 smirk  1.00 1.04  1.2 14  0.8 0.9 hip    upright
1000011000 1.00  0  0 1.00  0.0 firm   1.12 1.14  0.0 22  0.9 0.8 apart  guard
1000014000 1.00  0  0 1.00  0.0 firm   1.08 1.30  0.0 28  0.0 1.3 apart  shouldered
1000015000 0.92  4  0 1.06 -0.3 small  1.14 1.00 -0.8  0  1.0 0.0 chest  -
1000016000 0.92  4 -1 0.92  0.6 firm   1.04 0.92  1.2  0 -0.9 0.5 folded folded
"""


def _standing():
    for row in STANCES.strip().splitlines():
        number, *words = row.split()
        numbers = [float(word) for word in words[:5] + words[6:12]]
        face, stance = Build(*numbers[:5], words[5]), Stance(*numbers[5:])
        yield int(number), dict(face=face, stance=stance, free=words[12], hold=words[13].strip("-"))


def _read(row, standing):
    number, name, outfit, cloth, second, hair, fringe, back, eyes, *more = row.split()
    fields = dict(word.split("=") for word in more if "=" in word)
    for word in more:
        if word == "man":
            fields["manly"] = True
        elif "=" not in word:
            fields["look"] = word
    fields |= standing[int(number)]
    return Who(int(number), name, outfit, cloth, second, hair, fringe, back, eyes, **fields)


PEOPLE, FOES = ([_read(row, dict(_standing())) for row in table.strip().splitlines()] for table in (TABLE, FOE_TABLE))
PEOPLE.append(replace(next(who for who in FOES if who.id == 1000016000), id=960000))  # as whom the shadow flees
