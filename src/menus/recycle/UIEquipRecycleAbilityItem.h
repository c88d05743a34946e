#pragma once

#include "ui/menuwidgets/smithing/EquipPlaceRow.h"

#include <cstdint>
#include <string>

namespace game {

class Message;

// A place for an ability, or one that equipment may get.
struct UIEquipRecycleAbilityData {
    std::int32_t abilityIndex = 0;
    std::int32_t abilityId = 0; // 0 while nothing is there
    std::string abilityName;    // what is shown
    bool selected = false;
    bool selectable = false; // with a button
};

class UIEquipRecycleAbilityItem final : public EquipPlaceRow {
public:
    // The texts are those of this menu.
    UIEquipRecycleAbilityItem(engine::RectTransform& parent, const Message& message, const LegacyUICreator& uiCreator);

    void SetData(const UIEquipRecycleAbilityData& row);

private:
    const Message& _message;
};

} // namespace game
