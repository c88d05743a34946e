/*
 * Shows a character's chain count with a flash, its explanation and a time gauge. Each update
 * reads the target's current status: a changed count goes through SetChainCount, which refreshes
 * everything, while an unchanged one only redraws the gauge. The number held by
 * _uiImageNumberChain doubles as the record of the last count shown. The gauge is scaled by
 * _limitTimeMax, which SetChainCountAndStart takes from the status it is given.
 */
#include "battle/ui/UIBattleChain.h"

#include "battle/BattleStatus.h"
#include "battle/ui/BattleScreenParts.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "data/master/skill/MasterChainData.h"
#include "ui/panel/HiddenChild.h"
#include "ui/panel/UIOptFuncs.h"
#include "ui/panel/menu/UIImageNumber.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <algorithm>

namespace game {

UIBattleChain::UIBattleChain(UICanvas& canvas) : UIBase(canvas) {
    setSize(WIDTH, HEIGHT);
    setOpenCloseAnimation(MOVE_SCREEN_OUT_SIDE);
}

void UIBattleChain::createObjects() {
    _uiImageBG = BattleScreenParts::CreateImage(
        *uiCanvas, {.x = 184, .y = 328, .width = 48, .height = 40, .left = 16, .right = 24}, WIDTH, HEIGHT);
    addOptionalUIAndInstantiate(_uiImageBG);
    _uiImageBG->setScale(-1, 1, true); // mirrored, to fade out on the other side
    _uiImageChain = addOptionalUIAndInstantiate(BattleScreenParts::CreateImage(
        *uiCanvas, {.x = 176, .y = 288, .width = 152, .height = 32, .sheet = UIResource::COMMON_LOCALIZE_2}));
    _uiLimitTimeGauge =
        addOptionalUIAndInstantiate(BattleScreenParts::CreateImage(*uiCanvas, {144, 168, LimitTimeGaugeSize, 16}));
    const auto createNumber = [this](UIImageNumber::TYPE type) {
        auto number = std::make_shared<UIImageNumber>(*uiCanvas);
        number->setType(type);
        number->setDigitMax(2);
        number->setDrawLeftSideZero(false, false);
        return number;
    };
    _uiImageNumberChain = addOptionalUIAndInstantiate(createNumber(UIImageNumber::CHAIN));
    _uiImageNumberChain->setDrawZoom(1.5f);
    _uiImageNumberChainShine = createNumber(UIImageNumber::CHAIN_SHINE);
    _uiImageNumberChainShine->setOpenCloseAnimation(FADE, EXPAND);
    auto autoClose = std::make_unique<UIOptFuncAutoDestroy>(*_uiImageNumberChainShine);
    // The shine is suspended rather than destroyed when its time is up, because SetChainCount
    // starts the same object again.
    autoClose->setLifeTime(0, UIOptFuncAutoDestroy::SUSPEND);
    _uiImageNumberChainShine->addOptionalfunction(std::move(autoClose));
    AddHidden(*this, _uiImageNumberChainShine);
    _uiImageNumberChainShine->setDrawZoom(1.5f);
    _uiTextChainExplanation = addUI<UIWrapText>();
    _uiTextChainExplanation->setColor(engine::Color32(217, 217, 217, 255));
    _uiTextChainExplanation->setOutLine(true);
    _uiTextChainExplanation->setOutLineColor(engine::Color::Black());
    _uiTextChainExplanation->setAnchor(POSX::LEFT, POSY::TOP);
}

// Returns a pointer into the target's own battle data, or null if the target is gone or has no
// battle context. Callers fetch it anew each time instead of storing it, as the context may go
// away.
const BattleChainStatus* UIBattleChain::GetTargetStatus() const {
    return !Character::IsNullOrDestroy(_target) && _target->battleContext
               ? &_target->battleContext->battleStatus->chainStatus
               : nullptr;
}

void UIBattleChain::SetTargetChainStatus(const std::shared_ptr<Character>& character) {
    _target = character;
    if (const BattleChainStatus* status = GetTargetStatus())
        SetChainCount(*status);
    else
        setSuspendImmediately();
}

void UIBattleChain::SetChainCountAndStart(const BattleChainStatus& targetChain) {
    // Has to precede SetChainCount, which redraws the gauge against this maximum.
    _limitTimeMax = targetChain.chainLimitTime;
    // At chainMax the count stays the same when the chain restarts, so the second test lets the
    // flash replay there too.
    if (targetChain.chainCount != _uiImageNumberChain->getNumber() || targetChain.chainCount == targetChain.chainMax)
        SetChainCount(targetChain);
}

void UIBattleChain::SetChainCount(const BattleChainStatus& targetChain) {
    // The numbers are stored even when the count is zero, so the comparison in updateNormal
    // doesn't take the same value for a change again.
    _uiImageNumberChain->setNumber(targetChain.chainCount);
    _uiImageNumberChainShine->setNumber(targetChain.chainCount);
    if (targetChain.chainCount == 0)
        return setSuspendImmediately();
    resume();
    _uiImageNumberChainShine->setSuspendAndResume();
    _uiTextChainExplanation->setText(targetChain.chainData ? targetChain.chainData->explanation : "");
    UpdateLimitTimeGauge(targetChain);
}

// The gauge empties, or fills if the chain grows automatically.
void UIBattleChain::UpdateLimitTimeGauge(const BattleChainStatus& targetChain) {
    // Without a positive maximum the ratio is 1, which avoids a division by zero; the clamp covers
    // a limit time above the stored maximum. With 1.5 left of 6 the ratio is 0.25, giving a length
    // of 76, or 228 if the chain increases.
    const float rest = _limitTimeMax > 0 ? std::clamp(targetChain.chainLimitTime / _limitTimeMax, 0.f, 1.f) : 1;
    const auto length = static_cast<std::int32_t>(LimitTimeGaugeSize * (targetChain.increase ? 1 - rest : rest));
    _uiLimitTimeGauge->setSize(length, 16);
    // The texture area is cut to the same length, so the picture is cropped rather than squeezed.
    _uiLimitTimeGauge->setUVPixel(144, 168, length, 16);
    // Adding half the length to the center keeps the left edge at 147 left of the widget's center
    // while the gauge changes length.
    _uiLimitTimeGauge->setPosition(x + animationOffsetX + length / 2 - 147, y - 3);
}

void UIBattleChain::updateNormal() {
    const BattleChainStatus* status = GetTargetStatus();
    if (!status)
        return setSuspendImmediately();
    // Also catches count changes that were not announced through SetChainCountAndStart; the gauge
    // then keeps its earlier maximum.
    if (status->chainCount != _uiImageNumberChain->getNumber())
        SetChainCount(*status);
    else
        UpdateLimitTimeGauge(*status);
}

void UIBattleChain::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    const std::int32_t seenX = x + animationOffsetX;
    _uiImageBG->setPosition(seenX, y);
    // Uses the same formula as UpdateLimitTimeGauge; the two must stay in step or the gauge jumps
    // when the widget moves.
    _uiLimitTimeGauge->setPosition(seenX + _uiLimitTimeGauge->getWidth() / 2 - 147, y - 3);
    _uiImageChain->setPosition(seenX - 64, y - 31);
    _uiImageNumberChain->setPosition(seenX + 78, y - 44);
    _uiImageNumberChainShine->setPosition(seenX + 78, y - 44);
    _uiTextChainExplanation->setPosition(seenX - 160, y + 22);
}

void UIBattleChain::setAnimationOffsetPosition(std::int32_t offsetX, std::int32_t offsetY) {
    UIBase::setAnimationOffsetPosition(offsetX, offsetY);
    // The parts add the animation offset themselves, so they have to be placed again at the
    // unchanged x and y whenever it changes.
    setPosition(x, y);
}

} // namespace game
