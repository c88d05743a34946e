#pragma once

#include "platform/device/SoftwareKeyboard.h"
#include "ui/panel/UIControllable.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

namespace game {

class UIWrapImage;

// Lets the player type a line of text with the phone's keyboard. Nothing else takes input until the text is there; its
// owner then takes it and destroys the element.
class UIOldKeyboard : public UIControllable {
public:
    explicit UIOldKeyboard(UICanvas& canvas);

    void setEditLength(std::int32_t length) { editLength = length; } // of the result, in half-width characters
    void AddInputText(const std::string& text);                      // to go on from, once it is instantiated
    const std::optional<std::string>& getResultText() const { return resultText; } // none while the player types

    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;
    void afterCalledSetSuspendOrSetDestroy(bool suspend) override;

private:
    static constexpr std::int32_t EditMaxLength = 30;

    std::shared_ptr<UIWrapImage> uiImageBack;
    SoftwareKeyboard keyboard;
    std::int32_t editLength = EditMaxLength;
    std::optional<std::string> resultText;
};

} // namespace game
