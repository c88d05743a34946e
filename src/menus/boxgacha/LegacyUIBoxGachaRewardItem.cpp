#include "menus/boxgacha/LegacyUIBoxGachaRewardItem.h"

#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using ImageType = LegacyUIRawImage::ImageType;
using Type = UIBoxGachaRewardItemData::RewardItemType;

CostIconType GetCostIcon(Type type) {
    switch (type) {
        case Type::Gem:
            return CostIconType::Gem;
        case Type::CasinoMedal:
            return CostIconType::CasinoMedal;
        default:
            return CostIconType::Money;
    }
}

} // namespace

LegacyUIBoxGachaRewardItem::LegacyUIBoxGachaRewardItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(ImageType::NinePatchClipRect, uiCreator),
      _lineImage(ImageType::NinePatchClipRect, uiCreator),
      _iconImage(ImageType::ClipRect, uiCreator) {
    const auto place = [&](LegacyUIRawImage& image, float x, float y, float width, float height) {
        image.SetParent(*rectTransform);
        image.SetPosition(x, y);
        image.SetSize(width, height);
    };
    const auto texture = UIPreset::GetCommonTexture();
    _baseImage.SetPart(texture, 512, 88, 56, 56);
    _baseImage.SetNinePatchBorder(24, 0, 24, 0);
    place(_baseImage, 0, 0, 488, 72);
    _lineImage.SetPart(texture, 536, 496, 24, 8);
    _lineImage.SetNinePatchBorder(8, 0, 8, 0);
    place(_lineImage, 0, -12, 488, 8);
    place(_iconImage, -196, 0, 48, 48);
    _nameText = CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                           {.position = {-160, 0},
                                            .size = {380, 22},
                                            .pivot = {0, 0.5f},
                                            .alignment = engine::TextAnchor::MiddleLeft,
                                            .color = UIPreset::GetNormalTextColor()});
    _headerText = CustomTextExtension::Place(
        uiCreator.CreateClipRectText(), *rectTransform,
        {.position = {-244, 8}, .size = {488, 22}, .pivot = {0, 0.5f}, .alignment = engine::TextAnchor::MiddleLeft});
    SetSize(Width, Height);
}

void LegacyUIBoxGachaRewardItem::SetData(const UIBoxGachaRewardItemData& data) {
    const bool isHeader = data.rewardItemType == Type::None;
    _baseImage.SetActive(!isHeader);
    _iconImage.SetActive(!isHeader);
    _lineImage.SetActive(isHeader);
    _headerText->SetText(isHeader ? data.text : "");
    _nameText->SetText(isHeader ? "" : data.text);
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    if (data.rewardItemType == Type::Item) {
        _iconImage.SetImage(UIResource::getResource(UIPreset::GetLocalizeTexture()));
        LegacyUIUtil::SetItemIcon(data.itemIconType, _iconImage);
    } else if (!isHeader) {
        _iconImage.SetImage(UIResource::getResource(UIPreset::GetCommonTexture()));
        LegacyUIUtil::SetCostIcon(GetCostIcon(data.rewardItemType), _iconImage);
    }
    SetSelectCursor(false);
}

void LegacyUIBoxGachaRewardItem::SetSelectCursor(bool show) {
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR : engine::Color::White());
}

} // namespace game
