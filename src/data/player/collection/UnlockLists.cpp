/*
 * Decides whether content is unlocked, and records new unlocks. Rows without a lockFlag are open
 * to everyone; the others need their ID in _usableList or, for emotes, faces and hair, a bit in
 * SaveData. _storyProgressSeparation chooses between the two, both in IsUnlockForFlag and in
 * AddIdForFlag, so a new unlock is stored where the check looks for it.
 */
#include "data/player/collection/UnlockLists.h"

#include "data/master/avatar/MasterFaceData.h"
#include "data/master/avatar/MasterHairData.h"
#include "data/master/housing/MasterHousingRoomUnlockData.h"
#include "data/master/social/MasterEmotionData.h"
#include "data/master/social/MasterStampData.h"
#include "data/player/SaveData.h"

#include <algorithm>

namespace game {
namespace {

// These overloads let the templates below pick the right bits by the type of the row.
bool IsUnlockFlag(const EmotionData& row, const SaveData& saveData) { return saveData.IsEmotionUnlockFlag(row.bitNum); }
bool IsUnlockFlag(const FaceData& row, const SaveData& saveData) { return saveData.IsFaceUnlockFlag(row.bitNum); }
bool IsUnlockFlag(const HairData& row, const SaveData& saveData) { return saveData.IsHairUnlockFlag(row.bitNum); }

void SetUnlockFlag(const EmotionData& row, SaveData& saveData) { saveData.SetEmotionUnlockFlag(row.bitNum, true); }
void SetUnlockFlag(const FaceData& row, SaveData& saveData) { saveData.SetFaceUnlockFlag(row.bitNum, true); }
void SetUnlockFlag(const HairData& row, SaveData& saveData) { saveData.SetHairUnlockFlag(row.bitNum, true); }

} // namespace

bool UnlockList::IsContain(std::int32_t id) const { return std::ranges::find(_usableList, id) != _usableList.end(); }

template <class Row, class Table>
bool LockedRowList<Row, Table>::IsUnlock(const Row* row) const {
    return row && (!row->lockFlag || IsContain(row->id));
}

template <class Row, class Table>
bool LockedRowList<Row, Table>::IsUnlock(std::int32_t id, const Table& table) const {
    // An ID can have several rows, and one unlocked row is enough. An ID without rows is locked.
    return std::ranges::any_of(table.GetListById(id), [&](const Row& row) { return IsUnlock(&row); });
}

template <class Row, class Table>
bool FlaggedRowList<Row, Table>::IsUnlockForFlag(const Row* row, const SaveData& saveData) const {
    if (_storyProgressSeparation)
        return this->IsUnlock(row);
    return row && (!row->lockFlag || IsUnlockFlag(*row, saveData));
}

template <class Row, class Table>
bool FlaggedRowList<Row, Table>::IsUnlockForFlag(std::int32_t id, const Table& table, const SaveData& saveData) const {
    return std::ranges::any_of(table.GetListById(id), [&](const Row& row) { return IsUnlockForFlag(&row, saveData); });
}

template <class Row, class Table>
void FlaggedRowList<Row, Table>::AddIdForFlag(std::int32_t id, const Table& table, SaveData& saveData) {
    // The bits are set for every row of the ID, while _usableList stays unchanged, so IsUnlock
    // doesn't see this unlock.
    if (!_storyProgressSeparation) {
        for (const Row& row : table.GetListById(id))
            SetUnlockFlag(row, saveData);
    } else if (!this->IsContain(id)) {
        this->_usableList.push_back(id);
    }
}

// The templates are defined in this file, so other files can link only to the types listed here. A
// new kind of content needs its own lines.
template class LockedRowList<StampData, MasterStampData>;
template class LockedRowList<EmotionData, MasterEmotionData>;
template class LockedRowList<FaceData, MasterFaceData>;
template class LockedRowList<HairData, MasterHairData>;
template class FlaggedRowList<EmotionData, MasterEmotionData>;
template class FlaggedRowList<FaceData, MasterFaceData>;
template class FlaggedRowList<HairData, MasterHairData>;

bool UsableHousingUnlockDataList::IsHousingUnlocked(const HousingRoomUnlockData& row) const {
    // Features that cost nothing need no purchase.
    return row.unlockCost < 1 || IsContain(row.id);
}
bool UsableHousingUnlockDataList::IsHousingUnlocked(const HousingRoomUnlockElem& element) const {
    return IsHousingUnlocked(*element.unlockData);
}

void UsableTrophyDataList::SetUsableTrophyIds(std::vector<std::int32_t> ids) {
    _usableList = std::move(ids);
    // Even an empty list ends the wait for the server; Clear starts it again.
    _needUpdate = false;
}

} // namespace game
