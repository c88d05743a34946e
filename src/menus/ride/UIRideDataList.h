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

// A list row with a mount, or with one of its appearances.
struct UIRideListItemData {
    enum class ButtonType : std::int32_t {
        None = 0,
        Now = 1, // the current appearance
        Deselect = 2,
        Select = 3,
        Change = 4,
        Open = 5,
        LimitBreak = 6,
    };

    ButtonType buttonType{};
    std::int32_t tag = 0;                             // ID of the mount or appearance
    const RideCharacterData* rideCharaData = nullptr; // null for an appearance
    // The next limit break; null unless the row is in the list of limit breaks.
    const RideLimitBreakLevelData* rideLimitBreakLevelData = nullptr;
    const RideOpenLookData* rideLookData = nullptr;
    CharacterRideGrowth rideGrowth{};
    bool enabled = false;
    bool hasRide = false;  // the player owns the mount or appearance
    bool equipped = false; // the active mount, or the current appearance
};

// Creates the rows of the ride menu from the player's current data.
class UIRideDataList {
public:
    UIRideDataList(const MasterDatas& masterDatas, const UserData& userData)
        : _masterDatas(masterDatas), _userData(userData) {}

    void InitRideDataListForRide();
    void InitRideDataListForLimitBreak(); // the player's mounts that allow another limit break
    void InitRideDataListForSkin();       // the player's mounts, to select one and list its appearances
    void InitSkinDataList(std::int32_t rideMasterId);

    const std::vector<UIRideListItemData>& GetDataList() const { return _dataList; }
    const UIRideListItemData* TryGetItemData(std::int32_t tag) const; // null if not found

    // Takes effect the next time a list is created.
    void SetFilterList(std::vector<SortFilterTypeData> filter) { _filterList = std::move(filter); }
    const std::vector<SortFilterTypeData>& GetFilterList() const { return _filterList; }
    void SetSortType(RideSortType type) { _sortType = type; }
    RideSortType GetSortType() const { return _sortType; }

    // Returns the cost of the row's limit break, or else of unlocking the mount or appearance.
    GrowthCost GetCost(const UIRideListItemData& row) const;
    std::vector<UIJobInformationData> GetSkills(const UIRideListItemData& row) const;

private:
    // Returns the player's mounts; `withOthers` includes those that the player doesn't own. Omits mounts that are
    // filtered out or have no model.
    std::vector<UIRideListItemData> MakeRows(bool withOthers) const;
    void SetRows(std::vector<UIRideListItemData> rows); // sorts and stores the rows
    std::int32_t Count(std::int32_t itemId) const;

    const MasterDatas& _masterDatas;
    const UserData& _userData;
    std::vector<UIRideListItemData> _dataList;
    std::vector<SortFilterTypeData> _filterList;
    RideSortType _sortType = RideSortType::IdAsc;
};

} // namespace game
