#!/usr/bin/env python3
"""Starts the real program in a window on a virtual screen, founds a company by mouse, and closes it. Where there is no
display, the program must not start.

    window.py PROGRAM

It plays as a newcomer would, by what it sees: the berry button where there is one, else a click that moves on.
Needs Xvfb and xdotool.
"""
import os
import pathlib
import signal
import struct
import subprocess
import sys
import tempfile
import time

WIDTH, HEIGHT = 1334, 750
BERRY = bytes.fromhex('7C32E8')  # the main button's colour, in the screen's byte order
PATIENCE = 120  # seconds


def berry_button(screen_file):
    """The middle of the lowest stretch of berry that is wide enough for a button, or None."""
    dump = screen_file.read_bytes()  # in the format of xwd: a header, a colour table, then the rows
    header = struct.unpack('>25I', dump[:100])
    start, stride = header[0] + 12 * header[19], header[12]
    for y in range(HEIGHT - 1, 0, -4):
        row = dump[start + y * stride:start + (y + 1) * stride]
        xs = [x for x in range(0, WIDTH, 4) if row[4 * x:4 * x + 3] == BERRY]
        if len(xs) * 4 > 120:
            return xs[len(xs) // 2], y - 16
    return None


def click(x, y):
    subprocess.run(f'xdotool mousemove {x} {y} sleep 0.1 mousedown 1 sleep 0.1 mouseup 1 sleep 0.8'.split(),
                   check=True)


def found_company(game, screen_file, save):
    deadline = time.monotonic() + PATIENCE
    while not save.exists():
        if game.poll() is not None:
            sys.exit(f'The game ended by itself, with status {game.returncode}.')
        if time.monotonic() > deadline:
            sys.exit(f'No company was founded within {PATIENCE} seconds.')
        click(*(berry_button(screen_file) or (WIDTH // 2, HEIGHT // 2)))


def play(program, folder):
    game = subprocess.Popen([program, f'--dataFolder={folder}/data'],
                            stdout=subprocess.PIPE,
                            stderr=subprocess.STDOUT,
                            text=True)
    try:
        found_company(game, folder / 'Xvfb_screen0', folder / 'data/local_slot_1.txt')
        game.send_signal(signal.SIGTERM)
        printed = game.communicate(timeout=20)[0]
    finally:
        game.kill()
    if game.returncode != 0 or printed:
        sys.exit(f'The game closed with status {game.returncode} and printed:\n{printed}')
    if not (folder / 'data/local_slot_auto.txt').exists():
        sys.exit('The game closed without an automatic save.')
    print('A company was founded in a window, and the game closed quietly.')


def expect_no_unseen_window(program, folder):
    game = subprocess.run([program, f'--dataFolder={folder}/unseen', '--frames', '9'],
                          env={'HOME': folder},
                          capture_output=True,
                          text=True)
    if 'there is no display' not in game.stderr:
        sys.exit(f'Without a display, the game ended with status {game.returncode} and said:\n{game.stderr}')


def main():
    if '--help' in sys.argv:
        return print(__doc__)
    with tempfile.TemporaryDirectory() as folder:
        expect_no_unseen_window(sys.argv[1], folder)
        server = subprocess.Popen(
            ['Xvfb', '-displayfd', '1', '-fbdir', folder, '-screen', '0', f'{WIDTH}x{HEIGHT}x24'],
            stdout=subprocess.PIPE,
            stderr=subprocess.DEVNULL,
            text=True)
        try:
            os.environ.update(DISPLAY=':' + server.stdout.readline().strip(),
                              SDL_VIDEODRIVER='x11',
                              SDL_AUDIODRIVER='dummy',
                              XDG_CONFIG_HOME=folder,
                              XDG_RUNTIME_DIR=folder)
            play(sys.argv[1], pathlib.Path(folder))
        finally:
            server.terminate()
            server.wait()


if __name__ == '__main__':
    main()
