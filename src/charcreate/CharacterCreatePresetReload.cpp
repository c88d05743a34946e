/*
 * Generates new looks for a character model, either close to a given look or random, and keeps
 * earlier presets in a ring buffer. CreatePresetReloadAvatarData compares the model with the
 * choices in that history to decide which face and hair to keep, and PresetReloadForVariation
 * applies a variation of the result. Both reload functions set face and hair first, then the
 * colours, then the shapes, because the ranges of the hair shapes are read from the model.
 */
#include "charcreate/CharacterCreatePresetReload.h"

#include "charcreate/CharacterCreateLook.h"
#include "charcreate/CharacterCreateModel.h"
#include "charcreate/CharacterCreatePartsData.h"
#include "charcreate/CharacterCreateUtil.h"
#include "engine/app/Random.h"
#include "platform/material/ColorExtension.h"

#include <algorithm>

namespace game {

namespace {

using Color = CharacterCreateColorType;
using Hair = CharacterCreateHairMode;
using ShapeType = CharacterCreateShape;
constexpr Color HairColors[] = {Color::HairColor, Color::HairSubColor, Color::HairShadeAddColor};

// Includes `to`, which Random::Range excludes for integers.
std::int32_t DrawInteger(std::int32_t from, std::int32_t to) { return engine::Random::Range(from, to + 1); }

// Chooses a random part, different from the current one if possible.
std::int32_t DrawPart(const CharacterCreateWardrobe::Parts& parts, std::int32_t current) {
    const auto count = static_cast<std::int32_t>(parts.size());
    // An empty list gives -1, a single part gives 0.
    if (count < 2)
        return count - 1;
    const bool hasCurrent = current >= 0 && current < count;
    // Draws from one number fewer and steps over the current part, so that the others stay equally
    // likely. With 5 parts and part 2 in use, it draws 0 to 3: 0 and 1 stay, 2 becomes 3, and 3
    // becomes 4.
    const std::int32_t index = DrawInteger(0, count - (hasCurrent ? 2 : 1));
    return hasCurrent && index >= current ? index + 1 : index;
}

// A negative index requests a random part. The other hair parts are removed, so that just the
// complete hairstyle remains.
void SetFaceAndHair(CharacterCreateModel& model, std::int32_t face, std::int32_t hair) {
    const CharacterCreateWardrobe& wardrobe = model.GetWardrobe();
    model.SetFace(face >= 0 ? face : DrawPart(wardrobe.faces, model.GetFace()));
    model.SetHair(Hair::Hair, hair >= 0 ? hair : DrawPart(wardrobe.hairs[Hair::Hair], model.GetHair(Hair::Hair)));
    for (const Hair part : {Hair::FrontHair, Hair::BackHair, Hair::AddHair})
        model.SetHair(part, -1);
}

void SetHairColor(CharacterCreateModel& model, Color type, engine::Color color) {
    for (const Hair hair : CharacterCreateHairs)
        model.SetPartColor(GetHairColorType(hair, type), color);
}

// Returns a similar random colour. The hue varies less than the other components.
engine::Color Vary(engine::Color32 from, Color type) {
    const engine::Color color = from;
    engine::Color hsv = ColorExtension::RGBToHSV(color);
    hsv.a = color.a;
    // In units of 1 / HueMaxValue: skin varies by up to 10 in hue and 20 in the other components,
    // other colours by up to 15 and 30.
    const std::int32_t hueSpread = type == Color::SkinColor ? 10 : 15, spread = 2 * hueSpread;
    const auto vary = [type](float component, std::int32_t axis, std::int32_t by) {
        // Values outside the range are clamped, so a hue does not wrap round to the other end.
        const auto [min, max] = GetRange(type, axis);
        const float value = component * CharacterCreateHsvColor::HueMaxValue + static_cast<float>(DrawInteger(-by, by));
        return std::clamp(value, min, max) / CharacterCreateHsvColor::HueMaxValue;
    };
    hsv.r = vary(hsv.r, 0, hueSpread);
    hsv.g = vary(hsv.g, 1, spread);
    hsv.b = vary(hsv.b, 2, spread);
    if (type != Color::HairShadeAddColor) // this colour has no gloss setting
        hsv.a = vary(hsv.a, 3, spread);
    return CharacterCreateUtil::HSVToRGB(hsv);
}

// Sets the shapes of body, face and hair to random values from `draw`, limited to their ranges. Of the hair parts, only
// `Hair::Hair` (the complete hairstyle) is changed, if its shape is adjustable.
template <class Draw>
void SetShapes(CharacterCreateModel& model, Draw draw) {
    const auto drawIn = [&](ShapeType shape) {
        const auto [min, max] = GetRange(shape);
        // The conversion drops the fraction, so 12.9 becomes 12 and -12.9 becomes -12.
        return static_cast<std::int32_t>(std::clamp(draw(shape, min, max), min, max));
    };
    const std::int32_t age = drawIn(ShapeType::Age), weight = drawIn(ShapeType::Weight),
                       height = drawIn(ShapeType::Height);
    model.SetBody(age, weight, height);
    for (ShapeType shape = ShapeType::BreastSize; shape < ShapeType::HairAdjust1; shape = shape + 1)
        model.SetShape(shape, drawIn(shape));
    // These ranges come from the model, so its new hairstyle must be set before.
    for (std::int32_t i = 0; i < GameConstant::HairAdjustMax; ++i) {
        const ShapeType shape = GetHairAdjustShape(Hair::Hair, i);
        const auto [min, max] = model.GetHairAdjustRange(Hair::Hair, i);
        model.SetShape(shape, static_cast<std::int32_t>(std::clamp(draw(shape, min, max), min, max)));
    }
}

} // namespace

// The index goes from 9 back to 0. Once ten logs are stored, the next free slot is that of the
// oldest one, so filling it overwrites that log.
void CharacterCreatePresetReloadData::Push() {
    _count = std::min(_count + 1, PresetLogMax);
    _logIndex = (_logIndex + 1) % PresetLogMax;
}

void CharacterCreatePresetReloadData::Pop() {
    if (_count < 1)
        return;
    // Adding PresetLogMax - 1 steps back without a negative remainder: 0 becomes 9. The removed
    // log stays in its slot, where GetFirstLog(0) returns it.
    _logIndex = (_logIndex + PresetLogMax - 1) % PresetLogMax;
    --_count;
}

void CharacterCreatePresetReloadData::Clear() { _logIndex = _count = _randomCount = 0; }

HumanAvatarData CreatePresetReloadAvatarData(const CharacterCreatePresetReloadData& history,
                                             const CharacterCreateModel& model) {
    HumanAvatarData look;
    CharacterCreateUtil::StoreAvatarData(model, look);
    // Colours and shapes stay those of the model, but face and hairs are kept only if the history
    // confirms them.
    look.faceId = -1;
    for (const Hair hair : CharacterCreateHairs)
        GetLookHair(look, hair) = -1;
    for (std::int32_t i = 0; i < history.GetCount(); ++i) {
        const CharacterCreatePresetLog& log = history.GetLastLog(i);
        if (log.selectedIndex < 0)
            continue;
        const HumanAvatarData& selected = log.avatarDatas[static_cast<std::size_t>(log.selectedIndex)];
        // One earlier choice with the same face is enough: if the model has face 3, the choices 5
        // and 3 keep it, while 5 and 2 leave -1.
        if (selected.faceId == model.GetFace())
            look.faceId = model.GetFace();
        for (const Hair hair : CharacterCreateHairs)
            if (GetLookHair(selected, hair) == model.GetHair(hair))
                GetLookHair(look, hair) = model.GetHair(hair);
    }
    return look;
}

// Colours and shapes are derived from `look`, not from the current state of the model, so repeated
// calls do not drift away from it.
void PresetReloadForVariation(CharacterCreateModel& model, const HumanAvatarData& look) {
    SetFaceAndHair(model, look.faceId, look.hairId);
    for (const Color type : HairColors)
        SetHairColor(model, type, Vary(GetLookColor(look, type), type));
    // Drawn once, so that both eyes match.
    const engine::Color eyes = Vary(look.leftEyeColor, Color::LeftEyeColor);
    model.SetPartColor(Color::LeftEyeColor, eyes);
    model.SetPartColor(Color::RightEyeColor, eyes);
    model.SetPartColor(Color::EyebrowColor, Vary(look.eyebrowColor, Color::EyebrowColor));
    model.SetPartColor(Color::SkinColor, Vary(look.skinColor, Color::SkinColor));
    // A value of 80 becomes 40 to 120 before SetShapes limits it to the range.
    SetShapes(model, [&](ShapeType shape, float, float) {
        return static_cast<float>(GetLookShape(look, shape) + DrawInteger(-40, 40));
    });
}

void PresetReloadForRandom(CharacterCreateModel& model) {
    SetFaceAndHair(model, -1, -1);
    const auto draw = [] {
        engine::Color color;
        for (float* channel : {&color.r, &color.g, &color.b, &color.a})
            *channel = engine::Random::Value();
        return color;
    };
    for (const Color type : HairColors)
        SetHairColor(model, type, draw());
    const engine::Color eyes = draw();
    model.SetPartColor(Color::LeftEyeColor, eyes);
    model.SetPartColor(Color::RightEyeColor, eyes);
    model.SetPartColor(Color::EyebrowColor, draw());
    // Skin is not drawn freely like the other colours, but taken from entries 1 to 8 of its
    // palette, which must therefore have at least nine.
    model.SetPartColor(Color::SkinColor, GetPalette(Color::SkinColor)[static_cast<std::size_t>(DrawInteger(1, 8))]);
    SetShapes(model, [](ShapeType, float min, float max) { return engine::Random::Range(min, max); });
}

} // namespace game
