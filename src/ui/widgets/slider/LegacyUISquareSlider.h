#pragma once

#include "ui/widgets/slider/LegacyUISliderBase.h"

#include <functional>

namespace game {

// A two-dimensional slider, whose thumb sets a horizontal and a vertical value. While it has the focus, keys also move
// it.
class LegacyUISquareSlider final : public LegacyUISpriteSliderBase {
public:
    using ValueChangedCallback = std::function<void(LegacyUISquareSlider& sender)>;
    ValueChangedCallback valueChanged; // called whenever a value is set, even if it is unchanged

    void SetValue(engine::Vector2 value) { SetValue(value, true); }
    void SetValue(engine::Vector2 value, bool sendCallback);
    engine::Vector2 GetValue() const { return _value; }
    void SetMin(engine::Vector2 min) { SetRange(min, _max); }
    void SetMax(engine::Vector2 max) { SetRange(_min, max); }
    void SetRange(engine::Vector2 min, engine::Vector2 max);
    engine::Vector2 GetMin() const { return _min; }
    engine::Vector2 GetMax() const { return _max; }
    void SetStep(engine::Vector2 step) { _step = step; }
    engine::Vector2 GetStep() const { return _step; }
    void SetMinimumTrackImage(const engine::Sprite& sprite, LegacyUIControlState state); // `state` is ignored

    void NeedLayout() override;
    void OnWake() override;
    void OnUpdate() override;

protected:
    bool StepTowards(engine::Vector2 point) override;
    void SetValueAt(engine::Vector2 fraction) override;
    engine::Vector2 GetAreaOffset() override { return GetColliderOffset(); }

private:
    engine::Ref<engine::Image> _trackImage;
    engine::Vector2 _min, _max{1, 1}, _value, _step{0.1f, 0.1f};
};

} // namespace game
