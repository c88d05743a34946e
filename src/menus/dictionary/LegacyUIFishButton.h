#pragma once

#include "field/fishing/FishingUtil.h"
#include "ui/menuwidgets/itemlist/ItemBadges.h"
#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string>

namespace game {

class FieldMessageResource;

// A fish species and the player's records for it. Sizes are in millimetres.
struct UIFishData {
    using SpeciesSizeRank = FishingUtil::FishSpeciesSizeRank;

    std::int32_t id = 0;
    std::string title, desc;
    std::int32_t maxSize = 0, minSize = 0; // 0 if the player hasn't caught this species yet
    std::int32_t rarity = 0;
    std::int32_t avatarId = 0; // ID of the model
    std::int32_t bookNo = 0;
    SpeciesSizeRank sizeRankLarge{}, sizeRankSmall{}; // crowns for the largest and the smallest catch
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

    std::int32_t allIndex = 0; // index of the displayed row

private:
    static void SetCrown(LegacyUIRawImage& crown, UIFishData::SpeciesSizeRank rank);

    const FieldMessageResource& _messages;

    // In drawing order, from back to front.
    LegacyUIRawImage _baseImage, _lineImage;
    LegacyUIRowButton _useButton;
    LegacyUIRarity _rarity;
    LegacyUIRawImage _iconImage, _selectedImage, _largeCrownImage, _smallCrownImage;
    engine::Ref<CustomText> _itemName, _countText, _itemExplanationLeft, _itemExplanationRight;
};

} // namespace game
