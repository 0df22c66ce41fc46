"""Small things that tell who works here. Those with a z stand on something, the others on the floor or on a wall."""
import math

import furniture as f
from kit import BERRY, INK, PAPER, PLUM, box, circ, cyl, ell, flat, g, iso, isoell, lite, n, on_y0, path, poly, rect, shade, shadow


def at(x, y, z, art, size=1):
    px, py = iso(x, y, z)
    return g(None, art, t=f'translate({n(px)},{n(py)})' + (f' scale({size})' if size != 1 else ''))


# --- lamps and light
def floor_lamp(x, y, c='#FFC14D', pole=PLUM, height=1.75):
    """Lights the floor around it; needs furniture.GLOW."""
    (a, b), (_, top) = iso(x, y), iso(x, y, height)
    o = f.pool_of_light(x, y, 130, 66, .75) + ell(a + 2, b + 1, 17, 8, '#3A1F5C', .2) + ell(
        a, b - 1, 13, 6.4, pole) + rect(a - 1.6, top, 3.2, b - top - 1, 1, pole)
    o += circ(a, top, 62, 'url(#lampGlow)', .55)
    return o + path(f'M{n(a-12)},{n(top-20)} L{n(a+12)},{n(top-20)} L{n(a+20)},{n(top+8)} Q{n(a)},{n(top+16)} {n(a-20)},{n(top+8)} Z', c, c, 2) \
        + path(f'M{n(a+3)},{n(top-20)} L{n(a+12)},{n(top-20)} L{n(a+20)},{n(top+8)} Q{n(a+12)},{n(top+12)} {n(a+5)},{n(top+12)} Z', shade(c, .14)) \
        + ell(a, top+9, 18, 5.5, '#FFF3CF')


def neon(points, c, width=3.4):
    """A bent glass tube with its halo."""
    d = 'M' + ' L'.join(f'{n(float(x))},{n(float(y))}' for x, y in points)
    return path(d, 'none', c, width * 4.6, .13) + path(d, 'none', c, width * 2.5, .22) + path(
        d, 'none', c, width) + path(d, 'none', '#FFFFFF', width * .36, .8)


def bunting(a, b, colours=(BERRY, '#FFC14D', '#2E9C8F', '#8E6FD0'), count=9, sag=16):
    """Little flags between two points of the picture."""
    mx, my = (a[0] + b[0]) / 2, (a[1] + b[1]) / 2 + sag
    at_ = lambda t: ((1 - t)**2 * a[0] + 2 * t * (1 - t) * mx + t * t * b[0], (1 - t)**2 * a[1] + 2 * t *
                     (1 - t) * my + t * t * b[1])
    o = path(f'M{n(a[0])},{n(a[1])} Q{n(mx)},{n(my)} {n(b[0])},{n(b[1])}', 'none', '#FFF3E0', 1.5)
    for i in range(count):
        p, q = at_((i + .16) / count), at_((i + .84) / count)
        o += poly([p, q, ((p[0] + q[0]) / 2, (p[1] + q[1]) / 2 + 15)], colours[i % len(colours)], .6)
    return o


# --- plants
def vines(px, py, s=1., leaf='#4E9A6B', strands=((-11, 40), (-5, 58), (2, 34), (8, 50), (13, 26))):
    o = ''
    for k, (dx, length) in enumerate(strands):
        c = shade(leaf, (.18, 0, .26, .08, .2)[k % 5])
        o += path(f'M{n(px+dx*.5*s)},{n(py)} q{n(dx*.5*s)},{n(length*.3*s)} {n(dx*.55*s)},{n(length*s)}', 'none', c,
                  1.6 * s)
        for i in range(int(length / 7)):
            t = (i + 1) * 7 / length
            x, y = px + (dx * .5 + dx * .62 * t) * s, py + length * t * s
            o += ell(x + (3.4 if i % 2 else -3.4) * s, y, 4.2 * s, 2.9 * s, lite(c, .1 * (i % 2)))
    return o


def hanging_plant(px, py, s=1., c=PAPER, cord=46, leaf='#4E9A6B'):
    """Hangs from above; (px, py) is the middle of the pot's rim in the picture."""
    o = path(f'M{n(px)},{n(py-cord*s)} L{n(px-13*s)},{n(py)} M{n(px)},{n(py-cord*s)} L{n(px+13*s)},{n(py)}', 'none',
             '#C9A27C', 1.3)
    o += ''.join(
        ell(px + dx * s, py + dy * s, 8 * s, 6.5 * s, shade(leaf, k))
        for dx, dy, k in ((-9, -3, .2), (9, -3, .28), (0, -7, .06), (-4, -2, 0), (5, -2, .12)))
    o += path(
        f'M{n(px-14*s)},{n(py)} h{n(28*s)} q{n(-1*s)},{n(18*s)} {n(-14*s)},{n(18*s)} q{n(-13*s)},0 {n(-14*s)},{n(-18*s)} Z',
        c)
    o += path(
        f'M{n(px+3*s)},{n(py)} h{n(11*s)} q{n(-1*s)},{n(18*s)} {n(-14*s)},{n(18*s)} q{n(5*s)},{n(-6*s)} {n(3*s)},{n(-18*s)} Z',
        shade(c, .16))
    return o + vines(px, py + 1, s, leaf)


def monstera(x, y, s=1., c='#FFF3E0', leaf='#3F8F6B'):
    """Large slit leaves on long stems."""
    px, py = iso(x, y)
    o = ell(px + 5 * s, py + 3, 27 * s, 11 * s, '#3A1F5C', .17)
    for dx, dy, turn, size, k in ((-34, -62, -38, 1., .22), (33, -58, 42, 1., .3), (-17, -94, -14, 1.05, .08),
                                  (20, -92, 20, 1., .16), (1, -68, 4, 1.12, 0)):
        o += path(f'M{n(px)},{n(py-22*s)} Q{n(px+dx*.2*s)},{n(py+dy*.7*s)} {n(px+dx*s)},{n(py+dy*s)}', 'none',
                  shade(leaf, .25), 2.2 * s)
        half = 'M0,13 C-8,12.5 -13,8 -14.4,2.6 L-5,.6 L-15,-1.6 Q-15.2,-5 -13.8,-8.6 L-4,-5.6 L-11.8,-13 Q-10.6,-15.4 -9,-17 C-5,-21 -2,-22 0,-24 Z'
        blade = ''.join(
            path(half, shade(leaf, k), shade(leaf, k), .8, extra=side)
            for side in ('', 'transform="scale(-1,1)"')) + path('M0,12 V-19', 'none', lite(leaf, .3), 1.2, .8)
        o += g(None, blade, t=f'translate({n(px+dx*s)},{n(py+dy*s)}) rotate({turn}) scale({n(size*s)})')
    return o + f.pot(px, py, s * 1.15, c, 25)


# --- on the floor
def waste_basket(x, y, c='#8E7BC5'):
    """Full of first drafts; one has missed."""
    px, py = iso(x, y)
    ball = lambda bx, by, r: circ(bx, by, r, PAPER) + path(
        f'M{n(bx-r*.5)},{n(by-r*.2)} l{n(r*.7)},{n(r*.5)} l{n(r*.3)},{n(-r*.7)}', 'none', '#CDBBD6', 1)
    o = ell(px + 2, py + 1, 15, 7, '#3A1F5C', .18) + ell(px, py - 24, 12, 5.4, shade(c, .4)) + ball(
        px - 4, py - 26, 5) + ball(px + 4, py - 27, 5) + ball(px, py - 30, 4.6)
    o += path(
        f'M{n(px-12)},{n(py-24)} Q{n(px)},{n(py-15)} {n(px+12)},{n(py-24)} L{n(px+9)},{n(py-1)} Q{n(px)},{n(py+5)} {n(px-9)},{n(py-1)} Z',
        c)
    o += path(
        f'M{n(px+2)},{n(py-19.6)} Q{n(px+8)},{n(py-20)} {n(px+12)},{n(py-24)} L{n(px+9)},{n(py-1)} Q{n(px+6)},{n(py+2)} {n(px+2)},{n(py+2)} Z',
        shade(c, .2))
    return o + ell(px + 25, py + 5, 6, 2.6, '#3A1F5C', .16) + ball(px + 24, py + 2, 4.6)


def skateboard(x, y, c=BERRY):
    (ax, ay), (bx, by) = iso(x, y, .1), iso(x + .95, y, .1)
    o = path(f'M{n(ax+2)},{n(ay+9)} L{n(bx+2)},{n(by+9)}', 'none', '#3A1F5C', 13, .17)
    for t in (.2, .8):
        wx, wy = ax + (bx - ax) * t, ay + (by - ay) * t
        o += circ(wx - 7, wy + 6, 3.6, PAPER) + circ(wx + 7, wy + 7, 3.6, shade(PAPER, .15))
    o += path(f'M{n(ax-4)},{n(ay-4)} L{n(ax+4)},{n(ay+2)} L{n(bx-4)},{n(by-2)} L{n(bx+4)},{n(by-1)}',
              'none',
              shade(c, .25),
              15,
              extra='transform="translate(0,2.4)"')
    o += path(f'M{n(ax-4)},{n(ay-4)} L{n(ax+4)},{n(ay+2)} L{n(bx-4)},{n(by-2)} L{n(bx+4)},{n(by-1)}', 'none', c, 14)
    mx, my = (ax + bx) / 2, (ay + by) / 2
    return o + path(f'M{n(mx-16)},{n(my-8)} L{n(mx-4)},{n(my-2)} L{n(mx)},{n(my-6)} L{n(mx+14)},{n(my+7)}', 'none',
                    '#FFC14D', 3)


def guitar(x, y=.22, c='#E39A3A'):
    """Leans on the right wall."""
    body = path(
        'M-13,-8 C-19,-17 -12,-25 -8,-29 C-11,-37 -4,-43 1,-43 C7,-43 12,-37 9,-29 C14,-25 19,-16 13,-8 C8,-2 -8,-2 -13,-8 Z',
        c, shade(c, .28), 1.6)
    body += circ(0, -26, 4.4, shade(c, .6)) + rect(-6, -14, 12, 2.6, 1, shade(c, .6)) + rect(
        -2, -88, 4.2, 56, 1, '#7A4A3A') + rect(-3.6, -100, 7.4, 14, 2, '#5B2A3A')
    body += ''.join(path(f'M{v},-96 V-13', 'none', '#FFF3E0', .6, .8) for v in (-.9, .2, 1.3))
    px, py = iso(x, y)
    return ell(px + 3, py, 19, 7, '#3A1F5C', .18) + g(None, body, t=f'translate({n(px)},{n(py)}) skewY(14) rotate(7)')


def amplifier(x, y, c='#4A3766'):
    o = shadow(x, y, .55, .36) + box(x, y, 0, .55, .36, .56, c, 2.6) + on_y0(
        x + .05, .05, .45, .34, '#8A7BA8', 2, y=y + .362) + on_y0(x + .05, .43, .45, .08, '#E8D9C4', 1, y=y + .362)
    for i in range(4):
        o += circ(*iso(x + .11 + i * .09, y + .366, .47), 1.7, (BERRY, PLUM, PLUM, '#2FB56A')[i])
    px, py = iso(x + .275, y + .365, .22)
    return o + g(None, circ(0, 0, 10, '#6B5C8C') + circ(0, 0, 4, '#4A3766'), t=f'matrix(1,.5,0,1,{n(px)},{n(py)})')


def telescope(x, y, c='#F0C05A'):
    """Looks out of the left windows."""
    px, py = iso(x, y, .95)
    o = ell(*iso(x, y), 26, 11, '#3A1F5C', .16) + ''.join(
        f.line([iso(x + a, y + b), (px, py)], '#8A5148', 3.2) for a, b in ((.26, .1), (-.05, .3), (-.2, -.16)))
    tube = rect(-40, -7, 46, 14, 3, c) + rect(-40, 1, 46, 6, 3, shade(c, .2)) + rect(4, -5, 18, 10, 2, lite(
        c, .3)) + rect(20, -6, 5, 12, 2, PLUM) + rect(-43, -8.5, 6, 17, 2, shade(c, .3))
    return o + circ(px, py, 5, PLUM) + g(None, tube, t=f'translate({n(px)},{n(py-7)}) rotate(17)')


def robot_vacuum():
    """Cleans the free floor. Anchor: its middle on the floor."""
    return ell(1, 2.5, 21, 10.5, '#3A1F5C', .2) + ell(0, 0, 19, 9.6, '#8E7BC5') + ell(
        0, -4, 19, 9.6, '#F3EAF6') + ell(0, -4.6, 11, 5.4, '#DCCDEA') + ell(0, -5.2, 3.6, 1.8, '#7FE3C4')


def low_table(x, y, dx, dy, c='#C98B57', z=.42):
    return shadow(x, y, dx, dy) + f.legs(x + .05, y + .05, dx - .1, dy - .1, z - .05, shade(c, .3), .06) + f.slab(
        x, y, z - .05, dx, dy, .06, c)


def speaker(x, y, z=0, h=.8, c='#5B4A86'):
    o = (shadow(x, y, .3, .3) if not z else '') + box(x, y, z, .3, .3, h, c, 2)
    for dz, r in ((h * .33, 7.4), (h * .74, 4.4)):
        px, py = iso(x + .302, y + .15, z + dz)
        o += g(None,
               circ(0, 0, r, lite(c, .25)) + circ(0, 0, r * .5, shade(c, .3)),
               t=f'matrix(1,-.5,0,1,{n(px)},{n(py)})')
    return o


# --- on tables and shelves
def pizza(x, y, z=0):
    """The founder's dinner: an open box with a slice gone."""
    o = flat(x - .04, y - .02, .62, .6, '#3A1F5C', z + .001, op=.16) + box(
        x, y, z, .56, .56, .05, '#E8C9A0', 1) + flat(x + .03, y + .03, .5, .5, '#FFF3E0', z + .052)
    o += poly([iso(x, y, z + .05),
               iso(x + .56, y, z + .05),
               iso(x + .56, y - .1, z + .55),
               iso(x, y - .1, z + .55)], '#F3DDBD', 1) + poly([
                   iso(x + .12, y - .03, z + .18),
                   iso(x + .44, y - .03, z + .18),
                   iso(x + .44, y - .08, z + .42),
                   iso(x + .12, y - .08, z + .42)
               ], '#D9583B', 1)
    wheel = lambda r, a, b: [(x + .28, y + .28)] + [(x + .28 + r * math.cos(math.radians(t)), y + .28 + r * math.sin(
        math.radians(t))) for t in range(a, b + 1, 15)]
    o += poly([iso(*p, z + .056)
               for p in wheel(.23, 30, 330)], '#D98A3C', .6) + poly([iso(*p, z + .06)
                                                                     for p in wheel(.195, 32, 328)], '#F8CE6A')
    return o + ''.join(
        isoell(x + .28 + .13 * math.cos(math.radians(t)), y + .28 + .13 * math.sin(math.radians(t)), z +
               .062, .028, '#D9483B') for t in (60, 115, 170, 225, 290))


def can(x, y, z=0, c='#E5383B'):
    return cyl(x, y, z, .045, .15, c, '#E8E0EE')


def retro_console(x, y, z=0, c='#EBDCC8'):
    """An old console, its pad beside it on the same table."""
    o = box(x, y, z, .42, .34, .09, c, 1.6) + flat(x + .05, y + .05, .2, .24, shade(c, .35), z + .092) + flat(
        x + .3, y + .06, .06, .08, BERRY, z + .092) + flat(x + .3, y + .18, .06, .08, '#5B4A86', z + .092)
    a, b = iso(x + .34, y + .34, z + .03), iso(x + .3, y + .46, z + .02)
    o += path(f'M{n(a[0])},{n(a[1])} q2,7 {n(b[0]-a[0])},{n(b[1]-a[1])}', 'none', INK, 1.3) + box(
        x + .16, y + .44, z, .24, .14, .03, '#8E7BC5', 1)
    return o + isoell(x + .22, y + .51, z + .032, .022, INK) + isoell(x + .33, y + .51, z + .032, .018, BERRY)


def toy_robot(x, y, z=0, c='#4FA294', s=1.):
    art = rect(-6, -5, 4.4, 5, 1, shade(c, .3)) + rect(1.6, -5, 4.4, 5, 1, shade(c, .3)) + rect(
        -8, -19, 16, 15, 2.4, c) + rect(2, -19, 6, 15, 2.4, shade(c, .2))
    art += rect(-10.6, -17, 3, 9, 1.4, shade(c, .1)) + rect(7.6, -17, 3, 9, 1.4, shade(c, .3)) + rect(
        -6.4, -30, 12.8, 10, 2.6, lite(c, .2)) + circ(-2.6, -25.4, 1.7, INK) + circ(2.9, -25.4, 1.7, INK)
    return at(
        x, y, z,
        ell(1, 0, 11, 4.4, '#3A1F5C', .18) + art + path('M0,-30 v-5', 'none', INK, 1.3) + circ(0, -36, 2, BERRY) +
        rect(-4, -14.6, 6, 3, .8, '#FFC14D'), s)


def toy_rocket(x, y, z=0, c=PAPER, s=1.):
    art = path('M-8,-2 L-5,-12 L-5,-4 Z M8,-2 L5,-12 L5,-4 Z', BERRY, BERRY, 1.6) + path(
        'M-5.6,-4 C-8,-18 -4,-30 0,-35 C4,-30 8,-18 5.6,-4 Z', c)
    art += path('M1,-4 C3,-16 2,-28 0,-35 C4,-30 8,-18 5.6,-4 Z', shade(c, .18)) + path(
        'M-3.6,-28 C-2.4,-31.6 -1,-34 0,-35 C1,-34 2.4,-31.6 3.6,-28 Z', BERRY) + circ(-.4, -19, 3, '#3E8FD0') + circ(
            -.9, -19.6, 1, '#FFFFFF')
    return at(x, y, z, ell(1, 0, 8, 3.4, '#3A1F5C', .18) + art, s)


def globe(x, y, z=0, s=1.):
    art = path('M-6,0 h12', 'none', '#8A5148', 3) + path('M0,0 v-5', 'none', '#8A5148', 2) + path(
        'M8,-8 A11,11 0 0 0 6,-25', 'none', '#C9A25A', 1.8)
    return at(
        x, y, z,
        ell(1, 1, 10, 4, '#3A1F5C', .18) + art + circ(0, -15, 9.4, '#5FA8D3') +
        path('M-7,-19 q4,-4 7,-2 q1,4 -3,6 q-5,0 -4,-4 Z M1,-12 q6,-2 7,2 q-3,4 -6,4 Z', '#6FBF7A') +
        path('M2,-24 A9.4,9.4 0 0 1 2,-6 A16,16 0 0 0 2,-24 Z', '#3A1F5C', op=.2), s)


def radio(x, y, z=0, c='#D9583B'):
    o = box(x, y, z, .44, .18, .26, c, 2) + on_y0(x + .04, z + .05, .18, .16, '#F3DDBD', 1.4, y=y + .182) + on_y0(
        x + .26, z + .15, .14, .05, '#FFE9A8', 0, y=y + .182)
    a = iso(x + .06, y + .05, z + .26)
    return o + circ(*iso(x + .33, y + .184, z + .08), 2.4, PAPER) + path(f'M{n(a[0])},{n(a[1])} l16,-17', 'none',
                                                                         f.STEEL, 1.5)


def record_player(x, y, z=0):
    o = box(x, y, z, .52, .44, .1, '#A9653F', 1.6) + isoell(x + .23, y + .22, z + .102, .17, INK) + isoell(
        x + .23, y + .22, z + .103, .06, BERRY) + isoell(x + .23, y + .22, z + .104, .012, PAPER)
    return o + f.line([iso(x + .46, y + .08, z + .13),
                       iso(x + .44, y + .24, z + .13),
                       iso(x + .33, y + .3, z + .12)], f.STEEL, 2)


# --- on the walls
def wall_shelf(x, z, w, items=(), c=f.WALNUT):
    """items: functions that draw a thing at x, y and z, given with their place along the board."""
    o = on_y0(x + .03, z - .22, w, .2, '#3A1F5C', 3, op=.1) + box(x, 0, z - .05, w, .26, .05, c, 1) + f.edge(
        x, 0, z, w, .26, c, 1)
    return o + ''.join(draw(x + dx, .12, z) for dx, draw in items)
