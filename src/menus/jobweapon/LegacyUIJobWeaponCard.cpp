/*
 * Builds the frame, texts, job icon and button that the menu's rows have in common, and applies
 * content and tint to them. A derived row fills itself through SetTexts, SetJobIcon and SetColor.
 * The icon takes a second step: SetJobIcon records a job, and UpdateJobIcon later shows it.
 */
#include "menus/jobweapon/LegacyUIJobWeaponCard.h"

#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <utility>

namespace game {
namespace {

using CardImage = LegacyUIRawImage::ImageType;

constexpr auto cardCorner = RectTransformAnchor::Top | RectTransformAnchor::Left;
constexpr engine::Vector2 cardExplanationSize{352, 66};

} // namespace

// The explanation's pivot is its top left corner, so its box hangs down from y -55 to -121 and
// ends inside the row's height of 136.
LegacyUIJobWeaponCard::LegacyUIJobWeaponCard(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(*rectTransform,
                 {.type = CardImage::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {512, 88, 56, 56},
                  .border = {24, 24, 24, 24},
                  .size = {512, 140}},
                 uiCreator),
      _lineImage(*rectTransform,
                 {.type = CardImage::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {536, 496, 24, 8},
                  .border = {8, 0, 8, 0},
                  .position = {48, 17},
                  .size = {392, 8}},
                 uiCreator),
      _button(*rectTransform, uiCreator),
      _jobIcon(*rectTransform,
               {.type = CardImage::ClipRect, .anchor = cardCorner, .position = {70, -35}, .size = {50, 50}}, uiCreator),
      _nameText(CustomTextExtension::Place(
          uiCreator.CreateClipRectText(), *rectTransform,
          {.anchor = cardCorner, .position = {108, -36}, .size = {264, 22}, .pivot = {0, 0.5f}})),
      _explanationText(CustomTextExtension::Place(
          uiCreator.CreateClipRectText(), *rectTransform,
          {.anchor = cardCorner, .position = {19, -55}, .size = cardExplanationSize, .pivot = {0, 1}})) {
    _jobIcon.SetActive(false);
    SetSize(Width, Height);
}

void LegacyUIJobWeaponCard::SetTexts(std::string_view name, std::string_view explanation) {
    _nameText->SetText(name);
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    _explanationText->SetText(explanation);
    CustomTextExtension::FitScaleByTextSize(*_explanationText, cardExplanationSize);
}

// Only records the request, as no resource manager is at hand here. The old icon is hidden at
// once, so a refilled row does not keep the former job's picture.
void LegacyUIJobWeaponCard::SetJobIcon(std::int32_t jobId) {
    _jobIcon.SetActive(false);
    _iconJobId = jobId;
}

void LegacyUIJobWeaponCard::UpdateJobIcon(UIResourceManager& icons) {
    // Takes the pending id and leaves 0, so Show runs once per request: after SetJobIcon(7), the
    // first call shows the icon of job 7 and later calls only run Update.
    if (const std::int32_t jobId = std::exchange(_iconJobId, 0))
        _jobIcon.Show(TextUtil::GetJobIconFilename(jobId), "", icons);
    _jobIcon.Update(icons);
}

void LegacyUIJobWeaponCard::SetColor(engine::Color color) {
    _color = color;
    // This also overwrites a cursor tint on the frame, so a selected row needs SetSelectCursor
    // again afterwards.
    _baseImage.SetColor(color);
    _lineImage.SetColor(color);
    _button.SetColor(color);
    _jobIcon.SetColor(color);
    for (const auto& text : {_nameText, _explanationText})
        text->SetColor(UIPreset::GetNormalTextColor() * color);
}

void LegacyUIJobWeaponCard::SetSelectCursor(bool show) {
    // Starts from the stored color and not from the image's present one, so repeated calls do not
    // multiply the cursor color in twice.
    _baseImage.SetColor(show ? _color * UIGlobal::SELECT_CURSOR_COLOR : _color);
}

} // namespace game
