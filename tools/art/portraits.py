"""Faces of the staff, the press that looks over its review cards, and the puppet of the company's founder."""
import functools
from dataclasses import replace

import furniture
from heads import head, skin
from puppet import *
from wardrobe import TROUSERS, blouse

FACE = 80  # side of a face picture
CARD_EDGE, PRESS_WIDTH, PRESS_HEIGHT = 134, 240, 156  # where the card's upper edge lies in a reviewer's picture
PRESS = 13, 14, 15, 16
PRESS_MOODS = {
    'thinking': dict(eyes='up', mouth='small', brow=1), 'thrilled': dict(eyes='happy',
                                                                         mouth='grin',
                                                                         brow=1.5,
                                                                         tilt=-4), 'pleased': dict(brow=1), 'flat':
    dict(eyes='half', mouth='level'), 'sour': dict(eyes='half', mouth='frown', tilt=5)
}
SMILING = Pose(head=(.1, 0, 1.60), chest=(.085, 0, 1.245))
WAVING = Pose(chest=(0, 0, 1.22),
              head=(0, 0, 1.63),
              mouth='grin',
              tilt=-3,
              brow=.8,
              right=Hand((-.10, .50, 1.45), aim=(-.1, .16, 1), palm=(1, .6, 0), curl=0, spread=1, elbow=(-.4, 1, -1)),
              left=Hand((.30, -.17, .82), aim=(1, .1, -.3), curl=.25, elbow=(-.3, .7, -1)))


def centred(no, pose=SMILING):
    """A head around its own middle."""
    view = View(pose, True, no in (9, 10, 11, 12))
    x, y = view.at(*pose.head)
    return g(None, head(view, no), t=f'translate({n(-x)},{n(-y)})')


def face(no, left):
    """Looks to the right, or to the left."""
    k = 1.3
    return document(
        g(None, centred(no), t=f'translate({n(FACE/2 + (1. if left else -1.))},51) scale({-k if left else k},{k})'),
        FACE, FACE)


def reviewer(index, mood):
    """Head and fingers over the upper edge of a review card, as wide as two thirds of it."""
    no = PRESS[index]
    flip = -1 if index > 1 else 1
    pose = replace(SMILING, **PRESS_MOODS[mood])
    o = f'<clipPath id="card"><rect x="0" y="0" width="{PRESS_WIDTH}" height="{CARD_EDGE}"/></clipPath>'
    o += g(None,
           g(None, centred(no, pose),
             t=f'translate({PRESS_WIDTH/2 - 4*flip},{CARD_EDGE - 46}) scale({2.3*flip},2.3)'),
           extra='clip-path="url(#card)"')
    sk = skin(no)
    for side in (-1, 1):
        x = PRESS_WIDTH / 2 + side * 88
        o += rect(x - 24, CARD_EDGE + 3, 48, 15, 7, '#3A1F5C', .16)
        for j in range(4):
            fx, top = x - 24 + j * 12, CARD_EDGE - (8, 10.5, 10, 7)[j if side < 0 else 3 - j]
            o += rect(fx, top, 11.4, 27, 5.6, shade(sk, .16)) + rect(fx + .5, top, 10, 25.6, 5, sk) + rect(
                fx + 2.7, CARD_EDGE + 8.6, 5.6, 5.4, 2.4, lite(sk, .3))
    return document(o, PRESS_WIDTH, PRESS_HEIGHT)


# --- the founder on the screen that starts a company; all layers have the same frame
FRAME = (-72, -146, 144, 176)


class PortraitView(View):
    """Turned towards the player and seen at eye level: at this size the offices' angle puts an arm in front of the chest."""
    yaw, pitch = math.radians(32), .27


def layer(kind, no=1):
    female = no in (9, 10, 11, 12)
    view = PortraitView(WAVING, True, female)
    drawing = {
        'chair':
        lambda: chair(view), 'pants':
        lambda: trousers(view, **TROUSERS[no]), 'hands':
        lambda: hands(view, no), 'body':
        lambda: blouse(view, no), 'head':
        lambda: head(view, no), 'desk':
        lambda: g(None,
                  furniture.desk(.58, -.95, drawers=False),
                  furniture.keyboard(.67, -.31),
                  t=f'scale({round(1/ZOOM, 4)})')
    }[kind]()
    return document(drawing, FRAME[2], FRAME[3], origin=FRAME[:2])


def hands(view, no):
    return ''.join(hand(view, side, skin(no)) for side in (view.far, view.near))


def pictures():
    from make import Picture
    P = functools.partial
    faces = [
        Picture(f'images/faces/{side}_head{no}.svg', P(face, no, side == 'nw')) for side in ('nw', 'se')
        for no in range(1, 13)
    ]
    press = [
        Picture(f'images/reviewers/{i + 1}_{mood}.svg', P(reviewer, i, mood)) for i in range(4)
        for mood in PRESS_MOODS
    ]
    founder = [('chair', 'chair', 1), ('desk', 'desk', 1), ('pants', 'pants', 1), ('pants9', 'pants', 9)]
    founder += [(f'hands{k}', 'hands', k) for k in (1, 4, 5, 9, 10, 12)] + [(f'{kind}{k}', kind, k)
                                                                            for kind in ('body', 'head')
                                                                            for k in range(1, 13)]
    return faces + press + [Picture(f'images/player/{name}.svg', P(layer, kind, no)) for name, kind, no in founder]
