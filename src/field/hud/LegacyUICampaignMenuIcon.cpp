/*
 * Places the campaign icon near the upper left corner of the screen, leaving room for its
 * neighbours. The position is computed afresh from the settings and mission progress on each call
 * of LocateObjects.
 */
#include "field/hud/LegacyUICampaignMenuIcon.h"

#include "data/player/ConfigData.h"
#include "data/player/quest/PanelMissionProgressData.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"

namespace game {

LegacyUICampaignMenuIcon::LegacyUICampaignMenuIcon(UICanvas& canvas, const LegacyUICreator& uiCreator,
                                                   const ConfigData& config,
                                                   const PanelMissionProgressData& panelMissions)
    : LegacyUISlidingIcon(canvas.getTransform(), uiCreator),
      _uiCanvas(canvas),
      _config(config),
      _panelMissions(panelMissions) {
    _uiButton.baseImage.SetPart(UIResource::COMMON_LOCALIZE_2, 704, 640, 96, 104);
    _uiButton.SetSizeAndColliderSize(96, 104);
    LocateObjects();
}

void LegacyUICampaignMenuIcon::LocateObjects() {
    const UICoordinateSystem& coords = _uiCanvas.getCoords();
    // With both neighbours shown this is 132 + 128 = 260. In landscape the icon moves sideways, to
    // left + 320 and top + 92; upright it moves down, to left + 60 and top + 352.
    const float behind =
        (_config.IsShopIconVisible() ? 132.f : 0) + (_panelMissions.IsContainsEnablePanel() ? 128.f : 0);
    const bool isUpright = !UIGlobal::uiScreen->getLandScapeFlag();
    SetRootPosition(
        {coords.getLeftX() + 60 + (isUpright ? 0 : behind), coords.getTopY() + 92 + (isUpright ? behind : 0)});
}

} // namespace game
