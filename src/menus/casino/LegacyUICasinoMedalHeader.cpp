#include "menus/casino/LegacyUICasinoMedalHeader.h"

#include "data/player/UserData.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/LegacyUIUtil.h"

namespace game {

LegacyUICasinoMedalHeader::LegacyUICasinoMedalHeader(const FieldContext& context)
    : LegacyUIAnimationObjectNew(
          UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE).getTransform(), ""),
      _context(context),
      _medals(GetTransform(), *context.uiCreator, CostIconType::CasinoMedal) {
    SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    SetSize(170, 40);
    SetAnimationType(AnimationType::Custom);
    LocateObjects();
    RefleshCasinoMedalNum();
}

void LegacyUICasinoMedalHeader::RefleshCasinoMedalNum() {
    _medals.SetValue(_context.userData->inventory.casinoMedal.money);
}

void LegacyUICasinoMedalHeader::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    SetPosition(-100 - coords.getRightX(), -76 - coords.getTopY());
    SetAnimationOffset({GetSize().x / 2 - GetRootPosition().x, 0}); // beyond the edge
}

} // namespace game
