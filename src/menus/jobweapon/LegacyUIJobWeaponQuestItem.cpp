/*
 * Shows a job weapon quest as a row with two conditions, a button and a small badge in the top
 * right corner. SetData fills the shared card first and then colors each condition by whether it
 * is met. The button depends on IsEnable and the badge on isOffer, so either can appear without
 * the other.
 */
#include "menus/jobweapon/LegacyUIJobWeaponQuestItem.h"

#include "core/text/CharCode.h"
#include "data/master/job/MasterJobWeaponQuestData.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

constexpr auto questRight = RectTransformAnchor::Top | RectTransformAnchor::Right;
constexpr engine::Color unmetColor = engine::Color32(255, 58, 58, 255);
constexpr float badgeBaseScale = 0.45f;

} // namespace

LegacyUIJobWeaponQuestItem::LegacyUIJobWeaponQuestItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUIJobWeaponCard(parent, uiCreator),
      _explanation2Text(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                                   {.anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                                                    .position = {19, -88},
                                                    .size = {352, 22},
                                                    .pivot = {0, 0.5f}})),
      _topItemInfoBase(*rectTransform,
                       {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
                        .slot = UIPreset::GetCommonTexture(),
                        .part = {144, 328, 40, 40},
                        .border = {16, 0, 16, 0},
                        .anchor = questRight,
                        .position = {-16, -12},
                        .size = {96, 40}},
                       uiCreator),
      _topItemInfoText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                                  {.anchor = questRight,
                                                   .position = {-38, -9},
                                                   .size = {16, 16},
                                                   .alignment = engine::TextAnchor::MiddleRight,
                                                   .fontSize = UIGlobal::FONTSIZE_SMALL})) {
    // Reduces the explanation to one line, from y -55 to -77. The second condition is centered on
    // -88 with a height of 22, so it starts exactly where the first one ends.
    _explanationText->GetRectTransform().SetSizeDelta({352, 22});
    _topItemInfoBase.SetScale(badgeBaseScale);
    // With the pivot on the right edge, the badge grows to the left when SetTopInfo changes its
    // width.
    _topItemInfoBase.GetRectTransform().SetPivot({1, 0.5f});
    _topItemInfoText->SetOutlineColor({96, 96, 96, 255});
    _topItemInfoText->SetOutlineEnabled(true);
}

void LegacyUIJobWeaponQuestItem::SetData(const UIJobWeaponQuestData& row) {
    const bool isEnable = row.IsEnable();
    // The quest's id serves as the job id for the icon.
    SetJobIcon(row.questData->id);
    SetTexts(row.name, row.jobCondition);
    _explanation2Text->SetText(row.weaponCondition);
    CustomTextExtension::FitScaleByTextWidth(*_explanation2Text);
    if (isEnable)
        _button.Show(row.buttonText);
    else
        _button.Hide();
    SetColor(isEnable ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR);
    const auto getColor = [&](bool isMet) {
        // Red needs both a disabled row and an unmet condition. If the job level is reached but
        // the weapon is missing in a disabled row, the first line is black and the second red.
        return isEnable || isMet ? UIGlobal::NORMAL_TEXT_COLOR_BLACK : unmetColor;
    };
    // Has to follow SetColor, which also colors the explanation and would overwrite this.
    _explanationText->SetColor(getColor(row.isJobLevelMax));
    _explanation2Text->SetColor(getColor(row.isWeaponHave));
    SetTopInfo(row.isOffer ? row.buttonText : "");
}

void LegacyUIJobWeaponQuestItem::SetTopInfo(std::string_view text) {
    _topItemInfoBase.SetActive(!text.empty());
    _topItemInfoText->SetText(text);
    // Counts half a font size per byte plus 32 for the margins. With a font size of 16, 6 bytes
    // would give 16 * 6 / 2 + 32 = 80.
    const std::int32_t width = UIGlobal::FONTSIZE_SMALL * CharCode::GetStringLengthByte(text) / 2 + 32;
    // Divides by the scale so that the width holds after scaling: 80 / 0.45 is about 178, drawn as
    // 80. The height of 40 is not divided and is drawn as 18.
    _topItemInfoBase.SetSize(static_cast<float>(width) / badgeBaseScale, 40);
}

} // namespace game
