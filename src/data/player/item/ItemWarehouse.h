#pragma once

#include "data/player/item/ItemBag.h"
#include "net/message/item/DeliveryMessages.h"

#include <array>
#include <span>
#include <vector>

namespace game {

enum class ItemSortType : std::int32_t;
struct SortFilterTypeData;

// Stores the most recently received page of the warehouse, with the total number of items, the capacity, and the
// server's sort and filter settings. The client never requests the whole warehouse, which can be large.
class ItemWarehouse : public ItemList {
public:
    // A bit mask of InventoryFilterMask values for each InventoryFilterType.
    using FilterMasks = std::array<std::uint16_t, 7>;

    void Resize(std::int32_t size); // sets the number of items on the current page
    void SetItem(std::int32_t index, const ItemDataPacketParameter& packet); // enlarges the page if necessary
    ItemBag ToItemBag() const; // returns the page in the form that bag menus need

    void SetSortType(ItemSortType type);
    void SetSortType(SortItemPresentBoxParameter type) { _sortType = type; }
    SortItemPresentBoxParameter GetSortType() const { return _sortType; }

    // Sets the filters selected by the player, as ItemFilterType values. An empty list disables filtering.
    void SetFilterType(std::span<const SortFilterTypeData> list) { _filterMasks = FilterListToFilterMask(list); }
    // Filter masks for older servers, which only support these four.
    std::uint16_t GetFilterAlchemyMaterial() const { return _filterMasks[1]; }
    std::uint16_t GetFilterWeapon() const { return _filterMasks[2]; }
    std::uint16_t GetFilterProtectors() const { return _filterMasks[3]; }
    std::uint16_t GetFilterOthers() const { return _filterMasks[4]; }
    std::vector<InventoryFilterParameter> GetFilterParams() const { return FilterMaskToFilterParam(_filterMasks); }

    // The present box and the reward box use the same filters.
    static FilterMasks FilterListToFilterMask(std::span<const SortFilterTypeData> list);
    static std::vector<InventoryFilterParameter> FilterMaskToFilterParam(const FilterMasks& masks);
    static std::vector<InventoryFilterParameter> FilterListToFilterParam(std::span<const SortFilterTypeData> list) {
        return FilterMaskToFilterParam(FilterListToFilterMask(list));
    }

    std::int32_t allItemCount = 0;
    std::int32_t itemCount = 0; // number of items on all pages that match the filter
    std::int32_t capacity = 0;
    std::int32_t freeCapacity = 0;
    std::int32_t paidCapacity = 0;
    std::int32_t paidCapacityLimit = 0;

private:
    SortItemPresentBoxParameter _sortType{};
    FilterMasks _filterMasks = FilterListToFilterMask({});
};

} // namespace game
