/*
 * Simulates particles on the CPU and draws them as one mesh of quads. SimulateAll() advances each
 * woken system: FollowObject() starts or stops it as its object becomes active or inactive, then
 * Simulate() moves living particles, removes expired ones and emits those that are due. Collect()
 * turns the particles into quads in world space. A stopped system with living particles stays in
 * Stopping until the last one has expired. Positions are in object space, or in world space if
 * `settings.worldSpace` is set.
 */
#include "engine/graphics/ParticleSystem.h"

#include "engine/app/Random.h"
#include "engine/graphics/Geometry.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {
namespace {

constexpr float kTurn = 2 * std::numbers::pi_v<float>, kParticleRadians = kTurn / 360;
constexpr Vector3 kEarthPull{0, -9.81f, 0};

std::vector<ParticleSystem*> particleSystems; // all particle systems that have woken

float PickFrom(FloatRange range) { return range.min == range.max ? range.min : Random::Range(range.min, range.max); }

Vector3 PickDirection() {
    // Slices of equal height have equal area on a sphere, so a uniform z spreads the directions
    // evenly.
    const float z = Random::Range(-1.f, 1.f), angle = Random::Range(0.f, kTurn), r = std::sqrt(1 - z * z);
    return {std::cos(angle) * r, std::sin(angle) * r, z};
}

// Interpolates between the adjacent keys. Constant before the first and after the last key.
template <class Key, class Value>
Value EvaluateKeys(const std::vector<Key>& keys, Value Key::*value, float time) {
    // `keys` must be sorted by time and not empty. Keys at 0.2 and 0.6 give a part of 0.25 at time
    // 0.3. Since `next` skips keys at `time` itself, b is strictly later than a, and the division
    // can't be by zero.
    std::size_t next = 0;
    while (next < keys.size() && keys[next].time <= time)
        ++next;
    if (next == 0 || next == keys.size())
        return keys[next == 0 ? 0 : next - 1].*value;
    const Key &a = keys[next - 1], &b = keys[next];
    const float part = (time - a.time) / (b.time - a.time);
    if constexpr (std::is_same_v<Value, Color>)
        return Lerp(a.*value, b.*value, part);
    else
        return a.*value + (b.*value - a.*value) * part;
}

// Chooses the start position and direction of a particle, in object space.
void PickStart(const ParticleSettings& settings, Vector3& position, Vector3& direction) {
    const float angle = Random::Range(0.f, kTurn);
    const Vector3 around{std::cos(angle), std::sin(angle), 0};
    direction = Vector3::Forward();
    switch (settings.shape) {
        case ParticleShape::Point:
            break;
        case ParticleShape::Sphere:
        case ParticleShape::Hemisphere:
            direction = PickDirection();
            if (settings.shape == ParticleShape::Hemisphere)
                direction.z = std::abs(direction.z);
            // The cube root spreads particles evenly over the volume; without it, they would crowd
            // at the center. Flat shapes need a square root instead.
            position = direction * (settings.radius * std::cbrt(Random::Value()));
            break;
        case ParticleShape::Cone: {
            // Position and lean share `part`, so particles fan out: one that starts halfway to the
            // rim leans by half the angle.
            const float part = std::sqrt(Random::Value()), lean = settings.angle * part * kParticleRadians;
            position = around * (settings.radius * part);
            direction = around * std::sin(lean) + Vector3::Forward() * std::cos(lean);
            break;
        }
        case ParticleShape::Circle:
            position = around * (settings.radius * std::sqrt(Random::Value()));
            direction = around;
            break;
        case ParticleShape::Box:
            position = Vector3{Random::Range(-0.5f, 0.5f), Random::Range(-0.5f, 0.5f), Random::Range(-0.5f, 0.5f)} *
                       settings.box;
            break;
    }
}

} // namespace

ParticleSystem::ParticleSystem() { castShadows = false; }
ParticleSystem::ParticleSystem(const ParticleSystem& other) : Renderer(other), settings(other.settings) {}
ParticleSystem::~ParticleSystem() = default;

void ParticleSystem::OnWake() { particleSystems.push_back(this); }
void ParticleSystem::OnDestroy() { std::erase(particleSystems, this); }

// Only a stopped or stopping system starts over; a paused one goes on where it was. A negative
// time is the start delay running down.
void ParticleSystem::Play() {
    if (_state == State::Stopped || _state == State::Stopping) {
        _time = -settings.startDelay;
        _owed = 0;
    }
    _state = State::Playing;
}
void ParticleSystem::Pause() {
    if (IsPlaying())
        _state = State::Paused;
}
void ParticleSystem::Stop() { _state = _particles.empty() ? State::Stopped : State::Stopping; }
void ParticleSystem::Clear() { _particles.clear(); }
bool ParticleSystem::IsPlaying() const { return _state == State::Playing || _state == State::Stopping; }

void ParticleSystem::OnEnable() {
    Renderer::OnEnable();
    FollowObject(); // immediately, so that the effect doesn't count as finished before its first frame
}

void ParticleSystem::FollowObject() {
    const bool active = GetObject().IsActive();
    // Acts only on changes, so that frequent calls don't restart the effect.
    if (active == _wasActive)
        return;
    _wasActive = active;
    if (!active) {
        // Must come first, so that Stop() finds no particles and goes directly to Stopped.
        Clear();
        Stop();
    } else if (settings.playOnWake) {
        Play();
    }
}

void ParticleSystem::SimulateAll(float seconds) {
    for (ParticleSystem* system : particleSystems) {
        system->FollowObject();
        if (system->_wasActive && system->IsPlaying())
            system->Simulate(seconds * system->settings.simulationSpeed);
    }
}

void ParticleSystem::Simulate(float seconds) {
    // Moving comes before emitting, so that new particles keep their start position until the next
    // step.
    Move(seconds);
    if (_state == State::Playing) {
        // The minimum keeps std::fmod from dividing by zero.
        const float duration = std::max(settings.duration, 0.01f);
        float from = _time;
        _time += seconds;
        // A step over the end of the cycle is split: with a duration of 2, going from 1.9 to 2.1
        // emits for 1.9 to 2 and then for 0 to 0.1.
        while (settings.loop && _time >= duration) {
            EmitDue(from, duration);
            from = 0;
            _time = std::fmod(_time, duration);
        }
        EmitDue(from, std::min(_time, duration));
        if (_time >= duration)
            _state = State::Stopping;
    }
    if (_state == State::Stopping && _particles.empty())
        _state = State::Stopped;
}

void ParticleSystem::Move(float seconds) {
    Vector3 pull = kEarthPull * settings.gravity;
    // Velocities in object space need gravity in object space, so that particles still fall down
    // in the world if the object is rotated.
    if (!settings.worldSpace && settings.gravity != 0)
        pull = GetTransform().InverseTransformDirection(pull);
    for (Particle& particle : _particles) {
        particle.age += seconds;
        particle.velocity += pull * seconds;
        particle.position += particle.velocity * seconds;
        particle.rotation += particle.spin * seconds;
    }
    std::erase_if(_particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });
}

// Emits the particles that are due between two times of the cycle.
void ParticleSystem::EmitDue(float from, float to) {
    if (!settings.emits || to <= 0 || to < from)
        return;
    // Fractions are carried over: at a rate of 10, a step of 0.25 s owes 2.5, emits 2 and keeps
    // 0.5, and the next one emits 3. The start delay before time 0 doesn't count.
    _owed += settings.rate * (to - std::max(from, 0.f));
    const auto whole = static_cast<std::int32_t>(_owed);
    _owed -= static_cast<float>(whole);
    Emit(whole);
    // The interval includes `from` but not `to`, so a burst on the border of two steps fires once.
    for (const ParticleBurst& burst : settings.bursts)
        if (burst.time < to && (burst.time >= from || from < 0))
            Emit(burst.count);
}

void ParticleSystem::Emit(std::int32_t count) {
    count = std::min(count, settings.maximum - GetParticleCount());
    for (; count > 0; --count) {
        Vector3 position, direction;
        PickStart(settings, position, direction);
        // World-space particles are detached from the object at birth and don't follow it.
        if (settings.worldSpace) {
            position = GetTransform().TransformPoint(position);
            direction = GetTransform().TransformDirection(direction);
        }
        // The minimum lifetime keeps Collect() from dividing by zero.
        _particles.push_back({position, direction * PickFrom(settings.speed), 0,
                              std::max(PickFrom(settings.lifetime), 0.001f),
                              PickFrom(settings.size) * settings.sizeMultiplier, PickFrom(settings.rotation),
                              PickFrom(settings.spin), Lerp(settings.color, settings.color2, Random::Value())});
    }
}

Bounds ParticleSystem::GetBounds() const {
    if (_particles.empty())
        return {GetTransform().GetPosition(), {}};
    Vector3 min{1e30f, 1e30f, 1e30f}, max = -min;
    float reach = 0;
    for (const Particle& particle : _particles) {
        const Vector3 p = particle.position;
        min = {std::min(min.x, p.x), std::min(min.y, p.y), std::min(min.z, p.z)};
        max = {std::max(max.x, p.x), std::max(max.y, p.y), std::max(max.z, p.z)};
        reach = std::max(reach, particle.size);
    }
    Bounds bounds = Bounds::FromMinMax(min, max);
    if (!settings.worldSpace)
        bounds = TransformBounds(GetTransform().GetLocalToWorld(), bounds);
    // Added after the transformation, since Collect() doesn't scale the quads by the object's
    // matrix either.
    bounds.extents += Vector3{reach, reach, reach};
    return bounds;
}

void ParticleSystem::Collect(RenderItem item, RenderQueue& queue) {
    static std::vector<DrawVertex> vertices; // shared to avoid allocations
    static std::vector<std::uint32_t> indices;
    static const Matrix4x4 world;
    if (_particles.empty())
        return;
    vertices.clear();
    const Matrix4x4& toWorld = settings.worldSpace ? world : GetTransform().GetLocalToWorld();
    const Vector3 right = queue.view * Vector3::Right(), up = queue.view * Vector3::Up();
    const Vector3 forward = queue.view * Vector3::Forward();
    for (const Particle& particle : _particles) {
        const float age = particle.age / particle.lifetime;
        Color32 color = particle.color;
        if (!settings.colorOverLifetime.empty())
            color = Color(color) * EvaluateKeys(settings.colorOverLifetime, &ColorKey::color, age);
        float size = particle.size / 2;
        if (!settings.sizeOverLifetime.empty())
            size *= EvaluateKeys(settings.sizeOverLifetime, &SizeKey::size, age);

        Vector3 x = right, y = up;
        float length = size;
        if (settings.facing == ParticleFacing::Flat) {
            x = Vector3::Right(), y = Vector3::Forward();
        } else if (settings.facing == ParticleFacing::Stretched) {
            // The long side follows the motion. The other is perpendicular to it and to the view,
            // which turns the quad towards the camera as far as possible.
            y = Normalize(toWorld.MultiplyVector(particle.velocity));
            x = Normalize(Cross(y, forward));
            length *= 3;
        }
        if (particle.rotation != 0 && settings.facing != ParticleFacing::Stretched) {
            const float c = std::cos(particle.rotation * kParticleRadians),
                        s = std::sin(particle.rotation * kParticleRadians);
            // At 90 degrees, x becomes the old y, and y the negative old x.
            const Vector3 turned = x * c + y * s;
            y = y * c - x * s;
            x = turned;
        }
        x *= size, y *= length;
        const Vector3 center = toWorld.MultiplyPoint3x4(particle.position);
        vertices.push_back({center - x - y, color, {0, 0}, {}});
        vertices.push_back({center - x + y, color, {0, 1}, {}});
        vertices.push_back({center + x + y, color, {1, 1}, {}});
        vertices.push_back({center + x - y, color, {1, 0}, {}});
    }
    // The index pattern is the same for each quad, so the shared list only grows. If it covers 2
    // quads (12 indices) and 5 are needed, `first` runs from vertex 8 to 16. If it is longer than
    // needed, only its front is used.
    for (auto first = static_cast<std::uint32_t>(indices.size() / 6 * 4); first < vertices.size(); first += 4)
        for (const std::uint32_t corner : {0, 1, 2, 0, 2, 3})
            indices.push_back(first + corner);
    const std::size_t indexCount = vertices.size() / 4 * 6;
    if (!_geometry)
        _geometry = std::make_unique<Geometry>();
    _geometry->Set(vertices, std::span(indices).first(indexCount));

    item.vertexArray = _geometry->GetHandle();
    item.indexCount = static_cast<std::int32_t>(indexCount);
    // The vertices are already in world space. The matrix is static because the queue keeps the
    // pointer.
    item.localToWorld = &world;
    item.material = GetSharedMaterials().empty() ? nullptr : GetSharedMaterials()[0].get();
    queue.Add(item);
}

} // namespace engine
