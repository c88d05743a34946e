#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Object.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace game {

class Character;
class IEffect;
class IResource;
struct FieldContext;

// What the stages of the field's activities, such as fishing, have in common: the leader with something in the hand,
// the partner beside it, effects around them, and nobody else in the picture. When it goes, all of that does too.
class ActivityStage {
public:
    using CharacterPtr = std::shared_ptr<Character>;

    ActivityStage(const ActivityStage&) = delete;
    const CharacterPtr& GetPartner() const { return _yome; } // null without one

protected:
    ActivityStage(const FieldContext& fieldContext, CharacterPtr partner);
    ~ActivityStage();

    CharacterPtr AddThing(std::int32_t avatarId); // too small to be seen, until it gets another scale
    bool IsLoaded(const Character& thing) const;  // true as well when it has taken too long
    void RemoveThing(CharacterPtr& thing) const;  // that may be null
    void HoldInHand(Character& thing) const;

    void LoadEffects(const std::string& path, std::size_t count); // numbered from 1 on
    bool HasEffects() const { return !_effectResources.empty(); }
    bool AreEffectsReady() const; // also without any
    void PlayEffect(std::size_t index, engine::Vector3 position);
    void StopEffect(std::size_t index) const;
    void MoveEffect(std::size_t index, engine::Vector3 position) const;

    static engine::Vector3 GetLevelWay(engine::Vector3 from, engine::Vector3 to) {
        return {to.x - from.x, 0, to.z - from.z};
    }

    void HideOthers(); // other players, who could stand before the camera
    void ShowOthers();

    const FieldContext& _fieldContext;
    const CharacterPtr _leader, _yome;

private:
    std::vector<std::shared_ptr<IResource>> _effectResources;
    std::vector<engine::Ref<IEffect>> _effects; // made when they are first played
    float _addedTime = 0;                       // when the last thing was added
    bool _areOthersHidden = false;
    std::vector<std::int32_t> _hiddenIds;
};

} // namespace game
