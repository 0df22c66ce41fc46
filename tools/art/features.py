"""A picture of its own for everything that can be researched, built into an engine or learned.

The game finds one as icon_feature_ and the item's id in lower case. Each lies on the colour of its category.
"""
from functools import partial

from icons import CATEGORIES, TRAININGS, emoji_square, medallion, square
from kit import *
from make import Picture

FEATURES = {
    'general': {
        'New Topic': '💡', 'CustomEngine': '🛠', 'MediumSizeGames': '📦', 'LargeSizeGames': '🏗', 'TargetAudience': '🎯',
        'Sequels': '🔁', 'CasualGames': '🍭', 'Marketing': '📣', 'MultiGenre': '🎭', 'expansionPack': '🧩',
        'MultiPlatform': '🕹', 'ProductPlacement1': '🥤'
    }, 'engine': {
        'saveGame': '💾', 'Multiplayer': '📺', 'VideoPlayback': '📼', 'BasicPhysics': '🍎', 'ModSupport': '🔧',
        'OnlinePlay': '📡', 'AdvancedPhysics': '🧲', 'saveToCloud': '☁', 'mmoSupport': '🌍', 'sdk': '🧰',
        'MultiPlatformOptimized': '🔌'
    }, 'gameplay': {
        'GameTutorials': '🎓', 'BetterUI': '🎮', 'characterProgression': '💪', 'Achievements': '🏆', 'SkillTrees': '🌳',
        'CoOp': '🤝', 'vrHeadset': '🥽'
    }, 'story': {
        'linearStory': '📖', 'simpleCutScenes': '🎞', 'branchedStory': '🔀', 'advancedCutScenes': '🎬', 'fullMotionVideo':
        '🎥', 'interactiveStory': '👆', 'moralChoices': '⚖', 'immersiveStoryTelling': '🔮', 'reactiveQuests': '📜'
    }, 'dialogues': {
        'betterDialogs': '😜', 'dialogueTree': '🌿', 'voiceOver': '🎙', 'simpleBodyLanguage': '👋',
        'advancedBodyLanguage': '😲', 'celebrityVoiceActing': '🤩', 'realisticBodyLanguage': '🕺'
    }, 'leveldesign':
    {'levelEditor': '📐', 'easterEggs': '🗝', 'miniGames': '🎳', 'dynamicEnvironment': '💥', 'noLoadingScreens':
     '🛣'}, 'ai': {'simpleAI': '👾', 'AI': '🥷', 'AICompanions': '🐕', 'SelfLearningAI': '🧠'}, 'worlddesign': {
         'openWorld': '🗺', 'dayNightCycle': '🌗', 'richBackStory': '🏺', 'virtualEconomy': '💰', 'realisticWeather': '⛈',
         'dynamicWorld': '🦋'
     }, 'graphic': {'stereoScopic3D': '👓'}, 'sound':
    {'Basic Sound': '🔔', 'mono': '📻', 'stereo': '🎧', 'soundTrack': '💿', 'surround': '🔊', 'orchestralSoundtrack': '🎻'},
}
LESSONS = {
    'management': {'managementL1': '👔', 'WelcomeTraining': '👋', 'patchGame': '🩹', 'postMortem': '📊'}, 'specialists':
    {'designSpecialist': '🎨', 'techSpecialist': '🦾', 'boostL1': '⚡', 'boostL2': '🚀', 'codingContest': '🏅'},
    'teachandlearn': {'designTraining3': '🖼', 'techTraining3': '💻', 'speedTraining3': '🍕', 'researchTraining3':
                      '🎓'}, 'practicepracticepractice': {
                          'designTraining2': '🎲', 'techTraining2': '⚙', 'holisticTraining2': '🕹', 'speedTraining2':
                          '⏱', 'researchTraining2': '👾'
                      }, 'bookstudies': {
                          'holisticTraining': '📚', 'researchTraining': '🔍', 'designTraining': '🧩', 'speedTraining':
                          '🏁', 'techTraining': '🧘'
                      },
}
OTHERS = {
    'test_algorithms': ('🧮', '#28A9E0'), 'test_demo': ('🕹', '#8E6FD0'), 'test_showreel': ('🎨', '#F0A030'),
    'no_contracts': ('📭', '#8E6FD0')
}


def copy_protection(version):
    """A padlock over one pip for each version."""
    pips = ''.join(
        circ(32 + (i - 2.5) * 8, 52, 2.8, '#FFC14D' if i < version else shade(MAUVE, .45)) for i in range(6))
    return square(CATEGORIES['general'][1], emoji('🔒', 32, 26, 39) + pips)


def pictures():
    draws = {
        f'feature_{name.lower()}': partial(emoji_square, character, looks[category][1])
        for table, looks in ((FEATURES, CATEGORIES), (LESSONS, TRAININGS)) for category, items in table.items()
        for name, character in items.items()
    }
    draws |= {f'feature_drmv{version}': partial(copy_protection, version) for version in range(1, 7)}
    draws |= {name: partial(emoji_square, *look) for name, look in OTHERS.items()}
    draws['visitors'] = partial(medallion, 'account-multiple', '#8E6FD0')
    return [Picture(f'icons/icon_{name}.svg', draw) for name, draw in draws.items()]
