#pragma once

#include "menus/growth/GrowthCost.h"
#include "menus/job/LegacyUIJobSkillItemList.h"
#include "menus/ride/CharacterRideGrowth.h"
#include "ui/menuwidgets/sortfilter/MenuSortFilters.h"

#include <cstdint>
#include <vector>

namespace game {

class UserData;
struct RideCharacterData;
struct RideLimitBreakLevelData;
struct RideOpenLookData;

// A mount, or one of its looks, as it is listed.
struct UIRideListItemData {
    enum class ButtonType : std::int32_t {
        None = 0,
        Now = 1, // it is the present look
        Deselect = 2,
        Select = 3,
        Change = 4,
        Open = 5,
        LimitBreak = 6,
    };

    ButtonType buttonType{};
    std::int32_t tag = 0;                                             // of the mount or the look
    const RideCharacterData* rideCharaData = nullptr;                 // not of looks, like the next two
    const RideLimitBreakLevelData* rideLimitBreakLevelData = nullptr; // the next one, where it is listed for that
    const RideOpenLookData* rideLookData = nullptr;
    CharacterRideGrowth rideGrowth{};
    bool enabled = false;
    bool hasRide = false;  // or the look
    bool equipped = false; // it is the active one
};

// What the ride menu lists, by the player's data as they are at that moment.
class UIRideDataList {
public:
    UIRideDataList(const MasterDatas& masterDatas, const UserData& userData)
        : _masterDatas(masterDatas), _userData(userData) {}

    void InitRideDataListForRide();
    void InitRideDataListForLimitBreak(); // that can go further
    void InitRideDataListForSkin();       // whose looks can be changed
    void InitSkinDataList(std::int32_t rideMasterId);

    const std::vector<UIRideListItemData>& GetDataList() const { return _dataList; }
    const UIRideListItemData* TryGetItemData(std::int32_t tag) const; // null when it isn't there

    void SetFilterList(std::vector<SortFilterTypeData> filter) { _filterList = std::move(filter); } // from then on
    const std::vector<SortFilterTypeData>& GetFilterList() const { return _filterList; }
    void SetSortType(RideSortType type) { _sortType = type; }
    RideSortType GetSortType() const { return _sortType; }

    GrowthCost GetCost(const UIRideListItemData& row) const; // of what its list is for
    std::vector<UIJobInformationData> GetSkills(const UIRideListItemData& row) const;

private:
    // Those of the player's, or with the others; without those that are filtered out or lack a look.
    std::vector<UIRideListItemData> MakeRows(bool withOthers) const;
    void SetRows(std::vector<UIRideListItemData> rows); // in their order
    std::int32_t Count(std::int32_t itemId) const;

    const MasterDatas& _masterDatas;
    const UserData& _userData;
    std::vector<UIRideListItemData> _dataList;
    std::vector<SortFilterTypeData> _filterList;
    RideSortType _sortType = RideSortType::IdAsc;
};

} // namespace game
