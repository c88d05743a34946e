/*
 * Plays through the menu in which a guild furnishes its hall with gold and materials, and checks
 * the purse, the bag and the current map. LeadAGuild prepares the server's records and then comes
 * back into the game, so it needs a player who has already entered through Walk. The first test
 * makes a hearth and then changes to another hall; the second one spreads gold over two pieces of
 * furniture.
 */
#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "menus/MenuFixture.h"
#include "server/game/Guilds.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

class HideoutMenu : public MenuFixture {
protected:
    HideoutMenu() : MenuFixture("hideout") {}

    // Makes the player lead a guild that has some of the materials for its first furniture.
    void LeadAGuild() {
        constexpr std::int32_t guild = 900'001;
        const std::int32_t id = main->field->fieldContext.saveData->GetPlayer().id;
        server::Guild record;
        record.name = "Lake";
        server::GuildMember leader;
        leader.role = BondRoleCategory::BOND_LEADER;
        leader.permission = 7;
        {
            server::Store store(services / "characters.db");
            store.Put(server::guildShelf, 0, guild, record);
            server::guilds.Join(store, guild, id, leader);
            // The active guild is a record of its own, beside the membership that Join creates.
            store.Put(server::Shelf<IntegerParameter>{"active guild"}, id, 0, guild);
        }
        ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.gold = 600; });
        std::int64_t uniqueId = 900'001;
        for (const auto& [item, count] : {std::pair{world::OakTwig, 10}, {world::BlueCrystal, 2}}) {
            // The init-captures copy the structured bindings into the lambda. Each stack has its
            // own unique id, 900001 for the twigs and 900002 for the crystals, since a shared key
            // would make the second stack overwrite the first.
            ChangeRecord(server::bagShelf, uniqueId, [&, item = item, count = count](ItemDataPacketParameter& stack) {
                stack.itemUniqueId = uniqueId;
                stack.itemId = item;
                stack.itemStack = count;
                stack.buildup = 1;
            });
            ++uniqueId;
        }
        ComeBack();
    }
    std::int32_t GetMap() const { return main->field->fieldContext.saveData->fieldData.mapId; }
};

TEST_F(HideoutMenu, FurnishesAndRedecoratesTheHall) {
    Walk();
    // Players without a guild are sent to the village.
    main->field->MapChangeForEvent(world::GardenHall, {0, 0.02f, 6}, 180);
    // IsWalking can still be true right after the request, so time has to pass before the wait
    // means that the player has arrived.
    Pass(300);
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(GetMap(), world::Village);

    LeadAGuild();
    Pass(400); // until the client knows of the guild; otherwise, the NPC Bram first asks whether there is one
    Choose({world::Bram, 3}); // enters the guild's hall
    Wait([&] { return IsWalking() && GetMap() == world::GardenHall; });
    Pass(150);
    Picture("empty");
    Pass(90);
    Touch(world::HallPlans, BondMenuMsgNo::BOND_MENU_MSG_REMODEL);
    Pass(150);
    Picture("choice");
    Tap(BondMenuMsgNo::BOND_MENU_MSG_HIDEOUT_CHOOSE);
    Await(world::HallHearth);
    Pass(150);
    Picture("furniture");
    for (const float y : {227.f, 362.f, 491.f}) { // gives all materials for the hearth
        TapAt(1179, y);
        Pass(120);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER); // confirms the maximum amount
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    }
    Picture("complete");
    Pass(90);
    TapAt(998, 581);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Picture("created");
    Pass(90);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_FALSE(IsShown(world::HallHearth));
    // The hearth takes 500 of the 600 gold and both crystals.
    EXPECT_EQ(GetInventory().gold.money, 100);
    EXPECT_EQ(Count(world::BlueCrystal), 0);
    Tap(backText);
    Tap(closeText);
    Wait([&] { // until the hall is reloaded and contains the hearth
        return IsWalking() && main->field->fieldContext.characterManager->GetActorById(world::HallPlans + 1);
    });
    Pass(200);
    Picture("hearth");

    main->field->sceneDirector.TransitionBondHideoutMenuMode(false);
    Await(BondMenuMsgNo::BOND_MENU_MSG_REMODEL);
    Pass(150);
    Picture("choice_again");
    Pass(90);
    // Chooses the lake hall. The wait checks the map as well, because walking in the old hall
    // would satisfy IsWalking alone.
    TapAt(599, 363);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Wait([&] { return IsWalking() && GetMap() == world::LakeHall; });
    Pass(150);
    Picture("lake");
}

TEST_F(HideoutMenu, MaterialsGoToTheChosenFurniture) {
    Walk();
    LeadAGuild();
    main->field->sceneDirector.TransitionBondHideoutMenuMode(false);
    Await(BondMenuMsgNo::BOND_MENU_MSG_REMODEL);
    Pass(150);
    Tap(BondMenuMsgNo::BOND_MENU_MSG_HIDEOUT_CHOOSE);
    Await(world::HallTables);
    Pass(150);
    // Gives gold through the first row of materials, typing an amount instead of accepting the
    // maximum. Settle comes last so that the caller reads the purse after the payment.
    const auto give = [this](const Label& furniture, std::int32_t gold) {
        Tap(furniture);
        Pass(90);
        TapAt(1179, 227);
        Pass(120);
        EnterNumber(gold);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        Settle();
    };
    // If these 50 went to the hearth, it would need only 450 afterwards, and the purse couldn't
    // end at 600 - 50 - 500 = 50.
    give(world::HallTables, 50);
    EXPECT_EQ(GetInventory().gold.money, 600 - 50);
    give(world::HallHearth, 500); // all that it needs
    EXPECT_EQ(GetInventory().gold.money, 600 - 50 - 500);
}

} // namespace
} // namespace game
