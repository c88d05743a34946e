#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/bond/ActiveBondData.h"
#include "menus/MenuTypes.h"
#include "menus/PlayedMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "server/game/Characters.h"
#include "server/game/GuildHideouts.h"
#include "server/game/Guilds.h"

#include <string>

namespace game {
namespace {

class GuildMenu : public PlayedMenu {
protected:
    GuildMenu() : PlayedMenu("guild") {}

    NetworkCommandBuffer& GetRequests() const { return *main->field->fieldContext.sendBuffer; }
    std::int32_t GetPlayerId() const { return main->field->fieldContext.saveData->GetPlayer().id; }
    const ActiveBondData& GetGuild() const { return main->field->fieldContext.userData->activeBondData; }

    std::int32_t Found(const std::string& name) {
        const std::int32_t before = GetGuild().activeBondID;
        GetRequests().SendBondCreate(name);
        WaitFor([&] { return GetGuild().activeBondID != before; });
        return GetGuild().activeBondID;
    }
    server::Store OpenStore() const { return server::Store(services / "characters.db"); }
    static void AddMember(server::Store& store, std::int32_t guild, std::int32_t id, const std::string& name) {
        PlayerStatusPacket status;
        status.name = name;
        store.Put(server::statusShelf, id, id, status);
        server::guilds.Join(store, guild, id, {});
    }

    void OpenPage(CommunityMenuMode page) { main->field->sceneDirector.TransitionCommunityMenuMode(page); }
    void CloseMenu() {
        Tap("閉じる");
        Wait([&] { return IsWalking(); });
    }
    void Confirm(std::string_view result) { // what was asked, and read what has come of it
        Tap("はい");
        WaitFor([&] { return IsShown(result); });
        Tap("OK");
    }
};

TEST_F(GuildMenu, ChangesWhoLeads) {
    Walk();
    const std::int32_t guild = Found("みずうみの会");
    server::Store store = OpenStore();
    AddMember(store, guild, 9001, "トム");
    OpenPage(CommunityMenuMode::BondMemberList);
    WaitFor([&] { return IsShown("トム"); });
    Picture("members");
    CloseMenu();

    OpenPage(CommunityMenuMode::BondAppointLeader);
    WaitFor([&] { return IsShown("まかせる"); });
    Picture("appoint");
    Tap("まかせる");
    Picture("appoint_question");
    Confirm("トムもリーダーになりました。");
    WaitFor([&] { return IsShown("みんな、もうリーダーです。"); });
    EXPECT_EQ(store.Get(server::guilds.members, guild, 9001).role, BondRoleCategory::BOND_LEADER);
    CloseMenu();
}

} // namespace
} // namespace game
