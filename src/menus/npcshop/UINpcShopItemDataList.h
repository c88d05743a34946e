#pragma once

#include "ui/menuwidgets/cost/UINpcShopItemData.h"
#include "ui/menuwidgets/sortfilter/ShopSortFilters.h"

#include <vector>

namespace game {

enum class BondHideoutPointExchangeType;
struct BondData;
struct FieldContext;
struct RewardWithChargeParameter;

// The rows of a shop's list, filtered and sorted by the player's settings.
class UINpcShopItemDataList {
public:
    using ChargeList = std::vector<RewardWithChargeParameter>;

    explicit UINpcShopItemDataList(const FieldContext& fieldContext) : _context(fieldContext) {}

    // Creates the rows from the player's current possessions. `chargeList` comes from the server, and has the number of
    // exchanges already made.
    void Load(std::int32_t shopId, const ChargeList& chargeList);
    void LoadBondHideoutPointExchange(BondHideoutPointExchangeType type, const BondData& bond,
                                      const ChargeList& chargeList);
    // Returns null if the reward has no limit.
    static const RewardWithChargeParameter* GetRewardWithCharge(const ChargeList& chargeList,
                                                                std::int32_t questRewardId);

    std::vector<UINpcShopItemData> records;

    // These take effect at the next Load.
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
