#pragma once

#include "ui/menuwidgets/cost/UINpcShopItemData.h"
#include "ui/menuwidgets/sortfilter/ShopSortFilters.h"

#include <vector>

namespace game {

enum class BondHideoutPointExchangeType;
struct BondData;
struct FieldContext;
struct RewardWithChargeParameter;

// The rows of a list from which things are had for other things, as the player filters and sorts it.
class UINpcShopItemDataList {
public:
    using ChargeList = std::vector<RewardWithChargeParameter>;

    explicit UINpcShopItemDataList(const FieldContext& fieldContext) : _context(fieldContext) {}

    // Makes the rows from what the player has now. The chargeList is from the server, which knows how often something
    // was had already.
    void Load(std::int32_t shopId, const ChargeList& chargeList);
    void LoadBondHideoutPointExchange(BondHideoutPointExchangeType type, const BondData& bond,
                                      const ChargeList& chargeList);
    // Null if the reward has no limit.
    static const RewardWithChargeParameter* GetRewardWithCharge(const ChargeList& chargeList,
                                                                std::int32_t questRewardId);

    std::vector<UINpcShopItemData> records;

    // These take effect with the next load.
    void SetFilterList(std::vector<SortFilterTypeData> filterList) { _filterList = std::move(filterList); }
    const std::vector<SortFilterTypeData>& GetFilterList() const { return _filterList; }
    void SetSortType(NpcShopSortType type) { _sortType = type; }
    NpcShopSortType GetSortType() const { return _sortType; }

private:
    UINpcShopItemData CreateData(const QuestRewardData& reward, const RewardWithChargeParameter* charge) const;
    void AddRewards(UINpcShopItemData& row) const;
    void AddCosts(UINpcShopItemData& row) const;
    std::string CreateName(const UINpcShopItemData& row) const;
    bool IsSkipFilter(const UINpcShopItemData& row) const;
    void Sort();

    const FieldContext& _context;
    std::vector<SortFilterTypeData> _filterList;
    NpcShopSortType _sortType = NpcShopSortType::IdAsc;
};

} // namespace game
