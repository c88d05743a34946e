/*
 * Builds one row of the ranking and fills it with a player's record. The constructor creates the
 * background, rank badge and two texts once, and SetData then overwrites everything they show. A
 * row can therefore be given another player's record at any time without being rebuilt.
 */
#include "menus/groupfinder/LegacyUIGroupBattleRankingItem.h"

#include "core/const/msgno/GroupBattleMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "menus/groupfinder/GroupBattleRankingData.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {

// The base class is constructed first, so rectTransform is ready to be the parent of the widgets.
// The two texts share the row without a gap: the name covers 128 to 338 from the left, and the
// points, which end 64 before the right edge of 512, cover 338 to 448. Widening one makes it
// overlap the other.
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
      _rank(*rectTransform, {-179, 0}, uiCreator),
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
    CustomTextExtension::SetPlain(*_textPlayerName);
    SetSize(Width, Height);
}

void LegacyUIGroupBattleRankingItem::SetData(const GroupBattleRankingData& data, const FieldMessageResource& message) {
    _uiBaseImage.SetColor(data.IsPlayerGroup ? UIGlobal::BUTTON_NO_COLOR : UIGlobal::BUTTON_YES_COLOR);
    _textPlayerName->SetText(data.PlayerName);
    // The scale depends on the width of the current text, so it has to be fitted again after each
    // SetText, here and for the points.
    CustomTextExtension::FitScaleByTextWidth(*_textPlayerName);
    _textPoint->SetText(
        TextUtil::Replace(message.groupBattleMessage.GetMessage(GroupBattleMsgNo::GROUP_BATTLE_RANKING_POINT),
                          std::to_string(data.Point)));
    CustomTextExtension::FitScaleByTextWidth(*_textPoint);
    const auto smaller = static_cast<float>(data.Rank); // the digits get smaller with each rank
    // Rank 1 gives a size of 72 x 48 and rank 3 gives 64 x 44. The list passes rank 0 for a player
    // without a ranking, which gives the full 76 x 50.
    _rank.Show(data.Rank, {76 - 4 * smaller, 50 - 2 * smaller});
}

} // namespace game
