#pragma once

#include "data/player/item/ItemBag.h"
#include "net/message/item/DeliveryMessages.h"

#include <array>
#include <span>
#include <vector>

namespace game {

enum class ItemSortType : std::int32_t;
struct SortFilterTypeData;

// The window through which menus see the warehouse, which may hold more than the client ever asks for at once: the page
// that the server sent last, how much there is and fits in, and what the server sorts and filters by.
class ItemWarehouse : public ItemList {
public:
    // A mask for each InventoryFilterType, in their order. They are made of InventoryFilterMask.
    using FilterMasks = std::array<std::uint16_t, 7>;

    void Resize(std::int32_t size);                                          // of the page
    void SetItem(std::int32_t index, const ItemDataPacketParameter& packet); // the page grows as needed
    ItemBag ToItemBag() const;                                               // the page, for menus that show a bag

    void SetSortType(ItemSortType type);
    void SetSortType(SortItemPresentBoxParameter type) { _sortType = type; }
    SortItemPresentBoxParameter GetSortType() const { return _sortType; }

    // The filters that the player has ticked, each with an ItemFilterType. An empty list lets everything through.
    void SetFilterType(std::span<const SortFilterTypeData> list) { _filterMasks = FilterListToFilterMask(list); }
    // For older servers, which know only these masks.
    std::uint16_t GetFilterAlchemyMaterial() const { return _filterMasks[1]; }
    std::uint16_t GetFilterWeapon() const { return _filterMasks[2]; }
    std::uint16_t GetFilterProtectors() const { return _filterMasks[3]; }
    std::uint16_t GetFilterOthers() const { return _filterMasks[4]; }
    std::vector<InventoryFilterParameter> GetFilterParams() const { return FilterMaskToFilterParam(_filterMasks); }

    // The present box and the reward box are filtered alike.
    static FilterMasks FilterListToFilterMask(std::span<const SortFilterTypeData> list);
    static std::vector<InventoryFilterParameter> FilterMaskToFilterParam(const FilterMasks& masks);
    static std::vector<InventoryFilterParameter> FilterListToFilterParam(std::span<const SortFilterTypeData> list) {
        return FilterMaskToFilterParam(FilterListToFilterMask(list));
    }

    std::int32_t allItemCount = 0;
    std::int32_t itemCount = 0; // that pass the filter, over all pages
    std::int32_t capacity = 0;
    std::int32_t freeCapacity = 0;
    std::int32_t paidCapacity = 0;
    std::int32_t paidCapacityLimit = 0;

private:
    SortItemPresentBoxParameter _sortType{};
    FilterMasks _filterMasks = FilterListToFilterMask({});
};

} // namespace game
