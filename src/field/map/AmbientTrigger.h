#pragma once

#include "core/sound/Sound3dEmitter.h"
#include "field/map/TriggerVolume.h"

#include <memory>

namespace game {

class IResource;
struct MapAmbientData;
struct Sound3dListener;

// A positional ambient sound, played while the player is in the volume: omnidirectional, or in a cone.
class AmbientTrigger : public TriggerVolume {
public:
    AmbientTrigger(const MapAmbientData& data, const Sound3dListener& listener); // `listener` must outlive the trigger
    void Destroy() override;

    bool OnTriggerBegin(const std::shared_ptr<Character>& character) override;
    bool OnTriggerHit(const std::shared_ptr<Character>& character) override;
    bool OnTriggerEnd(const std::shared_ptr<Character>& character) override;

    struct Hearing {
        float volume, pan;
    };
    static bool IsHeard(const Sound3dEmitter& emitter, const Sound3dListener& listener);
    static Hearing GetHearing(const Sound3dEmitter& emitter, const Sound3dListener& listener);

private:
    bool Hear();
    void Stop();

    std::int32_t _timesOfDay;  // MapDayNightCycleFlag bits: when the sound plays
    std::int32_t _soundId = 0; // 0 unless playing
    Sound3dEmitter _soundEmitter;
    const Sound3dListener& _soundListener;
    std::shared_ptr<IResource> _soundResource;
};

} // namespace game
