/*
 * Loads a mesh, up to three textures and optional effects, then builds a scene object from them
 * and fits it to the rectangle of the element. Loading is polled: startLoading requests the files,
 * updateNormal calls isLoading, and the first poll that finds everything ready runs createModel.
 * Rotation, colours and effect rows are stored in members, so they can be set before the model
 * exists and are applied when it is created. destroy3DModel releases the model and its files and
 * ends any loading in progress.
 */
#include "ui/panel/wrap/UIWrap3DModel.h"

#include "character/model/AvatarEffectController.h"
#include "core/asset/IResource.h"
#include "core/const/SceneConstants.h"
#include "core/resource/ResourceManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarAccessoryData.h"
#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarEffectData.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/master/avatar/MasterColorPaletteData.h"
#include "data/master/item/ItemCategory.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/ResourceCache.h"
#include "data/player/SaveData.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "platform/effect/IEffect.h"
#include "ui/widgets/model/LegacyUIModel.h"

#include <algorithm>
#include <type_traits>
#include <utility>

namespace game {
namespace {

// Relies on the order of the enumerators: each category from Sword to DualWeapon counts as a
// weapon. Shield is tested separately.
bool IsWeapon(ItemCategory category) {
    return (category >= ItemCategory::Sword && category <= ItemCategory::DualWeapon) ||
           category == ItemCategory::Shield;
}

// The model of an item, as a part of avatars, and the slot on the body where it belongs.
struct ItemModel {
    const AvatarPartData* part = nullptr; // null if the item has no model
    // A view of the ids in the table row, not a copy, so the row must outlive it.
    std::span<const std::int32_t> subColorIds;
    const AvatarAttachmentEffectData* attachmentEffect = nullptr;
    const AvatarArmorEffectData* armorEffect = nullptr;
    bool hairFixed = false;
};

// A missing row gives an empty ItemModel, which startLoadingItem treats as an item without a
// model. A missing effect row only leaves attachmentEffect null, and the model is still shown.
template <class Table>
ItemModel FindAttachment(const Table& table, const MasterAvatarAttachmentEffectData& effects, std::int32_t id) {
    const auto* row = table.GetById(id);
    return row ? ItemModel{.part = row, .subColorIds = row->subColorIds, .attachmentEffect = effects.GetById(id)}
               : ItemModel{};
}

// Fills armorEffect and leaves attachmentEffect null, so an item has at most one of the two kinds
// of effect.
ItemModel FindArmor(const MasterAvatarArmorData& table, const MasterAvatarArmorEffectData& effects, std::int32_t id) {
    const AvatarArmorData* row = table.GetById(id);
    return row ? ItemModel{.part = row,
                           .subColorIds = row->subColorIds,
                           .armorEffect = effects.GetById(id),
                           .hairFixed = row->armorType == ArmorType::HalfHelm}
               : ItemModel{};
}

// Several categories share one table: the three kinds of helmet use the head table, and sets and
// suits use the top table. A category that is not listed gives an empty result.
ItemModel FindItemModel(ItemCategory category, std::int32_t id, const MasterDatas& m) {
    if (IsWeapon(category))
        return FindAttachment(*m.masterAvatarWeaponData, *m.masterAvatarWeaponEffectData, id);
    switch (category) {
        case ItemCategory::HeadAccessory:
        case ItemCategory::Accessory:
            return FindAttachment(*m.masterAvatarAccessoryData, *m.masterAvatarAccessoryEffectData, id);
        case ItemCategory::Bottom:
            return FindArmor(*m.masterAvatarBottomData, *m.masterAvatarBottomEffectData, id);
        case ItemCategory::HalfHelm:
        case ItemCategory::FullFace:
        case ItemCategory::Helm:
            return FindArmor(*m.masterAvatarHeadData, *m.masterAvatarHeadEffectData, id);
        case ItemCategory::Hands:
            return FindArmor(*m.masterAvatarHandData, *m.masterAvatarHandEffectData, id);
        case ItemCategory::Top:
        case ItemCategory::Body:
        case ItemCategory::Set:
        case ItemCategory::FullSet:
        case ItemCategory::Suits:
            return FindArmor(*m.masterAvatarTopData, *m.masterAvatarTopEffectData, id);
        default:
            return {};
    }
}

// Searches depth first and returns the first match, so a bone deep under the first child is found
// before a second child of the same name. The parent itself is not tested. Returns null if nothing
// matches.
engine::Transform* getBone(const engine::Transform& parent, std::string_view name) {
    for (int i = 0; i < parent.GetChildCount(); ++i) {
        engine::Transform& child = parent.GetChild(i);
        if (child.GetObject().name == name)
            return &child;
        if (engine::Transform* found = getBone(child, name))
            return found;
    }
    return nullptr;
}

// Gives null both for a file that was not requested and for a resource that is not a texture.
std::shared_ptr<const engine::Texture> GetTexture(const std::shared_ptr<IResource>& resource) {
    return std::dynamic_pointer_cast<const engine::Texture>(resource ? resource->GetResource() : nullptr);
}

} // namespace

UIWrap3DModel::UIWrap3DModel(UICanvas& canvas, ResourceCache* cache) : UIBase(canvas), resourceCache(cache) {}
UIWrap3DModel::~UIWrap3DModel() { destroy3DModel(); }

// Loading the files

void UIWrap3DModel::setFilePathAndName(std::string model, std::string texture, std::string utilityTexture,
                                       std::string emissiveTexture) {
    fileNames = {std::move(model), std::move(texture), std::move(utilityTexture), std::move(emissiveTexture)};
}

void UIWrap3DModel::createObjects() {
    if (!fileNames[MESH].empty())
        startLoading();
}

void UIWrap3DModel::startLoading() {
    // While files are loading, a second call does nothing, even if the file names have changed
    // since. To switch files midway, call destroy3DModel first, which clears the flag.
    if (loadingFlag)
        return;
    destroy3DModel();
    for (std::size_t i = 0; i < FILE_MAX; ++i)
        if (!fileNames[i].empty())
            fileResources[i] = ResourceManager::Load(fileNames[i]);
    loadingFlag = true;
}

// Keeps a pointer to the row until createModel reads it, so the row must stay alive for that long.
void UIWrap3DModel::startLoadingAttachmentEffect(const AvatarAttachmentEffectData& data) {
    attachmentEffectData = &data;
    std::vector<std::string> names;
    data.GetAvatarEffectPaths(names);
    startLoadingAvatarEffect(std::move(names));
}

void UIWrap3DModel::startLoadingArmorEffect(const AvatarArmorEffectData& data) {
    armorEffectData = &data;
    std::vector<std::string> names;
    data.GetAvatarEffectPaths(names);
    startLoadingAvatarEffect(std::move(names));
}

// effectResPaths and effectResources stay parallel: createModel uses the path at an index as the
// cache key of the resource at the same index.
void UIWrap3DModel::startLoadingAvatarEffect(std::vector<std::string> names) {
    destroyEffects();
    effectResPaths = std::move(names);
    for (const std::string& path : effectResPaths)
        effectResources.push_back(ResourceManager::Load(path));
}

// This query also does work: the call that finds the last file ready creates the model and returns
// false. Empty file slots count as ready. The flag is cleared before createModel, so the model is
// created once per load, even if the mesh turns out to be unusable.
bool UIWrap3DModel::isLoading() {
    const auto ready = [](const ResourcePtr& resource) { return !resource || resource->IsReady(); };
    if (loadingFlag && std::ranges::all_of(fileResources, ready) && std::ranges::all_of(effectResources, ready)) {
        loadingFlag = false;
        createModel();
    }
    return loadingFlag;
}

bool UIWrap3DModel::startLoadingItem(const ItemData& item, const MasterDatas& masterDatas, const SaveData& saveData) {
    // The displayed id depends on the gender of the player's avatar, so the same item can lead to
    // different models.
    const std::int32_t id = item.GetEquipDisplayId(saveData.GetPlayer().humanAvatar.gender);
    const ItemModel model = FindItemModel(item.itemCategory, id, masterDatas);
    // destroy3DModel does not clear these pointers. Without this, an item that has no effects
    // would get those of the previous item.
    attachmentEffectData = nullptr;
    armorEffectData = nullptr;
    if (!model.part || model.part->modelName.empty())
        return false;
    destroy3DModel(); // also cancels loading
    const AvatarModelData::FullPath path = model.part->GetFullPath();
    setFilePathAndName(path.model, path.texture,
                       model.part->HasUtilityTexture() ? model.part->GetUtilityTexturePath() : "",
                       model.part->HasEmissiveTexture() ? model.part->GetEmissiveTexturePath() : "");
    startLoading();
    // This must follow startLoading, which drops the effect files through destroy3DModel.
    if (model.attachmentEffect)
        startLoadingAttachmentEffect(*model.attachmentEffect);
    else if (model.armorEffect)
        startLoadingArmorEffect(*model.armorEffect);
    resume();
    // The model does not exist yet, so this only stores the angles, and createModel applies them.
    // Weapons are tilted by 30 degrees around Z, and hands are turned by 90 degrees around X.
    if (IsWeapon(item.itemCategory))
        setRotation(0, 0, -30);
    else
        setRotation(item.itemCategory == ItemCategory::Hands ? 90 : 0, 0, 0);
    // Both slots are set each time, so no dye of the previous item remains. With a single id in
    // the list, slot 0 gets its palette colour and slot 1 the default. An id without a palette row
    // also gives the default.
    for (std::size_t i = 0; i < subColors.size(); ++i) {
        const ColorPaletteData* dye =
            i < model.subColorIds.size() ? masterDatas.masterColorPaletteData->GetById(model.subColorIds[i]) : nullptr;
        setSubColor(static_cast<std::int32_t>(i),
                    dye ? engine::Color(dye->color) : CharacterCustom::ColorsDefaultColor);
    }
    setHairFixedColor(model.hairFixed);
    return true;
}

// Creating the model and its effects

void UIWrap3DModel::createModel() {
    const auto mesh = std::dynamic_pointer_cast<const engine::Template>(fileResources[MESH]->GetResource());
    // If the resource is not a template, there is no model, and the other methods skip their work
    // on it because rewardModel stays null.
    if (!mesh)
        return;
    rewardResourceModel = engine::SceneObject::Instantiate(*mesh);
    // The object survives a change of scene, so it exists until destroy3DModel removes it.
    rewardResourceModel->KeepAcrossScenes();
    rewardModel = std::make_unique<LegacyUIModel>(*rewardResourceModel);
    rewardModel->SetOrderInLayer(uiCanvas->getOrderInLayer());
    rewardModel->ApplyGachaShader();
    rewardModel->SetTexture(GetTexture(fileResources[TEXTURE]));
    rewardModel->SetUtilityTexture(GetTexture(fileResources[UTILITY_TEXTURE]));
    rewardModel->SetEmissiveTexture(GetTexture(fileResources[EMISSIVE_TEXTURE]));
    for (std::size_t i = 0; i < subColors.size(); ++i)
        rewardModel->SetSubColor(static_cast<std::int32_t>(i), subColors[i]);
    rewardModel->SetHairFixedColor(hairFixedColorEnabled);
    rewardModel->SetAlphaColor(getAlphaColor());
    if (resourceCache)
        resourceCache->Add(fileNames[MESH], fileResources[MESH]);
    if (attachmentEffectData)
        createAvatarEffects(*attachmentEffectData, effectResources);
    else if (armorEffectData)
        createAvatarEffects(*armorEffectData, effectResources);
    for (std::size_t i = 0; resourceCache && i < effectResources.size(); ++i)
        resourceCache->Add(effectResPaths[i], effectResources[i]);
    // Applies the angles stored before the model existed. It also scales and positions the model
    // and the effects just created, through placeModel.
    setRotation(rotate.x, rotate.y, rotate.z);
    // The element may have been suspended while the files were loading. The model then stays
    // hidden until it is resumed.
    rewardResourceModel->SetActive(!getSuspendFlag());
}

void UIWrap3DModel::createAttachmentEffects(const AvatarAttachmentEffectData& data,
                                            std::span<const ResourcePtr> handles) {
    if (rewardModel)
        createAvatarEffects(data, handles);
}
void UIWrap3DModel::createArmorEffects(const AvatarArmorEffectData& data, std::span<const ResourcePtr> handles) {
    if (rewardModel)
        createAvatarEffects(data, handles);
}

// Attaches one effect per element to the bone it names, replacing the effects of an earlier call.
// Elements and handles are paired by index, and the surplus of the longer list is ignored: 3
// elements with 2 handles give 2 effects. An element whose bone is not found is attached to the
// root.
template <class Data>
void UIWrap3DModel::createAvatarEffects(const Data& data, std::span<const ResourcePtr> handles) {
    engine::Transform& root = rewardResourceModel->GetTransform();
    if (avatarEffects)
        avatarEffects->Destroy();
    avatarEffects = std::make_unique<AvatarEffectController>();
    for (std::size_t i = 0; i < std::min(data.elems.size(), handles.size()); ++i) {
        const auto& elem = data.elems[i];
        engine::Transform* const bone = getBone(root, elem.GetBoneName());
        bool upright = bone; // whether the effect ignores the rotation of its bone
        // Armor effects that select a weapon bone by type, without a bone name, are the exception:
        // they turn with the bone.
        if constexpr (std::is_same_v<Data, AvatarArmorEffectData>)
            upright = upright && !(elem.boneName.empty() && (elem.boneType == EquipmentBoneType::MainWeapon ||
                                                             elem.boneType == EquipmentBoneType::SubWeapon));
        // Inverse(root) * bone is the rotation of the bone as seen from the root, and its inverse
        // cancels it. If the bone is turned by 90 degrees relative to the root, the offset and the
        // rotation of the effect are turned back by 90, so they follow the axes of the model.
        // Removing the root's own rotation first keeps the result independent of setRotation.
        const engine::Quaternion inversePose =
            upright ? Inverse(Inverse(root.GetLocalRotation()) * bone->GetRotation()) : engine::Quaternion{};
        avatarEffects->AddAvatarEffect(handles[i], bone ? *bone : root, inversePose * elem.position,
                                       inversePose * engine::Quaternion::Euler(elem.rotation), elem.scale);
    }
    avatarEffects->ApplyScale();
    avatarEffects->SetLayer(LayerNumber::UI);
    avatarEffects->SetOrderInLayer(uiCanvas->getOrderInLayer());
    avatarEffects->SetCameraFacingTarget(uiCanvas->getWorldCamera().GetTransform(), BillboardType::ScreenBillboard);
    setAvatarEffectEnabled(!getSuspendFlag());
}

void UIWrap3DModel::updateNormal() {
    // isLoading comes first because it may create the effects, which are then updated in the same
    // call.
    if (!isLoading() && avatarEffects)
        avatarEffects->Update();
}

void UIWrap3DModel::setAvatarEffectEnabled(bool enabled) {
    if (!avatarEffects)
        return;
    avatarEffects->SetVisible(enabled);
    avatarEffects->SetEnabled(enabled);
}

void UIWrap3DModel::afterInstantiateOrResume(bool instantiate) {
    UIBase::afterInstantiateOrResume(instantiate);
    if (rewardResourceModel)
        rewardResourceModel->SetActive(true);
    setAvatarEffectEnabled(true);
}

void UIWrap3DModel::afterCalledSetSuspendOrSetDestroy(bool suspend) {
    UIBase::afterCalledSetSuspendOrSetDestroy(suspend);
    if (rewardResourceModel)
        rewardResourceModel->SetActive(false);
    setAvatarEffectEnabled(false);
}

void UIWrap3DModel::destroyEffects() {
    if (avatarEffects)
        avatarEffects->Destroy();
    avatarEffects.reset();
    // The list is moved out of the member first, so effectResources is already empty while the
    // files are unloaded.
    for (const ResourcePtr& resource : std::exchange(effectResources, {}))
        ResourceManager::UnloadImmidiate(resource);
    effectResPaths.clear();
}

// Works from the dependent parts down: effects are attached to bones of the scene object, and the
// object was built from the files. The file names are kept, so startLoading can load the same
// model again.
void UIWrap3DModel::destroy3DModel() {
    destroyEffects();
    rewardModel.reset();
    if (rewardResourceModel)
        rewardResourceModel->DestroyImmediate();
    for (ResourcePtr& resource : fileResources)
        if (resource)
            ResourceManager::UnloadImmidiate(std::exchange(resource, nullptr));
    loadingFlag = false;
}

// Colours and rotation

void UIWrap3DModel::setHairFixedColor(bool fixed) {
    hairFixedColorEnabled = fixed;
    if (rewardModel)
        rewardModel->SetHairFixedColor(fixed);
}

// An index other than 0 or 1 throws std::out_of_range before anything changes. The stored colour
// is what createModel passes to a model that is loaded later.
void UIWrap3DModel::setSubColor(std::int32_t index, engine::Color newColor) {
    subColors.at(static_cast<std::size_t>(index)) = newColor;
    if (rewardModel)
        rewardModel->SetSubColor(index, newColor);
}

void UIWrap3DModel::setRotation(float angleX, float angleY, float angleZ) {
    rotate = {angleX, angleY, angleZ};
    if (!rewardModel)
        return;
    // The extra half turn is applied here only and is not stored in rotate, so addRotationY does
    // not accumulate it. From a stored angle of 0, addRotationY(1) stores 1 and turns the model to
    // 181.
    rewardModel->SetRotation(engine::Quaternion::Euler({angleX, angleY + 180, angleZ}));
    placeModel();
}

void UIWrap3DModel::addRotationY(float degrees) { setRotation(rotate.x, rotate.y + degrees, rotate.z); }

void UIWrap3DModel::setAlphaColor(float alpha) {
    UIBase::setAlphaColor(alpha);
    if (rewardModel)
        rewardModel->SetAlphaColor(alpha);
}

void UIWrap3DModel::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    placeModel();
}

void UIWrap3DModel::setSize(std::int32_t newWidth, std::int32_t newHeight) {
    UIBase::setSize(newWidth, newHeight);
    placeModel();
}

// Runs after each change of position, size, rotation or screen size. The effects are rescaled last
// because they depend on the new scale of the model. Without a model it does nothing, since
// createModel gets here through setRotation.
void UIWrap3DModel::placeModel() {
    if (!rewardModel)
        return;
    rewardModel->SetScaleWithSize(uiCanvas->getTransform(), uiCanvas->getWorldCamera(),
                                  {static_cast<float>(width), static_cast<float>(height)});
    rewardModel->SetPosition(uiCanvas->getWorldPosition(x, y, LegacyUIModel::ModelPositionOffsetZ));
    if (avatarEffects)
        avatarEffects->ApplyScale();
}

} // namespace game
