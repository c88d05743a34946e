/*
 * Compares the length of the content with that of the view along one axis, and shows the arrows
 * and the bar accordingly. Data flows both ways: each update passes the content's position to the
 * bar, and dragging the bar's thumb writes a new position to the content through a callback.
 */
#include "ui/widgets/list/LegacyUIScrollIndicators.h"

#include "engine/canvas/RectTransform.h"
#include "engine/canvas/ScrollRect.h"

namespace game {
namespace {

template <class Vector>
auto& GetAlong(bool isVertical, Vector& vector) {
    return isVertical ? vector.y : vector.x;
}

// The result is zero or negative if the content fits into the view.
float GetHidden(const engine::ScrollRect& area, bool isVertical) {
    const engine::Vector2 view = static_cast<const engine::RectTransform&>(area.GetTransform()).GetRect().Size();
    const engine::Vector2 content = area.content->GetRect().Size();
    return GetAlong(isVertical, content) - GetAlong(isVertical, view);
}

} // namespace

LegacyUIScrollIndicators::LegacyUIScrollIndicators(engine::ScrollRect& area, bool isVertical)
    : isVertical(isVertical), _area(area) {}

void LegacyUIScrollIndicators::SetBar(std::unique_ptr<LegacyUIScrollbar> newBar) {
    bar = std::move(newBar);
    bar->SetActive(false);
    // The callback captures copies instead of `this`, so it stays valid when this object is moved,
    // for example inside a vector.
    bar->valueChanged = [area = _area, isVertical = isVertical](float value) {
        engine::Vector2 position = area->content->GetAnchoredPosition();
        // The value is a fraction that already has the sign of the axis. With 600 hidden, 0.25
        // moves the content to 150.
        GetAlong(isVertical, position) = value * GetHidden(*area, isVertical);
        area->content->SetAnchoredPosition(position);
        area->StopMovement();
    };
}

void LegacyUIScrollIndicators::Update(bool showArrows, bool showBar) {
    constexpr float least = 0.5f; // length of hidden content above which an arrow appears
    const engine::Vector2 position = _area->content->GetAnchoredPosition();
    // The content moves up (positive y) or left (negative x) as the list scrolls on. Negating x
    // gives a length that grows from 0 to `hidden` on both axes.
    const float hidden = GetHidden(*_area, isVertical), before = isVertical ? position.y : -position.x;
    if (arrows) {
        (*arrows)[0].SetActive(showArrows && hidden > 0 && before > least);
        (*arrows)[1].SetActive(showArrows && hidden > 0 && before < hidden - least);
    }
    if (!bar)
        return;
    bar->SetActive(showBar && hidden > 0);
    const engine::Vector2 content = _area->content->GetRect().Size();
    // Content minus hidden length is the view's length: 1000 - 600 = 400. The sizes must be set
    // before the position, which the bar divides by their difference. The bar's own update comes
    // last, so a drag overrides the position read above.
    bar->SetScrollAreaSize(GetAlong(isVertical, content) - hidden, GetAlong(isVertical, content));
    bar->SetScrollPosition(GetAlong(isVertical, position));
    bar->Update();
}

} // namespace game
