"""data/pictures.json: where the picture of each name lies, for what the game looks up by name."""
import json
import os
import re

import booths
import consoles
import covers
import emblems
import icons
import panels
import platforms
import strangers
import styles
import team
from make import Picture


def platform_name(path):
    """Platforms are found by the picture that data and stories give them, whatever its folder."""
    name = re.sub('[ -]', '', os.path.basename(path)[:-len('.svg')]).lower()
    for joined, parted in (('venagear', 'vena_gear'), ('venaoasis', 'vena_oasis'), ('supertes', 'super_tes'),
                           ('mboxone', 'mbox_one'), ('mboxnext', 'mbox_next')):
        name = name.replace(joined, parted)
    return 'icon_platform_' + name


def table():
    by_name = icons.pictures() + styles.pictures() + covers.pictures() + panels.pictures() + emblems.pictures(
    ) + booths.previews() + strangers.pictures() + team.pictures()
    plain = {os.path.basename(p.path)[:-len('.svg')]: p.path for p in by_name}
    named = {platform_name(p.path): p.path for p in platforms.pictures() + consoles.pictures()}
    named['icon_platform_boost'] = plain['boost']  # news look for their picture among the platforms
    return json.dumps(plain | named, indent=1) + '\n'


def pictures():
    return [Picture('data/pictures.json', table)]
