#pragma once

#include "charcreate/CharacterCreateConstant.h"
#include "data/player/HumanAvatarData.h"

#include <array>
#include <cstdint>

namespace game {

class CharacterCreateModel;

// The three presets before variations of one of them were generated.
struct CharacterCreatePresetLog {
    std::array<HumanAvatarData, CharacterCreateConstant::PresetMax> avatarDatas;
    std::int32_t selectedIndex = -1; // the preset that was chosen
};

// The history of presets, for the last ten times that the player requested variations.
//
//   CharacterCreatePresetLog& log = data.GetFirstLog(0);
//   ... // fill it
//   data.Push();
class CharacterCreatePresetReloadData {
public:
    void Push();
    void Pop();
    void Clear(); // also resets GetRandomCount()
    bool IsEmpty() const { return _count == 0; }
    std::int32_t GetCount() const { return _count; }
    // Returns the slot that is `i` places after the next free one. Fill slot 0 before calling Push, which adds it to
    // the history.
    CharacterCreatePresetLog& GetFirstLog(std::int32_t i) { return _logs[Wrap(_logIndex + i)]; }
    const CharacterCreatePresetLog& GetLastLog(std::int32_t i) const { return _logs[Wrap(_logIndex - 1 - i)]; }
    void IncRandom() { ++_randomCount; }
    std::int32_t GetRandomCount() const { return _randomCount; } // number of times that random presets were requested

private:
    static constexpr std::int32_t PresetLogMax = 10;
    static std::size_t Wrap(std::int32_t index) {
        return static_cast<std::size_t>((index + PresetLogMax) % PresetLogMax);
    }

    std::array<CharacterCreatePresetLog, PresetLogMax> _logs;
    std::int32_t _logIndex = 0, _count = 0, _randomCount = 0;
};

// Creates the appearance from which variations of the model are generated. A face or hair that the player has chosen
// repeatedly is kept; otherwise it is -1, and each variation gets a random one.
HumanAvatarData CreatePresetReloadAvatarData(const CharacterCreatePresetReloadData& history,
                                             const CharacterCreateModel& model);
// Applies a random variation of `look`, the appearance that all variations have in common.
void PresetReloadForVariation(CharacterCreateModel& model, const HumanAvatarData& look);
void PresetReloadForRandom(CharacterCreateModel& model); // applies a random appearance

} // namespace game
