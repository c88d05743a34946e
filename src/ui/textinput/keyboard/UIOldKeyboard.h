#pragma once

#include "platform/device/SoftwareKeyboard.h"
#include "ui/panel/UIModal.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

namespace game {

class LegacyUIInputView;
class LegacyUITextField;
class UIWrapImage;

// A modal element for entering text with the on-screen keyboard of the phone or the client, depending on the settings.
// The owner has to read the result, and to destroy the element.
class UIOldKeyboard : public UIModal {
public:
    explicit UIOldKeyboard(UICanvas& canvas);

    // Call the setters before the keyboard is shown. Lengths are in half-width characters.
    void setEditLength(std::int32_t length);                                       // maximum length of the result
    void SetDisplayLength(std::int32_t length);                                    // length of the visible part
    void AddInputText(const std::string& text);                                    // sets the initial text
    const std::optional<std::string>& getResultText() const { return resultText; } // nullopt while the player is typing

    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;
    void destroyObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;
    void afterCalledSetSuspendOrSetDestroy(bool suspend) override;

private:
    static constexpr std::int32_t EditMaxLength = 30;

    void CloseKeyboard();
    void CallbackInputFieldReturned();

    std::shared_ptr<UIWrapImage> uiImageBack;
    engine::Ref<LegacyUIInputView> inputView;
    engine::Ref<LegacyUITextField> textField;
    SoftwareKeyboard keyboard;
    std::optional<std::string> resultText;
};

} // namespace game
