/*
 * Puts the player's choices on a 3D model and remembers them. Faces, hairs and clothes go through
 * ChangePart, which swaps the mesh and textures and then reapplies the rendering settings, part
 * colours and tint to the new materials. That is why colours and indices are kept in this class,
 * while shape values live in the model's HumanCustom and are read back from there. SetShape,
 * GetShape and IsValidShape sort a shape into the same enum ranges, and must be changed together.
 */
#include "charcreate/CharacterCreateModel.h"

#include "app/GlobalData.h"
#include "character/custom/HumanCustom.h"
#include "character/custom/HumanFacialAnimation.h"
#include "character/model/ModelObject.h"
#include "charcreate/CharacterCreateCommands.h"
#include "charcreate/CharacterCreatePartsData.h"
#include "core/const/SceneConstants.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarFaceData.h"
#include "engine/scene/SceneObject.h"

namespace game {

namespace {

using ShapeType = CharacterCreateShape;

// Sliders for the shapes of the face, in the order of ShapeType from NoseSize on.
struct FaceSlider {
    // Pointers to members of FaceModule, called with `.*`, so that one row serves SetShape,
    // GetShape and IsValidShape.
    void (FaceModule::*set)(std::int32_t value);
    std::int8_t (FaceModule::*get)() const;
    bool (FaceModule::*isValid)() const;
};
using Face = FaceModule;
// The row is the distance of a shape from NoseSize: the shape two places after it uses row 2, the
// mouth's width. A shape inserted in the enum needs a row at the same place, or later sliders
// would move the wrong feature.
constexpr FaceSlider FaceSliders[] = {
    {&Face::SetNoseSize, &Face::GetNoseSize, &Face::IsValidNoseSize},
    {&Face::SetNosePosition, &Face::GetNosePosition, &Face::IsValidNosePosition},
    {&Face::SetMouthWidthSize, &Face::GetMouthWidthSize, &Face::IsValidMouthWidthSize},
    {&Face::SetMouthPosition, &Face::GetMouthPosition, &Face::IsValidMouthPosition},
    {&Face::SetEyeHeightSize, &Face::GetEyeHeightSize, &Face::IsValidEyeHeightSize},
    {&Face::SetEyeWidthSize, &Face::GetEyeWidthSize, &Face::IsValidEyeWidthSize},
    {&Face::SetEyeDistance, &Face::GetEyeDistance, &Face::IsValidEyeDistance},
    {&Face::SetEyeHeight, &Face::GetEyeHeight, &Face::IsValidEyeHeight},
};

std::int32_t From(ShapeType first, ShapeType shape) {
    return static_cast<std::int32_t>(shape) - static_cast<std::int32_t>(first);
}

// The order must match CharacterCreateHairMode, from Hair = 0 to AddHair = 3. None and Max have no
// module and must not be passed.
HairModule& GetHairModule(HumanCustom& custom, CharacterCreateHairMode hair) {
    HairModule* const modules[] = {&custom.hairModule, &custom.frontHairModule, &custom.backHairModule,
                                   &custom.addHairModule};
    return *modules[static_cast<std::size_t>(hair)];
}

// The adjust shapes form blocks of HairAdjustMax values, one block for each hair module. If a
// block had 4 values, HairAdjust1 + 6 would give 6 / 4 = 1, the front hair, and 6 % 4 = 2, its
// third slider.
HairModule& GetHairModule(HumanCustom& custom, ShapeType adjust) {
    return GetHairModule(custom, static_cast<CharacterCreateHairMode>(From(ShapeType::HairAdjust1, adjust) /
                                                                      GameConstant::HairAdjustMax));
}
std::int32_t GetAdjustIndex(ShapeType adjust) {
    return From(ShapeType::HairAdjust1, adjust) % GameConstant::HairAdjustMax;
}

// Null stands for no part, both for -1 and for an index past the end. Otherwise the pointer refers
// into the wardrobe's own list, so nobody has to free it.
const CharacterCreatePartsData* Find(const CharacterCreateWardrobe::Parts& parts, std::int32_t index) {
    const auto i = static_cast<std::size_t>(index);
    return index >= 0 && i < parts.size() ? &parts[i] : nullptr;
}

} // namespace

CharacterCreateModel::CharacterCreateModel(ModelObject& modelObject, const CharacterCreateWardrobe& wardrobe,
                                           const MasterDatas& masterDatas)
    : _modelObject(&modelObject),
      _custom(*modelObject.humanModelCustom),
      _wardrobe(wardrobe),
      _masterDatas(masterDatas) {
    // -1 means no hair. An index of 0 would name the first hair of the wardrobe.
    _hairIndices.fill(-1);
    // An empty list gives null, which removes the clothes the model came with.
    ChangePart(BodyPartsType::Top, Find(wardrobe.tops, 0));
    ChangePart(BodyPartsType::Bottom, Find(wardrobe.bottoms, 0));
}

CharacterCreateModel::~CharacterCreateModel() {
    if (!_modelObject)
        return; // the model was already destroyed together with the scene
    // Undoes what ChangePart set, before the materials go. The object itself is destroyed last,
    // since the other calls still need it.
    _modelObject->SetLightProbeEnabled(true);
    _modelObject->SetAlphaEnabled(false);
    _modelObject->DestroyMaterials();
    _modelObject->GetObject().DestroyImmediate();
}

ModelObject& CharacterCreateModel::GetModelObject() const { return *_modelObject; }

void CharacterCreateModel::SetVisible(bool visible) {
    _modelObject->SetVisible(visible);
    // The facial animation may not exist before the first SetFace. A hidden model doesn't blink,
    // and a face without blinking stays that way when shown.
    if (const auto& face = _modelObject->humanFacialAnimation)
        face->SetEyeBlinkEnabled(visible && _eyeBlinkEnabled);
}
bool CharacterCreateModel::IsVisible() const { return _modelObject->IsVisible(); }

void CharacterCreateModel::SetColor(engine::Color color) {
    _color = color;
    _modelObject->SetColor(color);
}

engine::Transform& CharacterCreateModel::GetTransform() const { return _modelObject->GetTransform(); }
void CharacterCreateModel::SetPosition(engine::Vector3 position) { GetTransform().SetLocalPosition(position); }
engine::Vector3 CharacterCreateModel::GetPosition() const { return GetTransform().GetLocalPosition(); }
void CharacterCreateModel::SetRotation(engine::Quaternion rotation) { GetTransform().SetLocalRotation(rotation); }
engine::Quaternion CharacterCreateModel::GetRotation() const { return GetTransform().GetLocalRotation(); }

void CharacterCreateModel::NeedScale() {
    const float before = _modelObject->GetHeightOffset();
    _modelObject->NeedScale();
    // Moves the root by the change in offset: from 0.10 to 0.13, it rises by 0.03. Adding the
    // whole offset would raise the model again with each call.
    _rootPosition.y += _modelObject->GetHeightOffset() - before;
    SetPosition(_rootPosition);
}

void CharacterCreateModel::ChangePart(BodyPartsType type, const CharacterCreatePartsData* part) {
    // New parts inherit the shaders of the model's materials. So switch these to opaque first, and back to transparent
    // at the end.
    _modelObject->SetLightProbeEnabled(true);
    _modelObject->SetAlphaEnabled(false);
    // Used for a missing part: its empty mesh and textures make the calls below clear the slot.
    const CharacterCreatePartsData none;
    const CharacterCreatePartsData& files = part ? *part : none;
    _custom.ChangeMesh(type, files.meshObj.get());
    _custom.ChangeTexture(type, files.texture);
    _custom.ChangeUtilityTexture(type, files.utilityTexture);
    _custom.ChangeEmissiveTexture(type, files.emissiveTexture);
    // Must follow the swap, so that the new part's materials are copied too. Colours set
    // afterwards then stay with this model.
    _modelObject->DuplicateMaterial();
    _modelObject->SetAlphaEnabled(true);
    ApplyMeshParameter();
    ApplyPartColors();
    _modelObject->SetColor(_color);
}

void CharacterCreateModel::ApplyMeshParameter() {
    _modelObject->SetLayer(LayerNumber::Chara);
    _modelObject->SetOrderInLayer(1);
    _modelObject->SetUpdateWhenOffscreen(true);
    _modelObject->SetLightProbeEnabled(false);
    _modelObject->SetProbeAnchor(&GetTransform());
    _modelObject->SetReflectionProbeEnabled(false);
    _modelObject->SetShadowEnabled(false);
    // The swap may bring in new shapes, so they take over the model's visibility; otherwise a
    // hidden model could show its new part.
    for (std::int32_t i = 0; i < _modelObject->GetShapeCount(); ++i)
        _modelObject->GetShape(i).SetVisible(_modelObject->IsVisible());
}

void CharacterCreateModel::SetFace(std::int32_t index) {
    const CharacterCreatePartsData* face = Find(_wardrobe.faces, index);
    // A missing face and a missing table row both give null, and the face then doesn't blink.
    const AvatarFaceData* row = face ? _masterDatas.masterAvatarFaceData->GetById(face->mstId) : nullptr;
    ChangePart(BodyPartsType::Face, face);
    _eyeBlinkEnabled = row && row->IsEyeBlinkEnabled();
    if (!_modelObject->humanFacialAnimation)
        _modelObject->humanFacialAnimation = std::make_unique<HumanFacialAnimation>();
    // Set up anew after ChangePart, so that it works on the new face and not on the replaced one.
    _modelObject->humanFacialAnimation->Init(*_modelObject);
    _modelObject->humanFacialAnimation->SetMouthClose(100);
    _modelObject->humanFacialAnimation->SetEyeBlinkEnabled(IsVisible() && _eyeBlinkEnabled);
    _faceIndex = index;
}

void CharacterCreateModel::SetHair(CharacterCreateHairMode hair, std::int32_t index) {
    // Stored first, since GetHairParts looks up the part by this index.
    _hairIndices[hair] = index;
    ChangePart(HumanCustom::Hairs[static_cast<std::size_t>(hair)], GetHairParts(hair));
}

const CharacterCreatePartsData* CharacterCreateModel::GetHairParts(CharacterCreateHairMode hair) const {
    return Find(_wardrobe.hairs[hair], _hairIndices[hair]);
}

void CharacterCreateModel::SetPartColor(CharacterCreateColorType part, engine::Color color) {
    _colors[part] = color;
    ApplyPartColor(part);
}

void CharacterCreateModel::ApplyPartColor(CharacterCreateColorType part) {
    const engine::Color color = _colors[part];
    switch (part) {
        case CharacterCreateColorType::LeftEyeColor:
            return _custom.SetLeftEyeColor(color);
        case CharacterCreateColorType::RightEyeColor:
            return _custom.SetRightEyeColor(color);
        case CharacterCreateColorType::EyebrowColor:
            return _custom.SetEyebrowColor(color);
        case CharacterCreateColorType::SkinColor:
            return _custom.SetSkinColor(color);
        default:
            break;
    }
    // What remains are hair colours, three per hair in the order of HumanCustom::Hairs: 4 gives
    // hair 4 / 3 = 1 and kind 4 % 3 = 1, the sub colour of the front hair. These values must
    // therefore start at 0 in the enum, without gaps.
    const auto index = static_cast<std::size_t>(part);
    const BodyPartsType hair = HumanCustom::Hairs[index / 3];
    switch (index % 3) {
        case 0:
            _custom.SetHairFixedColor(hair, true);
            return _custom.SetHairColor(hair, color);
        case 1:
            return _custom.SetSubColor(hair, 0, color);
        default:
            return _custom.SetHairShadeAddColor(hair, color);
    }
}

void CharacterCreateModel::ApplyPartColors() {
    for (std::size_t i = 0; i < _colors.size(); ++i)
        ApplyPartColor(static_cast<CharacterCreateColorType>(i));
}

void CharacterCreateModel::SetBody(std::int32_t age, std::int32_t weight, std::int32_t height) {
    _custom.SetShape(age, weight, height);
}

void CharacterCreateModel::SetShape(ShapeType shape, std::int32_t value) {
    switch (shape) {
        case ShapeType::Age:
            return _custom.SetAge(value);
        case ShapeType::Weight:
            return _custom.SetWeight(value);
        case ShapeType::Height:
            return _custom.SetHeight(value);
        case ShapeType::BreastSize:
            return _custom.topModule.SetBreastSize(value);
        case ShapeType::MuscleMass:
            return; // no body supports this shape
        default:
            break;
    }
    // Tested from the last range to the first, as the lower bound alone decides: a hair shape
    // would also pass the test for eyebrows. The final branch needs a shape from NoseSize up,
    // since the table index would otherwise be negative.
    if (shape >= ShapeType::HairAdjust1)
        GetHairModule(_custom, shape).SetHairAdjust(GetAdjustIndex(shape), value);
    else if (shape >= ShapeType::EyebrowShape1)
        _custom.faceModule.SetEyebrowShape(From(ShapeType::EyebrowShape1, shape), value);
    else if (shape >= ShapeType::NoseShape1)
        _custom.faceModule.SetNoseShape(From(ShapeType::NoseShape1, shape), value);
    else
        (_custom.faceModule.*FaceSliders[From(ShapeType::NoseSize, shape)].set)(value);
}

std::int8_t CharacterCreateModel::GetShape(ShapeType shape) const {
    switch (shape) {
        case ShapeType::Age:
            return _custom.GetAge();
        case ShapeType::Weight:
            return _custom.GetWeight();
        case ShapeType::Height:
            return _custom.GetHeight();
        case ShapeType::BreastSize:
            return _custom.topModule.GetBreastSize();
        case ShapeType::MuscleMass:
            return 0;
        default:
            break;
    }
    if (shape >= ShapeType::HairAdjust1)
        return GetHairModule(_custom, shape).GetHairAdjust(GetAdjustIndex(shape));
    if (shape >= ShapeType::EyebrowShape1)
        return _custom.faceModule.GetEyebrowShape(From(ShapeType::EyebrowShape1, shape));
    if (shape >= ShapeType::NoseShape1)
        return _custom.faceModule.GetNoseShape(From(ShapeType::NoseShape1, shape));
    return (_custom.faceModule.*FaceSliders[From(ShapeType::NoseSize, shape)].get)();
}

// Age, weight and height belong to the body and don't depend on its parts. The shapes that are
// asked of a module can change their answer when a part is changed, so ask again after that.
bool CharacterCreateModel::IsValidShape(ShapeType shape) const {
    switch (shape) {
        case ShapeType::Age:
        case ShapeType::Weight:
        case ShapeType::Height:
            return true;
        case ShapeType::BreastSize:
            return _custom.topModule.IsValidBreastSize();
        case ShapeType::MuscleMass:
            return false;
        default:
            break;
    }
    if (shape >= ShapeType::HairAdjust1)
        return GetHairModule(_custom, shape).IsValidHairAdjust(GetAdjustIndex(shape));
    if (shape >= ShapeType::EyebrowShape1)
        return _custom.faceModule.IsValidEyebrowShape(From(ShapeType::EyebrowShape1, shape));
    if (shape >= ShapeType::NoseShape1)
        return _custom.faceModule.IsValidNoseShape(From(ShapeType::NoseShape1, shape));
    return (_custom.faceModule.*FaceSliders[From(ShapeType::NoseSize, shape)].isValid)();
}

// `index` counts the sliders of one hair from 0, as GetAdjustIndex returns it, and isn't a
// CharacterCreateShape value.
CharacterCreateRange CharacterCreateModel::GetHairAdjustRange(CharacterCreateHairMode hair, std::int32_t index) const {
    const HairModule::Range range = GetHairModule(_custom, hair).GetHairAdjustRange(index);
    return {static_cast<float>(range.min), static_cast<float>(range.max)};
}

} // namespace game
