#include "menus/groupfinder/LegacyUIGroupBattleRankingItem.h"

#include "core/const/msgno/GroupBattleMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Texture.h"
#include "engine/text/TextGenerator.h"
#include "menus/groupfinder/GroupBattleRankingData.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/NumberImage.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

constexpr std::int32_t kTopRanks = 3, kHighestRank = 9999; // worse ones aren't shown

} // namespace

LegacyUIGroupBattleRankingItem::LegacyUIGroupBattleRankingItem(engine::RectTransform& parent,
                                                               const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _uiBaseImage(*rectTransform,
                   {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
                    .slot = UIPreset::GetCommonTexture(),
                    .part = {512, 88, 56, 56},
                    .border = {24, 24, 24, 24},
                    .size = {512, 84}},
                   uiCreator),
      _rankTopImage(*rectTransform,
                    {.type = LegacyUIRawImage::ImageType::ClipRect,
                     .slot = UIPreset::GetLocalizeTexture(),
                     .part = {800, 800, 48, 32},
                     .position = {-179, 0}},
                    uiCreator),
      _rankImage(uiCreator.CreateNumberClipRectRawImage()),
      _textPlayerName(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                                 {.anchor = RectTransformAnchor::Left,
                                                  .position = {128, 0},
                                                  .size = {210, 22},
                                                  .pivot = {0, 0.5f},
                                                  .alignment = engine::TextAnchor::MiddleLeft,
                                                  .color = UIPreset::GetNormalTextColor()})),
      _textPoint(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                            {.anchor = RectTransformAnchor::Right,
                                             .position = {-64, 0},
                                             .size = {110, 22},
                                             .pivot = {1, 0.5f},
                                             .alignment = engine::TextAnchor::MiddleRight,
                                             .color = UIPreset::GetNormalTextColor()})) {
    const auto digits = UIResource::getResource(UIResource::COMMON_NUMBER);
    _rankImage->GetRectTransform().SetParent(rectTransform.Get(), false);
    _rankImage->SetTexture(std::dynamic_pointer_cast<const engine::Texture>(digits));
    UIResource::setGraphicAlphaSplitMaterial(digits.get(), true, *_rankImage);
    _rankImage->SetBaseUV({0, 464});
    _rankImage->SetBaseSize({24, 32});
    _rankImage->SetAnchor(NumberRawImageAnchor::Center);
    SetSize(Width, Height);
}

void LegacyUIGroupBattleRankingItem::SetData(const GroupBattleRankingData& data, const FieldMessageResource& message) {
    _uiBaseImage.SetColor(data.IsPlayerGroup ? UIGlobal::BUTTON_NO_COLOR : UIGlobal::BUTTON_YES_COLOR);
    _textPlayerName->SetText(data.PlayerName);
    CustomTextExtension::FitScaleByTextWidth(*_textPlayerName);
    _textPoint->SetText(
        TextUtil::Replace(message.groupBattleMessage.GetMessage(GroupBattleMsgNo::GROUP_BATTLE_RANKING_POINT),
                          std::to_string(data.Point)));
    CustomTextExtension::FitScaleByTextWidth(*_textPoint);
    ShowRank(data.Rank);
}

void LegacyUIGroupBattleRankingItem::ShowRank(std::int32_t rank) {
    const bool isTop = rank > 0 && rank <= kTopRanks;
    _rankTopImage.SetActive(isTop);
    _rankImage->SetActive(rank > kTopRanks && rank <= kHighestRank);
    if (isTop) {
        const auto smaller = static_cast<float>(rank);
        _rankTopImage.SetUVPixel(752 + 48 * rank, 800, 48, 32);
        _rankTopImage.SetSize(76 - 4 * smaller, 50 - 2 * smaller);
        return;
    }
    const std::int32_t digits = rank < 10 ? 1 : rank < 100 ? 2 : rank < 1000 ? 3 : 4;
    _rankImage->SetDigit(digits);
    _rankImage->SetValue(rank);
    _rankImage->GetRectTransform().SetSizeDelta({17.f * static_cast<float>(digits), 32});
    _rankImage->GetRectTransform().SetAnchoredPosition({digits == 1 ? -180.f : -185.f, 0});
}

} // namespace game
