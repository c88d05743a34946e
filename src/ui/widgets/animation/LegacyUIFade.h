#pragma once

#include "ui/widgets/LegacyUIView.h"
#include "ui/widgets/animation/LegacyUIAnimationGroup.h"

namespace engine {
class Graphic;
}

namespace game {

class LegacyUICanvasAutorotation;

// Covers a menu or the whole screen with a colour, and goes over to another one. Add it to the object of an image. With
// a box collider it also keeps touches away from what is below.
class LegacyUIFade final : public LegacyUIView {
public:
    void FadeIn(float duration, engine::Color startColor, engine::Color endColor);  // hides it afterwards
    void FadeOut(float duration, engine::Color startColor, engine::Color endColor); // leaves it there afterwards
    bool IsPlayAnimation() const { return _uiAnimationGroup.IsPlay(); }
    void SetCurrentColor(engine::Color color);
    engine::Color GetCurrentColor() const;
    void Resize(const LegacyUICanvasAutorotation& canvas); // to the whole canvas; call it again when that changes

    void OnWake() override;
    void OnUpdate() override { _uiAnimationGroup.Update(); }

private:
    void Play(float duration, engine::Color startColor, engine::Color endColor, bool hideAfterwards);

    engine::Ref<engine::Graphic> _targetImage;
    LegacyUIAnimationGroup _uiAnimationGroup;
};

} // namespace game
