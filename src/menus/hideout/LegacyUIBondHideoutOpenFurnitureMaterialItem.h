/*
 * Declares a list row that keeps a copy of its material and its tint, which the cursor, the
 * colours and the button check rely on after SetData.
 */
#pragma once

#include "menus/hideout/UIBondHideoutOpenFurnitureData.h"
#include "ui/menuwidgets/itemlist/ItemBadges.h"
#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

namespace game {

class CustomText;
class FieldMessageResource;

// A row with a furniture material: the amount already contributed, and how much the player has.
class LegacyUIBondHideoutOpenFurnitureMaterialItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 136;

    LegacyUIBondHideoutOpenFurnitureMaterialItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                                 const FieldMessageResource& message);

    void SetData(const UIBondHideoutOpenFurnitureMaterialItemData& data);
    void SetSelectCursor(bool show);
    bool IsUsePushed(const engine::PointerEvent& event) const;

    // Index of the data row shown in this cell, set by the owner of the list and used to get from
    // a pressed cell back to its data.
    std::int32_t allIndex = 0;

private:
    void SetColor(engine::Color color);

    // Held by reference for SetData, so it must outlive the row.
    const FieldMessageResource& _message;
    UIBondHideoutOpenFurnitureMaterialItemData _data;
    // The tint without the cursor: grey for a finished material, otherwise white.
    engine::Color _color = engine::Color::White();

    // In drawing order, from back to front.
    LegacyUIRawImage _baseImage, _lineImage;
    LegacyUIRowButton _button;
    LegacyUIRarity _rarity;
    LegacyUIRawImage _iconImage, _elementalIconImage;
    engine::Ref<CustomText> _nameText, _needTitleText, _haveTitleText;
    engine::Ref<CustomText> _useNumText, _slashText, _needNumText, _haveNumText;
};

} // namespace game
