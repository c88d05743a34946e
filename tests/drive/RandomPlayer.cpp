/*
 * Produces single command lines for random play, drawn from one seeded generator, so equal seeds
 * and equal screens lead to equal steps. The public methods choose a kind of command by weight and
 * fill in its arguments with the Draw helpers, which look at the live scene through the driver.
 * Nothing is executed here: the caller runs the returned line and asks again afterwards. Two
 * values persist between calls, the last touched place and whether the skill deck still lacks
 * skills.
 */
#include "drive/RandomPlayer.h"

#include "app/GameMain.h"
#include "app/Label.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/asset/AssetManager.h"
#include "core/const/msgno/CasinoMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/SkillMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/map/MasterMapPosData.h"
#include "data/player/KeyConfig.h"
#include "engine/app/Screen.h"
#include "engine/canvas/Text.h"
#include "engine/input/KeyCode.h"
#include "engine/pointer/BoxCollider2D.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "field/FieldMain.h"
#include "field/FieldMenus.h"
#include "world/tables/Ids.h"

#include <cstddef>
#include <initializer_list>
#include <iterator>
#include <utility>
#include <vector>

// Drops the low 8 bits, as they are the least random ones of a linear congruential generator. What
// remains fits into 23 bits, so the cast can't turn negative. `count` must be positive. For
// example, a raw value of 16807 becomes 65, and Draw(60) returns 5.
std::int32_t RandomPlayer::Draw(std::int32_t count) { return static_cast<std::int32_t>(_random() >> 8) % count; }

// Counts y from the top of the screen, as the commands do.
std::string RandomPlayer::DrawPlace() {
    return std::to_string(Draw(engine::Screen::GetWidth())) + "," + std::to_string(Draw(engine::Screen::GetHeight()));
}

// Tries up to ten random components and returns the first that is enabled, that the driver can
// locate and that differs from the previous candidate's place. Otherwise falls back to a random
// pixel, so the result is a valid place even on an empty screen.
std::string RandomPlayer::DrawTouch() {
    std::vector<engine::BoxCollider2D*> areas;
    std::vector<engine::Text*> texts; // tapped separately, as some areas contain several buttons
    for (const auto& root : engine::SceneTree::GetRoots()) {
        root->CollectActiveComponents(areas);
        root->CollectActiveComponents(texts);
    }
    // One common list gives each area and each text the same chance, however many there are of
    // either kind.
    std::vector<const engine::Component*> all(areas.begin(), areas.end());
    all.insert(all.end(), texts.begin(), texts.end());
    for (int i = 0; i < 10 && !all.empty(); ++i) {
        const engine::Component& touched = *all[static_cast<std::size_t>(Draw(std::ssize(all)))];
        if (!touched.IsActiveAndEnabled())
            continue;
        const auto place = _driver.Find(touched.GetObject());
        // The exchange stores the candidate's place even if it is rejected, so the comparison is
        // with the candidate just before it, also one of an earlier call.
        if (!place || *place == std::exchange(_lastTouch, *place)) // avoid repeated taps where many objects overlap
            continue;
        // The driver counts y from the bottom, commands from the top: at a height of 720, y = 700
        // becomes 20.
        return std::to_string(static_cast<int>(place->x)) + "," +
               std::to_string(engine::Screen::GetHeight() - static_cast<int>(place->y));
    }
    return DrawPlace();
}

// Returns a random command that leads directly to a map, battle, character or menu. A walking player would reach many
// of them only after minutes or hours.
std::string RandomPlayer::DrawJourney() {
    // Needs a field, which GetStep and the callers of GetBeginning ensure by asking whether the
    // player walks.
    const game::FieldContext& context = _main.field->fieldContext;
    const auto& places = context.masterDatas->masterMapPosData->records;
    const auto& characters = context.characterManager->characters;
    switch (Draw(8)) {
        case 0: {
            if (places.empty())
                return "frames 60";
            // Passes x and z alone, cut to whole numbers, since `go` sets the height itself.
            const game::MapPosData& place = places[static_cast<std::size_t>(Draw(std::ssize(places)))];
            return "go " + std::to_string(place.warpMapId) + " " +
                   std::to_string(static_cast<int>(place.warpPosition.x)) + "," +
                   std::to_string(static_cast<int>(place.warpPosition.z));
        }
        // Without an enemy on the map, `fight` would find nobody, so this case turns into a talk.
        case 1:
            for (const auto& each : characters)
                if (each->IsEnemy())
                    return "fight";
            [[fallthrough]];
        case 2:
        case 3:
        case 4:
            // This number is an index into the characters, which `talk` prefers over an ID.
            return "talk " + std::to_string(Draw(std::ssize(characters)));
        default:
            return "menu " + std::to_string(1 + Draw(30));
    }
}

// While the player walks, half of the steps are journeys. Otherwise 43 of 60 draws end in the
// default, a single tap, and the rest spread over the rarer kinds of input.
std::string RandomPlayer::GetStep() {
    using engine::KeyCode;
    constexpr KeyCode keys[] = {KeyCode::Return,    KeyCode::Escape,    KeyCode::Space,      KeyCode::Tab,
                                KeyCode::UpArrow,   KeyCode::DownArrow, KeyCode::RightArrow, KeyCode::LeftArrow,
                                KeyCode::Backspace, KeyCode::Delete};
    // Awkward input for text fields: a number beyond 32 bits, a negative one, markup, format
    // placeholders, a backslash, and characters of several bytes or joined code points.
    constexpr const char* texts[] = {"a",      "1",  "99999999999",           "-1", "Mira <b>", "%s%n {0}",
                                     "東の風", "\\", "😀👨‍👩‍👧"};
    constexpr const char* sizes[] = {"1280x720", "720x1280", "1600x720", "1024x768", "640x360"};
    const bool isWalking = _main.field && _main.field->GetState() == game::FieldState::WalkNormal;
    if (isWalking && Draw(2) == 0)
        return DrawJourney();
    switch (Draw(60)) {
        case 0:
        case 1:
        case 2:
            return "drag " + DrawTouch() + " " + DrawPlace() + " " + std::to_string(1 + Draw(30));
        case 3:
            return "hold " + DrawTouch() + " " + std::to_string(1 + Draw(90));
        case 4:
            return "pinch " + DrawPlace() + " " + std::to_string(20 + Draw(300)) + " " + std::to_string(20 + Draw(300));
        case 5:
            // From -3 to 3, so the wheel turns both ways or not at all.
            return "wheel " + DrawPlace() + " " + std::to_string(Draw(7) - 3);
        case 6:
        case 7:
            return "key " + game::KeyConfig::GetKeyCodeName(keys[Draw(std::ssize(keys))]);
        case 8:
            // The sum is an int, so this gives a key number from 97 to 122 and not a letter.
            return "key " + std::to_string('a' + Draw(26));
        case 9:
            return "key " + std::to_string(static_cast<int>(engine::GetJoystickKey(1, Draw(16))));
        case 10:
        case 11:
            return std::string("type ") + texts[Draw(std::ssize(texts))];
        case 12:
            return "return";
        case 13:
            return Draw(4) == 0 ? std::string("size ") + sizes[Draw(std::ssize(sizes))] : "frames 120";
        case 14:
            // Happens in one of 900 draws, as a lost connection interrupts whatever else is being
            // tried.
            return Draw(15) == 0 ? "kick 1041" : "frames 300";
        case 15:
            return "tap " + DrawPlace();
        case 16:
            return "tap " + DrawTouch() + " " + DrawTouch();
        default:
            return "tap " + DrawTouch();
    }
}

// The skill menu can't be left before enough skills are set again. Available skills may be outside of the viewport, or
// hidden by a filter.
std::string RandomPlayer::GetStepToFullDeck() {
    // Returns the command that taps this label, or an empty text if it isn't visible.
    const auto find = [this](const game::Label& text) {
        return game::FindText(_driver, text) ? "text " + text.Get() : std::string();
    };
    // The alert is what reveals that skills are missing. The flag keeps later calls working on the
    // deck after the alert has been closed.
    if (!find(game::SkillMenuMsgNo::SKILL_MENU_MSG_DECK_CHECK_TITLE).empty()) {
        _lacksSkills = true;
        return find(game::CommonMsgNo::COMMON_MSG_ALERT_OK);
    }
    if (!_lacksSkills)
        return {};
    // Repeated calls sooner or later do both, select everything and confirm, whichever comes
    // first.
    if (const std::string step = find(game::FieldMsgNo::FIELD_MSG_SORT_FILTER_SELECT_ALL);
        !step.empty()) // the skill filter is open
        return Draw(2) == 0 ? step : find(game::CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    const std::string set = find(game::SkillMenuMsgNo::SKILL_MENU_MSG_HAVE_LIST_BUTTON_SET);
    const auto row = _driver.FindText("Lv");
    // The deck counts as lacking while there are skill rows but no button to set one. Once the
    // button shows, the flag is cleared and the button tapped; if skills are still missing, the
    // next alert raises the flag again.
    _lacksSkills = set.empty() && row;
    if (!_lacksSkills)
        return set;
    if (Draw(4) == 0)
        return find(game::FieldMsgNo::FIELD_MSG_FILTER_BUTTON);
    // Drags the list along the column of the found row, from half the height to the top or the
    // bottom edge: with 720 pixels, from 360 to 0 or to 720.
    const std::string x = std::to_string(static_cast<int>(row->x));
    return "drag " + x + "," + std::to_string(engine::Screen::GetHeight() / 2) + " " + x + "," +
           std::to_string(engine::Screen::GetHeight() * Draw(2)) + " 10";
}

// Goes from special situations to general ones and returns at the first that fits. Most branches
// also depend on chance, so that a step without effect isn't repeated forever.
std::string RandomPlayer::GetStepBack() {
    if (_main.GetState() == game::GameMain::StateId::Title && Draw(4) == 0) // the title's menu may be open
        return "key " + std::to_string(static_cast<int>(engine::KeyCode::Escape));
    if (!_main.field || _main.field->sceneList.characterCreate) // the appearance menu can be left only on its last page
        return Draw(4) == 0 && _driver.FindText("OK") ? "text OK" : "on";
    if (Draw(3) == 0)
        return "key " + std::to_string(static_cast<int>(engine::KeyCode::Escape));
    // These questions need a yes. They must come before the list below, which would also answer
    // them with no or cancel.
    if (game::FindText(_driver, game::FieldMsgNo::FIELD_MSG_LEAVE_TUTORIAL_TITLE) ||
        game::FindText(_driver, game::CasinoMsgNo::CASINO_GAME_EXIT_POPUP_TITLE))
        return "text " + game::GetText(game::CommonMsgNo::COMMON_MSG_ALERT_YES);
    if (const std::string step = GetStepToFullDeck(); !step.empty())
        return step;
    // Each visible label is passed over half of the time, so that one that doesn't help can't hide
    // those after it.
    for (const game::Label& text :
         {game::Label(game::closeText), game::Label(game::backText), game::Label(game::CommonMsgNo::COMMON_MSG_CLOSE),
          game::Label(game::CommonMsgNo::COMMON_MSG_MENU_BACK), game::Label(game::CommonMsgNo::COMMON_MSG_ALERT_CANCEL),
          game::Label(game::CommonMsgNo::COMMON_MSG_ALERT_NO), game::Label(game::CommonMsgNo::COMMON_MSG_ALERT_OK),
          game::Label(game::CasinoMsgNo::CASINO_GAME_EXIT)})
        if (game::FindText(_driver, text) && Draw(2) == 0)
            return "text " + text.Get();
    if (Draw(8) == 0) // a list may continue below the screen
        return "drag " + DrawPlace() + " " + DrawPlace() + " 10";
    return Draw(8) == 0 ? "on" : "tap " + DrawTouch();
}

// Empty if there are no assets. The resulting command then has no name and applies to files in
// general.
std::string RandomPlayer::DrawFile() {
    const auto& files = game::AssetManager::GetAssetList();
    return files.empty() ? std::string() : std::next(files.begin(), Draw(std::ssize(files)))->first;
}

std::string RandomPlayer::GetBeginning() {
    // These are IDs, unlike the indices in DrawJourney. The first is listed twice and so gets half
    // of these talks.
    constexpr std::int32_t teachers[] = {world::Rowan, world::Rowan, world::Hazel, world::Aldo};
    constexpr const char* adventures[] = {"battle", "dungeon", "contest", "house", "hall", "trade", "furnish"};
    switch (Draw(8)) {
        case 0:
        case 1:
            return "talk " + std::to_string(teachers[Draw(std::ssize(teachers))]);
        case 2:
            return std::string("begin ") + adventures[Draw(std::ssize(adventures))];
        case 3:
            return "scene " + std::to_string(1 + Draw(30));
        case 4:
            return DrawJourney();
        default:
            return "open " + std::next(game::fieldMenus.begin(), Draw(std::ssize(game::fieldMenus)))->first;
    }
}

// Most of these faults last until the caller ends them. The default, one draw in eleven, changes
// nothing and so gives a round without a failure.
std::string RandomPlayer::GetTrouble() {
    constexpr const char* kinds[] = {" refused", " silent", " late"};
    const std::string kind = kinds[Draw(3)];
    switch (Draw(11)) {
        case 0:
        case 1:
            return "files" + kind;
        case 2:
            return "files" + kind + " " + DrawFile();
        case 3:
        case 4:
            return "web" + kind;
        case 5:
            return "cut";
        case 6:
            return Draw(2) == 0 ? "cut sending" : "cut hearing";
        case 7:
            return "delay 5";
        case 8:
            return "kick 1041";
        case 9:
            return "hang";
        default:
            return "frames 1";
    }
}
