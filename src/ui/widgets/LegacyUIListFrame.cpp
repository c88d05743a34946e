#include "ui/widgets/LegacyUIListFrame.h"

#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/ScrollRect.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/TextGenerator.h"
#include "platform/math/EaseHelper.h"
#include "ui/widgets/CustomText.h"
#include "ui/widgets/LegacyUICreator.h"

#include <algorithm>

namespace game {

using engine::Vector2;

void LegacyUIListFrame::TakeTable(LegacyUITableViewBase& table, bool vertical, bool horizontal,
                                  const LegacyUICreator& uiCreator) {
    _scrollArea = table;
    table.GetTransform().SetParent(_rectTransform.Get(), false);
    if (vertical)
        AddAxis(true, uiCreator);
    if (horizontal)
        AddAxis(false, uiCreator);
}

void LegacyUIListFrame::AddAxis(bool isVertical, const LegacyUICreator& uiCreator) {
    using Direction = LegacyUIScrollbar::ScrollDirection;
    const Direction direction = isVertical ? Direction::Vertical : Direction::Horizontal;
    Axis& axis = _axes.emplace_back(Axis{isVertical,
                                         {*_rectTransform, direction, uiCreator},
                                         uiCreator.CreateScrollArrows(*_rectTransform, isVertical)});
    axis.bar.SetActive(false);
    axis.bar.valueChanged = [this, isVertical](float value) {
        const Vector2 hidden = GetContentSize() - GetScrollAreaSize();
        Vector2 position = GetContentRectTransform().GetAnchoredPosition();
        (isVertical ? position.y : position.x) = value * (isVertical ? hidden.y : hidden.x);
        GetContentRectTransform().SetAnchoredPosition(position);
        StopMovement();
    };
}

void LegacyUIListFrame::Update() {
    for (Axis& axis : _axes) {
        UpdateAxis(axis);
        axis.bar.Update();
    }
}

void LegacyUIListFrame::UpdateAxis(Axis& axis) {
    constexpr float least = 0.5f; // that counts as hidden
    const Vector2 view = GetScrollAreaSize(), content = GetContentSize();
    const Vector2 position = GetContentRectTransform().GetAnchoredPosition();
    const float hidden = axis.Along(content) - axis.Along(view);
    const float before = axis.isVertical ? position.y : -position.x;
    axis.arrows[0].SetActive(_visibleArrow && hidden > 0 && before > least);
    axis.arrows[1].SetActive(_visibleArrow && hidden > 0 && before < hidden - least);
    if ((_visibleScrollbar && hidden > 0) != axis.bar.IsActive())
        axis.bar.SetActive(!axis.bar.IsActive());
    axis.bar.SetScrollAreaSize(axis.Along(view), axis.Along(content));
    axis.bar.SetScrollPosition(axis.Along(position));
}

void LegacyUIListFrame::LocateObjects() {
    const Vector2 half = GetScrollAreaSize() * 0.5f;
    for (Axis& axis : _axes) {
        const Vector2 arrow = axis.arrows[0].GetSize();
        const float away = axis.Along(half) + axis.Along(arrow) / 2 + _arrowOffset + _arrowAnimDelta;
        const Vector2 toStart = axis.isVertical ? Vector2{0, away} : Vector2{-away, 0};
        axis.arrows[0].SetPosition(toStart.x, toStart.y);
        axis.arrows[1].SetPosition(-toStart.x, -toStart.y);
        const float beside = axis.bar.GetSize().x / 2 + 2 + _scrollBarOffset;
        if (axis.isVertical)
            axis.bar.SetPosition(half.x + beside, 0);
        else
            axis.bar.SetPosition(0, -half.y - beside);
    }
}

void LegacyUIListFrame::SetPosition(float x, float y) {
    LegacyUIObjectBase::SetPosition(x, y);
    _rootPosition = {x, y};
}

void LegacyUIListFrame::SetEnableControl(bool enabled) {
    _scrollArea->SetEnableControl(enabled);
    for (Axis& axis : _axes)
        axis.bar.SetEnableControl(enabled);
}

void LegacyUIListFrame::SetScrollAreaEnabled(bool enabled) {
    _scrollArea->SetScrollAreaEnabled(enabled);
    for (Axis& axis : _axes)
        axis.bar.SetEnableControl(enabled);
}

void LegacyUIListFrame::SetScrollAreaSize(float width, float height) {
    _scrollArea->SetSize(width, height);
    LocateObjects();
}

void LegacyUIListFrame::SetScrollbarSize(float length) {
    for (Axis& axis : _axes)
        axis.bar.SetSize(_scrollBarWidth, length);
}

void LegacyUIListFrame::SetScrollAreaAndScrollbarSize(float width, float height) {
    for (Axis& axis : _axes)
        axis.bar.SetSize(_scrollBarWidth, axis.isVertical ? height : width);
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
    _scrollBarWidth = UIGlobal::IMPROVE_SCROLLBAR_WIDTH;
    for (Axis& axis : _axes) {
        axis.bar.SetImproveImage();
        axis.bar.SetSize(_scrollBarWidth, axis.bar.GetSize().y);
    }
    LocateObjects();
}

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
        rect.SetSizeDelta({0, 0});
        rect.SetAnchoredPosition({50, -50});
        _emptyListText->SetAlignment(engine::TextAnchor::UpperLeft);
        _emptyListText->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
        _emptyListText->SetFontSize(UIGlobal::FONTSIZE_NORMAL);
    }
    _emptyListText->SetText(text);
    _emptyListText->SetActive(true);
}

void LegacyUIListFrame::StartOpenAnimation() {
    SetActive(true);
    StartAnimation(AnimationState::Open, 0.2f);
}
void LegacyUIListFrame::StartCloseAnimation() { StartAnimation(AnimationState::Close, 0.15f); }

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
    ShowAnimation(std::min(_currentAnimTime / _animDuration, 1.f));
    if (_currentAnimTime < _animDuration)
        return;
    if (_animState == AnimationState::Open)
        SetEnableControl(true);
    else
        SetActive(false);
    LegacyUIObjectBase::SetPosition(_rootPosition.x, _rootPosition.y);
    _animState = AnimationState::None;
}

void LegacyUIListFrame::ShowAnimation(float t) {
    const float eased = EaseHelper::QuadEaseOut(t);
    const float shown = _animState == AnimationState::Open ? eased : 1 - eased;
    if (_animType == AnimationType::Zoom)
        SetScale(shown, shown);
    const Vector2 position = _rootPosition + _animOffset * (1 - shown);
    LegacyUIObjectBase::SetPosition(position.x, position.y);
}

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

void LegacyUIListFrame::UpdateLoopAnimation(float t) {
    constexpr float AnimArrowDelta = 5;
    _arrowAnimDelta = AnimArrowDelta * (1 - EaseHelper::QuadEaseOut(t));
    LocateObjects();
}

} // namespace game
