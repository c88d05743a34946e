#include "engine/canvas/ScrollRect.h"

#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

constexpr float stepsInNotch = 4;               // wheel steps per notch; a notch scrolls by about one list row
constexpr float kGlideLeftAfterSecond = 0.135f; // fraction of the speed left after a second
constexpr float kSlowestGlide = 1;              // units per second
constexpr float kSpring = 20;                   // strength of the elastic spring, per second
constexpr float kFollowSpeed = 10;              // how quickly the velocity adapts to the finger's, per second

// Rubber-band effect: content that is pulled beyond its end follows the finger less and less, at most by the view's
// length.
float GetRubberPull(float past, float length) {
    return past == 0 ? 0 : std::copysign((1 - 1 / (std::abs(past) * 0.55f / length + 1)) * length, past);
}

// Returns how far the content, from `low` to `high`, must move to fill the view. Ignores rounding errors, as the
// content would never come to rest otherwise.
float GetAxisGap(float low, float high, float viewLow, float viewHigh) {
    const float gap = low > viewLow ? viewLow - low : high < viewHigh ? viewHigh - high : 0;
    return std::abs(gap) < 0.01f ? 0 : gap;
}

float GetAxisPosition(float low, float length, float viewLow, float viewLength) {
    const float hidden = length - viewLength;
    return hidden > 0 ? (viewLow - low) / hidden : viewLow > low ? 1 : 0;
}

// Moves content back to its end by a critically damped spring. `past`: distance beyond the end.
void SwingBack(float& past, float& velocity, float seconds) {
    const float pull = velocity + kSpring * past;
    const float left = std::exp(-kSpring * seconds);
    past = (past + pull * seconds) * left;
    velocity = (velocity - kSpring * pull * seconds) * left;
    if (std::abs(past) < 0.05f)
        past = velocity = 0;
}

} // namespace

ScrollRect::Space ScrollRect::GetSpace() const {
    const auto& view = static_cast<const RectTransform&>(GetTransform());
    Vector3 corners[4];
    content->GetWorldCorners(corners);
    const Matrix4x4 toView = view.GetWorldToLocal();
    Vector3 min = toView.MultiplyPoint3x4(corners[0]), max = min;
    for (const Vector3& corner : corners) {
        const Vector3 point = toView.MultiplyPoint3x4(corner);
        min = {std::min(min.x, point.x), std::min(min.y, point.y), 0};
        max = {std::max(max.x, point.x), std::max(max.y, point.y), 0};
    }
    Space space{view.GetRect(), {min.x, min.y, max.x - min.x, max.y - min.y}};
    const Vector2 pivot = content->GetPivot();
    if (const float missing = space.view.width - space.content.width; missing > 0) {
        space.content.x -= missing * pivot.x;
        space.content.width += missing;
    }
    if (const float missing = space.view.height - space.content.height; missing > 0) {
        space.content.y -= missing * pivot.y;
        space.content.height += missing;
    }
    return space;
}

Vector2 ScrollRect::GetGap(Vector2 delta) const {
    if (movement == ScrollMovement::Unrestricted)
        return {};
    const auto [view, all] = GetSpace();
    const float x = all.x + delta.x, y = all.y + delta.y;
    // The vertical axis is flipped, so that content that is too short is aligned to the upper end of the view.
    return {horizontal ? GetAxisGap(x, x + all.width, view.x, view.Right()) : 0,
            vertical ? -GetAxisGap(-y - all.height, -y, -view.Top(), -view.y) : 0};
}

void ScrollRect::MoveTo(Vector2 position) {
    const Vector2 now = content->GetAnchoredPosition();
    content->SetAnchoredPosition({horizontal ? position.x : now.x, vertical ? position.y : now.y});
}

Vector2 ScrollRect::GetNormalizedPosition() const {
    const auto [view, all] = GetSpace();
    return {GetAxisPosition(all.x, all.width, view.x, view.width),
            GetAxisPosition(all.y, all.height, view.y, view.height)};
}

void ScrollRect::SetNormalizedPosition(Vector2 position) {
    const auto [view, all] = GetSpace();
    const Vector2 hidden = all.Size() - view.Size();
    const Vector2 target = Vector2{view.x, view.y} - position * hidden;
    content->SetAnchoredPosition(content->GetAnchoredPosition() + target - Vector2{all.x, all.y});
    StopMovement();
}

void ScrollRect::OnDisable() {
    _dragging = false;
    StopMovement();
}

void ScrollRect::OnDragPossible(PointerEvent& event) {
    if (event.IsMain())
        StopMovement();
}

void ScrollRect::OnBeginDrag(PointerEvent& event) {
    const auto& view = static_cast<const RectTransform&>(GetTransform());
    if (!event.IsMain() || !content)
        return;
    _dragging = view.ScreenToLocalPoint(event.position, event.pressHit.camera.Get(), _dragStart);
    _contentStart = content->GetAnchoredPosition();
}

void ScrollRect::OnDrag(PointerEvent& event) {
    const auto& view = static_cast<const RectTransform&>(GetTransform());
    Vector2 point;
    if (!event.IsMain() || !_dragging || !content ||
        !view.ScreenToLocalPoint(event.position, event.pressHit.camera.Get(), point))
        return;
    Vector2 position = _contentStart + point - _dragStart;
    const Vector2 gap = GetGap(position - content->GetAnchoredPosition());
    position += gap;
    if (movement == ScrollMovement::Elastic) {
        const Vector2 size = view.GetRect().Size();
        position -= {GetRubberPull(gap.x, size.x), GetRubberPull(gap.y, size.y)};
    }
    MoveTo(position);
}

void ScrollRect::OnEndDrag(PointerEvent& event) {
    if (event.IsMain())
        _dragging = false;
}

void ScrollRect::OnScroll(PointerEvent& event) {
    if (!content)
        return;
    Vector2 delta{event.scroll.x, -event.scroll.y};
    if (horizontal != vertical) { // with a single scroll axis, use both wheel directions
        const float turned = std::abs(delta.x) > std::abs(delta.y) ? delta.x : delta.y;
        delta = horizontal ? Vector2{turned, 0} : Vector2{0, turned};
    }
    delta *= scrollSensitivity * stepsInNotch;
    MoveTo(content->GetAnchoredPosition() + delta + GetGap(delta));
}

void ScrollRect::Glide(float seconds) {
    const Vector2 gap = GetGap({});
    if (gap == Vector2() && _velocity == Vector2())
        return;
    Vector2 position = content->GetAnchoredPosition();
    const auto glide = [&](float& place, float& velocity, float toRest) {
        if (toRest != 0 && movement == ScrollMovement::Elastic) {
            float past = -toRest;
            SwingBack(past, velocity, seconds);
            place += toRest + past;
            return;
        }
        velocity *= inertia ? std::pow(kGlideLeftAfterSecond, seconds) : 0;
        if (std::abs(velocity) < kSlowestGlide)
            velocity = 0;
        place += velocity * seconds;
    };
    glide(position.x, _velocity.x, gap.x);
    glide(position.y, _velocity.y, gap.y);
    if (movement == ScrollMovement::Clamped)
        position += GetGap(position - content->GetAnchoredPosition());
    MoveTo(position);
}

void ScrollRect::OnLateUpdate() {
    const float seconds = Time::GetUnscaledDelta();
    if (!content || seconds <= 0)
        return;
    if (!_dragging) {
        Glide(seconds);
    } else if (inertia) {
        const Vector2 speed = (content->GetAnchoredPosition() - _lastPosition) / seconds;
        _velocity = Lerp(_velocity, speed, std::min(seconds * kFollowSpeed, 1.f));
    }
    const Vector2 position = content->GetAnchoredPosition();
    const Rect view = static_cast<const RectTransform&>(GetTransform()).GetRect();
    if (position == _lastPosition && content->GetRect() == _lastContent && view == _lastView)
        return;
    _lastPosition = position;
    _lastContent = content->GetRect();
    _lastView = view;
    for (std::size_t i = 0; i < _listeners.size(); ++i) // a listener may add another one
        _listeners[i](GetNormalizedPosition());
}

} // namespace engine
