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

// A row with a mount, or with one of its looks.
struct UIRideListItemData {
    enum class ButtonType : std::int32_t {
        None = 0,
        Now = 1, // this is the present look
        Deselect = 2,
        Select = 3,
        Change = 4,
        Open = 5,
        LimitBreak = 6,
    };

    ButtonType buttonType{};
    std::int32_t tag = 0;                             // id of the mount or the look
    const RideCharacterData* rideCharaData = nullptr; // null for a look, as is the next one
    // The next limit break; null where the list isn't about that.
    const RideLimitBreakLevelData* rideLimitBreakLevelData = nullptr;
    const RideOpenLookData* rideLookData = nullptr;
    CharacterRideGrowth rideGrowth{};
    bool enabled = false;
    bool hasRide = false;  // the player has the mount or the look
    bool equipped = false; // it is the active mount, or the present look
};

// Makes the rows of the ride menu from the player's present data.
class UIRideDataList {
public:
    UIRideDataList(const MasterDatas& masterDatas, const UserData& userData)
        : _masterDatas(masterDatas), _userData(userData) {}

    void InitRideDataListForRide();
    void InitRideDataListForLimitBreak(); // only mounts that have a further limit break
    void InitRideDataListForSkin();       // the player's mounts, to choose the one whose looks are listed
    void InitSkinDataList(std::int32_t rideMasterId);

    const std::vector<UIRideListItemData>& GetDataList() const { return _dataList; }
    const UIRideListItemData* TryGetItemData(std::int32_t tag) const; // null when it isn't there

    // Takes effect with the next list.
    void SetFilterList(std::vector<SortFilterTypeData> filter) { _filterList = std::move(filter); }
    const std::vector<SortFilterTypeData>& GetFilterList() const { return _filterList; }
    void SetSortType(RideSortType type) { _sortType = type; }
    RideSortType GetSortType() const { return _sortType; }

    GrowthCost GetCost(const UIRideListItemData& row) const; // the cost of what the row's button does
    std::vector<UIJobInformationData> GetSkills(const UIRideListItemData& row) const;

private:
    // The player's mounts, or those of others, too. Mounts that are filtered out or have no look are missing.
    std::vector<UIRideListItemData> MakeRows(bool withOthers) const;
    void SetRows(std::vector<UIRideListItemData> rows); // sorts them
    std::int32_t Count(std::int32_t itemId) const;

    const MasterDatas& _masterDatas;
    const UserData& _userData;
    std::vector<UIRideListItemData> _dataList;
    std::vector<SortFilterTypeData> _filterList;
    RideSortType _sortType = RideSortType::IdAsc;
};

} // namespace game
