/*
 * Runs the setting wizard as a side panel menu in the field. Once the guide effect has loaded,
 * CreateWidgets builds the wizard from the services of the field context and hides the side panel;
 * UpdateMenu then updates it until it is finished, shows the panel again and closes the menu. The
 * configuration is saved when the widgets are destroyed.
 */
#include "menus/config/SettingWizardMenuMain.h"

#include "app/GlobalData.h"
#include "core/asset/IResource.h"
#include "field/FieldContext.h"
#include "field/FieldResource.h"
#include "field/housing/HousingManager.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "menus/config/UILegacySettingWizard.h"
#include "ui/panel/UICanvasManager.h"

namespace game {

SettingWizardMenuMain::SettingWizardMenuMain() = default;
// Destroy is called here because virtual calls from the base destructor would no longer reach this
// class's DestroyWidgets. The destructor is defined in this file since unique_ptr needs the
// complete wizard type to delete it.
SettingWizardMenuMain::~SettingWizardMenuMain() { Destroy(); }

bool SettingWizardMenuMain::IsReady() { return GlobalData::fieldResource->LoadGuideEffect()->IsReady(); }

void SettingWizardMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    _uiSettingWizard = std::make_unique<UILegacySettingWizard>(
        SettingWizardServices{.canvas = UICanvasManager::getCanvas(UICanvasList::UICANVAS_HALFFULLSCREEN_MENU),
                              .characterInput = nullptr,
                              .characterManager = *context.characterManager,
                              .mapManager = *context.mapManager,
                              .message = *context.messageResource,
                              .saveData = *context.saveData,
                              .gameConfigData = *context.gameConfigData,
                              .authenticate = *context.authenticate,
                              .uiCreator = *context.uiCreator,
                              .farDistance = context.housingManager->IsActive()});
    // IsReady has waited for this resource, so the wizard gets a loaded effect.
    _uiSettingWizard->SetGuideResource(GlobalData::fieldResource->LoadGuideEffect());
    context.uiField->uiImproveSidePanel->SetActive(false); // the side panel would cover the wizard
}

void SettingWizardMenuMain::DestroyWidgets() {
    _uiSettingWizard.reset();
    GlobalData::SaveConfig();
}

void SettingWizardMenuMain::LocateObjects() { _uiSettingWizard->CalledChangedScreenSize(); }

void SettingWizardMenuMain::UpdateMenu() {
    _uiSettingWizard->Update();
    if (!_uiSettingWizard->IsFinished())
        return;
    // Undoes the hiding in CreateWidgets; without it the side panel would stay hidden after the
    // wizard.
    GetFieldContext().uiField->uiImproveSidePanel->SetActive(true);
    Close();
}

void SettingWizardMenuMain::SetWidgetsEnabled(bool enabled) { _uiSettingWizard->SetEnabled(enabled); }

} // namespace game
