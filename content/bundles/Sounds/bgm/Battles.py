from sound import styles, themes
from sound.music import Tune

SOUNDS = [
    Tune("Battle01", themes.CLASH, styles.battle, 150, "A B C A B A+3 B+3 C", intro=2),
    Tune("Battle02", themes.KINGDOM, styles.hunt, 138, "A B C A B C A", intro=2),
    Tune("MugenBattle01", themes.TOWER, styles.stairs, 168, "A B A B A+3 B+3", intro=2),
    Tune("SiegeBattle01", themes.BANNER, styles.siege, 144, "A B A B A+2 B+2", up=2, intro=2),
    Tune("BossBattle01", themes.DREAD, styles.boss, 132, "A B C A B A C"),
    Tune("BossBattle02", themes.RIVAL, styles.madwaltz, 176, "A B A B C A B A+2 B+2 C A B"),
    Tune("BossBattle03", themes.KINGDOM, styles.boss, 126, "C A B C A B", up=-2),
    Tune("BattleVictory01", themes.LAUREL, styles.triumph, 126, "A B A B", intro=4),
]
