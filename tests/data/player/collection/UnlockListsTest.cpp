/*
 * Checks how faces, stamps and housing rooms are judged to be unlocked. The fixture supplies a
 * save with flag storage and a small face table. The boolean given to SetUsableFaceIds selects
 * which source UsableFaceDataList consults: the flags in SaveData, or its own list of IDs. Stamps
 * and rooms need no fixture, as their own row decides while the lists are empty.
 */
#include "data/master/avatar/MasterFaceData.h"
#include "data/master/housing/MasterHousingRoomUnlockData.h"
#include "data/master/social/MasterStampData.h"
#include "data/player/SaveData.h"
#include "data/player/collection/UnlockLists.h"

#include <gtest/gtest.h>

namespace game {
namespace {

class UnlockedFaces : public testing::Test {
protected:
    UnlockedFaces() {
        saveData.flags.resize(3072);
        // Each row's bit number is its one-based position, so face 1 owns bits 1 and 2, face 2
        // owns 3 and 4, and face 3 owns 5.
        for (const auto& [id, lockFlag] : {std::pair{1, true}, {1, true}, {2, true}, {2, false}, {3, true}}) {
            FaceData& row = table.records.emplace_back();
            row.id = row.faceId = id;
            row.lockFlag = lockFlag;
            row.bitNum = static_cast<std::int32_t>(table.records.size());
        }
    }

    SaveData saveData;
    MasterFaceData table;
    UsableFaceDataList faces;
};

TEST_F(UnlockedFaces, UseProgressFlagsWithOldServers) {
    // The list contains face 3, but false selects the flags, and bit 5 is still clear.
    faces.SetUsableFaceIds({3}, false);
    EXPECT_FALSE(faces.IsFaceUnlockForFlag(3, table, saveData));
    EXPECT_FALSE(faces.IsFaceUnlockForFlag(1, table, saveData));
    EXPECT_TRUE(faces.IsFaceUnlockForFlag(2, table, saveData)); // one of the face's two rows isn't locked
    EXPECT_FALSE(faces.IsFaceUnlockForFlag(4, table, saveData));
    EXPECT_FALSE(faces.IsFaceUnlockForFlag(nullptr, saveData));
    faces.AddUsableFaceIdForFlag(1, table, saveData);
    EXPECT_TRUE(saveData.IsFaceUnlockFlag(1) && saveData.IsFaceUnlockFlag(2)); // both genders have a row for face 1
    EXPECT_TRUE(saveData.HasFlagChanged());
    EXPECT_TRUE(faces.IsFaceUnlockForFlag(1, table, saveData));
}

TEST_F(UnlockedFaces, UseAccountDataWithNewServers) {
    // Bit 5 belongs to face 3, which must stay locked below because the account's list now
    // decides.
    saveData.SetFaceUnlockFlag(5, true);
    faces.SetUsableFaceIds({1}, true);
    EXPECT_TRUE(faces.IsFaceUnlockForFlag(1, table, saveData));
    EXPECT_FALSE(faces.IsFaceUnlockForFlag(3, table, saveData));
    // Setting the flag by hand must not count as a change, so that the last check covers
    // AddUsableFaceIdForFlag alone.
    saveData.ClearFlagChanged();
    faces.AddUsableFaceIdForFlag(3, table, saveData);
    EXPECT_TRUE(faces.IsFaceUnlockForFlag(3, table, saveData));
    EXPECT_FALSE(saveData.HasFlagChanged());
}

TEST(UnlockLists, ItemsWithoutLockAreAvailable) {
    StampData stamp;
    UsableStampDataList stamps;
    EXPECT_TRUE(stamps.IsStampUnlock(&stamp));
    stamp.lockFlag = true;
    EXPECT_FALSE(stamps.IsStampUnlock(&stamp));

    HousingRoomUnlockData purchase;
    UsableHousingUnlockDataList purchases;
    EXPECT_TRUE(purchases.IsHousingUnlocked(purchase));
    purchase.unlockCost = 1;
    EXPECT_FALSE(purchases.IsHousingUnlocked(purchase));
}

} // namespace
} // namespace game
