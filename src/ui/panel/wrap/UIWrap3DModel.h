#pragma once

#include "data/player/CharacterCustom.h"
#include "ui/panel/UIBase.h"

#include <array>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace engine {
class SceneObject;
} // namespace engine

namespace game {

class AvatarEffectController;
class IResource;
class LegacyUIModel;
class MasterDatas;
class ResourceCache;
class SaveData;
enum class AvatarAttachmentEffectBoneType;
enum class EquipmentBoneType;
struct ItemData;
template <class BoneType>
struct AvatarEffectData;

// Shows the 3D model of an item, scaled to the size of the element. Loads the model and the effects attached to it:
//
//     _model = addUI<UIWrap3DModel>();
//     _model->setSize(300, 300);
//     _model->setPosition(640, 360);
//     if (!_model->startLoadingItem(item, masterDatas, saveData))
//         ... // the item has no model
//     _model->addRotationY(1); // each frame
class UIWrap3DModel : public UIBase {
public:
    using AvatarAttachmentEffectData = AvatarEffectData<AvatarAttachmentEffectBoneType>;
    using AvatarArmorEffectData = AvatarEffectData<EquipmentBoneType>;
    using ResourcePtr = std::shared_ptr<IResource>;

    // If `cache` is given, it keeps the loaded files.
    explicit UIWrap3DModel(UICanvas& canvas, ResourceCache* cache = nullptr);
    ~UIWrap3DModel() override;

    // Loads the model of an equipment item. If the item has no model, returns false and keeps the current model.
    bool startLoadingItem(const ItemData& item, const MasterDatas& masterDatas, const SaveData& saveData);
    // Sets the files of any model. The last two textures are optional. The files are loaded on instantiation, or when
    // startLoading is called.
    void setFilePathAndName(std::string model, std::string texture, std::string utilityTexture = {},
                            std::string emissiveTexture = {});
    void startLoading();
    void startLoadingAttachmentEffect(const AvatarAttachmentEffectData& data); // call this after startLoading
    void startLoadingArmorEffect(const AvatarArmorEffectData& data);
    bool isLoading();

    // Creates effects for a loaded model. The caller must have loaded the effect files, and keep them alive.
    void createAttachmentEffects(const AvatarAttachmentEffectData& data, std::span<const ResourcePtr> handles);
    void createArmorEffects(const AvatarArmorEffectData& data, std::span<const ResourcePtr> handles);

    void setRotation(float angleX, float angleY, float angleZ); // in degrees
    void addRotationY(float degrees);
    void setHairFixedColor(bool fixed);
    void setSubColor(std::int32_t index, engine::Color newColor); // `index`: 0 or 1
    void setAvatarEffectEnabled(bool enabled);
    void destroySceneObject() { destroy3DModel(); } // removes the model until another one is loaded

    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void setSize(std::int32_t newWidth, std::int32_t newHeight) override;
    void setAlphaColor(float alpha) override;
    void CalledChangedScreenSize() override { placeModel(); }

protected:
    void createObjects() override;
    void destroyObjects() override { destroy3DModel(); }
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;
    void afterCalledSetSuspendOrSetDestroy(bool suspend) override;

private:
    enum File { MESH, TEXTURE, UTILITY_TEXTURE, EMISSIVE_TEXTURE, FILE_MAX };

    void startLoadingAvatarEffect(std::vector<std::string> names);
    void createModel();
    template <class Data>
    void createAvatarEffects(const Data& data, std::span<const ResourcePtr> handles);
    void placeModel();
    void destroyEffects();
    void destroy3DModel();

    std::array<std::string, FILE_MAX> fileNames;
    std::array<ResourcePtr, FILE_MAX> fileResources;
    bool loadingFlag = false;
    engine::Ref<engine::SceneObject> rewardResourceModel;
    std::unique_ptr<LegacyUIModel> rewardModel;
    engine::Vector3 rotate;
    std::array<engine::Color, 2> subColors{CharacterCustom::ColorsDefaultColor, CharacterCustom::ColorsDefaultColor};
    bool hairFixedColorEnabled = false;

    std::unique_ptr<AvatarEffectController> avatarEffects;
    const AvatarAttachmentEffectData* attachmentEffectData = nullptr; // rows of the master table, or null
    const AvatarArmorEffectData* armorEffectData = nullptr;
    std::vector<std::string> effectResPaths;
    std::vector<ResourcePtr> effectResources;
    ResourceCache* resourceCache;
};

} // namespace game
