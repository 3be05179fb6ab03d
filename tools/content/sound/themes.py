"""What the tunes are made of. The old kingdom's song comes back in many of them."""
from sound.music import Theme

KINGDOM = Theme(
    "Dm Bb F C Dm Gm7 Bb*2 C*2 Dm | Bb C Am Dm Gm Am Bb A",
    """D5*1.5 E5*.5 F5*2 | F5 G5*.5 F5*.5 D5*2 | C5*1.5 D5*.5 F5 A5 | G5*3 -
    A5*1.5 G5*.5 F5 E5 | D5 G5*2 F5 | F5 D5 E5 C5 | D5*3 -
    D5 F5 Bb5*1.5 A5*.5 | G5*2.5 F5*.5 E5 | E5 A5*2 G5 | F5*3 E5
    D5*1.5 E5*.5 F5 G5 | A5*2 E5*2 | F5*1.5 E5*.5 D5 F5 | E5*3 C#5""",
)
HOME = Theme(
    "G D/F# Em C G/B Am7 C D | Em Bm C G Am D G D",
    """B4*.5 D5*.5 G5 F#5*.5 G5*.5 D5 | A5*1.5 G5*.5 F#5 D5 | G5 E5*.5 F#5*.5 G5 B5 | E5*2 - D5*.5 E5*.5
    D5 B4*.5 D5*.5 G5*2 | E5*.5 G5*.5 C6 B5*.5 A5*.5 G5 | A5 G5*.5 E5*.5 G5 E5 | F#5*1.5 E5*.5 D5*2
    B5*1.5 A5*.5 G5 E5 | F#5*1.5 G5*.5 F#5 D5 | E5 G5 C6*1.5 B5*.5 | B5 A5*.5 G5*.5 D5*2
    C5*.5 E5*.5 A5 G5*.5 A5*.5 E5 | F#5 A5 D6*1.5 C6*.5 | B5 G5*.5 A5*.5 B5*.5 A5*.5 G5 | A5*2 D5 -""",
)
ROAD = Theme(
    "Am G F G Am C Dm E7 | F G Em Am F G Dm E7",
    """A4*1.5 B4*.5 C5 E5 | D5*1.5 C5*.5 B4 G4 | A4*1.5 C5*.5 F5 E5 | D5*3 E5*.5 D5*.5
    C5 E5 A5*1.5 G5*.5 | G5 E5 C5 D5 | F5*1.5 E5*.5 D5 F5 | E5*2 G#4 B4
    C5 F5 A5*1.5 G5*.5 | G5 D5 B4 D5 | E5*1.5 G5*.5 B5 G5 | A5*3 -
    A5 G5*.5 F5*.5 C5 F5 | G5 F5*.5 E5*.5 D5*2 | F5 E5*.5 D5*.5 A4 D5 | E5*2 B4 G#4""",
)
CLASH = Theme(
    "Em D C D Em G Am B7 | C D Bm Em Am C D B7",
    """E5*1.5 F#5*.5 G5 B5 | A5*1.5 G5*.5 F#5 D5 | E5*1.5 F#5*.5 G5 C6 | B5*1.5 A5*.5 F#5*2
    G5 F#5*.5 G5*.5 B5*2 | D6*1.5 B5*.5 G5 B5 | C6 B5*.5 A5*.5 E5 A5 | B5*2 D#5 F#5
    G5*1.5 E5*.5 C5 G5 | A5*1.5 F#5*.5 D5 A5 | B5 D6 F#5*2 | G5 F#5*.5 E5*.5 B4*2
    C5*.5 E5*.5 A5 G5*.5 A5*.5 C6 | B5*.5 A5*.5 G5 E5 G5 | F#5*1.5 E5*.5 F#5 A5 | B5*2 F#5 D#5""",
)
DREAD = Theme(
    "Cm Db Cm G Ab Fm Db G",
    """C5 Eb5*.5 D5*.5 C5 G4 | Db5*2 F5 Ab5 | G5*1.5 F5*.5 Eb5 D5 | B4*2 D5 G5
    C6*1.5 Bb5*.5 Ab5 Eb5 | F5 Ab5 C6*1.5 Ab5*.5 | F5 Ab5 Db6 C6 | B5*2 G5 D5""",
)
BANNER = Theme(
    "Gm F Eb D Gm Bb Cm D",
    """G4 Bb4*.5 C5*.5 D5*2 | C5 A4*.5 C5*.5 F5*2 | Eb5*1.5 D5*.5 C5 Bb4 | D5*2 A4 F#4
    G5 F5*.5 D5*.5 Bb4 D5 | F5*1.5 Eb5*.5 D5 Bb4 | C5 Eb5*.5 D5*.5 C5 G5 | F#5*2 D5*2""",
)
HEARTH = Theme(
    "F C/E Dm Bb F/A Gm Bb C",
    """C5 F5 A5*1.5 G5*.5 | G5*2 E5 C5 | F5*1.5 E5*.5 D5 F5 | D5*3 C5*.5 D5*.5
    F5 A5 C6*1.5 Bb5*.5 | Bb5 A5*.5 G5*.5 D5 G5 | F5 D5 Bb5 A5 | G5*3 -""",
)
MARKET = Theme(
    "C Am Dm G Em A7 Dm*2 G*2 C",
    """E5*.5 G5*.5 -*.5 E5*.5 C5 G4 | A4*.5 C5*.5 -*.5 E5*.5 A5 G5 | F5*.5 A5*.5 -*.5 F5*.5 D5 A4
    B4*.5 D5*.5 G5*.5 F5*.5 E5*.5 D5*.5 B4 | G5*.5 B5*.5 -*.5 G5*.5 E5 B4 | C#5*.5 E5*.5 A5 G5*.5 E5*.5 C#5
    D5*.5 F5*.5 A5 G5*.5 F5*.5 D5*.5 B4*.5 | C5 E5*.5 G5*.5 C6 -""",
)
STARS = Theme(
    "Fmaj7 G Em7 Am Dm7 Em7 F G",
    """A5*.5 C6*.5 E6 D6*.5 C6*.5 A5 | B5*.5 D6*.5 G5 B5 D6 | G5*.5 B5*.5 E6 D6*.5 B5*.5 G5 | C6*2 E5*.5 A5*.5 C6
    D6 C6*.5 A5*.5 F5 A5 | B5 G5*.5 E5*.5 G5 B5 | A5*.5 C6*.5 F6 E6*.5 D6*.5 C6 | D6*2 B5 G5""",
)
LETTER = Theme(
    "C G/B Am Em F C/E Dm G",
    """E5*2 D5 C5 | D5*3 G4 | C5*2 B4 A4 | B4*3 - | A4 C5 F5*1.5 E5*.5 | E5*2 G5*2 | F5*1.5 E5*.5 D5 A4 | B4*2 D5*2""",
)
MENU = Theme(
    "Cmaj7 D Bm7 Em C D G G",
    """E5 G5 B5*1.5 G5*.5 | F#5 A5 D5*2 | D5 F#5 A5*1.5 F#5*.5 | G5*2 E5 B4
    C5 E5 G5 E5 | F#5*1.5 E5*.5 D5 F#5 | G5*1.5 A5*.5 B5 D5 | G5*3 -""",
)
TOWER = Theme(
    "F#madd9 D E C#m F#madd9 Bm D C#sus4",
    """- F#5*3 | A5*2 E5*2 | - G#5*2 B5 | C#6*3 - | - A5*2 G#5 | F#5*2 D5*2 | F#5*1.5 E5*.5 D5*2 | C#5*3 -""",
)
