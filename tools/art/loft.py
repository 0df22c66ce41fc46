"""The third office: five desks high over the blue city at noon."""
import decor as d
import furniture as f
import light
import outdoors as out
import workplaces as w
from kit import BERRY, box, cyl, flat, g, iso, n

A, B, HEIGHT = 10.0, 6.7, 2.7
ORIGIN = (-111, -172)
FIRST, SECOND = w.pair(4.475, 1.75), w.pair(4.475, 4.95)
# The founder sits well forward: the sales cards cover the room's right corner.
SEATS = [w.Seat(9.65, 3.08, True), *FIRST, *SECOND]
ARCADE = 9.05, .04
STYLE = 'flat'
WINDOWS = (.5, .62, 1.65, 1.65), (2.55, .62, 1.65, 1.65)  # in the left wall: y, z, width, height
SIGN = 4.3, 1.82, 3.3, .7, 42, '#FFFFFF'


def outside():
    h = out.NOON
    o = out.ground(('#8FD0E6', '#6DB6D8', '#3F8FBE'), 'noon') + f.GLOW
    city = out.city(h, 11, [(-2.4, -2.4, A + .5, B + .5)], origin=ORIGIN)
    return o + g('city', city, t=f'translate({ORIGIN[0]},{ORIGIN[1]})') + out.depth(h, .45)


def shelf():
    return f.shelf(.5,
                   .03,
                   1.6,
                   1.75, [[
                       lambda z: f.row_of_books(.62, .1, z,
                                                ('#D9583B', '#2E9C8F', '#FFC14D', '#D9583B', '#5B4A86'), 2),
                       lambda z: cyl(1.72, .28, z, .13, .2, '#8E6FD0')
                   ],
                          [
                              lambda z: box(.65, .12, z, .5, .28, .22, '#5B4A86'),
                              lambda z: f.row_of_books(1.3, .1, z, (BERRY, '#5D86B8', '#FFC14D', '#5D86B8'), 8)
                          ],
                          [
                              lambda z: f.trophy(.8, .3, z), lambda z: f.trophy(1.15, .3, z, '#D9D0E6', .85),
                              lambda z: box(1.45, .12, z, .4, .28, .26, '#EBDCC8')
                          ]],
                   c='#A9653F')


def room():
    o = f.ground_shadow(A, B) + f.room(A, B, HEIGHT, '#6FAE9F', '#A5D2BC', '#E0A875', trim='#F7F1E6', uid='loft')
    o += light.reflections(WINDOWS, B) + ''.join(
        f.rug(2.3, y - 1.25, 4.4, 2.5, ('#5F9C93', '#B9D8C6', '#7FB5A8', '#8CBFB2')) for y in (1.75, 4.95))
    o += ''.join(f.window(*place, seed=i + 2)
                 for i, place in enumerate(WINDOWS)) + f.whiteboard(4.75, .95, 1.6, 1.1) + light.sunlight(WINDOWS)
    o += shelf() + f.picture(7.48, .98, .75, .95, f.mountain_art(42, 56, '#2C3E78', '#FFC14D', '#5B4A86'))
    o += d.neon([iso(SIGN[0] - 1.6, .01, 1.4), iso(SIGN[0] + 1.6, .01, 1.4)], '#FFC14D', 3.6)
    o += f.arcade(*ARCADE) + d.monstera(6.75, .5, .95) + f.tree(.5, .68, .8, '#E77A5B') + d.hanging_plant(
        *iso(.3, 2.36, 1.95), .95, cord=48)
    o += d.waste_basket(7.15, 3.75) + f.beanbag(8.2, .65, '#4FA294') + f.round_rug(
        8.35, 5.45, 1.15, ('#C9654C', '#F8DDB0', '#E39A6A', '#EBAF7C'))
    o += d.floor_lamp(.42, 4.4) + f.sofa(.15, 4.6, .95, 1.95) + d.low_table(1.32, 5.1, .5, .95) + d.retro_console(
        1.36, 5.2, .43) + f.mug(1.47, 5.9, .43, '#2E9C8F') + light.beams(WINDOWS, 'loftBeam')
    return g('loft', o, t=f'translate({ORIGIN[0]},{ORIGIN[1]})')


def tables():
    o = ''.join(w.desk(seat) for seat in (SEATS[2], SEATS[1], SEATS[4], SEATS[3]))
    x, y = iso(SEATS[0].x, SEATS[0].y)
    return o + w.desk(SEATS[0], '#C97F55') + g(
        None, w.computer(STYLE, True, 9, '#FFC14D', 'cl'), t=f'translate({n(x)},{n(y)})')


def front():
    """What stands nearer to the viewer than everybody."""
    o = f.beanbag(8.25, 4.85) + f.beanbag(7.55, 5.7, '#F0A03C')
    return o + f.round_table(8.9, 5.75, .42, .4) + d.toy_robot(9.0, 5.53, .4) + f.mug(9.1, 5.85, .4, BERRY) + d.can(
        8.73, 5.87, .4, '#4C86C6')


def picture():
    return outside() + room()
