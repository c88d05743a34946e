#pragma once

#include "core/command/ICommand.h"
#include "engine/math/Matrix.h"
#include "engine/scene/Object.h"

#include <array>
#include <cstdint>
#include <memory>

namespace engine {
class Transform;
}

namespace game {

class IResource;

// Animates five medals falling into the machine. Owns the models of the medals. Start can be called repeatedly.
class SlotMedalEffectCommand final : public ICommand {
public:
    SlotMedalEffectCommand(); // starts loading
    ~SlotMedalEffectCommand() override;
    SlotMedalEffectCommand(const SlotMedalEffectCommand&) = delete;

    bool IsReady() const;
    void Init(); // call it after loading has finished
    void Start() override;
    void Update() override;
    void Stop() override;

private:
    struct Medal {
        engine::Ref<engine::Transform> model;
        engine::Vector3 start;
        engine::Quaternion rotation;
    };

    std::shared_ptr<IResource> _resource;
    std::array<Medal, 5> _medals;
    float _time = 0; // seconds
};

// Plays a sound once for every ten medals, but at least once.
class SlotMedalSoundCommand final : public ICommand {
public:
    SlotMedalSoundCommand(std::int32_t cueId, std::int32_t medals, float delay);

    void Start() override;
    void Update() override;

private:
    static constexpr float Interval = 0.15f; // seconds
    static constexpr std::int32_t MedalToSoundCount = 10;

    void Play();

    const std::int32_t _cueId;
    std::int32_t _count;
    float _delay; // seconds until the next repetition
};

} // namespace game
