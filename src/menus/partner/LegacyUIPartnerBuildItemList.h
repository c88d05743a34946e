#pragma once

#include "data/player/item/SortFilterTypeData.h"
#include "ui/menuwidgets/itemlist/LegacyUIItemList.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace game {

struct FieldContext;

// Lists the items that strengthen the partner, including those that the player doesn't own, or the cost of the next
// limit break.
class LegacyUIPartnerBuildItemList final {
public:
    enum class ListType : std::int32_t { BuildUp = 0, LimitBreak = 1 };

    explicit LegacyUIPartnerBuildItemList(const FieldContext& context);

    std::function<void(const UIItemListData& row)> pointerUpCallBack;

    void ChangeBuildUpItemListMode();
    void ChangeLimitBreakItemListMode();
    // Takes effect the next time a list is shown.
    void SetFilterList(std::vector<SortFilterTypeData> filter) { _filterList = std::move(filter); }
    const std::vector<SortFilterTypeData>& GetFilterList() const { return _filterList; }
    // Returns the player's item that pays for the next limit break, with the required quantity as its stack; null if
    // the player doesn't own enough, or there is no further limit break.
    std::shared_ptr<UniqueItemData> IsSelectInfo();

    LegacyUIItemList& GetList() { return _list; }
    const LegacyUIItemList& GetList() const { return _list; }

private:
    void Fill(ListType type, UniqueItemDatas items, std::int32_t title);
    std::shared_ptr<UniqueItemData> FindItem(std::int32_t itemId) const; // its stack is 0 if the player has none
    void Show(LegacyUIItemButton& button, const UIItemListData& row) const;

    const FieldContext& _context;
    LegacyUIItemList _list;
    ListType _listType = ListType::BuildUp;
    std::vector<SortFilterTypeData> _filterList;
    std::int32_t _needCnt = 0; // quantity that the next limit break costs
};

} // namespace game
