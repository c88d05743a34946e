/*
 * Maps the enums for colours, shapes and hairs to fields of an appearance, and gives the range of
 * each slider. Tables of member pointers are indexed with the enum values, so the order of a table
 * and of its enum must change together. FindColor and FindShape do the lookup once for both const
 * and mutable appearances, and the public getters only wrap them. No index is checked, so `Max`
 * must not be passed.
 */
#include "charcreate/CharacterCreateLook.h"

#include "charcreate/CharacterCreateConstant.h"
#include "data/player/HumanAvatarData.h"

namespace game {

namespace {

struct HairColors {
    engine::Color32 HumanAvatarData::*color;
    AvatarSubColors HumanAvatarData::*subColors;
    engine::Color32 HumanAvatarData::*shadeAddColor;
};
using Look = HumanAvatarData;

// One row per hair layer, in the order in which the colour enum lists the layers.
constexpr HairColors LookHairColors[] = {
    {&Look::hairColor, &Look::hairSubColors, &Look::hairShadeAddColor},
    {&Look::frontHairColor, &Look::frontHairSubColors, &Look::frontHairShadeAddColor},
    {&Look::backHairColor, &Look::backHairSubColors, &Look::backHairShadeAddColor},
    {&Look::addHairColor, &Look::addHairSubColors, &Look::addHairShadeAddColor},
};
constexpr engine::Color32 Look::*LookFaceColors[] = {&Look::leftEyeColor, &Look::rightEyeColor, &Look::eyebrowColor,
                                                     &Look::skinColor};

// Covers the shapes from Age to EyeHeight, which have a field each; the numbered shapes after them
// live in arrays.
constexpr std::int8_t Look::*LookShapes[] = {
    &Look::age,          &Look::weight,       &Look::height,         &Look::breastSize,    &Look::muscleMass,
    &Look::noseSize,     &Look::nosePosition, &Look::mouthWidthSize, &Look::mouthPosition, &Look::eyeHeightSize,
    &Look::eyeWidthSize, &Look::eyeDistance,  &Look::eyeHeight,
};
constexpr Look::HairAdjusts Look::*LookHairAdjusts[] = {&Look::hairAdjusts, &Look::frontHairAdjusts,
                                                        &Look::backHairAdjusts, &Look::addHairAdjusts};
// Indexed directly by the hair mode, as are the rows of adjustments above.
constexpr std::int32_t Look::*LookHairs[] = {&Look::hairId, &Look::frontHairId, &Look::backHairId, &Look::addHairId};

// Shared by the const and non-const overloads.
template <class AnyLook>
auto& FindColor(AnyLook& look, CharacterCreateColorType color) {
    const auto index = static_cast<std::size_t>(color);
    if (color >= CharacterCreateColorType::LeftEyeColor)
        return look.*LookFaceColors[index - static_cast<std::size_t>(CharacterCreateColorType::LeftEyeColor)];
    // Each layer has three adjacent colours. BackHairSubColor is 7, so 7 / 3 = 2 selects the back
    // hair and 7 % 3 = 1 selects its first sub colour.
    const HairColors& hair = LookHairColors[index / 3];
    return index % 3 == 0 ? look.*hair.color : index % 3 == 1 ? (look.*hair.subColors)[0] : look.*hair.shadeAddColor;
}

template <class AnyLook>
auto& FindShape(AnyLook& look, CharacterCreateShape shape) {
    const auto isFrom = [&](CharacterCreateShape first) { return shape >= first; };
    const auto index = [&](CharacterCreateShape first) {
        return static_cast<std::size_t>(shape) - static_cast<std::size_t>(first);
    };
    // The tests only check a lower bound, so they must run from the highest group down. Value 27
    // is adjustment 6: 6 / 4 = 1 selects the front hair and 6 % 4 = 2 its third adjustment. With
    // the order reversed, it would be taken for a nose shape.
    if (isFrom(CharacterCreateShape::HairAdjust1)) {
        const std::size_t adjust = index(CharacterCreateShape::HairAdjust1);
        return (look.*LookHairAdjusts[adjust / 4])[adjust % 4];
    }
    if (isFrom(CharacterCreateShape::EyebrowShape1))
        return look.eyebrowShapes[index(CharacterCreateShape::EyebrowShape1)];
    if (isFrom(CharacterCreateShape::NoseShape1))
        return look.noseShapes[index(CharacterCreateShape::NoseShape1)];
    return look.*LookShapes[index(CharacterCreateShape::Age)];
}

} // namespace

CharacterCreateRange GetRange(CharacterCreateShape shape) {
    // True for values 13 to 20, the nose and eyebrow shapes, whose sliders start at 0 instead of
    // the common minimum.
    const bool isMorph = shape >= CharacterCreateShape::NoseShape1 && shape < CharacterCreateShape::HairAdjust1;
    return {isMorph ? 0.f : GameConstant::HumanCustomParamMin, GameConstant::HumanCustomParamMax};
}

CharacterCreateRange GetRange(CharacterCreateColorType color, std::int32_t axis) {
    const auto i = static_cast<std::size_t>(axis);
    const float min = CharacterCreateHsvColor::MinValues[i], max = CharacterCreateHsvColor::MaxValues[i];
    // Skin colours use the lower half of the saturation (axis 1) and the upper half of the value (axis 2).
    if (color == CharacterCreateColorType::SkinColor && axis == 1)
        return {min, max / 2};
    // With a scale of 360, skin saturation runs from 0 to 180 and skin value from 180 to 360,
    // which leaves out vivid and dark skin.
    if (color == CharacterCreateColorType::SkinColor && axis == 2)
        return {max / 2, max};
    return {min, max};
}

// The result refers into `look`, so assigning to it edits the appearance, and it is valid only as
// long as `look` is. The const overloads return copies.
engine::Color32& GetLookColor(HumanAvatarData& look, CharacterCreateColorType color) { return FindColor(look, color); }
engine::Color32 GetLookColor(const HumanAvatarData& look, CharacterCreateColorType color) {
    return FindColor(look, color);
}
std::int8_t& GetLookShape(HumanAvatarData& look, CharacterCreateShape shape) { return FindShape(look, shape); }
std::int8_t GetLookShape(const HumanAvatarData& look, CharacterCreateShape shape) { return FindShape(look, shape); }
std::int32_t& GetLookHair(HumanAvatarData& look, CharacterCreateHairMode hair) {
    return look.*LookHairs[static_cast<std::size_t>(hair)];
}
std::int32_t GetLookHair(const HumanAvatarData& look, CharacterCreateHairMode hair) {
    return look.*LookHairs[static_cast<std::size_t>(hair)];
}

} // namespace game
