#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string>

namespace game {

class CustomText;

// A row of the album: a quest, or one of its scenes. Other menus have rows like it.
struct UIAlbumItemData {
    std::int32_t id = 0;                        // of the quest's or the scene's row
    std::string title, explanation, buttonText; // without a text there is no button
};

class LegacyUIAlbumListItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 136;

    LegacyUIAlbumListItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIAlbumItemData& data);
    void SetSelectCursor(bool show);
    bool Contains(const engine::PointerEvent& event) const; // only the button can be pushed

    std::int32_t allIndex = 0;

private:
    LegacyUIRawImage _baseImage, _lineImage, _button;
    engine::Ref<CustomText> _titleText, _explanationText, _buttonText;
};

} // namespace game
