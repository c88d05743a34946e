/*
 * Tests the trade window, which lists what a player gains and loses and returns the answer. The
 * fixture writes two item records into the global master data, and the window looks up item names
 * there by id. Tests pass in trade data, read the rows back as text, and then answer by touch or
 * key, reading the result right after the input.
 */
#include "Pictures.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/input/KeyCode.h"
#include "net/message/item/ItemRecords.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/panel/wrap/UIWrapText.h"

namespace game {
namespace {

using engine::KeyCode;

class FieldTrades : public LoadedPanelFixture {
protected:
    // The references to the global data are already bound here, since members are initialised
    // before the constructor's body. The records must be filled before trade data is set, as the
    // rows take their names from them.
    FieldTrades() {
        items.resize(2);
        items[0].id = 1;
        items[0].name = "薬草";
        items[1].id = 2;
        items[1].name = "鍛えられた銀の長剣";
        items[1].equipLevelupId = 1;
        window = std::make_shared<UIFieldTrade>(UIPopupWindow::getUICanvasForPopupWindow(), message,
                                                *GlobalData::masterDatas);
        window->setEnableAlertBack(true);
        UIGlobal::uiManager->instantiateAndAdd(window);
    }

    static std::shared_ptr<UniqueItemData> MakeItem(std::int32_t id, std::int32_t stack, std::int32_t buildup = 0) {
        auto item = std::make_shared<UniqueItemData>();
        item->itemId = id;
        item->stack = stack;
        item->buildup = buildup;
        return item;
    }
    // Joins the left and right text of a row with "|". A missing row gives "none", so it differs
    // from a row without texts, which gives "|".
    static std::string GetTexts(const UIMenuButton* row) {
        if (!row)
            return "none";
        return row->getText() + "|" + (row->getRightText() ? row->getRightText()->getText() : "");
    }
    // Reads the result while the key is still held, then releases it and runs a frame, so that the
    // next call counts as a new key press.
    UIFieldTrade::BUTTON_RESULT Press(KeyCode key) {
        driver->HoldKey(key);
        driver->Frames(1);
        const UIFieldTrade::BUTTON_RESULT result = window->getResult();
        driver->ReleaseKey(key);
        driver->Frames(1);
        return result;
    }

    FieldMessageResource& message = *GlobalData::messageResource;
    std::vector<ItemData>& items = GlobalData::masterDatas->masterItemData->records;
    std::shared_ptr<UIFieldTrade> window;
};

TEST_F(FieldTrades, ListGainsAndCosts) {
    TradeData get, lose;
    // A stack of 1 shows no count, while 12 shows "×12". Id 99 has no record, so its row stays but
    // is empty, and the experience row follows as the fifth.
    get.items = {MakeItem(1, 1), MakeItem(1, 12), MakeItem(2, 1, 3), MakeItem(99, 1)};
    get.baseExp = 1500;
    lose.gold = 300;
    // An amount of 0 gets no row: the bag slots follow directly after the gold, and there is no
    // third row.
    lose.gem = 0;
    lose.bagQuota = 5;
    window->setTradeData(TradeType::Buy, &get, &lose);
    const char* gained[] = {"薬草|", "薬草|×12", "鍛えられた銀の長剣 +3|", "|", "基本経験値|1500", "none"};
    for (std::int32_t i = 0; i < 6; ++i)
        EXPECT_EQ(GetTexts(window->getGetItemButton(i)), gained[i]);
    EXPECT_EQ(GetTexts(window->getLoseItemButton(0)), "|300ゴールド");
    EXPECT_EQ(GetTexts(window->getLoseItemButton(1)), "バッグの枠|+5");
    EXPECT_FALSE(window->getLoseItemButton(2));
    // In a purchase, the gains stand left of the costs. The Dealing type below swaps the two
    // sides.
    EXPECT_LT(window->getGetItemButton(0)->getX(), window->getLoseItemButton(0)->getX());

    // Covers both landscape and portrait, with frames in between for the layout to settle before
    // the picture is taken.
    for (const auto& [width, height] : {std::pair{1280, 720}, {720, 1280}}) {
        Resize(width, height);
        driver->Frames(20);
        TakePicture(*driver, "trade" + std::to_string(width));
    }

    window->setTradeData(TradeType::Dealing, nullptr, &lose); // replaces only the costs, not the gains
    EXPECT_TRUE(window->getGetItemButton(4));
    EXPECT_GT(window->getGetItemButton(0)->getX(), window->getLoseItemButton(0)->getX());

    TradeDisplayPacketParameter packet;
    packet.ItemGet.gold = 7;
    packet.ItemLose.gold = 8;
    // The packet replaces both sides. For a fishing reward, the costs aren't listed, even though
    // the packet holds 8 gold there.
    window->setTradeData(TradeType::FishingReward, packet);
    EXPECT_EQ(GetTexts(window->getGetItemButton(0)), "|7ゴールド");
    EXPECT_FALSE(window->getLoseItemButton(0));
}

TEST_F(FieldTrades, ReturnThePlayersDecision) {
    EXPECT_EQ(window->getResult(), UIFieldTrade::NONE);
    driver->Frames(20);
    for (const UIFieldTrade::BUTTON_RESULT answer : {UIFieldTrade::YES, UIFieldTrade::NO}) {
        const UIMenuButton& button = window->getButton(answer);
        driver->Tap(ToScreen(button.getX(), button.getY()));
        EXPECT_EQ(window->getResult(), answer);
        driver->Frames(1);
    }
    EXPECT_EQ(Press(KeyCode::Escape), UIFieldTrade::NO);
    EXPECT_EQ(Press(KeyCode::Return), UIFieldTrade::YES);
    // Without the cancel button, Escape gives the remaining answer, YES. After setSuspend, keys
    // give no answer at all.
    window->SetEnableCancelButton(false);
    EXPECT_EQ(Press(KeyCode::Escape), UIFieldTrade::YES);
    window->setSuspend();
    EXPECT_EQ(Press(KeyCode::Return), UIFieldTrade::NONE);
}

} // namespace
} // namespace game
