/*
 * Checks what characters may do with jobs and skills: arrange decks, raise skills for materials,
 * list their jobs, take lessons for new ones and change to them. Tests write the starting state
 * straight into the character's status, send a request and then look at the events and the stored
 * status. The player and the partner each have their own status, and several tests make sure that
 * a request reaches only the one it names.
 */
#include "core/const/GameConstant.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobSkillData.h"
#include "data/master/job/MasterJobStatusData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/skill/MasterCardData.h"
#include "data/master/skill/MasterSkillLevelUpData.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/StatusMessages.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/item/EquipMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Characters.h"
#include "world/tables/Ids.h"

#include <map>
#include <numeric>

namespace game {
namespace {

// Jobs, and the skills that they teach.
class SkillRules : public ServiceFixture {
protected:
    // Two more than a deck needs. LearnAll leaves out the last, so decks that start with skill 1
    // or 2 can be filled with learned skills, while one that starts with 3 ends with the unlearned
    // skill.
    static constexpr std::int32_t skills = GameConstant::DeckCountMin + 2;

    SkillRules() {
        for (const std::int32_t job : {world::Novice, world::Warrior, world::Companion}) {
            JobStatusData& row = world.tables.masterJobStatusData->records.emplace_back();
            row.id = job;
            for (std::int32_t level = 1; level <= 3; ++level)
                row.levels.push_back({level, 100, {}});
        }
        for (std::int32_t id = 1; id <= skills; ++id)
            world.tables.masterCardData->records.emplace_back().id = id;
        mira = &LogIn("mira");
    }
    // Appends without looking for skills that are already there, so call it only once for each
    // character.
    void LearnAll(std::int32_t character) const { // all skills but the last one
        ChangeStatus(*mira, character, [](PlayerStatusPacket& status) {
            for (std::int32_t id = 1; id < skills; ++id) {
                status.haveSkills.emplace_back().skillId = id;
                status.haveSkills.back().skillLevel = 1;
            }
        });
    }

    server::Player* mira = nullptr;
};

TEST_F(SkillRules, DecksAreChangedForOneCharacter) {
    const std::int32_t partner = mira->GetPartnerId();
    // Both know the same skills, so a change that went to the wrong character would be accepted
    // and noticed at the end of the loop.
    LearnAll(mira->id);
    LearnAll(partner);
    const auto make = [](std::int32_t first, std::size_t count = GameConstant::DeckCountMin) {
        std::vector<std::int32_t> ids(count);
        std::iota(ids.begin(), ids.end(), first);
        return ids;
    };
    // Becomes 1, 1, 3 and so on: all are learned, and only the repetition is wrong.
    std::vector<std::int32_t> twice = make(1);
    twice[1] = 1;
    const std::vector<std::int32_t> before = mira->Get(server::statusShelf, partner).skillDecks.at(2).skillIds;
    // The possible deck must come last. It replaces deck 2 for good, and the refused cases expect
    // to find it as it was before.
    const struct {
        const char* what;
        std::vector<std::int32_t> deck;
        bool isPossible;
    } cases[] = {{"a skill that isn't learned", make(3), false},
                 {"the same skill twice", twice, false},
                 {"too few skills", make(1, GameConstant::DeckCountMin - 1), false},
                 {"the skills from the second on", make(2), true}};
    for (const auto& [what, ids, isPossible] : cases) {
        DeckChoiceReq request;
        request.characterId = partner;
        // The chosen deck and the changed deck differ, which shows that the server doesn't mix up
        // the two indexes.
        request.selectedDeckIndex = 1;
        request.updateDeckIndex = 2;
        request.skillDeck.name = "swift";
        request.skillDeck.skillIds = ids;
        // Leaves only events that answer this request. The server sends the status back just when
        // it refuses the deck.
        Receive<StatusEvent>(*mira);
        Ask(*mira, request);
        EXPECT_EQ(Receive<StatusEvent>(*mira).empty(), isPossible) << what; // otherwise the client keeps its own deck
        const PlayerStatusPacket status = mira->Get(server::statusShelf, partner);
        EXPECT_EQ(status.currentSkillDeckIndex, isPossible ? 1 : 0) << what;
        EXPECT_EQ(status.skillDecks.at(2).skillIds, isPossible ? ids : before) << what;
        EXPECT_EQ(status.skillDecks.at(2).name, isPossible ? "swift" : "") << what;
        EXPECT_EQ(status.skillDecks.at(1).skillIds, before) << what;
        EXPECT_EQ(mira->Get(server::statusShelf, mira->id).currentSkillDeckIndex, 0);
    }
}

TEST_F(SkillRules, LevelsCostAllTheirMaterials) {
    enum Thing : std::int32_t { Ink = 1, Quill };
    for (const std::int32_t id : {Ink, Quill}) {
        ItemData& item = world.tables.masterItemData->records.emplace_back();
        item.id = id;
        item.flags = static_cast<int>(ItemFlag::StackEnabled);
        Give(*mira, id, 20);
    }
    // The row of a level holds the price for reaching it: level 3 costs 30 gold, three Ink and one
    // Quill.
    for (const std::int32_t level : {1, 2, 3, 4})
        world.tables.masterSkillLevelUpData->records.push_back({{1}, level, 10 * level, {Ink, Quill}, {level, 1}});
    // Links the first skill to the prices above. The others can't be raised.
    world.tables.masterCardData->records[0].levelupId = 1;
    LearnAll(mira->id);
    InventoryUpdateReq request;
    request.tradeType = TradeType::SkillLevelUp;
    request.tradeId = 1;
    // The number of levels to gain, so skill 1 goes from level 1 to 3.
    request.tradeNum = 2;
    request.tradeSubId = mira->GetPartnerId(); // the partner learns with the player
    // Only the player has learned the skill. The refusal must cost nothing, as the amounts below
    // allow for a single success.
    EXPECT_EQ(Ask<InventoryUpdateEvent>(*mira, request).responseCode, InventoryUpdateResponseCode::FailSkillLevelUp);
    request.tradeSubId = mira->id;
    EXPECT_EQ(Ask<InventoryUpdateEvent>(*mira, request).responseCode, InventoryUpdateResponseCode::Success);
    // The rows of levels 2 and 3 are paid: 2 + 3 Ink, two Quills and 20 + 30 gold. Rows 1 and 4
    // aren't touched.
    EXPECT_EQ(Count(*mira), (Amounts{{Ink, 20 - 2 - 3}, {Quill, 18}}));
    EXPECT_EQ(mira->Get(server::walletShelf).gold, 1000 - 20 - 30);
    EXPECT_EQ(mira->Get(server::statusShelf, mira->id).haveSkills.at(0).skillLevel, 3);
}

TEST_F(SkillRules, JobsAreListedWithTheirOwnLevels) {
    ChangeStatus(*mira, mira->id, [](PlayerStatusPacket& status) {
        // The level of the current job is stored twice, in the status and in the job's history
        // entry, and both must agree.
        status.jobLevel = status.jobHistory[0].JobLv = 3;
        status.jobHistory.emplace_back().JobId = world::Warrior;
        status.jobHistory[1].JobLv = 2;
        status.jobHistory[1].JobExp = 40;
    });
    const auto jobs = Ask<JobListEvent>(*mira, JobListReq()).JobList;
    // Stops the test here if a job is missing, as the lines below use fixed positions.
    ASSERT_EQ(jobs.size(), 2u);
    EXPECT_EQ(jobs[0].JobLv, 3);
    EXPECT_EQ(jobs[1].JobId, world::Warrior);
    EXPECT_EQ(jobs[1].JobLv, 2);
    EXPECT_EQ(jobs[1].JobExp, 40);
}

TEST_F(SkillRules, LessonsNeedAWarriorAndAnyJobOfTheirLevel) {
    using enum JobQuestOfferType;
    using Offers = std::map<std::int32_t, JobQuestOfferType>; // by job
    // Comparing whole maps also fails when a job is listed that shouldn't be.
    const auto list = [this] {
        PossibleQuestReq request;
        request.Category = QuestCategory::Job;
        Offers offers;
        for (const JobQuestParameter& row : Ask<PossibleJobQuestListEvent>(*mira, request).QuestList)
            offers[row.JobId] = row.offerType;
        return offers;
    };
    // A new character can only take the lesson of the warrior; the others wait until that one is
    // done.
    EXPECT_EQ(list(), (Offers{{world::Warrior, AcceptOffer},
                              {world::Healer, NotAchievedQuest},
                              {world::Magician, NotAchievedQuest},
                              {world::Archer, NotAchievedQuest},
                              {world::Bard, NotAchievedQuest},
                              {world::Guardian, NotAchievedQuest}}));
    // The resize keeps exactly two jobs, so a second call changes the same entries instead of
    // adding a third.
    const auto learn = [this](std::int32_t novicesLevel) {
        ChangeStatus(*mira, mira->id, [=](PlayerStatusPacket& status) { // now a warrior on level 1
            status.jobHistory.resize(2);
            status.jobHistory[0].JobLv = novicesLevel;
            status.jobHistory[1].JobId = status.jobId = world::Warrior;
            status.jobHistory[1].JobLv = status.jobLevel = 1;
        });
    };
    // The current job is on level 1, yet lessons that need level 2 open up, because the novice's
    // level counts too. Bard and Guardian need level 3.
    learn(2);
    Offers offers{{world::Healer, AcceptOffer},
                  {world::Magician, AcceptOffer},
                  {world::Archer, AcceptOffer},
                  {world::Bard, LevelUnreached},
                  {world::Guardian, LevelUnreached}};
    EXPECT_EQ(list(), offers);
    learn(3);
    offers[world::Bard] = offers[world::Guardian] = AcceptOffer;
    EXPECT_EQ(list(), offers);
}

TEST_F(SkillRules, NewJobsTeachTheirSkillsAndAreSeen) {
    JobSkillData& taught = world.tables.masterJobSkillData->records.emplace_back();
    taught.id = world::Warrior;
    // A warrior on level 2 is due skills 4 and 5. As 4 is known already, only 5 is new, and 6 has
    // to wait for level 3.
    taught.levels = {{1, {4}}, {2, {5}}, {3, {6}}};
    ChangeStatus(*mira, mira->id, [](PlayerStatusPacket& status) {
        status.haveSkills.emplace_back().skillId = 4; // learned before
        status.jobHistory.emplace_back().JobId = world::Warrior;
        status.jobHistory.back().JobLv = 2;
    });
    server::Player& tom = LogIn("tom");
    // Lets Mira appear to Tom first. Those events are then dropped, so that the ones read at the
    // end were sent after the job change.
    Update(60);
    Receive<FieldEntrantEvent>(tom);
    JobChangeReq request;
    request.JobId = world::Warrior;
    const LevelUpEvent answer = Ask<LevelUpEvent>(*mira, request);
    EXPECT_EQ(answer.afterJobId, world::Warrior);
    EXPECT_EQ(answer.afterJobLevel, 2);
    EXPECT_EQ(answer.learnSkillIds, std::vector{5});
    Update(60);
    // Keeps the last job that was sent for each object.
    std::map<std::int32_t, std::int32_t> seen;
    for (const FieldEntrantEvent& entrant : Receive<FieldEntrantEvent>(tom))
        seen[entrant.objectId] = entrant.JobId;
    EXPECT_EQ(seen[mira->id], world::Warrior);
}

} // namespace
} // namespace game
