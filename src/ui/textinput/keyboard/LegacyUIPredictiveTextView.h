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

// Shows suggestions while the player types. If it is closed, it is a small button at the end of the text field. If it
// is open, it is a scrolling panel above the text field.
class LegacyUIPredictiveTextView : public LegacyUIView {
public:
    static constexpr float DragThreshold = 5; // pixels; a longer drag scrolls instead of selecting a suggestion
    static constexpr float ButtonMargin = 2;

    LegacyUIPredictiveTextView() = default;
    LegacyUIPredictiveTextView(const LegacyUIPredictiveTextView& other) : LegacyUIView(other) {} // copies a template

    std::function<void(std::size_t index)> pointerUpInside; // called when a suggestion is selected

    void Clear(); // also hides the view
    // Sets the suggestions, but shows only the button that opens their list. Without suggestions, the view is hidden.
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
    engine::Ref<LegacyUIButton> _dragArea; // receives the touches on the whole panel
    engine::Ref<LegacyUIButton> _openButton;
    std::vector<engine::Ref<LegacyUIButton>> _buttons;
    std::size_t _usedCount = 0;
    bool _isDragging = false;
    engine::Vector2 _downScrollPosition;
    std::size_t _selectIndex = 0; // index of the pressed suggestion; _usedCount if none is pressed
    bool _detailViewOpen = false;
};

} // namespace game
