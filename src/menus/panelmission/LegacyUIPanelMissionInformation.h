#pragma once

#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/window/LegacyUIInformationFrame.h"

namespace game {

class SaveData;
class UICanvas;
struct UIPanelMissionData;

// Shows the panel's image at the right, with arrows to the previous and next panel. Must be updated once per frame.
class LegacyUIPanelMissionInformation {
public:
    static constexpr float Width = LegacyUIInformationFrame::Width, Height = LegacyUIInformationFrame::Height;

    LegacyUIPanelMissionInformation(UICanvas& canvas, const SaveData& saveData, const LegacyUICreator& uiCreator);
    void Destroy() { _animObject.Destroy(); }

    void SetPanelMissionData(const UIPanelMissionData& panel);
    void UpdatePage(std::int32_t current, std::int32_t pages);
    void Update();
    std::int32_t GetPushedStep() const; // -1 for the left arrow, 1 for the right one, else 0
    void LocateObject();
    void SetEnableControl(bool enabled);
    void StartOpenAnimation() { _animObject.StartOpenAnimation(); }
    void StartCloseAnimation() { _animObject.StartCloseAnimation(); }
    bool IsAnimation() const { return _animObject.IsAnimation(); }

private:
    const SaveData& _saveData;
    UIResourceManager _uiResourceManager{10};

    // In drawing order, back to front.
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIInformationFrame _frame;
    LegacyUIRawImageButton _leftButton, _rightButton;
    LegacyUILoadedImage _banner;
    float _swing = 0; // phase of the arrows' swing, in seconds
};

} // namespace game
