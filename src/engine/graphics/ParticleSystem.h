#pragma once

#include "engine/graphics/Renderer.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {

class Geometry;

struct FloatRange {
    float min = 0, max = 0;

    FloatRange() = default;
    FloatRange(float value) : min(value), max(value) {}
    FloatRange(float from, float to) : min(from), max(to) {}
    bool operator==(const FloatRange&) const = default;
};

// Keys of colorOverLifetime and sizeOverLifetime, in ascending order of time, which is a fraction of the particle's
// lifetime. The values are factors. An empty list has no effect.
struct ColorKey {
    float time;
    Color color;
};
struct SizeKey {
    float time, size;
};

enum class ParticleShape { Point, Sphere, Hemisphere, Cone, Circle, Box };
// Whether particles face the camera, are stretched along their velocity, or are horizontal.
enum class ParticleFacing { Billboard, Stretched, Flat };

struct ParticleBurst {
    float time = 0;
    std::int32_t count = 0;
};

// Parameters of a particle system. Times are in seconds, angles in degrees.
struct ParticleSettings {
    float duration = 5; // seconds per cycle
    bool loop = true;
    bool playOnWake = true;
    float startDelay = 0;
    FloatRange lifetime = 5, speed = 5, size = 1, rotation = 0;
    float sizeMultiplier = 1;
    Color color, color2; // each particle gets a random colour between the two
    float gravity = 0;   // relative to Earth's gravity
    float simulationSpeed = 1;
    bool worldSpace = false; // if true, particles don't move with the object
    std::int32_t maximum = 1000;

    bool emits = true;
    float rate = 10;                   // particles per second
    std::vector<ParticleBurst> bursts; // emitted once per cycle

    ParticleShape shape = ParticleShape::Cone;
    float radius = 1, angle = 25; // `angle`: of a cone, between its side and its axis (forward)
    Vector3 box = Vector3::One();

    std::vector<ColorKey> colorOverLifetime;
    std::vector<SizeKey> sizeOverLifetime;
    FloatRange spin = 0; // degrees per second
    ParticleFacing facing = ParticleFacing::Billboard;
};

// Emits particles and renders them in one draw call, with its first shared material. If disabled, it continues
// invisibly.
class ParticleSystem final : public Renderer {
public:
    ParticleSystem();
    ParticleSystem(const ParticleSystem& other);
    ~ParticleSystem() override;

    ParticleSettings settings; // can be changed at any time; existing particles keep their initial values

    void Play(); // restarts, or resumes after a pause
    void Pause();
    void Stop(); // stops emitting; existing particles continue
    void Clear();
    bool IsPlaying() const; // true until the last particle has disappeared
    bool IsPaused() const { return _state == State::Paused; }
    std::int32_t GetParticleCount() const { return static_cast<std::int32_t>(_particles.size()); }

    Bounds GetBounds() const override;

    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

    // Called by the engine once per frame before rendering. Updates all active systems.
    static void SimulateAll(float seconds);

private:
    enum class State { Stopped, Playing, Paused, Stopping };
    struct Particle {
        Vector3 position, velocity;
        float age, lifetime, size, rotation, spin;
        Color32 color;
    };

    void Collect(RenderItem item, RenderQueue& queue) override;
    void FollowObject(); // stops when the object is deactivated; when activated, plays if playOnWake is set
    void Simulate(float seconds);
    void Move(float seconds);
    void EmitDue(float from, float to);
    void Emit(std::int32_t count);

    std::vector<Particle> _particles;
    bool _wasActive = false;
    std::unique_ptr<Geometry> _geometry;
    State _state = State::Stopped;
    float _time = 0; // position in the current cycle
    float _owed = 0; // fraction of a particle carried over to the next frame
};

} // namespace engine
