"""Animals, real and otherwise."""
from forms import *


def dragon():
    """Young, and still surprised by its own fire."""
    scale = '#35AC78'
    horn = smooth((60, 24, 0), (66, 10), (82, -4, 0), (83, 14), (76, 32, 0))
    ear = corners((72, 34), (99, 20), (94, 36), (99, 50), (78, 52), r=3)
    face = smooth(*mirrored((50, 13), (68, 17), (81, 36), (74, 53), (66, 62), (66, 74), (50, 82)))
    sides = both(form(ear, '#F0803C', 4) + form(horn, CREAM, 4))
    snout = smooth(*mirrored((50, 52), (60, 54), (67, 66), (62, 78), (50, 82)))
    crest = ''.join(path(corners((50, y - 10), (56, y), (50, y + 8), (44, y), r=2), '#F0803C') for y in (18, 32))
    fire = path(smooth((50, 72), (61, 82), (58, 91), (50, 103, 0), (42, 91),
                       (39, 82)), '#FF7A35') + path(smooth((50, 76), (56, 84), (50, 95, 0), (44, 84)), '#FFE08A')
    look = ''.join(
        ell(x, 41, 9, 10, '#FFF6D0') + ell(x + dx, 42, 4.5, 7.5, INK) + circ(x + dx - 1.5, 38.5, 2, WHITE)
        for x, dx in ((34, 1.5), (66, -1.5)))
    o = fire + sides + form(face, scale, 7) + path(snout, lite(scale, .35)) + crest + look
    o += ell(43, 61, 2.8, 3.6, '#1F6B4E') + ell(57, 61, 2.8, 3.6, '#1F6B4E')
    o += path('M37,72 Q50,79 63,72', 'none', '#1F6B4E', 3)
    return o + path('M40,74 l3,6 l3.5,-4.5 Z M60,74 l-3,6 l-3.5,-4.5 Z', WHITE)


def tyrannosaur():
    green = '#4C9E5C'
    body = smooth((56, 9), (76, 6), (96, 16), (95, 32), (79, 38), (73, 42, 0), (72, 54), (69, 68), (65, 76),
                  (69, 90, 0), (76, 95, 0), (53, 95, 0), (52, 82), (45, 80), (44, 95, 0), (48, 95, 0), (27, 95, 0),
                  (30, 82), (20, 74), (2, 50, 0), (18, 60), (32, 57), (42, 46), (47, 28))
    belly = smooth((72, 42), (72, 56), (65, 76), (53, 78), (59, 60), (63, 44))
    spikes = ''.join(
        path(corners(*p, r=2), '#F0803C') for p in (((58, 8), (41, 5), (48, 26)), ((50, 22), (32, 22), (44, 44)),
                                                    ((47, 40), (26, 39), (34, 60)), ((36, 52), (14, 48), (20, 66))))
    o = rest(32, 94) + spikes + form(body, green, 6, on=path(belly, '#D9EBA0'))
    o += path('M70,55 q11,0 10,8', 'none', shade(green, .25), 5.5) + circ(70, 19, 6.5, '#FFF6C8')
    o += circ(72, 19, 3.3, INK) + circ(90, 16, 1.8, '#2C5E3C') + path('M74,31 Q84,32 94,27', 'none', '#2C5E3C', 3)
    return o + path('M77,31 l3,6.5 l3.5,-6.5 Z M86,30.5 l3,6 l2.5,-8 Z', WHITE)


def unicorn():
    horn = corners((60, 25), (89, -6), (74, 32), r=1.5)
    head = smooth((46, 18), (62, 21), (72, 31), (79, 46), (92, 61), (90, 74), (76, 78), (63, 70), (57, 76),
                  (62, 97, 0), (18, 97, 0), (20, 60), (28, 32))
    ear = corners((42, 25), (46, 2), (59, 22), r=3)
    mane = smooth((62, 24, 0), (52, 10), (36, 8), (22, 18), (17, 32), (8, 44), (11, 58), (2, 72), (8, 97, 0),
                  (32, 97, 0), (36, 80), (33, 64), (41, 50), (42, 36))
    locks = path('M50,8 C22,18 32,42 20,54 C10,66 22,84 14,104', 'none', BERRY, 8) + path(
        'M60,18 C34,24 44,46 32,58 C24,70 36,84 30,104', 'none', '#5AB8E8', 10)
    o = form(head, '#FBF6FF', 7)
    o += form(horn, GOLD, 3, on=path('M60,14 L78,28 M69,5 L84,17 M77,-3 L90,7', 'none', '#E39A2B', 2.6))
    o += form(mane, ROSE, 5, 3, on=locks) + form(ear, '#FBF6FF', 3) + circ(66, 45, 4.8, INK)
    o += circ(64.4, 43.2, 1.6, WHITE) + ell(86, 64, 1.8, 2.6, '#C79AB8')
    return o + path('M78,72 Q84,72 88,70', 'none', '#C79AB8', 2.6) + ell(67, 58, 5.5, 3.2, '#F7B7CE')


def deer():
    antler = path('M60,34 C66,20 80,20 84,4 M69,23 C69,14 66,9 64,5 M79,17 C88,16 92,12 95,8', 'none', '#FFE9C4', 6)
    ear = smooth((66, 40, 0), (80, 32), (95, 34, 0), (88, 47), (72, 50))
    fur = '#B9703F'
    head = smooth(*mirrored((50, 28), (66, 33), (71, 48), (65, 66), (63, 84), (50, 93)))
    o = both(antler + form(ear, fur, 4) + path(smooth((73, 43), (88, 37), (82, 46)), '#F2B99A')) + form(head, fur, 7)
    o += path(smooth(*mirrored((50, 64), (60, 70), (61, 83), (50, 91))), '#F8DFBE') + eyes(50, 52, 14, 4.5)
    o += path(smooth((41, 73), (50, 70), (59, 73), (50, 82)), INK) + ell(47, 74, 2.5, 1.5, '#8A7AB0')
    o += path('M50,81 V86', 'none', INK, 2.5)
    return o + ''.join(circ(x, y, 2.2, '#F8DFBE') for x, y in ((50, 36), (43, 40), (57, 40)))


def raccoon():
    """Born with the mask."""
    fur = '#A79FC4'
    ear = smooth((62, 20, 0), (73, 5), (89, 7), (91, 34, 0))
    head = smooth(*mirrored((50, 17), (70, 20), (84, 40), (99, 60, 0), (83, 68), (69, 82), (50, 89)))
    mask = smooth((4, 60), (20, 44), (40, 44), (50, 52), (60, 44), (80, 44), (96, 60), (77, 71), (60, 66), (50, 58),
                  (40, 66), (23, 71))
    white = smooth((6, 60), (18, 36), (41, 35), (50, 46), (59, 35), (82, 36), (94, 60), (78, 46), (58, 43), (50, 54),
                   (42, 43), (22, 46))
    muzzle = smooth(*mirrored((50, 55), (60, 64), (66, 76), (50, 87)))
    o = rest(26)
    o += both(form(ear, '#F7F1FF', 4) + path(smooth((69, 22, 0), (76, 12), (85, 14), (86, 32, 0)), '#4B4070'))
    o += form(head,
              fur,
              7,
              on=path(white, '#F7F1FF') + path('M45,12 L50,50 L55,12 Z', '#6F6796') + path(mask, '#3B2F5E'))
    o += path(muzzle, '#F7F1FF')
    o += ''.join(circ(x, 56, 5.5, WHITE) + circ(x + 1, 56, 3.5, INK) + circ(x, 54.6, 1.2, WHITE) for x in (33, 67))
    o += path(smooth((42, 69), (50, 67), (58, 69), (50, 77)), INK) + path('M41,79 Q50,85 59,79', 'none', INK, 3)
    return o


def walking_fish():
    """The first step ashore."""
    blue = '#3E8FC4'
    body = smooth((94, 40), (84, 24), (62, 16), (40, 22), (24, 36), (6, 22, 0), (11, 44), (5, 68, 0), (26, 54),
                  (42, 66), (64, 69), (85, 60))
    fin = smooth((44, 22, 0), (52, 6), (68, 5, 0), (70, 20, 0))
    leg = 'M{0},62 L{1},78 L{0},92 H{2}'
    legs = ''.join(
        path(leg.format(x, x - 5, x + 9), 'none', colour, 8)
        for x, colour in ((44, shade(blue, .3)), (68, shade(blue, .12))))
    scales = path('M44,34 q7,6 0,13 M54,29 q7,6 0,13 M54,46 q7,6 0,13 M36,42 q6,5 0,10', 'none', shade(blue, .25), 3)
    o = rest(36, 95) + form(fin, '#F0803C', 3) + legs
    o += form(body, blue, 7, on=path('M20,58 Q60,54 100,46 V100 H20 Z', '#BFE6E8') + scales)
    o += circ(77, 35, 6.5, WHITE) + circ(78.5, 35, 3.4, INK) + path('M84,51 Q89,51 92,47', 'none', '#1F4F78', 3)
    return o


def puppy():
    fur, dark = '#F6D3A0', '#A8663E'
    head = smooth(*mirrored((50, 14), (70, 18), (80, 40), (80, 62), (66, 80), (50, 84)))
    ear = smooth((66, 17, 0), (84, 12), (99, 30), (98, 58), (88, 66), (78, 50), (74, 32))
    spot = path(smooth((50, 10), (72, 14), (84, 36), (76, 58), (60, 56), (54, 40)), dark)
    muzzle = smooth(*mirrored((50, 48), (62, 54), (70, 68), (60, 80), (50, 81)))
    o = rest(26, 96) + form(slab(27, 77, 46, 12, 6), BERRY, 3) + form(disc(50, 91, 7), GOLD, 3) + form(
        head, fur, 6, on=spot)
    o += both(form(ear, dark, 5)) + path(muzzle, '#FFF6E4') + eyes(50, 46, 15, 5.6) + path(
        smooth((41, 57), (50, 55), (59, 57), (50, 67)), INK)
    return o + path(smooth((45, 72), (55, 72), (56, 82), (50, 87),
                           (44, 82)), '#F0557A') + path('M50,65 V71 M36,69 Q43,76 50,71 Q57,76 64,69', 'none', INK, 3)


def space_cat():
    """Ready for take-off, and for everything else."""
    fur = '#F0963C'
    head = smooth(*mirrored((50, 30), (63, 28, 0), (80, 11, 0), (84, 40), (83, 60), (70, 76), (50, 81)))
    hair = smooth((36, 33, 0), (34, 18), (45, 5), (62, 4), (72, 9, 0), (63, 15), (67, 26, 0), (58, 24), (54, 36, 0),
                  (47, 27), (41, 37, 0))
    whiskers = path('M18,56 L30,58 M18,66 L30,65 M82,56 L70,58 M82,66 L70,65', 'none', '#FFF3D8', 3)
    o = form(slab(17, 78, 66, 17, 8), PAPER, 5) + circ(50, 46, 45, '#BFE8FF', .2) + form(head, fur, 7) + whiskers
    o += both(
        path(corners((69, 27), (77, 18), (79, 36), r=2), '#B0503C') +
        path(smooth((56, 47, 0), (74, 42, 0), (72, 56), (60, 57)), '#FFF6C8') + circ(65, 50.5, 3.8, INK))
    o += path('M56,46 L76,38 M44,46 L24,38', 'none', INK, 4.5) + form(hair, '#3FA0F0', 4, 2.5)
    o += path(corners((45, 59), (55, 59),
                      (50, 65), r=1), '#B0406A') + path(smooth(
                          (38, 67), (50, 69), (62, 67), (58, 77),
                          (42, 77)), INK) + path('M40,68 l3,7 l4,-6 Z M60,68 l-3,7 l-4,-6 Z', WHITE)
    o += path(disc(50, 46, 45), 'none', '#EAF7FF', 4) + shine('M13,38 C16,26 24,16 34,11', 5)
    return o + form(slab(17, 84, 66, 12, 6), PAPER, 4) + circ(50, 90, 3.5, RED)


def sleeping_cat():
    """The guide has the day off."""
    fur, lit = '#33245E', '#5B4689'
    body = smooth((50, 34), (78, 40), (95, 62), (88, 84), (62, 92), (34, 92), (10, 84), (6, 62), (22, 42))
    tail = path('M88,78 C84,96 50,98 34,88', 'none', lit, 11)
    ears = form(corners((10, 58), (11, 30), (30, 44), r=3), fur, 3) + form(corners((34, 44), (52, 32),
                                                                                   (53, 58), r=3), fur, 3)
    ears += path(corners((15, 50), (15, 38),
                         (24, 46), r=1), '#F08FA8') + path(corners((40, 46), (48, 39), (48, 50), r=1), '#F08FA8')
    head = smooth((32, 42), (50, 47), (57, 63), (48, 78), (32, 82), (15, 78), (6, 63), (14, 47))
    o = rest(44, 94) + form(body, fur, 7, 4) + tail + ears + form(head, '#3D2C70', 5, 4)
    o += path('M15,62 Q20,67 25,62 M39,62 Q44,67 49,62', 'none', '#FFE9A8', 3.4) + path(
        corners((29, 67), (35, 67),
                (32, 71), r=1), '#F08FA8') + path('M27,74 Q30,76 32,73 Q34,76 37,74', 'none', '#C9BBE3', 2.2)
    snore = ''.join(
        path(f'M{x},{y} h{s} l{-s},{s} h{s}', 'none', PAPER, s * .3) for x, y, s in ((60, 20, 9), (74, 4, 14)))
    return o + snore


def rabbit():
    """Already at the finish."""
    fur = '#F3E6DA'
    ear = smooth((60, 38, 0), (58, 12), (66, -2), (76, 6), (76, 26), (71, 42, 0))
    head = smooth(*mirrored((50, 34), (70, 38), (82, 58), (74, 80), (50, 90)))
    o = rest(
        28, 94) + both(form(ear, fur, 4) + path(smooth((63, 34, 0), (63, 14), (68, 5), (72, 14), (69, 36, 0)), ROSE))
    o += form(head, fur, 7, 0) + eyes(50, 57, 16, 6) + both(ell(72, 69, 6, 3.6, '#F7B7CE'))
    o += path(smooth(
        (45, 66), (50, 64.5), (55, 66),
        (50, 71)), '#E0688F') + path('M50,71 V75 M42,75 Q46,79 50,75 Q54,79 58,75', 'none', '#8A5A5E', 2.8)
    o += path('M46,78 H54 V86 H46 Z', WHITE, '#D9C8D0', 1) + path('M50,78 V86', 'none', '#D9C8D0', 1.6)
    return o


def tortoise():
    """Arrives with everything packed."""
    skin, shell = '#9CCB6B', '#4E9E5A'
    dome = 'M8,70 C8,18 74,18 74,70 Z '
    plates = ''.join(
        path(corners(*star(x, y, r, r * .866, 6, 0), r=2), '#7CC47A')
        for x, y, r in ((41, 48, 13), (18, 62, 9), (64, 62, 9), (41, 72, 7)))
    head = smooth((72, 58), (74, 38), (86, 32), (98, 42), (95, 56), (86, 62), (84, 76), (70, 78))
    o = rest(42, 94) + ''.join(form(slab(x, 70, 17, 22, 6), skin, 4)
                               for x in (14, 52)) + path('M10,74 L0,80', 'none', skin, 7) + form(head, skin, 5)
    o += form(dome, shell, 7, 3, on=plates) + form(slab(4, 66, 74, 11, 5), '#E9C98A', 4)
    return o + circ(87, 45, 4.4, INK) + circ(85.6, 43.4, 1.5, WHITE) + path('M88,55 Q93,55 95,51', 'none', '#3F6B35',
                                                                            2.8)


def octopus():
    """Good at everything, and all at once."""
    pink = '#F58FB4'
    arms = ('M42,78 C26,96 4,84 12,56', 'M44,66 C30,74 22,52 26,30', 'M58,78 C74,96 96,84 88,56',
            'M56,66 C70,74 78,52 74,30')
    head = smooth(*mirrored((50, 26), (66, 32), (71, 52), (66, 76), (50, 84)))
    o = rest(26) + ''.join(path(d, 'none', shade(pink, .22), 13)
                           for d in arms) + ''.join(path(d, 'none', pink, 8) for d in arms)
    o += form(head, pink, 7) + eyes(50, 56, 9, 5) + path('M44,68 Q50,73 56,68', 'none', '#8F3A66', 3.6)
    return o + ''.join(
        form(disc(x, y, 10.5), colour, 4)
        for x, y, colour in ((12, 46, '#E8573F'), (26, 19, '#FFC14D'), (50, 8, '#FFF3D8'), (74, 19, '#4C9BDC'),
                             (88, 46, '#8E6FD0')))


def parrot():
    """Repeats every serial number it hears."""
    body = smooth((46, 8), (64, 14), (71, 32), (70, 56), (58, 78), (42, 84), (28, 68), (24, 44), (28, 20))
    wing = smooth((26, 42, 0), (44, 40), (52, 56), (44, 78), (26, 94, 0), (18, 70))
    beak = smooth((66, 18, 0), (84, 18), (93, 32), (87, 47, 0), (80, 40), (68, 41, 0))
    tail = ''.join(
        form(corners((x, 74), (x + 11, 76), (x + 3, 104), (x - 5, 102), r=3), c, 3)
        for x, c in ((38, GOLD), (29, BLUE)))
    scarf = path('M10,25 Q46,14 90,22 V-6 H10 Z', '#33245A') + ''.join(
        circ(x, y, 2.3, CREAM) for x, y in ((38, 15), (50, 12), (61, 17), (32, 21)))
    knot = path(corners((31, 18), (14, 12),
                        (18, 24), r=2), '#33245A') + path(corners((30, 21), (14, 30), (24, 33), r=2), '#5B4A86')
    o = tail + form(slab(8, 82, 84, 9, 4), WOOD, 4) + knot + form(body, '#E8443F', 7, on=scarf)
    o += form(wing, '#3E8FD0', 5, 2.5, on=path('M10,38 H60 V56 Q40,48 10,60 Z', GOLD)) + form(beak, '#FFE2A8', 4)
    o += circ(60, 30, 10, WHITE) + circ(62, 30, 5.5, INK) + circ(60, 27.8, 1.8, WHITE)
    return o + path('M48,82 V90 M56,80 V90', 'none', GOLD, 5)


def raven():
    """It knows whom the flower is for."""
    head = smooth((44, 8), (62, 14), (71, 32), (68, 54), (72, 74), (88, 97, 0), (6, 97, 0), (10, 68), (20, 28))
    beak = smooth((58, 20, 0), (78, 22), (100, 44, 0), (84, 44), (60, 52, 0))
    petals = ''.join(
        circ(84 + 8 * math.cos(a), 73 + 8 * math.sin(a), 8.5, '#C4284A') for a in (.6, 1.9, 3.1, 4.4, 5.6))
    rose = petals + circ(83.5, 72, 10.5, '#F0455A') + path('M78,72 C78,66 89,66 89,72 C89,78 81,78 81,73', 'none',
                                                           '#A81F42', 3)
    o = circ(44, 46, 45, '#FFE9A8') + form(beak, '#7B66BE', 4) + path('M64,38 L96,43', 'none', INK, 2.6)
    o += path('M62,54 C74,50 80,54 82,64', 'none', '#3E8F45', 5.5) + path(
        smooth((66, 52, 0), (74, 42), (84, 46, 0), (76, 54)), '#7CCB5E')
    o += form(head, '#33245A', 7, 3) + path('M26,74 l8,9 l8,-9 l8,9 l8,-9', 'none', '#5B4A86', 4)
    return o + circ(52, 32, 7, GOLD) + circ(53.5, 32, 3.8, INK) + circ(52, 30.4, 1.4, WHITE) + rose


def robin():
    """Back among the stars."""
    brown = '#8A6048'
    body = smooth((64, 14), (80, 22), (84, 38), (80, 60), (62, 80), (38, 80), (20, 68), (-4, 60, 0), (16, 48),
                  (38, 34), (48, 20))
    breast = smooth((74, 24), (94, 38), (90, 66), (70, 76), (56, 60), (60, 38))
    belly = smooth((54, 68), (84, 62), (76, 92), (36, 94), (32, 76))
    wing = smooth((50, 44), (46, 64), (28, 70), (2, 68, 0), (20, 54), (34, 42))
    o = path('M46,78 L42,93 H51 M61,76 L61,93 H70', 'none', '#F0A03C', 5)
    o += form(body, brown, 6, on=path(belly, '#FFF3D8') + path(breast, '#F0572E')) + form(wing, shade(brown, .25), 4)
    o += form(corners((82, 28), (99, 35),
                      (82, 40), r=1.5), GOLD, 2) + circ(71, 30, 5.5, INK) + circ(69.3, 28, 1.9, WHITE)
    o += circ(70, 32, 31, '#BFE8FF', .14) + path(disc(70, 32, 31), 'none', '#EAF7FF', 4.5)
    o += shine('M46,28 C48,19 54,12 61,9', 4.5)
    return o + twinkle(20, 18, 13, '#FFF6C8') + twinkle(88, 82, 9, '#FFF6C8')


def ladybird():
    """A bug, and it knows."""
    shell = disc(50, 56, 36, 35)
    spots = ''.join(
        circ(x, y, r, INK)
        for x, y, r in ((32, 50, 7), (68, 50, 7), (30, 70, 5.5), (70, 70, 5.5), (41, 84, 5), (59, 84, 5)))
    legs = path('M18,44 L4,36 M14,60 H0 M20,76 L7,86 M82,44 L96,36 M86,60 H100 M80,76 L93,86', 'none', INK, 5)
    feelers = path('M42,18 Q40,6 30,5 M58,18 Q60,6 70,5', 'none', INK, 4) + circ(30, 5, 3.4, INK) + circ(
        70, 5, 3.4, INK)
    o = rest(36, 95) + legs + feelers + form(disc(50, 27, 20, 16), '#33245A', 4)
    o += form(shell, '#E8443F', 8, 3, on=spots + path('M50,10 V100', 'none', INK, 4))
    return o + ''.join(circ(x, 22, 6, WHITE) + circ(x + 1, 22.5, 3.2, INK) for x in (42, 58))


def butterfly():
    orange = '#FF9B3D'
    upper = smooth((52, 44, 0), (60, 20), (78, 6), (98, 8), (99, 30), (86, 50), (66, 56))
    lower = smooth((52, 52, 0), (70, 54), (88, 62), (88, 82), (72, 92), (58, 78))
    veins = path('M54,46 L90,18 M56,50 L92,38', 'none', '#5B2A4A', 3.6) + ''.join(
        circ(x, y, 3, '#FFF3D8') for x, y in ((94, 14), (96, 26), (90, 42)))
    edge = 'none', '#5B2A4A', 6
    side = form(lower, '#FFC94F', 5, 0, on=circ(76, 74, 6, '#F0557A') + path(lower, *edge)) + form(
        upper, orange, 5, 0, on=veins + path(upper, *edge))
    return both(side) + path('M48,30 C46,18 40,12 34,10 M52,30 C54,18 60,12 66,10', 'none', INK, 3.4) + form(
        slab(45, 28, 10, 54, 5), '#5B2A4A', 3)
