/*
 * Blends the colour of a graphic from a start to an end colour with a single animation. FadeIn and
 * FadeOut differ only in whether the object is hidden once the animation has finished. OnWake must
 * have found the graphic before a fade starts, because Play sets the first colour before it
 * returns.
 */
#include "ui/widgets/animation/LegacyUIFade.h"

#include "engine/canvas/Graphic.h"
#include "engine/scene/SceneObject.h"
#include "ui/widgets/LegacyUICanvasAutorotation.h"

namespace game {

void LegacyUIFade::OnWake() { _targetImage = GetObject().GetComponent<engine::Graphic>(); }

void LegacyUIFade::FadeIn(float duration, engine::Color startColor, engine::Color endColor) {
    Play(duration, startColor, endColor, true);
}
void LegacyUIFade::FadeOut(float duration, engine::Color startColor, engine::Color endColor) {
    Play(duration, startColor, endColor, false);
}

void LegacyUIFade::Play(float duration, engine::Color startColor, engine::Color endColor, bool hideAfterwards) {
    // An earlier FadeIn may have hidden the object.
    GetObject().SetActive(true);
    // All fades share the ID 0, so a new one stops the one that is running. The stopped one gets
    // finished as false and therefore doesn't hide the object under the new fade.
    _uiAnimationGroup.Play(
        duration, 0, [=, this](float t) { SetCurrentColor(Lerp(startColor, endColor, t)); },
        [=, this](bool finished) {
            if (finished && hideAfterwards)
                GetObject().SetActive(false);
        });
}

void LegacyUIFade::SetCurrentColor(engine::Color color) { _targetImage->SetColor(color); }
engine::Color LegacyUIFade::GetCurrentColor() const { return _targetImage->GetColor(); }

void LegacyUIFade::Resize(const LegacyUICanvasAutorotation& canvas) {
    SetSize(canvas.GetCanvasSize());
    SetBoxColliderSize(canvas.GetCanvasSize());
}

} // namespace game
