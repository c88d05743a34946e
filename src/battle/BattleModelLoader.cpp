/*
 * Gives a character its battle weapons and animations in two stages. LoadBattleModel() does
 * nothing until the model is there; then it requests the animations that suit the weapons,
 * attaches or creates the weapons and moves `state` on. Finish() applies the animations and draws
 * the weapon once they are loaded. IsReady() guards both stages, since it covers the model as well
 * as the animations requested in the first one.
 */
#include "battle/BattleModelLoader.h"

#include "app/GlobalData.h"
#include "character/avatar/CharacterAvatarData.h"
#include "character/load/CharacterLoader.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "core/const/ContentConstants.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/UpdateAvatarUtil.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "field/FieldContext.h"

namespace game {
namespace {

using AttachType = ModelWeaponData::AttachType;

// Humans with this motion category keep their weapons sheathed in battle; for other characters it
// has no effect here.
constexpr std::int32_t kSheathedMotionType = 12;

AttachType GetAttachType(const Character& character) {
    // Can be null, in which case the motion category alone decides.
    const CoordinateData* coordinate = character.avatarData->GetCoordinate();
    const bool isSheathed =
        (coordinate && coordinate->flags & static_cast<int>(CoordinateFlag::BattleSheatheWeapon)) ||
        (character.avatarData->IsHuman() && character.weaponMotionCategoryType == kSheathedMotionType);
    return isSheathed ? AttachType::BattleSheathe : AttachType::BattleDraw;
}

} // namespace

bool BattleModelLoader::IsReady(const Character& character) {
    // A character without a model object has nothing to wait for. If it didn't count as ready, its
    // state would never advance.
    return !character.useModelObject || character.IsModelAndMotionReady();
}

void BattleModelLoader::LoadBattleModel(const std::shared_ptr<Character>& character) const {
    // Leaves `state` unchanged, so that the call in the next frame tries again.
    if (!IsReady(*character))
        return;
    if (character->useModelObject && character->avatarData) {
        // Must come before GetAttachType(), which reads the motion category of the character.
        if (character->avatarData->IsHuman())
            LoadMotion(*character);
        const AttachType attachType = GetAttachType(*character);
        ModelObject& model = *character->modelObject;
        const AvatarWeaponInfo* const weapons[] = {&character->avatarData->GetMainWeapon(),
                                                   &character->avatarData->GetSubWeapon()};
        // The hand is also the index into `weapons`: 0 is the main weapon and 1 the sub weapon. A
        // weapon the model already holds is moved to the new attachment point, so that it isn't
        // created twice.
        for (const std::int32_t hand : {0, 1}) {
            if (model.HasWeapon(hand))
                model.AttachWeapon(hand, attachType);
            else
                _fieldContext.characterLoader->CreateWeapon(character, hand, attachType, *weapons[hand]);
        }
    }
    // Also reached if there was nothing to load, so that characters without a model go through the
    // same states.
    character->state = CharacterStateId::LoadBattleMotion;
}

// Animations from the last battle are reused unless the weapon has changed.
void BattleModelLoader::LoadMotion(Character& character) const {
    std::int32_t mainWeapon = character.avatarData->GetMainWeapon().id,
                 subWeapon = character.avatarData->GetSubWeapon().id;
    // For these two characters, the worn equipment replaces the ids from the avatar. Without a
    // status there is no equipment to read, and the avatar's ids stay.
    if (character.characterStatus && (character.IsLeader() || character.IsFollowingCharacter())) {
        mainWeapon = GetCharacterWeaponId(character, EquipsIndex::MainWeapon);
        subWeapon = GetCharacterWeaponId(character, EquipsIndex::SubWeapon);
    }
    const AvatarWeaponData& weapon = GlobalData::GetWeaponMotionCategory(mainWeapon, subWeapon);
    // The stored name has a leading underscore: the motion name "sword" is compared as "_sword".
    // Without the prefix the names would differ each time, and the animations would be thrown away
    // and loaded again.
    if (character.weaponMotionCategoryName != "_" + weapon.motionName)
        character.DestroyBattleMotion();
    character.LoadBattleMotion(weapon.motionType, weapon.motionName);
}

// Returns the visible weapon, which can be one that is worn for its appearance.
std::int32_t BattleModelLoader::GetCharacterWeaponId(const Character& character, EquipsIndex slot) const {
    const MasterDatas& masterDatas = *_fieldContext.masterDatas;
    const ItemData* item =
        character.characterStatus->equipData.GetItemData(slot, _fieldContext.userData->inventory, masterDatas);
    // Just the main hand falls back to bare hands; an empty sub slot ends in 0 below.
    if (!item && slot == EquipsIndex::MainWeapon)
        item = masterDatas.masterItemData->GetById(ItemConstant::ITEM_BARE_HANDS);
    // An item that isn't displayed as a weapon also gives 0, so its display id isn't mistaken for
    // that of a weapon.
    if (!item || UpdateAvatarUtil::GetAvatarCategory(*item) != AvatarDataCategory::Weapon)
        return 0;
    return character.GetGender() == GenderType::Female ? item->femaleEquipDisplayId : item->maleEquipDisplayId;
}

void BattleModelLoader::Finish(Character& character, CharacterStateId next) {
    character.ApplyBattleMotion();
    character.DrawWeapon();
    // A character can already be dead when loading ends, so the dead motion is requested after the
    // battle animations have been applied.
    if (character.isDead)
        character.SetNextMotion(CharacterMotionStateType::Dead);
    character.state = next;
}

} // namespace game
