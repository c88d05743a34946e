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

// Base of the stages for the field's activities, such as fishing: shows the leader with a prop in the hand, the partner
// next to them, and effects, and hides everyone else. The destructor removes all of that.
class ActivityStage {
public:
    using CharacterPtr = std::shared_ptr<Character>;

    ActivityStage(const ActivityStage&) = delete;
    const CharacterPtr& GetPartner() const { return _yome; } // may be null

protected:
    ActivityStage(const FieldContext& fieldContext, CharacterPtr partner);
    ~ActivityStage();

    CharacterPtr AddThing(std::int32_t avatarId); // the prop is invisible until its scale is set
    bool IsLoaded(const Character& thing) const;  // also true after a timeout
    void RemoveThing(CharacterPtr& thing) const;  // `thing` may be null
    void HoldInHand(Character& thing) const;

    void LoadEffects(const std::string& path, std::size_t count); // the names of the files end in numbers from 1
    bool HasEffects() const { return !_effectResources.empty(); }
    bool AreEffectsReady() const; // also true if there are no effects
    void PlayEffect(std::size_t index, engine::Vector3 position);
    void StopEffect(std::size_t index) const;
    void MoveEffect(std::size_t index, engine::Vector3 position) const;

    static engine::Vector3 GetLevelWay(engine::Vector3 from, engine::Vector3 to) {
        return {to.x - from.x, 0, to.z - from.z};
    }

    void HideOthers(); // hides other players, who could block the camera
    void ShowOthers();

    const FieldContext& _fieldContext;
    const CharacterPtr _leader, _yome;

private:
    std::vector<std::shared_ptr<IResource>> _effectResources;
    std::vector<engine::Ref<IEffect>> _effects; // created when first played
    float _addedTime = 0;                       // when the last prop was added
    bool _areOthersHidden = false;
    std::vector<std::int32_t> _hiddenIds;
};

} // namespace game
