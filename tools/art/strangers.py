"""The puppet outside the office: portraits for stat sheets, applicants, and the visitors of the convention."""
from dataclasses import replace
from functools import partial

from crew import UPRIGHT, rise
from heads import WOMEN, head, skin
from make import Picture
from puppet import *
from wardrobe import TROUSERS, blouse

STANDING = replace(UPRIGHT,
                   right=Hand((.04, .25, .44), aim=(.1, 0, -1), palm=(0, -1, 0), elbow=(-1, .1, 0)),
                   left=Hand((.04, -.25, .44), aim=(.1, 0, -1), palm=(0, 1, 0), elbow=(-1, .1, 0)))
WAVING = replace(STANDING,
                 mouth='grin',
                 eyes='happy',
                 left=Hand((.16, -.46, 1.50), aim=(.1, -.1, 1), palm=(1, 0, 0), curl=.05, elbow=(.1, .8, -1)))
CHEERING = replace(WAVING, right=Hand((.05, .50, 1.50), aim=(0, .1, 1), palm=(1, 0, 0), curl=.05, elbow=(.1, .8, -1)))
ANY_WOMAN, ANY_MAN = 17, 18  # heads that no staff member has


# --- portraits: head and shirt are layers in one frame
class BustView(View):
    """Nearly face on: at the offices' angle the far shoulder rises to the chin and the neck seems to sit beside the head."""
    yaw, pitch = math.radians(20), .16


def portrait(content, side=88):
    x, y = BustView(STANDING, True).at(*STANDING.head)
    return document(content, side, side, origin=(x - side / 2 - 1, y - 37))


def head_layer(no):
    return head(BustView(STANDING, True, no in WOMEN), no)


def shirt_layer(no):
    return blouse(BustView(STANDING, True, no > 8), no)


def portrait_head(no):
    return portrait(head_layer(no))


def portrait_shirt(no):
    return portrait(shirt_layer(no))


def applicant(no, top):
    return portrait(shirt_layer(top) + head_layer(no))


def silhouette(no, top):
    tint = '<filter id="flat" color-interpolation-filters="sRGB"><feColorMatrix values="0 0 0 0 .33 0 0 0 0 .26 0 0 0 0 .52 0 0 0 1 0"/></filter>'
    return portrait(tint + g(None, shirt_layer(top), head_layer(no), extra='filter="url(#flat)"'))


def paper_clip():
    wire = 'M8,19 V44 A7,7 0 0 0 22,44 V11 A8,8 0 0 0 6,9 M8,19 A4,4 0 0 1 16,19 V41'
    return document(
        g(None, path(wire, 'none', '#3A1F5C', 3), t='translate(0,2)', extra='opacity=".2"') +
        path(wire, 'none', '#7A6A99', 2.6), 30, 58)


APPLICANTS = (ANY_WOMAN, 12), (ANY_MAN, 1), (14, 3), (13, 10), (15, 11)

# --- visitors
CROWD = (  # head, top, legs, what they do; every other one looks at the stand
    (1, 1, 1, 'stand'), (9, 12, 'grey', 'stand'), (5, 2, 'brown', 'wave'), (20, 11, 9, 'bag'),
    (7, 3, 'grey', 'stand'), (12, 10, 1, 'cheer'), (6, 8, 'grey', 'bag'), (30, 9, 9, 'stand'), (2, 6, 1, 'stand'),
    (28, 4, 'brown', 'wave'), (23, 'lemon', 'grey', 'stand'), (8, 5, 1, 'stand'), (15, 'mint', 9, 'stand'),
    (22, 'night', 'brown', 'cheer'), (21, 'coral', 1, 'bag'), (25, 'sky', 'grey', 'stand'), (19, 'sun', 1, 'wave'),
    (10, 'plum', 9, 'bag'), (24, 'leaf', 'brown', 'stand'), (13, 'cloud', 'grey', 'stand'), (14, 7, 1, 'stand'),
    (26, 'rose', 9, 'wave'), (27, 'tie', 'grey', 'stand'), (29, 'teal', 'brown', 'cheer'))
BAGS = '#FFC14D', '#F0654E', '#5CC8B0', BERRY


def bag(view, colour):
    """With what was given away at the other stands."""
    x, y = view.at(*add(view.arm(view.near)[2], (0, 0, -.17)))
    return (path(f'M{n(x-4)},{n(y+5)} L{n(x)},{n(y-3)} L{n(x+4)},{n(y+5)}', 'none', shade(colour, .35), 1.6) +
            rect(x - 8, y + 4, 16, 18, 2, shade(colour, .15)) + rect(x - 8, y + 4, 14, 18, 2, colour) +
            circ(x - 1, y + 13, 3.4, PAPER))


def figure(look, side):
    """Feet at the origin. Those at the sides turn to the middle."""
    no, top, legs, does = CROWD[look]
    front = look % 2 == 0
    view = View(rise({'wave': WAVING, 'cheer': CHEERING}.get(does, STANDING)), front, no in WOMEN)
    o = (ell(0, 1, 25, 10, '#3A1F5C', .22) + trousers(view, **TROUSERS[legs]) + held(view, skin(no), False) +
         blouse(view, top) + head(view, no) + held(view, skin(no), True) +
         (bag(view, BAGS[look % 4]) if does == 'bag' else ''))
    looks_right = side == 'left' or side == 'front' and look % 4 < 2
    return g(None, o, t='scale(1,1)' if looks_right == front else 'scale(-1,1)')


def visitor(look, side):
    return document(figure(look, side), 94, 178.6, origin=(-47, -164))


def pictures():
    layers = [
        Picture(f'images/portraits/portrait_{kind}{no}.svg', partial(draw, no))
        for kind, draw in (('head', portrait_head), ('shirt', portrait_shirt)) for no in range(1, 13)
    ]
    row = [
        Picture(f'images/portraits/{draw.__name__}{i + 1}.svg', partial(draw, *look))
        for draw in (applicant, silhouette) for i, look in enumerate(APPLICANTS)
    ]
    crowd = [
        Picture(f'images/visitors/visitor_{side}{look + 1}.svg', partial(visitor, look, side))
        for side in ('front', 'left', 'right') for look in range(len(CROWD))
    ]
    return layers + row + crowd + [Picture('images/portraits/paper_clip.svg', paper_clip)]
