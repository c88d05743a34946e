#pragma once

namespace game {

class Character;
class GameConfigData;
enum class EquipsIndex;
struct ModelAccessoryData;

// Properties of an equipped item's placement that the player may change.
struct EquipPlacement {
    static EquipPlacement Get(const Character& character, EquipsIndex part, const GameConfigData& gameConfigData);
    // Returns how the item is attached to the model, or null for clothes and while there is no model.
    static ModelAccessoryData* GetSlot(const Character& character, EquipsIndex part);

    bool IsAny() const { return position || rotation || scale || standardPosition; }

    bool position = false, rotation = false, scale = false, standardPosition = false;
};

} // namespace game
