/*
 * Fills a fixed background with the name, description and element icon of one skill. setSkill sets
 * the content and setPosition lays it out; both need the widgets from createObjects. The place of
 * the name depends on its text height, so setPosition belongs after a setSkill that changes the
 * text.
 */
#include "battle/ui/UIBattleSkillExplanationArea.h"

#include "battle/BattleSkillData.h"
#include "battle/ui/BattleScreenParts.h"
#include "core/const/BattleTypes.h"
#include "data/master/skill/SkillData.h"
#include "ui/panel/HiddenChild.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"
#include "ui/widgets/LegacyUIUtil.h"

namespace game {
namespace {

// Chosen by hand in setSkill, not computed from the enum value like the other icons in this row.
constexpr SheetPart kNoElement{336, 368, 32, 32};

} // namespace

UIBattleSkillExplanationArea::UIBattleSkillExplanationArea(UICanvas& canvas) : UIBase(canvas) {
    setSize(WIDTH, HEIGHT);
    setOpenCloseAnimation(FADE);
}

void UIBattleSkillExplanationArea::createObjects() {
    uiImageExplanationAreaBack = addOptionalUIAndInstantiate(BattleScreenParts::CreateImage(
        *uiCanvas, {.x = 424, .y = 0, .width = 40, .height = 112, .left = 16, .right = 16}, WIDTH, HEIGHT));
    uiImageElement = AddHidden(*this, BattleScreenParts::CreateImage(*uiCanvas, kNoElement));
    const auto addText = [this](std::int32_t fontSize) {
        const auto text = addUI<UIWrapText>();
        text->setColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
        text->setAnchor(POSX::LEFT, POSY::TOP);
        text->setFontSize(fontSize);
        return text;
    };
    uiTextSkillName = addText(22);
    uiTextSkillExplanation = addText(20);
}

void UIBattleSkillExplanationArea::setSkill(const BattleSkillData& skill) {
    // The skill must have its skillData, which is read without a check.
    const SkillData& data = *skill.skillData;
    const auto element = static_cast<std::int32_t>(data.elementalType);
    const bool hasIcon = data.elementalType >= ElementalType::None && data.elementalType <= ElementalType::PrimaMateria;
    // An element value of 2 gives x = 176. Values outside the range have no icon, so the image is
    // hidden instead.
    if (hasIcon)
        BattleScreenParts::SetPart(*uiImageElement, data.elementalType == ElementalType::None
                                                        ? kNoElement
                                                        : SheetPart{112 + 32 * element, 368, 32, 32});
    uiImageElement->resumeOrSuspend(hasIcon);
    // The icon above is refreshed on each call, but the same skill doesn't need its texts measured
    // again.
    if (skill.uniqueId == _skillId)
        return;
    _skillId = skill.uniqueId;
    // The name starts 42 from the left edge, so a width of 308 ends it at 350 of the panel's 384.
    const float nameScale = LegacyUIUtil::GetSingleLineTextScale(data.name, 308);
    uiTextSkillName->setText(data.name);
    uiTextSkillName->setScale(nameScale, nameScale, true);
    const float textScale = LegacyUIUtil::GetMultiLineTextScale(data.explanation, 352);
    uiTextSkillExplanation->setText(data.explanation);
    uiTextSkillExplanation->setScale(textScale, textScale, true);
}

void UIBattleSkillExplanationArea::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    uiImageExplanationAreaBack->setPosition(x, y);
    uiImageElement->setPosition(getLeftX() + 26, getTopY() + 24);
    uiTextSkillName->setPosition(getLeftX() + 42, getTopY() + uiTextSkillName->getTextHeight() / 2 + 4);
    uiTextSkillExplanation->setPosition(getLeftX() + 32, y - 14);
}

} // namespace game
