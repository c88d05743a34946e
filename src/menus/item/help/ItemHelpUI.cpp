/*
 * Creates the item help panel on the given canvas, gives it a back key listener and places it for
 * the current screen orientation. Later layouts are up to the owner.
 */
#include "menus/item/help/ItemHelpUI.h"

#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/button/BackKey.h"

namespace game {

ItemHelpUI::ItemHelpUI(UICanvas& uiCanvas, const FieldMessageResource& message, const LegacyUICreator& uiCreator)
    : uiItemHelpItemList(uiCanvas.getTransform(), message, uiCreator) {
    uiItemHelpItemList.GetTransform().GetObject().AddComponent<BackKey>(PressListener::Kind::Cover);
    LocateObjects();
}

void ItemHelpUI::LocateObjects() {
    constexpr float distance = 90; // from the bottom edge of the screen in landscape, the top edge in portrait
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const engine::Vector2 size = uiItemHelpItemList.GetSize();
    const float right = -coords.getRightX() - size.x / 2, top = -coords.getTopY();
    // With a panel height of 540, a screen height of 720 and getTopY() at 0, landscape gives y =
    // 270 + 90 - 720 = -360, which leaves 90 below the panel.
    if (Hardware::IsLandscape())
        uiItemHelpItemList.SetPosition(right - 18,
                                       size.y / 2 + distance - static_cast<float>(coords.getHeight()) + top);
    else
        uiItemHelpItemList.SetPosition(right - 9, top - size.y / 2 - distance);
}

} // namespace game
