/*
 * Loads, polls and unloads a fixed set of battle effects through one table that pairs each handle
 * with its resource name. Load, IsReady and Destroy all walk this table, so they stay in step with
 * each other. The skill script archive has its own handle and its own pair of methods, and Destroy
 * releases it together with the effects.
 */
#include "battle/BattleResource.h"

#include "core/resource/ResourceManager.h"

#include <utility>

namespace game {
namespace {

struct BattleEffectFile {
    std::shared_ptr<IResource> BattleResource::*handle;
    const char* name;
};

// A new effect handle needs a row here. Without one, it stays null and IsReady doesn't wait for
// it.
constexpr BattleEffectFile kBattleEffectFiles[] = {
    {&BattleResource::guardInvokeEffectResource, "effects/btl_common_guard_suc_1"},
    {&BattleResource::avoidInvokeEffectResource, "effects/btl_common_avoid_suc_1"},
    {&BattleResource::enemyDeadBallEffectResource, "effects/btl_common_exp_1"},
    {&BattleResource::enemyDeadSmokeEffectResource, "effects/btl_common_death_1"},
    {&BattleResource::entrantBattleEffectResource, "effects/btl_common_entry_1"},
    {&BattleResource::playerTargetLineEffectResource, "effects/system_line_1"},
    {&BattleResource::enemyTargetLineEffectResource, "effects/system_line_2"},
    {&BattleResource::uiTargetMarkEffectResource, "effects/btl_ui_cursor_2"},
    {&BattleResource::uiDiscardEffectResource, "effects/btl_ui_skill_9"},
    {&BattleResource::uiResetDiscardEffectResource, "effects/btl_ui_skill_10"},
    {&BattleResource::uiSkillDecideEffectResource, "effects/btl_ui_skill_1"},
    {&BattleResource::uiSkillVanishingEffectResource, "effects/btl_ui_skill_3"},
    {&BattleResource::uiAvoidDefenseEffectResource, "effects/btl_ui_skill_7"},
    {&BattleResource::uiChangeComboEffectResource, "effects/btl_ui_skill_8"},
    {&BattleResource::uiSkillCriticalDecideEffectResource, "effects/btl_ui_skill_6"},
    {&BattleResource::uiSkillCooldownEffectResource, "effects/btl_ui_skill_5"},
    {&BattleResource::uiSkillChargeEffectResource, "effects/btl_ui_skill_4"},
    {&BattleResource::uiSkillUsingEffectResource, "effects/btl_ui_skill_2"},
};

} // namespace

// Fills only the handles that are still null, so a repeated call doesn't request an effect twice.
void BattleResource::Load() {
    for (const auto& [handle, name] : kBattleEffectFiles)
        if (!(this->*handle))
            this->*handle = ResourceManager::Load(name);
}

// A null handle counts as not ready, so the result is false until Load has been called.
bool BattleResource::IsReady() const {
    for (const auto& file : kBattleEffectFiles)
        if (const auto& handle = this->*file.handle; !handle || !handle->IsReady())
            return false;
    return true;
}

void BattleResource::Destroy() {
    UnloadSkillScriptPack();
    // The exchange clears the member before the unload, so a later Load requests the effect again
    // and a second Destroy skips it.
    for (const auto& file : kBattleEffectFiles)
        if (const auto handle = std::exchange(this->*file.handle, nullptr))
            ResourceManager::Unload(handle);
}

// Returns a reference to the member itself, which becomes null in UnloadSkillScriptPack. Copy the
// pointer to keep it beyond that.
const std::shared_ptr<IResource>& BattleResource::LoadSkillScriptPack() {
    if (!_scriptPackResource)
        _scriptPackResource = ResourceManager::LoadPack("scripts/skill/skill_pack");
    return _scriptPackResource;
}

void BattleResource::UnloadSkillScriptPack() {
    ResourceManager::UnloadImmidiate(std::exchange(_scriptPackResource, nullptr));
}

} // namespace game
