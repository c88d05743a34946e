/*
 * A table row of fixed size that is built once and then refilled through SetData with one line of
 * ranking data.
 */
#pragma once

#include "menus/RankBadge.h"
#include "menus/ranking/RankingPointData.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>

namespace game {

class CustomText;
class Message;

// A row of a ranking. The player's own row is framed.
class LegacyUIRankingItem final : public LegacyUITableViewItemBase {
public:
    // RankingParentWindow multiplies Height by row counts to get scroll distances, so it must
    // match the real height of a row.
    static constexpr std::int32_t Width = 448, Height = 80;
    static constexpr std::int32_t ScrollAreaWidth = Width;

    LegacyUIRankingItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator, const Message& message,
                        std::int32_t playerId);

    void SetData(const RankingPointData& data);
    void SetSelectCursor(bool show);

    std::int32_t allIndex = 0;

private:
    // Kept by reference because SetData looks up texts later, so the messages must outlive the
    // row.
    const Message& _message;
    const std::int32_t _playerId; // ID of the local player
    LegacyUIRawImage _backgroundImage, _yourRankFrameImage;
    RankBadge _rank;
    engine::Ref<CustomText> _playerNameText, _pointText, _outOfRankingText;
};

} // namespace game
