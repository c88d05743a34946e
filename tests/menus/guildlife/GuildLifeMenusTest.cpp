/*
 * Drives the guild menus with taps and checks the outcome in the client's guild data, the purse
 * and the server's database. Guilds that the player doesn't found are written straight into
 * characters.db with MakeGuild and Join. The tests found and fund a guild, join one through
 * recruitment, answer invitations and wrap long guild messages.
 */
#include "core/const/msgno/BondCreateMenuMsgNo.h"
#include "core/const/msgno/BondInviteMenuMsgNo.h"
#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "field/Guest.h"
#include "field/info/OtherPlayers.h"
#include "menus/MenuFixture.h"
#include "menus/guildlife/BondAutoRecruitmentMenu.h"
#include "menus/guildlife/LegacyUIBondStatusItemList.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/bond/BondMessages.h"
#include "server/game/Guilds.h"

#include <tuple>

namespace game {
namespace {

class GuildLifeMenus : public MenuFixture {
protected:
    GuildLifeMenus() : MenuFixture("guildlife") {}

    static server::Guild MakeGuild(const std::string& name) {
        server::Guild guild;
        guild.name = name;
        guild.takesAnybody = true;
        return guild;
    }
    // Returns the client's live data by reference, so a Wait that calls this sees changes as they
    // arrive.
    const ActiveBondData& GetGuild() const { return main->field->fieldContext.userData->activeBondData; }
    // Types into a popup's text field.
    void Type(std::string_view text) {
        // The tap opens the field before the text is sent. The call of MenuFixture::Type must be
        // qualified: this method hides the inherited one, and a plain Type(text) would call itself
        // without end.
        TapAt(640, 356);
        Pass(30);
        MenuFixture::Type(text);
    }
};

TEST_F(GuildLifeMenus, FoundAGuildAndGiveItGold) {
    Walk();
    main->field->sceneDirector.TransitionBondCreateMenuMode(false);
    Await(BondCreateMenuMsgNo::BOND_CREATE_MENU_MSG_CREATE);
    EXPECT_FALSE(IsShown(BondMenuMsgNo::BOND_CONTRIBUTION_MENU_MSG_ZELL_CONTRIBUTION_BUTTON));
    Picture("choice");
    Tap(BondCreateMenuMsgNo::BOND_CREATE_MENU_MSG_CREATE);
    // Confirming an empty name must raise an alert instead of founding a nameless guild.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    EXPECT_TRUE(IsShown(BondCreateMenuMsgNo::BOND_CREATE_MENU_MSG_ALERT_NOINPUT));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Type("Lake");
    Picture("name");
    EXPECT_FALSE(IsShown(CommonMsgNo::COMMON_MSG_CLOSE)); // no page is open, so there is no button to close it
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return GetGuild().IsLeader(); });
    Picture("founded");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });

    // The gold is put into the server's records, so ComeBack has to follow before the client can
    // spend it. The player must still lead the guild afterwards, which shows that the server has
    // stored it.
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.gold = 5000; });
    ComeBack();
    EXPECT_TRUE(GetGuild().IsLeader());
    main->field->sceneDirector.TransitionBondCreateMenuMode(false);
    Tap(BondCreateMenuMsgNo::BOND_CREATE_MENU_MSG_EXTENSION_BUTTON);
    Await(BondMenuMsgNo::BOND_CONTRIBUTION_MENU_MSG_BOND_STATUS_NEXT_ZELL_CONTRIBUTION);
    Pass();
    Picture("status");
    Tap(BondMenuMsgNo::BOND_CONTRIBUTION_MENU_MSG_ZELL_CONTRIBUTION_BUTTON);
    Picture("amount");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Picture("nothing");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    TapAt(640, 356); // the amount is limited to the missing 300
    for (const std::string& key :
         {GetText(CommonMsgNo::COMMON_MSG_INPUT_NUMBER_MAX), GetText(CommonMsgNo::COMMON_MSG_INPUT_NUMBER_DECISION),
          GetText(CommonMsgNo::COMMON_MSG_ALERT_ENTER), GetText(CommonMsgNo::COMMON_MSG_ALERT_ENTER)})
        Tap(key);
    Await(BondCreateMenuMsgNo::BOND_CREATE_MENU_MSG_ALERT_LVUP_TITLE);
    Picture("given");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Await("700"); // the amount that the third level requires
    // 5000 - 300 = 4700. The same check after ComeBack shows that the payment was stored, too.
    EXPECT_EQ(GetInventory().gold.money, 4700);
    Tap(backText);
    Picture("choice_of_member");
    Tap(CommonMsgNo::COMMON_MSG_CLOSE);
    Wait([&] { return IsWalking(); });
    ComeBack();
    EXPECT_EQ(GetInventory().gold.money, 4700);
}

TEST_F(GuildLifeMenus, HandleInvitationsAndApplications) {
    constexpr std::int32_t guild = 900'001, tom = 9001;
    Walk();
    {
        server::Store store(services / "characters.db");
        // The name contains characters that could be taken for markup; the pictures show how the
        // dialogs display them.
        store.Put(server::guildShelf, 0, guild, MakeGuild("<b>&x0"));
        store.Put(server::statusShelf, tom, tom, {});
        server::guilds.Join(store, guild, tom, {});
    }
    main->field->others->bondInviteList.Add({guild, "<b>&x0"}); // as if sent by the server
    Await(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Pass();
    Picture("invited");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    // The invitation exists only in the client's list, so the server refuses the answer and the
    // player stays without a guild.
    Await(BondInviteMenuMsgNo::BOND_INVITE_MENU_MSG_ERROR_SERVER_BUSY);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    EXPECT_FALSE(GetGuild().IsActiveBond());

    main->field->sceneDirector.TransitionBondAutoRecruitmentMenuMode();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(BondMenuMsgNo::BOND_AUTO_RECRUITMENT_MENU_MSG_JOIN_CONFIRM_TITLE);
    Picture("offer");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(BondMenuMsgNo::BOND_AUTO_RECRUITMENT_MENU_MSG_SUCCESS_ALERT_TITLE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(GetGuild().activeBondID, guild);

    // The player joined through recruitment and isn't the leader, so the menu refuses the
    // invitation.
    main->field->sceneDirector.TransitionInviteBondWithOPC(tom, "トム");
    Await(BondInviteMenuMsgNo::BOND_INVITE_MENU_MSG_ERROR_NOT_LEADER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
}

TEST_F(GuildLifeMenus, InvitationsCanBeDeclinedAndAccepted) {
    constexpr std::int32_t lake = 900'001, hill = 900'002;
    Walk();
    Guest tom(world, "tom"), lou(world, "lou");
    const std::int32_t player = main->field->fieldContext.saveData->GetPlayer().id;
    server::Store store(services / "characters.db");
    // Only the first element names std::tuple; the second pair of braces takes its type. Both
    // invitations are sent before the player answers, so they queue up: Lake's is shown first,
    // Hill's after the refusal.
    for (const auto& [guild, name, guest] : {std::tuple(lake, "Lake", &tom), {hill, "Hill", &lou}}) {
        store.Put(server::guildShelf, 0, guild, MakeGuild(name));
        server::GuildMember leader;
        leader.role = BondRoleCategory::BOND_LEADER;
        server::guilds.Join(store, guild, guest->id, leader);
        (*guest)->requests.SendBondInvite(player, guild);
        (*guest)->Finish();
    }
    Await(GetText(BondInviteMenuMsgNo::BOND_INVITE_MENU_MSG_ALERT_INVITE_ACCEPT, "Lake"));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Await(GetText(BondInviteMenuMsgNo::BOND_INVITE_MENU_MSG_ALERT_INVITE_ACCEPT, "Hill"));
    EXPECT_FALSE(store.Find(server::guilds.members, lake, player));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(GetGuild().activeBondID, hill);
    // Accepting the second invitation must not bring back the declined one.
    EXPECT_FALSE(store.Find(server::guilds.members, lake, player));
}

TEST(GuildLifeTexts, AreWrapped) {
    // A line holds 56 narrow letters, so the 57th starts a new one. The Japanese character counts
    // for more than one, since 55 + 1 would still fit, yet it has to move to the next line.
    const auto wrap = BondAutoRecruitmentMenu::WrapGuildMessage;
    const std::string full(56, 'a');
    EXPECT_EQ(wrap(full), full);
    EXPECT_EQ(wrap(full + "b"), full + "\nb");
    EXPECT_EQ(wrap(std::string(55, 'a') + "湖"), std::string(55, 'a') + "\n湖");
}

} // namespace
} // namespace game
