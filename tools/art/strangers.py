"""The puppet outside the office: portraits for stat sheets, applicants, and the visitors of the convention."""
from dataclasses import replace
from functools import partial

from crew import UPRIGHT, rise
from heads import WOMEN, head, skin
from make import Picture
from puppet import *
from wardrobe import TROUSERS, blouse

STANDING = replace(UPRIGHT, right=Hand((.04, .25, .44), aim=(.1, 0, -1), palm=(0, -1, 0), elbow=(-1, .1, 0)),
                   left=Hand((.04, -.25, .44), aim=(.1, 0, -1), palm=(0, 1, 0), elbow=(-1, .1, 0)))
WAVING = replace(STANDING, mouth='grin', eyes='happy', left=Hand((.16, -.46, 1.50), aim=(.1, -.1, 1), palm=(1, 0, 0), curl=.05, elbow=(.1, .8, -1)))
CHEERING = replace(WAVING, right=Hand((.05, .50, 1.50), aim=(0, .1, 1), palm=(1, 0, 0), curl=.05, elbow=(.1, .8, -1)))
ANY_WOMAN, ANY_MAN = 17, 18  # heads that no staff member has


# --- portraits: head and shirt are layers in one frame
class BustView(View):
    """Nearly face on: at the offices' angle the far shoulder rises to the chin and the neck seems to sit beside the head."""
    yaw, pitch = math.radians(20), .16


def portrait(content, side=88):
    x, y = BustView(STANDING, True).at(*STANDING.head)
    return document(content, side, side, origin=(x - side / 2 - 1, y - 37))


def head_layer(no): return head(BustView(STANDING, True, no in WOMEN), no)
def shirt_layer(no): return blouse(BustView(STANDING, True, no > 8), no)
def portrait_head(no): return portrait(head_layer(no))
def portrait_shirt(no): return portrait(shirt_layer(no))
def applicant(no, top): return portrait(shirt_layer(top) + head_layer(no))


def silhouette(no, top):
    tint = '<filter id="flat" color-interpolation-filters="sRGB"><feColorMatrix values="0 0 0 0 .33 0 0 0 0 .26 0 0 0 0 .52 0 0 0 1 0"/></filter>'
    return portrait(tint + g(None, shirt_layer(top), head_layer(no), extra='filter="url(#flat)"'))


def paper_clip():
    wire = 'M8,19 V44 A7,7 0 0 0 22,44 V11 A8,8 0 0 0 6,9 M8,19 A4,4 0 0 1 16,19 V41'
    return document(g(None, path(wire, 'none', '#3A1F5C', 3), t='translate(0,2)', extra='opacity=".2"') + path(wire, 'none', '#7A6A99', 2.6), 30, 58)


APPLICANTS = (ANY_WOMAN, 12), (ANY_MAN, 1), (14, 3), (13, 10), (15, 11)

# --- visitors
CROWD = [(1, 1), (9, 12), (5, 2), (10, 9), (4, 7), (12, 10), (6, 8), (ANY_WOMAN, 11), (2, 6), (8, 5), (13, 12), (7, 3), (11, 9), (ANY_MAN, 2), (16, 4), (14, 7)]


def figure(look, side):
    """Feet at the origin. Every third looks at the stand; those at the sides turn to the middle."""
    no, top = CROWD[look]
    front = look % 3 != 1
    view = View(rise((STANDING, STANDING, WAVING, STANDING, CHEERING)[look % 5]), front, top > 8)
    legs = TROUSERS[(1, 9, 'grey', 'brown')[look % 4]]
    o = (ell(0, 1, 25, 10, '#3A1F5C', .22) + trousers(view, **legs) + held(view, skin(no), False) + blouse(view, top) + head(view, no)
         + held(view, skin(no), True))
    looks_right = side == 'left' or side == 'front' and look % 2 == 0
    return g(None, o, t='scale(1,1)' if looks_right == front else 'scale(-1,1)')


def visitor(look, side): return document(figure(look, side), 94, 178.6, origin=(-47, -164))


def pictures():
    layers = [Picture(f'images/portraits/portrait_{kind}{no}.svg', partial(draw, no))
              for kind, draw in (('head', portrait_head), ('shirt', portrait_shirt)) for no in range(1, 13)]
    row = [Picture(f'images/portraits/{draw.__name__}{i + 1}.svg', partial(draw, *look)) for draw in (applicant, silhouette) for i, look in enumerate(APPLICANTS)]
    generic = [Picture(f'images/faces/{sex}.svg', partial(portrait_head, no)) for sex, no in (('female', ANY_WOMAN), ('male', ANY_MAN))]
    crowd = [Picture(f'images/visitors/visitor_{side}{look + 1}.svg', partial(visitor, look, side)) for side in ('front', 'left', 'right') for look in range(len(CROWD))]
    return layers + row + generic + crowd + [Picture('images/portraits/paper_clip.svg', paper_clip)]
