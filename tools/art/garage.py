"""The first office: a lit garage in the violet dusk."""
import decor as d
import furniture as f
import outdoors as out
import workplaces
from kit import BERRY, box, circ, cyl, flat, g, iso, n, on_x0, on_y0, path, poly, shadow

A, B, HEIGHT = 6.0, 5.5, 2.62
ORIGIN = (-13, -118)  # where the back corner of the floor lies from the middle of the screen
SEATS = [workplaces.Seat(3.22, 2.87, True)]
PONG = (4.55, 1.75)


def outside():
    h = out.DUSK
    o = out.ground(('#3F3277', '#5A4490', '#73519A', '#8A5A9C'), 'dusk') + f.GLOW
    free = (-6, -1.5, 12.5, 8.6), (3.0, -8, 12.5, -1.0)
    flatwork, scene = out.suburb(h, 7, free)
    o2 = flatwork + poly(
        [iso(-5, 1.1), iso(0, 1.1),
         iso(0, 4.7), iso(-1.6, 4.7),
         iso(-1.6, 8.4), iso(-5, 8.4)], h(.75), 8, op=.2)
    o2 += ''.join(flat(7.2 + i * .1, .2 + i * 1.05, .8, .7, h(.75), op=.4, r=6) for i in range(8))
    scene.add(5.3, -5, out.house(5.3, -6.2, 3.1, 2.5, 1.6, h, .6, chimney=True))
    for x, y, k in ((3.6, -6.6, 1), (9.2, -4.4, 1.15), (10.9, -.3, .95), (9.9, 2.6, .8), (8.1, 5.9, .62), (-1.9, 7.5,
                                                                                                           .7)):
        scene.add(x, y, out.tree(x, y, k, h))
    scene.add(8.0, -2.4, out.hedge(8.0, -2.4, 2.4, .4, h))
    # A fence counts by its near end: all that is beside it stands behind it.
    scene.add(7.4, 7.4, out.fence(.2, 7.4, 7.2, h))
    scene.add(-5.8, 7.4, out.fence(-11, 7.4, 5.2, h))
    scene.add(-5.1, 7.5, out.mailbox(-5.3, 7.5, h))
    scene.add(-6.9, 1, out.hedge(-8.4, .2, 2.6, .45, h))
    for x, y, k in ((1.0, 6.8, .8), (2.3, 6.9, 1), (3.2, 6.8, .75), (6.6, 6.7, .9), (7.2, 3.4, .8), (-6.6, 3.2, 1),
                    (-7.4, 4.6, .8), (6.9, -.9, .9)):
        scene.add(x, y, out.bush(x, y, k, h))
    for x in (-13.5, -6.5, .55, 9.2, 16.5):
        scene.add(x, 8.0, out.street_lamp(x, 8.0, h))
    scene.add(-3.4, 4.2, out.car(-4.4, 3.3, h, lights=False))  # in the drive: the street is for the car that passes
    px, py = iso(A / 2, B / 2)
    return o + g(
        'neighbourhood', out.spill(
            px, py + 20, 600, 330), o2, scene.draw(), t=f'translate({ORIGIN[0]},{ORIGIN[1]})') + out.depth(h, .24)


def rolling_door():
    o = on_x0(.6, 0, 3.7, 2.12, '#8A5148', 3) + on_x0(.7, 0, 3.5, 2.04, '#F3DCC0')
    for i in range(1, 5):
        o += on_x0(.7, i * .41, 3.5, .03, '#C99A80', op=.9) + on_x0(.7, i * .41 + .03, 3.5, .03, '#FFF3D8', op=.6)
    for i in range(4):
        o += on_x0(.86 + i * .86, 1.7, .62, .26, '#C99A80', 2.5) + on_x0(
            .86 + i * .86, 1.7, .62, .26, '#FFC27A') + on_x0(.94 + i * .86, 1.7, .16, .26, '#FFE3AE', op=.8)
    o += on_x0(2.25, .2, .4, .07, '#8A5148', 2)
    patches = ''.join(
        poly([iso(.45, .95 + i * .86),
              iso(.45, 1.5 + i * .86),
              iso(1.45, 1.9 + i * .86),
              iso(1.45, 1.35 + i * .86)],
             '#FFE7B4',
             op=.6) for i in range(4))
    return g('rolling-door', o, g(None, patches, extra='filter="url(#soft)"'))


def surfboard():
    x, y = iso(.12, 4.95)
    o = path(
        f'M{n(x-7)},{n(y-4)} C{n(x-20)},{n(y-60)} {n(x-14)},{n(y-120)} {n(x+4)},{n(y-140)} C{n(x+17)},{n(y-110)} {n(x+17)},{n(y-50)} {n(x+7)},{n(y-9)} Z',
        '#2E9C8F')
    o += path(f'M{n(x)},{n(y-8)} C{n(x-5)},{n(y-60)} {n(x-3)},{n(y-110)} {n(x+4)},{n(y-136)}', 'none', '#FFF8EC', 4)
    return g('surfboard', o, path(f'M{n(x-14)},{n(y-62)} L{n(x+14)},{n(y-76)}', 'none', '#FFC14D', 7))


def pegboard():
    o = on_y0(3.15, 1.2, 2.25, 1.0, '#A9653F', 3) + on_y0(3.2, 1.24, 2.15, .92, '#E9A86F')
    for i in range(9):
        for j in range(4):
            x, y = iso(3.38 + i * .225, 0, 1.36 + j * .22)
            o += circ(x, y, 1, '#A9653F', .6)
    at = lambda x, z: iso(x, 0, z)
    x, y = at(3.5, 2.0)
    o += path(f'M{n(x)},{n(y)} v24', 'none', '#5B4A86', 4.5) + path(f'M{n(x-8)},{n(y-4)} L{n(x+8)},{n(y+4)}', 'none',
                                                                    f.STEEL, 7)
    x, y = at(3.95, 1.95)
    o += path(f'M{n(x)},{n(y)} v26', 'none', BERRY, 5) + path(f'M{n(x)},{n(y-10)} v12', 'none', '#D9D0E6', 3)
    x, y = at(4.4, 1.9)
    o += path(f'M{n(x-7)},{n(y-3)} a8,8 0 1 0 14,6', 'none', f.STEEL, 4) + path(f'M{n(x)},{n(y+8)} v20', 'none',
                                                                                f.STEEL, 5)
    x, y = at(4.9, 2.0)
    o += poly([(x - 12, y - 8), (x + 14, y + 5), (x + 4, y + 22),
               (x - 12, y + 8)], '#D9D0E6', 1) + path(f'M{n(x-12)},{n(y-6)} v12', 'none', '#2E9C8F', 7)
    return g('pegboard', o)


def storage():
    c = f.carton
    return g(
        'storage',
        f.shelf(
            .3, .02, 1.7, 2.05,
            [[
                lambda z: c(.45, .08, z, .62, .36, .42), lambda z: c(1.2, .08, z, .5, .36, .3, '#C98B57'),
                lambda z: c(1.25, .1, z + .3, .4, .3, .2, '#E0B07C')
            ],
             [
                 lambda z: f.row_of_books(.48, .1, z, ('#2E9C8F', '#2E9C8F', '#FFC14D', BERRY, '#8E6FD0'), 3),
                 lambda z: c(1.3, .08, z, .6, .36, .36)
             ],
             [
                 lambda z: box(.5, .1, z, .5, .3, .3, '#EBDCC8'), lambda z: box(1.15, .1, z, .34, .3, .24, '#5B4A86'),
                 lambda z: cyl(1.78, .26, z, .12, .26, '#D9583B')
             ]]))


def workbench():
    o = shadow(3.1, .05, 2.3, .72) + f.legs(3.15, .08, 2.2, .66, .8, f.WALNUT, .1) + box(
        3.2, .12, .22, 2.1, .58, .05, f.WALNUT)
    o += f.carton(3.4, .18, .27, .6, .42, .35) + box(4.3, .2, .27, .7, .38, .26, '#D9583B', 2) + f.slab(
        3.1, .05, .8, 2.3, .72, .09, f.WOOD)
    o += box(3.3, .22, .89, .42, .3, .2, '#D9583B', 2) + path('M{},{} l14,7'.format(*map(n, iso(3.42, .37, 1.16))),
                                                              'none', '#8A3A2C', 3)
    o += cyl(4.0, .36, .89, .08, .2, '#2E9C8F') + cyl(4.23, .3, .89, .07, .16, '#FFC14D')
    o += box(4.6, .2, .89, .5, .4, .3, '#5B4A86', 2) + on_y0(4.67, .95, .26, .17, '#BFE6E0', 1, y=.602) + circ(
        *iso(5.01, .602, 1.04), 2.4, '#FFC14D')
    x, y = iso(4.72, .4, 1.19)
    return g('workbench', o, path(f'M{n(x)},{n(y)} l-8,-24 M{n(x+4)},{n(y)} l12,-20', 'none', f.STEEL, 1.6))


def founders_desk():
    x, y = SEATS[0].x - 1.57, SEATS[0].y - .95
    o = f.desk(x, y, 1.0, 2.0) + f.crt(x + .07, y + .5) + f.keyboard(x + .68, y + .71) + f.mug(
        x + .62, y + .2, c='#2E9C8F')
    return g('desk', o, f.lamp(x + .2, y + 1.81))


def room():
    o = f.ground_shadow(A, B) + f.room(A, B, HEIGHT, '#D98E6C', '#F0B98C', '#D9BFB4', joints=1.5, uid='garage')
    o += rolling_door() + surfboard() + pegboard()
    o += f.picture(2.28, 1.32, .64, .86, f.mountain_art(36, 50))
    o += storage() + d.amplifier(2.4, .12) + workbench()
    o += f.bulbs([iso(0, B - .1, 2.46),
                  iso(0, 2.75, 2.46),
                  iso(0, 0, 2.46),
                  iso(3, 0, 2.46),
                  iso(A - .05, 0, 2.46)], 6)
    o += f.round_rug(3.0, 2.95, 1.62,
                     ('#B9773F', '#F8E3B4', '#E6AE5E', '#F1C987')) + f.pool_of_light(2.1, 3.3, 230, 120)
    o += founders_desk()
    o += g('tyres', f.isoell(1.15, 4.95, 0, .36, '#3A1F5C', .18), f.tyre(1.15, 4.95, 0), f.tyre(1.17, 4.93, .18),
           f.tyre(1.13, 4.97, .36))
    o += d.pizza(1.95, 4.72) + d.can(2.72, 4.75) + d.can(2.98, 4.82, 0, '#4C86C6') + d.guitar(
        2.42, .66) + d.skateboard(4.85, 4.45)
    o += g('cartons', shadow(3.75, 4.5, .85, .75), f.carton(3.75, 4.5, 0, .85, .75, .5))
    return g('garage', o, t=f'translate({ORIGIN[0]},{ORIGIN[1]})')


def picture():
    return outside() + room()
