#pragma once

#include "menus/SidePanelMenu.h"

#include <memory>

namespace game {

class UILegacySettingWizard;

// The setting wizard, for players who are already in the field.
class SettingWizardMenuMain final : public SidePanelMenu {
public:
    SettingWizardMenuMain();
    ~SettingWizardMenuMain() override;

    void Start(const FieldContext& fieldContext) { Open(fieldContext); }
    bool IsClose() const { return IsAllClosed(); } // true once the player has closed all menus

private:
    bool IsReady() override;
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void SetWidgetsEnabled(bool enabled) override;

    std::unique_ptr<UILegacySettingWizard> _uiSettingWizard;
};

} // namespace game
