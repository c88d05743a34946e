/*
 * Provides the steps that commands for whole characters share: motions, accessories and weapons.
 * The first IsReadyToApply after Start begins loading the animations, and that call and later ones
 * report whether they are ready. LoadMotions must run before ApplyMotions, which relies on the
 * group flag it sets, and AddAccessories before ApplyAccessories, which uses the handles it
 * stores.
 */
#include "character/load/LoadModelCommand.h"

#include "character/avatar/CharacterAvatarData.h"
#include "character/load/CharacterLoader.h"
#include "character/runtime/Character.h"

#include <utility>

namespace game {

LoadModelCommand::LoadModelCommand(std::shared_ptr<Character> chara, CharacterLoader& characterLoader)
    : LoadCommand(std::move(chara), characterLoader), _avatarData(_chara->avatarData) {}

void LoadModelCommand::Start() {
    LoadCommand::Start();
    // Cleared so that a command started again also requests its animations again.
    _isLoadingMotions = false;
}

bool LoadModelCommand::IsReadyToApply() {
    // The exchange returns the old value, so LoadAnimationResource runs once per Start however
    // often this is polled.
    if (!std::exchange(_isLoadingMotions, true))
        LoadAnimationResource();
    return IsAnimationReady();
}
bool LoadModelCommand::IsAnimationReady() { return _chara->IsMotionReady(); }

void LoadModelCommand::LoadMotions(const std::string& motionPath) {
    _chara->SetMotionPath(motionPath);
    _chara->animationResource.LoadCommonMotion(motionPath);
    const CoordinateData* coordinate = _avatarData->GetCoordinate();
    // A missing coordinate counts as having groups, which then come from motionPath; only a
    // coordinate with an empty path turns them off.
    _hasAnimGroup = !coordinate || !coordinate->animationGroupPath.empty();
    if (_hasAnimGroup)
        _chara->animationResource.LoadAnimGroup(coordinate ? std::string(GameConstant::AssetAnimationPath) +
                                                                 coordinate->animationGroupPath + "/"
                                                           : motionPath);
}

void LoadModelCommand::ApplyMotions() {
    _chara->ApplyCommonMotion();
    if (_hasAnimGroup)
        _chara->ApplyAnimationGroup();
}

void LoadModelCommand::AddAccessories(const HumanAvatarData& look) {
    for (std::size_t i = 0; i < _accessories.size(); ++i)
        _accessories[i] = AddAccessory(look.accessories[i].id);
}
void LoadModelCommand::ApplyAccessories(const HumanAvatarData& look) {
    // Handles and look entries are paired by index, so pass the same look as to AddAccessories.
    for (std::size_t i = 0; i < _accessories.size(); ++i)
        CreateAccessory(_accessories[i], static_cast<std::int32_t>(i), look.accessories[i]);
}

void LoadModelCommand::CreateWeapons(ModelWeaponData::AttachType attachType) {
    _characterLoader.CreateWeapon(_chara, 0, attachType, _avatarData->GetMainWeapon());
    _characterLoader.CreateWeapon(_chara, 1, attachType, _avatarData->GetSubWeapon());
}
void LoadModelCommand::CreateWeapons(const CoordinateData& coordinate) {
    // Sheathed wins if both flags are set. With neither flag, no weapon is requested.
    if (coordinate.flags & static_cast<int>(CoordinateFlag::FieldSheatheWeapon))
        CreateWeapons(ModelWeaponData::AttachType::FieldSheathe);
    else if (coordinate.flags & static_cast<int>(CoordinateFlag::FieldDrawWeapon))
        CreateWeapons(ModelWeaponData::AttachType::FieldDraw);
}

} // namespace game
