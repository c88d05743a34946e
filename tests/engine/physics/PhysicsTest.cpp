/*
 * Checks sphere casts against wall meshes: which wall is hit, how far away, and whether the
 * colliders keep up with their scene objects. The fixture makes a new engine for each test,
 * AddWall fills the scene, and Cast reduces the result to a distance.
 */
#include "engine/app/Engine.h"
#include "engine/graphics/Mesh.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

class PhysicsTest : public testing::Test {
protected:
    // A square of 10 x 10 that faces the origin.
    SceneObject& AddWall(Vector3 position, int layer) {
        MeshData data;
        data.positions = {{-5, -5, 0}, {-5, 5, 0}, {5, 5, 0}, {5, -5, 0}};
        data.indices = {0, 1, 2, 0, 2, 3};
        SceneObject& wall = SceneObject::Create("Wall");
        wall.SetLayer(layer);
        wall.GetTransform().SetLocalPosition(position);
        wall.AddComponent<MeshCollider>(std::make_shared<CollisionMesh>(data));
        return wall;
    }
    static float Cast(Vector3 direction, std::uint32_t layers = ~0u) {
        // The distance is how far the centre travels, so a wall at z = 3 is hit at 3 - 0.15 =
        // 2.85. A miss gives -1, which no real distance can be.
        const auto hit = Physics::SphereCast({0.3f, 0.2f, 0}, 0.15f, direction, 8, layers);
        return hit ? hit->distance : -1;
    }

    Engine engine{{}};
};

TEST_F(PhysicsTest, SphereCastHitsTheNearestColliderOfItsLayers) {
    AddWall({0, 0, 4}, 9);
    AddWall({0, 0, 3}, 31);
    EXPECT_NEAR(Cast({0, 0, 1}), 2.85f, 0.002f);
    // The mask leaves out the nearer wall on layer 31, and the length of the direction does not
    // scale the distance.
    EXPECT_NEAR(Cast({0, 0, 2}, 1u << 9), 3.85f, 0.002f);
    EXPECT_EQ(Cast({0, 0, 1}, 1u << 8), -1);
    EXPECT_EQ(Cast({0, 0, -1}), -1);
    EXPECT_NEAR(Physics::SphereCast({}, 0.15f, {0, 0, 1}, 8, ~0u)->normal.z, -1, 0.001f);
}

TEST_F(PhysicsTest, CollidersFollowTheirObjects) {
    SceneObject& wall = AddWall({0, 0, 4}, 9);
    EXPECT_NEAR(Cast({0, 0, 1}), 3.85f, 0.002f);
    wall.GetTransform().SetLocalPosition({-7, 0, 0});
    wall.GetTransform().SetLocalEulerAngles({0, 90, 0});
    // The move is checked after a frame has run, whereas SetActive and DestroyImmediate below must
    // work without one.
    engine.Advance(0.1f);
    EXPECT_EQ(Cast({0, 0, 1}), -1);
    // The cast starts at x = 0.3, so the distance is 0.3 + 7 - 0.15.
    EXPECT_NEAR(Cast({-1, 0, 0}), 7.15f, 0.002f);
    wall.SetActive(false);
    EXPECT_EQ(Cast({-1, 0, 0}), -1);
    wall.SetActive(true);
    EXPECT_NEAR(Cast({-1, 0, 0}), 7.15f, 0.002f);
    wall.DestroyImmediate();
    EXPECT_EQ(Cast({-1, 0, 0}), -1);
}

} // namespace
} // namespace engine
