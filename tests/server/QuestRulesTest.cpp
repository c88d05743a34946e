/*
 * Tests which quest requests the server grants: reported progress, rewards, skipped chapters, and
 * what a new character starts with. Each test fills the world's master tables, logs a player in
 * and sends requests with Ask, which returns the answer. Events that arrive besides the answer are
 * fetched with Receive, which also removes them, so a later call counts only newer ones. Some
 * tests log out and in again between two steps, to prove that progress outlives the session, and
 * go on with the player that LogIn returns.
 */
#include "core/const/GameConstant.h"
#include "core/const/ProgressFlags.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/shop/MasterShopBannerData.h"
#include "data/player/SaveData.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/AchievementMessages.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Progress.h"
#include "world/tables/Ids.h"

#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace game {
namespace {

class QuestRules : public ServiceFixture {
protected:
    // One id serves as quest, clear bit and reward, so that the same number fits every request and
    // check. The quest and its reward are appended to their tables, so a caller can extend the new
    // reward through records.back().
    QuestData& AddChapter(std::int32_t id, std::int32_t gold) {
        QuestData& quest = world.tables.masterQuestData->records.emplace_back();
        quest.id = quest.clearBitNum = quest.questRewardId = id;
        quest.questCategory = QuestCategory::Main;
        QuestRewardData& reward = world.tables.masterQuestRewardData->records.emplace_back();
        reward.id = id;
        reward.rewardGold = gold;
        reward.maxCharge = 1;
        return quest;
    }
    QuestSkipResult Skip(server::Player& player, std::int32_t quest) {
        QuestSkipReq request;
        request.SkipId = quest;
        return Ask<QuestSkipEvent>(player, request).Result;
    }
    // Reads the completion bits from the progress packet that the server builds, not from its
    // internal state.
    static bool IsComplete(const server::Player& player, std::int32_t clearBitNum) {
        SaveData progress;
        progress.FromPacket(server::GetProgress(player));
        return progress.IsQuestComplete(clearBitNum);
    }
    // The player leaves the field before the place changes and enters it afterwards, so that
    // leaving still refers to the old map and entering to the new one. Everything but the map is
    // kept from the old place.
    static void Go(server::Player& player, std::int32_t map) {
        server::Place place = player.GetPlace();
        place.mapId = map;
        player.LeaveField();
        player.SetPlace(place);
        player.EnterField();
    }
    InventoryUpdateResponseCode TakeReward(server::Player& player, std::int32_t quest) {
        InventoryUpdateReq request;
        request.tradeType = TradeType::QuestReward;
        request.tradeId = quest;
        return Ask<InventoryUpdateEvent>(player, request).responseCode;
    }
};

TEST_F(QuestRules, ResponseTellsProgressFromTheEndOfAQuest) {
    // The entry has the same number as the quest below, 5, so that the end of this quest has
    // something to announce.
    world.tables.masterInGameAdvertisingData->records.emplace_back().id = 5;
    server::Player& mira = LogIn("mira");
    using enum QuestOperation;
    const struct {
        QuestOperation operation;
        std::vector<std::uint8_t> progress; // only sent with a step of an accepted quest
        bool hasNews;
    } cases[] = {{Receive, {}, false}, {Receive, {1, 2}, false}, {Cancel, {}, false}, {Achievement, {}, true}};
    for (const auto& [operation, progress, hasNews] : cases) {
        QuestOperationReq request;
        request.Category = QuestCategory::Sub;
        request.QuestId = 5;
        request.OpCode = operation;
        request.WayPassage = progress;
        const auto answer = Ask<QuestOperationEvent>(mira, request);
        EXPECT_EQ(answer.QuestId, 5);
        EXPECT_EQ(answer.OpCode, operation);
        EXPECT_EQ(answer.Result, OperationResult::Success);
        EXPECT_EQ(answer.WayPassage, progress);
        // Receive needs the class name here, because using enum above also brings in the
        // enumerator QuestOperation::Receive, which hides the inherited method.
        EXPECT_EQ(ServiceFixture::Receive<InGameAdvertisingEvent>(mira).size(), hasNews ? 1u : 0u);
    }
}

// The quest: visit the meadow, defeat two Capnaps anywhere, and take an apple to the village.
TEST_F(QuestRules, OnlyRewardQuestsThatCanHaveBeenPlayed) {
    constexpr std::int32_t quest = 1, other = 2, apple = 5;
    AddChapter(quest, 10);
    AddChapter(other, 10);
    for (const std::int32_t map : {world::Village, world::Meadow, world::Forest, world::Village}) {
        auto& steps = world.tables.masterQuestProgressData->records;
        QuestProgressData& step = steps.emplace_back();
        step.id = quest;
        // If the table starts empty, its size is 1 to 4 here, which gives the sequences -1, 0, 1
        // and 2: the village before acceptance, the meadow, the two defeats, and the village
        // again.
        step.sequence = static_cast<std::int32_t>(steps.size()) - 2; // the first one is before the quest is accepted
        step.mapGoalId = map;
        step.goalType = map == world::Forest ? QuestProgressGoalType::World : QuestProgressGoalType::Npc;
        if (map == world::Forest)
            step.subCountDatas = {{QuestProgressSubCountTarget::KillCount, world::Capnap, 2}};
    }
    // The last record is the return to the village, so the apple is needed for that step and not
    // for the first one, which has the same map.
    world.tables.masterQuestProgressData->records.back().itemDatas = {{apple, 1}};
    // A pointer, because a new login yields another player. The lambdas below capture it by
    // reference, and so act for whomever it points to when they are called.
    server::Player* player = nullptr;
    // An empty list accepts the quest, while a list with a number reports a step of it.
    const auto report = [&](std::vector<std::uint8_t> progress) {
        QuestOperationReq request;
        request.Category = QuestCategory::Main;
        request.QuestId = quest;
        request.OpCode = QuestOperation::Receive;
        request.WayPassage = std::move(progress);
        Ask(*player, request);
    };
    const auto win = [&](std::int32_t monster) {
        server::CountForQuests(*player, QuestProgressSubCountTarget::KillCount, monster);
    };
    // The order matters: the new login lies between the two defeats, so the count of 2 is only
    // reached if the first defeat was kept.
    const std::pair<const char*, std::function<void()>> deeds[] = {
        {"accepts", [&] { report({}); }},
        {"goes to the meadow", [&] { Go(*player, world::Meadow); }},
        {"defeats a Capnap", [&] { win(world::Capnap); }},
        {"logs in again", // without having reported the progress
         [&] {
             // This deed is tied to Tom by name, which is why the loops for Ann and Eve skip it.
             LogOut(*player);
             player = &LogIn("tom");
         }},
        {"defeats another one", [&] { win(world::Capnap); }},
        {"finds an apple", [&] { Give(*player, apple); }},
        {"comes to the village", [&] { Go(*player, world::Village); }},
    };
    using enum InventoryUpdateResponseCode;
    // Ann's client reports each step as done, but she leaves out one of them.
    for (const auto& [left, deed] : deeds) {
        // The name contains the omitted deed, so each round starts with a fresh character that has
        // no progress from the round before.
        player = &LogIn(std::string("ann ") + left);
        // Comparing name with left compares pointers, which works because both come from the same
        // array. A separate literal may have another address, so that comparison needs a
        // string_view.
        for (const auto& [name, act] : deeds)
            if (name != left && name != std::string_view("logs in again"))
                act();
        // Claims the last step whatever was left out, so the claim alone must not earn the reward.
        report({2});
        // The round for the new login omits nothing that the quest demands, as this deed is
        // skipped in each round, so it is the one that succeeds.
        EXPECT_EQ(TakeReward(*player, quest),
                  left == std::string_view("logs in again") ? Success : NotFoundQuestRewardId)
            << left;
        // Nobody has accepted this second quest, and playing the first one must not unlock its
        // reward.
        EXPECT_EQ(TakeReward(*player, other), NotFoundQuestRewardId);
    }
    player = &LogIn("eve"); // whose first report couldn't be saved
    for (const auto& [name, act] : deeds)
        if (name != std::string_view("accepts") && name != std::string_view("logs in again")) {
            // Each report follows its deed, so the first one arrives while Eve is still in the
            // meadow and before her first defeat. That is enough to make up for the lost
            // acceptance, whereas Ann without "accepts" reports once at the very end and is
            // refused.
            act();
            report({1});
        }
    EXPECT_EQ(TakeReward(*player, quest), Success);
    // Tom does everything, including the new login, but reports nothing after accepting, so the
    // reward depends on what the server has seen itself.
    player = &LogIn("tom");
    for (const auto& [name, act] : deeds)
        act();
    EXPECT_EQ(TakeReward(*player, quest), Success);
    EXPECT_EQ(TakeReward(*player, quest), AlreadyRewarded) << "the response may have been lost";

    // The goal of 9 is more than the two quests reported below, so the achievement is still
    // unfinished when its count is read.
    AchieveData& achievement = world.tables.masterAchieveData->records.emplace_back();
    achievement.ReferParam = AchievementCategory::MAINQUEST_CLEAR;
    achievement.ConditionCount = 9;
    for (const std::int32_t id : {quest, other}) {
        AchievementQuestCompletedReq request;
        request.QuestId = id;
        Ask(*player, request);
    }
    const auto achievements = Ask<AchievementMidListEvent>(*player, AchievementMidListReq()).Achievement;
    // Two quests were reported as completed, but only the first was played, so the count is 1 and
    // not 2.
    EXPECT_EQ(achievements.at(0).CurrentState, 1);
}

TEST_F(QuestRules, RewardQuestsFromBeforeTheServerFollowedThem) {
    constexpr std::int32_t quest = 1;
    AddChapter(quest, 10);
    // Mira never defeats a Capnap in this test, so this step would stand in her way if the server
    // judged her by its own count.
    QuestProgressData& step = world.tables.masterQuestProgressData->records.emplace_back();
    step.id = quest;
    step.subCountDatas = {{QuestProgressSubCountTarget::KillCount, world::Capnap, 2}};
    server::Player& mira = LogIn("mira");
    SaveData progress;
    // Starts from the current progress and adds the accepted quest, so that saving it leaves the
    // other flags unchanged.
    progress.FromPacket(server::GetProgress(mira));
    progress.SetQuestOffer(quest);
    StoryProgressUpdateReq save;
    save.storyProgress = progress.ToStoryProgressPacket();
    Ask(mira, save);
    // Leaves a character whose saved progress shows the quest as accepted, but without a record of
    // the run. The new login below has to cope with that state.
    world.store.Remove(server::questRunShelf, mira.id);
    LogOut(mira);
    EXPECT_EQ(TakeReward(LogIn("mira"), quest), InventoryUpdateResponseCode::Success);
}

TEST_F(QuestRules, SkippedChapterNeedsEveryEarlierOneAndFreeSlotsForItsReward) {
    constexpr std::int32_t cake = 5;
    world.tables.masterItemData->records.emplace_back().id = cake;
    AddChapter(1, 10);
    AddChapter(2, 10);
    AddChapter(3, 10).needClearQuestIds = {1, 2};
    // AddChapter has just appended the reward of chapter 3, so back() refers to it. The two lists
    // are parallel: one cake.
    world.tables.masterQuestRewardData->records.back().rewardItemIds = {cake};
    world.tables.masterQuestRewardData->records.back().rewardItemNums = {1};
    server::Player& mira = LogIn("mira");
    const std::int32_t gold = mira.Get(server::walletShelf).gold;

    // The client was closed between the reward and the end of the quest.
    QuestOperationReq accept;
    accept.QuestId = 1;
    accept.OpCode = QuestOperation::Receive;
    Ask(mira, accept);
    InventoryUpdateReq reward;
    reward.tradeType = TradeType::QuestReward;
    reward.tradeId = 1;
    Ask(mira, reward);
    // Discards earlier events, so that the count below covers just the skip.
    Receive<ExitFieldEvent>(mira);
    // The reward was already taken, so the skip has to complete the chapter without paying the 10
    // gold a second time.
    EXPECT_EQ(Skip(mira, 1), QuestSkipResult::Success);
    EXPECT_TRUE(IsComplete(mira, 1));
    EXPECT_EQ(mira.Get(server::walletShelf).gold, gold + 10);
    EXPECT_EQ(Receive<ExitFieldEvent>(mira).size(), 1u) << "the client loads its quests when it enters a map";
    mira.EnterField();

    // Chapter 3 requires 1 and 2, and only 1 is complete so far.
    EXPECT_EQ(Skip(mira, 3), QuestSkipResult::Failure) << "chapter 2 is missing";
    EXPECT_EQ(Skip(mira, 2), QuestSkipResult::Success);
    mira.EnterField();
    const std::int32_t slots = mira.Get(server::walletShelf).bagQuota;
    // With no slots, the cake can't be delivered. The skip must then change nothing, or the
    // chapter would be complete and its reward lost.
    ChangeWallet(mira, [](TradePacketParameter& wallet) { wallet.bagQuota = 0; });
    EXPECT_EQ(Skip(mira, 3), QuestSkipResult::BagIsFull);
    EXPECT_FALSE(IsComplete(mira, 3));
    // A single event also shows that the two refused skips of chapter 3 didn't take the player off
    // the map.
    EXPECT_EQ(Receive<ExitFieldEvent>(mira).size(), 1u) << "for chapter 2";
    ChangeWallet(mira, [=](TradePacketParameter& wallet) { wallet.bagQuota = slots; });
    EXPECT_EQ(Skip(mira, 3), QuestSkipResult::Success);
    EXPECT_EQ(Count(mira).at(cake), 1);
}

TEST_F(QuestRules, NewPlayersHaveAllMenusDecksAndAPartnerOfTheOtherSex) {
    for (const GenderType gender : {GenderType::Male, GenderType::Female}) {
        const std::string name = gender == GenderType::Male ? "tom" : "mira";
        HumanAvatarPacket look;
        look.gender = gender;
        // The character is stored before the login, so that the server finds the chosen look
        // instead of making up a new one.
        world.store.AddCharacter(name, name, look);
        const server::Player& player = LogIn(name);
        SaveData progress;
        progress.FromPacket(Receive<StoryProgressEvent>(player).at(0).storyProgress);
        // Relies on the menu flags being consecutive numbers, so a flag inserted between these two
        // is tested as well.
        for (std::int32_t menu = GlobalFlag::PresentMenuEnabled; menu <= GlobalFlag::SubEquipMenuEnabled; ++menu)
            EXPECT_TRUE(progress.IsGlobalFlag(menu)) << menu;
        EXPECT_FALSE(progress.IsGlobalFlag(GlobalFlag::FriendTutorialClearEnabled));
        const auto characters = Receive<StatusEvent>(player).at(0).playerStatuses;
        EXPECT_EQ(characters.at(0).avatarLook.humanAvatar.gender, gender);
        // The first status is the player and the second the partner.
        EXPECT_NE(characters.at(1).avatarLook.humanAvatar.gender, gender);
        for (const PlayerStatusPacket& character : characters) {
            ASSERT_EQ(character.skillDecks.size(), 3u);
            for (const SkillDeckPacket& deck : character.skillDecks)
                EXPECT_EQ(deck.skillIds.size(), GameConstant::DeckCountMin);
        }
    }
}

} // namespace
} // namespace game
