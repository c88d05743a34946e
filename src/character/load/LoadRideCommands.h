#pragma once

#include "character/load/LoadActorCommand.h"
#include "character/load/LoadHumanCommand.h"

namespace game {

struct RideCoordinateData;

// These commands finish a rider and its mount together, regardless of which one starts to load first.

// Loads a rider, and its mount if no other command does.
class LoadHumanAndRideCommand : public LoadHumanCommand {
public:
    LoadHumanAndRideCommand(std::shared_ptr<Character> chara, std::shared_ptr<Character> pet,
                            CharacterLoader& characterLoader, const LoadModelSetting& setting);

    void Start() override;
    void Stop() override;

private:
    bool IsRiding() const;
    void LoadAnimationResource() override;
    bool IsAnimationReady() override;
    void Apply() override;

    const std::shared_ptr<Character> _rideMob;
    std::unique_ptr<ICommand> _loadRideMobCommand;
    const RideCoordinateData* _rideCoordData = nullptr;
};

// Loads a mount. Its riders, which may be null, are already loaded or follow later.
class LoadRideActorCommand : public LoadActorCommand {
public:
    LoadRideActorCommand(std::shared_ptr<Character> chara, std::shared_ptr<Character> mainRider,
                         std::shared_ptr<Character> subRider, CharacterLoader& characterLoader);

    void Start() override;

private:
    static constexpr const char* EffectName = "field_mount_ride_1";

    void LoadAnimationResource() override;
    bool IsAnimationReady() override;
    void Apply() override;
    void PlayStartEffect();

    const std::shared_ptr<Character> _mainRider, _subRider;
    std::size_t _rideStartEffect = 0; // index of the mounting effect's file, for the player's own mount
    const RideCoordinateData* _rideCoordData = nullptr;
};

} // namespace game
