/*
 * Maps the named sliders of face, hair, top, bottom and head to numbered morphs. The base class
 * owns the targets and offers operations on pairs and on single morphs; the derived classes add no
 * data and only choose the index. Those indices have to match the name tables in MorphModules.cpp.
 * A module has to be bound to a mesh with CreateMorphTargets before its values show, and the
 * validity checks then tell which sliders that mesh supports.
 */
#pragma once

#include "core/const/CharacterTypes.h"
#include "platform/model/Shape.h"

#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

namespace game {

class HumanCustom;

// Controls the shape of one part of a human. Sliders go from -100 to 100 and have a morph for each sign; single morphs
// go from 0 to 100. If the mesh lacks a morph, setting its value has no effect, and reading it returns 0.
class MorphModule {
public:
    // The values that a slider can take on the current mesh.
    struct Range {
        std::int32_t min, max;
    };
    void CreateMorphTargets(const HumanCustom& custom); // for the part's current mesh; applies the stored values

protected:
    // Only the span is kept, not a copy of the names, so the array behind it has to outlive the
    // module.
    MorphModule(BodyPartsType part, std::span<const std::string_view> names);

    // `first` is the morph for negative values. The next one is for positive values.
    void SetPair(std::int32_t first, std::int32_t value);
    std::int8_t GetPair(std::int32_t first) const;
    // One morph is enough, because the slider then still works in one direction.
    bool IsValidPair(std::int32_t first) const { return IsValid(first) || IsValid(first + 1); }
    // A missing morph cuts off its side: a mesh with only the positive one gives 0 to 100, and a
    // mesh with neither gives 0 to 0.
    Range GetPairRange(std::int32_t first) const { return {IsValid(first) ? -100 : 0, IsValid(first + 1) ? 100 : 0}; }

    // Writes this one weight only. Used on half of a pair, it would leave the other half as it
    // was, so pairs have to go through SetPair.
    void Set(std::int32_t morph, std::int32_t value) { _targets[morph].SetWeight(static_cast<float>(value)); }
    std::int8_t Get(std::int32_t morph) const;
    bool IsValid(std::int32_t morph) const { return _targets[morph].IsValid(); }

private:
    // Kept with the names so that the targets can be looked up again for a new mesh.
    BodyPartsType _part;
    std::span<const std::string_view> _names;
    std::vector<MorphTarget> _targets; // one for each of the names
};

// Sizes and positions are pairs with one signed value. The nose and eyebrow shapes are four
// separate morphs each, so several can have a weight at the same time.
class FaceModule : public MorphModule {
public:
    FaceModule();

    // The constants ending in S name the first morph of a pair, so this uses morphs 0 and 1,
    // nose_size_s and nose_size_b.
    void SetNoseSize(std::int32_t value) { SetPair(NoseSizeS, value); }
    std::int8_t GetNoseSize() const { return GetPair(NoseSizeS); }
    bool IsValidNoseSize() const { return IsValidPair(NoseSizeS); }
    void SetNosePosition(std::int32_t value) { SetPair(NosePositionS, value); }
    std::int8_t GetNosePosition() const { return GetPair(NosePositionS); }
    bool IsValidNosePosition() const { return IsValidPair(NosePositionS); }
    void SetMouthPosition(std::int32_t value) { SetPair(MouthPositionS, value); }
    std::int8_t GetMouthPosition() const { return GetPair(MouthPositionS); }
    bool IsValidMouthPosition() const { return IsValidPair(MouthPositionS); }
    void SetMouthWidthSize(std::int32_t value) { SetPair(MouthWidthSizeS, value); }
    std::int8_t GetMouthWidthSize() const { return GetPair(MouthWidthSizeS); }
    bool IsValidMouthWidthSize() const { return IsValidPair(MouthWidthSizeS); }
    void SetEyeWidthSize(std::int32_t value) { SetPair(EyeWidthSizeS, value); }
    std::int8_t GetEyeWidthSize() const { return GetPair(EyeWidthSizeS); }
    bool IsValidEyeWidthSize() const { return IsValidPair(EyeWidthSizeS); }
    void SetEyeHeightSize(std::int32_t value) { SetPair(EyeHeightSizeS, value); }
    std::int8_t GetEyeHeightSize() const { return GetPair(EyeHeightSizeS); }
    bool IsValidEyeHeightSize() const { return IsValidPair(EyeHeightSizeS); }
    void SetEyeDistance(std::int32_t value) { SetPair(EyeDistanceS, value); }
    std::int8_t GetEyeDistance() const { return GetPair(EyeDistanceS); }
    bool IsValidEyeDistance() const { return IsValidPair(EyeDistanceS); }
    void SetEyeHeight(std::int32_t value) { SetPair(EyeHeightS, value); }
    std::int8_t GetEyeHeight() const { return GetPair(EyeHeightS); }
    bool IsValidEyeHeight() const { return IsValidPair(EyeHeightS); }

    // Indices from 0 to 3.
    void SetNoseShape(std::int32_t index, std::int32_t value) { Set(NoseShape1 + index, value); }
    // Index 2 reads morph 6, nose_shape_3. Index 4 would already reach mouth_posi_d, because
    // nothing checks the range.
    std::int8_t GetNoseShape(std::int32_t index) const { return Get(NoseShape1 + index); }
    bool IsValidNoseShape(std::int32_t index) const { return IsValid(NoseShape1 + index); }
    void SetEyebrowShape(std::int32_t index, std::int32_t value) { Set(EyebrowShape1 + index, value); }
    std::int8_t GetEyebrowShape(std::int32_t index) const { return Get(EyebrowShape1 + index); }
    bool IsValidEyebrowShape(std::int32_t index) const { return IsValid(EyebrowShape1 + index); }

    // For faces that players can't choose.
    void SetNpcEyebrow(std::int32_t value) { Set(NpcEyebrow, value); }
    void SetNpcEye(std::int32_t value) { Set(NpcEye, value); }
    void SetNpcNose(std::int32_t value) { Set(NpcNose, value); }
    void SetNpcMouth(std::int32_t value) { Set(NpcMouth, value); }
    std::int8_t GetNpcEyebrow() const { return Get(NpcEyebrow); }
    std::int8_t GetNpcEye() const { return Get(NpcEye); }
    std::int8_t GetNpcNose() const { return Get(NpcNose); }
    std::int8_t GetNpcMouth() const { return Get(NpcMouth); }

private:
    // Positions in kFaceMorphs. A pair takes two numbers and a group of shapes four, which
    // explains the gaps. A morph inserted in the table shifts all later values here.
    enum FaceMorphType {
        NoseSizeS = 0,
        NosePositionS = 2,
        NoseShape1 = 4,
        MouthPositionS = 8,
        MouthWidthSizeS = 10,
        EyeWidthSizeS = 12,
        EyeHeightSizeS = 14,
        EyeDistanceS = 16,
        EyeHeightS = 18,
        EyebrowShape1 = 20,
        NpcEyebrow = 24,
        NpcEye,
        NpcNose,
        NpcMouth,
    };
};

// Controls the shape of one of the four layers of hair. Indices are from 0 to 3.
class HairModule : public MorphModule {
public:
    explicit HairModule(BodyPartsType hair);

    // Index 3 uses morphs 6 and 7, so the pairs end just before the helmet fit at 8.
    void SetHairAdjust(std::int32_t index, std::int32_t value) { SetPair(2 * index, value); }
    std::int8_t GetHairAdjust(std::int32_t index) const { return GetPair(2 * index); }
    bool IsValidHairAdjust(std::int32_t index) const { return IsValidPair(2 * index); }
    Range GetHairAdjustRange(std::int32_t index) const { return GetPairRange(2 * index); }
    void SetHairHelmFit(std::int32_t value) { Set(8, value); } // 100 if a helmet covers the hair
};

// Has one pair for the breast size, followed by four adjust pairs.
class TopModule : public MorphModule {
public:
    TopModule();

    void SetBreastSize(std::int32_t value) { SetPair(0, value); }
    std::int8_t GetBreastSize() const { return GetPair(0); }
    bool IsValidBreastSize() const { return IsValidPair(0); }
    // Skips the breast pair: index 0 uses morphs 2 and 3, index 3 uses 8 and 9.
    void SetTopAdjust(std::int32_t index, std::int32_t value) { SetPair(2 + 2 * index, value); }
};

class BottomModule : public MorphModule {
public:
    BottomModule();

    // Indices go from 0 to 3; 4 would point past the eight morphs.
    void SetBottomAdjust(std::int32_t index, std::int32_t value) { SetPair(2 * index, value); }
};

class HeadModule : public MorphModule {
public:
    HeadModule();

    // Takes the same indices as SetBottomAdjust, for the helmet morphs.
    void SetHeadAdjust(std::int32_t index, std::int32_t value) { SetPair(2 * index, value); }
};

} // namespace game
