#pragma once

#include "character/custom/MorphModules.h"
#include "engine/math/Vector.h"
#include "engine/scene/Object.h"

#include <array>
#include <cstdint>
#include <initializer_list>
#include <memory>
#include <span>
#include <string_view>
#include <vector>

namespace engine {
class Asset;
class Renderer;
class Template;
} // namespace engine

namespace game {

class HumanBoneCustomData;
class ModelObject;
enum class HumanFacialCustomBit;

// Changes the appearance of a human model: its parts, their colours, and its shape. Weapons and accessories that can be
// dyed also have a HumanCustom, for the colours of their `Top`. Materials stay shared, because each renderer has its
// own property values.
//
//     auto custom = std::make_unique<HumanCustom>();
//     custom->Init(modelObject);
//     custom->ChangeMesh(BodyPartsType::Hair, resource->GetResource().get());
//     custom->SetHairColor(BodyPartsType::Hair, color); // after ChangeMesh, which resets colours, textures
//     custom->hairModule.SetHairAdjust(0, -30);         // and adjustments
class HumanCustom {
public:
    void Init(ModelObject& modelObject);                   // the model must be complete, and outlive this object
    void SetBoneData(const HumanBoneCustomData& boneData); // for the model's gender; call this before SetShape

    // These take loaded assets. A null mesh removes the part. Assets that aren't textures are ignored.
    void ChangeMesh(BodyPartsType type, const engine::Asset* obj);
    void ChangeTexture(BodyPartsType type, const std::shared_ptr<engine::Asset>& texture);
    void ChangeUtilityTexture(BodyPartsType type, const std::shared_ptr<engine::Asset>& texture);
    void ChangeEmissiveTexture(BodyPartsType type, const std::shared_ptr<engine::Asset>& texture);

    // A decal on the part's texture. Its area and position are in texels, its two angles in degrees.
    void SetDecalTexture(BodyPartsType type, const std::shared_ptr<engine::Asset>& texture);
    void SetDecalArea(BodyPartsType type, engine::Vector4 area);
    void SetDecalPosition(BodyPartsType type, engine::Vector2 pos);
    void SetDecalMatrix(BodyPartsType type, engine::Vector2 rot, engine::Vector2 scale);
    void SetDecalColor(BodyPartsType type, engine::Color color);

    // Colours by their index in the part's "_Colors". If the part lacks the index, setters have no effect, and getters
    // return the default colour.
    void InitColors(BodyPartsType type);
    void SetColorByIndex(BodyPartsType type, std::int32_t index, engine::Color color) {
        SetColors(type, {index}, color);
    }
    engine::Color GetColorByIndex(BodyPartsType type, std::int32_t index) const;
    // Dyeable colours, with indices from 0 to 2.
    void SetSubColor(BodyPartsType type, std::int32_t index, engine::Color color);
    engine::Color GetSubColor(BodyPartsType type, std::int32_t index) const;

    // Call this before the other colour setters, because it also sets the colours of cheeks, nose, shyness and
    // paleness.
    void SetSkinColor(engine::Color color);
    engine::Color GetSkinColor() const { return GetFaceColor(Skin); }
    // For skin that is part of a helmet.
    void SetHeadSkinColor(engine::Color color) { SetColorByIndex(BodyPartsType::Head, Skin, color); }
    void SetLeftEyeColor(engine::Color color) { SetFaceColor(LeftEye, color); }
    void SetRightEyeColor(engine::Color color) { SetFaceColor(RightEye, color); }
    void SetEyebrowColor(engine::Color color) { SetFaceColor(Eyebrow, color); }
    void SetCheekColor(engine::Color color) { SetFaceColor(Cheek, color); }
    engine::Color GetCheekColor() const { return GetFaceColor(Cheek); }
    void SetNoseColor(engine::Color color) { SetFaceColor(Nose, color); }
    engine::Color GetNoseColor() const { return GetFaceColor(Nose); }
    void SetShyColor(engine::Color color) { SetFaceColor(Shy, color); }
    engine::Color GetShyColor() const { return GetFaceColor(Shy); }
    void SetPaleColor(engine::Color color) { SetFaceColor(Pale, color); }
    engine::Color GetPaleColor() const { return GetFaceColor(Pale); }

    // The four layers of hair. The following functions change the colours of one layer.
    static constexpr BodyPartsType Hairs[] = {BodyPartsType::Hair, BodyPartsType::FrontHair, BodyPartsType::BackHair,
                                              BodyPartsType::AddHair};
    void SetHairFixedColor(BodyPartsType hair, bool enabled);
    void SetHairColor(BodyPartsType hair, engine::Color color) { SetColorByIndex(hair, HairColor, color); }
    void SetHairShadeAddColor(BodyPartsType hair, engine::Color color);
    // For hair that is part of a helmet. These have no effect while the head shows its own hair.
    void SetHeadHairFixedColor(bool enabled);
    void SetHeadHairColor(engine::Color color);
    void SetHeadHairShadeAddColor(engine::Color color);

    // Slider values from -100 to 100.
    void SetShape(std::int32_t age, std::int32_t weight, std::int32_t height);
    void SetShape(std::int32_t weight, std::int32_t height) { SetShape(_age, weight, height); }
    void SetAge(std::int32_t age) { SetShape(age, _weight, _height); }
    void SetWeight(std::int32_t weight) { SetShape(_age, weight, _height); }
    void SetHeight(std::int32_t height) { SetShape(_age, _weight, height); }
    std::int8_t GetAge() const { return static_cast<std::int8_t>(_age); }
    std::int8_t GetWeight() const { return static_cast<std::int8_t>(_weight); }
    std::int8_t GetHeight() const { return static_cast<std::int8_t>(_height); }
    void AgeAdjust(); // adjusts the face to the age
    void SetFaceMorphValue(HumanFacialCustomBit bit, std::int32_t value);

    std::vector<MorphTarget> GetMorphTargets(BodyPartsType type, std::span<const std::string_view> morphNames) const;

    FaceModule faceModule;
    HairModule hairModule{BodyPartsType::Hair}, frontHairModule{BodyPartsType::FrontHair},
        backHairModule{BodyPartsType::BackHair}, addHairModule{BodyPartsType::AddHair};
    TopModule topModule;
    BottomModule bottomModule;
    HeadModule headModule;

private:
    // Indices in "_Colors".
    enum { FixedColor = 0, Skin = 1, HairColor = 1, LeftEye, RightEye, Eyebrow, Cheek, Nose, Shy, Pale, ColorCount };
    using Renderers = std::vector<engine::Ref<engine::Renderer>>;

    engine::Renderer* GetRenderer(BodyPartsType type) const;
    MorphModule* GetModule(BodyPartsType type);
    void BindMeshes(BodyPartsType type, const engine::Template& part, const engine::Renderer* old);
    void BindBones(BodyPartsType type, engine::SkinnedMeshRenderer& mesh,
                   std::span<const std::string_view> physicsBoneNames);
    void DestroyAddedBones(BodyPartsType type, std::span<const std::string_view> physicsBoneNames);
    void DestroyMeshes(const Renderers& meshes, std::span<const std::string_view> physicsBoneNames) const;

    void SetTexture(BodyPartsType type, std::int32_t propertyId, const std::shared_ptr<engine::Asset>& texture);
    void SetTexels(BodyPartsType type, std::int32_t propertyId, engine::Vector4 texels);
    void SetColors(BodyPartsType type, std::initializer_list<std::int32_t> indices, engine::Color color);
    void SetFaceColor(std::int32_t index, engine::Color color) { SetColorByIndex(BodyPartsType::Face, index, color); }
    engine::Color GetFaceColor(std::int32_t index) const { return GetColorByIndex(BodyPartsType::Face, index); }
    bool HasHair() const;
    void ComputeBoneScale();

    ModelObject* _modelObject = nullptr;
    const HumanBoneCustomData* _boneData = nullptr;
    // The renderers of each body part. GetRenderer returns the last one.
    std::array<Renderers, static_cast<std::size_t>(BodyPartsType::Max)> _renderers;
    // Bones that parts have added to a model with its own skeleton.
    std::array<std::vector<engine::Ref<engine::Transform>>, static_cast<std::size_t>(BodyPartsType::Max)> _addedBones;
    std::int32_t _age = 0, _weight = 0, _height = 0;
};

} // namespace game
