/*
 * Plays the gacha shop with tickets, gems and free draws, and checks that each draw is paid for
 * and delivered once. The fixture prepares the stored wallet, opens the list and presses through
 * the animation until the results appear. From there a test either continues drawing or returns to
 * the list, then compares the bag and the wallet, often after a new login. Other tests send
 * requests past the menu, cut the connection at chosen moments or start the animation with chosen
 * prizes. The last ones need no running game: they feed service responses to the list of gachas
 * and compare the places of the result cards.
 */
#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/const/msgno/BoxGachaMenuMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/ShopMsgNo.h"
#include "core/json/JsonDecoder.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/shop/MasterShopGachaData.h"
#include "data/player/GameConfigData.h"
#include "engine/app/Application.h"
#include "engine/net/RealtimePeer.h"
#include "menus/MenuFixture.h"
#include "menus/webshop/gacha/GachaDataList.h"
#include "menus/webshop/gacha/ResultViewWindow.h"
#include "menus/webshop/gacha/WebShopStateGachaShop.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/shop/ShopMessages.h"
#include "server/game/Inventory.h"
#include "server/game/PrizeDraws.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIFade.h"
#include "world/tables/PrizeDraws.h"

#include <chrono>
#include <cstdlib>
#include <map>
#include <string>
#include <thread>

namespace game {
namespace {

class Gacha : public MenuFixture {
protected:
    Gacha() : MenuFixture("gacha") {}

    // Ends with a login, which also brings earlier changes of the wallet to the client. Tests that
    // set the bag quota first depend on this.
    void SetGems(std::int32_t gems) {
        ChangeRecord(server::walletShelf, 0, [=](TradePacketParameter& wallet) { wallet.gem = gems; });
        ComeBack();
    }
    // With an id of 0, no particular gacha is selected. The text about details marks the list as
    // loaded, and SkipShow uses the same text to see that the list is gone.
    void OpenMenu(std::int32_t gachaId = 0) {
        main->field->sceneDirector.TransitionWebShopMode(false, WebShopBootType::Gacha, gachaId);
        Await(ShopMsgNo::SHOP_GACHA_BANNER_DETAIL);
        Pass();
    }
    void SkipShow() {
        // The list must have disappeared before the first Escape, which would otherwise reach the
        // list instead of the animation.
        Wait([&] { return !IsShown(ShopMsgNo::SHOP_GACHA_BANNER_DETAIL); });
        // The number of attempts is limited, so an animation that hangs makes the check below fail
        // instead of blocking the test run.
        for (int i = 0; i < 400 && !IsShown(ShopMsgNo::GACHA_BACK); ++i) {
            driver->PressKey(engine::KeyCode::Escape);
            Pass(10);
        }
        // A failed ASSERT leaves just this helper. The calling test goes on, so its later checks
        // may fail as well.
        ASSERT_TRUE(IsShown(ShopMsgNo::GACHA_BACK));
    }
    std::int32_t GetGems() const { return GetInventory().gem.money; }
    // Adds up the stacks instead of counting slots, as a prize may join a stack that is already in
    // the bag.
    std::int32_t CountThings() const {
        std::int32_t count = 0;
        for (const auto& item : GetInventory().bag.items)
            count += item->stack;
        return count;
    }
};

TEST_F(Gacha, DrawsWithTickets) {
    Walk();
    OpenMenu();
    Picture("list");
    // The second button names the price of nine tickets for ten draws.
    EXPECT_TRUE(IsShown(GetText(ShopMsgNo::GACHA_NUM, 1)) && IsShown(GetText(ShopMsgNo::GACHA_NUM, 9)));
    Tap(GetText(ShopMsgNo::GACHA_NUM, 1));
    EXPECT_TRUE(IsPartShown("3 → 2"));
    Picture("confirm");
    Tap(ShopMsgNo::GACHA_OK);
    Pass(200);
    Picture("first_movie");
    // Three taps lead through the two movies and the reward to the result. SkipShow isn't used
    // here, so that each stage can be pictured.
    driver->Tap({640, 360});
    Pass(80);
    Picture("second_movie");
    driver->Tap({640, 360});
    Pass(50);
    Picture("reward");
    driver->Tap({640, 360});
    Await(ShopMsgNo::GACHA_BACK);
    Pass();
    Picture("single_result");
    EXPECT_EQ(Count(world::StarTicket), 2);
    EXPECT_TRUE(IsShown(GetText(ShopMsgNo::SHOP_GACHA_TOTAL_COUNT, 1)));
    // The first number is how many tickets are left, the second the price of the next draw. After
    // the last ticket, the text would start with 0, but then it must not be offered.
    Tap(GetText(ShopMsgNo::GACHA_CONTINUE_TICKET, 2, 1));
    Tap(ShopMsgNo::GACHA_OK);
    SkipShow();
    Tap(ShopMsgNo::GACHA_BACK);
    Pass();
    EXPECT_EQ(Count(world::StarTicket), 1);
    EXPECT_TRUE(IsShown(ShopMsgNo::SHOP_GACHA_BANNER_DETAIL));
    Picture("list_again");
    Tap(GetText(ShopMsgNo::GACHA_NUM, 1)); // uses the last ticket, so there is nothing to continue with
    Tap(ShopMsgNo::GACHA_OK);
    SkipShow();
    Pass();
    EXPECT_FALSE(IsShown(GetText(ShopMsgNo::GACHA_CONTINUE_TICKET, 0, 1)));
    Tap(ShopMsgNo::GACHA_BACK);
    // Without a ticket, the button for this draw disappears from the list.
    EXPECT_FALSE(IsShown(GetText(ShopMsgNo::GACHA_NUM, 1)));
    ComeBack();
    EXPECT_EQ(Count(world::StarTicket), 0);

    // The server also accepts the shorter requests of old protocol versions.
    const std::int64_t ticket = 400'000'000;
    // The requests below name the stack of tickets by this id, so it is given with a known one.
    GiveItem(ticket, world::StarTicket, 12);
    ComeBack();
    for (const std::int32_t version : {49, 48}) {
        const std::int32_t tickets = Count(world::StarTicket);
        // Works on a copy, so the running client keeps its own protocol version.
        GameConfigData config = *main->field->fieldContext.gameConfigData;
        config.SetNetworkVersion(version);
        main->field->fieldContext.sendBuffer->SendGachaExec(ticket, world::StarDraw, 0, config);
        // Waits for each payment before the next request, as the count must fall by exactly one
        // each time: from 12 to 11, then to 10.
        Wait([&] { return Count(world::StarTicket) == tickets - 1; });
    }
    OpenMenu();
    Tap(GetText(ShopMsgNo::GACHA_NUM, 9));
    Tap(ShopMsgNo::GACHA_OK);
    SkipShow();
    Pass();
    // Ten tickets were left, and the draws cost nine.
    EXPECT_EQ(Count(world::StarTicket), 1);
    EXPECT_FALSE(IsShown(GetText(ShopMsgNo::GACHA_CONTINUE_TICKET, 1, 9))); // one ticket isn't enough for ten draws
}

TEST_F(Gacha, DrawsTenWithGems) {
    Walk();
    SetGems(100);
    OpenMenu(world::MoonDraw);
    Picture("gems");
    Tap("90");
    // The prompt shows the balance before and after the payment of 90.
    EXPECT_TRUE(IsPartShown("100 → 10"));
    Picture("gems_confirm");
    Tap(ShopMsgNo::GACHA_OK);
    SkipShow();
    Pass(150);
    Picture("result");
    EXPECT_EQ(GetGems(), 10);
    EXPECT_GE(Count(world::SleepyHat) + Count(world::PaperCrown), 1); // a player's first draw includes one of these
    driver->Tap({640, 140});                                          // opens the first card
    Pass(90);
    Picture("detail");
    Tap(ShopMsgNo::GACHA_BACK);
    Pass();
    Picture("result_again");
    Tap(GetText(ShopMsgNo::GACHA_CONTINUE, 90));
    driver->PressKey(engine::KeyCode::Escape); // closes the prompt, but doesn't leave the results
    Pass();
    EXPECT_FALSE(IsShown(ShopMsgNo::GACHA_OK));
    Tap(GetText(ShopMsgNo::GACHA_CONTINUE, 90)); // the player can't pay
    EXPECT_TRUE(IsShown(GetLine(GetText(ShopMsgNo::GACHA_CONFIRM_BOTH_LACK), 1)));
    Tap(ShopMsgNo::GACHA_OK);
    // The message names the missing amount: the price of 90 less the 10 gems that are left.
    Await(GetText(ShopMsgNo::SHOP_DIALOG_LACK_OF_VALUE_MSG, 80));
    Picture("too_few_gems");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(GetGems(), 10);
    // After the refusal, the player is back in the list and not in the earlier results.
    EXPECT_TRUE(IsShown(ShopMsgNo::SHOP_GACHA_BANNER_DETAIL));
}

TEST_F(Gacha, HandlesStepsAndDrawLimits) {
    Walk();
    SetGems(500);
    OpenMenu(world::StepGroup);
    EXPECT_TRUE(IsShown(GetText(ShopMsgNo::GACHA_STEP, 1)));
    Picture("steps");
    // The steps cost 15, 20 and 30 gems. The first is bought from the list, the others from the
    // results, where the button already shows the price of the coming step.
    Tap("15");
    Tap(ShopMsgNo::GACHA_OK);
    SkipShow();
    Tap(GetText(ShopMsgNo::GACHA_CONTINUE, 20)); // draws the next step of the step-up gacha
    Tap(ShopMsgNo::GACHA_OK);
    SkipShow();
    Tap(GetText(ShopMsgNo::GACHA_CONTINUE, 30));
    Tap(ShopMsgNo::GACHA_OK);
    SkipShow();
    Picture("last_step");
    EXPECT_FALSE(IsShown(GetText(ShopMsgNo::GACHA_CONTINUE, 30)));
    Tap(ShopMsgNo::GACHA_BACK);
    EXPECT_EQ(GetGems(), 500 - 15 - 20 - 30);
    // A completed group leaves the list and must not stay at its last step.
    EXPECT_FALSE(IsShown(GetText(ShopMsgNo::GACHA_STEP, 3)));
    ComeBack();

    // The daily draw is free once. The hat draw can be used only twice.
    OpenMenu(world::MorningDraw);
    Picture("free");
    // The text must be visible at this point, since its position is used without a check.
    const engine::Vector2 free = *FindText(ShopMsgNo::SHOP_FREE_DAY);
    driver->Tap({free.x + 204, free.y}); // taps the free draw's button, beside this text
    Pass();
    Tap(ShopMsgNo::GACHA_OK);
    SkipShow();
    Pass();
    EXPECT_FALSE(IsShown(GetText(ShopMsgNo::GACHA_CONTINUE, 12))); // a free draw can't be repeated
    Tap(ShopMsgNo::GACHA_BACK);
    EXPECT_EQ(GetGems(), 435);
    // Once the free draw is used, the same gacha is offered at its normal price of 12.
    EXPECT_FALSE(IsShown(ShopMsgNo::SHOP_FREE_DAY));
    EXPECT_TRUE(IsShown("12"));
    ComeBack();
    OpenMenu(world::HatDraw);
    // The results offer another draw after the first round but not after the second, which reaches
    // the limit. Both cost 5, so 435 gems become 425.
    for (const bool isLast : {false, true}) {
        Tap("5");
        Tap(ShopMsgNo::GACHA_OK);
        SkipShow();
        Pass();
        EXPECT_EQ(IsShown(GetText(ShopMsgNo::GACHA_CONTINUE, 5)), !isLast);
        Tap(ShopMsgNo::GACHA_BACK);
    }
    EXPECT_TRUE(IsShown(ShopMsgNo::SHOP_SOLDOUT));
    Picture("limit");
    EXPECT_EQ(GetGems(), 425);

    NetworkCommandBuffer& requests = *main->field->fieldContext.sendBuffer;
    // Gems alone would not show a prize that was delivered for nothing, so the things in the bag
    // are counted, too.
    const std::int32_t things = CountThings();
    requests.SendBuyGacha(world::HatDraw, 1, "", 0);      // exceeds the limit of draws
    requests.SendFreeGacha(world::MorningDraw, 1, "", 0); // the second free draw on the same day
    requests.SendFreeGacha(world::MoonDraw, 2, "", 0);    // this draw is never free
    requests.SendBuyGacha(world::MoonDraw, 2, "", 7);     // no such discount
    requests.SendBuyGacha(world::StarDraw, 2, "", 0);     // requires tickets
    // All steps of this group were bought above, so none is left to buy.
    requests.SendBuyStepUpGacha(world::LastStep, 1, "", world::StepGroup, world::StepGroup, 0);
    // The refusals open no window that could be awaited. The server gets time for all the
    // requests, and the login then fetches the stored state for the comparison.
    Settle();
    ComeBack();
    EXPECT_EQ(GetGems(), 425);
    EXPECT_EQ(CountThings(), things);
}

TEST_F(Gacha, ReportsPresentBoxDeliveryOnce) {
    const Label delivered = ShopMsgNo::SHOP_ALERT_GACHA_PRESENT_BOX;
    Walk();
    SetGems(300);
    OpenMenu(world::MoonDraw);
    // This draw is answered by hand below. The second one goes to the server and costs 90 of the
    // 300 gems.
    Tap("90");
    BuyGachaEvent answer; // without bag items, as if the prizes were in the present box
    answer.Rewards.resize(10);
    for (GachaRewardParam& reward : answer.Rewards)
        reward.RewardItem = world::Salve;
    // Confirms the prompt and hands the prepared answer to the shop.
    TapAndAnswer(ShopMsgNo::GACHA_OK, *main->field->sceneList.webShop, answer);
    SkipShow();
    EXPECT_FALSE(IsShown(delivered));
    Tap(GetText(ShopMsgNo::GACHA_CONTINUE, 90)); // the bag has free slots for these prizes
    Tap(ShopMsgNo::GACHA_OK);
    SkipShow();
    // The notice must also survive a further draw whose prizes went into the bag. It waits until
    // the player leaves the results.
    EXPECT_FALSE(IsShown(delivered));
    Tap(ShopMsgNo::GACHA_BACK);
    Picture("delivered");
    EXPECT_TRUE(IsShown(delivered));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // Confirming the notice must not bring up a second one.
    EXPECT_FALSE(IsShown(delivered));
}

TEST_F(Gacha, CostsNothingIfTheBagIsFull) {
    Walk();
    // Must come before SetGems, whose login makes the client aware of the smaller bag.
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 1; });
    SetGems(100);
    OpenMenu(world::MoonDraw);
    Tap("90");
    Tap(ShopMsgNo::GACHA_OK);
    Await(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Picture("bag_full");
    EXPECT_TRUE(IsShown(ShopMsgNo::GACHA_ERROR_BAG_IS_FULL));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(GetGems(), 100);

    Tap(ShopMsgNo::SHOP_GACHA_BANNER_DETAIL);                             // opens a web page
    // Waiting in real time is needed only for the picture. It takes up to ten seconds, as 100
    // rounds sleep for 100 ms each, and is skipped when no pictures are wanted.
    for (int i = 0; std::getenv("BRIGHTMERE_PICTURES") && i < 100; ++i) { // the page loads asynchronously
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
        Pass(1);
    }
    Picture("chances");
    // The player may read the page for any length of time, during which the check for network
    // errors has to be off.
    EXPECT_TRUE(main->field->fieldContext.networkErrorCheckDisabled);
}

TEST_F(Gacha, WorksInEnglish) {
    // The tapped and expected texts are looked up by number, so the same steps work in this
    // language.
    WalkInEnglish();
    main->field->sceneDirector.TransitionBoxGachaMenuMode(false, world::WonderBoxes);
    Await(GetText(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_LINEUP_CURRENT_LINEUP_BY_STEP, 1));
    Pass();
    Picture("english_box");
    Tap(closeText);
    Wait([&] { return IsWalking(); });
    main->field->sceneDirector.TransitionWebShopMode(false, WebShopBootType::Gacha, 0);
    Await(ShopMsgNo::SHOP_GACHA_BANNER_DETAIL);
    Pass();
    Picture("english_list");
    Tap("90");
    Picture("english_confirm");
    Tap(ShopMsgNo::GACHA_OK);
    Wait([&] { return !IsShown(ShopMsgNo::SHOP_GACHA_BANNER_DETAIL); });
    for (int i = 0; i < 400 && !IsShown(ShopMsgNo::GACHA_BACK); ++i) {
        driver->PressKey(engine::KeyCode::Escape);
        Pass(10);
    }
    Pass(150);
    Picture("english_result");
    // This button belongs to the results, so it also shows that the loop above reached them.
    EXPECT_TRUE(IsShown(GetText(ShopMsgNo::GACHA_CONTINUE, 90)));
}

// Each draw is paid for and delivered once, whenever the connection is lost.
TEST_F(Gacha, LostConnectionPaysAndDeliversOnce) {
    Walk();
    // Drops the connection as if the server had ended it, confirms the message and waits until the
    // shop is gone and the player walks. A test may go on only then, as the field is in use again.
    const auto cut = [&] {
        world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
        TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
        Wait([&] { return !main->field->sceneList.webShop && IsWalking(); });
        Settle();
    };
    // Checks the numbers before and after a further login. A prize that exists only in the client,
    // or that is delivered again later, would change the second count.
    const auto expectTickets = [&](std::int32_t tickets) {
        EXPECT_EQ(Count(world::StarTicket), tickets);
        const std::int32_t things = CountThings();
        ComeBack();
        EXPECT_EQ(Count(world::StarTicket), tickets);
        EXPECT_EQ(CountThings(), things);
    };

    // Disconnect before the request.
    OpenMenu();
    Tap(GetText(ShopMsgNo::GACHA_NUM, 1));
    // The prompt is open but not confirmed, so all three tickets must remain.
    cut();
    expectTickets(3);

    // Disconnect after the request, but before the response.
    OpenMenu();
    Tap(GetText(ShopMsgNo::GACHA_NUM, 1));
    TapText(ShopMsgNo::GACHA_OK);
    // Two frames are enough for the request to leave, but the client isn't given time to play the
    // show.
    driver->Skip(2);
    // Watches the stored stack and not the client's bag. Once it holds two tickets, the server has
    // carried out the draw, and the connection can be cut.
    WaitForRecord(server::bagShelf, Find(world::StarTicket)->uniqueId,
                  [](const ItemDataPacketParameter& tickets) { return tickets.itemStack == 2; });
    cut();
    expectTickets(2);

    // Disconnect while the prize is shown.
    OpenMenu();
    Tap(GetText(ShopMsgNo::GACHA_NUM, 1));
    Tap(ShopMsgNo::GACHA_OK);
    // By now the answer has arrived and the show is running, but the results haven't been reached.
    Pass(100);
    cut();
    expectTickets(1);

    // Box gachas, whose prizes may be gold, are also paid for and delivered once.
    main->field->sceneDirector.TransitionBoxGachaMenuMode(false, world::WonderBoxes);
    Tap(GetText(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_COUNT, 1));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_CONFIRM_TITLE);
    const std::int32_t gold = GetInventory().gold.money;
    TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    driver->Skip(2);
    // Any change counts, because a prize of gold may offset part of the price, so the new balance
    // isn't known in advance.
    WaitForRecord(server::walletShelf, 0, [&](const TradePacketParameter& wallet) { return wallet.gold != gold; });
    cut();
    EXPECT_NE(GetInventory().gold.money, gold);
    // This box costs gold, so the tickets are compared with their present number. What matters
    // here is that the things in the bag stay the same after the login.
    expectTickets(Count(world::StarTicket));
}

// The player can skip the animation at any time, whatever the prizes are.
TEST_F(Gacha, AnimationCanBeSkipped) {
    Walk();
    OpenMenu();
    FieldContext& context = main->field->fieldContext;
    // Creates the animation directly, without a request or a payment. The prizes are consecutive
    // entries of the table of chances, so first + count must not go beyond its end.
    const auto start = [&](std::size_t first, std::size_t count) {
        std::vector<GachaRewardParam> rewards(count);
        for (std::size_t i = 0; i < count; ++i) {
            const world::Chance& prize = world::starChances[first + i];
            rewards[i].RewardItem = prize.item;
            rewards[i].Quantity = prize.count;
            rewards[i].Rarity = static_cast<RareClass>(prize.rarity);
        }
        return UIGlobal::uiManager->instantiateAndAdd(std::make_shared<GachaMain>(
            UICanvasManager::getCanvas(UICanvasList::UICANVAS_HALFFULLSCREEN_MENU), context, std::move(rewards)));
    };
    // Each show has to reach its results and end its fade, or the screen would stay covered. It is
    // then removed at once, and the extra frame completes this before the next show starts.
    const auto end = [&](GachaMain& show) {
        Wait([&] { return show.IsResult(); }, 1500);
        Pass(30);
        EXPECT_FALSE(context.fade->IsFade());
        show.setDestroyImmediately();
        Pass(1);
    };
    // These entries are shown one at a time. Number 8 is the berry pie, whose name must not appear
    // for the other prizes.
    for (const std::size_t prize : {0, 1, 2, 3, 5, 8}) {
        const auto show = start(prize, 1);
        Wait([&] { return show->IsWaitingForTouch(); }, 1500);
        show->Touch();
        Pass(80);
        Picture("movie_of_" + std::to_string(prize));
        show->Touch();
        Pass(80);
        Picture("prize_" + std::to_string(prize));
        EXPECT_EQ(IsShown(world::BerryPie), prize == 8);
        show->Touch();
        end(*show);
    }
    for (const std::size_t count : {1, 10})
        for (const int frames : {1, 25, 60, 120}) {
            const auto show = start(0, count);
            driver->Skip(frames);
            // The pauses move the touches and the final skip to different stages. With 1 frame,
            // the skip comes after 3 frames in all, with 25 after 75, and with 120 after 360.
            show->Touch(); // only has an effect where skipping is allowed
            driver->Skip(frames);
            show->Touch();
            driver->Skip(frames);
            show->Skip();
            end(*show);
        }
    const auto show = start(0, 10);
    // Skips before the first frame is drawn, which must lead to the results as well.
    show->Skip();
    Wait([&] { return show->IsResult(); }, 1500);
    Pass(150);
    Picture("prizes");
    show->OpenDetail(2);
    Picture("prize_of_many");
    EXPECT_EQ(show->GetDetailItem()->id, world::WishingRod);
    show->CloseDetail();
    end(*show);
}

// The server uses the probabilities that the page shows.
TEST_F(Gacha, ResultsMatchDisplayedProbabilities) {
    Walk();
    // The bag must hold the prizes of 1000 draws, as a full one would stop them. SetGems then logs
    // in, which applies this, too.
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 2000; });
    SetGems(100'000);
    // Calls the handler of the page directly, so no web server is needed.
    const std::string page =
        *server::HandleGachaRequest("", "", "information/detail_app/", {{"information_id", "3101"}}, {});
    std::map<std::int32_t, double> shown; // percentages by item
    for (const world::Chance& chance : world::starChances) {
        // Looks for the name between the end of a tag and the sign before the quantity, then for
        // the next table cell, which holds the percentage.
        const std::size_t name = page.find(std::string(">") + chance.name + " ×"), percent = page.find("<td>", name);
        ASSERT_NE(name, page.npos);
        // Skips the four characters of the cell's tag. The conversion stops at the first character
        // that isn't part of the number.
        shown[chance.item] = std::stod(page.substr(percent + 4));
    }
    double total = 0;
    for (const auto& [item, percent] : shown)
        total += percent;
    // The percentages on the page are rounded, so their sum may differ slightly from 100. An item
    // that had two rows would be stored just once here, and the sum would fall short.
    EXPECT_NEAR(total, 100, 0.05);
    // Salves come in fives, so the number is divided to get prizes instead of pieces.
    const std::int32_t before = Count(world::Salve) / 5, draws = 1000;
    for (int i = 0; i < draws / 10; ++i)
        main->field->fieldContext.sendBuffer->SendBuyGacha(world::MoonDraw, 2, "", 0);
    // A hundred requests for ten draws at 90 gems cost 9,000, so 91,000 are left when the last one
    // is done.
    Wait([&] { return GetGems() == 100'000 - 90 * draws / 10; });
    // For example, 850 more salves are 170 prizes, or 17 percent of 1000 draws.
    const double percent = (Count(world::Salve) / 5 - before) * 100. / draws;
    // Draws are random, so some distance is allowed. A share of 17 percent, for example, has a
    // standard deviation of sqrt(17 * 83 / 1000), or about 1.2 points.
    EXPECT_NEAR(percent, shown[world::Salve], 6); // five standard deviations
}

TEST(GachaDataList, ReadsServiceResponses) {
    MasterDatas masters;
    masters.masterShopGachaData->records.resize(1);
    // The second gacha below has the same id, so the name from the master data must replace the
    // one in the response.
    masters.masterShopGachaData->records[0].id = 2;
    masters.masterShopGachaData->records[0].name = "Master";
    GachaDataList list;
    // Only the first two entries are usable: the third can't be bought, the fourth has no sets,
    // and the last isn't an object. Numbers may arrive as text, and the discount whose set is
    // "none" must be ignored.
    list.AddGachaList(*JsonDecoder::Decode(R"([
        {"gacha_id":1,"name":"A","unix_close_dt":"1767225700","is_purchase_available":true,"gacha_set":[
            {"set_id":5,"price":10,"stack":1,"coin_expense_type_code":"paid"},{"set_id":6,"price":90,"stack":10}],
         "gacha_discount_campaign_list":[
            {"gacha_discount_campaign_id":"3","gacha_revolving_id":"6","discount_price_free":"70"},
            {"gacha_discount_campaign_id":"3","gacha_revolving_id":"none","discount_price_free":"1"}]},
        {"gacha_id":2,"name":"B","is_purchase_available":true,"campaign_flg":true,"free_remaining":2,
         "gacha_set":[{"set_id":7,"price":10,"stack":1},{"set_id":8,"price":90,"stack":10}]},
        {"gacha_id":3,"is_purchase_available":false,"gacha_set":[{"set_id":7}]},
        {"gacha_id":4,"is_purchase_available":true}, 5])")
                           .Get<JsonArray>(),
                      *masters.masterShopGachaData);
    ASSERT_EQ(list.records.size(), 2u);
    // The gacha with free draws comes first, although it was second in the response. Both
    // references lead to the records themselves, so the later changes to the list are visible
    // through them.
    const GachaData &free = *list.records[0], &paid = *list.records[1];
    EXPECT_EQ(free.name, "Master");
    EXPECT_EQ(free.gachaType, GachaType::Free);
    EXPECT_EQ(free.gachaParam.ContinuationPrice, 0);
    EXPECT_EQ(WebShopStateGachaShop::MakeOffer({list.records[0], false}).setId, 7); // one draw is free, not ten
    // The discount belongs to set 6, the one with ten draws, and lowers its price from 90 to 70.
    EXPECT_EQ(paid.gachaParam.ContinuationPrice, 70);
    EXPECT_EQ(paid.gachaParam.coinType_Once, WebCoinType::Paid);
    // The timestamp is 100 seconds after the start of 2026 in UTC, which gives 9:01:40 in server
    // time.
    EXPECT_EQ(paid.GetLimitDateTime(), DateTime(2026, 1, 1, 9, 1, 40)); // server time is nine hours ahead of UTC
    EXPECT_EQ(free.LimitTime, 0);

    // The discount is temporary, and the number of draws is limited.
    list.SetGachaDetail(*JsonDecoder::Decode(R"({"gacha_id":1,"gacha_set":[
        {"set_id":5,"stack":1,"buy_limit_flg":true,"buy_limit_remain":2}]})")
                             .Get<JsonObject>());
    // The details contain no discount, so the price of ten draws returns to 90. The limit of two
    // applies to set 5 alone, and the offer of ten draws therefore has none.
    EXPECT_EQ(paid.gachaParam.ContinuationPrice, 90);
    EXPECT_EQ(WebShopStateGachaShop::MakeOffer({list.records[1], false}).remain, 2);
    EXPECT_FALSE(WebShopStateGachaShop::MakeOffer({list.records[1], true}).remain);

    // Goes through the list because the reference is const. The price of set 7, which was hidden
    // by the free draws, applies again.
    list.records[0]->EndFreeDraws();
    EXPECT_EQ(free.gachaParam.OncePrice, 10);
    EXPECT_FALSE(free.gachaParam.freeFlag);

    // A step-up group continues until it is sold out.
    list.AddStepUpGachaList(*JsonDecoder::Decode(R"([{"group_gacha_id":9}])").Get<JsonArray>());
    const auto addStep = [&](const char* detail) {
        list.AddStepUpGachaDetail(*JsonDecoder::Decode(detail).Get<JsonObject>(), *masters.masterShopGachaData);
    };
    addStep(R"({"group_gacha_id":9,"gacha_id":20,"gacha_lineup":[{"is_current_gacha":true,"gacha_name":"One"}],
        "gacha_set":[{"set_id":1,"price":5,"stack":3}]})");
    addStep(R"({"group_gacha_id":9,"gacha_id":21,"gacha_lineup":[{},{"is_current_gacha":true,"gacha_name":"Two"}],
        "gacha_set":[{"set_id":1,"price":6,"stack":3}]})");
    addStep(R"({"gacha_id":1,"gacha_set":[]})"); // this gacha belongs to no group
    ASSERT_EQ(list.records.size(), 3u);
    // The step is the position of the current gacha in the lineup, counted from one. Here it is
    // the second entry, so the step is 2.
    EXPECT_EQ(list.GetByGroupGachaId(9)->step, 2);
    EXPECT_EQ(WebShopStateGachaShop::MakeOffer({list.GetByGroupGachaId(9), false}).price, 6); // the second step's price
    addStep(R"({"group_gacha_id":9,"gacha_lineup":[{"is_current_gacha":true,"explain1":"Soldout"}],"gacha_set":[]})");
    // The sold-out step removes the whole group, which leaves the two gachas from the beginning.
    EXPECT_EQ(list.records.size(), 2u);
}

TEST(GachaDataList, OffersEachNumberOfTicketDraws) {
    MasterDatas masters;
    masters.masterTicketGachaData->records.resize(1);
    masters.masterTicketGachaData->records[0].id = 3;
    std::vector<GachaParam> gachas(1);
    gachas[0].GachaId = 3;
    const struct {
        std::int32_t set;
        std::uint8_t price, number;
    } sets[] = {{5, 1, 1}, {6, 4, 5}, {8, 7, 10}};
    // Each set becomes one pattern: its id, its price in tickets and its number of draws. The last
    // one, for example, gives ten draws for seven tickets.
    for (const auto& [set, price, number] : sets) {
        GachaRotationPatternParameter& pattern = gachas[0].rotationPattern.emplace_back();
        pattern.rotationId = set;
        pattern.costNumber = price;
        pattern.continuation = number;
    }
    GachaDataList list;
    list.AddTicketGachaList({{3, 77}}, gachas, masters);
    const GachaDataList::Record gacha = list.GetByGameServerGachaId(3);
    ASSERT_TRUE(gacha);
    for (std::int32_t index = 0; const auto& [set, price, number] : sets) {
        // The index selects among all the patterns in their order. Index 1 must give set 6, with
        // five draws for four tickets, and not just a choice between one draw and many.
        const auto offer = WebShopStateGachaShop::MakeOffer({gacha, number > 1, index});
        EXPECT_EQ(offer.setId, set);
        EXPECT_EQ(offer.price, price);
        EXPECT_EQ(offer.number, number);
        ++index;
    }
}

TEST(ResultViewWindow, ArrangesCards) {
    const auto expectSlots = [](std::size_t count, bool isLandscape,
                                const std::vector<std::pair<std::int32_t, std::int32_t>>& expected) {
        const auto slots = ResultViewWindow::CalcSlots(count, isLandscape);
        // Different sizes end the comparison here, as the loop below would otherwise read past the
        // shorter list.
        ASSERT_EQ(slots.size(), expected.size());
        for (std::size_t i = 0; i < slots.size(); ++i) {
            EXPECT_EQ(slots[i].x, expected[i].first) << count << " " << i;
            EXPECT_EQ(slots[i].y, expected[i].second) << count << " " << i;
        }
    };
    // In portrait, the first card has the middle to itself. The next five have positive x values,
    // and the last five mirror them in reverse order, so slot 1 at 205 belongs to slot 10 at -205.
    expectSlots(11, false,
                {{0, -450},
                 {205, -430},
                 {205, -210},
                 {205, 10},
                 {205, 230},
                 {120, 430},
                 {-120, 430},
                 {-205, 230},
                 {-205, 10},
                 {-205, -210},
                 {-205, -430}});
    // In landscape, two cards lie on the middle line, slots 0 and 5. The four between them are
    // mirrored by the four after them.
    expectSlots(10, true,
                {{0, -220},
                 {250, -178},
                 {476, -120},
                 {476, 120},
                 {250, 178},
                 {0, 220},
                 {-250, 178},
                 {-476, 120},
                 {-476, -120},
                 {-250, -178}});
    // With nine cards, eight form a ring that is symmetric in both directions, and the last one
    // goes into its centre.
    expectSlots(
        9, false,
        {{91, -416}, {183, -172}, {183, 172}, {91, 416}, {-91, 416}, {-183, 172}, {-183, -172}, {-91, -416}, {0, 0}});
}

} // namespace
} // namespace game
