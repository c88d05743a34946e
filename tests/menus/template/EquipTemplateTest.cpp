#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "menus/PlayedMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "world/tables/Ids.h"

#include <stdexcept>
#include <string>

namespace game {
namespace {

class EquipTemplates : public PlayedMenu {
protected:
    void OpenSets(std::string_view screen, std::string_view sets) {
        TapAt(44, 312); // the button of the main menu
        Press("キャラクター");
        Press(screen);
        Press(sets);
        Await([&] { return IsRead("登録"); });
    }
    void Press(std::string_view text) {
        Await([&] { return IsRead(text); });
        TapText(text);
        driver->Skip(45);
    }
    template <class Condition>
    void Await(Condition condition) { // an answer of the server, which is near
        Wait(condition, 3000);
        if (HasFatalFailure())
            throw std::runtime_error("It doesn't come.");
    }
    bool IsRead(std::string_view text) const { return driver->FindText(text).has_value(); }

    std::string GetWorn(EquipsIndex slot) const {
        const FieldContext& context = main->field->fieldContext;
        const ItemData* const item = context.saveData->GetPlayer().status->equipData.GetItemData(
            slot, context.userData->inventory, *context.masterDatas);
        return item ? item->name : "";
    }
};

TEST_F(EquipTemplates, ASetIsWornAgainAfterARestart) {
    Walk();
    TapAt(44, 312);
    Press("キャラクター");
    Press("装備");
    Press("着ける"); // the first weapon of the list
    Await([&] { return !GetWorn(EquipsIndex::MainWeapon).empty() && IsRead("はずす"); });
    const std::string weapon = GetWorn(EquipsIndex::MainWeapon);
    Picture("template_equipment");
    Press("装備セット");
    Press("登録");
    Picture("template_save");
    Press("はい");
    Press("OK");
    Picture("template_list");
    TapAt(815, 678); // back to the equipment
    driver->Skip(30);
    Press("はずす");
    Await([&] { return IsRead("着ける"); });
    TapAt(64, 43); // close all
    Await([&] { return IsWalking(); });

    main->field->Logout();
    Wait([&] { return main->GetState() == GameMain::StateId::Title; });
    Walk();
    EXPECT_EQ(GetWorn(EquipsIndex::MainWeapon), "");
    const std::int32_t player = main->field->fieldContext.saveData->GetPlayer().id;
    ChangeRecord(server::statusShelf, player, [](PlayerStatusPacket& status) {
        status.jobHistory.emplace_back().JobId = world::Warrior;
        status.jobHistory.back().JobLv = 4;
    });
    main->field->fieldContext.sendBuffer->SendChangeJob(world::Warrior);
    Await([&] { return GetPlayer().growth.jobId == world::Warrior; });
    OpenSets("装備", "装備セット");
    Press("くわしく"); // selects it
    Press("くわしく");
    Await([&] { return IsRead(weapon + " +1"); });
    Picture("template_detail");
    Press("装備する");
    Press("はい");
    Await([&] { return GetWorn(EquipsIndex::MainWeapon) == weapon; });
    EXPECT_EQ(GetPlayer().growth.jobId, world::Novice); // as it was saved
    EXPECT_EQ(GetPlayer().growth.baseLevel, 1);
    EXPECT_EQ(GetStoredStatus(player).jobId, world::Novice);
    Picture("template_worn");

    Press("くわしく");
    Press("削除");
    Press("はい");
    Await([&] { return !IsRead("くわしく"); });
}

} // namespace
} // namespace game
