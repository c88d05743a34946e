#pragma once

#include "ui/widgets/list/LegacyUIGridView.h"

namespace engine {
class ScrollRect;
}

namespace game {

// A scrolling grid of controls. It receives the touches, so the controls have no colliders of their own.
//
//     view.SetColumn(2);
//     for (LegacyUIButton* button : buttons)
//         view.AddView(*button);
//     view.SetScrollViewSize({232, 400});
//     view.pointerUpInside = [this](LegacyUIView& sender, engine::PointerEvent&) { Choose(sender.GetViewTag()); };
class LegacyUIScrollView : public LegacyUIGridView {
public:
    enum class ScrollDirection : std::int32_t { Vertical = 0, Horizontal = 1 };

    LegacyUIScrollView() = default;
    LegacyUIScrollView(const LegacyUIScrollView&) = delete;

    LegacyUIControl::PointerCallback pointerUpInside; // called when a control is tapped

    void AddView(LegacyUIControl& view) override; // makes the control a child of the content
    void NeedLayout() override;
    void SetScrollDirection(ScrollDirection direction);
    void SetScrollViewSize(engine::Vector2 size); // size of the visible area
    void SetContentSize(engine::Vector2 size);
    engine::Vector2 GetContentSize() const;
    engine::Vector2 GetScrollPosition() const; // value of ScrollRect::GetNormalizedPosition()
    engine::RectTransform& GetContentRectTransform() const;

    void OnWake() override;
    void OnEnable() override; // scrolls to the top

protected:
    std::int32_t GetRowCount() const override;

    engine::Ref<engine::ScrollRect> _scrollRect;

private:
    void OnPointerDown(const engine::PointerEvent& event);
    void OnDrag();
    void OnClickContent(engine::PointerEvent& event);

    engine::Ref<LegacyUIControl> _pressed;
    engine::Vector2 _downScrollPosition;
    bool _isDragging = false; // whether the press has become a drag
};

} // namespace game
