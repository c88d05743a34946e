#pragma once

#include "engine/scene/Object.h"
#include "menus/casino/CasinoResourceCaches.h"
#include "menus/casino/roulette/RoulettePlayerBetInfo.h"

#include <cstddef>
#include <cstdint>
#include <map>
#include <utility>
#include <vector>

namespace engine {
class MeshInstances;
} // namespace engine

namespace game {

// Manages all chips on the roulette table. Update and draw it once per frame.
class RouletteBetChipManager {
public:
    RouletteBetChipManager();
    ~RouletteBetChipManager();
    RouletteBetChipManager(const RouletteBetChipManager&) = delete;
    bool IsLoadEnd() const { return _resource.IsLoadEnd(); }

    void Update();
    void Draw();

    void AddPlayer(std::int32_t characterID, std::int32_t positionID); // ignores seated players, and an ID of 0
    void ExitPlayer(std::int32_t characterID);
    const RoulettePlayerBetInfo* GetRouletteBetPlayerInfo(std::int32_t characterID) const; // null if not at the table
    std::int32_t GetBetMedal(std::int32_t characterID) const;

    void AddBetChip(const CasinoRoulettePlayerParameter& betInfo); // adds the chips to the player's existing bets
    void ClearBetInfo();
    void ClearBetInfo(std::int32_t characterID);

    // Lets the losing chips slide off the table. Call it with the winning number, before CreateHitBetChipForReward.
    void StartOutAnimationWithNotHitBetInfo(std::int32_t rouletteResult);
    void CreateHitBetChipForReward(std::int32_t rouletteResult); // also removes the losing chips
    void StartRewardAnimation(std::int32_t positionID, engine::Vector3 goal);
    bool GetIsAnimation() const;

private:
    engine::MeshInstances& GetInstances(std::int32_t medals, std::int32_t positionID);

    CasinoBetChipResourceCache _resource;
    engine::Ref<engine::SceneObject> _rootObject;
    std::map<std::pair<std::int32_t, std::int32_t>, engine::Ref<engine::MeshInstances>> _instances; // by value and seat
    std::vector<RoulettePlayerBetInfo> _playerBetInfo;
    float _checkInterval = 1; // seconds until small chips are next converted into larger ones
    std::size_t _nextCheckIndex = 0;
};

} // namespace game
