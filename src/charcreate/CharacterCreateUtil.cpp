/*
 * Moves an appearance between HumanAvatarData and a model, converts colours for storage and
 * display, and sets up the panels of character creation. An appearance with master IDs first goes
 * through CopyAvatarData, which turns the IDs of its parts into wardrobe indices; ApplyAvatarData
 * then puts it on a model, and StoreAvatarData reads it back, still with indices. The panel
 * functions route touch and pad input into one callback that receives an index.
 */
#include "charcreate/CharacterCreateUtil.h"

#include "charcreate/CharacterCreateModel.h"
#include "charcreate/CharacterCreatePartsData.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateButtons.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSideButtons.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSlider.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSliders.h"
#include "data/player/HumanAvatarData.h"
#include "engine/canvas/RawImage.h"
#include "engine/scene/SceneObject.h"
#include "platform/material/ColorExtension.h"
#include "platform/math/MathHelper.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/animation/LegacyUIFade.h"
#include "ui/widgets/button/LegacyUIButton.h"
#include "ui/widgets/list/LegacyUIScrollButtons.h"
#include "ui/widgets/slider/LegacyUISlider.h"

#include <algorithm>
#include <cstdio>

namespace game {

namespace {

// Storing, applying and copying loop over this list. CopyAvatarData also names the single modes
// when it decides between a whole hairstyle and separate parts, so a new mode has to be added
// there too.
constexpr CharacterCreateHairMode HairModes[] = {CharacterCreateHairMode::Hair, CharacterCreateHairMode::FrontHair,
                                                 CharacterCreateHairMode::BackHair, CharacterCreateHairMode::AddHair};

// Expects enum values that run from 0 without gaps up to Max, which is excluded.
template <class Enum, class Call>
void ForEach(Call call) {
    for (std::int32_t i = 0; i < static_cast<std::int32_t>(Enum::Max); ++i)
        call(static_cast<Enum>(i));
}

// Returns -1 if the wardrobe doesn't have the part.
std::int32_t FindPart(const CharacterCreateWardrobe::Parts& parts, std::int32_t id) {
    const auto found = std::ranges::find(parts, id, &CharacterCreatePartsData::mstId);
    return found == parts.end() ? -1 : static_cast<std::int32_t>(found - parts.begin());
}

} // namespace

engine::Color32 CharacterCreateUtil::ToLookColor(engine::Color color) {
    // Add a small tolerance before truncating, since 255 times a stored channel can be slightly too low.
    const auto toByte = [](float channel) {
        // Clamping keeps the result within a byte: 1 gives 255.001, which becomes 255. A channel
        // stored as 128/255 may come out as 127.99999 and would be cut to 127 without the
        // tolerance. Other fractions are cut, not rounded, which is why HSVToRGB rounds
        // beforehand.
        return static_cast<std::uint8_t>(std::clamp(channel, 0.f, 1.f) * 255 + 0.001f);
    };
    return {toByte(color.r), toByte(color.g), toByte(color.b), toByte(color.a)};
}

// Leaves the clothes and the gender in `look` untouched. The face and hairs it writes are indices,
// so they have a meaning only together with the same wardrobe.
void CharacterCreateUtil::StoreAvatarData(const CharacterCreateModel& model, HumanAvatarData& look) {
    look.faceId = model.GetFace();
    for (const CharacterCreateHairMode hair : HairModes)
        GetLookHair(look, hair) = model.GetHair(hair);
    ForEach<CharacterCreateColorType>(
        [&](auto color) { GetLookColor(look, color) = ToLookColor(model.GetPartColor(color)); });
    ForEach<CharacterCreateShape>([&](auto shape) { GetLookShape(look, shape) = model.GetShape(shape); });
}

void CharacterCreateUtil::ApplyAvatarData(CharacterCreateModel& model, const HumanAvatarData& look) {
    model.SetFace(look.faceId);
    for (const CharacterCreateHairMode hair : HairModes)
        model.SetHair(hair, GetLookHair(look, hair));
    ForEach<CharacterCreateColorType>([&](auto color) { model.SetPartColor(color, GetLookColor(look, color)); });
    // Age, weight and height are set in one call. The loop below skips them, which relies on
    // Height being the last of them in the enum.
    model.SetBody(look.age, look.weight, look.height);
    ForEach<CharacterCreateShape>([&](auto shape) {
        if (shape > CharacterCreateShape::Height)
            model.SetShape(shape, GetLookShape(look, shape));
    });
}

// The wardrobe must be that of the same gender as `from`, since the IDs are searched only there.
// Colours and body shape are copied unchanged. A missing face or hair becomes -1, while a missing
// top or bottom falls back to the first one.
HumanAvatarData CharacterCreateUtil::CopyAvatarData(const HumanAvatarData& from,
                                                    const CharacterCreateWardrobe& wardrobe) {
    using Hair = CharacterCreateHairMode;
    HumanAvatarData look = from;
    look.faceId = FindPart(wardrobe.faces, from.faceId);
    look.topId = std::max(FindPart(wardrobe.tops, from.topId), 0);
    look.bottomId = std::max(FindPart(wardrobe.bottoms, from.bottomId), 0);
    for (const Hair hair : HairModes)
        GetLookHair(look, hair) = FindPart(wardrobe.hairs[hair], GetLookHair(from, hair));
    // An ID of 0 counts as no hair. This has to be checked in `from`, because `look` already holds
    // indices, where 0 is the first entry.
    const auto wears = [&](Hair hair) { return GetLookHair(look, hair) != -1 && GetLookHair(from, hair) != 0; };
    const bool hasParts = wears(Hair::FrontHair) || wears(Hair::BackHair) || wears(Hair::AddHair);
    // Keeps either the whole hairstyle or the separate parts, not both. With hairId 0 and a front
    // hair found at index 3, hairId becomes -1 and frontHairId stays 3. With a whole hairstyle
    // that is found, the parts are dropped.
    if (!wears(Hair::Hair) && hasParts)
        look.hairId = -1;
    else
        look.frontHairId = look.backHairId = look.addHairId = -1;
    return look;
}

// The r, g and b fields of the argument carry hue, saturation and value. Rounding moves each
// channel to a multiple of 1/255: 0.25 is 63.75 steps, so it becomes 64/255, which ToLookColor
// turns into exactly 64.
engine::Color CharacterCreateUtil::HSVToRGB(engine::Color hsv) {
    engine::Color color = ColorExtension::HSVToRGB(hsv.r, hsv.g, hsv.b);
    color.a = hsv.a;
    for (float* channel : {&color.r, &color.g, &color.b, &color.a})
        *channel = MathHelper::Round(*channel * 255) / 255;
    return color;
}

// Hue is shown as it is, the others as a percentage of 360, followed by the slider value in
// brackets: 90 gives "90.0(90)" for hue and "25.0(90)" for saturation.
std::string CharacterCreateUtil::GetHSVColorValueText(float value, std::int32_t index) {
    const float shown = index == 0 ? value : value / 360 * 100;
    char text[32];
    std::snprintf(text, sizeof text, "%.1f(%d)", static_cast<double>(MathHelper::Round(shown * 10) / 10),
                  MathHelper::RoundToInt(value));
    return text;
}

LegacyUIFade& CharacterCreateUtil::CreateFade(engine::Transform& parent, const LegacyUICreator& uiCreator) {
    engine::RawImage& image = uiCreator.CreateRawImage();
    auto& fade = image.GetObject().AddComponent<LegacyUIFade>();
    fade.GetTransform().SetParent(&parent, false);
    // Starts as opaque black, so the area is covered until the caller changes the colour.
    fade.SetCurrentColor(engine::Color::Black());
    fade.AddBoxCollider();
    return fade;
}

// ---- panels

void CharacterCreateUtil::InitButton(LegacyUIButton& button, std::int32_t index, const Select& select) {
    button.SetViewTag(index);
    // Index and callback are captured by value, so the caller's `select` needn't outlive this
    // call.
    button.pointerUpInside = [index, select](LegacyUIView&, engine::PointerEvent&) { select(index); };
}

// A button's place in window.buttons becomes its index. The pad uses the same callback as the
// buttons.
void CharacterCreateUtil::InitSideButtons(LegacyUICharacterCreateSideButtons& window, const Select& select) {
    window.SetAnchor(RectTransformAnchor::Center);
    window.padMove = select;
    window.LButton().SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    window.RButton().SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Bottom);
    for (std::size_t i = 0; i < window.buttons.size(); ++i)
        InitButton(*window.buttons[i], static_cast<std::int32_t>(i), select);
}

void CharacterCreateUtil::InitGrid(LegacyUICharacterCreateButtons& window, RectTransformAnchor anchor,
                                   engine::Vector2 size, engine::Vector2 margin, std::int32_t column,
                                   std::int32_t fontSize, const Select& select) {
    // The caller gives just the horizontal part of the anchor.
    window.SetAnchor(anchor | RectTransformAnchor::Bottom);
    window.SetSize(size);
    window.SetMargin(margin.x, margin.y);
    window.SetColumn(column);
    for (std::size_t i = 0; i < window.buttons.size(); ++i) {
        if (window.buttons[i]->GetTransform().GetChildCount() > 0) // some buttons only have an icon
            window.buttons[i]->SetFontSize(fontSize);
        InitButton(*window.buttons[i], static_cast<std::int32_t>(i), select);
        window.AddView(*window.buttons[i]);
    }
    // Requested after the size, margins, columns and buttons are set, as the layout depends on
    // them.
    window.NeedLayout();
    window.padMove = select;
}

void CharacterCreateUtil::InitButtons(LegacyUIScrollButtons& window, const Select& select) {
    constexpr engine::Vector2 size{360, 332};
    window.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Bottom);
    window.SetSize(size);
    window.SetMargin(24, 24);
    window.SetColumn(3);
    // The buttons of this list aren't tagged here. The tag is read when a button is released, so
    // whoever fills the list must set it to the index that `select` expects.
    window.pointerUpInside = [select](LegacyUIView& button, engine::PointerEvent&) { select(button.GetViewTag()); };
    window.padMove = select;
    window.SetScrollDirection(LegacyUIScrollView::ScrollDirection::Vertical);
    window.SetScrollViewSize(size);
    window.InitList();
    window.NeedLayout();
}

void CharacterCreateUtil::InitSliders(LegacyUICharacterCreateSliders& window, const GetSliderRange& getRange,
                                      const ValueChanged& valueChanged) {
    window.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Bottom);
    window.SetSize({496, 384});
    for (std::size_t i = 0; i < window.sliders.size(); ++i) {
        const auto row = static_cast<std::int32_t>(i);
        window.sliders[i]->SetAnchor(RectTransformAnchor::Top);
        // Rows are 96 apart and begin 24 below the top: row 0 is at -24, row 2 at -216. The
        // window's height of 384 has room for four rows.
        window.sliders[i]->SetPosition({0, -(96 * static_cast<float>(row) + 24)});
        InitSlider(*window.sliders[i]->slider, getRange(row), valueChanged);
        // Lets the shared valueChanged callback tell the sliders apart.
        window.sliders[i]->slider->SetViewTag(row);
    }
}

void CharacterCreateUtil::InitSlider(LegacyUISlider& slider, CharacterCreateRange range,
                                     const ValueChanged& valueChanged) {
    slider.SetStep(1);
    slider.SetRange(range.min, range.max);
    slider.SetValue(0);
    // Assigned last, so that setting the range and the initial 0 doesn't reach this callback.
    slider.valueChanged = valueChanged;
}

} // namespace game
