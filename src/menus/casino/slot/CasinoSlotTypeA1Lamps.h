#pragma once

#include "data/rules/casino/SlotUtility.h"
#include "menus/casino/slot/SlotLight.h"

#include <array>
#include <memory>

namespace game {

// A lamp that indicates a bonus win.
class CasinoSlotTypeA1BonusLamp {
public:
    CasinoSlotTypeA1BonusLamp() = default;
    explicit CasinoSlotTypeA1BonusLamp(engine::Transform& lamp);
    void SetIsFlush(bool isOn);

private:
    SlotLight _light;
};

// A glow around the machine during a bonus.
class CasinoSlotTypeA1BonusPostEffect {
public:
    CasinoSlotTypeA1BonusPostEffect() = default;
    explicit CasinoSlotTypeA1BonusPostEffect(engine::Transform& glow);
    void Play() { _isOn = true; }
    void Stop() { _isOn = false; }
    void Update(); // call once per frame

private:
    SlotLight _light;
    bool _isOn = false;
    float _alpha = 0;
};

// Lights over the winning symbols, one per reel.
class CasinoSlotTypeA1WheelEffect {
public:
    enum class LineType {
        None = 0,
        ParallelTop = 1,
        ParallelMiddle = 2,
        ParallelBottom = 3,
        DiagonalRightUp = 4,
        DiagonalRightDown = 5,
    };
    enum class SpotType { None = 0, Top = 1, Middle = 2, Bottom = 3 };
    using Spots = std::array<SpotType, SlotUtility::WheelNum>;

    static LineType GetLineType(const SlotUtility::Windows& windows); // the first complete line, or None
    static Spots GetSpots(LineType line);
    static Spots GetCherrySpots(const SlotUtility::Window& left);

    CasinoSlotTypeA1WheelEffect() = default;
    explicit CasinoSlotTypeA1WheelEffect(engine::Transform& lights);
    void Play(const Spots& spots); // does nothing while the lights are already animated
    void Update();                 // call once per frame

private:
    SlotLight _light;
    bool _isPlaying = false;
    float _time = 0; // seconds
};

} // namespace game
