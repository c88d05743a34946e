/*
 * Checks how a model treats its skeleton, its body parts and the things attached to it. Most tests
 * build on a human from the fixture, put on a part that brings meshes or bones, change a setting,
 * and run Frame before they look at positions, since poses and attachments are updated there.
 * Visibility, shaders and weapon parents are checked right after the setter, without a frame. The
 * last test runs in the whole game instead, to see whether models are posed by the game's own
 * frames.
 */
#include "app/RunningGame.h"
#include "character/custom/HumanFixture.h"
#include "character/model/ModelObject.h"
#include "character/model/SolidModel.h"
#include "core/const/EquipmentTypes.h"
#include "data/master/avatar/MasterAvatarEffectData.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Shader.h"
#include "platform/material/ShaderManager.h"

namespace game {
namespace {

using engine::Quaternion;
using engine::Vector3;
using AttachType = ModelWeaponData::AttachType;

// The tolerance absorbs rounding errors of rotations. The actual vector is printed, as a failed
// length check alone wouldn't show which axis is wrong.
void ExpectSameVector(Vector3 actual, Vector3 expected) {
    EXPECT_LT(Length(actual - expected), 1e-4f) << actual.x << ' ' << actual.y << ' ' << actual.z;
}

class ModelObjectTest : public HumanFixture {
protected:
    // Creates an attachment with its own scene object from a part without extra bones. The tests
    // use it as a sword, a shield or a ring alike, as only the slot it's put in matters.
    static ModelObject& MakeAttachment() {
        auto& attachment = engine::SceneObject::Instantiate(*MakePart({})).AddComponent<ModelObject>();
        attachment.Create(ModelType::Accessory);
        return attachment;
    }
    // Asks the shape, not the model: a model's own flag can be on while the model that carries it
    // is hidden.
    static bool IsSeen(const ModelObject& model) { return model.GetShape(0).IsVisible(); }
    // Runs the two model steps of a game frame in their order: first PostUpdate, then the late
    // update. Attachments don't get their own late update here.
    void Frame() {
        model->PostUpdate();
        model->BehaviourLateUpdate();
    }
};

// Models made for other programs can lack meshes or bones.
TEST_F(ModelObjectTest, WorksWithoutMeshesOrBones) {
    // Covers a model with no children, one with an empty skeleton root, and one with a child named
    // like a mesh that has no mesh.
    for (const char* child : {"", "Base", "Cube"}) {
        engine::SceneObject& plain = engine::SceneObject::Create("Plain");
        if (*child)
            engine::SceneObject::Create(child, &plain.GetTransform());
        auto& bare = plain.AddComponent<ModelObject>();
        bare.Create(ModelType::Human);
        bare.PostUpdate();
        bare.BehaviourLateUpdate();
        EXPECT_EQ(bare.GetShapeCount(), 0) << child;
    }
    engine::Template part("Plain");
    // A real part is worn first, so that the change has something to remove. The replacement has
    // no mesh and leaves the slot empty, which the next frame must cope with.
    Wear(BodyPartsType::Top);
    custom.ChangeMesh(BodyPartsType::Top, &part);
    EXPECT_EQ(model->GetBodyParts(BodyPartsType::Top), nullptr);
    Frame();
}

TEST_F(ModelObjectTest, HeightOffsetFollowsScaledLegs) {
    Frame();
    EXPECT_EQ(model->GetHeightOffset(), 0);
    EXPECT_EQ(model->GetHeadOffset(), -4);
    // Doubling the y scale of the hips lifts the head from 4 to 5. The height offset makes up for
    // the added 1 with -1, and the head offset goes from -4 to -5.
    model->SetBoneScale("Hips", {1, 2, 1});
    model->SetBoneScale("Tail", {2, 2, 2}); // no such bone
    Frame();
    EXPECT_EQ(model->GetHeightOffset(), -1);
    EXPECT_EQ(model->GetHeadOffset(), -5);
    EXPECT_EQ(model->GetHeadPositionFromRoot().y, 5);
    EXPECT_EQ(model->GetHipsPosition().y, 2); // the height offset doesn't move the hips in the rest pose
}

TEST_F(ModelObjectTest, LooksAtATarget) {
    EXPECT_EQ(model->GetLookAtIKUpDir(), Vector3::Forward());
    // The target is at the head's height of 4 and equally far along x and z, so the head turns by
    // 45 degrees without tilting. The x of its forward direction is then sin 45°, about 0.7071.
    model->SetLookAtIKPosition({100, 4, 100});
    model->SetLookAtIKEnabled(true);
    for (int i = 0; i < 3; ++i)
        Frame();
    EXPECT_NEAR((model->GetHeadBone()->GetRotation() * Vector3::Forward()).x, 0.7071f, 0.05f);
    // Looking at the target turns the bone, but must not change the stored original rotation.
    EXPECT_EQ(model->GetHeadOriginalRotation(), Quaternion{});
}

TEST_F(ModelObjectTest, AttachmentsFollowRenderSettingsOfTheModel) {
    Wear(BodyPartsType::Top);
    ModelObject& sword = MakeAttachment();
    ModelObject& shield = MakeAttachment();
    model->SetWeapon(0, AttachType::BattleDraw, &sword);
    model->SetWeapon(1, AttachType::BattleDraw, &shield);
    // The shield is hidden by its own flag and the sword only through the model. The flags have to
    // stay separate, or showing the model again would also show the shield.
    shield.SetVisible(false);
    model->SetVisible(false);
    EXPECT_FALSE(IsSeen(*model) || IsSeen(sword) || IsSeen(shield));
    EXPECT_TRUE(sword.IsVisible());
    // Moving a weapon to another place while the model is hidden must not make it visible.
    model->AttachWeapon(0, AttachType::FieldSheathe);
    EXPECT_FALSE(IsSeen(sword));
    model->SetVisible(true);
    EXPECT_TRUE(IsSeen(*model) && IsSeen(sword));
    EXPECT_FALSE(IsSeen(shield));

    const auto material = std::make_shared<engine::Material>("Character");
    sword.GetShape(0).GetRenderer()->SetSharedMaterials({material});
    // The model's setting reaches the material of the attached sword: switching alpha on selects
    // the transparent shader, and switching it off brings the opaque one back.
    for (const char* name : {"CharacterAlpha", "Character"}) {
        model->SetAlphaEnabled(std::string_view(name) == "CharacterAlpha");
        EXPECT_EQ(material->GetShader()->name, name);
    }
    material->SetShader(ShaderManager::Find("CharacterAlpha")); // a transparent material on an opaque model
    { const SolidModel solid(*model); }
    // The material was transparent before alpha was enabled, so disabling it must not turn the
    // material opaque. The same holds for the end of the SolidModel's life above.
    model->SetAlphaEnabled(true);
    model->SetAlphaEnabled(false);
    EXPECT_EQ(material->GetShader()->name, "CharacterAlpha");
    // A Ref becomes null when its object is destroyed, so it can show that the attached sword is
    // destroyed along with the model.
    const engine::Ref<ModelObject> weapon = sword;
    object->DestroyImmediate();
    EXPECT_FALSE(weapon);
}

TEST_F(ModelObjectTest, AttachesWeaponsToTheRightBones) {
    // The part brings just these three bones, so other bone types have nothing to attach to.
    custom.ChangeMesh(BodyPartsType::Top, MakePart({}, {"Head", "LeftForeArm", "RightForeArm"}).get());
    ModelObject& weapon = MakeAttachment();
    // Returns the name of the object that the weapon hangs from. The slot's data is set before the
    // weapon, so that the weapon is attached with the new bone. The name is copied before the
    // weapon is detached.
    const auto getParent = [&](int index, EquipmentBoneType type, std::string_view name = "") {
        model->SetWeaponData(index, AttachType::BattleDraw, {}, {}, Vector3::One(), type, name);
        model->SetWeapon(index, AttachType::BattleDraw, &weapon);
        const std::string parent = model->GetWeapon(index).parent->GetObject().name;
        model->GetWeapon(index).model = nullptr; // detached, so that the next call can set it again
        return parent;
    };
    // The same bone type means the right arm for weapon 0 and the left arm for weapon 1. A bone
    // name that is passed explicitly wins over the type, and without a matching bone the weapon
    // hangs from the model's own object.
    EXPECT_EQ(getParent(0, EquipmentBoneType::ForeArm), "RightForeArm");
    EXPECT_EQ(getParent(1, EquipmentBoneType::ForeArm), "LeftForeArm");
    EXPECT_EQ(getParent(0, EquipmentBoneType::Head), "Head");
    EXPECT_EQ(getParent(0, EquipmentBoneType::Head, "LeftForeArm"), "LeftForeArm");
    EXPECT_EQ(getParent(0, EquipmentBoneType::MainWeapon), "Human"); // no such bone
    EXPECT_EQ(getParent(0, EquipmentBoneType::Root), "Human");
}

TEST_F(ModelObjectTest, AccessoryFollowsBoneTransform) {
    Wear(BodyPartsType::Top);
    ModelObject& ring = MakeAttachment();
    const Quaternion quarter = Quaternion::Euler({0, 90, 0});
    model->SetAccessory(0, {0, 0, 1}, quarter, {1, 1, 1}, EquipmentBoneType::Head, &ring);
    ModelAccessoryData& slot = model->GetAccessory(0);
    // Added to the position given to SetAccessory, not put in its place: {0, 0, 1} + {1, 0, 0} =
    // {1, 0, 1}. The model's scale makes that {1, 0, 3}, and its quarter turn {3, 0, -1}, the
    // offset expected below.
    slot.SetPosition({1, 0, 0});
    slot.SetScale({2, 1, 1});
    object->GetTransform().SetLocalRotation(quarter);
    object->GetTransform().SetLocalScale({1, 1, 3});
    Frame();
    // The ring's position is in the head's local space, which is rotated and scaled with the model.
    ExpectSameVector(ring.GetTransform().GetPosition(), model->GetHeadPosition() + Vector3{3, 0, -1});
    // The quarter turns of the model and the ring add up to a half turn.
    ExpectSameVector(ring.GetTransform().GetRotation() * Vector3::Forward(), Vector3::Back());
    // The ring's x axis lies along the model's z axis, so its x scale of 2 is multiplied by the
    // model's z scale of 3.
    ExpectSameVector(ring.GetTransform().GetLocalScale(), {6, 1, 1});
}

TEST_F(ModelObjectTest, AttachesEffectsToWeaponsAndBones) {
    custom.ChangeMesh(BodyPartsType::Top, MakePart({}, {"Head"}).get());
    ModelObject& sword = MakeAttachment();
    model->SetWeapon(0, AttachType::BattleDraw, &sword);
    model->SetLayer(5);
    // An effect without a file is invisible, but exists.
    const auto find = [] { return engine::SceneObject::Find("NullEffect"); };

    AvatarArmorEffectElemData glow;
    glow.boneType = EquipmentBoneType::Head;
    glow.position = {1, 0, 0};
    glow.scale = Vector3::One();
    model->CreateBodyPartsEffect(nullptr, BodyPartsType::Top, glow, *model);
    // Creating the effect only registers it. The scene object appears in the next frame, with the
    // layer that the model has by then.
    EXPECT_FALSE(find());
    Frame();
    ASSERT_TRUE(find());
    EXPECT_EQ(find()->GetLayer(), 5);
    ExpectSameVector(find()->GetTransform().GetPosition(), model->GetHeadPosition() + Vector3{1, 0, 0});
    object->GetTransform().SetLocalScale({2, 2, 2});
    // Effects take over a new scale only after this call. The offset of 1 from the head then
    // becomes 2.
    model->SetScaleChanged();
    Frame();
    ExpectSameVector(find()->GetTransform().GetPosition(), model->GetHeadPosition() + Vector3{2, 0, 0});
    // Taking off the part also removes its effect. The engine has to advance before the object is
    // gone, and it must be gone before the next check, as both effects have the same name.
    custom.ChangeMesh(BodyPartsType::Top, nullptr);
    engine.Advance(0.1f);
    EXPECT_FALSE(find());

    model->SetVisible(false);
    AvatarAttachmentEffectElemData fire;
    sword.CreateAttachmentEffect(nullptr, fire, *model);
    // The sword's update is called directly, since Frame runs only that of the model. The effect
    // waits until the model that carries the sword is visible.
    sword.BehaviourLateUpdate();
    EXPECT_FALSE(find());
    model->SetVisible(true);
    sword.BehaviourLateUpdate();
    EXPECT_TRUE(find());
}

TEST_F(ModelObjectTest, FollowsTheMotionsOfAnotherSkeleton) {
    auto& other = engine::SceneObject::Create("Other");
    engine::SceneObject::Create("Base", &other.GetTransform());
    MakeBones(other.GetTransform(), {"Root", "Hips", "Head"});
    auto& source = other.AddComponent<ModelObject>();
    source.Create(ModelType::Human);
    // Bones are paired by name. The source has no LeftToeBase, so that bone has no partner.
    model->SetRetargetSourceSkeleton(source.GetSkeleton());
    const auto getSource = [&](const char* name) {
        return model->GetSkeleton().GetBone(name)->GetRetargetSourceBone();
    };
    EXPECT_EQ(getSource("Head"), source.GetSkeleton().GetBone("Head"));
    EXPECT_EQ(getSource("LeftToeBase"), nullptr);
}

TEST_F(RunningGame, PosesOnlyActiveModels) {
    engine::SceneObject& object = engine::SceneObject::Create("Human");
    engine::SceneObject::Create("Base", &object.GetTransform());
    engine::SceneObject& bones = engine::SceneObject::Create("Bones", &object.GetTransform());
    engine::SceneObject& toe = engine::SceneObject::Create("LeftToeBase", &bones.GetTransform());
    engine::Transform& head = engine::SceneObject::Create("Head", &toe.GetTransform()).GetTransform();
    auto& model = object.AddComponent<ModelObject>();
    model.Create(ModelType::Human);
    // Moves the head out of its pose and runs a frame. A model that is being posed puts it back to
    // a height of 0, while an inactive one leaves it at 5.
    const auto isPosed = [&] {
        head.SetLocalPosition({0, 5, 0});
        driver->Frames(1);
        return head.GetLocalPosition().y == 0;
    };
    // The second round shows that a model is posed again after it was switched off and on.
    for (int i = 0; i < 2; ++i) {
        EXPECT_TRUE(isPosed());
        object.SetActive(false);
        EXPECT_FALSE(isPosed());
        object.SetActive(true);
    }
}

} // namespace
} // namespace game
