/*
 * Uses the field's menus as a player would, by taps and the back key, and judges the outcome by
 * the number of open press listeners and the positions of touch areas. TryMenu opens a menu and
 * passes it to Explore, which taps each new place, lets TryCover check whatever opens on top, and
 * calls itself for the page it has reached. As taps change the state, Open restores a page by
 * returning to the field and repeating the recorded taps. The tests at the end reuse these steps
 * for languages, screen shapes, cutscenes, simultaneous touches and reloads.
 */
#include "character/load/CharacterLoader.h"
#include "core/const/msgno/BlackSmithMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/SkillMenuMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "engine/app/Application.h"
#include "engine/input/KeyCode.h"
#include "engine/pointer/BoxCollider2D.h"
#include "engine/pointer/EventSystem.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "field/FieldMenus.h"
#include "field/hud/UIField.h"
#include "field/info/OtherPlayers.h"
#include "menus/MenuFixture.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/ConnectionMessages.h"
#include "platform/input/PressListener.h"
#include "ui/TextFaults.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <algorithm>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <utility>
#include <vector>

namespace game {
namespace {

// Opens every menu from the field's menus, taps next to all touch areas, and leaves the menu with the back key.
class AllMenus : public MenuFixture {
protected:
    using Place = std::pair<int, int>;
    using Places = std::set<Place>;
    using Way = std::vector<Place>; // taps that lead from a menu's first page to another one

    // Explore follows at most this many taps from a menu's first page. What the last tap opens is
    // still checked by TryCover, but not explored.
    static constexpr std::size_t deepest = 2;

    // Returns all touch areas with their positions.
    std::map<const engine::SceneObject*, Place> GetTouchAreas() const {
        std::vector<engine::BoxCollider2D*> areas;
        for (const auto& root : engine::SceneTree::GetRoots())
            root->CollectActiveComponents(areas);
        // The objects serve only as keys to compare with and are never dereferenced later, so the
        // map may be used after the page has changed.
        std::map<const engine::SceneObject*, Place> places;
        for (const engine::BoxCollider2D* const area : areas)
            if (const auto place = area->IsActiveAndEnabled() ? driver->Find(area->GetObject()) : std::nullopt)
                places.emplace(&area->GetObject(), Place(place->x, place->y));
        // Positions are cut to whole numbers, so that two visits to the same page can be compared
        // exactly.
        return places;
    }
    // The set serves as the fingerprint of a page. Areas at the same position count once, since
    // one tap reaches that point anyway.
    Places GetPlaces() const {
        Places places;
        for (const auto& [area, place] : GetTouchAreas())
            places.insert(place);
        return places;
    }
    static bool IsWriting() { // whether the on-screen keyboard is open, which a tap beside it would close
        return std::ranges::any_of(engine::SceneTree::GetRoots(),
                                   [](const auto& root) { return root->name == "Keyboard"; });
    }
    void TapAt(Place place) { driver->Tap({static_cast<float>(place.first), static_cast<float>(place.second)}); }
    void Rest() { // waits until animations and loading have finished
        const auto isBusy = [&] {
            return main->field && (main->field->fieldContext.connectingIcon->IsActive() ||
                                   main->field->fieldContext.characterLoader->GetRunCount() > 0);
        };
        // With the steps busy, idle, busy, idle, idle, this counts 0, 1, 0, 1, 2, and only then
        // the wait ends. Without a field, nothing counts as busy.
        int rests = 0; // consecutive idle steps, as a menu may load something after opening
        Wait([&] {
            Pass(10);
            return (rests = isBusy() ? 0 : rests + 1) == 2;
        });
    }
    void GoBack() {
        driver->PressKey(engine::KeyCode::Escape);
        Rest();
    }
    template <class Condition>
    bool BecomesTrue(Condition condition) { // waits for the condition, as pages take different times to load
        for (int i = 0; i < 100 && !condition(); ++i)
            Pass(5);
        // Asks once more, as the loop may have ended by its limit right after a last pass. The
        // caller must check the result, since running out of time reports nothing by itself.
        return condition();
    }
    // Taps touch areas outside the open page or prompt, where taps must have no effect.
    void TapBeside(const std::map<const engine::SceneObject*, Place>& areas) {
        const auto accepts = engine::EventSystem::pressFilter;
        // Only presses that hit one of the given areas pass. The open page may have its own areas
        // at the same positions, and pressing those would rightly have an effect.
        engine::EventSystem::pressFilter = [&](const engine::PointerEvent& event) {
            return areas.contains(event.hit.object.Get()) && accepts(event);
        };
        for (const auto& [area, place] : areas)
            TapAt(place);
        // Gives the taps time to take effect while the filter still applies.
        Pass(25);
        // The filter refers to local variables of this method, so it must be replaced before
        // returning.
        engine::EventSystem::pressFilter = accepts;
    }
    std::optional<engine::Vector2> FindYes() const {
        const auto yes = FindText(CommonMsgNo::COMMON_MSG_ALERT_YES);
        return yes ? yes : FindText(CommonMsgNo::COMMON_MSG_ALERT_YES);
    }
    void CheckTexts(const std::string& where) {
        driver->Frames(1);
        // A fault that appears on several pages is reported only for the first. The set isn't
        // cleared between menus, unlike `_seen`.
        for (const std::string& fault : TextFaults::Find())
            if (_told.insert(fault).second)
                ADD_FAILURE() << where << ": " << fault;
    }
    // Goes back step by step until the condition holds, the field is gone or 12 steps have passed.
    // It doesn't tell which of these happened, so callers check the state themselves.
    template <class Condition>
    void LeaveUntil(Condition hasLeft) {
        for (int i = 0; i < 12 && main->field && !hasLeft(); ++i) {
            // Minigames ask for confirmation before leaving, where the back key means "no".
            if (const auto yes = i > 4 ? FindYes() : std::nullopt) {
                // The first five steps only use the back key, so a prompt that it can close is
                // never confirmed. From the sixth step on, a visible "yes" is tapped instead.
                driver->Tap(*yes);
                Rest();
            } else {
                GoBack();
            }
        }
    }
    // Opens the menu `_menu` from the field and repeats the taps of `way`. The result only tells
    // whether the field still exists; whether the expected page was reached is for the caller to
    // compare, as a tap may act differently on a second visit.
    bool Open(const Way& way) {
        LeaveUntil([this] { return IsWalking(); });
        if (main->field && !IsWalking()) // the skill menu can't be left with too few skills
            main->field->Logout();
        // Covers both a logout and a field that an earlier tap has left, so that the menu below
        // has a field to open in.
        if (!IsWalking())
            Walk();
        fieldMenus.at(_menu)(main->field->sceneDirector);
        Pass(60);
        Rest();
        for (const Place& place : way) {
            TapAt(place);
            Rest();
        }
        return main->field != nullptr;
    }
    // Names a page in failure messages by its menu and taps. Places count y from the lower edge,
    // the text from the upper one: a tap at 936, 325 in StatusMenuMode gives "StatusMenuMode
    // 936,395".
    std::string Tell(const Way& way) const {
        std::string text = _menu;
        for (const auto& [x, y] : way)
            text += " " + std::to_string(x) + "," + std::to_string(720 - y);
        return text;
    }
    void TryMenu(const std::string& menu) {
        _menu = menu;
        // Pages are compared by count and positions only, so a page of this menu could otherwise
        // be taken for a similar one of the menu before.
        _seen.clear();
        Open({});
        const std::size_t open = PressListener::GetOpenCount();
        GoBack();
        // The field may have more or fewer listeners than the menu, so any change counts as having
        // left.
        EXPECT_TRUE(BecomesTrue([&] { return PressListener::GetOpenCount() != open; })) << menu;
        Open({});
        Explore({}, {});
    }
    // Searches depth-first from the page that is open now and that `way` leads to. `known` holds
    // the places of the page before, which have been tapped there already.
    void Explore(const Way& way, const Places& known) {
        const std::size_t open = PressListener::GetOpenCount();
        const Places places = GetPlaces();
        // Ends the search when a tap changed nothing or led back to an explored page, so that
        // pages linking to each other cause no endless recursion.
        if (!_seen.emplace(open, places).second)
            return;
        for (const Place& place : places) {
            if (known.contains(place))
                continue;
            const auto isHere = [&] { return main->field && PressListener::GetOpenCount() == open; };
            // The previous tap may have changed the page, so it's restored if needed. After that
            // only the listener count must match, not the places, since a page may look slightly
            // different when reopened.
            if ((!isHere() || GetPlaces() != places) && !(Open(way) && isHere()))
                return; // this page can't be reopened
            // Must be collected before the tap, as TryCover needs the areas of the page beneath
            // and not those of what opens.
            const auto areas = GetTouchAreas();
            Way next = way;
            next.push_back(place);
            TapAt(place);
            Rest();
            const std::size_t covered = PressListener::GetOpenCount();
            // More listeners than before mean that something opened on top of this page. An equal
            // count can still be another page in the same place, such as a tab, which the
            // recursion below explores.
            if (covered > open) {
                ++_covers;
                CheckTexts(Tell(next));
                TryCover(next, areas, open);
            }
            // Fewer listeners mean that the tap left this page, so there is nothing further to
            // explore in this direction.
            if (covered < open || !main->field || next.size() == deepest)
                continue;
            // TryCover has closed the page on top, so it must be opened again before exploring it.
            if (covered > open && !(Open(next) && PressListener::GetOpenCount() == covered))
                continue;
            // With places A and B here and a page behind A that shows A, B and C, only C is tapped
            // there.
            Explore(next, places);
        }
    }
    // Checks what the last tap of `way` opened: taps beside it must do nothing, and the back key
    // must close it and nothing more. `open` is the listener count of the page beneath.
    void TryCover(const Way& way, const std::map<const engine::SceneObject*, Place>& areas, std::size_t open) {
        const std::size_t covered = PressListener::GetOpenCount();
        if (PressListener::IsCovered() && !IsWriting()) {
            const Places places = GetPlaces();
            TapBeside(areas);
            EXPECT_EQ(PressListener::GetOpenCount(), covered) << "beside " << Tell(way);
            EXPECT_EQ(GetPlaces(), places) << "beside " << Tell(way);
        }
        GoBack();
        const auto isBack = [&] { return PressListener::GetOpenCount() <= open; };
        if (!BecomesTrue(isBack)) { // the back key may have closed a message that only the first visit shows
            Open(way);
            GoBack();
        }
        EXPECT_TRUE(BecomesTrue(isBack)) << Tell(way);
        // The wait also accepts a count that is too low. With 3 listeners beneath and 4 now, a
        // back key that closes both levels leaves 2, which only this comparison notices.
        EXPECT_EQ(PressListener::GetOpenCount(), open) << Tell(way);
    }

    // Must be a key of `fieldMenus`, and set before calling Open or Tell.
    std::string _menu;
    // The explored pages of the current menu, each as its listener count and places.
    std::set<std::pair<std::size_t, Places>> _seen;
    std::set<std::string> _told; // texts that have already been reported
    int _covers = 0;
};

// Splits the menus by the parameter, which is the number of the group to test.
class AllMenusInTurn : public AllMenus, public ::testing::WithParamInterface<int> {
protected:
    // Must match the end of the range below: with a larger number here, the menus of the
    // additional groups would never be tested.
    static constexpr int groups = 3; // number of test processes that can run concurrently
};

TEST_P(AllMenusInTurn, CloseByBackKeyAndShowReadableTexts) {
    engine::Application::SetSystemLanguage(engine::SystemLanguage::English); // English texts are longer
    Walk();
    GiveMuch(*main->field, *driver, world, services.Path());
    Walk();
    Pass(120);
    int number = 0;
    for (const auto& [menu, open] : fieldMenus) {
        if (menu == "CharacterCreateMode") // the first page of this menu can't be left
            continue;
        // Counts only menus that aren't skipped: number 4 gives 4 % 3 = 1, so it belongs to the
        // second group.
        if (number++ % groups == GetParam())
            TryMenu(menu);
    }
    // Fails if the taps hardly opened anything, in which case the checks above would have passed
    // without testing much. The limit applies to each group by itself.
    EXPECT_GT(_covers, 25);
}
INSTANTIATE_TEST_SUITE_P(AllMenus, AllMenusInTurn, ::testing::Range(0, 3));

class TextsOfMenus : public AllMenus, public ::testing::WithParamInterface<engine::SystemLanguage> {};

TEST_P(TextsOfMenus, FitInLandscapeAndPortrait) {
    engine::Application::SetSystemLanguage(GetParam());
    Walk();
    GiveMuch(*main->field, *driver, world, services.Path());
    Walk();
    for (const auto& [menu, open] : fieldMenus) {
        if (menu == "CharacterCreateMode")
            continue;
        // Open reads this member, so it must be set first.
        _menu = menu;
        Open({});
        CheckTexts(menu);
        driver->ResizeScreen(720, 1280);
        Pass(30);
        // Only reports faults that the landscape check hasn't already reported in the same words.
        CheckTexts(menu + " upright");
        // The next menu must open in landscape again, as its first check expects.
        driver->ResizeScreen(1280, 720);
        Pass(30);
    }
}
INSTANTIATE_TEST_SUITE_P(Languages, TextsOfMenus,
                         ::testing::Values(engine::SystemLanguage::Japanese, engine::SystemLanguage::English));

TEST_F(AllMenus, CloseByBackKeyAfterACutscene) { // a cutscene hides the field's interface
    Walk();
    for (const char* const menu : {"StatusMenuMode", "NpcShopMode", "WebShopMode"}) {
        main->field->HideFieldUI();
        Pass(30);
        fieldMenus.at(menu)(main->field->sceneDirector);
        Pass(90);
        Picture(menu);
        EXPECT_FALSE(IsWalking());
        GoBack();
        EXPECT_TRUE(BecomesTrue([&] { return IsWalking(); })) << menu;
        // Closing the menu must not bring back the interface that was hidden before it opened.
        EXPECT_TRUE(main->field->uiField->getSuspendFlag()) << menu << ": the scene goes on.";
    }
}

// One finger holds a button that opens a page on top, the other a button that leaves or changes
// the page beneath. When both are lifted at once, only the first may take effect.
TEST_F(AllMenus, TwoFingersLiftedTogetherOpenOnlyOnePage) {
    struct Case {
        const char* menu;
        engine::Vector2 first; // where to tap, from the upper left, to open the page; {}: the menu's first page
        Label opens, leaves;
    };
    const Case cases[] = {
        {"BlacksmithMode", {}, FieldMsgNo::FIELD_MSG_FILTER_BUTTON, BlackSmithMsgNo::TITLE_LIMIT},
        {"BlacksmithMode", {}, FieldMsgNo::FIELD_MSG_SORT_BUTTON, closeText},
        {"SkillMenuMode",
         {},
         FieldMsgNo::FIELD_MSG_FILTER_BUTTON,
         SkillMenuMsgNo::SKILL_MENU_MSG_SIDE_MENU_COMBO_LIST_2},
        {"StatusMenuMode",
         {936, 395},
         FieldMsgNo::FIELD_MSG_FILTER_BUTTON,
         StatusMenuMsgNo::STATUS_SIDE_MENU_NORMAL_EQUIP}, // the page of jobs
        {"WarehouseMode", {80, 127}, FieldMsgNo::FIELD_MSG_SORT_BUTTON, backText},
        {"EquipRecycleMenuMode", {}, FieldMsgNo::FIELD_MSG_FILTER_BUTTON, closeText},
    };
    Walk();
    GiveMuch(*main->field, *driver, world, services.Path());
    Walk();
    for (const auto& [menu, first, opens, leaves] : cases) {
        const std::string where = std::string(menu) + ", " + opens.Describe() + " and " + leaves.Describe();
        _menu = menu;
        Open({});
        // A zero position stands for no tap, so the menu's first page is used.
        if (first != engine::Vector2()) {
            // Needs the qualified name, as the TapAt above hides the fixture's, which counts from
            // the upper left.
            MenuFixture::TapAt(first.x, first.y);
            Rest();
        }
        // Both positions are looked up before pressing, since the page may change once the first
        // finger is lifted.
        const auto cover = FindText(opens), page = FindText(leaves);
        ASSERT_TRUE(cover && page) << where;
        const std::size_t open = PressListener::GetOpenCount();
        driver->Press(*cover, 0);
        driver->Press(*page, 1);
        driver->Skip(3);
        // Nothing runs between the two releases, so the second arrives before the page on top
        // could cover its button.
        driver->Release(*cover, 0);
        driver->Release(*page, 1);
        Rest();
        EXPECT_TRUE(PressListener::IsCovered()) << where;
        GoBack();
        // A single step back must lead to the same page as before. If the second button had worked
        // too, the count would usually differ.
        EXPECT_TRUE(BecomesTrue([&] { return PressListener::GetOpenCount() == open; })) << where;
        for (int i = 0; i < 5 && !IsWalking(); ++i)
            GoBack();
        ASSERT_TRUE(IsWalking()) << where;
    }
}

// The server can request a reload of the map, for example when the owner of a house saves the player's current room.
TEST_F(AllMenus, StayOpenWhenTheMapIsReloaded) {
    Walk();
    GiveMuch(*main->field, *driver, world, services.Path());
    Walk();
    Pass(120);
    // Taken in the idle field as the reference for every menu below, so listeners or touch areas
    // left over from any reload add up and show.
    const std::size_t listeners = PressListener::GetOpenCount();
    const Places places = GetPlaces();
    for (const auto& [menu, open] : fieldMenus) {
        if (menu == "CharacterCreateMode") // this menu has many pages to go back through
            continue;
        open(main->field->sceneDirector);
        Pass(60);
        Rest();
        const auto exit = std::make_shared<std::vector<std::uint8_t>>(server::ToBytes(ExitFieldEvent()));
        EventPacketQueue& events = main->field->netField->netWalk.receiveBuffer;
        // The queue entry shares ownership of the bytes, and covers them from offset 0 to their
        // full size.
        events.Add({exit, 0, static_cast<std::int32_t>(exit->size())});
        // Read before any time passes, so that a reload during the following wait shows as a
        // change of state.
        const FieldState opened = main->field->GetState();
        Pass(150);
        EXPECT_EQ(main->field->GetState(), opened) << menu;
        // The event stays first in the queue while the menu delays it, so its disappearance shows
        // that the reload has begun.
        LeaveUntil([&] { return events.PeekEventCode() != EventCode::ExitField; });
        Wait([&] { return IsWalking(); });
        Pass(120);
        EXPECT_EQ(PressListener::GetOpenCount(), listeners) << menu;
        EXPECT_EQ(GetPlaces(), places) << menu;
    }
}

TEST_F(AllMenus, TypingInChatClosesNoPrompt) {
    Walk();
    // Collected before the prompt appears, so TapBeside only lets presses through to the field's
    // own areas.
    const auto areas = GetTouchAreas();
    main->field->AssistantRequestConfilm(main->field->fieldContext.saveData->GetPlayer().id);
    Pass(30);
    const auto isAsked = [&] {
        return main->field->others->requestAssistantState.GetState() == AssistantRequestState::StateId::RequestConfilm;
    };
    ASSERT_TRUE(isAsked());
    TapBeside(areas);
    // The prompt must still wait for an answer, and no tap may have opened a menu beneath it.
    EXPECT_TRUE(isAsked() && IsWalking());
    Write("Who comes along?");
    // Typed characters must not answer the prompt; only the Return key that follows does.
    EXPECT_TRUE(isAsked());
    driver->PressKey(engine::KeyCode::Return);
    Pass(30);
    EXPECT_FALSE(isAsked());
    EXPECT_TRUE(main->field->IsKeyControlEnabled()); // the Return key closes the prompt, but doesn't open the chat
}

} // namespace
} // namespace game
