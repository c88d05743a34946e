/*
 * Fills the cutscene's list of characters and lets the script address them by number. Characters
 * arrive on two paths, newly created through AddChara or borrowed from the field by the Bind
 * methods, and both paths end in RegisterChara, which puts a wrapper into _charas. Later commands,
 * such as those for equipment or positions, look the wrapper up with GetChara and do nothing if it
 * returns null. A character therefore has to be created or bound before other commands name it.
 */
#include "camera/CameraCutscene.h"
#include "camera/CameraManager.h"
#include "character/avatar/CharacterAvatarData.h"
#include "character/load/CharacterLoader.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "cutscene/CutscenePlayer.h"
#include "data/master/MasterDatas.h"
#include "data/player/SaveData.h"
#include "data/player/UpdateAvatarUtil.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "platform/Hardware.h"

#include <utility>

// Characters of a cutscene.

namespace game {

// The first entry with a matching ID decides the result. If its character is no longer alive, the
// search ends with null and does not go on to a later entry with the same ID, so an ID should be
// registered once per cutscene.
CutsceneChara* CutscenePlayer::GetChara(std::int32_t charaId) {
    for (const std::unique_ptr<CutsceneChara>& chara : _charas)
        if (chara->GetId() == charaId)
            return chara->IsAlive() ? chara.get() : nullptr;
    return nullptr;
}

// Adds no entry and returns null if the character is missing or destroyed, so a Bind method that
// finds nobody in the field simply has no effect. The returned pointer is not owning: the wrapper
// belongs to _charas and stays at its address when the list grows.
CutsceneChara* CutscenePlayer::RegisterChara(const CharacterPtr& character, std::int32_t charaId, bool bind) {
    if (Character::IsNullOrDestroy(character))
        return nullptr;
    return _charas
        .emplace_back(std::make_unique<CutsceneChara>(
            character, charaId, bind, _cutsceneMode == CutsceneMode::RealtimeMovie, *GetContext().saveData, _voicePack))
        .get();
}

// Creating characters

CutsceneChara* CutscenePlayer::AddChara(std::int32_t charaId, std::shared_ptr<ICharacterAvatarData> avatar,
                                        const std::string& name) {
    // The avatar may be null, as it is for the effect carriers made by LoadEffect.
    const CharacterPtr character = GetContext().characterManager->AddUnknownCharacter({}, 0, 0, std::move(avatar));
    // LoadEffect switches this off again for its carriers.
    character->SetGroundCollisionEnabled(true);
    character->CreateDisplayName(name);
    return RegisterChara(character, charaId, false);
}

void CutscenePlayer::CreateOwn(std::int32_t charaId, const CharacterData& data, VisibleHeadAccessoryType visibleType) {
    // Works on a copy, because the items removed below must stay in the save data.
    auto look = std::make_shared<HumanAvatarData>(data.humanAvatar);
    // The copy starts with empty hands. CreateWeapon and CreateHumanHand can equip the character
    // afterwards.
    look->mainWeapon.id = look->subWeapon.id = look->rightHandId = look->leftHandId = 0;
    // The head accessory survives if the setting is Visible or equals the type passed for this
    // character. With VisiblePlayer, for example, the player keeps it, while the partner, created
    // with VisiblePartner, gets ID 0.
    const VisibleHeadAccessoryType config = GetContext().saveData->configData.GetHeadAvatarVisibleType();
    if (config != VisibleHeadAccessoryType::Visible && config != visibleType)
        look->headAccessory.id = 0;
    // The voice type is not part of the look, so it is set on the finished character.
    AddChara(charaId, std::make_shared<CharacterHumanAvatarData>(std::move(look)), data.name)->GetTarget()->voiceType =
        data.voiceType;
}
void CutscenePlayer::CreatePlayer(std::int32_t charaId) {
    CreateOwn(charaId, GetContext().saveData->GetPlayer(), VisibleHeadAccessoryType::VisiblePlayer);
}
void CutscenePlayer::CreatePartner(std::int32_t charaId) {
    CreateOwn(charaId, GetContext().saveData->GetPartner(), VisibleHeadAccessoryType::VisiblePartner);
}

void CutscenePlayer::CreateChara(std::int32_t charaId, std::int32_t coordinateId) {
    const MasterDatas& masterDatas = *GetContext().masterDatas;
    // An unknown coordinate ID creates nothing, and later commands for this character are then
    // skipped by GetChara's null result.
    if (masterDatas.masterCoordinateData->GetById(coordinateId))
        AddChara(charaId, std::make_shared<CharacterCoordinateAvatarData>(coordinateId, masterDatas), "");
}

void CutscenePlayer::CreateGimmick(std::int32_t charaId, const std::string& filename) {
    AddChara(charaId, std::make_shared<CharacterGimmickAvatarData>(0, filename, ModelCategory::Gimmick), "");
}

// Creates an NPC that may have the appearance of another player.
void CutscenePlayer::CreateNpcPc(std::int32_t charaId, std::int32_t coordinateId, std::int32_t nameId,
                                 std::int32_t npcPcIndex) {
    const FieldContext& context = GetContext();
    const CoordinateData* coordinate = context.masterDatas->masterCoordinateData->GetById(coordinateId);
    if (!coordinate)
        return;
    // This copy of the master look is the fallback. It is copied because the steps below change it
    // and the master data is shared.
    auto look = std::make_shared<HumanAvatarData>(coordinate->humanAvatar);
    std::string name = context.messageResource->displayNameMessage.GetMessage(nameId);
    bool isPlayer = false;
    // Another player's look is taken only if the setting is on, the list has an entry for this
    // index and the gender of the master look, and that entry has an avatar. Look and name are
    // replaced together, so they belong to the same player.
    if (context.saveData->configData.IsNpcPcEnabled())
        if (const auto player = context.npcPcList.TryGetNpcPc(npcPcIndex, look->gender);
            player && player->humanAvatar) {
            *look = *player->humanAvatar;
            name = player->name;
            isPlayer = true;
        }
    // Runs after the choice above, so it applies to either look. It must also come before the look
    // is moved into the avatar data below.
    UpdateAvatarUtil::ModifyHumanAvatar(*look, *context.masterDatas);
    Character& character =
        *AddChara(charaId, std::make_shared<CharacterCoordinateAvatarData>(coordinateId, std::move(look), *coordinate),
                  name)
             ->GetTarget();
    // Set for each character created here, while isNpcPcModel tells whether a player's look was
    // really used.
    character.isNpcPc = true;
    character.isNpcPcModel = isPlayer;
    character.voiceType = 1;
}

void CutscenePlayer::CreateWeapon(std::int32_t charaId, std::int32_t weaponId, std::int32_t weaponIndex,
                                  bool weaponAttach) {
    // Valid indices run from 0 to EquipmentWeaponMax - 1. Others are ignored, as is an unknown
    // character.
    if (const CutsceneChara* chara = GetChara(charaId);
        chara && weaponIndex >= 0 && weaponIndex < GameConstant::EquipmentWeaponMax)
        GetContext().characterLoader->CreateWeaponForCutscene(chara->GetTarget(), weaponId, weaponIndex, weaponAttach);
}
void CutscenePlayer::CreateAccessory(std::int32_t charaId, std::int32_t accessoryId, std::int32_t accessoryIndex) {
    if (const CutsceneChara* chara = GetChara(charaId);
        chara && accessoryIndex >= 0 && accessoryIndex < GameConstant::EquipmentAccessoryMax)
        GetContext().characterLoader->CreateAccessoryForCutscene(chara->GetTarget(), accessoryId, accessoryIndex);
}
void CutscenePlayer::CreateHumanHand(std::int32_t charaId, std::int32_t handId) {
    if (const CutsceneChara* chara = GetChara(charaId))
        GetContext().characterLoader->CreateHumanArmorForCutscene(chara->GetTarget(), handId, BodyPartsType::RightHand);
}

// Borrowing characters from the field

void CutscenePlayer::BindPlayer(std::int32_t charaId) {
    RegisterChara(GetContext().characterManager->GetPlayer(), charaId, true);
}
void CutscenePlayer::BindPartner(std::int32_t charaId) {
    RegisterChara(GetContext().characterManager->GetPartner(), charaId, true);
}
void CutscenePlayer::BindNpc(std::int32_t charaId, std::int32_t npcId) {
    RegisterChara(GetContext().characterManager->GetNonPlayerById(npcId), charaId, true);
}
void CutscenePlayer::BindGimmick(std::int32_t charaId, std::int32_t gimmickId) {
    RegisterChara(GetContext().characterManager->GetGimmickById(gimmickId), charaId, true);
}

// Relative positions

void CutscenePlayer::CharaSetPositionFromChara(std::int32_t charaId, engine::Vector3 offset, std::int32_t targetId) {
    // The offset is added along the world axes, whichever way the target faces.
    CutsceneChara *chara = GetChara(charaId), *target = GetChara(targetId);
    if (chara && target)
        chara->SetPosition(target->GetTarget()->GetPosition() + offset);
}

void CutscenePlayer::CharaSetPositionFromPlayer(std::int32_t charaId, engine::Vector3 offset) {
    const CharacterPtr player = GetContext().characterManager->GetPlayer();
    // Here the offset turns with the player. For a player rotated 90 degrees about the y axis, {0,
    // 0, 2} ends up 2 units along the world x axis. Without a player the offset itself becomes the
    // position.
    if (CutsceneChara* chara = GetChara(charaId))
        chara->SetPosition(player ? player->GetPosition() + player->GetRotation() * offset : offset);
}

void CutscenePlayer::CharaSetRotationFromPlayer(std::int32_t charaId, engine::Vector3 angles) {
    const CharacterPtr player = GetContext().characterManager->GetPlayer();
    // The angles are added per axis to the player's Euler angles, or used alone if there is no
    // player.
    if (CutsceneChara* chara = GetChara(charaId))
        chara->SetRotation(player ? player->GetRotation().EulerAngles() + angles : angles);
}

void CutscenePlayer::CharaLookAtByCamera(std::int32_t charaId, float duration) {
    const CameraCutscene& camera = CameraManager::GetCameraCutscene();
    // The two cameras can stand in different places, so the one for the current screen orientation
    // is used.
    const engine::Vector3 position =
        (Hardware::IsDeviceLandscape() ? camera.cameraLandscape : camera.cameraPortrait).GetPosition();
    if (CutsceneChara* chara = GetChara(charaId))
        chara->LookAt(duration, position.x, position.z);
}

} // namespace game
