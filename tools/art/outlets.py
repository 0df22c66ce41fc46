"""Mastheads of the press: the four magazines that review each game, then all that write, film and blog about them."""
from functools import partial

from kit import *

WIDTH, HEIGHT = 300, 72
REVIEWERS = [('Star Games', '#3E8FD0', 'star'), ('Informed Gamer', '#30A58E', 'newspaper'), ('Game Hero', '#E98A3A', 'shield'), ('All Games', '#8C6FD0', 'view-grid')]
PRESS = [('Gaming World', '#2E7FB8', 'earth'), ('SMASH', '#D8324F', 'flash'), ('Electric Games', '#4B57C9', 'power-socket'), ('GamerPro', '#3C3163', 'trophy'),
         ('Game Informant', '#2E9C8F', 'eye'), ('GameNova', '#7A4FC0', 'white-balance-sunny'), ('Gamers', '#E8573F', 'account-multiple'), ('Center', '#5B7FB5', 'target'),
         ('eGaming Check', '#2FA56B', 'check-circle'), ('Planet GG', '#5B4A86', 'rocket'), ('Don"t Cheat!', '#C8643F', 'cards'), ('Y-Play', '#E8327C', 'play-circle'),
         ('Game Red', '#B8283F', 'fire'), ('Rock, Paper, Shogun', '#43306B', 'sword'), ('Gamedroid', '#6AA83C', 'android'), ('Kottago', '#D9722E', 'paw'),
         ('GameRye', '#A8742E', 'barley')]


def masthead(name, colour, sign):
    size = min(32, round(370 / len(name), 1))
    o = rect(0, 4, WIDTH, HEIGHT - 4, 16, shade(colour, .35)) + rect(0, 0, WIDTH, HEIGHT - 5, 16, colour)
    o += rect(7, 5, WIDTH - 14, 3, 1.5, lite(colour, .35), .7)
    o += circ(35, 33.5, 23, PAPER) + icon(sign, 35, 33.5, 32, shade(colour, .1))
    return document(o + text(68 + (WIDTH - 80) / 2, 33.5 + size * .34, name, size, WHITE, anchor='middle'), WIDTH, HEIGHT)


def pictures():
    from make import Picture
    return [Picture(f'icons/outlet_{name.lower().replace(chr(34), "")}.svg', partial(masthead, name, colour, sign)) for name, colour, sign in REVIEWERS + PRESS]
