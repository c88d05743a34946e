/*
 * Plays fishing through the real menu, from the prompt at the water to the reward, and compares
 * the bag before and after. The tests first rewrite the shared master data, so that a chosen
 * reward bites after a known time, and then skip a number of frames that fits this time before
 * they tap. Worms and catches are counted before and after, which shows whether a bait was spent
 * and a prize delivered. A round ends when the player can walk again, and the next one may start
 * only then. Two tests go round the touch menu: one sends catches directly to the server, the
 * other drives the menu objects with keys.
 */
#include "app/GlobalData.h"
#include "camera/CameraManager.h"
#include "core/const/AnimationGroupConstant.h"
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/FishingDictionaryMsgNo.h"
#include "core/const/msgno/FishingMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterFishingData.h"
#include "data/master/item/MasterItemData.h"
#include "engine/graphics/Camera.h"
#include "field/fishing/FishingMain.h"
#include "menus/MenuFixture.h"
#include "menus/dictionary/DictionarySelectMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/CollectionMessages.h"
#include "world/tables/Ids.h"

#include <algorithm>

namespace game {
namespace {

// The offset counts from the first fish, so minnow + 17 is the eighteenth id in this range.
constexpr world::Angling minnow = world::FirstFish, sturgeon{minnow + 17};

class Fishing : public MenuFixture {
protected:
    Fishing() : MenuFixture("fishing") {}

    // Makes this reward bite after exactly this time, at any time of day.
    void Expect(std::int32_t reward, std::int32_t waitMs = 3000) {
        // Points with drop table 1 get all eight flags and the others none, so the time of day
        // can't select another table.
        for (FishingPointData& point : GlobalData::masterDatas->masterFishingPointData->records)
            point.dayNightCycleFlags = point.fishingDropId == 1 ? 0xFF : 0;
        // The comparison gives a weight of 1 or 0. Entries that lead on to a further lottery keep
        // their weight, because the reward may be found behind them. With a reward of 0, the
        // entries without a reward win, which lets the fish escape.
        for (FishingDropData& drop : GlobalData::masterDatas->masterFishingDropData->records)
            drop.weight = drop.rewardId == reward || drop.dropCategory == FishingDropCategory::NextLottery;
        for (FishingBaitData& bait : GlobalData::masterDatas->masterFishingBaitData->records) {
            // The range is just one millisecond wide, for example 3000 to 3001, since the tests
            // tap after fixed numbers of frames.
            bait.hitTimeMsMin = waitMs;
            bait.hitTimeMsMax = waitMs + 1;
        }
    }
    // The id must exist in the item master data, as the result of the lookup is used without a
    // check.
    static const std::string& Explain(std::int32_t fish) {
        return GlobalData::masterDatas->masterItemData->GetById(fish)->explanation;
    }
    // Puts the character directly beside the water instead of walking there, then gives the field
    // time to notice the new place and offer fishing.
    void GoToWater() {
        main->field->leaderCharacter->SetPosition({2.6f, 0.35f, 21.4f});
        main->field->leaderCharacter->SetRotation({});
        Pass(90);
    }
    // Needs a character at the water and the bait in the bag. It returns after tapping the bait,
    // so the callers count their frames until the bite from there.
    void ChooseBait(const Label& bait) {
        Await(FieldMsgNo::FIELD_MSG_FISHING);
        Pass();
        TapText(FieldMsgNo::FIELD_MSG_FISHING);
        Await(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_USE);
        Pass(90);
        Picture("bait");
        TapRow(bait, 600);
    }
    void TapLight() { driver->Tap({980, 386}); } // taps the marker of a bite where it covers a chat button
    void Strike() {                              // strikes as soon as the fish bites
        ChooseBait(world::Earthworm);
        // This number belongs to the default wait of 3000 ms in Expect. Tests with longer waits
        // skip their own numbers of frames: 245 for 4000 ms and 510 for 8500 ms.
        driver->Skip(165);
        TapLight();
    }
    // Closes a result or reels in the line, depending on what is shown, and gives the next screen
    // time to appear.
    void TapAnywhere() {
        driver->Tap({700, 500});
        Pass(45);
    }
};

TEST_F(Fishing, CaughtFishIsSaved) {
    Walk();
    Expect(minnow);
    GoToWater();
    Picture("pier");
    // Counted before the bait is chosen, as the catch below must cost exactly one worm.
    const std::int32_t worms = Count(world::Earthworm);
    ChooseBait(world::Earthworm);
    driver->Skip(60);
    Picture("waiting");
    driver->Skip(60);
    Picture("bite");
    TapLight();
    driver->Skip(20);
    Picture("fight");
    Await(GetText(minnow));
    Pass(30);
    EXPECT_TRUE(IsShown(FishingMsgNo::FISHING_SIZE));
    Picture("catch");
    TapAnywhere();
    // The fish must be in the bag while the catch is still being presented, before the player
    // confirms the reward.
    EXPECT_EQ(Count(minnow), 1);
    EXPECT_EQ(Count(world::Earthworm), worms - 1);
    Picture("reward");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Picture("new_fish");
    TapAnywhere();
    Wait([&] { return IsWalking(); });

    // Logging in again discards what the client remembers, so the count and the album below come
    // from what was stored.
    ComeBack();
    EXPECT_EQ(Count(minnow), 1);
    TapAt(48, 408); // opens the partner's services
    Tap(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_OTHER);
    Tap(FishingDictionaryMsgNo::FISH_DICT_ROOT_TITLE);
    Await("1:" + GetText(minnow));
    // One of the 24 kinds has been caught. The second entry must still have the default title
    // instead of a name.
    EXPECT_TRUE(IsShown("1/24"));
    EXPECT_TRUE(IsShown(GetText(FishingDictionaryMsgNo::FISH_DICT_NUM, 1)));
    EXPECT_TRUE(IsShown("2:" + GetText(FishingDictionaryMsgNo::FISH_DICT_TITLE_DEFAULT)));
    Pass(90);
    Tap(FishingDictionaryMsgNo::FISH_DICT_DETAIL);
    Pass(120);
    EXPECT_TRUE(IsShown(Explain(minnow)));
    Picture("album");
    Tap(closeText);
    Wait([&] { return IsWalking(); });
}

TEST_F(Fishing, FishEscapesWithoutTimelyReaction) {
    Walk();
    Expect(minnow);
    GoToWater();
    // All parts of this test count from this number: the missed bite and the escape cost one worm
    // each, so worms - 2 remain. Reeling in early leaves it at that.
    const std::int32_t worms = Count(world::Earthworm);
    ChooseBait(world::Earthworm);
    // Nothing is tapped after the bait is chosen, so the bite passes and the miss is reported.
    Await(FishingMsgNo::FISH_MISS);
    Pass(30);
    Picture("gone");
    TapAnywhere();
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(Count(world::Earthworm), worms - 1);
    EXPECT_EQ(Count(minnow), 0);

    // Fish can escape although the player reacts in time.
    Expect(0);
    Strike();
    Await(FishingMsgNo::FISH_MISS);
    Pass(30);
    EXPECT_TRUE(main->field->leaderCharacter->IsMotion(AnimationGroupConstant::ANIM_FISH_FALSE_LOOP));
    TapAnywhere();
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(Count(world::Earthworm), worms - 2);

    // A player who reels in early keeps the bait.
    ChooseBait(world::Earthworm);
    // After 30 frames, the bite is still far off with a wait of 3000 ms.
    driver->Skip(30);
    TapAnywhere();
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(Count(world::Earthworm), worms - 2);

    // Only earthworms attract fish now, so the menu refuses other baits.
    for (FishingDropData& drop : GlobalData::masterDatas->masterFishingDropData->records)
        drop.groupId = world::Earthworm;
    ChooseBait(world::BreadDough);
    EXPECT_TRUE(IsShown(FishingMsgNo::FISHING_BAIT_NOT_ALLOWED_ALERT_TITLE));
    Picture("refused");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // The alert covers the bait menu, which stays open after the refusal and must be closed
    // separately.
    Tap(closeText);
    Wait([&] { return IsWalking(); });
    EXPECT_TRUE(IsShown(FieldMsgNo::FIELD_MSG_FISHING));
}

TEST_F(Fishing, ChosenBaitIsUsedUnlessTheBagIsFull) {
    constexpr world::Angling carp{minnow + 1}; // takes only bread dough
    Walk();
    Expect(carp, 4000);
    GoToWater();
    const std::int32_t worms = Count(world::Earthworm), doughs = Count(world::BreadDough);
    // Changes the bag size in the stored wallet. A quota of 1 makes the bag count as full, while
    // 100 leaves room for the catch.
    const auto setRoom = [this](std::int32_t count) {
        ChangeRecord(server::walletShelf, 0, [=](TradePacketParameter& wallet) { wallet.bagQuota = count; });
    };
    // The full bag comes first, because that round must change nothing. The second round can then
    // expect one carp and doughs - 1 from the same starting numbers.
    for (const bool isFull : {true, false}) {
        setRoom(isFull ? 1 : 100);
        ChooseBait(world::BreadDough);
        driver->Skip(245);
        TapLight();
        if (isFull) {
            Await(FieldMsgNo::FIELD_MSG_ALERT_BAG_IS_FULL);
            Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
        } else {
            Await(GetText(carp));
            Pass(30);
            TapAnywhere();
            Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
            TapAnywhere();
        }
        Wait([&] { return IsWalking(); });
        EXPECT_EQ(Count(carp), isFull ? 0 : 1);
        EXPECT_EQ(Count(world::BreadDough), isFull ? doughs : doughs - 1);
        // The worms are also in the bag, but must not be used in place of the chosen dough.
        EXPECT_EQ(Count(world::Earthworm), worms);
        Pass(90);
    }
}

TEST_F(Fishing, ShowsGiantsAndTreasures) {
    Walk();
    GoToWater();
    for (const auto& [reward, name] :
         {std::pair{std::int32_t{sturgeon}, "giant"}, std::pair{std::int32_t{world::OldButton}, "treasure"}}) {
        // Also restores the weights that the round with the sturgeon sets to zero below, so this
        // call must come first in each round.
        Expect(reward, reward == sturgeon ? 8500 : 3000);
        // For the sturgeon, the further lotteries are switched off, which leaves just the entries
        // that give this fish directly.
        for (FishingDropData& drop : GlobalData::masterDatas->masterFishingDropData->records)
            if (drop.dropCategory == FishingDropCategory::NextLottery && reward == sturgeon)
                drop.weight = 0;
        ChooseBait(world::Earthworm);
        driver->Skip(reward == sturgeon ? 510 : 165);
        TapLight();
        Await(FishingMsgNo::FISHING_RARITY);
        Pass(30);
        Picture(name);
        if (reward != sturgeon) { // simulates a late notification of a record size
            FishingDiaryInfoEvent record;
            // Passes the event to the menu through its receiver interface, as if it had come from
            // the server. The menu must go on showing the catch, which the check of the state
            // below confirms.
            static_cast<MenuEventReceiver&>(*main->field->sceneList.fishing).OnRecvEvent(record);
        }
        TapAnywhere();
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        EXPECT_EQ(main->field->GetState(), FieldState::Fishing);
        TapAnywhere();
        Wait([&] { return IsWalking(); });
        EXPECT_GE(Count(reward), 1);
        Pass(90);
    }
}

TEST_F(Fishing, HookedMonsterStartsABattle) {
    Walk();
    Expect(world::OldButton);
    // Expect finds its entries by their reward, so they may be turned into monsters only after it
    // has set their weights. Otherwise it would no longer recognize them.
    for (FishingDropData& drop : GlobalData::masterDatas->masterFishingDropData->records)
        if (drop.rewardId == world::OldButton) {
            drop.dropCategory = FishingDropCategory::Enemy;
            drop.rewardId = world::Dewdrops;
        }
    GoToWater();
    const std::int32_t worms = Count(world::Earthworm);
    Strike();
    Wait([&] { return main->field->sceneList.IsBattleRun(); });
    Pass(240);
    Picture("monster");
    EXPECT_EQ(Count(world::Earthworm), worms - 1);
    // Taps again on each poll while the battle is running, as a single tap may not end it.
    Wait([&] {
        if (main->field->sceneList.IsBattleRun())
            TapAt(450, 655); // the player runs away
        return IsWalking();
    });
    Pass(120);
    Picture("after_monster");
}

TEST_F(Fishing, BuyingBaitNeedsConfirmation) {
    Walk();
    GoToWater();
    // The values without a number follow their predecessors: Nothing is 9 and YesToWorms is 10.
    enum { Worms = 5, MoonLure = 8, Nothing, YesToWorms, YesToLure = 16 }; // Sula's answers
    const auto ask = [&](std::int32_t bait) {
        Choose({world::Sula, 3}); // buys bait
        Picture("baits");
        Tap(Answer{world::Sula, bait});
    };
    const std::int32_t gold = GetInventory().gold.money, worms = Count(world::Earthworm);
    ask(Nothing);
    Wait([&] { return IsWalking(); });
    ask(Worms);
    Picture("worms");
    // Leaving the conversation at the confirmation must cost as little as declining at once.
    driver->PressKey(engine::KeyCode::Escape);
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(GetInventory().gold.money, gold);
    ask(Worms);
    Tap(Answer{world::Sula, YesToWorms});
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // One purchase brings five worms for 50 gold.
    Wait([&] { return Count(world::Earthworm) == worms + 5; });
    EXPECT_EQ(GetInventory().gold.money, gold - 50);
    ask(MoonLure);
    Picture("lure");
    Tap(Answer{world::Sula, YesToLure}); // the player lacks the scales for this lure
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(GetLastText(world::Sula));
}

// Tapping other people hooks them, even while a fish is biting.
TEST_F(Fishing, TappedPeopleAreHooked) {
    Walk();
    Expect(minnow);
    GoToWater();
    const std::shared_ptr<Character> sula = main->field->fieldContext.characterManager->GetActorById(world::Sula);
    // Ends the test here if Sula isn't on this map, since the pointer is used below.
    ASSERT_TRUE(sula);
    // The first round taps Sula while the player waits for a bite, the second after the strike.
    for (const bool isFight : {false, true}) {
        if (isFight)
            Strike();
        else
            ChooseBait(world::Earthworm);
        driver->Skip(60); // until the camera has moved
        sula->SetPosition({2.6f, 0.35f, 24});
        driver->Skip(2);
        // The tap needs screen coordinates, which depend on the camera. They are therefore
        // calculated after it has come to rest, for a point 0.7 above the character's position.
        const engine::Vector3 place =
            CameraManager::GetCamera().WorldToScreenPoint(sula->GetPosition() + engine::Vector3{0, 0.7f, 0});
        driver->Tap({place.x, place.y});
        driver->Skip(5);
        Picture(isFight ? "hooked_in_fight" : "hooked");
        Wait([&] { return IsWalking(); });
        EXPECT_EQ(main->field->fieldContext.saveData->chatLogMessages.records.back().msg,
                  GetText(FishingMsgNo::FISH_CHARACTER, GetText(world::Sula)));
        // Without this, the second round could pass with the message left by the first.
        main->field->fieldContext.saveData->chatLogMessages.records.clear();
    }
}

// Requests that only a modified client would send.
TEST_F(Fishing, ServerRejectsInvalidCatches) {
    Walk();
    GoToWater();
    const FieldContext& context = main->field->fieldContext;
    const std::int32_t worms = Count(world::Earthworm);
    // Sends a catch without the menu and its checks. The defaults for place and drops are valid,
    // so each call below can spoil a single value.
    const auto send = [&](std::int32_t fish, std::int32_t size, std::int32_t place = 1, std::int32_t drops = 1) {
        context.sendBuffer->SendTryFishing(Find(world::Earthworm)->uniqueId, fish, size, place, drops,
                                           *context.gameConfigData);
        Pass();
    };
    send(minnow, 5000);    // this size is too large for a minnow
    send(minnow + 1, 300); // carp need bread
    send(minnow, 70, 2);   // there is no second fishing spot here
    send(minnow, 70, 1, 9);
    // None of the four refused requests may cost a worm.
    EXPECT_EQ(Count(world::Earthworm), worms);
    // The same fish and size as in two of the refused requests, now accepted, which shows that the
    // place and the drops were the reason.
    send(minnow, 70);
    EXPECT_EQ(Count(minnow), 1);
    send(minnow, 71); // too soon after the previous catch
    EXPECT_EQ(Count(minnow), 1);
    EXPECT_EQ(Count(world::Earthworm), worms - 1);
    Pass(300);
    send(minnow, 71);
    EXPECT_EQ(Count(minnow), 2);
    main->field->leaderCharacter->SetPosition({0, 0.02f, -10});
    // The pause since the last catch must be over here, too, so that the distance is the one
    // reason left for the refusal.
    Pass(300);
    send(minnow, 72); // far from the water
    EXPECT_EQ(Count(minnow), 2);
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(Fishing, CanBeUsedWithKeyboard) {
    Walk();
    Expect(minnow);
    GoToWater();
    const FieldContext& context = main->field->fieldContext;
    // Runs the menu in the slot of the field's scene list, but takes its keys and updates from
    // this test.
    KeyedMenu<FishingMain> game(main->field->sceneList.fishing, *this);
    game->Start(context, nullptr, GlobalData::masterDatas->masterFishingData->records[0], InputControlType::Keyboard);
    game.Await(world::Earthworm);
    game.Press(engine::KeyCode::Return);
    // Lets the wait for the bite pass, so that the next Return strikes. This relies on the time
    // set by Expect above.
    game.Update(200);
    game.Press(engine::KeyCode::Return);
    game.Await(GetText(minnow));
    game.Press(engine::KeyCode::Return);
    game.Await(CommonMsgNo::COMMON_MSG_MENU_CONFIRM);
    game.Press(engine::KeyCode::Return, engine::KeyCode::Return);
    game.Update(200);
    EXPECT_TRUE(game->IsFinished());
    EXPECT_EQ(Count(minnow), 1);

    // The album is opened after the catch, since its first entry must already show the name of the
    // minnow.
    KeyedMenu<DictionarySelectMain> album(main->field->sceneList.dictionarySelectMain, *this);
    album->Start(context, InputControlType::Keyboard);
    album.Await("1:" + GetText(minnow));
    album.Update(100);
    album.Press(engine::KeyCode::Return);
    album.Update(100);
    album.Await(Explain(minnow));
    album.Press(engine::KeyCode::Escape);
    album.Update(200);
    EXPECT_TRUE(album->IsFinished());
}

} // namespace
} // namespace game
