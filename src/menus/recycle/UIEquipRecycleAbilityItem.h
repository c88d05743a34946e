#pragma once

#include "ui/menuwidgets/smithing/EquipPlaceRow.h"

#include <cstdint>
#include <string>

namespace game {

class Message;

// A row with a place for an ability, or with an ability that a piece of equipment can get.
struct UIEquipRecycleAbilityData {
    std::int32_t abilityIndex = 0;
    std::int32_t abilityId = 0; // 0 for a free place
    std::string abilityName;    // the text that is shown
    bool selected = false;
    bool selectable = false; // has a button
};

class UIEquipRecycleAbilityItem final : public EquipPlaceRow {
public:
    // The message is that of the recycling menu.
    UIEquipRecycleAbilityItem(engine::RectTransform& parent, const Message& message, const LegacyUICreator& uiCreator);

    void SetData(const UIEquipRecycleAbilityData& row);

private:
    const Message& _message;
};

} // namespace game
