#pragma once

#include "engine/scene/Object.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace game {

class BattleResource;
class Character;
class IEffect;
class IResource;

// Manages the general effects of battles, and caches the effect files of skills. The most recently used files are kept
// for the next battle.
class BattleEffectManager {
public:
    BattleEffectManager();
    ~BattleEffectManager();
    BattleEffectManager(const BattleEffectManager&) = delete;

    void Init(const BattleResource& resource);
    bool IsReady() const;
    void Update();      // call once per frame
    bool IsEnd() const; // whether all effects of defeated enemies have ended

    void CreateGuardInvokeEffect(const Character& target);
    void CreateAvoidInvokeEffect(const Character& target);
    void CreateEntrantBattleEffect(const Character& target);
    IEffect& CreateTargetLineEffect(const Character& attacker); // must be destroyed by the caller
    // Shows smoke, and lights that fly to the character that defeated the enemy.
    void CreateEnemyDeadEffect(const Character& target, const std::shared_ptr<Character>& aimCharacter);
    void AddAutoDestroyEffect(IEffect& effect); // destroyed when finished

    // Shows nothing if `resource` is null.
    static IEffect& CreateEffect(const IResource* resource);
    std::shared_ptr<IResource> LoadEffect(const std::string& filename);
    void DestroyEffect();                           // destroys all running effects
    void DestroyEffectCache(std::int32_t limitMax); // keeps the `limitMax` most recently used files
    void Destroy();

private:
    struct EnemyDeadEffect;
    using CachedEffect = std::pair<std::string, std::shared_ptr<IResource>>;

    static IEffect& PlayAt(const IResource* resource, const Character& target);

    const BattleResource* battleResource = nullptr;
    std::vector<EnemyDeadEffect> enemyDeadEffectList;
    std::vector<engine::Ref<IEffect>> usedAutoDestroyEffectList;
    std::vector<CachedEffect> _effectCache; // most recently used last
};

} // namespace game
