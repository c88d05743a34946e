#include "menus/job/LegacyUIJobButton.h"

#include "data/master/job/MasterJobData.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <utility>

namespace game {
namespace {

constexpr auto jobLeft = RectTransformAnchor::Top | RectTransformAnchor::Left;
constexpr auto jobRight = RectTransformAnchor::Top | RectTransformAnchor::Right;
constexpr engine::Vector2 jobExplanationSize{470, 66};

} // namespace

LegacyUIJobButton::LegacyUIJobButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(LegacyUIRawImage::ImageType::NinePatchClipRect, uiCreator),
      _lineImage(LegacyUIRawImage::ImageType::NinePatchClipRect, uiCreator),
      _equipImage(LegacyUIRawImage::ImageType::ClipRect, uiCreator),
      _jobMasterImage(LegacyUIRawImage::ImageType::ClipRect, uiCreator),
      _goodWeaponImage(LegacyUIRawImage::ImageType::ClipRect, uiCreator),
      _jobIconImage(LegacyUIRawImage::ImageType::ClipRect, uiCreator) {
    const auto place = [&](LegacyUIRawImage& image, RectTransformAnchor anchor, engine::Vector2 position,
                           engine::Vector2 size) {
        image.SetParent(*rectTransform);
        image.SetAnchor(anchor);
        image.SetPosition(position.x, position.y);
        image.SetSize(size.x, size.y);
    };
    _baseImage.SetPart(UIPreset::GetCommonTexture(), 512, 88, 56, 56);
    _baseImage.SetNinePatchBorder(24, 24, 24, 24);
    place(_baseImage, RectTransformAnchor::Center, {}, {512, 140});
    _lineImage.SetPart(UIPreset::GetCommonTexture(), 536, 496, 24, 8);
    _lineImage.SetNinePatchBorder(8, 0, 8, 0);
    place(_lineImage, RectTransformAnchor::Center, {0, 12}, {470, 8});
    _equipImage.SetPart(UIPreset::GetLocalizeTexture(), 352, 88, 56, 56);
    place(_equipImage, jobLeft, {28, -25}, {56, 56});
    _jobMasterImage.SetPart(UIPreset::GetLocalizeTexture(), 896, 152, 96, 24);
    place(_jobMasterImage, jobRight, {-60, -14}, {96, 24});
    place(_goodWeaponImage, jobRight, {-130, -34}, {32, 32});
    place(_jobIconImage, jobLeft, {84, -30}, {50, 50});

    const auto createText = [&](LabelLayout layout) -> CustomText& {
        layout.color = UIPreset::GetNormalTextColor();
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform, layout);
    };
    _jobName = createText({.anchor = jobLeft,
                           .position = {120, -32},
                           .size = {200, 22},
                           .pivot = {0, 0.5f},
                           .alignment = engine::TextAnchor::MiddleLeft});
    _jobExplanation =
        createText({.anchor = jobLeft, .position = {22, -64}, .size = jobExplanationSize, .pivot = {0, 1}});
    _lvText = createText({.anchor = jobRight,
                          .position = {-24, -36},
                          .size = {80, 22},
                          .pivot = {1, 0.5f},
                          .alignment = engine::TextAnchor::MiddleRight});
    SetSize(Width, Height);
}

void LegacyUIJobButton::SetData(const UIJobListData& data) {
    _equipImage.SetActive(data.isCurrent);
    _jobMasterImage.SetActive(data.isMaster);
    _goodWeaponImage.SetActive(data.weaponIcon >= 0 && LegacyUIUtil::SetItemIcon(data.weaponIcon, _goodWeaponImage));
    _jobName->SetText(data.masterData->jobName);
    CustomTextExtension::FitScaleByTextWidth(*_jobName);
    _jobExplanation->SetText(data.masterData->jobExplanation);
    CustomTextExtension::FitScaleByTextSize(*_jobExplanation, jobExplanationSize);
    _lvText->SetText("Lv " + std::to_string(data.level));
    _jobIconImage.SetActive(false);
    _iconId = data.masterData->id;
}

void LegacyUIJobButton::UpdateJobIcon(UIResourceManager& icons) {
    if (const std::int32_t icon = std::exchange(_iconId, 0))
        _jobIconImage.Show(TextUtil::GetJobIconFilename(icon), "", icons);
    _jobIconImage.Update(icons);
}

} // namespace game
