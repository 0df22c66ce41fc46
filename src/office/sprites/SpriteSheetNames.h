#pragma once

// Every sprite sheet of the office, in the order of data/spritesheets.json: an X macro, which applies the
// macro SHEET to each name.

// One activity of the staff, seen from one side: twelve bodies and heads, and what goes with them.
#define STAFF_SHEETS(SHEET, activity) \
    SHEET(activity##C1_body)          \
    SHEET(activity##C2_body)          \
    SHEET(activity##C3_body)          \
    SHEET(activity##C4_body)          \
    SHEET(activity##C5_body)          \
    SHEET(activity##C6_body)          \
    SHEET(activity##C7_body)          \
    SHEET(activity##C8_body)          \
    SHEET(activity##C9_body)          \
    SHEET(activity##C10_body)         \
    SHEET(activity##C11_body)         \
    SHEET(activity##C12_body)         \
    SHEET(activity##C1_chair)         \
    SHEET(activity##C1_hand)          \
    SHEET(activity##C4_hand)          \
    SHEET(activity##C5_hand)          \
    SHEET(activity##C9_hand)          \
    SHEET(activity##C10_hand)         \
    SHEET(activity##C12_hand)         \
    SHEET(activity##C1_head)          \
    SHEET(activity##C2_head)          \
    SHEET(activity##C3_head)          \
    SHEET(activity##C4_head)          \
    SHEET(activity##C5_head)          \
    SHEET(activity##C6_head)          \
    SHEET(activity##C7_head)          \
    SHEET(activity##C8_head)          \
    SHEET(activity##C9_head)          \
    SHEET(activity##C10_head)         \
    SHEET(activity##C11_head)         \
    SHEET(activity##C12_head)         \
    SHEET(activity##C1_pants)         \
    SHEET(activity##C9_pants)

#define OFFICE_SHEETS(SHEET)           \
    SHEET(typingScreenL1)              \
    SHEET(typingScreenL2)              \
    SHEET(typingScreenL3)              \
    SHEET(typingScreenL4)              \
    SHEET(hwLabScreenWall)             \
    SHEET(hwTV)                        \
    SHEET(hwFrontFemale1)              \
    SHEET(hwFrontFemale2)              \
    SHEET(hwFrontFemale4)              \
    SHEET(hwBackFemale1)               \
    SHEET(hwBackFemale2)               \
    SHEET(hwBackFemale3)               \
    SHEET(hwBackFemale4)               \
    SHEET(hwFrontMale2)                \
    SHEET(hwFrontMale3)                \
    SHEET(hwFrontMale4)                \
    SHEET(hwBackMale1)                 \
    SHEET(hwBackMale2)                 \
    SHEET(rndActor1)                   \
    SHEET(rndFemaleBoardBack1)         \
    SHEET(rndMaleBoardFront1)          \
    SHEET(rndFemaleTypingBack1)        \
    SHEET(rndMaleTypingBack1)          \
    SHEET(rndOperator1)                \
    SHEET(rndFemaleTableBack1)         \
    SHEET(rndFemaleTableFront1_body)   \
    SHEET(rndFemaleTableFront1_pants)  \
    SHEET(rndMaleFrontTable1_body)     \
    SHEET(rndMaleFrontTable1_pants)    \
    SHEET(rndMaleFrontTable2_body)     \
    SHEET(rndMaleFrontTable2_pants)    \
    SHEET(rndMaleTableBack1)           \
    SHEET(rndMaleTableBack2)           \
    STAFF_SHEETS(SHEET, notepadBack)   \
    SHEET(notepadImage)                \
    STAFF_SHEETS(SHEET, notepadFront)  \
    SHEET(teaCupImage)                 \
    SHEET(teaCupImageLevel2)           \
    SHEET(pong)                        \
    STAFF_SHEETS(SHEET, idleBack)      \
    STAFF_SHEETS(SHEET, idleFront)     \
    STAFF_SHEETS(SHEET, typingBack)    \
    STAFF_SHEETS(SHEET, typingFront)   \
    STAFF_SHEETS(SHEET, thinkingFront) \
    STAFF_SHEETS(SHEET, thinkingBack)  \
    SHEET(airCon)                      \
    SHEET(waterCooler)                 \
    SHEET(printer)                     \
    SHEET(rndPrinterLeftScreen)        \
    SHEET(rndPrinterRightScreen)
