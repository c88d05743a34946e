/*
 * Owns the data that scenes share and keeps it in static members, from Initialize, which creates
 * the objects, to Terminate, which destroys them. The other functions dereference these objects
 * without checks, so they must run between those two calls. The player's files travel through two
 * helpers: SaveChanged writes an object if it has changes, and ReadSaved reads a file and falls
 * back to a reset. The contact list belongs to one account, and contactListPath records which one,
 * so LoadContactList has to switch both together. The rest are small lookups that turn gender,
 * weapon or quest ids into prefabs, paths and table rows.
 */
#include "app/GlobalData.h"

#include "app/GlobalDataResourceLoader.h"
#include "battle/BattleResource.h"
#include "character/custom/HumanBoneCustomData.h"
#include "charcreate/CharacterCreateResources.h"
#include "core/const/SoundConstant.h"
#include "core/file/FileIO.h"
#include "core/file/LocalFile.h"
#include "core/http/UrlConnection.h"
#include "core/sound/SoundManager.h"
#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "field/FieldResource.h"
#include "net/NetworkCommandBuffer.h"
#include "net/auth/AccountPlugin.h"
#include "platform/animation/AnimationGroupList.h"
#include "platform/animation/AnimationSystem.h"

#include <algorithm>
#include <exception>
#include <filesystem>
#include <system_error>
#include <vector>

namespace game {
namespace {

constexpr std::string_view kLerningDictionaryPath = "lerning_ime.dict";
constexpr std::string_view kUserDictionaryPath = "user_ime.dict";
constexpr std::string_view kConfigPath = "config.dat";
constexpr std::string_view kOldContactListPath = "contact.dat"; // file of older versions, shared by all accounts
std::string contactListPath;                                    // file of the current account; empty before the login

// Rows of MasterAvatarWeaponData with the motions for characters without a weapon, and with a weapon in each hand.
constexpr std::int32_t kNoWeaponId = 35;
constexpr std::int32_t kDualWeaponId = 597;

// Appends the name without a separator, so the device path has to end with a slash.
std::string GetSavePath(std::string_view filename) { return GlobalData::GetLocalSavePath().append(filename); }

// Serializes into memory first and passes the complete content to LocalFile::Save in one call.
// Unchanged data returns before any file access.
template <class Data>
void SaveChanged(Data& data, std::string_view filename) {
    if (!data.HasChanged())
        return;
    ByteBuffer buffer;
    ByteArrayOutputStream stream(buffer);
    data.Save(stream);
    if (LocalFile::Save(GetSavePath(filename), buffer.AsArraySegment()) == ResultCode::Success)
        data.ClearChanged(); // if saving has failed, the next call tries again
}

// Passes the file's content to `load`, which returns false or throws if it is damaged or from another version. In that
// case, renames the file, since the next save would overwrite it, and calls `reset`. A missing file has no effect.
template <class Load, class Reset>
void ReadSaved(std::string_view filename, Load load, Reset reset) {
    const std::string path = GetSavePath(filename);
    // With an error code, exists() doesn't throw. A query that fails counts as a missing file, so
    // `data` keeps its current content.
    std::error_code error;
    if (!std::filesystem::exists(path, error))
        return;
    std::vector<std::uint8_t> bytes;
    try {
        // A file that can't be read takes the same path as a damaged one: `load` isn't called, but
        // the file is set aside and `reset` runs.
        if (LocalFile::Load(path, bytes) == ResultCode::Success && load(bytes))
            return;
    } catch (const std::exception&) {
    }
    LocalFile::SetAside(path);
    // `load` may have stopped halfway, so `reset` must replace everything that it could have
    // filled in by then.
    reset();
}

// Loads a file unless `data` has unsaved changes, which are newer than the file.
template <class Data>
void LoadSaved(Data& data, std::string_view filename) {
    // Here, a reset means loading empty input. The result of that call is ignored.
    if (!data.HasChanged())
        ReadSaved(
            filename, [&](const auto& bytes) { return data.LoadBinary(bytes); }, [&] { data.LoadBinary({}); });
}

} // namespace

std::unique_ptr<SaveData> GlobalData::saveData;
std::unique_ptr<GameConfigData> GlobalData::gameConfigData;
std::unique_ptr<MasterDatas> GlobalData::masterDatas;
std::unique_ptr<AnimationGroupList> GlobalData::animGroupList;
std::unique_ptr<FieldMessageResource> GlobalData::messageResource;
std::unique_ptr<FieldResource> GlobalData::fieldResource;
std::unique_ptr<BattleResource> GlobalData::battleResource;
std::unique_ptr<IMEDictionary> GlobalData::japaneseDictionary;
std::unique_ptr<IMEDictionary> GlobalData::kaomojiDictionary;
std::unique_ptr<LerningDictionary> GlobalData::lerningDictionary;
std::unique_ptr<UserDictionary> GlobalData::userDictionary;
std::shared_ptr<CharacterCreateResources> GlobalData::characterCreateResources;
std::shared_ptr<const engine::Template> GlobalData::prefabTouchEffect;
std::shared_ptr<const engine::Asset> GlobalData::partnerAIData;
std::int64_t GlobalData::appStartTime = 0;
std::int64_t GlobalData::titleStartTime = 0;

// Not owned. The object passed to Initialize must exist until Terminate clears this pointer.
LegacyUICreatorResources* GlobalData::_uiCreatorResources = nullptr;
std::shared_ptr<const engine::Template> GlobalData::_prefabMalePlayerSkeleton;
std::shared_ptr<const engine::Template> GlobalData::_prefabFemalePlayerSkeleton;
std::shared_ptr<const engine::Template> GlobalData::_prefabShadow;
std::unique_ptr<HumanBoneCustomData> GlobalData::_maleBoneData;
std::unique_ptr<HumanBoneCustomData> GlobalData::_femaleBoneData;
std::unique_ptr<GlobalDataResourceLoader> GlobalData::_resources;
// Each flag is true until its phase has been requested. LoadForTitle sets the last two back to
// true when it discards loaded data.
bool GlobalData::_isLoadTitleFirst = true;
bool GlobalData::_isLoadCharacterCreateFirst = true;
bool GlobalData::_isLoadFieldFirst = true;

void GlobalData::Initialize(LegacyUICreatorResources& uiCreatorResources) {
    _uiCreatorResources = &uiCreatorResources;
    _resources = std::make_unique<GlobalDataResourceLoader>();
    saveData = std::make_unique<SaveData>();
    gameConfigData = std::make_unique<GameConfigData>();
    masterDatas = std::make_unique<MasterDatas>();
    animGroupList = std::make_unique<AnimationGroupList>();
    messageResource = std::make_unique<FieldMessageResource>();
    fieldResource = std::make_unique<FieldResource>();
    battleResource = std::make_unique<BattleResource>();
    _maleBoneData = std::make_unique<HumanBoneCustomData>();
    _femaleBoneData = std::make_unique<HumanBoneCustomData>();
    japaneseDictionary = std::make_unique<IMEDictionary>();
    kaomojiDictionary = std::make_unique<IMEDictionary>();
    lerningDictionary = std::make_unique<LerningDictionary>();
    userDictionary = std::make_unique<UserDictionary>();
    // Statics outlive Terminate, so a second Initialize must reset the flags and the path itself;
    // otherwise, the phases would be skipped.
    _isLoadTitleFirst = _isLoadCharacterCreateFirst = _isLoadFieldFirst = true;
    contactListPath.clear();
    // Both receive plain pointers to objects owned here, which are valid only until Terminate.
    AnimationSystem::commonGroups = animGroupList.get();
    NetworkCommandBuffer::gameConfigData = gameConfigData.get();
}

// Doesn't save anything. Save needs saveData and the dictionaries, so it must be called before
// this.
void GlobalData::Terminate() {
    SoundManager::UnloadBank(SoundBankNumber::SE_UI);
    // The loader goes first, because its callbacks store into the objects released below. Those
    // that Initialize created then follow in reverse order of creation.
    _resources->UnloadAll();
    _resources.reset();
    _prefabMalePlayerSkeleton.reset();
    _prefabFemalePlayerSkeleton.reset();
    _prefabShadow.reset();
    prefabTouchEffect.reset();
    partnerAIData.reset();
    characterCreateResources.reset();
    userDictionary.reset();
    lerningDictionary.reset();
    kaomojiDictionary.reset();
    japaneseDictionary.reset();
    _femaleBoneData.reset();
    _maleBoneData.reset();
    battleResource.reset();
    fieldResource.reset();
    messageResource.reset();
    animGroupList.reset();
    masterDatas.reset();
    gameConfigData.reset();
    saveData.reset();
    _uiCreatorResources = nullptr;
}

std::string GlobalData::GetLocalDataPath() { return FileIO::GetDevicePath(FileDevice::Media); }
std::string GlobalData::GetLocalSavePath() { return FileIO::GetDevicePath(FileDevice::Media); }

void GlobalData::SaveConfig() { SaveChanged(saveData->configData, kConfigPath); }

// Each file is handled separately, so one that can't be written doesn't keep the others from being
// saved. Before the login, there is no account to name the contact file after, so it is skipped.
void GlobalData::Save() {
    SaveConfig();
    if (!contactListPath.empty())
        SaveChanged(saveData->contactListData, contactListPath);
    SaveChanged(*lerningDictionary, kLerningDictionaryPath);
    SaveChanged(*userDictionary, kUserDictionaryPath);
}

// Unlike LoadSaved, this reads the file even if the settings have unsaved changes. If the file is
// missing, neither lambda runs, and both the settings and configDataLoaded stay as they are.
void GlobalData::LoadConfig() {
    ConfigData& config = saveData->configData;
    const auto load = [&](const auto& bytes) {
        // The flag is set before Validate runs. If validation fails, `reset` sets it back to
        // false.
        saveData->configDataLoaded = config.LoadBinary(bytes);
        return saveData->configDataLoaded && config.Validate();
    };
    const auto reset = [&] {
        saveData->configDataLoaded = false;
        config.SetDefault();
    };
    ReadSaved(kConfigPath, load, reset);
}

void GlobalData::LoadLerningDictionary() { LoadSaved(*lerningDictionary, kLerningDictionaryPath); }
void GlobalData::LoadUserDictionary() { LoadSaved(*userDictionary, kUserDictionaryPath); }

void GlobalData::LoadContactList() {
    // The id becomes part of a file name, hence the escaping. For example, id 123 gives
    // "contact_123.dat".
    const std::string path = "contact_" + UrlConnection::EscapeURL(AccountPlugin::Get().GetId()) + ".dat";
    if (path == contactListPath)
        return;
    // Must come before contactListPath changes, or the old account's contacts would be written to
    // the new account's file.
    Save();                       // saves the changes to the previous account
    if (!contactListPath.empty()) // discard settings of the previous account that weren't sent to the server
        saveData->configData.ClearChangedServerConfigData();
    contactListPath = path;
    // A missing file leaves the list untouched, so without this, a new account would show the
    // previous account's contacts.
    saveData->contactListData = {};
    // The first account to get here takes over the shared file. For later accounts there is
    // nothing left to move, so the result is ignored.
    FileIO::Move(GetSavePath(kOldContactListPath), GetSavePath(path));
    LoadSaved(saveData->contactListData, path);
}

// The skeletons come with the character creation phase. Until they have arrived, the result is
// null.
engine::SceneObject* GlobalData::CreatePlayerSkeleton(std::int32_t gender) {
    const auto& prefab = gender != 0 ? _prefabFemalePlayerSkeleton : _prefabMalePlayerSkeleton;
    return prefab ? &engine::SceneObject::Instantiate(*prefab) : nullptr;
}
const HumanBoneCustomData& GlobalData::GetBoneData(std::int32_t gender) {
    return gender != 0 ? *_femaleBoneData : *_maleBoneData;
}
// Without the prefab, callers still get a valid object, but an empty one.
engine::SceneObject& GlobalData::CreateShadow() {
    return _prefabShadow ? engine::SceneObject::Instantiate(*_prefabShadow) : engine::SceneObject::Create("Shadow");
}

std::string GlobalData::GetPlayerAnimationPath(std::int32_t gender) {
    return gender != 0 ? "animations/pc/hf/" : "animations/pc/hm/";
}
// For example, gender 1 and "horse" give "animations/pc/hf/pet/horse/".
std::string GlobalData::GetPlayerRideAnimationPath(std::int32_t gender, std::string_view rideMotionPath) {
    return GetPlayerAnimationPath(gender).append("pet/").append(rideMotionPath).append("/");
}
std::string GlobalData::GetGenderSuffixName(std::int32_t gender) { return gender != 0 ? "_hf" : "_hm"; }
// Voice type 0 means the first voice: ("atk", 0, 0) gives "atk_hm_1", the same as type 1, while
// ("atk", 1, 3) gives "atk_hf_3".
std::string GlobalData::GetVoiceNameByType(std::string_view fileName, std::int32_t gender, std::int32_t voiceType) {
    const std::int32_t type = voiceType == 0 ? 1 : voiceType;
    return std::string(fileName).append(GetGenderSuffixName(gender)).append("_").append(std::to_string(type));
}

// Save data records completion by the quest's clearBitNum, not by its id. An unknown id counts as
// not complete.
bool GlobalData::IsQuestComplete(std::int32_t questId) {
    const QuestData* quest = masterDatas->masterQuestData->GetById(questId);
    return quest && saveData->IsQuestComplete(quest->clearBitNum);
}

const AvatarWeaponData& GlobalData::GetWeaponMotionCategory(std::int32_t weaponId, std::int32_t subWeaponId) {
    // Static because the function returns a reference, which must stay valid after the call.
    static const AvatarWeaponData unknown;
    const MasterAvatarWeaponData& weapons = *masterDatas->masterAvatarWeaponData;
    const AvatarWeaponData* weapon = weapons.GetById(weaponId != 0 ? weaponId : kNoWeaponId);
    const AvatarWeaponData* subWeapon = subWeaponId != 0 ? weapons.GetById(subWeaponId) : nullptr;
    // Two weapons count as a pair only if both can be a sub weapon. Weapons 100 and 200 then give
    // row 597; if either can't, the result is row 100, as if there were no sub weapon. Ids (0, 0)
    // give row 35.
    if (weapon && subWeapon && weapon->CanEquipAsSubWeapon() && subWeapon->CanEquipAsSubWeapon())
        weapon = weapons.GetById(kDualWeaponId);
    return weapon ? *weapon : unknown;
}

} // namespace game
