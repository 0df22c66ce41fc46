"""Things that stand in several offices or come and go: each is a picture of its own, drawn around its anchor."""
import functools

import furniture as f
import labs
from kit import BERRY, box, circ, cyl, ell, iso, n, on_x0, on_y0, path, poly, rect, shade, shadow

PONG = (1.15, 2.0, .72)  # size along x and y, height of the table's top


def pong():
    """Anchor: the table's back corner on the floor."""
    dx, dy, top = PONG
    h, e, white = top - .06, .05, '#EFFFF7'
    o = shadow(0, 0, dx, dy, .17) + f.legs(.12, .1, dx - .24, dy - .2, h, '#E9DDEF') + f.slab(
        0, 0, h, dx, dy, .06, '#5A6DB0', 2)
    z = top + .003
    corners = [iso(e, e, z), iso(dx - e, e, z), iso(dx - e, dy - e, z), iso(e, dy - e, z), iso(e, e, z)]
    o += f.line(corners, white, 1.8, .9) + f.line([iso(dx / 2, e, z), iso(dx / 2, dy - e, z)], white, 1.8, .9)
    a, b = (-.05, dy / 2), (dx + .05, dy / 2)
    o += poly([iso(*a, z), iso(*b, z), iso(b[0], b[1] + .14, z), iso(a[0], a[1] + .14, z)], '#3A1F5C', op=.16)
    o += poly([iso(*a, z), iso(*b, z), iso(*b, z + .17), iso(*a, z + .17)], '#FFFFFF', 1, .78)
    for x, y, turn, c in ((dx * .35, dy * .2, 1, BERRY), (dx * .72, dy * .8, -1, '#2E9C8F')):
        px, py = iso(x, y, z)
        o += ell(px + 1, py + 2, 9, 5.5, '#3A1F5C', .2) + path(f'M{n(px+6*turn)},{n(py+3)} l{8*turn},5', 'none',
                                                               f.WOOD, 3.4) + ell(px, py, 8, 5, c)
    return o


def pong_ball():
    return circ(0, 0, 3.4, '#FFFFFF') + circ(1, 1.2, 2, '#D9D0E6', .6)


def cooler():
    """Anchor: its back corner on the floor."""
    px, py = iso(.2, .2, 1.02)
    o = shadow(0, 0, .4, .4) + box(0, 0, 0, .4, .4, .95, f.LILAC, 3) + on_x0(.1, .62, .2, .16, f.STEEL, 1.5, x=.402)
    o += on_y0(.08, .58, .24, .24, shade(f.LILAC, .16), 1.5, y=.402) + on_y0(
        .12, .7, .05, .06, '#3E8FD0', 0, y=.41) + on_y0(.23, .7, .05, .06, '#E5383B', 0, y=.41)
    return o + cyl(.2, .2, .97, .14, .42, '#7CC7E8', '#B8E4F5') + rect(px - 8, py - 22, 4, 18, 2, '#FFFFFF', .6)


def bubble():
    """Rises in the bottle of the water cooler when a research is finished."""
    return circ(0, 0, 4, '#DFF5FD', .85) + circ(-1.2, -1.3, 1.3, '#FFFFFF')


def aircon():
    """Anchor: the point of the right wall behind its lower left corner."""
    o = on_y0(.05, -.06, 1.05, .3, '#3A1F5C', 4, op=.12) + box(0, 0, 0, 1.1, .24, .3, '#F6F0FA', 3)
    o += on_y0(.1, .05, .9, .05, f.STEEL, 1, y=.245) + on_y0(.1, .2, .16, .03, '#7FE3C4', 0, y=.245)
    return o + f.line([iso(0, .24, .3), iso(1.1, .24, .3)], '#FFFFFF', 1.6, .8)


def breeze(k):
    """Cool air below an air conditioner, one of three moments."""
    o = ''
    for i in range(4):
        x, y = iso(.2 + i * .24, .3, -.06)
        drop = (k * 6 + i * 5) % 18
        o += path(f'M{n(x)},{n(y+drop)} q4,5 0,10 q-4,5 0,9', 'none', '#EAF8FF', 2.2, round(.75 - drop / 30, 2))
    return o


def units(*points):
    return [{'x': round(x / 62.5, 4), 'y': round(-y / 62.5, 4) + 0.} for x, y in points]


# Name: the moments of its movement, and how many of them pass in a second.
PROPS = {
    'pong': ([pong], 0), 'pongBall': ([pong_ball], 0), 'waterCooler': ([cooler], 0), 'waterCoolerBubble':
    ([bubble], 0), 'airCon': ([aircon], 0), 'airConBreeze': ([functools.partial(breeze, k) for k in range(3)], 4),
    'hwLabScreenWall': ([functools.partial(labs.screen_wall, k) for k in range(4)], 2), 'hwLabTv':
    ([functools.partial(labs.tv, k) for k in range(4)], 6), 'printer': ([labs.printer], 0), 'rndPrinterLeftScreen':
    ([functools.partial(labs.printer_screen, 'left', k) for k in range(3)],
     2), 'rndPrinterRightScreen': ([functools.partial(labs.printer_screen, 'right', k) for k in range(3)], 3),
}
# From the anchor: where the ball hits the table, and the way of the bubbles up through the bottle.
PATHS = {
    'pong': units(iso(PONG[0] * .45, .25, PONG[2] + .05), iso(PONG[0] * .55, PONG[1] - .25, PONG[2] + .05)),
    'waterCooler': units(iso(.2, .2, 1.05), iso(.2, .2, 1.36))
}
