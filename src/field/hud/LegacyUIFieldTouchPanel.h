#pragma once

#include "engine/pointer/PointerEvent.h"
#include "ui/widgets/LegacyUIView.h"

#include <functional>

namespace game {

class CharacterInput;
class LegacyUICanvasAutorotation;
class UIFieldTargetMenu;
class UIPopupMessageManager;

// Takes the touches on the field that no menu has taken. Taps go to the first of some that wants them, in the order of
// the members below, of which all but the last may be missing; what is left, and all drags, move the player's character
// and the camera.
class LegacyUIFieldTouchPanel final : public LegacyUIView,
                                      public engine::PointerEnterHandler,
                                      public engine::PointerExitHandler,
                                      public engine::PointerClickHandler,
                                      public engine::DragHandler,
                                      public engine::EndDragHandler {
public:
    using TapTaker = std::function<bool(engine::Vector2 position)>; // false when it doesn't want it

    static LegacyUIFieldTouchPanel& Create(engine::Transform& canvas); // behind all that is on the canvas
    void Resize(const LegacyUICanvasAutorotation& canvas);             // whenever the canvas changes
    static void TakeOver(engine::PointerEvent& drag);                  // for a drag that began on something else

    void OnPointerEnter(engine::PointerEvent& event) override;
    void OnPointerExit(engine::PointerEvent& event) override;
    void OnPointerClick(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnEndDrag(engine::PointerEvent& event) override;

    TapTaker loginBonusController;
    UIFieldTargetMenu* uiFieldTargetMenu = nullptr;
    TapTaker uiHousingTargetMenu;
    UIPopupMessageManager* uiPopupMessageManager = nullptr;
    TapTaker fishing;
    std::function<void(engine::Vector2 position)> field; // gets the taps that none of the others wanted
    CharacterInput* inputController = nullptr;

private:
    bool IsTaken(const engine::PointerEvent& event) const;
};

} // namespace game
