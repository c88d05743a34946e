/*
 * Checks how shops treat limited, expired, bundled and level-bound offers. ChangeOffers is applied
 * twice: MenuFixture receives it for the server, and the fixture's constructor applies it to the
 * client's own tables. Both have to agree, or the shop would show offers that the server handles
 * differently. The tests then open a shop, buy through its prompts, and compare the shown numbers
 * and the bag.
 */
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/NpcShopMenuMsgNo.h"
#include "data/master/MakePeriod.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/shop/MasterNpcShopData.h"
#include "menus/MenuFixture.h"
#include "net/message/item/TradeMessages.h"
#include "world/tables/Ids.h"

#include <algorithm>

namespace game {
namespace {

// Changes some offers of the sample world, for the server as well as for the client: soup is limited, pies aren't sold
// any more, swords come in pairs, and the pedlar wants good salves.
void ChangeOffers(MasterDatas& tables) {
    // Finds the shop's first article whose reward starts with the item, and hands it to set
    // together with its reward row. An item of 0 matches a reward without items, such as gold. The
    // reward row is dereferenced, so every article up to the match needs one. Without a match,
    // nothing changes.
    const auto change = [&](std::int32_t shop, std::int32_t item, auto set) {
        for (NpcShopData& article : tables.masterNpcShopData->records) {
            const auto goods =
                std::ranges::find(tables.masterQuestRewardData->records, article.quest_reward, &QuestRewardData::id);
            const std::int32_t sold = goods->rewardItemIds.empty() ? 0 : goods->rewardItemIds[0];
            if (article.shopId == shop && sold == item)
                return set(article, *goods);
        }
    };
    change(world::Bakery, world::LakeSoup, [](NpcShopData&, QuestRewardData& soup) {
        // The low price lets the player afford the 33 soups bought below.
        soup.costGold = 1;
        soup.maxCharge = 50;
        soup.chargeType = QuestRewardChargeType::Month;
    });
    change(world::Bakery, world::BerryPie, [](NpcShopData& pie, QuestRewardData&) {
        // Replaces just the period of the article, with a month that is long over.
        static_cast<Period&>(pie) = MakePeriod("2020/01/01", "2020/02/01");
    });
    change(world::Smithy, world::WoodenSword, [](NpcShopData&, QuestRewardData& swords) {
        swords.costGold = 1;
        swords.rewardItemNums = {2};
    });
    change(world::Pack, 0, [](NpcShopData&, QuestRewardData& gold) {
        gold.costItemIds = {world::Salve};
        // The player's salves are below this level, so the offer is shown but can't be taken.
        gold.costItemLevels = {5};
    });
}

class NpcShopOffers : public MenuFixture {
protected:
    NpcShopOffers() : MenuFixture("npcshop", false, ChangeOffers) {
        Walk();
        ChangeOffers(*GlobalData::masterDatas);
    }
    void OpenShop(std::int32_t person, const Label& article) {
        Choose({person, 1});
        Await(article);
        Pass();
    }
    // The shop is opened from a script, which has to end as well before the next person can be
    // chosen.
    void CloseShop() {
        TapText(closeText);
        Wait([&] { return IsWalking() && !main->field->IsScriptRun(); });
    }
    // Expects the number to be entered already, so that the trade prompt is open.
    void Confirm() {
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        Await(NpcShopMenuMsgNo::NPC_SHOP_MENU_MSG_INFO_SUCCESS);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    }
};

// The limit of 50, the 33 bought and the 17 left are all different, so the texts can't be mistaken
// for each other.
TEST_F(NpcShopOffers, ShowWhatIsLeftAndHeld) {
    OpenShop(world::Mina, world::HoneyBread);
    EXPECT_FALSE(IsShown("/60")); // the price of a pie
    EXPECT_TRUE(IsShown(NpcShopMenuMsgNo::NPC_SHOP_MENU_MSG_CHANGE_MONTH_TITLE));
    EXPECT_TRUE(IsShown("50"));
    TapRow(world::LakeSoup, 600);
    EnterNumber(33);
    Confirm();
    EXPECT_TRUE(IsShown("17")); // can still be bought this month
    EXPECT_TRUE(IsShown("33")); // in the bag, beside the selected soup
    Picture("left");
    CloseShop();
}

TEST_F(NpcShopOffers, CountTheNumbersAndLevelsOfThings) {
    const std::int32_t swords = Count(world::WoodenSword);
    OpenShop(world::Garrick, GetText(world::WoodenSword, 2));
    TapRow(GetText(world::WoodenSword, 2), 600);
    EnterNumber(2);
    Confirm();
    // Two exchanges of two swords each.
    EXPECT_EQ(Count(world::WoodenSword), swords + 4);
    CloseShop();

    const Label gold = GetText(FieldMsgNo::FIELD_MSG_MENU_ZELL_AND_STACK, 60);
    OpenShop(world::Kit, gold);
    TapRow(gold, 600); // the player's salves aren't good enough
    EXPECT_FALSE(IsShown(CommonMsgNo::COMMON_MSG_ALERT_ENTER));
    Tap(FieldMsgNo::FIELD_MSG_FILTER_BUTTON); // only finds things
    Tap(FieldMsgNo::FIELD_MSG_RARE_RANK_RARE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    EXPECT_FALSE(IsShown(gold));
    CloseShop();
}

} // namespace
} // namespace game
