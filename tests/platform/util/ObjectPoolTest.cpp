/*
 * Checks in which order a pool hands out returned objects, and which objects it destroys. The
 * fixture runs an engine and registers an entry point, whose object becomes the parent of returned
 * objects.
 */
#include "engine/app/Driver.h"
#include "engine/app/Engine.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "platform/Hardware.h"
#include "platform/util/PrefabObjectPool.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using engine::SceneObject;

class EntryPoint final : public engine::Component {};

class PooledObjects : public testing::Test {
protected:
    PooledObjects() {
        SceneObject& root = SceneObject::Create("Root");
        root.GetTransform().SetPosition({5, 0, 0});
        Hardware::Initialize({&root.AddComponent<EntryPoint>()});
    }
    ~PooledObjects() override { Hardware::Terminate(); }

    // Declared before the pool, so the engine starts first and outlives it.
    engine::Engine engine{{}};
    PrefabObjectPool pool{std::make_shared<engine::Template>("Arrow")};
};

TEST_F(PooledObjects, LastReturnedIsReusedFirst) {
    SceneObject &first = pool.GetObject(), &second = pool.GetObject();
    EXPECT_EQ(first.name, "Arrow");
    first.GetTransform().SetLocalPosition({1, 2, 3});
    // The first object goes back last and is therefore handed out first. The third request finds
    // the pool empty and gets a new object.
    pool.ReturnObject(second);
    pool.ReturnObject(first);
    EXPECT_FALSE(first.IsActive());
    EXPECT_EQ(first.GetTransform().GetParent(), &Hardware::GetEntryPoint()->GetTransform());

    EXPECT_EQ(&pool.GetObject(), &first);
    EXPECT_TRUE(first.IsActive());
    // The root is at x = 5, so this also shows that its position isn't added to that of a reused
    // object.
    EXPECT_EQ(first.GetTransform().GetPosition(), (engine::Vector3{1, 2, 3}));
    EXPECT_EQ(&pool.GetObject(), &second);
    EXPECT_NE(&pool.GetObject(), &second);
}

TEST_F(PooledObjects, OnlyReturnedObjectsAreDestroyedWithThePool) {
    const engine::Ref<SceneObject> out = pool.GetObject(), in = pool.GetObject(), gone = pool.GetObject();
    pool.ReturnObject(*in);
    pool.ReturnObject(*gone);
    // Destroyed while the pool still lists it, which Destroy must cope with.
    gone->DestroyImmediate();
    pool.Destroy();
    EXPECT_TRUE(out);
    EXPECT_FALSE(in);
    // The pool can still be used after Destroy.
    EXPECT_NE(&pool.GetObject(), out.Get());
}

} // namespace
} // namespace game
