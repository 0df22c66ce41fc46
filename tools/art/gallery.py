"""Which drawing stands for what in the game, and the colour that it lies on; without one, it is that of the category.

The folder `drawings` has them all, by what they show.
"""
from functools import partial

from drawings import (animals, characters, clothes, devices, games, nature, papers, people, places, signs, sound,
                      tools, treasures, vehicles)

# yapf: disable
# --- what games are about, and for whom
GENRES = {
    'action': (tools.bomb, '#E8573F'),                       'adventure': (tools.compass, '#2FA56B'),
    'rpg': (animals.dragon, '#8E6FD0'),                      'simulation': (vehicles.big_wheel, '#3E8FD0'),
    'strategy': (games.knight, '#D9961E'),                   'casual': (nature.lollipop, '#F0609E'),
}
TOPICS = {
    'Sports': (games.football, '#4E9E3F'),                   'Military': (clothes.helmet, '#D9A441'),
    'Medieval': (places.castle, '#5D7FB5'),                  'Space': (vehicles.rocket, '#4A3A82'),
    'Racing': (vehicles.racing_car, '#4FA3C9'),              'Fantasy': (characters.wizard, '#7A55B8'),
    'Pirate': (characters.pirate, '#2F6F8F'),                'Sci-Fi': (characters.robot, '#2E9C8F'),
    'Airplane': (vehicles.aeroplane, '#5AB2E0'),             'Dungeon': (treasures.skull_key, '#6A5A8C'),
    'Mystery': (signs.crystal_ball, '#3F3A78'),              'City': (places.skyline, '#D0688A'),
    'Ninja': (characters.ninja, '#C2453F'),                  'Romance': (signs.heart, '#7F6BD0'),
    'Detective': (characters.detective, '#8A6B4E'),          'Cyberpunk': (characters.punk, '#D0359A'),
    'Prison': (places.prison_window, '#D97F2E'),             'Spy': (characters.agent, '#B8434E'),
    'Game Dev': (games.joystick, '#2FA58F'),                 'Business': (clothes.briefcase, '#5F8FC4'),
    'School': (clothes.backpack, '#E6B93B'),                 'Hospital': (places.hospital, '#58B8A8'),
    'Zombies': (characters.zombie, '#7A3F55'),               'Vampire': (characters.vampire, '#8E2F45'),
    'Horror': (characters.ghost, '#4B3566'),                 'Werewolf': (characters.werewolf, '#3D5A80'),
    'Rythm': (sound.drum, '#3FA7D6'),                        'Dance': (sound.disco_ball, '#F2A541'),
    'Music': (sound.guitar, '#4F86C6'),                      'Cooking': (nature.pan, '#5BAF8A'),
    'Fashion': (clothes.dress, '#F0A23C'),                   'Farming': (vehicles.tractor, '#B98A4B'),
    'Hunting': (animals.deer, '#5F8F4E'),                    'Wild West': (nature.cactus, '#C96F3B'),
    'Superheroes': (characters.hero, '#F0B52E'),             'Martial Arts': (clothes.karate_suit, '#D9534F'),
    'Time Travel': (tools.hourglass, '#5B6ACF'),             'Post Apocalyptic': (signs.warning_sign, '#7D6A4F'),
    'Alternate History': (vehicles.airship, '#4F7F7A'),      'Aliens': (characters.alien, '#3E7D4C'),
    'Virtual Pet': (games.pocket_pet, '#8CCB6B'),            'Thief': (animals.raccoon, '#56699C'),
    'Evolution': (animals.walking_fish, '#E9B03F'),          'Transport': (vehicles.locomotive, '#5FAE9C'),
    'Movies': (devices.clapper, '#B04A5A'),                  'Law': (tools.scales, '#7D5A9E'),
    'Government': (places.temple, '#3C6EA5'),                'History': (papers.scroll, '#A0522D'),
    'Hacking': (treasures.cracked_lock, '#1F7A5C'),          'Surgery': (people.surgeon, '#3FA9B8'),
    'Comedy': (clothes.funny_glasses, '#4AA8D8'),            'Technology': (devices.dish, '#4068B0'),
    'Construction': (vehicles.digger, '#4C9CC8'),            'Mythology': (signs.trident, '#2C7DA0'),
    'Dinosaurs': (animals.tyrannosaur, '#E3B04B'),           'Life': (places.home, '#8FBF5F'),
    'Colonization': (vehicles.caravel, '#C0563F'),           'Abstract': (signs.impossible_triangle, '#F28A4E'),
    'Startups': (animals.unicorn, '#9B7BD4'),                'Extreme Sports': (vehicles.skateboard, '#3B83BD'),
}
AUDIENCES = {
    'young': (people.child, '#2FB56A'),                      'everyone': (people.family, '#3EA6DC'),
    'mature': (people.veteran, '#D8447A'),
}

# --- what is researched and learned
FEATURES = {
    'general': {
        'New Topic': tools.bulb,                                 'CustomEngine': tools.hammer_and_wrench,
        'MediumSizeGames': games.two_cartons,                    'LargeSizeGames': games.six_cartons,
        'TargetAudience': games.target,                          'Sequels': games.sequel,
        'CasualGames': nature.lollipop,                          'Marketing': sound.megaphone,
        'MultiGenre': clothes.masks,                             'expansionPack': games.puzzle_piece,
        'MultiPlatform': devices.screen_and_handheld,            'ProductPlacement1': tools.red_barrel,
    },
    'engine': {
        'saveGame': devices.floppy,                              'Multiplayer': devices.split_screen,
        'VideoPlayback': devices.cassette,                       'BasicPhysics': nature.falling_apple,
        'ModSupport': tools.wrench_and_nut,                      'OnlinePlay': games.online_controller,
        'AdvancedPhysics': nature.orbiting_apple,                'saveToCloud': devices.cloud_floppy,
        'mmoSupport': places.players_globe,                      'sdk': tools.toolbox,
        'MultiPlatformOptimized': games.shared_controller,
    },
    'gameplay': {
        'GameTutorials': games.learning_controller,              'BetterUI': games.polished_controller,
        'characterProgression': characters.grown_hero,           'Achievements': treasures.trophy,
        'SkillTrees': nature.skill_tree,                         'CoOp': people.two_fists,
        'vrHeadset': people.headset,
    },
    'story': {
        'linearStory': papers.open_book,                         'simpleCutScenes': devices.film_strip,
        'branchedStory': places.signpost,                        'advancedCutScenes': devices.clapper,
        'fullMotionVideo': devices.camera,                       'interactiveStory': papers.book_to_touch,
        'moralChoices': characters.two_minds,                    'immersiveStoryTelling': papers.pop_up_book,
        'reactiveQuests': papers.quest,
    },
    'dialogues': {
        'betterDialogs': signs.joking_bubble,                    'dialogueTree': signs.bubble_tree,
        'voiceOver': sound.microphone,                           'simpleBodyLanguage': people.waving_hand,
        'advancedBodyLanguage': people.surprised_face,           'celebrityVoiceActing': sound.star_microphone,
        'realisticBodyLanguage': people.captured_dancer,
    },
    'leveldesign': {
        'levelEditor': games.level_blocks,                       'easterEggs': nature.hidden_egg,
        'miniGames': games.bowling,                              'dynamicEnvironment': places.broken_wall,
        'noLoadingScreens': places.endless_road,
    },
    'ai': {
        'simpleAI': characters.monster,                          'AI': characters.armed_monster,
        'AICompanions': animals.puppy,                           'SelfLearningAI': characters.learned_monster,
    },
    'worlddesign': {
        'openWorld': places.treasure_map,                        'dayNightCycle': nature.sun_and_moon,
        'richBackStory': treasures.amphora,                      'virtualEconomy': treasures.purse,
        'realisticWeather': nature.storm,                        'dynamicWorld': animals.butterfly,
    },
    'graphic': {
        'stereoScopic3D': clothes.film_glasses,
    },
    'sound': {
        'Basic Sound': sound.bell,                               'mono': sound.one_speaker,
        'stereo': sound.two_speakers,                            'soundTrack': sound.soundtrack,
        'surround': sound.five_speakers,                         'orchestralSoundtrack': sound.violin,
    },
}
FEATURES['general'] |= {f'DRMV{version}': partial(treasures.padlock, version) for version in range(1, 7)}
LESSONS = {
    'management': {
        'managementL1': clothes.shirt_and_tie,                   'WelcomeTraining': clothes.badge,
        'patchGame': clothes.plaster,                            'postMortem': papers.chart,
    },
    'specialists': {
        'designSpecialist': tools.palette,                       'techSpecialist': devices.chip,
        'boostL1': signs.bolt,                                   'boostL2': signs.two_bolts,
        'codingContest': treasures.medal,
    },
    'teachandlearn': {
        'designTraining3': papers.flip_chart,                    'techTraining3': devices.laptop,
        'speedTraining3': nature.pizza,                          'researchTraining3': clothes.mortarboard,
    },
    'practicepracticepractice': {
        'designTraining2': games.die_and_pawn,                   'techTraining2': tools.cogs,
        'holisticTraining2': games.joystick,                     'speedTraining2': tools.stopwatch,
        'researchTraining2': games.arcade,
    },
    'bookstudies': {
        'holisticTraining': papers.boss_book,                    'researchTraining': papers.question_book,
        'designTraining': papers.shapes_book,                    'speedTraining': papers.finish_book,
        'techTraining': papers.calm_book,
    },
}

# --- work and advertising
PROJECTS = {
    'internet': vehicles.satellite,                          'grid': places.shop,
    'convention': papers.ticket,                             'graphicsV6': devices.facets,
    'graphicsV7': devices.mirror_ball,                       'sublicense': games.engine_carton,
    'hardware': devices.taken_apart,                         'mmo': places.players_globe,
    'aaa': treasures.crown,                                  'aaaMarketing': signs.popper,
    'aaaHardware': devices.gaming_set,
}
CAMPAIGNS = {
    'magazineadvert': (papers.magazine, '#E8573F'),          'demodisc': (devices.disc_sleeve, '#E89B3A'),
    'radiospots': (sound.radio, '#C99A5B'),                  'televisionspots': (devices.television, '#C2453F'),
    'worldtour': (clothes.suitcase, '#5AB2E0'),
}
JOBS = {
    'Logo Animation': (devices.clapper, '#C8549B'),          'Character Design': (characters.wizard, '#7C5BB5'),
    'Playtest': (games.controller, '#2FA58F'),               'Game Backdrops': (places.landscape, '#E8873A'),
    'Setup Computers': (devices.computer, '#3E8FD0'),        'Debug program': (animals.ladybird, '#4E9E3F'),
    'Spritesheet Software': (characters.monster, '#5A4FB8'), 'Library Software': (papers.books, '#B0713E'),
    'Usability Study': (tools.magnifier, '#28A9C9'),         'Review Game Concept': (papers.contract, '#D9961E'),
    'Game Art': (tools.palette, '#D24B6B'),                  'Clean up database': (papers.cabinet, '#6D7FA8'),
    'Accounting Software': (tools.abacus, '#2F9E6A'),        'Time Tracking': (tools.alarm_clock, '#E8573F'),
    'Design a board game': (games.die, '#4A72C9'),           'Horoscope Generator': (signs.crystal_ball, '#4A3A82'),
    'Character Dialogues': (clothes.masks, '#E0A030'),
    'Futuristic Application': (vehicles.flying_saucer, '#2C5FA8'),
    'Vacuum Robot': (devices.vacuum, '#5F8FA8'),             'Website': (devices.web_page, '#3478C0'),
    'Game Port': (devices.plug, '#8A9A2F'),                  'Cut Scenes': (devices.projector, '#A0628F'),
    'Space Shuttle': (vehicles.rocket, '#2F3F88'),           'Alien Search': (characters.alien, '#3B6E4F'),
    'Movies': (nature.popcorn, '#C2453F'),
}
APPLICATIONS = {
    'test_algorithms': (tools.abacus, '#28A9E0'),            'test_demo': (games.joystick, '#8E6FD0'),
    'test_showreel': (tools.palette, '#F0A030'),             'no_contracts': (papers.empty_mailbox, '#8E6FD0'),
}

# --- messages and achievements
NOTIFICATIONS = {
    'localnewsandmedia': (papers.newspaper, '#3E8FD0'),      'illegalactivities': (devices.siren, '#43306B'),
    'gameconvention': (places.tent, '#F0B23A'),              'moneyrelated': (treasures.banknotes, '#E3B243'),
    'info': (papers.letter, '#8E6FD0'),                      'thankyou': (papers.love_letter, '#45AD98'),
    'training': (clothes.mortarboard, '#E3934A'),            'industrynews': (sound.megaphone, '#4A9FC7'),
    'newoffice': (places.office, '#E8707F'),                 'tutorial': (tools.bulb, '#5A6FD8'),
    'gamersenquiry': (signs.question, '#F2B94A'),            'gamereview': (treasures.gold_star, '#7A4FA0'),
    'topicresearch': (tools.magnifier, '#E8A93F'),           'platformrelease': (games.controller, '#2FA58F'),
    'bankruptcy': (treasures.flying_money, '#9C3848'),       'gamereport': (papers.chart, '#E58A4A'),
    'research': (tools.flask, '#3572C6'),                    'award': (treasures.trophy, '#C2407A'),
    'unlock': (treasures.key, '#3C8D6B'),                    'genericcontracts': (papers.contract, '#6C8FB8'),
    'publishercontracts': (people.handshake, '#5E4B9B'),     'moneyrelatedpenalty': (papers.bill, '#D9574A'),
    'softwarepirate': (animals.parrot, '#33506E'),
}
ACHIEVEMENTS = {
    'goodcombo': (games.jigsaw, '#F2B84A'),                  'cult': (games.cartridge, '#E0714F'),
    'engine100k': (partial(tools.motor, 1), '#3E8FD0'),      'engine500k': (partial(tools.motor, 2), '#E3A046'),
    'engine1m': (partial(tools.motor, 3), '#3F9E86'),        'gold': (sound.gold_record, '#A8562E'),
    'platinum': (sound.platinum_records, '#5A6FA6'),         'diamond': (treasures.diamond, '#6E86C8'),
    'unobtainium': (places.crystal_planet, '#3A2D66'),       'professional': (clothes.office_suit, '#E4B04A'),
    'legend': (treasures.laurels, '#7B3F98'),                'diversity': (people.colleagues, '#4C6FC2'),
    'hiresomeonefamous': (treasures.celebrity, '#E0559A'),   'fullhouse': (people.full_house, '#2F9E7E'),
    'finishedgame': (devices.keycap, '#F0B93A'),             'perfectgame': (papers.score_card, '#F3C65A'),
    'perfectgame11': (sound.dial, '#8A2F3C'),                'eastereggs': (nature.detective_egg, '#F4A63A'),
    'lvl1easteregg': (treasures.treasure_chest, '#5F7F3E'),  'lvl2poster1': (animals.space_cat, '#2E3F7F'),
    'lvl2poster2': (tools.chainsaw, '#5A2F55'),              'lvl3poster1': (vehicles.mine_cart, '#F2A65A'),
    'lvl3poster2': (people.patient, '#66C2B0'),              'lvl4poster1': (places.doughnut_planet, '#2C6E63'),
    'lvl4poster2': (animals.robin, '#8C7BE0'),               'lvl4poster3': (tools.brush, '#9AC27C'),
    'inception': (devices.nested_screens, '#4FB0C6'),        'fanboy': (people.fan, '#B65FCF'),
    'versatile': (animals.octopus, '#3B8C5A'),               'cake': (nature.barrel_cake, '#7FB7E6'),
    'supporter': (games.heart_pad, '#F5D76E'),               'admirer': (animals.raven, '#5E9E5A'),
    'writersblock': (papers.blank_page, '#4D7EA8'),          'piracylevel2': (games.loaded_die, '#4E8C8A'),
    'againstallodds': (treasures.pirates_cup, '#7A1F2E'),
}

# --- menus and help
SETTINGS = {
    'language': (places.globe, '#E8B04A'),                   'messages': (sound.bell, '#8E6FD0'),
    'hints': (tools.bulb, '#5A6FD8'),                        'effects': (sound.speaker, '#E8873A'),
    'music': (sound.notes, '#58C4B0'),                       'recording': (devices.camera, '#E8707F'),
    'privacy': (signs.shield, '#4A9FC7'),                    'tutorials_new': (signs.sparkles, '#7C5BB5'),
    'tutorials_all': (papers.books, '#E3B243'),              'tutorials_none': (animals.sleeping_cat, '#3C8D6B'),
    'length': (tools.hourglass, '#7C5BB5'),                  'newsletter': (papers.love_letter, '#45AD98'),
    'sharing': (nature.cloud, '#3E8FD0'),                    'slot': (devices.floppy, '#E89B3A'),
    'pirates': (characters.pirate, '#33506E'),
}
CAREERS = {
    'fast': (animals.rabbit, '#E8873A'),                     'default': (tools.hourglass, '#7C5BB5'),
    'long': (animals.tortoise, '#28A9C9'),
}
HELP = {
    'hints': tools.bulb,                                     'createdCompany': places.home,
    'hypePoints': nature.flame,                              'researchMenu': tools.flask,
    'hireStaff': people.handshake,                           'createGame': games.controller,
    'targetAudience': games.target,                          'finishingPhase': animals.ladybird,
    'rndProjectStarted': vehicles.satellite,                 'gameReleased': games.boxed_game,
    'firstGameFinished': signs.finish_flag,                  'gamePoints': signs.bubbles,
    'gameDevCompleted': signs.done,                          'firstEngine': tools.wrench,
    'researchedCustomEngine': tools.cogs,                    'researchedEnginePart': tools.screw,
    'creatingEngine': tools.hammer_and_wrench,               'consoleReleased': games.joystick,
    'needsAHoliday': places.parasol,                         'marketingUnlocked': sound.megaphone,
    'marketing': devices.television,                         'gameReportComplete': papers.chart,
    'additionalSpecialists': signs.brain,                    'boosts': vehicles.rocket,
    'contractsUnlocked': clothes.briefcase,                  'devPhases': tools.sliders,
    'staffResponsibility': papers.clipboard,                 'additionalFeatures': games.puzzle_piece,
    'missionHints': tools.magnifier,                         'designSpecialist': tools.palette,
    'rndLabReady': tools.microscope,                         'rndLab': clothes.lab_coat,
    'level2': places.office,                                 'hwLabReady': devices.plug,
    'hireMoreStaff': clothes.chair,                          'findStaff': tools.telescope,
    'contracts': papers.contract,                            'staffReachedLvl5': treasures.gold_star,
    'publishers': papers.scroll,                             'staffHired': people.waving_hand,
    'mmoOnSale': places.players_globe,                       'firstSales': treasures.money_bag,
    'training': clothes.mortarboard,                         'consoleDev': tools.toolbox,
    'pirateMode': animals.parrot,                            'pirateShareOffers': papers.rising_line,
}
