/*
 * Shows limit breaks as a row of up to four icons on a plate, each cut from the common texture as
 * reached, pending or open. The constructor builds the plate first and hangs the caption and the
 * icons on it, so placing the plate places them all. SetLimitBreak then chooses the look of each
 * icon from the counts, while SetColor has to tint every image separately.
 */
#include "ui/menuwidgets/smithing/LegacyUIBlackSmithLimitBreak.h"

#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIPreset.h"

namespace game {
namespace {

using MarkImage = LegacyUIRawImage::ImageType;

constexpr std::int32_t nextMark = 440, openMark = 464, reachedMark = 488; // x positions of the icons in the texture

// Every icon starts out as open. The icons are 24 wide but are placed 16 apart (10, 26, 42, 58),
// so the rectangles of neighbours overlap by 8.
LegacyUIRawImage CreateMark(engine::RectTransform& plate, float x, const LegacyUICreator& uiCreator) {
    return {plate,
            {.type = MarkImage::ClipRect,
             .slot = UIPreset::GetCommonTexture(),
             .part = {openMark, 288, 24, 24},
             .position = {x, 4},
             .size = {24, 24}},
            uiCreator};
}

} // namespace

LegacyUIBlackSmithLimitBreak::LegacyUIBlackSmithLimitBreak(engine::RectTransform& parent,
                                                           const LegacyUICreator& uiCreator)
    : _uiLimitBreakBaseImage(parent,
                             {.type = MarkImage::NinePatchClipRect,
                              .slot = UIPreset::GetCommonTexture(),
                              .part = {848, 328, 40, 32},
                              .border = {16, 0, 16, 0},
                              .anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                              .size = {170, 24}},
                             uiCreator),
      _uiLimitBreakTextImage(_uiLimitBreakBaseImage.GetRectTransform(),
                             {.type = MarkImage::ClipRect,
                              .slot = UIPreset::GetLocalizeTexture(),
                              .part = {512, 232, 80, 24},
                              .position = {-35, 4},
                              .size = {80, 24}},
                             uiCreator),
      _uiLimitBreakImage([&] {
          // The plate is declared before the icons in the class and is therefore already
          // constructed here. Moving the icons ahead of it in the class would break this.
          engine::RectTransform& plate = _uiLimitBreakBaseImage.GetRectTransform();
          return std::array{CreateMark(plate, 10, uiCreator), CreateMark(plate, 26, uiCreator),
                            CreateMark(plate, 42, uiCreator), CreateMark(plate, 58, uiCreator)};
      }()) {
    SetLimitBreak(0, 0);
}

void LegacyUIBlackSmithLimitBreak::SetLimitBreak(std::int32_t now, std::int32_t max, bool levelUp) {
    _uiLimitBreakBaseImage.SetActive(max > 0);
    for (std::int32_t i = 0; i < MaxLimitBreak; ++i) {
        LegacyUIRawImage& mark = _uiLimitBreakImage[static_cast<std::size_t>(i)];
        mark.SetActive(i < max);
        // With now = 2, max = 4 and levelUp set, icons 0 and 1 are reached, 2 is pending and 3 is
        // open. If now equals max, the pending look can only fall on a hidden icon or on none.
        mark.SetUVPixel(i < now ? reachedMark : levelUp && i == now ? nextMark : openMark, 288, 24, 24);
    }
}

void LegacyUIBlackSmithLimitBreak::SetColor(engine::Color baseColor) {
    _uiLimitBreakBaseImage.SetColor(baseColor);
    _uiLimitBreakTextImage.SetColor(baseColor);
    for (LegacyUIRawImage& mark : _uiLimitBreakImage)
        mark.SetColor(baseColor);
}

} // namespace game
