/*
 * Tests the lists in which the field collects events until they are shown or run out. They differ
 * in what a repeated entry does: it is ignored, replaces the old one, restarts a timer or is
 * merged with it, and each test pins down one such rule. Entries are added directly, and lists
 * that depend on time get their seconds through Update. The last test also needs characters and a
 * level-up effect, and records the output in ExpLog.
 */
#include "character/runtime/CharacterFixture.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/CharacterTypes.h"
#include "core/resource/LoadedFile.h"
#include "core/sound/SoundManager.h"
#include "data/player/HumanAvatarData.h"
#include "engine/scene/Template.h"
#include "field/FieldResource.h"
#include "field/info/ExpTargetList.h"
#include "field/info/InviteLists.h"
#include "field/info/LikeTargetList.h"
#include "field/info/NoticeLists.h"
#include "field/info/NpcPcList.h"
#include "field/info/SurpriseItemPresentList.h"
#include "net/message/item/TradeMessages.h"
#include "net/message/social/CommunityMessages.h"

namespace game {
namespace {

TEST(FieldLists, InvitationsAreQueuedButOnlyTheLatestFollowerIsKept) {
    PartyInviteList parties;
    parties.Add({1, "Mira", 10});
    parties.Add({2, "Tom", 20});
    parties.Add({1, "Mira", 10}); // a repeated invitation
    // The repeated invitation was dropped and not moved to the end, so the queue was Mira, Tom,
    // and Tom is left after one Pop.
    parties.Pop();
    EXPECT_EQ(parties.GetCount(), 1);
    EXPECT_EQ(parties.GetTop().characterName, "Tom");

    CommunityFollowerList followers;
    followers.Add({1, "Mira"});
    followers.Add({2, "Tom"});
    EXPECT_EQ(followers.GetCount(), 1);
    EXPECT_EQ(followers.GetTop().name, "Tom");
}

TEST(FieldLists, DisplayedPresentSurvivesItsRemoval) {
    SurpriseItemPresentList presents;
    SurpriseItemPresentInfoEvent event;
    // The id inside the event is the loop counter. The list keeps a copy of each event, as the
    // entries still have the ids 1 and 2 after it has moved on.
    for (event.ItemMstId = 1; event.ItemMstId <= 2; ++event.ItemMstId)
        presents.Add(event);
    // Shares ownership of the entry, so it can be displayed after the list has let it go. Removing
    // it a second time, from the empty list, does nothing.
    const auto shown = presents.GetTop();
    presents.Remove(shown);
    EXPECT_EQ(presents.GetTop()->ItemMstId, 2);
    presents.Clear();
    EXPECT_FALSE(presents.GetTop());
    presents.Remove(shown);
    EXPECT_EQ(shown->ItemMstId, 1);
}

TEST(FieldLists, SecondLikeRestartsTheMinute) {
    LikeTargetList likes;
    likes.AddTarget(1);
    likes.AddTarget(2);
    likes.Update(59);
    // Target 1 starts again at 59 seconds. One second later target 2 reaches 60 and is dropped,
    // while target 1 lasts for another 59.
    likes.AddTarget(1);
    likes.Update(1);
    EXPECT_TRUE(likes.IsContains(1));
    EXPECT_FALSE(likes.IsContains(2));
    likes.Update(59);
    EXPECT_FALSE(likes.IsContains(1));
}

TEST(FieldLists, RepeatedNoticesAreListedOnce) {
    RaidRewardAnnounceList raids;
    // An empty list gives 0 instead of failing.
    EXPECT_EQ(raids.GetTop(), 0);
    EXPECT_EQ(raids.GetLast(), 0);
    // The id 2^40 doesn't fit into 32 bits and would turn into 0 if it were cut. Its repetition
    // changes neither the count nor the order, so 5 stays last.
    for (const std::int64_t id : {std::int64_t{1} << 40, std::int64_t{5}, std::int64_t{1} << 40})
        raids.AddRaidRewardAnnounce(id);
    EXPECT_EQ(raids.GetCount(), 2);
    EXPECT_EQ(raids.GetTop(), std::int64_t{1} << 40);
    EXPECT_EQ(raids.GetLast(), 5);
    raids.RemoveRaidRewardAnnounce(5);
    EXPECT_EQ(raids.GetLast(), std::int64_t{1} << 40);
}

TEST(FieldLists, NpcsUseAppearancesOfNamedHumansOnly) {
    NpcPcList players;
    NpcPcEvent event;
    const auto add = [&](std::uint8_t index, EntrantAvatarType type, const char* name) {
        event.NpcIndex = index;
        event.avatarType = type;
        event.Name = name;
        players.Add(event);
    };
    EXPECT_EQ(players.GetRandomNpcPcName(), "");
    add(7, EntrantAvatarType::Human, "Mira");
    EXPECT_EQ(players.GetRandomNpcPcName(), "Mira");
    add(6, EntrantAvatarType::Preset, "Tom");
    add(8, EntrantAvatarType::Human, "");

    // The request for number 3 and Female finds Mira in slot 7. The result is empty if no named
    // human fits, so callers have to check it.
    const auto mira = players.TryGetNpcPc(3, GenderType::Female);
    ASSERT_TRUE(mira);
    EXPECT_EQ(mira->name, "Mira");
    mira->humanAvatar->faceId = 99; // changes only this copy of the NPC's appearance
    EXPECT_NE(players.TryGetNpcPc(3, GenderType::Female)->humanAvatar->faceId, 99);
    EXPECT_FALSE(players.TryGetNpcPc(3, GenderType::Male));
    EXPECT_FALSE(players.TryGetNpcPc(4, GenderType::Male));
    EXPECT_FALSE(players.TryGetNpcPc(5, GenderType::Male));

    // The list is ready once the slots from 3 on have been received, and an entry of type None
    // counts as received. Slots 0 to 2 are never added here, so nothing waits for them.
    for (std::uint8_t i = 3; i < NpcPcList::SlotNum; ++i) {
        EXPECT_FALSE(players.IsReady());
        add(i, EntrantAvatarType::None, "");
    }
    EXPECT_TRUE(players.IsReady());
}

// Keeps just the id and the range of experience, and ignores the other values.
struct ExpLog : ExpNameplates {
    void showExpStart(std::int32_t id, std::int32_t, std::int32_t, std::int32_t from, std::int32_t to, std::int32_t,
                      std::int32_t) override {
        log += std::to_string(id) + ": " + std::to_string(from) + "-" + std::to_string(to) + " ";
    }
    void showBaseLevelUp(std::int32_t id) override { log += std::to_string(id) + " up "; }
    std::string log;
};

TEST_F(CharacterFixture, ExperienceGainsAreShownTogether) {
    SoundManager::Initialize();
    CharacterManager characterManager;
    FieldResource resources;
    resources.jobLevelUpEffectResource = std::make_shared<LoadedFile>(std::make_shared<engine::Template>("LevelUp"));
    const auto player = characterManager.AddLeaderCharacter({}, 0, PlayerId, nullptr, "Mira");
    const auto partner = characterManager.AddLeaderCharacter({}, 0, PartnerId, nullptr, "Tom");
    const auto parts = player->GetTransform().GetChildCount(), partnerParts = partner->GetTransform().GetChildCount();
    ExpLog plates;
    ExpTargetList gains;
    // The plates receive nothing until a full second has passed since the latest Start.
    const auto update = [&](float seconds) { gains.Update(seconds, plates, characterManager, resources); };

    gains.AddTarget({PlayerId, 1, 1, 0, 50, 100, 100});
    gains.AddTarget({PartnerId, 1, 1, 0, 5, 100, 100});
    gains.Start();
    update(0.75f);
    // Replaces the player's pending gain: 0-50 and 0-120 are shown as a single 0-120, with the
    // level-up from 1 to 2. The second Start also restarts the wait, so 0.75 + 0.75 seconds show
    // nothing yet.
    gains.AddTarget({PlayerId, 1, 2, 0, 120, 100, 300});
    gains.AddTarget({55, 3, 4, 0, 9, 100, 300}); // character 55 doesn't exist
    gains.Start();
    update(0.75f);
    EXPECT_EQ(plates.log, "");
    update(0.25f);
    EXPECT_EQ(plates.log, "7: 0-120 7 up 8: 0-5 55: 0-9 55 up ");
    // The level-up effect is attached as a child of the player. The partner gained no level and
    // gets none, and the missing character 55 is still announced to the plates.
    EXPECT_EQ(player->GetTransform().GetChildCount(), parts + 1);
    EXPECT_EQ(partner->GetTransform().GetChildCount(), partnerParts);
    update(5);
    // Gains are removed once shown, so another Start has nothing to repeat.
    gains.Start();
    update(5);
    EXPECT_EQ(plates.log, "7: 0-120 7 up 8: 0-5 55: 0-9 55 up ");
    SoundManager::Terminate();
}

} // namespace
} // namespace game
