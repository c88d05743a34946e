/*
 * Shows a character's running buffs in a fixed set of icons and pages through them when they don't
 * all fit. Each update counts the buffs and fills the current page's icons in the same pass, then
 * may turn the page, then shows as many icons as were filled. A turned page is therefore drawn
 * from the next update on.
 */
#include "battle/ui/UIBattleBuffIconList.h"

#include "battle/BattleStatus.h"
#include "battle/ui/LegacyUIBattleBuff.h"
#include "battle/ui/UIBattleBuffIcon.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "engine/app/Time.h"
#include "ui/panel/HiddenChild.h"

#include <utility>

namespace game {

UIBattleBuffIconList::UIBattleBuffIconList(UICanvas& canvas, std::int32_t iconMax) : UIBase(canvas), buffMax(iconMax) {}

void UIBattleBuffIconList::createObjects() {
    for (std::int32_t i = 0; i < buffMax; ++i)
        uiBuffIcons.push_back(AddHidden(*this, std::make_shared<UIBattleBuffIcon>(*uiCanvas)));
}

void UIBattleBuffIconList::setCharacter(std::shared_ptr<Character> newCharacter) {
    character = std::move(newCharacter);
    // A count of zero makes showIcons hide the previous character's icons until the next update
    // fills them again.
    buffViewPage = buffViewCount = 0;
    changeBuffViewTime = BUFF_CHANGE_VIEW_TIME;
    showIcons();
}

void UIBattleBuffIconList::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    // Icon 7 is in column 2, row 1, at (x + 48, y + 32). The column step of 24 is less than the
    // icon width of 32, so neighbors overlap by 8 pixels.
    for (std::int32_t i = 0; i < buffMax; ++i)
        uiBuffIcons[static_cast<std::size_t>(i)]->setPosition(x + BUFF_ICON_SIZE * (i % buffViewColumn),
                                                              y + UIBattleBuffIcon::HEIGHT * (i / buffViewColumn));
}

void UIBattleBuffIconList::updateNormal() {
    if (Character::IsNullOrDestroy(character) || !character->battleContext ||
        character->state == CharacterStateId::BattleResultDead)
        return;
    const std::int32_t count = countBuffs(character->battleContext->battleStatus->buffStatus);
    turnPage(count);
    showIcons();
}

// Fills the icons of the current page, latest buff first. Returns the number of buffs on all pages.
std::int32_t UIBattleBuffIconList::countBuffs(const BattleStatusEffectList& effectList) {
    std::int32_t count = 0;
    buffViewCount = 0;
    // Groups are walked from last to first, but the entries within a group in stored order.
    for (std::int32_t group = effectList.effectNum; group-- > 0;) {
        const BattleStatusEffect& effects = effectList.effects[static_cast<std::size_t>(group)];
        for (std::int32_t i = 0; i < effects.effectNum; ++i) {
            const UIBattleBuffData buff(effects.effects[static_cast<std::size_t>(i)]);
            if (buff.remaining < 1)
                continue;
            // Every running buff is counted, even off the page, because turnPage needs the total.
            // With buffViewPage at 5, the eighth buff has index 7 and gets place 2.
            const std::int32_t place = count++ - buffViewPage;
            if (place < 0 || place >= buffMax)
                continue;
            uiBuffIcons[static_cast<std::size_t>(place)]->setBuff(
                LegacyUIBattleBuff::GetBuffType(buff.type, buff.value), buff.remaining);
            // Places only increase during the pass, so the last write is the number of icons
            // filled.
            buffViewCount = place + 1;
        }
    }
    return count;
}

void UIBattleBuffIconList::turnPage(std::int32_t count) {
    if (count <= buffMax) {
        buffViewPage = 0;
        return;
    }
    changeBuffViewTime -= engine::Time::GetDelta();
    if (changeBuffViewTime > 0)
        return;
    changeBuffViewTime = BUFF_CHANGE_VIEW_TIME;
    // With 5 icons and 12 buffs the page starts at 0, 5, 10 and then 0 again; the last page shows
    // two.
    buffViewPage = buffViewPage + buffMax < count ? buffViewPage + buffMax : 0;
}

void UIBattleBuffIconList::showIcons() {
    for (std::int32_t i = 0; i < buffMax; ++i)
        uiBuffIcons[static_cast<std::size_t>(i)]->resumeOrSuspend(i < buffViewCount);
}

} // namespace game
