#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>

namespace game {

class CustomText;
class FieldMessageResource;
class NumberRawImage;
struct GroupBattleRankingData;

// Shows how somebody has done, in the colour of the group.
class LegacyUIGroupBattleRankingItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 80;

    LegacyUIGroupBattleRankingItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const GroupBattleRankingData& data, const FieldMessageResource& message);

    std::int32_t allIndex = 0;

private:
    void ShowRank(std::int32_t rank);

    LegacyUIRawImage _uiBaseImage, _rankTopImage; // the second for the first three
    engine::Ref<NumberRawImage> _rankImage;
    engine::Ref<CustomText> _textPlayerName, _textPoint;
};

} // namespace game
