"""What one wears, sits on and carries."""
from forms import *


def helmet():
    olive = '#768F48'
    dome = smooth((50, 8), (78, 17), (90, 46), (100, 66, 0), (74, 66), (50, 59), (26, 66), (0, 66, 0), (10, 46),
                  (22, 17))
    spots = ''.join(
        path(smooth(*p), '#56722F')
        for p in (((20, 26), (36, 20), (42, 30), (28, 38)), ((58, 10), (74, 20), (66, 30), (54, 22)),
                  ((8, 52), (24, 48), (30, 60), (12, 66)), ((72, 42), (88, 44), (92, 58), (76, 58))))
    strap = path('M20,62 C24,82 36,90 50,90 C64,90 76,82 80,62', 'none', '#7A4632', 7)
    buckle = form(slab(41, 83, 18, 13, 3), GOLD, 3)
    return strap + buckle + form(dome, olive, 7, on=spots) + pointed(50, 37, 16, CREAM)


def mortarboard():
    board = corners((50, 12), (100, 36), (50, 60), (0, 36), r=5)
    cap = 'M22,42 V66 C24,82 76,82 78,66 V42 Z '
    tassel = path('M50,36 Q74,38 86,47 V68', 'none', '#FFD884', 4) + form(
        corners((81, 66), (91, 66), (95, 91), (77, 91), r=2), '#FFD884', 3)
    return rest(30, 92) + form(cap, '#43306B', 7) + form(board, '#5B4298', 6, 2.5) + ell(50, 36, 5, 3,
                                                                                         '#FFD884') + tassel


def funny_glasses():
    """Nobody will know you."""
    brows = both(path(smooth((56, 19), (68, 8), (86, 9), (94, 21), (80, 19), (66, 22)), '#4A2E3A'))
    rims = both(
        circ(75, 40, 16, '#E4F5FC', .75) + path(disc(75, 40, 16), 'none', INK, 6.5) +
        path('M68,35 C70,31 73,30 76,30', 'none', WHITE, 3.4)) + path('M42,36 Q50,30 58,36', 'none', INK, 6.5)
    nose = smooth(*mirrored((50, 33), (57, 44), (65, 60), (60, 71), (50, 72)))
    whiskers = smooth((50, 70, 0), (62, 66), (78, 72), (92, 84, 0), (78, 93), (60, 90), (50, 83, 0), (40, 90),
                      (22, 93), (8, 84, 0), (22, 72), (38, 66))
    return rims + brows + form(whiskers, '#4A2E3A', 5, 2.5) + form(nose, '#F5AE8C', 5)


def film_glasses():
    """Red and blue, of cardboard."""
    frame = smooth((-2, 30, 0), (50, 27), (102, 30, 0), (99, 76, 0), (68, 80), (57, 66), (50, 58), (43, 66), (32, 80),
                   (1, 76, 0))
    arms = path('M3,36 L26,10 M97,36 L74,10', 'none', '#D3C6E0', 8)
    lenses = rect(10, 38, 31, 30, 4, '#E2304A') + rect(59, 38, 31, 30, 4, '#27B6DC')
    glint = path('M17,60 L32,45 M66,60 L81,45', 'none', WHITE, 5, .7)
    return turned(-8, arms + form(frame, '#FFFDF4', 6, 0, -8) + lenses + glint)


def masks():
    face = smooth(*mirrored((50, 8), (68, 6), (86, 10, 0), (84, 48), (70, 76), (50, 88)))

    def mask(colour, mouth, brows):
        look = both(
            path('M60,38 Q68,28 76,38', 'none', INK, 6) if brows else ell(67, 38, 7, 6, INK) +
            path('M58,26 L76,32', 'none', INK, 4.5))
        return form(face, colour, 7, 3, on=look + path(mouth, INK))

    glad = mask(GOLD, 'M28,52 Q50,60 72,52 C72,80 28,80 28,52 Z', True)
    sad = mask('#C9B6F2', 'M32,72 C34,48 66,48 68,72 Q50,60 32,72 Z', False)
    return g(None, turned(14, sad), t='translate(40,-2) scale(.64)') + g(
        None, turned(-10, glad), t='translate(-6,21) scale(.78)')


def dress():
    hue = '#D82E78'
    skirt = smooth((40, 45, 0), (60, 45, 0), (74, 70), (90, 90, 0), (70, 95), (50, 96), (30, 95), (10, 90, 0),
                   (26, 70))
    top = smooth((34, 17, 0), (41, 25), (50, 28), (59, 25), (66, 17, 0), (68, 30), (62, 47, 0), (38, 47, 0), (32, 30))
    folds = path('M44,52 C42,70 36,84 30,96 M56,52 C58,70 64,84 70,96 M50,54 V97', 'none', shade(hue, .25), 3)
    dots = ''.join(
        circ(x, y, 2.6, '#FFD3E4')
        for x, y in ((43, 62), (57, 62), (35, 75), (65, 75), (43, 84), (57, 84), (24, 86), (76, 86)))
    hanger = path('M50,12 C50,8 56,9 56,5 C56,0 47,0 46,5 M50,12 L31,20 M50,12 L69,20', 'none', '#8A5236', 3.6)
    o = rest(30) + hanger + path('M36,19 L35,14 M64,19 L65,14', 'none', hue, 4) + form(skirt, hue, 7, on=folds + dots)
    return o + form(top, hue, 5) + form(slab(36, 43, 28, 8, 3), GOLD, 3)


def karate_suit():
    white = '#FFFDF6'
    coat = corners((36, 7), (64, 7), (79, 13), (103, 66), (88, 75), (73, 46), (78, 93), (22, 93), (27, 46), (12, 75),
                   (-3, 66), (21, 13),
                   r=4)
    lapels = path('M33,5 L64,66 M67,5 L47,46', 'none', '#BDB0D8', 8) + path(
        'M33,5 L64,66 M67,5 L47,46', 'none', '#F1EBFA', 4) + path(corners((39, 3), (61, 3), (50, 27), r=1), '#8E7FB4')
    belt = path('M25,62 H75', 'none', INK, 12) + path('M48,64 L37,89 M52,64 L64,86', 'none', INK, 9) + form(
        slab(42, 54, 16, 16, 5), '#4B3A7A', 3)
    cuffs = path('M91,72 L102,65 M9,72 L-2,65', 'none', '#BDB0D8', 4)
    o = rest(32, 94) + form(coat, white, 6, 0, on=lapels + cuffs)
    return o + path('M27,46 V56 M73,46 V56', 'none', '#C9BEDD', 3) + belt


def shirt_and_tie():
    shirt = corners((30, 8), (70, 8), (96, 24), (96, 95), (4, 95), (4, 24), r=6)
    o = form(shirt, '#F4FAFF', 7, 0) + path(corners((34, 4), (66, 4), (50, 30), r=1), '#9FB8D8')
    o += form(corners((43, 27), (57, 27), (61, 74), (50, 88), (39, 74), r=2),
              BERRY,
              4,
              2,
              on=path('M30,50 L70,36 M30,66 L70,52 M30,82 L70,68', 'none', '#FFB3CF', 4.5))
    o += form(corners((41, 18), (59, 18), (55, 31), (45, 31), r=2), BERRY, 3)
    collar = form(corners((64, 3), (74, 14), (62, 34), (50, 20), r=2), WHITE, 4, 0)
    return o + both(collar) + path('M70,56 H86 V68 Q78,74 70,68 Z', 'none', '#B9CBE3', 3.4)


def office_suit():
    """It fits since last week."""
    coat = smooth((50, 12), (74, 18), (92, 34), (97, 94, 0), (3, 94, 0), (8, 34), (26, 18))
    shirt = path(corners((32, 6), (68, 6), (50, 78), r=2), PAPER)
    lapels = both(form(corners((66, 10), (80, 34), (70, 40), (74, 48), (50, 84), r=2), '#5F78CC', 3))
    tie = form(corners((43, 20), (57, 20), (54, 31), (61, 62), (50, 74), (39, 62), (46, 31), r=2), BERRY, 4)
    collar = both(form(corners((50, 20), (66, 4), (72, 18), (60, 32), r=2), WHITE, 3))
    return form(coat, '#4259A8', 7, on=shirt) + lapels + tie + collar + pointed(77, 62, 11, GOLD)


def lab_coat():
    white = '#FFFDF6'
    coat = corners((34, 6), (66, 6), (84, 14), (98, 66), (84, 72), (77, 48), (79, 96), (21, 96), (23, 48), (16, 72),
                   (2, 66), (16, 14),
                   r=4)
    o = rest(34, 97) + path(corners((36, 5), (64, 5), (56, 50), (44, 50), r=1), BLUE) + form(
        coat, white, 6, 0, on=path('M34,0 H66 L50,46 Z', BLUE) + path('M50,44 V100', 'none', '#BDB0D8', 3))
    o += path('M34,6 L50,46 L66,6', 'none', '#D8CDE8', 5.5) + path('M49,12 L50,32', 'none', BERRY, 5)
    o += path(slab(58, 52, 15, 13, 2), '#E6DFF2') + path('M62,47 V54 M67,48 V54', 'none', BERRY, 2.8)
    return o + ''.join(circ(45, y, 2.2, '#8F80B8') for y in (58, 70, 82))


def badge():
    """The first day."""
    ribbon = path('M33,1 L50,26 L67,1', 'none', BERRY, 9) + form(slab(43, 20, 14, 13, 4), STEEL, 3)
    face = form(disc(50, 53, 12), SKIN, 4, 0) + path('M37,52 C36,36 64,36 63,52 C58,45 46,45 37,52 Z',
                                                     '#7A4632') + eyes(50, 54, 4.6, 1.9)
    o = ribbon + form(slab(16, 29, 68, 67, 8), PAPER, 5) + rect(26, 37, 48, 36, 5, '#BFE0F4')
    o += within(slab(26, 37, 48, 36, 5), form(smooth((30, 76), (40, 67), (60, 67), (70, 76), (50, 90)), '#F0803C', 3),
                face)
    return o + path('M45.5,59 Q50,63 54.5,59', 'none', '#A85B4A', 2.4) + path('M30,82 H70', 'none', BERRY, 6) + path(
        'M38,90 H62', 'none', '#CDB9D8', 3.6)


def plaster():
    """On the spot where the bug was."""
    strip = slab(-6, 34, 112, 32, 16)
    dots = ''.join(circ(x, y, 2.2, '#C9885E') for x in (6, 15, 85, 94) for y in (43, 50, 57))
    pad = rect(30, 34, 40, 32, 3, '#FFE6CC') + ''.join(
        circ(x, y, 2.2, '#E3B48C') for x in (40, 50, 60) for y in (42, 50, 58))
    return turned(-40, form(strip, '#F2B07E', 6, 3, -40, on=dots + pad))


def backpack():
    red, blue = '#E0523F', '#3E7FC4'
    bag = smooth((50, 12), (72, 18), (79, 40), (82, 84), (70, 92), (30, 92), (18, 84), (21, 40), (28, 18))
    o = rest(34) + path('M40,14 C40,2 60,2 60,14', 'none', shade(red, .4), 6) + form(slab(8, 50, 18, 34, 8), blue, 4)
    o += form(slab(74, 50, 18, 34, 8), blue, 4) + form(bag, red, 7)
    o += path('M24,45 C36,51 64,51 76,45', 'none', shade(red, .3), 3.5)
    o += form(slab(28, 58, 44, 29, 8), lite(red, .14), 5) + path('M30,67 H70', 'none', CREAM, 3.2)
    o += form(slab(46, 64, 8, 12, 3), GOLD, 3) + form(slab(31, 34, 7, 19, 3), GOLD, 2)
    return o + form(slab(62, 34, 7, 19, 3), GOLD, 2) + pointed(50, 30, 8, CREAM)


def briefcase():
    leather = '#A5603A'
    o = rest(42) + path(slab(34, 13, 32, 24, 9), 'none', shade(leather, .4), 7)
    o += form(slab(6, 26, 88, 66, 10), leather, 7)
    o += form('M6,26 H94 V46 C80,58 62,61 50,61 C38,61 20,58 6,46 Z', lite(leather, .16), 4, 0)
    o += form(slab(41, 52, 18, 17, 4), GOLD, 4) + circ(50, 59, 2.8, '#8A5A1E')
    o += path('M50,59 V64', 'none', '#8A5A1E', 2.4)
    return o + path('M14,84 H86', 'none', shade(leather, .25), 2.4, extra='stroke-dasharray="5 5"')


def suitcase():
    """It has been everywhere."""
    case = '#E0913F'
    sticker = turned(-12, rect(18, 42, 26, 18, 3, BERRY) + pointed(31, 51, 7, CREAM), x=31, y=51)
    sticker += circ(66, 51, 12, '#4FB0E0') + path('M55,54 Q60,46 66,51 T77,54 A12,12 0 0 1 55,54 Z',
                                                  '#2FA56B') + path(disc(66, 51, 12), 'none', CREAM, 2.4)
    sticker += turned(8,
                      rect(36, 68, 28, 13, 3, '#5B4ACB') + path('M42,74.5 H58', 'none', '#FFE08A', 3.4),
                      x=50,
                      y=74)
    o = rest(42, 96) + path(slab(35, 8, 30, 24, 8), 'none', '#7A4632', 6.5)
    o += form(slab(6, 24, 88, 68, 10), case, 7, on=path('M14,20 V96 M86,20 V96', 'none', '#A5603A', 8) + sticker)
    return o


def chair():
    o = rest(34, 97) + path('M50,66 V80 M50,80 L24,92 M50,80 L76,92 M50,80 V92', 'none', '#33245A', 6) + ''.join(
        circ(x, 93, 4.6, INK) for x in (24, 50, 76))
    return o + form(slab(24, 3, 52, 44, 14), BERRY, 7, 3) + path('M50,44 V58', 'none', '#33245A', 8) + form(
        slab(18, 53, 64, 16, 8), BERRY, 5) + path('M14,58 V42 M86,58 V42', 'none', '#33245A', 6)
