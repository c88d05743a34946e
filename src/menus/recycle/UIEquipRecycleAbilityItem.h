#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string>

namespace game {

class CustomText;
class Message;

// A place for an ability, or one that equipment may get.
struct UIEquipRecycleAbilityData {
    std::int32_t abilityIndex = 0;
    std::int32_t abilityId = 0; // 0 while nothing is there
    std::string abilityName;    // what is shown
    bool selected = false;
    bool selectable = false; // with a button
};

class UIEquipRecycleAbilityItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 60;

    // The texts are those of this menu.
    UIEquipRecycleAbilityItem(engine::RectTransform& parent, const Message& message, const LegacyUICreator& uiCreator);

    void SetData(const UIEquipRecycleAbilityData& row);
    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }
    void SetSelectCursor(bool show);
    bool Contains(const engine::PointerEvent& event) const; // whether the pointer is on the button

    std::int32_t abilityIndex = 0; // of the row that it shows

private:
    const Message& _message;
    // From the lowest up.
    LegacyUIRawImage _baseImage, _indexImage, _buttonImage, _selectedImage;
    engine::Ref<CustomText> _indexText, _passiveNameText, _buttonText;
};

} // namespace game
