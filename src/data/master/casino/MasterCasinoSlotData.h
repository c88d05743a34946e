#pragma once

#include "data/master/MasterTable.h"

#include <array>
#include <string>

namespace game {

struct CasinoSlotData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::string name;
    std::string path;              // path of the model
    std::int32_t infomationId = 0; // ID of the explanatory page in the platform configuration
};

class MasterCasinoSlotData : public MasterTable<CasinoSlotData> {
public:
    MasterCasinoSlotData();
};

// The symbols on a slot machine's reels. The ID is that of the machine.
struct CasinoSlotWheelData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t patternNum = 0; // number of positions on each reel
    std::array<std::vector<std::uint8_t>, 3> wheel;
};

class MasterCasinoSlotWheelData : public MasterTable<CasinoSlotWheelData> {
public:
    MasterCasinoSlotWheelData();
};

// Settings of slot machines. Keys with _De contain n for a chance of 1 in n; keys with _So contain a weight.
enum class CasinoSlotConfigKey {
    TypeA1_FakeNoticeInRarePattern_De = 1,
    TypeA1_FakeNoticeInRarePatternLateOrFakeTempai_De = 2,
    TypeA1_NoticeInBonusFlagGet_De = 3,
    TypeA1_NoticeInBonusLate_So = 4,
    TypeA1_NoticeInBonusTempai_So = 5,
    TypeA1_NoticeInBonusDoubleStart_So = 6,
    TypeA1_NoticeInBonusNoSound_So = 7,
    TypeA1_NoticeInBonusSoundOnStop3_So = 8,
    TypeA1_NoticeInBonusSoundOnNextLeverStart_So = 9,
    TypeA1_NoticeInBonusLever_De = 10,
    TypeA1_NoticeInBonusLeverReverse_So = 11,
    TypeA1_NoticeInBonusLeverHighSpeed_So = 12,
    TypeA1_NoticeInBonusLeverDouble_So = 13,
    TypeA1_NoticeInBonusLeverSpecialSpin_So = 14,
    TypeA1_FakeNotice_De = 15,
    TypeA1_FakeNoticeInRarePatternLeverReverse_So = 16,
    TypeA1_FakeNoticeInRarePatternLeverHighSpeed_So = 17,
    TypeA1_FakeNoticeInRarePatternLeverDouble_So = 18,
    TypeA1_SoundId_Tempai = 19,
    TypeA1_SoundId_ThrowMedal = 20,
    TypeA1_SoundId_BonusIn = 21,
    TypeA1_SoundId_RegularIn = 22,
    TypeA1_SoundId_PayOutMedal = 23,
    TypeA1_SoundId_Start_Normal = 24,
    TypeA1_SoundId_Start_Tempai = 25,
    TypeA1_SoundId_Start_RarePattern = 26,
    TypeA1_SoundId_NoticeInBonus = 27,
    TypeA1_SoundId_Stop = 28,
    TypeA1_SoundId_Lever = 29,
    TypeA1_BgmId_Normal = 30,
    TypeA1_BgmId_Regular = 31,
    TypeA1_BgmId_Bonus = 32,
    TypeA1_SoundId_BonusEnd = 33,
    TypeA1_SoundId_BonusFlag = 34,
    TypeA1_SoundId_SpBell = 35,
    TypeA1_SoundId_SpBell_Success = 36,
    TypeA1_SoundId_SpBell_Miss = 37,
};

struct CasinoSlotConfigData : IdData { // the ID is a CasinoSlotConfigKey
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t value = 0;
};

class MasterCasinoSlotConfigData : public MasterTable<CasinoSlotConfigData> {
public:
    MasterCasinoSlotConfigData();

    const CasinoSlotConfigData* GetByKey(CasinoSlotConfigKey key) const {
        return GetById(static_cast<std::int32_t>(key));
    }
    std::int32_t GetValue(CasinoSlotConfigKey key) const { // 0 if not found
        const CasinoSlotConfigData* row = GetByKey(key);
        return row ? row->value : 0;
    }
};

} // namespace game
