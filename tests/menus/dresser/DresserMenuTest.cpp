#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "field/PlayedField.h"
#include "net/NetworkCommandBuffer.h"
#include "world/tables/Ids.h"

#include <cstdlib>
#include <stdexcept>
#include <string>

namespace game {
namespace {

class DresserMenu : public PlayedField {
protected:
    void Pass(int frames = 60) { driver->Skip(frames); }
    template <class Condition>
    void WaitFor(Condition condition) {
        Wait(condition, 1000);
        if (HasFatalFailure())
            throw std::runtime_error("It doesn't come.");
    }
    void Tap(std::string_view text) {
        WaitFor([&] { return IsShown(text); });
        TapText(text);
        Pass(45);
    }
    bool IsShown(std::string_view text) const { return driver->FindText(text).has_value(); }
    void TapRow(std::string_view name) { // its button
        WaitFor([&] { return IsShown(name); });
        driver->Tap({600, driver->FindText(name)->y - 42});
        Pass(45);
    }
    std::int32_t Count(std::int32_t item) const {
        return main->field->fieldContext.userData->inventory.bag.CheckExistCountByMstId(item);
    }
    void Picture(const std::string& name) { // as those of the other menus
        const char* folder = std::getenv("BRIGHTMERE_PICTURES");
        if (!folder)
            return;
        driver->Frames(1);
        driver->Picture(folder + ("/dresser_" + name) + ".png");
        driver->ResizeScreen(720, 1280);
        Pass(30);
        driver->Frames(1);
        driver->Picture(folder + ("/dresser_" + name) + "_upright.png");
        driver->ResizeScreen(1280, 720);
        Pass(30);
    }
};

TEST_F(DresserMenu, KeepsLooksThatAreWornFromTheWardrobe) {
    Walk();
    main->field->sceneDirector.TransitionDresserMenu();
    WaitFor([&] { return IsShown("衣装だんすに入れる"); });
    Pass();
    Picture("list");
    TapText("鉄の剣"); // tries it on
    Pass(200);
    Picture("preview");
    TapRow("鉄の剣");
    Pass();
    TapRow("木の剣");
    Picture("chosen");
    const std::int32_t woodenSwords = Count(world::WoodenSword);
    Tap("入れる");
    Picture("confirm");
    Tap("はい");
    Picture("trade");
    Tap("決定");
    WaitFor([&] { return IsShown("しまいました"); });
    EXPECT_EQ(Count(world::IronSword), 0);
    EXPECT_EQ(Count(world::WoodenSword), woodenSwords - 1);
    Tap("OK");
    if (woodenSwords > 1) { // one look is enough
        TapRow("木の剣");
        Tap("入れる");
        Tap("はい");
        Tap("決定");
        WaitFor([&] { return IsShown("もう、あります"); });
        Picture("registered");
        Tap("OK");
        EXPECT_EQ(Count(world::WoodenSword), woodenSwords - 1);
    }
    TapText("閉じる");
    Wait([&] { return IsWalking(); });
}

} // namespace
} // namespace game
