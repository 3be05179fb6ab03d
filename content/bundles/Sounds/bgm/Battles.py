from sound import styles, themes
from sound.music import Tune

SOUNDS = [
    Tune("Battle01", themes.CLASH, styles.battle, 150, intro=2),
    Tune("Battle02", themes.KINGDOM, styles.battle, 144, intro=2),
    Tune("MugenBattle01", themes.ROAD, styles.battle, 138, up=-3, intro=2),
    Tune("SiegeBattle01", themes.BANNER, styles.battle, 140, rounds=2, intro=2),
    Tune("BossBattle01", themes.DREAD, styles.boss, 132, rounds=2),
    Tune("BossBattle02", themes.CLASH, styles.boss, 144, up=-1),
    Tune("BossBattle03", themes.KINGDOM, styles.boss, 126, up=-2),
    Tune("BattleVictory01", themes.HOME, styles.triumph, 126, up=5, intro=4),
]
