#pragma once

#include "ui/menuwidgets/settings/UIConfigEachSetting.h"
#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <functional>
#include <memory>
#include <string_view>
#include <vector>

namespace game {

class LegacyUISliderRawImage;

// A panel that changes one setting, with a column of buttons or a slider. The owner calls Update once a frame.
class LegacyUIConfigPopupMenu final : public LegacyUIObjectBase {
public:
    static constexpr float PopupWidth = 220, PopupSliderHeight = 400;
    static constexpr float ButtonWidth = 200, ButtonHeight = 64;

    enum class ConfigType : std::int32_t { Button = 0, Slider = 1 };

    LegacyUIConfigPopupMenu(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    std::function<void(std::int32_t value, UIConfigEachSetting& setting)> onConfigValueChange;

    void SetConfigSetting(UIConfigEachSetting& setting) { _configSetting = &setting; }
    void SetTitle(std::string_view text);
    void SetConfigType(ConfigType type);
    void CalculateSize(); // call this after adding all buttons
    void SetSize(float width, float height) override;

    void DeleteAllCommandButton();
    void AddCommandButton(std::string_view caption);
    void SetSelectedIndex(std::int32_t index);
    void SelectIndex(std::int32_t index); // has the same effect as tapping the button

    void SetSliderLevel(std::int32_t min, std::int32_t max);
    void SetSliderValue(std::int32_t value);
    void SetSliderText(std::string_view min, std::string_view max);

    void Update();
    void SetEnabled(bool enabled);

private:
    void Report(std::int32_t value);

    const LegacyUICreator& _uiCreator;
    LegacyUIRawImage _baseImage;
    engine::Ref<CustomText> _titleText;
    ConfigType _configType = ConfigType::Button;
    UIConfigEachSetting* _configSetting = nullptr;
    std::vector<std::unique_ptr<LegacyUIRawImageButton>> _uiButtonList; // can contain unused buttons
    std::size_t _buttonCount = 0;
    std::int32_t _selectedIndex = 0;
    engine::Ref<LegacyUISliderRawImage> _slider;
};

// A window beside the LegacyUIConfigPopupMenu that describes the setting.
class LegacyUIConfigMessageWindow final : public LegacyUIObjectBase {
public:
    static constexpr float Width = 312, Height = 512;

    LegacyUIConfigMessageWindow(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetText(std::string_view text);

private:
    LegacyUIRawImage _baseImage;
    engine::Ref<CustomText> _messageText;
};

} // namespace game
