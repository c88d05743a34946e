/*
 * Does the work that all tables share: it binds the ScrollRect and the collider, owns the cells,
 * and interprets presses. OnWake must run before the functions for size, position and scrolling,
 * which use these components. A press starts in OnPointerDown, can become a drag in OnDrag or a
 * long press in UpdateLongPress, and ends in OnPointerUp, which reports a tap if neither happened.
 * Derived classes decide how cells are placed and reused, and which movement counts as a drag.
 */
#include "ui/widgets/list/LegacyUITableViewBase.h"

#include "engine/canvas/RectTransform.h"
#include "engine/canvas/ScrollRect.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/BoxCollider2D.h"
#include "engine/scene/SceneObject.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

namespace game {
namespace {

constexpr float kLongPressSeconds = 0.5f;
constexpr float kWheelStep = 25;

} // namespace

// Apart from the Component part, the copy starts with default values. It has no cells and no
// listeners, and its references are only set by OnWake.
LegacyUITableViewBase::LegacyUITableViewBase(const LegacyUITableViewBase& other)
    : Component(other), PointerDownHandler(), PointerUpHandler(), DragHandler() {}

void LegacyUITableViewBase::OnWake() {
    _rectTransform = static_cast<engine::RectTransform&>(GetTransform());
    _scrollRect = GetObject().GetComponent<engine::ScrollRect>();
    _scrollRect->scrollSensitivity = kWheelStep;
    // Update the cells whenever the content moves, because it also moves after the updates, and new rows must exist
    // when it is drawn.
    _scrollRect->AddChangeListener([this](engine::Vector2) {
        if (IsActiveAndEnabled())
            RecycleItems();
    });
    _collider = GetObject().GetComponent<engine::BoxCollider2D>();
    _collider->SetEnabled(true);
}

void LegacyUITableViewBase::OnUpdate() {
    RecycleItems();
    // A finger that is held still may cause no events, so the time has to be checked on each
    // update.
    UpdateLongPress();
}

void LegacyUITableViewBase::AddItem(std::unique_ptr<LegacyUITableViewItemBase> item) {
    // The number stays with the cell when the table rotates _items, so the listener can tell which
    // cell to fill.
    item->startIndex = static_cast<std::int32_t>(_items.size());
    _items.push_back(std::move(item));
    if (_isReuse)
        LocateScrollItems();
}

void LegacyUITableViewBase::InsertItem(std::unique_ptr<LegacyUITableViewItemBase> item) {
    item->startIndex = 0;
    _items.insert(_items.begin(), std::move(item));
    if (_isReuse)
        LocateScrollItems();
}

// Doesn't call PreDestroyCalledFromTableView. Cells that need it must be told first, as ClearItems
// does.
void LegacyUITableViewBase::DestroyItems() {
    for (const auto& item : _items)
        if (item->gameObject)
            item->gameObject->DestroyImmediate();
    _items.clear();
}

std::int32_t LegacyUITableViewBase::GetStartIndex() const { return _items.front()->startIndex; }

void LegacyUITableViewBase::SetItemSize(std::int32_t width, std::int32_t height) {
    _itemWidth = width;
    _itemHeight = height;
}

void LegacyUITableViewBase::SetDataCount(std::int32_t count) {
    _dataCount = count;
    // Goes by the position in _items, which equals the row only while _viewIndex is 0, as after
    // Restart. With 5 cells and 3 rows, the last two cells are hidden.
    for (std::size_t i = 0; i < _items.size(); ++i)
        _items[i]->SetActive(static_cast<std::int32_t>(i) < count);
}

void LegacyUITableViewBase::SetSize(float width, float height) {
    SetRectMask2DSize(width, height);
    SetBoxCollider2DSize(width, height);
}
void LegacyUITableViewBase::SetRectMask2DSize(float width, float height) {
    _rectTransform->SetSizeDelta({width, height});
}
void LegacyUITableViewBase::SetBoxCollider2DSize(float width, float height) { _collider->size = {width, height}; }
void LegacyUITableViewBase::SetBoxCollider2DOffset(float x, float y) { _collider->offset = {x, y}; }
engine::Vector2 LegacyUITableViewBase::GetSize() const { return _rectTransform->GetSizeDelta(); }
void LegacyUITableViewBase::SetPosition(float x, float y) { _rectTransform->SetAnchoredPosition({x, y}); }
engine::Vector2 LegacyUITableViewBase::GetPosition() const { return _rectTransform->GetAnchoredPosition(); }
void LegacyUITableViewBase::SetAnchor(RectTransformAnchor anchor) {
    RectTransformExtension::SetAnchor(*_rectTransform, anchor);
}

engine::RectTransform& LegacyUITableViewBase::GetContentRectTransform() const { return *_scrollRect->content; }
engine::Vector2 LegacyUITableViewBase::GetContentSize() const { return GetContentRectTransform().GetSizeDelta(); }
void LegacyUITableViewBase::SetContentSize(float width, float height) {
    GetContentRectTransform().SetSizeDelta({width, height});
}

void LegacyUITableViewBase::Restart() {
    _viewIndex = 0;
    // Save the position before the reset, or SetPrevScrollPosition could only return to the start.
    UpdatePrevPosition();
    ResetScrollPosition();
}
void LegacyUITableViewBase::ResetScrollPosition() { GetContentRectTransform().SetAnchoredPosition({}); }
void LegacyUITableViewBase::UpdatePrevPosition() {
    _prevScrollPosition = GetContentRectTransform().GetAnchoredPosition();
}
void LegacyUITableViewBase::SetPrevScrollPosition() {
    GetContentRectTransform().SetAnchoredPosition(_prevScrollPosition);
}
engine::Vector2 LegacyUITableViewBase::GetScrollPosition() const { return _scrollRect->GetNormalizedPosition(); }
void LegacyUITableViewBase::ForceToChangeVerticalNormalizedPosition(bool isUpper) {
    _scrollRect->SetNormalizedPosition({GetScrollPosition().x, isUpper ? 1.f : 0.f});
}

void LegacyUITableViewBase::StopMovement() { _scrollRect->StopMovement(); }
void LegacyUITableViewBase::SetMovementType(engine::ScrollMovement type) { _scrollRect->movement = type; }
void LegacyUITableViewBase::SetInertiaEnabled(bool enabled) { _scrollRect->inertia = enabled; }
void LegacyUITableViewBase::SetScrollAreaEnabled(bool enabled) { _scrollRect->SetEnabled(enabled); }
void LegacyUITableViewBase::SetEnableControl(bool enabled) { _collider->SetEnabled(enabled); }
bool LegacyUITableViewBase::GetEnableControl() const { return _collider->IsEnabled(); }

// Tests where the press began, not where the pointer is now, so a finger that has since left the
// table still counts as inside. If the position can't be converted, the press counts as outside.
bool LegacyUITableViewBase::IsPressInside(const engine::PointerEvent& event) const {
    engine::Vector3 world;
    return _rectTransform->ScreenToWorldPoint(event.pressPosition, event.pressHit.camera.Get(), world) &&
           _collider->OverlapPoint({world.x, world.y});
}

void LegacyUITableViewBase::OnPointerDown(engine::PointerEvent& event) {
    if (!IsPressInside(event))
        return;
    // The listener gets the index of the first cell, not of the pressed one. It is called before
    // the flags are reset, so isDragging still describes the previous press at this point.
    _tableViewListener->OnPointerDown(event, _viewIndex);
    _isPointerDown = true;
    downScrollPosition = GetContentRectTransform().GetAnchoredPosition();
    isDragging = _isLongPress = false;
    // Keeps the event alive after this call, because UpdateLongPress reads its times in later
    // frames.
    _pointerEventData = event.shared_from_this();
}

// Measure the movement of the content, not of the finger: in a table that can't scroll, every press is a tap.
void LegacyUITableViewBase::OnDrag(engine::PointerEvent& event) {
    if (isDragging || !IsPressInside(event) ||
        !IsDrag(GetContentRectTransform().GetAnchoredPosition() - downScrollPosition))
        return;
    // Stays set until the next press, even if the content moves back to where it was.
    isDragging = true;
    // A drag replaces an earlier long press, so _dragEndSendPointerUpCallback alone decides
    // whether its release is reported.
    _isLongPress = false;
}

void LegacyUITableViewBase::OnPointerUp(engine::PointerEvent& event) {
    if (event.canClick) // the press can have become a long press since the last frame
        UpdateLongPress();
    // Clear this only after UpdateLongPress, which ignores a press that has ended.
    _isPointerDown = false;
    if (event.canClick && IsPressInside(event) && !_isLongPress && (!isDragging || _dragEndSendPointerUpCallback))
        _tableViewListener->OnPointerUp(event, _viewIndex);
}

void LegacyUITableViewBase::UpdateLongPress() {
    // Without a long press listener, _isLongPress is never set and a long hold still ends as a
    // tap. _isPointerDown is tested before the event is read, because there is no event before the
    // first press.
    if (!_longPressListener || !_isPointerDown || isDragging || _isLongPress ||
        _pointerEventData->time - _pointerEventData->pressTime <= kLongPressSeconds)
        return;
    // Set even if the press is outside, so that each press is handled at most once unless a drag
    // clears it.
    _isLongPress = true;
    if (IsPressInside(*_pointerEventData))
        _longPressListener->OnLongPress(*_pointerEventData, _viewIndex);
}

} // namespace game
