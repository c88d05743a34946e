#pragma once

#include <array>
#include <memory>

namespace game {

class IResource;

// Loads the effects that every battle needs, and the skill script archive, which is loaded with the first battle.
class BattleResource {
public:
    void Load();
    bool IsReady() const; // excludes the script archive
    void Destroy();

    const std::shared_ptr<IResource>& LoadSkillScriptPack();
    void UnloadSkillScriptPack();

    std::shared_ptr<IResource> guardInvokeEffectResource, avoidInvokeEffectResource;
    std::shared_ptr<IResource> enemyDeadBallEffectResource, enemyDeadSmokeEffectResource;
    std::shared_ptr<IResource> entrantBattleEffectResource;
    std::shared_ptr<IResource> playerTargetLineEffectResource, enemyTargetLineEffectResource;
    std::shared_ptr<IResource> uiTargetMarkEffectResource;
    std::shared_ptr<IResource> uiDiscardEffectResource, uiResetDiscardEffectResource;
    std::shared_ptr<IResource> uiSkillDecideEffectResource, uiSkillVanishingEffectResource;
    std::shared_ptr<IResource> uiAvoidDefenseEffectResource, uiChangeComboEffectResource;
    std::shared_ptr<IResource> uiSkillCriticalDecideEffectResource, uiSkillCooldownEffectResource;
    std::shared_ptr<IResource> uiSkillChargeEffectResource, uiSkillUsingEffectResource;

private:
    std::shared_ptr<IResource> _scriptPackResource;
};

} // namespace game
