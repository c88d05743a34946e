/*
 * Keeps the chips of the players at the table, grouped by player, and passes the game's events on
 * to them. A player must be added before their bets, because chips for an unknown character ID are
 * dropped. After the draw, the losing chips start to leave, the winning ones are multiplied and
 * then sent to their owner's seat, in that order. Drawing collects chip matrices into one mesh
 * instance list per pair of chip value and seat, so chips that look the same share a mesh and
 * material.
 */
#include "menus/casino/roulette/RouletteBetChipManager.h"

#include "core/const/SceneConstants.h"
#include "data/rules/casino/RouletteUtility.h"
#include "engine/app/Time.h"
#include "engine/graphics/MeshInstances.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

namespace game {

RouletteBetChipManager::RouletteBetChipManager() : _rootObject(engine::SceneObject::Create("RouletteBetChips")) {}

RouletteBetChipManager::~RouletteBetChipManager() {
    if (_rootObject)
        _rootObject->DestroyImmediate();
}

// Players

void RouletteBetChipManager::AddPlayer(std::int32_t characterID, std::int32_t positionID) {
    // RouletteGame calls this for its seats again in every round, so repeated calls must change
    // nothing. A second entry for the same character would make AddBetChip add each bet twice.
    if (characterID != 0 && !GetRouletteBetPlayerInfo(characterID))
        _playerBetInfo.emplace_back(characterID, positionID);
}

void RouletteBetChipManager::ExitPlayer(std::int32_t characterID) {
    std::erase_if(_playerBetInfo, [&](const auto& player) { return player.GetCharacterID() == characterID; });
}

// The pointer leads into _playerBetInfo, so don't keep it across AddPlayer or ExitPlayer, which
// can move or erase the entries.
const RoulettePlayerBetInfo* RouletteBetChipManager::GetRouletteBetPlayerInfo(std::int32_t characterID) const {
    const auto found = std::ranges::find(_playerBetInfo, characterID, &RoulettePlayerBetInfo::GetCharacterID);
    return found == _playerBetInfo.end() ? nullptr : &*found;
}

std::int32_t RouletteBetChipManager::GetBetMedal(std::int32_t characterID) const {
    const RoulettePlayerBetInfo* const player = GetRouletteBetPlayerInfo(characterID);
    return player ? player->GetBetMedal() : 0;
}

// Chips

void RouletteBetChipManager::AddBetChip(const CasinoRoulettePlayerParameter& betInfo) {
    for (RoulettePlayerBetInfo& player : _playerBetInfo)
        if (player.GetCharacterID() == betInfo.characterId)
            for (const CasinoRouletteBetPointParameter& betPoint : betInfo.betPoint)
                player.AddBetChips(betPoint);
}

void RouletteBetChipManager::ClearBetInfo() {
    for (RoulettePlayerBetInfo& player : _playerBetInfo)
        player.Clear();
}

void RouletteBetChipManager::ClearBetInfo(std::int32_t characterID) {
    for (RoulettePlayerBetInfo& player : _playerBetInfo)
        if (player.GetCharacterID() == characterID)
            player.Clear();
}

// This only sets the chips in motion. They stay in the players' lists, so that GetIsAnimation can
// report when the last one has stopped.
void RouletteBetChipManager::StartOutAnimationWithNotHitBetInfo(std::int32_t rouletteResult) {
    for (RoulettePlayerBetInfo& player : _playerBetInfo)
        player.ForEachChip([&](RouletteBetChip& chip) {
            if (!RouletteUtility::GetIsHit(chip.GetBetPoint(), rouletteResult))
                chip.StartOutAnimation();
        });
}

void RouletteBetChipManager::CreateHitBetChipForReward(std::int32_t rouletteResult) {
    for (RoulettePlayerBetInfo& player : _playerBetInfo) {
        // Remove the losing chips first, because the next step enlarges every chip that is left.
        player.ClearBetChipWithNotHitBetInfo(rouletteResult);
        player.ForEachChip([](RouletteBetChip& chip) { chip.IncreaseForReward(); });
    }
}

void RouletteBetChipManager::StartRewardAnimation(std::int32_t positionID, engine::Vector3 goal) {
    for (RoulettePlayerBetInfo& player : _playerBetInfo)
        if (player.GetPositionID() == positionID)
            player.ForEachChip([&](RouletteBetChip& chip) { chip.StartRewardAnimation(goal); });
}

bool RouletteBetChipManager::GetIsAnimation() const {
    return std::ranges::any_of(_playerBetInfo, &RoulettePlayerBetInfo::GetIsAnimation);
}

// Updating and drawing

void RouletteBetChipManager::Update() {
    const float deltaTime = engine::Time::GetUnscaledDelta();
    for (RoulettePlayerBetInfo& player : _playerBetInfo)
        player.ForEachChip([&](RouletteBetChip& chip) { chip.Update(deltaTime); });
    // The interval runs below zero before one player is checked, and is then reset to 1. The
    // players take turns, so with three of them each is checked about every three seconds. The
    // modulo keeps the index valid after players have left, and the check for an empty list
    // prevents a division by zero.
    if (_checkInterval >= 0) {
        _checkInterval -= deltaTime;
    } else if (!_playerBetInfo.empty()) {
        _playerBetInfo[_nextCheckIndex++ % _playerBetInfo.size()].CheckBetChipEnableConvert();
        _checkInterval = 1;
    }
}

void RouletteBetChipManager::Draw() {
    // Empties the lists but keeps the map entries, so their objects are reused in later frames. A
    // value that no longer lies on the table then draws nothing.
    for (const auto& [kind, instances] : _instances)
        instances->places.clear();
    for (RoulettePlayerBetInfo& player : _playerBetInfo)
        player.ForEachChip([&](const RouletteBetChip& chip) {
            chip.Draw(GetInstances(chip.GetBetPoint().betMedal, player.GetPositionID()).places);
        });
}

// Creates the instance list when a value first appears at a seat. The chip model is needed just
// long enough to read its mesh and material.
engine::MeshInstances& RouletteBetChipManager::GetInstances(std::int32_t medals, std::int32_t positionID) {
    engine::Ref<engine::MeshInstances>& instances = _instances[{medals, positionID}];
    if (!instances) { // all instances share the mesh of the chip model
        engine::SceneObject& chip = _resource.CreateChip(CasinoUtility::GetChipTypeByValue(medals),
                                                         static_cast<CasinoChipColorType>(positionID));
        const std::vector<engine::MeshRenderer*> renderers = chip.GetComponentsInChildren<engine::MeshRenderer>();
        engine::SceneObject& object = engine::SceneObject::Create("Chips", &_rootObject->GetTransform());
        object.SetLayer(LayerNumber::Gimmick);
        // A model without a renderer still gets an entry, with no mesh, so that it isn't created
        // again in every frame.
        instances = renderers.empty() ? object.AddComponent<engine::MeshInstances>(nullptr, nullptr)
                                      : object.AddComponent<engine::MeshInstances>(
                                            renderers[0]->mesh, renderers[0]->GetSharedMaterials().at(0));
        chip.DestroyImmediate();
    }
    return *instances;
}

} // namespace game
