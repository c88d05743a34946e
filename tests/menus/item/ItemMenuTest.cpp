#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/UserData.h"
#include "field/PlayedField.h"
#include "menus/item/ItemMenuMain.h"

#include <cstdlib>
#include <string>

namespace game {
namespace {

class ItemMenu : public PlayedField {
protected:
    void OpenMenu() {
        TapAt(44, 312); // the button of the main menu
        TapText("アイテム");
        Wait([&] { return IsShown("きずぐすり"); });
        Pass();
    }
    void Pass(int frames = 60) { driver->Skip(frames); }
    bool IsShown(std::string_view text) const { return driver->FindText(text).has_value(); }
    std::shared_ptr<UniqueItemData> Find(std::string_view name) const {
        for (const auto& item : main->field->fieldContext.userData->inventory.bag.items)
            if (item->GetItemData(*main->field->fieldContext.masterDatas)->name == name)
                return item;
        return nullptr;
    }
    // The button in the row of an item that is seen.
    void TapRow(std::string_view name) {
        const auto place = driver->FindText(name);
        ASSERT_TRUE(place) << name;
        driver->Tap({600, place->y - 44});
        Pass(30);
    }
    // With BRIGHTMERE_PICTURES set to a folder, the pictures stay there to be looked at, wide and upright.
    void Picture(const std::string& name) {
        const char* folder = std::getenv("BRIGHTMERE_PICTURES");
        if (!folder)
            return;
        driver->Frames(1);
        driver->Picture(folder + ("/item_" + name) + ".png");
        driver->ResizeScreen(720, 1280);
        Pass(30);
        driver->Frames(1);
        driver->Picture(folder + ("/item_" + name) + "_upright.png");
        driver->ResizeScreen(1280, 720);
        Pass(30);
    }
};

TEST_F(ItemMenu, UsesItemsAndTheServerKeepsTheRest) {
    Walk();
    OpenMenu();
    Picture("use");
    const std::int32_t before = Find("きずぐすり")->stack;
    TapRow("きずぐすり");
    Picture("confirm");
    TapText("キャンセル");
    Pass();
    EXPECT_EQ(Find("きずぐすり")->stack, before);
    TapRow("きずぐすり");
    TapText("決定");
    Wait([&] { return Find("きずぐすり")->stack == before - 1; });
    Pass();
    TapText("戻る");
    Wait([&] { return IsWalking(); });

    main->field->Logout();
    Wait([&] { return main->GetState() == GameMain::StateId::Title; });
    Walk();
    EXPECT_EQ(Find("きずぐすり")->stack, before - 1);
}

} // namespace
} // namespace game
