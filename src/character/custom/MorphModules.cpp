/*
 * Holds the morph names for each part of a human and ties them to the morphs of a mesh. Each
 * module's constructor hands its table to MorphModule, which starts with targets made without a
 * model; CreateMorphTargets later replaces them with those of the real mesh. After that, setters
 * and getters use only the position of a name in its table, so the order of the tables must match
 * the indices in the header.
 */
#include "character/custom/MorphModules.h"

#include "character/custom/HumanCustom.h"
#include "data/player/CharacterCustom.h"

namespace game {
namespace {

// Names of the morphs, in the order of FaceMorphType.
constexpr std::string_view kFaceMorphs[] = {
    "nose_size_s",  "nose_size_b",  "nose_posi_d",     "nose_posi_u",     "nose_shape_1",    "nose_shape_2",
    "nose_shape_3", "nose_shape_4", "mouth_posi_d",    "mouth_posi_u",    "mouth_width_s",   "mouth_width_b",
    "eye_width_s",  "eye_width_b",  "eye_height_s",    "eye_height_b",    "eye_posi_n",      "eye_posi_f",
    "eye_posi_d",   "eye_posi_u",   "eyebrow_shape_1", "eyebrow_shape_2", "eyebrow_shape_3", "eyebrow_shape_4",
    "eyebrow_cus",  "eye_cus",      "nose_cus",        "mouth_cus",
};

// In each pair, the morph with the even number is for negative values.
constexpr std::string_view kHairMorphs[] = {"Hair_Cus_2", "Hair_Cus_1", "Hair_Cus_4", "Hair_Cus_3",      "Hair_Cus_6",
                                            "Hair_Cus_5", "Hair_Cus_8", "Hair_Cus_7", "Hair_Cus_HelmFit"};
// All hair tables share one layout because HairModule uses the same indices for every layer: 0 to
// 7 are the slider pairs, 8 is the helmet fit.
constexpr std::string_view kFrontHairMorphs[] = {"FrontHair_Cus_2", "FrontHair_Cus_1", "FrontHair_Cus_4",
                                                 "FrontHair_Cus_3", "FrontHair_Cus_6", "FrontHair_Cus_5",
                                                 "FrontHair_Cus_8", "FrontHair_Cus_7", "FrontHair_Cus_HelmFit"};
constexpr std::string_view kBackHairMorphs[] = {"BackHair_Cus_2", "BackHair_Cus_1", "BackHair_Cus_4",
                                                "BackHair_Cus_3", "BackHair_Cus_6", "BackHair_Cus_5",
                                                "BackHair_Cus_8", "BackHair_Cus_7", "BackHair_Cus_HelmFit"};
constexpr std::string_view kAddHairMorphs[] = {"AddHair_Cus_2", "AddHair_Cus_1", "AddHair_Cus_4",
                                               "AddHair_Cus_3", "AddHair_Cus_6", "AddHair_Cus_5",
                                               "AddHair_Cus_8", "AddHair_Cus_7", "AddHair_Cus_HelmFit"};
// The breast pair comes first, which shifts the adjust pairs by two entries.
constexpr std::string_view kTopMorphs[] = {"Breast_S",  "Breast_B",  "Top_Cus_2", "Top_Cus_1", "Top_Cus_4",
                                           "Top_Cus_3", "Top_Cus_6", "Top_Cus_5", "Top_Cus_8", "Top_Cus_7"};
constexpr std::string_view kBottomMorphs[] = {"Bottom_Cus_2", "Bottom_Cus_1", "Bottom_Cus_4", "Bottom_Cus_3",
                                              "Bottom_Cus_6", "Bottom_Cus_5", "Bottom_Cus_8", "Bottom_Cus_7"};
constexpr std::string_view kHeadMorphs[] = {"Helm_Cus_2", "Helm_Cus_1", "Helm_Cus_4", "Helm_Cus_3",
                                            "Helm_Cus_6", "Helm_Cus_5", "Helm_Cus_8", "Helm_Cus_7"};

// A part other than the three named layers gets the plain hair names.
std::span<const std::string_view> GetHairMorphs(BodyPartsType hair) {
    switch (hair) {
        case BodyPartsType::FrontHair:
            return kFrontHairMorphs;
        case BodyPartsType::BackHair:
            return kBackHairMorphs;
        case BodyPartsType::AddHair:
            return kAddHairMorphs;
        default:
            return kHairMorphs;
    }
}

} // namespace

// No mesh is known yet, but the list still needs an entry for each name, since the accessors index
// it without a check.
MorphModule::MorphModule(BodyPartsType part, std::span<const std::string_view> names)
    : _part(part), _names(names), _targets(CharacterCustom::GetMorphTargets(names, nullptr)) {}

// Replaces the whole list, so it has to run again when the part gets another mesh.
void MorphModule::CreateMorphTargets(const HumanCustom& custom) { _targets = custom.GetMorphTargets(_part, _names); }

// In the face module, first = 2 selects nose_posi_d and nose_posi_u.
void MorphModule::SetPair(std::int32_t first, std::int32_t value) {
    CharacterCustom::SetMorphValue(_targets[first], _targets[first + 1], value);
}

std::int8_t MorphModule::GetPair(std::int32_t first) const {
    return CharacterCustom::GetMorphValue(_targets[first], _targets[first + 1]);
}

// Cuts the fraction off instead of rounding: 49.8 becomes 49. The step through int32_t avoids a
// direct conversion from float to int8_t, which is undefined for values that don't fit.
std::int8_t MorphModule::Get(std::int32_t morph) const {
    return static_cast<std::int8_t>(static_cast<std::int32_t>(_targets[morph].GetWeight()));
}

FaceModule::FaceModule() : MorphModule(BodyPartsType::Face, kFaceMorphs) {}
HairModule::HairModule(BodyPartsType hair) : MorphModule(hair, GetHairMorphs(hair)) {}
TopModule::TopModule() : MorphModule(BodyPartsType::Top, kTopMorphs) {}
BottomModule::BottomModule() : MorphModule(BodyPartsType::Bottom, kBottomMorphs) {}
HeadModule::HeadModule() : MorphModule(BodyPartsType::Head, kHeadMorphs) {}

} // namespace game
