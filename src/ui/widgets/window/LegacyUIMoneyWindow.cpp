/*
 * Shows three of the player's balances in the upper right corner. The window type selects the
 * first one, gold or like points; gems and stones are shown for both types. The values are read
 * only in SetStatus, so call it again after the inventory changes.
 */
#include "ui/widgets/window/LegacyUIMoneyWindow.h"

#include "data/player/item/Inventory.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/LegacyUIUtil.h"

namespace game {

LegacyUIMoneyWindow::LegacyUIMoneyWindow(UICanvas& uiCanvas, MoneyWindowType type, const LegacyUICreator& uiCreator,
                                         const Inventory& inventory)
    : LegacyUIAnimationObjectNew(uiCanvas.getTransform(), ""),
      moneyWindowType(type),
      _first(GetTransform(), uiCreator, type == MoneyWindowType::Status ? CostIconType::Money : CostIconType::Like),
      _gem(GetTransform(), uiCreator, CostIconType::Gem),
      _stone(GetTransform(), uiCreator, CostIconType::EtherStone) {
    SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    SetSize(360, 80);
    SetAnimationType(AnimationType::Custom);
    _first.SetPosition(-88, 20);
    _stone.SetPosition(-88, -22);
    _gem.SetPosition(92, -22);
    // Needs the size set above to calculate the animation offset.
    LocateObject();
    SetStatus(inventory);
}

void LegacyUIMoneyWindow::LocateObject() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    SetPosition(-190 - coords.getRightX(), -52 - coords.getTopY());
    // Must follow SetPosition. With x = -190, the offset is 180 + 190 = 370, which moves the
    // centre to 180 and the left edge to the anchor.
    SetAnimationOffset({GetSize().x / 2 - GetRootPosition().x, 0}); // the window slides out beyond the screen edge
}

void LegacyUIMoneyWindow::SetStatus(const Inventory& inventory) {
    // This choice must match the icon chosen in the constructor.
    _first.SetValue((moneyWindowType == MoneyWindowType::Status ? inventory.gold : inventory.likePoint).money);
    _gem.SetValue(inventory.gem.money);
    _stone.SetValue(inventory.kariGold.money);
}

} // namespace game
