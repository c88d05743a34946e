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

// A part of the map that notices who comes in. It is never turned. What happens then is said by the classes of
// MapTriggers.h; the trigger manager owns them all.
class TriggerVolume {
public:
    explicit TriggerVolume(MapTriggerType type) : _triggerType(type) {}
    virtual ~TriggerVolume() = default;
    virtual void Destroy();

    // The character comes in, stays for another frame, or has left. True when no other volume is to be tested in this
    // frame.
    virtual bool OnTriggerBegin(const std::shared_ptr<Character>& /*character*/) { return false; }
    virtual bool OnTriggerHit(const std::shared_ptr<Character>& /*character*/) { return false; }
    virtual bool OnTriggerEnd(const std::shared_ptr<Character>& /*character*/) { return false; }

    bool Collide(engine::Vector3 point) const; // its surface included

    MapTriggerType GetTriggerType() const { return _triggerType; }
    void SetTriggerId(std::int32_t id) { _triggerId = id; }
    std::int32_t GetTriggerId() const { return _triggerId; } // other types may have the same
    void SetVolumeType(TriggerVolumeType type) { _volumeType = type; }
    void SetPosition(engine::Vector3 position) { _position = position; }
    engine::Vector3 GetPosition() const { return _position; }
    // Half of a box's size. A sphere has its radius as x, a cylinder half its height as y, too.
    void SetRadius(engine::Vector3 radius) { _radius = radius; }
    void SetRadius(float radius) { _radius = {radius, radius, radius}; }
    engine::Vector3 GetRadius() const { return _radius; }

    void SetEnabled(bool enabled); // a disabled one notices nobody, and its effect is hidden
    bool IsEnabled() const { return _enabled; }
    // What marks it. The angle is in degrees.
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
