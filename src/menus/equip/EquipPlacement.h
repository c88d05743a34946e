#pragma once

namespace game {

class Character;
class GameConfigData;
enum class EquipsIndex;
struct ModelAccessoryData;

// What the player may change about the place of something worn.
struct EquipPlacement {
    static EquipPlacement Get(const Character& character, EquipsIndex part, const GameConfigData& gameConfigData);
    // How the piece hangs on the model; null for clothes, and while there is no model.
    static ModelAccessoryData* GetSlot(const Character& character, EquipsIndex part);

    bool IsAny() const { return position || rotation || scale || standardPosition; }

    bool position = false, rotation = false, scale = false, standardPosition = false;
};

} // namespace game
