/*
 * Plays the mining scene of a running client against a test server and compares picks, found
 * items, gold and ranking points before and after. The fixture reduces the random finds to two
 * certain results, one rock that yields nothing and one that yields star fragments, so that exact
 * counts can be expected. Most tests walk to a rock, open the list of picks and dig through the
 * menu. Others send requests directly, or run the scene by keyboard with older network versions.
 */
#include "app/GlobalData.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/ConfigMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/const/msgno/MiningMenuMsgNo.h"
#include "core/const/msgno/NoticeBoardMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterMiningData.h"
#include "data/master/social/MasterRankingData.h"
#include "data/player/GameConfigData.h"
#include "engine/app/Application.h"
#include "field/MapManager.h"
#include "field/NavigateInfo.h"
#include "field/mining/MiningScene.h"
#include "menus/MenuFixture.h"
#include "net/NetworkCommandBuffer.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <string_view>
#include <utility>

namespace game {
namespace {

enum Rock { Empty = 1, Rich = 2 }; // IDs in this test's tables

// Removes the chance from digging. The empty rock keeps only drops without any reward, while other
// rocks keep only drops whose first reward is a star fragment. Whatever is drawn afterwards, the
// kind of result is known.
void FillRocks(MasterDatas& tables) {
    std::erase_if(tables.masterMiningDropData->records, [&](const MiningDropData& drop) {
        const auto finds = tables.masterMiningRewardData->GetListByMiningRewardId(drop.rewardId);
        return drop.id == Empty ? !finds.empty() : finds.empty() || finds[0].rewardItemId != world::StarFragment;
    });
}

// The ID has to exist in the table, since the search result is dereferenced at once. The reference
// points into the global table and isn't a copy.
const MiningData& GetRock(Rock rock) {
    return *std::ranges::find(GlobalData::masterDatas->masterMiningData->records, rock, &MiningData::miningId);
}

class Mining : public MenuFixture {
protected:
    Mining() : MenuFixture("mining", false, FillRocks) {}

    void GoToRock(Rock rock) {
        const engine::Vector3 place = GetRock(rock).position;
        // The map alone isn't enough: the leader may be placed only once the player can walk
        // there.
        const auto isThere = [&] { return IsWalking() && main->field->fieldContext.mapManager->mapId == world::Cave; };
        if (!isThere()) {
            main->field->MapChangeForEvent(world::Cave, place, 0);
            Wait(isThere);
        }
        // Also needed without a map change, as the player may be elsewhere in the cave. The pause
        // afterwards gives the mining button time to appear.
        main->field->leaderCharacter->SetPosition(place);
        Pass(90);
    }
    void OpenPicks() {
        Tap(FieldMsgNo::FIELD_MSG_MINING);
        Await(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_USE);
        Pass(90);
    }
    // Digs with the suggested number, a single pick. The argument is no count but a suffix that
    // keeps the pictures of different digs apart. It returns right after the last confirmation, so
    // callers have to wait for the outcome.
    void StartDig(std::string_view number = "") {
        TapRow(world::CandyPick, 600);
        Picture("number" + std::string(number));
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        Picture("price" + std::string(number));
        TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    }
    // Works for the notice board as well as for the picks, since it needs only a close button and
    // a return to walking.
    void Leave() {
        Tap(closeText);
        Wait([&] { return IsWalking(); });
    }
};

TEST_F(Mining, FoundItemsAreSaved) {
    Walk();
    const std::int32_t picks = Count(world::CandyPick);
    GoToRock(Rich);
    Picture("rock");
    OpenPicks();
    Picture("picks");
    Leave(); // leaves without digging
    EXPECT_EQ(Count(world::CandyPick), picks);

    OpenPicks();
    StartDig();
    Wait([&] { return Count(world::CandyPick) == picks - 1; }); // the pick is used up before the first blow
    // The find is already in the bag as well, although the player sees it only at the end of the
    // dig.
    EXPECT_EQ(Count(world::StarFragment), 1);
    driver->Skip(95);
    Picture("dig");
    Await(world::StarFragment);
    Pass(30);
    Picture("treasure");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_USE);

    // Losing the connection after the dig has started doesn't change the result.
    TapRow(world::CandyPick, 600);
    // One pick is gone already, so two more make three. The player comes back as soon as they are
    // used up, before the treasure is shown.
    EnterNumber(2);
    TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Count(world::CandyPick) == picks - 3; });
    ComeBack();
    // Every pick brought one fragment, 1 + 2 = 3, and the ranking below shows 30 points for them.
    EXPECT_EQ(Count(world::StarFragment), 3);
    EXPECT_EQ(Count(world::CandyPick), picks - 3);
    main->field->sceneDirector.TransitionNoticeBoardMode(1);
    Tap(GlobalData::masterDatas->masterRankingData->GetById(1)->categoryName);
    Await("30"); // the player's points
    Picture("ranking");
    Leave();
}

TEST_F(Mining, NavigationContinuesAfterCancelling) {
    Walk();
    GoToRock(Rich);
    const FieldContext& context = main->field->fieldContext;
    context.navigateInfo->StartNavigateByMapId(world::Village);
    // The partner leads the way through a priority process, so its presence tells whether the
    // navigation is active.
    const auto isLed = [&] { return context.characterManager->GetPartner()->GetPriorityProcess() != nullptr; };
    EXPECT_TRUE(isLed());
    const MiningData& rock = GetRock(Rich);
    // Moves the leader 1.2 units further from the mined spot, along the line through the rock's
    // place. On one axis, with the spot at 1 and the place at 2, the leader stands at 3.2. The
    // walk back leaves time to cancel.
    main->field->leaderCharacter->SetPosition(rock.position + Normalize(rock.position - rock.miningPos) * 1.2f);
    TapText(FieldMsgNo::FIELD_MSG_MINING);
    driver->Skip(20);
    // Cancelling after the walk would test something else, so the test stops here if the partner
    // has already arrived.
    ASSERT_TRUE(context.characterManager->GetPartner()->isActionEvent); // the partner is still walking to the rock
    driver->PressKey(engine::KeyCode::Escape);
    Wait([&] { return IsWalking(); });
    EXPECT_FALSE(main->field->leaderCharacter->isActionEvent);
    // The partner needs a moment to take up the navigation again.
    Pass(10);
    EXPECT_TRUE(isLed());
}

TEST_F(Mining, CanFindNothing) {
    Walk();
    GoToRock(Empty);
    Picture("marl");
    const std::int32_t picks = Count(world::CandyPick);
    OpenPicks();
    StartDig("_empty");
    // The pick is used up even though nothing is found, and the result page lists only the cost.
    Wait([&] { return Count(world::CandyPick) == picks - 1 && IsShown(costTitle); });
    Pass(30);
    Picture("crumbs");
    EXPECT_FALSE(IsShown(gainTitle));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Leave();
    main->field->sceneDirector.TransitionNoticeBoardMode(1);
    Tap(GlobalData::masterDatas->masterRankingData->GetById(1)->categoryName);
    // Digging without a find earns no points, so the ranking stays empty.
    Await(NoticeBoardMsgNo::RANKING_MSG_CANNOT_FIND_ANYBODY_IN_CATEGORY_MSG);
    Picture("nobody");
    Leave();

    // A full bag leads to the shop, which sells larger ones.
    main->field->fieldContext.userData->inventory.bag.maxNum = 1;
    OpenPicks();
    StartDig("_full");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Wait([&] { return main->field->GetState() == FieldState::WebShopMode; });
    EXPECT_EQ(Count(world::CandyPick), picks - 1);
}

// Requests that only a modified client would send.
TEST_F(Mining, ServerRejectsInvalidRequests) {
    Walk();
    GoToRock(Rich);
    const std::int32_t picks = Count(world::CandyPick);
    // Bypasses the menu and its checks. The item must still be in the bag, because its unique ID
    // is looked up there.
    const auto send = [&](std::int32_t item, std::int32_t rock, std::int32_t number) {
        const FieldContext& context = main->field->fieldContext;
        context.sendBuffer->SendTryMining(Find(item)->uniqueId, rock, number, *context.gameConfigData);
        Pass();
    };
    // Each request has one wrong value: the number, the rock or the item. None of them may use up
    // a pick or add a fragment.
    send(world::CandyPick, Rich, 0);
    send(world::CandyPick, Rich, -1);
    send(world::CandyPick, Rich, picks + 1);
    send(world::CandyPick, Empty, 1); // the player is too far from the rock
    send(world::CandyPick, 99, 1);
    send(world::HoneyBread, Rich, 1);
    EXPECT_EQ(Count(world::CandyPick), picks);
    EXPECT_EQ(Count(world::StarFragment), 0);
    std::int32_t room = 0;
    // Keeps the old bag size while setting it to one slot, so that the valid request below isn't
    // refused for lack of room.
    ChangeRecord(server::walletShelf, 0,
                 [&](TradePacketParameter& wallet) { room = std::exchange(wallet.bagQuota, 1); });
    send(world::CandyPick, Rich, 1); // the found item needs a free slot
    EXPECT_EQ(Count(world::CandyPick), picks);
    ChangeRecord(server::walletShelf, 0, [&](TradePacketParameter& wallet) { wallet.bagQuota = room; });
    // The same kind of request with valid values succeeds, using all picks at once. This shows
    // that the earlier ones failed because of their values.
    send(world::CandyPick, Rich, picks);
    EXPECT_EQ(Count(world::CandyPick), 0);
    EXPECT_EQ(Count(world::StarFragment), picks);

    // The button still works without picks, but leads to a message instead of the list.
    Tap(FieldMsgNo::FIELD_MSG_MINING);
    Await(MiningMenuMsgNo::MINING_NOT_HAVE_MSG);
    Pass();
    Picture("no_picks");
    Leave();
}

TEST_F(Mining, WorksInEnglish) {
    WalkInEnglish();
    GoToRock(Empty);
    const std::int32_t picks = Count(world::CandyPick);
    main->field->leaderCharacter->SetPosition({-2.6f, 0.02f, 12.9f}); // in front of the shopkeeper Marl
    Pass(120);
    Tap(world::Marl);
    Pass(60);
    Picture("english_marl");
    Tap(Answer{world::Marl, 2});
    Pass(60);
    Picture("english_present");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Count(world::CandyPick) == picks + 3; });
    Wait([&] { return IsWalking(); });

    const std::int32_t gold = GetInventory().gold.money;
    constexpr Answer yes{world::Marl, 5}, no{world::Marl, 6};
    // Declining has to come first, because both rounds compare with the gold counted before the
    // loop. After a purchase, the unchanged amount could no longer be expected.
    for (const Answer answer : {no, yes}) {
        Choose({world::Marl, 3}); // buys five picks
        Await(answer);
        Picture("english_price");
        Tap(answer);
        if (answer.number == yes.number)
            Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        Wait([&] { return IsWalking(); });
        // Five picks cost 1000 gold, and declining costs nothing.
        EXPECT_EQ(GetInventory().gold.money, answer.number == yes.number ? gold - 1000 : gold);
    }

    GoToRock(Empty);
    Tap(FieldMsgNo::FIELD_MSG_MINING);
    Await(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_USE);
    Pass(90);
    Picture("english_picks");
    Tap(closeText);
    Wait([&] { return IsWalking(); });
    main->field->sceneDirector.TransitionNoticeBoardMode(1);
    Tap(GlobalData::masterDatas->masterRankingData->GetById(1)->categoryName);
    Pass(90);
    Picture("english_ranking");
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard. Old servers accept one
// tool at a time. Even older ones expect the client to send the found items, which the current server ignores.
TEST_F(Mining, CanBeUsedWithKeyboardAndOldServers) {
    Walk();
    GoToRock(Rich);
    const FieldContext& context = main->field->fieldContext;
    const std::int32_t picks = Count(world::CandyPick);
    KeyedMenu<MiningScene> game(main->field->sceneList.mining, *this);
    // Has to be set before the dig, as it decides how the client sends its request. Two key
    // presses are enough here, since no number is asked for.
    GlobalData::gameConfigData->SetNetworkVersion(134);
    game->Start(context, nullptr, GetRock(Rich), InputControlType::Keyboard);
    game.Await(world::CandyPick);
    game.Press(engine::KeyCode::Return, engine::KeyCode::Return);
    game.Await(world::StarFragment);
    EXPECT_EQ(Count(world::CandyPick), picks - 1);
    game.Press(engine::KeyCode::Return);
    game.Await(GetText(MiningMenuMsgNo::MINING_CONTINUE_MSG, GetText(world::CandyPick), picks - 1));
    // Switches the version while the scene asks whether to continue, so the next dig of the same
    // scene uses the even older form.
    GlobalData::gameConfigData->SetNetworkVersion(129);
    game.Press(engine::KeyCode::Return);
    game.Await(MiningMenuMsgNo::MINING_FAILED_MSG);
    game.Press(engine::KeyCode::Return);
    game.Update(200);
    EXPECT_TRUE(game->IsFinished());
    // The failed second dig costs no pick, so only the first one is missing.
    EXPECT_EQ(Count(world::CandyPick), picks - 1);
}

} // namespace
} // namespace game
