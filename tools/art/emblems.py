"""The maker's sign and the few single pictures that news show."""
from make import Picture
from solids import *


def corvalen():
    """A raven on a control cross, before the moon."""
    night, lamp = INK, '#FFC14D'
    body_shape = ('M30,84 C40,80 46,70 48,58 C49,43 59,33 72,34 C78,34.5 83,38 86,43 C93,45 99,48 104,53 '
                  'C97,54 91,55 86,56 C86,72 76,86 60,88 C50,90 38,96 24,95 C28,92 30,88 30,84 Z')
    wing = 'M70,60 C66,74 54,84 36,89 C46,91 64,89 72,78 C76,72 75,64 70,60 Z'
    o = circ(64, 54, 50, lamp) + circ(64, 54, 41, lite(lamp, .45), .6)
    o += path(body_shape, night) + path(wing, PLUM) + circ(77, 45, 3.4, lamp)
    o += path('M60,87 V94 M69,84 V94', 'none', night, 3)
    o += (rect(40, 93, 48, 11, 4, BERRY) + rect(58.5, 86 + 3, 11, 23, 4, BERRY)
          + rect(58.5, 101, 11, 11, 4, shade(BERRY, .2), .5))
    return document(o, 128, 128)


def cake():
    o = (ground(oval(.5, .5, .62)) + solid('z', oval(.5, .5, .6, steps=36), 0, .05, '#C9BBE3')
         + solid('z', oval(.5, .5, .46, steps=36), .05, .2, '#8A5236'))
    o += (solid('z', oval(.5, .5, .46, steps=36), .25, .05, '#FFF3D8')
          + solid('z', oval(.5, .5, .46, steps=36), .3, .2, '#8A5236')
          + solid('z', oval(.5, .5, .47, steps=36), .5, .07, '#F48FB1'))
    px, py = iso(.5, .5, .5)
    r = .47 * U * 1.414
    for i in range(9):  # icing runs down
        a = math.radians(12 + i * 19.5)
        x, y = px + math.cos(a) * r * .985, py + math.sin(a) * r * .49
        o += path(f'M{x:.1f},{y - 3:.1f} L{x:.1f},{y + 3 + (i * 5) % 7:.1f}', 'none', shade('#F48FB1', .14 * max(0, math.cos(a))), 7)
    for i in range(7):
        a = math.radians(i * 360 / 7 + 10)
        o += ball(.5 + .35 * math.cos(a), .5 + .35 * math.sin(a), .61, .05, '#D8324F')
    o += block(.47, .47, .57, .06, .06, .26, '#7CC8EC', .03)
    px, py = iso(.5, .5, .93)
    return fitted(o + path(f'M{px},{py - 9} C{px + 7},{py} {px + 5},{py + 7} {px},{py + 7} C{px - 5},{py + 7} {px - 7},{py} {px},{py - 9} Z', '#FFC14D'))


def boost():
    """A mug of lightning."""
    mug, lamp = '#E8327C', '#FFC14D'
    o = ground(oval(.5, .5, .42))
    px, py = iso(.5, .5, .42)
    o += poly_line(arc(px + 38, py, 19, 20, -90, 90, 14), shade(mug, .25), 9)
    o += (solid('z', oval(.5, .5, .4, steps=36), 0, .84, mug) + top(.84).disc(.5, .5, .345, '#5A2F22')
          + top(.84).disc(.47, .47, .2, '#8A5236'))
    bolt = [(2, -24), (-15, 5), (-3, 5), (-7, 26), (13, -5), (1, -5), (8, -24)]
    o += poly([(px - 5 + x, py + 17 + y) for x, y in bolt], lamp, 3)
    for dx, h in ((-16, 26), (2, 36), (20, 24)):
        x, y = px + dx, py - 38
        o += path(f'M{x},{y} C{x - 9},{y - h * .3:.1f} {x + 9},{y - h * .6:.1f} {x},{y - h}', 'none', lamp, 5, .9)
    return fitted(o)


def pictures():
    return [Picture('images/corvalen.svg', corvalen), Picture('images/misc/cake.svg', cake), Picture('images/misc/boost.svg', boost)]
