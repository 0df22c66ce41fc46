"""Desks with their computers, placed by the seats: all offices share these distances."""
import functools
from typing import NamedTuple

import furniture as f
from kit import BERRY, box, flat, iso, lite, on_x0, shade

DEPTH, WIDTH = .93, 1.9  # of a desk
REACH = .58  # from the seat to the edge of the desk
HEAD_ROOM = 99  # pixels from the floor under a seat up to the point where its member is placed


class Seat(NamedTuple):
    x: float
    y: float
    back: bool  # turns the back to the viewer (faces north-west); otherwise faces the viewer (south-east)


def pair(x, y):
    """Two seats at desks that stand back to back around (x, y): first the one that turns its back to us."""
    return Seat(x + 1.525, y, True), Seat(x - 1.525, y, False)


def desk(seat, c=f.WOOD, **look):
    x = seat.x - REACH - DEPTH if seat.back else seat.x + REACH
    return f.desk(x, seat.y - WIDTH / 2, DEPTH, WIDTH, c, drawers=seat.back, **look)


# --- computers, drawn around the floor point of their seat
def monitor_back_crt(x, y, z=f.DESK_TOP, c='#CBC0DC', logo=BERRY):
    """A chunky monitor seen from behind."""
    o = box(x + .08, y + .17, z, .34, .5, .07, shade(c, .12)) + box(x, y, z + .07, .16, .84, .66, lite(c, .06), 3)
    o += box(x + .16, y + .09, z + .12, .28, .66, .5, shade(c, .05), 4, right=shade(c, .12))
    for i in range(4):
        o += on_x0(y + .2, z + .22 + i * .08, .44, .03, shade(c, .3), 1, x=x + .445)
    return o + flat(x + .2, y + .16, .17, .17, logo, z + .625) + flat(x + .22, y + .46, .17, .17, '#FFC14D', z + .625)


STYLES = {  # monitor towards us, its glass, monitor from behind, how far each stands from the seat
    'crt': (f.crt, f.CRT_GLASS, monitor_back_crt, -1.50, 1.04),
    'flat': (f.screen_front, f.FLAT_GLASS, f.screen_back, -1.38, 1.10),
    'dark': (functools.partial(f.screen_front, c='#564786'), f.FLAT_GLASS, functools.partial(f.screen_back, c='#6A5A9C'), -1.38, 1.10),
}


def computer(style, back, seed=1, logo=BERRY, things=''):
    """What covers whoever faces us, or lies before whoever turns the back; things: letters for what else is there."""
    front, _, behind, near, far = STYLES[style]
    extras = {
        'm': lambda x: f.mug(x, .66, c=logo), 'p': lambda x: f.papers(x, .45), 'c':
        lambda x: f.cactus(x - .09, -.65, f.DESK_TOP, .32, logo), 'l': lambda x: f.lamp(x - .3, .78, c=logo)
    }
    if back:
        o = (extras['c'](-1.2) if 'c' in things else '') + front(near, -.45, seed=seed) + f.keyboard(-.90, -.22)
        return o + ''.join(extras[k](-.9) for k in things if k in 'mpl')
    return behind(far, -.42, logo=logo)


def keyboard(things='', c='#EFE3F2'):
    """Lies under the hands of whoever faces us."""
    o = f.keyboard(.67, -.31, c=c) + f.mouse(.78, -.5, c=c)
    return o + (f.mug(.8, .62, c='#2E9C8F') if 'm' in things else '') + (f.papers(.7, .45) if 'p' in things else '')


def glass(style):
    """The corners of the screen that we see, from the floor point of the seat: top left, top right, bottom left."""
    _, (dx, dy, dz, w, h), _, near, _ = STYLES[style]
    x, y, z = near + dx, -.45 + dy, f.DESK_TOP + dz
    return iso(x, y + w, z + h), iso(x, y, z + h), iso(x, y + w, z)
