"""The founder at work, for pictures outside the office."""
from heads import head, skin
from kit import g, n
from motion import ACTIVITIES
from puppet import View, chair, held, trousers
from wardrobe import TROUSERS, blouse


def founder(x, y, scale, activity='typing'):
    view = View(ACTIVITIES[activity](True)[1][0], True)
    o = chair(view) + trousers(view, **TROUSERS[1]) + held(view, skin(1), False) + blouse(view, 1) + head(view, 1) + held(view, skin(1), True)
    return g(None, o, t=f'translate({n(x)},{n(y)}) scale({scale})')
