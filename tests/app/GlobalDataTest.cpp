/*
 * Runs the whole client to check what `GlobalData` loads, saves and looks up. The tests share one
 * pattern: they bring the client to the logo or the field, change the static data that
 * `GlobalData` points to, and then look at the values or at the files in `home`. That folder
 * outlives `Quit()` and `Start()`, so a test can restart the client on the files that an earlier
 * run left or that the test has damaged.
 */
#include "app/GlobalData.h"
#include "app/RunningGame.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/SaveData.h"
#include "net/GameServerFixture.h"

#include <filesystem>
#include <fstream>

namespace game {
namespace {

namespace fs = std::filesystem;
using StateId = GameMain::StateId;

// The temporary stream is closed at the end of the statement, so the content is on disk before the
// client starts and reads it.
void Damage(const std::string& path, const std::string& content) { std::ofstream(path) << content; }

TEST_F(RunningGame, SavesOnlyChangedFiles) {
    RunUntil(StateId::Logo);
    EXPECT_TRUE(GlobalData::saveData->configData.IsTouchEffectEnabled()); // enabled by default
    main->OnPause(true);
    EXPECT_FALSE(fs::exists(home / "config.dat"));

    GlobalData::saveData->configData.SetVolumeBGM(2);
    // Changes the user dictionary alone, so neither the learned words nor the contacts may be
    // written below.
    GlobalData::userDictionary->Add("ぶらいと", "Brightmere");
    main->OnPause(true);
    EXPECT_TRUE(fs::exists(home / "config.dat"));
    EXPECT_TRUE(fs::exists(home / "user_ime.dict"));
    EXPECT_FALSE(fs::exists(home / "lerning_ime.dict"));
    EXPECT_FALSE(fs::exists(home / "contact.dat"));
    // With the file gone, a needless save would show, as it would create the file again.
    fs::remove(home / "config.dat");
    main->OnPause(true); // nothing has changed since the last save
    EXPECT_FALSE(fs::exists(home / "config.dat"));

    GlobalData::saveData->configData.SetVolumeSE(3);
    Quit(); // quitting saves the changed volume
    Start();
    RunUntil(StateId::Logo);
    EXPECT_TRUE(GlobalData::saveData->configDataLoaded);
    // `config.dat` was removed above, so reading 2 here shows that a save writes the whole
    // configuration, not just the volume changed last.
    EXPECT_EQ(GlobalData::saveData->configData.GetVolumeBGM(), 2);
    EXPECT_EQ(GlobalData::saveData->configData.GetVolumeSE(), 3);
}

TEST_F(RunningGame, SavesNewDictionaryWordsAutomatically) {
    EnterField();
    // The second word checks that automatic saving still works after it has already happened once.
    for (const auto& [reading, word] : {std::pair{"ぶらいと", "Brightmere"}, {"みずうみ", "Lake"}}) {
        fs::remove(home / "user_ime.dict");
        GlobalData::userDictionary->Add(reading, word);
        for (int frame = 0; frame < 200; ++frame) // the word is saved without `OnPause()`, in case of a power failure
            engine->Advance(0.4f);
        EXPECT_TRUE(fs::exists(home / "user_ime.dict")) << word;
    }
    GlobalData::userDictionary->Add("もり", "Forest");
    // The third word may not be in the file yet, so the forced load must not lose words that are
    // still in memory: two from the loop and this one make 3.
    GlobalData::LoadForTitle(true); // as when the title is loaded again after maintenance
    GlobalData::LoadForField();
    EXPECT_EQ(GlobalData::userDictionary->GetCount(), 3);
}

TEST_F(RunningGame, UsesDefaultsForDamagedFiles) {
    Quit();
    // The length is given because the literal contains zero bytes, at the first of which a
    // conversion from a plain C string would stop.
    const std::string header("conf\1\0\0\0", 8);
    for (const std::string& content : {std::string("nonsense"), header + std::string("\54\0\1", 3), // truncated
                                       header + std::string("\1\0\7\30\0\11", 6)}) { // an invalid battle camera
        // The client isn't running at this point. Otherwise its save on quitting could replace the
        // damaged content.
        Damage(home / "config.dat", content);
        Damage(home / "user_ime.dict", "udic\1");
        Start();
        RunUntil(StateId::Logo);
        EXPECT_FALSE(GlobalData::saveData->configDataLoaded);
        EXPECT_EQ(GlobalData::saveData->configData.GetVolumeBGM(), 4);
        GlobalData::LoadUserDictionary();
        EXPECT_EQ(GlobalData::userDictionary->GetCount(), 0);
        // Fails if the damaged files keep the client from getting past the title.
        EnterField();
        Quit();
    }
    // The 5 bytes are those of "udic\1", written above.
    EXPECT_EQ(fs::file_size(home / "user_ime.dict.damaged"), 5u); // kept, as the player may still need the words
    // The loop damages `config.dat` three times, and the third copy must get a name of its own
    // instead of replacing an earlier one.
    EXPECT_TRUE(fs::exists(home / "config.dat.damaged3"));
}

TEST_F(RunningGame, KeepsContactListsOfAccountsSeparate) {
    RunUntil(StateId::Logo);
    // The reference stays in use across account changes, so it relies on lists being loaded into
    // this same vector.
    std::vector<ContactListDataElement>& contacts = GlobalData::saveData->contactListData.contactList;
    const auto play = [&](const std::string& account) {
        AccountPlugin::Set(std::make_unique<SignedInAccount>(account));
        GlobalData::LoadContactList();
        return contacts.size();
    };
    EXPECT_EQ(play("mira"), 0u);
    // Nothing here saves the contact explicitly. It must survive the change to another account and
    // back, which the count of 1 below checks.
    GlobalData::saveData->contactListData.AddContact({7, "Ann", ContactType::Trade, {}});
    ConfigData& config = GlobalData::saveData->configData;
    config.SetServerConfigData(ConfigData::Tag::DuelEnable, 1); // this setting isn't sent yet, so it is kept
    // Loading again for the same account must keep the unsent setting, while the change to another
    // account below must drop it.
    play("mira");
    EXPECT_TRUE(config.HasChangedServerConfigData());
    // The slash checks an account name that can't be part of a file name as it stands.
    EXPECT_EQ(play("to/m"), 0u);
    EXPECT_FALSE(config.HasChangedServerConfigData());
    EXPECT_EQ(play("mira"), 1u);

    // Old versions stored the contacts of all accounts in `contact.dat`. The first account that logs in takes over this
    // file.
    play("to/m");
    // Another account is signed in now, so the list of "mira" isn't in use while its file becomes
    // the old shared one. "ann" then takes it over with its 1 contact, and "mira" is left with 0.
    fs::rename(home / "contact_mira.dat", home / "contact.dat");
    EXPECT_EQ(play("ann"), 1u);
    EXPECT_EQ(play("mira"), 0u);
    // The account is set for the whole process and would otherwise still be signed in when the
    // next test starts.
    AccountPlugin::Set(nullptr);
}

TEST_F(RunningGame, ReloadsDataWhenTitleLoadIsForced) {
    const auto wait = [&] {
        // The limit turns a load that never finishes into a failed test instead of an endless one.
        for (int frame = 0; frame < 1000 && !GlobalData::IsReady(); ++frame)
            driver->Frames(1);
        EXPECT_TRUE(GlobalData::IsReady());
    };
    EnterField();
    for (int i = 0; i < 2; ++i) {
        GlobalData::LoadForTitle(true);
        GlobalData::LoadForField();
        // Had the forced load kept the old data, there would be nothing to load and this would
        // already be true.
        EXPECT_FALSE(GlobalData::IsReady());
        wait();
        GlobalData::LoadForField();
        EXPECT_TRUE(GlobalData::IsReady()); // no files are left to load
    }
    // The second forced load interrupts the first one. Both together must still end in a ready
    // state.
    GlobalData::LoadForTitle(true);
    GlobalData::LoadForField();
    GlobalData::LoadForTitle(true); // while the field's data is still loading
    GlobalData::LoadForField();
    wait();
}

TEST_F(RunningGame, NamesFilesByGenderAndVoice) {
    // The first number chooses "hf" for 1 and "hm" for 0, and the second is the voice. Voice 0
    // becomes 1 in the name, while 12 stays as it is.
    EXPECT_EQ(GlobalData::GetVoiceNameByType("greeting", 1, 0), "greeting_hf_1");
    EXPECT_EQ(GlobalData::GetVoiceNameByType("greeting", 0, 12), "greeting_hm_12");
    EXPECT_EQ(GlobalData::GetPlayerRideAnimationPath(0, "wolf"), "animations/pc/hm/pet/wolf/");
    // The folder "ja" follows from the system language that `Start()` sets.
    EXPECT_EQ(GlobalData::saveData->GetLanguagePath("messages/", "common.msg"), "messages/ja/common.msg");
}

TEST_F(RunningGame, ReadsCompletedQuestsFromClearBits) {
    QuestData quest;
    quest.id = 12;
    // Differs from the quest's ID, so the test fails if the ID itself is used as the number of the
    // bit.
    quest.clearBitNum = 345;
    GlobalData::masterDatas->masterQuestData->records = {quest};
    GlobalData::saveData->flags.resize(3072);
    EXPECT_FALSE(GlobalData::IsQuestComplete(12));
    GlobalData::saveData->SetQuestComplete(345, true);
    EXPECT_TRUE(GlobalData::IsQuestComplete(12));
    // Quest 13 has no record and thus no clear bit, and counts as not completed.
    EXPECT_FALSE(GlobalData::IsQuestComplete(13));
}

TEST_F(RunningGame, ChoosesMotionsByWeaponsInBothHands) {
    std::vector<AvatarWeaponData>& weapons = GlobalData::masterDatas->masterAvatarWeaponData->records;
    weapons.resize(5);
    const std::int32_t ids[] = {1, 2, 3, 35, 597}; // motion types; the off hand can only hold weapons 1 and 2
    for (std::size_t i = 0; i < weapons.size(); ++i) {
        weapons[i].id = weapons[i].motionType = ids[i];
        // The comparison gives 1 for weapons 1 and 2, and 0 for the others.
        weapons[i].subSheatheId = i < 2;
    }
    // An empty main hand gives motion 35, whatever the other hand holds. Weapons 1 and 2 together
    // give 597. An off hand weapon that is unknown (99) or can't be held there (3) is ignored, so
    // weapon 1 keeps motion 1. An unknown main weapon gives 0.
    const struct {
        std::int32_t weapon, subWeapon, motion;
    } cases[] = {{0, 0, 35}, {0, 1, 35}, {1, 0, 1}, {1, 2, 597}, {1, 3, 1}, {3, 1, 3}, {1, 99, 1}, {99, 1, 0}};
    for (const auto& test : cases)
        EXPECT_EQ(GlobalData::GetWeaponMotionCategory(test.weapon, test.subWeapon).motionType, test.motion)
            << test.weapon << " and " << test.subWeapon;
}

} // namespace
} // namespace game
