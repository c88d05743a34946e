/*
 * Poses a crowd of walking, armed players from the sample bundle and reports the time and the
 * allocations per frame. BenchCrowd opens the bundle, builds each player from a template, body
 * meshes, a walk clip and a sword, and keeps the models in one list. Its Update then drives that
 * list through a frame in the order of clock, first model pass, animation and late model pass.
 * PoseModels supplies the engine and the material setup that the crowd needs before it is built.
 */
#include "AllocationCount.h"
#include "character/custom/HumanCustom.h"
#include "character/model/ModelObject.h"
#include "core/const/EquipmentTypes.h"
#include "data/master/avatar/MasterAvatarEffectData.h"
#include "engine/animation/Animations.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/app/Engine.h"
#include "engine/app/Paths.h"
#include "engine/app/Time.h"
#include "engine/assets/AssetBundle.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "platform/material/MaterialPropertyEditor.h"

#include <deque>
#include <stdexcept>

#include <benchmark/benchmark.h>

namespace game {
namespace {

class BenchCrowd {
public:
    BenchCrowd() {
        // The bundle is opened by its member initializer, which runs before this body, so a failed
        // open is caught before AddPlayer uses the pointer.
        if (!_bundle)
            throw std::runtime_error("The sample world is missing");
    }

    // A player of the sample world who walks, with a sword that has an effect.
    void AddPlayer() {
        ModelObject& player = Make("models/pc/hf_1_skeleton/hf_1_skeleton");
        player.GetObject().AddComponent<engine::ClipPlayer>();
        player.Create(ModelType::Human);
        // A deque keeps references to its elements valid when it grows at the end, so customs that
        // were set up earlier stay in place as players are added.
        HumanCustom& custom = _customs.emplace_back();
        custom.Init(player);
        for (const auto& [type, name] : {std::pair{BodyPartsType::Face, "models/pc/face_1/face_1"},
                                         {BodyPartsType::Hair, "models/pc/hair_1/hair_1"},
                                         {BodyPartsType::BackHair, "models/pc/backhair_1/backhair_1"},
                                         {BodyPartsType::Top, "models/pc/top_1/top_1"},
                                         {BodyPartsType::Bottom, "models/pc/bottom_1/bottom_1"}})
            custom.ChangeMesh(type, _bundle->Load(name).get());
        player.GetAnimation().AddClip(_bundle->Load("animations/walk"));
        player.GetAnimation().Play("walk");
        player.SetLookAtIKEnabled(true);
        player.SetLookAtIKPosition({0, 1, 100});

        ModelObject& sword = Make("models/equip/sword_1/sword_1");
        sword.Create(ModelType::Accessory);
        constexpr auto drawn = ModelWeaponData::AttachType::BattleDraw;
        player.SetWeaponData(0, drawn, {}, {}, engine::Vector3::One(), EquipmentBoneType::Weapon, "");
        // The slot and attach type match those given to SetWeaponData just above.
        player.SetWeapon(0, drawn, &sword);
        AvatarAttachmentEffectElemData glow;
        glow.scale = engine::Vector3::One();
        sword.CreateAttachmentEffect(nullptr, glow, player);
        // Each player precedes its sword, so both passes of Update reach the holder before the
        // held model.
        _models.insert(_models.end(), {&player, &sword});
    }

    void Update() {
        engine::Time::Begin(1 / 60.f);
        for (ModelObject* model : _models)
            model->PostUpdate();
        // Evaluation stands between the two passes, so the late pass runs on this frame's pose.
        // The delta is the one that Begin has just set.
        engine::Animations::Evaluate(engine::Time::GetDelta());
        for (ModelObject* model : _models)
            model->BehaviourLateUpdate();
    }

private:
    ModelObject& Make(const char* name) {
        const auto original = std::dynamic_pointer_cast<const engine::Template>(_bundle->Load(name));
        return engine::SceneObject::Instantiate(*original).AddComponent<ModelObject>();
    }

    std::shared_ptr<engine::AssetBundle> _bundle =
        engine::AssetBundle::Open(engine::Paths::GetData() + "/../bundles/demo.bundle");
    std::deque<HumanCustom> _customs;
    std::vector<ModelObject*> _models;
};

// Times how long one frame takes to pose a crowd and its equipment, without rendering.
void PoseModels(benchmark::State& state) {
    // Declared before the crowd, the engine is destroyed after it.
    engine::Engine engine({});
    MaterialPropertyEditor::Initialize();
    BenchCrowd crowd;
    for (int i = 0; i < state.range(0); ++i)
        crowd.AddPlayer();
    // One frame runs before counting, which keeps the allocations of the first update out of the
    // average.
    crowd.Update();
    const std::int64_t before = GetAllocationCount();
    for (auto _ : state)
        crowd.Update();
    state.counters["allocations"] =
        static_cast<double>(GetAllocationCount() - before) / static_cast<double>(state.iterations());
    MaterialPropertyEditor::Terminate();
}
// With 60 players and a sword for each, a frame updates 120 models.
BENCHMARK(PoseModels)->Arg(60)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace game
