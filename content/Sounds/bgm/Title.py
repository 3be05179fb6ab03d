from sound import styles, themes
from sound.music import Tune

SOUNDS = [Tune("Title01", themes.KINGDOM, styles.night, 76, "A B C A")]
