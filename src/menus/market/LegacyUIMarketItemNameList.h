#pragma once

#include "data/master/item/ItemCategory.h"
#include "data/player/item/SortFilterTypeData.h"
#include "ui/menuwidgets/itemlist/LegacyUIItemButton.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"

#include <cstdint>
#include <vector>

namespace game {

struct FieldContext;

// An item type that can be searched for on the market.
struct UIMarketItemNameData {
    const ItemData* itemData = nullptr;
};

class LegacyUIMarketItemNameButton final : public LegacyUIItemButton {
public:
    LegacyUIMarketItemNameButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                 const FieldMessageResource& message, const MasterDatas& masterDatas);

    void SetData(const UIMarketItemNameData& data);
    void SetSelectCursor(bool show) { LegacyUIItemButton::SetSelectCursor(show, engine::Color::White()); }

    std::int32_t allIndex = 0;

private:
    const MasterDatas& _masterDatas;
};

// The window to select the item type to search for: all tradable items of a category.
class LegacyUIMarketItemNameList final : public LegacyUIListWindow<UIMarketItemNameData, LegacyUIMarketItemNameButton> {
public:
    static constexpr auto AllItemCategory = static_cast<ItemCategory>(-1);
    enum Button { Filter, Sort };

    explicit LegacyUIMarketItemNameList(const FieldContext& context);

    bool UpdateItemList(ItemCategory category); // false if this category is already shown; the list stays unchanged
    void UpdateItemListByFilterSort();

    ItemListOrder& GetOrder() { return _order; }

private:
    bool IsListed(const ItemData& item) const;

    const FieldContext& _context;
    ItemCategory _category = ItemCategory::None;
    ItemListOrder _order;
};

} // namespace game
