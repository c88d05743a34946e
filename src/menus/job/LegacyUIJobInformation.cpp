/*
 * Shows the details of one job in a window: its name, level and picture, and a list of the skills
 * it teaches. SetJobData fills the window and starts with the picture. Tapping a skill replaces
 * the picture with the skill's name, explanation and values, and ShowJobImage brings the picture
 * back from the stored file name. Update must keep running for the picture, the values and the
 * list.
 */
#include "menus/job/LegacyUIJobInformation.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/JobChangeMsgNo.h"
#include "core/const/msgno/SkillMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/job/MasterJobSkillData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "menus/job/LegacyUIJobButton.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <utility>

namespace game {
namespace {

constexpr engine::Vector2 taughtSkillTextSize{352, 66};

// Flattens the job's lessons into one list, in the order of the master data. A lesson with two
// skills at level 10 gives two entries with learningLevel 10, each also carrying the character's
// own job level. A job without lessons gives an empty list, and ids without skill data are left
// out, so skillData is never null in the result. The entries point into the master data, which
// must outlive them.
std::vector<UIJobInformationData> GetTaughtSkills(const UIJobListData& job, const MasterDatas& masterDatas) {
    std::vector<UIJobInformationData> skills;
    const JobSkillData* const lessons = masterDatas.masterJobSkillData->GetById(job.masterData->id);
    if (!lessons)
        return skills;
    for (const JobSkillLevelData& lesson : lessons->levels)
        for (const std::int32_t id : lesson.skillIds)
            if (const SkillData* const skill = masterDatas.masterSkillData->GetById(id))
                skills.push_back({.jobLevel = job.level,
                                  .skillType = skill->jobId != 0 ? UIJobInformationData::SkillType::Job
                                                                 : UIJobInformationData::SkillType::Common,
                                  .skillData = skill,
                                  .learningLevel = lesson.level});
    return skills;
}

} // namespace

LegacyUIJobInformation::LegacyUIJobInformation(UICanvas& uiCanvas, const FieldMessageResource& message,
                                               const LegacyUICreator& uiCreator)
    : _window(uiCanvas, "JobSkillInfo", 312, uiCreator),
      _jobImage(_window.GetTransform(), {.size = {512, 512}}, uiCreator),
      _skillLineImage(_window.GetTransform(),
                      {.type = LegacyUIRawImage::ImageType::NinePatch,
                       .slot = UIPreset::GetCommonTexture(),
                       .part = {512, 496, 24, 8},
                       .border = {8, 0, 8, 0},
                       .position = {0, -20},
                       .size = {448, 8}},
                      uiCreator),
      _lvImage(_window.GetTransform(), false, RectTransformAnchor::Center, {194, 247}, uiCreator),
      _skillValues(_window.GetTransform(), {-180, 120}, message, uiCreator),
      _scrollArea(_window.GetTransform(), message, uiCreator) {
    const auto createText = [&](engine::Vector2 position, engine::Vector2 size, engine::Vector2 pivot,
                                engine::TextAnchor alignment) {
        return engine::Ref<CustomText>(CustomTextExtension::Place(uiCreator.CreateText(), _window.GetTransform(),
                                                                  {.position = position,
                                                                   .size = size,
                                                                   .pivot = pivot,
                                                                   .alignment = alignment,
                                                                   .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE}));
    };
    constexpr engine::Vector2 middle{0.5f, 0.5f};
    _lvText = createText({160, 245}, {40, 22}, middle, engine::TextAnchor::MiddleCenter);
    _skillTitleText = createText({0, -3}, {448, 22}, middle, engine::TextAnchor::MiddleCenter);
    _skillNameText = createText({-242, 204}, {220, 22}, {0, 0.5f}, engine::TextAnchor::MiddleLeft);
    // The pivot {0, 1} is the upper left corner, so the box reaches from y = 96 down to 96 - 66 =
    // 30 and stays above the title of the skill list at -3.
    _skillInfoText = createText({-106, 96}, taughtSkillTextSize, {0, 1}, engine::TextAnchor::UpperLeft);
    _lvText->SetText(message.skillMenuMessage.GetMessage(SkillMenuMsgNo::SKILL_MENU_MSG_INFO_LEVEL));
    _skillTitleText->SetText(
        message.jobChangeMenuMessage.GetMessage(JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOBINFO_SKILL_TITLE));

    _window.PutOnGround(_jobImage);
    _window.frame.SetNameBox(-40, 330);
    _window.SetLoopObject(this);
    _scrollArea.SetPosition(0, -145);
    // The callback holds `this`, so the object must stay at its address while the list can call
    // it. The row's pointer needs no check, because GetTaughtSkills adds only skills that it
    // found.
    _scrollArea.pointerUpCallBack = [this](const UIJobInformationData& row) {
        OnPointerUpJobSkillItem(*row.skillData);
    };
}

// The list goes before the window, since it was created under the window's transform.
void LegacyUIJobInformation::Destroy() {
    _scrollArea.Destroy();
    _window.Destroy();
}

void LegacyUIJobInformation::Update() {
    _scrollArea.Update();
    _skillValues.Update();
    _jobImage.Update(_uiResourceManager);
}

void LegacyUIJobInformation::StartOpenAnimation() {
    _window.StartOpenAnimation();
    SetEnableControl(true);
}
// Control is switched off as the animation starts, not when it ends, so the closing window no
// longer takes input.
void LegacyUIJobInformation::StartCloseAnimation() {
    _window.StartCloseAnimation();
    SetEnableControl(false);
}

// Can be called again to switch to another job: ShowJobImage also clears the details of a skill
// chosen before. `row.masterData` must not be null.
void LegacyUIJobInformation::SetJobData(const UIJobListData& row, const MasterDatas& masterDatas) {
    _window.frame.SetName(row.masterData->jobName);
    // Level 0 marks a job that the player has yet to learn through a quest, so both the label and
    // the number are hidden.
    _lvText->SetActive(row.level != 0);
    _lvImage.SetActive(row.level != 0);
    _lvImage.SetLevel(row.level, row.levelMax);
    // Stored because OnPointerUpJobSkillItem may need the picture again later; it has to be set
    // before ShowJobImage reads it.
    _jobFileName = TextUtil::GetJobImageFileName(row.masterData->id);
    ShowJobImage();
    _scrollArea.UpdateItemList(GetTaughtSkills(row, masterDatas));
}

// The picture and the skill details take turns in the window, so the details are cleared first.
void LegacyUIJobInformation::ShowJobImage() {
    ClearSkillInfo();
    _jobImage.Show(_jobFileName, "", _uiResourceManager);
}

void LegacyUIJobInformation::ClearSkillInfo() {
    _skillNameText->SetText("");
    _skillInfoText->SetText("");
    _skillValues.Hide();
}

// A skill with activeEffect 0 counts as passive and has no values to show. If it has no
// explanation either, the window returns to the job's picture instead of showing a name alone.
void LegacyUIJobInformation::OnPointerUpJobSkillItem(const SkillData& skill) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const bool isPassive = skill.activeEffect == 0;
    if (isPassive && skill.explanation.empty())
        return ShowJobImage();
    _jobImage.Clear();
    // Needed when one skill follows another: after an active skill, a passive one with an
    // explanation would otherwise keep the former values on screen, as Show is skipped for it
    // below.
    ClearSkillInfo();
    _skillNameText->SetText(skill.name);
    CustomTextExtension::FitScaleByTextWidth(*_skillNameText);
    _skillInfoText->SetText(skill.explanation);
    // Fits the explanation into the 352 x 66 box that the constructor gave it, so it has to follow
    // SetText.
    CustomTextExtension::FitScaleByTextSize(*_skillInfoText, taughtSkillTextSize);
    if (!isPassive)
        _skillValues.Show(skill, 1);
}

} // namespace game
