"""What grows, what is eaten, and the weather."""
from forms import *


def cactus():
    """The quickest hat in the desert."""
    green = '#4FA866'
    bend = 'M50,76 H24 Q16,76 16,67 V58 M50,68 H76 Q84,68 84,59 V50'
    arms = thick(bend, green, 17)
    thorns = path('M39,82 v4 M50,87 v4 M61,80 v4 M41,70 v3 M60,69 v3 M13,62 v3 M81,54 v3', 'none', '#D9F0B0', 2.8)
    crown = smooth((23, 37, 0), (28, 5), (40, 0), (50, 6), (60, 0), (72, 5), (77, 37, 0))
    brim = smooth((0, 20, 0), (22, 30), (50, 32), (78, 30), (100, 20, 0), (86, 38), (50, 43), (14, 38))
    hat = '#8A4B32'
    o = rest(30, 94) + arms + form(slab(32, 26, 36, 68, 16), green, 7) + thorns
    o += form(crown, hat, 6, on=path('M10,22 H90 V40 H10 Z', GOLD)) + form(brim, lite(hat, .14), 4)
    return o + eyes(50, 53, 8, 4.2) + path('M44,63 Q50,68 56,63', 'none', INK, 3.2)


def skill_tree():
    crown = smooth((50, 0), (72, 6), (92, 24), (96, 46), (82, 62), (60, 64), (40, 64), (18, 62), (4, 46), (8, 24),
                   (28, 6))
    trunk = corners((43, 52), (57, 52), (59, 82), (68, 95), (32, 95), (41, 82), r=3)
    nodes = ((50, 14, GOLD), (24, 32, GOLD), (50, 36, GOLD), (76, 32, '#E3F3DC'), (33, 53, '#E3F3DC'), (66, 53,
                                                                                                        '#E3F3DC'))
    links = path('M50,70 V14 M50,36 L24,32 M50,36 L76,32 M50,62 L33,53 M50,62 L66,53', 'none', '#8A5236', 4.5)
    return rest(30, 95) + form(trunk, '#8A5236', 5) + form(crown, '#4FB060', 8, 3, on=links) + ''.join(
        circ(x, y, 8, '#2C6E4A') + circ(x, y, 5.8, c) for x, y, c in nodes)


def apple():
    skin = smooth((50, 27), (64, 19), (83, 24), (91, 44), (83, 72), (64, 92), (50, 88), (36, 92), (17, 72), (9, 44),
                  (17, 24), (36, 19))
    leaf = smooth((52, 17, 0), (60, 3), (80, 2, 0), (73, 15))
    return path('M50,29 C50,20 48,14 45,9', 'none', '#7A4632', 5) + form(leaf, '#6FCF6A', 3) + form(
        skin, RED, 9, 0) + shine('M21,45 C21,36 25,31 31,29', 6)


def falling_apple():
    return sized(apple(), 50, 59, 86) + path('M17,6 V24 M50,-7 V8 M83,6 V24', 'none', CREAM, 6)


def orbiting_apple():
    """The same apple, understood better."""
    half = 'M-4,50 A54,17 0 0 {} 104,50'
    ring = [
        turned(-20, path(half.format(side), 'none', colour, 8)) for side, colour in ((1, '#E0A03C'), (0, '#FFE08A'))
    ]
    return ring[0] + sized(apple(), 50, 47, 90) + ring[1] + turned(-20, form(disc(88, 61, 10), '#6FE3F0', 3, 0))


def detective_egg():
    """The clue was inside all along."""
    shell = smooth((50, 18), (74, 33), (85, 62), (73, 89), (50, 98), (27, 89), (15, 62), (26, 33))
    zigzag = path('M8,80 L19,88 L30,80 L41,88 L52,80 L63,88 L74,80 L85,88 L96,80', 'none', BERRY, 6)
    felt = '#7A5A48'
    crown = smooth((22, 30, 0), (28, 8), (50, -1), (72, 8), (78, 30, 0))
    brim = smooth((4, 40, 0), (20, 26), (50, 24), (80, 26), (96, 40, 0), (74, 37), (50, 36), (26, 37))
    lens = form(corners((78, 74), (84, 68), (100, 86), (93, 93), r=3), WOOD, 3) + form(disc(66, 55, 21), GOLD, 4)
    lens += circ(66, 55, 15.5, '#E6F6FA') + circ(65, 56, 9, INK) + circ(61.5, 52, 3, WHITE)
    o = rest(28, 95) + form(shell, '#FFF3D8', 8, 0, on=zigzag) + circ(34, 54, 5.5, INK) + circ(32.4, 52, 1.8, WHITE)
    o += path('M31,69 Q38,75 46,71', 'none', '#A85B4A', 4)
    o += form(crown, felt, 5, on=path('M35,-2 C30,10 30,20 32,34 M65,-2 C70,10 70,20 68,34', 'none', '#A9846A', 4))
    return o + form(brim, lite(felt, .16), 4) + lens


def hidden_egg():
    egg = smooth((50, 4), (70, 18), (82, 50), (72, 80), (50, 90), (28, 80), (18, 50), (30, 18))
    zigzag = 'M6,{0} L18,{1} L30,{0} L42,{1} L54,{0} L66,{1} L78,{0} L90,{1}'
    paint = path(zigzag.format(40, 30), 'none', GOLD, 8) + path(zigzag.format(
        62, 52), 'none', '#6FD0E8', 8) + ''.join(circ(x, 20, 4, WHITE) for x in (40, 50, 60))
    blades = ((4, 72), (12, 80), (15, 60), (25, 78), (32, 65), (40, 80), (50, 69), (58, 80), (68, 62), (76, 78),
              (86, 57), (89, 80), (97, 70))
    grass = 'M6,90 L' + ' L'.join(f'{x},{y}' for x, y in blades) + ' L94,90 Q50,106 6,90 Z'
    return rest(46, 95) + form(egg, '#F0609E', 8, 0, on=paint) + shine('M30,36 C32,27 36,20 41,16', 4.5) + path(
        grass, '#2C7A3A', '#2C7A3A', 4) + g(
            None, path(grass, '#8BD45A', '#8BD45A', 2), t='translate(2,8) scale(.96,.9)')


def pan():
    egg = smooth((30, 26), (46, 20), (58, 28), (71, 30), (74, 46), (64, 56), (56, 66), (40, 62), (28, 56), (24, 40))
    o = rest(34, 92, 42) + form(corners((66, 66), (75, 58), (98, 84), (90, 94), r=5), '#B9653A', 4)
    o += form(disc(45, 43, 41), '#4A3A72', 6, 3) + circ(45, 43, 33, '#33245A') + form(egg, '#FFFDF4', 4, 0)
    return o + circ(50, 43, 12, '#F09A2A') + circ(49, 42, 11, '#FFB92E') + ell(45, 37, 4, 2.8, '#FFF0B8')


def pizza():
    """What a game jam runs on."""
    wedge = corners((10, 24), (90, 24), (50, 100), r=4)
    salami = ''.join(
        circ(x, y, 9, '#B8323F') + circ(x - .8, y - .8, 7.6, '#E2504A') for x, y in ((34, 42), (64, 44), (50, 70)))
    leaves = ''.join(
        turned(a, ell(x, y, 5.5, 2.8, '#3F9A52'), x=x, y=y)
        for x, y, a in ((49, 36, 30), (46, 55, -40), (76, 34, 10)))
    crust = smooth((4, 24), (12, 10), (50, 2), (88, 10), (96, 24), (86, 31), (50, 24), (14, 31))
    return turned(14, form(wedge, '#FFC94F', 7, 0, 14, on=salami + leaves) + form(crust, '#D98A45', 6, 3, 14))


def popcorn():
    tub = corners((14, 40), (86, 40), (76, 95), (24, 95), r=4)
    strips = ''.join(
        path(f'M{x},36 H{x + 12} L{x * .8 + 20},100 H{x * .8 + 11} Z', '#E8443F') for x in (14, 38, 62, 86))
    corn = ''.join(
        circ(x, y, r, c) for x, y, r, c in ((24, 34, 11, '#FFE9A8'), (76, 34, 11, '#FFD97A'), (40, 24, 12, '#FFF6D8'),
                                            (62, 24, 12, '#FFE9A8'), (50, 12, 10, '#FFF6D8'), (50, 34, 12, '#FFF0C0'),
                                            (33, 36, 8, '#FFD97A'), (67, 37, 9, '#FFF6D8')))
    return rest(28, 97) + corn + form(tub, PAPER, 7, 0, on=strips)


def lollipop():
    stick = form(slab(46.5, 60, 7, 37, 3), PAPER, 3, 0)
    turns = []
    for i, colour in enumerate((BERRY, GOLD, GREEN, BLUE, VIOLET, '#F0803C')):
        a, b = (math.radians(60 * i + d) for d in (0, 60))
        far = [(50 + 36 * math.cos(t), 38 + 36 * math.sin(t)) for t in (a, b)]
        bend = [(50 + 24 * math.cos(t - .9), 38 + 24 * math.sin(t - .9)) for t in (a, b)]
        turns.append(
            path(
                f'M50,38 Q{bend[0][0]:.1f},{bend[0][1]:.1f} {far[0][0]:.1f},{far[0][1]:.1f} '
                f'A36,36 0 0 1 {far[1][0]:.1f},{far[1][1]:.1f} Q{bend[1][0]:.1f},{bend[1][1]:.1f} 50,38 Z',
                colour if i % 2 == 0 else CREAM))
    return turned(20, stick + form(disc(50, 38, 36), CREAM, 7, 0, 20, on=''.join(turns))) + shine(
        'M26,36 C27,25 34,17 44,15', 5)


def barrel_cake():
    """Blow out the candle quickly."""
    drips = 'a3.5,4 0 0 0 -7,0 '.join(f'a7.9,{depth} 0 0 1 -15.75,0 ' for depth in (9, 14, 8, 12))
    icing = f'M8,50 H92 V64 {drips}Z '
    barrel = smooth((34, 14, 0), (66, 14, 0), (70, 32), (66, 50, 0), (34, 50, 0), (30, 32))
    hoops = path('M20,22 H80 M20,42 H80', 'none', CREAM, 4)
    o = ell(50, 90, 49, 7, '#FFF3D8') + form(
        slab(8, 50, 84, 39, 7), '#8A5236', 6, on=path('M8,76 H92', 'none', CREAM, 5))
    o += form(icing, '#F48FB1', 4) + form(barrel, '#E2403A', 6, on=hoops) + path('M50,14 C50,6 56,4 62,4', 'none',
                                                                                 CREAM, 4)
    return o + path(corners(*star(67, 4, 12, 5, 8), r=1), '#FF8A3D') + circ(67, 4, 4, '#FFF0B8')


def flame():
    fire = smooth((52, 0, 0), (62, 20), (78, 34), (85, 60), (74, 86), (50, 97), (26, 86), (15, 62), (22, 40),
                  (30, 32, 0), (36, 44), (48, 26))
    inner = smooth((52, 38, 0), (66, 56), (70, 74), (62, 90), (50, 95), (36, 90), (30, 74), (36, 62, 0), (44, 64))
    core = smooth((51, 64, 0), (60, 76), (58, 90), (50, 94), (42, 88), (42, 76))
    return rest(26, 97) + form(fire, '#F04A3A', 7, 3) + path(inner, '#FF9F2E') + path(core, '#FFF0B8')


CLOUD = 'M24,72 C2,72 0,44 21,42 C20,16 52,10 60,31 C76,22 92,36 85,49 C102,53 98,72 82,72 Z '


def cloud():
    """What the other machine left there."""
    puffs = smooth((20, 80), (4, 66), (12, 48), (26, 44), (34, 22), (56, 14), (74, 26), (78, 44), (96, 52), (95, 72),
                   (80, 80), (50, 80))
    o = rest(36, 95) + form(puffs, PAPER, 8, 0)
    return o + path('M38,70 V46 M29,54 L38,44 L47,54', 'none', BERRY, 6.5) + path('M62,44 V70 M53,62 L62,72 L71,62',
                                                                                  'none', '#5B4ACB', 6.5)


def storm():
    sun = ''.join(turned(a, path('M76,-4 V4', 'none', GOLD, 5), x=76, y=24)
                  for a in range(0, 360, 45)) + circ(76, 24, 15, GOLD)
    drops = path('M22,76 L16,90 M38,78 L32,94 M82,76 L76,90', 'none', '#BFEFFF', 6.5)
    bolt = form(corners((56, 62), (72, 62), (63, 78), (76, 78), (50, 108), (56, 86), (45, 86), r=1.5), GOLD, 4)
    return sun + g(None, form(CLOUD, '#F4F0FF', 9, 0, -45), t='translate(-4,4) scale(1.02,.92)') + drops + bolt


def sun_and_moon():
    """They share a face."""
    rays = ''.join(
        turned(a, path(corners((50, -1), (58, 14), (42, 14), r=1.5), '#FFD25E')) for a in range(180, 361, 30))
    moon = path('M50,0 H100 V100 H50 Z', '#4A4FA8') + circ(72, 34, 5, '#353A8A') + circ(64, 72, 6, '#353A8A') + circ(
        78, 60, 3.4, '#353A8A')
    stars = twinkle(90, 12, 9, '#FFF6C8') + twinkle(97, 80, 7, '#FFF6C8')
    o = rays + form(disc(50, 50, 33), '#FFC233', 7, 3, on=moon) + stars + ell(38, 46, 4, 5.5, '#7A4A1E')
    return o + path('M57,47 Q63,52 69,46', 'none', '#E3E4FF', 4) + path(
        'M35,62 Q42,69 50,69', 'none', '#7A4A1E', 4) + path('M50,69 Q57,69 63,62', 'none', '#E3E4FF', 4)
