/*
 * Turns slider positions for age, height and weight into a body height and weight, and shows them
 * as two rows of title and value. SetBodyShape stores the positions and calls Compute, which
 * interpolates in a table for the gender and puts the results into texts with units. Other pages
 * can skip the calculation and set both values directly with SetContent. CreateObjects must run
 * before any text is set, and SetMessage before Compute.
 */
#include "charcreate/ui/widgets/LegacyUICharacterCreateBodyShape.h"

#include "core/const/CharacterTypes.h"
#include "core/const/msgno/CharacterCreateMsgNo.h"
#include "core/message/Message.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/NinePatchRawImage.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <cmath>
#include <string>

namespace game {
namespace {

// Rows: age (young, middle, adult). Columns: position of the height or weight slider (minimum, middle, maximum).
using BodyTable = float[3][3];
// Heights are in centimetres and weights in kilograms.
constexpr BodyTable FemaleHeight = {{110, 127, 140}, {141, 160, 176}, {153, 166, 183}};
constexpr BodyTable MaleHeight = {{118, 139, 157}, {152, 175, 195}, {158, 182, 203}};
constexpr BodyTable FemaleWeight = {{18, 26.5f, 34}, {40, 55, 65}, {45, 60, 75}};
constexpr BodyTable MaleWeight = {{22, 34, 50}, {50, 65, 85}, {60, 73, 100}};

// Returns the height in tenths of a centimetre, or the weight in tenths of a kilogram.
long GetBodyValue(const BodyTable& table, std::int32_t age, std::int32_t size) {
    // The sign of a slider chooses the neighbouring row or column, and its distance from 0 says
    // how far to go there from the middle. For a female with age -50 and height -100, the middle
    // column gives 143.5 and the minimum column 125.5; the full share of 1 selects 125.5, returned
    // as 1255.
    const auto getShare = [](std::int32_t slider) { return static_cast<float>(std::abs(slider)) / 100; };
    const auto getAtAge = [&](int column) {
        return std::lerp(table[1][column], table[age < 1 ? 0 : 2][column], getShare(age));
    };
    // Rounding to whole tenths here lets the caller split the number with integer division.
    return std::lround(std::lerp(getAtAge(1), getAtAge(size > 0 ? 2 : 0), getShare(size)) * 10);
}

} // namespace

void LegacyUICharacterCreateBodyShape::CreateObjects(const LegacyUICreator& uiCreator) {
    using Anchor = RectTransformAnchor;
    SetAnchor(Anchor::Right | Anchor::Top);
    SetSize({208, 80});
    background = uiCreator.CreateNinePatchRawImage();
    background->GetTransform().SetParent(&GetTransform(), false);
    background->GetRectTransform().SetSizeDelta({208, 80});
    for (std::size_t i = 0; i < _texts.size(); ++i) {
        // The first two texts are titles at the left edge and the other two are values at the
        // right. Even indices form the upper row and odd ones the lower, so the order of TextType
        // determines the layout.
        const bool isTitle = i < HeightValue;
        _texts[i] = CustomTextExtension::Place(
            uiCreator.CreateText(), *GetRectTransform(),
            {.anchor = isTitle ? Anchor::Left : Anchor::Right,
             .position = {isTitle ? 26.f : -26.f, i % 2 == 0 ? 15.f : -15.f},
             .alignment = isTitle ? engine::TextAnchor::MiddleLeft : engine::TextAnchor::MiddleRight,
             .color = engine::Color32(218, 218, 218, 255)});
    }
}

void LegacyUICharacterCreateBodyShape::SetTitle(std::string_view height, std::string_view weight) {
    _texts[HeightTitle]->SetText(height);
    _texts[WeightTitle]->SetText(weight);
}

void LegacyUICharacterCreateBodyShape::SetContent(std::string_view height, std::string_view weight) {
    _texts[HeightValue]->SetText(height);
    _texts[WeightValue]->SetText(weight);
}
void LegacyUICharacterCreateBodyShape::SetContent(float height, float weight) {
    SetContent(std::to_string(std::lround(height)), std::to_string(std::lround(weight)));
}

void LegacyUICharacterCreateBodyShape::SetBodyShape(GenderType gender, std::int32_t age, std::int32_t weight,
                                                    std::int32_t height) {
    _gender = gender;
    _age = age;
    _weight = weight;
    _height = height;
    Compute();
}

// Works from the stored values, so it can be called again on its own, for example after the
// message source changes.
void LegacyUICharacterCreateBodyShape::Compute() {
    const bool isFemale = _gender == GenderType::Female;
    const auto getText = [this](std::int32_t unit, long tenths) {
        // The unit text receives the whole part and the tenths separately: 1255 becomes "125" and
        // "5".
        return TextUtil::Replace(_message->GetMessage(unit), std::to_string(tenths / 10), std::to_string(tenths % 10));
    };
    SetContent(getText(CharacterCreateMsgNo::CREATE_MSG_HEIGHT_UNIT,
                       GetBodyValue(isFemale ? FemaleHeight : MaleHeight, _age, _height)),
               getText(CharacterCreateMsgNo::CREATE_MSG_WEIGHT_UNIT,
                       GetBodyValue(isFemale ? FemaleWeight : MaleWeight, _age, _weight)));
}

} // namespace game
