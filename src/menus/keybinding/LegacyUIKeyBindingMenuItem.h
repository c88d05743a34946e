#pragma once

#include "engine/input/KeyCode.h"
#include "engine/scene/Object.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

namespace game {

class CustomText;
struct UIKeyBindingMenuItemData;

// List row that shows an action and its key, or a heading.
class LegacyUIKeyBindingMenuItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 52;

    LegacyUIKeyBindingMenuItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIKeyBindingMenuItemData& data);
    void SetSelectCursor(bool show);
    bool ContainsKey(const engine::PointerEvent& event) const; // only the box with the key is clickable

private:
    void SetButtonHint(engine::KeyCode keyCode);

    LegacyUIRawImage _baseImage, _lineImage, _buttonHintImage;
    engine::Ref<CustomText> _nameText, _buttonHintNameText;
};

} // namespace game
