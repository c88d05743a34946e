/*
 * Declares a reusable ranking row, whose widgets live as long as the row while SetData changes
 * their content.
 */
#pragma once

#include "menus/RankBadge.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>

namespace game {

class CustomText;
class FieldMessageResource;
struct GroupBattleRankingData;

// Shows a player's result, in the colour of the player's group.
class LegacyUIGroupBattleRankingItem final : public LegacyUITableViewItemBase {
public:
    // Also the cell size that the list passes to its scroll area.
    static constexpr std::int32_t Width = 512, Height = 80;

    LegacyUIGroupBattleRankingItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const GroupBattleRankingData& data, const FieldMessageResource& message);

    // Index into the list's filtered records, set by its UpdateItem.
    std::int32_t allIndex = 0;

private:
    LegacyUIRawImage _uiBaseImage;
    RankBadge _rank;
    engine::Ref<CustomText> _textPlayerName, _textPoint;
};

} // namespace game
