/*
 * Measures the work per frame for animated characters, without rendering. A generated clip, a
 * generated physics file and a hierarchy of scene objects are tied together by bone names, so all
 * three get them from one function. Every frame first resets and animates all characters and then
 * takes each skeleton through look-at, hair and the final world calculation. The clip and the
 * physics data are made once for all, while each character has its own model and controllers.
 */
#include "AllocationCount.h"
#include "engine/animation/Animations.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/app/Time.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "platform/model/Model.h"
#include "platform/skeleton/Bone.h"
#include "platform/skeleton/PhysicsBoneController.h"
#include "platform/skeleton/PhysicsBoneFile.h"
#include "platform/skeleton/SkeletalControllerLookAt.h"

#include <chrono>
#include <cmath>
#include <deque>
#include <string>

#include <benchmark/benchmark.h>

namespace game {
namespace {

// The chain length must divide both the spring bones and the 50 bones before them, so that the
// physics chains start where those of the skeleton do.
constexpr int kBones = 80, kSpringBones = 30, kChain = 5;

std::string GetBenchBone(int bone) { return "Bone" + std::to_string(bone); }

// All bones rotate, with 30 keyframes per second. Bones are matched by the last name of their path.
std::shared_ptr<engine::AnimationClip> MakeBenchMotion() {
    auto clip = std::make_shared<engine::AnimationClip>();
    clip->length = 1;
    clip->wrap = engine::AnimationWrap::Loop;
    for (int bone = 0; bone < kBones; ++bone) {
        engine::AnimationTrack track;
        track.path = GetBenchBone(bone);
        track.target = engine::TrackTarget::Rotation;
        track.width = 4;
        // Makes 31 keys, as the last one lies at the end of the clip, 30 / 30 = 1.
        for (int key = 0; key <= 30; ++key) {
            const engine::Quaternion turn = engine::Quaternion::Euler({std::sin(static_cast<float>(key)) * 10, 0, 0});
            track.times.push_back(static_cast<float>(key) / 30);
            track.values.insert(track.values.end(), {turn.x, turn.y, turn.z, turn.w});
        }
        clip->tracks.push_back(std::move(track));
    }
    return clip;
}

// Writes physics chains for hair and a skirt on the last bones.
std::vector<std::uint8_t> MakeBenchHair() {
    std::vector<ParticleRecord> particles;
    // Every fifth particle starts a chain with -1; the others name the previous particle as their
    // parent. Particle 7 is Bone57 with parent 6, and particle 10 is Bone60 with none.
    for (int i = 0; i < kSpringBones; ++i)
        particles.push_back({GetBenchBone(kBones - kSpringBones + i), i % kChain == 0 ? -1 : i - 1, 0.1f});
    return WritePhysicsBones(particles, {{GetBenchBone(1), {0, 0, 0}, 0.1f, 0.2f}});
}

struct BenchCharacter {
    BenchCharacter(const std::shared_ptr<engine::AnimationClip>& motion, const std::vector<std::uint8_t>& hairFile) {
        engine::SceneObject& object = engine::SceneObject::Create("Character");
        engine::SceneObject::Create("Base", &object.GetTransform());
        engine::Transform* const root = &engine::SceneObject::Create("Root", &object.GetTransform()).GetTransform();
        engine::Transform* parent = root;
        for (int bone = 0; bone < kBones; ++bone) {
            // Makes 16 chains of five below the root: Bone5 hangs from the root, Bone6 from Bone5.
            if (bone % kChain == 0)
                parent = root;
            parent = &engine::SceneObject::Create(GetBenchBone(bone), parent).GetTransform();
            parent->SetLocalPosition({0, 0.1f, 0});
        }
        object.AddComponent<engine::ClipPlayer>().AddClip("walk", motion);
        model.Create(object.GetTransform(), 0);
        model.GetAnimation().Play("walk");
        hair.SetSkeleton(model.GetSkeleton());
        hair.LoadBinary(hairFile);
        look.SetSkeleton(model.GetSkeleton());
        look.SetBoneNum(2);
        for (int i = 0; i < 2; ++i) {
            look.SetBone(i, model.GetSkeleton().GetBone(i + 1));
            look.SetMaxAngle(i, 30);
            look.SetUpDir(i, engine::Vector3::Up());
        }
        look.SetTargetPosition({3, 2, 1});
    }

    // Declared first and so destroyed last, after the two controllers that were given its
    // skeleton.
    Model model;
    PhysicsBoneController hair;
    SkeletalControllerLookAt look;
};

// One frame of characters with 80 bones, of which 30 are simulated: animation, skeleton, look-at and physics on one
// core. The percentage is that of a 60 Hz frame.
void UpdateCharacters(benchmark::State& state) {
    engine::SceneTree::Initialize();
    engine::Time::Reset(false);
    const auto motion = MakeBenchMotion();
    const std::vector<std::uint8_t> hairFile = MakeBenchHair();
    // A deque doesn't move its elements when it grows at the end, so a character stays at the
    // address where its controllers were set up.
    std::deque<BenchCharacter> characters;
    for (int i = 0; i < state.range(0); ++i)
        characters.emplace_back(motion, hairFile);
    const auto update = [&] {
        // A fixed step, whatever the real time, so that each pass simulates the same span.
        engine::Time::Begin(1 / 60.f);
        for (BenchCharacter& character : characters) {
            character.model.GetAnimation().Update();
            character.model.GetSkeleton().SetTransformTPose();
        }
        // Runs once for all characters, which is why they are looped over twice. The reset has to
        // precede it, or it would overwrite the animated pose.
        engine::Animations::Evaluate(engine::Time::GetDelta());
        for (BenchCharacter& character : characters) {
            character.model.GetSkeleton().TransformToBone();
            character.look.SkeletalUpdate();
            character.hair.AddForce({1, 0, 0});
            character.hair.SkeletalUpdate();
            character.model.GetSkeleton().CalcWorld();
        }
    };
    // Keeps the work of the first frame out of the figures.
    update();
    const std::int64_t allocations = GetAllocationCount();
    const auto begin = std::chrono::steady_clock::now();
    for (auto _ : state)
        update();
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(GetAllocationCount() - allocations), benchmark::Counter::kAvgIterations);
    const std::chrono::duration<double> elapsed = std::chrono::steady_clock::now() - begin;
    // If a frame takes 2 ms, this gives 0.002 * 60 * 100 = 12 percent.
    state.counters["percent"] = elapsed.count() / static_cast<double>(state.iterations()) * 60 * 100;
    // Left to the end of the function, the characters would be destroyed only after the scene tree
    // is terminated.
    characters.clear();
    engine::SceneTree::Terminate();
}
BENCHMARK(UpdateCharacters)->Arg(15)->Arg(30)->Arg(60)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace game
