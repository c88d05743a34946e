/*
 * Surrounds a scrolling table with scrollbars, arrows, a text for an empty list and an animation
 * for opening and closing. TakeTable must come first, since it stores the table and creates the
 * marks for each scroll direction. Setters that affect the geometry end in LocateObjects, which
 * recomputes the positions of the marks from the stored sizes and offsets. The animation moves the
 * object around _rootPosition, which SetPosition records as its place of rest.
 */
#include "ui/widgets/list/LegacyUIListFrame.h"

#include "core/math/EaseHelper.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/ScrollRect.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/TextGenerator.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"

#include <algorithm>

namespace game {

using engine::Vector2;

void LegacyUIListFrame::TakeTable(LegacyUITableViewBase& table, bool vertical, bool horizontal,
                                  const LegacyUICreator& uiCreator) {
    _scrollArea = table;
    table.GetTransform().SetParent(_rectTransform.Get(), false);
    if (vertical)
        AddMarks(true, uiCreator);
    if (horizontal)
        AddMarks(false, uiCreator);
}

// Sets both the bar and the arrows, because LocateObjects dereferences them for each entry of
// _marks.
void LegacyUIListFrame::AddMarks(bool isVertical, const LegacyUICreator& uiCreator) {
    using Direction = LegacyUIScrollbar::ScrollDirection;
    auto& scrollRect = *_scrollArea->GetObject().GetComponent<engine::ScrollRect>();
    LegacyUIScrollIndicators& marks = _marks.emplace_back(scrollRect, isVertical);
    marks.SetBar(std::make_unique<LegacyUIScrollbar>(
        *_rectTransform, isVertical ? Direction::Vertical : Direction::Horizontal, uiCreator));
    marks.arrows = uiCreator.CreateScrollArrows(*_rectTransform, isVertical);
}

void LegacyUIListFrame::Update() {
    for (LegacyUIScrollIndicators& marks : _marks)
        marks.Update(_visibleArrow, _visibleScrollbar);
}

// Positions are relative to the centre of the view, and the second arrow mirrors the first. A view
// 504 high with arrows 20 high and no offsets puts them at y = 262 and -262.
void LegacyUIListFrame::LocateObjects() {
    const Vector2 half = GetScrollAreaSize() * 0.5f;
    for (LegacyUIScrollIndicators& marks : _marks) {
        auto& [first, last] = *marks.arrows;
        // The x size is the bar's thickness in both directions, because bars are sized as width by
        // length even when horizontal.
        const float beside = marks.bar->GetSize().x / 2 + 2 + _scrollBarOffset;
        Vector2 toStart, toBar;
        if (marks.isVertical) {
            toStart.y = half.y + first.GetSize().y / 2 + _arrowOffset + _arrowAnimDelta;
            toBar.x = half.x + beside;
        } else {
            toStart.x = -half.x - first.GetSize().x / 2 - _arrowOffset - _arrowAnimDelta;
            toBar.y = -half.y - beside;
        }
        first.SetPosition(toStart.x, toStart.y);
        last.SetPosition(-toStart.x, -toStart.y);
        marks.bar->SetPosition(toBar.x, toBar.y);
    }
}

// Remembers the place of rest. The animation calls the base class's SetPosition instead, so its
// intermediate positions don't overwrite it.
void LegacyUIListFrame::SetPosition(float x, float y) {
    LegacyUIObjectBase::SetPosition(x, y);
    _rootPosition = {x, y};
}

void LegacyUIListFrame::SetEnableControl(bool enabled) {
    _scrollArea->SetEnableControl(enabled);
    for (LegacyUIScrollIndicators& marks : _marks)
        marks.bar->SetEnableControl(enabled);
}

void LegacyUIListFrame::SetScrollAreaEnabled(bool enabled) {
    _scrollArea->SetScrollAreaEnabled(enabled);
    for (LegacyUIScrollIndicators& marks : _marks)
        marks.bar->SetEnableControl(enabled);
}

void LegacyUIListFrame::SetScrollAreaSize(float width, float height) {
    _scrollArea->SetSize(width, height);
    LocateObjects();
}

// Gives all bars the same length, unlike SetScrollAreaAndScrollbarSize, which takes the length
// from each bar's own axis.
void LegacyUIListFrame::SetScrollbarSize(float length) {
    for (LegacyUIScrollIndicators& marks : _marks)
        marks.bar->SetSize(_scrollBarWidth, length);
}

// The bars are resized first, because SetScrollAreaSize ends in LocateObjects, which reads their
// thickness.
void LegacyUIListFrame::SetScrollAreaAndScrollbarSize(float width, float height) {
    for (LegacyUIScrollIndicators& marks : _marks)
        marks.bar->SetSize(_scrollBarWidth, marks.isVertical ? height : width);
    SetScrollAreaSize(width, height);
}

void LegacyUIListFrame::SetArrowOffset(float offset) {
    _arrowOffset = offset;
    LocateObjects();
}

void LegacyUIListFrame::SetScrollBarOffset(float offset) {
    _scrollBarOffset = offset;
    LocateObjects();
}

void LegacyUIListFrame::SetScrollBarImproveImage() {
    // Stored as well as applied, so that later size changes keep this width. The length of each
    // bar is retained.
    _scrollBarWidth = UIGlobal::IMPROVE_SCROLLBAR_WIDTH;
    for (LegacyUIScrollIndicators& marks : _marks) {
        marks.bar->SetImproveImage();
        marks.bar->SetSize(_scrollBarWidth, marks.bar->GetSize().y);
    }
    LocateObjects();
}

// The text is created when a list is first found empty, then hidden or reused with the new
// wording.
void LegacyUIListFrame::ShowEmptyText(std::int32_t dataNum, std::string_view text, const LegacyUICreator& uiCreator) {
    if (dataNum > 0) {
        if (_emptyListText)
            _emptyListText->SetActive(false);
        return;
    }
    if (!_emptyListText) {
        _emptyListText = uiCreator.CreateText();
        engine::RectTransform& rect = _emptyListText->GetRectTransform();
        rect.SetParent(&_scrollArea->GetTransform(), false);
        RectTransformExtension::SetAnchor(rect, RectTransformAnchor::Top | RectTransformAnchor::Left);
        // From the upper left corner, this is 50 to the right and 50 down.
        rect.SetAnchoredPosition({50, -50});
        _emptyListText->SetAlignment(engine::TextAnchor::UpperLeft);
        _emptyListText->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
        _emptyListText->SetFontSize(UIGlobal::FONTSIZE_NORMAL);
    }
    _emptyListText->SetText(text);
    _emptyListText->SetActive(true);
}

void LegacyUIListFrame::StartOpenAnimation() {
    // A finished close animation leaves the object inactive, so it has to be activated again.
    SetActive(true);
    StartAnimation(AnimationState::Open, 0.2f);
}
void LegacyUIListFrame::StartCloseAnimation() { StartAnimation(AnimationState::Close, 0.15f); }

// The state and offset must be set before ShowAnimation, which reads the state and applies the
// offset. Showing t = 0 at once keeps an opening list from appearing at its place of rest first.
// Starting during another animation begins again from t = 0.
void LegacyUIListFrame::StartAnimation(AnimationState state, float duration) {
    _animState = state;
    _currentAnimTime = 0;
    _animDuration = duration;
    SetEnableControl(false);
    SetAnimOffset();
    ShowAnimation(0);
}

void LegacyUIListFrame::UpdateAnimation() {
    if (!IsAnimation())
        return;
    _currentAnimTime += engine::Time::GetDelta();
    // The limit keeps a long frame from overshooting the end.
    ShowAnimation(std::min(_currentAnimTime / _animDuration, 1.f));
    if (_currentAnimTime < _animDuration)
        return;
    // Control returns only after opening. After closing it stays off until the list has been
    // opened again.
    if (_animState == AnimationState::Open)
        SetEnableControl(true);
    else
        SetActive(false);
    // Also done after closing, so that the hidden list is back at its place of rest.
    LegacyUIObjectBase::SetPosition(_rootPosition.x, _rootPosition.y);
    _animState = AnimationState::None;
}

void LegacyUIListFrame::ShowAnimation(float t) {
    const float eased = EaseHelper::QuadEaseOut(t);
    // 1 is fully open and 0 fully away. For an eased value of 0.75 and an offset of -400, an
    // opening list is 100 from its place of rest and a closing one 300.
    const float shown = _animState == AnimationState::Open ? eased : 1 - eased;
    if (_animType == AnimationType::Zoom)
        SetScale(shown, shown);
    const Vector2 position = _rootPosition + _animOffset * (1 - shown);
    LegacyUIObjectBase::SetPosition(position.x, position.y);
}

// The list slides by its whole current width or height. Zoom leaves _animOffset as it is, and
// ShowAnimation still applies it.
void LegacyUIListFrame::SetAnimOffset() {
    const Vector2 size = GetSize();
    switch (_animType) {
        case AnimationType::Left:
            return SetAnimationOffset({-size.x, 0});
        case AnimationType::Right:
            return SetAnimationOffset({size.x, 0});
        case AnimationType::Top:
            return SetAnimationOffset({0, size.y});
        case AnimationType::Bottom:
            return SetAnimationOffset({0, -size.y});
        case AnimationType::Zoom:
            return;
    }
}

// The arrows are pushed outwards by up to 5 and return as the eased value reaches 1. LocateObjects
// adds this to _arrowOffset.
void LegacyUIListFrame::UpdateLoopAnimation(float t) {
    constexpr float AnimArrowDelta = 5;
    _arrowAnimDelta = AnimArrowDelta * (1 - EaseHelper::QuadEaseOut(t));
    LocateObjects();
}

} // namespace game
