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

// Gives characters their models, and models other parts. Each call starts a command that loads the files and then
// changes the model; all of them run side by side. A scene has one loader, updates it once a frame, and waits until
// nothing runs for a character before it needs the result:
//
//     loader.CreateCharacter(chara, avatarData, characterManager);
//     ...
//     loader.Update();
//     if (!loader.IsLoading(*chara))
//         ... // chara->modelObject is there, or couldn't be loaded
//
// An id of 0 stands for no part. Those calls answer false that have nothing to load then; the others, which are for
// menus of equipment, take the part off at once.
class CharacterLoader {
public:
    // All of these outlive the loader.
    CharacterLoader(CharacterShadowManager& shadowManager, const MapManager& mapManager, const MasterDatas& masterDatas,
                    const SaveData& saveData);
    ~CharacterLoader();

    void Update();
    bool IsLoading(const Character& chara) const;
    // How many commands the next character has to wait for. Parts that wait for a character's model don't count, nor
    // does a command that has waited long for a file.
    std::int32_t GetRunCount() const;
    void StopModels() { _models.RemoveAll(); } // CharacterManager requests them again; parts go on
    void StopAll() {
        _models.RemoveAll();
        _parts.RemoveAll();
    }
    void ClearCache() { enemyCache.UnloadAll(); } // while nothing runs

    // Gives the character the kind of model that its look asks for. `setting` is only for humans.
    void CreateCharacter(const std::shared_ptr<Character>& chara, std::shared_ptr<ICharacterAvatarData> avatarData,
                         const CharacterManager& characterManager, const LoadModelSetting& setting = {});

    // Index 0 is the main weapon, and 1 the other one. In a cutscene, weapons have their own colours, and are held or
    // put away.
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

    // Parts of a human whose model is there.
    bool CreateHumanArmor(const std::shared_ptr<Character>& chara, std::int32_t id, BodyPartsType partsType,
                          const AvatarSubColors& dyeingColors);
    bool CreateHumanArmorForCutscene(const std::shared_ptr<Character>& chara, std::int32_t id, BodyPartsType partsType);
    void CreateHumanArmorForEquipMenu(const std::shared_ptr<Character>& chara, std::int32_t id, BodyPartsType partsType,
                                      const AvatarSubColors& dyeingColors);
    void StopHumanPart(const Character& chara, BodyPartsType partsType); // if it still loads
    void CreateHumanHairForEquipMenu(const std::shared_ptr<Character>& chara, std::int32_t id, BodyPartsType partsType);
    void CreateHumanFaceForEquipMenu(const std::shared_ptr<Character>& chara, std::int32_t id);

    // For its commands.
    ResourceCache enemyCache; // what stays loaded for the next character that has it
    const MapManager& mapManager;
    const MasterDatas& masterDatas;
    const SaveData& saveData;
    CharacterShadowManager& shadowManager;
    std::vector<const CharacterCommand*> commands; // that live

private:
    void CreateHuman(const std::shared_ptr<Character>& chara, const CharacterManager& characterManager,
                     const LoadModelSetting& setting);
    void CreateCoordinate(const std::shared_ptr<Character>& chara);
    void CreateRide(const std::shared_ptr<Character>& chara, const CharacterManager& characterManager);
    template <class Row>
    AvatarSubColors GetColorsForCutscene(const Row* row) const;

    // For each place, only the latest command counts, however long an earlier one has been loading.
    void AddPart(const std::shared_ptr<LoadPartCommand>& command);
    void StopPart(const Character& chara, ModelSlot slot);
    void RemoveHumanPart(const Character& chara, BodyPartsType partsType);

    CommandContainer _models;
    CommandContainer _parts; // each a LoadPartCommand
};

} // namespace game
