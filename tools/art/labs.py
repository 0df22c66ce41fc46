"""The two laboratories of the headquarters: hardware to the left of the office, research to its right."""
import random
from typing import NamedTuple

import decor as d
import furniture as f
import headquarters as hq
import light
import outdoors as out
import workplaces
from kit import (BERRY, INK, PAPER, PLUM, U, box, circ, cyl, ell, flat, g, iso, isoell, mix, n, on_x0, on_y0, path,
                 poly, rect, shade, shadow)

A, B, HEIGHT, ORIGIN = hq.A, hq.B, hq.HEIGHT, hq.ORIGIN
BENCH = 1.14  # high enough for people who stand


class Worker(NamedTuple):
    x: float
    y: float
    facing: str


# By crew number. Of the hardware crew those who face us stand behind a bench or free in front, the others before it,
# and on the screen in the gaps between them: x - y differs by .7 or more.
HARDWARE = [
    Worker(4.15, 2.5, 'SE'),
    Worker(6.25, 3.9, 'NW'),
    Worker(1.75, .85, 'NW'),
    Worker(9.1, 2.1, 'NW'),
    Worker(7.0, 1.25, 'SE'),
    Worker(1.15, 3.8, 'SE'),
    Worker(3.2, 3.45, 'NW'),
    Worker(9.1, 3.95, 'NW'),
    Worker(1.15, 5.8, 'SE'),
    Worker(7.0, 3.35, 'SE'),
    Worker(4.42, 7.07, 'SE'),
    Worker(3.2, 4.85, 'NW'),
    Worker(3.2, 6.55, 'NW')
]
BENCHES = (1.75, 3.3, 3.6), (4.75, 1.8, 4.1), (7.6, 1.0, 3.2)  # x, y and length, from back to front
RESEARCH = [
    Worker(7.5, 1.0, 'NW'),
    Worker(9.92, 3.37, 'NW'),
    Worker(9.75, 5.7, 'NW'),
    Worker(7.95, 6.2, 'SE'),
    Worker(.72, 4.3, 'NW'),
    Worker(5.55, 6.1, 'NW'),
    Worker(3.3, 3.1, 'SE'),
    Worker(5.55, 3.1, 'NW'),
    Worker(5.55, 4.6, 'NW'),
    Worker(3.3, 4.6, 'SE'),
    Worker(3.3, 5.95, 'SE'),
    Worker(.95, 6.35, 'SE'),
    Worker(.95, 2.35, 'SE')
]
PEDESTAL = 7.3, 6.3
SCREEN_WALL = .55, 1.0, 2.5, 1.25  # on the left wall: y, z, width, height
TV = 4.0, 1.25, 1.7, 1.0  # on the right wall: x, z, width, height
PRINTER = 2.2, .12, 2.5, 1.0  # on the floor: x, y, size along both


# --- furniture for people who stand
def bench(x, y, length, c='#E3D5EA', leg='#5B4A86', things=()):
    """things: (share of the length, drawing at x, y, z)."""
    dx = .85
    o = shadow(x, y, dx, length, .18) + f.legs(x + .05, y + .05, dx - .1, length - .1, BENCH - .08, leg, .08)
    o += box(x + .08, y + .12, .3, dx - .16, length - .24, .05, shade(c, .2))
    r = random.Random(int(x * 10))
    at = y + .3
    while at < y + length - .7:
        o += box(x + .2, at, .35, .45, .42, r.uniform(.16, .36), r.choice(
            ('#7FB5A8', '#F0C05A', '#8E7BC5', '#E89A7E')), 1.6)
        at += r.uniform(.6, 1)
    o += f.slab(x, y, BENCH - .08, dx, length, .08, c) + flat(
        x + .12, y + .15, .5, length - .3, mix(c, '#7CC0B4', .45), BENCH + .002, op=.7)
    return o + ''.join(draw(x + .2, y + share * length, BENCH) for share, draw in things)


def oscilloscope(x, y, z):
    o = box(x, y, z, .4, .5, .34, '#5B4A86', 2) + on_x0(y + .05, z + .06, .28, .22, '#173B3A', 1, x=x + .402)
    o += f.line(
        [iso(x + .41, y + .31 - i * .04, z + .17 + v) for i, v in enumerate((0, .07, -.05, .06, -.06, .05, 0))],
        '#7FE3C4', 1.6)
    return o + circ(*iso(x + .41, y + .42, z + .24), 1.9, '#FFC14D') + circ(*iso(x + .41, y + .42, z + .12), 1.9,
                                                                            BERRY)


def console_parts(x, y, z):
    o = box(x, y, z, .42, .5, .1, '#8E6FD0', 2) + flat(x + .07, y + .08, .28, .34, '#3C3163', z + .101) + flat(
        x + .12, y + .14, .1, .1, '#7FE3C4', z + .103) + flat(x + .25, y + .28, .06, .1, '#FFC14D', z + .103)
    return o + box(x + .05, y + .62, z, .34, .26, .05, '#3E8F72', 1) + flat(
        x + .1, y + .67, .08, .08, '#FFD98F', z + .052) + flat(x + .24, y + .74, .1, .06, INK, z + .052)


def magnifier(x, y, z):
    a, b, c = iso(x, y, z), iso(x + .02, y + .02, z + .55), iso(x + .3, y + .3, z + .62)
    return isoell(x, y, z + .02, .08, PLUM) + f.line([a, b, c], f.STEEL, 3) + ell(
        c[0], c[1] + 4, 13, 6, '#CFEAF5', .9) + ell(
            c[0], c[1] + 4, 13, 6, 'none', extra=f'stroke="{PLUM}" stroke-width="2.4"')


def toolbox(x, y, z):
    px, py = iso(x + .2, y + .2, z + .3)
    return box(x, y, z, .34, .5, .22, '#D9583B', 2) + path(f'M{n(px-10)},{n(py+3)} q4,-12 20,-6', 'none', '#8A3A2C',
                                                           3)


def parts_wall(y, dy, z=1.25):
    """Small drawers on the left wall."""
    o = on_x0(y - .04, z - .06, dy + .04, 1.05, '#3A1F5C', 3, op=.14) + on_x0(y, z, dy, 1.0, '#E7DCEB', 2)
    colours, r = ('#F0C05A', '#7FB5A8', '#8E7BC5', '#E89A7E', '#8FC3F0'), random.Random(3)
    for i in range(int(dy / .3)):
        for j in range(4):
            o += on_x0(y + .06 + i * .3, z + .07 + j * .23, .22, .16, r.choice(colours), 1) + on_x0(
                y + .14 + i * .3, z + .13 + j * .23, .06, .03, PAPER)
    return o


def blueprint(x, z, dx, dz):
    px, py = iso(x + dx / 2, 0, z + dz / 2)
    w, h = dx * U / 2 - 6, dz * U / 2 - 6
    art = rect(-w, -h, 2 * w, 2 * h, 0, '#3E74B0') + path(
        f'M{n(-w*.6)},{n(-h*.3)} h{n(w*1.2)} v{n(h*.7)} h{n(-w*1.2)} Z M{n(-w*.2)},{n(-h*.05)} h{n(w*.4)}', 'none',
        '#E4F1FA', 1.8)
    return f.picture(x, z, dx, dz, art + path(f'M{n(-w*.6)},{n(h*.7)} h{n(w*1.2)}', 'none', '#E4F1FA', 1.2, .7))


# --- screens that move; k counts the moments
KINDS = (0, 1, 3), (2, 3, 0)  # a ring further down would crown whoever stands before it


def screen_wall(k):
    y, z, dy, dz = SCREEN_WALL
    o, r = '', random.Random(5)
    for j in range(2):
        for i in range(3):
            a, b, w, h = i * dy / 3 + .04, j * dz / 2 + .04, dy / 3 - .08, dz / 2 - .08
            o += on_x0(a, b, w, h, ('#2C3E78', '#27496E', '#3A3570')[(i + j) % 3], 1)
            kind, c = KINDS[j][i], ('#7FE3C4', '#FFD37A', '#F58BB4', '#8FC3F0')[(i * 2 + j) % 4]
            if kind == 0:
                o += f.line([
                    iso(0, a + w - .06 - t * (w - .12) / 7, b + h * .5 + h * .3 * ((-1)**(t + k)) * (.3 + .1 * t))
                    for t in range(8)
                ], c, 2)
            elif kind == 1:
                for t in range(5):
                    o += on_x0(a + .07 + t * (w - .12) / 5, b + .07, (w - .12) / 5 - .04,
                               (h - .16) * (.3 + .65 * abs((t * 3 + k * 2) % 7 - 3) / 3), c)
            elif kind == 2:
                px, py = iso(0, a + w / 2, b + h / 2)
                o += g(None,
                       circ(0, 0, 11, 'none', extra=f'stroke="{c}" stroke-width="4" opacity=".4"'),
                       path('M0,-11 A11,11 0 0 1 11,0' if k % 2 else 'M0,-11 A11,11 0 0 1 -3,10.5', 'none', c, 4),
                       t=f'matrix(1,-.5,0,1,{n(px)},{n(py)})')
            else:
                o += f.code(0, a, b, w, h, 4, r.randint(0, 99) + k)
    return o


def tv(k):
    """The game on test: a small figure runs and jumps."""
    _, _, dx, dz = TV
    w, h, jump = dx * U / 2, dz * U / 2, (0, 9, 13, 6)[k]
    o = rect(-w, -h, 2 * w, 2 * h, 0, '#59B7D8') + circ(w * .6, -h * .5, 8, '#FFE9A8') + rect(
        -w, h * .45, 2 * w, h * .55, 0, '#3F9C72') + rect(-w, h * .45, 2 * w, 4, 0, '#8FD08A')
    for i in range(4):
        x = -w + (i * 36 + 26 - k * 9) % (2 * w - 14)
        o += rect(x, h * .45 - 9 - (i % 2) * 7, 12, 9 +
                  (i % 2) * 7, 1, '#A9653F') + rect(x, h * .45 - 9 - (i % 2) * 7, 12, 3, 1, '#F0C05A')
    o += rect(-w * .4, h * .45 - 19 - jump, 11, 13, 3,
              BERRY) + circ(-w * .4 + 6, h * .45 - 21 - jump, 5.5, '#F6C4A0') + rect(
                  -w * .4 + 1, h * .45 - 6 - jump, 4, 6 -
                  (k % 2) * 2, 1, PLUM) + rect(-w * .4 + 6, h * .45 - 6 - jump, 4, 4 + (k % 2) * 2, 1, PLUM)
    o += ''.join(circ(-w + 9 + i * 9, -h + 9, 3, BERRY if i < 3 else '#2C3E78') for i in range(4))
    px, py = iso(dx / 2, 0, dz / 2)
    return g(None, o, t=f'matrix(1,.5,0,1,{n(px)},{n(py)})')


def printer_screen(side, k):
    """On the face of the big printer; side is left or right."""
    dx, dz = .62, .42
    o = on_y0(0, 0, dx, dz, '#173B5E' if side == 'left' else '#3A2F66')
    if side == 'left':
        for i in range(4):
            o += on_y0(.08 + i * .12, .06, .08, .07 + .28 * ((i * 2 + k) % 4) / 4, ('#7FE3C4', '#FFD37A')[i % 2])
        return o
    px, py = iso(dx / 2, 0, dz / 2)
    a = (0, 60, 120)[k]
    cube = path('M0,-11 L9,-5 L9,6 L0,12 L-9,6 L-9,-5 Z M0,0 L0,12 M0,0 L9,-5 M0,0 L-9,-5',
                'none',
                '#F58BB4',
                1.8,
                extra=f'transform="rotate({a})"')
    return o + g(None, cube, t=f'matrix(1,.5,0,1,{n(px)},{n(py)})')


def printer_screen_at(side):
    x, y, _, dy = PRINTER
    return x + (.12 if side == 'left' else 1.78), y + dy + .01, .82


def printer():
    """A machine that prints prototypes; its screens are pictures of their own. Anchor: its back corner on the floor."""
    _, _, dx, dy = PRINTER
    o = shadow(0, 0, dx, dy, .2) + box(0, 0, 0, dx, dy, 1.62, '#EDE3F3', 4) + on_y0(
        .08, .08, dx - .16, .34, '#5B4A86', 2, y=dy + .005)
    o += on_y0(.82, .5, .86, .92, PLUM, 4, y=dy + .005) + on_y0(
        .87, .55, .76, .82, '#2F5E7E', 2, y=dy + .006) + on_y0(.87, .55, .76, .1, '#7CC7E8', y=dy + .007, op=.7)
    px, py = iso(1.25, dy, .66)
    o += path(f'M{n(px-13)},{n(py-3)} l13,-22 l13,35 Z', '#FFC14D', '#FFC14D', 2) + path(
        f'M{n(px)},{n(py-25)} l13,35 l-6,-3 Z', '#E39A3A') + f.line(
            [iso(.9, dy + .01, 1.2), iso(1.6, dy + .01, 1.2)], f.STEEL, 3)
    o += on_y0(1.18, 1.06, .14, .2, BERRY, 1, y=dy + .01) + poly(
        [iso(.9, dy + .012, .6),
         iso(1.05, dy + .012, .6),
         iso(1.4, dy + .012, 1.34),
         iso(1.25, dy + .012, 1.34)],
        '#FFFFFF',
        op=.16)
    for x in (.12, 1.78):
        o += on_y0(x - .04, .78, .7, .5, PLUM, 2, y=dy + .005) + on_y0(x, .82, .62, .42, '#20305C', y=dy + .006)
    for i, c in enumerate(('#56D856', '#FFC14D', '#E5383B')):
        o += circ(*iso(.2 + i * .13, dy + .01, .62), 2.3, c)
    return o + cyl(.45, .45, 1.62, .12, .3, '#F58BB4') + cyl(.85, .45, 1.62, .12, .3, '#7FE3C4') + cyl(
        1.25, .45, 1.62, .12, .3, '#FFD37A')


def pedestal():
    """Shows the newest console. Anchor: the middle of its foot."""
    o = isoell(0, 0, 0, .62, '#3A1F5C', .18) + cyl(0, 0, 0, .52, .12, '#5B4A86') + isoell(
        0, 0, .125, .46, '#FFD98F', .9) + cyl(0, 0, .13, .38, .5, '#7E6BB5', '#F6EEFB')
    x, y = iso(0, 0, .66)
    return BEAM + o + ell(x, y, 20, 10, '#FFE39A', .8) + path(
        f'M{n(x-24)},{n(y)} L{n(x-34)},{n(y-78)} L{n(x+34)},{n(y-78)} L{n(x+24)},{n(y)} A24,12 0 0 1 {n(x-24)},{n(y)} Z',
        'url(#beam)')


BEAM = '<defs><linearGradient id="beam" x1="0" y1="1" x2="0" y2="0"><stop offset="0" stop-color="#FFE9B0" stop-opacity=".5"/><stop offset="1" stop-color="#FFE9B0" stop-opacity="0"/></linearGradient></defs>'


# --- hardware
def hardware_room():
    o = f.room(A, B, HEIGHT, '#3E8A8C', '#84C4BA', '#CFC3DB', trim='#F1F5F0', joints=1, uid='hardware')
    o += d.neon([iso(0, B - .15, .3), iso(0, 0, .3), iso(5, 0, .3)], '#7FE3C4', 2.4)
    y, z, dy, dz = SCREEN_WALL
    o += on_x0(y - .1, z - .1, dy + .2, dz + .2, '#2B2350', 3) + on_x0(y, z, dy, dz, '#1D2A55')
    o += on_x0(.07, .78, .3, .5, '#2B2350', 3) + ''.join(
        circ(*iso(0, .15 + i * .14, .92 + j * .14), 2.4, c) for j in range(3)
        for i, c in enumerate(('#7FE3C4', '#FFD37A')))
    o += box(.02, y + .2, 0, .42, dy - .4, .78, '#5B4A86', 2) + f.keyboard(.1, y + .9, .78) + parts_wall(3.55, 3.3)
    x, z, dx, dz = TV
    o += on_y0(x - .07, z - .07, dx + .14, dz + .14, '#2B2350', 3) + on_y0(x, z, dx, dz, '#1D2A55') + blueprint(
        6.15, 1.3, .95, .75) + blueprint(7.35, 1.35, .75, .75)
    o += f.server_rack(2.05, .05, 4) + f.server_rack(2.9, .05, 5)
    o += ''.join(light.wall_lamp(x, 2.35, f'bench{i}', '#DFFBEF') for i, x in enumerate((1.3, 6.05, 8.9)))
    o += d.wall_shelf(8.35, 1.5, 1.5, ((.25, d.toy_rocket), (.7, d.toy_robot),
                                       (1.15, lambda x, y, z: d.toy_robot(x, y, z, '#E8906A', .85))), '#8E7BC5')
    o += shadow(5.1, .05, 1.2, .6) + f.carton(5.1, .05, 0, .65, .55, .5) + f.carton(
        5.8, .08, 0, .5, .5, .36, '#E0B07C') + d.monstera(A - .45, .5, .95, '#F0C05A') + d.waste_basket(
            8.3, 5.2, '#4FA294') + d.speaker(.1, 6.9)
    o += f.rug(4.25, 1.3, 2.45, 5.1, ('#5E9C98', '#D6E8E0', '#8CBFB6', '#98C8BF'))
    return o + f.round_rug(*PEDESTAL, .95, ('#5B4A86', '#D9C7EE', '#8B78C6', '#A594D6'))


def hardware_bench(k):
    x, y, length = BENCHES[k]
    things = (((.05, console_parts), (.46, oscilloscope), (.72, toolbox)),
              ((.08, oscilloscope), (.36, console_parts), (.8, magnifier)), ((.04, magnifier), (.3, console_parts),
                                                                             (.74, oscilloscope)))[k]
    return bench(x, y, length, things=things)


# --- research
def board():
    """The whiteboard at which people stand."""
    y, z, dy, dz = 3.05, .95, 2.75, 1.35
    o = on_x0(y - .04, z - .06, dy, dz, '#3A1F5C', 4, op=.14) + on_x0(y, z, dy, dz, f.STEEL, 4) + on_x0(
        y + .05, z + .05, dy - .1, dz - .1, '#FFFFFF')
    px, py = iso(0, y + dy * .75, z + dz * .55)
    art = path('M-34,-22 h24 v15 h-24 Z M12,-26 h24 v15 h-24 Z M-10,12 h26 v15 h-26 Z', 'none', '#3E8FD0',
               2.6) + path('M-10,-14 L12,-18 M-20,-7 L-4,12 M24,-11 L12,12', 'none', BERRY, 2.2)
    o += g(None, art, t=f'matrix(1,-.5,0,1,{n(px)},{n(py)})')
    px, py = iso(0, y + dy * .3, z + dz * .62)
    art = path('M-30,14 C-18,12 -10,-2 2,-4 S22,-20 32,-24', 'none', '#2FB56A', 3) + path(
        'M-34,-26 V20 H36', 'none', PLUM, 2)
    return o + g(None, art, t=f'matrix(1,-.5,0,1,{n(px)},{n(py)})') + on_x0(y + .3, z - .03, dy * .4, .05,
                                                                            shade(f.STEEL, .2), 1)


def stage(x, y):
    """A marked floor for the actor whose movements are recorded."""
    o = f.round_rug(x, y, 1.05, ('#4A3D7E', '#7FE3C4', '#5B4A96', '#6857A5'))
    for dx, dy in ((.55, 0), (-.55, 0), (0, .55), (0, -.55)):
        o += isoell(x + dx, y + dy, 0, .05, '#FFD37A')
    return o


def camera_stand(x, y, turn=1):
    px, py = iso(x, y, 1.5)
    o = isoell(x, y, 0, .2, '#3A1F5C', .17) + ''.join(
        f.line([iso(x + a, y + b, 0), iso(x, y, .8)], PLUM, 2.6) for a, b in ((.2, 0), (-.1, .18), (-.1, -.18)))
    return o + f.line([iso(x, y, .75), iso(x, y, 1.5)], PLUM, 3) + rect(px - 9, py - 8, 18, 13, 3, '#3C3163') + circ(
        px + 6 * turn, py - 1, 4.4, '#7FE3C4') + circ(px + 6 * turn, py - 1, 2, '#E9FFF7')


def research_room():
    o = f.room(A, B, HEIGHT, '#C5677C', '#EBA895', '#DDBBA6', trim='#FFF3EA', uid='research')
    o += board() + f.window(.55, .75, 1.35, 1.35, ('#2A5390', '#1D3F7A', '#132A57'), '#FFF3EA', seed=4)
    o += f.picture(5.3, 1.35, .7, .85, f.invader_art(40, 50, '#3A2F66', '#FFD37A')) + f.picture(
        7.2, 1.3, .95, .8, f.stripes_art(56, 46, ('#8E6FD0', '#E8906A', '#FFC14D', '#7FE3C4'))) + f.clock(8.9, 1.75)
    o += f.shelf(.35,
                 .03,
                 1.7,
                 1.9,
                 [[
                     lambda z: f.carton(.46, .08, z, .55, .36, .34),
                     lambda z: f.row_of_books(1.2, .1, z, ('#2E9C8F', '#FFC14D', '#5B4A86', '#D9583B'), 7)
                 ],
                  [
                      lambda z: f.row_of_books(.46, .1, z,
                                               ('#8E6FD0', '#D9583B', '#FFC14D', '#2E9C8F', '#5B4A86', '#E8906A'), 8),
                      lambda z: cyl(1.7, .28, z, .12, .26, '#7CC7E8')
                  ],
                  [
                      lambda z: f.plant(.7, .28, z, .42, '#F0C05A'), lambda z: f.trophy(1.25, .3, z),
                      lambda z: cyl(1.7, .28, z, .1, .2, '#F58BB4')
                  ]],
                 c='#8A5A8C')
    o += ''.join(light.wall_lamp(x, 2.35, f'desk{i}')
                 for i, x in enumerate((5.55, 6.95, 9.75))) + d.hanging_plant(*iso(.3, 2.4, 1.95), .95, cord=46)
    o += d.monstera(.5, 7.0, .85, '#8E6FD0') + f.plant(A - .35, .42, 0, .9, '#8E6FD0') + stage(
        *RESEARCH[3][:2]) + f.rug(2.6, 1.9, 3.7, 4.85, ('#B9566E', '#F8DCCB', '#E3A08D', '#E9AE9A'))
    return o + camera_stand(6.9, 3.7, -1) + f.beanbag(6.6, 6.9, '#FFC14D')


def research_tables():
    o = ''
    for seat, things in zip(RESEARCH[:2], ('mp', 'mc')):
        seat = workplaces.Seat(seat.x, seat.y, True)
        x, y = iso(seat.x, seat.y)
        o += workplaces.desk(seat, '#D9A066') + g(
            None, workplaces.computer('flat', True, 12, '#FFC14D', things), t=f'translate({n(x)},{n(y)})')
    x, y, length = 3.98, 2.1, 4.3
    o += shadow(x, y, .98, length, .18) + f.legs(x + .08, y + .1, .82, length - .2, BENCH - .08, f.WALNUT,
                                                 .1) + f.slab(x, y, BENCH - .08, .98, length, .08, '#E3B27E')
    o += f.papers(x + .15, y + .35, BENCH) + f.mug(x + .7, y + 1.05, BENCH, '#2E9C8F') + console_parts(
        x + .3, y + 1.6, BENCH) + f.papers(x + .5, y + 2.75, BENCH) + f.books(x + .2, y + 3.2, BENCH) + f.mug(
            x + .25, y + 3.95, BENCH)
    x, y = RESEARCH[2].x - .94, RESEARCH[2].y - .5  # the operator's controls
    o += shadow(x, y, .34, 1.0) + box(x, y, 0, .34, 1.0, .98, '#5B4A86', 2) + box(x - .02, y - .03, .98, .4, 1.06,
                                                                                  .07, '#C9BBE3', 2)
    for i, c in enumerate(('#FFC14D', '#7FE3C4', BERRY, '#8FC3F0')):
        o += isoell(x + .18, y + .14 + i * .23, 1.055, .045, c)
    return o


# --- pictures
def zone(side, draw):
    """A laboratory in its part of the city; side is -1 to the left of the office, 1 to its right."""
    left, right = (out.LEFT - out.ZONE, -out.ZONE / 2) if side < 0 else (out.ZONE / 2, out.RIGHT + out.ZONE)
    return hq.skyline(left, right) + g(
        'laboratory', hq.tower(A, B), draw(), t=f'translate({n(ORIGIN[0]+side*out.ZONE)},{ORIGIN[1]})')


def hardware():
    return zone(-1, hardware_room)


def research():
    return zone(1, research_room)


def ladder(x, h):
    """Leans on the right wall."""
    o = ''
    for dx in (0, .5):
        o += f.line([iso(x + dx, .75, 0), iso(x + dx, .04, 2.15)], h(.8), 4)
    for i in range(1, 8):
        t = i / 8
        o += f.line([iso(x, .75 - .71 * t, 2.15 * t), iso(x + .5, .75 - .71 * t, 2.15 * t)], h(.8), 3)
    return o


def crates(x, y, h, seed):
    """A stack of cartons that wait for the move."""
    r, o = random.Random(seed), shadow(x, y, 1.5, 1.4, .3)
    for dx, dy, dz, s in ((0, 0, 0, .72), (.78, .02, 0, .66), (0, .76, 0, .62), (.74, .74, 0, .7), (.3, .3, .56, .7)):
        o += f.carton(x + dx, y + dy, dz, s, s * .95, r.uniform(.46, .56), h(r.uniform(.56, .72)))
    return o


def paint(x, y, h, c):
    px, py = iso(x, y, .26)
    return isoell(x + .03, y + .03, 0, .17, h(0), .3) + cyl(x, y, 0, .13, .26, h(.75), c) + path(
        f'M{n(px-12)},{n(py+2)} q12,-22 24,0', 'none', h(.9), 1.8)


def locked(side):
    """The laboratory before the company has moved in: dark, empty, with a work lamp on."""
    h = out.NIGHT
    o = f.GLOW + f.room(A, B, HEIGHT, h(.44), h(.54), h(.42), trim=h(.62), joints=1, uid=f'locked{"LR"[side > 0]}')
    for y in (.7, 2.9, 5.1):
        o += f.window(y, .75, 1.5, 1.3, (h(.5), h(.36), h(.2)), h(.66), seed=int(y * 10), sill=False)
    mirror = (4.2, 1.2) if side < 0 else (1.6, 3.9)
    o += ladder(6.2 if side < 0 else 3.2, h) + crates(.5, .45, h, 3) + crates(7.9, .5, h, 4) + crates(*mirror, h, 5)
    o += f.pool_of_light(5.1, 4.4, 330, 170, .55) + flat(3.6, 3.7, 3.1, 2.2, h(.78), op=.3, r=8)
    o += paint(4.0, 5.6, h, '#F0C05A') + paint(4.4, 5.8, h, BERRY) + paint(3.8, 6.05, h, '#2E9C8F')
    x, y = iso(5.1, 4.2, 1.25)
    o += ''.join(
        f.line([iso(5.1 + a, 4.2 + b, 0), iso(5.1, 4.2, .9)], h(.85), 3)
        for a, b in ((.35, 0), (-.2, .3), (-.2, -.3))) + f.line([iso(5.1, 4.2, .85), (x, y)], h(.85), 3)
    o += circ(x, y - 6, 70, 'url(#lampGlow)', .8) + rect(x - 20, y - 20, 40, 24, 5, h(.25)) + rect(
        x - 16, y - 16, 32, 16, 3, '#FFEBB5')
    # a barrier with a lock before the work
    for dx in (0, 2.6):
        o += f.line([iso(6.0 + dx * .5, 6.5 - dx * .5, 0), iso(6.0 + dx * .5, 6.5 - dx * .5, .8)], h(.9), 5)
    a, b = iso(5.85, 6.65, .62), iso(7.45, 5.05, .62)
    o += rect(a[0], a[1] - 15, b[0] - a[0], 24, 5, '#FFD98F')
    for i in range(9):
        px = a[0] + 8 + i * (b[0] - a[0] - 10) / 9
        o += path(f'M{n(px)},{n(a[1]+9)} l12,-24 h11 l-12,24 Z', h(.2))
    px, py = (a[0] + b[0]) / 2, a[1] - 3
    return o + circ(px, py, 25, h(.1)) + circ(px, py, 22,
                                              '#FFC14D') + rect(px - 10, py - 4, 20, 15, 3.5, h(.1)) + path(
                                                  f'M{n(px-6)},{n(py-4)} v-4 a6,6 0 0 1 12,0 v4', 'none', h(.1), 3.6)
