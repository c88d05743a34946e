#pragma once

#include "ui/menuwidgets/itemlist/LegacyUILevelImage.h"
#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string>

namespace game {

class CustomText;
class Message;

// A guild in a list: with its level, or with its recruitment message.
struct UIBondListData {
    std::int32_t bondId = 0;
    std::string name;
    std::int32_t level = 0; // hidden if 0
    bool activeBond = false;
    std::string comment{};
    std::string buttonText{}; // if empty, there is no button, and the row can't be tapped
    bool isCancel = false;    // the button has the colour for cancelling
    bool enabled = true;      // disabled rows are grey
};

class LegacyUIBondButton final : public LegacyUITableViewItemBase {
public:
    enum class PushedButtonType : std::int32_t { None = 0, Base = 1, Use = 2 };

    static constexpr std::int32_t Width = 448, Height = 136, ScrollAreaWidth = Width;

    LegacyUIBondButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator, const Message& bondMenuMessage);

    void SetData(const UIBondListData& data);
    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }
    void SetSelectCursor(bool show);
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;

    std::int32_t allIndex = 0;

private:
    bool _enabled = true, _hasButton = false;

    // In drawing order, from back to front.
    LegacyUIRawImage _baseImage, _lineImage;
    LegacyUIRowButton _useButton;
    LegacyUILevelImage _bondLevelImage;
    LegacyUIRawImage _selectedImage, _activeBondImage;
    engine::Ref<CustomText> _nameText, _lvText, _commentText;
};

} // namespace game
