"""Players, colleagues and what their hands do."""
from forms import *


def child():
    """First in line on every release day."""
    face = smooth(*mirrored((50, 26), (80, 34), (88, 60), (74, 88), (50, 98)))
    cap = 'M10,50 C8,2 92,2 90,50 Q50,38 10,50 Z '
    panels = path('M34,0 C27,20 28,34 28,52 H72 C72,34 73,20 66,0 Z', '#3E8FD0')
    o = both(form(disc(90, 64, 8, 9), SKIN, 3)) + form(face, SKIN, 6)
    o += path('M16,46 Q15,58 20,67 M84,46 Q85,58 80,67', 'none', '#D9703F', 8) + eyes(50, 64, 17, 7.5)
    o += path('M35,78 Q50,83 65,78 Q62,93 50,93 Q38,93 35,78 Z', '#8A3546') + rect(44, 79.5, 12, 5, 1, WHITE)
    o += form(cap, RED, 5, 3, on=panels) + path('M50,14 V5', 'none', IRON, 5)
    return o + form(disc(33, 4, 17, 5), GOLD, 2) + form(disc(67, 4, 17, 5), GREEN, 2) + circ(50, 4, 5, INK)


def family():
    """The one who plays, and the one who is good at it."""
    skin, hair = '#B97A52', '#4A2340'
    locks = smooth((50, 2), (80, 12), (93, 42), (95, 80), (74, 94), (26, 94), (5, 80), (7, 42), (20, 12))
    face = smooth(*mirrored((50, 20), (74, 28), (79, 52), (68, 78), (50, 88)))
    mother = form(locks, hair, 6) + form(face, skin, 6)
    mother += path('M20,46 C32,42 48,36 54,18 C60,34 72,40 80,46 V12 H20 Z', hair)
    mother += eyes(48, 53, 13, 6) + path('M37,69 Q48,79 59,69', 'none', '#6B3426', 5)
    return g(None, mother, t='translate(-7,-6) scale(.78)') + g(None, boy(), t='translate(35,33) scale(.68)')


def boy():
    skin = '#F2B58C'
    face = smooth(*mirrored((50, 16), (77, 26), (84, 54), (72, 82), (50, 92)))
    hair = smooth((14, 54, 0), (10, 26), (30, 6), (50, 9), (58, -2, 0), (63, 8), (86, 20), (86, 54, 0), (74, 38),
                  (56, 32), (36, 36))
    o = both(form(disc(86, 60, 8, 10), skin, 3)) + form(face, skin, 6) + eyes(50, 57, 15, 7.5)
    return o + path('M35,71 Q50,77 65,71 Q62,87 50,87 Q38,87 35,71 Z', '#8A3546') + form(hair, '#F2B33A', 5)


def veteran():
    """Knew the first consoles when they were new."""
    brown = '#6E3D34'
    face = smooth(*mirrored((50, 12), (76, 20), (82, 46), (74, 70), (50, 84)))
    beard = smooth((11, 40, 0), (25, 63), (39, 64), (50, 61), (61, 64), (75, 63), (89, 40, 0), (88, 74), (73, 93),
                   (50, 102), (27, 93), (13, 74))
    hair = smooth((13, 50, 0), (10, 24), (26, 5), (50, -1), (76, 5), (90, 24), (87, 50, 0), (79, 29), (62, 22),
                  (38, 20), (24, 29))
    glasses = ''.join(circ(x, 45, 13, '#F4FAFC', .7) + path(disc(x, 45, 13), 'none', INK, 5.5)
                      for x in (33, 67)) + path('M46,42 Q50,39 54,42', 'none', INK, 5.5)
    o = both(form(disc(87, 50, 6, 9), '#F5C29C', 3)) + form(face, '#F5C29C', 6) + form(beard, brown, 7, 1.5)
    o += path('M30,73 Q40,63 50,69 Q60,63 70,73 Q59,78 50,74 Q41,78 30,73 Z', shade(brown, .45))
    o += path('M43,83 Q50,88 57,83', 'none', '#F7C6B0', 4.5) + form(hair, brown, 5, 1.5) + glasses
    return o + eyes(50, 45, 17, 5)


def person(skin, hair, cut):
    """A face without a mouth yet; cut is the outline of the hair."""
    face = smooth(*mirrored((50, 14), (71, 20), (78, 44), (71, 70), (50, 86)))
    o = form(disc(22, 50, 6, 8), skin, 2) + form(disc(78, 50, 6, 8), skin, 2) + form(face, skin, 7)
    return o + form(cut, hair, 5, 2.5) + eyes(50, 48, 14, 5)


def smile(colour, width=4):
    return path('M40,65 Q50,73 60,65', 'none', colour, width)


SHORT = smooth((21, 42, 0), (17, 22), (32, 6), (60, 2), (80, 14), (80, 42, 0), (72, 28), (52, 26), (32, 30))


def colleagues():
    """She has had the better idea; he is glad."""
    mane = smooth(*mirrored((50, 0), (78, 8), (91, 40), (92, 74), (82, 94), (50, 96)))
    fringe = smooth((19, 50, 0), (20, 18), (40, 4), (64, 6), (80, 22), (81, 50, 0), (72, 32), (58, 20), (40, 34))
    beard = smooth((21, 46, 0), (30, 58), (50, 54), (70, 58), (79, 46, 0), (76, 74), (62, 90), (50, 93), (38, 90),
                   (24, 74))
    she = form(mane, '#A8434F', 6) + person('#F6C4A0', '#C2555A', fringe) + smile('#A8604E')
    he = person('#B57850', '#33245A', SHORT) + form(beard, '#33245A', 5, 0) + smile(CREAM, 5)
    return sized(she, 31, 41, 74) + sized(he, 69, 60, 74)


def full_house():
    """There is always room under the roof."""
    crowd = ''.join(
        sized(person(skin, hair, SHORT) + smile(shade(skin, .45)), x, y, 40)
        for x, y, skin, hair in ((23, 50, '#F6C4A0', '#B9573A'), (77, 49, '#8A5638', '#2B1B45'), (50, 46, '#E0A47C',
                                                                                                  '#4A3470')))
    roof = form(slab(68, 0, 11, 20, 2), '#8A4A5A', 3) + form(corners((50, -4), (103, 33),
                                                                     (-3, 33), r=5), '#E2504A', 6)
    door = form('M41,94 V82 C41,73 59,73 59,82 V94 Z ', '#8A5236', 3)
    o = rest(44, 94) + crowd + form(slab(6, 62, 88, 32, 3), PAPER, 6) + door
    o += rect(16, 71, 16, 13, 2, '#7CC3E0') + rect(68, 71, 16, 13, 2, '#7CC3E0')
    return o + turned(-7, roof, y=36)


def fan():
    """Knows every game by heart."""
    hair = '#33245A'
    bob = smooth(*mirrored((50, 2), (76, 8), (88, 36), (86, 64), (74, 80), (50, 82)))
    fringe = smooth((20, 44, 0), (19, 18), (36, 4), (64, 4), (81, 18), (80, 44, 0), (72, 30), (56, 22), (44, 24),
                    (28, 32))
    love = smooth((67, 40, 0), (72, 33), (84, 35), (83, 48), (67, 64, 0), (51, 48), (50, 35), (62, 33))
    scarf = smooth((10, 86), (30, 83), (50, 87), (70, 83), (90, 86), (92, 97), (70, 101), (30, 101), (8, 97))
    stripes = ''.join(path(f'M{x},74 V104', 'none', CREAM, 9) for x in range(14, 100, 18))
    o = both(form(disc(82, 10, 13), hair, 4)) + form(bob, hair, 6) + person('#F6C4A0', hair, fringe)
    o += path('M37,68 H63 C63,83 37,83 37,68 Z', '#8F2448') + path('M40,68 H60 V71 H40 Z', WHITE) + path(
        'M44,45 H56', 'none', '#C4205F', 5)
    o += form(love, '#F0355F', 4) + g(None, form(love, '#F0355F', 4), t='translate(-34,0)')
    return o + shine('M57,43 q1,-4 5,-4 M23,43 q1,-4 5,-4', 3.6) + form(scarf, '#2FA56B', 4, on=stripes)


def patient():
    """Please hold on until you are in a room."""
    skin = '#E3E69A'
    face = smooth(*mirrored((50, 20), (74, 27), (83, 50), (75, 78), (50, 94)))
    band = path('M0,44 L100,30 V0 H0 Z', '#FFFDF6') + path('M0,35 L100,21 M0,26 L100,12', 'none', '#CFC4E6', 2.6)
    o = path(disc(50, 8, 27, 7), 'none', GOLD, 6.5)
    o += form(disc(17, 57, 6, 9), skin, 2) + form(disc(83, 57, 6, 9), skin, 2) + form(face, skin, 7, on=band)
    o += eyes(50, 56, 15, 5.5) + path('M28,47 L39,44 M72,47 L61,44', 'none', '#7A7A3E', 4)
    return o + path('M36,79 Q46,72 56,76', 'none', '#7A7A3E', 4.5) + path('M54,76 L88,91', 'none', WHITE, 9) + path(
        'M56,77 L76,85.5', 'none', RED, 4)


def surgeon():
    head = smooth(*mirrored((50, 10), (72, 18), (80, 42), (75, 72), (50, 91)))
    cap = 'M5,38 C30,30 70,30 95,38 V-5 H5 Z'
    mask = 'M5,56 C30,50 40,50 50,53 C60,50 70,50 95,56 V105 H5 Z'
    folds = path('M30,67 Q50,72 70,67 M32,76 Q50,81 68,76', 'none', '#B9D8E0', 3)
    o = rest(24) + form(disc(18, 48, 7, 9), SKIN, 3) + form(disc(82, 48, 7, 9), SKIN, 3)
    o += form(head, SKIN, 7, on=path(cap, '#3F8F62') + path(mask, '#F4FBFC') + folds)
    o += path('M22,36 Q50,28 78,36', 'none', '#2C6E4A', 4) + form(disc(50, 20, 11), '#CFC6E8', 3)
    o += circ(50, 20, 6, '#FFF3A8') + eyes(50, 45, 14, 4.6)
    return o + path('M29,37.5 q7,-3 13,0 M71,37.5 q-7,-3 -13,0', 'none', '#7A4A32', 3)


def surprised_face():
    head = smooth(*mirrored((50, 12), (73, 20), (81, 46), (74, 76), (50, 94)))
    hair = smooth((17, 44, 0), (14, 22), (30, 2), (56, -4), (80, 6), (88, 26), (83, 44, 0), (76, 28), (60, 20),
                  (38, 24), (24, 30))
    look = ''.join(
        ell(x, 50, 9.5, 11.5, WHITE) + circ(x, 50, 5, INK) + circ(x - 1.6, 48, 1.7, WHITE) for x in (35, 65))
    brows = path('M24,33 Q34,25 43,32 M57,32 Q66,25 76,33', 'none', '#5E3423', 4.5)
    o = rest(24, 96) + form(disc(18, 54, 7, 9), '#E3A57E', 3) + form(disc(82, 54, 7, 9), '#E3A57E', 3) + form(
        head, '#E3A57E', 7)
    o += form(hair, '#8A4A32', 5, 2.5) + look + brows + path('M47,60 Q50,63 53,60', 'none', '#A85B4A', 3)
    return o + ell(50, 77, 9, 10.5, '#7A2440') + ell(50, 83, 6, 4, '#F0557A') + ell(
        26, 66, 5.5, 3.5, '#E8836E') + ell(74, 66, 5.5, 3.5, '#E8836E')


def headset():
    """A player who is elsewhere."""
    head = smooth(*mirrored((50, 10), (72, 18), (80, 44), (75, 72), (50, 92)))
    hair = smooth((18, 42, 0), (18, 20), (34, 4), (58, 0), (78, 10), (84, 28), (82, 42, 0), (70, 26), (48, 28),
                  (30, 26))
    visor = slab(14, 34, 72, 34, 11)
    view = within(slab(21, 41, 58, 20, 6), rect(21, 41, 58, 20, 0, '#3A2D7A'), circ(58, 52, 8, '#FFB84D'),
                  path('M15,66 L36,47 L52,66 Z M44,66 L64,52 L84,66 Z', '#4CC38A'))
    strap = rect(8, 44, 84, 12, 4, INK)
    return rest(24, 95) + strap + form(head, SKIN, 7) + form(hair, '#7A4632', 5) + form(
        visor, '#F4EEFF', 6) + view + path(smooth((42, 76), (50, 74), (58, 76), (50, 86)), '#8A2F4A')


def captured_dancer():
    """Every white ball is one joint in the game."""
    suit = '#4B3A8A'
    limbs = 'M50,44 V64 M50,40 L26,46 L10,26 M50,40 L76,36 L93,54 M50,62 L32,76 L38,97 M50,62 L70,72 L90,90'
    o = rest(42, 99) + thick(limbs, suit, 16, .4) + form(
        smooth((34, 36), (50, 32), (66, 34), (62, 52), (58, 68), (42, 68), (38, 52)), suit, 4, 2)
    o += form(disc(50, 15, 19), suit, 4, 2) + ell(50, 18, 14, 13, SKIN) + eyes(50, 16, 6, 3)
    o += path('M44,24 Q50,29 56,24', 'none', '#A85B4A', 3)
    balls = (26, 46), (10, 26), (76, 36), (93, 54), (32, 76), (38, 97), (70, 72), (90, 90), (50, 54)
    return o + ''.join(circ(x, y, 7, shade('#E6E0F4', .25)) + circ(x - .6, y - .6, 6, WHITE) for x, y in balls)


def waving_hand():
    glove = '#FFFDF8'
    fingers = ''.join(
        thick(d, glove, 16, .22)
        for d in ('M30,56 L25,27', 'M44,50 L42,17', 'M58,50 L61,19', 'M71,56 L78,30', 'M34,74 L10,56'))
    palm = form(smooth((28, 48), (50, 44), (74, 48), (76, 68), (66, 86), (40, 88), (27, 72)), glove, 5, 0)
    cuff = form(slab(30, 82, 42, 17, 7), BERRY, 4)
    waves = path('M-2,30 Q-4,16 6,6 M98,44 Q106,56 102,68', 'none', CREAM, 5.5)
    return waves + turned(-10,
                          cuff + fingers + palm + path('M41,66 V76 M50,64 V75 M59,66 V76', 'none', '#B9AED0', 3.4))


def pointing_hand(skin='#A86B45'):
    o = form(slab(30, 76, 42, 20, 5), BERRY, 5) + thick('M30,60 L20,48', skin, 15) + form(
        smooth((28, 46), (74, 44), (76, 66), (68, 80), (34, 80), (26, 62)), skin, 5, 0)
    o += thick('M38,54 V12', skin, 15) + ''.join(
        thick(f'M{x},{y} V58', skin, 14) for x, y in ((52, 44), (64, 47), (74, 52)))
    return o


def handshake():
    """Two who will share the profit."""
    left, right = '#F2B58C', '#9A5F3E'
    arms = form(corners((-4, 32), (22, 24), (34, 62), (4, 74), r=4), '#3E7FC4', 5)
    arms += form(corners((104, 32), (78, 24), (66, 62), (96, 74), r=4), BERRY, 5)
    cuffs = form(corners((18, 23), (28, 20), (40, 60), (30, 65), r=3), PAPER, 3, 0)
    cuffs += form(corners((82, 23), (72, 20), (60, 60), (70, 65), r=3), PAPER, 3, 0)
    palm = smooth((30, 28), (44, 26), (58, 30), (74, 46), (72, 58), (60, 70), (48, 72), (36, 60))
    grip = smooth((70, 28), (56, 25), (42, 32), (36, 42), (42, 48), (54, 42), (62, 50), (68, 56), (72, 46))
    fingers = ''.join(
        turned(42, form(slab(x, y, 11, 22, 5.5), right, 3, 2, 42), x=x + 5, y=y + 10)
        for x, y in ((30, 51), (38, 57), (46, 63), (54, 66)))
    return rest(30, 93) + arms + form(palm, left, 5) + fingers + form(grip, right, 5) + cuffs


def two_fists():
    """Well played, both."""

    def fist(skin, sleeve):
        fingers = ''.join(form(slab(34, y, 17, 12, 5.5), skin, 3, 1.5) for y in (32, 43, 54, 65))
        return form(slab(-6, 38, 22, 34, 4), sleeve, 4) + form(slab(12, 33, 32, 43, 11), skin, 5, 0) + fingers + form(
            slab(16, 50, 24, 12, 6), lite(skin, .1), 3, 1.5)

    sparks = path('M50,22 V4 M33,24 L24,9 M67,24 L76,9', 'none', '#FFE9A8', 6)
    return sparks + fist(SKIN, '#3E6FC4') + g(None, fist('#A86B45', GOLD), t='translate(100,0) scale(-1,1)')
