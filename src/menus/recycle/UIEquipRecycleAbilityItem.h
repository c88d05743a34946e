#pragma once

#include "ui/menuwidgets/smithing/EquipSlotRow.h"

#include <cstdint>
#include <string>

namespace game {

class Message;

// A list row with an ability slot, or with an ability that a piece of equipment can get.
struct UIEquipRecycleAbilityData {
    std::int32_t abilityIndex = 0;
    std::int32_t abilityId = 0; // 0 for a free slot
    std::string abilityName;    // or a text that describes the free slot
    bool selected = false;
    bool selectable = false; // whether the row has a button
};

class UIEquipRecycleAbilityItem final : public EquipSlotRow {
public:
    // `message`: the recycling menu's messages.
    UIEquipRecycleAbilityItem(engine::RectTransform& parent, const Message& message, const LegacyUICreator& uiCreator);

    void SetData(const UIEquipRecycleAbilityData& row);

private:
    const Message& _message;
};

} // namespace game
