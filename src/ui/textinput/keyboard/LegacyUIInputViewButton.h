#pragma once

#include "ui/widgets/LegacyUIControl.h"

#include <string>
#include <string_view>

namespace game {

class CustomText;

enum class LegacyUIInputViewButtonType {
    Normal = 0,
    Special = 1,
    Guide = 2,
    Return = 3,
    Backspace = 4,
    Keyboard = 5,
    Shift1 = 6, // shift is off; Shift2: on for one character; Shift3: locked
    Shift2 = 7,
    Shift3 = 8,
    Left = 9,
    Right = 10,
    Space = 11,
    Conversion = 12,
    Send = 13,
};

// A key of the on-screen keyboard, or the enlarged preview above one. Its view tag is the key code.
class LegacyUIInputViewButton : public LegacyUIControl {
public:
    const std::string& GetTitle() const;
    void SetTitle(std::string_view title);
    void SetTitleColor(engine::Color color);
    void SetButtonType(LegacyUIInputViewButtonType type);
    void SetGuideEnabled(bool enabled) { _guideEnabled = enabled; } // whether a press shows an enlarged preview
    bool IsGuideEnabled() const { return _guideEnabled; }
    void Place(engine::Vector2 position, engine::Vector2 size); // also shows the key

    void NeedLayout() override;
    void OnWake() override { NeedLayout(); }

private:
    CustomText& GetText() const;

    LegacyUIInputViewButtonType _buttonType = LegacyUIInputViewButtonType::Normal;
    bool _guideEnabled = false;
};

} // namespace game
