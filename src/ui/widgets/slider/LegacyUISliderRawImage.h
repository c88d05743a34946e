#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/slider/LegacyUISliderBase.h"

#include <functional>
#include <optional>
#include <string_view>

namespace game {

class CustomText;

// A slider for integers, created by LegacyUICreator::CreateRawImageSlider.
class LegacyUISliderRawImage : public LegacyUISliderBase {
public:
    using ValueChangedCallback = std::function<void(LegacyUISliderRawImage& sender)>;
    ValueChangedCallback valueChanged;

    // Sets the value, limited to the range. The callback is only called if the value changes.
    void SetValue(std::int32_t value) { SetValue(value, true); }
    void SetValue(std::int32_t value, bool sendCallback);
    void AddToValue(std::int64_t difference);
    std::int32_t GetValue() const { return _value; }
    void SetMin(std::int32_t min);
    void SetMax(std::int32_t max);
    void SetRange(std::int32_t min, std::int32_t max); // doesn't call valueChanged
    float GetMin() const { return static_cast<float>(_min); }
    float GetMax() const { return static_cast<float>(_max); }
    void SetStep(std::int32_t step) { _step = step; }
    std::int32_t GetStep() const { return _step; }
    void SetOrientation(LegacyUISliderOrientation orientation); // a vertical slider has its minimum at the bottom
    LegacyUISliderOrientation GetOrientation() const { return _orientation; }

    void SetThumbImage(const std::shared_ptr<const engine::Asset>& texture) { _thumbImage->SetImage(texture); }
    void SetTrackImage(const std::shared_ptr<const engine::Asset>& texture) { _trackImage->SetImage(texture); }
    void SetThumbUVPixel(std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height);
    void SetTrackUVPixel(std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height);
    void SetTrackNinePatch(float left, float top, float right, float bottom);
    void SetText(std::string_view left, std::string_view right); // sets the texts at both ends
    void SetTextColor(engine::Color color);
    void SetSelectCursor(bool selected);

    void NeedLayout() override;
    void OnWake() override;
    void OnPointerDown(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;

protected:
    bool StepTowards(engine::Vector2 point) override;
    void SetValueAt(engine::Vector2 fraction) override;
    virtual float GetThumbFraction() const; // position of the thumb, from 0 to 1

private:
    std::optional<LegacyUIRawImage> _thumbImage, _trackImage;
    std::int32_t _min = 0, _max = 10, _value = 0, _step = 1;
    LegacyUISliderOrientation _orientation = LegacyUISliderOrientation::Horizontal;
    engine::Ref<CustomText> _left, _right;
    bool _isInit = false; // whether a value has been set
};

// A slider that keys also move while it has the focus. If its range is empty, the thumb stays in the middle.
class LegacyUIEnableZeroRangeSliderRawImage final : public LegacyUISliderRawImage {
public:
    void OnUpdate() override;

protected:
    float GetThumbFraction() const override;
};

} // namespace game
