/*
 * Drives the trophy menu with the keyboard alone and checks which title the player ends up with.
 * Both tests run the menu on its own over the field's status menu scene, wait until it has
 * finished, and then read the chosen title from the user data.
 */
#include "app/GlobalData.h"
#include "core/const/ConfigTypes.h"
#include "data/master/social/MasterTrophyData.h"
#include "engine/input/Input.h"
#include "menus/growth/GrowthMenuFixture.h"
#include "menus/trophy/TrophyMenuMain.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

class TrophyMenu : public GrowthMenuFixture {
protected:
    // 0 stands for no title.
    std::int32_t GetTitle() const { return GetContext().userData->usableTrophyData.playerTrophyId; }
};

TEST_F(TrophyMenu, CanBeUsedWithKeyboard) {
    Walk();
    ASSERT_EQ(GetTitle(), 0);
    const auto choose = [this] {
        KeyedMenu<TrophyMenuMain> menu(main->field->sceneList.statusMenu, *this);
        menu->Start(GetContext(), InputControlType::Keyboard);
        menu.Await(world::Newcomer);
        Picture("trophy_keys");
        menu.Press(engine::KeyCode::Return);
        // The title must stay as the first Return left it, so the second Return has to be without
        // effect here.
        menu.Press(engine::KeyCode::DownArrow); // selects a trophy that isn't earned yet
        menu.Press(engine::KeyCode::Return);
        menu.Press(engine::KeyCode::Escape);
        menu.Update(600);
        EXPECT_TRUE(menu->IsFinished());
    };
    choose();
    EXPECT_EQ(GetTitle(), world::Newcomer);
    // The same keys take the title off again, because Return on the title in use deselects it.
    choose();
    EXPECT_EQ(GetTitle(), 0);
}

TEST_F(TrophyMenu, TitleOfTheSecondPageCanBeChosen) {
    using engine::KeyCode;
    Walk();
    auto& titles = GlobalData::masterDatas->masterTrophyData->records;
    for (std::int32_t i = 1; i <= 20; ++i) { // a whole page before the others
        TrophyData& title = titles.emplace_back();
        title.id = 1'000'000 + i;
        // Sorting before the existing trophies pushes Newcomer to the second page.
        title.sortOrder = -1;
        title.name = "Title " + std::to_string(i);
    }
    KeyedMenu<TrophyMenuMain> menu(main->field->sceneList.statusMenu, *this);
    menu->Start(GetContext(), InputControlType::Keyboard);
    menu.Await("Title 1");
    EXPECT_FALSE(IsShown(world::Newcomer));
    menu.Press(KeyCode::RightArrow);
    menu.Await(world::Newcomer);
    EXPECT_FALSE(IsShown("Title 1"));
    Picture("trophy_page");
    menu.Press(KeyCode::Return, KeyCode::LeftArrow);
    menu.Await("Title 1");
    // Paging away and back must keep the choice, which the deselect button shows.
    menu.Press(KeyCode::RightArrow);
    menu.Await(StatusMenuMsgNo::TROPHY_LIST_BUTTON_DESELECT);
    menu.Press(KeyCode::Escape);
    menu.Update(600);
    EXPECT_TRUE(menu->IsFinished());
    EXPECT_EQ(GetTitle(), world::Newcomer);
}

} // namespace
} // namespace game
