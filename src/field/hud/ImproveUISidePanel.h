#pragma once

#include "field/hud/ImproveUISideMenuButton.h"
#include "field/hud/SidePanelData.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"

#include <array>
#include <cstdint>

namespace game {

class FieldMessageResource;
class ImproveUISidePanelController;

// The column at the left edge of the screen that shows one level of the side panel. The controller owns two, so that
// one can slide over the other, and sets their contents.
class ImproveUISidePanel final : public IUIAnimationOpen, public IUIAnimationClose {
public:
    static constexpr std::int32_t PanelWidth = 165;

    ImproveUISidePanel(engine::RectTransform& parent, const FieldMessageResource& message,
                       const LegacyUICreator& uiCreator, ImproveUISidePanelController& controller);
    ImproveUISidePanel(const ImproveUISidePanel&) = delete;

    void SetPanelData(SidePanelData& data);                        // doesn't change whether buttons are enabled
    ImproveUISideMenuButton* GetMenuButtonByTag(std::int32_t tag); // null if there is no such button
    ImproveUISideMenuButton& GetBackButton() { return _backButton; }
    ImproveUISideMenuButton& GetCloseButton() { return _escapeButton; }
    void SelectButton(std::int32_t tag);

    void SetEnableControl(bool enabled);             // whether the menu accepts input
    void TotalizedEnableStatedChanged(bool enabled); // false disables all buttons; true restores the menu's settings
    void SetPriority(float z) { _animObject.SetPriority(z); }
    bool IsActive() const { return _animObject.IsActive(); }
    bool IsAnimation() const { return _animObject.IsAnimation(); }

    void OpenImmediate();
    void CloseImmediate();
    void StartOpenAnimation();
    void StartCloseAnimation();
    void UpdateOpenAnimation(float t) override;
    void EndOpenAnimation() override { TotalizedEnableStatedChanged(true); }
    void UpdateCloseAnimation(float t) override;

    void LocateObjects(); // call again when the screen size changes
    void Update();        // once a frame while it is the current panel

private:
    template <class Call>
    void ForEachButton(Call call);
    static bool IsPushed(const ImproveUISideMenuButton& button);

    const FieldMessageResource& _message;
    ImproveUISidePanelController& _controller;
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIRawImage _panelImage;
    std::array<ImproveUISideMenuButton, SidePanelData::PanelButtonMax> _menuButtons;
    ImproveUISideMenuButton _escapeButton, _backButton; // close all levels; close this level
    SidePanelData* _panelData = nullptr;
};

} // namespace game
