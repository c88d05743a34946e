#pragma once

#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

namespace game {

class CustomText;

// How far a level has come, and what is about to be added. Values are in percent of a level and go on beyond 100, which
// is shown as the next level. The owner calls UpdateAnimation once a frame while it grows.
class LegacyUIExperienceBar final : public LegacyUIObjectBase {
public:
    LegacyUIExperienceBar(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    // A value below 1 hides its part of the bar, and the one before is kept.
    void SetNowValue(std::int32_t value);
    void SetTargetValue(std::int32_t value);
    void ResetValue();
    void SetExpText(std::int32_t nowValue, std::int32_t targetValue); // a number beside it, and what is added

    void StartAnimation();
    void SetSkipAnimation(); // goes to the animation's end
    bool isAnimation() const { return _isAnimating; }
    void UpdateAnimation();

private:
    void ShowTarget(std::int32_t percent);
    void Finish();
    void StartLevelUpEffect();
    void UpdateLevelUpAnimation();

    LegacyUIRawImage _barFrame, _underLayerBar, _upperLayerBar, _levelUpEffect;
    engine::Ref<CustomText> _text, _addExpText;
    std::int32_t _tartgetValue = 0, _nowValue = 0;
    bool _isAnimating = false;
    float _levelUpEffectTime = 0; // seconds that are left of the effect
};

} // namespace game
