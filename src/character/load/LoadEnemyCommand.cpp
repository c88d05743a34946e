/*
 * Loads an enemy by wrapping another load command. Start finds the enemy's coordinate, draws a
 * random scale, and creates a human or an actor command. Update forwards to that command until it
 * ends, then sets the shape values on the finished model and stops.
 */
#include "character/load/LoadEnemyCommand.h"

#include "character/avatar/CharacterAvatarData.h"
#include "character/custom/MonsterCustom.h"
#include "character/load/CharacterLoader.h"
#include "character/load/LoadActorCommand.h"
#include "character/load/LoadHumanCommand.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterShadowManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/MasterEnemyData.h"
#include "engine/app/Random.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

std::int32_t DrawBetween(std::int32_t min, std::int32_t max) { // inclusive
    // The upper bound is exclusive, hence the + 1: 80 and 120 give Range(80, 121). A maximum below
    // the minimum is raised to it, so 100 and 0 always give 100.
    return engine::Random::Range(min, std::max(min, max) + 1);
}

} // namespace

LoadEnemyCommand::LoadEnemyCommand(std::shared_ptr<Character> chara, CharacterLoader& characterLoader)
    : CharacterCommand(std::move(chara), characterLoader) {}

void LoadEnemyCommand::Start() {
    auto& avatarData = static_cast<CharacterEnemyAvatarData&>(*_chara->avatarData);
    const EnemyData& data = avatarData.data;
    const MasterDatas& masterDatas = _characterLoader.masterDatas;
    const CoordinateData* coordinate = masterDatas.masterCoordinateData->GetById(data.avatarId);
    // Leaves before ICommand::Start, so the command doesn't run and Update never reaches the null
    // _loadCommand.
    if (!coordinate) {
        _chara->useModelObject = false;
        return;
    }
    ICommand::Start();
    avatarData.SetCoordinate(*coordinate, masterDatas);
    // The scale is in percent: a draw of 120 becomes 1.2.
    _chara->SetScale(static_cast<float>(DrawBetween(data.scaleMin, data.scaleMax)) / 100);
    if (coordinate->IsHuman()) {
        _characterLoader.shadowManager.AddTwoLegsCharacter(_chara);
        _loadCommand = std::make_unique<LoadHumanCommand>(_chara, coordinate->skeletonPath, coordinate->motionPath,
                                                          _characterLoader);
    } else {
        _characterLoader.shadowManager.AddOneLegCharacter(_chara);
        _loadCommand = std::make_unique<LoadActorCommand>(_chara, _characterLoader);
    }
    _loadCommand->Start();
}

void LoadEnemyCommand::Stop() {
    ICommand::Stop();
    // Stops the inner command too, so that it releases its files. It is null if Start found no
    // coordinate.
    if (_loadCommand && _loadCommand->IsRun())
        _loadCommand->Stop();
}

void LoadEnemyCommand::Update() {
    if (!IsRun())
        return;
    _loadCommand->Update();
    if (_loadCommand->IsRun())
        return;
    // The inner command also ends if the character was destroyed or its files gave no model, and
    // then there is nothing to shape.
    if (!Character::IsNullOrDestroy(_chara) && _chara->IsModelReady())
        ApplyIndividuals();
    Stop();
}

void LoadEnemyCommand::ApplyIndividuals() {
    const auto& avatarData = static_cast<const CharacterEnemyAvatarData&>(*_chara->avatarData);
    MonsterCustom custom(*_chara->modelObject);
    for (std::int32_t i = 0; i < MonsterCustom::IndividualMax; ++i) {
        const auto place = static_cast<std::size_t>(i);
        // Without given values, each one is drawn from its range in the master data. With given
        // values, the list may be short: three values set indices 0 to 2 and leave the others as
        // the model has them.
        if (avatarData.individuals.empty())
            custom.SetIndividual(
                i, DrawBetween(avatarData.data.individualMins[place], avatarData.data.individualMaxs[place]));
        else if (place < avatarData.individuals.size())
            custom.SetIndividual(i, avatarData.individuals[place]);
    }
}

} // namespace game
