#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string>

namespace game {

class CustomText;

// A quest or scene in the album, or a similar row in other menus.
struct UIAlbumItemData {
    std::int32_t id = 0;                        // ID of the quest or scene
    std::string title, explanation, buttonText; // no button if its text is empty
};

class LegacyUIAlbumListItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 136;

    LegacyUIAlbumListItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIAlbumItemData& data);
    void SetSelectCursor(bool show);
    bool Contains(const engine::PointerEvent& event) const; // whether the button, not only the row, was hit

    std::int32_t allIndex = 0;

private:
    LegacyUIRawImage _baseImage, _lineImage, _button;
    engine::Ref<CustomText> _titleText, _explanationText, _buttonText;
};

} // namespace game
