#pragma once

#include "ui/panel/UIBase.h"

#include <cstdint>
#include <memory>
#include <string_view>

namespace game {

class UIWrapImage;
class UIWrapText;

// Shows the name of the skill that the player's character uses, in a band across the screen.
class UIBattleUseSkill final : public UIBase {
public:
    static constexpr std::int32_t Width = 1536, Height = 56;

    explicit UIBattleUseSkill(UICanvas& canvas);

    void StartShowSkillName(std::string_view text);
    void locateObjects();

protected:
    void createObjects() override;

private:
    std::shared_ptr<UIWrapImage> uiUseSkillDescBack;
    std::shared_ptr<UIWrapText> uiUseSkillDescName;
};

} // namespace game
