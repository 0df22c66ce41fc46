"""Who one meets in a game."""
from drawings.clothes import helmet, mortarboard
from forms import *


def wizard():
    """All hat and beard."""
    hat = smooth((56, 1, 0), (63, 14), (68, 30), (78, 52, 0), (50, 56), (22, 52, 0), (33, 28), (42, 10))
    brim = smooth((2, 53), (24, 45), (50, 48), (76, 45), (98, 53), (78, 63), (50, 65), (22, 63))
    beard = smooth((15, 58, 0), (85, 58, 0), (87, 74), (72, 90), (53, 101, 0), (30, 91), (13, 75))
    stars = ''.join(pointed(x, y, r, GOLD) for x, y, r in ((47, 26, 8), (63, 41, 5.5), (36, 44, 5)))
    moustache = smooth((50, 74, 0), (62, 68), (80, 77, 0), (63, 83), (50, 79), (37, 83), (20, 77, 0), (38, 68))
    hue = '#3F63D6'
    o = form(beard, '#FBF7FF', 7, 0) + path(moustache, '#CFC1EA') + form(hat, hue, 8, on=stars)
    return o + form(brim, lite(hue, .14), 5) + form(disc(50, 69, 9, 8), '#F2A98C', 3)


def pirate():
    bone = (slab(8, 70, 84, 9, 4) + disc(10, 69, 7) + disc(10, 80, 7) + disc(90, 69, 7) + disc(90, 80, 7))
    bones = ''.join(turned(a, path(bone, '#E3D3C4'), y=74.5) for a in (24, -24))
    skull = smooth(*mirrored((50, 10), (74, 19), (82, 42), (74, 60), (67, 66, 0), (66, 80), (50, 83)))
    scarf = 'M10,38 C30,28 70,28 90,38 V-5 H10 Z'
    knot = poly([(81, 31), (95, 26), (94, 34)], '#C23B41', 3) + poly([(81, 34), (94, 41), (87, 46)], RED, 3)
    dots = ''.join(circ(x, y, 2.8, CREAM) for x, y in ((34, 24), (50, 17), (66, 24), (50, 29)))
    patch = path('M22,33 L84,50 ' + smooth((55, 43), (71, 45), (70, 57), (62, 61), (55, 55)), INK, INK, 3)
    o = bones + form(skull, CREAM, 6, on=path(scarf, RED) + dots) + knot + ell(37, 51, 8.5, 9.5, INK) + patch
    o += path(corners((50, 58), (55, 67), (45, 67), r=2), INK)
    return o + path('M43,73 V82 M50,74 V83 M57,73 V82', 'none', '#B59C94', 3)


def ninja():
    wound = path('M45,-6 L55,0 M45,2 L55,8 M45,10 L55,16', 'none', GOLD, 2.5)
    hilt = turned(45, rect(45, -12, 10, 40, 3, '#5B3F96') + wound)
    hood = smooth(*mirrored((50, 14), (76, 24), (85, 52), (76, 80), (50, 91)))
    gap = smooth((23, 49), (50, 45), (77, 49), (75, 63), (50, 65), (25, 63))
    band = path('M5,43 C30,32 70,32 95,43 V31 C70,21 30,21 5,31 Z', BERRY)
    tails = poly([(83, 35), (97, 43), (90, 48)], shade(BERRY, .2), 3) + poly([(83, 33), (98, 29), (97, 37)], BERRY, 3)
    brows = path('M31,49 L43,53 M69,49 L57,53', 'none', INK, 4)
    o = rest(26) + hilt + tails + form(hood, '#3B2A66', 8, 3, on=path(gap, SKIN) + band) + eyes(50, 57, 13, 4.5)
    return o + brows


def detective():
    """The eye that misses nothing."""
    hat = smooth((24, 35, 0), (27, 14), (41, 9), (48, 13), (56, 9), (70, 15), (73, 35, 0))
    brim = smooth((4, 39), (24, 32), (50, 34), (74, 32), (94, 39), (74, 45), (48, 46), (24, 45))
    felt = '#5C6FA8'
    lens = circ(61, 61, 21, '#E6F6FA') + circ(60, 61, 13, '#5B8F5E') + circ(60, 61, 7, INK) + circ(56, 56, 3.5, WHITE)
    handle = form(corners((73, 80), (80, 73), (97, 90), (90, 97), r=3), WOOD, 3)
    o = form(disc(48, 57, 31, 32), SKIN, 6) + path('M22,50 Q29,45 36,49', 'none', '#7A4A32', 4) + eyes(30, 57, 0, 4)
    o += path('M33,77 Q41,81 48,79', 'none', '#A85B4A', 3.5)
    o += form(hat, felt, 6, on=path('M10,26 H90 V50 H10 Z', '#33406E')) + form(brim, lite(felt, .1), 4) + handle
    return o + form(disc(61, 61, 25), GOLD, 4) + lens + path('M46,56 C48,50 52,46 57,45', 'none', WHITE, 3, .9)


def agent():
    """Never seen, always well dressed."""
    suit = smooth((28, 76), (50, 71), (72, 76), (92, 84), (96, 98, 0), (4, 98, 0), (8, 84))
    shirt = path(corners((33, 70), (67, 70), (50, 102), r=1), PAPER)
    bow = both(path(corners((50, 82), (64, 75), (64, 90), r=2), BERRY)) + circ(50, 82.5, 4, shade(BERRY, .3))
    head = smooth(*mirrored((50, 10), (69, 16), (75, 38), (70, 62), (50, 76)))
    hair = smooth((26, 36, 0), (23, 20), (36, 5), (62, 3), (78, 16), (74, 36, 0), (70, 25), (58, 19), (40, 22),
                  (30, 25))
    glasses = both(path(corners((52, 38), (76, 36), (73, 52),
                                (57, 53), r=5), INK)) + path('M46,41 H54', 'none', INK, 5)
    o = form(suit, '#35265E', 6, on=shirt) + form(disc(26, 46, 5, 7), '#A86B45', 2)
    o += form(disc(74, 46, 5, 7), '#A86B45', 2) + form(head, '#A86B45', 6) + form(hair, '#2B1B45', 3, 2) + glasses
    o += path('M33,42 L39,42 M61,42 L67,42', 'none', '#8FB6F0', 3.6)
    o += path('M42,64 Q52,67 59,61', 'none', '#5E3423', 3.4)
    return o + path('M74,51 q6,5 1,10 q-5,6 -3,14', 'none', CREAM, 2.8) + bow


def hero():
    cape = smooth((26, 64), (50, 58), (74, 64), (97, 86, 0), (84, 96), (50, 94), (16, 96), (3, 86, 0))
    chest = smooth((29, 70), (50, 64), (71, 70), (79, 96, 0), (21, 96, 0))
    head = smooth(*mirrored((50, 14), (69, 20), (74, 42), (67, 61), (50, 72)))
    hair = smooth((25, 33, 0), (24, 18), (40, 5), (62, 3), (77, 14), (75, 33, 0), (66, 24), (56, 25), (50, 33, 0),
                  (47, 24), (34, 25))
    mask = smooth((22, 38), (50, 42), (78, 38), (76, 52), (62, 55), (50, 50), (38, 55), (24, 52))
    o = form(cape, '#D8364A', 6) + form(chest, '#3F6FD0', 5) + pointed(50, 84, 11, GOLD)
    o += form(head, SKIN, 5, on=path(mask, '#2F4FA8')) + form(hair, '#4A3470', 4, 2)
    o += ''.join(ell(x, 47, 6, 4.4, WHITE) + circ(x + 1, 47, 2.8, INK) for x in (38, 62))
    return o + path('M41,61 Q51,67 60,59', 'none', '#A85B4A', 3.2)


def punk():
    skin, neon = '#E3A57E', '#4DE3EC'
    crest = corners((31, 34), (20, 16), (33, 19), (31, 1), (43, 11), (51, -5), (58, 11), (71, 1), (68, 19), (80, 16),
                    (69, 34),
                    r=2)
    head = smooth(*mirrored((50, 21), (68, 25), (75, 42), (73, 62), (62, 78), (50, 82)))
    metal = 'M56,15 L59,38 L54,58 L62,70 L57,100 H100 V15 Z'
    collar = smooth((30, 76), (50, 84), (70, 76), (88, 82), (94, 98, 0), (6, 98, 0), (12, 82))
    o = form(collar, '#33245A', 5) + path('M30,82 L38,98 M70,82 L62,98', 'none', neon, 3) + form(crest, neon, 6)
    o += form(head, skin, 6, on=path(metal, '#D6CDEE') + path('M66,66 H80 M64,73 H80', 'none', '#8878B8', 2.6))
    o += form(slab(19, 39, 62, 18, 7), INK, 0, 2) + path('M27,48 H73', 'none', neon, 5.5)
    return o + path('M57,48 H67', 'none', WHITE, 3) + path('M41,70 Q48,73 54,70', 'none', '#8A4A3E', 3.2)


def robot():
    head = slab(16, 25, 68, 60, 15)
    face = slab(24, 36, 52, 32, 10)
    look = ''.join(circ(x, 50, 7, '#6FE8F2') + circ(x - 2, 48, 2.2, WHITE) for x in (38, 62))
    o = rest(30) + form(slab(6, 44, 14, 24, 5), '#F0803C', 4) + form(slab(80, 44, 14, 24, 5), '#F0803C', 4)
    o += path('M50,26 V13', 'none', IRON, 5) + form(disc(50, 11, 7), BERRY, 3) + form(head, '#EDE6FA', 7)
    o += path(face, INK) + look + path('M43,61 Q50,65 57,61', 'none', '#6FE8F2', 3)
    return o + path('M38,77 H62', 'none', '#B6A8D8', 4)


def alien():
    skin = '#B7E36A'
    head = smooth(*mirrored((50, 14), (76, 20), (88, 44), (76, 70), (50, 93)))
    eye = smooth((20, 43), (34, 42), (45, 57), (44, 67), (30, 63))
    o = rest(18) + both(path('M66,20 Q70,10 79,9', 'none', shade(skin, .2), 4) + form(disc(80, 9, 6), GOLD, 3))
    o += form(head, skin, 8)
    o += both(
        path(eye, INK) + ell(30, 50, 5, 3.6, WHITE, extra='transform="rotate(35 30 50)"') +
        circ(39, 60, 2, '#9FE8E0'))
    return o + path('M43,80 Q50,84 57,80', 'none', '#4E7D32', 3.4)


def ghost():
    body = smooth((50, 5), (72, 14), (80, 38), (94, 44), (92, 57), (81, 59), (84, 78), (90, 92, 0), (76, 88),
                  (67, 95), (58, 88), (49, 95), (40, 88), (31, 95), (22, 87), (10, 91, 0), (18, 76), (18, 60),
                  (7, 55), (7, 43), (20, 38), (28, 14))
    mouth = smooth((50, 49), (61, 54), (59, 70), (50, 75), (41, 70), (39, 54))
    o = form(body, '#F6F0FF', 8, 0) + ell(37, 35, 7, 9, INK) + ell(63, 35, 7, 9, INK) + circ(35, 31, 2.6, WHITE)
    o += circ(61, 31, 2.6, WHITE) + path(mouth, INK) + path(smooth((50, 62), (57, 67), (50, 74), (43, 67)), '#F0557A')
    return o + ell(27, 47, 5, 3, '#F7B7CE') + ell(73, 47, 5, 3, '#F7B7CE')


def vampire():
    face = smooth(*mirrored((50, 12), (72, 20), (77, 44), (68, 68), (50, 83)))
    hair = 'M50,40 L42,28 C34,26 28,34 26,50 L10,52 V0 H90 V52 L74,50 C72,34 66,26 58,28 Z'
    cape = poly([(52, 80), (21, 46), (6, 40), (14, 73), (23, 95), (52, 95)], INK, 4)
    cape += poly([(52, 80), (22, 55), (14, 50), (20, 74), (28, 92), (52, 92)], '#E0344A', 2)
    brows = path('M29,44 L43,49 M71,44 L57,49', 'none', INK, 4)
    look = ''.join(circ(x, 53, 4.6, '#E0344A') + circ(x, 53, 2, INK) for x in (38, 62))
    o = both(form(corners((72, 42), (90, 34), (78, 58), r=2), '#DDD3EE', 3) + cape)
    o += form(corners((50, 82), (58, 88), (50, 96), (42, 88), r=1.5), GOLD, 3)
    o += form(face, '#EFE8FA', 6, 0, on=path(hair, '#33245A')) + brows + look
    o += path('M37,67 Q50,73 63,67', 'none', '#7A3A5A', 3.5)
    return o + path('M41,68.5 l2.8,8 l3,-7 Z M59,68.5 l-2.8,8 l-3,-7 Z', WHITE)


def zombie():
    green = '#8CCB5E'
    head = smooth(*mirrored((50, 13), (74, 20), (82, 42), (77, 60), (72, 80), (50, 90)))
    brain = smooth((22, 30), (24, 15), (36, 12), (44, 5), (56, 7), (66, 9), (76, 18), (79, 31), (64, 27), (56, 33),
                   (46, 27), (34, 33))
    folds = path('M36,13 C40,18 38,22 33,24 M50,8 C48,14 52,17 50,23 M64,12 C60,16 64,20 68,22', 'none', '#C75A86', 3)
    stitches = path('M32,73 H68 M38,69 V77 M46,69 V77 M54,69 V77 M62,69 V77', 'none', '#3F6B35', 3.2)
    o = rest(26) + form(disc(17, 52, 7, 9), green, 3) + form(disc(83, 52, 7, 9), green, 3) + form(head, green, 7)
    o += form(brain, ROSE, 4, on=folds) + circ(35, 48, 12, '#4F7F3E') + circ(35, 48, 10, '#FFF6C8')
    o += circ(37, 50, 3.5, INK) + circ(66, 50, 8.5, '#4F7F3E') + circ(66, 50, 6.5, '#FFF6C8')
    o += circ(64.5, 49, 2.6, INK) + ell(48, 61, 2, 2.6, '#3F6B35') + ell(54, 61, 2, 2.6, '#3F6B35') + stitches
    return o


def werewolf():
    """Good with children, on all other nights."""
    fur, moon = '#54478A', disc(50, 50, 48)
    outline = smooth((5, 12, 0), (24, 18), (35, 24, 0), (46, 15), (58, 9), (70, -3), (81, -3), (86, 6), (81, 20),
                     (60, 47, 0), (76, 37), (87, 38), (86, 49), (76, 61), (73, 70), (86, 79, 0), (78, 84),
                     (92, 112, 0), (2, 112, 0), (13, 86), (1, 79, 0), (12, 68), (2, 57, 0), (14, 48), (9, 30))
    throat = smooth((92, 40, 0), (70, 50), (54, 64), (50, 84), (58, 114, 0), (104, 114, 0))
    mouth = smooth((80, 19, 0), (60, 47, 0), (83, 38, 0), (76, 31))
    ear = smooth((10, 18, 0), (21, 23), (29, 30, 0), (18, 39, 0), (13, 30))
    wolf = path(mouth, '#C4284A') + form(outline, fur, 7, 3, on=path(throat, lite(fur, .4)) + path(ear, '#33245A'))
    wolf += path('M68,33 l5,8 l5,-18 Z M73,39 l5,-9 l4,8 Z', WHITE) + form(disc(79, 0, 8), INK, 0, 2)
    wolf += path(smooth((38, 40, 0), (44, 29), (53, 29, 0), (49, 38)), GOLD) + path('M35,34 L52,22', 'none', INK, 5)
    return form(moon, '#FFE9A8', 6, 0) + within(moon, g(None, wolf, t='translate(7,14) scale(.84)'))


MONSTER = ('..##...##..', '..#######..', '.#########.', '.##oo#oo##.', '###oo#oo###', '###########', '.##.###.##.',
           '.#...#...#.')


def monster(colour='#8BF0A0', size=8.6):
    """Of few pixels and fewer thoughts."""

    def cells(marks):
        return ''.join(f'M{50 + (x - 5.5) * size:.1f},{50 + (y - 4) * size:.1f} h{size} v{size} h{-size} Z '
                       for y, row in enumerate(MONSTER) for x, mark in enumerate(row) if mark in marks)

    body, dark = cells('#o'), shade(colour, .5)
    return path(body, dark, dark, .6, extra='transform="translate(2.5,3.5)"') + path(body, colour, colour, .6) + path(
        cells('o'), INK, INK, .6) + ''.join(
            rect(50 + (x - 5.3) * size, 50 - .8 * size, size * .6, size * .6, 0, WHITE) for x in (3, 6))


def armed_monster():
    dome = within(slab(-10, 0, 120, 66, 0), helmet())
    brows = path('M26,47 L45,54 M74,47 L55,54', 'none', '#8A4A1E', 7)
    return sized(monster('#FFD25E'), 50, 61, 100) + brows + g(None, dome, t='translate(16,-4) scale(.68)')


def learned_monster():
    glasses = ''.join(path(disc(x, 61, 12), WHITE, INK, 4) + circ(x + 1, 62, 4.8, INK) for x in (36, 64))
    return sized(monster('#FF9BC4'), 50, 61, 100) + glasses + g(None, mortarboard(), t='translate(17,-9) scale(.66)')


def pawn(x, y, k, colour):
    """A player, k times 20 wide."""
    body = smooth((x, y - 21 * k), (x + 8 * k, y - 16 * k), (x + 10 * k, y, 0), (x - 10 * k, y, 0),
                  (x - 8 * k, y - 16 * k))
    return form(body, colour, 3 * k, 0) + form(disc(x, y - 25 * k, 8 * k), colour, 3 * k, 0)


def king(x, y, k, colour):
    """A player who has come far."""
    top = y - 33 * k
    crown = corners(*((x + a * k, top + b * k)
                      for a, b in ((-5, 0), (-7, -8.5), (-3, -5), (0, -10.5), (3, -5), (7, -8.5), (5, 0))),
                    r=1.2)
    return pawn(x, y, k, colour) + eyes(x, y - 25 * k, 3 * k, 1.5 * k) + path(
        f'M{x - 2 * k},{y - 21.5 * k} q{2 * k},{1.6 * k} {4 * k},0', 'none', INK, 1.2 * k) + form(
            crown, GOLD, 1.5 * k)


def grown_hero():
    arrow = path('M19,42 V20 M9,29 L19,18 L29,29', 'none', '#FFE9A8', 7)
    return rest(44, 94) + pawn(19, 92, 1.15, '#5B6FE0') + eyes(19, 63, 3.4, 1.9) + arrow + king(
        67, 92, 2.1, '#5B6FE0')


def two_minds():
    """One of them is going to win."""
    head = disc(50, 54, 38)
    wicked = path('M50,10 H100 V100 H50 Z', RED)
    halo = path('M14,12 A19,6.5 0 1 1 14,13 Z', 'none', GOLD, 5)
    horn = form(smooth((62, 22, 0), (70, 10), (84, -2, 0), (88, 16), (82, 32, 0)), '#8A2A4A', 4)
    o = halo + horn + form(head, '#FFF3D8', 7, 3, on=wicked)
    o += ell(34, 50, 5, 6.5, INK) + path('M58,40 L78,46', 'none', INK, 5) + ell(67, 53, 5, 5.5, INK)
    return o + path('M30,68 Q40,78 50,76 Q64,76 74,62', 'none', INK, 5) + path('M60,75 l4,8 l5,-11 Z', WHITE) + ell(
        23, 61, 5, 3.2, '#F7B7CE')
