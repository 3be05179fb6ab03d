from sound import styles, themes
from sound.music import Tune

SOUNDS = [
    Tune("Title01", themes.KINGDOM, styles.night, 76, "A B C A"),
    Tune("Home01", themes.HOME, styles.pastoral, 104, "A B A C B A"),
    Tune("Clan01", themes.OATH, styles.gathering, 96, "A B A B"),
    Tune("Shop01", themes.MARKET, styles.playful, 120, "A B A B"),
    Tune("Gacha01", themes.STARS, styles.sparkling, 116, "A B A B"),
    Tune("Quest01", themes.ROAD, styles.travel, 112, "A B A C A B"),
    Tune("Guerrilla01", themes.GALE, styles.gale, 300, "A B A B A+3 B+3 A B"),
    Tune("Mugen01", themes.TOWER, styles.mystery, 92, "A B A"),
    Tune("Siege01", themes.BANNER, styles.march, 104, "A B A B"),
    Tune("Generic01", themes.HEARTH, styles.fireside, 92, "A B A B A"),
    Tune("Generic02", themes.ROAD, styles.wayside, 84, "C A B", up=3),
    Tune("Generic03", themes.MENU, styles.tiptoe, 112, "B A B A", up=-2),
    Tune("Generic04", themes.MENU, styles.pastoral, 92, "A B A"),
]
