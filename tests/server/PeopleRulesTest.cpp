/*
 * Logs characters in, sends the requests of a client and compares the answers with what the server
 * keeps about people: moods, jobs and guilds as others see them, players who stand in for
 * travellers, and talks with a partner. The tests first prepare guilds, items and statuses
 * directly in the world and its tables, and then ask. Logging out in between shows what outlives
 * the connection.
 */
#include "data/master/item/MasterItemData.h"
#include "net/message/social/CommunityMessages.h"
#include "net/message/social/FriendMessages.h"
#include "net/message/social/PartnerMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Characters.h"
#include "server/game/Guilds.h"

#include <map>
#include <string>

namespace game {
namespace {

// What players see of each other, and of their partner.
class PeopleRules : public ServiceFixture {
protected:
    OtherMoodEvent LookAt(server::Player& player, std::int32_t characterId) {
        OtherMoodReq request;
        request.CharacterId = characterId;
        return Ask<OtherMoodEvent>(player, request);
    }
    // Returns the mood that the answer names, so a refused mood shows up as the one before it.
    std::string SetMood(server::Player& player, const std::string& mood) {
        FriendMoodChangeReq request;
        request.Mood = mood;
        return Ask<MyMoodEvent>(player, request).Message;
    }
};

TEST_F(PeopleRules, MoodsAreShownWithTheJobAndTheGuildOfTheirOwner) {
    server::Player &mira = LogIn("mira"), &tom = LogIn("tom");
    const std::string longest(40, 'a');
    EXPECT_EQ(SetMood(mira, "Happy"), "Happy");
    // One character above the limit of 40, so the old mood stays.
    EXPECT_EQ(SetMood(mira, longest + "a"), "Happy");
    EXPECT_EQ(SetMood(mira, longest), longest);
    EXPECT_EQ(SetMood(mira, ""), "");
    SetMood(mira, "Sleepy");
    SetMood(tom, "Curious");
    for (const auto& [player, name] : {std::pair{&mira, "Lake"}, {&tom, "Hill"}}) {
        // The player's own ID serves as the guild's ID, which gives each player a different guild.
        // "Lake" in the answers below can then only come from mira, not from tom, who asks.
        const std::int32_t guild = player->id;
        server::Guild data;
        data.name = name;
        world.store.Put(server::guildShelf, 0, guild, data);
        server::guilds.Join(world.store, guild, player->id, {});
        server::SetActiveGuild(*player, guild);
    }
    const std::int32_t id = mira.id, partner = mira.GetPartnerId();
    const std::int64_t crown = Give(mira, 1);
    ItemData& item = world.tables.masterItemData->records.emplace_back();
    item.id = 1;
    item.status.maxHitPoint = 500;
    // Only the partner gets job 7 and the item with 500 hit points. Job and power thus tell the
    // partner from the owner, while mood and guild have to be the same for both.
    ChangeStatus(mira, partner, [=](PlayerStatusPacket& status) {
        status.jobId = 7;
        status.equipItemUniqueIds[2] = crown;
    });
    const OtherMoodEvent own = LookAt(tom, id), partners = LookAt(tom, partner);
    for (const OtherMoodEvent& seen : {own, partners}) {
        EXPECT_EQ(seen.Mood, "Sleepy");
        EXPECT_EQ(seen.BondName, "Lake");
    }
    EXPECT_EQ(own.JobId, mira.Get(server::statusShelf, id).jobId);
    EXPECT_EQ(partners.JobId, 7);
    EXPECT_GT(partners.Status.totalPower, own.Status.totalPower);
    EXPECT_EQ(LookAt(tom, 4711).Status.result, OtherMoodResult::Failure);
    // Players who are offline can still be looked at. From here on only the copied ID is used, not
    // the reference to mira.
    LogOut(mira);
    EXPECT_EQ(LookAt(tom, id).Mood, "Sleepy");
    EXPECT_NE(LookAt(tom, id).Status.result, OtherMoodResult::Failure);
}

TEST_F(PeopleRules, TravellersLookLikeOtherPlayersOfTheirSex) {
    server::Player& mira = LogIn("mira");
    std::map<std::string, GenderType> sexes{{"mira", GenderType::Female},
                                            {"anna", GenderType::Female},
                                            {"tom", GenderType::Male},
                                            {"tim", GenderType::Male}};
    for (const auto& [name, sex] : sexes) {
        const server::Player& player = name == "mira" ? mira : LogIn(name);
        ChangeStatus(player, player.id,
                     [sex = sex](PlayerStatusPacket& status) { status.avatarLook.humanAvatar.gender = sex; });
    }
    NpcPcReq request;
    // Index 1 is asked for twice but answered once, so seven indexes make six events.
    request.indexes = {0, 1, 2, 3, 4, 5, 1};
    Ask(mira, request);
    std::map<std::int32_t, std::string> names;
    const auto travellers = Receive<NpcPcEvent>(mira);
    EXPECT_EQ(travellers.size(), 6u) << "one for each traveller";
    for (const NpcPcEvent& traveller : travellers) {
        names[traveller.NpcIndex] = traveller.Name;
        EXPECT_EQ(traveller.avatarType == EntrantAvatarType::Human, !traveller.Name.empty());
        if (!traveller.Name.empty()) {
            EXPECT_EQ(traveller.humanAvatar.gender, sexes.at(traveller.Name));
        }
    }
    // Anna is the only other woman, as mira doesn't meet herself. Tom and tim may come in either
    // order, but neither may come twice: if index 2 is "tom", index 0 has to be "tim". Nobody is
    // left for the last three.
    EXPECT_EQ(names, (std::map<std::int32_t, std::string>{{0, names[2] == "tom" ? "tim" : "tom"},
                                                          {1, "anna"},
                                                          {2, names[0] == "tom" ? "tim" : "tom"},
                                                          {3, ""},
                                                          {4, ""},
                                                          {5, ""}}));
}

TEST_F(PeopleRules, PartnersRememberTheirTalks) {
    server::Player* mira = &LogIn("mira");
    PartnerActionsReq talk;
    talk.answers.resize(1);
    for (const std::int32_t id : {3, 5}) {
        talk.partnerActionId = id;
        talk.nextSequenceId = static_cast<std::uint16_t>(10 * id);
        talk.answers[0].questionId = static_cast<std::uint16_t>(id + 1);
        talk.answers[0].answer = 2;
        Ask(*mira, talk);
    }
    // An hour passes, so that the time of the continued talk differs from that of the first one.
    seconds += 3600;
    talk.answers.clear(); // goes on without another question
    // The action ID is still 5, so this carries on the second talk: its sequence goes from 50 to
    // 51, while question 6 and answer 2 stay.
    talk.nextSequenceId = 51;
    Ask(*mira, talk);
    const std::int64_t time = world.GetTime().ticks;
    LogOut(*mira);
    mira = &LogIn("mira");
    const auto talks = Receive<ManyPartnerActionsEvent>(*mira).at(0).manyAnswers;
    ASSERT_EQ(talks.size(), 2u);
    EXPECT_EQ(talks[0].nextSequenceid, 30);
    EXPECT_EQ(talks[0].questionId, 4);
    EXPECT_EQ(talks[1].partnerActionId, 5);
    EXPECT_EQ(talks[1].nextSequenceid, 51);
    EXPECT_EQ(talks[1].questionId, 6);
    EXPECT_EQ(talks[1].answer, 2);
    EXPECT_EQ(talks[1].lastTime.ticksOfUniversalTime, time);
    EXPECT_LT(talks[0].lastTime.ticksOfUniversalTime, time);
}

} // namespace
} // namespace game
