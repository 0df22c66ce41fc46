"""The consoles and computers of the trade, each with its own silhouette and colours."""
from functools import partial

from make import Picture
from solids import *

CREAM, NIGHT, LAMP, LEAF, SKY, CORAL, TEAL = '#F2E4C8', '#2B2350', '#FFC14D', '#56C271', '#7CC8EC', '#F0654E', '#2FA58F'
FOUR = (CORAL, LAMP, LEAF, '#4D9BE6')


def moved(points, x, y):
    return [(px + x, py + y) for px, py in points]


# --- controllers lie before the console; x, y is their far left corner
def buttons(face, x, y, r, colours=FOUR):
    return ''.join(
        face.disc(x + dx * r * 1.5, y + dy * r * 1.5, r, c)
        for (dx, dy), c in zip(((0, -1), (1, 0), (0, 1), (-1, 0)), colours))


def brick_pad(x, y, colour, ink=NIGHT, dots=(CORAL, CORAL), w=.56):
    face = top(.07)
    return (ground(rounded(x, y, w, .27, .03)) + block(x, y, 0, w, .27, .07, colour, .03) +
            face.cross(x + .13, y + .135, .08, ink) +
            ''.join(face.disc(x + w - .07 - .12 * i, y + .15, .045, c) for i, c in enumerate(reversed(dots))))


def bone_pad(x, y, colour, ink=NIGHT, colours=FOUR):
    outline = soften(
        moved([(0, .03), (.2, .05), (.46, .05), (.66, .03), (.7, .17), (.64, .32), (.46, .26), (.2, .26), (.02, .32),
               (-.04, .17)], x, y), .09)
    face = top(.07)
    return (ground(outline) + solid('z', outline, 0, .07, colour) + face.cross(x + .13, y + .17, .085, ink) +
            buttons(face, x + .53, y + .17, .037, colours))


def wing_pad(x, y, colour, ink=NIGHT, colours=FOUR, sticks=True):
    outline = soften(
        moved([(.02, .03), (.2, 0), (.5, 0), (.68, .03), (.79, .34), (.68, .42), (.5, .26), (.2, .26), (.02, .42),
               (-.09, .34)], x, y), .08)
    face = top(.09)
    o = (ground(outline) + solid('z', outline, 0, .09, colour) + face.cross(x + .12, y + .12, .07, ink) +
         buttons(face, x + .58, y + .12, .034, colours))
    return (o + (''.join(
        face.disc(x + sx, y + .21, .06, ink) + top(.11).disc(x + sx, y + .21, .045, lite(ink, .25))
        for sx in (.26, .44)) if sticks else ''))


def cable(x, y, to_x, to_y, colour=NIGHT):
    return tube(curve((to_x, to_y, .05), (to_x + .02, (y + to_y) / 2 + .02, 0), (x, (y + to_y) / 2, 0), (x, y, .04)),
                colour, 2.6)


# --- what screens show
def hills(face, x, y, w, h, sky=SKY, near=LEAF, sun=LAMP):
    far = shade(near, .22)
    return (face.rect(x, y, w, h, sky, .02) + face.disc(x + w * .72, y + h * .7,
                                                        min(w, h) * .13, sun) + face.shape([(x, y), (x + w * .66, y),
                                                                                            (x + w * .33, y + h * .6),
                                                                                            (x, y + h * .3)], far) +
            face.shape([(x + w * .25, y), (x + w, y), (x + w, y + h * .26), (x + w * .7, y + h * .42)], near))


def listing(face, x, y, w, h, ink='#8FE3A0', back='#1F3B36'):
    rows = (.5, .78, .34, .62)
    return face.rect(x, y, w, h, back, .04) + ''.join(
        face.rect(x + w * .12, y + h * (.78 - .19 * i), w * .76 * k, h * .085, ink, .004) for i, k in enumerate(rows))


def runner(face, x, y, w, h, back='#3B3270', ground_colour='#E58B3E', hero=LAMP):
    """A platform game: steps, a coin and somebody jumping."""
    return (face.rect(x, y, w, h, back, .02) + face.rect(x, y, w, h * .2, ground_colour, 0) +
            face.rect(x + w * .55, y + h * .2, w * .45, h * .2, ground_colour, 0) +
            face.rect(x + w * .22, y + h * .42, w * .13, h * .26, hero, .01) +
            face.disc(x + w * .78, y + h * .68,
                      min(w, h) * .09, WHITE))


# --- computers
def pc():
    case, dark = '#EBDCBC', '#B9A384'
    o = ground(rounded(0, 0, 1.15, .9)) + block(0, 0, 0, 1.15, .9, .26, case, .03)
    front = left(.9)
    o += front.rect(.62, .13, .42, .045, dark) + front.rect(.62, .06, .42, .045, dark) + front.rect(
        .08, .1, .1, .06, CORAL)
    o += block(.17, .1, .26, .8, .66, .06, dark, .03) + block(.1, .08, .32, .94, .7, .72, case, .07)
    o += left(.78).rect(.17, .41, .8, .55, shade(case, .25), .05) + listing(left(.78), .22, .45, .7, .47)
    return o + keyboard(.05, 1.08, 1.05, case)


def keyboard(x, y, w, colour, keys=None):
    face = top(.07)
    return (ground(rounded(x, y, w, .36, .03)) + block(x, y, 0, w, .36, .07, colour, .03) +
            face.grid(x + .04, y + .04, w - .08, .21, 11, 3, keys or shade(colour, .3), .2, .005) +
            face.rect(x + w * .25, y + .27, w * .5, .05, keys or shade(colour, .3), .01))


def pc2():
    case, trim = '#D9D3EA', '#8F83B5'
    o = (ground(rounded(.98, .05, .36, .85)) + ground(rounded(0, .1, .85, .6)) +
         block(.2, .25, 0, .5, .4, .08, trim, .08) + block(0, .12, .1, .88, .6, .78, case, .08))
    o += left(.72).rect(.07, .2, .74, .6, trim, .04) + runner(left(.72), .11, .24, .66, .52)
    o += block(1, .1, 0, .34, .8, 1.05, case, .03)
    front = left(.9)
    o += (front.rect(1.05, .86, .24, .07, trim) + front.rect(1.05, .75, .24, .07, trim) +
          front.disc(1.17, .56, .05, LEAF) + front.grid(1.06, .08, .22, .3, 1, 5, trim))
    o += keyboard(0, 1, .86, case)
    mouse = oval(1.1, 1.22, .08, .12)
    return o + ground(mouse) + solid('z', mouse, 0, .06, case) + top(.06).rect(1.07, 1.12, .06, .07, trim)


def pc3():
    dark = '#3A3358'
    o = ground(rounded(1.08, .1, .34, .8)) + block(1.08, .1, 0, .34, .8, 1, dark, .03)
    o += (left(.9).rect(1.12, .06, .26, .88, '#221C40', .03) + ''.join(
        left(.9).disc(1.25, z, .1, c) + left(.9).disc(1.25, z, .065, '#221C40')
        for z, c in ((.22, BERRY), (.5, '#8E6FD0'), (.78, TECH))))
    o += (ground(rounded(.28, .3, .44, .35)) + block(.28, .3, 0, .44, .35, .04, dark, .1) +
          block(.45, .42, .04, .1, .08, .25, dark, .02))
    o += (solid('y', rounded(-.12, .24, 1.14, .7, .04), .5, .06, dark) +
          hills(left(.56), -.08, .28, 1.06, .62, '#F7A86B', '#5B4A86', '#FFF3D8'))
    return o + keyboard(.02, .86, .88, dark, '#C86BD6')


def g64():
    case, keys = '#4F8F86', CREAM
    profile = soften([(0, 0), (.82, 0), (.82, .08), (.34, .2), (.26, .27), (0, .27)], .03)
    o = ground(rounded(0, 0, 1.35, .82)) + solid('x', profile, 0, 1.35, case)
    slope = Face((0, .34, .2), (1, 0, 0), (0, .48, -.12))
    o += (slope.grid(.07, .1, .98, .6, 11, 3, lambda i, k: LAMP if i == 10 else keys, .18, .008) +
          slope.rect(.3, .76, .56, .14, keys, .01))
    o += slope.grid(1.12, .1, .16, .74, 1, 4, CORAL, .2, .008)
    o += (Face((0, 0, .27), (1, 0, 0),
               (0, 1, 0)).grid(.1, .05, .5, .16, 9, 1, shade(case, .35), .4) + top(.27).rect(1, .08, .25, .1, LAMP))
    base = rounded(.4, 1.05, .36, .36, .05)
    o += (ground(base) + solid('z', base, 0, .11, NIGHT) + top(.11).disc(.58, 1.23, .1, shade(NIGHT, .3)) +
          top(.11).disc(.68, 1.12, .04, CORAL))
    return o + tube([(.58, 1.23, .1), (.6, 1.21, .42)], '#8F83B5', 5) + ball(.6, 1.21, .47, .085, CORAL)


# --- consoles for the television
def tes():
    o = (ground(rounded(0, 0, 1.05, .8)) + block(0, 0, 0, 1.05, .8, .15, '#2F8F8A', .04) +
         block(.02, .02, .15, 1.01, .76, .13, CREAM, .04))
    o += (left(.8).rect(.08, .05, .2, .05, '#1F5A5E') + left(.8).disc(.84, .075, .03, CORAL) +
          left(.8).disc(.94, .075, .03, LAMP))
    o += top(.28).rect(.2, .22, .66, .2, '#8C5A4B', .02) + block(.26, .28, .2, .54, .1, .42, LAMP, .01)
    o += (left(.38).rect(.32, .36, .42, .22, WHITE, .01) + left(.38).rect(.36, .4, .16, .14, '#4D9BE6', .01) +
          left(.38).rect(.55, .47, .14, .04, CORAL, .005))
    o += cable(.5, 1.05, .34, .8, '#1F5A5E')
    return o + brick_pad(.22, 1.02, CREAM, '#1F5A5E', w=.62)


def master_v():
    body_colour = '#2C3E75'
    outline = soften([(0, 0), (.36, .2), (.82, .2), (1.18, 0), (1.18, .46), (.74, .88), (.44, .88), (0, .46)], .05)
    inner = soften([(.1, .16), (.38, .3), (.8, .3), (1.08, .16), (1.08, .42), (.7, .78), (.48, .78), (.1, .42)], .04)
    o = ground(outline) + solid('z', outline, 0, .2, body_colour) + top(.2).shape(inner, shade(body_colour, .35))
    o += top(.2).shape([(.14, .24), (.24, .29), (.56, .7), (.62, .7), (.94, .29), (1.04, .24), (1.04, .38),
                        (.68, .75), (.5, .75), (.14, .38)], '#FF8A3D')
    o += top(.2).rect(.43, .36, .32, .07, '#8FB7FF', .01) + cable(.42, 1.12, .5, .88, NIGHT)
    return o + brick_pad(.12, 1.08, '#2C3E75', '#8FB7FF', ('#FF8A3D', '#FF8A3D'))


def vena_oasis():
    sand, water = '#E6BC7A', '#2BA6B8'
    outline = soften([(.18, 0), (.92, 0), (1.1, .18), (1.1, .68), (.92, .86), (.18, .86), (0, .68), (0, .18)], .05)
    o = ground(outline) + solid('z', outline, 0, .17, sand) + solid('z', oval(.55, .41, .37), .17, .05, '#F3D9A4')
    o += top(.22).disc(.55, .41, .3, water) + top(.22).disc(.5, .36, .18, '#5CC9CF') + top(.22).disc(
        .66, .5, .05, '#BFEFEA')
    o += top(.17).rect(.12, .72, .2, .05, CORAL)
    trunk = curve((.2, .2, .17), (.17, .17, .42), (.2, .2, .62))
    o += tube(trunk, '#9A6537', 4.5)
    for dx, dy, dz in ((.26, -.1, .02), (-.2, .14, .0), (.2, .2, -.04), (-.16, -.18, .04), (.02, -.02, .2)):
        o += tube(curve((.2, .2, .63), (.2 + dx * .6, .2 + dy * .6, .68 + dz), (.2 + dx, .2 + dy, .56 + dz)),
                  '#3E9E57', 6)
    o += cable(.6, 1.12, .55, .86, '#9A6537')
    return o + bone_pad(.18, 1.06, sand, '#8A5A2E', (water, ) * 4)


def super_tes():
    body_colour, step = '#F4C9C4', '#D8546A'
    o = (ground(rounded(0, 0, 1.1, .88)) + block(0, 0, 0, 1.1, .88, .12, step, .08) +
         block(.02, .02, .12, 1.06, .84, .08, body_colour, .08))
    o += (block(.16, .06, .2, .78, .6, .14, body_colour, .1) + top(.34).rect(.3, .2, .5, .2, step, .03) +
          block(.36, .25, .28, .38, .09, .36, '#5AA9A2', .01))
    o += left(.34).rect(.4, .42, .3, .17, CREAM, .01) + left(.34).shape([(.55, .45), (.62, .51), (.55, .57),
                                                                         (.48, .51)], step)
    o += (top(.2).rect(.24, .72, .18, .08, '#5AA9A2', .02) + top(.2).rect(.66, .72, .18, .08, '#5AA9A2', .02) +
          cable(.5, 1.12, .54, .88, step))
    return o + bone_pad(.2, 1.06, body_colour, step)


def playsystem_a():
    """What two makers built together and never sold: half shell, half bare board."""
    o = (ground(rounded(0, 0, 1.15, .85)) + block(0, 0, 0, 1.15, .85, .09, '#C49A5C', .02) +
         block(.06, .06, .09, .5, .72, .05, '#2F8C62', .02))
    face = top(.14)
    o += (face.grid(.1, .1, .42, .28, 4, 2, '#1F4F45', .3) + face.rect(.12, .5, .2, .2, '#2B2350') +
          ''.join(face.line([(.34, .52 + .06 * i), (.52, .52 + .06 * i)], LAMP, 1.6) for i in range(4)))
    o += (block(.58, .04, .09, .53, .78, .24, '#D9D3EA', .04) + top(.33).disc(.845, .4, .2, '#8F83B5') +
          top(.33).disc(.845, .4, .06, '#D9D3EA'))
    o += (left(.82).shape([(.62, .13), (.7, .13), (.8, .28), (.72, .28)], LAMP) + left(.82).shape([(.8, .13),
                                                                                                   (.88, .13),
                                                                                                   (.98, .28),
                                                                                                   (.9, .28)], LAMP))
    for i, c in enumerate((CORAL, LAMP, '#4D9BE6')):
        o += tube(curve((.3, .25 + .1 * i, .14), (.42, .3 + .1 * i, .5 + .05 * i), (.7, .2 + .12 * i, .33)), c, 3.4)
    return o + cable(.45, 1.08, .3, .85) + brick_pad(.12, 1.04, '#D9D3EA', '#5B4A86', (CORAL, LEAF))


def playsystem():
    """Plays discs like a record player, arm and all."""
    base, face = '#8E6FD0', '#F1E9F8'
    o = ground(rounded(0, 0, 1.15, .9)) + block(0, 0, 0, 1.15, .9, .13, base, .06) + block(
        0, 0, .13, 1.15, .9, .07, face, .06)
    t = top(.2)
    o += (t.disc(.47, .45, .38, '#5B4A86') + t.disc(.47, .45, .33, '#F0B93A') + t.shape([(.47, .45), (.76, .31),
                                                                                         (.79, .47)], '#FFE9A8'))
    o += (t.shape([(.47, .45), (.18, .59),
                   (.15, .43)], '#FFE9A8') + t.disc(.47, .45, .1, face) + t.disc(.47, .45, .035, '#5B4A86'))
    o += block(.94, .1, .2, .12, .12, .1, CORAL, .06) + tube([(1, .16, .32), (1.02, .56, .3),
                                                              (.84, .66, .25)], CORAL, 5)
    o += t.disc(1.02, .76, .05, LEAF)
    return o + cable(.5, 1.14, .4, .9, '#5B4A86') + wing_pad(.2, 1.08, face, base, sticks=False)


def tes64():
    colour = '#3D6FD1'
    outline = soften([(.1, 0), (.95, 0), (1.12, .4), (1.2, .86), (.92, .98), (.76, .8), (.52, .98), (.28, .8),
                      (.12, .98), (-.14, .86), (-.06, .4)], .09)
    o = ground(outline) + solid('z', outline, 0, .17, colour) + block(.14, .08, .17, .78, .48, .11, '#5587E4', .1)
    o += top(.28).rect(.26, .2, .54, .2, '#23418A', .03) + block(.3, .25, .2, .46, .1, .44, '#E5484D', .05)
    o += left(.35).rect(.36, .38, .34, .2, LAMP, .02) + left(.35).disc(.53, .48, .06, '#E5484D')
    o += top(.17).disc(.35, .68, .06, '#E5484D') + top(.17).disc(.72, .68, .06, LEAF) + cable(
        .48, 1.3, .52, .9, '#23418A')
    plate = oval(.42, 1.4, .27)  # a round plate with the stick in its middle
    o += ground(plate) + solid('z', plate, 0, .07, LAMP) + top(.07).disc(.42, 1.4, .2, '#F7DA8B')
    for a, c in enumerate(('#E5484D', LEAF, colour, '#E5484D', LEAF, colour)):
        o += top(.07).disc(.42 + .19 * math.cos(a * math.pi / 3), 1.4 + .19 * math.sin(a * math.pi / 3), .037, c)
    return o + tube([(.42, 1.4, .07), (.42, 1.4, .17)], NIGHT, 5) + ball(.42, 1.4, .2, .06, '#5587E4')


def dreamvast():
    """A dome with the night sky on its lid."""
    night, rim = '#3C4FA8', '#F6F1EA'
    o = ground(oval(.5, .5, .58)) + solid('z', oval(.5, .5, .57), 0, .12, rim) + solid(
        'z', oval(.5, .5, .48), .12, .1, night)
    t = top(.22)
    o += t.disc(.5, .5, .42, '#2C3A85') + t.disc(.44, .52, .22, '#FFE9A8') + t.disc(.53, .44, .19, '#2C3A85')
    o += ''.join(
        t.disc(x, y, r, WHITE) for x, y, r in ((.68, .3, .025), (.76, .52, .018), (.6, .74, .022), (.26, .28, .018),
                                               (.5, .18, .02), (.2, .56, .014)))
    f = top(.12)
    return o + f.disc(.94, .72, .035, CORAL) + cable(.5, 1.26, .5, 1.06, night) + wing_pad(
        .16, 1.2, rim, night, sticks=False)


def playsystem2():
    """Twin towers with the disc between them."""
    colour, gold = '#1F7F6D', LAMP
    o = ground(rounded(0, 0, .98, .8)) + block(-.02, 0, 0, 1, .8, .07, shade(colour, .45), .05)
    o += block(.04, .06, .07, .24, .68, 1.12, colour, .07) + block(.28, .16, .07, .4, .46, .5, shade(colour, .35),
                                                                   .02)
    o += (top(.57).rect(.3, .36, .34, .05, gold) + solid('y', oval(.48, .62, .2), .36, .03, '#E7DDF5') +
          left(.39).disc(.48, .62, .06, colour))
    o += block(.68, .06, .07, .24, .68, .82, colour, .07)
    f = left(.74)
    return o + f.rect(.13, .2, .05, .8, gold, .02) + f.rect(.77, .2, .05, .5, gold, .02) + wing_pad(
        .18, .98, colour, gold)


def mbox():
    """Two humps, like the letter it is named after."""
    colour = '#D06A32'
    hump = [(0, 0), (0, .34)] + arc(.3, .34, .3, .2, 180, 20, 8) + arc(.86, .34, .3, .2, 160, 0, 8) + [(1.16, 0)]
    o = ground(rounded(0, 0, 1.16, .85)) + solid('y', hump, 0, .85, colour)
    front = left(.85)
    o += (front.rect(.08, .07, 1, .1, shade(colour, .5), .03) + front.disc(.3, .34, .12, '#FFE3A8') +
          front.disc(.3, .34, .075, shade(colour, .3)))
    o += (front.rect(.62, .3, .42, .07, '#4A2A24', .02) +
          ''.join(front.disc(.2 + .25 * i, .12, .032, '#FFE3A8') for i in range(4)))
    return o + cable(.5, 1.14, .5, .85, '#4A2A24') + wing_pad(.2, 1.06, '#8A4630', '#FFE3A8')


def gamesphere():
    colour = '#E86A9A'
    o = ground(oval(.5, .5, .42)) + solid('z', oval(.5, .5, .34), 0, .1, '#7A3566') + ball(.5, .5, .48, .46, colour)
    px, py = iso(.5, .5, .48)
    r = .46 * U * 1.3
    o += path(
        f'M{px - r:.1f},{py:.1f} C{px - r * .6:.1f},{py + r * .5:.1f} {px + r * .6:.1f},{py + r * .5:.1f} {px + r:.1f},{py:.1f} L{px + r * .985:.1f},{py + r * .18:.1f} C{px + r * .6:.1f},{py + r * .7:.1f} {px - r * .6:.1f},{py + r * .7:.1f} {px - r * .985:.1f},{py + r * .18:.1f} Z',
        '#FFE1EC')
    o += ell(px - r * .1, py + r * .49, 5, 4, '#7A3566') + ell(px + r * .5, py + r * .36, 4, 3.6, LAMP)
    handle = arc(px, py - r * .86, r * .42, r * .42, 180, 360, 12)
    o += poly_line(handle, '#7A3566', 6)
    return o + cable(.5, 1.22, .5, .9, '#7A3566') + wing_pad(.16, 1.12, '#F7B7CE', '#7A3566')


def mbox360():
    """A wheel that stands on its rim."""
    o = ground(rounded(.14, .3, .8, .5)) + block(.2, .3, 0, .68, .46, .07, '#8A94A8', .06)
    o += solid('y', oval(.54, .56, .52), .36, .3, '#EFF1EA')
    f = left(.66)
    o += (f.disc(.54, .56, .4, '#F2913D') + f.disc(.54, .56, .33, '#EFF1EA') + f.disc(.54, .56, .2, '#C9CED6') +
          f.disc(.54, .56, .13, '#F2913D') + f.disc(.54, .56, .08, WHITE))
    return o + cable(.46, 1.04, .5, .76, '#8A94A8') + wing_pad(.14, .98, '#EFF1EA', '#6E7A92')


def nuu():
    """Played with a hoop."""
    aqua, deep = '#8ED8D2', '#1F6F78'
    o = ground(rounded(.06, .08, .42, .82)) + block(.06, .08, 0, .42, .82, .08, '#F4EBDD', .05)
    o += solid('y', soften([(.12, .08), (.38, .08), (.5, .98), (.24, .98)], .06), .1, .74, aqua)
    f = left(.84)
    o += (f.shape([(.22, .2), (.27, .2), (.35, .86), (.3, .86)], deep) + f.shape([(.32, .2), (.35, .2), (.36, .3),
                                                                                  (.33, .3)], LAMP))
    hoop = oval(1.02, .96, .34, steps=40)
    hoop.append(hoop[0])
    o += (tube([(x + .03, y + .03, 0) for x, y in hoop], '#D8CFE3', 9) +
          tube([(x, y, .04) for x, y in hoop], shade(CORAL, .25), 10) + tube([(x, y, .08)
                                                                              for x, y in hoop], CORAL, 9))
    t = top(.1)
    return (o + ''.join(
        t.disc(1.02 + .34 * math.cos(a), .96 + .34 * math.sin(a), .04, c)
        for a, c in ((.5, WHITE), (.85, LAMP), (1.2, WHITE))))


def playsystem3():
    """A loaf with a shining edge."""
    colour = '#7C2440'
    profile = [(0, 0), (0, .1)] + arc(.42, .1, .42, .3, 180, 0, 14) + [(.84, 0)]
    o = ground(rounded(0, 0, 1.3, .84)) + solid('x', profile, 0, 1.3, colour)
    f = right(1.3)
    o += f.shape([(.05, .1)] + arc(.42, .1, .36, .24, 180, 0, 12), shade(colour, .35))
    o += tube([(0, .84, .1), (1.3, .84, .1)], '#E9DDF0', 3.2) + tube([(0, .79, .21),
                                                                      (1.3, .79, .21)], lite(colour, .3), 2)
    o += left(.84).rect(.5, .035, .5, .035, '#2B1020', .01) + left(.84).disc(1.16, .05, .025, CORAL)
    return o + cable(.52, 1.12, .5, .84, '#2B1020') + wing_pad(.26, 1.06, colour, '#E9DDF0')


def wuu():
    """The controller is a wheel with a screen in it."""
    blue, deep = '#2F6E8E', '#173C55'
    o = (ground(rounded(.42, 0, .9, .5)) + block(.42, 0, 0, .9, .5, .2, blue, .09) +
         left(.5).rect(.52, .08, .5, .04, deep, .01) + left(.5).disc(1.18, .1, .03, TECH))
    o += ground(rounded(.1, .8, .9, .24)) + solid('y', oval(.55, .54, .54), .8, .13, '#F3EDE2')
    f = left(.93)
    o += f.disc(.55, .54, .42, CORAL) + f.disc(.55, .54, .36, deep) + f.rect(.27, .36, .56, .36, SKY, .1)
    o += (f.shape([(.27, .44), (.45, .56), (.6, .45), (.72, .52), (.83, .44), (.83, .4), (.78, .36), (.32, .36),
                   (.27, .4)], LEAF) + f.disc(.7, .64, .05, LAMP))
    return (o + f.rect(.02, .47, .08, .14, CORAL, .03) + f.rect(1, .47, .08, .14, CORAL, .03) +
            f.disc(.45, .26, .03, LAMP) + f.disc(.55, .24, .03, WHITE) + f.disc(.65, .26, .03, LEAF))


def oya():
    """Small enough for a pocket, next to its controller."""
    wood, metal = '#C98B4E', '#F0A63C'
    hexagon = [(.44 + .3 * math.cos(math.radians(a)), .3 + .3 * math.sin(math.radians(a))) for a in range(0, 360, 60)]
    hexagon = soften(hexagon, .05)
    o = (ground(hexagon) + solid('z', hexagon, 0, .1, wood) + solid('z', hexagon, .1, .3, metal) +
         solid('z', hexagon, .4, .07, wood))
    o += top(.47).disc(.44, .3, .13, '#FFF3D8') + top(.47).disc(.44, .3, .07, CORAL)
    return o + wing_pad(.1, .78, metal, '#7A4A22', ('#7A4A22', ) * 4)


def mbox_one():
    """One box, one eye."""
    colour, dark = '#6B4438', '#3A2420'
    o = (ground(rounded(0, 0, .95, .9, .2)) +
         ''.join(block(x, y, 0, .14, .14, .08, dark, .04)
                 for x, y in ((.1, .68), (.72, .1), (.72, .68))) + block(0, 0, .06, .95, .9, .84, colour, .2))
    f = left(.9)
    o += (f.disc(.475, .56, .27, dark) + f.disc(.475, .56, .235, '#FFF6E6') + f.disc(.5, .55, .15, '#F2913D') +
          f.disc(.51, .54, .08, dark) + f.disc(.45, .62, .045, WHITE))
    o += f.rect(.24, .17, .47, .05, dark, .02) + top(.9).grid(.22, .2, .5, .46, 1, 5, dark, .45)
    return o + wing_pad(.14, 1.08, colour, '#FFD9A0')


def playsystem4():
    """Four blocks around a cross of light."""
    colour, light = '#39406E', '#FF9A5C'
    o = (ground(rounded(0, 0, 1.16, 1.06)) + block(0, 0, 0, 1.16, 1.06, .07, shade(colour, .4), .05) +
         block(.03, .03, .07, 1.1, 1, .09, light, .05))
    for x, y, h in ((0, 0, .46), (.63, 0, .32), (0, .58, .32), (.63, .58, .16)):
        o += block(x, y, .1, .53, .48, h, colour, .06)
    o += (top(.56).disc(.265, .24, .13, shade(colour, .35)) + top(.56).disc(.265, .24, .06, light) +
          top(.26).disc(.9, .82, .1, light))
    return o + cable(.5, 1.3, .5, 1.06, NIGHT) + wing_pad(.2, 1.24, colour, light, ('#F7D9C4', ) * 4)


def mbox_next():
    """An arrow that points to what comes next."""
    colour, light = '#5A5074', '#FFE0B0'
    arrow = soften([(0, .26), (.62, .26), (.62, 0), (1.3, .5), (.62, 1), (.62, .74), (0, .74)], .07)
    o = ground(arrow) + solid('z', arrow, 0, .1, '#F2913D') + solid('z', arrow, .1, .3, colour)
    t = top(.4)
    o += ''.join(
        t.line([(x, .36), (x + .18, .5), (x, .64)], c, 6)
        for x, c in ((.12, '#C9702F'), (.34, '#F2913D'), (.56, light)))
    o += t.disc(.98, .5, .09, '#3A2420') + t.disc(.98, .5, .05, light)
    return o + wing_pad(.02, 1.08, colour, light)


def playsystem5():
    """An arch that shelters a glowing core."""
    ivory = '#F5EFE6'
    outer = [(0, 0)] + arc(.5, .55, .5, .5, 180, 0, 18) + [(1, 0)]
    inner = [(.8, 0)] + arc(.5, .55, .3, .3, 0, 180, 14) + [(.2, 0)]
    o = ground(rounded(0, .2, 1, .5))
    back = [(.2, 0)] + arc(.5, .55, .3, .3, 180, 0, 14) + [(.8, 0)]
    o += solid('y', outer, .2, .02, shade(ivory, .2)) + left(.22).shape(back, '#2A1F4E')
    o += solid('z', oval(.5, .42, .17), 0, .62, '#7C5CFF') + solid('z', oval(.5, .42, .17), .62, .03, '#D9CCFF')
    o += solid('y', outer + inner, .22, .4, ivory)
    o += tube([(x, .62, z) for x, z in [(.2, .02)] + arc(.5, .55, .3, .3, 180, 0, 14) + [(.8, .02)]], '#7C5CFF', 2.4)
    return o + wing_pad(.1, .98, ivory, '#5B45B8', ('#7C5CFF', ) * 4)


# --- for the hand
def gameling():
    """As yellow as a duckling, beak included."""
    colour, brown, beak = '#F8CB45', '#7A4A22', '#F0803C'
    outline = [(0, .1)] + arc(.1, .1, .1, .1, 180, 270, 4) + arc(.76, .1, .1, .1, 270, 360, 4) + arc(
        .43, .84, .43, .43, 0, 180, 18)
    o = ground(rounded(0, .1, .86, .26)) + solid('y', outline, .1, .22, colour)
    f = left(.32)
    o += f.rect(.1, .62, .66, .5, '#FFF3D8', .16) + runner(f, .18, .68, .5, .37, '#B7DCA8', '#5F8A5C', '#2F5140')
    o += (f.shape(soften([(.25, .42), (.43, .54), (.61, .42),
                          (.43, .33)], .06), beak) + f.line([(.27, .425), (.59, .425)], brown, 1.8))
    o += f.cross(.2, .2, .095, brown) + f.disc(.52, .19, .062, CORAL) + f.disc(.69, .23, .062, TEAL)
    return o + tube(curve((.2, .3, 1.18), (.0, .3, 1.3), (-.12, .36, 1.1), (-.04, .36, .92)), brown, 3.4)


def vena_gear():
    """Round, with teeth."""
    colour, dark = '#4C6FA8', '#1D2B4A'
    teeth = []
    for i in range(8):
        for offset, r in ((-.3, .58), (-.19, .74), (.19, .74), (.3, .58)):
            a = (i + offset) * math.pi / 4 + math.pi / 8
            teeth.append((.72 + r * math.cos(a), .74 + r * math.sin(a)))
    o = ground(rounded(.2, .12, 1.05, .26)) + solid('y', soften(teeth, .03), .1, .2, colour)
    f = left(.3)
    o += (f.disc(.72, .74, .53, '#6E90C8') + f.rect(.37, .62, .7, .48, dark, .05) +
          hills(f, .42, .67, .6, .38, '#8FD8F0', '#E85D75'))
    return (o + f.cross(.51, .43, .095, dark) +
            ''.join(f.disc(.8 + .11 * i, .38 + .075 * i, .05, c) for i, c in enumerate((LAMP, CORAL, LAMP))))


def gs():
    """Opens like a powder compact, with a screen in either half."""
    colour, dark = '#E4574C', '#7A2530'
    o = ground(oval(.5, .6, .52)) + solid('z', oval(.5, .6, .5), 0, .1, colour)
    t = top(.1)
    o += (t.disc(.5, .6, .4, dark) + t.rect(.24, .42, .52, .36, '#F6E9C9', .06) + t.line([(.32, .68), (.4, .5),
                                                                                          (.5, .66), (.6, .5),
                                                                                          (.68, .6)], '#4D9BE6', 3))
    o += t.disc(.4, .87, .035, CREAM) + t.disc(.5, .89, .035, LAMP) + t.disc(.6, .87, .035, CREAM)
    lid = Face((0, .16, .1), (1, 0, 0), (0, -.2, .94))
    back = poly([lid.at(*p) for p in oval(.5, .5, .51)], shade(colour, .25), 7)
    lid_face = lid.disc(.5, .5, .5, colour) + lid.disc(.5, .5, .4, dark) + hills(lid, .21, .3, .58, .42, '#A8E0F5',
                                                                                 '#5FBF77')
    return (back + lid_face + o + tube([(.42, .14, .1), (.58, .14, .1)], dark, 7) +
            tube([(1.04, 1.06, .03), (.46, 1.24, .03)], dark, 5) + tube([(.62, 1.19, .04),
                                                                         (.5, 1.225, .04)], CREAM, 3))


def pps():
    colour = '#DCE3F2'
    outline = rounded(0, 0, 1.6, .66, .3)
    o = ground(rounded(.1, .1, 1.4, .2)) + solid('y', outline, .1, .13, colour)
    f = left(.23)
    o += f.rect(.33, .07, .94, .52, '#4A4F78', .03) + hills(f, .36, .1, .88, .46, '#7B5CC9', '#F07F5A', '#FFE3A8')
    return (o + f.cross(.17, .38, .085, '#4A4F78') + f.disc(.2, .16, .045, '#8F97BE') +
            buttons(f, 1.43, .38, .036, ('#4A4F78', ) * 4))


def grphone():
    """Its programs hang on it like grapes."""
    o = ground(rounded(0, .1, .7, .18)) + solid('y', rounded(0, 0, .7, 1.28, .2), .1, .1, '#5E3A8C')
    f = left(.2)
    o += f.rect(.05, .05, .6, 1.18, '#F3EAFB', .16)
    rows = ((.84, (.17, .35, .53)), (.66, (.26, .44)), (.48, (.17, .35, .53)), (.3, (.26, .44)))
    colours = iter(('#8E4FC4', CORAL, TEAL, LAMP, '#7A3FB0', TECH, '#8E4FC4', LEAF, BERRY, '#7A3FB0'))
    o += ''.join(f.disc(x, z, .085, next(colours)) for z, xs in rows for x in xs)
    return (o + f.line([(.35, .95), (.38, 1.1)], '#6B8F3A', 3.4) +
            f.shape(soften([(.38, 1.06), (.48, 1.13), (.6, 1.07),
                            (.48, .99)], .06), '#8FBF4F') + f.rect(.27, .14, .16, .035, '#C9B3E0', .015))


def grpad():
    o = ground(rounded(0, .1, 1.05, .2)) + solid('y', rounded(0, 0, 1.05, 1.26, .1), .1, .08, '#6FA64F')
    f = left(.18)
    o += f.rect(.08, .08, .89, 1.1, '#FFF8EC', .04)
    grapes = ((.34, .82), (.52, .84), (.7, .82), (.43, .67), (.61, .67), (.52, .52))
    o += (f.line([(.52, .9), (.55, 1.08)], '#8A6B3A', 3.4) +
          f.shape(soften([(.56, 1.02), (.66, 1.1), (.82, 1.02), (.68, .94)], .06), '#8FBF4F'))
    o += ''.join(
        f.disc(x, z, .105, c) + f.disc(x - .03, z + .035, .025, '#E3CFF5')
        for (x, z), c in zip(grapes, ('#7A3FB0', '#9B5DD0', '#7A3FB0', '#8E4FC4', '#7A3FB0', '#9B5DD0')))
    o += ''.join(f.disc(.2 + .14 * i, .22, .045, c) for i, c in enumerate((CORAL, LAMP, LEAF, TECH)))
    return o + tube([(1.3, .62, .02), (.86, .3, .46)], '#E58B3E', 6) + tube([(.86, .3, .46),
                                                                             (.81, .27, .53)], '#8E4FC4', 5)


def mpad():
    o = ground(rounded(0, .1, 1.3, .9)) + block(0, .42, 0, 1.3, .56, .05, '#D06A32', .05)
    o += top(.05).grid(.08, .48, 1.14, .3, 10, 3, '#FFE3C4', .18, .01) + top(.05).rect(
        .45, .82, .4, .11, '#FFE3C4', .02)
    lid = Face((0, .42, .05), (1, 0, 0), (0, -.2, .86))
    o += (poly([lid.at(*p) for p in rounded(0, 0, 1.3, 1, .05)], shade('#4A3A52', .25), 4) +
          lid.shape(rounded(0, 0, 1.3, 1, .05), '#4A3A52'))
    o += lid.rect(.07, .09, 1.16, .82, '#FFF8EC', .02) + lid.rect(.07, .76, 1.16, .15, '#F2913D', .02)
    o += ''.join(
        lid.rect(.16 + .12 * i, .18, .085, h, c, .01)
        for i, (h, c) in enumerate(((.16, SKY), (.26, LEAF), (.22, LAMP), (.4, CORAL))))
    pie = lambda a, b, c: lid.shape([(.92, .42)] + arc(.92, .42, .22, .22, a, b, 10), c)
    return o + pie(0, 130, '#8E6FD0') + pie(130, 230, LAMP) + pie(230, 360, TEAL)


def swap():
    """The round grips come off and change hands."""
    o = ground(rounded(.05, .1, 1.5, .22)) + solid('y', rounded(.28, .06, 1.04, .7, .05), .1, .11, '#39335A')
    o += runner(left(.21), .5, .12, .6, .58, '#6FD0E6', '#58B368', CORAL)
    for x, colour, ink in ((.26, '#FFB52E', '#7A4E12'), (1.34, '#14B8A6', '#0B5A52')):
        o += solid('y', oval(x, .41, .31), .12, .14, colour)
        o += (left(.26).disc(x, .41, .22, lite(colour, .3)) +
              (left(.26).cross(x, .41, .14, ink) if x < 1 else buttons(left(.26), x, .41, .062, (ink, ) * 4)))
    return o


def visorius():
    """Goggles for other worlds."""
    band = arc(.5, .3, .52, .5, 180, 360, 20)
    o = (ground(rounded(0, .25, 1, .5, .2)) + poly_line([iso(x, y, .42) for x, y in band], '#6B5AA8', 15) +
         poly_line([iso(x, y, .46) for x, y in band], '#8B7AC8', 5))
    visor = soften([(0, .3), (1, .3), (1.04, .62), (.86, .8), (.14, .8), (-.04, .62)], .12)
    o += solid('z', visor, .12, .56, '#3A3168')
    f = left(.8)
    o += (f.rect(.12, .2, .76, .4, '#1B1538', .14) + f.disc(.34, .4, .13, TECH) + f.disc(.66, .4, .13, BERRY) +
          f.disc(.3, .45, .04, WHITE) + f.disc(.62, .45, .04, WHITE))
    return o


def any_platform():
    """Computer, console and handheld side by side."""
    o = (ground(rounded(0, 0, .8, .5)) + block(0, 0, 0, .8, .5, .1, '#EBDCBC', .03) +
         block(.06, .05, .1, .68, .4, .58, '#EBDCBC', .05) + listing(left(.45), .12, .19, .56, .4))
    o += (ground(rounded(.9, .1, .6, .5)) + block(.9, .1, 0, .6, .5, .18, '#4D9BE6', .05) +
          block(1.0, .26, .15, .4, .1, .3, LAMP, .01) + left(.6).disc(1.36, .09, .03, WHITE))
    o += ground(rounded(.95, .84, .42, .14)) + solid('y', rounded(.95, 0, .46, .72, .06), .84, .12, CORAL)
    f = left(.96)
    o += hills(f, 1.0, .36, .36, .29, SKY, LEAF) + f.cross(1.08, .19, .07, CREAM) + f.disc(1.3, .19, .045, CREAM)
    return o + bone_pad(.05, .82, '#8E6FD0', CREAM)


# --- names
EARLY = {'PC': pc, 'G64': g64, 'TES': tes, 'Master V': master_v, 'Gameling': gameling}
LATER = {
    'PC-2': pc2, 'PC-3': pc3, 'Vena Gear': vena_gear, 'Vena Oasis': vena_oasis, 'Super TES': super_tes, 'PlaysystemA':
    playsystem_a, 'Playsystem': playsystem, 'TES 64': tes64, 'DreamVast': dreamvast, 'Playsystem 2': playsystem2,
    'mBox': mbox, 'GameSphere': gamesphere, 'GS': gs, 'PPS': pps, 'mBox 360': mbox360, 'Nuu': nuu, 'Playsystem 3':
    playsystem3, 'grPhone': grphone, 'grPad': grpad, 'mPad': mpad, 'Wuu': wuu, 'OYA': oya, 'mBox One': mbox_one,
    'Playsystem 4': playsystem4, 'Swap': swap, 'visorius': visorius, 'mBox Next': mbox_next, 'Playsystem 5':
    playsystem5, 'any': any_platform,
}


def draw(product):
    return fitted(product())


def pictures():
    return (
        [Picture(f'images/platforms/{name}.svg', partial(draw, product)) for name, product in EARLY.items()] +
        [Picture(f'images/platforms/superb/{name}.svg', partial(draw, product)) for name, product in LATER.items()])
