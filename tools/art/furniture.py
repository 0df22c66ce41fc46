"""Furniture and walls on the 2:1 grid: x runs to the lower right, y to the lower left, z up; a tile is one unit."""
import math
import random

import light
from kit import (BERRY, INK, PAPER, PLUM, U, box, circ, cyl, ell, flat, g, iso, isoell, lite, mix, n, on_x0, on_y0,
                 path, poly, pts, rect, shade, shadow)

WOOD, WALNUT, STEEL, LINEN, LILAC = '#D9935B', '#A9653F', '#B9AED0', '#F7E7CF', '#F3EAF6'
DESK_TOP = .87


def line(points, colour, width, op=None, extra=''):
    return path('M' + ' L'.join(pts([p]) for p in points), 'none', colour, width, op, extra)


def edge(x, y, z, dx, dy, c, width=1.3):
    """The thin light that catches the near edges of a slab's top."""
    return line([iso(x, y + dy, z), iso(x + dx, y + dy, z), iso(x + dx, y, z)], lite(c, .62), width, .75)


def slab(x, y, z, dx, dy, dz, c, r=2.4):
    return box(x, y, z, dx, dy, dz, c, r) + edge(x, y, z + dz, dx, dy, c)


def legs(x, y, dx, dy, h, c, t=.07, z=0):
    return ''.join(
        box(px, py, z, t, t, h, c, .6)
        for px, py in ((x, y), (x + dx - t, y), (x, y + dy - t), (x + dx - t, y + dy - t)))


# --- desks and what stands on them
def desk(x, y, dx=.95, dy=1.9, c=WOOD, leg=PLUM, drawers=True):
    h = DESK_TOP - .07
    o = shadow(x, y, dx, dy, .17) + legs(x + .04, y + .04, dx - .08, dy - .08, h, leg)
    if drawers:
        o += box(x + .1, y + dy - .52, .12, dx - .2, .46, h - .12, lite(c, .1))
        for z in (.18, .47):
            o += on_x0(y + dy - .47, z, .36, .22, lite(c, .3), 1, x=x + dx - .1) + on_x0(
                y + dy - .34, z + .1, .1, .03, WALNUT, 1, x=x + dx - .1)
    else:
        o += on_y0(x + .1, .34, dx - .2, h - .38, shade(c, .24), 1, y=y + dy - .1)
    return o + slab(x, y, h, dx, dy, .07, c)


def keyboard(x, y, z=DESK_TOP, c='#EFE3F2'):
    o = box(x, y, z, .24, .62, .035, c, 1)
    for i in range(3):
        o += line([iso(x + .05 + i * .065, y + .06, z + .036),
                   iso(x + .05 + i * .065, y + .56, z + .036)], mix(c, PLUM, .3), 2.6, .9,
                  'stroke-dasharray="3.4 2.6" style="stroke-linecap:butt"')
    return o


def mouse(x, y, z=DESK_TOP, c='#EFE3F2'):
    px, py = iso(x, y, z)
    return ell(px + 1, py + 1, 6, 3.6, PLUM, .25) + ell(px, py - 1, 5.5, 3.6, c)


def mug(x, y, z=DESK_TOP, c=BERRY):
    px, py = iso(x, y, z)
    return (ell(px + 2, py + 1.5, 8, 4, PLUM, .2) +
            path(f'M{n(px+5)},{n(py-8)} q7,0 6,4 q-1,3 -6,3', 'none', shade(c, .2), 2) +
            cyl(x, y, z, .058, .15, c, '#6B3A32'))


def papers(x, y, z=DESK_TOP):
    o = flat(x + .03, y + .05, .3, .3, '#E9D6BE', z + .002) + flat(x, y, .3, .3, PAPER, z + .006)
    for i in range(3):
        o += line(
            [iso(x + .07 + i * .07, y + .05, z + .008),
             iso(x + .07 + i * .07, y + .24 - .05 * (i == 2), z + .008)], STEEL, 1.4)
    return o


def books(x, y, z, colours=('#2E9C8F', '#FFC14D', '#D9583B')):
    return ''.join(
        box(x + .02 * (i % 2), y + .03 * (i % 2), z + i * .075, .26, .36, .07, c, .8, left=lite(c, .05))
        for i, c in enumerate(colours))


def code(x, y, z, w, h, rows=6, seed=1, colours=('#7FE3C4', '#FFD37A', '#F58BB4', '#FFFFFF', '#8FC3F0')):
    """Lines of coloured text on a screen that looks at the viewer's right."""
    r, o = random.Random(seed), ''
    for i in range(rows):
        indent = r.choice((0, .06, .12)) + .06
        length = r.uniform(.2, .9) * (w - indent - .08)
        zz = z + h - (i + .8) * h / (rows + .4)
        o += line([iso(x, y + w - indent, zz), iso(x, y + w - indent - length, zz)], r.choice(colours), 2.3)
    return o


def crt(x, y, z=DESK_TOP, c='#EBDCC8', seed=3):
    """A chunky monitor whose screen looks at the viewer's right, towards a seat at its +x side."""
    o = box(x + .05, y + .17, z, .5, .56, .07, shade(c, .12)) + box(x, y + .06, z + .09, .36, .78, .62, shade(c, .06),
                                                                    3)
    for i in range(4):
        o += on_y0(x + .05 + i * .07, z + .2, .03, .36, shade(c, .26), 1, y=y + .845)
    o += box(x + .36, y, z + .07, .2, .9, .74, c, 3.4) + on_x0(y + .09, z + .19, .72, .52, INK, 4, x=x + .565)
    o += on_x0(y + .12, z + .22, .66, .46, '#2D5C86', 2, x=x + .57) + circ(*iso(x + .575, y + .1, z + .12), 1.8,
                                                                           '#7FE3C4')
    return o + code(x + .575, y + .12, z + .22, .66, .46, 5, seed)


CRT_GLASS = (.57, .12, .22, .66, .46)  # x, y, z from the monitor's corner on the table, then width and height
FLAT_GLASS = (.125, .02, .22, .88, .52)


def screen_front(x, y, z=DESK_TOP, c=LILAC, seed=1):
    """A flat monitor that looks at the viewer's right."""
    o = isoell(x + .12, y + .46, z, .17, PLUM, .18) + isoell(x + .1, y + .45, z, .13, shade(c, .2))
    o += box(x + .08, y + .41, z, .05, .08, .22, shade(c, .2), 1) + box(x + .06, y - .02, z + .18, .06, .96, .6, c,
                                                                        2.6)
    o += on_x0(y + .02, z + .22, .88, .52, '#2C3E78', 2, x=x + .125)
    o += poly([iso(x + .126, y + .02, z + .74),
               iso(x + .126, y + .34, z + .74),
               iso(x + .126, y + .02, z + .44)],
              '#FFFFFF',
              op=.08)
    return o + code(x + .13, y + .03, z + .22, .86, .52, 6, seed)


def screen_back(x, y, z=DESK_TOP, c=LILAC, logo=BERRY):
    """The same monitor seen from behind: it stands between the viewer and whoever works at it."""
    o = isoell(x + .09, y + .46, z, .17, PLUM, .18) + isoell(x + .05, y + .45, z, .13, shade(c, .2))
    o += box(x + .04, y + .41, z, .05, .08, .22, shade(c, .25), 1) + box(
        x, y, z + .18, .06, .9, .54, shade(c, .04), 2.6, right=shade(c, .1))
    px, py = iso(x + .062, y + .45, z + .47)
    return o + ell(px, py, 4.2, 5, logo, .9) + line(
        [iso(x + .062, y + .84, z + .68), iso(x + .062, y + .06, z + .68)], lite(c, .5), 1.6, .8)


def lamp(x, y, z=DESK_TOP, c=BERRY):
    a, b, e = iso(x, y, z), iso(x - .02, y - .02, z + .5), iso(x + .18, y + .12, z + .74)
    o = isoell(x, y, z + .02, .09, shade(c, .2)) + line([a, b, e], shade(c, .25), 3)
    return o + path(f'M{n(e[0]-11)},{n(e[1]+7)} L{n(e[0]-4)},{n(e[1]-6)} L{n(e[0]+5)},{n(e[1]-6)} L{n(e[0]+12)},{n(e[1]+7)} Z', c, c, 3) \
        + ell(e[0]+.5, e[1]+8, 11.5, 4, '#FFF0B8')


# --- plants
def _leaf(px, py, angle, length, width, c):
    r = math.radians(angle)
    tx, ty = px + math.sin(r) * length, py - math.cos(r) * length
    nx, ny = math.cos(r) * width, math.sin(r) * width
    mx, my = (px + tx) / 2, (py + ty) / 2
    return (path(
        f'M{n(px)},{n(py+3)} Q{n(mx-nx)},{n(my-ny)} {n(tx)},{n(ty)} Q{n(mx+nx)},{n(my+ny)} {n(px)},{n(py+3)} Z', c) +
            path(f'M{n(px)},{n(py)} L{n(px+(tx-px)*.85)},{n(py+(ty-py)*.85)}', 'none', lite(c, .2), 1, .6))


def pot(px, py, s, c, height=28):
    h = height * s
    o = path(
        f'M{n(px-14*s)},{n(py-h)} L{n(px+14*s)},{n(py-h)} L{n(px+10*s)},{n(py)} Q{n(px)},{n(py+6*s)} {n(px-10*s)},{n(py)} Z',
        c, c, 2)
    o += path(
        f'M{n(px+2*s)},{n(py-h)} L{n(px+14*s)},{n(py-h)} L{n(px+10*s)},{n(py)} Q{n(px+6*s)},{n(py+3*s)} {n(px+2*s)},{n(py+3*s)} Z',
        shade(c, .2))
    return o + rect(px - 16 * s, py - h - 4 * s, 32 * s, 7 * s, 3 * s, lite(c, .2))


def plant(x, y, z=0, s=1., c='#E77A5B', leaf='#4E9A6B'):
    px, py = iso(x, y, z)
    o = ell(px + 4 * s, py + 2, 22 * s, 9 * s, '#3A1F5C', .17) if z == 0 else ell(px + 1, py + 1, 13 * s, 6 *
                                                                                  s, '#3A1F5C', .17)
    for angle, length, dark in ((-62, 40, .25), (-34, 52, .1), (60, 38, .3), (34, 50, .2), (-12, 62, 0),
                                (12, 58, .12), (-48, 30, 0), (46, 30, .05)):
        o += _leaf(px, py - 26 * s, angle, length * s, 9 * s, shade(leaf, dark))
    return o + pot(px, py, s, c)


def tree(x, y, s=1., c='#5B4A86', leaf='#4E9A6B'):
    """A tall indoor fig with a bare stem."""
    px, py = iso(x, y)
    o = ell(px + 6 * s, py + 3, 30 * s, 12 * s, '#3A1F5C', .17) + path(
        f'M{n(px)},{n(py-24*s)} q{n(-5*s)},{n(-34*s)} {n(2*s)},{n(-66*s)}', 'none', WALNUT, 4.5 * s)
    for dx, dy, r, k in ((-17, -84, 19, .22), (17, -80, 19, .3), (0, -108, 21, .08), (-13, -104, 15, .02),
                         (3, -84, 20, .14), (12, -108, 13, .16)):
        o += ell(px + dx * s, py + dy * s, r * s, r * .92 * s, shade(leaf, k))
    for dx, dy in ((-20, -92), (-8, -112), (4, -96), (14, -88), (-6, -84), (8, -116)):
        o += path(f'M{n(px+dx*s)},{n(py+dy*s)} q{n(5*s)},{n(-5*s)} {n(10*s)},{n(-1*s)}', 'none', lite(leaf, .28),
                  2 * s, .8)
    return o + pot(px, py, s * 1.1, c, 24)


def cactus(x, y, z=0, s=1., c='#FFC14D', leaf='#3F8F72'):
    px, py = iso(x, y, z)
    o = ell(px + 2 * s, py + 2, 16 * s, 7 * s, '#3A1F5C', .17)
    o += path(f'M{n(px+9*s)},{n(py-44*s)} q{n(13*s)},{n(2*s)} {n(12*s)},{n(-16*s)}', 'none', shade(leaf, .2), 8 * s)
    o += rect(px - 9 * s, py - 70 * s, 18 * s, 52 * s, 9 * s, leaf) + rect(px + 1 * s, py - 68 * s, 8 * s, 48 * s,
                                                                           5 * s, shade(leaf, .22))
    o += path(f'M{n(px-8*s)},{n(py-36*s)} q{n(-12*s)},0 {n(-11*s)},{n(-14*s)}', 'none', leaf, 7 * s) + ell(
        px + 2 * s, py - 71 * s, 5 * s, 4 * s, '#F58BB4')
    return o + pot(px, py, s * .85, c, 24)


# --- things on the floor
def carton(x, y, z, dx, dy, dz, c='#D6A26B'):
    o = box(x, y, z, dx, dy, dz, c, 1.6) + flat(x + dx * .42, y, dx * .16, dy, lite(c, .55), z + dz + .002)
    return o + on_y0(x + dx * .42, z + dz * .72, dx * .16, dz * .28, lite(c, .4), y=y + dy + .002)


def shelf(x, y, w, h, levels, d=.5, c='#8C6BA8'):
    """Stands at the right back wall; each level is a list of functions that draw a thing at a height."""
    o = shadow(x, y, w, d, .15)
    for px in (x, x + w - .06):
        o += box(px, y, 0, .06, .06, h, shade(c, .1), .6)
    for i, items in enumerate(levels):
        z = .12 + i * (h - .1) / len(levels)
        o += slab(x, y, z, w, d, .05, lite(c, .12), 1) + ''.join(item(z + .05) for item in items)
    for px in (x, x + w - .06):
        o += box(px, y + d - .06, 0, .06, .06, h, c, .6)
    return o


def row_of_books(x, y, z, colours, seed=1, height=.4):
    """Upright books side by side, towards the lower right."""
    r, o = random.Random(seed), ''
    for c in colours:
        w = r.uniform(.08, .13)
        h = height * r.uniform(.78, 1)
        o += box(x, y, z, w, .3, h, c, .8) + on_y0(
            x + w * .25, z + h * .62, w * .5, h * .16, lite(c, .6), y=y + .302, op=.8)
        x += w + .012
    return o


def trophy(x, y, z, c='#FFC14D', s=1.):
    px, py = iso(x, y, z)
    o = rect(px - 7 * s, py - 5 * s, 14 * s, 6 * s, 1.5, PLUM) + rect(px - 1.5 * s, py - 12 * s, 3 * s, 8 * s, 1,
                                                                      shade(c, .2))
    o += path(
        f'M{n(px-9*s)},{n(py-25*s)} h{n(18*s)} q0,{n(14*s)} {n(-9*s)},{n(14*s)} q{n(-9*s)},0 {n(-9*s)},{n(-14*s)} Z',
        c, c, 1.5)
    o += path(f'M{n(px+2*s)},{n(py-25*s)} h{n(7*s)} q0,{n(12*s)} {n(-7*s)},{n(14*s)} Z', shade(c, .22))
    return o + path(
        f'M{n(px-9*s)},{n(py-22*s)} q{n(-6*s)},{n(1*s)} {n(-3*s)},{n(8*s)} M{n(px+9*s)},{n(py-22*s)} q{n(6*s)},{n(1*s)} {n(3*s)},{n(8*s)}',
        'none', shade(c, .1), 1.8 * s)


def tyre(x, y, z, c='#4A3D63'):
    px, py = iso(x, y, z)
    top = py - .17 * U
    return cyl(x, y, z, .3, .17, c, lite(c, .14)) + ell(px, top, 15, 7.5, shade(c, .45)) + ell(px, top, 8, 4, STEEL)


def cat(x, y, z=0, c='#4A3766', breath=0, ear=0, tail=0):
    """Sleeps somewhere in every office. breath, ear and tail: how far each has moved."""
    px, py = iso(x, y, z)
    under, o = ell(0, 1, 25, 9, '#3A1F5C',
                   .25), path('M-23,-6 C-24,-20 -8,-25 4,-22 C18,-20 26,-10 22,-2 C18,5 -18,5 -23,-6 Z', c)
    o += path('M4,-22 C18,-20 26,-10 22,-2 C18,4 4,4.5 -6,3.6 C8,2 14,-8 4,-22 Z', shade(c, .35), op=.7)
    o += path(f'M20,-1 C10,7 -12,{n(6-tail*2.)} {n(-17-tail*3.)},{n(0-tail*5.)}', 'none', lite(c, .14), 6)
    o += path(f'M-23,-13 L{n(-22-ear*4.)},{n(-23+ear*3.)} L-14,-18 Z M-9,-18 L-3,-23 L-3,-13 Z', c, c, 2) + ell(
        -12.5, -10.5, 11.5, 9, c)
    o += path('M-21,-15 L-20.6,-20 L-17,-17.4 Z', '#E88AA6') + path('M-14,-6.6 l1.2,1.2 l1.2,-1.2 Z', '#E88AA6')
    o += path('M-19.5,-10.5 q2.6,2.4 5,0 M-11.5,-10.5 q2.6,2.4 5,0', 'none', '#FFE9C8', 1.3)
    o += path('M-4,-19 C4,-21.5 12,-19 17,-13', 'none', lite(c, .22), 1.6, .7)
    return g(None,
             under,
             g(None, o, t=f'scale({1+breath*.012:.3f},{1+breath*.05:.3f})'),
             t=f'translate({n(px)},{n(py)})')


def sofa(x, y, dx=.95, dy=2.1, c='#E8906A'):
    """Back to the left wall, seat towards the viewer."""
    o = shadow(x, y, dx, dy, .17) + box(x, y, .1, .26, dy, .72, shade(c, .06), 6) + box(
        x + .05, y, .1, dx - .05, .2, .48, c, 6)
    o += box(x + .2, y + .2, .1, dx - .2, dy - .4, .3, shade(c, .1), 5)
    half = dy / 2
    for at in (y + .22, y + half + .02):
        o += box(x + .26, at, .4, dx - .3, half - .24, .12, lite(c, .12), 6)
    px, py = iso(x + .45, y + .45, .6)
    o += path(f'M{n(px-13)},{n(py+4)} L{n(px+3)},{n(py-12)} L{n(px+16)},{n(py+2)} L{n(px+1)},{n(py+16)} Z', '#FFC14D',
              '#FFC14D', 6)
    return o + box(x + .05, y + dy - .2, .1, dx - .05, .2, .48, c, 6)


def sofa_right(x, y, dx=2.1, dy=.95, c='#E8906A'):
    """Back to the upper right, seat towards the lower left."""
    o = shadow(x, y, dx, dy, .17) + box(x, y, .1, dx, .26, .72, shade(c, .06), 6) + box(
        x, y + .05, .1, .2, dy - .05, .48, c, 6)
    o += box(x + .2, y + .2, .1, dx - .4, dy - .2, .3, shade(c, .1), 5)
    half = dx / 2
    for at in (x + .22, x + half + .02):
        o += box(at, y + .26, .4, half - .24, dy - .3, .12, lite(c, .12), 6)
    px, py = iso(x + dx - .5, y + .42, .6)
    o += path(f'M{n(px-16)},{n(py+2)} L{n(px-3)},{n(py-12)} L{n(px+13)},{n(py+4)} L{n(px-1)},{n(py+16)} Z', '#FFC14D',
              '#FFC14D', 6)
    return o + box(x + dx - .2, y + .05, .1, .2, dy - .05, .48, c, 6)


def beanbag(x, y, c='#8E6FD0'):
    px, py = iso(x, y)
    o = ell(0, 4, 42, 19, '#3A1F5C', .18)
    o += path('M-38,-4 C-42,-34 -20,-56 -6,-55 C10,-52 12,-34 28,-26 C44,-16 38,12 0,13 C-28,13 -37,6 -38,-4 Z', c)
    o += path('M28,-26 C44,-16 38,12 0,13 C22,4 30,-8 28,-26 Z', shade(c, .3), op=.7) + ell(
        -3, -18, 22, 11, lite(c, .2), .8)
    o += path('M-32,-20 C-28,-38 -18,-49 -8,-50', 'none', lite(c, .35), 2.2, .7)
    return g(None, o, t=f'translate({n(px)},{n(py)})')


def round_table(x, y, r=.42, h=.5, c=WOOD):
    return isoell(x + .05, y + .05, 0, r, '#3A1F5C', .17) + cyl(x, y, 0, .2, .03, PLUM) + cyl(
        x, y, .03, .04, h - .06, PLUM) + cyl(x, y, h - .05, r, .05, c)


def rug(x, y, dx, dy, colours):
    """Nested bands, outermost first."""
    o = flat(x + .02, y + .02, dx, dy, '#3A1F5C', r=9, op=.1)
    for i, c in enumerate(colours):
        o += flat(x + i * .12, y + i * .12, dx - i * .24, dy - i * .24, c, r=8 - i * 2)
    return o


def round_rug(x, y, r, colours):
    return ''.join(isoell(x, y, 0, r * k, c) for c, k in zip(colours, (1, .925, .8, .55)))


# --- on the walls
def window(y, z, dy, dz, glass=('#BDE8F3', '#8CCBE2', '#74B6D3'), frame='#F7F1E6', x=0, seed=2, sill=True):
    """In the left wall, with the world outside in its one hue: sky, distance, silhouettes."""
    sky, far, near = glass
    r, o = random.Random(seed), on_x0(y - .06, z - .06, dy + .12, dz + .12, frame, 3, x=x)
    o += on_x0(y, z, dy, dz, sky, x=x) + on_x0(y, z, dy, dz * .42, far, x=x)
    i = 0
    while i < dy - .05:
        w = min(r.uniform(.18, .34), dy - i)
        o += on_x0(y + i, z, w - .02, dz * r.uniform(.2, .62), near, x=x, op=.8)
        i += w
    o += poly([
        iso(x, y + dy * .15, z),
        iso(x, y + dy * .35, z),
        iso(x, y + dy * .75, z + dz),
        iso(x, y + dy * .55, z + dz)
    ],
              '#FFFFFF',
              op=.28)
    o += on_x0(y + dy / 2 - .03, z, .06, dz, frame, x=x) + on_x0(y, z + dz * .62, dy, .05, frame, x=x)
    o += line([iso(x, y, z + dz), iso(x, y, z)], shade(frame, .35), 1.6, .5)
    if sill:
        o += box(x, y - .1, z - .12, .14, dy + .2, .06, frame, 1)
    return o


def whiteboard(y, z, dy, dz, x=0):
    o = on_x0(y + .04, z - .05, dy, dz, '#3A1F5C', 3, x=x, op=.14) + on_x0(y, z, dy, dz, STEEL, 4, x=x) + on_x0(
        y + .05, z + .05, dy - .1, dz - .1, '#FFFFFF', x=x)
    for a, b, c in ((.2, .62, '#FFC14D'), (.52, .66, '#F08AB0'), (.2, .3, '#7FD3C0'), (.52, .34, '#FFC14D'),
                    (.84, .58, '#8FC3F0')):
        o += on_x0(y + a, z + b, .22, .2, c, 1, x=x)
    curve = [iso(x, y + dy - .25 - i * .22, z + .3 + v) for i, v in enumerate((0, .18, .1, .34))]
    return o + line(curve, BERRY, 3) + on_x0(y + .2, z - .03, dy * .4, .05, shade(STEEL, .2), 1, x=x)


def picture(x, z, dx, dz, art, frame=PAPER, y=0):
    """Hangs on the right wall; art is drawn in pixels around its middle, upright."""
    o = on_y0(x + .04, z - .05, dx, dz, '#3A1F5C', 3, y=y, op=.14) + on_y0(x, z, dx, dz, frame, 2, y=y)
    px, py = iso(x + dx / 2, y, z + dz / 2)
    return o + g(None, art, t=f'matrix(1,.5,0,1,{n(px)},{n(py)})')


def mountain_art(w, h, sky='#5B4A86', sun='#FFC14D', hill=BERRY):
    return (rect(-w / 2, -h / 2, w, h, 0, sky) + circ(0, -h * .04, w * .32, sun) + path(
        f'M{n(-w/2)},{n(h/2)} L{n(-w*.12)},{n(h*.02)} L{n(w*.08)},{n(h*.22)} L{n(w*.24)},{n(h*.06)} L{n(w/2)},{n(h/2)} Z',
        hill))


def invader(k, c):
    rows = '..#..#..', '..####..', '.##..##.', '########', '#.####.#', '..#..#..'
    return ''.join(
        rect((i - 4) * k, (j - 3) * k, k + .3, k + .3, 0, c) for j, row in enumerate(rows)
        for i, cell in enumerate(row) if cell == '#')


def invader_art(w, h, ground='#2C3E78', c='#7FE3C4'):
    """A small creature of square pixels."""
    return rect(-w / 2, -h / 2, w, h, 0, ground) + invader(min(w, h) / 11, c)


def stripes_art(w, h, colours=('#FFC14D', '#F08A3C', '#D9583B', '#5B4A86')):
    return ''.join(
        rect(-w / 2, -h / 2 + i * h / len(colours), w, h / len(colours) + .4, 0, c) for i, c in enumerate(colours))


def clock(x, z, r=17, y=0):
    """Without hands, since they move."""
    px, py = iso(x, y, z)
    o = circ(1.5, 3, r, '#3A1F5C', .16) + circ(0, 0, r, PAPER) + circ(
        0, 0, r, 'none', extra=f'stroke="{PLUM}" stroke-width="3"')
    marks = ''.join(
        circ(r * .72 * math.sin(k * math.pi / 2), r * .72 * math.cos(k * math.pi / 2), 1.1, PLUM) for k in range(4))
    return g(None, o, marks, t=f'matrix(1,.5,0,1,{n(px)},{n(py)})')


def bulbs(points, count, sag=22, wire='#7A4452'):
    """A string of lights hung from point to point."""
    o = ''
    for p, q in zip(points, points[1:]):
        m = ((p[0] + q[0]) / 2, (p[1] + q[1]) / 2 + sag)
        o += path(f'M{pts([p])} Q{pts([m])} {pts([q])}', 'none', wire, 1.6)
        for i in range(1, count):
            t = i / count
            x = (1 - t)**2 * p[0] + 2 * t * (1 - t) * m[0] + t * t * q[0]
            y = (1 - t)**2 * p[1] + 2 * t * (1 - t) * m[1] + t * t * q[1]
            o += circ(x, y + 5, 13, '#FFE9A8', .2) + circ(x, y + 5, 7.5, '#FFE9A8', .25) + circ(
                x, y + 5, 4, '#FFF3C4') + rect(x - 1.6, y - 1, 3.2, 4, 1, wire)
    return o


GLOW = ('<defs><radialGradient id="lampGlow"><stop offset="0" stop-color="#FFE39A" stop-opacity=".75"/>'
        '<stop offset="1" stop-color="#FFE39A" stop-opacity="0"/></radialGradient></defs>')


def pool_of_light(x, y, rx, ry, op=1):
    px, py = iso(x, y)
    return ell(px, py, rx, ry, 'url(#lampGlow)', op)


# --- the room itself
def gradient(name, a, b, where):
    return f'<linearGradient id="{name}" {where}><stop offset="0" stop-color="{a}"/><stop offset="1" stop-color="{b}"/></linearGradient>'


def planks(a, b, c, step=.5):
    r, o, y = random.Random(4), '', 0
    while y < b:
        if y:
            o += line([iso(0, y), iso(a, y)], shade(c, .2), 1.2, .5)
        x = r.uniform(.4, 2.2)
        while x < a:
            end = min(y + step, b)
            o += line([iso(x, y), iso(x, end)], shade(c, .2), 1.2, .5)
            if r.random() < .4:
                o += poly([iso(x, y), iso(min(x + 1.6, a), y),
                           iso(min(x + 1.6, a), end),
                           iso(x, end)],
                          r.choice((lite(c, .5), shade(c, .3))),
                          op=.09)
            x += r.uniform(1.6, 2.6)
        y += step
    return o


def tiles(a, b, c, step):
    o = ''
    for i in range(1, math.ceil(a / step)):
        o += line([iso(i * step, 0), iso(i * step, b)], shade(c, .2), 1.4, .5)
    for i in range(1, math.ceil(b / step)):
        o += line([iso(0, i * step), iso(a, i * step)], shade(c, .2), 1.4, .5)
    return o


def room(a, b, h, left, right, floor, trim=None, t=.16, deep=.3, joints='planks', uid='r'):
    """Two back walls on a thick floor; a is the size along x, b along y. joints: 'planks' or the size of a tile."""
    trim = trim or lite(right, .55)
    o = poly([iso(-t, b), iso(a, b), iso(a, b, -deep), iso(-t, b, -deep)], shade(floor, .32), 1.5)
    o += poly([iso(a, -t), iso(a, b), iso(a, b, -deep), iso(a, -t, -deep)], shade(floor, .48), 1.5)
    o += '<defs>' + gradient(
        uid + 'Floor', lite(floor, .25), shade(floor, .14),
        f'gradientUnits="userSpaceOnUse" x1="{n(iso(0, b)[0])}" y1="0" x2="{n(iso(a, 0)[0])}" y2="{n(iso(a, b)[1]*.6)}"'
    )
    o += gradient(uid + 'Left', lite(left, .18), shade(left, .18), 'x1="0" y1="1" x2="1" y2="0"')
    o += gradient(uid + 'Right', shade(right, .06), lite(right, .3), 'x1="0" y1="0" x2="1" y2="1"') + '</defs>'
    o += poly([iso(0, 0), iso(a, 0), iso(a, b), iso(0, b)], f'url(#{uid}Floor)')
    o += planks(a, b, floor) if joints == 'planks' else tiles(a, b, floor, joints)
    o += line([iso(0, b), iso(a, b), iso(a, 0)], lite(floor, .6), 1.8, .7)
    o += poly([iso(0, 0), iso(0, b), iso(0, b, h), iso(0, 0, h)], f'url(#{uid}Left)') + on_x0(
        0, 0, b, .14, trim) + on_x0(0, .14, b, .02, shade(left, .3), op=.5)
    o += poly([iso(0, 0), iso(a, 0), iso(a, 0, h), iso(0, 0, h)], f'url(#{uid}Right)') + on_y0(
        0, 0, a, .14, lite(trim, .5)) + on_y0(0, .14, a, .02, shade(right, .3), op=.4)
    o += poly([iso(0, b), iso(-t, b), iso(-t, b, h), iso(0, b, h)], lite(left, .3), .8) + poly(
        [iso(a, 0), iso(a, -t), iso(a, -t, h), iso(a, 0, h)], shade(right, .3), .8)
    o += poly([iso(0, b, h), iso(-t, b, h),
               iso(-t, -t, h), iso(a, -t, h),
               iso(a, 0, h), iso(0, 0, h)], lite(right, .75), 1)
    o += light.corners(a, b, h, uid)
    return o + line([iso(0, 0), iso(0, 0, h)], shade(left, .3), 2, .6)


def ground_shadow(a, b, deep=.3):
    """What the whole room throws on the world below it."""
    return poly([iso(-.6, b + .5, -deep),
                 iso(a + .6, b + .7, -deep),
                 iso(a + .9, -.3, -deep),
                 iso(0, 0, -deep)],
                '#2B1B45',
                op=.35,
                extra='filter="url(#blur8)"')


# --- comforts
def arcade(x, y, c='#5B4A86', trim=BERRY):
    """A games cabinet with its back to the right wall."""
    o = shadow(x, y, .78, .82, .18) + box(x, y, 0, .78, .62, 1.75, c, 2.4) + box(x, y + .6, 0, .78, .2, .78, c, 2)
    side = [
        iso(x + .785, y + .05, 0),
        iso(x + .785, y + .8, 0),
        iso(x + .785, y + .8, .78),
        iso(x + .785, y + .62, .95),
        iso(x + .785, y + .62, 1.75),
        iso(x + .785, y + .05, 1.75)
    ]
    o += poly(side, shade(c, .16), 2) + line(
        [iso(x + .79, y + .1, .12),
         iso(x + .79, y + .62, .7),
         iso(x + .79, y + .3, 1.1),
         iso(x + .79, y + .55, 1.6)], trim, 5, .9)
    o += poly([
        iso(x + .03, y + .8, .78),
        iso(x + .75, y + .8, .78),
        iso(x + .75, y + .63, .92),
        iso(x + .03, y + .63, .92)
    ], '#C9BBE3', 1)
    o += on_y0(x + .06, 1.5, .66, .2, '#FFC14D', 2, y=y + .63) + on_y0(x + .08, .98, .62, .46, INK, 2, y=y + .63)
    px, py = iso(x + .39, y + .63, 1.21)
    o += g(None, invader_art(30, 26, '#20305C', '#FFD37A'), t=f'matrix(1,.5,0,1,{n(px)},{n(py)})')
    a, b = iso(x + .22, y + .72, .87), iso(x + .5, y + .72, .86)
    o += path(f'M{n(a[0])},{n(a[1])} v-8', 'none', INK, 2.4) + circ(a[0], a[1] - 9, 3.4, trim)
    return o + ell(b[0], b[1], 3, 2, '#56D856') + ell(b[0] + 7, b[1] + 3, 3, 2, '#FFC14D') + on_y0(
        x + .25, .3, .28, .3, shade(c, .35), 1, y=y + .805)


def server_rack(x, y, seed=1, c='#3C3163', h=1.9):
    r = random.Random(seed)
    o = shadow(x, y, .7, .7, .18) + box(x, y, 0, .7, .7, h, c, 2.4) + on_y0(
        x + .06, .1, .58, h - .2, shade(c, .4), 1, y=y + .705)
    z = .14
    while z < h - .25:
        o += on_y0(x + .09, z, .52, .13, lite(c, .12), .6, y=y + .71)
        for i in range(4):
            px, py = iso(x + .14 + i * .07, y + .71, z + .065)
            o += circ(px, py, 1.5, r.choice(('#7FE3C4', '#7FE3C4', '#FFD37A', '#8FC3F0')))
        z += .19
    return o
