/*
 * Drives an engine clip player in two ways: directly, clip by clip, or through groups that follow
 * each other. Create pairs the states of the player with the CRC-32 of their names, and Find turns
 * such a hash back into a state for the clip functions. PlayAnimGroup starts a group; from then
 * on, UpdateAnimGroup polls the enabled flag of the current clip and, once it is cleared, moves to
 * the next index or the next group. _animGroup, _nextAnimGroup and _playingAnimIndex hold that
 * progress. The queue of group IDs plays no part in it.
 */
#include "platform/animation/AnimationSystem.h"

#include "engine/animation/AnimationClip.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Hash.h"
#include "platform/animation/AnimationGroupList.h"

#include <algorithm>

namespace game {

// Copies the name, so the view has to be valid only during the call. The hash comes from the same
// function as in Clip, which is why the two can be compared.
AnimationData::AnimationData(std::shared_ptr<engine::ClipState> clipState, std::string_view name)
    : state(std::move(clipState)), stateName(name), stateNameHash(engine::Crc32(name)) {}

AnimationSystem::Clip::Clip(std::string_view name) : _hash(engine::Crc32(name)) {}

// The constructor and destructor are defined here because the header only declares
// AnimationGroupList, and std::unique_ptr needs the complete type to delete it.
AnimationSystem::AnimationSystem() = default;

AnimationSystem::~AnimationSystem() = default;

void AnimationSystem::Create(engine::SceneObject& object) {
    _animation = object.GetComponent<engine::ClipPlayer>();
    // Drops the entries of an earlier object. Without a clip player, the list stays empty.
    _animationDatas.clear();
    if (_animation)
        for (const auto& state : _animation->GetStates())
            _animationDatas.emplace_back(state, state->name);
}

// Animation groups

void AnimationSystem::ApplyAnimGroup(const engine::Asset* resource) {
    _patchAnimGroupList = std::make_unique<AnimationGroupList>();
    // If loading fails, the list is empty and searches fall through to the common groups. A group
    // that is already playing survives the replacement through its shared pointer.
    _patchAnimGroupList->Load(resource);
}

std::shared_ptr<const AnimationGroupData> AnimationSystem::SearchAnimationGroup(std::int32_t id) const {
    if (_patchAnimGroupList)
        if (auto own = _patchAnimGroupList->GetGroup(id))
            return own;
    // commonGroups must be set by the time a search gets here.
    return commonGroups->GetGroup(id);
}

void AnimationSystem::PlayAnimGroup(std::int32_t id) {
    _nextAnimGroup = SearchAnimationGroup(id);
    // Passing false switches to _nextAnimGroup even if the current group loops.
    if (_nextAnimGroup)
        PlayNextGroup(false);
}

void AnimationSystem::StopAnimGroup() {
    // Needs the group for its hash, so it comes before the reset. The queued IDs stay until
    // ForgetNextGroups.
    if (_animGroup)
        Stop(_animGroup->GetHash(_playingAnimIndex));
    _animGroup.reset();
    _nextAnimGroup.reset();
}

void AnimationSystem::ReplayAnimGroup() {
    if (_animGroup)
        Play(_animGroup->GetHash(_playingAnimIndex), 0);
}

bool AnimationSystem::IsAnimGroup(std::int32_t id) const { return _animGroup && _animGroup->id == id; }

std::int32_t AnimationSystem::GetPlayingGroupId() const { return _animGroup ? _animGroup->id : 0; }

bool AnimationSystem::IsLoop() const { return _animGroup && _animGroup->isLoop; }

bool AnimationSystem::IsNextGroup() const {
    return (_animGroup && _animGroup->nextId > 0) || !_nextGroupIdList.empty();
}

std::int32_t AnimationSystem::GetNextGroupId() {
    // The group's own successor goes first and isn't used up: with a nextId of 7 and a queue of 3
    // and 5, repeated calls return 7. Without a successor, two calls return 3 and then 5.
    if (_animGroup && _animGroup->nextId != 0)
        return _animGroup->nextId;
    if (_nextGroupIdList.empty())
        return 0;
    const std::int32_t id = _nextGroupIdList.front();
    _nextGroupIdList.pop_front();
    return id;
}

std::int32_t AnimationSystem::GetPlayCount() const {
    return _animGroup ? GetPlayCount(_animGroup->GetHash(_playingAnimIndex)) : 0;
}

void AnimationSystem::UpdateAnimGroup() {
    if (!_animGroup || _playingAnimIndex < 0)
        return;
    const engine::ClipState* state = Find(_animGroup->GetHash(_playingAnimIndex));
    // A missing clip counts as finished, so a group that doesn't loop moves on instead of waiting
    // for it.
    if (!state || !state->enabled)
        PlayNextAnimIndex();
}

void AnimationSystem::PlayNextAnimIndex() {
    if (_animGroup->isLoop && _animGroup->num <= 1)
        return; // a single looping clip restarts through its own wrap mode
    // In a group of one clip, the index goes from 0 to 1, which isn't below num, so the next group
    // follows.
    if (++_playingAnimIndex < _animGroup->num)
        PlayAnimIndex();
    else
        PlayNextGroup(_animGroup->isLoop);
}

void AnimationSystem::PlayNextGroup(bool loop) {
    if (loop) {
        _nextAnimGroup = _animGroup;
    } else {
        _animGroup = _nextAnimGroup;
        // The chain ends here: without a group, UpdateAnimGroup returns early.
        if (!_animGroup)
            return;
        // Looked up when the group starts, not when it ends, so groups loaded in between don't
        // change what follows.
        _nextAnimGroup = SearchAnimationGroup(_animGroup->nextId);
    }
    _playingAnimIndex = 0;
    PlayAnimIndex();
}

void AnimationSystem::PlayAnimIndex() {
    if (_playingAnimIndex >= _animGroup->num)
        return;
    engine::ClipState* state = Find(_animGroup->GetHash(_playingAnimIndex));
    if (!state)
        return;
    const AnimationData* current = blendFlag && blendTime > 0 ? GetCurrentPlayingAnimationData(BaseLayerId) : nullptr;
    float fade = 0;
    // With a blendTime of 0.1, a clip of 2 seconds that is at 1.95 gets a fade of 0.05, while a
    // looping one gets the full 0.1. If the current clip is still at time 0, the new one starts at
    // once.
    if (current && current->state->time > 0) {
        fade = blendTime;
        // Start to fade out a clip before its end, unless it loops.
        if (current->state->wrap == engine::AnimationWrap::Default)
            fade = std::min(current->state->GetLength() - current->state->time, fade);
    }
    if (fade > 0)
        _animation->CrossFade(*state, fade);
    else
        _animation->Play(*state);
}

// Animation clips

void AnimationSystem::AddClip(std::string_view stateName, std::shared_ptr<const engine::AnimationClip> clip) {
    // Adding can move the entries in memory, so don't keep pointers from GetData across this call.
    if (_animation)
        _animationDatas.emplace_back(_animation->AddClip(stateName, std::move(clip)), stateName);
}

void AnimationSystem::AddClip(const std::shared_ptr<const engine::Asset>& resource) {
    // Assets of another type, and null, fail the cast and are ignored.
    if (auto clip = std::dynamic_pointer_cast<const engine::AnimationClip>(resource))
        AddClip(clip->name, clip);
}

void AnimationSystem::RemoveClip(std::uint32_t hash) {
    const auto found = std::find_if(_animationDatas.begin(), _animationDatas.end(),
                                    [=](const AnimationData& data) { return data.stateNameHash == hash; });
    if (found == _animationDatas.end())
        return;
    // Must precede the erase, which destroys the name. Erasing also shifts the indexes that
    // GetClipName takes.
    if (_animation)
        _animation->RemoveClip(found->stateName);
    _animationDatas.erase(found);
}

void AnimationSystem::RemoveClip(std::string_view name) { RemoveClip(engine::Crc32(name)); }

std::int32_t AnimationSystem::GetClipCount() const {
    return _animation ? static_cast<std::int32_t>(_animation->GetStates().size()) : 0;
}

bool AnimationSystem::IsPlaying() const { return _animation && _animation->IsPlaying(); }

void AnimationSystem::SetCullingType(AnimationCullingMode mode) {
    if (_animation)
        _animation->culling =
            mode == AnimationCullingMode::CullCompletely ? engine::ClipCulling::WhenSeen : engine::ClipCulling::Always;
}

// If several states of the layer are enabled, the one added first wins, which isn't necessarily
// the one started last.
const AnimationData* AnimationSystem::GetCurrentPlayingAnimationData(std::int32_t layer) const {
    for (const AnimationData& data : _animationDatas)
        if (data.state->layer == layer && data.state->enabled)
            return &data;
    return nullptr;
}

std::string AnimationSystem::GetCurrentPlayingAnimationName(std::int32_t layer) const {
    const AnimationData* data = GetCurrentPlayingAnimationData(layer);
    return data ? data->stateName : std::string();
}

const AnimationData* AnimationSystem::GetData(std::uint32_t hash) const {
    for (const AnimationData& data : _animationDatas)
        if (data.stateNameHash == hash)
            return &data;
    return nullptr;
}

const AnimationData* AnimationSystem::GetData(std::string_view name) const { return GetData(engine::Crc32(name)); }

// Checks the player too, so a caller that gets a state can use _animation without a check of its
// own.
engine::ClipState* AnimationSystem::Find(std::uint32_t hash) const {
    const AnimationData* data = _animation ? GetData(hash) : nullptr;
    return data ? data->state.get() : nullptr;
}

void AnimationSystem::Play(Clip clip) {
    if (engine::ClipState* state = Find(clip))
        _animation->Play(*state);
}

void AnimationSystem::Play(Clip clip, float normalizedTime) {
    if (engine::ClipState* state = Find(clip)) {
        // Set first so that playback begins there: 0 is the start of the clip, 0.5 its middle.
        state->SetNormalizedTime(normalizedTime);
        _animation->Play(*state);
    }
}

void AnimationSystem::Rewind(Clip clip) {
    if (engine::ClipState* state = Find(clip))
        _animation->Rewind(*state);
}

void AnimationSystem::Stop(Clip clip) {
    if (engine::ClipState* state = Find(clip))
        _animation->Stop(*state);
}

// Playing means enabled, the same test that moves a group on. Disabling the clip of a group with
// SetEnabled therefore counts as its end.
bool AnimationSystem::IsPlaying(Clip clip) const { return IsEnabled(clip); }

void AnimationSystem::Blend(Clip clip) {
    if (engine::ClipState* state = Find(clip))
        _animation->Blend(*state, 1, 0.3f);
}

void AnimationSystem::CrossFade(Clip clip, float fadeLength) {
    if (engine::ClipState* state = Find(clip))
        _animation->CrossFade(*state, fadeLength);
}

void AnimationSystem::SetEnabled(Clip clip, bool enabled) {
    if (engine::ClipState* state = Find(clip))
        state->enabled = enabled;
}

bool AnimationSystem::IsEnabled(Clip clip) const {
    const engine::ClipState* state = Find(clip);
    return state && state->enabled;
}

float AnimationSystem::GetLength(Clip clip) const {
    const engine::ClipState* state = Find(clip);
    return state ? state->GetLength() : 0;
}

void AnimationSystem::SetTime(Clip clip, float seconds) {
    if (engine::ClipState* state = Find(clip))
        state->time = seconds;
}

float AnimationSystem::GetTime(Clip clip) const {
    const engine::ClipState* state = Find(clip);
    return state ? state->time : 0;
}

float AnimationSystem::GetNormalizedTime(Clip clip) const {
    const engine::ClipState* state = Find(clip);
    return state ? state->GetNormalizedTime() : 0;
}

void AnimationSystem::SetSpeed(Clip clip, float speed) {
    if (engine::ClipState* state = Find(clip))
        state->speed = speed;
}

float AnimationSystem::GetSpeed(Clip clip) const {
    const engine::ClipState* state = Find(clip);
    return state ? state->speed : 0;
}

void AnimationSystem::SetWeight(Clip clip, float weight) {
    if (engine::ClipState* state = Find(clip))
        state->SetWeight(weight);
}

float AnimationSystem::GetWeight(Clip clip) const {
    const engine::ClipState* state = Find(clip);
    return state ? state->GetWeight() : 0;
}

void AnimationSystem::SetLayer(Clip clip, std::int32_t layer) {
    if (engine::ClipState* state = Find(clip))
        state->layer = layer;
}

std::int32_t AnimationSystem::GetLayer(Clip clip) const {
    const engine::ClipState* state = Find(clip);
    return state ? state->layer : 0;
}

void AnimationSystem::SetLoop(Clip clip, bool loop) {
    // Default also makes PlayAnimIndex limit a fade to the clip's remaining time. IsLoop reports
    // every other mode as looping, not just Loop.
    if (engine::ClipState* state = Find(clip))
        state->wrap = loop ? engine::AnimationWrap::Loop : engine::AnimationWrap::Default;
}

bool AnimationSystem::IsLoop(Clip clip) const {
    const engine::ClipState* state = Find(clip);
    return state && state->wrap != engine::AnimationWrap::Default;
}

void AnimationSystem::SetBlendMode(Clip clip, engine::ClipBlend mode) {
    if (engine::ClipState* state = Find(clip))
        state->blend = mode;
}

engine::ClipBlend AnimationSystem::GetBlendMode(Clip clip) const {
    const engine::ClipState* state = Find(clip);
    return state ? state->blend : engine::ClipBlend::Blend;
}

std::int32_t AnimationSystem::GetPlayCount(Clip clip) const {
    // Cuts off the fraction: a normalized time of 2.7 means 2 complete plays.
    return static_cast<std::int32_t>(GetNormalizedTime(clip));
}

} // namespace game
