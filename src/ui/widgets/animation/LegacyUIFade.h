#pragma once

#include "ui/widgets/LegacyUIView.h"
#include "ui/widgets/animation/LegacyUIAnimationGroup.h"

namespace engine {
class Graphic;
}

namespace game {

class LegacyUICanvasAutorotation;

// Covers a menu or the whole screen with a colour that changes gradually. Add this component to the object of an image.
// If the object has a box collider, it also blocks touches to everything below.
class LegacyUIFade final : public LegacyUIView {
public:
    void FadeIn(float duration, engine::Color startColor, engine::Color endColor);  // hides the image at the end
    void FadeOut(float duration, engine::Color startColor, engine::Color endColor); // keeps the image at the end
    bool IsPlayAnimation() const { return _uiAnimationGroup.IsPlay(); }
    void SetCurrentColor(engine::Color color);
    engine::Color GetCurrentColor() const;
    void Resize(const LegacyUICanvasAutorotation& canvas); // covers the canvas; call this again when it is resized

    void OnWake() override;
    void OnUpdate() override { _uiAnimationGroup.Update(); }

private:
    void Play(float duration, engine::Color startColor, engine::Color endColor, bool hideAfterwards);

    engine::Ref<engine::Graphic> _targetImage;
    LegacyUIAnimationGroup _uiAnimationGroup;
};

} // namespace game
