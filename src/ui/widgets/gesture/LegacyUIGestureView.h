#pragma once

#include "engine/pointer/PointerEvent.h"
#include "ui/widgets/LegacyUIView.h"

#include <vector>

namespace game {

class LegacyUIGestureRecognizer;

// An invisible area for gestures, created by LegacyUICreator::CreateGestureView. Updates its recognizers once a frame.
// If the view covers its parent, it is resized together with the parent.
class LegacyUIGestureView final : public LegacyUIView,
                                  public engine::PointerEnterHandler,
                                  public engine::PointerExitHandler,
                                  public engine::PointerDownHandler,
                                  public engine::PointerUpHandler,
                                  public engine::DragHandler {
public:
    LegacyUIGestureView() = default;
    ~LegacyUIGestureView() override;
    LegacyUIGestureView(const LegacyUIGestureView&) = delete;

    void AddGestureRecognizer(LegacyUIGestureRecognizer& gesture);
    void RemoveGestureRecognizer(LegacyUIGestureRecognizer& gesture);

    void OnPointerEnter(engine::PointerEvent& event) override;
    void OnPointerExit(engine::PointerEvent& event) override;
    void OnPointerDown(engine::PointerEvent& event) override;
    void OnPointerUp(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnUpdate() override;
    void OnDisable() override;

private:
    void CoverParent();

    std::vector<LegacyUIGestureRecognizer*> _gestures;
    engine::Vector2 _parentSize;
};

} // namespace game
