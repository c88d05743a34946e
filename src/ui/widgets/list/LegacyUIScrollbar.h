#pragma once

#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <functional>

namespace game {

class LegacyUICollider;

// A thin bar beside a scrolled area, with a thumb that shows which part of it is seen and that can be dragged. Its
// owner updates it once a frame. Places are those of a table's content: upwards or, of a bar that lies, to the right.
//
//     bar.valueChanged = [this](float value) { MoveContent(value * (contentHeight - viewHeight)); };
//     bar.SetSize(8, viewHeight);
//     bar.SetScrollAreaSize(viewHeight, contentHeight);
class LegacyUIScrollbar : public LegacyUIObjectBase {
public:
    enum class ScrollDirection : std::int32_t { Vertical = 0, Horizontal = 1 };
    using ValueChangedCallback = std::function<void(float value)>;

    // Called while the thumb is dragged. The value is the share of the hidden content that lies before the view: from 0
    // to 1, or from 0 to -1 for a horizontal bar, whose content moves to the left.
    ValueChangedCallback valueChanged;

    LegacyUIScrollbar(engine::RectTransform& parent, ScrollDirection direction, const LegacyUICreator& uiCreator);

    void SetSize(float thickness, float length) override; // `length` is the longer side in both directions
    void SetScrollAreaSize(float viewSize, float contentSize);
    void SetScrollPosition(float scrollPosition); // the content's place
    void SetEnableControl(bool enabled) override;
    void SetImproveImage(); // gives the thumb another look
    void Update();

protected:
    LegacyUIScrollbar(engine::RectTransform& parent, LegacyUIRawImage thumb); // a vertical one with this thumb

private:
    enum class DraggingState { None, WaitPointerDown, Drag }; // WaitPointerDown: the press was beside the thumb

    LegacyUIScrollbar(engine::RectTransform& parent, ScrollDirection direction, LegacyUIRawImage thumb,
                      float touchOffset);

    float GetThumbLength() const;
    float GetThumbPlace() const;
    void LocateThumb();
    // The place of the pointer along the bar, from its middle towards its beginning, as in GetThumbPlace.
    float GetPointer() const;
    void OnDrag(float thumbPlace);
    float GetSign() const { return _scrollDirection == ScrollDirection::Vertical ? 1.f : -1.f; }

    LegacyUIRawImage _scrollbar; // the thumb
    engine::Ref<LegacyUICollider> _scrollbarBackCollider;
    ScrollDirection _scrollDirection;
    float _viewSize = 0, _contentSize = 0;
    float _fraction = 0; // how far the thumb is between its ends, from 0 to 1
    DraggingState _draggingState = DraggingState::None;
    float _pointerDownOffset = 0; // from the thumb's middle
};

} // namespace game
