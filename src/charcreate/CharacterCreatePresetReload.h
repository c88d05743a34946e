#pragma once

#include "charcreate/CharacterCreateConstant.h"
#include "data/player/HumanAvatarData.h"

#include <array>
#include <cstdint>

namespace game {

class CharacterCreateModel;

// The three presets before the player asked for variations of one of them.
struct CharacterCreatePresetLog {
    std::array<HumanAvatarData, CharacterCreateConstant::PresetMax> avatarDatas;
    std::int32_t selectedIndex = -1; // the one that the player had chosen
};

// Remembers the presets for the last ten times that the player asked for variations.
//
//     CharacterCreatePresetLog& log = data.GetFirstLog(0);
//     ... // fill it
//     data.Push();
class CharacterCreatePresetReloadData {
public:
    void Push();
    void Pop();
    void Clear(); // also sets the number of random ones back
    bool IsEmpty() const { return _count == 0; }
    std::int32_t GetCount() const { return _count; }
    CharacterCreatePresetLog& GetFirstLog(std::int32_t i) { return _logs[Wrap(_logIndex + i)]; } // 0: the one for Push
    const CharacterCreatePresetLog& GetLastLog(std::int32_t i) const { return _logs[Wrap(_logIndex - 1 - i)]; }
    void IncRandom() { ++_randomCount; }
    std::int32_t GetRandomCount() const { return _randomCount; } // how often the player asked for random ones

private:
    static constexpr std::int32_t PresetLogMax = 10;
    static std::size_t Wrap(std::int32_t index) {
        return static_cast<std::size_t>((index + PresetLogMax) % PresetLogMax);
    }

    std::array<CharacterCreatePresetLog, PresetLogMax> _logs;
    std::int32_t _logIndex = 0, _count = 0, _randomCount = 0;
};

// The look on which variations of the model are based. A face or hair that the player has chosen again stays; otherwise
// it is -1, and each variation gets another one.
HumanAvatarData CreatePresetReloadAvatarData(const CharacterCreatePresetReloadData& history,
                                             const CharacterCreateModel& model);
void PresetReloadForVariation(CharacterCreateModel& model, const HumanAvatarData& look); // a variation of `look`
void PresetReloadForRandom(CharacterCreateModel& model);                                 // a random look

} // namespace game
