#include "app/GlobalData.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/ConfigTypes.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterMiningData.h"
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

constexpr std::string_view pickName = "あめのつるはし", treasureName = "流れ星のかけら";
enum Rock { Empty = 1, Rich = 2 }; // IDs in this test's tables

void FillRocks(MasterDatas& tables) {
    std::erase_if(tables.masterMiningDropData->records, [&](const MiningDropData& drop) {
        const auto finds = tables.masterMiningRewardData->GetListByMiningRewardId(drop.rewardId);
        return drop.id == Empty ? !finds.empty() : finds.empty() || finds[0].rewardItemId != world::StarFragment;
    });
}

const MiningData& GetRock(Rock rock) {
    return *std::ranges::find(GlobalData::masterDatas->masterMiningData->records, rock, &MiningData::miningId);
}

class Mining : public MenuFixture {
protected:
    Mining() : MenuFixture("mining", false, FillRocks) {}

    void GoToRock(Rock rock) {
        const engine::Vector3 place = GetRock(rock).position;
        const auto isThere = [&] { return IsWalking() && main->field->fieldContext.mapManager->mapId == world::Cave; };
        if (!isThere()) {
            main->field->MapChangeForEvent(world::Cave, place, 0);
            WaitFor(isThere);
        }
        main->field->leaderCharacter->SetPosition(place);
        Pass(90);
    }
    void OpenPicks() {
        Tap("採掘");
        WaitFor([&] { return IsShown("使う"); });
        Pass(90);
    }
    void StartDig(std::string_view number = "") {
        TapRow(pickName, 600);
        Picture("number" + std::string(number));
        Tap("決定");
        Picture("price" + std::string(number));
        TapText("決定");
    }
    void Leave() {
        Tap("閉じる");
        WaitFor([&] { return IsWalking(); });
    }
};

TEST_F(Mining, BringsUpWhatStays) {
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
    WaitFor([&] { return Count(world::CandyPick) == picks - 1; }); // the pick is used up before the first blow
    EXPECT_EQ(Count(world::StarFragment), 1);
    driver->Skip(95);
    Picture("dig");
    WaitFor([&] { return IsShown(treasureName); });
    Pass(30);
    Picture("treasure");
    Tap("決定");
    WaitFor([&] { return IsShown("使う"); });

    // Losing the connection after the dig has started doesn't change the result.
    StartDig("_again");
    WaitFor([&] { return Count(world::CandyPick) == picks - 2; });
    ComeBack();
    EXPECT_EQ(Count(world::StarFragment), 2);
    EXPECT_EQ(Count(world::CandyPick), picks - 2);
    main->field->sceneDirector.TransitionNoticeBoardMode(1);
    Tap("採掘の\n順位");
    WaitFor([&] { return IsShown("20"); }); // the player's points
    Picture("ranking");
    Leave();
}

TEST_F(Mining, LeadsOnWhoTurnsBackBeforeTheRock) {
    Walk();
    GoToRock(Rich);
    const FieldContext& context = main->field->fieldContext;
    context.navigateInfo->StartNavigateByMapId(world::Village);
    const auto isLed = [&] { return context.characterManager->GetPartner()->GetPriorityProcess() != nullptr; };
    EXPECT_TRUE(isLed());
    const MiningData& rock = GetRock(Rich);
    main->field->leaderCharacter->SetPosition(rock.position + Normalize(rock.position - rock.miningPos) * 1.2f);
    TapText("採掘");
    driver->Skip(20);
    ASSERT_TRUE(context.characterManager->GetPartner()->isActionEvent); // the partner is still walking to the rock
    driver->PressKey(engine::KeyCode::Escape);
    WaitFor([&] { return IsWalking(); });
    EXPECT_FALSE(main->field->leaderCharacter->isActionEvent);
    Pass(10);
    EXPECT_TRUE(isLed());
}

TEST_F(Mining, FindsNothingAtTimes) {
    Walk();
    GoToRock(Empty);
    Picture("marl");
    const std::int32_t picks = Count(world::CandyPick);
    OpenPicks();
    StartDig("_empty");
    WaitFor([&] { return Count(world::CandyPick) == picks - 1 && IsShown("使うもの"); });
    Pass(30);
    Picture("crumbs");
    EXPECT_FALSE(IsShown("手に入るもの"));
    Tap("決定");
    Leave();
    main->field->sceneDirector.TransitionNoticeBoardMode(1);
    Tap("採掘の\n順位");
    WaitFor([&] { return IsShown("まだ、だれもいません。\nいまなら一位です！"); });
    Picture("nobody");
    Leave();

    // A full bag leads to the shop, which sells larger ones.
    main->field->fieldContext.userData->inventory.bag.maxNum = 1;
    OpenPicks();
    StartDig("_full");
    Tap("はい");
    WaitFor([&] { return main->field->GetState() == FieldState::WebShopMode; });
    EXPECT_EQ(Count(world::CandyPick), picks - 1);
}

// Requests that only a modified client would send.
TEST_F(Mining, IsCheckedByTheServer) {
    Walk();
    GoToRock(Rich);
    const std::int32_t picks = Count(world::CandyPick);
    const auto send = [&](std::int32_t item, std::int32_t rock, std::int32_t number) {
        const FieldContext& context = main->field->fieldContext;
        context.sendBuffer->SendTryMining(Find(item)->uniqueId, rock, number, *context.gameConfigData);
        Pass();
    };
    send(world::CandyPick, Rich, 0);
    send(world::CandyPick, Rich, -1);
    send(world::CandyPick, Rich, picks + 1);
    send(world::CandyPick, Empty, 1); // the player is too far from the rock
    send(world::CandyPick, 99, 1);
    send(world::HoneyBread, Rich, 1);
    EXPECT_EQ(Count(world::CandyPick), picks);
    EXPECT_EQ(Count(world::StarFragment), 0);
    std::int32_t room = 0;
    ChangeRecord(server::walletShelf, 0,
                 [&](TradePacketParameter& wallet) { room = std::exchange(wallet.bagQuota, 1); });
    send(world::CandyPick, Rich, 1); // the found item needs a free slot
    EXPECT_EQ(Count(world::CandyPick), picks);
    ChangeRecord(server::walletShelf, 0, [&](TradePacketParameter& wallet) { wallet.bagQuota = room; });
    send(world::CandyPick, Rich, picks);
    EXPECT_EQ(Count(world::CandyPick), 0);
    EXPECT_EQ(Count(world::StarFragment), picks);

    Tap("採掘");
    WaitFor([&] { return IsShown("つるはしがありません。\nマールがあげたり、売ったりしています。"); });
    Pass();
    Picture("no_picks");
    Leave();
}

TEST_F(Mining, SpeaksEnglish) {
    engine::Application::SetSystemLanguage(engine::SystemLanguage::English);
    Walk();
    GoToRock(Empty);
    const std::int32_t picks = Count(world::CandyPick);
    main->field->leaderCharacter->SetPosition({-2.6f, 0.02f, 12.9f}); // in front of the shopkeeper Marl
    Pass(120);
    Tap("Marl");
    Pass(60);
    Picture("english_marl");
    Tap("Today's picks, please");
    Pass(60);
    Picture("english_present");
    Tap("Confirm");
    WaitFor([&] { return Count(world::CandyPick) == picks + 3; });
    WaitFor([&] { return IsWalking(); });

    const std::int32_t gold = GetInventory().gold.money;
    for (const char* const answer : {"No", "Yes"}) {
        Touch(world::Marl, "Buy five picks");
        Tap("Buy five picks");
        WaitFor([&] { return IsShown(answer); });
        Picture("english_price");
        Tap(answer);
        if (answer == std::string_view("Yes"))
            Tap("Confirm");
        WaitFor([&] { return IsWalking(); });
        EXPECT_EQ(GetInventory().gold.money, answer == std::string_view("Yes") ? gold - 200 : gold);
    }

    GoToRock(Empty);
    Tap("Mining");
    WaitFor([&] { return IsShown("Use"); });
    Pass(90);
    Picture("english_picks");
    Tap("Close");
    WaitFor([&] { return IsWalking(); });
    main->field->sceneDirector.TransitionNoticeBoardMode(1);
    Tap("Best \ndiggers");
    Pass(90);
    Picture("english_ranking");
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard. Old servers accept one
// tool at a time. Even older ones expect the client to send the found items, which the current server ignores.
TEST_F(Mining, IsPlayedWithAKeyboardOnOldServers) {
    Walk();
    GoToRock(Rich);
    const FieldContext& context = main->field->fieldContext;
    const std::int32_t picks = Count(world::CandyPick);
    KeyedMenu<MiningScene> game(main->field->sceneList.mining, *this);
    GlobalData::gameConfigData->SetNetworkVersion(134);
    game->Start(context, nullptr, GetRock(Rich), InputControlType::Keyboard);
    game.Await(pickName);
    game.Press(engine::KeyCode::Return, engine::KeyCode::Return);
    game.Await(treasureName);
    EXPECT_EQ(Count(world::CandyPick), picks - 1);
    game.Press(engine::KeyCode::Return);
    game.Await("つづけて掘りますか？");
    GlobalData::gameConfigData->SetNetworkVersion(129);
    game.Press(engine::KeyCode::Return);
    game.Await("いまは掘れませんでした。");
    game.Press(engine::KeyCode::Return);
    game.Update(200);
    EXPECT_TRUE(game->IsFinished());
    EXPECT_EQ(Count(world::CandyPick), picks - 1);
}

} // namespace
} // namespace game
