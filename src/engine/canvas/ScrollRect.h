#pragma once

#include "engine/math/Vector.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace engine {

class RectTransform;

enum class ScrollMovement {
    Unrestricted = 0,
    Elastic = 1, // can be pulled beyond its ends, and springs back
    Clamped = 2,
};

// Scrolls its content by dragging and by mouse wheel. The object's rectangle is the viewport. To clip the content, add
// a RectMask to the same object.
class ScrollRect final : public Component,
                         public BeginDragHandler,
                         public DragHandler,
                         public EndDragHandler,
                         public ScrollHandler {
public:
    Ref<RectTransform> content; // a child of this object
    bool horizontal = true, vertical = true;
    ScrollMovement movement = ScrollMovement::Elastic;
    bool inertia = true;         // continues scrolling after a drag
    float scrollSensitivity = 1; // canvas units per quarter of a wheel notch

    void StopMovement() { _velocity = {}; }

    // 0 is the left or lower end of the content, 1 the right or upper end.
    Vector2 GetNormalizedPosition() const;
    void SetNormalizedPosition(Vector2 position);

    // The listener is called with the normalised position at the end of each frame in which the content has moved.
    void AddChangeListener(std::function<void(Vector2)> listener) { _listeners.push_back(std::move(listener)); }

    void OnLateUpdate() override;
    void OnDisable() override;
    void OnCloned(const CloneMap& map) override { content = map(content); }
    void OnDragPossible(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;
    void OnScroll(PointerEvent& event) override;

private:
    struct Space {
        Rect view, content; // in view space; `content` is at least as large as the view
    };
    Space GetSpace() const;
    // Returns how far the content must move to fill the view again after a movement by `delta`.
    Vector2 GetGap(Vector2 delta) const;
    void MoveTo(Vector2 position);
    void Glide(float seconds);

    Vector2 _velocity; // units per second
    Vector2 _dragStart, _contentStart;
    bool _dragging = false;
    Vector2 _lastPosition;
    Rect _lastContent, _lastView;
    std::vector<std::function<void(Vector2)>> _listeners;
};

} // namespace engine
