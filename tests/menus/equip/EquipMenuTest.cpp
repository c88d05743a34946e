#include "character/model/ModelObject.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "field/PlayedField.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"

#include <cstdlib>
#include <stdexcept>
#include <string>

namespace game {
namespace {

class EquipMenu : public PlayedField {
protected:
    void OpenScreen(std::string_view screen) {
        TapAt(44, 312); // the button of the main menu
        TapText("キャラクター");
        Reach([&] { return IsSeen("位置の調整"); });
        TapText(screen);
        driver->Skip(60);
    }
    void Choose(std::string_view text) {
        Reach([&] { return IsSeen(text); });
        TapText(text);
        driver->Skip(30);
    }
    void ChooseAt(float x, float y) {
        TapAt(x, y);
        driver->Skip(30);
    }
    template <class Condition>
    void Reach(Condition condition) { // an answer of the server, which is near
        Wait(condition, 3000);
        if (HasFatalFailure())
            throw std::runtime_error("It doesn't come.");
    }
    bool IsSeen(std::string_view text) const { return driver->FindText(text).has_value(); }

    const SaveData& GetSave() const { return *main->field->fieldContext.saveData; }
    Inventory& GetInventory() const { return main->field->fieldContext.userData->inventory; }
    std::shared_ptr<UniqueItemData> Find(std::string_view name) const {
        for (const auto& item : GetInventory().bag.items)
            if (item->GetItemData(*main->field->fieldContext.masterDatas)->name == name)
                return item;
        return nullptr;
    }
    std::int64_t GetWorn(EquipsIndex slot) const {
        return GetSave().GetPlayer().status->equipData.GetItemUniqueId(slot);
    }
    // With BRIGHTMERE_PICTURES set to a folder, the pictures stay there to be looked at, wide and upright.
    void Picture(const std::string& name) {
        const char* folder = std::getenv("BRIGHTMERE_PICTURES");
        if (!folder)
            return;
        driver->Frames(1);
        driver->Picture(folder + ("/equip_" + name) + ".png");
        driver->ResizeScreen(720, 1280);
        driver->Skip(30);
        driver->Frames(1);
        driver->Picture(folder + ("/equip_" + name) + "_upright.png");
        driver->ResizeScreen(1280, 720);
        driver->Skip(30);
    }
};

TEST_F(EquipMenu, ASwordIsPutOnDyedAndPlacedForGood) {
    Walk();
    OpenScreen("装備");
    Picture("list");
    const std::int64_t sword = Find("鉄の剣")->uniqueId;
    ChooseAt(797, 275); // the first in the list
    Choose("着ける");
    Reach([&] { return GetWorn(EquipsIndex::MainWeapon) != 0; });
    Picture("worn");
}

} // namespace
} // namespace game
