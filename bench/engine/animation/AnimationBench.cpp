/*
 * Times the evaluation of looping clips on a crowd of characters. MakeMotion builds clips whose
 * track paths name the bones, and AnimateCrowd creates objects under the same names, adds a clip
 * player to each character and blends the requested number of clips. The scene tree is set up and
 * torn down within the function, because the benchmark library may call it several times while it
 * looks for an iteration count.
 */
#include "engine/animation/ClipPlayer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"

#include <cmath>

#include <benchmark/benchmark.h>

namespace engine {
namespace {

constexpr int boneCount = 80;

std::string GetBoneName(int bone) { return "Bone" + std::to_string(bone); }

// Every bone rotates and moves, with 30 keyframes per second.
std::shared_ptr<AnimationClip> MakeMotion(float phase) {
    auto clip = std::make_shared<AnimationClip>();
    clip->length = 1;
    clip->wrap = AnimationWrap::Loop;
    for (int bone = 0; bone < boneCount; ++bone) {
        AnimationTrack move, turn;
        // The path must match the objects in AnimateCrowd, where the bones are direct children of
        // Root. A renamed or nested bone would no longer fit its track.
        move.path = turn.path = "Root/" + GetBoneName(bone);
        turn.target = TrackTarget::Rotation;
        turn.width = 4;
        // Both ends count, so 31 keys cover the times from 0 to 1, the full length of the clip.
        for (int key = 0; key <= 30; ++key) {
            const float angle = std::sin(phase + static_cast<float>(key + bone)) * 10;
            const Quaternion q = Quaternion::Euler({angle, angle * 2, 0});
            move.times.push_back(static_cast<float>(key) / 30);
            move.values.insert(move.values.end(), {0, angle, 0});
            turn.values.insert(turn.values.end(), {q.x, q.y, q.z, q.w});
        }
        // The times are copied before the move track is moved into the clip below.
        turn.times = move.times;
        clip->tracks.push_back(std::move(turn));
        clip->tracks.push_back(std::move(move));
    }
    return clip;
}

// One frame of 60 characters with 80 bones each. The argument is the number of clips that each of them blends.
void AnimateCrowd(benchmark::State& state) {
    SceneTree::Initialize();
    const std::shared_ptr<AnimationClip> clips[] = {MakeMotion(0), MakeMotion(1)};
    for (int i = 0; i < 60; ++i) {
        SceneObject& character = SceneObject::Create("character");
        Transform* parent = &SceneObject::Create("Root", &character.GetTransform()).GetTransform();
        for (int bone = 0; bone < boneCount; ++bone)
            SceneObject::Create(GetBoneName(bone), parent);
        ClipPlayer& player = character.AddComponent<ClipPlayer>();
        for (int j = 0; j < state.range(0); ++j) {
            const auto playing = player.AddClip(std::to_string(j), clips[j]);
            player.Blend(*playing, 0.5f, 0);
            // Characters start between 0 and 59/60 of a second into the clip, so they don't all
            // sample the same keys.
            playing->time = static_cast<float>(i) / 60;
        }
    }
    Animations::Evaluate(0.01f); // the first frame looks up the bones
    for (auto _ : state)
        Animations::Evaluate(1.f / 60);
    SceneTree::Terminate();
}
BENCHMARK(AnimateCrowd)->Arg(1)->Arg(2)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace engine
