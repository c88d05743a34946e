/*
 * Runs the loading cycle that the model commands share: Update polls the files each frame and,
 * once they are ready, calls Apply and then Stop. The Add functions append to two parallel
 * vectors, names and resources, and return the index of the first new file, so that the Apply
 * functions can find each file by a fixed offset. During Apply, files are cached, handed to a
 * model and set to null here, which leaves Stop to unload just the rest. LoadPartCommand adds the
 * wait for the character's model.
 */
#include "character/load/LoadCommand.h"

#include "character/custom/HumanFacialAnimation.h"
#include "character/custom/HumanFacialList.h"
#include "character/load/CharacterLoader.h"
#include "character/load/CharacterLoaderUtil.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "core/resource/ResourceManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarAccessoryData.h"
#include "data/master/avatar/MasterAvatarFaceData.h"
#include "data/player/SaveData.h"
#include "platform/animation/AnimationSystem.h"

#include <algorithm>
#include <iterator>
#include <span>
#include <type_traits>
#include <utility>

namespace game {

LoadCommand::LoadCommand(std::shared_ptr<Character> chara, CharacterLoader& characterLoader)
    : CharacterCommand(std::move(chara), characterLoader) {}

// The list is moved out before the loop, so _resources is already empty while the files are
// unloaded. Names and count are reset with it, because a command can be started again, as
// LoadHumanCommand::IsReadyToLoad does, and must then begin at file 0.
void LoadCommand::Stop() {
    ICommand::Stop();
    for (const std::shared_ptr<IResource>& resource : std::exchange(_resources, {}))
        ResourceManager::UnloadImmidiate(resource);
    _filenames.clear();
    _resourceCount = 0;
}

void LoadCommand::Update() {
    if (!IsRun())
        return;
    // Comes before the hooks, because their overrides use _chara without checking it.
    if (Character::IsNullOrDestroy(_chara))
        return Stop();
    // The order matters. IsReadyToLoad may stop the command and return false, and then LoadFiles
    // must not run; it may also restart the command with a new list, which LoadFiles then picks up
    // in the same frame. IsReadyToApply is asked only when the files are ready.
    if (!IsReadyToLoad() || !LoadFiles() || !IsReadyToApply())
        return;
    Apply();
    if (!_chara->IsModelReady())
        _chara->useModelObject = false; // the model's files are invalid; don't block the queue by trying again
    Stop();
}

// Skips a file that already has a resource, so LoadFiles can call this again every frame. An empty
// name leaves the entry null, which LoadFiles counts as ready.
void LoadCommand::Request(std::size_t place) {
    if (!_resources[place] && !_filenames[place].empty())
        _resources[place] = ResourceManager::Load(_filenames[place]);
}

// With three files of which the second is slow, loading all at once requests all three in the
// first call. Otherwise the third is requested only after the second is ready.
bool LoadCommand::LoadFiles() {
    if (LoadsAllAtOnce())
        for (std::size_t i = _resourceCount; i < _resources.size(); ++i)
            Request(i);
    // The loop leaves _resourceCount at the first file that isn't ready, so the next call resumes
    // there and doesn't check the earlier files again.
    for (; _resourceCount < _resources.size(); ++_resourceCount) {
        Request(_resourceCount);
        if (_resources[_resourceCount] && !_resources[_resourceCount]->IsReady())
            return false;
    }
    return true;
}

// Grows both vectors together, so that an index means the same file in each. For an empty list,
// the result is the index that the next added file will get.
std::size_t LoadCommand::AddFiles(std::vector<std::string> filenames) {
    const std::size_t first = _filenames.size();
    std::ranges::move(filenames, std::back_inserter(_filenames));
    _resources.resize(_filenames.size());
    return first;
}

// Adds six files in the order of ResIndex, with an empty name for each one that the row lacks. The
// offsets depend on this fixed number: a model that starts at index 6 has its motion at 11, and
// whatever is added next starts at 12.
std::size_t LoadCommand::AddModel(const AvatarModelData& row, std::string physicsBonePath, std::string motionPath) {
    auto [model, texture] = row.GetFullPath();
    return AddFiles({std::move(model), std::move(texture), row.HasUtilityTexture() ? row.GetUtilityTexturePath() : "",
                     row.HasEmissiveTexture() ? row.GetEmissiveTexturePath() : "", std::move(physicsBonePath),
                     std::move(motionPath)});
}
std::size_t LoadCommand::AddModel(const AvatarPartData& row, std::string motionPath) {
    return AddModel(static_cast<const AvatarModelData&>(row),
                    row.IsPhysicsBoneEnabled() ? row.GetPhysicsBonePath() : "", std::move(motionPath));
}
std::size_t LoadCommand::AddModel(const AvatarAttachmentData& row) {
    // The second argument is a motion path in the AvatarPartData overload but a physics bone path
    // in the AvatarModelData one, so the cast names the overload that is meant.
    return AddModel(static_cast<const AvatarPartData&>(row), row.HasMotion() ? row.GetMotionPath() : "");
}

// ApplyEffects later pairs the files with `elems` by position, so the paths have to be in the
// order of the elements, one for each.
template <class BoneType>
std::size_t LoadCommand::AddEffects(const AvatarEffectData<BoneType>* effects) {
    std::vector<std::string> paths;
    if (effects)
        effects->GetAvatarEffectPaths(paths);
    return AddFiles(std::move(paths));
}

// Call this before PassOnModel, which clears the entries that it reads. The physics bones are not
// included; callers get them with GetFile.
ModelResource LoadCommand::GetModelResource(std::size_t first) const {
    const auto files = std::span(_resources).subspan(first, ResIndex::Max);
    return {files[Mesh], files[Tex], files[UtilTex], files[EmissiveTex], files[Motion], nullptr};
}

// Clearing the entries keeps Stop from unloading files that the model uses. The physics bones stay
// in the list, so they can still be read afterwards, until Stop unloads them.
void LoadCommand::PassOnModel(std::size_t first) {
    for (const ResIndex file : {Mesh, Tex, UtilTex, EmissiveTex, Motion})
        _resources[first + file] = nullptr;
}

void LoadCommand::FinishAttachment(ModelObject& attachment, std::size_t first,
                                   const AvatarAttachmentEffectData* effects, bool isMoving) {
    Cache(first + Mesh);
    // The clips are added even if the attachment isn't moving; `isMoving` only decides whether the
    // idle clip starts now.
    if (const auto& motion = GetFile(first + Motion)) {
        for (const std::shared_ptr<engine::Asset>& clip : motion->GetAllAsset())
            attachment.GetAnimation().AddClip(clip);
        if (isMoving)
            attachment.GetAnimation().Play(Character::EquipmentAnimIdleName);
    }
    // Has to come after Cache and the use of `motion`, because both read entries that become null
    // here.
    PassOnModel(first);
    ApplyEffects(effects, first + ResIndex::Max, attachment, BodyPartsType::Top);
}

// An unknown ID adds no files and gives an Accessory with null data, which CreateAccessory
// ignores, so callers needn't check the result.
LoadCommand::Accessory LoadCommand::AddAccessory(std::int32_t id) {
    const MasterDatas& masterDatas = _characterLoader.masterDatas;
    const AvatarAccessoryData* data = masterDatas.masterAvatarAccessoryData->GetById(id);
    if (!data)
        return {};
    const Accessory accessory{data, masterDatas.masterAvatarAccessoryEffectData->GetById(id), AddModel(*data)};
    // Must directly follow AddModel, because FinishAttachment looks for the effects right behind
    // the model's six files.
    AddEffects(accessory.effects);
    return accessory;
}

// Returns null if there is no data or the model can't be created. In the second case the files
// remain in the list, and Stop unloads them.
ModelObject* LoadCommand::CreateAccessory(const Accessory& accessory, std::int32_t index,
                                          const AvatarAccessoryInfo& info) {
    if (!accessory.data)
        return nullptr;
    const bool isHead = index == HeadAccessory;
    const ModelResource resource = GetModelResource(accessory.first);
    const std::shared_ptr<IResource>& bones = GetFile(accessory.first + PhysicsBone);
    ModelObject* model = isHead ? CharacterLoaderUtil::CreateHeadAccessory(resource, bones, *accessory.data,
                                                                           _chara->GetGender(), info, *_chara)
                                : CharacterLoaderUtil::CreateAccessory(resource, bones, index, *accessory.data,
                                                                       _chara->GetGender(), info, *_chara);
    if (!model)
        return nullptr;
    FinishAttachment(*model, accessory.first, accessory.effects,
                     isHead ? _chara->IsVisibleMotionHead() : _chara->IsVisibleMotionAccessory());
    const SaveData& saveData = _characterLoader.saveData;
    // The setting applies only to the heads of party members. The accessory is still created and
    // merely hidden, so it can be shown later without loading.
    if (isHead && saveData.IsPartyMember(_chara->NetworkId()) &&
        !Character::IsHeadVisibleByConfig(*_chara, saveData.configData.GetHeadAvatarVisibleType()))
        model->SetVisible(false);
    return model;
}

std::size_t LoadCommand::AddFace(const AvatarFaceData& row) {
    const std::size_t first = AddModel(row);
    // Adds an entry even for a face without expressions, so the file after the six of the model
    // always belongs to the face.
    AddFiles({row.IsFacialEnabled() ? row.GetFacialPath() : ""});
    return first;
}

void LoadCommand::ApplyFace(const AvatarFaceData* row, std::size_t first, ModelObject& model) {
    // Drops the list of the previous face, which would otherwise remain if the new face has no
    // expressions.
    model.humanFacialList = nullptr;
    if (row && row->IsFacialEnabled()) {
        model.humanFacialList = std::make_unique<HumanFacialList>();
        // `first` is used only here, so its value doesn't matter if `row` is null or has no facial
        // file.
        model.humanFacialList->Load(GetFile(first + ResIndex::Max)->GetResource().get());
    }
    model.humanFacialAnimation = std::make_unique<HumanFacialAnimation>();
    model.humanFacialAnimation->Init(model);
    model.humanFacialAnimation->SetMouthClose(100);
    model.humanFacialAnimation->SetEyeBlinkEnabled(row && row->IsEyeBlinkEnabled());
}

// Ignores entries without a file. Call it before the entry is handed over and cleared, or nothing
// is cached.
void LoadCommand::Cache(std::size_t place) {
    if (_resources[place])
        _characterLoader.enemyCache.Add(_filenames[place], _resources[place]);
}
void LoadCommand::CacheAll() {
    for (std::size_t i = 0; i < _resources.size(); ++i)
        Cache(i);
}

template <class BoneType>
void LoadCommand::ApplyEffects(const AvatarEffectData<BoneType>* effects, std::size_t first, ModelObject& model,
                               BodyPartsType partsType) {
    if (!effects)
        return;
    // This is a view of _resources, not a copy: setting an element to null below clears the
    // command's own entry, so Stop won't unload the file.
    const auto files = std::span(_resources).subspan(first, effects->elems.size());
    model.SetBodyPartsEffectResource(files, partsType);
    for (std::size_t i = 0; i < files.size(); ++i) {
        // The bone type decides at compile time: effects on equipment bones belong to a body part,
        // all others to an attachment.
        if constexpr (std::is_same_v<BoneType, EquipmentBoneType>)
            model.CreateBodyPartsEffect(files[i], partsType, effects->elems[i], *_chara->modelObject);
        else
            model.CreateAttachmentEffect(files[i], effects->elems[i], *_chara->modelObject);
        Cache(first + i);
        files[i] = nullptr; // now owned by the model
    }
}

LoadPartCommand::LoadPartCommand(std::shared_ptr<Character> chara, ModelSlot slot, CharacterLoader& characterLoader)
    : LoadCommand(std::move(chara), characterLoader), _slot(slot) {
    // Reads _chara because `chara` has been moved from by now.
    if (_chara->IsModelReady())
        SetTag(HasModel);
}

// The tag remembers whether a model has been seen. Without a model, an unset tag means that it is
// yet to come, so the command waits and requests no files; a set tag means that it has gone, so
// the command stops.
bool LoadPartCommand::IsReadyToLoad() {
    const bool isReady = _chara->IsModelReady();
    if (isReady)
        SetTag(HasModel);
    else if (GetTag() == HasModel)
        Stop();
    return isReady;
}

// The template bodies are in this source file, so other files can link only to the instantiations
// listed here. A new effect type needs its own lines.
template std::size_t LoadCommand::AddEffects(const AvatarArmorEffectData*);
template std::size_t LoadCommand::AddEffects(const AvatarAttachmentEffectData*);
template void LoadCommand::ApplyEffects(const AvatarArmorEffectData*, std::size_t, ModelObject&, BodyPartsType);
template void LoadCommand::ApplyEffects(const AvatarAttachmentEffectData*, std::size_t, ModelObject&, BodyPartsType);

} // namespace game
