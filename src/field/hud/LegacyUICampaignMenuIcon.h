#pragma once

#include "field/hud/LegacyUISlidingIcon.h"

namespace game {

class ConfigData;
class PanelMissionProgressData;
class UICanvas;

// Opens the list of campaigns. Placed after the icons of the shop and of the panel missions, if those are shown.
class LegacyUICampaignMenuIcon final : public LegacyUISlidingIcon {
public:
    LegacyUICampaignMenuIcon(UICanvas& canvas, const LegacyUICreator& uiCreator, const ConfigData& config,
                             const PanelMissionProgressData& panelMissions);

    void LocateObjects(); // call whenever the screen or the settings have changed

private:
    void Locate(engine::Vector2 position) override { _uiButton.SetPosition(position.x, -position.y); }
    void OnSliding() override { LocateObjects(); }

    const UICanvas& _uiCanvas;
    const ConfigData& _config;
    const PanelMissionProgressData& _panelMissions;
};

} // namespace game
