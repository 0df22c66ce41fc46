"""The staff on the day that a career ends: first they wait beside the cup, then they cheer. Head and shirt are layers in one frame."""
from dataclasses import replace
from functools import partial

from crew import TALL, rise
from heads import WOMEN, head, skin
from make import Picture
from puppet import *
from strangers import STANDING
from wardrobe import TROUSERS, blouse

WIDE, HIGH = 124, 144
WAITING = replace(STANDING, gaze=(.6, -1), brow=.8)
JOY = dict(mouth='grin', eyes='happy', brow=1.2)
UP = Hand((.05, -.43, 1.82), aim=(0, -.12, 1), palm=(1, 0, 0), curl=.05, spread=.7, elbow=(.1, .8, -1))
FIST = Hand((.08, .36, 1.84), aim=(0, 0, 1), palm=(1, 0, 0), curl=1, elbow=(.1, .8, -1))
MOODS = {
    'wait': WAITING, 'cheer':
    replace(STANDING, **JOY, tilt=-3,
            left=UP),  # beside the cup, where the other hand would rise behind a neighbour's head
    'punch': replace(STANDING, **JOY, tilt=4, right=FIST),
}


class StageView(View):
    """Turned a little towards the cup."""
    yaw, pitch = math.radians(24), .14


def layer(kind, no, mood):
    view = StageView(rise(MOODS[mood]), True, no in WOMEN)
    if kind == 'shirt':
        drawing = trousers(view, **TROUSERS[9 if no in WOMEN else 1]) + blouse(view, no)
    else:
        drawing = head(view, no) + ''.join(hand(view, side, skin(no), True) for side in (view.far, view.near))
    return document(drawing, WIDE, HIGH, origin=(-WIDE / 2, -HIGH - 2 - TALL * UNIT))


def pictures():
    return [
        Picture(f'images/team/{mood}_{kind}{no}.svg', partial(layer, kind, no, mood)) for mood in MOODS
        for kind in ('head', 'shirt') for no in range(1, 13)
    ]
