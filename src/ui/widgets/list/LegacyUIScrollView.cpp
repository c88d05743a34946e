/*
 * Builds a masked scroll area with a content object that holds a grid of controls, and works out
 * which control was tapped. A single button on the area receives the touches: a press remembers
 * the control under the pointer, movement of the content turns the press into a drag, and a
 * release reports the control if there was no drag. OnWake creates the objects that nearly
 * everything else here uses, so it must run first.
 */
#include "ui/widgets/list/LegacyUIScrollView.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/ScrollRect.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/BoxCollider2D.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/button/LegacyUIButton.h"

#include <cmath>

namespace game {
namespace {

// Inactive views can't be tapped. The camera is the one of the press, also when this is called for
// a release.
bool IsPointerOn(const LegacyUIView& view, const engine::PointerEvent& event) {
    return view.IsActive() && view.GetRectTransform()->ContainsScreenPoint(event.position, event.pressHit.camera.Get());
}

} // namespace

void LegacyUIScrollView::OnWake() {
    const auto create = [](const char* name, engine::Transform& parent) -> engine::SceneObject& {
        engine::SceneObject& object = engine::SceneObject::Create(name, &parent);
        object.SetLayer(5);
        object.MakeTransform<engine::RectTransform>();
        return object;
    };
    engine::SceneObject& area = create("scroll area", GetTransform());
    area.AddComponent<engine::RectMask>();
    area.AddComponent<engine::BoxCollider2D>();
    // The cast is valid because `create` has given the object a RectTransform.
    auto& content = static_cast<engine::RectTransform&>(create("Content", area.GetTransform()).GetTransform());
    RectTransformExtension::SetAnchor(content, RectTransformAnchor::Top);
    // With the pivot at the middle of the top edge, the content grows downwards, and an anchored y
    // of 0 shows its top.
    content.SetPivot({0.5f, 1});
    _scrollRect = area.AddComponent<engine::ScrollRect>();
    _scrollRect->content = content;
    _scrollRect->scrollSensitivity = UIGlobal::SCROLLRECT_SCROLL_SENSITIVITY;
    SetScrollDirection(ScrollDirection::Vertical);

    auto& dragArea = area.AddComponent<LegacyUIButton>();
    // These callbacks keep `this`, so the button must not receive touches after the view is gone.
    dragArea.pointerDown = [this](LegacyUIView&, engine::PointerEvent& event) { OnPointerDown(event); };
    dragArea.pointerDragInside = [this](LegacyUIView&, engine::PointerEvent&) { OnDrag(); };
    dragArea.pointerUpInside = [this](LegacyUIView&, engine::PointerEvent& event) { OnClickContent(event); };
}

void LegacyUIScrollView::OnEnable() { _scrollRect->SetNormalizedPosition({0, 1}); }

void LegacyUIScrollView::AddView(LegacyUIControl& view) {
    LegacyUIGridView::AddView(view);
    view.GetTransform().SetParent(&GetContentRectTransform(), false);
    view.SetAnchor(RectTransformAnchor::Top);
}

std::int32_t LegacyUIScrollView::GetRowCount() const {
    // Rounds up, so that a partly filled row counts: 7 views in 3 columns give (7 + 3 - 1) / 3 = 3
    // rows. The number of columns must not be 0.
    return (static_cast<std::int32_t>(_views.size()) + _column - 1) / _column;
}

void LegacyUIScrollView::NeedLayout() {
    const auto getLength = [](std::int32_t count, float length, float margin) {
        // There is no margin after the last cell: 3 rows of 50 with a margin of 10 take 3 * 60 -
        // 10 = 170.
        return static_cast<float>(count) * (length + margin) - margin;
    };
    // The first view's size stands for all cells, so views of different sizes would give a wrong
    // content size. An empty list is handled separately, since 0 rows would give a height of minus
    // one margin.
    const engine::Vector2 size = _views.empty() ? engine::Vector2() : _views.front()->GetSize();
    SetContentSize(_views.empty() ? size
                                  : engine::Vector2{getLength(_column, size.x, _margin.x),
                                                    getLength(GetRowCount(), size.y, _margin.y)});
    LocateViews(0);
}

void LegacyUIScrollView::SetScrollDirection(ScrollDirection direction) {
    _scrollRect->vertical = direction == ScrollDirection::Vertical;
    // Exactly one axis is enabled at a time. OnDrag relies on this when it picks the axis to
    // measure.
    _scrollRect->horizontal = !_scrollRect->vertical;
}

void LegacyUIScrollView::SetScrollViewSize(engine::Vector2 size) {
    static_cast<engine::RectTransform&>(_scrollRect->GetTransform()).SetSizeDelta(size);
    // The collider has its own size, which must match the visible area for touches to be received
    // in all of it.
    _scrollRect->GetObject().GetComponent<engine::BoxCollider2D>()->size = size;
    NeedLayout();
}

engine::RectTransform& LegacyUIScrollView::GetContentRectTransform() const { return *_scrollRect->content; }
void LegacyUIScrollView::SetContentSize(engine::Vector2 size) { GetContentRectTransform().SetSizeDelta(size); }
engine::Vector2 LegacyUIScrollView::GetContentSize() const { return GetContentRectTransform().GetSizeDelta(); }
engine::Vector2 LegacyUIScrollView::GetScrollPosition() const { return _scrollRect->GetNormalizedPosition(); }

void LegacyUIScrollView::OnPointerDown(const engine::PointerEvent& event) {
    _downScrollPosition = GetContentRectTransform().GetAnchoredPosition();
    _isDragging = false;
    _pressed = nullptr;
    // If views overlap, the first one in the list gets the press. A press in a gap leaves _pressed
    // null, so its release does nothing.
    for (const auto& view : _views)
        if (!_pressed && IsPointerOn(*view, event))
            _pressed = view;
}

void LegacyUIScrollView::OnDrag() {
    constexpr float DragThreshold = 5;
    // Measures how far the content has moved, not the pointer, so a shaky finger that hardly
    // scrolls the list still counts as a tap. Once set, the flag stays until the next press, even
    // if the content returns to where it was.
    const engine::Vector2 moved = GetContentRectTransform().GetAnchoredPosition() - _downScrollPosition;
    if (std::abs(_scrollRect->vertical ? moved.y : moved.x) > DragThreshold)
        _isDragging = true;
}

void LegacyUIScrollView::OnClickContent(engine::PointerEvent& event) {
    // The release must be on the same view as the press. Sliding from one view to another taps
    // neither.
    if (!_isDragging && pointerUpInside && _pressed && IsPointerOn(*_pressed, event))
        pointerUpInside(*_pressed, event);
}

} // namespace game
