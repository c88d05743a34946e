/*
 * Keeps the list of enabled directional lights, blends ambient light from probes and holds the
 * global lighting that a waking scene overwrites. Lights enter and leave the list in OnEnable and
 * OnDisable, so the main light is the one enabled longest, and disabling it promotes the next.
 */
#include "engine/graphics/Light.h"

#include <algorithm>
#include <array>

namespace engine {
namespace {

std::vector<Light*> enabledLights;

} // namespace

void Light::OnEnable() { enabledLights.push_back(this); }
void Light::OnDisable() { std::erase(enabledLights, this); }
Light* Light::GetMain() { return enabledLights.empty() ? nullptr : enabledLights.front(); }

// Collects up to four nearest probes, sorted by squared distance, and weights each by 1 / squared
// distance, scaled to a sum of 1. Probes at distances 1 and 2 get about 0.8 and 0.2. Without
// probes, all colours stay clear.
LightProbe LightProbes::Sample(Vector3 position) const {
    constexpr std::size_t most = 4;
    std::array<std::pair<float, const LightProbe*>, most> nearest{};
    std::size_t count = 0;
    for (const LightProbe& probe : probes) {
        const Vector3 way = probe.position - position;
        const float distance = Dot(way, way);
        if (count == most && distance >= nearest[most - 1].first)
            continue;
        std::size_t place = count < most ? count++ : most - 1;
        for (; place > 0 && nearest[place - 1].first > distance; --place)
            nearest[place] = nearest[place - 1];
        nearest[place] = {distance, &probe};
    }
    LightProbe result{position, Color::Clear(), Color::Clear(), Color::Clear()};
    float sum = 0;
    for (std::size_t i = 0; i < count; ++i)
        sum += 1 / (nearest[i].first + 1e-4f);
    const auto add = [](Color& to, Color from, float part) {
        to = {to.r + from.r * part, to.g + from.g * part, to.b + from.b * part, to.a + from.a * part};
    };
    for (std::size_t i = 0; i < count; ++i) {
        const float part = 1 / (nearest[i].first + 1e-4f) / sum;
        add(result.up, nearest[i].second->up, part);
        add(result.side, nearest[i].second->side, part);
        add(result.down, nearest[i].second->down, part);
    }
    return result;
}

Lighting& Lighting::Get() {
    static Lighting lighting;
    return lighting;
}

void SceneLighting::OnWake() {
    lighting.shadowDistance = Lighting::Get().shadowDistance;
    Lighting::Get() = lighting;
}

} // namespace engine
