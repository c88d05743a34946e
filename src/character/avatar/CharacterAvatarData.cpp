/*
 * Describes the model, look and weapons of characters, using rows of the master data. Coordinate
 * rows are referenced by pointer, whereas looks found by ID are copied, so that they can be
 * changed for one character. A ride has no coordinate row, so it builds and owns one. An enemy has
 * its weapons from the start, but no coordinate or look until SetCoordinate is called.
 */
#include "character/avatar/CharacterAvatarData.h"

#include "data/master/MasterDatas.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/avatar/MasterAvatarRideData.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/master/avatar/MasterColorPaletteData.h"
#include "data/player/CharacterCustom.h"
#include "data/player/UpdateAvatarUtil.h"

#include <algorithm>

namespace game {
namespace {

// Sets just the ID, colours and scale; the other fields keep their defaults.
AvatarWeaponInfo MakeUndyedWeapon(std::int32_t id) {
    AvatarWeaponInfo weapon;
    weapon.id = id;
    weapon.subColors.fill(CharacterCustom::ColorsDefaultColor);
    weapon.scale = engine::Vector3::One();
    return weapon;
}

// Uses the default colours of the weapon.
AvatarWeaponInfo CreateWeaponInfo(std::int32_t id, const MasterDatas& masterDatas) {
    AvatarWeaponInfo weapon = MakeUndyedWeapon(id);
    const AvatarWeaponData* row = masterDatas.masterAvatarWeaponData->GetById(id);
    // Only colour slots that both the weapon and its row have are filled. A missing row or palette
    // entry leaves the default colour in place.
    for (std::size_t i = 0; row && i < std::min(weapon.subColors.size(), row->subColorIds.size()); ++i)
        if (const ColorPaletteData* palette = masterDatas.masterColorPaletteData->GetById(row->subColorIds[i]))
            weapon.subColors[i] = palette->color;
    return weapon;
}

const CoordinateData& FindCoordinate(std::int32_t id, const MasterDatas& masterDatas) {
    // Static, because callers keep a pointer to the result. An unknown ID thus yields an empty
    // appearance instead of null.
    static const CoordinateData none;
    const CoordinateData* found = masterDatas.masterCoordinateData->GetById(id);
    return found ? *found : none;
}

// Copies the appearance, because equipment changes modify it, and the table must stay unchanged.
std::unique_ptr<HumanAvatarData> CopyLook(const CoordinateData& coordinate, const MasterDatas& masterDatas) {
    auto look = std::make_unique<HumanAvatarData>(coordinate.humanAvatar);
    UpdateAvatarUtil::ModifyHumanAvatar(*look, masterDatas);
    return look;
}

std::unique_ptr<CoordinateData> MakeRideCoordinate(const AvatarRideData& ride) {
    auto coordinate = std::make_unique<CoordinateData>();
    coordinate->id = ride.id;
    coordinate->modelPath = ride.modelPath;
    coordinate->texturePath = ride.texturePath;
    coordinate->utilityTexturePath = ride.utilityTexturePath;
    coordinate->emissiveTexturePath = ride.emissiveTexturePath;
    coordinate->physicsBonePath = ride.physicsBonePath;
    // Rides have a single motion path, which serves for both the motions and the animation groups.
    coordinate->motionPath = coordinate->animationGroupPath = ride.motionPath;
    return coordinate;
}

} // namespace

const AvatarWeaponInfo& ICharacterAvatarData::GetMainWeapon() const {
    // One shared object for all characters without weapons, so that a reference can be returned.
    static const AvatarWeaponInfo none = MakeUndyedWeapon(0);
    return none;
}
// The qualified call bypasses overrides, so a class that overrides only GetMainWeapon doesn't
// return that weapon here as well.
const AvatarWeaponInfo& ICharacterAvatarData::GetSubWeapon() const { return ICharacterAvatarData::GetMainWeapon(); }

// Shares the given look instead of copying it, unlike the constructor below.
CharacterCoordinateAvatarData::CharacterCoordinateAvatarData(std::int32_t id, std::shared_ptr<HumanAvatarData> look,
                                                             const CoordinateData& coordinateData)
    : CharacterHumanAvatarData(std::move(look)), _id(id), _coordinateData(&coordinateData) {}

// The row is looked up twice, because the base class needs the look before the members are set.
// The requested ID is kept even if no row has it.
CharacterCoordinateAvatarData::CharacterCoordinateAvatarData(std::int32_t id, const MasterDatas& masterDatas)
    : CharacterHumanAvatarData(CopyLook(FindCoordinate(id, masterDatas), masterDatas)),
      _id(id),
      _coordinateData(&FindCoordinate(id, masterDatas)) {}

CharacterNpcAvatarData::CharacterNpcAvatarData(std::int32_t id, std::shared_ptr<HumanAvatarData> look,
                                               const CoordinateData& coordinateData, const MasterDatas& masterDatas)
    : CharacterCoordinateAvatarData(id, std::move(look), coordinateData) {
    // Works on the shared look in place, so other holders of it see the changes too.
    UpdateAvatarUtil::ModifyHumanAvatar(*humanAvatar, masterDatas);
}

CharacterRideAvatarData::CharacterRideAvatarData(const AvatarRideData& avatarRideData)
    : CharacterRideAvatarData(MakeRideCoordinate(avatarRideData)) {}

// The base class is initialized first, while the parameter still owns the coordinate. Moving the
// pointer afterwards doesn't move the object, so the address that the base class stored stays
// valid for the life of the ride.
CharacterRideAvatarData::CharacterRideAvatarData(std::unique_ptr<CoordinateData> coordinate)
    : CharacterCoordinateAvatarData(coordinate->id, std::make_shared<HumanAvatarData>(), *coordinate),
      _ownCoordinate(std::move(coordinate)) {}

// Keeps a reference to the enemy's row, which must outlive this object. The first weapon ID is the
// main weapon, the second the sub weapon.
CharacterEnemyAvatarData::CharacterEnemyAvatarData(const EnemyData& enemyData, std::vector<std::int32_t> differences,
                                                   const MasterDatas& masterDatas)
    : individuals(std::move(differences)),
      data(enemyData),
      _mainWeapon(CreateWeaponInfo(enemyData.weaponIds[0], masterDatas)),
      _subWeapon(CreateWeaponInfo(enemyData.weaponIds[1], masterDatas)) {}

void CharacterEnemyAvatarData::SetCoordinate(const CoordinateData& coordinateData, const MasterDatas& masterDatas) {
    _coordinateData = &coordinateData;
    // This frees the previous look, so pointers obtained earlier from GetHumanAvatar become
    // invalid.
    _humanAvatar = CopyLook(coordinateData, masterDatas);
}

// Defined here because the header only declares EnemyData.
std::int32_t CharacterEnemyAvatarData::GetId() const { return data.id; }

} // namespace game
