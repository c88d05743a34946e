#pragma once

#include "ui/menuwidgets/itemlist/LegacyUIItemList.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace game {

struct FieldContext;

// Lists all items that are worth guild points, whether or not the player has them. Items can be selected up to the
// points that the guild can still accept.
class LegacyUIBondContributionItemList final {
public:
    struct Pick {
        std::shared_ptr<UniqueItemData> item;
        std::int32_t stack = 0; // selected quantity
    };

    LegacyUIBondContributionItemList(const FieldContext& fieldContext, bool isTouch);

    std::function<void(const UIItemListData& row)> onPointerUp; // called for an item that can be selected or deselected

    LegacyUIItemList& GetList() { return _list; }
    const LegacyUIItemList& GetList() const { return _list; }
    void Fill(std::int64_t totalPoint); // totalPoint: the guild's current points; clears the selection

    const std::vector<Pick>& GetPicks() const { return _picks; } // in order of selection
    void Add(const UIItemListData& row, std::int32_t stack);
    bool Remove(const UIItemListData& row); // false if the item isn't selected
    bool IsPicked(const UIItemListData& row) const;
    bool CanBondContribution(const UIItemListData& row) const;
    std::int32_t GetMost(const UIItemListData& row) const; // how many more items of this row can be selected

    static std::int32_t GetBondPoint(const ItemData& item); // per item; 0 for most items

private:
    // Returns how many of these items the player has, excluding those in use as cores.
    std::int32_t GetStack(const UniqueItemData& item, const ItemData& master) const;
    bool IsFree(const UniqueItemData& item, const ItemData& master) const;
    std::int64_t GetRemainBondPoint() const;
    void Show(LegacyUIItemButton& button, const UIItemListData& row) const;
    void ShowPicks();

    const FieldContext& _fieldContext;
    bool _isTouch;
    LegacyUIItemList _list;
    std::int64_t _totalPoint = 0;
    std::vector<Pick> _picks;
};

} // namespace game
