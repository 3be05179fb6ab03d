from sound import styles, themes
from sound.music import Tune

SOUNDS = [
    Tune("Story01", themes.LETTER, styles.tender, 76, "A B A C"),
    Tune("Story02", themes.WINDOW, styles.waltz, 84, "A B A C A B"),
    Tune("Story03", themes.DREAD, styles.grave, 66, "A B A C"),
    Tune("Intermission01", themes.KINGDOM, styles.musicbox, 88, "A B C", up=-5),
    Tune("Intermission02", themes.SEA, styles.barcarole, 138, "A B A"),
]
