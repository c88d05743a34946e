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

// Keys in the order of their time, from 0 to 1; nothing stands for 1 or white.
struct ColorKey {
    float time;
    Color color;
};
struct SizeKey {
    float time, size;
};

enum class ParticleShape { Point, Sphere, Hemisphere, Cone, Circle, Box };
enum class ParticleFacing { Billboard, Stretched, Flat }; // faces the camera, along its flight, or lies level

struct ParticleBurst {
    float time = 0;
    std::int32_t count = 0;
};

// What a system emits and how that behaves. Times are in seconds, angles in degrees.
struct ParticleSettings {
    float duration = 5; // of one round
    bool loop = true;
    bool playOnWake = true;
    float startDelay = 0;
    FloatRange lifetime = 5, speed = 5, size = 1, rotation = 0;
    float sizeMultiplier = 1;
    Color color, color2; // each particle starts somewhere between the two
    float gravity = 0;   // as a part of the earth's
    float simulationSpeed = 1;
    bool worldSpace = false; // particles stay behind when the object moves
    std::int32_t maximum = 1000;

    bool emits = true;
    float rate = 10;                   // a second
    std::vector<ParticleBurst> bursts; // in each round

    ParticleShape shape = ParticleShape::Cone;
    float radius = 1, angle = 25; // of a cone: between its side and its axis, which is forward
    Vector3 box = Vector3::One();

    std::vector<ColorKey> colorOverLifetime;
    std::vector<SizeKey> sizeOverLifetime;
    FloatRange spin = 0; // a second
    ParticleFacing facing = ParticleFacing::Billboard;
};

// Emits particles and draws them in one call. Its first shared material is theirs. Disabled it goes on unseen.
class ParticleSystem final : public Renderer {
public:
    ParticleSystem();
    ParticleSystem(const ParticleSystem& other);
    ~ParticleSystem() override;

    ParticleSettings settings; // may change at any time; what is on its way keeps its start values

    void Play(); // from the beginning, or on from where it was paused
    void Pause();
    void Stop(); // emits no more; what is on its way runs out
    void Clear();
    bool IsPlaying() const; // until the last particle is gone
    bool IsPaused() const { return _state == State::Paused; }
    std::int32_t GetParticleCount() const { return static_cast<std::int32_t>(_particles.size()); }

    Bounds GetBounds() const override;

    void OnWake() override;
    void OnDestroy() override;

    // For the engine: every active system, once a frame, before it is drawn.
    static void SimulateAll(float seconds);

private:
    enum class State { Stopped, Playing, Paused, Stopping };
    struct Particle {
        Vector3 position, velocity;
        float age, lifetime, size, rotation, spin;
        Color32 color;
    };

    void Collect(RenderItem item, RenderQueue& queue) override;
    void Simulate(float seconds);
    void Move(float seconds);
    void EmitDue(float from, float to);
    void Emit(std::int32_t count);

    std::vector<Particle> _particles;
    bool _wasActive = false;
    std::unique_ptr<Geometry> _geometry;
    State _state = State::Stopped;
    float _time = 0; // in the round
    float _owed = 0; // parts of a particle that the rate has yet to bring
};

} // namespace engine
