#pragma once

#include "menus/presentbox/UIPresentBoxItemData.h"
#include "ui/menuwidgets/itemlist/ItemBadges.h"
#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>

namespace game {

class CustomText;
class FieldMessageResource;

// A list row with an item in the box, and a button to receive it.
class LegacyUIPresentBoxItem final : public LegacyUITableViewItemBase {
public:
    enum class PushedButtonType : std::int32_t { None = 0, Base = 1, Use = 2 };

    static constexpr std::int32_t Width = 512, Height = 136, ScrollAreaHeight = 448;

    LegacyUIPresentBoxItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                           const FieldMessageResource& message);

    void SetData(const UIPresentBoxItemData& data);
    void SetSelectCursor(bool show);
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;

    std::int32_t allIndex = 0; // list index of the displayed row

private:
    void SetIcon(const UIPresentBoxItemData& data);

    const FieldMessageResource& _message;

    // In drawing order, back to front.
    LegacyUIRawImage _baseImage, _lineImage;
    LegacyUIRowButton _useButton;
    LegacyUIRawImage _limitTimeBaseImage;
    LegacyUIRarity _rarity;
    LegacyUIRawImage _iconImage, _elementalIconImage;
    engine::Ref<CustomText> _itemName, _itemStack, _itemExplanation, _rewardText, _limitTimeText;
};

} // namespace game
