/*
 * Builds small characters and props from scene objects and checks that a model finds their parts
 * and can move them. Creating the model collects shapes and bones from the hierarchy; morph
 * targets then act on the shapes, and skeleton controllers on the bones between reading the
 * transforms and calculating the world pose. The helpers supply a face with one morph and a body
 * in either child order.
 */
#include "engine/animation/ClipPlayer.h"
#include "engine/app/Driver.h"
#include "engine/app/Engine.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/SkinnedMeshRenderer.h"
#include "engine/scene/SceneObject.h"
#include "platform/model/Model.h"
#include "platform/model/Shape.h"
#include "platform/skeleton/Bone.h"
#include "platform/skeleton/SkeletalControllerLookAt.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using engine::SceneObject;
using engine::Transform;
using engine::Vector3;

std::shared_ptr<const engine::Mesh> MakeFace() {
    engine::MeshData data;
    data.positions = {{-1, -1, 0}, {0, 1, 0}, {1, -1, 0}};
    data.boneWeights.resize(3);
    data.bindPoses.resize(1);
    data.indices = {0, 1, 2};
    // The morph moves vertex 1, the tip of the triangle, down by one unit.
    data.morphs = {{"blink", {{1, {0, -1, 0}, {}}}}};
    return std::make_shared<engine::Mesh>(std::move(data));
}

// Creates an object whose meshes come before or after its bones.
SceneObject& MakeCharacter(bool bonesFirst) {
    SceneObject& object = SceneObject::Create("Character");
    Transform* meshes = nullptr;
    Transform* bones = nullptr;
    // The pair holds true and false once each, so both pointers are set after the loop, and the
    // first value decides which child is created first.
    for (const bool isBones : {bonesFirst, !bonesFirst})
        (isBones ? bones : meshes) =
            &SceneObject::Create(isBones ? "Root" : "Base", &object.GetTransform()).GetTransform();
    Transform& hips = SceneObject::Create("Hips", bones).GetTransform();
    SceneObject::Create("Head", &hips).GetTransform().SetLocalPosition({0, 1, 0});
    auto& face = SceneObject::Create("Face", meshes).AddComponent<engine::SkinnedMeshRenderer>();
    face.SetMesh(MakeFace());
    face.bones = {hips};
    // Has no renderer, to see how a model treats such a child.
    SceneObject::Create("Empty", meshes);
    return object;
}

TEST(Model, FindsMeshesAndSkeletonOfAnObject) {
    engine::Engine engine({});
    // Meshes and bones must be told apart by more than their position among the children.
    for (const bool bonesFirst : {false, true}) {
        Model model;
        model.Create(MakeCharacter(bonesFirst).GetTransform(), 0);
        EXPECT_EQ(model.GetMeshGroup()->GetObject().name, "Base");
        EXPECT_GE(model.GetSkeleton().GetBoneIndex("Head"), 0);
        ASSERT_EQ(model.GetShapeCount(), 2);
        EXPECT_TRUE(model.GetShape(0).IsSmoothSkinning());
        // The empty object still takes a place among the shapes, so callers have to expect a null
        // renderer.
        EXPECT_EQ(model.GetShape(1).GetRenderer(), nullptr);
        EXPECT_EQ(model.GetShape(1).GetMorphCount(), 0);
    }
}

// The parts hang directly below the root, with no separate group for meshes, and the renderers get
// no bones.
TEST(Model, AcceptsObjectsWithoutMeshGroup) {
    engine::Engine engine({});
    SceneObject& sword = SceneObject::Create("Sword");
    Transform& root = SceneObject::Create("root", &sword.GetTransform()).GetTransform();
    root.SetLocalScale({2, 2, 2});
    for (const char* const part : {"blade", "grip"})
        SceneObject::Create(part, &root).AddComponent<engine::SkinnedMeshRenderer>().SetMesh(MakeFace());
    Model model;
    model.Create(sword.GetTransform(), Bone::SegmentScaleCompensate);
    ASSERT_EQ(model.GetShapeCount(), 2);
    model.GetSkeleton().TransformToBone();
    model.GetSkeleton().CalcWorld();
    // The root's scale of 2 must still reach the parts after the skeleton has calculated its world
    // pose.
    EXPECT_EQ(model.GetShape(1).GetRenderer()->GetTransform().GetLossyScale(), (Vector3{2, 2, 2}));
}

TEST(Model, MorphTargetsChangeShapes) {
    engine::Engine engine({});
    Model model;
    model.Create(MakeCharacter(false).GetTransform(), 0);
    const Shape& face = model.GetShape(0);
    MorphTarget blink(&face, face.GetMorphIndex("blink"));
    MorphTarget unknown(&face, face.GetMorphIndex("wink"));
    // The morph targets were made before this call and hold a pointer to the shape, so they must
    // still reach the shape that the model returns afterwards.
    model.RegiseterShape(); // as when the character changes its clothes
    blink.SetWeight(80);
    EXPECT_EQ(blink.GetWeight(), 80);
    EXPECT_EQ(model.GetShape(0).GetMorphWeight(0), 80);
    // A name the mesh lacks gives a target that ignores weights and reads as 0.
    unknown.SetWeight(50);
    EXPECT_EQ(unknown.GetWeight(), 0);
    EXPECT_FALSE(MorphTarget(nullptr, 0).IsValid());
    EXPECT_EQ(MorphTarget(nullptr, 0).GetWeight(), 0);
}

TEST(Model, TurnsItsHeadToATarget) {
    engine::Engine engine({});
    Model model;
    model.Create(MakeCharacter(false).GetTransform(), 0);
    Skeleton& skeleton = model.GetSkeleton();
    SkeletalControllerLookAt look;
    look.SetSkeleton(skeleton);
    look.SetBoneNum(1);
    look.SetBone(0, *skeleton.GetBone("Head"));
    look.SetUpDir(0, Vector3::Forward());
    look.SetMaxAngle(0, 180);
    // The target is level with the head at (0, 1, 0) and equally far along x and z, so the head
    // has to turn 45 degrees, well below the limit of 180.
    look.SetTargetPosition({5, 1, 5});
    for (int frame = 0; frame < 4; ++frame) {
        // Starting each frame from the rest pose keeps one frame's turn from being added to the
        // next. The controller runs after the bones are read and before the world pose is
        // calculated, or its turn would miss that pose.
        skeleton.SetTransformTPose();
        skeleton.TransformToBone();
        look.SkeletalUpdate();
        skeleton.CalcWorld();
    }
    const Vector3 gaze = skeleton.GetWorldRotation(skeleton.GetBoneIndex("Head")) * Vector3::Forward();
    EXPECT_NEAR(gaze.x, 0.7071f, 0.01f);
    EXPECT_NEAR(gaze.z, 0.7071f, 0.01f);
}

} // namespace
} // namespace game
