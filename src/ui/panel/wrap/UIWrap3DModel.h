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
//         ... // it has none
//     _model->addRotationY(1); // each frame
class UIWrap3DModel : public UIBase {
public:
    using AvatarAttachmentEffectData = AvatarEffectData<AvatarAttachmentEffectBoneType>;
    using AvatarArmorEffectData = AvatarEffectData<EquipmentBoneType>;
    using ResourcePtr = std::shared_ptr<IResource>;

    // Loaded files stay in `cache`.
    explicit UIWrap3DModel(UICanvas& canvas, ResourceCache* cache = nullptr);
    ~UIWrap3DModel() override;

    // For equipment. If the item has no model, returns false and keeps the current one.
    bool startLoadingItem(const ItemData& item, const MasterDatas& masterDatas, const SaveData& saveData);
    // For any model; the last two textures are optional. It loads on instantiation, or when startLoading is called.
    void setFilePathAndName(std::string model, std::string texture, std::string utilityTexture = {},
                            std::string emissiveTexture = {});
    void startLoading();
    void startLoadingAttachmentEffect(const AvatarAttachmentEffectData& data); // call this after startLoading
    void startLoadingArmorEffect(const AvatarArmorEffectData& data);
    bool isLoading();

    // For a loaded model, with effect files that the caller has loaded and keeps alive.
    void createAttachmentEffects(const AvatarAttachmentEffectData& data, std::span<const ResourcePtr> handles);
    void createArmorEffects(const AvatarArmorEffectData& data, std::span<const ResourcePtr> handles);

    void setRotation(float angleX, float angleY, float angleZ); // in degrees
    void addRotationY(float degrees);
    void setHairFixedColor(bool fixed);
    void setSubColor(std::int32_t index, engine::Color newColor); // 0 or 1
    void setAvatarEffectEnabled(bool enabled);
    void destroySceneObject() { destroy3DModel(); } // until the next model is loaded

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
    const AvatarAttachmentEffectData* attachmentEffectData = nullptr; // table rows; null: none
    const AvatarArmorEffectData* armorEffectData = nullptr;
    std::vector<std::string> effectResPaths;
    std::vector<ResourcePtr> effectResources;
    ResourceCache* resourceCache;
};

} // namespace game
