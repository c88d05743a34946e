#pragma once

#include "engine/animation/ClipPlayer.h"
#include "engine/scene/Object.h"

#include <cstdint>
#include <deque>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {
class AnimationClip;
class Asset;
} // namespace engine

namespace game {

struct AnimationGroupData;
class AnimationGroupList;

// An animation clip that was added to a model.
struct AnimationData {
    AnimationData(std::shared_ptr<engine::ClipState> clipState, std::string_view name);

    std::shared_ptr<engine::ClipState> state;
    std::string stateName;
    std::uint32_t stateNameHash;
};

enum class AnimationCullingMode { AlwaysAnimate = 0, CullCompletely = 1 };

// Plays the animations of a model: by group ID, where groups chain and cross-fade, or by clip. Clips are identified by
// name or by its hash; for missing clips, setters have no effect and getters return 0. The model updates it once a
// frame before the engine animates. Without a clip player on its object, it has no effect.
class AnimationSystem {
public:
    static constexpr std::int32_t BaseLayerId = 0;
    static constexpr float DefaultFadeDuration = 0.1f;
    inline static const AnimationGroupList* commonGroups = nullptr; // groups shared by all characters

    AnimationSystem();
    ~AnimationSystem();

    void Create(engine::SceneObject& object);
    void Destroy() {}
    void Update() { UpdateAnimGroup(); }

    // Loads the character's own groups, which take precedence over `commonGroups`.
    void ApplyAnimGroup(const engine::Asset* resource);
    std::shared_ptr<const AnimationGroupData> SearchAnimationGroup(std::int32_t id) const;

    void PlayAnimGroup(std::int32_t id); // if the ID is unknown, the current group continues, but no group follows it
    void StopAnimGroup();
    void ReplayAnimGroup();
    bool IsAnimGroup(std::int32_t id) const;
    std::int32_t GetPlayingGroupId() const;
    const AnimationGroupData* GetPlayingGroup() const { return _animGroup.get(); }
    bool IsLoop() const;
    // A queue of group IDs. This class only stores it; the caller reads and plays them.
    void AddNextGroupId(std::int32_t id) { _nextGroupIdList.push_back(id); }
    bool IsNextGroup() const;
    std::int32_t GetNextGroupId();
    void ForgetNextGroups() { _nextGroupIdList.clear(); }
    std::int32_t GetPlayCount() const; // how often the group's clip has played completely

    void AddClip(std::string_view stateName, std::shared_ptr<const engine::AnimationClip> clip);
    void AddClip(const std::shared_ptr<const engine::Asset>& resource);
    void RemoveClip(std::uint32_t hash);
    void RemoveClip(std::string_view name);
    std::int32_t GetClipCount() const;
    const std::string& GetClipName(std::int32_t index) const { return _animationDatas[index].stateName; }
    bool IsPlaying() const;
    void SetCullingType(AnimationCullingMode mode);
    const AnimationData* GetCurrentPlayingAnimationData(std::int32_t layer) const;
    std::string GetCurrentPlayingAnimationName(std::int32_t layer) const;
    const AnimationData* GetData(std::uint32_t hash) const;
    const AnimationData* GetData(std::string_view name) const;

    // Identifies a clip by its hash or its name.
    class Clip {
    public:
        Clip(std::uint32_t hash) : _hash(hash) {}
        Clip(std::string_view name);
        Clip(const char* name) : Clip(std::string_view(name)) {}
        Clip(const std::string& name) : Clip(std::string_view(name)) {}
        operator std::uint32_t() const { return _hash; }

    private:
        std::uint32_t _hash;
    };
    void Play(Clip clip);
    void Play(Clip clip, float normalizedTime);
    void Rewind(Clip clip);
    void Stop(Clip clip);
    bool IsPlaying(Clip clip) const;
    void Blend(Clip clip);
    void CrossFade(Clip clip, float fadeLength);
    void CrossFade(std::string_view name) { CrossFade(name, blendTime); }
    void SetEnabled(Clip clip, bool enabled);
    bool IsEnabled(Clip clip) const;
    float GetLength(Clip clip) const;
    void SetTime(Clip clip, float seconds);
    float GetTime(Clip clip) const;
    float GetNormalizedTime(Clip clip) const;
    void SetSpeed(Clip clip, float speed);
    float GetSpeed(Clip clip) const;
    void SetWeight(Clip clip, float weight);
    float GetWeight(Clip clip) const;
    void SetLayer(Clip clip, std::int32_t layer);
    std::int32_t GetLayer(Clip clip) const;
    void SetLoop(Clip clip, bool loop);
    bool IsLoop(Clip clip) const;
    void SetBlendMode(Clip clip, engine::ClipBlend mode);
    engine::ClipBlend GetBlendMode(Clip clip) const;
    std::int32_t GetPlayCount(Clip clip) const;

    bool blendFlag = true;                 // whether to cross-fade between groups
    float blendTime = DefaultFadeDuration; // duration of the cross-fade in seconds

private:
    engine::ClipState* Find(std::uint32_t hash) const;
    void UpdateAnimGroup();
    void PlayNextAnimIndex();
    void PlayNextGroup(bool loop);
    void PlayAnimIndex();

    engine::Ref<engine::ClipPlayer> _animation;
    std::vector<AnimationData> _animationDatas;
    std::shared_ptr<const AnimationGroupData> _animGroup;
    std::shared_ptr<const AnimationGroupData> _nextAnimGroup;
    std::unique_ptr<AnimationGroupList> _patchAnimGroupList;
    std::int32_t _playingAnimIndex = -1;
    std::deque<std::int32_t> _nextGroupIdList;
};

} // namespace game
