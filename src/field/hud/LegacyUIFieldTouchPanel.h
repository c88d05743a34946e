#pragma once

#include "engine/pointer/PointerEvent.h"
#include "ui/widgets/LegacyUIView.h"

#include <functional>

namespace game {

class CharacterInput;
class LegacyUICanvasAutorotation;
class UIFieldTargetMenu;
class UIPopupMessageManager;

// Handles touches on the field that no menu has taken. A tap goes to the first handler that accepts it, in the order of
// the members below; all but the last may be unset. The remaining taps and all drags move the player's character and
// the camera.
class LegacyUIFieldTouchPanel final : public LegacyUIView,
                                      public engine::PointerEnterHandler,
                                      public engine::PointerExitHandler,
                                      public engine::PointerClickHandler,
                                      public engine::DragHandler,
                                      public engine::EndDragHandler {
public:
    using TapHandler = std::function<bool(engine::Vector2 position)>; // returns false to decline the tap

    static LegacyUIFieldTouchPanel& Create(engine::Transform& canvas); // behind everything else on the canvas
    void Resize(const LegacyUICanvasAutorotation& canvas);             // whenever the canvas changes
    static void TakeOver(engine::PointerEvent& drag);                  // for a drag that began on another widget

    void OnPointerEnter(engine::PointerEvent& event) override;
    void OnPointerExit(engine::PointerEvent& event) override;
    void OnPointerClick(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnEndDrag(engine::PointerEvent& event) override;

    TapHandler loginBonusController;
    UIFieldTargetMenu* uiFieldTargetMenu = nullptr;
    TapHandler uiHousingTargetMenu;
    UIPopupMessageManager* uiPopupMessageManager = nullptr;
    TapHandler fishing;
    std::function<void(engine::Vector2 position)> field; // receives the taps that no other handler has accepted
    CharacterInput* inputController = nullptr;

private:
    bool IsTaken(const engine::PointerEvent& event) const;
};

} // namespace game
