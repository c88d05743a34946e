#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "field/info/OtherPlayers.h"
#include "menus/MenuFixture.h"
#include "menus/guildlife/BondAutoRecruitmentMenu.h"
#include "menus/guildlife/LegacyUIBondStatusItemList.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/bond/BondMessages.h"
#include "server/game/Guilds.h"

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
    const ActiveBondData& GetGuild() const { return main->field->fieldContext.userData->activeBondData; }
    // Types into a popup's text field.
    void Type(std::string_view text) {
        TapAt(640, 356);
        Pass(30);
        MenuFixture::Type(text);
    }
};

TEST_F(GuildLifeMenus, FoundAGuildAndGiveItGold) {
    Walk();
    main->field->sceneDirector.TransitionBondCreateMenuMode(false);
    WaitFor([&] { return IsShown("ギルドをつくる"); });
    EXPECT_FALSE(IsShown("お金をわたす"));
    Picture("choice");
    Tap("ギルドをつくる");
    Tap("決定");
    EXPECT_TRUE(IsShown("ギルドの名前を決めてください。"));
    Tap("OK");
    Type("Lake");
    Picture("name");
    EXPECT_FALSE(IsShown("閉じる")); // no page is open, so there is no button to close it
    Tap("決定");
    WaitFor([&] { return GetGuild().IsLeader(); });
    Picture("founded");
    Tap("OK");
    Wait([&] { return IsWalking(); });

    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.gold = 5000; });
    ComeBack();
    EXPECT_TRUE(GetGuild().IsLeader());
    main->field->sceneDirector.TransitionBondCreateMenuMode(false);
    Tap("お金をわたす");
    WaitFor([&] { return IsShown("次のLvまで"); });
    Pass();
    Picture("status");
    Tap("お金をわたす");
    Picture("amount");
    Tap("決定");
    Picture("nothing");
    Tap("OK");
    TapAt(640, 356); // the amount is limited to the missing 300
    for (const char* const key : {"MAX", "ENTER", "決定", "決定"})
        Tap(key);
    WaitFor([&] { return IsShown("ありがとう！"); });
    Picture("given");
    Tap("OK");
    WaitFor([&] { return IsShown("700"); }); // the amount that the third level requires
    EXPECT_EQ(GetInventory().gold.money, 4700);
    Tap("戻る");
    Picture("choice_of_member");
    Tap("閉じる");
    Wait([&] { return IsWalking(); });
    ComeBack();
    EXPECT_EQ(GetInventory().gold.money, 4700);
}

TEST_F(GuildLifeMenus, BringPlayersIntoAGuild) {
    constexpr std::int32_t guild = 900'001, tom = 9001;
    Walk();
    {
        server::Store store(services / "characters.db");
        store.Put(server::guildShelf, 0, guild, MakeGuild("<b>&x0"));
        store.Put(server::statusShelf, tom, tom, {});
        server::guilds.Join(store, guild, tom, {});
    }
    main->field->others->bondInviteList.Add({guild, "<b>&x0"}); // as if sent by the server
    WaitFor([&] { return IsShown("はい"); });
    Pass();
    Picture("invited");
    Tap("はい");
    WaitFor([&] { return IsShown("いまは、ギルドに入れません。"); });
    Tap("OK");
    Wait([&] { return IsWalking(); });
    EXPECT_FALSE(GetGuild().IsActiveBond());

    main->field->sceneDirector.TransitionBondAutoRecruitmentMenuMode();
    Tap("はい");
    WaitFor([&] { return IsShown("すぐに入れるギルド"); });
    Picture("offer");
    Tap("はい");
    WaitFor([&] { return IsShown("ようこそ！"); });
    Tap("OK");
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(GetGuild().activeBondID, guild);

    main->field->sceneDirector.TransitionInviteBondWithOPC(tom, "トム");
    WaitFor([&] { return IsShown("さそえるのは、リーダーだけです。"); });
    Tap("OK");
    Wait([&] { return IsWalking(); });
}

TEST(GuildLifeTexts, AreWrapped) {
    const auto wrap = BondAutoRecruitmentMenu::WrapGuildMessage;
    const std::string full(56, 'a');
    EXPECT_EQ(wrap(full), full);
    EXPECT_EQ(wrap(full + "b"), full + "\nb");
    EXPECT_EQ(wrap(std::string(55, 'a') + "湖"), std::string(55, 'a') + "\n湖");
}

} // namespace
} // namespace game
