#pragma once

#include "ui/widgets/slider/LegacyUISliderBase.h"

#include <functional>
#include <string_view>

namespace game {

class CustomText;
class LegacyUIImage;

// A slider for floating-point values. While it has the focus, keys also move it.
class LegacyUISlider final : public LegacyUISpriteSliderBase {
public:
    using ValueChangedCallback = std::function<void(LegacyUISlider& sender)>;
    ValueChangedCallback valueChanged; // called whenever a value is set, even if it is unchanged

    void SetValue(float value) { SetValue(value, true); }
    void SetValue(float value, bool sendCallback);
    float GetValue() const { return _value; }
    void SetMin(float min) { SetRange(min, _max); }
    void SetMax(float max) { SetRange(_min, max); }
    void SetRange(float min, float max);
    float GetMin() const { return _min; }
    float GetMax() const { return _max; }
    void SetStep(float step) { _step = step; }
    float GetStep() const { return _step; }
    void SetOrientation(LegacyUISliderOrientation orientation); // a vertical slider has its minimum at the top
    LegacyUISliderOrientation GetOrientation() const { return _orientation; }
    void SetMinimumTrackImage(const engine::Sprite& sprite, LegacyUIControlState state); // `state` is ignored
    void SetText(std::string_view left, std::string_view right);

    void NeedLayout() override;
    void OnWake() override;
    void OnUpdate() override;

protected:
    bool StepTowards(engine::Vector2 point) override;
    void SetValueAt(engine::Vector2 fraction) override;
    engine::Vector2 GetMinimumPlace() const override {
        return {0, _orientation == LegacyUISliderOrientation::Vertical ? 1.f : 0.f};
    }

private:
    engine::Ref<LegacyUIImage> _trackImage;
    float _min = 0, _max = 1, _value = 0, _step = 0.1f;
    LegacyUISliderOrientation _orientation = LegacyUISliderOrientation::Horizontal;
    engine::Ref<CustomText> _left, _right;
};

} // namespace game
