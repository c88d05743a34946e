#include "ui/widgets/window/UIMoneyHeader.h"

#include "data/player/item/Inventory.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/LegacyUIUtil.h"

namespace game {

UIMoneyHeader::UIMoneyHeader(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                             const Inventory& inventory)
    : LegacyUIObjectBase(parent, "MoneyHeader"),
      _zell(GetTransform(), uiCreator, CostIconType::Money),
      _gem(GetTransform(), uiCreator, CostIconType::Gem, true),
      _stone(GetTransform(), uiCreator, CostIconType::EtherStone) {
    SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    SetStatus(inventory);
    CalledChangedScreenSize();
}

void UIMoneyHeader::SetStatus(const Inventory& inventory) {
    _zell.SetValue(inventory.gold.money);
    _gem.SetValue(inventory.gem.money);
    _stone.SetValue(inventory.kariGold.money);
}

void UIMoneyHeader::CalledChangedScreenSize() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const float right = coords.getRightX(), y = -32 - coords.getTopY();
    _zell.SetPosition(-515 - right, y);
    _stone.SetPosition(-330 - right, y);
    _gem.SetPosition(-124 - right, y);
}

void UIMoneyHeader::SetEnableControl(bool enabled) { _gem.SetEnableControl(enabled); }
void UIMoneyHeader::TotalizedEnableStatedChanged(bool enabled) { _gem.TotalizedEnableStatedChanged(enabled); }

void UIMoneyHeader::SetEnableControlColor(bool enabled) {
    for (UIMoneyHeaderItem* item : {&_zell, &_gem, &_stone})
        item->SetEnableControlColor(enabled);
}

} // namespace game
