#pragma once

#include "ui/widgets/LegacyUIView.h"

#include <functional>
#include <string>
#include <vector>

namespace engine {
class ScrollRect;
struct PointerEvent;
} // namespace engine

namespace game {

class LegacyUIButton;

// Shows suggestions while typing. When closed, it is a small button at the end of the text field; when open, a
// scrolling panel above it.
class LegacyUIPredictiveTextView : public LegacyUIView {
public:
    static constexpr float DragThreshold = 5; // after scrolling further than this, a press chooses nothing
    static constexpr float ButtonMargin = 2;

    LegacyUIPredictiveTextView() = default;
    LegacyUIPredictiveTextView(const LegacyUIPredictiveTextView& other) : LegacyUIView(other) {} // a template

    std::function<void(std::size_t index)> pointerUpInside; // a suggestion was chosen

    void Clear(); // and hide it
    // Shows the closed view, which begins behind `currentText`.
    void ShowSimpleView(const std::string& currentText, const std::vector<std::string>& phrases);
    void ShowDetailView();

    void OnWake() override;

private:
    LegacyUIButton& GetButton(std::size_t index); // created lazily
    void OnPointerDown(const engine::PointerEvent& event);
    void OnDrag();
    void OnClickPrediction(const engine::PointerEvent& event);
    void OnClickOpenWindow();
    bool IsInside(std::size_t index, const engine::PointerEvent& event) const;
    void SetScrollView(engine::Vector2 position, engine::Vector2 size);

    engine::Ref<engine::ScrollRect> _scrollRect;
    engine::Ref<LegacyUIButton> _dragArea; // takes the touches of the whole panel
    engine::Ref<LegacyUIButton> _openButton;
    std::vector<engine::Ref<LegacyUIButton>> _buttons;
    std::size_t _usedCount = 0;
    bool _isDragging = false;
    engine::Vector2 _downScrollPosition;
    std::size_t _selectIndex = 0; // the pressed suggestion, or _usedCount for none
    bool _detailViewOpen = false;
};

} // namespace game
