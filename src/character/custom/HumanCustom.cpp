/*
 * Exchanges the meshes of a model's body parts and sets their materials, bone scales and face
 * morphs. Init has to come first, as it stores the model and collects one renderer for each part
 * that has a shape. ChangeMesh then replaces these renderers: it binds the new meshes to the
 * model's skeleton, destroys the old ones and creates the morph targets again. The colour, texture
 * and decal setters find their target through GetRenderer, so they act on the current mesh.
 * SetShape scales the bones once SetBoneData has supplied the tables.
 */
#include "character/custom/HumanCustom.h"

#include "character/custom/HumanBoneCustomData.h"
#include "character/custom/HumanFacialList.h"
#include "character/model/ModelObject.h"
#include "core/const/ModelConstant.h"
#include "data/player/CharacterCustom.h"
#include "engine/graphics/SkinnedMeshRenderer.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "platform/material/MaterialPropertyEditor.h"
#include "platform/math/MathHelper.h"
#include "platform/model/Model.h"
#include "platform/skeleton/Bone.h"
#include "platform/skeleton/Skeleton.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

namespace game {
namespace {

// Returns the names of the part's own bones, which have physics.
std::span<const std::string_view> GetPhysicsBoneNames(BodyPartsType part) {
    static constexpr auto& names = ModelConstant::PhysicsBoneNames;
    static constexpr std::string_view top[] = {names[static_cast<int>(PhysicsBoneType::Top)],
                                               names[static_cast<int>(PhysicsBoneType::Breast)]};
    const PhysicsBoneType type = GetPhysicsBoneType(part);
    if (type == PhysicsBoneType::Top)
        return top;
    // The result is a view of static data and stays valid. For Max it is empty, so none of the
    // part's bones count as physics bones.
    return std::span(names).subspan(static_cast<std::size_t>(type), type == PhysicsBoneType::Max ? 0 : 1);
}

bool IsPhysicsBone(const engine::Transform& bone, std::span<const std::string_view> physicsBoneNames) {
    return std::ranges::any_of(physicsBoneNames,
                               [&](std::string_view name) { return bone.GetObject().name.starts_with(name); });
}

bool IsPart(BodyPartsType type) {
    return static_cast<int>(type) >= 0 && type < BodyPartsType::Max; // the value may come from a table
}

engine::Transform* FindBone(const std::vector<engine::Ref<engine::Transform>>& bones, std::string_view name) {
    const auto found =
        std::ranges::find_if(bones, [&](const auto& bone) { return bone && bone->GetObject().name == name; });
    return found == bones.end() ? nullptr : found->Get();
}

// Makes a new mesh behave like the one it replaces; since the enabled state is copied too, a
// hidden part stays hidden.
void CopySettings(const engine::Renderer& from, engine::SkinnedMeshRenderer& to) {
    to.receiveShadows = from.receiveShadows;
    to.castShadows = from.castShadows;
    to.lightProbes = from.lightProbes;
    to.reflectionProbes = from.reflectionProbes;
    to.probeAnchor = from.probeAnchor;
    to.sortingOrder = from.sortingOrder;
    to.SetEnabled(from.IsEnabled());
    to.GetObject().SetLayer(from.GetObject().GetLayer());
    if (const auto* skinned = dynamic_cast<const engine::SkinnedMeshRenderer*>(&from)) {
        to.quality = skinned->quality;
        to.updateWhenOffscreen = skinned->updateWhenOffscreen;
    }
}

template <class Change>
void EditProperties(engine::Renderer* renderer, Change change) {
    // Parts that the model doesn't have are skipped, so the setters can be called for them without
    // a check.
    if (!renderer)
        return;
    MaterialPropertyEditor editor(*renderer, true);
    change(editor);
    editor.Apply();
}

} // namespace

void HumanCustom::Init(ModelObject& modelObject) {
    _modelObject = &modelObject;
    for (std::size_t i = 0; i < _renderers.size(); ++i) {
        _renderers[i].clear();
        if (const Shape* shape = modelObject.GetShapeByBodyParts(static_cast<BodyPartsType>(i)))
            _renderers[i].push_back(shape->GetRenderer());
    }
}

// Only the pointer is kept, so the data must outlive its use here. Bones are not scaled until the
// next SetShape.
void HumanCustom::SetBoneData(const HumanBoneCustomData& boneData) { _boneData = &boneData; }

engine::Renderer* HumanCustom::GetRenderer(BodyPartsType type) const {
    if (!IsPart(type))
        return nullptr;
    const Renderers& renderers = _renderers[static_cast<std::size_t>(type)];
    // A part can have several meshes. The last one is used, which is also the one that BindMeshes
    // has just added when it calls InitColors.
    return renderers.empty() ? nullptr : renderers.back().Get();
}

MorphModule* HumanCustom::GetModule(BodyPartsType type) {
    switch (type) {
        case BodyPartsType::Face:
            return &faceModule;
        case BodyPartsType::Hair:
            return &hairModule;
        case BodyPartsType::FrontHair:
            return &frontHairModule;
        case BodyPartsType::BackHair:
            return &backHairModule;
        case BodyPartsType::AddHair:
            return &addHairModule;
        case BodyPartsType::Top:
            return &topModule;
        case BodyPartsType::Bottom:
            return &bottomModule;
        case BodyPartsType::Head:
            return &headModule;
        default:
            return nullptr;
    }
}

void HumanCustom::ChangeMesh(BodyPartsType type, const engine::Asset* obj) {
    if (!IsPart(type))
        return;
    const auto* part = dynamic_cast<const engine::Template*>(obj);
    const engine::Renderer* old = GetRenderer(type);
    if (!part && !old)
        return;
    // The old renderers are taken out of the list but not destroyed yet, because BindMeshes still
    // copies settings from one of them through old.
    const Renderers oldMeshes = std::exchange(_renderers[static_cast<std::size_t>(type)], {});
    const auto physicsBoneNames = GetPhysicsBoneNames(type);
    DestroyAddedBones(type, physicsBoneNames);
    if (part)
        BindMeshes(type, *part, old);
    else
        _modelObject->SetBodyParts(type, nullptr);
    DestroyMeshes(oldMeshes, physicsBoneNames);
    _modelObject->SetupPhysicsBone(physicsBoneNames);
    _modelObject->SetupShape();
    // Comes last because the morph targets are looked up in the model's shape, which has to be set
    // up for the new mesh first.
    if (MorphModule* module = GetModule(type))
        module->CreateMorphTargets(*this);
}

void HumanCustom::BindMeshes(BodyPartsType type, const engine::Template& part, const engine::Renderer* old) {
    engine::SceneObject& clone = engine::SceneObject::Instantiate(part);
    engine::Transform *meshGroup, *boneGroup;
    Model::GetMeshAndBoneGroup(clone.GetTransform(), meshGroup, boneGroup);
    // Each mesh is bound while its bones in the clone still exist, then moved to the model's mesh
    // group. What remains of the clone, including its duplicates of the model's bones, is
    // destroyed at the end.
    for (engine::SkinnedMeshRenderer* mesh :
         meshGroup->GetObject().GetComponentsInChildren<engine::SkinnedMeshRenderer>()) {
        BindBones(type, *mesh, GetPhysicsBoneNames(type));
        if (old)
            CopySettings(*old, *mesh);
        else
            mesh->SetEnabled(_modelObject->IsVisible());
        mesh->GetTransform().SetParent(_modelObject->GetMeshGroup(), false);
        _renderers[static_cast<std::size_t>(type)].push_back(mesh);
        _modelObject->SetBodyParts(type, &mesh->GetObject());
        InitColors(type);
    }
    clone.DestroyImmediate();
}

// Binds the mesh to the model's skeleton. Bones that only the mesh has are moved into the skeleton, below the bone that
// has the name of their parent.
void HumanCustom::BindBones(BodyPartsType type, engine::SkinnedMeshRenderer& mesh,
                            std::span<const std::string_view> physicsBoneNames) {
    std::vector<engine::Transform*> own;
    for (engine::Ref<engine::Transform>& bone : mesh.bones) {
        if (!bone)
            continue;
        // Unless the model has a unique skeleton, a part keeps its own physics bones even if the
        // model has a bone of the same name. They can then be destroyed with the part without
        // affecting others.
        const bool swings = !_modelObject->IsUniqueSkeleton() && IsPhysicsBone(*bone, physicsBoneNames);
        if (engine::Transform* replacement = swings ? nullptr : _modelObject->GetBone(bone->GetObject().name))
            bone = replacement;
        else
            own.push_back(bone.Get());
    }
    // This needs a second pass, because the parents are searched by name in mesh.bones, which must
    // first contain the replacements. If the mesh has own bones A and B with B below A, B stays
    // below A, while A goes below the model's bone with the name of A's parent.
    for (engine::Transform* bone : own) {
        const std::string& parentName = bone->GetParent()->GetObject().name;
        engine::Transform* parent = FindBone(mesh.bones, parentName);
        if (!parent)
            parent = _modelObject->GetBone(parentName);
        if (parent)
            bone->SetParent(parent, false);
        // These bones become part of the unique skeleton and outlast the mesh, so
        // DestroyAddedBones needs this list to find them. Otherwise DestroyMeshes finds the
        // physics bones through the mesh.
        if (_modelObject->IsUniqueSkeleton())
            _addedBones[static_cast<std::size_t>(type)].emplace_back(bone);
    }
    // The root bone may still belong to the clone, which BindMeshes destroys afterwards, so it is
    // replaced by the bone of the same name that is in use.
    if (mesh.rootBone)
        if (engine::Transform* root = FindBone(mesh.bones, mesh.rootBone->GetObject().name))
            mesh.rootBone = root;
}

// Call this before adding the next part, which would otherwise use these bones.
void HumanCustom::DestroyAddedBones(BodyPartsType type, std::span<const std::string_view> physicsBoneNames) {
    const auto added = std::exchange(_addedBones[static_cast<std::size_t>(type)], {});
    if (added.empty())
        return;
    Skeleton& skeleton = _modelObject->GetSkeleton();
    for (const engine::Ref<engine::Transform>& transform : added) {
        // Only physics bones are removed; other added bones stay in the skeleton, where a later
        // part finds them by name.
        if (!transform || !IsPhysicsBone(*transform, physicsBoneNames))
            continue;
        // The skeleton's entry lets go of the transform before its object is destroyed.
        // RegisterBones runs once after the loop, when all of them are gone.
        for (std::int32_t i = 0; i < skeleton.GetBoneCount(); ++i)
            if (&skeleton.GetBone(i).GetTransform() == transform.Get())
                skeleton.GetBone(i).Detach();
        transform->GetObject().DestroyImmediate();
    }
    skeleton.RegisterBones();
}

void HumanCustom::DestroyMeshes(const Renderers& meshes, std::span<const std::string_view> physicsBoneNames) const {
    for (const engine::Ref<engine::Renderer>& renderer : meshes) {
        if (!renderer)
            continue;
        // Also destroy the part's physics bones, unless the model has its own skeleton, which then owns them.
        const auto* mesh = dynamic_cast<const engine::SkinnedMeshRenderer*>(renderer.Get());
        if (mesh && !_modelObject->IsUniqueSkeleton())
            for (const engine::Ref<engine::Transform>& bone : mesh->bones)
                if (bone && IsPhysicsBone(*bone, physicsBoneNames))
                    bone->GetObject().DestroyImmediate();
        renderer->GetObject().DestroyImmediate();
    }
}

void HumanCustom::SetTexture(BodyPartsType type, std::int32_t propertyId,
                             const std::shared_ptr<engine::Asset>& texture) {
    // Null and assets of another type are ignored, and the part keeps its present texture.
    if (auto picture = std::dynamic_pointer_cast<const engine::Texture>(texture))
        EditProperties(GetRenderer(type), [&](auto& editor) { editor.SetTexture(propertyId, picture); });
}
void HumanCustom::ChangeTexture(BodyPartsType type, const std::shared_ptr<engine::Asset>& texture) {
    SetTexture(type, MaterialPropertyEditor::MainTextureId, texture);
}
void HumanCustom::ChangeUtilityTexture(BodyPartsType type, const std::shared_ptr<engine::Asset>& texture) {
    SetTexture(type, CharacterCustom::UtilityTexId, texture);
}
void HumanCustom::ChangeEmissiveTexture(BodyPartsType type, const std::shared_ptr<engine::Asset>& texture) {
    SetTexture(type, CharacterCustom::EmissionMapId, texture);
}

void HumanCustom::SetDecalTexture(BodyPartsType type, const std::shared_ptr<engine::Asset>& texture) {
    SetTexture(type, CharacterCustom::DecalTextures0Id, texture);
}

void HumanCustom::SetTexels(BodyPartsType type, std::int32_t propertyId, engine::Vector4 texels) {
    const auto texture = _modelObject->GetTextureByBodyParts(type);
    if (!texture)
        return;
    // Converts texels to fractions of the part's texture, so the texture must be in place first.
    // For a texture of 512 x 256, {128, 64, 256, 128} becomes {0.25, 0.25, 0.5, 0.5}.
    const auto width = static_cast<float>(texture->GetWidth()), height = static_cast<float>(texture->GetHeight());
    EditProperties(GetRenderer(type), [&](auto& editor) {
        editor.SetVector(propertyId, {texels.x / width, texels.y / height, texels.z / width, texels.w / height});
    });
}
void HumanCustom::SetDecalArea(BodyPartsType type, engine::Vector4 area) {
    SetTexels(type, CharacterCustom::DecalAreas0Id, area);
}
void HumanCustom::SetDecalPosition(BodyPartsType type, engine::Vector2 pos) {
    SetTexels(type, CharacterCustom::DecalPositions0Id, {pos.x, pos.y, 0, 0});
}

void HumanCustom::SetDecalMatrix(BodyPartsType type, engine::Vector2 rot, engine::Vector2 scale) {
    constexpr float radians = std::numbers::pi_v<float> / 180;
    // The angles are in degrees; for a plain rotation x and y are the same. The first row is
    // divided by scale.x and the second by scale.y, so neither may be 0. With both angles 90 and a
    // scale of {2, 4}, the result is about {0, -0.5, 0.25, 0}.
    const float cosine = std::cos(rot.x * radians), sine = std::sin(rot.y * radians);
    EditProperties(GetRenderer(type), [&](auto& editor) {
        editor.SetVector(CharacterCustom::DecalMatrixs0Id,
                         {cosine / scale.x, -sine / scale.x, sine / scale.y, cosine / scale.y});
    });
}

void HumanCustom::SetDecalColor(BodyPartsType type, engine::Color color) {
    EditProperties(GetRenderer(type), [&](auto& editor) { editor.SetColor(CharacterCustom::DecalColors0Id, color); });
}

void HumanCustom::InitColors(BodyPartsType type) {
    EditProperties(GetRenderer(type), [](auto& editor) {
        constexpr engine::Color color = CharacterCustom::ColorsDefaultColor;
        // The whole array is written, so that SetColors can later change single elements of it,
        // and a new mesh starts with default colours.
        editor.SetVectorArray(CharacterCustom::ColorsId,
                              std::vector<engine::Vector4>(ColorCount, {color.r, color.g, color.b, color.a}));
    });
}

void HumanCustom::SetColors(BodyPartsType type, std::initializer_list<std::int32_t> indices, engine::Color color) {
    EditProperties(GetRenderer(type), [&](auto& editor) {
        for (const std::int32_t index : indices)
            editor.SetVectorAt(CharacterCustom::ColorsId, index, {color.r, color.g, color.b, color.a});
    });
}

// The index has to be within the array, which InitColors gives ColorCount elements. A part without
// a renderer or without the array gives the default colour.
engine::Color HumanCustom::GetColorByIndex(BodyPartsType type, std::int32_t index) const {
    const engine::Renderer* renderer = GetRenderer(type);
    if (!renderer)
        return CharacterCustom::ColorsDefaultColor;
    const std::vector<engine::Vector4> colors = renderer->GetOverrides().GetVectorArray(CharacterCustom::ColorsId);
    if (colors.empty())
        return CharacterCustom::ColorsDefaultColor;
    return {colors[index].x, colors[index].y, colors[index].z, colors[index].w};
}

// The first two colour names are not sub colours: index 0 is name 2, index 1 is name 3.
// GetSubColor uses the same offset.
void HumanCustom::SetSubColor(BodyPartsType type, std::int32_t index, engine::Color color) {
    SetColorByIndex(type, CharacterCustom::GetColorNameId(index + 2), color);
}
engine::Color HumanCustom::GetSubColor(BodyPartsType type, std::int32_t index) const {
    return GetColorByIndex(type, CharacterCustom::GetColorNameId(index + 2));
}

void HumanCustom::SetSkinColor(engine::Color color) {
    SetColorByIndex(BodyPartsType::Top, Skin, color);
    SetColorByIndex(BodyPartsType::Bottom, Skin, color);
    // The face has separate entries for these areas, which would keep the old skin colour if only
    // Skin were set.
    SetColors(BodyPartsType::Face, {Skin, Cheek, Nose, Shy, Pale}, color);
}

void HumanCustom::SetHairFixedColor(BodyPartsType hair, bool enabled) {
    SetColorByIndex(hair, FixedColor,
                    enabled ? engine::Color{0.5f, 0.5f, 0.5f, 0} : CharacterCustom::ColorsDefaultColor);
}
void HumanCustom::SetHairShadeAddColor(BodyPartsType hair, engine::Color color) {
    EditProperties(GetRenderer(hair), [&](auto& editor) { editor.SetColor(CharacterCustom::ShadeAddColorId, color); });
}

bool HumanCustom::HasHair() const {
    return std::ranges::any_of(Hairs, [this](BodyPartsType hair) { return GetRenderer(hair); });
}
void HumanCustom::SetHeadHairFixedColor(bool enabled) {
    // The head part is only coloured like hair if there is no hair mesh at all; a single hair part
    // is enough to leave the head alone. The next two methods follow the same rule.
    if (!HasHair())
        SetHairFixedColor(BodyPartsType::Head, enabled);
}
void HumanCustom::SetHeadHairColor(engine::Color color) {
    if (!HasHair())
        SetHairColor(BodyPartsType::Head, color);
}
void HumanCustom::SetHeadHairShadeAddColor(engine::Color color) {
    if (!HasHair())
        SetHairShadeAddColor(BodyPartsType::Head, color);
}

void HumanCustom::SetShape(std::int32_t age, std::int32_t weight, std::int32_t height) {
    // The values are stored even without bone data, because AgeAdjust reads the age.
    _age = age;
    _weight = weight;
    _height = height;
    if (_boneData)
        ComputeBoneScale();
}

void HumanCustom::ComputeBoneScale() {
    const HumanBoneCustomData& data = *_boneData;
    // The sign selects the end of each slider. 0 selects the lower end, but its share is then 0 as
    // well, so the choice has no effect.
    const bool isAdult = _age > 0, isFat = _weight > 0, isTall = _height > 0;
    const auto& ages = isAdult ? data.adultScales : data.youngScales;
    const auto& weights = isFat ? data.middleFatScales : data.middleThinScales;
    const auto& heights = isTall ? data.middleTallScales : data.middleSmallScales;
    const auto& weightsAtAge = isAdult ? (isFat ? data.adultFatScales : data.adultThinScales)
                                       : (isFat ? data.youngFatScales : data.youngThinScales);
    const auto& heightsAtAge = isAdult ? (isTall ? data.adultTallScales : data.adultSmallScales)
                                       : (isTall ? data.youngTallScales : data.youngSmallScales);
    // The share of the way to that end: -50 and 50 both give 0.5, and 100 gives the full scale.
    const auto getPart = [](std::int32_t value) { return std::abs(static_cast<float>(value) / 100); };
    const float age = getPart(_age), weight = getPart(_weight), height = getPart(_height);

    constexpr engine::Vector3 one = engine::Vector3::One();
    // Weight and height are first blended between the middle age and the selected age end, then by
    // their own share. With age -50, weight 100, height 0, a young scale of 0.8, middleFat 1.2 and
    // youngFat 1.4, the factors are 0.9, 1.3 and 1, so the bone gets 1.17.
    for (std::size_t i = 0; i < data.boneNameTable.size(); ++i)
        _modelObject->SetBoneScale(
            data.boneNameTable[i],
            MathHelper::Lerp(one, ages[i], age) *
                MathHelper::Lerp(one, MathHelper::Lerp(weights[i], weightsAtAge[i], age), weight) *
                MathHelper::Lerp(one, MathHelper::Lerp(heights[i], heightsAtAge[i], age), height));
}

void HumanCustom::AgeAdjust() {
    // Scales the value for the selected end by the age, so age 0 sets all five values to 0. For an
    // age of -50, the nose size is -50 * 0.5 = -25; for 50 it is 40 * 0.5 = 20. SetShape must have
    // stored the age before.
    const auto get = [this](std::int32_t ofAdult, std::int32_t ofChild) {
        const auto end = static_cast<float>(_age > 0 ? ofAdult : ofChild);
        return MathHelper::RoundToInt(end * std::abs(static_cast<float>(_age) / 100));
    };
    faceModule.SetNoseSize(get(40, -50));
    faceModule.SetNosePosition(get(0, -50));
    faceModule.SetMouthPosition(get(-50, -50));
    faceModule.SetEyeHeightSize(get(-40, 0));
    faceModule.SetEyeHeight(get(70, -100));
}

void HumanCustom::SetFaceMorphValue(HumanFacialCustomBit bit, std::int32_t value) {
    using Bit = HumanFacialCustomBit;
    // Shape numbers in the enum start at 1, the indices of the face module at 0. A bit without a
    // case is ignored.
    switch (bit) {
        case Bit::EyebrowShape1:
            return faceModule.SetEyebrowShape(0, value);
        case Bit::EyebrowShape2:
            return faceModule.SetEyebrowShape(1, value);
        case Bit::EyeHeight:
            return faceModule.SetEyeHeight(value);
        case Bit::EyeDistance:
            return faceModule.SetEyeDistance(value);
        case Bit::EyeWidthSize:
            return faceModule.SetEyeWidthSize(value);
        case Bit::EyeHeightSize:
            return faceModule.SetEyeHeightSize(value);
        case Bit::NosePosition:
            return faceModule.SetNosePosition(value);
        case Bit::NoseSize:
            return faceModule.SetNoseSize(value);
        case Bit::NoseShape1:
            return faceModule.SetNoseShape(0, value);
        case Bit::NoseShape2:
            return faceModule.SetNoseShape(1, value);
        case Bit::NoseShape3:
            return faceModule.SetNoseShape(2, value);
        case Bit::MouthPosition:
            return faceModule.SetMouthPosition(value);
        case Bit::MouthWidthSize:
            return faceModule.SetMouthWidthSize(value);
        case Bit::NpcEyebrow:
            return faceModule.SetNpcEyebrow(value);
        case Bit::NpcEye:
            return faceModule.SetNpcEye(value);
        case Bit::NpcNose:
            return faceModule.SetNpcNose(value);
        case Bit::NpcMouth:
            return faceModule.SetNpcMouth(value);
        default:
            return;
    }
}

std::vector<MorphTarget> HumanCustom::GetMorphTargets(BodyPartsType type,
                                                      std::span<const std::string_view> morphNames) const {
    return CharacterCustom::GetMorphTargets(morphNames, _modelObject->GetShapeByBodyParts(type));
}

} // namespace game
