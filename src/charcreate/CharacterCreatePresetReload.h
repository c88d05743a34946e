#pragma once

#include "charcreate/CharacterCreateConstant.h"
#include "data/player/HumanAvatarData.h"

#include <array>
#include <cstdint>

namespace game {

class CharacterCreateModel;

// The presets before others were made like one of them.
struct CharacterCreatePresetLog {
    std::array<HumanAvatarData, CharacterCreateConstant::PresetMax> avatarDatas;
    std::int32_t selectedIndex = -1; // the one that the others were made like
};

// The last ten times that a gender got other presets.
//
//     CharacterCreatePresetLog& log = data.GetFirstLog(0);
//     ... // fill it
//     data.Push();
class CharacterCreatePresetReloadData {
public:
    void Push();
    void Pop();
    void Clear(); // the random ones too
    bool IsEmpty() const { return _count == 0; }
    std::int32_t GetCount() const { return _count; }
    CharacterCreatePresetLog& GetFirstLog(std::int32_t i) { return _logs[Wrap(_logIndex + i)]; } // 0 for the next
    const CharacterCreatePresetLog& GetLastLog(std::int32_t i) const { return _logs[Wrap(_logIndex - 1 - i)]; }
    void IncRandom() { ++_randomCount; }
    std::int32_t GetRandomCount() const { return _randomCount; } // how often they were thrown anew

private:
    static constexpr std::int32_t PresetLogMax = 10;
    static std::size_t Wrap(std::int32_t index) {
        return static_cast<std::size_t>((index + PresetLogMax) % PresetLogMax);
    }

    std::array<CharacterCreatePresetLog, PresetLogMax> _logs;
    std::int32_t _logIndex = 0, _count = 0, _randomCount = 0;
};

// What variations of the model's look have in common. A face or hair that was chosen before stays; -1 is another one.
HumanAvatarData CreatePresetReloadAvatarData(const CharacterCreatePresetReloadData& history,
                                             const CharacterCreateModel& model);
void PresetReloadForVariation(CharacterCreateModel& model, const HumanAvatarData& look); // one of them
void PresetReloadForRandom(CharacterCreateModel& model);                                 // anybody

} // namespace game
