#include "core/const/ConfigTypes.h"
#include "engine/input/Input.h"
#include "menus/growth/GrowthMenuFixture.h"
#include "menus/trophy/TrophyMenuMain.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

class TrophyMenu : public GrowthMenuFixture {
protected:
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
        menu.Press(engine::KeyCode::DownArrow); // selects a trophy that isn't earned yet
        menu.Press(engine::KeyCode::Return);
        menu.Press(engine::KeyCode::Escape);
        menu.Update(600);
        EXPECT_TRUE(menu->IsFinished());
    };
    choose();
    EXPECT_EQ(GetTitle(), world::Newcomer);
    choose();
    EXPECT_EQ(GetTitle(), 0);
}

} // namespace
} // namespace game
