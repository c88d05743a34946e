/*
 * Declares a guild menu page that hands updates, input and animation queries on to its config
 * window, while replies from the server decide which value the window shows.
 */
#pragma once

#include "menus/config/LegacyUIConfigExplanation.h"
#include "menus/config/LegacyUIConfigWindow.h"
#include "menus/config/UIConfigData.h"
#include "menus/guild/BondMenuState.h"
#include "net/message/bond/BondRecruitmentMessages.h"

namespace game {

// Menu page that sets whether players can join the guild without approval. Changes are sent to the server immediately.
class BoneMenuStateBondJoinSetting final : public BondMenuState {
public:
    BoneMenuStateBondJoinSetting(BondMenuMain& menu, UIBondMenu& menuUI);
    ~BoneMenuStateBondJoinSetting() override;

    void Start(MenuType type) override;
    void Close() override;
    void Update() override { _uiConfigWindow.Update(); }
    // The explanation starts its animations together with the window, so the window is asked on
    // behalf of both.
    bool IsAnimation() const override { return _uiConfigWindow.IsAnimation(); }
    void LocateObjects(float bottom) override;
    void SetWidgetsEnabled(bool enabled) override { _uiConfigWindow.SetEnableControl(enabled); }
    void OnRecvEvent(const EventPacketBase& event) override;

    void ShowHints() override { _menuUI.SetHints(MenuButtonHints::GetForAnswers()); }
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override {
        _uiConfigWindow.InputNavigationMove(event);
    }
    void OnInputNavigationSubmit() override { _uiConfigWindow.InputNavigationSubmit(); }

private:
    // Serves for reading the setting as well as for changing it, depending on the type.
    void SendAutoBondModeChange(AutoBondModeChangeType type);
    void OnRecvBondRecruitmentEvent(const BondRecruitmentEvent& event);

    // The texts are set once in the constructor; after that only currentValue changes, with each
    // reply.
    UIConfigData _setting;
    LegacyUIConfigWindow _uiConfigWindow;
    LegacyUIConfigExplanation _uiConfigExplanation;
};

} // namespace game
