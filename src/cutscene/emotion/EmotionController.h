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

// Plays the emotions of characters: an animation, and a script with its effects and sounds. The field updates it once a
// frame, and stops it when the player leaves the map.
class EmotionController final : private IBehaviourLateUpdateable {
public:
    EmotionController();
    ~EmotionController() override;
    EmotionController(const EmotionController&) = delete;

    // Does nothing while the character is busy.
    void StartEmotion(Character& character, const EmotionData& emotion, const MasterEmotionScriptData& scripts);
    // Emotions of an action point on the map. They continue until EndActionEventEmotion is called.
    void StartActionEventEmotion(Character& character, std::int32_t groupId, std::int32_t emotionScriptId,
                                 const MasterEmotionScriptData& scripts);
    void EndActionEventEmotion(Character& character, std::int32_t groupId);

    void Update(float deltaTime, const CharacterManager& characters);
    void Stop();    // stops all emotions
    void Destroy(); // also releases the resources

private:
    using Targets = std::vector<std::unique_ptr<EmotionTarget>>; // at most one for each character

    void StartScript(Targets& targets, const Character& character, std::int32_t scriptId,
                     const MasterEmotionScriptData& scripts);
    void UpdateTargets(Targets& targets, float deltaTime, const CharacterManager& characters, bool isActionEvent);
    void Fire(EmotionTarget& target, const Character& character, float from, float to);
    std::shared_ptr<IResource> LoadEffect(const std::string& name);
    void LoadSound(std::int32_t cueId);
    void BehaviourLateUpdate() override; // updates the effects that follow a character

    Targets _emotions, _actionEvents;
    std::vector<EmotionEffect> _freeEffects; // effects that continue after their emotion has ended
    std::map<std::string, std::shared_ptr<IResource>> _resources;
    bool _follows = false; // registered for updates after the animations
};

} // namespace game
