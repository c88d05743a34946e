/*
 * Draws a small panel with a level number and a gauge that fills from the old to the new
 * experience, plus two pictures for a level-up. showExp and showLevelUp only store values and
 * restart the timer; they don't open the panel. Its owner polls isShowExp, then resumes and
 * positions it, after which updateNormal animates the gauge and closes the panel when the time is
 * up.
 */
#include "field/hud/nameplate/UIBattlePlayerStatusExp.h"

#include "engine/app/Time.h"
#include "field/info/ExpTargetList.h"
#include "platform/math/MathHelper.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/menu/UIGauge.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <algorithm>

namespace game {

UIBattlePlayerStatusExp::UIBattlePlayerStatusExp(UICanvas& canvas) : UIBase(canvas) {
    setSize(160, 60);
    setOpenCloseAnimation(FADE);
}

void UIBattlePlayerStatusExp::createObjects() {
    const auto pictures = UIResource::getResource(UIResource::COMMON_LOCALIZE_2);
    uiImageBase = addUI<UIWrapImage>();
    uiImageBase->setImage(pictures);
    uiImageBase->setUVPixel(512, 101, 160, 64);
    uiImageBase->setSize(width, height);
    uiTextLevel = addUI<UIWrapText>();
    uiTextLevel->setColor(engine::Color::White());
    uiGauge = std::make_shared<UIGauge>(*uiCanvas);
    uiGauge->setGaugeType(UIGauge::BASE_EXP_ON_STATUS);
    uiGauge->setSize(112, 8);
    addOptionalUIAndInstantiate(uiGauge);
    const auto createNotice = [&](OPEN_CLOSE_ANIMATION closing, float time) {
        const auto image = addUI<UIWrapImage>();
        image->setImage(pictures);
        image->setUVPixel(672, 104, 144, 40);
        image->setSize(144, 40);
        image->setOpenCloseAnimation(FADE, closing);
        image->setIndependentResumeFlag(true);
        // The notices start suspended, and afterInstantiateOrResume opens them when a level-up is
        // pending.
        image->setSuspendImmediately();
        return Notice{image, time};
    };
    uiImageNotification = createNotice(EXPAND, 3);
    uiImageNotificationShine = createNotice(FADE, 0.5f);
}

// Needs the objects from createObjects, which it dereferences.
void UIBattlePlayerStatusExp::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    const std::int32_t left = getLeftX(), top = getTopY();
    uiImageBase->setPosition(newX, newY);
    uiTextLevel->setPosition(left + 30, top + 35);
    // The position is the gauge's centre: 56 and 4 are half of its size of 112 by 8, so its corner
    // is at (40, 48) within the panel.
    uiGauge->setPosition(left + 40 + 56, top + 48 + 4);
    uiImageNotification.image->setPosition(left + 80, top + 92);
    uiImageNotificationShine.image->setPosition(left + 80, top + 92);
}

void UIBattlePlayerStatusExp::showExp(const ExpTarget& gain) {
    // After a level change the old experience belongs to another level, so the gauge starts empty.
    // Going from level 4 to 5 with 50 of 200 points fills it from 0 to 25 percent.
    const std::int32_t previous = gain.prevBaseLevel == gain.nextBaseLevel ? gain.prevBaseExp : 0;
    // A requirement of 0 would be a division by zero, so the gauge then stays empty.
    const bool hasNext = gain.nextBaseNextExp != 0;
    startBaseExpPercentage = hasNext ? MathHelper::Percent(previous, gain.nextBaseNextExp) : 0;
    endBaseExpPercentage = hasNext ? MathHelper::Percent(gain.nextBaseExp, gain.nextBaseNextExp) : 0;
    uiTextLevel->setText(std::to_string(gain.nextBaseLevel));
    showStartTime = engine::Time::Get();
    // Discards an earlier level-up, so showLevelUp has to be called after showExp for the same
    // gain.
    drawLevelUp = false;
}

void UIBattlePlayerStatusExp::showLevelUp() {
    showStartTime = engine::Time::Get();
    drawLevelUp = true;
}

float UIBattlePlayerStatusExp::GetShownTime() const { return engine::Time::Get() - showStartTime; }
// An open panel counts as showing until it is suspended. The initial start time of -ShowTime makes
// the timer count as expired before the first gain.
bool UIBattlePlayerStatusExp::isShowExp() const { return !getSuspendFlag() || GetShownTime() < ShowTime; }

void UIBattlePlayerStatusExp::updateNormal() {
    if (GetShownTime() >= ShowTime)
        setSuspend();
    // Capped at 1 so that the gauge stops at its end value. From 10 to 60 percent, it shows 10 +
    // 50 * 0.5 = 35 after 1.25 seconds.
    const float filled = std::min(1.f, getPassedTime() / ShowTime);
    uiGauge->setPercentageImmediately(
        startBaseExpPercentage +
        static_cast<std::int32_t>(static_cast<float>(endBaseExpPercentage - startBaseExpPercentage) * filled));
    for (const Notice* notice : {&uiImageNotification, &uiImageNotificationShine})
        if (!notice->image->getSuspendFlag() && notice->image->getPassedTime() >= notice->time)
            notice->image->setSuspend();
}

void UIBattlePlayerStatusExp::afterInstantiateOrResume(bool instantiate) {
    UIBase::afterInstantiateOrResume(instantiate);
    // The flag isn't cleared here, so a panel that leaves the view and returns in time shows the
    // notices again.
    if (instantiate || !drawLevelUp)
        return;
    uiImageNotification.image->resume();
    uiImageNotificationShine.image->resume();
}

} // namespace game
