#pragma once

#include <cstdint>
#include <utility>
#include <vector>

namespace game {

class MasterEmotionData;
class MasterFaceData;
class MasterHairData;
class MasterStampData;
class SaveData;
struct EmotionData;
struct FaceData;
struct HairData;
struct HousingRoomUnlockData;
struct HousingRoomUnlockElem;
struct StampData;

// Base class of the lists of unlocked content. Each kind of content has its own list. The server sends the IDs after
// the login. When the player unlocks something, its ID is added.
class UnlockList {
public:
    bool IsContain(std::int32_t id) const;

protected:
    std::vector<std::int32_t> _usableList;
};

// A list for content that is unlocked by default, unless its master table says that it must be unlocked.
template <class Row, class Table>
class LockedRowList : public UnlockList {
protected:
    bool IsUnlock(const Row* row) const; // false if `row` is null
    bool IsUnlock(std::int32_t id, const Table& table) const;
};

class UsableStampDataList : public LockedRowList<StampData, MasterStampData> {
public:
    void SetUsableStampIDAry(std::vector<std::int32_t> ids) { _usableList = std::move(ids); }
    void AddUsableStampID(std::int32_t id) { _usableList.push_back(id); }
    bool IsStampUnlock(const StampData* row) const { return IsUnlock(row); }
    bool IsStampUnlock(std::int32_t id, const MasterStampData& table) const { return IsUnlock(id, table); }
};

// A list for content that old servers don't send by ID, but as bits in the progress flags. The functions with "ForFlag"
// use the bits, unless `storyProgressSeparation` is set.
template <class Row, class Table>
class FlaggedRowList : public LockedRowList<Row, Table> {
protected:
    void SetIds(std::vector<std::int32_t> ids, bool storyProgressSeparation) {
        this->_usableList = std::move(ids);
        _storyProgressSeparation = storyProgressSeparation;
    }
    bool IsUnlockForFlag(const Row* row, const SaveData& saveData) const;
    bool IsUnlockForFlag(std::int32_t id, const Table& table, const SaveData& saveData) const;
    void AddIdForFlag(std::int32_t id, const Table& table, SaveData& saveData);

private:
    bool _storyProgressSeparation = false;
};

class UsableEmotionDataList : public FlaggedRowList<EmotionData, MasterEmotionData> {
public:
    void SetUsableEmotionIds(std::vector<std::int32_t> ids, bool storyProgressSeparation) {
        SetIds(std::move(ids), storyProgressSeparation);
    }
    void AddUsableEmotionId(std::int32_t id) { _usableList.push_back(id); }
    void AddUsableEmotionIdForFlag(std::int32_t id, const MasterEmotionData& table, SaveData& saveData) {
        AddIdForFlag(id, table, saveData);
    }
    bool IsEmotionUnlock(const EmotionData* row) const { return IsUnlock(row); }
    bool IsEmotionUnlock(std::int32_t id, const MasterEmotionData& table) const { return IsUnlock(id, table); }
    bool IsEmotionUnlockForFlag(const EmotionData* row, const SaveData& saveData) const {
        return IsUnlockForFlag(row, saveData);
    }
    bool IsEmotionUnlockForFlag(std::int32_t id, const MasterEmotionData& table, const SaveData& saveData) const {
        return IsUnlockForFlag(id, table, saveData);
    }
};

// Unlocked faces. An ID unlocks the face for both genders.
class UsableFaceDataList : public FlaggedRowList<FaceData, MasterFaceData> {
public:
    void SetUsableFaceIds(std::vector<std::int32_t> ids, bool storyProgressSeparation) {
        SetIds(std::move(ids), storyProgressSeparation);
    }
    void AddUsableFaceId(std::int32_t id) { _usableList.push_back(id); }
    void AddUsableFaceIdForFlag(std::int32_t id, const MasterFaceData& table, SaveData& saveData) {
        AddIdForFlag(id, table, saveData);
    }
    bool IsFaceUnlock(const FaceData* row) const { return IsUnlock(row); }
    bool IsFaceUnlock(std::int32_t id, const MasterFaceData& table) const { return IsUnlock(id, table); }
    bool IsFaceUnlockForFlag(const FaceData* row, const SaveData& saveData) const {
        return IsUnlockForFlag(row, saveData);
    }
    bool IsFaceUnlockForFlag(std::int32_t id, const MasterFaceData& table, const SaveData& saveData) const {
        return IsUnlockForFlag(id, table, saveData);
    }
};

// Unlocked hairstyles, or parts of them. An ID unlocks the hairstyle for both genders.
class UsableHairDataList : public FlaggedRowList<HairData, MasterHairData> {
public:
    void SetUsableHairIds(std::vector<std::int32_t> ids, bool storyProgressSeparation) {
        SetIds(std::move(ids), storyProgressSeparation);
    }
    void AddUsableHairId(std::int32_t id) { _usableList.push_back(id); }
    void AddUsableHairIdForFlag(std::int32_t id, const MasterHairData& table, SaveData& saveData) {
        AddIdForFlag(id, table, saveData);
    }
    bool IsHairUnlock(const HairData* row) const { return IsUnlock(row); }
    bool IsHairUnlock(std::int32_t id, const MasterHairData& table) const { return IsUnlock(id, table); }
    bool IsHairUnlockForFlag(const HairData* row, const SaveData& saveData) const {
        return IsUnlockForFlag(row, saveData);
    }
    bool IsHairUnlockForFlag(std::int32_t id, const MasterHairData& table, const SaveData& saveData) const {
        return IsUnlockForFlag(id, table, saveData);
    }
};

// Unlocked jukebox songs.
class UnlockedJukeboxList : public UnlockList {
public:
    void SetUnlockedIds(std::vector<std::int32_t> ids) { _usableList = std::move(ids); }
    void AddUnlockedId(std::int32_t id) { _usableList.push_back(id); }
    bool IsUnlocked(std::int32_t id) const { return IsContain(id); }
};

// Purchased room features, as IDs in MasterHousingRoomUnlockData.
class UsableHousingUnlockDataList : public UnlockList {
public:
    void SetUnlockedIds(std::vector<std::int32_t> ids) { _usableList = std::move(ids); }
    void AddUnlockedId(std::int32_t id) { _usableList.push_back(id); }
    const std::vector<std::int32_t>& GetUnlockedIds() const { return _usableList; }
    bool IsHousingUnlocked(const HousingRoomUnlockData& row) const;
    bool IsHousingUnlocked(const HousingRoomUnlockElem& element) const;
};

class UsableTrophyDataList : public UnlockList {
public:
    void SetUsableTrophyIds(std::vector<std::int32_t> ids);
    void AddUsableTrophyId(std::int32_t id) { _usableList.push_back(id); }
    bool IsUsable(std::int32_t id) const { return IsContain(id); }
    void Clear() { *this = {}; }
    bool NeedsUpdate() const { return _needUpdate; } // true until the list has been received

    std::int32_t playerTrophyId = 0; // the title shown with the player's name, or 0

private:
    bool _needUpdate = true;
};

} // namespace game
