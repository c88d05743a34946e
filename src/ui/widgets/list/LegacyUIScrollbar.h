#pragma once

#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <functional>

namespace game {

class LegacyUICollider;

// A thin scroll bar with a draggable thumb, which shows the visible part of the content. The owner calls Update once a
// frame.
//
//     bar.valueChanged = [this](float value) { MoveContent(value * (contentHeight - viewHeight)); };
//     bar.SetSize(8, viewHeight);
//     bar.SetScrollAreaSize(viewHeight, contentHeight);
class LegacyUIScrollbar : public LegacyUIObjectBase {
public:
    enum class ScrollDirection : std::int32_t { Vertical = 0, Horizontal = 1 };
    using ValueChangedCallback = std::function<void(float value)>;

    // Called while the thumb is dragged. `value` is the scrolled fraction of the hidden length: 0 at the start of the
    // content, and 1 at the end, or -1 for a horizontal bar, because its content moves to the left.
    ValueChangedCallback valueChanged;

    LegacyUIScrollbar(engine::RectTransform& parent, ScrollDirection direction, const LegacyUICreator& uiCreator);

    void SetSize(float thickness, float length) override; // `length` is the longer side, also for a horizontal bar
    void SetScrollAreaSize(float viewSize, float contentSize);
    void SetScrollPosition(float scrollPosition); // anchored position of the content: y, or x for a horizontal bar
    void SetEnableControl(bool enabled) override;
    void SetImproveImage(); // makes the thumb plain black
    void Update();

protected:
    LegacyUIScrollbar(engine::RectTransform& parent, LegacyUIRawImage thumb); // creates a vertical bar with this thumb

private:
    enum class DraggingState { None, WaitPointerDown, Drag }; // WaitPointerDown: pressed beside the thumb

    LegacyUIScrollbar(engine::RectTransform& parent, ScrollDirection direction, LegacyUIRawImage thumb,
                      float touchOffset);

    float GetThumbLength() const;
    float GetThumbPlace() const;
    void LocateThumb();
    // Returns the pointer's position along the bar, from its centre towards its start, like GetThumbPlace.
    float GetPointer() const;
    void OnDrag(float thumbPlace);
    float GetSign() const { return _scrollDirection == ScrollDirection::Vertical ? 1.f : -1.f; }

    LegacyUIRawImage _scrollbar; // the thumb
    engine::Ref<LegacyUICollider> _scrollbarBackCollider;
    ScrollDirection _scrollDirection;
    float _viewSize = 0, _contentSize = 0;
    float _fraction = 0; // position of the thumb, from 0 to 1
    DraggingState _draggingState = DraggingState::None;
    float _pointerDownOffset = 0; // distance of the pointer from the centre of the thumb
};

} // namespace game
