/*
 * Builds a band with one line of outlined text and opens it with a new text on request.
 * createObjects() has to run before the other two methods, because both use the objects that it
 * creates. StartShowSkillName() changes the text and resumes the panel, but leaves the layout
 * alone, which only locateObjects() sets.
 */
#include "battle/ui/UIBattleUseSkill.h"

#include "battle/ui/BattleScreenParts.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

namespace game {

UIBattleUseSkill::UIBattleUseSkill(UICanvas& canvas) : UIBase(canvas) { setSize(Width, Height); }

void UIBattleUseSkill::createObjects() {
    uiUseSkillDescBack = BattleScreenParts::CreateImage(
        *uiCanvas, {.x = 240, .y = 312, .width = 272, .height = 56, .left = 8, .right = 256}, Width, Height);
    uiUseSkillDescBack->setOpenCloseAnimation(VIRTICAL_EXPAND);
    addOptionalUIAndInstantiate(uiUseSkillDescBack);
    uiUseSkillDescName = addUI<UIWrapText>();
    uiUseSkillDescName->setFontSize(36);
    uiUseSkillDescName->setOutLine(true);
    uiUseSkillDescName->setOutLineColor(engine::Color::Black());
}

void UIBattleUseSkill::StartShowSkillName(std::string_view text) {
    uiUseSkillDescName->setText(text);
    resume();
}

// The background spans the whole width of the screen. In portrait mode, it is above the skills.
void UIBattleUseSkill::locateObjects() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    // With a bottom edge at 1000, the band is at 892 in landscape mode and at 692 in portrait
    // mode.
    const std::int32_t bottom = screen.getBottomY() - (screen.getLandScapeFlag() ? 0 : 200);
    uiUseSkillDescBack->setPosition(Width / 2, bottom - 108);
    uiUseSkillDescName->setPosition(screen.getCenterX(), bottom - 120);
}

} // namespace game
