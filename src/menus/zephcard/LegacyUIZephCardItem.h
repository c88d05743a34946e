#pragma once

#include "data/rules/card/ZephCardData.h"
#include "ui/menuwidgets/itemlist/ItemBadges.h"
#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <optional>

namespace game {

class CustomText;

// A card in the list of the player's cards, or a slot of the deck.
struct LegacyUIZephCardItemData {
    std::int32_t allIndex = 0;
    std::optional<ZephCardStatusData> status; // empty for an empty slot
    bool isSet = false;                       // the card is in the deck
    bool selected = false;
};

// Purpose of the list: viewing cards, or adding them to the deck.
enum class ZephCardListMode { Info = 0, Edit = 1 };

class LegacyUIZephCardItem final : public LegacyUITableViewItemBase {
public:
    enum class PushedButtonType { None, Base, Use };

    static constexpr std::int32_t Width = 512, Height = 84;

    // `mode` belongs to the list and may change. The list then refreshes its rows.
    LegacyUIZephCardItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                         const ZephCardMenuContext& context, const ZephCardListMode& mode);

    void SetData(const LegacyUIZephCardItemData& data);
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;

    std::int32_t allIndex = 0;

private:
    void ShowButton(bool isSet);

    const ZephCardMenuContext& _context;
    const ZephCardListMode& _mode;

    // In drawing order, back to front.
    LegacyUIRawImage _baseImage;
    LegacyUIRowButton _button;
    LegacyUIRarity _rarity;
    LegacyUIRawImage _elementalIconImage, _selectedImage;
    engine::Ref<CustomText> _cardName;
};

} // namespace game
