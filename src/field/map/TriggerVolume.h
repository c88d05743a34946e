#pragma once

#include "data/master/map/MasterMapTriggerData.h"
#include "engine/scene/Object.h"
#include "platform/effect/IEffect.h"

#include <memory>

namespace engine {
class Template;
}

namespace game {

class Character;

// An axis-aligned volume that detects characters. Derived classes in MapTriggers.h define the effect; all are owned by
// the trigger manager.
class TriggerVolume {
public:
    explicit TriggerVolume(MapTriggerType type) : _triggerType(type) {}
    virtual ~TriggerVolume() = default;
    virtual void Destroy();

    // Called when a character enters, in each frame while it stays, and when it has left. Return true to skip all other
    // volumes in this frame.
    virtual bool OnTriggerBegin(const std::shared_ptr<Character>& /*character*/) { return false; }
    virtual bool OnTriggerHit(const std::shared_ptr<Character>& /*character*/) { return false; }
    virtual bool OnTriggerEnd(const std::shared_ptr<Character>& /*character*/) { return false; }

    bool Collide(engine::Vector3 point) const; // true if the point is inside or on the surface

    MapTriggerType GetTriggerType() const { return _triggerType; }
    void SetTriggerId(std::int32_t id) { _triggerId = id; }
    std::int32_t GetTriggerId() const { return _triggerId; } // unique only within a type
    void SetVolumeType(TriggerVolumeType type) { _volumeType = type; }
    void SetPosition(engine::Vector3 position) { _position = position; }
    engine::Vector3 GetPosition() const { return _position; }
    // Half the size of a box. A sphere uses x as its radius; a cylinder also uses y as half its height.
    void SetRadius(engine::Vector3 radius) { _radius = radius; }
    void SetRadius(float radius) { _radius = {radius, radius, radius}; }
    engine::Vector3 GetRadius() const { return _radius; }

    void SetEnabled(bool enabled); // disabled triggers detect nothing, and their effect is hidden
    bool IsEnabled() const { return _enabled; }
    // Sets the visual effect. The angle is in degrees.
    void SetEffect(const engine::Template* prefab, engine::Vector3 position, float rotationY, engine::Vector3 scale);
    void SetEffectVisible(bool visible);

private:
    std::int32_t _triggerId = 0;
    TriggerVolumeType _volumeType = TriggerVolumeType::Cube;
    engine::Vector3 _position;
    engine::Vector3 _radius{0.5f, 0.5f, 0.5f};
    bool _enabled = true;
    engine::Ref<IEffect> _effect;
    const MapTriggerType _triggerType;
};

} // namespace game
