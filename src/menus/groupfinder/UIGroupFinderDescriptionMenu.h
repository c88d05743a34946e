/*
 * Declares a details panel that is driven from outside: its user passes content in, calls Update,
 * and reads button pushes through the flag getters. Tab changes made through OnSelectTab and taps
 * on rewards are reported by callbacks instead, and both callbacks may be left unset.
 */
#pragma once

#include "menus/groupfinder/UIGroupFinderBanner.h"
#include "menus/quest/LegacyUIQuestItemList.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUITabRow.h"
#include "ui/widgets/window/LegacyUIInformationFrame.h"

#include <functional>
#include <memory>

namespace game {

struct FieldContext;
struct UIGroupFinderListItemData;

// The panel on the right with details of the selected content: its conditions, and its rewards on a separate tab.
class UIGroupFinderDescriptionMenu final : private IUIAnimationLoop {
public:
    // The values are also the indices of the tabs, so they have to match the order in which the
    // constructor adds them. Max is the number of tabs.
    enum class TabType : std::int32_t { Description = 0, Reward = 1, Max = 2 };

    static constexpr float Width = LegacyUIInformationFrame::Width, Height = LegacyUIInformationFrame::Height;

    explicit UIGroupFinderDescriptionMenu(const FieldContext& context);
    // Not copyable, because the reward callback and the animation object hold a pointer to this
    // instance.
    UIGroupFinderDescriptionMenu(const UIGroupFinderDescriptionMenu&) = delete;
    void Destroy();

    std::function<void()> changedTabCallback;
    std::function<void(std::int32_t itemId)> questRewardPointerUpCallBack; // a reward's icon was tapped

    void SetContentData(const UIGroupFinderListItemData& data);
    // Has no effect if the other tab is inactive, for example when the content has no reward list.
    void ToggleTab() { OnSelectTab(_tabType == TabType::Reward ? TabType::Description : TabType::Reward); }
    TabType GetTabType() const { return _tabType; }
    bool GetAttendButtonPushedFlag() const { return _uiAttendButton.GetPushedFlag(); }
    // The activity check keeps a hidden help button from reporting a push.
    bool GetHelpButtonPushedFlag() const { return _uiHelpButton.IsActive() && _uiHelpButton.GetPushedFlag(); }

    void Update();
    void LocateObjects();
    void SetEnableControl(bool enabled);
    void StartOpenAnimation();
    void StartCloseAnimation();
    bool IsOpen() const { return _animObject.IsOpen(); }
    bool IsAnimation() const { return _animObject.IsAnimation(); }

private:
    void UpdateLoopAnimation(float t) override { _uiRewardList.UpdateLoopAnimation(t); }
    void SetContentInfo(const UIGroupFinderListItemData& data);
    void SetContentTab(const UIGroupFinderListItemData& data);
    void OnSelectTab(TabType tab);
    void ChangeTab(TabType tab);

    // Kept as a reference, so the context has to outlive the panel.
    const FieldContext& _context;
    const bool _hasTabs; // false with older servers, which don't send rewards

    // In drawing order, from back to front.
    LegacyUIAnimationObjectNew _animObject;
    // The widgets below take the transform of _animObject or _description in their constructors.
    // Members are initialised in the order of declaration, so those two have to stay above their
    // users.
    LegacyUIInformationFrame _frame;
    LegacyUITabRow _tabs;
    LegacyUIObjectBase _description;
    UIGroupFinderBanner _banner;
    engine::Ref<CustomText> _textClearQuest, _textRemainedTerm, _textPlayerNum, _textNeedItem;
    LegacyUIQuestRewardItemList _uiRewardList;
    LegacyUIRawImageButton _uiAttendButton, _uiHelpButton;
    TabType _tabType = TabType::Description;
};

} // namespace game
