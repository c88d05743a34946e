/*
 * Builds a complete human model in two phases. Start turns the avatar's look into a list of files
 * and notes in _parts where the files of each part begin. Apply creates the skeleton, puts the
 * parts on it, and then adds colours, shape, accessories, face, motions, effects and weapons.
 * Between the two, each Update compares the current IDs with those noted in Start and begins again
 * if they differ.
 */
#include "character/load/LoadHumanCommand.h"

#include "app/GlobalData.h"
#include "character/avatar/CharacterAvatarData.h"
#include "character/custom/HumanCustom.h"
#include "character/load/CharacterLoader.h"
#include "character/load/CharacterLoaderUtil.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "core/const/EquipmentTypes.h"
#include "core/const/SceneConstants.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarFaceData.h"
#include "data/master/avatar/MasterAvatarHairData.h"
#include "data/master/map/MasterMapData.h"
#include "data/player/SaveData.h"
#include "engine/scene/Template.h"
#include "field/MapManager.h"

#include <algorithm>
#include <utility>

namespace game {

LoadHumanCommand::LoadHumanCommand(std::shared_ptr<Character> chara, std::string skeletonPath, std::string motionPath,
                                   CharacterLoader& characterLoader, const LoadModelSetting& setting)
    : LoadModelCommand(std::move(chara), characterLoader),
      _skeletonPath(std::move(skeletonPath)),
      _motionPath(std::move(motionPath)),
      _setting(setting) {}

// Also runs on a restart, so it resets what the Add functions accumulate. A part left in _parts
// would refer to indices of the old file list.
void LoadHumanCommand::Start() {
    LoadModelCommand::Start();
    _ids = GetIds();
    _parts.clear();
    _heightOffset = 0;
    _hairFixedColorEnabled = false;
    _headColorType = HeadColorType::None;
    AddFaceAndHair();
    for (const BodyPartsType type : {BodyPartsType::Top, BodyPartsType::Bottom, BodyPartsType::Head,
                                     BodyPartsType::RightHand, BodyPartsType::LeftHand})
        AddArmor(type);
    const HumanAvatarData& look = *_avatarData->GetHumanAvatar();
    _headAccessory = AddAccessory(look.headAccessory.id);
    AddAccessories(look);
    // With an empty path this entry has no file, and CreateModel uses the default skeleton
    // instead.
    _skeletonFile =
        AddFiles({_skeletonPath.empty() ? "" : std::string(GameConstant::AssetModelPath).append(_skeletonPath)});
}

// The order is fixed (head accessory, other accessories, then every body part), so two results can
// be compared as a whole. A changed number of accessories is noticed too, since the lengths
// differ.
std::vector<std::int32_t> LoadHumanCommand::GetIds() const {
    HumanAvatarData& look = *_avatarData->GetHumanAvatar();
    std::vector<std::int32_t> ids = {look.headAccessory.id};
    for (const AvatarAccessoryInfo& accessory : look.accessories)
        ids.push_back(accessory.id);
    for (int part = 0; part < static_cast<int>(BodyPartsType::Max); ++part)
        ids.push_back(CharacterLoaderUtil::GetPartId(look, static_cast<BodyPartsType>(part)));
    return ids;
}

bool LoadHumanCommand::IsReadyToLoad() {
    if (GetIds() != _ids) {
        // Stop comes first to release the old files and empty the list, because Start appends to
        // it. Returning true afterwards lets the new files be requested in the same frame.
        Stop();
        Start();
    }
    return true;
}

void LoadHumanCommand::AddFaceAndHair() {
    const MasterDatas& masterDatas = _characterLoader.masterDatas;
    HumanAvatarData& look = *_avatarData->GetHumanAvatar();
    _faceData = masterDatas.masterAvatarFaceData->GetById(look.faceId);
    // A face without a row adds no part. _faceData then stays null, which ApplyFace accepts.
    if (_faceData) {
        _faceFiles = AddFace(*_faceData);
        _parts.push_back({BodyPartsType::Face, _faceFiles, nullptr});
    }
    for (const BodyPartsType type : HumanCustom::Hairs) {
        const std::int32_t id = CharacterLoaderUtil::GetPartId(look, type);
        const AvatarHairData* hair = CharacterLoaderUtil::FindHair(type, id, masterDatas);
        if (!hair)
            continue;
        _parts.push_back({type, AddModel(*hair), nullptr});
        _hairFixedColorEnabled = true;
    }
}

void LoadHumanCommand::AddArmor(BodyPartsType type) {
    const MasterDatas& masterDatas = _characterLoader.masterDatas;
    const std::int32_t id = CharacterLoaderUtil::GetPartId(*_avatarData->GetHumanAvatar(), type);
    const AvatarArmorData* armor = CharacterLoaderUtil::FindArmor(type, id, masterDatas);
    if (!armor)
        return;
    const AvatarArmorEffectData* effects = CharacterLoaderUtil::FindArmorEffects(type, id, masterDatas);
    _parts.push_back({type, AddModel(*armor), effects});
    // The effects must directly follow the model, because Apply looks for them there. If a part
    // starts at index 6 and has two effects, these are at 12 and 13, and the next part starts at
    // 14.
    AddEffects(effects);

    // The larger offset counts, not the sum: 2 for the top and 5 for the bottom give 5. As the
    // value starts at 0, a negative offset has no effect.
    if (type == BodyPartsType::Top || type == BodyPartsType::Bottom)
        _heightOffset = std::max(_heightOffset, armor->heightOffset);
    if (type == BodyPartsType::Head) {
        // Uses |= because AddFaceAndHair may have set the flag already, and a helmet of another
        // type must not clear it.
        _hairFixedColorEnabled |= armor->armorType == ArmorType::HalfHelm;
        _headColorType = CharacterLoaderUtil::GetHeadColorType(armor->armorType);
    }
}

// In the field, load the files of other players in sequence, because there can be many players.
bool LoadHumanCommand::LoadsAllAtOnce() const { return !_chara->IsPerson() || _chara->IsBattle(); }

void LoadHumanCommand::LoadAnimationResource() {
    // A custom path gets a slash at the end, because file names such as the map action's are
    // appended to it.
    const std::string motionPath = _motionPath.empty()
                                       ? GlobalData::GetPlayerAnimationPath(static_cast<int>(_chara->GetGender()))
                                       : std::string(GameConstant::AssetAnimationPath) + _motionPath + "/";
    LoadMotions(motionPath);
    if (HasMapActionMotion())
        _chara->animationResource.LoadMapActionMotion(motionPath +
                                                      _characterLoader.mapManager.mapData->GetActionEventName());
}

// Tests mapData first, since LoadAnimationResource dereferences it if this returns true. With a
// map, IsMy and IsPartner characters always qualify; other users qualify only outside battle and
// if the map has hasActionEventNotify set.
bool LoadHumanCommand::HasMapActionMotion() const {
    const MapManager& map = _characterLoader.mapManager;
    return map.mapData && (_chara->IsMy() || _chara->IsPartner() ||
                           (_chara->IsUser() && !_chara->IsBattle() && map.hasActionEventNotify));
}

void LoadHumanCommand::Apply() {
    ModelObject* model = CreateModel();
    if (!model)
        return;
    const HumanAvatarData& look = *_avatarData->GetHumanAvatar();
    // Hands the model files over but leaves the physics bones, the facial file and the effect
    // files in the list, so the steps below can still read them.
    ApplyParts(*model);
    ApplyLook(*model);
    CreateAccessory(_headAccessory, HeadAccessory, look.headAccessory);
    ApplyAccessories(look);
    ApplyFace(_faceData, _faceFiles, *model);
    ApplyMotions();
    _chara->ApplyMapActionMotion();
    // Parts without effects are skipped. This matters for the face, where the file at this index
    // holds the facial expressions.
    for (const Part& part : _parts)
        ApplyEffects(part.effects, part.first + ResIndex::Max, *model, part.type);
    model->SetLayer(LayerNumber::Chara);
    ApplyWeapons();
    model->GetTransform().SetParent(&_chara->GetTransform(), false);
    _chara->SetActive(_chara->isActive);
}

// Uses the default skeleton for the gender or instantiates the loaded template. If neither is
// available, it returns null before it changes the character.
ModelObject* LoadHumanCommand::CreateModel() {
    const int gender = static_cast<int>(_chara->GetGender());
    engine::SceneObject* skeleton;
    if (_skeletonPath.empty()) {
        skeleton = GlobalData::CreatePlayerSkeleton(gender);
        if (!skeleton)
            return nullptr;
    } else {
        // The cast gives null if the file holds something other than a template.
        const auto prefab = std::dynamic_pointer_cast<const engine::Template>(GetFile(_skeletonFile)->GetResource());
        if (!prefab)
            return nullptr;
        skeleton = &engine::SceneObject::Instantiate(*prefab);
    }
    auto& model = skeleton->AddComponent<ModelObject>();
    // True only for a custom skeleton with the default motions. If both paths are given, or
    // neither, the model uses hierarchical scaling.
    const bool isOwnSkeleton = !_skeletonPath.empty() && _motionPath.empty();
    model.Create(ModelType::Human, isOwnSkeleton ? Bone::SegmentScaleCompensate : Bone::HierarchicalScaling);
    _chara->InitModel(model);
    model.humanModelCustom = std::make_unique<HumanCustom>();
    model.humanModelCustom->Init(model);
    model.humanModelCustom->SetBoneData(GlobalData::GetBoneData(gender));
    return &model;
}

void LoadHumanCommand::ApplyParts(ModelObject& model) {
    for (const Part& part : _parts) {
        CharacterLoaderUtil::SetHumanPart(part.type, GetModelResource(part.first), model);
        // Caches the mesh while the entry still holds it; the next line clears it.
        Cache(part.first + Mesh);
        PassOnModel(part.first);
    }
    // Runs after all parts are in place. PassOnModel has kept the physics bone files, so they can
    // still be read. Max marks a part type that has no physics bones.
    for (const Part& part : _parts)
        if (const PhysicsBoneType type = GetPhysicsBoneType(part.type); type != PhysicsBoneType::Max)
            CharacterLoaderUtil::LoadPhysicsBones(model, type, GetFile(part.first + PhysicsBone));
    if (_setting.duplicateMaterial)
        model.DuplicateMaterial();
    model.SetLightProbeEnabled(_setting.lightProbeEnabled);
    model.SetProbeAnchor(&model.GetTransform());
    model.SetReflectionProbeEnabled(false);
    model.SetShadowEnabled(_characterLoader.saveData.configData.IsRealtimeShadowEnabled());
}

// Reads the look as it is now, not as it was in Start. Changes of colour or shape during loading
// are therefore included, although GetIds doesn't notice them. The height offset and the two hair
// and head colour settings come from the rows found in Start.
void LoadHumanCommand::ApplyLook(ModelObject& model) {
    HumanAvatarData& look = *_avatarData->GetHumanAvatar();
    HumanCustom& custom = *model.humanModelCustom;
    const auto setSubColors = [&](BodyPartsType type, const AvatarSubColors& colors) {
        for (std::size_t i = 0; i < colors.size(); ++i)
            custom.SetSubColor(type, static_cast<std::int32_t>(i), colors[i]);
    };
    setSubColors(BodyPartsType::Top, look.topSubColors);
    setSubColors(BodyPartsType::Bottom, look.bottomSubColors);
    setSubColors(BodyPartsType::Head, look.headSubColors);
    setSubColors(BodyPartsType::RightHand, look.rightHandSubColors);
    setSubColors(BodyPartsType::LeftHand, look.leftHandSubColors);

    custom.SetShape(look.age, look.weight, look.height);
    CharacterLoaderUtil::SetHumanMorphs(custom, look);
    CharacterLoaderUtil::FitHairToArmor(custom, look, _characterLoader.masterDatas);
    CharacterLoaderUtil::SetHairFixedColor(custom, _hairFixedColorEnabled);
    CharacterLoaderUtil::SetHumanColors(custom, look, _headColorType);
    model.NeedScale();
    CharacterLoaderUtil::SetHumanHeight(model, _heightOffset);
    CharacterLoaderUtil::SetBreastPhysics(model, look.breastSize);
}

void LoadHumanCommand::ApplyWeapons() {
    const ConfigData& config = _characterLoader.saveData.configData;
    const CoordinateData* coordinate = _avatarData->GetCoordinate();
    const bool isBorrowed = _chara->state == CharacterStateId::Script && _chara->IsUser(); // used by a cutscene
    // Outside battle, a character with a coordinate gets the weapons of that coordinate. Otherwise
    // weapons are created only in the field state or for a user in a script, sheathed, and only if
    // the settings show them. In all other cases none are created here.
    if (!_chara->IsBattle() && coordinate) {
        CreateWeapons(*coordinate);
    } else if (_chara->state == CharacterStateId::Field || isBorrowed) {
        const bool visible = Character::IsWeaponVisibleByConfig(*_chara, config.GetWeaponAvatarVisibleType());
        if (visible)
            CreateWeapons(ModelWeaponData::AttachType::FieldSheathe);
        // Also called with false, so the character knows that its weapons are hidden although none
        // were created.
        _chara->SetWeaponVisible(visible);
    }
    _chara->SetVisibleMotionWeaponByConfig(config.GetVisibleMotionWeaponType());
    _chara->SetVisibleMotionAccessoryByConfig(config.GetVisibleMotionAccessoryType());
    _chara->SetVisibleMotionHeadByConfig(config.GetVisibleMotionHeadType());
}

} // namespace game
