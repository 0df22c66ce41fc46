#!/usr/bin/env python3
"""Finds what compiling in batches can hide until the borders between the batches shift.

    sources.py BUILD-FOLDER

Parses each source file alone, which shows a missing include, and all files of a folder together, which shows a
clash of file-local names. The flags are those of the build, whose generated headers must exist.
"""
import collections
import concurrent.futures
import json
import os
import pathlib
import re
import shlex
import subprocess
import sys


def sources_by_folder(build):
    """{(folder, compiler and flags): source files}"""
    folders = collections.defaultdict(list)
    for entry in json.loads((build / 'compile_commands.json').read_text()):
        if 'cmake_pch' in entry['file']:
            continue
        words = shlex.split(re.sub(r'-include \S+', '', entry['command']))  # a precompiled header hides as much
        compiler = tuple(words[:words.index('-o')])
        file = pathlib.Path(entry['file'])
        for source in re.findall(r'#include "(.*)"',
                                 file.read_text()) if file.parent.name == 'Unity' else [str(file)]:
            folders[os.path.dirname(source), compiler].append(source)
    return folders


def faults(compiler, sources):
    unit = ''.join(f'#include "{source}"\n' for source in sources)
    result = subprocess.run([*compiler, '-fsyntax-only', '-x', 'c++', '-'],
                            input=unit,
                            text=True,
                            capture_output=True)
    return result.stderr if result.returncode else ''


def main():
    if '--help' in sys.argv:
        return print(__doc__)
    units = []
    for (_, compiler), sources in sources_by_folder(pathlib.Path(sys.argv[1])).items():
        units += [(compiler, [source]) for source in sources]
        if len(sources) > 1:
            units.append((compiler, sorted(sources)))
    with concurrent.futures.ThreadPoolExecutor(os.cpu_count()) as pool:
        found = [text for text in pool.map(lambda unit: faults(*unit), units) if text]
    print(*found, f'{len(units)} files and folders parsed, {len(found)} with faults', sep='\n')
    return bool(found)


if __name__ == '__main__':
    sys.exit(main())
