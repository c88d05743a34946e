#pragma once

#include "menus/quest/LegacyUIQuestItemList.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/window/LegacyUIPopupWindow.h"

#include <string_view>

namespace game {

class UICanvas;
struct FieldContext;
struct TradeData;

// A popup with the details of a mission and its reward. The owner must update it while it is open, and close it after
// its button was pushed.
class UIPanelMissionPopup final : private IUIAnimationLoop {
public:
    static constexpr float Width = 688, Height = 352;

    UIPanelMissionPopup(UICanvas& canvas, const FieldContext& fieldContext);
    ~UIPanelMissionPopup() override;

    void SetTitle(std::string_view title) { _window.SetTitle(title); }
    void SetMessage(std::string_view text);
    void SetRewardData(const TradeData& reward);
    void SetProgress(std::int32_t count, std::int32_t max); // hidden if `max` is 0

    void Update() { _rewardList.Update(); }
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
        _rewardList.InputNavigationMove(event);
    }
    bool GetCloseButtonPushedFlag() const; // also true when its keyboard shortcut was pressed
    const PressListener& GetListener() const { return _window.GetListener(); }
    bool IsOpen() const { return _animObject.IsActive(); }
    void StartOpenAnimation();
    void StartCloseAnimation();

private:
    void UpdateLoopAnimation(float t) override { _rewardList.UpdateLoopAnimation(t); }

    const FieldContext& _fieldContext;

    // In drawing order, back to front.
    LegacyUIRawImage _backGround;
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIPopupWindow _window;
    LegacyUIRawImage _lineImage;
    LegacyUIQuestRewardItemList _rewardList;
    engine::Ref<CustomText> _message, _progress;
};

} // namespace game
