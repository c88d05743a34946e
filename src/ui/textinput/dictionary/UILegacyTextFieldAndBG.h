#pragma once

#include "ui/panel/UIBase.h"

#include <functional>
#include <string>
#include <string_view>

namespace game {

class LegacyUITextField;
class UIWrapButton;
class UIWrapImage;

// A text field with a background. It only displays text until the owner, which is notified of taps, attaches a
// keyboard.
class UILegacyTextFieldAndBG final : public UIBase {
public:
    explicit UILegacyTextFieldAndBG(UICanvas& canvas);

    std::function<void(LegacyUITextField& field)> OnClick;
    void SetOnReturn(std::function<void()> onReturn); // the keyboard's return key; once this is instantiated
    void SetPlaceholderText(std::string_view text);   // while there is no other; once this is instantiated, as the next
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
