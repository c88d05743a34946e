/*
 * Loads weapons and accessories and attaches them to a character that already has a model. Each
 * Start() finds the item's master data and goes ahead only if there is a row. Each Apply() then
 * creates the attachment and gives it the character's current active state.
 */
#include "character/load/LoadAttachmentCommands.h"

#include "character/load/CharacterLoader.h"
#include "character/load/CharacterLoaderUtil.h"
#include "character/model/SolidModel.h"
#include "character/runtime/Character.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarEquipData.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"

#include <utility>

namespace game {
namespace {

// An ID without a row gives a default-constructed entry. It is static, so the returned reference
// stays valid after the call.
const AvatarEquipData& GetEquipData(std::int32_t id, const MasterDatas& masterDatas) {
    static const AvatarEquipData atTheFeet;
    const AvatarEquipData* const data = masterDatas.masterAvatarEquipData->GetById(id);
    return data ? *data : atTheFeet;
}

} // namespace

LoadWeaponCommand::LoadWeaponCommand(std::shared_ptr<Character> chara, std::int32_t weaponIndex,
                                     ModelWeaponData::AttachType attachType, const AvatarWeaponInfo& info,
                                     CharacterLoader& characterLoader)
    : LoadPartCommand(std::move(chara), {ModelSlot::Weapon, weaponIndex}, characterLoader),
      _attachType(attachType),
      _info(info) {}

void LoadWeaponCommand::Start() {
    const MasterDatas& masterDatas = _characterLoader.masterDatas;
    _weaponData = masterDatas.masterAvatarWeaponData->GetById(_info.id);
    // Leaving before LoadCommand::Start() means that nothing is queued for an unknown ID. Apply()
    // dereferences the row without checking it again.
    if (!_weaponData)
        return;
    LoadCommand::Start();
    _avatarEffectData = masterDatas.masterAvatarWeaponEffectData->GetById(_info.id);
    AddModel(*_weaponData);
    AddEffects(_avatarEffectData);
}

void LoadWeaponCommand::Apply() {
    const MasterDatas& masterDatas = _characterLoader.masterDatas;
    // Both conditions are needed: a weapon in slot 1 that can't be a sub weapon uses sheatheId, as
    // does any weapon in slot 0. The drawn position comes from drawId in either case.
    const bool isSubWeapon = _slot.index == 1 && _weaponData->CanEquipAsSubWeapon();
    const AvatarEquipData& sheathe =
        GetEquipData(isSubWeapon ? _weaponData->subSheatheId : _weaponData->sheatheId, masterDatas);

    // This must be a named local, because it has to last until the function returns; a temporary
    // would be destroyed before the weapon is created.
    const SolidModel solid(*_chara->modelObject);
    ModelObject* weapon = CharacterLoaderUtil::CreateWeapon(
        GetModelResource(0), GetFile(PhysicsBone), _slot.index, _attachType, sheathe,
        GetEquipData(_weaponData->drawId, masterDatas), *_weaponData, _chara->GetGender(), _info, *_chara);
    if (!weapon)
        return;
    FinishAttachment(*weapon, 0, _avatarEffectData, _chara->IsVisibleMotionWeapon());
    weapon->SetVisible(_chara->IsWeaponVisible());
    weapon->SetActive(_chara->IsActiveModel());
}

LoadAccessoryCommand::LoadAccessoryCommand(std::shared_ptr<Character> chara, std::int32_t accessoryIndex,
                                           const AvatarAccessoryInfo& info, CharacterLoader& characterLoader)
    : LoadPartCommand(std::move(chara), {ModelSlot::Accessory, accessoryIndex}, characterLoader), _info(info) {}

// Unlike for weapons, the lookup is part of AddAccessory(), so it comes before
// LoadCommand::Start(), which is skipped if no data was found.
void LoadAccessoryCommand::Start() {
    _accessory = AddAccessory(_info.id);
    if (_accessory.data)
        LoadCommand::Start();
}

void LoadAccessoryCommand::Apply() {
    const SolidModel solid(*_chara->modelObject);
    if (ModelObject* accessory = CreateAccessory(_accessory, _slot.index, _info))
        accessory->SetActive(_chara->IsActiveModel());
}

} // namespace game
