"""The player's own consoles: four bodies, each in three variations, and every one with a controller of its kind."""
from functools import partial

from make import Picture
from platforms import CORAL, CREAM, LAMP, LEAF, NIGHT, SKY, buttons, draw, moved
from solids import *


# --- body 1: a cat, with a fish to steer it
def fish(x, y, colour, fin):
    outline = soften(
        moved([(0, .18), (.14, .04), (.34, .02), (.52, .14), (.7, .02), (.7, .34), (.52, .22), (.34, .34),
               (.14, .32)], x, y), .07)
    t = top(.08)
    return (ground(outline) + solid('z', outline, 0, .08, colour) + t.disc(x + .1, y + .15, .028, NIGHT) +
            t.cross(x + .22, y + .18, .055, NIGHT) + t.disc(x + .36, y + .14, .034, fin) +
            t.disc(x + .42, y + .22, .034, fin) + t.line([(x + .6, y + .12), (x + .66, y + .08)], fin, 2) +
            t.line([(x + .6, y + .24), (x + .66, y + .28)], fin, 2))


def ear(x, y, z, colour, inner):
    tip = soften([(x, z), (x + .32, z), (x + .13, z + .33)], .03)
    return (solid('y', tip, y, .1, colour) +
            left(y + .1).shape(soften([(x + .07, z + .03), (x + .23, z + .03), (x + .13, z + .22)], .02), inner))


def cat(fur, inner, light, mark=None, awake=False, collar=None):
    dark = shade(fur, .45)
    o = ground(rounded(0, 0, .98, .98, .2))
    o += block(0, 0, 0, .96, .92, .68, fur, .2)
    if mark == 'stripes':
        o += ''.join(
            top(.68).line([(.12, .2 + .2 * i), (.4, .26 + .2 * i)], dark, 5) +
            right(.96).line([(.2 + .2 * i, .66), (.2 + .2 * i, .4)], dark, 5) for i in range(3))
    if mark == 'patch': o += top(.68).disc(.62, .36, .26, '#E8953F') + right(.96).disc(.62, .34, .15, '#8A7A9E', .12)
    o += tube(curve((1, .3, .12), (1.25, .25, .08), (1.38, .2, .34), (1.3, .2, .62), (1.42, .18, .8)),
              shade('#E8953F' if mark == 'patch' else fur, .12), 11)
    o += ear(.04, .72, .62, fur, inner) + ear(.6, .72, .62, fur if mark != 'patch' else '#E8953F', inner)
    f = left(.92)
    if awake:
        o += ''.join(f.disc(x, .42, .085, light) + f.disc(x + .01, .42, .04, NIGHT, .07) for x in (.27, .69))
    else:
        o += ''.join(f.line(arc(x, .45, .095, .085, 180, 360, 10), light, 4.4) for x in (.26, .7))
    o += f.shape(soften([(.43, .33), (.53, .33), (.48, .28)], .03), CORAL if fur != '#E8953F' else '#7A3A20')
    o += f.rect(.28, .15, .4, .05, dark, .02)  # the mouth takes the discs
    for x, d in ((.2, -1), (.76, 1)):
        o += f.line([(x, .3), (x + .13 * d, .32)], light, 1.8, .7) + f.line([(x, .25),
                                                                             (x + .13 * d, .23)], light, 1.8, .7)
    if collar: o += f.rect(.06, .05, .84, .055, collar, .02) + f.disc(.48, .06, .05, LAMP)
    return o


def cat_console(fur, inner, light, mark, awake, collar, fish_colour, fin):
    return cat(fur, inner, light, mark, awake, collar) + fish(.12, 1.14, fish_colour, fin)


# --- body 2: ready for take-off, with a star to steer it
def star_pad(x, y, colour, ink):
    outline = soften([(x + math.sin(i * math.pi / 5) * r, y - math.cos(i * math.pi / 5) * r)
                      for i, r in enumerate((.36, .2) * 5)], .07)
    t = top(.08)
    return (ground(outline) + solid('z', outline, 0, .08, colour) + t.cross(x - .08, y - .01, .065, ink) +
            t.disc(x + .1, y + .04, .035, CORAL) + t.disc(x + .13, y - .06, .035, TECH))


def fin(angle, colour, cx=.5, cy=.5):
    dx, dy = math.cos(angle), math.sin(angle)
    side = Face((cx, cy, 0), (dx, dy, 0), (0, 0, 1))
    blade = soften([(.2, .62), (.5, .26), (.5, -.02), (.38, .06), (.2, .16)], .05)
    return poly([side.at(*p) for p in blade], shade(colour, .12 + .1 * dx), 4)


def porthole(y, x, z, r, rim):
    return (left(y).disc(x, z, r * 1.35, rim) + left(y).disc(x, z, r, '#22406B') +
            left(y).disc(x - r * .3, z + r * .3, r * .3, SKY))


def rocket(hull, accent, pad, ink):
    o = ground(oval(.5, .5, .36)) + fin(-math.pi * .75, accent) + fin(-math.pi * .25, accent) + fin(
        math.pi * .75, accent)
    o += (solid('z', oval(.5, .5, .2), 0, .12, '#4A3F5E') + solid('z', oval(.5, .5, .27), .1, .82, hull) +
          solid('z', oval(.5, .5, .275), .82, .12, accent))
    o += (cone(.5, .5, .94, .275, .5, accent) + porthole(.775, .5, .62, .12, LAMP) +
          left(.775).rect(.36, .3, .28, .05, shade(hull, .5), .02) + fin(math.pi * .25, accent))
    return o + star_pad(.42, 1.24, pad, ink)


def shuttle(hull, accent, pad, ink):
    """One large tank and two boosters."""
    o = ground(rounded(0, .2, 1.06, .6))
    for x, r, h, c in ((.12, .15, .66, accent), (.52, .26, .86, hull), (.94, .15, .66, accent)):
        y = .5 + (.08 if r < .2 else 0)
        o += (solid('z', oval(x, y, r * .7), 0, .1, '#4A3F5E') + solid('z', oval(x, y, r), .08, h, c) +
              cone(x, y, .08 + h, r, .3 if r < .2 else .44, hull if r < .2 else accent))
        if r > .2: o += porthole(.76, x, .68, .1, LAMP) + left(.76).rect(x - .14, .34, .28, .05, shade(hull, .5), .02)
    return o + star_pad(.34, 1.22, pad, ink)


def saucer(hull, dome, pad, ink):
    legs = ''.join(
        tube([(x, y, .3), (x + (x - .5) * .5, y + (y - .5) * .5, .02)], '#6B5AA8', 5)
        for x, y in ((.2, .6), (.8, .2), (.78, .8)))
    o = (ground(oval(.5, .5, .6)) + legs + solid('z', oval(.5, .5, .34), .2, .1, shade(hull, .45)) +
         solid('z', oval(.5, .5, .62, steps=36), .3, .1, hull))
    o += solid('z', oval(.5, .5, .46), .4, .06, lite(hull, .25))
    o += ''.join(
        top(.4).disc(.5 + .54 * math.cos(a), .5 + .54 * math.sin(a), .042, (LAMP, CORAL, TECH)[i % 3])
        for i, a in enumerate(math.radians(15 * k) for k in range(-2, 10, 2)))
    px, py = iso(.5, .5, .46)
    o += path(
        f'M{px - 31:.1f},{py:.1f} C{px - 31:.1f},{py - 50:.1f} {px + 31:.1f},{py - 50:.1f} {px + 31:.1f},{py:.1f} C{px + 22:.1f},{py + 17:.1f} {px - 22:.1f},{py + 17:.1f} {px - 31:.1f},{py:.1f} Z',
        dome)
    o += (
        circ(px, py - 8, 10, '#58B368') + ell(px - 4, py - 10, 2, 2.8, NIGHT) + ell(px + 4, py - 10, 2, 2.8, NIGHT) +
        path(
            f'M{px - 22:.1f},{py - 12:.1f} C{px - 20:.1f},{py - 24:.1f} {px - 12:.1f},{py - 30:.1f} {px - 6:.1f},{py - 32:.1f}',
            'none', WHITE, 4, .8))
    return o + star_pad(.4, 1.36, pad, ink)


# --- body 3: a toaster that serves games, with a slice to steer it
def slice_outline(x, z, w, h):
    return soften([(x + .03, z), (x + w - .03, z), (x + w - .03, z + h * .62), (x + w + .02, z + h * .8),
                   (x + w * .8, z + h), (x + w * .2, z + h), (x - .02, z + h * .8), (x + .03, z + h * .62)], .07)


def toast(x, y, z, w, h, crumb, crust, face=True):
    o = (solid('y', slice_outline(x, z, w, h), y, .09, crust) +
         left(y + .09).shape(slice_outline(x + .04, z, w - .08, h - .05), crumb))
    f = left(y + .09)
    if face:
        o += (f.disc(x + w * .34, z + h * .62, .028, NIGHT) + f.disc(x + w * .66, z + h * .62, .028, NIGHT) +
              f.line([(x + w * .42, z + h * .5), (x + w * .5, z + h * .45), (x + w * .58, z + h * .5)], NIGHT, 2))
    return o


def toast_pad(x, y, crumb, crust):
    outline = soften(
        moved([(0, .06), (.1, -.02), (.5, -.02), (.6, .06), (.55, .16), (.57, .42), (.03, .42), (.05, .16)], x, y),
        .07)
    inner = [(x + .3 + (a - x - .3) * .84, y + .2 + (b - y - .2) * .8) for a, b in outline]
    t = top(.09)
    return (ground(outline) + solid('z', outline, 0, .09, crust) + t.shape(inner, crumb) +
            t.cross(x + .18, y + .2, .075, crust) + buttons(t, x + .41, y + .2, .034))


def toaster(shell, trim, slots, crumb='#FFE0A6', crust='#B9743A', length=1.15):
    depth = .34 + .22 * slots
    profile = [(0, .08), (0, .44)] + arc(.14, .44, .14, .14, 180, 90, 5) + arc(depth - .14, .44, .14, .14, 90, 0,
                                                                               5) + [(depth, .08)]
    o = (ground(rounded(0, 0, length, depth)) + block(.04, .04, 0, length - .08, depth - .08, .08, trim, .05) +
         solid('x', profile, 0, length, shell))
    for i in range(slots):
        y = .19 + .24 * i
        o += top(.58).rect(.12, y, length - .3, .13, shade(trim, .45), .03)
        o += toast(.2, y + .02, .57, length - .46, .42 + .1 * (i % 2), crumb, crust, i == slots - 1)
    f = right(length)
    o += (f.rect(depth / 2 - .03, .16, .06, .3, shade(shell, .5), .02) +
          solid('y', rounded(length, .34, .1, .07, .02), depth / 2 - .09, .18, trim))
    f = left(depth)
    return (o + f.disc(.2, .26, .075, trim) + f.line([(.2, .26), (.235, .3)], WHITE, 2.6) +
            f.rect(.38, .23, length - .52, .05, trim, .02) +
            ''.join(f.disc(.42 + .13 * i, .36, .03, c) for i, c in enumerate((CORAL, LAMP, LEAF))))


def toaster_console(shell, trim, slots, crumb, crust, length):
    return toaster(shell, trim, slots, crumb, crust, length) + toast_pad(.22, .5 + .22 * slots, crumb, crust)


# --- body 4: a house where games are made, with a key to steer it
def key_pad(x, y, colour, ink):
    bow, t = oval(x + .17, y + .17, .19), top(.08)
    shaft = soften(
        moved([(.28, .09), (.96, .09), (.96, .4), (.82, .4), (.82, .25), (.72, .25), (.72, .36), (.58, .36),
               (.58, .25), (.28, .25)], x, y), .02)
    return (ground(shaft) + ground(bow) + solid('z', shaft, 0, .08, colour) + solid('z', bow, 0, .08, colour) +
            t.cross(x + .17, y + .17, .1, ink) + t.disc(x + .42, y + .17, .035, CORAL) +
            t.disc(x + .53, y + .17, .035, TECH))


def window(face, x, z, w, h, glow='#FFD978', frame=WHITE):
    return (face.rect(x - .025, z - .025, w + .05, h + .05, frame, .01) + face.rect(x, z, w, h, glow, 0) +
            face.line([(x + w / 2, z), (x + w / 2, z + h)], frame, 1.6) + face.line([(x, z + h / 2),
                                                                                     (x + w, z + h / 2)], frame, 1.6))


def gable(x, y, z, w, d, h, wall, roof, over=.07):
    """Walls and a roof whose ridge runs along y."""
    o = solid('y', [(x, z), (x, z + h), (x + w / 2, z + h + w * .42), (x + w, z + h), (x + w, z)], y, d, wall)
    slope = [(x + w / 2, y - over, z + h + w * .42 + .05), (x + w / 2, y + d + over, z + h + w * .42 + .05),
             (x + w + over, y + d + over, z + h - .02), (x + w + over, y - over, z + h - .02)]
    o += poly([iso(*p) for p in slope], shade(roof, .14),
              4)  # wide enough to cover the wall's far corner behind the ridge
    near = [(x - over, y + d + over, z + h - .02), (x + w / 2, y + d + over, z + h + w * .42 + .05),
            (x + w + over, y + d + over, z + h - .02)]
    return o + tube(near, lite(roof, .12), 6)


def garage():
    o = ground(rounded(-.1, -.1, 1.25, 1.2)) + block(-.08, -.08, 0, 1.2, 1.16, .07, '#8FBF5F', .08)
    o += gable(.08, .05, .07, .88, .78, .46, '#F7E3C6', '#D9534F')
    f = left(.83)
    o += (f.rect(.2, .07, .64, .42, '#7A4A22', .02) + f.rect(.24, .07, .56, .36, '#FFD978', .01) +
          f.rect(.24, .36, .56, .07, '#F3EDE2', .01))
    o += (f.rect(.36, .07, .3, .1, '#B0713E', 0) + f.rect(.42, .17, .18, .14, '#3A4A78', .01) +
          f.rect(.445, .195, .13, .09, TECH, 0) + f.disc(.52, .66, .07, SKY) + f.disc(.52, .66, .035, WHITE))
    o += window(right(.96), .3, .2, .26, .2)
    o += block(.98, .86, .07, .1, .1, .12, '#3E8F57', .05) + block(.0, .92, .07, .1, .1, .1, '#3E8F57', .05)
    return o + key_pad(.1, 1.26, LAMP, '#7A4A22')


def castle():
    stone, roof = '#B9B4D6', '#5A6FD8'
    o = ground(rounded(-.05, -.05, 1.15, 1.1)) + block(-.06, -.06, 0, 1.14, 1.1, .08, '#7FB8A0', .1)

    def tower(x, y, r, h, c):
        return solid('z', oval(x, y, r), .08, h, stone) + cone(x, y, .08 + h, r * 1.2, r * 2.1, c)

    o += (tower(.2, .18, .16, .78, roof) + block(.2, .2, .08, .64, .6, .46, stone, .02) +
          ''.join(block(.2 + .14 * i, .7, .54, .08, .1, .09, stone, .01) for i in range(5)) +
          ''.join(block(.76, .2 + .14 * i, .54, .08, .08, .09, stone, .01) for i in range(3)))
    f = left(.8)
    o += (f.shape([(.4, .08), (.4, .3)] + arc(.52, .3, .12, .12, 180, 0, 8) + [(.64, .08)], '#4A3F6B') +
          f.disc(.52, .2, .045, LAMP))
    o += (tower(.86, .24, .15, .66, '#E0559A') + tower(.2, .82, .15, .66, '#E0559A') +
          left(.97).rect(.17, .46, .06, .14, '#FFD978', .02) + left(.39).rect(.83, .5, .06, .12, '#FFD978', .02))
    px, py = iso(.2, .18, 1.23)
    return (o + path(f'M{px:.1f},{py + 6:.1f} L{px:.1f},{py - 14:.1f}', 'none', '#4A3F6B', 2.4) +
            poly([(px, py - 14), (px + 17, py - 9),
                  (px, py - 4)], CORAL, 1) + key_pad(.14, 1.22, '#C9BBE3', '#4A3F6B'))


def lighthouse():
    sea, red = '#4FB0C6', '#E5484D'
    base = oval(.5, .5, .62, steps=36)
    o = (ground(base) + solid('z', base, 0, .09, sea) + top(.09).disc(.5, .5, .5, '#9ADBE3') +
         solid('z', soften([(.12, .3), (.5, .08), (.9, .32), (.86, .74), (.5, .92),
                            (.14, .7)], .1), .09, .1, '#C9A878'))
    for i, c in enumerate((WHITE, red, WHITE, red)):
        r = .27 - .025 * i
        o += solid('z', oval(.5, .5, r), .19 + .22 * i, .22, c if c != WHITE else '#F8F1E6')
    o += (solid('z', oval(.5, .5, .25), 1.07, .05, '#4A3F5E') + solid('z', oval(.5, .5, .15), 1.12, .2, '#FFD978') +
          cone(.5, .5, 1.32, .2, .24, red))
    f = left(.76)
    return (o + f.shape([(.43, .19), (.43, .33)] + arc(.5, .33, .07, .07, 180, 0, 6) + [(.57, .33)], '#4A3F5E') +
            left(.72).rect(.46, .68, .08, .12, '#2C5F8A', .02) + key_pad(.12, 1.24, '#F8F1E6', red))


DESIGNS = {
    (1, 1): partial(cat_console, '#3A3352', '#E88FA8', LAMP, None,
                    False, None, '#F0803C', CREAM), (1, 2): partial(cat_console, '#E8953F', '#F9C9A0', '#FFF3D8',
                                                                    'stripes', True, '#2FA58F', '#4D9BE6', CREAM),
    (1, 3): partial(cat_console, '#F6EFE6', '#F4A9B8', '#6B5A84', 'patch', False, BERRY, '#8ED8D2',
                    CORAL), (2, 1): partial(rocket, '#F6EFE6', '#E5484D', LAMP,
                                            NIGHT), (2, 2): partial(shuttle, '#F3E9D6', '#2FA58F', '#F0803C', NIGHT),
    (2, 3): partial(saucer, '#8E6FD0', '#BDEBF2', '#8FD66B',
                    NIGHT), (3, 1): partial(toaster_console, '#7CCBB8', '#F6EFE0', 1, '#FFE0A6', '#B9743A', 1.1),
    (3, 2): partial(toaster_console, '#F0625A', '#FFF1DC', 2, '#FFE0A6', '#9A5A2C', 1.1), (3, 3):
    partial(toaster_console, '#5C6FC9', '#F7D56A', 2, '#F9A8C4', '#D98A4A', .86), (4, 1): garage, (4, 2): castle,
    (4, 3): lighthouse,
}


def pictures():
    return [
        Picture(f'images/platforms/superb/custom{body}V{variation}.svg', partial(draw, design))
        for (body, variation), design in DESIGNS.items()
    ]
