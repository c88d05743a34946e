#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ShopMsgNo.h"
#include "field/tutorial/TutorialFixture.h"
#include "server/game/Inventory.h"
#include "world/tables/Prizes.h"

namespace game {
namespace {

// Tests the tutorial on gacha tickets, which the NPC Stella starts.
class GachaTutorialTest : public TutorialFixture {
protected:
    GachaTutorialTest() : TutorialFixture("gachalesson") {}

    std::int32_t GetStep() const {
        return main->field && main->field->fieldContext.tutorialContext
                   ? main->field->fieldContext.tutorialContext->sequence
                   : -1;
    }
    void GoToList() { // starts the tutorial, and follows it to the shop
        Touch(world::Stella, CommonMsgNo::COMMON_MSG_ALERT_YES);
        Picture("stella");
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        ReadUntil(9);
        Picture("menu");
        TapAt(48, 312); // opens the main menu
        Pass(60);
        Picture("open_menu");
        Tap(FieldMsgNo::SIDE_MENU_MAIN_SHOP);
        Await(ShopMsgNo::SHOP_GACHA_FIRST_TIME_FREE);
        ReadUntil(21);
    }
    void TapDraw() {
        const engine::Vector2 first = *FindText(ShopMsgNo::SHOP_GACHA_FIRST_TIME_FREE);
        driver->Tap({first.x + 204, first.y});
        Pass(60);
    }
    void ReadUntil(std::int32_t step) { // taps the speech balloon
        for (int i = 0; i < 60 && GetStep() != step; ++i) {
            Pass(30);
            TapAt(860, 560);
        }
        ASSERT_EQ(GetStep(), step);
        Pass(30);
    }
};

TEST_F(GachaTutorialTest, TeachesADraw) {
    Walk();
    GoToList();
    ComeBack(); // logs in again while the shop is open
    EXPECT_FALSE(main->field->fieldContext.tutorialContext);
    GoToList();
    Leave();
    AwaitVillage();
    GoToList();
    Picture("list");
    TapEverythingElse();
    TapDraw();
    Picture("confirm");
    TapEverythingElse();
    Tap(ShopMsgNo::GACHA_OK);
    for (int i = 0; i < 200 && GetStep() != 40; ++i) {
        TapAt(640, 300);
        Pass(20);
    }
    Picture("result");
    TapEverythingElse();
    TapAt(1128, 660); // returns to the previous page
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(Count(world::StarTicket), 2);
    EXPECT_FALSE(main->field->fieldContext.tutorialContext);
    Picture("end");
}

// The tutorial ends if nothing can be drawn, as the player couldn't leave the shop otherwise.
TEST_F(GachaTutorialTest, EndsIfNoDrawIsPossible) {
    Walk();
    GoToList();
    ChangeRecord(server::bagShelf, Find(world::StarTicket)->uniqueId,
                 [](ItemDataPacketParameter& ticket) { ticket.itemId = world::LuckyAcorn; });
    TapDraw();
    Tap(ShopMsgNo::GACHA_OK);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    EXPECT_FALSE(main->field->fieldContext.tutorialContext);
}

} // namespace
} // namespace game
