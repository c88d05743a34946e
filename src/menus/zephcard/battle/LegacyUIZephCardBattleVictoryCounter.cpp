/*
 * Builds a panel at the left of the screen with a player's name and a row of icons, and lights one
 * icon for each turn won. Storing a count and showing it are separate steps: until
 * ApplyVictoryCount is called, the icons keep showing the old number. The opponent's panel is the
 * player's own one mirrored vertically.
 */
#include "menus/zephcard/battle/LegacyUIZephCardBattleVictoryCounter.h"

#include "data/rules/card/ZephCardBattleUtility.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "menus/zephcard/ZephCardResources.h"
#include "menus/zephcard/battle/ZephCardBattleContext.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <utility>

namespace game {

LegacyUIZephCardBattleVictoryCounter::LegacyUIZephCardBattleVictoryCounter(const ZephCardBattleContext& context,
                                                                           const std::string& name, bool isOwn)
    : LegacyUIObjectBase(context.frontCanvas.getTransform(), "VictoryCounter") {
    using Type = LegacyUIRawImage::ImageType;
    const LegacyUICreator& uiCreator = *context.fieldContext.uiCreator;
    const auto inner = isOwn ? RectTransformAnchor::Top : RectTransformAnchor::Bottom;
    // Multiplying the vertical offsets by this lets one layout serve both players: the own panel
    // sits 48 above the bottom edge, the opponent's 48 below the top edge.
    const float up = isOwn ? 1 : -1; // vertical direction towards the centre of the screen
    SetAnchor((isOwn ? RectTransformAnchor::Bottom : RectTransformAnchor::Top) | RectTransformAnchor::Left);
    SetPosition(120, 48 * up);
    SetSize(240, 176);
    // The returned handle lets the caller adjust the image further or keep it, as is done for the
    // icons.
    const auto add = [&](const ImageLayout& layout, const std::array<std::int32_t, 4>& part) {
        LegacyUIRawImage image(GetTransform(), layout, uiCreator);
        image.SetImage(context.commonResource.GetZephCardCommon2Resource());
        image.SetUVPixel(part[0], part[1], part[2], part[3]);
        return image;
    };
    add({.type = Type::ClipRect, .size = {240, 176}, .color = engine::Color32(60, 60, 60, 255)}, {0, 0, 240, 176});
    // The first three icons are at x = -40, 0 and 40. They start with the unlit part, at y = 40 in
    // the texture, which ApplyVictoryCount also uses for turns not won.
    for (int i = 0; i < ZephCardBattleUtility::CountMax; ++i)
        _counterIcon.push_back(add({.type = Type::ClipRect,
                                    .anchor = inner,
                                    .position = {40.f * static_cast<float>(i - 1), -40 * up},
                                    .size = {40, 40}},
                                   {448, 40, 40, 40}));
    add({.type = Type::NinePatch, .position = {0, 24 * up}, .size = {178, 8}}, {488, 0, 24, 8})
        .SetNinePatchBorder(8, 0, 8, 0);
    CustomText& text = CustomTextExtension::Place(uiCreator.CreateClipRectText(), GetTransform(),
                                                  {.size = {200, 24},
                                                   .alignment = engine::TextAnchor::MiddleCenter,
                                                   .fontSize = 24,
                                                   .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    CustomTextExtension::SetPlain(text);
    text.SetText(name);
    // The scale depends on the width of the text, so the name must be set first.
    CustomTextExtension::FitScaleByTextWidth(text);
}

bool LegacyUIZephCardBattleVictoryCounter::SetVictoryCountWithNotApply(std::int32_t count) {
    // std::exchange stores the new count and returns the old one: going from 1 to 2 gives true,
    // from 2 to 2 false. A lower count is stored as well, but gives false.
    return count > std::exchange(_count, count);
}

void LegacyUIZephCardBattleVictoryCounter::ApplyVictoryCount() {
    // The loop is bounded by the number of icons, so a count above CountMax lights them all and
    // stays within the vector. With a count of 2, icons 0 and 1 get the lit part at y = 0.
    for (std::int32_t i = 0; i < ZephCardBattleUtility::CountMax; ++i)
        _counterIcon[static_cast<std::size_t>(i)].SetUVPixel(448, i < _count ? 0 : 40, 40, 40);
}

void LegacyUIZephCardBattleVictoryCounter::ClearVictoryCount() {
    _count = 0;
    ApplyVictoryCount();
}

// This is already true when the count equals CountMax.
bool LegacyUIZephCardBattleVictoryCounter::IsOverCountMax() const { return _count >= ZephCardBattleUtility::CountMax; }

} // namespace game
