/*
 * Colours one panel light with two independent effects: short red or green flashes, and longer
 * pulses or a rainbow that show a result. Requests store the wanted effect, and Update advances
 * both by unscaled time. Both write to the same light, and the bright effect runs second, so its
 * colour replaces that of a flash in the same frame.
 */
#include "menus/casino/slot/CasinoSlotTypeA1PanelEffect.h"

#include "data/rules/casino/SlotUtility.h"
#include "engine/app/Time.h"
#include "engine/scene/Transform.h"
#include "platform/material/ColorExtension.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

namespace game {
namespace {

constexpr float panelFullTurn = 2 * std::numbers::pi_v<float>;

} // namespace

CasinoSlotTypeA1PanelEffect::CasinoSlotTypeA1PanelEffect(engine::Transform& panel)
    : _light(panel, SlotUtility::White) {}

// A request takes the running slot if that is free, otherwise the single waiting slot, where a
// later one overwrites it.
void CasinoSlotTypeA1PanelEffect::RequestFlash(Flash type) { (_flash == Flash::None ? _flash : _nextFlash) = type; }

void CasinoSlotTypeA1PanelEffect::RequestBright(Bright type) {
    if (_bright != Bright::None)
        return;
    _bright = type;
    _brightTime = 0;
    _pulse = Pulse::Rise;
    // RGBToHSV returns the hue in r. UpdateRainbow starts from it.
    _hue = ColorExtension::RGBToHSV(_light.GetColor()).r;
}

void CasinoSlotTypeA1PanelEffect::Update() {
    UpdateFlash();
    UpdateBright();
}

void CasinoSlotTypeA1PanelEffect::UpdateFlash() {
    constexpr float flashTime = 0.5f; // seconds
    if (_flash == Flash::None)
        return;
    _flashTime += engine::Time::GetUnscaledDelta();
    // One sine wave lasts 0.5 s and its negative half is cut off: the colour peaks at 0.125 s and
    // is gone at 0.25 s. The white rest separates queued flashes.
    const float weight = std::max(std::sin(std::min(2 * _flashTime, 1.f) * panelFullTurn), 0.f);
    _light.SetColor(
        Lerp(engine::Color(SlotUtility::White), _flash == Flash::Red ? SlotUtility::Red : SlotUtility::Green, weight));
    if (_flashTime < flashTime)
        return;
    _flash = std::exchange(_nextFlash, Flash::None);
    _flashTime = 0;
}

void CasinoSlotTypeA1PanelEffect::UpdateBright() {
    _brightTime += engine::Time::GetUnscaledDelta();
    switch (_bright) {
        case Bright::None:
            return;
        case Bright::BlankBright:
            return UpdatePulse(SlotUtility::Gray);
        case Bright::ReplayBright:
            return UpdatePulse(SlotUtility::Blue);
        case Bright::BellBright:
            return UpdatePulse(SlotUtility::Yellow);
        case Bright::CherryBright:
            return UpdatePulse(SlotUtility::Red);
        case Bright::MellonBright:
            return UpdatePulse(SlotUtility::Green);
        case Bright::BonusBright:
            return UpdateRainbow(4, 1);
        case Bright::BonusBrightShort:
            return UpdateRainbow(2, 0.5f);
    }
}

// Rise follows the wave from white until it exceeds 0.5, at about 0.083 s. In Strong, the weight
// swings between 0.5 and 1. After 1 s, Fall waits until the wave is at most 0.2. A new phase
// affects the colour from the next frame.
void CasinoSlotTypeA1PanelEffect::UpdatePulse(engine::Color color) {
    constexpr float endTime = 1, weakest = 0.2f; // seconds, and the alpha below which the light is invisible
    const float wave = std::abs(std::sin(panelFullTurn * _brightTime));
    _light.SetColor(
        Lerp(engine::Color(SlotUtility::White), color, _pulse == Pulse::Strong ? 0.5f + 0.5f * wave : wave));
    if (_pulse == Pulse::Rise && wave > 0.5f) {
        _pulse = Pulse::Strong;
    } else if (_pulse == Pulse::Strong && _brightTime >= endTime) {
        _pulse = Pulse::Fall;
    } else if (_pulse == Pulse::Fall && wave <= weakest) {
        // Up to 0.2 of the tint is left at this point, and this effect will not draw again, so it
        // is removed here.
        _light.SetColor(SlotUtility::White);
        _bright = Bright::None;
    }
}

void CasinoSlotTypeA1PanelEffect::UpdateRainbow(float duration, float fade) {
    constexpr float rounds = 4, saturation = 0.8f;
    // Four rounds end on the initial hue. From 0.25, after 1.5 s of 4, the sum is 1.75, and the
    // fraction taken below makes it 0.75.
    const float hue = _hue + rounds * std::min(_brightTime / duration, 1.f),
                white = std::clamp((_brightTime - duration) / fade, 0.f, 1.f);
    _light.SetColor(
        Lerp(ColorExtension::HSVToRGB(hue - std::floor(hue), saturation, 1), engine::Color(SlotUtility::White), white));
    if (white >= 1)
        _bright = Bright::None;
}

} // namespace game
