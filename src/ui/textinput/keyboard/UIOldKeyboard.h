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

// A modal text input with the on-screen keyboard of the phone or the game, depending on the settings. The owner reads
// the result and destroys the element.
class UIOldKeyboard : public UIModal {
public:
    explicit UIOldKeyboard(UICanvas& canvas);

    // These are for when it is instantiated. Lengths are in half-width characters.
    void setEditLength(std::int32_t length);                                       // of the result
    void SetDisplayLength(std::int32_t length);                                    // of what the bar shows
    void AddInputText(const std::string& text);                                    // the text to begin with
    const std::optional<std::string>& getResultText() const { return resultText; } // none while the player types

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
