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

// The effects that battles have by themselves, and the files of those that skills play. It keeps the files that were
// used last for the next battle.
class BattleEffectManager {
public:
    BattleEffectManager();
    ~BattleEffectManager();
    BattleEffectManager(const BattleEffectManager&) = delete;

    void Init(const BattleResource& resource);
    bool IsReady() const;
    void Update();      // once a frame
    bool IsEnd() const; // no enemy is vanishing any more

    void CreateGuardInvokeEffect(const Character& target);
    void CreateAvoidInvokeEffect(const Character& target);
    void CreateEntrantBattleEffect(const Character& target);
    IEffect& CreateTargetLineEffect(const Character& attacker); // which the caller destroys
    // Smoke, and lights that fly to whom the enemy was beaten by.
    void CreateEnemyDeadEffect(const Character& target, const std::shared_ptr<Character>& aimCharacter);
    void AddAutoDestroyEffect(IEffect& effect); // once it has finished

    // Without the file it shows nothing.
    static IEffect& CreateEffect(const IResource* resource);
    std::shared_ptr<IResource> LoadEffect(const std::string& filename);
    void DestroyEffect();                           // all that play
    void DestroyEffectCache(std::int32_t limitMax); // all but the `limitMax` that were used last
    void Destroy();

private:
    struct EnemyDeadEffect;
    using CachedEffect = std::pair<std::string, std::shared_ptr<IResource>>;

    static IEffect& PlayAt(const IResource* resource, const Character& target);

    const BattleResource* battleResource = nullptr;
    std::vector<EnemyDeadEffect> enemyDeadEffectList;
    std::vector<engine::Ref<IEffect>> usedAutoDestroyEffectList;
    std::vector<CachedEffect> _effectCache; // the one used last is the last
};

} // namespace game
