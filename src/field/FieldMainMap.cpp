/*
 * Applies the player's graphics options to light and camera, and steps the scripts of quests and
 * maps. The camera methods work on fixed layer numbers, by visibility and by distance. Both script
 * players go through UpdateScripts, which reports whether a script took up this step and restarts
 * normal walking when one began or ended.
 */
#include "camera/CameraManager.h"
#include "data/player/SaveData.h"
#include "field/FieldMain.h"
#include "field/FieldWorld.h"
#include "field/MapManager.h"
#include "field/MapRenderSetting.h"
#include "field/housing/HousingManager.h"
#include "platform/effect/component/DistanceCulling.h"

// Map rendering, and the scripts of maps and quests.

namespace game {
namespace {

constexpr std::int32_t kEffectLayer = 12, kMapLayer = 11, kGimmickLayer = 13, kCharacterLayer = 14;
constexpr float kEffectDistance = 30;

} // namespace

// Shadows have a longer range in a house, to cover the whole room.
void FieldMain::ApplyShadow() {
    const ConfigData& config = fieldContext.saveData->configData;
    if (housingManager->IsActive())
        config.ApplyShadowFar(fieldContext.mapManager->GetLight());
    else
        config.ApplyShadow(fieldContext.mapManager->GetLight());
}

// Gimmicks and characters are set whatever the options say; effects and the map depend on the
// configuration.
void FieldMain::SetCullingMask() {
    const ConfigData& config = fieldContext.saveData->configData;
    CameraManager::SetCullingNum(kGimmickLayer);
    CameraManager::SetCullingNum(kCharacterLayer);
    if (config.IsEffectVisible())
        CameraManager::SetCullingNum(kEffectLayer);
    if (config.IsMapVisible())
        CameraManager::SetCullingNum(kMapLayer);
}

void FieldMain::SetCullingDistanceEnabled(bool enabled) {
    CameraManager::SetCullingDistance(kEffectLayer, enabled ? kEffectDistance : 0);
    // The limit follows the greatest distance at which character models are loaded. Switching off
    // passes 0 for both layers.
    CameraManager::SetCullingDistance(kCharacterLayer,
                                      enabled ? _world->characterManager.GetLoadModelDistanceMax() : 0);
    // There may be no map settings, or a map without DistanceCulling; the camera layers above are
    // set regardless.
    if (const MapRenderSetting* const map = fieldContext.mapManager->settings.Get())
        if (auto* const scenery = map->GetObject().GetComponent<DistanceCulling>())
            scenery->SetCullingEnabled(enabled);
}

// Scripts

bool FieldMain::IsScriptRun() const { return _world->questManager.IsRun() || _world->mapScriptPlayer.IsRun(); }

// Map scripts wait for quest scripts: the second call is skipped when the first returns true.
bool FieldMain::ScriptUpdate() { return QuestScriptUpdate() || MapScriptUpdate(); }
bool FieldMain::QuestScriptUpdate() { return UpdateScripts(_world->questManager); }
bool FieldMain::MapScriptUpdate() { return UpdateScripts(_world->mapScriptPlayer); }

// A script that starts or ends changes the characters on the map, so walking is restarted.
template <class Player>
bool FieldMain::UpdateScripts(Player& player) {
    // Compared with the state after the update: false then true is a start, true then false an
    // end. Both return true, so the step in which a script ends still counts as taken.
    const bool wasRunning = player.IsRun();
    player.Update();
    SendStoryProgressUpdate();
    if (player.IsRun() == wasRunning)
        return wasRunning;
    if (_state == FieldState::WalkNormal)
        SetState(FieldState::WalkStart);
    return true;
}

} // namespace game
