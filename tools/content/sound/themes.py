"""What the tunes are made of: A and B, and C where a tune goes further away before it comes home. The old kingdom's song
comes back where the story wants it."""
from sound.music import Theme

KINGDOM = Theme(
    A=(
        "Dm Bb F C Dm Gm7 Bb*2 C*2 Dm",
        """D5*1.5 E5*.5 F5*2 | F5 G5*.5 F5*.5 D5*2 | C5*1.5 D5*.5 F5 A5 | G5*3 -
        A5*1.5 G5*.5 F5 E5 | D5 G5*2 F5 | F5 D5 E5 C5 | D5*3 -""",
    ),
    B=(
        "Bb C Am Dm Gm Am Bb A",
        """D5 F5 Bb5*1.5 A5*.5 | G5*2.5 F5*.5 E5 | E5 A5*2 G5 | F5*3 E5
        D5*1.5 E5*.5 F5 G5 | A5*2 E5*2 | F5*1.5 E5*.5 D5 F5 | E5*3 C#5""",
    ),
    C=(
        "F C Gm Dm Bb F/A Gm A",
        """C6*2 A5 F5 | G5*2 E5 C5 | D5 G5 Bb5 A5*.5 G5*.5 | A5*1.5 G5*.5 F5*2
        D6*2 Bb5 F5 | C6*2 A5 F5 | Bb5 G5 D5 G5 | E5*2 C#5*2""",
    ),
)
HOME = Theme(
    A=(
        "G D/F# Em C G/B Am7 C D",
        """B4*.5 D5*.5 G5 F#5*.5 G5*.5 D5 | A5*1.5 G5*.5 F#5 D5 | G5 E5*.5 F#5*.5 G5 B5 | E5*2 - D5*.5 E5*.5
        D5 B4*.5 D5*.5 G5*2 | E5*.5 G5*.5 C6 B5*.5 A5*.5 G5 | A5 G5*.5 E5*.5 G5 E5 | F#5*1.5 E5*.5 D5*2""",
    ),
    B=(
        "Em Bm C G Am D G D",
        """B5*1.5 A5*.5 G5 E5 | F#5*1.5 G5*.5 F#5 D5 | E5 G5 C6*1.5 B5*.5 | B5 A5*.5 G5*.5 D5*2
        C5*.5 E5*.5 A5 G5*.5 A5*.5 E5 | F#5 A5 D6*1.5 C6*.5 | B5 G5*.5 A5*.5 B5*.5 A5*.5 G5 | A5*2 D5 -""",
    ),
    C=(
        "Cmaj7 D Bm7 Em Am Bm C D",
        """E5*1.5 G5*.5 B5*2 | A5*1.5 F#5*.5 D5*2 | D5*1.5 F#5*.5 A5*2 | G5*1.5 F#5*.5 E5*2
        C5*1.5 E5*.5 A5 G5 | F#5*1.5 D5*.5 B5*2 | C6 B5*.5 A5*.5 G5 E5 | F#5 A5 D5 -""",
    ),
)
ROAD = Theme(
    A=(
        "Am G F G Am C Dm E7",
        """A4*1.5 B4*.5 C5 E5 | D5*1.5 C5*.5 B4 G4 | A4*1.5 C5*.5 F5 E5 | D5*3 E5*.5 D5*.5
        C5 E5 A5*1.5 G5*.5 | G5 E5 C5 D5 | F5*1.5 E5*.5 D5 F5 | E5*2 G#4 B4""",
    ),
    B=(
        "F G Em Am F G Dm E7",
        """C5 F5 A5*1.5 G5*.5 | G5 D5 B4 D5 | E5*1.5 G5*.5 B5 G5 | A5*3 -
        A5 G5*.5 F5*.5 C5 F5 | G5 F5*.5 E5*.5 D5*2 | F5 E5*.5 D5*.5 A4 D5 | E5*2 B4 G#4""",
    ),
    C=(
        "C G/B Am Em F C/E Dm E7",
        """G5*1.5 E5*.5 C5 E5 | D5*2 B4 G4 | C5*1.5 B4*.5 A4 C5 | B4*3 -
        A4 C5 F5 A5 | G5*2 E5*2 | F5*.5 E5*.5 D5 A4 D5 | E5*1.5 D5*.5 B4*2""",
    ),
)
CLASH = Theme(
    A=(
        "Em D C D Em G Am B7",
        """E5*.5 E5*.5 B5*2 A5*.5 G5*.5 | F#5*.5 D5*.5 A5*2 G5*.5 F#5*.5 | E5*.5 G5*.5 C6*2 B5*.5 G5*.5 | F#5*1.5 A5*.5 D6*2
        G5 F#5*.5 G5*.5 B5*2 | D6*1.5 B5*.5 G5 B5 | C6 B5*.5 A5*.5 E5 A5 | B5*2 D#5 F#5""",
    ),
    B=(
        "C D Bm Em Am C D B7",
        """G5*1.5 E5*.5 C5 G5 | A5*1.5 F#5*.5 D5 A5 | B5 D6 F#5*2 | G5 F#5*.5 E5*.5 B4*2
        C5*.5 E5*.5 A5 G5*.5 A5*.5 C6 | B5*.5 C6*.5 G5 E5 G5 | F#5*1.5 E5*.5 F#5 A5 | B5*2 F#5 D#5""",
    ),
    C=(
        "C G/B Am Em C D B7*8",
        "E5*3 G5 | D5*3 B4 | C5*2 E5 A5 | G5*3 - | C6*2 B5 G5 | A5*2 F#5 D5 | D#5*2 F#5 A5 | B5*4",
    ),
)
DREAD = Theme(
    A=(
        "Cm Db Cm G Ab Fm Db G",
        """C5 Eb5*.5 D5*.5 C5 G4 | Db5*2 F5 Ab5 | G5*1.5 F5*.5 Eb5 D5 | B4*2 D5 G5
        C6*1.5 Bb5*.5 Ab5 Eb5 | F5 Ab5 C6*1.5 Ab5*.5 | F5 Ab5 Db6 C6 | B5*2 G5 D5""",
    ),
    B=(
        "Fm Cm Db Ab Fm Db G*8",
        """C5*1.5 F5*.5 Ab5*2 | G5*1.5 Eb5*.5 C5*2 | F5*1.5 Db5*.5 Ab5 F5 | Eb5*3 C5
        Ab5 F5 C5 F5 | Ab5 Db6 F5 Ab5 | G5*1.5 D5*.5 B4 D5 | G5*4""",
    ),
    C=(
        "Ab Eb/G Fm Cm Db Ab/C Db G",
        """C6*2 Ab5 Eb5 | Bb5*2 G5 Eb5 | Ab5*1.5 G5*.5 F5 C5 | Eb5*3 -
        F5 Ab5 Db6*2 | C6 Ab5 Eb5*2 | Db5 F5 Ab5 F5 | D5*2 B4 G4""",
    ),
)
RIVAL = Theme(  # a waltz that has lost its manners
    3,
    A=(
        "Fm*6 Db Eb Bbm C Fm C",
        "F5*2 C5 | F5 Ab5 C6 | Db6*2 Ab5 | Bb5 G5 Eb5 | Db5 F5 Bb5 | G5*2 E5 | F5 Ab5 C5 | G5*3",
    ),
    B=(
        "Db Ab/C Bbm Fm Db Eb C*6",
        "Ab5 Db6 F5 | Eb5*2 C5 | Bb5 Db6 F5 | C6*2 Ab5 | F5 Ab5 Db6 | Eb6*2 Bb5 | C6 G5 E5 | G5*2 C5",
    ),
    C=(
        "Bbm Fm Db Ab Bbm Db C*6",
        "F5*3 | C5*3 | Ab5*2 F5 | Eb5*3 | Db6*2 Bb5 | Ab5*2 F5 | E5*3 | G5*2 -",
    ),
)
BANNER = Theme(
    A=(
        "Gm F Eb D Gm Bb Cm D",
        """G4 Bb4*.5 C5*.5 D5*2 | C5 A4*.5 C5*.5 F5*2 | Eb5*1.5 D5*.5 C5 Bb4 | D5*2 A4 D5
        G5 F5*.5 D5*.5 Bb4 D5 | F5*1.5 Eb5*.5 D5 Bb4 | C5 Eb5*.5 D5*.5 C5 G5 | F#5*2 D5*2""",
    ),
    B=(
        "Eb Bb/D Cm Gm Eb F D*8",
        """G5*1.5 Bb5*.5 Eb5 G5 | F5*2 D5*2 | Eb5*1.5 D5*.5 C5 Eb5 | D5*3 -
        G5 Eb5*.5 G5*.5 Bb5*2 | A5 F5*.5 A5*.5 C6*2 | A5*1.5 F#5*.5 D5 F#5 | A5*2 D5*2""",
    ),
)
OATH = Theme(
    A=(
        "D C G D Bm C G A",
        """D5 A5*1.5 G5*.5 F#5 | E5 G5*1.5 E5*.5 C5 | D5 B4 G4 B4 | F#5*3 -
        B5 F#5*1.5 E5*.5 D5 | E5 G5 C6 G5 | B5*1.5 A5*.5 G5 D5 | E5*2 A5 -""",
    ),
    B=(
        "G D/F# Em D G A D*8",
        """B5*1.5 A5*.5 G5 D5 | A5*2 F#5 D5 | G5*1.5 F#5*.5 E5 B4 | F#5*3 A5
        B5 D6 G5 B5 | A5 C#6 E5 A5 | F#5*1.5 G5*.5 A5 F#5 | D5*3 -""",
    ),
)
HEARTH = Theme(
    3,
    A=("F C/E Dm Bb F/A Gm Bb C", "C5 F5 A5 | G5*2 C5 | F5*1.5 E5*.5 D5 | D5 F5 Bb5 | A5 C6 F5 | G5*1.5 A5*.5 Bb5 | Bb5*.5 A5*.5 F5 D5 | G5*2 E5"),
    B=("Bb F/A Gm C F Dm Gm C", "D5 F5 Bb5 | A5*2 F5 | G5*1.5 F5*.5 D5 | E5 G5 C6 | A5*1.5 Bb5*.5 C6 | F5*2 A5 | Bb5 G5 D5 | E5*2 C5"),
)
MARKET = Theme(
    A=(
        "C Am Dm G Em A7 Dm*2 G*2 C",
        """E5*.5 G5*.5 -*.5 E5*.5 C5 G4 | A4*.5 C5*.5 -*.5 E5*.5 A5 G5 | F5*.5 A5*.5 -*.5 F5*.5 D5 A4
        B4*.5 D5*.5 G5*.5 F5*.5 E5*.5 D5*.5 B4 | G5*.5 B5*.5 -*.5 G5*.5 E5 B4 | C#5*.5 E5*.5 A5 G5*.5 E5*.5 C#5
        D5*.5 F5*.5 A5 G5*.5 F5*.5 D5*.5 B4*.5 | C5 E5*.5 G5*.5 C6 -""",
    ),
    B=(
        "F C/E Dm G C A7 Dm*2 G*2 C",
        """A5*.5 C6*.5 -*.5 A5*.5 F5 C5 | G5*.5 C6*.5 -*.5 G5*.5 E5 C5 | F5*.5 E5*.5 D5*.5 F5*.5 A5*2
        G5*.5 F5*.5 D5*.5 B4*.5 G4*2 | E5*.5 G5*.5 C6 B5*.5 G5*.5 E5 | C#5*.5 E5*.5 A5 G5*.5 E5*.5 C#5
        D5*.5 F5*.5 A5 B5*.5 G5*.5 D5 | C5*.5 E5*.5 G5*.5 E5*.5 C5 -""",
    ),
)
STARS = Theme(
    A=(
        "Fmaj7 G Em7 Am Dm7 Em7 F G",
        """A5*.5 C6*.5 E6 D6*.5 C6*.5 A5 | B5*.5 D6*.5 G5 B5 D6 | G5*.5 B5*.5 E6 D6*.5 B5*.5 G5 | C6*2 E5*.5 A5*.5 C6
        D6 C6*.5 A5*.5 F5 A5 | B5 G5*.5 E5*.5 G5 B5 | A5*.5 C6*.5 F6 E6*.5 D6*.5 C6 | D6*2 B5 G5""",
    ),
    B=(
        "Dm7 G Em7 Am F G C*8",
        """D5*.5 F5*.5 A5 C6*.5 A5*.5 F5 | B5*.5 G5*.5 D5 B5*2 | E5*.5 G5*.5 B5 D6*.5 B5*.5 G5 | C6*3 A5
        A5*.5 C6*.5 F6 E6*.5 C6*.5 A5 | B5 D6 G5 B5 | C6*.5 G5*.5 E5 G5*.5 C6*.5 E6 | G5*2 C6*2""",
    ),
)
LETTER = Theme(
    A=(
        "C G/B Am Em F C/E Dm G",
        "E5*2 D5 C5 | D5*3 G4 | C5*2 B4 A4 | B4*3 - | A4 C5 F5*1.5 E5*.5 | E5*2 G5*2 | F5*1.5 E5*.5 D5 A4 | B4*2 D5*2",
    ),
    B=(
        "Am Em F C Dm Am F G",
        "C5 E5 A5*1.5 G5*.5 | G5*2 E5 B4 | A5*1.5 G5*.5 F5 C5 | E5*3 - | D5 F5 A5*1.5 F5*.5 | E5*2 C5 E5 | F5 A5 C6 A5 | B5*2 G5*2",
    ),
    C=(
        "F G Em Am Dm G C*8",
        "A4*1.5 C5*.5 F5*2 | B4*1.5 D5*.5 G5*2 | G5*1.5 E5*.5 B4*2 | C5*3 E5 | F5 D5 A4 D5 | D5*2 B4 G4 | C5*4 | G4*3 -",
    ),
)
WINDOW = Theme(  # somebody waits behind it
    3,
    A=("D A/C# Bm F#m G D/F# Em A", "F#5*2 A5 | E5*2 C#5 | D5 F#5 B5 | A5*2 F#5 | G5*1.5 A5*.5 B5 | A5*2 D5 | G5 E5 B4 | C#5*2 E5"),
    B=("Bm F#m G D G A D*6", "D6*2 B5 | C#6*2 A5 | B5*1.5 A5*.5 G5 | F#5*3 | G5 B5 D6 | E5 A5 C#6 | D6*1.5 A5*.5 F#5 | D5*2 -"),
    C=("G A F#m Bm Em G A*6", "B5*2 G5 | C#6*2 A5 | A5 F#5 C#5 | D5*2 F#5 | G5*1.5 F#5*.5 E5 | B5*2 G5 | A5 E5 C#5 | E5*3"),
)
SEA = Theme(  # in quavers, six to a bar
    6,
    A=(
        "Em D Em C G D Am B7",
        """E5*3 G5*2 B5 | A5*3 F#5*3 | G5*2 F#5 E5*2 B4 | C5*3 E5*3
        D5*2 G5 B5*2 G5 | F#5*3 A5*3 | C6*2 B5 A5*2 E5 | F#5*3 D#5*3""",
    ),
    B=(
        "C G/B Am Em C D Em*12",
        """E5*2 G5 C6*3 | B5*2 G5 D5*3 | C5*2 E5 A5*3 | G5*3 B4*3
        G5*2 E5 C5*2 E5 | F#5*2 A5 D6*3 | B5*2 G5 E5*2 G5 | E5*6""",
    ),
)
GALE = Theme(  # six quavers to a bar
    6,
    A=(
        "Dm C Dm C F C Dm A",
        """D5 E5 F5 A5*2 F5 | G5*2 E5 C5*3 | D5 E5 F5 A5*2 D6 | C6*2 G5 E5*3
        F5*2 A5 C6*2 A5 | G5*2 E5 G5*3 | F5 E5 D5 A5*2 F5 | E5*3 C#5*3""",
    ),
    B=(
        "Bb C Dm F Bb C A*12",
        """D6*2 Bb5 F5*3 | E5*2 G5 C6*3 | A5 F5 A5 D6*2 A5 | C6*3 A5*3
        Bb5*2 F5 D5*2 F5 | G5*2 C6 E5*2 G5 | A5*2 E5 C#5*2 E5 | A5*6""",
    ),
)
MENU = Theme(
    A=(
        "Cmaj7 D Bm7 Em C D G*8",
        """E5 G5 B5*1.5 G5*.5 | F#5 A5 D5*2 | D5 F#5 A5*1.5 F#5*.5 | G5*2 E5 B4
        C5 E5 G5 E5 | F#5*1.5 E5*.5 D5 F#5 | G5*1.5 A5*.5 B5 D5 | G5*3 -""",
    ),
    B=(
        "Em Bm C G/B Am D G D",
        """G5 B5 E5*2 | F#5 D5 B4 D5 | E5 G5 C6*1.5 G5*.5 | B5*2 D5*2
        C5 E5 A5*1.5 E5*.5 | F#5 A5 D5 F#5 | G5*1.5 B5*.5 D6 B5 | A5*3 -""",
    ),
)
TOWER = Theme(  # three and two: the stairs never come out even
    5,
    A=(
        "F#m D E C#m F#m Bm D C#sus4",
        """F#5*3 C#5*2 | A5*3 F#5*2 | G#5*3 B4*2 | E5*3 G#4*2
        F#5 A5 C#6 A5 F#5 | D5*3 F#5*2 | A5*2 F#5 D5*2 | C#5*3 F#5*2""",
    ),
    B=(
        "D E F#m A Bm C#m D E",
        """F#5*3 A5*2 | B5*3 G#5*2 | A5 G#5 F#5 C#5*2 | E5*3 C#5*2
        D5 F#5 B5 F#5*2 | E5*3 G#5*2 | A5*2 F#5 D5*2 | B4*3 E5*2""",
    ),
)
LAUREL = Theme(
    A=(
        "Bb F/A Gm Eb Bb Cm F Bb",
        """F5*.5 Bb5*.5 D6 C6*.5 Bb5*.5 F5 | C6*1.5 A5*.5 F5*2 | G5*.5 Bb5*.5 D6 C6*.5 Bb5*.5 G5 | Eb5 G5 Bb5*2
        D6 Bb5*.5 F5*.5 D5 F5 | Eb5*.5 G5*.5 C6 Bb5*.5 G5*.5 Eb5 | F5 A5 C6 A5 | Bb5*3 -""",
    ),
    B=(
        "Eb Bb/D Cm F Eb Bb/D F*8",
        """G5*1.5 Bb5*.5 Eb6*2 | D6*1.5 Bb5*.5 F5*2 | Eb5 G5 C6 Bb5*.5 G5*.5 | A5*3 F5
        Bb5 G5 Eb5 G5 | F5 Bb5 D6 Bb5 | C6 A5*.5 C6*.5 F5 A5 | C6*2 F5*2""",
    ),
)
