#pragma once

#include "menus/casino/slot/SlotLight.h"

namespace game {

// The panel below the reels. It flashes at each touch, and indicates the result of a game by colours.
class CasinoSlotTypeA1PanelEffect {
public:
    enum class Flash { None = 0, Red = 1, Green = 2 };
    enum class Bright {
        None = 0,
        BlankBright = 1,
        ReplayBright = 2,
        BellBright = 3,
        CherryBright = 4,
        MellonBright = 5,
        BonusBright = 6,
        BonusBrightShort = 7,
    };

    CasinoSlotTypeA1PanelEffect() = default;
    explicit CasinoSlotTypeA1PanelEffect(engine::Transform& panel);

    void RequestFlash(Flash type);   // during another flash, the last request is queued
    void RequestBright(Bright type); // ignored until the previous request has finished
    void Update();                   // call once per frame

private:
    void UpdateFlash();
    void UpdateBright();
    void UpdatePulse(engine::Color color);
    void UpdateRainbow(float duration, float fade); // seconds

    SlotLight _light;
    Flash _flash = Flash::None, _nextFlash = Flash::None;
    Bright _bright = Bright::None;
    float _flashTime = 0, _brightTime = 0; // seconds
    enum class Pulse { Rise, Strong, Fall } _pulse = Pulse::Rise;
    float _hue = 0; // initial hue of the rainbow
};

} // namespace game
