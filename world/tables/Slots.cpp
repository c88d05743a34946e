// The slot machine, and the probabilities of its hints at a bonus, both true and false ones.

#include "world/tables/Slots.h"

#include "core/const/SoundConstant.h"
#include "data/master/casino/MasterCasinoSlotData.h"
#include "world/tables/Music.h"
#include "world/tables/Tables.h"

namespace world {
namespace {

using namespace game;
using Sound = SoundConstant;
using Key = CasinoSlotConfigKey;

// Adds the slot machine and its reels under the same row ID, then a list of settings, which are
// keyed by the setting and not by the machine. The symbols come from GetSlotWheels and the model's
// folder from slotMachinePath, both in the header, so other code can use the same values without
// the tables.
constexpr std::int32_t slotMachine = 1, slotHelpPage = 728;

} // namespace

void AddSlotMachines(Tables& tables) {
    Add(*tables.masterCasinoSlotData, slotMachine,
        {.name = Text("三日月リール", "Crescent Reels"), .path = slotMachinePath, .infomationId = slotHelpPage});
    // Each letter of a strip becomes Pattern::Replay plus its index in "RbcMX7": the first reel
    // starts with R, c, M, 7, b, so its offsets are 0, 2, 3, 5, 1. The strips must stay equally
    // long, because patternNum is the length of the first one, 20.
    Add(*tables.masterCasinoSlotWheelData, slotMachine, GetSlotWheels());
    // The key decides what its value means: a sound for SoundId keys, a piece of music for BgmId
    // keys, a plain number for the others. As the field is a bare integer, the compiler can't
    // catch a mix-up.
    const struct {
        Key key;
        std::int32_t value;
    } settings[] = {
        {Key::TypeA1_FakeNoticeInRarePattern_De, 4},
        {Key::TypeA1_FakeNoticeInRarePatternLateOrFakeTempai_De, 2},
        {Key::TypeA1_NoticeInBonusFlagGet_De, 2},
        {Key::TypeA1_NoticeInBonusLate_So, 4},
        {Key::TypeA1_NoticeInBonusTempai_So, 3},
        {Key::TypeA1_NoticeInBonusDoubleStart_So, 2},
        {Key::TypeA1_NoticeInBonusNoSound_So, 1},
        {Key::TypeA1_NoticeInBonusSoundOnStop3_So, 3},
        {Key::TypeA1_NoticeInBonusSoundOnNextLeverStart_So, 1},
        {Key::TypeA1_NoticeInBonusLever_De, 2},
        {Key::TypeA1_NoticeInBonusLeverReverse_So, 3},
        {Key::TypeA1_NoticeInBonusLeverHighSpeed_So, 2},
        {Key::TypeA1_NoticeInBonusLeverDouble_So, 3},
        {Key::TypeA1_NoticeInBonusLeverSpecialSpin_So, 2},
        {Key::TypeA1_FakeNotice_De, 8},
        {Key::TypeA1_FakeNoticeInRarePatternLeverReverse_So, 2},
        {Key::TypeA1_FakeNoticeInRarePatternLeverHighSpeed_So, 1},
        {Key::TypeA1_FakeNoticeInRarePatternLeverDouble_So, 3},
        {Key::TypeA1_SoundId_Tempai, Sound::SE_SLOT_READY},
        {Key::TypeA1_SoundId_ThrowMedal, Sound::SE_SLOT_MEDAL_POP},
        {Key::TypeA1_SoundId_BonusIn, Sound::SE_QUEST_CLEAR},
        {Key::TypeA1_SoundId_RegularIn, Sound::SE_EVENT_QUEST_CLEAR},
        {Key::TypeA1_SoundId_PayOutMedal, Sound::SE_SLOT_MEDAL_POP},
        {Key::TypeA1_SoundId_Start_Normal, Sound::SE_UI_SCREEN_CURSORMOVE},
        {Key::TypeA1_SoundId_Start_Tempai, Sound::SE_SLOT_READY},
        {Key::TypeA1_SoundId_Start_RarePattern, Sound::SE_UI_NOTICE_ICON},
        {Key::TypeA1_SoundId_NoticeInBonus, Sound::SE_SLOT_BONUS_FLAG},
        {Key::TypeA1_SoundId_Stop, Sound::SE_SLOT_STOP},
        {Key::TypeA1_SoundId_Lever, Sound::SE_SLOT_LEVER},
        {Key::TypeA1_BgmId_Normal, ReelsMusic},
        {Key::TypeA1_BgmId_Regular, LanternMusic},
        {Key::TypeA1_BgmId_Bonus, SevensMusic},
        {Key::TypeA1_SoundId_BonusEnd, Sound::SE_SLOT_BONUS_END},
        {Key::TypeA1_SoundId_BonusFlag, Sound::SE_SLOT_BONUS_FLAG},
        {Key::TypeA1_SoundId_SpBell, Sound::SE_SLOT_READY},
        {Key::TypeA1_SoundId_SpBell_Success, Sound::SE_SLOT_READY_SUCCESS},
        {Key::TypeA1_SoundId_SpBell_Miss, Sound::SE_SLOT_MISS_RARE},
    };
    // The key's number is the row ID, so the order of the list doesn't matter.
    for (const auto& [key, value] : settings)
        Add(*tables.masterCasinoSlotConfigData, static_cast<std::int32_t>(key), {.value = value});
}

} // namespace world
