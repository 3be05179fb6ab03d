from sound import styles, themes
from sound.music import Tune

SOUNDS = [
    Tune("Title01", themes.KINGDOM, styles.night, 76),
    Tune("Home01", themes.HOME, styles.pastoral, 104),
    Tune("Clan01", themes.HEARTH, styles.travel, 92, rounds=2),
    Tune("Shop01", themes.MARKET, styles.playful, 120, rounds=2),
    Tune("Gacha01", themes.STARS, styles.sparkling, 116, rounds=2),
    Tune("Quest01", themes.ROAD, styles.travel, 112),
    Tune("Guerrilla01", themes.CLASH, styles.travel, 132, up=-2),
    Tune("Mugen01", themes.TOWER, styles.mystery, 84),
    Tune("Siege01", themes.BANNER, styles.march, 104, rounds=2),
    Tune("Generic01", themes.HEARTH, styles.musicbox, 84, up=2),
    Tune("Generic02", themes.ROAD, styles.tender, 88, up=3),
    Tune("Generic03", themes.MENU, styles.sparkling, 96, up=-2),
    Tune("Generic04", themes.MENU, styles.pastoral, 96, rounds=2),
]
