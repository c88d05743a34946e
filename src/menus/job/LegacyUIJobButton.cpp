/*
 * Builds and fills one row of a job list, for a job the character has or for a quest that teaches
 * one. SetData writes the texts, chooses which parts are visible and stores the row's tint, which
 * SetSelectCursor later builds on. The job's icon takes a second step: SetData only notes its id,
 * and UpdateJobIcon starts the loading on its next call.
 */
#include "menus/job/LegacyUIJobButton.h"

#include "core/const/msgno/JobChangeMsgNo.h"
#include "data/master/job/MasterJobData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/menuwidgets/itemlist/LegacyUITallRow.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <utility>

namespace game {
namespace {

using JobNo = JobChangeMsgNo;
using JobRowImage = LegacyUIRawImage::ImageType;

constexpr auto jobLeft = RectTransformAnchor::Top | RectTransformAnchor::Left;
constexpr auto jobRight = RectTransformAnchor::Top | RectTransformAnchor::Right;
// Used both to lay out the explanation and to scale it in SetData, so that the text is fitted to
// the box it is drawn in.
constexpr engine::Vector2 jobExplanationSize{352, 66};

} // namespace

// The images are created in the order of the members' declaration, not of this list, and the texts
// follow in the body. This gives the drawing order that the header describes, so moving a member
// there changes what covers what.
LegacyUIJobButton::LegacyUIJobButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                     const FieldMessageResource& message)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _baseImage(*rectTransform, LegacyUITallRow::GetPlate(), uiCreator),
      _lineImage(*rectTransform, LegacyUITallRow::GetLine(), uiCreator),
      _useButton(*rectTransform, uiCreator),
      _jobLevelImage(*rectTransform, true, jobRight, {-36, -34}, uiCreator),
      _equipImage(*rectTransform,
                  {.type = JobRowImage::ClipRect,
                   .slot = UIPreset::GetLocalizeTexture(),
                   .part = {352, 88, 56, 56},
                   .anchor = jobLeft,
                   .position = {28, -25},
                   .size = {56, 56}},
                  uiCreator),
      _jobMasterImage(*rectTransform,
                      {.type = JobRowImage::ClipRect,
                       .slot = UIPreset::GetLocalizeTexture(),
                       .part = {896, 152, 96, 24},
                       .anchor = jobRight,
                       .position = {-60, -16},
                       .size = {96, 24}},
                      uiCreator),
      _goodWeaponImage(*rectTransform,
                       {.type = JobRowImage::ClipRect,
                        .slot = UIPreset::GetLocalizeTexture(),
                        .anchor = jobRight,
                        .position = {-124, -28},
                        .size = {32, 32}},
                       uiCreator),
      _selectedImage(*rectTransform, LegacyUITallRow::GetSelectedFrame(), uiCreator),
      _jobIconImage(*rectTransform,
                    {.type = JobRowImage::ClipRect, .anchor = jobLeft, .position = {70, -35}, .size = {50, 50}},
                    uiCreator) {
    const auto createText = [&](const LabelLayout& layout) {
        return engine::Ref<CustomText>(
            CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform, layout));
    };
    // With a pivot of 0 the x position is the left edge. The name ends at 108 + 264 = 372 and the
    // explanation at 20 + 352 = 372, which leaves the right part of the 512 wide row to the level
    // and the weapon.
    _jobName = createText({.anchor = jobLeft, .position = {108, -36}, .size = {264, 22}, .pivot = {0, 0.5f}});
    _jobExplanation =
        createText({.anchor = jobLeft, .position = {20, -55}, .size = jobExplanationSize, .pivot = {0, 1}});
    _lvText = createText(
        {.anchor = jobRight, .position = {-75, -36}, .size = {22, 22}, .alignment = engine::TextAnchor::MiddleLeft});
    _goodWeaponText = createText({.anchor = jobRight,
                                  .position = {-148, -14},
                                  .size = {16, 16},
                                  .alignment = engine::TextAnchor::MiddleRight,
                                  .fontSize = 16});
    _lvText->SetText(message.jobChangeMenuMessage.GetMessage(JobNo::JOBCHANGE_MENU_MSG_JOB_BUTTON_LV));
    _goodWeaponText->SetText(message.jobChangeMenuMessage.GetMessage(JobNo::JOBCHANGE_MENU_MSG_JOB_BUTTON_GOOD_WEAPON));
    SetSelected(false);
    SetSize(Width, Height);
}

// Sets every part again, shown or hidden, so a row can be reused for another job without keeping
// anything of the former one. `data.masterData` must not be null.
void LegacyUIJobButton::SetData(const UIJobListData& data) {
    const bool isQuest = data.questId != 0;
    _equipImage.SetActive(data.isCurrent);
    // The quest check is needed because IsMaster() compares level >= levelMax: a quest row with
    // both left at 0 gives 0 >= 0 and would show the master mark.
    _jobMasterImage.SetActive(!isQuest && data.IsMaster());
    // An icon of -1 stops the evaluation before SetItemIcon. Otherwise its result decides, so the
    // image and its label appear only together and only with an icon that could be set.
    const bool hasWeapon =
        !isQuest && data.weaponIcon >= 0 && LegacyUIUtil::SetItemIcon(data.weaponIcon, _goodWeaponImage);
    _goodWeaponImage.SetActive(hasWeapon);
    _goodWeaponText->SetActive(hasWeapon);
    _lvText->SetActive(!isQuest);
    _jobLevelImage.SetActive(!isQuest);
    _jobLevelImage.SetLevel(data.level, data.levelMax);
    _jobName->SetText(data.masterData->jobName);
    // Scaling depends on the text, so it has to come after SetText; the same holds for the
    // explanation below.
    CustomTextExtension::FitScaleByTextWidth(*_jobName);
    _jobExplanation->SetText(isQuest ? data.masterData->jobQuestExplanation : data.masterData->jobExplanation);
    CustomTextExtension::FitScaleByTextSize(*_jobExplanation, jobExplanationSize);
    const Message& texts = _message.jobChangeMenuMessage;
    if (data.buttonType == UIJobListData::ButtonType::None)
        _useButton.Hide();
    else
        _useButton.Show(texts.GetMessage(data.buttonType == UIJobListData::ButtonType::Offer
                                             ? JobNo::JOBCHANGE_MENU_MSG_JOB_BUTTON_OFFER
                                             : JobNo::JOBCHANGE_MENU_MSG_JOB_BUTTON_CHANGE));
    // Only a quest that can't be accepted is grayed out. A job without a button, by contrast,
    // keeps its normal color.
    SetColor(isQuest && data.buttonType == UIJobListData::ButtonType::None ? UIGlobal::GRAYOUT_COLOR
                                                                           : engine::Color::White());
    // Hides the former job's icon until UpdateJobIcon shows the new one.
    _jobIconImage.SetActive(false);
    _iconId = data.masterData->id;
}

// Stores the tint and applies it to all parts but the selection frame. It also resets the
// background, so a cursor highlight is lost until SetSelectCursor(true) is called again.
void LegacyUIJobButton::SetColor(engine::Color color) {
    _color = color;
    for (LegacyUIRawImage* const image : {&_baseImage, &_lineImage, &_equipImage, &_jobMasterImage, &_goodWeaponImage})
        image->SetColor(color);
    _jobIconImage.SetColor(color);
    _useButton.SetColor(color);
    _jobLevelImage.SetColor(color);
    for (const auto& text : {_jobName, _jobExplanation, _lvText, _goodWeaponText})
        text->SetColor(UIPreset::GetNormalTextColor() * color);
}

// Multiplies the highlight by the row's tint, so a grayed row stays darker under the cursor, and
// hiding the cursor restores exactly that tint. SetData has to come first, as it sets the tint.
void LegacyUIJobButton::SetSelectCursor(bool show) {
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR * _color : _color);
}

LegacyUIJobButton::PushedButtonType LegacyUIJobButton::GetPushedButtonType(const engine::PointerEvent& event) const {
    return _useButton.IsPushed(event) ? PushedButtonType::Use : PushedButtonType::Base;
}

// Taking the id and leaving 0 makes each SetData start one load, however many frames follow. The
// image itself is still updated on every call.
void LegacyUIJobButton::UpdateJobIcon(UIResourceManager& icons) {
    if (const std::int32_t icon = std::exchange(_iconId, 0))
        _jobIconImage.Show(TextUtil::GetJobIconFilename(icon), "", icons);
    _jobIconImage.Update(icons);
}

} // namespace game
