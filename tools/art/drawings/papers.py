"""Letters, books and reports."""
from drawings.animals import dragon
from drawings.characters import king
from drawings.games import controller
from drawings.people import pointing_hand
from drawings.places import castle
from forms import *

LINE = '#B9A6CC'


def lines(*ends, x=20, colour=LINE, width=4):
    """Text too small to read: where each line lies and where it ends."""
    return path(''.join(f'M{x},{y} H{end} ' for y, end in ends), 'none', colour, width)


def newspaper():
    photo = slab(18, 36, 32, 28, 2)
    scene = path('M10,70 L28,46 L38,58 L44,52 L56,68 Z', '#2F8F86') + circ(42, 44, 4.5, GOLD)
    o = rest(40, 95) + form(slab(66, 20, 28, 72, 5), '#D9CBE6', 5, 0) + lines((36, 88), (46, 88), (56, 88), x=82)
    o += form(slab(8, 7, 72, 86, 4), PAPER, 6, 0) + rect(17, 16, 54, 12, 2, '#4A3470')
    o += path(photo, '#8FD0EC') + within(photo, scene) + lines((39, 70), (49, 70), (59, 70), x=58)
    return o + lines((73, 70), (83, 56), x=20)


def letter():
    """Open, and waiting to be read."""
    back = corners((50, 10), (94, 42), (94, 90), (6, 90), (6, 42), r=7)
    front = 'M6,44 L44,71 Q50,75 56,71 L94,44 V84 Q94,92 86,92 H14 Q6,92 6,84 Z '
    o = rest(42, 95) + form(back, '#E0A04A', 0, 0) + form(slab(18, 6, 64, 72, 4), PAPER, 4, 0)
    o += lines((18, 52), x=28, colour=BERRY, width=5) + lines((30, 72), (40, 72), (50, 60), x=28)
    return o + form(front, '#FFD27A', 6) + path('M12,88 L38,68 M88,88 L62,68', 'none', '#E0A04A', 3)


def love_letter():
    flap = 'M7,26 Q9,20 16,20 H84 Q91,20 93,26 L56,56 Q50,60 44,56 Z '
    seal = smooth(*mirrored((50, 46, 0), (58, 38), (70, 40), (73, 52), (63, 64), (50, 75, 0)))
    o = rest(42, 94) + form(slab(6, 20, 88, 70, 8), PAPER, 6, 0) + path('M11,85 L38,56 M89,85 L62,56', 'none',
                                                                        '#D8C6DC', 3.4)
    return o + form(flap, '#FFE9CC', 4, 0) + path('M7,26 L44,56 Q50,60 56,56 L93,26', 'none', '#D8C6DC', 3) + form(
        seal, BERRY, 4) + shine('M36,52 C35,48 37,46 40,45.5', 3)


def open_mailbox(content, flag):
    shell = 'M10,72 V44 C10,22 40,22 40,44 V72 Z '
    o = rest(24, 97, 54) + form(slab(47, 66, 13, 30, 2), '#8A5236', 4)
    o += form('M25,27 H74 C92,27 92,44 92,48 V72 H25 Z ', '#3E7FC4', 7) + path(shell, '#2C2258', '#6FA8E0', 4)
    o += form(corners((10, 72), (40, 72), (30, 88), (-4, 88), r=2), '#6FA8E0', 4) + content
    arm = path('M66,48 H84', 'none', '#8FA0C8', 4.5) + form(slab(80, 44, 14, 9, 2), '#E2504A', 3)
    return o + turned(flag, arm, x=66, y=48) + form(disc(66, 48, 4.5), STEEL, 2, 0)


def mailbox():
    post = form(slab(-2, 46, 42, 26, 3), PAPER, 4, 0) + path('M-1,48 L19,61 L39,48', 'none', LINE, 3)
    return open_mailbox(turned(-12, post, x=20, y=60), -90)


def empty_mailbox():
    """Nothing but a spider."""
    legs = both(path('M53,50 q5,-5 7,1 M54,53 q6,-2 6,5 M53,56 q4,2 3,7', 'none', '#C9B6F2', 1.9))
    spider = path('M50,28 V48', 'none', CREAM, 1.6) + legs + circ(50, 53, 5.6, '#C9B6F2') + eyes(50, 53, 2.2, 1.5)
    return open_mailbox(g(None, spider, t='translate(-25,0)'), 0)


def magazine():
    cover = slab(16, 5, 72, 89, 3)
    art = path('M0,48 L100,28 V120 H0 Z', '#2C86B8') + sized(controller(), 51, 57, 62)
    o = rest(38, 96) + form(slab(10, 9, 72, 86, 3), '#D9CBE6', 4, 0) + path('M13,14 V90', 'none', WHITE, 2)
    o += form(cover, '#4FC0DC', 6, on=art) + rect(23, 12, 58, 14, 2, CREAM) + rect(27, 16.5, 34, 5, 2, BERRY)
    return o + form(disc(76, 82, 14), BERRY, 3) + pointed(76, 82, 9.5, '#FFE9A8')


def ticket():
    shape = 'M8,26 H92 V42 A9,9 0 0 0 92,60 V76 H8 V60 A9,9 0 0 0 8,42 Z '
    o = form(shape, '#FFD27A', 6, 3, -14) + path('M68,30 V73', 'none', '#C9792F', 3, extra='stroke-dasharray="1 7"')
    o += path('M79,38 V64', 'none', '#C9792F', 5) + pointed(39, 51, 20, BERRY)
    return turned(-14, o)


def bill():
    teeth = ' '.join(f'L{78 - 9.33 * (i + .5):.1f},{88} L{78 - 9.33 * (i + 1):.1f},{95}' for i in range(6))
    sheet = f'M22,10 Q22,5 27,5 H73 Q78,5 78,10 V95 {teeth} Z '
    o = rest(28, 97) + form(sheet, PAPER, 6, 0) + lines((18, 58), x=32, colour='#5B4A86', width=6)
    o += lines((32, 50), (42, 46), (52, 52), x=32) + lines((32, 68), (42, 68), (52, 68), x=62)
    return o + form(slab(29, 62, 42, 17, 4), RED, 3) + path('M36,70.5 H46 M55,70.5 H64', 'none', WHITE, 4.5)


def contract():
    """Only the signature is missing."""
    pen = turned(40,
                 form(slab(64, 2, 13, 58, 4), BERRY, 4, 2, 40) + rect(64, 12, 13, 5, 0, GOLD) +
                 path(corners((64, 58), (77, 58),
                              (70.5, 78), r=1), '#FFE2B0') + path('M68.4,71 H72.6 L70.5,78 Z', INK),
                 x=70,
                 y=40)
    o = rest(34, 95, 44) + form(slab(10, 5, 66, 88, 5), PAPER, 6, 0) + lines(
        (20, 50), x=22, colour='#5B4A86', width=6)
    o += lines((34, 62), (44, 56),
               (54, 48), x=22) + path('M22,78 q5,-13 9,-3 q3,7 7,-3 q4,-7 7,2 q3,4 9,-2', 'none', '#3E6FD0', 3.4)
    return o + pen


def chart():
    bars = ''.join(
        form(slab(x, y, 14, 78 - y, 3), c, 4, 2) for x, y, c in ((20, 54, BLUE), (43, 38, GREEN), (66, 20, BERRY)))
    return rest(42, 95) + form(slab(6, 6, 88, 86, 9), PAPER, 6, 0) + path('M16,26 H84 M16,44 H84 M16,62 H84', 'none',
                                                                          '#E4D6E6', 2.6) + bars + path(
                                                                              'M15,80 H85', 'none', '#5B4A86', 4.5)


def rising_line():
    o = rest(42, 95) + form(slab(6, 6, 88, 86, 9), '#33245A', 6) + path('M18,30 H82 M18,48 H82 M18,66 H82', 'none',
                                                                        '#5B4A86', 2.6)
    o += path('M18,76 L36,56 L50,66 L76,30', 'none', '#6FE0A0', 7)
    return o + path(corners((84, 18), (84, 42), (62, 24), r=2), '#6FE0A0')


def clipboard():
    o = rest(34, 96) + form(slab(14, 10, 72, 84, 6), WOOD, 6) + form(slab(21, 19, 58, 68, 2), PAPER, 4, 0)
    for y, c in ((36, BERRY), (53, '#3E8FD0'), (70, '#2FA56B')):
        o += circ(33, y, 5.5, c) + path(f'M45,{y} H70', 'none', '#B9A6CC', 4.6)
    return o + form(slab(34, 4, 32, 17, 5), STEEL, 4)


def flip_chart():
    legs = path('M32,80 L22,98 M68,80 L78,98 M50,80 V96', 'none', '#8A5236', 6)
    shapes = king(35, 76, 1.25, BERRY) + path('M60,34 H80 M60,46 H74 M60,58 H80', 'none', '#CDB9A8', 5)
    return legs + path('M50,4 V12', 'none', '#8A5236', 8) + form(slab(6, 14, 88, 70, 4), PAPER, 6, 0) + form(
        slab(2, 9, 96, 11, 5), WOOD, 4) + shapes


def cabinet():
    o = rest(34, 96) + form(slab(18, 4, 64, 90, 6), '#C9703F', 7)
    for y in (12, 39, 66):
        o += form(slab(25, y, 50, 22, 3), '#E8A05A', 4) + form(slab(42, y + 12, 16, 5, 2), GOLD, 0, 0) + rect(
            38, y + 4, 24, 5, 1, PAPER)
    return o + form(slab(21, 43, 58, 25, 3), '#F6C07A', 4) + ''.join(
        rect(x, 34, 9, 12, 1.5, c)
        for x, c in ((28, GOLD), (40, BERRY), (52, GREEN), (63, PAPER))) + form(slab(42, 55, 16, 5, 2), GOLD, 0, 0)


def scroll():
    paper, roll = '#FFF0CC', '#E9C994'
    lines = path('M32,34 H66 M32,44 H68 M32,54 H60', 'none', '#A9825E', 4)
    ribbon = path(corners((58, 72), (56, 92), (63, 87), (69, 93), (70, 72), r=1), '#B0303F')
    o = rest(34) + form(slab(22, 16, 56, 68, 2), paper, 5, 0) + lines + form(slab(12, 7, 76, 15, 7), roll, 5)
    o += form(slab(12, 77, 76, 15, 7), roll, 5)
    o += ''.join(circ(x, y, 3.4, '#A9703F') for x in (19, 81) for y in (14.5, 84.5)) + ribbon
    return o + form(disc(64, 67, 10), '#E0413F', 4) + pointed(64, 67, 5.5, '#FFC9B8')


def quest():
    ticks = path('M30,32 l5,5 l9,-11 M30,52 l5,5 l9,-11', 'none', '#2FA56B', 5.5) + path(
        'M50,33 H68 M50,53 H64', 'none', '#B08A66', 5)
    o = rest(34, 95) + form(slab(20, 14, 58, 72, 2), '#FFF0CC', 5, 0) + ticks + form(
        slab(11, 5, 76, 15, 7), '#E9C994', 5)
    o += form(slab(11, 79, 76, 15, 7), '#E9C994', 5) + form(disc(74, 68, 21), BERRY, 5)
    return o + path('M74,56 V70', 'none', WHITE, 8) + circ(74, 80, 4.6, WHITE)


def blank_page():
    """It stares back."""
    sheet = corners((12, 2), (64, 2), (86, 24), (86, 94), (12, 94), r=4)
    look = ''.join(
        path(disc(x, 44, 12), WHITE, '#CFC4E6', 3) + circ(x + 3, 47, 6, INK) + circ(x + 1, 44.5, 2, WHITE) +
        path(f'M{x - 14},40 Q{x},35 {x + 14},40 V28 H{x - 14} Z', PAPER) +
        path(f'M{x - 13},40 Q{x},35 {x + 13},40', 'none', INK, 4.5) for x in (34, 64))
    pencil = form(slab(14, 74, 56, 14, 1), GOLD, 5, 2, -22) + path(corners((69, 74), (69, 88),
                                                                           (90, 81), r=1), '#FFE3C0')
    pencil += path(corners(
        (82, 78.4), (82, 83.6),
        (91, 81), r=.5), INK) + form(slab(2, 74, 13, 14, 4), '#F48FB1', 3) + rect(13, 74, 6, 14, 0, STEEL)
    o = form(sheet, PAPER, 5, 0) + path(corners((64, 2), (86, 24), (64, 24), r=2), '#CFC4E6') + look
    return turned(-4, o + path('M40,63 H58', 'none', INK, 5)) + turned(-22, pencil, x=50, y=80)


def ten(x, y, h, colour, width):
    """The number in one stroke each."""
    return path(f'M{x - h * .55},{y - h * .28} L{x - h * .3},{y - h * .5} V{y + h * .5}', 'none', colour,
                width) + path(disc(x + h * .25, y, h * .27, h * .5), 'none', colour, width)


def score_card():
    """Held up by a jury that has nothing to add."""
    hand = ''.join(form(slab(38, y, 26, 9, 4.5), SKIN, 3, 0) for y in (72, 80, 88))
    return form(slab(45, 60, 10, 42, 4), WOOD, 4) + form(slab(4, 4, 92, 66, 10), PAPER, 6) + ten(
        50, 37, 40, BERRY, 11) + hand


def books():

    def book(y, x, w, colour, turn=0):
        o = form(slab(x, y, w, 21, 5), colour, 4) + rect(x + 14, y + 4, w - 12, 12, 2, PAPER)
        o += path(f'M{x + 18},{y + 8} H{x + w} M{x + 18},{y + 12} H{x + w}', 'none', '#D9C8D8', 1.6)
        return turned(turn, o + rect(x + 6, y, 5, 21, 0, GOLD), y=y)

    o = rest(42, 94) + book(72, 8, 82, '#3E7FC4') + book(51, 16, 78, '#2FA56B') + book(30, 8, 76, '#D8436A')
    return o + book(9, 20, 64, '#7B5FC4', -7)


def open_book(lines=True):
    cover = corners((2, 30), (98, 30), (98, 90), (2, 90), r=4)
    page = smooth((50, 32, 0), (64, 22), (82, 21), (93, 25, 0), (93, 80, 0), (80, 76), (64, 77), (50, 86, 0))
    rows = ''.join(path(f'M60,{y} Q72,{y - 7} 84,{y - 5}', 'none', '#C7AE9A', 4)
                   for y in (43, 54, 65)) if lines else ''
    half = form(page, '#FFF8EA', 0, 0) + rows
    o = rest(46, 94) + form(cover, '#C23B58', 5) + half + g(None, half, t='translate(100,0) scale(-1,1)')
    return o + path('M50,32 C42,24 38,23 30,22 L38,76 Q46,80 50,86 Z', '#3A1F5C', op=.12) + path(
        'M50,32 V86', 'none', '#CBB6A4', 3)


def pop_up_book():
    """A story to walk into."""
    way = path('M50,90 C42,80 56,76 50,68', 'none', '#F0C48A', 7)
    return sized(open_book(False), 50, 60, 98) + way + sized(castle(), 50, 32, 74)


def book_to_touch():
    ring = path(disc(38, 12, 19), 'none', GOLD, 7)
    return sized(open_book(False), 46, 42, 104) + g(None, ring + pointing_hand(), t='translate(15,14) scale(.98)')


def book(colour, emblem):
    back = shade(colour, .35)
    o = rest(36, 97) + form(slab(13, 4, 76, 92, 6), back, 0, 0) + rect(20, 84, 66, 9, 3, '#FFF3D8') + path(
        'M24,88.5 H84', 'none', '#D9C3AE', 1.8)
    return o + form(slab(13, 2, 76, 83, 6), colour, 5, 3, on=rect(13, 2, 9, 90, 0, back)) + emblem


def boss_book():
    return book('#3F8F8A', sized(dragon(), 55, 43, 64))


def question_book():
    return book(
        '#3E6FC4',
        path('M40,32 C40,12 71,13 70,31 C69,43 55,42 55,56', 'none', '#FFE08A', 10) + circ(55, 70, 6, '#FFE08A'))


def shapes_book():
    return book(
        '#F2A03C',
        form(disc(40, 30, 13), '#FFF6E0', 4, 0) + form(slab(56, 46, 24, 24, 3), '#3E8FD0', 4, 0) +
        form(corners((67, 15), (81, 40),
                     (53, 40), r=2), BERRY, 3, 0) + form(smooth((38, 48), (50, 60), (38, 72),
                                                                (27, 60)), '#4CC38A', 3, 0))


def finish_book():
    cells = ''.join(
        rect(36 + 9.5 * i, 19 + 9.5 * k, 9.6, 9.6, 0, INK if (i + k) % 2 else WHITE) for i in range(4)
        for k in range(3))
    return book('#D8433F', path('M35,17 V74', 'none', '#FFE9BC', 6) + cells)


def calm_book():
    petal = smooth((55, 26, 0), (65, 44), (55, 62, 0), (45, 44))
    petals = ''.join(
        turned(a, form(petal, c, 3, 1.5, a), x=55, y=62)
        for a, c in ((-62, '#F7B7D8'), (62, '#F7B7D8'), (-32, '#FFCFE6'), (32, '#FFCFE6'), (0, '#FFF0F8')))
    return book('#6F55B8', petals + path('M36,69 Q55,77 74,69', 'none', '#9FE8D0', 5))
