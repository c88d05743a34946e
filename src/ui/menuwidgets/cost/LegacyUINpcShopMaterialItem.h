#pragma once

#include "ui/menuwidgets/cost/UINpcShopItemData.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

namespace game {

class CustomText;
class FieldMessageResource;

// A row that shows the required and the available amount of an item or currency.
class LegacyUINpcShopMaterialItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 432, Height = 72;

    LegacyUINpcShopMaterialItem(engine::RectTransform& parent, const FieldMessageResource& message,
                                const LegacyUICreator& uiCreator);

    void SetData(const UINpcShopMaterialItemData& row, bool checkNum); // checkNum: mark too small amounts
    bool GetPushedButtonFlag(const engine::PointerEvent& event) const; // whether the row's icon was tapped

    UINpcShopMaterialItemData data;

private:
    void ShowItem(const ItemData& item);
    void ShowCurrency();
    void ShowJobWeaponLevel();

    const FieldMessageResource& _message;

    // Widgets in drawing order, from back to front.
    LegacyUIRawImage _baseImage, _lineImage, _iconImage, _elementalIconImage;
    engine::Ref<CustomText> _nameText, _needLevelText, _needNumText, _slashText, _haveNumText;
};

} // namespace game
