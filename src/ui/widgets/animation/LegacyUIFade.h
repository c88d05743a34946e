#pragma once

#include "ui/widgets/LegacyUIView.h"
#include "ui/widgets/animation/LegacyUIAnimationGroup.h"

namespace engine {
class Graphic;
}

namespace game {

class LegacyUICanvasAutorotation;

// Covers a menu or the whole screen with a colour that changes gradually. Add it to the object of an image. With a box
// collider, it also blocks touches to what is below.
class LegacyUIFade final : public LegacyUIView {
public:
    void FadeIn(float duration, engine::Color startColor, engine::Color endColor);  // hides it at the end
    void FadeOut(float duration, engine::Color startColor, engine::Color endColor); // stays visible at the end
    bool IsPlayAnimation() const { return _uiAnimationGroup.IsPlay(); }
    void SetCurrentColor(engine::Color color);
    engine::Color GetCurrentColor() const;
    void Resize(const LegacyUICanvasAutorotation& canvas); // covers the canvas; call again when the canvas is resized

    void OnWake() override;
    void OnUpdate() override { _uiAnimationGroup.Update(); }

private:
    void Play(float duration, engine::Color startColor, engine::Color endColor, bool hideAfterwards);

    engine::Ref<engine::Graphic> _targetImage;
    LegacyUIAnimationGroup _uiAnimationGroup;
};

} // namespace game
