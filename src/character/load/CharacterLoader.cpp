/*
 * Turns requests for models, weapons, accessories and body parts into commands, and keeps them in
 * two containers: one for whole models and one for parts. CreateCharacter picks the model command
 * by the avatar type, while the part functions go through AddPart, which first cancels a pending
 * command for the same character and slot. Update advances both containers. The commands also
 * register themselves in `commands`, which is what the loading queries read. An ID of 0 starts
 * nothing, and the equipment menu functions then cancel the pending command before they strip the
 * model.
 */
#include "character/load/CharacterLoader.h"

#include "character/avatar/CharacterAvatarData.h"
#include "character/load/CharacterLoaderUtil.h"
#include "character/load/LoadActorCommand.h"
#include "character/load/LoadAttachmentCommands.h"
#include "character/load/LoadEnemyCommand.h"
#include "character/load/LoadHumanCommand.h"
#include "character/load/LoadHumanPartCommands.h"
#include "character/load/LoadModelCategoryCommand.h"
#include "character/load/LoadRideCommands.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterRideController.h"
#include "character/runtime/CharacterShadowManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarAccessoryData.h"
#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/master/avatar/MasterColorPaletteData.h"
#include "data/master/ride/MasterRideCoordinateData.h"
#include "data/player/CharacterCustom.h"
#include "data/player/SaveData.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

// Describes an item with the given colours and no adjustments by the player. ClearCustomize comes
// first so that it can't overwrite the ID and colours.
AvatarAccessoryInfo MakeUnchangedInfo(std::int32_t id, const AvatarSubColors& colors) {
    AvatarAccessoryInfo info;
    info.ClearCustomize();
    info.id = id;
    info.subColors = colors;
    return info;
}

} // namespace

CharacterLoader::CharacterLoader(CharacterShadowManager& shadows, const MapManager& map, const MasterDatas& masters,
                                 const SaveData& save)
    : mapManager(map), masterDatas(masters), saveData(save), shadowManager(shadows) {}

CharacterLoader::~CharacterLoader() {
    // The cache may only be unloaded while nothing is loading, so the commands go first. They also
    // erase themselves from `commands` on destruction, which needs that member to be alive still.
    StopAll();
    ClearCache();
}

void CharacterLoader::Update() {
    _models.Update();
    _parts.Update(); // after the models, because parts need a finished model
}

std::int32_t CharacterLoader::GetRunCount() const {
    // A command that is 12 seconds old no longer counts here, even if it is still loading, so one
    // lost file can't hold up the characters that come next.
    return static_cast<std::int32_t>(std::ranges::count_if(
        commands, [](const CharacterCommand* command) { return command->IsLoading() && !command->IsSlow(); }));
}

bool CharacterLoader::IsLoading(const Character& chara) const {
    // Unlike GetRunCount, this includes slow commands. Characters are compared by address, not by
    // ID.
    return std::ranges::any_of(commands, [&](const CharacterCommand* command) {
        return command->IsLoading() && &command->GetCharacter() == &chara;
    });
}

void CharacterLoader::CreateCharacter(const std::shared_ptr<Character>& chara,
                                      std::shared_ptr<ICharacterAvatarData> avatarData,
                                      const CharacterManager& characterManager, const LoadModelSetting& setting) {
    // The functions below read the avatar data from the character, so it has to be stored before
    // the switch. It must not be null.
    chara->avatarData = std::move(avatarData);
    switch (chara->avatarData->GetAvatarType()) {
        case CharacterAvatarType::Human:
            return CreateHuman(chara, characterManager, setting);
        case CharacterAvatarType::Coordinate:
            // A pet with coordinate data is a ride, whose command also needs its riders; other
            // characters with such data are built like NPCs.
            return chara->IsPet() ? CreateRide(chara, characterManager) : CreateCoordinate(chara);
        case CharacterAvatarType::Npc:
            return CreateCoordinate(chara);
        case CharacterAvatarType::Enemy:
            return _models.Add(std::make_shared<LoadEnemyCommand>(chara, *this));
        case CharacterAvatarType::Gimmick:
            return _models.Add(std::make_shared<LoadModelCategoryCommand>(chara, *this));
        case CharacterAvatarType::None:
            // No command is started, so this request alone never makes IsLoading return true.
            return;
    }
}

void CharacterLoader::CreateHuman(const std::shared_ptr<Character>& chara, const CharacterManager& characterManager,
                                  const LoadModelSetting& setting) {
    shadowManager.AddTwoLegsCharacter(chara); // the shadow is hidden while the character rides
    // Rider and ride are loaded by one command if the pet character exists. If it can't be found,
    // the human is loaded alone by the command below.
    if (chara->IsRideAttached())
        if (auto pet =
                characterManager.GetCharacterByTypeAndId(CharacterType::Pet, chara->rideController->avatar->objectId))
            return _models.Add(std::make_shared<LoadHumanAndRideCommand>(chara, std::move(pet), *this, setting));
    _models.Add(std::make_shared<LoadHumanCommand>(chara, "", "", *this, setting));
}

void CharacterLoader::CreateCoordinate(const std::shared_ptr<Character>& chara) {
    const CoordinateData& coordinate = *chara->avatarData->GetCoordinate();
    // Coordinates that aren't human get the one-leg shadow and the actor command; the rest share
    // the human command with players.
    if (!coordinate.IsHuman()) {
        shadowManager.AddOneLegCharacter(chara);
        return _models.Add(std::make_shared<LoadActorCommand>(chara, *this));
    }
    shadowManager.AddTwoLegsCharacter(chara);
    const bool isPlayerModel = chara->isNpcPcModel;
    // The coordinate's own skeleton and motion paths are passed on only if the NPC doesn't use the
    // player model.
    _models.Add(std::make_shared<LoadHumanCommand>(chara, isPlayerModel ? "" : coordinate.skeletonPath,
                                                   isPlayerModel ? "" : coordinate.motionPath, *this));
}

void CharacterLoader::CreateRide(const std::shared_ptr<Character>& chara, const CharacterManager& characterManager) {
    const std::shared_ptr<Character> mainRider = characterManager.GetUserById(chara->parentCharacterId);
    std::shared_ptr<Character> subRider;
    // A second rider is looked up only if the main rider is known, is attached to the ride, and
    // the ride has more than one seat. The seat belongs to the other one of the player and the
    // partner: with player 5 and partner 8, a ride led by 5 looks up 8, and a ride led by anyone
    // else looks up 5. Either rider may be null when passed to the command.
    if (mainRider && mainRider->IsRideAttached() && !mainRider->rideController->avatar->rideCoordData->IsSingleSeat())
        subRider = characterManager.GetUserById(mainRider->IsMy() ? saveData.GetPartner().id : saveData.GetPlayer().id);
    _models.Add(std::make_shared<LoadRideActorCommand>(chara, mainRider, subRider, *this));
}

bool CharacterLoader::CreateWeapon(const std::shared_ptr<Character>& chara, std::int32_t weaponIndex,
                                   ModelWeaponData::AttachType attachType, const AvatarWeaponInfo& info) {
    if (info.id == 0)
        return false;
    AddPart(std::make_shared<LoadWeaponCommand>(chara, weaponIndex, attachType, info, *this));
    return true;
}

bool CharacterLoader::CreateWeaponForCutscene(const std::shared_ptr<Character>& chara, std::int32_t id,
                                              std::int32_t weaponIndex, bool attach) {
    using AttachType = ModelWeaponData::AttachType;
    // The row may be null if the ID is unknown or 0; GetColorsForCutscene then returns default
    // colours, and CreateWeapon still rejects 0.
    return CreateWeapon(chara, weaponIndex, attach ? AttachType::BattleDraw : AttachType::BattleSheathe,
                        MakeUnchangedInfo(id, GetColorsForCutscene(masterDatas.masterAvatarWeaponData->GetById(id))));
}

void CharacterLoader::CreateWeaponForEquipMenu(const std::shared_ptr<Character>& chara, std::int32_t weaponIndex,
                                               const AvatarWeaponInfo& info) {
    if (CreateWeapon(chara, weaponIndex, ModelWeaponData::AttachType::FieldSheathe, info))
        return;
    // Cancel before removing: a command still loading an earlier choice would otherwise put a
    // weapon back into the emptied slot.
    StopPart(*chara, {ModelSlot::Weapon, weaponIndex});
    CharacterLoaderUtil::RemoveWeapon(*chara, weaponIndex);
}

bool CharacterLoader::CreateAccessory(const std::shared_ptr<Character>& chara, std::int32_t accessoryIndex,
                                      const AvatarAccessoryInfo& info) {
    if (info.id == 0)
        return false;
    AddPart(std::make_shared<LoadAccessoryCommand>(chara, accessoryIndex, info, *this));
    return true;
}

bool CharacterLoader::CreateAccessoryForCutscene(const std::shared_ptr<Character>& chara, std::int32_t id,
                                                 std::int32_t accessoryIndex) {
    return CreateAccessory(
        chara, accessoryIndex,
        MakeUnchangedInfo(id, GetColorsForCutscene(masterDatas.masterAvatarAccessoryData->GetById(id))));
}

void CharacterLoader::CreateAccessoryForEquipMenu(const std::shared_ptr<Character>& chara, std::int32_t accessoryIndex,
                                                  const AvatarAccessoryInfo& info) {
    if (CreateAccessory(chara, accessoryIndex, info))
        return;
    // As with weapons, the pending command has to go first, or it could fill the slot again later.
    StopPart(*chara, {ModelSlot::Accessory, accessoryIndex});
    CharacterLoaderUtil::RemoveAccessory(*chara, accessoryIndex);
}

void CharacterLoader::CreateHumanHeadAccessoryForEquipMenu(const std::shared_ptr<Character>& chara,
                                                           const AvatarAccessoryInfo& info) {
    // The head accessory shares the accessory commands under a reserved index. That index only
    // identifies the slot here; the model has a separate function for removing it.
    if (CreateAccessory(chara, LoadCommand::HeadAccessory, info))
        return;
    StopPart(*chara, {ModelSlot::Accessory, LoadCommand::HeadAccessory});
    CharacterLoaderUtil::RemoveHeadAccessory(*chara);
}

bool CharacterLoader::CreateHumanArmor(const std::shared_ptr<Character>& chara, std::int32_t id,
                                       BodyPartsType partsType, const AvatarSubColors& dyeingColors) {
    if (id == 0)
        return false;
    AddPart(std::make_shared<LoadHumanArmorCommand>(chara, id, partsType, dyeingColors, *this));
    return true;
}

bool CharacterLoader::CreateHumanArmorForCutscene(const std::shared_ptr<Character>& chara, std::int32_t id,
                                                  BodyPartsType partsType) {
    return CreateHumanArmor(chara, id, partsType,
                            GetColorsForCutscene(CharacterLoaderUtil::FindArmor(partsType, id, masterDatas)));
}

void CharacterLoader::CreateHumanArmorForEquipMenu(const std::shared_ptr<Character>& chara, std::int32_t id,
                                                   BodyPartsType partsType, const AvatarSubColors& dyeingColors) {
    // The model and the look change at once if the ID is 0, but only when the command finishes
    // otherwise.
    if (!CreateHumanArmor(chara, id, partsType, dyeingColors))
        RemoveHumanPart(*chara, partsType);
}

void CharacterLoader::CreateHumanHairForEquipMenu(const std::shared_ptr<Character>& chara, std::int32_t id,
                                                  BodyPartsType partsType) {
    if (id == 0)
        RemoveHumanPart(*chara, partsType);
    else
        AddPart(std::make_shared<LoadHumanHairCommand>(chara, id, partsType, *this));
}

void CharacterLoader::CreateHumanFaceForEquipMenu(const std::shared_ptr<Character>& chara, std::int32_t id) {
    if (id == 0)
        RemoveHumanPart(*chara, BodyPartsType::Face);
    else
        AddPart(std::make_shared<LoadHumanFaceCommand>(chara, id, *this));
}

void CharacterLoader::AddPart(const std::shared_ptr<LoadPartCommand>& command) {
    // This must come before Add, because the new command matches the same character and slot and
    // would be removed too. As a result, the latest request for a slot wins, whatever order the
    // files arrive in.
    StopPart(command->GetCharacter(), command->GetSlot());
    _parts.Add(command);
}

void CharacterLoader::StopPart(const Character& chara, ModelSlot slot) {
    _parts.RemoveIf([&](const ICommand& command) {
        // The cast is unchecked, so nothing but LoadPartCommands may be added to `_parts`.
        const auto& part = static_cast<const LoadPartCommand&>(command);
        return &part.GetCharacter() == &chara && part.GetSlot() == slot;
    });
}

void CharacterLoader::StopHumanPart(const Character& chara, BodyPartsType partsType) {
    // Body parts use their enumerator as the slot index, so each part has a slot of its own.
    StopPart(chara, {ModelSlot::Part, static_cast<int>(partsType)});
}

void CharacterLoader::RemoveHumanPart(const Character& chara, BodyPartsType partsType) {
    // The order matters: first cancel loading so that the part can't come back, then clear the
    // part and its ID, and finally refit the hair, which reads the remaining armour IDs. The
    // character must have a loaded human model.
    StopHumanPart(chara, partsType);
    HumanAvatarData& look = *chara.avatarData->GetHumanAvatar();
    CharacterLoaderUtil::RemovePartsForHuman(partsType, look, *chara.modelObject);
    CharacterLoaderUtil::FitHairToArmor(*chara.modelObject->humanModelCustom, look, masterDatas);
}

template <class Row>
AvatarSubColors CharacterLoader::GetColorsForCutscene(const Row* row) const {
    AvatarSubColors colors;
    // Start with the default everywhere, so that a missing row, a short list or an unknown palette
    // ID leaves a valid colour. If a row lists two IDs and only the first is in the palette,
    // colors[0] comes from the palette and the others stay default.
    colors.fill(CharacterCustom::ColorsDefaultColor);
    if (!row)
        return colors;
    // The row may list more or fewer colours than a model has, so stop at the shorter of the two.
    for (std::size_t i = 0; i < std::min(colors.size(), row->subColorIds.size()); ++i)
        if (const ColorPaletteData* palette = masterDatas.masterColorPaletteData->GetById(row->subColorIds[i]))
            colors[i] = palette->color;
    return colors;
}

} // namespace game
