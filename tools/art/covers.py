"""The boxes that the company's games are sold in: one for each genre, and an emblem for each topic to lie upon them."""
import math
from functools import partial

import gallery
import icons
from forms import sized
from kit import *
from make import Picture

WIDTH, HEIGHT, SPINE, STRIP = 304, 430, 19, 44
MARGIN = 32  # for the spine and the shadow
UNKNOWN = '#B9A9CC'  # a game without a genre


def rays(x, y, colour):
    turns = [(math.radians(a - 5), math.radians(a + 10)) for a in range(0, 360, 30)]
    return ''.join(
        poly([(x, y), *((x + math.cos(t) * 420, y + math.sin(t) * 420) for t in turn)], lite(colour, .35), op=.42)
        for turn in turns)


def front(colour):
    x, y = WIDTH / 2, HEIGHT * .47
    inside = (rect(0, 0, WIDTH, HEIGHT, 0, colour) + rays(x, y, colour) + circ(x, y, 104, lite(colour, .55), .5) +
              rect(0, 0, WIDTH, STRIP, 0, INK) + icon('gamepad-variant', 27, STRIP / 2, 26, '#FFC14D') +
              path(f'M{WIDTH - 70},{STRIP} L{WIDTH},{STRIP + 70} V{STRIP} Z', WHITE, op=.16))
    return f'<clipPath id="front">{rect(0, 0, WIDTH, HEIGHT, 12, WHITE)}</clipPath>' + g(
        None, inside, extra='clip-path="url(#front)"')


def box(colour):
    dark = shade(colour, .5)
    spine = path(f'M0,4 L{-SPINE},{SPINE} V{HEIGHT - SPINE * .3} L0,{HEIGHT - 2} Z', dark, dark, 3)
    shadow = lifted('card', rect(-SPINE + 6, 6, WIDTH + SPINE - 8, HEIGHT - 10, 12, dark))
    return document(shadow + spine + front(colour),
                    WIDTH + 2 * MARGIN,
                    HEIGHT + 2 * MARGIN,
                    origin=(-MARGIN, -MARGIN))


def emblem(draw, colour):
    stars = ((-52, -30, 2), (-30, 50, 2.5), (44, -48, 2), (60, 20, 2.6), (-64, 14, 1.6), (10, -68, 1.8), (24, 62,
                                                                                                          1.8))
    glow = lite(colour, .5) if draw else colour  # the question mark is too thin to hide one
    light = (
        f'<defs><radialGradient id="sky" cx=".5" cy=".42"><stop offset="0" stop-color="{glow}"/><stop offset=".55" stop-color="{colour}"/>'
        f'<stop offset="1" stop-color="{mix(colour, INK, .5)}"/></radialGradient></defs>')
    sky = light + circ(0, 0, 84, '#FFF8EC') + circ(0, 0, 79, 'url(#sky)') + ''.join(
        circ(x, y, r, '#FFE9C8', .9) for x, y, r in stars)
    picture = sized(draw(), 0, 0, 112) if draw else icon('help', 0, 0, 104, UNKNOWN)
    return document(sky + picture, 170, 170, origin=(-85, -85))


def pictures():
    genres = {name: colour for name, (_, colour) in gallery.GENRES.items()} | {'none': UNKNOWN}
    topics = icons.topics() | {'none': (None, INK)}
    return ([Picture(f'images/covers/box_{name}.svg', partial(box, colour)) for name, colour in genres.items()] +
            [Picture(f'images/covers/cover_{name}.svg', partial(emblem, *look)) for name, look in topics.items()])
