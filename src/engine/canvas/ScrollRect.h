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
    Elastic = 1, // can be pulled past its ends, and swings back
    Clamped = 2,
};

// A view, as large as its object's rectangle, over a content that drags and the wheel move. It only moves the content:
// clipping is for a RectMask on the same object.
class ScrollRect final : public Component,
                         public BeginDragHandler,
                         public DragHandler,
                         public EndDragHandler,
                         public ScrollHandler {
public:
    Ref<RectTransform> content; // below the view
    bool horizontal = true, vertical = true;
    ScrollMovement movement = ScrollMovement::Elastic;
    bool inertia = true;         // glides on after a drag
    float scrollSensitivity = 1; // units for a step of the wheel, which has several in a notch

    void StopMovement() { _velocity = {}; }

    // 0 shows the content's left or lower end, 1 its right or upper end.
    Vector2 GetNormalizedPosition() const;
    void SetNormalizedPosition(Vector2 position);

    // Called at the end of each frame in which the content moved, with the normalized position.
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
        Rect view, content; // in the view's space; a content smaller than the view counts as large as it
    };
    Space GetSpace() const;
    // How far the content has to move to fill the view again, after it moved by `delta`.
    Vector2 GetGap(Vector2 delta) const;
    void MoveTo(Vector2 position);
    void Glide(float seconds);

    Vector2 _velocity; // units a second
    Vector2 _dragStart, _contentStart;
    bool _dragging = false;
    Vector2 _lastPosition;
    Rect _lastContent, _lastView;
    std::vector<std::function<void(Vector2)>> _listeners;
};

} // namespace engine
