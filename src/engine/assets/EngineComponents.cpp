/*
 * Fills rendering, lighting and animation components from JSON fields, and registers the readers
 * for them by component name. Most values go straight into public members, while materials and
 * animator controllers pass through setters. The `ReadFields` overloads handle small structures
 * such as bursts and keys. Particle limits are enforced here, after reading, so that a file can't
 * ask for an excessive number of particles. `ReadClipPlayer` does the most work, since it also
 * looks up animations in other players below its object.
 */
#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorController.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/assets/FieldReader.h"
#include "engine/assets/Importer.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/SkinnedMeshRenderer.h"

#include <algorithm>

namespace engine {

void ReadFields(ParticleBurst& burst, FieldReader& read) {
    read("time", burst.time);
    read("count", burst.count);
}

void ReadFields(ColorKey& key, FieldReader& read) {
    read("time", key.time);
    read("color", key.color);
}

void ReadFields(SizeKey& key, FieldReader& read) {
    read("time", key.time);
    read("size", key.size);
}

namespace {

// Limits for particle systems, higher than any effect needs.
constexpr std::int32_t kMaximumParticles = 10'000;
constexpr float kMaximumParticleRate = 100'000;

// Shared by mesh renderers and particle systems. The material list is edited as a copy and handed
// back through the setter, whereas the remaining fields are plain members.
void ReadRendererFields(Renderer& renderer, FieldReader& read) {
    std::vector<std::shared_ptr<Material>> materials = renderer.GetSharedMaterials();
    read("materials", materials);
    renderer.SetSharedMaterials(std::move(materials));
    read("sortingLayer", renderer.sortingLayer);
    read("sortingOrder", renderer.sortingOrder);
    read("castShadows", renderer.castShadows);
    read("receiveShadows", renderer.receiveShadows);
}

void ReadMeshRenderer(MeshRenderer& renderer, FieldReader& read) {
    read("mesh", renderer.mesh);
    ReadRendererFields(renderer, read);
}

// Reads a range from a list of two numbers, its minimum and maximum.
void ReadRange(FieldReader& read, const char* name, FloatRange& range) {
    Vector2 limits{range.min, range.max};
    read(name, limits);
    range = {limits.x, limits.y};
}

void ReadParticleSystem(ParticleSystem& system, FieldReader& read) {
    ReadRendererFields(system, read);
    ParticleSettings& settings = system.settings;
    read("duration", settings.duration);
    read("loop", settings.loop);
    read("playOnWake", settings.playOnWake);
    read("startDelay", settings.startDelay);
    ReadRange(read, "lifetime", settings.lifetime);
    ReadRange(read, "speed", settings.speed);
    ReadRange(read, "size", settings.size);
    ReadRange(read, "rotation", settings.rotation);
    ReadRange(read, "spin", settings.spin);
    read("color", settings.color);
    // A single color is the normal case, so the second one follows the first unless it is given:
    // with only "color" set to red, both are red. It must be assigned after "color" and before
    // "color2" are read.
    settings.color2 = settings.color;
    read("color2", settings.color2);
    read("gravity", settings.gravity);
    read("simulationSpeed", settings.simulationSpeed);
    read("worldSpace", settings.worldSpace);
    read("maximum", settings.maximum);
    read("rate", settings.rate);
    // Out-of-range counts are corrected without an error: 50,000 becomes 10,000, and -5 becomes 0.
    settings.maximum = std::clamp(settings.maximum, 0, kMaximumParticles);
    // The comparison comes first because it is false for NaN, which `std::min` wouldn't reliably
    // remove. A rate of 250,000 becomes 100,000, and a negative one becomes 0.
    settings.rate = settings.rate > 0 ? std::min(settings.rate, kMaximumParticleRate) : 0; // 0 also for NaN
    read("bursts", settings.bursts);
    read("shape", settings.shape);
    read("radius", settings.radius);
    read("angle", settings.angle);
    read("box", settings.box);
    read("colorOverLifetime", settings.colorOverLifetime);
    read("sizeOverLifetime", settings.sizeOverLifetime);
    read("facing", settings.facing);
}

void ReadCamera(Camera& camera, FieldReader& read) {
    read("depth", camera.depth);
    read("clear", camera.clear);
    read("background", camera.background);
    read("cullingMask", camera.cullingMask);
    read("orthographic", camera.orthographic);
    read("orthographicSize", camera.orthographicSize);
    read("fieldOfView", camera.fieldOfView);
    read("nearPlane", camera.nearPlane);
    read("farPlane", camera.farPlane);
}

void ReadLight(Light& light, FieldReader& read) {
    read("color", light.color);
    read("intensity", light.intensity);
    read("shadows", light.shadows);
}

void ReadSceneLighting(SceneLighting& scene, FieldReader& read) {
    read("ambient", scene.lighting.ambient);
    read("probes", scene.lighting.probes);
    read("fog", scene.lighting.fog);
    read("fogColor", scene.lighting.fogColor);
    read("fogStart", scene.lighting.fogStart);
    read("fogEnd", scene.lighting.fogEnd);
}

// An animation from a model's file, with the name that the game uses for it.
struct NamedMotion {
    // `clip` is the name to look up among the existing animations, and `name` is the one under
    // which the result is added.
    std::string name, clip;
    bool loops = false;
};
void ReadFields(NamedMotion& motion, FieldReader& read) {
    read("name", motion.name);
    read("clip", motion.clip);
    read("loops", motion.loops);
}

// The order matters: clips and motions are added before "play" is handled, because the animation
// to start with may be one of them.
void ReadClipPlayer(ClipPlayer& player, FieldReader& read) {
    std::vector<std::shared_ptr<const AnimationClip>> clips;
    read("clips", clips);
    for (const auto& clip : clips)
        player.AddClip(clip->name, clip);
    // A model's own animations are in the ClipPlayer that was imported with it.
    const auto find = [&](const std::string& name) {
        // The first player that knows the name wins. An unknown name throws instead of giving
        // null, so the callers below use the result without a check.
        for (const ClipPlayer* own : player.GetObject().GetComponentsInChildren<ClipPlayer>())
            if (auto state = own->Find(name))
                return state;
        throw AssetError("there is no motion \"" + name + "\"");
    };
    std::vector<NamedMotion> motions;
    read("motions", motions);
    for (const NamedMotion& motion : motions) {
        // For example, {"name": "Run", "clip": "run_01", "loops": true} adds the clip of "run_01"
        // again as "Run", and makes it loop. Without "loops" the new state gets the default wrap
        // mode, whatever the mode of the state it was found in.
        const std::shared_ptr<const AnimationClip> clip = find(motion.clip)->clip;
        player.GetObject().GetComponent<ClipPlayer>()->AddClip(motion.name, clip)->wrap =
            motion.loops ? AnimationWrap::Loop : AnimationWrap::Default;
    }
    read("culling", player.culling);
    read("play", player.playOnWake);
    // Nothing is left to do if no animation is to be played, or if this player already has it.
    if (player.playOnWake.empty() || player.Find(player.playOnWake))
        return;
    // The animation belongs to another player, such as that of an imported model. It is added to
    // this one under the same name and, unlike the motions above, keeps its wrap mode. If no
    // player has it, `find` throws.
    const auto state = find(player.playOnWake);
    player.AddClip(state->name, state->clip)->wrap = state->wrap;
}

void ReadAnimator(Animator& animator, FieldReader& read) {
    // Starts as null, not as the animator's current controller, so without this field the animator
    // is given a null controller.
    std::shared_ptr<const AnimatorController> controller;
    read("controller", controller);
    animator.SetController(std::move(controller));
    read("speed", animator.speed);
    read("culling", animator.culling);
}

} // namespace

void TemplateComponents::AddEngineComponents() {
    Add("MeshRenderer", &ReadMeshRenderer);
    Add("ParticleSystem", &ReadParticleSystem);
    Add("Camera", &ReadCamera);
    Add("Light", &ReadLight);
    Add("SceneLighting", &ReadSceneLighting);
    Add("ClipPlayer", &ReadClipPlayer);
    Add("Animator", &ReadAnimator);
    AddCanvasComponents();
}

} // namespace engine
