/*
 * Combines the master records of mounts with the player's data into rows for the lists of the ride
 * menu. MakeRows collects and filters the mounts; the methods for mount lists then narrow them
 * down, choose a button for each row and let SetRows sort and store the result. InitSkinDataList
 * builds its rows directly, so these are neither filtered nor sorted. Sort type and filter are
 * only read while a list is built, so a change to them needs another Init call.
 */
#include "menus/ride/UIRideDataList.h"

#include "data/master/MasterDatas.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "data/master/ride/MasterRideLevelUpData.h"
#include "data/master/skill/MasterSkillPassiveData.h"
#include "data/player/UserData.h"
#include "data/player/item/MaterialUtil.h"

#include <algorithm>

namespace game {
namespace {

using RideButton = UIRideListItemData::ButtonType;

// Mounts with equal sort keys are ordered by ID.
bool ComesBefore(const UIRideListItemData& left, const UIRideListItemData& right, RideSortType type) {
    // Ties are broken by rising ID in both directions: of two mounts at level 10 with IDs 3 and 5,
    // 3 comes first even for LevelDesc. Equal rows never come before each other, as the sort
    // requires.
    const auto byNumber = [&](std::int32_t CharacterRideGrowth::*number, bool isRising) {
        const std::int32_t a = left.rideGrowth.*number, b = right.rideGrowth.*number;
        return a == b ? left.tag < right.tag : isRising ? a < b : a > b;
    };
    switch (type) {
        case RideSortType::IdDesc:
            return left.tag > right.tag;
        case RideSortType::RankAsc:
            return byNumber(&CharacterRideGrowth::rank, true);
        case RideSortType::RankDesc:
            return byNumber(&CharacterRideGrowth::rank, false);
        case RideSortType::LevelAsc:
            return byNumber(&CharacterRideGrowth::level, true);
        case RideSortType::LevelDesc:
            return byNumber(&CharacterRideGrowth::level, false);
        // Covers IdAsc, the initial sort type, and any value without a case of its own.
        default:
            return left.tag < right.tag;
    }
}

} // namespace

std::int32_t UIRideDataList::Count(std::int32_t itemId) const {
    return MaterialUtil::CountFree(itemId, _userData.inventory.bag);
}

// The result points into _dataList, so it becomes invalid as soon as another list is created.
const UIRideListItemData* UIRideDataList::TryGetItemData(std::int32_t tag) const {
    const auto row = std::ranges::find(_dataList, tag, &UIRideListItemData::tag);
    return row == _dataList.end() ? nullptr : &*row;
}

void UIRideDataList::SetRows(std::vector<UIRideListItemData> rows) {
    std::ranges::sort(rows,
                      [this](const auto& left, const auto& right) { return ComesBefore(left, right, _sortType); });
    _dataList = std::move(rows);
}

std::vector<UIRideListItemData> UIRideDataList::MakeRows(bool withOthers) const {
    std::vector<UIRideListItemData> rows;
    for (const RideCharacterData& ride : _masterDatas.masterRideCharacterData->records) {
        // Null for a mount that the player doesn't own; enabled, hasRide and equipped all follow
        // from that.
        const CharacterRideStatus* const status = _userData.rideList.TryGetRideStatus(ride.id);
        UIRideListItemData row{.tag = ride.id,
                               .rideCharaData = &ride,
                               .enabled = status != nullptr,
                               .hasRide = status != nullptr,
                               .equipped = status && status->IsRideActive()};
        // A mount that isn't owned has no status to copy, so it enters CalcGrowth with default
        // growth.
        if (status)
            row.rideGrowth.SetBaseStatus(*status);
        row.rideGrowth.CalcGrowth(ride.id, _masterDatas);
        // An owned mount is shown in its current appearance, any other in the one that its master
        // record names.
        row.rideLookData = _masterDatas.masterRideOpenLookData->GetById(status ? status->nowLookId : ride.openLookId);
        // The filter reads the rank, so this test has to follow the growth calculation. Requiring
        // rideLookData also means that callers get no row with a null appearance.
        if ((status || withOthers) && row.rideLookData &&
            !LegacyUISortFilterRide::IsSkipFilter(row.rideGrowth.rank, row.hasRide, _filterList))
            rows.push_back(row);
    }
    return rows;
}

// Lists the player's mounts. Also lists a mount that the player doesn't own if the player has the item that summons it,
// or if its flag RideListForceShowEnabled is set.
void UIRideDataList::InitRideDataListForRide() {
    std::vector<UIRideListItemData> rows = MakeRows(true);
    // Having some of the summoning item is enough to stay in the list, even if it is too few to
    // unlock the mount. The button below tells these cases apart.
    std::erase_if(rows, [this](const UIRideListItemData& row) {
        return !row.hasRide && !_userData.inventory.bag.GetItemDataByMstId(row.rideCharaData->itemId) &&
               !row.rideCharaData->HasFlag(RideCharacterFlag::RideListForceShowEnabled);
    });
    for (UIRideListItemData& row : rows) {
        const RideCharacterData& ride = *row.rideCharaData;
        // If unlocking takes 10 items, a player with 4 sees the row without a button, and one with
        // 10 gets Open. The item count doesn't matter for an owned mount.
        row.buttonType = row.hasRide ? row.equipped ? RideButton::Deselect : RideButton::Change
                         : Count(ride.itemId) < ride.itemCount ? RideButton::None
                                                               : RideButton::Open;
    }
    SetRows(std::move(rows));
}

void UIRideDataList::InitRideDataListForLimitBreak() {
    std::vector<UIRideListItemData> rows = MakeRows(false);
    // A mount with 2 limit breaks looks up step 3. The pointer stays null if the mount has no
    // steps or no further one, and the row is then removed below.
    for (UIRideListItemData& row : rows)
        if (const RideLimitBreakData* const steps = _masterDatas.masterRideLimitBreakData->GetById(row.tag))
            row.rideLimitBreakLevelData = steps->GetByLimitBreakCount(row.rideGrowth.limitBreakCount + 1);
    std::erase_if(rows, [](const UIRideListItemData& row) {
        return !row.rideLimitBreakLevelData || row.rideGrowth.rank >= row.rideGrowth.maxRank;
    });
    for (UIRideListItemData& row : rows) {
        // Here enabled changes its meaning from owned to affordable. GetCost needs
        // rideLimitBreakLevelData for this, so it must be filled in beforehand.
        row.enabled = GetCost(row).HasEnough();
        row.buttonType = row.enabled ? RideButton::LimitBreak : RideButton::None;
    }
    SetRows(std::move(rows));
}

void UIRideDataList::InitRideDataListForSkin() {
    std::vector<UIRideListItemData> rows = MakeRows(false);
    for (UIRideListItemData& row : rows)
        row.buttonType = RideButton::Select;
    SetRows(std::move(rows));
}

void UIRideDataList::InitSkinDataList(std::int32_t rideMasterId) {
    // Clearing first leaves an empty list, rather than the previous one, if the player doesn't own
    // the mount.
    _dataList.clear();
    const CharacterRideStatus* const status = _userData.rideList.TryGetRideStatus(rideMasterId);
    if (!status)
        return;
    for (const RideOpenLookData* const look : _masterDatas.masterRideOpenLookData->GetListById(rideMasterId)) {
        const bool isOpen = status->HasAvatarLook(look->id), isNow = look->id == status->nowLookId;
        // A locked appearance is listed only if the bag contains its item, even if there are too
        // few of them.
        if (!isOpen && !_userData.inventory.bag.GetItemDataByMstId(look->itemId))
            continue;
        // The tag is the ID of the appearance here, not of the mount. rideCharaData stays null, by
        // which GetCost recognizes such a row.
        _dataList.push_back({.buttonType = isOpen ? isNow ? RideButton::Now : RideButton::Change
                                           : Count(look->itemId) < look->itemCount ? RideButton::None
                                                                                   : RideButton::Open,
                             .tag = look->id,
                             .rideLookData = look,
                             .enabled = isOpen,
                             .hasRide = isOpen,
                             .equipped = isOpen && isNow});
    }
}

GrowthCost UIRideDataList::GetCost(const UIRideListItemData& row) const {
    std::int32_t gold = 0;
    GrowthCost::Items items;
    // This case must come first, because a limit break row has rideCharaData too and would
    // otherwise get the price of unlocking the mount. Both kinds of unlocking cost items only, so
    // gold stays 0.
    if (row.rideLimitBreakLevelData) {
        gold = row.rideLimitBreakLevelData->money;
        for (const RideLimitBreakItemCostData& item : row.rideLimitBreakLevelData->itemCosts)
            items.emplace_back(item.itemId, item.itemCount);
    } else if (!row.rideCharaData) {
        items = {{row.rideLookData->itemId, row.rideLookData->itemCount}};
    } else {
        items = {{row.rideCharaData->itemId, row.rideCharaData->itemCount}};
    }
    return {gold, items, _masterDatas, _userData.inventory};
}

std::vector<UIJobInformationData> UIRideDataList::GetSkills(const UIRideListItemData& row) const {
    std::vector<UIJobInformationData> skills;
    // The row must be that of a mount, since rideCharaData is null for an appearance.
    const RidePassiveBuffData* const passives =
        _masterDatas.masterRidePassiveBuffData->GetById(row.rideCharaData->passiveTableId);
    if (!passives)
        return skills;
    // Creates one entry per skill of each step and skips IDs without a skill record. isEnableLearn
    // depends on the maximum level, not the current one: with level 10 and maximum 20, a skill for
    // level 15 counts as learnable, one for level 30 doesn't.
    for (const RidePassiveBuffLevelData& step : passives->levels)
        for (const std::int32_t id : step.passiveSkillIds)
            if (const SkillData* const skill = _masterDatas.masterRideSkillPassiveData->GetById(id))
                skills.push_back({.jobLevel = row.rideGrowth.level,
                                  .skillType = UIJobInformationData::SkillType::Ride,
                                  .skillData = skill,
                                  .learningLevel = step.needLevel,
                                  .isEnableLearn = step.needLevel <= row.rideGrowth.maxLevel});
    return skills;
}

} // namespace game
