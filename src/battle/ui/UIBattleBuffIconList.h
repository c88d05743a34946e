#pragma once

#include "ui/panel/UIBase.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class BattleStatusEffectList;
class Character;
class UIBattleBuffIcon;

// The buff icons of a battler, in rows of five. If there are too many, pages alternate.
class UIBattleBuffIconList final : public UIBase {
public:
    UIBattleBuffIconList(UICanvas& canvas, std::int32_t iconMax);

    void setCharacter(std::shared_ptr<Character> newCharacter);
    void setPosition(std::int32_t newX, std::int32_t newY) override; // position of the first icon

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    static constexpr std::int32_t BUFF_ICON_SIZE = 24, buffViewColumn = 5;
    static constexpr float BUFF_CHANGE_VIEW_TIME = 1.5f; // seconds

    std::int32_t countBuffs(const BattleStatusEffectList& effectList);
    void turnPage(std::int32_t count);
    void showIcons();

    const std::int32_t buffMax;
    std::vector<std::shared_ptr<UIBattleBuffIcon>> uiBuffIcons;
    std::shared_ptr<Character> character;
    std::int32_t buffViewPage = 0;  // index of the first visible buff
    std::int32_t buffViewCount = 0; // number of visible buffs
    float changeBuffViewTime = BUFF_CHANGE_VIEW_TIME;
};

} // namespace game
