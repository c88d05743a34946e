#pragma once

#include "core/state/Updateables.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace game {

class Character;
class CharacterManager;
class IResource;
class MasterEmotionScriptData;
struct EmotionData;
struct EmotionEffect;
struct EmotionTarget;

// Plays the emotions of characters: the motion, and the script with the effects and sounds that go with it. The field
// updates it once a frame, and stops it when the player leaves the map.
class EmotionController final : private IBehaviourLateUpdateable {
public:
    EmotionController();
    ~EmotionController() override;
    EmotionController(const EmotionController&) = delete;

    // Nothing happens while the character is busy with something else.
    void StartEmotion(Character& character, const EmotionData& emotion, const MasterEmotionScriptData& scripts);
    // Emotions that belong to a place of the map. They go on until they are told to end.
    void StartActionEventEmotion(Character& character, std::int32_t groupId, std::int32_t emotionScriptId,
                                 const MasterEmotionScriptData& scripts);
    void EndActionEventEmotion(Character& character, std::int32_t groupId);

    void Update(float deltaTime, const CharacterManager& characters);
    void Stop();    // all
    void Destroy(); // and gives back what was loaded

private:
    using Targets = std::vector<std::unique_ptr<EmotionTarget>>; // one for each character at most

    void StartScript(Targets& targets, const Character& character, std::int32_t scriptId,
                     const MasterEmotionScriptData& scripts);
    void UpdateTargets(Targets& targets, float deltaTime, const CharacterManager& characters, bool isActionEvent);
    void Fire(EmotionTarget& target, const Character& character, float from, float to);
    std::shared_ptr<IResource> LoadEffect(const std::string& name);
    void LoadSound(std::int32_t cueId);
    void BehaviourLateUpdate() override; // moves the effects that follow somebody

    Targets _emotions, _actionEvents;
    std::vector<EmotionEffect> _freeEffects; // they play on when their emotion has ended
    std::map<std::string, std::shared_ptr<IResource>> _resources;
    bool _follows = false; // it is called after the animations
};

} // namespace game
