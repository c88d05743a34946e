#pragma once

#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

namespace game {

class CustomText;

// Shows the progress within a level, and the experience that will be added. Values are in percent of a level. Values
// above 100 continue into the next level. The owner must call UpdateAnimation once a frame while the bar grows.
class LegacyUIExperienceBar final : public LegacyUIObjectBase {
public:
    LegacyUIExperienceBar(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    // Functions that set a part of the bar. A value below 1 hides this part, and keeps its previous value.
    void SetNowValue(std::int32_t value);
    void SetTargetValue(std::int32_t value);
    void ResetValue();
    void SetExpText(std::int32_t nowValue, std::int32_t targetValue); // shows the experience and its pending increase

    void StartAnimation();
    void SetSkipAnimation(); // shows the result of the animation immediately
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
    float _levelUpEffectTime = 0; // remaining time of the effect in seconds
};

} // namespace game
