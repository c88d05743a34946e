/*
 * Arranges four element icons in a circle and turns it so that the target's element is on top,
 * where a highlighted mark covers it. SetTarget() stores the index of the element and runs
 * setPosition() again, which does the turning. ShowUsed() puts a second mark on the icon of a used
 * element, and the next update starts closing it. Elements outside the circle have index -1 and
 * get no mark.
 */
#include "battle/ui/UIBattleElementCompass.h"

#include "battle/ui/BattleScreenParts.h"
#include "core/const/BattleTypes.h"
#include "ui/panel/HiddenChild.h"
#include "ui/panel/wrap/UIWrapImage.h"

namespace game {
namespace {

constexpr struct {
    std::int32_t x, y;
} kElementPlaces[] = {{0, -28}, {-28, 0}, {0, 28}, {28, 0}}; // counterclockwise, from the top

// Relies on the enumerators from Fire to Wind being consecutive, so that they give the indices 0
// to 3.
std::int32_t GetCompassElement(ElementalType element) {
    return element >= ElementalType::Fire && element <= ElementalType::Wind
               ? static_cast<std::int32_t>(element) - static_cast<std::int32_t>(ElementalType::Fire)
               : -1;
}

// Expects an index from 0 to 3; callers sort out -1 first.
SheetPart GetElementMark(std::int32_t element) { return {144 + 32 * element, 400, 32, 32}; }

} // namespace

void UIBattleElementCompass::createObjects() {
    for (std::int32_t i = 0; i < ElementMax; ++i) {
        const auto place = static_cast<std::size_t>(i);
        uiElementHints[place] =
            addOptionalUIAndInstantiate(BattleScreenParts::CreateImage(*uiCanvas, {144 + 32 * i, 368, 32, 32}));
        uiElementHintArrows[place] =
            addOptionalUIAndInstantiate(BattleScreenParts::CreateImage(*uiCanvas, {496, 0, 16, 16}));
        uiElementHintArrows[place]->setRotation(0, 0, static_cast<float>(90 * i));
    }
    uiEnemyElement = AddHidden(*this, BattleScreenParts::CreateImage(*uiCanvas, GetElementMark(0)));
    uiElementPlayerUse = BattleScreenParts::CreateImage(*uiCanvas, GetElementMark(0));
    // The marker appears at once and expands while it closes.
    uiElementPlayerUse->setOpenCloseAnimation(NONE, EXPAND);
    AddHidden(*this, uiElementPlayerUse);
}

void UIBattleElementCompass::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    const std::int32_t top = _target == -1 ? 0 : _target;
    for (std::int32_t i = 0; i < ElementMax; ++i) {
        // With target 2, icon 2 goes to place 0 at the top, icon 3 to the left, icon 0 to the
        // bottom and icon 1 to the right. Adding ElementMax keeps the dividend from becoming
        // negative.
        const auto [offsetX, offsetY] = kElementPlaces[(i - top + ElementMax) % ElementMax];
        uiElementHints[static_cast<std::size_t>(i)]->setPosition(x + offsetX, y + offsetY);
        // The arrows don't turn with the target. They keep to the corners, counterclockwise from
        // the upper right, matching their rotation in steps of 90 degrees.
        const bool isLeft = i == 1 || i == 2, isUp = i < 2;
        uiElementHintArrows[static_cast<std::size_t>(i)]->setPosition(x + (isLeft ? -19 : 19), y + (isUp ? -19 : 19));
    }
    if (_target != -1)
        uiEnemyElement->setPosition(x + kElementPlaces[0].x, y + kElementPlaces[0].y);
}

void UIBattleElementCompass::SetTarget(ElementalType element) {
    _target = GetCompassElement(element);
    if (_target != -1)
        BattleScreenParts::SetPart(*uiEnemyElement, GetElementMark(_target));
    // While the compass is hidden the mark stays hidden too; afterInstantiateOrResume() shows it
    // later.
    uiEnemyElement->resumeOrSuspend(_target != -1 && !getSuspendFlag());
    setPosition(x, y);
}

void UIBattleElementCompass::ShowUsed(ElementalType element) {
    const std::int32_t used = GetCompassElement(element);
    if (used == -1)
        return uiElementPlayerUse->setSuspend();
    // Reads the icon's current position, so the marker fits the circle as it is turned now.
    const UIWrapImage& icon = *uiElementHints[static_cast<std::size_t>(used)];
    uiElementPlayerUse->setPosition(icon.getX(), icon.getY());
    BattleScreenParts::SetPart(*uiElementPlayerUse, GetElementMark(used));
    uiElementPlayerUse->resume();
}

void UIBattleElementCompass::SetBlink(float alpha) { uiEnemyElement->setAlphaColor(alpha); }
// Starts the closing animation of the marker in the frame after `ShowUsed()`.
void UIBattleElementCompass::updateNormal() { uiElementPlayerUse->setSuspend(); }

void UIBattleElementCompass::afterInstantiateOrResume(bool instantiate) {
    UIBase::afterInstantiateOrResume(instantiate);
    if (_target != -1)
        uiEnemyElement->resume();
}

} // namespace game
