#pragma once

#include "ui/panel/UIBase.h"

#include <memory>

namespace game {

class UIWrapImage;

// Fades the screen to a colour and back.
//
//     _fade->FadeOut();
//     ... // each frame
//     if (!_fade->IsPlaying())
class UIFade : public UIBase {
public:
    static constexpr float FadeDuration = 0.3f; // seconds

    explicit UIFade(UICanvas& canvas);

    void FadeOut(float duration = FadeDuration); // fades to black
    void FadeIn(float duration = FadeDuration);
    void ColorTo(float duration, engine::Color newColor);
    // Functions that change the colour immediately.
    void ForceFadeOut();
    void ForceFadeIn();
    void ForceWhiteOut();
    void Finish(); // ends the fade immediately, with its target colour
    void Stop();   // ends the fade; keeps the current colour, unless the target is transparent
    bool IsPlaying() const { return step != Step::None; }
    bool IsFade() const { return state != State::None; } // whether the screen is fading or faded out

    void CalledChangedScreenSize() override;

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    enum class Step { None = 0, Start = 1, Update = 2 };
    enum class State : std::uint8_t { None = 0, FadeOut = 1, FadeIn = 2, FadeOutEnd = 3 };

    void Cover(engine::Color newColor);

    std::shared_ptr<UIWrapImage> UIImageFade;
    float duration = 0, elapsed = 0;
    Step step = Step::None;
    engine::Color fromColor, toColor;
    State state = State::None;
};

} // namespace game
