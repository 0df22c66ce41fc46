"""How the staff move: for each activity and side the poses of its start and its loop. The end is the start, backwards.

Every start begins in HOME, so any activity can follow any other without a jump.
"""
from dataclasses import replace

from puppet import *

HOME = Pose()
HOME_BACK = replace(HOME, right=Hand((.57, .06, .86)), left=Hand(
    (.53, -.20, .86)))  # farther ahead, or the far hand seems to grow out of the neck
TAU = 2 * math.pi
PAD_SPOT, CUP_SPOT = (.74, -.52, .756), (.70, .47, .752)  # where pad and cup stand on the desk


def ease(t):
    return 1 - (1 - t)**2.2


def wave(t, times=1):
    return math.sin(TAU * t * times)


def move(hand, d):
    return replace(hand, at=add(hand.at, d))


def approach(keys, count):
    """The way through key poses, without the last: the loop begins with that one."""
    frames = []
    for i in range(count):
        s = i / count * (len(keys) - 1)
        k = int(s)
        frames.append(blend(keys[k], keys[k + 1], ease(s - k) if k == len(keys) - 2 else s - k))
    return frames


def typing(front):
    home = HOME if front else HOME_BACK
    loop, count = [], 14
    right = (0, 0, 1, 0, 0, 2, 0, 1, 0, 0, 3, 0, 0, 1)  # the finger that is about to strike, 0 for none
    left = (1, 0, 0, 2, 0, 0, 1, 0, 3, 0, 0, 2, 0, 0)
    for i in range(count):
        t = i / count

        def strike(hand, finger, d):
            taps = tuple(1. if finger == k else 0. for k in (1, 2, 3, 4))
            return replace(hand, at=add(hand.at, add(d, (0, 0, .034 if finger else 0))), taps=taps)

        reach = (.02, .03, 0) if 5 <= i <= 6 else (0, .012, 0) if i in (4, 7) else (0, 0, 0)
        loop.append(
            replace(home,
                    right=strike(home.right, right[i], reach),
                    left=strike(home.left, left[i], (.015, -.015, 0) if i in (8, 9) else (0, 0, 0)),
                    head=add(home.head, (0, 0, -.008 if 3 <= i < 8 else 0)),
                    gaze=(0, .6) if 3 <= i < 8 else (0, 0),
                    eyes='shut' if i == 11 else 'open',
                    feet=(0, 0)))
    lifted = replace(home, right=move(home.right, (-.05, .02, .05)), left=move(home.left, (-.05, -.02, .05)))
    return approach([home, lifted, loop[0]], 3), loop


def thinking(front):
    home = HOME if front else HOME_BACK
    count = 20
    if front:
        chin = Hand((.385, .10, 1.215), aim=(-.05, -.28, 1), palm=(-1, .25, 0), curl=.62, elbow=(.3, .2, -1), front=1)
        rest = replace(home,
                       chest=(.11, .015, 1.17),
                       head=(.19, .02, 1.565),
                       tilt=4,
                       right=chin,
                       eyes='up',
                       mouth='flat',
                       brow=1.2,
                       left=Hand((.50, -.06, .845), aim=(.75, .75, -.1), curl=.3))
        way = replace(blend(home, rest, .5),
                      right=Hand((.50, .2, 1.02),
                                 aim=(.5, -.3, .9),
                                 palm=(-1, .2, .3),
                                 curl=.5,
                                 elbow=(0, .5, -1),
                                 front=0),
                      eyes='open',
                      mouth='smile')
    else:
        chin = Hand((.40, -.06, 1.27), aim=(-.2, .3, 1), palm=(-1, 0, 0), curl=.55, elbow=(.3, .5, -1))
        rest = replace(home, chest=(.09, .01, 1.18), head=(.15, .03, 1.585), tilt=4, left=chin)
        way = replace(blend(home, rest, .5),
                      left=Hand((.28, -.36, 1.12),
                                aim=(.3, .3, 1),
                                palm=(1, .2, .1),
                                curl=.4,
                                elbow=(-.1, 1, -.6),
                                front=0))
    loop = []
    for i in range(count):
        rub = (0, .5, 1, .5)[i % 4] if i < 8 else 0
        nod = {10: .5, 11: 1, 12: .5, 14: .5, 15: 1, 16: .5}.get(i, 0)
        p = replace(rest,
                    head=add(rest.head, (.012 * nod, 0, -.02 * nod)),
                    gaze=(0, 2 * nod),
                    tilt=rest.tilt + 2 * nod)
        if front:
            late = i >= 9
            p = replace(p,
                        right=move(rest.right, (0, 0, -.028 * rub - .014 * nod)),
                        eyes='shut' if i == 9 else 'open' if late else 'up',
                        mouth='smile' if late else 'flat',
                        brow=1.6 if late else 1.2)
        else:
            p = replace(p, left=move(rest.left, (0, 0, -.028 * rub - .014 * nod)))
        loop.append(p)
    return approach([home, way, rest], 5), loop


def notepad(front):
    return sip() if front else write()


def write():
    """Takes the pad from the desk and notes something down."""
    count = 18
    rest = replace(HOME_BACK,
                   chest=(.06, 0, 1.18),
                   head=(.13, -.03, 1.575),
                   tilt=3,
                   prop='pad',
                   item=(.50, -.20, 1.08),
                   turn=1,
                   left=Hand((.37, -.27, .985), aim=(1, .5, .2), palm=(.1, .2, 1), curl=.3),
                   right=Hand((.40, .06, 1.135),
                              aim=(.7, -.75, -.1),
                              palm=(-.2, -.3, -1),
                              curl=.7,
                              elbow=(-.3, .8, -.7)))
    grab = replace(HOME_BACK,
                   chest=(.12, -.04, 1.17),
                   head=(.19, -.07, 1.57),
                   tilt=2,
                   prop='pad',
                   item=PAD_SPOT,
                   turn=0,
                   left=Hand((.58, -.43, .83), aim=(.9, -.45, -.25), curl=.3))
    desk = replace(HOME_BACK, prop='pad', item=PAD_SPOT, turn=0)
    loop = []
    for i in range(count):  # two lines, then a look at them
        word, pause = (i % 6, 0) if i < 12 else (2, 1)
        d = (-.03 * pause, .02 * min(word, 4) + .05 * pause, .016 * (word % 2) + .05 * pause)
        loop.append(
            replace(rest,
                    right=move(rest.right, d),
                    head=add(rest.head, (0, 0, .012 * pause)),
                    tilt=rest.tilt - 3 * pause))
    return approach([desk, grab, rest], 6), loop


def sip():
    """Tea: the cup from the desk, a sip, a pleased look."""
    count = 22
    home = replace(HOME, prop='cup', item=CUP_SPOT)
    grab = replace(HOME,
                   chest=(.10, .04, 1.18),
                   head=(.16, .05, 1.58),
                   tilt=-2,
                   prop='cup',
                   item=CUP_SPOT,
                   right=Hand((.50, .50, .805), aim=(1, -.1, 0), palm=(0, -1, .1), curl=.75))
    rest = replace(HOME,
                   chest=(.05, .01, 1.19),
                   head=(.10, .01, 1.60),
                   prop='cup',
                   item=(.47, .075, 1.16),
                   eyes='happy',
                   right=Hand((.385, .20, 1.145),
                              aim=(.75, -.6, .15),
                              palm=(0, -1, .1),
                              curl=.8,
                              elbow=(-.1, .6, -1),
                              front=1))
    drink = replace(rest,
                    head=(.06, .01, 1.60),
                    tilt=-6,
                    gaze=(0, -1.2),
                    item=(.37, .10, 1.50),
                    turn=1,
                    eyes='shut',
                    brow=1.4,
                    right=Hand((.32, .25, 1.44),
                               aim=(.6, -.7, .25),
                               palm=(0, -1, .1),
                               curl=.8,
                               elbow=(0, .8, -.6),
                               front=1))
    loop = []
    for i in range(count):
        t = {4: .35, 5: .8, 14: .75, 15: .3}.get(i, 1 if 5 < i < 14 else 0)
        p = blend(rest, drink, t)
        loop.append(
            replace(p,
                    turn=(1, 1.5)[i % 4 > 1] if t == 1 else t,
                    eyes='shut' if t > .5 else 'open' if i < 5 else 'happy',
                    mouth='grin' if i >= 16 else 'smile'))
    return approach([home, grab, rest], 6), loop


def idle(front):
    """Leans back, hands behind the head, and breathes."""
    home = HOME if front else HOME_BACK
    count = 24
    rest = replace(home,
                   chest=(-.09, 0, 1.19),
                   head=(-.13, 0, 1.585),
                   tilt=-5,
                   recline=1,
                   eyes='happy',
                   mouth='grin',
                   gaze=(0, -.8),
                   right=Hand((-.27, .2, 1.60), aim=(-.1, -1, .05), palm=(1, 0, 0), curl=.15, elbow=(.4, 1, .35)),
                   left=Hand((-.27, -.2, 1.60), aim=(-.1, 1, .05), palm=(1, 0, 0), curl=.15, elbow=(.4, 1, .35)))
    if not front:  # the head hides the hands: bare fingers on the hair look like a face in its hands
        rest = replace(rest,
                       head=(-.09, 0, 1.60),
                       right=Hand((-.06, .18, 1.50), aim=(0, -1, .2), elbow=(-.5, 1, .15)),
                       left=Hand((-.02, -.12, 1.50), aim=(0, 1, .2), elbow=(.8, 1, .8)))
    up = replace(blend(home, rest, .45),
                 right=Hand((.10, .55, 1.36), aim=(0, -.3, 1), palm=(0, -1, 0), elbow=(.2, 1, -.6)),
                 left=Hand((.10, -.55, 1.36), aim=(0, .3, 1), palm=(0, 1, 0), elbow=(.2, 1, -.6)),
                 eyes='open')
    loop = []
    for i in range(count):
        b = round((1 - math.cos(TAU * i / count)) * 2) / 4  # five steps of one breath
        d = (-.022 * b, 0, .008 * b)
        foot = .05 if i % 12 in (2, 3, 6, 7) else 0
        loop.append(
            replace(rest,
                    chest=add(rest.chest, d),
                    head=add(rest.head, (-.034 * b, 0, .010 * b)),
                    recline=1 + .2 * b,
                    feet=(foot, 0) if front else (0, foot),
                    right=move(rest.right, (-.034 * b, 0, .010 * b)),
                    left=move(rest.left, (-.034 * b, 0, .010 * b)),
                    eyes='shut' if i == 14 else 'open' if 9 < i < 19 else 'happy'))
    return approach([home, up, rest], 6), loop


ACTIVITIES = {'notepad': notepad, 'idle': idle, 'typing': typing, 'thinking': thinking}
