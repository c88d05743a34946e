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
        std::int32_t stack = 0; // pieces of it
    };

    LegacyUIBondContributionItemList(const FieldContext& fieldContext, bool isTouch);

    std::function<void(const UIItemListData& row)> onPointerUp; // one that can be picked or taken back

    LegacyUIItemList& GetList() { return _list; }
    const LegacyUIItemList& GetList() const { return _list; }
    void Fill(std::int64_t totalPoint); // that the guild has; nothing is picked any more

    const std::vector<Pick>& GetPicks() const { return _picks; } // in the order in which they were picked
    void Add(const UIItemListData& row, std::int32_t stack);
    bool Remove(const UIItemListData& row); // false when it isn't picked
    bool IsPicked(const UIItemListData& row) const;
    bool CanBondContribution(const UIItemListData& row) const;
    std::int32_t GetMost(const UIItemListData& row) const; // that can be picked of it

    static std::int32_t GetBondPoint(const ItemData& item); // of one piece; 0 for most

private:
    std::int32_t GetStack(const UniqueItemData& item, const ItemData& master) const; // without cores in use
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
