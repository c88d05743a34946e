#pragma once

#include "ui/panel/UIGlobal.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/list/LegacyUIScrollMarks.h"
#include "ui/widgets/list/LegacyUITableViewBase.h"

#include <string_view>
#include <vector>

namespace game {

class CustomText;

// What a list has around its table: arrows that point to what is hidden, scroll bars, a text for when there is nothing
// in it, and motions that open and close it. The list's own rectangle is only where all this is placed from.
class LegacyUIListFrame : public LegacyUIObjectBase, public IUIAnimationLoop {
public:
    // From which side the list comes and to which it goes. With Zoom it grows and shrinks.
    enum class AnimationType : std::int32_t { Left = 0, Right = 1, Top = 2, Bottom = 3, Zoom = 4 };

    // Call it once a frame.
    virtual void Update();

    void SetPosition(float x, float y) override;
    void SetEnableControl(bool enabled) override;
    void SetEnableControlTableView(bool enabled) { _scrollArea->SetEnabled(enabled); }
    void SetScrollAreaEnabled(bool enabled); // whether it scrolls; it still takes taps

    void SetScrollAreaSize(float width, float height); // what is seen of the content
    void SetScrollbarSize(float length);
    void SetScrollAreaAndScrollbarSize(float width, float height);
    engine::Vector2 GetScrollAreaSize() const { return _scrollArea->GetSize(); }
    void SetContentSize(float width, float height) { _scrollArea->SetContentSize(width, height); }
    engine::Vector2 GetContentSize() const { return _scrollArea->GetContentSize(); }
    engine::RectTransform& GetContentRectTransform() const { return _scrollArea->GetContentRectTransform(); }
    void SetPrevScrollPosition() { _scrollArea->SetPrevScrollPosition(); } // to where it was before the last InitList
    engine::Vector2 GetScrollNormalizedPosition() const { return _scrollArea->GetScrollPosition(); }
    void StopMovement() { _scrollArea->StopMovement(); }
    void SetMovementType(engine::ScrollMovement type) { _scrollArea->SetMovementType(type); }
    void SetReuse(bool reuse) { _scrollArea->SetReuse(reuse); }
    void SetLongPressListener(UITableViewLongPressListener* listener) { _scrollArea->SetLongPressListener(listener); }

    void SetArrowOffset(float offset); // how far the arrows are from the view
    void SetVisibleArrow(bool visible) { _visibleArrow = visible; }
    void SetScrollBarOffset(float offset);
    void SetVisibleScrollbar(bool visible) { _visibleScrollbar = visible; }
    void SetScrollBarImproveImage(); // gives the scroll bar another look

    // Shows the text in place of the rows if `dataNum` is 0.
    void ShowEmptyText(std::int32_t dataNum, std::string_view text, const LegacyUICreator& uiCreator);

    // Until IsAnimation says that it is over, call UpdateAnimation once a frame. The list takes no touches meanwhile,
    // and is hidden once it has closed.
    void SetAnimationType(AnimationType type) { _animType = type; }
    AnimationType GetAnimationType() const { return _animType; }
    virtual void StartOpenAnimation();
    virtual void StartCloseAnimation();
    bool IsAnimation() const { return _animState != AnimationState::None; }
    void UpdateAnimation();
    void SetAnimationOffset(engine::Vector2 offset) { _animOffset = offset; }
    void UpdateLoopAnimation(float t) override; // lets the arrows move to and fro

protected:
    using LegacyUIObjectBase::LegacyUIObjectBase;
    // The derived class makes the table, and says which ways it scrolls.
    void TakeTable(LegacyUITableViewBase& table, bool vertical, bool horizontal, const LegacyUICreator& uiCreator);
    virtual void SetAnimOffset(); // sets _animOffset; called at the beginning of each animation

    engine::Ref<LegacyUITableViewBase> _scrollArea;

private:
    enum class AnimationState { None, Open, Close };

    void AddMarks(bool isVertical, const LegacyUICreator& uiCreator);
    void LocateObjects();
    void StartAnimation(AnimationState state, float duration);
    void ShowAnimation(float t);

    std::vector<LegacyUIScrollMarks> _marks; // one for each way that it scrolls
    engine::Ref<CustomText> _emptyListText;
    float _scrollBarWidth = UIGlobal::SCROLLBAR_WIDTH;
    float _arrowAnimDelta = 0, _arrowOffset = 0;
    float _scrollBarOffset = 0;
    bool _visibleArrow = true, _visibleScrollbar = true;

    AnimationType _animType = AnimationType::Left;
    AnimationState _animState = AnimationState::None;
    engine::Vector2 _rootPosition; // its place while it is open
    engine::Vector2 _animOffset;   // the closed place, from there
    float _currentAnimTime = 0, _animDuration = 0;
};

} // namespace game
