#pragma once

#include "battle/BattleSkillData.h"
#include "ui/panel/UIBase.h"

#include <memory>

namespace game {

class UIMenuButton;

// Button to escape, shown until the player selects the first target or skill, which starts the battle.
class UIBattleEscapePanel final : public UIBase {
public:
    explicit UIBattleEscapePanel(UICanvas& canvas);

    void setEnableEscapeMode(bool enable); // whether the battle allows escape
    bool getPushedFlag(bool keyControlEnabled) const;
    void FlashEffect(); // shows the button as selected
    void startCloseAnimation();

    void setSkill(const BattleSkillData& escapeSkill) { skill = escapeSkill; } // sent to the server to escape
    const BattleSkillData& getSkill() const { return skill; }

    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;

private:
    std::shared_ptr<UIMenuButton> uiButton;
    BattleSkillData skill;
};

} // namespace game
