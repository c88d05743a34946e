// The phases in which shared data is loaded: their files, and the owner of each. To add a list or resource to a phase,
// add a line to its list; to add a master table, add a line to MasterTables.inc.

#include "app/GlobalData.h"
#include "app/GlobalDataResourceLoader.h"
#include "battle/BattleResource.h"
#include "character/custom/HumanBoneCustomData.h"
#include "core/asset/AssetManager.h"
#include "core/const/GameConstant.h"
#include "core/const/SceneConstants.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "core/text/NgWord.h"
#include "data/master/MasterContentCatalogData.h"
#include "data/master/MasterDatas.h"
#include "data/master/MasterTable.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "field/FieldResource.h"
#include "platform/animation/AnimationGroupList.h"
#include "platform/material/ShaderManager.h"
#include "platform/model/Shape.h"
#include "ui/widgets/LegacyUICreatorResources.h"

#include <span>
#include <string>
#include <string_view>

namespace game {
namespace {

using AssetPtr = std::shared_ptr<engine::Asset>;

// One line of a phase list. `receive` is a plain function pointer, not a std::function, so the
// lists can be constexpr.
struct LoadEntry {
    std::string_view file;
    LoadFolder folder;
    void (*receive)(const AssetPtr&);
    bool kept = false; // keep the file loaded, since its content is used directly
};

// The path is built when the file is requested, so a change of language affects only later
// requests. LoadFolder::None leaves the name as it is.
std::string GetLoadPath(std::string_view file, LoadFolder folder) {
    const SaveData& saveData = *GlobalData::saveData;
    switch (folder) {
        case LoadFolder::System:
            return saveData.GetLanguagePath("system/", file);
        case LoadFolder::Messages:
            return saveData.GetLanguagePath("messages/", file);
        case LoadFolder::SystemOfDevice:
            // Chooses the language by currentSystemLanguage, while the cases above leave the
            // choice to the SaveData object. The word lists of NgWord use this one.
            return SaveData::GetLanguagePath("system/", file,
                                             SaveData::GetSystemLanguageToLanguage(saveData.currentSystemLanguage));
        default:
            return std::string(file);
    }
}

void RequestEntries(GlobalDataResourceLoader& loader, std::span<const LoadEntry> entries) {
    for (const LoadEntry& entry : entries) {
        // Copies the function pointer, so the callback doesn't depend on `entry`. The Result is
        // dropped: a receiver sees only the asset and must accept null.
        const auto receive = [receive = entry.receive](const AssetPtr& asset, Result) { receive(asset); };
        if (entry.kept)
            loader.Request(GetLoadPath(entry.file, entry.folder), receive);
        else
            loader.RequestAndAutoUnload(GetLoadPath(entry.file, entry.folder), receive);
    }
}

// The tables of a phase come from MasterDatas, so they need no line in the lists below. Each
// callback holds a reference to its table, so masterDatas must outlive the requests.
void RequestTables(GlobalDataResourceLoader& loader, LoadPhase phase) {
    for (const MasterDatas::File& file : GlobalData::masterDatas->GetFiles(phase))
        loader.RequestAndAutoUnload(GetLoadPath(file.name, file.folder),
                                    [&table = file.table](const AssetPtr& asset, Result) { table.Load(asset.get()); });
}

} // namespace

// Nested in GlobalData so that the receivers can reach its private members. The target of a
// receiver is a template argument, which gives each file its own function without any captured
// state, as LoadEntry requires.
class GlobalData::Manifest {
    // These functions pass a loaded file to its owner. Tables treat a missing asset as empty data.
    template <auto Widget>
    static void ToWidget(const AssetPtr& asset) {
        // The cast gives null for a missing asset or one of another type, and the widget pointer
        // is then null as well.
        _uiCreatorResources->*Widget = std::dynamic_pointer_cast<const engine::Template>(asset);
    }
    template <auto& Target>
    static void ToTemplate(const AssetPtr& asset) {
        Target = std::dynamic_pointer_cast<const engine::Template>(asset);
    }
    template <auto& Target>
    static void ToData(const AssetPtr& asset) {
        // Target is the static unique_ptr itself, dereferenced only when the file arrives.
        // Initialize must have created the object by then.
        Target->Load(asset.get());
    }
    template <auto& List>
    static void ToWordList(const AssetPtr& asset) {
        // The word lists are plain objects rather than pointers, so ToData doesn't fit them.
        List.Load(asset.get());
    }
    static void ToBGMCueSheet(const AssetPtr& asset) {
        SoundManager::LoadBGMCueSheet(asset.get(), std::string(GameConstant::AssetBGMPath));
    }
    // Unloads the bank before its cue sheet is replaced, and doesn't load it again. That is enough
    // for the local title phase; ToSEBank adds the second step.
    static void ToSECueSheet(const AssetPtr& asset) {
        SoundManager::UnloadBank(SoundBankNumber::SE_UI);
        SoundManager::LoadSECueSheet(asset.get(), std::string(GameConstant::AssetSEPath));
    }
    static void ToSEBank(const AssetPtr& asset) {
        ToSECueSheet(asset);
        SoundManager::LoadBankSE(SoundBankNumber::SE_UI);
    }
    // The order matters: the old bank is unloaded, then the cue sheet is replaced, and only then
    // is the bank loaded from the new sheet.
    static void ToAmbientBank(const AssetPtr& asset) {
        SoundManager::UnloadBank(SoundBankNumber::AMBIENT);
        SoundManager::LoadAmbientCueSheet(asset.get(), std::string(GameConstant::AssetAmbientPath));
        SoundManager::LoadBankAmbient(SoundBankNumber::AMBIENT);
    }
    static void ToCommonMessage(const AssetPtr& asset) { messageResource->commonMessage.Load(asset.get()); }

    // Changes the prefab itself through a temporary Shape, so the settings are made once here and
    // not for each shadow that CreateShadow instantiates. Only the first renderer is changed.
    static void ToShadow(const AssetPtr& asset) {
        ToTemplate<_prefabShadow>(asset);
        // A missing prefab and a prefab without renderers both end up as an empty list, so one
        // check covers them.
        const auto renderers = _prefabShadow ? _prefabShadow->GetRoot().GetComponentsInChildren<engine::Renderer>()
                                             : std::vector<engine::Renderer*>();
        if (renderers.empty())
            return;
        Shape shape;
        shape.Init(renderers[0]);
        shape.SetLightProbeEnabled(false);
        shape.SetReflectionProbeEnabled(false);
        shape.SetCastShadow(false);
        shape.SetSelfShadow(false);
        shape.SetLayer(LayerNumber::Chara);
    }

    using Widgets = LegacyUICreatorResources;

public:
    // LoadLocalForBoot recognizes a loaded list by prefabRawImage, so that entry must stay here.
    static constexpr LoadEntry boot[] = {
        {"ui/rawimage", LoadFolder::None, ToWidget<&Widgets::prefabRawImage>},
        {"ui/text", LoadFolder::None, ToWidget<&Widgets::prefabText>},
    };

    // LoadLocalForTitle uses the BGM cue sheet as the sign that this list was loaded, so its entry
    // must not move to another phase.
    static constexpr LoadEntry localTitle[] = {
        {"ui/cliprect_rawimage", LoadFolder::None, ToWidget<&Widgets::prefabClipRectRawImage>},
        {"ui/ninepatch_rawimage", LoadFolder::None, ToWidget<&Widgets::prefabNinePatchRawImage>},
        {"ui/ninepatch_cliprect_rawimage", LoadFolder::None, ToWidget<&Widgets::prefabNinePatchClipRectRawImage>},
        {"ui/number_rawimage", LoadFolder::None, ToWidget<&Widgets::prefabNumberRawImage>},
        {"ui/number_cliprect_rawimage", LoadFolder::None, ToWidget<&Widgets::prefabNumberClipRectRawImage>},
        {"ui/tile_rawimage", LoadFolder::None, ToWidget<&Widgets::prefabTileRawImage>},
        {"ui/ruby_text", LoadFolder::None, ToWidget<&Widgets::prefabRubyText>},
        {"ui/cliprect_text", LoadFolder::None, ToWidget<&Widgets::prefabClipRectText>},
        {"ui/cliprect_ruby_text", LoadFolder::None, ToWidget<&Widgets::prefabClipRectRubyText>},
        {"ui/button", LoadFolder::None, ToWidget<&Widgets::prefabButton>},
        {"ui/drag_button", LoadFolder::None, ToWidget<&Widgets::prefabDragButton>},
        {"ui/table_view", LoadFolder::None, ToWidget<&Widgets::prefabTableView>},
        {"ui/rawimage_button", LoadFolder::None, ToWidget<&Widgets::prefabRawImageButton>},
        {"ui/rawimage_slider", LoadFolder::None, ToWidget<&Widgets::prefabRawiImageSlider>},
        {"effects/system_tap_1", LoadFolder::None, ToTemplate<prefabTouchEffect>},
        {"system/bgm_cue.bin", LoadFolder::None, ToBGMCueSheet},
        {"system/se_cue.bin", LoadFolder::None, ToSECueSheet},
        {"common.msg", LoadFolder::Messages, ToCommonMessage},
    };

    // The first two cue sheets and common.msg are in localTitle as well. Requesting them again
    // lets files that an asset update has changed since then take effect. The SE entry uses
    // ToSEBank here, which also loads the bank that IsReadyLocalData waits for.
    static constexpr LoadEntry characterCreate[] = {
        {"system/bgm_cue.bin", LoadFolder::None, ToBGMCueSheet},
        {"system/se_cue.bin", LoadFolder::None, ToSEBank},
        {"system/amb_cue.bin", LoadFolder::None, ToAmbientBank},
        {"common.msg", LoadFolder::Messages, ToCommonMessage},
        {"models/pc/hm_1_skeleton", LoadFolder::None, ToTemplate<_prefabMalePlayerSkeleton>, true},
        {"models/pc/hf_1_skeleton", LoadFolder::None, ToTemplate<_prefabFemalePlayerSkeleton>, true},
        {"system/hm_bone_custom.bin", LoadFolder::None, ToData<_maleBoneData>},
        {"system/hf_bone_custom.bin", LoadFolder::None, ToData<_femaleBoneData>},
        {"system/japanese_dict.dict", LoadFolder::None, ToData<japaneseDictionary>},
        {"system/kaomoji_dict.dict", LoadFolder::None, ToData<kaomojiDictionary>},
        {"ng_word.bin", LoadFolder::SystemOfDevice, ToWordList<NgWord::ngWordList>},
        {"ok_word.bin", LoadFolder::SystemOfDevice, ToWordList<NgWord::okWordList>},
        {"system/anim_group.bin", LoadFolder::None, ToData<animGroupList>},
        {"models/shadow/shadow", LoadFolder::None, ToShadow, true},
    };

    // Fills the learning dictionary of players for whom it is still empty.
    static void LearnPresetDictionary(const AssetPtr& asset) {
        // Only a temporary container: the entries are copied to the learning dictionary, and the
        // preset is gone when the function returns.
        IMEDictionary preset;
        preset.Load(asset.get());
        for (std::int32_t i = 0; i < preset.GetCount(); ++i)
            lerningDictionary->Add(preset.GetDictionaryInfoByIndex(i).shortcut,
                                   preset.GetDictionaryInfoByIndex(i).phrase);
    }
    // Separate from characterCreate because it is requested only if the learning dictionary is
    // empty.
    static constexpr LoadEntry preset[] = {
        {"system/preset_dict.dict", LoadFolder::None, LearnPresetDictionary},
    };

    // Stores the asset without parsing it, which is why its entry is marked as kept.
    static void ToPartnerAI(const AssetPtr& asset) { partnerAIData = asset; }
    static constexpr LoadEntry field[] = {
        {"system/ai/partner_ai_001.bin", LoadFolder::None, ToPartnerAI, true},
    };
};

void GlobalData::LoadLocalForBoot() {
    if (!_uiCreatorResources->prefabRawImage)
        RequestEntries(*_resources, Manifest::boot);
}

void GlobalData::LoadLocalForTitle() {
    if (!SoundManager::IsReadyBGMCueSheet())
        RequestEntries(*_resources, Manifest::localTitle);
}

// The first call always loads. A later call returns at once unless the manifest was updated or
// `force` is set; in that case, it discards the loaded data first and then requests the title
// phase again.
void GlobalData::LoadForTitle(bool force) {
    if (!AssetManager::IsManifestUpdate() && !force && !_isLoadTitleFirst)
        return;
    // Cleared so that the same update doesn't cause another reload at the next call.
    AssetManager::SetManifestUpdate(false);
    if (!_isLoadTitleFirst) {
        ShaderManager::Terminate();
        // Has to happen before the new requests below, since UnloadAll covers everything the
        // loader holds, whatever its phase.
        _resources->UnloadAll();
        messageResource->Destroy();
        fieldResource->Destroy();
        battleResource->Destroy();
        // The files of these phases were unloaded too, so their next Load call has to request them
        // again.
        _isLoadCharacterCreateFirst = _isLoadFieldFirst = true;
    }
    ShaderManager::LoadRequest("shaders/shaders");
    masterDatas->masterContentCatalogData->SetLanguages(
        SaveData::GetLanguageName(SaveData::GetSystemLanguageToLanguage(saveData->currentSystemLanguage)),
        saveData->GetLanguageName());
    RequestTables(*_resources, LoadPhase::Title);
    // Means requested, not loaded. IsReady tells when the files have arrived.
    _isLoadTitleFirst = false;
}

void GlobalData::LoadForCharacterCreate() {
    if (!_isLoadCharacterCreateFirst)
        return;
    RequestEntries(*_resources, Manifest::characterCreate);
    RequestTables(*_resources, LoadPhase::CharacterCreate);
    // Both dictionaries are read before these calls return, so the count below already includes
    // the player's own words. Checking it earlier would add the presets for players who have a
    // saved dictionary.
    LoadLerningDictionary();
    LoadUserDictionary();
    if (lerningDictionary->GetCount() == 0)
        RequestEntries(*_resources, Manifest::preset);
    _isLoadCharacterCreateFirst = false;
}

void GlobalData::LoadForField() {
    // The field needs the skeletons, dictionaries and sounds of this phase even if the player
    // never enters character creation. If they were already requested, the call returns at once.
    LoadForCharacterCreate();
    if (!_isLoadFieldFirst)
        return;
    messageResource->Load(*saveData);
    RequestEntries(*_resources, Manifest::field);
    RequestTables(*_resources, LoadPhase::Field);
    fieldResource->Load();
    battleResource->Load();
    // Requests "animations/pc/hm/common" and "animations/pc/hf/common". There is no receiver,
    // since the files only have to be loaded for later use.
    for (const std::int32_t gender : {0, 1})
        _resources->Request(GetPlayerAnimationPath(gender) + "common", nullptr);
    _isLoadFieldFirst = false;
}

// All phases share one loader, so this also waits for requests that aren't from the boot list.
bool GlobalData::IsReadyLocalForBoot() { return _resources->IsEmpty(); }
// Checks the contents themselves instead of the loader, so other files that are still loading
// don't delay it.
bool GlobalData::IsReadyLocalData() {
    return SoundManager::IsReadyBank(SoundBankNumber::SE_UI) && SoundManager::IsReadyBGMCueSheet() &&
           messageResource->commonMessage.IsReady();
}
// Shaders are requested through ShaderManager, not through the loader, so they need their own
// check.
bool GlobalData::IsReady() { return ShaderManager::IsReady() && _resources->IsEmpty(); }

} // namespace game
