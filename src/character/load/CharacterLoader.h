#pragma once

#include "character/load/LoadModelSetting.h"
#include "character/model/ModelAttachments.h"
#include "core/command/CommandContainer.h"
#include "core/const/CharacterTypes.h"
#include "data/player/HumanAvatarData.h"
#include "data/player/ResourceCache.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class Character;
class CharacterCommand;
class CharacterManager;
class CharacterShadowManager;
class ICharacterAvatarData;
class LoadPartCommand;
class MapManager;
class MasterDatas;
class SaveData;
struct ModelSlot;

// Loads the models of characters, and changes their parts. Each call starts a command that loads the files and then
// changes the model. Commands run concurrently. Each scene has one loader, updates it once a frame, and waits until no
// command runs for a character before it uses the result:
//
//     loader.CreateCharacter(chara, avatarData, characterManager);
//     ...
//     loader.Update();
//     if (!loader.IsLoading(*chara))
//         ... // chara->modelObject is ready, or couldn't be loaded
//
// An ID of 0 means no part. In that case, functions that return bool return false and have no effect. The others, which
// are for equipment menus, immediately remove the part.
class CharacterLoader {
public:
    // All arguments must outlive the loader.
    CharacterLoader(CharacterShadowManager& shadowManager, const MapManager& mapManager, const MasterDatas& masterDatas,
                    const SaveData& saveData);
    ~CharacterLoader();

    void Update();
    bool IsLoading(const Character& chara) const;
    // The number of commands that the next character has to wait for. This excludes parts that wait for a character's
    // model, and slow commands.
    std::int32_t GetRunCount() const;
    void StopModels() { _models.RemoveAll(); } // CharacterManager will request them again; parts continue to load
    void StopAll() {
        _models.RemoveAll();
        _parts.RemoveAll();
    }
    void ClearCache() { enemyCache.UnloadAll(); } // only call this while nothing is loading

    // Loads the type of model that the avatar data specifies. `setting` only affects humans.
    void CreateCharacter(const std::shared_ptr<Character>& chara, std::shared_ptr<ICharacterAvatarData> avatarData,
                         const CharacterManager& characterManager, const LoadModelSetting& setting = {});

    // These functions start to load a weapon. The first two return false if its ID is 0 (no weapon). Index 0 is the
    // main weapon, 1 the sub weapon. In cutscenes, weapons have special colours, and are either drawn (`attach`) or
    // sheathed.
    bool CreateWeapon(const std::shared_ptr<Character>& chara, std::int32_t weaponIndex,
                      ModelWeaponData::AttachType attachType, const AvatarWeaponInfo& info);
    bool CreateWeaponForCutscene(const std::shared_ptr<Character>& chara, std::int32_t id, std::int32_t weaponIndex,
                                 bool attach);
    void CreateWeaponForEquipMenu(const std::shared_ptr<Character>& chara, std::int32_t weaponIndex,
                                  const AvatarWeaponInfo& info);

    bool CreateAccessory(const std::shared_ptr<Character>& chara, std::int32_t accessoryIndex,
                         const AvatarAccessoryInfo& info);
    bool CreateAccessoryForCutscene(const std::shared_ptr<Character>& chara, std::int32_t id,
                                    std::int32_t accessoryIndex);
    void CreateAccessoryForEquipMenu(const std::shared_ptr<Character>& chara, std::int32_t accessoryIndex,
                                     const AvatarAccessoryInfo& info);
    void CreateHumanHeadAccessoryForEquipMenu(const std::shared_ptr<Character>& chara, const AvatarAccessoryInfo& info);

    // Call these only for humans whose model is loaded. CreateHumanArmor and CreateHumanArmorForCutscene return false
    // if `id` is 0 (no armour).
    bool CreateHumanArmor(const std::shared_ptr<Character>& chara, std::int32_t id, BodyPartsType partsType,
                          const AvatarSubColors& dyeingColors);
    bool CreateHumanArmorForCutscene(const std::shared_ptr<Character>& chara, std::int32_t id, BodyPartsType partsType);
    void CreateHumanArmorForEquipMenu(const std::shared_ptr<Character>& chara, std::int32_t id, BodyPartsType partsType,
                                      const AvatarSubColors& dyeingColors);
    void StopHumanPart(const Character& chara, BodyPartsType partsType); // cancels loading
    void CreateHumanHairForEquipMenu(const std::shared_ptr<Character>& chara, std::int32_t id, BodyPartsType partsType);
    void CreateHumanFaceForEquipMenu(const std::shared_ptr<Character>& chara, std::int32_t id);

    // Members used by the commands.
    ResourceCache enemyCache; // shared with later characters of the same kind
    const MapManager& mapManager;
    const MasterDatas& masterDatas;
    const SaveData& saveData;
    CharacterShadowManager& shadowManager;
    std::vector<const CharacterCommand*> commands; // all that haven't been destroyed yet, even if queued or finished

private:
    void CreateHuman(const std::shared_ptr<Character>& chara, const CharacterManager& characterManager,
                     const LoadModelSetting& setting);
    void CreateCoordinate(const std::shared_ptr<Character>& chara);
    void CreateRide(const std::shared_ptr<Character>& chara, const CharacterManager& characterManager);
    template <class Row>
    AvatarSubColors GetColorsForCutscene(const Row* row) const;

    // A new command for a slot replaces any earlier one that is still loading.
    void AddPart(const std::shared_ptr<LoadPartCommand>& command);
    void StopPart(const Character& chara, ModelSlot slot);
    void RemoveHumanPart(const Character& chara, BodyPartsType partsType);

    CommandContainer _models;
    CommandContainer _parts; // contains only LoadPartCommands
};

} // namespace game
