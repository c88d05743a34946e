#pragma once

#include "ui/panel/UIBase.h"

#include <functional>
#include <string>
#include <string_view>

namespace game {

class LegacyUITextField;
class UIWrapButton;
class UIWrapImage;

// A text field with a background. It notifies its owner of taps, and only displays text until the owner attaches a
// keyboard.
class UILegacyTextFieldAndBG final : public UIBase {
public:
    explicit UILegacyTextFieldAndBG(UICanvas& canvas);

    std::function<void(LegacyUITextField& field)> OnClick;
    void SetOnReturn(std::function<void()> onReturn); // called for the return key; set it after instantiation
    void SetPlaceholderText(std::string_view text);   // shown if there is no text; set it after instantiation
    void SetText(std::string_view text);
    const std::string& GetText() const;
    void SetBGColor(engine::Color newColor);
    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void setSize(std::int32_t newWidth, std::int32_t newHeight) override;

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    std::shared_ptr<UIWrapImage> uiBG;
    std::shared_ptr<UIWrapButton> uiButton;
    engine::Ref<LegacyUITextField> uiTextField;
};

} // namespace game
