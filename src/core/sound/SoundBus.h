#pragma once

#include "core/sound/SoundFade.h"

#include <cstdint>

namespace game {

// Volume and pitch of a category of sounds, multiplied by those of the parent bus.
class SoundBus {
public:
    explicit SoundBus(std::int32_t id, const SoundBus* parent = nullptr) : id(id), parent(parent) {}

    std::int32_t GetId() const { return id; }
    void Update(float deltaTime); // call after updating the parent
    float GetFinalVolume() const { return finalVolume; }
    float GetFinalPitch() const { return finalPitch; }
    void SetVolume(float value) { volume = value; }
    void SetPitch(float value) { pitch = value; }
    void SetFade(float endValue, float duration) { fade.Start(duration, endValue); }

private:
    float volume = 1;
    SoundFade fade{1};
    float pitch = 1;
    float finalVolume = 1, finalPitch = 1;
    std::int32_t id;
    const SoundBus* parent;
};

} // namespace game
