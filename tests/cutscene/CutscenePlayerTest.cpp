/*
 * Plays cutscenes in a running field and checks that they end, return the right results and leave
 * the field as it was. A test walks into the field, starts a cutscene by ID or from Lua source,
 * drives frames and input, and calls Finish, which takes the results and returns to walking. Lua
 * sources are written to a temporary copy of the program's resources and registered as row kScene
 * of the cutscene table. Many tests take a Leftovers snapshot before the scene and compare it with
 * one taken afterwards, so the first snapshot must follow Walk.
 */
#include "app/GlobalData.h"
#include "camera/CameraManager.h"
#include "character/model/ModelObject.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "cutscene/CutscenePlayer.h"
#include "cutscene/Leftovers.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterCutsceneData.h"
#include "data/player/CharacterCustom.h"
#include "data/player/SaveData.h"
#include "engine/app/Paths.h"
#include "engine/assets/Resources.h"
#include "engine/graphics/Camera.h"
#include "engine/net/RealtimePeer.h"
#include "field/FieldFixture.h"
#include "field/script/ScriptEventField.h"

#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <string>
#include <vector>

namespace game {
namespace {

using Results = std::vector<std::int32_t>;

class Cutscenes : public FieldFixture {
protected:
    // ID of the table row that each script of a test takes over in turn.
    static constexpr std::int32_t kScene = 9;

    // Adds the test's own cutscenes to those of the program.
    Cutscenes() {
        // The tests write scripts and messages, so they work on a copy and the program's own
        // resources stay unchanged.
        std::filesystem::copy(std::filesystem::canonical(engine::Paths::GetData() + "/../resources"), resources.Path(),
                              std::filesystem::copy_options::recursive);
        std::filesystem::create_directories(resources / "scripts/cutscene");
    }

    void Walk() {
        FieldFixture::Walk();
        driver->Skip(60); // until the field has faded in
    }
    FieldMain& Field() { return *main->field; }
    FieldContext& Context() { return Field().fieldContext; }
    CutscenePlayer& Player() { return *Field().sceneList.cutscenePlayer; }

    void Begin(std::int32_t id) { static_cast<ScriptEventField&>(Field()).TransitionCutsceneMode(id); }
    // Writes the script under a new name, makes the resources aware of it, and starts it through
    // the same path as a cutscene of the program. The body must define CutsceneOnStart to do
    // anything that waits; RunScript adds that function around a plain body.
    void Begin(const std::string& script) {
        const std::string name = "test" + std::to_string(++number);
        std::ofstream(resources / ("scripts/cutscene/" + name + ".lua.txt")) << script;
        engine::Resources::Terminate(); // the next use scans the resources again
        engine::Resources::Initialize(resources.Path());
        auto& rows = GlobalData::masterDatas->masterCutsceneData->records;
        // Removes the row of the previous script, so that the ID stays unique and leads to the new
        // name.
        std::erase_if(rows, [](const CutsceneData& row) { return row.id == kScene; });
        CutsceneData row;
        row.id = kScene;
        row.scriptName = name;
        // Inserting at the upper bound keeps the rows sorted by ID.
        rows.insert(std::ranges::upper_bound(rows, kScene, {}, &CutsceneData::id), row);
        Begin(kScene);
    }
    // Waits until the cutscene is over and the player can walk again. Returns the cutscene's results.
    Results Finish() {
        // The results are popped before the field changes its state, and so don't remain for the
        // next cutscene. The last frames let the field settle before a test compares it.
        Wait([this] { return !Player().IsRun(); });
        const Results results = Context().scriptResult.Pop();
        Field().TransitionWalkStart(); // scripts call this at their end
        Wait([this] { return IsWalking(); });
        driver->Skip(60);
        return results;
    }
    Results Play(const std::string& script) {
        Begin(script);
        return Finish();
    }
    // Adds a message file for the next cutscene's script.
    void AddNextMessages(const std::string& bytes) {
        std::filesystem::create_directories(resources / "messages/ja");
        // Begin increases the number before it builds the name, so the file for the next script
        // needs number + 1. Call this before Begin, or the messages belong to no script.
        std::ofstream(resources / ("messages/ja/test" + std::to_string(number + 1) + ".msg.bytes")) << bytes;
    }
    void RunScript(const std::string& body) { Begin("function CutsceneOnStart()\n" + body + "\nend"); }

    Leftovers Look() { return Leftovers(Field()); }

    TempFolder resources;
    int number = 0; // number of the test's last cutscene
};

TEST_F(Cutscenes, EndAfterAnyScriptError) {
    Walk();
    const Leftovers before = Look();
    // Results are integers: true becomes 1, and a text becomes 0. A script that fails while
    // CutsceneOnStart runs gives a single 0, while one that fails before that function is entered
    // gives none.
    const struct {
        const char* script;
        Results results;
    } cases[] = {
        {"function CutsceneOnStart() return true, 5, 'text' end", {1, 5, 0}},
        {"function CutsceneOnStart() end", {}},
        {"function CutsceneOnStart() while true do end end", {0}}, // an endless script is aborted with an error message
        {"function CutsceneOnStart() CutsceneFlyAway(1) end", {0}},
        {"function CutsceneOnStart() CutsceneSetCutsceneMode(1) CutsceneFadeOut(0, 0, 0, 0, 255) error('no') end", {0}},
        {"this is no script", {}},
        {"while true do end", {}},
        {"CutsceneWait(1)", {}}, // waiting is only possible in the entry function
        {"", {}},
        // The script uses characters and objects that don't exist.
        {"function CutsceneOnStart() CutscenePlayMessage(1) CutsceneSetCutsceneMode(1) CutsceneCreateChara(1, 99999)"
         " CutsceneCharaWalkTo(1, 1, 0, 0, 0) CutsceneBindNpc(2, 99999) CutsceneCharaPlayVoice(2, 'none')"
         " CutsceneCreateGimmick(3, 'none') CutsceneLoadEffect(4, 'none') CutsceneLoadImage(1, 'none')"
         " CutsceneLoadVoicePack('none') CutsceneLoadBGM(99999) CutsceneCameraLoadMotion('none')"
         " CutsceneWaitLoadingResource() CutsceneCharaPlayVoice(3, 'none') CutscenePlayVoice('none')"
         " CutsceneEffectPlay(4) CutsceneImageColorTo(1, 0.1, 255, 255, 255, 255) CutsceneImageColorTo(7, 1, 0, 0, 0, "
         "0)"
         " CutsceneShowChoices() CutsceneShowQuestTitle(99999, 0) CutsceneMapChange(99999)"
         " CutsceneCharaAttachForCharaBoneByName(3, 9, 'Head') CutsceneSetCutsceneMode(77) CutsceneWait(0.2)"
         " return 7 end",
         {7}},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(Play(c.script), c.results) << c.script;
        // All cases are compared with the same snapshot, so leftovers of one case would also show
        // up in those after it.
        EXPECT_EQ(Look().Since(before), "") << c.script;
        EXPECT_EQ(CameraManager::GetCamera().GetTransform().GetPosition().y > 0, true);
    }
    Begin(77); // no such cutscene
    // An unknown ID must leave the player walking at once, without a cutscene to wait for.
    EXPECT_EQ(Field().GetState(), FieldState::WalkNormal);
}

TEST_F(Cutscenes, ContinueWithoutMessageFile) {
    Walk();
    for (const char* const bytes : {"", "msg"}) { // empty, and truncated
        AddNextMessages(bytes);
        EXPECT_EQ(Play("function CutsceneOnStart() CutsceneWait(0.1) return 5 end"), Results{5});
    }
}

TEST_F(Cutscenes, CanBeSkippedAtAnyTime) {
    Walk();
    const Leftovers before = Look();
    constexpr std::int32_t lastChapter = 100103; // the last chapter of the first quest
    bool isAuto = false;
    for (const int frames : {1, 60, 250, 700, 1200}) { // frames before skipping; AlbumMainTest uses other values
        // Switches auto mode on and off in turn, beginning with on, so that both modes are
        // skipped.
        GlobalData::saveData->configData.SetAutoCutScene(isAuto = !isAuto);
        Begin(lastChapter);
        driver->Skip(frames);
        // One attempt may come too early to have an effect, so it is repeated every 30 frames. The
        // limit of 200 keeps a scene that can't be skipped from blocking the loop.
        for (int i = 0; i < 200 && Player().IsRun(); ++i) {
            SkipCutscene();
            driver->Skip(30);
        }
        Finish();
        EXPECT_EQ(Look().Since(before), "") << frames;
    }
    // An endless cutscene can be skipped, too.
    RunScript("while true do CutsceneWait(1) end");
    driver->Skip(60);
    SkipCutscene();
    Finish();
    EXPECT_EQ(Look().Since(before), "");
}

TEST_F(Cutscenes, EndWhenConnectionIsLost) {
    Walk();
    const Leftovers before = Look();
    Begin(100103);
    driver->Skip(250);
    // The connection drops in the middle of the scene. The field first shows an alert, and walking
    // resumes once the player has confirmed it.
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    Wait([&] { return Field().GetState() == FieldState::ReconnectAlertMode; });
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    driver->Skip(120);
    Leftovers after = Look();
    // With the object counts made equal, Since still compares the player's place, the music and
    // the screen.
    after.objects = before.objects; // not compared, as the field was recreated
    EXPECT_EQ(after.Since(before), "");
}

// If BRIGHTMERE_PICTURES names a folder, screenshots of each cutscene are saved there.
TEST_F(Cutscenes, AllPlayToTheEndInAutoMode) {
    Walk();
    GlobalData::saveData->configData.SetAutoCutScene(true);
    const char* folder = std::getenv("BRIGHTMERE_PICTURES");
    Field().leaderCharacter->SetPosition({3, 0.02f, 7.5f}); // next to the NPC Orla
    // Lets the surroundings of the new place load before the snapshot, as objects that appear
    // later would count as leftovers.
    driver->Skip(300);
    const Leftovers before = Look();
    // Auto mode doesn't answer choices. These texts are looked for in each round and tapped when
    // they are on the screen.
    const std::string answers[] = {ReadCutscene("op_01", 7), ReadCutscene("lamp_01", 4)};
    for (const std::int32_t id : {1, 100101, 100102, 100103}) { // cutscene 100102 changes the map
        Begin(id);
        // At most 60 rounds of 90 frames, which is 5400 frames per cutscene. Counting from 100
        // gives all pictures three digits, so their names sort in order of time.
        for (int picture = 100; picture < 160 && Player().IsRun(); ++picture) {
            driver->Skip(90);
            if (folder)
                driver->Picture(std::string(folder) + "/" + std::to_string(id) + "_" + std::to_string(picture) +
                                ".png");
            for (const std::string& answer : answers)
                if (const auto place = driver->FindText(answer))
                    driver->Tap(*place);
        }
        Finish();
        EXPECT_EQ(Look().Since(before), "") << id;
    }
}

TEST_F(Cutscenes, ContinueBehindTheSkipPrompt) {
    Walk();
    RunScript(
        "CutsceneSetCutsceneMode(2) CutsceneWaitLoadingResource() CutsceneFadeOut(0, 0, 0, 0, 255)"
        " CutsceneWait(1) CutsceneFadeIn(0.5) CutsceneShowMessageWindow() CutscenePlayMessage(1) return 5");
    driver->Skip(60);
    driver->PressKey(engine::KeyCode::Escape); // opens the skip prompt while the screen is black
    // The script must go on while the prompt is open: by now its wait and its fade-in are over, so
    // the screen is no longer covered.
    driver->Skip(300);
    // The text must exist before it is dereferenced below.
    ASSERT_TRUE(FindText(CommonMsgNo::COMMON_MSG_ALERT_NO));
    EXPECT_FALSE(Context().fade->IsFade());
    driver->Tap(*FindText(CommonMsgNo::COMMON_MSG_ALERT_NO));
    driver->Skip(10);
    TapAt(640, 600); // closes the message
    // Declining the prompt lets the script run to its own end, so its result 5 arrives.
    EXPECT_EQ(Finish(), Results{5});
}

TEST_F(Cutscenes, ReturnSelectedChoices) {
    Walk();
    RunScript(
        "CutsceneSetCutsceneMode(2) for i = 1, 3 do CutsceneAddChoice(i) end"
        " local first = CutsceneShowChoices() CutsceneAddChoice(1) CutsceneAddChoice(2)"
        " return first, CutsceneShowChoices(), CutsceneGetPlatform()");
    driver->Skip(60);
    TapAt(640, 480); // in the first prompt, selects the last of three choices
    driver->Skip(60);
    TapAt(640, 400); // in the second prompt, selects the first of two choices
    // Choices are numbered from 0: the third gives 2 and the first gives 0. The second prompt
    // offers just the two choices added after the first one. The 3 is the value of
    // CutsceneGetPlatform.
    EXPECT_EQ(Finish(), (Results{2, 0, 3}));
}

// The mouth closes at the end of a line, and after a gesture the character returns to the idle motion.
TEST_F(Cutscenes, AnimateSpeakersAndReturnToIdle) {
    Walk();
    RunScript(
        "CutsceneSetCutsceneMode(1) CutsceneLoadVoicePack('lamp_01') CutsceneCreateChara(3, 12101)"
        " CutsceneWaitLoadingResource() CutsceneCharaPlayMotionByGroup(3, 10151)"
        " CutsceneCharaPlayVoice(3, 'lamp_01_1') CutsceneWait(100)");
    // The character doesn't exist until the script has created it, so the condition tests the
    // pointer first. The script's long wait at the end then keeps the scene open for the checks.
    Wait([this] { return Player().GetChara(3) && Player().GetChara(3)->IsPlayVoice(); }, 1000);
    const Character& orla = *Player().GetChara(3)->GetTarget();
    constexpr std::string_view vowels[] = {"a_m", "i_m", "u_m"};
    std::vector<MorphTarget> mouth = CharacterCustom::GetMorphTargets(vowels, orla.modelObject->GetModel());
    // Sums the weights of three vowel shapes, so that the mouth counts as open whichever of them
    // is in use.
    const auto getOpening = [&] { return mouth[0].GetWeight() + mouth[1].GetWeight() + mouth[2].GetWeight(); };
    // Seeing the mouth open first gives the later check for 0 its meaning, as a mouth that never
    // moved would pass it too.
    Wait([&] { return getOpening() > 10; }, 200);
    Wait([this] { return !Player().GetChara(3)->IsPlayVoice(); }, 2000);
    EXPECT_EQ(getOpening(), 0);
    driver->Skip(120);
    EXPECT_TRUE(orla.IsMotion(10101));
    // Ends the script's wait of 100 seconds early.
    Player().Skip();
    Finish();
}

TEST_F(Cutscenes, RestoreFieldCharactersAfterwards) {
    Walk();
    const auto npc = Context().characterManager->GetNonPlayerById(12101);
    const auto player = Context().characterManager->GetPlayer();
    // The places and the state are copied before the scene, as the cutscene moves these very
    // characters.
    const engine::Vector3 npcPlace = npc->GetPosition(), playerPlace = player->GetPosition();
    const CharacterStateId state = npc->state;
    RunScript(
        "CutsceneSetCutsceneMode(2) CutsceneBindNpc(3, 12101) CutsceneBindPlayer(1) CutsceneCreateChara(4, 12106)"
        " CutsceneCharaSetVisible(1, false) CutsceneWaitLoadingResource() CutsceneCharaWalkTo(3, 1, 0, 0, 0)"
        " CutsceneCharaSetScale(3, 2) CutsceneCharaAttachForCharaBoneByName(1, 4, 'Head') CutsceneWait(1.5)"
        " CutsceneBindNpc(5, 12101) CutsceneWait(0.1)"); // binds the same NPC a second time
    // Shows that the scene really changed the NPC; otherwise the checks after Finish would prove
    // nothing. The second binding comes when the NPC is already moved and enlarged, and must not
    // make that the state to restore.
    Wait([&] { return std::abs(npc->GetPosition().z) < 0.1f; });
    EXPECT_EQ(npc->GetScale(), 2);
    Finish();
    // The player was attached to the head of character 4, which belongs to the cutscene, and must
    // outlive it.
    EXPECT_FALSE(Character::IsNullOrDestroy(player));
    EXPECT_LT(Length(player->GetPosition() - playerPlace), 1e-3f);
    EXPECT_TRUE(player->IsVisible());
    EXPECT_LT(Length(npc->GetPosition() - npcPlace), 1e-3f);
    EXPECT_EQ(npc->GetScale(), 1);
    EXPECT_EQ(npc->state, state);
}

} // namespace
} // namespace game
