#pragma once

#include "field/fishing/FishingUtil.h"
#include "ui/menuwidgets/itemlist/ItemBadges.h"
#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string>

namespace game {

class FieldMessageResource;

// A kind of fish in the dictionary, with what the player has caught of it. Sizes are in millimetres.
struct UIFishData {
    using SpeciesSizeRank = FishingUtil::FishSpeciesSizeRank;

    std::int32_t id = 0;
    std::string title, desc;
    std::int32_t maxSize = 0, minSize = 0; // 0 when there was none yet
    std::int32_t rarity = 0;
    std::int32_t avatarId = 0; // the model
    std::int32_t bookNo = 0;
    SpeciesSizeRank sizeRankLarge{}, sizeRankSmall{}; // crowns for the largest and the smallest
    std::int32_t fishingCounter = 0;
};

class LegacyUIFishButton final : public LegacyUITableViewItemBase {
public:
    enum class PushedButtonType : std::int32_t { None = 0, Base = 1, Use = 2 };

    static constexpr std::int32_t Width = 512, Height = 136;

    LegacyUIFishButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                       const FieldMessageResource& messages);

    void SetData(const UIFishData& data);
    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }
    void SetSelectCursor(bool show);
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;

    std::int32_t allIndex = 0; // of the row that it shows

private:
    static void SetCrown(LegacyUIRawImage& crown, UIFishData::SpeciesSizeRank rank);

    const FieldMessageResource& _messages;

    // From the lowest up.
    LegacyUIRawImage _baseImage, _lineImage;
    LegacyUIRowButton _useButton;
    LegacyUIRarity _rarity;
    LegacyUIRawImage _iconImage, _selectedImage, _largeCrownImage, _smallCrownImage;
    engine::Ref<CustomText> _itemName, _countText, _itemExplanationLeft, _itemExplanationRight;
};

} // namespace game
