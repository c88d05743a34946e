#pragma once

#include "core/text/IMEDictionary.h"
#include "core/text/LocalDictionary.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

namespace engine {
class Asset;
class SceneObject;
class Template;
} // namespace engine

namespace game {

class AnimationGroupList;
class BattleResource;
class CharacterCreateResources;
class FieldMessageResource;
class FieldResource;
class GameConfigData;
class GlobalDataResourceLoader;
class HumanBoneCustomData;
class MasterDatas;
class SaveData;
struct AvatarWeaponData;
struct LegacyUICreatorResources;

// Data shared by all scenes until the program ends. Most of it is loaded in phases, each started by the first scene
// that needs it. GlobalDataPhases.cpp lists their files.
class GlobalData {
public:
    static void Initialize(LegacyUICreatorResources& uiCreatorResources);
    static void Terminate();

    // Each function loads one phase. Later calls have no effect.
    static void LoadLocalForBoot();
    static void LoadLocalForTitle();
    // Loads this phase and the later ones again if there are new assets, or if `force` is set.
    static void LoadForTitle(bool force);
    static void LoadForCharacterCreate();
    static void LoadForField();
    static bool IsReadyLocalForBoot();
    static bool IsReadyLocalData();
    static bool IsReady();

    // The player's own files. Damaged files are renamed, and defaults apply. Changes are saved on exit.
    static void LoadConfig();
    static void LoadLerningDictionary();
    static void LoadUserDictionary();
    static void LoadContactList();
    static void Save();
    static void SaveConfig();
    static std::string GetLocalDataPath(); // ends with a slash
    static std::string GetLocalSavePath();

    // `gender`: 0 for male, any other value for female.
    static engine::SceneObject* CreatePlayerSkeleton(std::int32_t gender); // null if the file is missing
    static const HumanBoneCustomData& GetBoneData(std::int32_t gender);
    static engine::SceneObject& CreateShadow();
    static std::string GetPlayerAnimationPath(std::int32_t gender);
    static std::string GetPlayerRideAnimationPath(std::int32_t gender, std::string_view rideMotionPath);
    static std::string GetGenderSuffixName(std::int32_t gender);
    static std::string GetVoiceNameByType(std::string_view fileName, std::int32_t gender, std::int32_t voiceType);

    static bool IsQuestComplete(std::int32_t questId);
    // Returns the weapon data whose motionType and motionName apply to a character with these weapons, or empty data if
    // the weapon is unknown.
    static const AvatarWeaponData& GetWeaponMotionCategory(std::int32_t weaponId, std::int32_t subWeaponId);

    static std::unique_ptr<SaveData> saveData;
    static std::unique_ptr<GameConfigData> gameConfigData;
    static std::unique_ptr<MasterDatas> masterDatas;
    static std::unique_ptr<AnimationGroupList> animGroupList;
    static std::unique_ptr<FieldMessageResource> messageResource;
    static std::unique_ptr<FieldResource> fieldResource;
    static std::unique_ptr<BattleResource> battleResource;
    static std::unique_ptr<IMEDictionary> japaneseDictionary;
    static std::unique_ptr<IMEDictionary> kaomojiDictionary;
    static std::unique_ptr<LerningDictionary> lerningDictionary;
    static std::unique_ptr<UserDictionary> userDictionary;
    // Null unless a character is being created.
    static std::shared_ptr<CharacterCreateResources> characterCreateResources;
    static std::shared_ptr<const engine::Template> prefabTouchEffect;
    static std::shared_ptr<const engine::Asset> partnerAIData; // behaviour graph of the partner's AI

    // When the logo scene and the title screen last started: UTC, in ticks of 100 ns.
    static std::int64_t appStartTime;
    static std::int64_t titleStartTime;

private:
    class Manifest;

    static LegacyUICreatorResources* _uiCreatorResources;
    static std::shared_ptr<const engine::Template> _prefabMalePlayerSkeleton;
    static std::shared_ptr<const engine::Template> _prefabFemalePlayerSkeleton;
    static std::shared_ptr<const engine::Template> _prefabShadow;
    static std::unique_ptr<HumanBoneCustomData> _maleBoneData;
    static std::unique_ptr<HumanBoneCustomData> _femaleBoneData;
    static std::unique_ptr<GlobalDataResourceLoader> _resources;
    static bool _isLoadTitleFirst, _isLoadCharacterCreateFirst, _isLoadFieldFirst;
};

} // namespace game
