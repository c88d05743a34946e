#pragma once

#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

namespace game {

class CustomText;

// Shows the progress of a level, and the experience about to be added. Values are in percent of a level; above 100,
// they continue into the next level. The owner calls UpdateAnimation once a frame while the bar grows.
class LegacyUIExperienceBar final : public LegacyUIObjectBase {
public:
    LegacyUIExperienceBar(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    // A value below 1 hides its part of the bar, and keeps the previous value.
    void SetNowValue(std::int32_t value);
    void SetTargetValue(std::int32_t value);
    void ResetValue();
    void SetExpText(std::int32_t nowValue, std::int32_t targetValue); // the current number beside it, and the addition

    void StartAnimation();
    void SetSkipAnimation(); // skips to the end of the animation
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
    float _levelUpEffectTime = 0; // remaining seconds of the effect
};

} // namespace game
