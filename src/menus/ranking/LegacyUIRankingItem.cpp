/*
 * Shows one line of a ranking as a row with rank, name and points. The constructor builds the
 * widgets once at fixed places; the label for ranks without a badge gets its text there, since
 * that text is the same in each row. SetData then fills the row from one RankingPointData and
 * switches the optional parts on or off, so the same row can be given new data again.
 * SetSelectCursor only changes the background's tint.
 */
#include "menus/ranking/LegacyUIRankingItem.h"

#include "core/const/msgno/NoticeBoardMsgNo.h"
#include "core/message/Message.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <string>

namespace game {
namespace {

using RankingLineNo = NoticeBoardMsgNo;

// The two panels differ only in the left edge of their part of the texture. Both have the full
// size of the row, so the frame matches the outline of the background.
LegacyUIRawImage CreateRankingPanel(engine::RectTransform& parent, std::int32_t part,
                                    const LegacyUICreator& uiCreator) {
    return {parent,
            {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
             .slot = UIPreset::GetCommonTexture(),
             .part = {part, 88, 56, 56},
             .border = {24, 24, 24, 24},
             .size = {LegacyUIRankingItem::Width, LegacyUIRankingItem::Height}},
            uiCreator};
}

CustomText& CreateRankingText(engine::RectTransform& parent, const LegacyUICreator& uiCreator, LabelLayout layout) {
    layout.color = UIPreset::GetNormalTextColor();
    return CustomTextExtension::Place(uiCreator.CreateClipRectText(), parent, layout);
}

} // namespace

LegacyUIRankingItem::LegacyUIRankingItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                         const Message& message, std::int32_t playerId)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _playerId(playerId),
      _backgroundImage(CreateRankingPanel(*rectTransform, 512, uiCreator)),
      _yourRankFrameImage(CreateRankingPanel(*rectTransform, 736, uiCreator)),
      _rank(*rectTransform, {-179, 11}, uiCreator, 9),
      _playerNameText(CreateRankingText(*rectTransform, uiCreator,
                                        {.position = {-135, 12},
                                         .size = {230, 22},
                                         .pivot = {0, 0.5f},
                                         .alignment = engine::TextAnchor::MiddleLeft})),
      _pointText(CreateRankingText(
          *rectTransform, uiCreator,
          {.position = {200, 0}, .size = {100, 22}, .pivot = {1, 0.5f}, .alignment = engine::TextAnchor::MiddleRight})),
      _outOfRankingText(CreateRankingText(
          *rectTransform, uiCreator,
          {.position = {-179, 10}, .size = {74, 22}, .alignment = engine::TextAnchor::MiddleCenter})) {
    CustomTextExtension::SetPlain(*_playerNameText);
    _outOfRankingText->SetText(message.GetMessage(RankingLineNo::RANKING_MSG_RANK_OUT_OF_RANGE));
    CustomTextExtension::FitScaleByTextWidth(*_outOfRankingText);
    SetSize(Width, Height);
}

void LegacyUIRankingItem::SetData(const RankingPointData& data) {
    _playerNameText->SetText(data.PlayerName);
    CustomTextExtension::FitScaleByTextWidth(*_playerNameText);
    // Only a positive number of points is printed: 1 gives "1", while 0 and negative values give
    // the message.
    _pointText->SetText(data.Point > 0 ? std::to_string(data.Point)
                                       : _message.GetMessage(RankingLineNo::RANKING_MSG_INVALID_POINT));
    CustomTextExtension::FitScaleByTextWidth(*_pointText);
    _rank.Show(data.Rank);
    // This label takes the place of the badge at the left of the row, for ranks beyond the highest
    // one that has a badge.
    _outOfRankingText->SetActive(data.Rank > RankBadge::HighestRank);
    // The ID in the ranking data is text, so the local number is converted before they are
    // compared.
    _yourRankFrameImage.SetActive(data.PlayerId == std::to_string(_playerId));
    // New data clears the tint, so a caller that wants the row selected has to call
    // SetSelectCursor(true) after SetData.
    SetSelectCursor(false);
}

void LegacyUIRankingItem::SetSelectCursor(bool show) {
    _backgroundImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR : engine::Color::White());
}

} // namespace game
