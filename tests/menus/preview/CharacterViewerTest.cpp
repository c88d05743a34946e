/*
 * Tests the preview that loads a character for a menu and lets the player turn, zoom and move it.
 * The fixture links a viewer to the loader, the canvas orientation and one character. Loading
 * takes several steps: a call to the viewer requests the model, LoadEverything completes the
 * requests, and a further call finds it ready.
 */
#include "camera/CameraManager.h"
#include "character/load/LoadedCharacters.h"
#include "engine/canvas/Canvas.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Shader.h"
#include "menus/preview/LegacyUICharacterLoadAndGesture.h"
#include "ui/widgets/LegacyUICanvasAutorotation.h"

namespace game {
namespace {

using ViewerState = LegacyUICharacterState;

class CharacterViewer : public LoadedCharacters {
protected:
    CharacterViewer() {
        // The character needs a weapon, as the tests check that it is loaded and gets the right
        // shader.
        look->mainWeapon.id = 1;
        chara->avatarData = std::make_shared<CharacterHumanAvatarData>(look);
        orientation.SetCanvas(engine::SceneObject::Create("Menu").AddComponent<engine::Canvas>());
        orientation.Update();
        viewer.Init(3, CameraManager::GetUICamera());
        viewer.characterLoader = &loader;
        viewer.canvasOrientation = &orientation;
        // The viewer's entry must carry the network id of the character it is to load.
        viewer.characterStoreDatas.push_back({{}, {}, chara->NetworkId()});
        viewer.ResetGesture();
    }
    // Returns the state from before LoadEverything, so the first call reports waiting and a later
    // one Ready.
    ViewerState Load(const LoadModelSetting& setting = {}) {
        const ViewerState state = viewer.CheckModelReady(chara, saveData, manager, setting);
        LoadEverything();
        return state;
    }

    LegacyUICanvasAutorotation orientation;
    LegacyUICharacterLoadAndGesture viewer;
};

TEST_F(CharacterViewer, LoadedCharacterCanBeRotated) {
    EXPECT_EQ(Load(), ViewerState::WaitLoadCharacterRequest);
    ASSERT_EQ(Load(), ViewerState::Ready);
    EXPECT_TRUE(chara->modelObject->HasWeapon(0));
    viewer.SetCurrentCharacter(chara);
    driver->Frames(5);

    viewer.OnDragModel({{100, 0}, {}, {}});
    EXPECT_NEAR(chara->GetRotationY(), 155, 0.01f);
    LegacyUIManipulatorEvent pinch;
    pinch.delta.distance = 100;
    viewer.OnTouchManipulatorUpdate(pinch);
    EXPECT_NEAR(chara->GetScale(), 5, 0.01f);
    // Huge gestures reach the limits: the scale stops at 20, and the drag below raises the
    // character by 20 at most.
    pinch.delta.distance = 1e6f;
    viewer.OnTouchManipulatorUpdate(pinch);
    EXPECT_EQ(chara->GetScale(), 20);
    const float before = chara->GetPosition().y;
    viewer.OnDragModel({{0, 1e6f}, {}, {}});
    EXPECT_NEAR(chara->GetPosition().y, before + 20, 0.01f);
    EXPECT_EQ(viewer.ReloadCharacter(chara, saveData, manager), ViewerState::WaitLoadCharacterRequest);
}

TEST_F(CharacterViewer, CanReplaceItsCharacter) {
    for (int i = 0; i < 4; ++i) {
        const auto next = MakeCharacter(CharacterType::Unknown);
        next->avatarData = chara->avatarData;
        // Replaces the entry too, so the viewer has to drop the previous character. Four rounds
        // show that this works repeatedly.
        viewer.characterStoreDatas = {{{}, {}, next->NetworkId()}};
        while (!viewer.LoadModel(next, saveData, manager))
            LoadEverything();
        EXPECT_TRUE(next->IsModelReady()) << i;
    }
}

TEST_F(CharacterViewer, PreviewChangesNoFieldCharacters) {
    const auto other = MakeCharacter(CharacterType::Person);
    other->SetField();
    // Both characters use the same avatar data, so a shared material would carry the preview's
    // shader over to the field character. With duplicateMaterial, just the preview changes to
    // CharacterAlpha.
    loader.CreateCharacter(other, chara->avatarData, manager);
    LoadEverything();
    // The limit of ten attempts turns a load that never finishes into a failed assertion instead
    // of an endless loop.
    for (int i = 0; i < 10 && Load({.duplicateMaterial = true}) != ViewerState::Ready; ++i) {
    }
    ASSERT_TRUE(chara->IsModelReady());
    const auto getShader = [](const ModelObject& model) {
        return model.GetShape(0).GetSharedMaterials()[0]->GetShader()->name;
    };
    const auto getWeapon = [](ModelObject& model) -> ModelObject& { return *model.GetWeapon(0).model; };
    EXPECT_EQ(getShader(*chara->modelObject), "CharacterAlpha");
    EXPECT_EQ(getShader(getWeapon(*chara->modelObject)), "CharacterAlpha");
    EXPECT_EQ(getShader(*other->modelObject), "Character");
    EXPECT_EQ(getShader(getWeapon(*other->modelObject)), "Character");
}

} // namespace
} // namespace game
