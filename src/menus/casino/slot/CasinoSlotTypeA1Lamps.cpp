/*
 * Drives three light effects of the slot machine: a lamp that switches between lit and dark, a
 * glow that fades in and out, and blinking lights over the symbols of a win. The static functions
 * turn the symbols in the windows into a line, and the line into one spot per reel; Play places
 * the lights at those spots and Update animates them. Both animated effects run on unscaled time
 * and deactivate their lights once they have finished.
 */
#include "menus/casino/slot/CasinoSlotTypeA1Lamps.h"

#include "engine/app/Time.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace game {
namespace {

using SlotLine = CasinoSlotTypeA1WheelEffect::LineType;
using SlotSpot = CasinoSlotTypeA1WheelEffect::SpotType;

constexpr engine::Color32 darkSlotLamp{10, 10, 10, 255};

} // namespace

CasinoSlotTypeA1BonusLamp::CasinoSlotTypeA1BonusLamp(engine::Transform& lamp) : _light(lamp, darkSlotLamp) {}

void CasinoSlotTypeA1BonusLamp::SetIsFlush(bool isOn) {
    _light.SetColor(isOn ? SlotUtility::White : darkSlotLamp);
    if (engine::Transform* const lamp = _light.GetPart())
        lamp->SetLocalEulerAngles({0, isOn ? 180.f : 0.f, 0}); // the lit side is at the back
}

CasinoSlotTypeA1BonusPostEffect::CasinoSlotTypeA1BonusPostEffect(engine::Transform& glow)
    : _light(glow, engine::Color{1, 1, 1, 0}) {
    _light.SetActive(false);
}

void CasinoSlotTypeA1BonusPostEffect::Update() {
    constexpr float animationTime = 1.2f; // seconds
    const float goal = _isOn ? 1 : 0, step = engine::Time::GetUnscaledDelta() / animationTime;
    // The exact comparison works because the clamp below ends at precisely 0 or 1.
    if (_alpha == goal)
        return;
    // Going on from the current alpha lets a Stop during the fade-in reverse it without a jump. A
    // frame of 0.03 s gives a step of 0.025, so a whole fade takes 40 frames.
    _alpha = std::clamp(_alpha + (_isOn ? step : -step), 0.f, 1.f);
    _light.SetColor({1, 1, 1, _alpha});
    _light.SetActive(_alpha > 0);
}

// The reels turn downwards, so the first symbol of a window is in the bottom row.
SlotLine CasinoSlotTypeA1WheelEffect::GetLineType(const SlotUtility::Windows& windows) {
    const auto& [left, center, right] = windows;
    constexpr std::array rows{SlotLine::ParallelBottom, SlotLine::ParallelMiddle, SlotLine::ParallelTop};
    // Horizontal lines come before diagonals, and lower rows before higher ones, so windows with
    // several complete lines yield the first in this order.
    for (std::size_t row = 0; row < rows.size(); ++row)
        if (left[row] == center[row] && center[row] == right[row])
            return rows[row];
    if (left[0] == center[1] && center[1] == right[2])
        return SlotLine::DiagonalRightUp;
    if (left[2] == center[1] && center[1] == right[0])
        return SlotLine::DiagonalRightDown;
    return SlotLine::None;
}

CasinoSlotTypeA1WheelEffect::Spots CasinoSlotTypeA1WheelEffect::GetSpots(LineType line) {
    switch (line) {
        case SlotLine::ParallelTop:
            return {SlotSpot::Top, SlotSpot::Top, SlotSpot::Top};
        case SlotLine::ParallelMiddle:
            return {SlotSpot::Middle, SlotSpot::Middle, SlotSpot::Middle};
        case SlotLine::ParallelBottom:
            return {SlotSpot::Bottom, SlotSpot::Bottom, SlotSpot::Bottom};
        case SlotLine::DiagonalRightUp:
            return {SlotSpot::Bottom, SlotSpot::Middle, SlotSpot::Top};
        case SlotLine::DiagonalRightDown:
            return {SlotSpot::Top, SlotSpot::Middle, SlotSpot::Bottom};
        case SlotLine::None:
            break;
    }
    return {};
}

// A cherry counts on the left reel alone, so the other two spots stay None. With no cherry in the
// window the result is empty, and Play ignores it.
CasinoSlotTypeA1WheelEffect::Spots CasinoSlotTypeA1WheelEffect::GetCherrySpots(const SlotUtility::Window& left) {
    constexpr std::array rows{SlotSpot::Bottom, SlotSpot::Middle, SlotSpot::Top};
    for (std::size_t row = 0; row < rows.size(); ++row)
        if (left[row] == SlotUtility::Pattern::Cherry)
            return {rows[row], SlotSpot::None, SlotSpot::None};
    return {};
}

CasinoSlotTypeA1WheelEffect::CasinoSlotTypeA1WheelEffect(engine::Transform& lights) : _light(lights) {
    _light.SetActive(false);
}

void CasinoSlotTypeA1WheelEffect::Play(const Spots& spots) {
    // Indexed by the value of SpotType. The entry for None is a filler, as that light is hidden.
    constexpr std::array<engine::Vector2, 4> places{{{}, {1.485f, 0.293f}, {1.354f, 0.379f}, {1.228f, 0.463f}}};
    engine::Transform* const lights = _light.GetPart();
    if (!lights || _isPlaying || spots == Spots{})
        return;
    for (std::size_t i = 0; i < spots.size(); ++i) {
        engine::Transform& light = lights->GetChild(static_cast<int>(i));
        const engine::Vector2 place = places[static_cast<std::size_t>(spots[i])];
        light.GetObject().SetActive(spots[i] != SlotSpot::None);
        // x is kept as the scene has it; the pair supplies the local y and z of the chosen row.
        light.SetLocalPosition({light.GetLocalPosition().x, place.x, place.y});
    }
    _isPlaying = true;
    _time = 0;
    _light.SetActive(true);
}

void CasinoSlotTypeA1WheelEffect::Update() {
    constexpr float animationTime = 1, flushCount = 2, alphaMax = 0.5f;
    if (!_isPlaying)
        return;
    _time += engine::Time::GetUnscaledDelta();
    _isPlaying = _time < animationTime;
    // The absolute value turns the two sine waves into four blinks per second: alpha is 0.5 at
    // 0.125 s and back to 0 at 0.25 s.
    _light.SetColor({1, 1, 1, std::abs(std::sin(_time * 2 * std::numbers::pi_v<float> * flushCount)) * alphaMax});
    _light.SetActive(_isPlaying);
}

} // namespace game
