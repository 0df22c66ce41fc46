"""The founder at work, for pictures outside the office: from behind and under a hood, so that every player may be this one."""
import math

from hair import headphones
from kit import g, lite, n, path, shade
from motion import HOME_BACK
from puppet import View, chair, held, trousers
from wardrobe import TOPS, TROUSERS, blouse

HOOD = 'M-21,-3 C-22,-19 -12,-26 1,-26 C15,-26 23,-18 22.5,-3 C22,7 19,11 23,20 C17,30 -12,31 -20,21 C-15,12 -20,7 -21,-3 Z'
HOOD_SHADE = 'M8,-25.2 C18,-22 23,-15 22.5,-3 C22,7 19,11 23,20 C19,26 11,28.4 2,28.2 C14,18 19,-6 8,-25.2 Z'
GLOVES = '#FFB13D'


class Behind(View):
    """At eye level, from the street."""
    yaw, pitch = math.radians(24), .24


def hood(colour):
    o = path(HOOD, colour) + path(HOOD_SHADE, shade(colour, .18)) + path('M-15,13.5 C-8,19 10,19.4 18,12.6', 'none',
                                                                         shade(colour, .26), 2.6)
    return o + path('M-12,-17 C-8,-21 -2,-23 4,-22.4', 'none', lite(colour, .25), 2.6, .8)


def founder(x, y, scale):
    view = Behind(HOME_BACK, False)
    head = view.at(*HOME_BACK.head)
    o = chair(view) + trousers(view, **TROUSERS[1]) + held(view, GLOVES, False) + blouse(view, 1)
    o += g(None, hood(TOPS[1][1]), headphones(False, '#FFB13D'), t=f'translate({n(head[0])},{n(head[1])})')
    return g(None, o, t=f'translate({n(x)},{n(y)}) scale({scale})')
