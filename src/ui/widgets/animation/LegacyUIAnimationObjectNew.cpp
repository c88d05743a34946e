/*
 * Slides or scales a container between its closed and open state. StartOpenAnimation and
 * StartCloseAnimation lead to Start, which sets the first pose and turns control off. PostUpdate
 * then advances the time and gives the progress to a custom object or to Move, until Rest puts the
 * container back at _rootPosition. Start reads the size and the root position, so set both before
 * opening.
 */
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"

#include "core/math/EaseHelper.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"

namespace game {

void LegacyUIAnimationObjectNew::Destroy() {
    LegacyUIObjectBase::Destroy();
    Unregister();
}

void LegacyUIAnimationObjectNew::SetPosition(float x, float y) {
    LegacyUIObjectBase::SetPosition(x, y);
    _rootPosition = {x, y};
}

void LegacyUIAnimationObjectNew::SetAnimationPosition(engine::Vector2 position) {
    _rectTransform->SetAnchoredPosition(position);
}

void LegacyUIAnimationObjectNew::SetPriority(float z) {
    const engine::Vector2 position = GetPosition();
    _rectTransform->SetAnchoredPosition3D({position.x, position.y, z});
}

void LegacyUIAnimationObjectNew::StartOpenAnimation() {
    // In the state None, PostUpdate returns at once, so IsOpen is false even though the container
    // is visible.
    if (_animType == AnimationType::None)
        Rest(AnimationState::None);
    else
        Start(AnimationState::Open);
    // Comes last, so that the container is already in its first pose when it appears.
    SetActive(true);
}

void LegacyUIAnimationObjectNew::StartCloseAnimation() {
    if (_animType == AnimationType::None)
        CloseImmediate();
    else
        Start(AnimationState::Close);
}

void LegacyUIAnimationObjectNew::OpenImmediate() {
    SetActive(true);
    Rest(AnimationState::Loop);
}

void LegacyUIAnimationObjectNew::CloseImmediate() {
    // Hidden before Rest moves it back to the open position, so that the jump can't be seen.
    SetActive(false);
    Rest(AnimationState::None);
}

void LegacyUIAnimationObjectNew::Start(AnimationState state) {
    const bool opens = state == AnimationState::Open;
    // Sliding replaces the offset with the current width on every start: a width of 560 gives -560
    // from the left. Other types keep the offset that was set.
    if (_animType == AnimationType::SlideInFromLeft)
        _animOffset = {-GetSize().x, 0};
    else if (_animType == AnimationType::SlideInFromRight)
        _animOffset = {GetSize().x, 0};
    else if (_animType == AnimationType::Zoom)
        SetScale(opens ? 0.f : 1.f, opens ? 0.f : 1.f);
    _currentAnimTime = 0;
    _animState = state;
    SetAnimationPosition(opens ? _rootPosition + _animOffset : _rootPosition);
    SetEnableControl(false);
}

void LegacyUIAnimationObjectNew::Rest(AnimationState state) {
    SetAnimationPosition(_rootPosition);
    _animState = state;
}

void LegacyUIAnimationObjectNew::Move(float t) {
    const float eased = EaseHelper::QuadEaseOut(t);
    // The share that is open, from 0 to 1. While closing, an eased value of 0.75 leaves 0.25 open,
    // so an offset of -560 moves the container by -420.
    const float open = _animState == AnimationState::Open ? eased : 1 - eased;
    if (_animType == AnimationType::Zoom)
        SetScale(open, open);
    else
        SetAnimationPosition(_rootPosition + _animOffset * (1 - open));
}

void LegacyUIAnimationObjectNew::PostUpdate() {
    if (_animState == AnimationState::None)
        return;
    constexpr float loopDuration = 0.5f;
    _currentAnimTime += engine::Time::GetDelta();
    if (_animState == AnimationState::Loop) {
        // Subtracting keeps the remainder, so that the loop doesn't drift: 0.51 goes on at 0.01.
        if (_currentAnimTime > loopDuration)
            _currentAnimTime -= loopDuration;
        if (_loopObject)
            _loopObject->UpdateLoopAnimation(_currentAnimTime / loopDuration);
        return;
    }

    const bool opens = _animState == AnimationState::Open;
    const float duration = opens ? _openAnimDuration : _closeAnimDuration;
    const bool isOver = _currentAnimTime >= duration;
    // The last step gets exactly 1, however late the frame is. A duration of 0 is over at once and
    // never divides.
    const float t = isOver ? 1 : _currentAnimTime / duration;
    if (opens && _openObject)
        _openObject->UpdateOpenAnimation(t);
    else if (!opens && _closeObject)
        _closeObject->UpdateCloseAnimation(t);
    else
        Move(t);
    if (!isOver)
        return;
    // Control stays off here, as the container is hidden.
    if (!opens)
        return CloseImmediate();
    // The state is still Open during this call. Rest sets it to Loop afterwards, so a state that
    // the object sets here doesn't last.
    if (_openObject)
        _openObject->EndOpenAnimation();
    SetEnableControl(true);
    // Makes the loop animation start from its beginning.
    _currentAnimTime = 0;
    Rest(AnimationState::Loop);
}

} // namespace game
