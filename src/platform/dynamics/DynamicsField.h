/*
 * Describes force fields by their settings and the force they exert. GetForce gives the full force
 * without regard to place; DynamicsFieldManager reads the range settings, reduces the force
 * accordingly and adds up the fields.
 */
#pragma once

#include "engine/math/Matrix.h"

namespace game {

enum class DynamicsVolumeType { None = 0, Cube = 1, Sphere = 2, Cylinder = 3, Cone = 4, Torus = 5 };

// A force that moves hair, cloth and other loose parts, either everywhere or within a radius.
class DynamicsField {
public:
    virtual ~DynamicsField() = default;
    // Subclasses override this. It takes no position, because range and attenuation are applied by
    // the caller.
    virtual engine::Vector3 GetForce() const { return {}; }

    // The limit itself is already outside: with a distance of 5, a point exactly 5 away feels
    // nothing.
    void SetMaxDistance(float distance) { _maxDistance = distance; }
    float GetMaxDistance() const { return _maxDistance; }
    void SetMaxDistanceEnabled(bool enabled) { _maxDistanceEnabled = enabled; }
    bool IsMaxDistanceEnabled() const { return _maxDistanceEnabled; }
    // Has an effect only while the maximum distance is enabled, since the decrease is measured
    // against that distance.
    void SetAttenuationEnabled(bool enabled) { _attenuation = enabled; } // whether the force decreases with distance
    bool IsAttenuationEnabled() const { return _attenuation; }
    void SetVolumeType(DynamicsVolumeType type) { _volumeType = type; }
    DynamicsVolumeType GetVolumeType() const { return _volumeType; }
    void SetPosition(engine::Vector3 position) { _position = position; }
    engine::Vector3 GetPosition() const { return _position; }
    void SetRotation(engine::Quaternion rotation) { _rotation = rotation; }
    engine::Quaternion GetRotation() const { return _rotation; }

private:
    float _maxDistance = 1;
    bool _maxDistanceEnabled = false;
    bool _attenuation = false;
    DynamicsVolumeType _volumeType = DynamicsVolumeType::None;
    engine::Vector3 _position;
    engine::Quaternion _rotation{0, 0, 0, 0};
};

// A wind force that blows in gusts.
class DynamicsWindField : public DynamicsField {
public:
    engine::Vector3 GetForce() const override;

    void SetStrength(float strength) { _strength = strength; }
    float GetStrength() const { return _strength; }
    // The direction is not normalised, so its length scales the force as well: strength 2 with
    // direction (0, 0, 3) gives (0, 0, 6) before the noise.
    void SetDirection(engine::Vector3 direction) { _direction = direction; }
    engine::Vector3 GetDirection() const { return _direction; }

private:
    float _strength = 1;
    engine::Vector3 _direction{1, 0, 0};
};

// A force that stays constant over time, by default (0, -9.8, 0).
class DynamicsGravityField : public DynamicsField {
public:
    engine::Vector3 GetForce() const override { return _direction * _strength; }

    void SetStrength(float strength) { _strength = strength; }
    float GetStrength() const { return _strength; }
    void SetDirection(engine::Vector3 direction) { _direction = direction; }
    engine::Vector3 GetDirection() const { return _direction; }

private:
    float _strength = 9.8f;
    engine::Vector3 _direction{0, -1, 0};
};

} // namespace game
