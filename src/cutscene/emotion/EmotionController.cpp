/*
 * Runs timed scripts that play effects and sounds along with characters' emotion animations.
 * StartScript turns a script into an EmotionTarget with a list of commands and loads their
 * resources. Update then advances each target's clock, and Fire executes the commands whose time
 * has come. Emotions and action events are kept in separate lists, so a character can run one of
 * each. Effects belong either to their target, and end with it, or to _freeEffects, and play to
 * their end; BehaviourLateUpdate moves those that follow a bone.
 */
#include "cutscene/emotion/EmotionController.h"

#include "app/GameMain.h"
#include "app/GlobalData.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "character/skill/SkillScriptUtil.h"
#include "core/asset/IResource.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"
#include "data/master/social/MasterEmotionData.h"
#include "data/master/social/MasterEmotionScriptData.h"
#include "data/player/SaveData.h"
#include "engine/scene/Template.h"
#include "engine/scene/Transform.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"

#include <algorithm>
#include <utility>

namespace game {

// A running effect, which may follow a character.
struct EmotionEffect {
    engine::Ref<IEffect> effect;
    std::int32_t number = 0;
    // The effect follows the position of `bone` and the rotation of `constraint`. If they are null, it doesn't move.
    engine::Ref<engine::Transform> bone = nullptr, constraint = nullptr;
    SkillScriptUtil::LocalTransform place = {};

    // An effect that is null counts as finished, so DestroyFinished removes its entry.
    bool IsFinished() const { return !effect || effect->IsFinished(); }
    void Follow() const {
        if (effect && bone && constraint)
            SkillScriptUtil::FollowEffectForOrientConstraintAllAxis(effect->GetTransform(), *bone, place, *constraint);
    }
};

// The emotion script that a character is running.
struct EmotionTarget {
    // StartScript fills this with designated initializers, which must follow the order of the
    // members.
    struct Command {
        EmotionScriptExecuteType type;
        float time = 0;
        // The following members are only used by commands that play an effect.
        std::shared_ptr<IResource> resource = nullptr;
        SkillBoneId bone{};
        SkillScriptUtil::LocalTransform place = {};
        float scale = 1;
        std::int32_t effectNo = 0; // 0: plays again in each loop; otherwise only once
        // Set only when the effect is really created, so a command whose resource wasn't ready
        // gets another chance in the next loop.
        bool hasPlayed = false;
        // The following members are only used by commands that play a sound.
        std::int32_t seId = 0;
        float delay = 0;
    };

    std::int32_t characterId;
    std::vector<Command> commands = {};
    std::vector<EmotionEffect> effects = {}; // effects with an `effectNo` other than 0, destroyed when the emotion ends
    // `time` is when the script ends. A `loopEndTime` of 0 means that there is no loop, or that it
    // has been left.
    float currentTime = 0, time = 0, loopStartTime = 0, loopEndTime = 0;

    // A copy would destroy the same effects again, so targets are held by unique_ptr and not
    // copied once they have effects. The temporary in StartScript is still empty.
    ~EmotionTarget() {
        for (const EmotionEffect& each : effects)
            EffectManager::DestroyEffect(each.effect.Get());
    }
};

namespace {

// The predicate destroys the effect just before its entry is erased, since an EmotionEffect
// doesn't do that itself.
void DestroyFinished(std::vector<EmotionEffect>& effects) {
    std::erase_if(effects, [](const EmotionEffect& each) {
        if (!each.IsFinished())
            return false;
        EffectManager::DestroyEffect(each.effect.Get());
        return true;
    });
}

// StartScript replaces a character's old target, so each list has at most one for a character and
// the first match is enough.
auto FindTarget(auto& targets, const Character& character) {
    return std::ranges::find(targets, character.NetworkId(), &EmotionTarget::characterId);
}

template <class T>
T GetArgument(const EmotionScriptExecuteData& execute, std::int32_t index) {
    T value{};
    EmotionScriptData::FromStack(execute, value, index);
    return value;
}

// Reads three consecutive arguments: index 3 gives arguments 3, 4 and 5.
engine::Vector3 GetVector(const EmotionScriptExecuteData& execute, std::int32_t index) {
    return {GetArgument<float>(execute, index), GetArgument<float>(execute, index + 1),
            GetArgument<float>(execute, index + 2)};
}

} // namespace

// The constructor and destructor are defined here because the unique_ptrs in the target lists need
// the complete EmotionTarget to delete it.
EmotionController::EmotionController() = default;
EmotionController::~EmotionController() { Destroy(); }

void EmotionController::StartEmotion(Character& character, const EmotionData& emotion,
                                     const MasterEmotionScriptData& scripts) {
    // If the character doesn't play the emotion, a script that is already running for it goes on
    // undisturbed.
    if (character.PlayEmotion(emotion.animGroupId))
        StartScript(_emotions, character, emotion.emotionScriptId, scripts);
}

void EmotionController::StartActionEventEmotion(Character& character, std::int32_t groupId,
                                                std::int32_t emotionScriptId, const MasterEmotionScriptData& scripts) {
    character.PlayActionEventEmotion(groupId);
    StartScript(_actionEvents, character, emotionScriptId, scripts);
}

// Lets the character's script leave its loop and run to its end.
void EmotionController::EndActionEventEmotion(Character& character, std::int32_t groupId) {
    character.PlayActionEventEmotion(groupId);
    const auto target = FindTarget(_actionEvents, character);
    // Jumps to the end of the loop and clears it, so that UpdateTargets doesn't wrap again. With a
    // loop from 2 to 5 and the clock at 3, the script continues at 5: commands between 3 and 5 are
    // left out, and one at exactly 5 is the first to fire.
    if (target != _actionEvents.end() && (*target)->loopEndTime > 0)
        (*target)->currentTime = std::exchange((*target)->loopEndTime, 0.f);
}

void EmotionController::StartScript(Targets& targets, const Character& character, std::int32_t scriptId,
                                    const MasterEmotionScriptData& scripts) {
    // The old script ends even if the new ID has no script. Erasing it also destroys the effects
    // it owns.
    if (const auto old = FindTarget(targets, character); old != targets.end())
        targets.erase(old);
    const EmotionScriptData* script = scripts.GetById(scriptId);
    if (!script)
        return;
    targets.push_back(std::make_unique<EmotionTarget>(EmotionTarget{character.NetworkId()}));
    EmotionTarget& target = *targets.back();
    for (const EmotionScriptExecuteData& execute : script->executeDatas) {
        using Type = EmotionScriptExecuteType;
        // Each type handled below has a number as its first argument, so it can be read before the
        // type is known.
        const auto first = GetArgument<float>(execute, 0);
        switch (execute.executeType) {
            case Type::PlayTime:
                target.time = first;
                break;
            case Type::LoopPoint:
                // The end of the loop comes first in the arguments, then its start.
                target.loopEndTime = first;
                target.loopStartTime = GetArgument<float>(execute, 1);
                break;
            case Type::PlayEffect:
            case Type::PlayEffectTrace:
                // Arguments: 0 time, 1 effect name, 2 bone, 3 to 5 offset, 6 to 8 rotation as
                // Euler angles, 9 scale, 10 effect number.
                target.commands.push_back(
                    {.type = execute.executeType,
                     .time = first,
                     .resource = LoadEffect(GetArgument<std::string>(execute, 1)),
                     .bone = static_cast<SkillBoneId>(GetArgument<std::int32_t>(execute, 2)),
                     .place = {GetVector(execute, 3), engine::Quaternion::Euler(GetVector(execute, 6))},
                     .scale = GetArgument<float>(execute, 9),
                     .effectNo = GetArgument<std::int32_t>(execute, 10)});
                break;
            case Type::PlaySE:
                target.commands.push_back({.type = execute.executeType,
                                           .time = first,
                                           .seId = GetArgument<std::int32_t>(execute, 1),
                                           .delay = GetArgument<float>(execute, 2)});
                // Requested when the script starts, to give the sound time to load before its
                // command fires.
                LoadSound(target.commands.back().seId);
                break;
            default:
                break;
        }
    }
}

// Each effect is loaded once and shared by all scripts that use it. The map keeps it until
// Destroy, so later emotions find it loaded.
std::shared_ptr<IResource> EmotionController::LoadEffect(const std::string& name) {
    std::shared_ptr<IResource>& resource = _resources["effects/" + name];
    if (!resource)
        resource = ResourceManager::Load("effects/" + name);
    return resource;
}

void EmotionController::LoadSound(std::int32_t cueId) {
    const SoundCueInfo* cue = SoundManager::seCueSheet.GetCueInfo(cueId);
    // Without cue information there is no file name to load, but the command stays in the list.
    if (!cue)
        return;
    const std::string path = SoundManager::seCueSheet.path + cue->cueName;
    if (std::shared_ptr<IResource>& resource = _resources[path]; !resource)
        resource = ResourceManager::LoadSound(path);
}

void EmotionController::Update(float deltaTime, const CharacterManager& characters) {
    UpdateTargets(_emotions, deltaTime, characters, false);
    UpdateTargets(_actionEvents, deltaTime, characters, true);
    DestroyFinished(_freeEffects);
}

void EmotionController::UpdateTargets(Targets& targets, float deltaTime, const CharacterManager& characters,
                                      bool isActionEvent) {
    // Returning true drops the target, and its destructor destroys the effects it owns. This
    // happens when the script ends, but also as soon as the character is gone, hidden or no longer
    // in the emotion.
    std::erase_if(targets, [&](const std::unique_ptr<EmotionTarget>& each) {
        EmotionTarget& target = *each;
        const std::shared_ptr<Character> character = characters.GetUserById(target.characterId);
        if (!character || !character->IsModelAndMotionReady() || !character->isActive || !character->IsVisible() ||
            !(isActionEvent ? character->isActionEvent : character->IsEmotion()))
            return true;
        float from = target.currentTime, to = from + deltaTime;
        // Plays the rest of the loop, then wraps and plays the part after its start. With a loop
        // from 2 to 5, the clock at 4.9 and a step of 0.2, this fires 4.9 to 5, sets `from` to 2
        // and `to` to 5.1 + 2 - 5 = 2.1, and the call below fires 2 to 2.1.
        if (target.loopEndTime > 0 && to >= target.loopEndTime) {
            Fire(target, *character, from, target.loopEndTime);
            from = target.loopStartTime;
            to += from - target.loopEndTime;
        }
        Fire(target, *character, from, to);
        target.currentTime = to;
        DestroyFinished(target.effects);
        // While the loop keeps the clock below a later `time`, the script doesn't end by itself;
        // EndActionEventEmotion has to release it.
        return to >= target.time;
    });
}

void EmotionController::Fire(EmotionTarget& target, const Character& character, float from, float to) {
    for (EmotionTarget::Command& command : target.commands) {
        // The range includes `from` but not `to`. Successive ranges meet without overlapping, so a
        // command on the border fires once, and a step of 0 fires nothing.
        if (command.time < from || command.time >= to)
            continue;
        if (command.type == EmotionScriptExecuteType::PlaySE) {
            const std::int32_t sound = SoundManager::PlaySE(command.seId);
            if (command.delay > 0)
                SoundManager::SetPlayDelayTrack(sound, command.delay);
            continue;
        }
        // An effect that isn't loaded yet is skipped for this pass, not postponed, so it doesn't
        // appear late and out of step with the animation.
        if ((command.effectNo != 0 && command.hasPlayed) || !command.resource || !command.resource->IsReady())
            continue;
        command.hasPlayed = true;
        IEffect& effect =
            EffectManager::CreateEffect(dynamic_cast<engine::Template*>(command.resource->GetResource().get()));
        // The effect is still created and played on layer 0, so its lifetime doesn't depend on the
        // setting.
        if (!GlobalData::saveData->configData.IsEmotionEffectVisible())
            effect.SetLayer(0);
        EmotionEffect playing{.effect = effect, .number = command.effectNo};
        if (command.type == EmotionScriptExecuteType::PlayEffectTrace) {
            engine::Transform& bone = SkillScriptUtil::GetBone(character, command.bone);
            playing.bone = bone;
            // For CoordinateHitPos, the rotation comes from the character as a whole instead of
            // the bone.
            playing.constraint = command.bone == SkillBoneId::CoordinateHitPos ? character.GetTransform() : bone;
            playing.place = SkillScriptUtil::GetLocalTransform(character, command.bone, bone, command.place);
            // Places the effect at once, so it doesn't start in the wrong place before the next
            // late update.
            playing.Follow();
            // Registers for late updates with the first effect that follows something. The flag
            // prevents a second registration and stays set until Destroy.
            if (!std::exchange(_follows, true))
                GameMain::Instance->AddBehaviourLateUpdateable(*this);
        } else {
            // This effect is placed once and then stays there. The offset is turned with the
            // character, so (0, 0, 1) lies one unit along the character's own z axis from the
            // bone.
            const engine::Quaternion rotation = character.GetRotation();
            effect.GetTransform().SetLocalPosition(SkillScriptUtil::GetBonePosition(character, command.bone) +
                                                   rotation * command.place.offset);
            effect.GetTransform().SetLocalRotation(rotation * command.place.rotation);
        }
        effect.SetScale({command.scale, command.scale, command.scale});
        effect.Play();
        (command.effectNo != 0 ? target.effects : _freeEffects).push_back(std::move(playing));
    }
}

// Covers both kinds of ownership, since a following effect can be in a target or in _freeEffects.
// Entries without a bone are left alone by Follow.
void EmotionController::BehaviourLateUpdate() {
    const auto follow = [](const std::vector<EmotionEffect>& effects) {
        for (const EmotionEffect& each : effects)
            each.Follow();
    };
    for (const Targets* targets : {&_emotions, &_actionEvents})
        for (const auto& target : *targets)
            follow(target->effects);
    follow(_freeEffects);
}

// Clearing the lists destroys the targets' effects through their destructors, but the free ones
// have no owner to do it. The loaded resources and the late update registration remain, so new
// emotions can start right away.
void EmotionController::Stop() {
    _emotions.clear();
    _actionEvents.clear();
    for (const EmotionEffect& each : _freeEffects)
        EffectManager::DestroyEffect(each.effect.Get());
    _freeEffects.clear();
}

void EmotionController::Destroy() {
    // Effects are destroyed before the resources they were created from are unloaded.
    Stop();
    // Has to happen before this object is gone, or GameMain would keep calling it. A second call
    // to Destroy finds the flag cleared and the lists empty.
    if (std::exchange(_follows, false))
        GameMain::Instance->RemoveBehaviourLateUpdateable(*this);
    for (const auto& [name, resource] : _resources)
        ResourceManager::UnloadImmidiate(resource);
    _resources.clear();
}

} // namespace game
