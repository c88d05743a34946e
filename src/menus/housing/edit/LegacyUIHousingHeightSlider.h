#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/button/LegacyUIRawImageRepeatButton.h"

#include <cstdint>
#include <functional>

namespace game {

class LegacyUISliderRawImage;
class Message;
enum class HousingEditGridType;

// Moves the grid's plane through the room. Its two buttons change the plane's orientation, and hide everything beyond
// it.
class LegacyUIHousingHeightSlider final : public LegacyUIObjectBase {
public:
    LegacyUIHousingHeightSlider(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                const Message& housingMessage);

    std::function<void(std::int32_t layer)> valueChanged; // called when the player moves the slider

    void SetGrid(HousingEditGridType type, std::int32_t layer, std::int32_t layerCount);
    void SetToggleState(bool enabled);
    bool GetPushedSwitch() const { return _gridSwitchButton.GetPushedFlag(); }
    bool GetPushedToggle() const { return _gridCullingToggle.GetPushedFlag(); }
    void Update(); // call once per frame
    void SetEnableControl(bool enabled) override;

private:
    struct Arrow {
        LegacyUIRawImageButton button;
        LegacyUIRawImageRepeatButton repeat;
    };

    Arrow CreateArrow(const LegacyUICreator& uiCreator, float y, float angle) const;
    LegacyUIRawImageButton CreateGridButton(const LegacyUICreator& uiCreator, float y, std::int32_t text) const;
    void ShowValue();

    const Message& _message;
    LegacyUIRawImage _baseImage;
    engine::Ref<LegacyUISliderRawImage> _slider;
    Arrow _up, _down;
    engine::Ref<CustomText> _titleText, _valueText, _highText, _lowText;
    LegacyUIRawImageButton _gridSwitchButton, _gridCullingToggle;
    std::int32_t _gridType = -1; // the HousingEditGridType of the displayed labels; -1 for none
};

} // namespace game
