/*
 * Loads the demo bundle into a bare engine and checks that its assets, scene, characters and
 * animations fit what the game code expects of them. Most of the character tests instantiate the
 * hero template, wrap it in a Model and look up bones by name. The animation tests then advance
 * the driver and measure bones, as the results exist only once frames have run. For gaze and hair,
 * a component added to the hero does the skeleton work around the animation of each frame.
 */
#include "character/custom/HumanBoneCustomData.h"
#include "character/custom/HumanCustom.h"
#include "character/model/ModelObject.h"
#include "core/const/GameConstant.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/app/Driver.h"
#include "engine/app/Engine.h"
#include "engine/app/Paths.h"
#include "engine/assets/AssetBundle.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "engine/scene/Template.h"
#include "platform/material/MaterialPropertyEditor.h"
#include "platform/model/Model.h"
#include "platform/skeleton/Bone.h"
#include "platform/skeleton/PhysicsBoneController.h"
#include "platform/skeleton/PhysicsBoneFile.h"
#include "platform/skeleton/SkeletalControllerLookAt.h"

#include <algorithm>
#include <memory>
#include <string>
#include <vector>

#include <gtest/gtest.h>

namespace game {
namespace {

// The members depend on their order: the driver refers to the engine, so the engine is built first
// and destroyed after it.
class Demo : public testing::Test {
protected:
    std::unique_ptr<Model> MakeHero() {
        const auto hero = std::dynamic_pointer_cast<engine::Template>(bundle->Load("characters/hero/hero.template"));
        EXPECT_TRUE(hero);
        // Kept in the fixture so that tests can reach the hero's other components or add some; it
        // is null until this method has run.
        object = &engine::SceneObject::Instantiate(*hero, nullptr);
        auto model = std::make_unique<Model>();
        model->Create(object->GetTransform(), 0);
        return model;
    }

    engine::Engine engine{{}};
    engine::Driver driver{engine};
    std::shared_ptr<engine::AssetBundle> bundle =
        engine::AssetBundle::Open(engine::Paths::GetData() + "/../bundles/demo.bundle");
    engine::SceneObject* object = nullptr;
};

TEST_F(Demo, EveryAssetLoads) {
    ASSERT_TRUE(bundle);
    EXPECT_GT(bundle->GetAssetNames().size(), 10u);
    for (const std::string& name : bundle->GetAssetNames())
        EXPECT_TRUE(bundle->Load(name)) << name;
}

TEST_F(Demo, SceneShowsTheCharacterUnderItsTitle) {
    const auto loading = engine::SceneTree::Load("demo", false);
    driver.Frames(2);
    EXPECT_TRUE(loading->IsDone());
    EXPECT_FALSE(loading->HasFailed());
    EXPECT_TRUE(driver.Find("Hero"));
    EXPECT_TRUE(driver.FindText("ブライトミア"));
}

TEST_F(Demo, CharacterHasEveryEquipmentBone) {
    const auto model = MakeHero();
    for (const std::string_view bone : GameConstant::EquipmentAreaBoneNames)
        EXPECT_TRUE(bone.empty() || model->GetSkeleton().GetBone(bone)) << bone;
    EXPECT_EQ(model->GetShapeCount(), 1);
}

TEST_F(Demo, PlayerModelIsAssembledFromParts) {
    // Paired with Terminate at the end of the test, around all the work on the player's parts.
    MaterialPropertyEditor::Initialize();
    // Each part lies in a folder of its own name: "face_1" is loaded from models/pc/face_1/face_1.
    const auto load = [this](const std::string& name) { return bundle->Load("models/pc/" + name + "/" + name); };
    const auto skeleton = std::dynamic_pointer_cast<engine::Template>(load("hf_1_skeleton"));
    ASSERT_TRUE(skeleton);
    auto& player = engine::SceneObject::Instantiate(*skeleton).AddComponent<ModelObject>();
    player.Create(ModelType::Human);
    HumanCustom custom;
    custom.Init(player);
    // The first entry fixes the element type as a pair of part type and C string; the bare braces
    // after it are converted to that.
    for (const auto& [type, name] : {std::pair{BodyPartsType::Face, "face_1"},
                                     {BodyPartsType::Hair, "hair_1"},
                                     {BodyPartsType::BackHair, "backhair_1"},
                                     {BodyPartsType::Head, "hat_1"},
                                     {BodyPartsType::Top, "top_1"},
                                     {BodyPartsType::Bottom, "bottom_1"}}) {
        custom.ChangeMesh(type, load(name).get());
        EXPECT_TRUE(player.GetShapeByBodyParts(type)) << name;
    }
    EXPECT_TRUE(custom.faceModule.IsValidEyeWidthSize());
    // This bone is looked up on the player after the parts are in place, as the hair physics needs
    // the whole chain down to it.
    EXPECT_TRUE(player.GetBone("PhysicalBackHair4"));
    HumanBoneCustomData bones;
    ASSERT_TRUE(bones.Load(bundle->Load("system/hf_bone_custom.bin/hf_bone_custom.bytes").get()));
    custom.SetBoneData(bones);
    custom.SetAge(-100);
    // The age takes effect on the height through the bone data set above, and the offset is read
    // after this request for scaling.
    player.NeedScale();
    EXPECT_LT(player.GetHeightOffset(), -0.1f); // a child has shorter legs
    MaterialPropertyEditor::Terminate();
}

TEST_F(Demo, SwordHasGripAndEffectLocators) {
    const auto load = [this](const char* name) {
        return std::dynamic_pointer_cast<engine::Template>(bundle->Load(name));
    };
    auto& sword = engine::SceneObject::Instantiate(*load("models/equip/sword_1/sword_1")).AddComponent<ModelObject>();
    sword.Create(ModelType::Accessory);
    EXPECT_TRUE(sword.GetGripLocator());
    EXPECT_TRUE(sword.GetEffectLocator());
    EXPECT_TRUE(load("effects/sparkle/sparkle"));
}

// The foot that carries the weight moves back along the ground at the speed at which the character moves forward.
TEST_F(Demo, FeetDontSlideOnTheGround) {
    // The hero is animated on the spot and faces +z, so a foot on the ground has to travel towards
    // -z. While the ankle is low, the test collects how far it moves back per frame, then demands
    // that these steps are positive and nearly equal. An uneven step would show as sliding once
    // the character moves at a steady speed.
    const auto model = MakeHero();
    auto& player = *object->GetComponent<engine::ClipPlayer>();
    engine::Transform& foot = model->GetSkeleton().GetBone("LeftFoot")->GetTransform();
    for (const char* const gait : {"walk", "run"}) {
        player.Play(*player.Find(gait));
        std::vector<float> steps;
        // The start value of 1 lies above any ankle height expected here, so the first frame
        // replaces it.
        float lowest = 1, last = 0;
        // Reset for each gait, so that no step is measured from the last frame of the one before.
        bool stood = false;
        for (int frame = 0; frame < 120; ++frame) {
            driver.Frames(1);
            const engine::Vector3 ankle = foot.GetPosition();
            const bool stands = ankle.y < 0.08f;
            // A step needs two grounded frames in a row; the frame of landing is left out because
            // its distance still includes the swing. An ankle going from z = 0.10 to 0.07 gives a
            // step of 0.03.
            if (stands && stood)
                steps.push_back(last - ankle.z);
            lowest = std::min(lowest, ankle.y);
            last = ankle.z;
            stood = stands;
        }
        // Also ensures that there are elements for the iterators below to point to.
        ASSERT_GT(steps.size(), 5u) << gait;
        const auto [least, most] = std::minmax_element(steps.begin(), steps.end());
        EXPECT_GT(*least, 0) << gait;
        // The spread may be up to 15% of the longest step: if that is 0.03, the shortest must
        // exceed 0.0255.
        EXPECT_LT(*most - *least, *most * 0.15f) << gait;
        EXPECT_NEAR(lowest, 0.075f, 0.003f) << gait; // the foot's height in the rest pose
    }
}

// Updates a character in each frame as the client does, before and after the animations.
class Puppeteer : public engine::Component {
public:
    // Puts the bones back into the T-pose first, so that nothing from the previous frame remains
    // in bones that the clip doesn't move.
    void OnUpdate() override { model->GetSkeleton().SetTransformTPose(); }
    void OnLateUpdate() override {
        Skeleton& skeleton = model->GetSkeleton();
        // The order matters: the animated pose is taken over first, the head turns next, and the
        // hair then follows the turned head. World values are computed last, so that they include
        // both.
        skeleton.TransformToBone();
        look.SkeletalUpdate();
        // Added anew in each frame, before the update that is to use it.
        hair.AddForce(wind);
        hair.SkeletalUpdate();
        skeleton.CalcWorld();
    }

    // Must be called before the next frame, since both update methods dereference the model. The
    // model isn't owned and has to outlive those updates.
    void Take(Model& taken) {
        model = &taken;
        Skeleton& skeleton = taken.GetSkeleton();
        look.SetSkeleton(skeleton);
        look.SetBoneNum(1);
        look.SetBone(0, *skeleton.GetBone("Head"));
        look.SetUpDir(0, engine::Vector3::Forward());
        look.SetMaxAngle(0, 70);
        hair.SetSkeleton(skeleton);
        // The number after the name is the index of the parent strand in this list, or -1 for a
        // root: "PhysicalHairLeft2" hangs from entry 4, "PhysicalHairLeft1". Inserting an entry
        // shifts the indices after it.
        const std::vector<ParticleRecord> strands = {{"PhysicalBackHair1", -1, 0.3f},  {"PhysicalBackHair2", 0, 0.1f},
                                                     {"PhysicalBackHair3", 1, 0.02f},  {"PhysicalBackHair4", 2, 0.01f},
                                                     {"PhysicalHairLeft1", -1, 0.3f},  {"PhysicalHairLeft2", 4, 0.4f},
                                                     {"PhysicalHairRight1", -1, 0.3f}, {"PhysicalHairRight2", 6, 0.4f}};
        EXPECT_TRUE(hair.LoadBinary(WritePhysicsBones(strands, {{"Head", {0, 0.12f, 0}, 0.14f, 0}})));
    }

    Model* model = nullptr;
    SkeletalControllerLookAt look;
    PhysicsBoneController hair;
    engine::Vector3 wind;
};

TEST_F(Demo, CharacterLooksAtTargetAndHairMovesInWind) {
    const auto model = MakeHero();
    auto& puppeteer = object->AddComponent<Puppeteer>();
    puppeteer.Take(*model);
    Skeleton& skeleton = model->GetSkeleton();
    const auto getGaze = [&] {
        // The x of this direction is the sine of the turn to the side, 0 when the head looks
        // straight ahead.
        return skeleton.GetWorldRotation(skeleton.GetBoneIndex("Head")) * engine::Vector3::Forward();
    };
    const auto getTail = [&] { return skeleton.GetWorldPosition(skeleton.GetBoneIndex("PhysicalBackHair4")); };

    puppeteer.look.SetTargetPosition({0, 1.2f, 10});
    // Gives the hair time to settle, so that the position taken as calm isn't part of its first
    // swing.
    driver.Frames(120);
    EXPECT_NEAR(getGaze().x, 0, 0.05f);
    const float calm = getTail().x;
    puppeteer.wind = {8, 0, 0};
    driver.Frames(120);
    EXPECT_GT(getTail().x, calm + 0.1f);
    puppeteer.look.SetTargetPosition({5, 1.2f, 5});
    driver.Frames(1);
    // Equal x and z put the target 45 degrees to the side, within the limit of 70, and sin 45° =
    // 0.7071. The head must get there in a single frame.
    EXPECT_NEAR(getGaze().x, 0.7071f, 0.05f);
}

} // namespace
} // namespace game
