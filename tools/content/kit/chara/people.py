"""The cast. A new character is a row here: clothes and what is worn on the head stand in who.py, hair in hair.py."""
from kit.chara.who import Who

# id, name, outfit, colours of its cloth and of a second one, of the hair; fringe, hair behind, colour of the eyes. Then
# what differs from the usual: the look of the eyes, man, and any other field of Who.
TABLE = """
1000    セレナ　　　 knight  #3F62B8 #2C3560 #E4E0F2 swept     long    #4B7FD4 weapon=sword arm=hip wears=tiara
2000    ガルド　　　 guard   #9A3442 #4A4F6E #6B4630 neat      cropped #7A5A3A sharp man weapon=shield metal=#B8C2D6
3000    ミリエル　　 healer  #F4F1EA #3FA883 #F2D488 parted    wavy    #3FA06A gentle weapon=crosier arm=chest wears=flower gem=#7BE0A0
4000    カイン　　　 archer  #3F7A4E #4A4438 #B8A05E wild      cropped #5A9A4A sharp man weapon=bow arm=hip wears=ears gem=#A8D060
5000    ロザリア　　 mage    #5A2F7E #C8483E #C8502E long_lock wavy    #D87A2E sharp weapon=staff wears=hat gem=#FF8A4F
6000    シオン　　　 rogue   #3A3F5E #5E5A78 #2E2E44 over_eye  short   #B85A8A sharp man weapon=dagger arm=hip gem=#B8384E skin=#F6D9C4
7000    フィーネ　　 clerk   #C85A86 #7A4FB0 #F0A0BE swept     tails   #C84F8A weapon=harp wears=ribbons gem=#7A4FB0
8000    ドゥラン　　 lancer  #2E4A86 #3A3A54 #8E98AE upswept   cropped #4A8AB8 sharp man weapon=spear gem=#3561C4
9000    イリス　　　 mage    #3F86A8 #F0EAF6 #B9A2E8 blunt     bob     #7A5FD0 gentle weapon=book arm=chest wears=ribbon gem=#8A6FE0
10000   ノエル　　　 rogue   #A8483C #F0E4D0 #F0D078 swept     short   #4FA0D8 man weapon=blade arm=hip gem=#3F86C8
36000   アウレリア　 noble   #F6F0E2 #B8862E #F6DC94 parted    knot    #C89A2E gentle weapon=staff arm=chest wears=crown gem=#D8485E
37000   ヴォルク　　 noble   #7A2A32 #3E3440 #A83A30 upswept   spiky   #D8902E sharp man weapon=axe arm=hip wears=scar+beard gem=#E08A2E skin=#EDC7A8 metal=#8E8698
38000   シズハ　　　 robe    #4A2F6E #D8A0C0 #2A2638 blunt     long    #A04FB0 sharp weapon=fan arm=chest wears=flower gem=#E86A9A
47000   ディラド　　 knight  #3A5A50 #3A3630 #5E4632 upswept   cropped #6A8A5A sharp man weapon=sword arm=hip wears=scar gem=#3FA06A metal=#C4C8C4
48000   ヴィルツ　　 lancer  #B8582E #4E3A34 #E08A3A wild      cropped #C8702E man weapon=spear arm=hip wears=band gem=#D8482E
49000   ヴォザフ　　 scholar #34486E #5E6A8A #DDE4EE over_eye  middle  #5A8AD0 sharp man weapon=staff wears=glasses gem=#7AB8F0
900000  ダゼル　　　 scholar #5E3A5E #8A6A8E #8A6248 parted    braid   #8A6A3A gentle weapon=book arm=chest wears=glasses+plait gem=#B8433C
920000  ネム　　　　 mage    #2E3050 #5A4A80 #C8D8E8 long_lock cropped #B04FD0 gentle weapon=lantern arm=chest wears=hood gem=#A86AF0 skin=#F3E0DE
940000  ポルカ　　　 clerk   #3F8A6E #C8862E #D87A4A swept     bob     #4A9A5A weapon=bag arm=hip wears=beret gem=#D8902E skin=#EBC09C
950000  ハンナ　　　 clerk   #3A568E #8E3A4A #6E4A3A swept     tied    #5A7AC8 gentle weapon=book arm=chest wears=ribbon gem=#C8485E
"""


def _read(row):
    number, name, outfit, cloth, second, hair, fringe, back, eyes, *more = row.split()
    fields = dict(word.split("=") for word in more if "=" in word)
    for word in more:
        if word == "man":
            fields["manly"] = True
        elif "=" not in word:
            fields["look"] = word
    return Who(int(number), name, outfit, cloth, second, hair, fringe, back, eyes, **fields)


PEOPLE = [_read(row) for row in TABLE.strip().splitlines()]
