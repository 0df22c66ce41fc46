"""The third office: five desks high over the blue city at noon."""
import furniture as f
import outdoors as out
import workplaces as w
from kit import BERRY, box, cyl, flat, g, iso, n

A, B, HEIGHT = 10.0, 6.7, 2.7
ORIGIN = (-111, -172)
FIRST, SECOND = w.pair(4.475, 1.75), w.pair(4.475, 4.95)
SEATS = [w.Seat(9.12, 1.45, True), *FIRST, *SECOND]
STYLE = 'flat'
SIGN = 4.3, 1.82, 3.3, .7, 42, '#FFFFFF'


def outside():
    h = out.NOON
    o = out.ground(('#8FD0E6', '#6DB6D8', '#3F8FBE'), 'noon') + f.GLOW
    city = out.city(h, 11, [(-2.4, -2.4, A+.5, B+.5)], origin=ORIGIN)
    haze = out.rect(out.LEFT-4, out.TOP-4, out.RIGHT-out.LEFT+8, out.BOTTOM-out.TOP+8, 0, '#63B3D6', .3)
    return o + g('city', city, t=f'translate({ORIGIN[0]},{ORIGIN[1]})') + haze


def shelf():
    return f.shelf(.5, .03, 1.6, 1.75, [
        [lambda z: f.row_of_books(.62, .1, z, ('#D9583B', '#2E9C8F', '#FFC14D', '#D9583B', '#5B4A86'), 2), lambda z: cyl(1.72, .28, z, .13, .2, '#8E6FD0')],
        [lambda z: box(.65, .12, z, .5, .28, .22, '#5B4A86'), lambda z: f.row_of_books(1.3, .1, z, (BERRY, '#5D86B8', '#FFC14D', '#5D86B8'), 8)],
        [lambda z: f.trophy(.8, .3, z), lambda z: f.trophy(1.15, .3, z, '#D9D0E6', .85), lambda z: box(1.45, .12, z, .4, .28, .26, '#EBDCC8')]], c='#A9653F')


def room():
    o = f.ground_shadow(A, B) + f.room(A, B, HEIGHT, '#6FAE9F', '#A5D2BC', '#E0A875', trim='#F7F1E6', uid='loft')
    panes = ((.5, 1.65), (2.55, 1.65))
    o += ''.join(f.window(y, .62, dy, 1.65, seed=i+2) for i, (y, dy) in enumerate(panes)) + f.daylight(panes, 2.6) + f.whiteboard(4.75, .95, 1.6, 1.1)
    o += shelf() + f.picture(7.7, .98, .75, .95, f.mountain_art(42, 56, '#2C3E78', '#FFC14D', '#5B4A86'))
    o += f.arcade(6.6, .04) + f.plant(9.58, .42, 0, .95) + f.tree(.5, .68, .8, '#E77A5B')
    o += ''.join(f.rug(2.3, y-1.25, 4.4, 2.5, ('#5F9C93', '#B9D8C6', '#7FB5A8', '#8CBFB2')) for y in (1.75, 4.95))
    o += f.plant(.45, 4.25, 0, .85, '#F0C05A') + f.sofa(.15, 4.6, .95, 1.95)
    return g('loft', o, t=f'translate({ORIGIN[0]},{ORIGIN[1]})')


def tables():
    o = ''.join(w.desk(seat) for seat in (SEATS[2], SEATS[1], SEATS[4], SEATS[3]))
    x, y = iso(SEATS[0].x, SEATS[0].y)
    return o + w.desk(SEATS[0], '#C97F55') + g(None, w.computer(STYLE, True, 9, '#FFC14D', 'cl'), t=f'translate({n(x)},{n(y)})')


def front():
    """What stands nearer to the viewer than everybody."""
    o = f.beanbag(8.15, 4.55) + f.beanbag(7.75, 5.3, '#F0A03C') + f.cat(7.68, 5.27, .23)
    return o + f.plant(9.5, 3.5, 0, .9, '#8E6FD0')


def picture():
    return outside() + room()
