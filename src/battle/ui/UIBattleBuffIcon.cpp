/*
 * Draws one buff as a cell of an icon sheet with its remaining time as a number. setBuff can be
 * called at every update: the number is refreshed each time, but the cell changes and the opening
 * replays only for a new type.
 */
#include "battle/ui/UIBattleBuffIcon.h"

#include "battle/ui/BattleScreenParts.h"
#include "battle/ui/UIBattleBuffIconType.h"
#include "ui/panel/menu/UIImageNumber.h"
#include "ui/panel/wrap/UIWrapImage.h"

namespace game {

UIBattleBuffIcon::UIBattleBuffIcon(UICanvas& canvas) : UIBase(canvas) {
    setSize(WIDTH, HEIGHT);
    setOpenCloseAnimation(EXPAND, VIRTICAL_EXPAND);
    setOpenCloseAnimationtime(0.25f);
}

void UIBattleBuffIcon::createObjects() {
    uiImageIcon = addOptionalUIAndInstantiate(BattleScreenParts::CreateImage(
        *uiCanvas, {.x = 0, .y = 0, .width = WIDTH, .height = HEIGHT, .sheet = UIResource::COMMON_BUFF}));
    uiImageNumber = std::make_shared<UIImageNumber>(*uiCanvas);
    uiImageNumber->setType(UIImageNumber::BUFF_EFFECTIVE_BATTLE);
    uiImageNumber->setDigitMax(3);
    uiImageNumber->setMaxNumber(999);
    uiImageNumber->setDrawLeftSideZero(false, true);
    addOptionalUIAndInstantiate(uiImageNumber);
}

void UIBattleBuffIcon::setBuff(UIBattleBuffIconType type, std::int32_t remaining) {
    // The limits belong to the more urgent style: 31 is still normal, 30 takes the 30-second style
    // and 10 the 10-second one.
    uiImageNumber->setType(remaining > 30   ? UIImageNumber::BUFF_EFFECTIVE_BATTLE
                           : remaining > 10 ? UIImageNumber::BUFF_EFFECTIVE_BATTLE_REMAINING_30SECOND
                                            : UIImageNumber::BUFF_EFFECTIVE_BATTLE_REMAINING_10SECOND);
    uiImageNumber->setNumber(remaining);
    // The initial type has value 0, whose cell createObjects already selected, so returning here
    // is right even on a first call.
    if (type == buffType)
        return;
    buffType = type;
    const auto cell = static_cast<std::int32_t>(type);
    // Cells run 16 to a row: type 18 is column 2, row 1, at pixel (64, 32).
    BattleScreenParts::SetPart(*uiImageIcon, {WIDTH * (cell % 16), HEIGHT * (cell / 16), WIDTH, HEIGHT});
    if (!getSuspendFlag())
        setSuspendAndResume();
}

void UIBattleBuffIcon::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    uiImageIcon->setPosition(x, y);
    uiImageNumber->setPosition(x - 2, y + 7);
}

} // namespace game
