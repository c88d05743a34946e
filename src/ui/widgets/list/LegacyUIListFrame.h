#pragma once

#include "ui/panel/UIGlobal.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/list/LegacyUIScrollIndicators.h"
#include "ui/widgets/list/LegacyUITableViewBase.h"

#include <string_view>
#include <vector>

namespace game {

class CustomText;

// Adds controls to a table view: arrows that indicate hidden content, scroll bars, a text for an empty list, and open
// and close animations. The positions of these controls are relative to the list's rectangle.
class LegacyUIListFrame : public LegacyUIObjectBase, public IUIAnimationLoop {
public:
    // How the list appears and disappears: by moving from and to this side of the screen, or by growing and shrinking
    // (Zoom).
    enum class AnimationType : std::int32_t { Left = 0, Right = 1, Top = 2, Bottom = 3, Zoom = 4 };

    // Updates the controls. Call this once a frame.
    virtual void Update();

    void SetPosition(float x, float y) override;
    void SetEnableControl(bool enabled) override;
    void SetEnableControlTableView(bool enabled) { _scrollArea->SetEnabled(enabled); }
    void SetScrollAreaEnabled(bool enabled); // whether the list can be scrolled; taps still work

    void SetScrollAreaSize(float width, float height); // size of the visible area
    void SetScrollbarSize(float length);
    void SetScrollAreaAndScrollbarSize(float width, float height);
    engine::Vector2 GetScrollAreaSize() const { return _scrollArea->GetSize(); }
    void SetContentSize(float width, float height) { _scrollArea->SetContentSize(width, height); }
    engine::Vector2 GetContentSize() const { return _scrollArea->GetContentSize(); }
    engine::RectTransform& GetContentRectTransform() const { return _scrollArea->GetContentRectTransform(); }
    // Restores the scroll position from before the last InitList.
    void SetPrevScrollPosition() { _scrollArea->SetPrevScrollPosition(); }
    engine::Vector2 GetScrollNormalizedPosition() const { return _scrollArea->GetScrollPosition(); }
    void StopMovement() { _scrollArea->StopMovement(); }
    void SetMovementType(engine::ScrollMovement type) { _scrollArea->SetMovementType(type); }
    void SetReuse(bool reuse) { _scrollArea->SetReuse(reuse); }
    void SetLongPressListener(UITableViewLongPressListener* listener) { _scrollArea->SetLongPressListener(listener); }

    void SetArrowOffset(float offset); // distance between the arrows and the view
    void SetVisibleArrow(bool visible) { _visibleArrow = visible; }
    void SetScrollBarOffset(float offset);
    void SetVisibleScrollbar(bool visible) { _visibleScrollbar = visible; }
    void SetScrollBarImproveImage(); // uses a plain black thumb for the scroll bar

    // Shows the text instead of the rows if `dataNum` is 0.
    void ShowEmptyText(std::int32_t dataNum, std::string_view text, const LegacyUICreator& uiCreator);

    // Functions for the animation. Call UpdateAnimation once a frame until IsAnimation returns false. During the
    // animation, the list receives no touches. It is hidden after the close animation.
    void SetAnimationType(AnimationType type) { _animType = type; }
    AnimationType GetAnimationType() const { return _animType; }
    virtual void StartOpenAnimation();
    virtual void StartCloseAnimation();
    bool IsAnimation() const { return _animState != AnimationState::None; }
    void UpdateAnimation();
    void SetAnimationOffset(engine::Vector2 offset) { _animOffset = offset; }
    void UpdateLoopAnimation(float t) override; // moves the arrows back and forth

protected:
    using LegacyUIObjectBase::LegacyUIObjectBase;
    // Sets the table, which the derived class has created, and adds a scroll bar and arrows for each given direction.
    void TakeTable(LegacyUITableViewBase& table, bool vertical, bool horizontal, const LegacyUICreator& uiCreator);
    virtual void SetAnimOffset(); // must set _animOffset; called at the start of each animation

    engine::Ref<LegacyUITableViewBase> _scrollArea;

private:
    enum class AnimationState { None, Open, Close };

    void AddMarks(bool isVertical, const LegacyUICreator& uiCreator);
    void LocateObjects();
    void StartAnimation(AnimationState state, float duration);
    void ShowAnimation(float t);

    std::vector<LegacyUIScrollIndicators> _marks; // one per scroll direction
    engine::Ref<CustomText> _emptyListText;
    float _scrollBarWidth = UIGlobal::SCROLLBAR_WIDTH;
    float _arrowAnimDelta = 0, _arrowOffset = 0;
    float _scrollBarOffset = 0;
    bool _visibleArrow = true, _visibleScrollbar = true;

    AnimationType _animType = AnimationType::Left;
    AnimationState _animState = AnimationState::None;
    engine::Vector2 _rootPosition; // position of the open list
    engine::Vector2 _animOffset;   // offset of the closed list
    float _currentAnimTime = 0, _animDuration = 0;
};

} // namespace game
