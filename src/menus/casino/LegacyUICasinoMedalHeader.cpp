/*
 * Displays a medal count next to an icon and keeps the displayed number apart from the balance in
 * the user data. The number changes only through SetMedalNum, which also stores it, so that
 * SetUseMedalNum can subtract a bet from what is shown.
 */
#include "menus/casino/LegacyUICasinoMedalHeader.h"

#include "data/player/UserData.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "menus/casino/CasinoResourceCaches.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <algorithm>

namespace game {

LegacyUICasinoMedalHeader::LegacyUICasinoMedalHeader(const FieldContext& context)
    : LegacyUIAnimationObjectNew(
          UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE).getTransform(), ""),
      _context(context),
      _medals(GetTransform(), *context.uiCreator, CostIconType::CasinoMedal) {
    SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    SetSize(170, 40);
    _medals.SetPlaces(-85, 40, 63);
    SetAnimationType(AnimationType::Custom);
    LocateObjects();
    RefleshCasinoMedalNum();
}

void LegacyUICasinoMedalHeader::RefleshCasinoMedalNum() { SetMedalNum(_context.userData->inventory.casinoMedal.money); }

void LegacyUICasinoMedalHeader::SetMedalNum(std::int32_t medalNum) {
    _medalNum = medalNum;
    _medals.SetValue(medalNum);
}

void LegacyUICasinoMedalHeader::SetColorByIndex(std::int32_t index, const CasinoUIResourceCache& resources) {
    // The icons lie side by side, 40 pixels apart: index 2 starts at 384 + 80 = 464, and an index
    // above 3 uses the last one at 504.
    _medals.SetIcon(resources.GetResource(CasinoUIResourceCache::Type::Casino), 384 + 40 * std::clamp(index, 0, 3), 0,
                    40);
}

void LegacyUICasinoMedalHeader::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    SetPosition(-101 - coords.getRightX(), -92 - coords.getTopY());
    // Has to follow SetPosition, whose result it reads. With a root position of -101 the offset is
    // 85 + 101 = 186.
    SetAnimationOffset({GetSize().x / 2 - GetRootPosition().x, 0}); // the closed position is off-screen
}

} // namespace game
