/*
 * Draws a gauge from up to four images, two of which are bars. The front bar jumps to a new
 * percentage, while the taken-damage bar slides there within a second, so that a loss stays
 * visible between their ends. updateNormal advances the slide and shakes the gauge, and setBar
 * turns a percentage into the size, borders and texture part of a bar. Call setGaugeType before
 * instantiation, because it sets flags that decide which images createObjects adds.
 */
#include "ui/panel/menu/UIGauge.h"

#include "engine/app/Random.h"
#include "engine/app/Time.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/wrap/UIWrapImage.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

namespace game {

UIGauge::UIGauge(UICanvas& canvas) : UIBase(canvas) {
    for (auto* image : {&uiGaugeBack, &uiGaugeTakenDamage, &uiGaugeFront, &uiGaugeFrontFrame})
        *image = std::make_shared<UIWrapImage>(canvas, UICanvas::NINE_PATCH);
    // setBar suspends and resumes the two bars by itself, depending on their value.
    uiGaugeTakenDamage->setIndependentResumeFlag(true);
    uiGaugeFront->setIndependentResumeFlag(true);
}

void UIGauge::createObjects() {
    if (showGaugeBackFlag)
        addOptionalUIAndInstantiate(uiGaugeBack);
    if (showTakenDamageFlag)
        addOptionalUIAndInstantiate(uiGaugeTakenDamage);
    addOptionalUIAndInstantiate(uiGaugeFront);
    if (showGaugeFrontFrameFlag)
        addOptionalUIAndInstantiate(uiGaugeFrontFrame);
}

void UIGauge::afterInstantiateOrResume(bool instantiate) {
    UIBase::afterInstantiateOrResume(instantiate);
    setImagePamameters();
}

void UIGauge::setGaugeType(GAUGE_TYPE type) {
    gaugeType = type;
    switch (type) {
        case HP_ONHEAD:
        case OPC_HP:
            setOnHeadImages(184);
            break;
        case HP_ONHEAD_ENEMY:
            setOnHeadImages(144);
            break;
        case LOADING:
        case BASE_EXP_ON_STATUS:
            showGaugeBackFlag = showTakenDamageFlag = showGaugeFrontFrameFlag = false;
            if (type == LOADING)
                gauge = {.x = 360, .y = 424, .width = 24, .height = 8, .left = 8, .right = 8};
            else
                gauge = {.x = 512, .y = 168, .width = 112, .height = 8};
            uiGaugeFront->setImage(
                UIResource::getResource(type == LOADING ? UIResource::COMMON_2 : UIResource::COMMON_LOCALIZE_2));
            break;
        default:
            break;
    }
    setImagePamameters();
}

// Sets the images of a gauge above a character's head. They are stacked in the texture, with their left edge at `left`.
void UIGauge::setOnHeadImages(std::int32_t left) {
    for (const auto& image : {uiGaugeBack, uiGaugeTakenDamage, uiGaugeFront, uiGaugeFrontFrame})
        image->setImage(UIResource::getResource(UIResource::COMMON_2));
    // The bar lies 7 pixels inside the 40 pixels of the frame on both sides, hence the width of
    // 26. For left = 184, it starts at 191.
    gauge = {.x = left + 7, .y = 232, .damageY = 208, .width = 26, .height = 24, .left = 9, .right = 9};
    gaugeWidthOffset = 7;
    uiGaugeBack->setUVPixel(left, 184, 40, 24);
    uiGaugeBack->setNinePatchBorder(16, 0, 16, 0);
    uiGaugeFrontFrame->setUVPixel(left, 304, 40, 24);
    uiGaugeFrontFrame->setNinePatchBorder(16, 0, 16, 0);
    vibrationWhenGetDamageFlag = true;
}

void UIGauge::setFrontColor(engine::Color newColor) { uiGaugeFront->setColor(newColor); }

void UIGauge::setPercentage(std::int32_t value) {
    if (value == aimPercentage)
        return;
    // A change during a slide starts from the previous target, not from the percentage on display:
    // if 50 is set while the bar slides from 100 to 70, it continues from 70.
    percentage = startAimPercentage = aimPercentage;
    aimPercentage = value;
    aimTime = 0;
}

void UIGauge::setPercentageImmediately(std::int32_t value) {
    // With both values equal, updateNormal has nothing to slide.
    percentage = aimPercentage = value;
    setImagePamameters();
}

void UIGauge::setImagePamameters() {
    if (showLostHPFlag)
        setBar(*uiGaugeTakenDamage, percentage, gauge.damageY);
    else
        uiGaugeTakenDamage->setSuspendImmediately();
    setBar(*uiGaugeFront, aimPercentage, gauge.y);
}

// Shows `value` percent of the bar. Most types stretch the image, others show only a part of it. The left end of the
// bar is fixed. If the bar is shorter than its borders, they shrink.
void UIGauge::setBar(UIWrapImage& bar, std::int32_t value, std::int32_t uvY) {
    const bool isStretched =
        gaugeType == HP_ONHEAD || gaugeType == HP_ONHEAD_ENEMY || gaugeType == OPC_HP || gaugeType == LOADING;
    // BASE_EXP_ON_STATUS is 112 pixels wide in the texture and shows 56 of them at 50 percent. At
    // 0 percent, such a bar is suspended, while a stretched one only gets a width of 0.
    const std::int32_t uvWidth = isStretched ? gauge.width : gauge.width * value / 100;
    if (uvWidth <= 0)
        return bar.setSuspendImmediately();
    // The bars of a suspended gauge stay hidden. afterInstantiateOrResume updates them when the
    // gauge resumes.
    if (!getSuspendFlag() && bar.getSuspendFlag())
        bar.resume();
    const std::int32_t inner = width - 2 * gaugeWidthOffset, shown = inner * value / 100;
    const std::int32_t left = std::clamp(shown, 0, gauge.left);
    // The right border appears only when the bar reaches the last gauge.right pixels, and the
    // texture part is shortened to match. With inner = 100 and borders of 9, 95 percent gives a
    // right border of 4 and leaves out the last 5 pixels of the texture, while 5 percent gives a
    // left border of 5 and no right one.
    const std::int32_t right = std::clamp(shown + gauge.right - inner, 0, gauge.right);
    bar.setNinePatchBorder(static_cast<float>(left), 0, static_cast<float>(right), 0);
    bar.setUVPixel(gauge.x, uvY, uvWidth + right - gauge.right, gauge.height);
    bar.setSize(shown, height);
    locateBar(bar, x, y);
}

void UIGauge::locateBar(UIWrapImage& bar, std::int32_t middleX, std::int32_t middleY) const {
    // Positions are centres, so the centre moves with the bar's width. In a gauge 114 wide at 200
    // with an offset of 7, a bar 50 wide is placed at 175, and its left edge stays at 150 for
    // other widths.
    bar.setPosition(middleX + gaugeWidthOffset + bar.getWidth() / 2 - width / 2, middleY);
}

void UIGauge::locateObjects(std::int32_t middleX, std::int32_t middleY) {
    uiGaugeBack->setPosition(middleX, middleY);
    uiGaugeFrontFrame->setPosition(middleX, middleY);
    locateBar(*uiGaugeTakenDamage, middleX, middleY);
    locateBar(*uiGaugeFront, middleX, middleY);
}

void UIGauge::updateNormal() {
    if (aimPercentage == percentage) {
        // The shake moves only the images, not x and y, so they can be put back exactly once the
        // slide has ended.
        if (std::exchange(needResetPositionFlag, false))
            locateObjects(x, y);
        return;
    }
    const bool drops = percentage > aimPercentage;
    aimTime += engine::Time::GetDelta();
    percentage = startAimPercentage + static_cast<std::int32_t>(static_cast<float>(aimPercentage - startAimPercentage) *
                                                                std::min(aimTime, 1.f));
    setImagePamameters();
    if (!drops || !vibrationWhenGetDamageFlag)
        return;
    // Halfway from 100 to 50, percentage is 75 and the strength is 25 / 10 + 2 = 4. It sinks to 2
    // towards the end.
    const std::int32_t strength = std::abs(aimPercentage - percentage) / 10 + 2;
    const auto shake = [strength] { return engine::Random::Range(-strength, strength); };
    locateObjects(x + shake(), y + shake());
    needResetPositionFlag = true;
}

void UIGauge::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    locateObjects(x, y);
}

void UIGauge::setSize(std::int32_t newWidth, std::int32_t newHeight) {
    UIBase::setSize(newWidth, newHeight);
    // The bars are left out because their width depends on the percentage. They take the new size
    // in the next call of setImagePamameters.
    uiGaugeBack->setSize(width, height);
    uiGaugeFrontFrame->setSize(width, height);
}

} // namespace game
