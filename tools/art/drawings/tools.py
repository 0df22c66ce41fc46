"""What lies in the workshop, the studio and the laboratory."""
from forms import *


def wrench(turn=40):
    outline = corners((38, 2), (38, 22), (50, 30), (62, 22), (62, 2), (78, 14), (76, 36), (60, 48), (60, 92),
                      (50, 99), (40, 92), (40, 48), (24, 36), (22, 14),
                      r=5)
    return turned(turn, form(outline, STEEL, 6, 3, turn))


def hammer_and_wrench():
    hammer = form(slab(44, 24, 12, 76, 5), WOOD, 4, 2, -42) + form(
        corners((20, 2), (62, 2), (84, 13), (84, 19), (62, 25), (20, 25), r=4), IRON, 5, 2.5, -42)
    return wrench(42) + turned(-42, hammer)


def wrench_and_nut():
    hexagon = corners(*[(77 + 23 * math.cos(math.radians(a)), 74 + 23 * math.sin(math.radians(a)))
                        for a in range(0, 360, 60)],
                      r=4)
    return g(None, wrench(38), t='translate(-5,-3)') + form(hexagon, GOLD, 5) + circ(77, 74, 10, '#B8741E') + circ(
        78, 75.5, 8.4, '#2F6DA8')


def screw():
    thread = path('M36,50 L64,56 M36,60 L64,66 M36,70 L64,76 M36,80 L64,86', 'none', '#9C8DC0', 3.4)
    o = form(corners((36, 36), (64, 36), (64, 90), (56, 98), (44, 98), (36, 90), r=2), '#CFC6E8', 6, 2, 30, on=thread)
    return turned(
        30,
        o + form(corners((22, 10), (78, 10), (84, 25), (78, 40), (22, 40),
                         (16, 25), r=4), GOLD, 6, 3, 30) + path('M40,11 V39 M60,11 V39', 'none', shade(GOLD, .2), 3))


def cog(x, y, r, teeth, colour, turn=0):
    ring = [(x + k * math.cos(math.radians(a + turn)), y + k * math.sin(math.radians(a + turn))) for i in range(teeth)
            for k, a in ((r, 360 * (i - .2) / teeth), (r, 360 * (i + .2) / teeth), (r * .77, 360 * (i + .32) / teeth),
                         (r * .77, 360 * (i + .68) / teeth))]
    return form(corners(*ring, r=1.8), colour, r * .16, 2.5)


def cogs():
    o = rest(40, 95) + cog(38, 42, 39, 9, STEEL) + circ(38, 42, 15, '#8F86B0') + circ(38, 42, 11.5, '#7A2440')
    return o + cog(78, 76, 24, 7, GOLD, 12) + circ(78, 76, 9, '#B8741E') + circ(78, 76, 6.5, '#7A2440')


def motor(cylinders):
    """The more money, the more of everything."""
    colour = (RED, '#4A6FD0', BERRY)[cylinders - 1]
    o = rest(34, 97) + form(slab(18, 86, 64, 11, 4), IRON, 3)
    for i in range(cylinders):
        angle = (i - (cylinders - 1) / 2) * 54
        o += turned(angle,
                    form(slab(37, 6, 26, 40, 2), STEEL, 4, 0, angle),
                    form(slab(28, 18, 44, 8, 4), '#6F5BA8', 3, 2, angle),
                    form(slab(28, 31, 44, 8, 4), '#6F5BA8', 3, 2, angle),
                    form(slab(31, -2, 38, 15, 5), colour, 4, 2, angle),
                    y=66)
    return o + cog(50, 66, 34, 9, colour) + circ(50, 66, 15, CREAM) + circ(50, 66, 6.5, shade(colour, .4))


def toolbox():
    o = rest(44, 94) + turned(
        -16, rect(27.5, 24, 6, 24, 0, STEEL) + form(slab(22, -2, 17, 28, 6), GOLD, 4), x=30, y=40)
    o += g(None, wrench(14), t='translate(33,2) scale(.7)')
    o += form(slab(5, 40, 90, 53, 7), RED, 7) + rect(5, 54, 90, 6, 0, '#A52C44')
    return o + form(slab(40, 49, 20, 17, 4), GOLD, 3) + rect(46, 55, 8, 4, 2, '#8A5A1E')


def chainsaw():
    """Best not to ask."""
    mars = form(disc(50, 52, 44),
                '#E0693F',
                9,
                3,
                on=ell(30, 74, 12, 6, '#B84A35') + ell(76, 66, 9, 5, '#B84A35') + ell(36, 24, 9, 5, '#B84A35'))
    blade = slab(38, 30, 68, 24, 12)
    chain = path(blade, 'none', INK, 8) + path(blade, 'none', CREAM, 8, extra='stroke-dasharray="1 12"')
    bar = chain + form(blade, '#F1ECFB', 5, 0, -32) + path('M52,42 H92', 'none', '#B9AED8', 4.5)
    grip = path('M6,32 C-10,36 -10,62 10,62', 'none', INK, 8) + path('M20,24 C20,6 44,6 44,26', 'none', INK, 8)
    body = form(corners((2, 23), (46, 23), (51, 40), (46, 63), (2, 63), r=7), GOLD, 7, 2.5, -32)
    return mars + turned(-32, bar + grip + body + circ(23, 43, 11, INK) + circ(23, 43, 5, CREAM), x=50, y=48)


def sliders():
    o = rest(42, 96) + form(slab(6, 6, 88, 86, 10), '#43306B', 6)
    for x, y, c in ((26, 58, GOLD), (50, 30, BERRY), (74, 46, '#3FC0E8')):
        o += rect(x - 3.5, 16, 7, 66, 3.5, '#2B1B45') + rect(x - 3.5, y, 7, 82 - y, 3.5, c) + form(
            slab(x - 10, y - 7, 20, 14, 4), PAPER, 3, 0)
    return o


def bulb():
    glass = smooth(*mirrored((50, 4), (73, 12), (83, 34), (74, 53), (63, 72, 0)))
    wire = path('M43,70 L39,45 L46,51 L50,44 L54,51 L61,45 L57,70', 'none', '#E08A1E', 3.4)
    o = rest(20, 96) + form(glass, '#FFD84A', 8, 3, on=wire) + shine('M27,34 C27,24 33,17 41,14', 5.5)
    o += form(slab(40, 86, 20, 9, 4), IRON, 3)
    return o + ''.join(form(slab(36, y, 28, 9, 4), STEEL, 3) for y in (70, 79))


def flask():
    glass = corners((39, 8), (61, 8), (61, 36), (91, 88), (82, 94), (18, 94), (9, 88), (39, 36), r=6)
    liquid = path('M0,60 Q25,53 50,60 T100,60 V100 H0 Z', '#6FD86A') + ''.join(
        circ(x, y, r, '#D4F7B8') for x, y, r in ((38, 74, 5), (58, 80, 6.5), (64, 68, 3.4), (30, 86, 3)))
    o = rest(36, 96) + form(glass, '#E8F6FC', 7, 0, on=liquid) + shine('M42,42 L30,63', 4.5)
    o += form(slab(33, 4, 34, 10, 5), PAPER, 3)
    return o + circ(54, 44, 4, '#D4F7B8') + circ(47, 29, 3, '#D4F7B8')


def microscope():
    o = rest(38, 96) + path('M56,28 C92,34 92,80 54,80', 'none', '#43306B', 11)
    o += form(slab(14, 83, 72, 11, 5), '#5B4A86', 4) + form(slab(20, 66, 44, 8, 3), '#5B4A86', 3)
    o += path('M30,64 H54', 'none', '#8FE3F0', 4)
    tube = form(slab(36, 14, 20, 34, 4), PAPER, 5, 2, -20) + form(slab(39, 2, 14, 14, 3), BERRY, 3, 2, -20) + form(
        slab(41, 47, 10, 12, 2), GOLD, 3, 2, -20)
    return o + turned(-20, tube, x=46, y=34) + circ(72, 40, 6.5, GOLD)


def telescope():
    tube = form(slab(2, 34, 30, 16, 4), '#43306B', 4, 2, -28) + form(slab(28, 30, 36, 24, 3), '#B0713E', 5, 2, -28)
    tube += form(slab(60, 26, 34, 32, 4), '#D99A5B', 6, 2, -28) + form(slab(88, 23, 10, 38, 4), GOLD, 4, 2, -28)
    legs = path('M48,54 L26,96 M50,54 V96 M52,54 L76,96', 'none', '#43306B', 6)
    return rest(34, 96) + legs + turned(-28, tube, y=44) + form(disc(50, 54, 7), GOLD, 3) + twinkle(
        88, 74, 8, '#FFF3C8') + twinkle(16, 20, 9, '#FFF3C8')


def magnifier():
    """Over something that glitters."""
    frame = disc(42, 41, 37) + hole(42, 41, 27)
    o = form(corners((63, 71), (72, 62), (98, 87), (87, 98), r=5), '#8A3F4E', 5) + circ(42, 41, 28, '#DDF2FA')
    o += twinkle(40, 44, 19, '#F28A2E') + twinkle(57, 29, 8, BERRY)
    return o + form(frame, '#6A4FB0', 5) + shine('M20,40 C21,31 26,25 33,22', 4)


def compass():
    needle = (path(corners((50, 15), (59, 48), (41, 48), r=1), RED) + path('M50,16 L50,48 H59 Z', shade(RED, .25)) +
              path(corners((50, 81), (59, 48), (41, 48), r=1), IRON) + path('M50,80 L50,48 H59 Z', shade(IRON, .35)))
    marks = path('M50,20 V24 M50,72 V76 M22,48 H26 M74,48 H78', 'none', '#B7A08C', 4)
    o = rest(30) + form(disc(50, 8, 8), GOLD, 3) + circ(50, 8, 3.5, '#2C8A63') + form(disc(50, 48, 42), GOLD, 6)
    o += circ(50, 48, 33, '#D9A66B') + circ(51, 49.5, 31.5, PAPER) + marks + turned(38, needle, y=48)
    return o + circ(50, 48, 4.5, GOLD)


def scales():

    def pan(x, y):
        return path(f'M{x},{y} L{x - 17},{y + 30} H{x + 17} Z', 'none', '#FFE7A3', 2.8) + form(
            f'M{x - 21},{y + 29} H{x + 21} C{x + 19},{y + 43} {x - 19},{y + 43} {x - 21},{y + 29} Z ', GOLD, 4)

    o = rest(28) + form(slab(45.5, 14, 9, 72, 3), GOLD, 4)
    o += form(corners((38, 80), (62, 80), (74, 93), (26, 93), r=4), GOLD, 4) + pan(21, 27) + pan(79, 19)
    o += path('M19,27 L81,19', 'none', shade(GOLD, .2), 8) + path('M19,26 L81,18', 'none', GOLD, 5)
    return o + form(disc(50, 15, 9), GOLD, 4)


def abacus():
    o = rest(42, 96) + form(slab(4, 8, 92, 84, 7), WOOD, 6) + rect(13, 17, 74, 66, 3, '#FFE9C4')
    for y, beads, c in ((30, (22, 33, 72), BERRY), (50, (22, 61, 72), '#3E8FD0'), (70, (22, 33, 44, 78), '#2FA56B')):
        o += path(f'M13,{y} H87', 'none', '#8A5236', 3) + ''.join(form(disc(x, y, 5.6, 8), c, 3) for x in beads)
    return o


def hourglass():
    glass = smooth((26, 16, 0), (74, 16, 0), (73, 32), (55, 49), (73, 66), (74, 84, 0), (26, 84, 0), (27, 66),
                   (45, 49), (27, 32))
    sand = path('M20,31 H80 L54,51 H46 Z', GOLD) + path('M50,48 V80', 'none', GOLD, 3.4) + path(
        'M22,90 C30,78 42,68 50,66 C58,68 70,78 78,90 Z', GOLD)
    bar = ''.join(form(slab(17, y, 66, 12, 5), '#B4653C', 4) for y in (5, 83))
    o = rest(34, 95) + path('M23,15 V85 M77,15 V85', 'none', '#8A4A32', 5) + form(glass, '#D8F1FA', 5, 0, on=sand)
    return o + shine('M34,22 C34,29 37,34 41,38', 4) + bar


def stopwatch():
    marks = ''.join(turned(a, rect(48, 28, 4, 7, 1, '#8F86B0'), y=57) for a in range(0, 360, 45))
    o = rest(30, 97) + form(slab(43, 1, 14, 20, 3), STEEL, 4) + form(slab(38, -3, 24, 10, 4), GOLD, 3) + turned(
        42, form(slab(45, 4, 10, 14, 3), STEEL, 3), y=57)
    o += form(disc(50, 57, 39), GOLD, 7, 3) + circ(50, 57, 30, '#D9A66B') + circ(51, 58, 28.5, PAPER)
    return o + path('M50,57 V31 A26,26 0 0 1 74,67 Z', '#F7A8A0') + marks + path('M50,57 L73,66', 'none', RED,
                                                                                 5.5) + circ(50, 57, 5, INK)


def alarm_clock():
    o = rest(30, 97) + path('M28,84 L20,95 M72,84 L80,95', 'none', IRON, 7) + turned(
        -34, form('M14,20 C14,4 38,4 38,20 Z ', GOLD, 3), x=26, y=20) + turned(
            34, form('M62,20 C62,4 86,4 86,20 Z ', GOLD, 3), x=74, y=20)
    o += path('M50,16 V5 M44,5 H56', 'none', IRON, 5) + form(disc(50, 53, 38), RED, 7, 3) + circ(50, 53, 28, PAPER)
    return o + path('M50,53 V34 M50,53 L63,60', 'none', INK, 6) + circ(50, 53, 4.5, BERRY) + path(
        'M50,28 V30 M50,76 V78 M25,53 H27 M73,53 H75', 'none', '#B9A6CC', 4)


def palette():
    board = smooth((52, 12), (82, 20), (98, 44), (90, 62), (70, 60), (64, 72), (72, 86), (54, 94), (24, 84), (4, 58),
                   (14, 28))
    dabs = ''.join(
        form(disc(x, y, 9, 8), c, 3, 0)
        for x, y, c in ((27, 36, RED), (51, 27, GOLD), (76, 37, '#4CC38A'), (21, 58, '#3E8FD0'), (37, 76, VIOLET)))
    brush = path('M50,62 L94,6', 'none', '#7A4632', 6.5) + path('M50,62 L60,49', 'none', STEEL, 9) + path(
        smooth((40, 78, 0), (43, 62), (50, 56), (58, 62), (52, 72)), BERRY)
    return rest(40, 95, 46) + form(board, '#FFF0D6', 7, 3) + dabs + brush


def blossom(x, y, r):
    o = ''
    for a in range(0, 360, 72):
        petal = smooth((x, y, 0), (x + r * .46, y - r * .5), (x + r * .3, y - r), (x, y - r * .82, 0),
                       (x - r * .3, y - r), (x - r * .46, y - r * .5))
        vein = path(f'M{x},{y} V{y - r * .5:.1f}', 'none', BERRY, r * .1)
        o += turned(a, path(petal, '#FFE3EE', '#F48FB8', r * .1) + vein, x=x, y=y)
    return o + circ(x, y, r * .2, GOLD)


def brush():
    """It paints what grows."""
    handle = form(slab(43, -22, 14, 58, 6), '#D8463C', 4, 2, 42) + form(slab(40, 32, 20, 13, 3), GOLD, 3, 2, 42)
    hair = form(smooth((41, 44, 0), (59, 44, 0), (64, 60), (50, 88, 0), (36, 60)), '#33245A', 4, 2, 42)
    branch = path('M4,94 C34,96 60,94 74,72 M54,90 C70,96 80,94 92,88', 'none', '#6B3E2E', 7)
    return branch + turned(42, handle + hair, x=50, y=44) + blossom(24, 74, 27) + blossom(78, 78, 19)


def bomb():
    """Just now it was ticking."""
    burst = path(corners(*star(50, 50, 54, 39, 12, -80), r=1.5), '#FFC23D') + path(
        corners(*star(50, 50, 43, 33, 12, -65), r=1.5), '#FFF0B8')
    fuse = path('M62,32 C65,22 71,19 77,20', 'none', '#8A4A1E', 5) + circ(79, 20, 7, '#FF5A2E') + circ(
        79, 20, 3.5, WHITE)
    o = burst + fuse + form(corners((53, 24), (68, 32), (62, 43), (47, 36)), '#7B66AE')
    return o + form(disc(47, 57, 28), '#4A3578', 8, 0) + shine('M27,54 C28,46 33,40 39,38', 6, .8)


def red_barrel():
    """Nobody knows why they explode."""
    hull = smooth(*mirrored((50, 20), (79, 23, 0), (85, 56), (79, 90, 0), (50, 95)))
    hoops = path('M10,37 Q50,43 90,37 M10,77 Q50,83 90,77', 'none', '#9C2740', 5.5)
    sign = form(corners((50, 41), (71, 76),
                        (29, 76), r=4), GOLD, 3) + path('M50,53 V63 M50,70 V70.1', 'none', INK, 5.5)
    spark = path(corners(*star(72, 6, 13, 5.5, 8), r=1), '#FF9B3D') + path(corners(*star(72, 6, 7, 3.5, 8), r=1),
                                                                           '#FFF0B8')
    fuse = path('M52,20 C52,8 62,12 70,7', 'none', CREAM, 4.5)
    return rest(32, 95) + form(hull, RED, 8, on=hoops) + ell(50, 22, 29, 6.5, '#F58A76') + ell(
        50, 22, 7, 2.6, '#7A2440') + fuse + spark + sign
