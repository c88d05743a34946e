/*
 * Loads a complete actor model with its accessories, effects and motions. Start() queues the files
 * and looks up the effect row, and Apply() builds the model from them, then attaches the rest. The
 * coordinate data read in the constructor supplies the paths, the effect ID and the position
 * offset.
 */
#include "character/load/LoadActorCommand.h"

#include "character/avatar/CharacterAvatarData.h"
#include "character/load/CharacterLoader.h"
#include "character/load/CharacterLoaderUtil.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "data/master/MasterDatas.h"

#include <utility>

namespace game {
namespace {

// An empty path stays empty instead of turning into the bare prefix and ending, so a missing
// physics bone path doesn't become a request for ".bin".
std::string GetModelPath(const std::string& path, const char* ending = "") {
    return path.empty() ? "" : std::string(GameConstant::AssetModelPath).append(path).append(ending);
}

} // namespace

LoadActorCommand::LoadActorCommand(std::shared_ptr<Character> chara, CharacterLoader& characterLoader)
    : LoadModelCommand(std::move(chara), characterLoader), _coordinate(*_avatarData->GetCoordinate()) {}

void LoadActorCommand::Start() {
    LoadModelCommand::Start();
    AddFiles({GetModelPath(_coordinate.modelPath), GetModelPath(_coordinate.texturePath),
              GetModelPath(_coordinate.utilityTexturePath), GetModelPath(_coordinate.emissiveTexturePath),
              GetModelPath(_coordinate.physicsBonePath, ".bin"), ""});
    AddAccessories(*_avatarData->GetHumanAvatar());
    const MasterDatas& masterDatas = _characterLoader.masterDatas;
    // The same ID is looked up in a different table for mounts, so the choice has to follow
    // IsRide().
    const auto& table =
        _avatarData->IsRide() ? masterDatas.masterAvatarRideEffectData : masterDatas.masterAvatarEnemyEffectData;
    _avatarEffectData = table->GetById(_coordinate.id);
    _effectFiles = AddEffects(_avatarEffectData);
}

void LoadActorCommand::LoadAnimationResource() {
    // Without a motion path, the model path names the folder: an empty motionPath and modelPath
    // "a/b" give AssetAnimationPath + "a/b/".
    const std::string& path = _coordinate.motionPath.empty() ? _coordinate.modelPath : _coordinate.motionPath;
    LoadMotions(std::string(GameConstant::AssetAnimationPath) + path + "/");
}

void LoadActorCommand::Apply() {
    CacheAll();
    _chara->animationResource.Cache(_characterLoader.enemyCache);
    ModelObject* model = CharacterLoaderUtil::CreateActor(*_chara, GetModelResource(0), GetFile(PhysicsBone),
                                                          ModelType::Actor, _characterLoader.saveData);
    // On null the files still belong to this command, so PassOnModel() must come after this check.
    if (!model)
        return;
    PassOnModel(0);
    ApplyAccessories(*_avatarData->GetHumanAvatar());
    ApplyEffects(_avatarEffectData, _effectFiles, *model, BodyPartsType::Top);
    if (!_chara->IsBattle())
        CreateWeapons(_coordinate);
    model->GetTransform().SetLocalPosition(_coordinate.positionOffset);
    ApplyMotions();
    _chara->SetActive(_chara->isActive);
}

} // namespace game
