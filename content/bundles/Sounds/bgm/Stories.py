from sound import styles, themes
from sound.music import Tune

SOUNDS = [
    Tune("Story01", themes.LETTER, styles.tender, 76),
    Tune("Story02", themes.HOME, styles.tender, 84, up=-2),
    Tune("Story03", themes.DREAD, styles.grave, 72),
    Tune("Intermission01", themes.KINGDOM, styles.musicbox, 88, up=-5),
    Tune("Intermission02", themes.LETTER, styles.night, 72, up=2),
]
