/*
 * Opens a series of field menus, taps every touchable place in each, and checks that one press of
 * Escape closes whatever a tap has opened on top. The number of open press listeners stands for
 * the depth: a tap that raises it has covered the menu, and going back must restore it. Since a
 * tap may also close or replace the menu, the depth is compared again before the next tap.
 */
#include "engine/canvas/Text.h"
#include "engine/input/KeyCode.h"
#include "engine/pointer/BoxCollider2D.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/PlayedMenu.h"
#include "platform/input/PressListener.h"

#include <algorithm>
#include <set>
#include <utility>

namespace game {
namespace {

using Menu = FieldMainMenuResultType;

// Opens whatever can be opened from a menu, and leaves it by the back key.
class Covers : public PlayedMenu {
protected:
    using Place = std::pair<int, int>;

    std::vector<Place> GetTouchAreas() const {
        std::vector<engine::BoxCollider2D*> areas;
        for (const auto& root : engine::SceneTree::GetRoots())
            root->CollectComponents(areas, true, false);
        std::set<Place> places;
        // Places are cut to whole units, so the set merges colliders that share a spot and each is
        // tapped once.
        for (const engine::BoxCollider2D* const area : areas)
            if (const auto place = area->IsActiveAndEnabled() ? driver->Find(area->GetObject()) : std::nullopt)
                places.emplace(static_cast<int>(place->x), static_cast<int>(place->y));
        return {places.begin(), places.end()};
    }
    void TapPlace(Place place) {
        driver->Tap({static_cast<float>(place.first), static_cast<float>(place.second)});
        Pass(40);
    }
    void GoBack() {
        driver->PressKey(engine::KeyCode::Escape);
        Pass(40);
    }
    std::size_t Open(Menu menu) {
        // Escape closes one layer at a time, so it takes several presses, at most 12, to get back
        // to walking.
        for (int i = 0; i < 12 && !IsWalking(); ++i)
            GoBack();
        // A result of 0 can't exceed the walking count, so the caller's assertion also catches a
        // menu that didn't open.
        if (!IsWalking() || !main->field->sceneDirector.TransitionMenuByMainMenuType(menu))
            return 0;
        Pass(90);
        return PressListener::GetOpenCount();
    }
};

TEST_F(Covers, AreLeftOneByOneByTheBackKey) {
    Walk();
    Pass(120);
    const std::size_t walking = PressListener::GetOpenCount();
    int covers = 0;
    for (const Menu menu :
         {Menu::Character, Menu::Item, Menu::Friend, Menu::System, Menu::Navi, Menu::PresentBox, Menu::Blacksmith}) {
        const std::size_t open = Open(menu);
        ASSERT_GT(open, walking) << static_cast<int>(menu);
        for (const Place& place : GetTouchAreas()) {
            if (PressListener::GetOpenCount() != open && Open(menu) != open)
                break; // the menu is another one now
            TapPlace(place);
            const std::size_t covered = PressListener::GetOpenCount();
            if (covered <= open)
                continue;
            ++covers;
            GoBack();
            // The message counts y from the top of the 720 high screen: 700 is printed as 20.
            EXPECT_EQ(PressListener::GetOpenCount(), open)
                << "menu " << static_cast<int>(menu) << " at " << place.first << "," << 720 - place.second;
        }
    }
    // Without this, the test would pass even if no tap had covered anything.
    EXPECT_GT(covers, 12);
}

} // namespace
} // namespace game
