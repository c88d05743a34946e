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

// What the account has unlocked, a list for each kind of thing. The server tells the ids after the login, and they grow
// by what the player uses or buys.
class UnlockList {
public:
    bool IsContain(std::int32_t id) const;

protected:
    std::vector<std::int32_t> _usableList;
};

// Things whose table says which of them are locked at first.
template <class Row, class Table>
class LockedRowList : public UnlockList {
protected:
    bool IsUnlock(const Row* row) const; // false for null
    bool IsUnlock(std::int32_t id, const Table& table) const;
};

class UsableStampDataList : public LockedRowList<StampData, MasterStampData> {
public:
    void SetUsableStampIDAry(std::vector<std::int32_t> ids) { _usableList = std::move(ids); }
    void AddUsableStampID(std::int32_t id) { _usableList.push_back(id); }
    bool IsStampUnlock(const StampData* row) const { return IsUnlock(row); }
    bool IsStampUnlock(std::int32_t id, const MasterStampData& table) const { return IsUnlock(id, table); }
};

// Old servers have no ids for these but bits among the progress flags. The functions "ForFlag" know which of the two
// counts; without a separation from the story's progress it is the bits.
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

// An id stands for the faces of both genders.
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

// Hair styles, or parts of them; an id stands for those of both genders.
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

// Songs for the jukebox.
class UnlockedJukeboxList : public UnlockList {
public:
    void SetUnlockedIds(std::vector<std::int32_t> ids) { _usableList = std::move(ids); }
    void AddUnlockedId(std::int32_t id) { _usableList.push_back(id); }
    bool IsUnlocked(std::int32_t id) const { return IsContain(id); }
};

// Purchases of things for rooms.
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
    bool NeedsUpdate() const { return _needUpdate; } // until the list has come

    std::int32_t playerTrophyId = 0; // the one that others see with the player's name; 0 for none

private:
    bool _needUpdate = true;
};

} // namespace game
