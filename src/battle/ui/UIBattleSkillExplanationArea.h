/*
 * Declares a panel for one skill at a time, whose content and position are set separately.
 */
#pragma once

#include "ui/panel/UIBase.h"

#include <cstdint>
#include <memory>

namespace game {

class UIWrapImage;
class UIWrapText;
struct BattleSkillData;

// Shows the description of a skill while the player holds its panel.
class UIBattleSkillExplanationArea final : public UIBase {
public:
    // The constructor and the background image both use this size.
    static constexpr std::int32_t WIDTH = 384, HEIGHT = 128;

    explicit UIBattleSkillExplanationArea(UICanvas& canvas);

    void setSkill(const BattleSkillData& skill);
    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;

private:
    std::shared_ptr<UIWrapImage> uiImageExplanationAreaBack, uiImageElement;
    std::shared_ptr<UIWrapText> uiTextSkillName, uiTextSkillExplanation;
    // Id of the skill whose texts are set, which lets setSkill skip them when it gets the same
    // skill again.
    std::int32_t _skillId = 0;
};

} // namespace game
