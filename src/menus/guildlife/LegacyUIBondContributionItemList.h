#pragma once

#include "ui/menuwidgets/itemlist/LegacyUIItemList.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace game {

struct FieldContext;

// The window with all items that are worth points for a guild, whether the player has them or not. Some of them are
// picked, as many as the guild still has room for.
class LegacyUIBondContributionItemList final {
public:
    struct Pick {
        std::shared_ptr<UniqueItemData> item;
        std::int32_t stack = 0; // how many pieces of the item are picked
    };

    LegacyUIBondContributionItemList(const FieldContext& fieldContext, bool isTouch);

    std::function<void(const UIItemListData& row)> onPointerUp; // hears of an item that can be picked or taken back

    LegacyUIItemList& GetList() { return _list; }
    const LegacyUIItemList& GetList() const { return _list; }
    void Fill(std::int64_t totalPoint); // totalPoint: what the guild has already; the picks are forgotten

    const std::vector<Pick>& GetPicks() const { return _picks; } // in the order in which they were picked
    void Add(const UIItemListData& row, std::int32_t stack);
    bool Remove(const UIItemListData& row); // false when it isn't picked
    bool IsPicked(const UIItemListData& row) const;
    bool CanBondContribution(const UIItemListData& row) const;
    std::int32_t GetMost(const UIItemListData& row) const; // how many pieces can still be picked

    static std::int32_t GetBondPoint(const ItemData& item); // for one piece; 0 for most items

private:
    // Without those that are in use as cores.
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
