#pragma once

#include "ui/widgets/LegacyUIView.h"

#include <string_view>

namespace game {

class CustomText;

// A line of help text. If it is too wide for the screen, it scrolls after a delay.
class LegacyUICharacterCreateHelp final : public LegacyUIView {
public:
    static constexpr float ScrollDelay = 2;   // seconds
    static constexpr float ScrollSpeed = 120; // virtual pixels per second

    void SetText(std::string_view text);
    void Restart() { _scrollDelay = ScrollDelay; }
    void SetMargin(float marginLeftX, float marginRightX); // space to keep free at both ends
    float GetWidth() const;                                // width of the displayed text

    void OnWake() override;
    void OnUpdate() override;

private:
    engine::Ref<CustomText> _text;
    float _scrollDelay = ScrollDelay;
    float _marginLeftX = 0, _marginRightX = 0;
};

} // namespace game
