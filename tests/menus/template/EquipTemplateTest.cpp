#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "field/PlayedField.h"

#include <cstdlib>
#include <stdexcept>
#include <string>

namespace game {
namespace {

class EquipTemplates : public PlayedField {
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
    // With BRIGHTMERE_PICTURES set to a folder, the pictures stay there to be looked at, wide and upright.
    void Picture(const std::string& name) {
        const char* const folder = std::getenv("BRIGHTMERE_PICTURES");
        if (!folder)
            return;
        driver->Frames(1);
        driver->Picture(folder + ("/template_" + name) + ".png");
        driver->ResizeScreen(720, 1280);
        driver->Skip(30);
        driver->Frames(1);
        driver->Picture(folder + ("/template_" + name) + "_upright.png");
        driver->ResizeScreen(1280, 720);
        driver->Skip(30);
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
    Picture("equipment");
    Press("装備セット");
    Press("登録");
    Picture("save");
    Press("はい");
    Press("OK");
    Picture("list");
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
    OpenSets("装備", "装備セット");
    Press("くわしく"); // selects it
    Press("くわしく");
    Await([&] { return IsRead(weapon + " +1"); });
    Picture("detail");
    Press("装備する");
    Press("はい");
    Await([&] { return GetWorn(EquipsIndex::MainWeapon) == weapon; });
    Picture("worn");

    Press("くわしく");
    Press("削除");
    Press("はい");
    Await([&] { return !IsRead("くわしく"); });
}

} // namespace
} // namespace game
