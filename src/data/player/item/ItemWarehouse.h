#pragma once

#include "data/player/item/ItemBag.h"
#include "net/message/item/DeliveryMessages.h"

#include <array>
#include <span>
#include <vector>

namespace game {

enum class ItemSortType : std::int32_t;
struct SortFilterTypeData;

// The page of the warehouse that the server sent last, with the total counts, the capacity, and the server's sort and
// filter settings. The whole warehouse can be larger than the client ever requests at once.
class ItemWarehouse : public ItemList {
public:
    // One InventoryFilterMask bit mask per InventoryFilterType, in that order.
    using FilterMasks = std::array<std::uint16_t, 7>;

    void Resize(std::int32_t size);                                          // resizes the page
    void SetItem(std::int32_t index, const ItemDataPacketParameter& packet); // the page grows as needed
    ItemBag ToItemBag() const;                                               // the page, for menus that show a bag

    void SetSortType(ItemSortType type);
    void SetSortType(SortItemPresentBoxParameter type) { _sortType = type; }
    SortItemPresentBoxParameter GetSortType() const { return _sortType; }

    // Sets the filters selected by the player, as ItemFilterType values. An empty list disables filtering.
    void SetFilterType(std::span<const SortFilterTypeData> list) { _filterMasks = FilterListToFilterMask(list); }
    // For older servers, which only support these masks.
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
    std::int32_t itemCount = 0; // items that match the filter, over all pages
    std::int32_t capacity = 0;
    std::int32_t freeCapacity = 0;
    std::int32_t paidCapacity = 0;
    std::int32_t paidCapacityLimit = 0;

private:
    SortItemPresentBoxParameter _sortType{};
    FilterMasks _filterMasks = FilterListToFilterMask({});
};

} // namespace game
