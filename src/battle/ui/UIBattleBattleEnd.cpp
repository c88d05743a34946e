/*
 * Builds the battle reward panel and moves it through a timed slide. Start fills in the numbers
 * and enters the In state, then updateNormal runs In, Wait and Out on one clock and suspends the
 * panel when Out ends. The clock restarts at each state change, so it measures time within the
 * current state. While sliding, it is turned into relativePosX, from which updatePosition derives
 * the position that setPosition spreads over the parts. createObjects has to run before Start or
 * setPosition, since both dereference the parts it makes.
 */
#include "battle/ui/UIBattleBattleEnd.h"

#include "battle/ui/BattleScreenParts.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/math/EaseHelper.h"
#include "core/message/Message.h"
#include "engine/app/Time.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <algorithm>
#include <string>

namespace game {
namespace {

constexpr float kSlideTime = 0.15f, kStayTime = 2.2f; // seconds
constexpr engine::Color kGainTitleColor = engine::Color32(193, 193, 193, 255),
                        kGainColor = engine::Color32(49, 49, 49, 255);

} // namespace

UIBattleBattleEnd::UIBattleBattleEnd(UICanvas& canvas, const Message& fieldMessage)
    : UIBase(canvas), message(fieldMessage) {
    setSize(WIDTH, HEIGHT);
    setOpenCloseAnimation(NONE, DELAY);
}

void UIBattleBattleEnd::createObjects() {
    uiCover = addUI<UIWrapButton>();
    uiCover->setColliderPriority(UIWrapButton::HIGH);
    uiBackGround =
        addOptionalUIAndInstantiate(BattleScreenParts::CreateImage(*uiCanvas, {8, 8, 136, 480}, WIDTH, HEIGHT));
    const SheetPart plate{.x = 384, .y = 184, .width = 112, .height = 72, .left = 56, .right = 48};
    uiImageExpBase = addOptionalUIAndInstantiate(BattleScreenParts::CreateImage(*uiCanvas, plate, 256, 72));
    uiImageZellBase = addOptionalUIAndInstantiate(BattleScreenParts::CreateImage(*uiCanvas, plate, 256, 72));
    uiImageTextBattleEnd = addOptionalUIAndInstantiate(BattleScreenParts::CreateImage(
        *uiCanvas, {.x = 392, .y = 216, .width = 120, .height = 120, .sheet = UIResource::COMMON_LOCALIZE_2}, 240,
        240));
    // Titles anchor left and values right, so a longer number grows leftwards from a fixed right
    // edge.
    const auto addText = [this](POSX anchorX, engine::Color textColor) {
        const auto text = addUI<UIWrapText>();
        text->setAnchor(anchorX, POSY::CENTER);
        text->setColor(textColor);
        return text;
    };
    uiTextExpTitle = addText(POSX::LEFT, kGainTitleColor);
    uiTextExpTitle->setText(message.GetMessage(FieldMsgNo::FIELD_MSG_BATTLE_RESULT_EXP));
    uiTextExp = addText(POSX::RIGHT, kGainColor);
    uiTextExpBonus = addText(POSX::RIGHT, {1, 1, 0, 1});
    uiTextZellTitle = addText(POSX::LEFT, kGainTitleColor);
    uiTextZellTitle->setText(message.GetMessage(FieldMsgNo::FIELD_MSG_BATTLE_RESULT_ZELL));
    uiTextZell = addText(POSX::RIGHT, kGainColor);
}

// Resets waitTime, so startEvent takes effect only when called after this and before Wait has
// ended.
void UIBattleBattleEnd::Start(std::int32_t baseExp, std::int32_t gold, std::int32_t bonusExp) {
    uiTextExp->setText(std::to_string(baseExp));
    uiTextZell->setText(std::to_string(gold));
    // Shows only a label, not the bonus amount; a bonus of zero or less clears the label left by
    // an earlier battle.
    uiTextExpBonus->setText(bonusExp > 0 ? message.GetMessage(FieldMsgNo::FIELD_MSG_BATTLE_RESULT_EXP_BONUS) : "");
    setAnimState(AnimState::In);
    relativePosX = 0;
    waitTime = kStayTime;
    // With offset 0 the panel spans x from -272 to 0; placing it before resume keeps it from
    // appearing where it last stood.
    updatePosition();
    resume();
}

void UIBattleBattleEnd::updateNormal() {
    animTime += engine::Time::GetDelta();
    // The cap at 1 stops a long frame from overshooting. Halfway through, at 0.075 s, a cubic
    // ease-out gives 0.875, so In has an offset of 238 and Out one of 34.
    const float way = EaseHelper::CubicEaseOut(std::min(animTime / kSlideTime, 1.f));
    switch (animState) {
        case AnimState::None:
            return;
        case AnimState::In:
            relativePosX = WIDTH * way;
            // The offset is computed before the state changes, so the last In frame lands exactly
            // on WIDTH, which Wait then leaves alone.
            if (animTime >= kSlideTime)
                setAnimState(AnimState::Wait);
            break;
        case AnimState::Wait:
            if (animTime >= waitTime)
                setAnimState(AnimState::Out);
            break;
        case AnimState::Out:
            relativePosX = WIDTH * (1 - way);
            if (animTime < kSlideTime)
                break;
            setAnimState(AnimState::None);
            setSuspend();
            break;
    }
    updatePosition();
}

void UIBattleBattleEnd::updatePosition() {
    setPosition(static_cast<std::int32_t>(relativePosX) - WIDTH / 2, UIGlobal::uiScreen->getTopY() + HEIGHT / 2);
}

void UIBattleBattleEnd::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    // The background grows by these canvas coordinates, while the contents only shift right by the
    // left one. A left coordinate of 40 gives a background 312 wide and values ending at left +
    // 281.
    const std::int32_t inset = static_cast<std::int32_t>(uiCanvas->getCoords().getLeftX()),
                       insetTop = static_cast<std::int32_t>(uiCanvas->getCoords().getTopY());
    const std::int32_t left = getLeftX(), top = getTopY(), right = left + inset + 241;
    uiBackGround->setSize(inset + WIDTH, insetTop + HEIGHT);
    uiBackGround->setPositionLeftTop(left, top - insetTop);
    uiCover->setSize(uiBackGround->getWidth(), uiBackGround->getHeight());
    uiCover->setPosition(uiBackGround->getX(), uiBackGround->getY());
    uiImageTextBattleEnd->setPositionLeftTop(left + inset + 16, top + 144);
    const auto locateGain = [&](UIWrapImage& plate, UIWrapText& title, UIWrapText& value, std::int32_t middle) {
        plate.setSize(inset + 256, 72);
        // Positions are centers, so half the width just set keeps the plate's left edge on the
        // panel's.
        plate.setPosition(left + plate.getWidth() / 2, middle);
        title.setPosition(left + inset + 47, middle - 15);
        value.setPosition(right, middle + 18);
    };
    locateGain(*uiImageExpBase, *uiTextExpTitle, *uiTextExp, top + 460);
    locateGain(*uiImageZellBase, *uiTextZellTitle, *uiTextZell, top + 540);
    uiTextExpBonus->setPosition(right, top + 400);
}

} // namespace game
