"""The maker's sign and the few single pictures that news show."""
from functools import partial

from consoles import gable, window
from make import Picture
from messages import cat_head
from platforms import LEAF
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
    o += (rect(40, 93, 48, 11, 4, BERRY) + rect(58.5, 86 + 3, 11, 23, 4, BERRY) +
          rect(58.5, 101, 11, 11, 4, shade(BERRY, .2), .5))
    return document(o, 128, 128)


def cake():
    o = (ground(oval(.5, .5, .62)) + solid('z', oval(.5, .5, .6, steps=36), 0, .05, '#C9BBE3') +
         solid('z', oval(.5, .5, .46, steps=36), .05, .2, '#8A5236'))
    o += (solid('z', oval(.5, .5, .46, steps=36), .25, .05, '#FFF3D8') +
          solid('z', oval(.5, .5, .46, steps=36), .3, .2, '#8A5236') +
          solid('z', oval(.5, .5, .47, steps=36), .5, .07, '#F48FB1'))
    px, py = iso(.5, .5, .5)
    r = .47 * U * 1.414
    for i in range(9):  # icing runs down
        a = math.radians(12 + i * 19.5)
        x, y = px + math.cos(a) * r * .985, py + math.sin(a) * r * .49
        o += path(f'M{x:.1f},{y - 3:.1f} L{x:.1f},{y + 3 + (i * 5) % 7:.1f}', 'none',
                  shade('#F48FB1', .14 * max(0, math.cos(a))), 7)
    for i in range(7):
        a = math.radians(i * 360 / 7 + 10)
        o += ball(.5 + .35 * math.cos(a), .5 + .35 * math.sin(a), .61, .05, '#D8324F')
    o += block(.47, .47, .57, .06, .06, .26, '#7CC8EC', .03)
    px, py = iso(.5, .5, .93)
    return fitted(o + path(
        f'M{px},{py - 9} C{px + 7},{py} {px + 5},{py + 7} {px},{py + 7} C{px - 5},{py + 7} {px - 7},{py} {px},{py - 9} Z',
        '#FFC14D'))


def boost():
    """A mug of lightning."""
    mug, lamp = '#E8327C', '#FFC14D'
    o = ground(oval(.5, .5, .42))
    px, py = iso(.5, .5, .42)
    o += poly_line(arc(px + 38, py, 19, 20, -90, 90, 14), shade(mug, .25), 9)
    o += (solid('z', oval(.5, .5, .4, steps=36), 0, .84, mug) + top(.84).disc(.5, .5, .345, '#5A2F22') +
          top(.84).disc(.47, .47, .2, '#8A5236'))
    bolt = [(2, -24), (-15, 5), (-3, 5), (-7, 26), (13, -5), (1, -5), (8, -24)]
    o += poly([(px - 5 + x, py + 17 + y) for x, y in bolt], lamp, 3)
    for dx, h in ((-16, 26), (2, 36), (20, 24)):
        x, y = px + dx, py - 38
        o += path(f'M{x},{y} C{x - 9},{y - h * .3:.1f} {x + 9},{y - h * .6:.1f} {x},{y - h}', 'none', lamp, 5, .9)
    return fitted(o)


# The game's name on the keys of a keyboard: letter, colour, turn, drop
KEYS = (('L', '#E8573F', -5, 6), ('U', '#F0A63C', 3, 0), ('D', '#2FA56B', -2, 7), ('M', '#3E8FD0', 4, 1),
        ('O', BERRY, -4, 6), ('R', '#8E6FD0', 3, 0), ('A', '#2FA58F', 5, 8))


def key(letter, colour, turn, x=62, y=64):
    cap = (lifted('chip', rect(-45, -41, 90, 98, 22, shade(colour, .45))) + rect(-45, -45, 90, 92, 22, colour) +
           rect(-35, -40, 70, 74, 16, lite(colour, .22)) + text(0, 20, letter, 66, WHITE, 700, 'middle'))
    return g(None, cap, t=f'translate({x},{y}) rotate({turn})')


def ludmora():
    return document(
        ''.join(
            key(letter, colour, turn, 62 + i * 98, 64 + drop) for i, (letter, colour, turn, drop) in enumerate(KEYS)),
        712, 144)


def single_key(i):
    return document(key(*KEYS[i][:3]), 124, 136)


def program_icon():
    """The office cat on the title's first key, for the window and the task bar."""
    colour = KEYS[0][1]
    cap = rect(0, 0, 128, 128, 28, shade(colour, .3)) + rect(0, 0, 128, 118, 28, colour) + rect(
        10, 7, 108, 97, 20, lite(colour, .22))
    return document(cap + g(None, cat_head(), t='translate(64,65) rotate(-6)'), 128, 128)


def windows(face, x, z, w, h, columns, rows, glow='#FFD978', dark='#5B7FB5'):
    return face.grid(x, z, w, h, columns, rows, lambda i, k: glow if (i * 2 + k * 3) % 5 < 3 else dark, .3, .01)


def office(level):
    """The company's home, from the garage to the headquarters."""
    grass = '#8FBF5F'
    o = ground(rounded(-.12, -.12, 1.3, 1.3)) + block(-.1, -.1, 0, 1.24, 1.24, .06, grass, .1)
    if level == 1:
        o += gable(.14, .14, .06, .8, .72, .4, '#E9A583', '#6B5AA8') + left(.86).rect(
            .26, .06, .56, .36, '#FFF3D8', .01)
        o += (
            ''.join(left(.86).line([(.26, .06 + .09 * i), (.82, .06 + .09 * i)], '#C9A878', 1.6)
                    for i in (1, 2, 3)) + window(right(.94), .34, .2, .26, .18))
    elif level == 2:
        o += block(.1, .1, .06, .88, .84, .62, '#F0C08A', .03) + block(.06, .06, .68, .96, .92, .07, '#C8643F', .03)
        o += (windows(left(.94), .14, .38, .8, .22, 4, 1) + windows(right(.98), .14, .38, .76, .22, 4, 1) +
              left(.94).rect(.42, .06, .22, .26, '#7A4A22', .01) + left(.94).rect(.7, .12, .22, .18, '#FFD978', .01))
    elif level == 3:
        o += (block(.08, .08, .06, .9, .44, 1.04, '#7FB8D8', .03) + windows(right(.98), .12, .2, .36, .82, 2, 4) +
              windows(left(.52), .14, .74, .78, .3, 5, 2))
        o += (block(.08, .5, .06, .9, .46, .56, '#F3EDE2', .03) + windows(left(.96), .14, .2, .5, .34, 3, 2) +
              windows(right(.98), .56, .2, .34, .34, 2, 2) + left(.96).rect(.72, .06, .2, .28, '#2F6E8E', .01))
        o += top(.62).rect(.14, .56, .3, .3, grass, .04) + top(1.1).rect(.2, .18, .34, .2, '#5B7FB5', .02)
    else:
        o += (block(.3, .1, .06, .46, .46, 1.5, '#8E6FD0', .05) + windows(left(.56), .36, .5, .34, 1, 3, 7) +
              windows(right(.76), .16, .5, .34, 1, 3, 7))
        o += (block(.04, .56, .06, .44, .44, .46, '#F3EDE2', .03) + windows(left(1), .1, .2, .32, .22, 2, 1, TECH) +
              block(.62, .56, .06, .44, .44, .46, '#F3EDE2', .03) + windows(left(1), .68, .2, .32, .22, 2, 1, LEAF))
        o += (windows(right(1.06), .62, .2, .32, .22, 2, 1, LEAF) + solid('z', oval(.26, .78, .17), .52, .08, TECH) +
              solid('z', oval(.84, .78, .17), .52, .08, LEAF))
        px, py = iso(.53, .33, 1.56)
        o += poly_line([(px, py), (px, py - 24)], PLUM, 3) + poly([(px, py - 25), (px + 22, py - 18),
                                                                   (px, py - 11)], BERRY, 2)
    return fitted(o)


def pictures():
    return [
        Picture('images/corvalen.svg', corvalen),
        Picture('images/misc/cake.svg', cake),
        Picture('images/misc/boost.svg', boost),
        Picture('images/ludmora.svg', ludmora),
        Picture('images/icon.svg', program_icon),
        *(Picture(f'images/title/key{i + 1}.svg', partial(single_key, i)) for i in range(len(KEYS))),
        *(Picture(f'icons/icon_office{level}.svg', partial(office, level)) for level in (1, 2, 3, 4))
    ]
