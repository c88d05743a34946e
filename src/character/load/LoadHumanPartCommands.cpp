/*
 * Replaces one part of a human model that already exists: armour, hair or face. Each Start looks
 * up the row for the ID and lists its files from index 0. Once they are loaded, ChangePart swaps
 * the part in and fits the hair again, and the armour and face commands then add effects or facial
 * animation. If there is no row, Start returns before the command runs, so the current part stays.
 */
#include "character/load/LoadHumanPartCommands.h"

#include "character/avatar/CharacterAvatarData.h"
#include "character/custom/HumanCustom.h"
#include "character/load/CharacterLoader.h"
#include "character/load/CharacterLoaderUtil.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarFaceData.h"
#include "data/master/avatar/MasterAvatarHairData.h"

#include <utility>

namespace game {

LoadHumanPartCommand::LoadHumanPartCommand(std::shared_ptr<Character> chara, std::int32_t id, BodyPartsType partsType,
                                           CharacterLoader& characterLoader)
    : LoadPartCommand(std::move(chara), {ModelSlot::Part, static_cast<int>(partsType)}, characterLoader), _id(id) {}

// Unlike the base version, this doesn't wait for a model: without one, or with one that has no
// HumanCustom, the command stops at once.
bool LoadHumanPartCommand::IsReadyToLoad() {
    if (_chara->IsModelReady() && _chara->modelObject->humanModelCustom)
        return true;
    Stop();
    return false;
}

// Relies on the model being the first thing in the file list, so that ResIndex values are also
// file indices.
void LoadHumanPartCommand::ChangePart(const AvatarArmorData* armor, const AvatarSubColors& dyeingColors) {
    CharacterLoaderUtil::ChangePartsForHuman(GetPartsType(), _id, GetModelResource(0), GetFile(PhysicsBone),
                                             *_chara->avatarData->GetHumanAvatar(), *_chara->modelObject, armor,
                                             dyeingColors);
    // Needed after every change, because the new part may be the hair or the armour that the hair
    // has to fit.
    CharacterLoaderUtil::FitHairToArmor(*_chara->modelObject->humanModelCustom, *_chara->avatarData->GetHumanAvatar(),
                                        _characterLoader.masterDatas);
    // Must precede PassOnModel, which clears the mesh entry.
    Cache(Mesh);
    PassOnModel(0);
}

LoadHumanArmorCommand::LoadHumanArmorCommand(std::shared_ptr<Character> chara, std::int32_t id, BodyPartsType partsType,
                                             const AvatarSubColors& dyeingColors, CharacterLoader& characterLoader)
    : LoadHumanPartCommand(std::move(chara), id, partsType, characterLoader), _dyeingColors(dyeingColors) {}

void LoadHumanArmorCommand::Start() {
    const MasterDatas& masterDatas = _characterLoader.masterDatas;
    _armorData = CharacterLoaderUtil::FindArmor(GetPartsType(), _id, masterDatas);
    if (!_armorData)
        return;
    LoadCommand::Start();
    _avatarEffectData = CharacterLoaderUtil::FindArmorEffects(GetPartsType(), _id, masterDatas);
    AddModel(*_armorData);
    // These files start at index 6, which is the ResIndex::Max that Apply passes to ApplyEffects.
    AddEffects(_avatarEffectData);
}

void LoadHumanArmorCommand::Apply() {
    ModelObject& model = *_chara->modelObject;
    // Clears only entries of the model's own six files, so the effect files behind them are still
    // there for the next step.
    ChangePart(_armorData, _dyeingColors);
    ApplyEffects(_avatarEffectData, ResIndex::Max, model, GetPartsType());
}

void LoadHumanHairCommand::Start() {
    const AvatarHairData* hair = CharacterLoaderUtil::FindHair(GetPartsType(), _id, _characterLoader.masterDatas);
    if (!hair)
        return;
    LoadCommand::Start();
    // Hair has no effects, so these six entries are the whole list.
    AddModel(*hair);
}

LoadHumanFaceCommand::LoadHumanFaceCommand(std::shared_ptr<Character> chara, std::int32_t id,
                                           CharacterLoader& characterLoader)
    : LoadHumanPartCommand(std::move(chara), id, BodyPartsType::Face, characterLoader) {}

// Keeps the row in _faceData, because Apply needs it again to know whether the face has
// expressions and can blink.
void LoadHumanFaceCommand::Start() {
    _faceData = _characterLoader.masterDatas.masterAvatarFaceData->GetById(_id);
    if (!_faceData)
        return;
    LoadCommand::Start();
    AddFace(*_faceData);
}

void LoadHumanFaceCommand::Apply() {
    ChangePart();
    // The facial file is at index 6, behind the model's files, so ChangePart hasn't cleared it.
    // The facial animation is created anew for the changed face.
    ApplyFace(_faceData, 0, *_chara->modelObject);
}

} // namespace game
