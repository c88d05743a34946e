/*
 * Shows a number beside an icon in the lower left of the screen and plays two effects, one flying
 * to the number and one on it. The position of this object is both the place of the text and the
 * destination of the flight. StartDiscard() stores the origin and resets the timer, and the
 * updates then move the effect along a straight line.
 */
#include "battle/ui/UIBattleDiscardCounter.h"

#include "battle/BattleResource.h"
#include "battle/ui/BattleScreenParts.h"
#include "engine/app/Time.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/HiddenChild.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/wrap/UIWrapEffect.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <algorithm>

namespace game {

UIBattleDiscardCounter::UIBattleDiscardCounter(UICanvas& canvas, const BattleResource& battleResource)
    : UIBase(canvas), _battleResource(battleResource) {}

void UIBattleDiscardCounter::createObjects() {
    Effect_Discard =
        AddHidden(*this, BattleScreenParts::CreateEffect(*uiCanvas, _battleResource.uiDiscardEffectResource));
    Effect_ResetDiscard =
        AddHidden(*this, BattleScreenParts::CreateEffect(*uiCanvas, _battleResource.uiResetDiscardEffectResource));
    uiDiscardIcon = addOptionalUIAndInstantiate(BattleScreenParts::CreateImage(*uiCanvas, {464, 0, 32, 32}));
    uiDiscardText = addUI<UIWrapText>();
    uiDiscardText->setColor(engine::Color32(41, 41, 41, 255));
    uiDiscardText->setAreaSize(60, 40);
    // Comes last because it moves the icon and the text created above.
    locateObjects();
}

void UIBattleDiscardCounter::locateObjects() {
    const std::int32_t left = UIGlobal::uiScreen->getLeftX(), bottom = UIGlobal::uiScreen->getBottomY();
    // Sets `x` and `y`, which the text below uses. An effect in flight turns to the new
    // destination after a change of screen size, since updateNormal() reads them each time.
    setPosition(left + 339, bottom - 15);
    uiDiscardIcon->setPosition(left + 304, bottom - 16);
    uiDiscardText->setPosition(x, y);
}

void UIBattleDiscardCounter::SetNumber(std::int32_t number) { uiDiscardText->setText(std::to_string(number)); }

// There is one effect object, so a new discard during a flight abandons that flight and starts
// again from the new origin.
void UIBattleDiscardCounter::StartDiscard(std::int32_t startX, std::int32_t startY) {
    _startX = startX;
    _startY = startY;
    discardEffectTime = 0;
    Effect_Discard->setPosition(startX, startY);
    Effect_Discard->setSuspendAndResume();
}

void UIBattleDiscardCounter::StartReset() {
    Effect_ResetDiscard->setPosition(x, y);
    Effect_ResetDiscard->setSuspendAndResume();
}

void UIBattleDiscardCounter::updateNormal() {
    // The time stops at FlightTime, which keeps the effect at the counter afterwards. From x 100
    // to x 340, after 0.25 of 0.5 seconds, `way` is 0.5 and the effect is at 220.
    discardEffectTime = std::min(discardEffectTime + engine::Time::GetDelta(), FlightTime);
    const float way = discardEffectTime / FlightTime;
    const auto go = [way](std::int32_t from, std::int32_t to) {
        return from + static_cast<std::int32_t>(static_cast<float>(to - from) * way);
    };
    Effect_Discard->setPosition(go(_startX, x), go(_startY, y));
}

} // namespace game
