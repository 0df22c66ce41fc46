"""The second office: five desks above the shops, in the green light of a morning."""
import decor as d
import furniture as f
import light
import outdoors as out
import workplaces as w
from kit import box, circ, cyl, g, iso, lite, n, on_x0, on_y0, shadow

A, B, HEIGHT = 9.5, 6.4, 2.6
ORIGIN = (-108, -160)
FIRST, SECOND = w.pair(4.25, 1.75), w.pair(4.25, 4.8)
SEATS = [w.Seat(8.55, 1.5, True), *FIRST, *SECOND]
STYLE = 'crt'
WINDOWS = (.55, .85, 1.3, 1.3), (2.5, .85, 1.3, 1.3)  # in the left wall: y, z, width, height
SIGN = 4.75, 1.86, 2.5, .62, 30, '#FFF8EC'


def outside():
    h = out.MORNING
    o = out.ground(('#8ACBB0', '#A9DCB8', '#86C7B2', '#5FAFA4'), 'morning') + f.GLOW
    flatwork, scene = out.town(h, 6, [(-3.2, -2.4, A + 3.4, B + 2.6), (-9, 12, 11, 20)])
    for x, y, k in ((A + 1.2, -.4, .9), (A + 2.1, 2.2, .8), (A + 3.9, 4.6, .75), (-1.4, B + 1.2, .7), (2.2, B + 1.6,
                                                                                                       .6)):
        scene.add(x, y, out.tree(x, y, k, h))
    return o + g('town', flatwork, scene.draw(), t=f'translate({ORIGIN[0]},{ORIGIN[1]})') + out.depth(h)


def bricks(c):
    """A few courses show through the plaster."""
    o = ''
    for y, z, count in ((5.5, 1.9, 3), (5.35, 1.77, 4), (5.5, 1.64, 2), (.3, .62, 2), (.2, .49, 3), (2.3, 2.26, 3),
                        (2.45, 2.13, 2)):
        for i in range(count):
            o += on_x0(y + i * .27, z, .24, .1, c, 1, op=.55)
    return o


def kitchenette(x):
    """A cupboard with the coffee machine, at the right wall."""
    o = shadow(x, .03, 1.3, .5) + box(x, .03, .08, 1.3, .5, .74, '#7FA98F', 2)
    for i in range(3):
        o += on_y0(x + .05 + i * .42, .14, .37, .6, lite('#7FA98F', .18), 1, y=.535) + on_y0(
            x + .34 + i * .42, .5, .03, .12, f.PAPER, 1, y=.54)
    o += f.slab(x - .03, .01, .82, 1.36, .55, .06, '#F3E4CF') + box(
        x + .12, .12, .88, .34, .3, .42, '#D9583B', 3) + on_y0(x + .18, .94, .22, .2, '#5B2A3A', 1, y=.425)
    o += cyl(x + .29, .47, .88, .05, .1, f.PAPER)
    return o + f.mug(x + .68, .3, .88, '#FFC14D') + f.mug(x + .86, .22, .88, '#2E9C8F') + f.plant(
        x + 1.14, .26, .88, .42, '#E8906A')


def signboard():
    """Painted wood behind the company's name."""
    x, z, width, height = SIGN[:4]
    o = on_y0(x - width / 2 - .06, z - height / 2 - .1, width + .2, height + .12, '#3A1F5C', 5, op=.14)
    o += box(x - width / 2 - .08, 0, z - height / 2 - .04, width + .16, .05, height + .08, '#8A4B3A', 3) + on_y0(
        x - width / 2, z - height / 2 + .02, width, height - .04, '#A85E47', 1, y=.052)
    return o + ''.join(
        circ(*iso(x + k * (width / 2 - .02), .055, z + height / 2 - .07), 2, '#F3C58F') for k in (-1, 1))


def shelf():
    return f.shelf(
        .45,
        .03,
        1.5,
        1.95, [[
            lambda z: f.carton(.56, .08, z, .55, .36, .34),
            lambda z: f.row_of_books(1.2, .1, z, ('#D9583B', '#D9583B', '#FFC14D', '#5B4A86'), 5)
        ],
               [
                   lambda z: f.row_of_books(.56, .1, z,
                                            ('#2E9C8F', '#8E6FD0', '#FFC14D', '#2E9C8F', '#E77A5B', '#5B4A86'), 6),
                   lambda z: f.plant(1.66, .28, z, .36, '#FFC14D')
               ],
               [
                   lambda z: box(.6, .1, z, .5, .32, .24, '#8E6FD0'), lambda z: f.trophy(1.35, .3, z),
                   lambda z: cyl(1.7, .28, z, .1, .24, '#2E9C8F')
               ]],
        c='#A9653F')


def room():
    o = f.ground_shadow(A, B) + f.room(A, B, HEIGHT, '#E59A7C', '#F3C58F', '#CE9A6E', trim='#FFF3E0', uid='studio')
    o += bricks('#B9654F')
    o += light.reflections(WINDOWS, B) + ''.join(
        f.rug(1.85, y, 4.75, 2.6, ('#C9654C', '#F8DDB0', '#E39A6A', '#EBAF7C')) for y in (.45, 3.5))
    o += ''.join(
        f.window(*place, ('#DDF3D3', '#B5DDC0', '#8CC7AE'), '#FFF3E0', seed=i + 3) for i, place in enumerate(WINDOWS))
    o += light.sunlight(WINDOWS, op=.46) + f.whiteboard(4.3, .95, 1.5, 1.05) + d.hanging_plant(
        *iso(.3, 2.16, 1.95), .95, cord=44)
    o += f.picture(6.2, 1.0, .7, .95, f.invader_art(40, 56)) + f.picture(7.05, 1.05, .55, .7, f.stripes_art(
        32, 42)) + f.clock(8.75, 1.5)
    o += signboard() + shelf() + kitchenette(2.65) + f.plant(A - .4, .42, 0, .95, '#8E6FD0') + f.tree(
        .5, .62, .78, '#E77A5B')
    o += d.floor_lamp(.42, 3.98, '#FFF3E0') + f.sofa(.18, 4.15, .95, 1.85, '#4FA294') + d.low_table(
        1.3, 4.6, .46, .95, '#D9A066') + d.record_player(1.3, 4.66, .43) + f.mug(1.5, 5.38, .43, '#FFC14D')
    o += d.waste_basket(6.95, 2.95, '#4FA294') + d.guitar(8.35, .25) + light.beams(WINDOWS, 'studioBeam')
    return g('studio', o, t=f'translate({ORIGIN[0]},{ORIGIN[1]})')


def tables():
    o = ''.join(w.desk(seat, '#D9A066') for seat in (SEATS[2], SEATS[1], SEATS[4], SEATS[3]))
    founder = SEATS[0]
    x, y = iso(founder.x, founder.y)
    return o + w.desk(founder, '#C97F55') + g(
        None, w.computer(STYLE, True, 9, things='l'), t=f'translate({n(x)},{n(y)})')


def front():
    """What stands nearer to the viewer than everybody."""
    o = f.beanbag(7.7, 4.35, '#4FA294') + f.beanbag(7.45, 5.05, '#F0A03C') + f.plant(A - .45, 3.5, 0, .9, '#FFC14D')
    return o + shadow(8.45, 4.3, .7, .6) + f.carton(8.45, 4.3, 0, .7, .6, .42) + f.carton(
        8.55, 4.36, .42, .5, .42, .3, '#E0B07C')


def picture():
    return outside() + room()
