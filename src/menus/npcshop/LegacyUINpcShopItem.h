/*
 * Declares a list row that is built once and then refilled through SetData. The owner passes
 * pointer events to GetPushedButtonType and acts on the result. The two static text functions need
 * no row, so the same wording for time and purchases left can be used elsewhere.
 */
#pragma once

#include "ui/menuwidgets/cost/UINpcShopItemData.h"
#include "ui/menuwidgets/itemlist/ItemBadges.h"
#include "ui/menuwidgets/itemlist/LegacyUIRowButton.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <array>
#include <cstdint>
#include <string>

namespace game {

class CustomText;
class FieldMessageResource;

// A row of a shop: the article, the first of its costs, the remaining number of purchases, and the time left.
class LegacyUINpcShopItem final : public LegacyUITableViewItemBase {
public:
    enum class PushedButtonType : std::int32_t { None = 0, Base = 1, Use = 2, Help = 3 };

    // The scroll area has room for three whole rows (408 units) and 40 units of a fourth.
    static constexpr std::int32_t Width = 512, Height = 136, ScrollAreaHeight = 448;

    LegacyUINpcShopItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                        const FieldMessageResource& message);

    void SetData(const UINpcShopItemData& data);
    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }
    void SetSelectCursor(bool show);
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;

    std::int32_t allIndex = 0;

    static std::string GetLimitTimeText(std::int32_t seconds, const FieldMessageResource& message);
    // Both strings are empty if the article has no purchase count to show.
    struct ChangeRemain {
        std::string title, value;
    };
    static ChangeRemain GetChangeRemainText(const UINpcShopItemData& data, const FieldMessageResource& message);

private:
    // Costs beyond this number are not displayed.
    static constexpr std::size_t CostItemMax = 3;
    // exist is the owned amount and num the needed one with a leading slash. isShort is set with
    // the texts and read when the row is colored.
    struct CostLine {
        engine::Ref<CustomText> name, exist, num;
        bool isShort = false;
    };

    void SetCosts(const UINpcShopItemData& data);
    void SetCost(std::string_view name, std::int32_t cost, std::int32_t exist); // fills the next free line
    void SetIcon(const UINpcShopItemData& data);
    void SetIconOfOtherReward(const UINpcShopItemData& data); // for rewards that aren't items
    void SetColor(engine::Color color);

    const FieldMessageResource& _message;
    // The row's tint without the cursor, kept so that SetSelectCursor can restore it.
    engine::Color _color = engine::Color::White();
    // Restarts at 0 for each article and never exceeds CostItemMax.
    std::size_t _filledLines = 0;

    // In drawing order, back to front.
    LegacyUIRawImage _baseImage, _lineImage, _limitTimeBaseImage;
    LegacyUIRowButton _button;
    LegacyUIRarity _rarity;
    LegacyUIRawImage _iconImage, _helpButton, _elementalIconImage, _selectedImage, _newImage;
    engine::Ref<CustomText> _itemNameText, _changeRemainTitleText, _changeRemainText, _limitTimeText;
    std::array<CostLine, CostItemMax> _costLines;
};

} // namespace game
