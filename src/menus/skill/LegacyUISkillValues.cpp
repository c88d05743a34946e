/*
 * Shows a skill's times, damage rate and combo mark as a column of texts beside its icon. The
 * constructor creates the texts and leaves them hidden; Show fills them for a skill and level and
 * requests the icon, and Hide clears everything again. The icon goes through the resource manager
 * owned by the object, which Update must keep serving after Show.
 */
#include "menus/skill/LegacyUISkillValues.h"

#include "core/const/msgno/SkillMenuMsgNo.h"
#include "data/master/skill/SkillData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "menus/skill/SkillNumbers.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {

// The caller must go on updating the image with the same resource manager that is passed here, as
// LegacyUISkillValues::Update does.
void ShowSkillIcon(std::int32_t skillId, LegacyUILoadedImage& image, UIResourceManager& icons) {
    const std::string file = TextUtil::GetSkillIconFilename(skillId);
    image.Show(file, file + "_a", icons, UIResource::getResource(UIResource::SKILL_COMMON_ALPHA));
}

LegacyUISkillValues::LegacyUISkillValues(engine::RectTransform& parent, engine::Vector2 iconPosition,
                                         const FieldMessageResource& message, const LegacyUICreator& uiCreator)
    : _message(message), _iconImage(parent, {.position = iconPosition, .size = {128, 128}}, uiCreator) {
    float y = 204;
    // The order of this list is the order of the rows, 24 apart from y 204 down to y 108. It holds
    // pointers because the references are still empty and are assigned in the loop.
    for (engine::Ref<CustomText>* const text :
         {&_readyTimeText, &_castTimeText, &_coolTimeText, &_skillDamageRateText, &_comboSkillTargetText}) {
        *text = CustomTextExtension::Place(uiCreator.CreateText(), parent,
                                           {.position = {8, y},
                                            .size = {236, 22},
                                            .pivot = {0, 0.5f},
                                            .alignment = engine::TextAnchor::MiddleLeft,
                                            .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
        y -= 24;
    }
    // Must come after the loop, since Hide accesses all five texts.
    Hide();
}

void LegacyUISkillValues::Show(const SkillData& skill, std::int32_t level) {
    const Message& texts = _message.skillMenuMessage;
    const auto show = [&](CustomText& text, std::int32_t number, const std::string& value) {
        text.SetActive(true);
        text.SetText(TextUtil::Replace(texts.GetMessage(number), value));
        CustomTextExtension::FitScaleByTextWidth(text);
    };
    // The message expects the time in tenths of a second.
    show(*_readyTimeText, SkillMenuMsgNo::SKILL_MENU_MSG_INFO_READY_TIME, std::to_string(skill.readyMsTime / 100));
    // Both times are added before the division, so only one remainder is dropped: 450 and 270 ms
    // give 720 / 100 = 7, whereas dividing each first would give 6.
    show(*_castTimeText, SkillMenuMsgNo::SKILL_MENU_MSG_INFO_CAST_TIME,
         std::to_string((skill.castMsTime + skill.effectMsTime) / 100));
    show(*_coolTimeText, SkillMenuMsgNo::SKILL_MENU_MSG_INFO_COOL_TIME, std::to_string(skill.cooldownMsTime / 100));
    show(*_skillDamageRateText, SkillMenuMsgNo::SKILL_MENU_MSG_INFO_ATTACK, FormatTenths(skill.GetDamageRate(level)));
    show(*_comboSkillTargetText, SkillMenuMsgNo::SKILL_MENU_MSG_INFO_COMBO_TARGET, "");
    // The helper activates every text it fills, so this line has to follow it to hide the mark for
    // skills without a combo to derive.
    _comboSkillTargetText->SetActive(skill.matchComboDerive != 0);
    ShowSkillIcon(skill.id, _iconImage, _uiResourceManager);
}

void LegacyUISkillValues::Hide() {
    _iconImage.Clear();
    for (const auto& text : {_readyTimeText, _castTimeText, _coolTimeText, _skillDamageRateText, _comboSkillTargetText})
        text->SetActive(false);
}

} // namespace game
