"""The people of the two labs. They stand (hands about 95 pixels above the floor) or sit at a desk like the staff."""
from dataclasses import replace

from heads import WOMEN, head, skin
from motion import ACTIVITIES, HOME, TAU
from puppet import *
from wardrobe import TROUSERS, blouse, tails

TALL = .27  # how much higher the hips of a standing person are


def rise(pose):
    """The same pose, standing."""
    up = lambda p: add(p, (0, 0, TALL))
    return replace(pose,
                   stands=TALL,
                   chest=up(pose.chest),
                   head=up(pose.head),
                   item=up(pose.item),
                   right=replace(pose.right, at=up(pose.right.at)),
                   left=replace(pose.left, at=up(pose.left.at)))


UPRIGHT = replace(HOME, chest=(0, 0, 1.19), head=(.04, 0, 1.60))
RELAXED = Hand((.10, .30, .66), aim=(.2, -.1, -1), palm=(0, -1, 0), elbow=(-.6, .5, 0))
MIRROR = Hand((.10, -.30, .66), aim=(.2, .1, -1), palm=(0, 1, 0), elbow=(-.6, .5, 0))


def build(front, i, count):
    """Turns a screw on a new console, then looks at it."""
    top = 1 if front else 0
    busy = i < count * .7
    d = (0, .012 * (i % 2), .015 * (i % 2)) if busy else (-.02, .05, .06)
    p = replace(UPRIGHT,
                head=(.10, 0, 1.575),
                tilt=3,
                gaze=(0, 1) if busy else (0, 0),
                prop='gadget',
                item=(.42, -.05, 1.0),
                turn=0 if busy else 1,
                left=Hand((.33, -.20, .99), aim=(.8, .5, .0), palm=(0, 1, .3), curl=.4, front=top),
                mouth='smile' if busy else 'grin',
                right=Hand(add((.33, .17, 1.13), d), aim=(.6, -.7, -.3), palm=(-.2, -.5, -1), curl=.75, front=top))
    return replace(p, eyes='shut' if i == count - 2 else 'open')


def tap(front, i, count):
    """Reads a tablet and taps on it."""
    top, t = 1 if front else 0, i % 6
    press = .03 if t in (1, 4) else 0
    return replace(UPRIGHT,
                   head=(.09, 0, 1.58),
                   tilt=2,
                   prop='tablet',
                   item=(.42, -.07, 1.10),
                   turn=1 if i >= count / 2 else 0,
                   eyes='shut' if i == 4 else 'open',
                   left=Hand((.31, -.18, 1.0), aim=(.7, .4, .5), palm=(.1, .6, .8), curl=.35, front=top),
                   gaze=(0, 1.2 if i < count / 2 else .4),
                   right=Hand((.29, .10 - .03 * (t > 2), 1.13 - press),
                              aim=(.9, -.5, .0),
                              palm=(-.1, -.2, -1),
                              curl=.4,
                              front=top))


def play(front, i, count):
    """Tests a game, body and all."""
    sway = math.sin(TAU * i / count)
    step = round(sway * 2) / 2
    return replace(UPRIGHT,
                   chest=(.02, .03 * step, 1.18),
                   head=(.07, .05 * step, 1.59),
                   tilt=5 * step,
                   eyes='happy' if i % 8 > 5 else 'open',
                   mouth='grin' if step else 'oh',
                   prop='gamepad',
                   item=(.40, .05 * step, 1.0 + .02 * abs(step)),
                   turn=i % 2,
                   feet=(.03 if step > 0 else 0, .03 if step < 0 else 0),
                   right=Hand((.27, .15 + .05 * step, .97),
                              aim=(1, -.1, .15),
                              palm=(0, -1, -.2),
                              curl=.7,
                              front=front),
                   left=Hand((.27, -.15 + .05 * step, .97), aim=(1, .1, .15), palm=(0, 1, -.2), curl=.7, front=front))


def point(front, i, count):
    """Explains something: one arm up, the other resting; or moves things on a wall screen."""
    t = (0, .5, 1, 1, .5, 0)[i * 6 // count]
    arm = dict(aim=(.3, .8, .3), palm=(0, -.3, 1) if front else (1, 0, 0), curl=.1, elbow=(-.1, 1, -.8))
    wide = (.12 + .03 * t, .60 + .03 * t, .98 + .22 * t) if front else (.42 + .06 * t, -.29 - .10 * t, 1.30 + .16 * t)
    if front:
        return replace(UPRIGHT,
                       head=(.05, 0, 1.60),
                       tilt=-2 + 4 * t,
                       mouth=('grin', 'small', 'oh')[i % 3],
                       eyes='shut' if i == 5 else 'open',
                       right=Hand(wide, **arm),
                       left=replace(MIRROR, curl=.2))
    return replace(UPRIGHT,
                   head=(.06, -.02, 1.60),
                   tilt=2 * t,
                   left=Hand(wide, **{**arm, 'aim': (.6, .1, .7)}),
                   right=Hand((.42, .22, 1.10 + .05 * (1 - t)), aim=(.8, 0, .6), palm=(1, 0, 0), curl=.2))


def draw_up(front, i, count):
    """Writes on a board."""
    line, step = divmod(i, count // 2)
    at = (.46, -.42 + .05 * step, 1.46 - .10 * line + .02 * (step % 2))
    return replace(UPRIGHT,
                   chest=(.03, 0, 1.19),
                   head=(.09, -.03, 1.60),
                   tilt=-2,
                   prop='marker',
                   tool='left',
                   right=RELAXED,
                   left=Hand(at, aim=(.9, .2, .5), palm=(.2, .8, -.5), curl=.7, elbow=(-.1, 1, -.8)))


def press(front, i, count):
    """Works at the controls of a machine."""
    a, b = (.035 if i % 4 == 1 else 0), (.035 if i % 6 == 4 else 0)
    return replace(UPRIGHT,
                   chest=(.05, 0, 1.18),
                   head=(.12, 0, 1.58),
                   tilt=2 if i < count / 2 else -2,
                   right=Hand((.54, .06, .93 + a), aim=(1, 0, -.2), curl=.3),
                   left=Hand((.48, -.22 - (.06 if i > count / 2 else 0), .93 + b), aim=(1, 0, -.2), curl=.3))


def act(front, i, count):
    """The motion-capture actor: a slow sword dance without a sword."""
    keys = (replace(UPRIGHT,
                    right=Hand((.38, .30, 1.05), aim=(1, 0, .3), curl=.8),
                    left=Hand((.36, -.25, 1.0), aim=(1, 0, .3), curl=.8)),
            replace(UPRIGHT,
                    chest=(-.03, .03, 1.17),
                    head=(.0, .06, 1.58),
                    tilt=5,
                    right=Hand((.05, .58, 1.50), aim=(0, .2, 1), curl=.8),
                    left=Hand((.42, -.34, 1.15), aim=(1, -.2, .1), curl=.1),
                    feet=(0, .16)),
            replace(UPRIGHT,
                    chest=(.06, -.02, 1.15),
                    head=(.13, -.03, 1.55),
                    tilt=-4,
                    right=Hand((.60, .10, 1.10), aim=(1, 0, 0), curl=.8),
                    left=Hand((-.10, -.55, 1.20), aim=(-.3, -1, .2), curl=.1),
                    feet=(0, 0)),
            replace(UPRIGHT,
                    chest=(0, 0, 1.19),
                    right=Hand((.10, .62, 1.22), aim=(0, 1, .2), curl=.1),
                    left=Hand((.10, -.62, 1.22), aim=(0, -1, .2), curl=.1),
                    feet=(.12, 0)))
    s = i / count * 4
    k = int(s)
    t = min(1, (s - k) * 1.5)
    return replace(blend(keys[k], keys[(k + 1) % 4], t * t * (3 - 2 * t)),
                   eyes='open',
                   mouth=('flat', 'oh', 'grin', 'smile')[k])


def seated(activity):
    return lambda front, i, count: ACTIVITIES[activity](front)[1][i]


def standing(activity):

    def pose(front, i, count):
        p = ACTIVITIES[activity](front)[1][i]
        return replace(p,
                       chest=(p.chest[0] - .05, *p.chest[1:]),
                       head=(p.head[0] - .05, *p.head[1:]),
                       left=MIRROR if activity == 'notepad' and front else p.left)

    return pose


# name: does what, from the front, frames, head, top, trousers
CREW = {  # in the order in which the game counts them
    'hwFrontFemale1': (play, True, 12, 10, 'apron teal', 9), 'hwFrontFemale2': (build, True, 10, 9, 'apron', 'grey'),
    'hwFrontFemale4': (tap, True, 12, 12, 'apron plum', 'grey'), 'hwBackFemale1': (tap, False, 12, 11, 'apron', 9),
    'hwBackFemale2': (point, False, 12, 13, 'apron teal', 'grey'), 'hwBackFemale3':
    (build, False, 10, 17, 'apron plum', 'brown'), 'hwBackFemale4': (press, False, 12, 16, 'apron', 'grey'),
    'hwFrontMale2': (build, True, 10, 5, 'apron teal', 'grey'), 'hwFrontMale3': (tap, True, 12, 3, 'apron', 'brown'),
    'hwFrontMale4': (build, True, 10, 6, 'apron plum', 1), 'hwBackMale1': (build, False, 10, 8, 'apron', 1),
    'hwBackMale2': (press, False, 12, 4, 'apron plum', 'grey'), 'rndActor1': (act, True, 14, 1, 'markers', 'markers'),
    'rndFemaleBoardBack1': (draw_up, False, 10, 10, 'coat pink', 9), 'rndMaleBoardFront1': (point, True, 12, 7,
                                                                                            'coat blue', 'brown'),
    'rndFemaleTypingBack1': (seated('typing'), False, 14, 12, 'coat',
                             'grey'), 'rndMaleTypingBack1': (seated('typing'), False, 14, 2, 'coat pink',
                                                             1), 'rndOperator1': (press, False, 12, 5, 'coat',
                                                                                  'grey'), 'rndFemaleTableBack1':
    (standing('notepad'), False, 16, 9, 'coat blue',
     'grey'), 'rndFemaleTableFront1': (standing('notepad'), True, 18, 11, 'coat pink',
                                       9), 'rndMaleFrontTable1': (tap, True, 12, 4, 'coat', 1), 'rndMaleFrontTable2':
    (point, True, 12, 3, 'coat blue',
     'brown'), 'rndMaleTableBack1': (tap, False, 12, 8, 'coat pink',
                                     'grey'), 'rndMaleTableBack2': (point, False, 12, 18, 'coat', 'brown')
}


def frames(name, part=''):
    """All drawings of one member; part picks the legs (pants) or all above them (body)."""
    does, front, count, no, top, legs = CREW[name]
    out = []
    for i in range(count):
        pose = does(front, i, count)
        sits = does.__qualname__.startswith('seated')
        view = View(pose if sits else rise(pose), front, no in WOMEN)
        below = ell(0, 1, 25, 11, '#3A1F5C', .18) if not sits else chair(view)
        below += trousers(view, **TROUSERS[legs]) + tails(view, top)
        above = held(view, skin(no), False) + blouse(view, top) + head(view, no) + held(view, skin(no), True)
        out.append(below if part == 'pants' else above if part == 'body' else below + above)
    return out
