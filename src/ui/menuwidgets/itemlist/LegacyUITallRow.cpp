/*
 * Describes the images of rows that are 140 high, as layouts from which the caller creates the
 * images. Plate and selection frame differ only in their texture column, so a frame of the same
 * width covers its plate exactly.
 */
#include "ui/menuwidgets/itemlist/LegacyUITallRow.h"

#include "ui/panel/UIPreset.h"

namespace game {
namespace {

ImageLayout GetTallRowPart(std::int32_t x, float width) {
    return {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
            .slot = UIPreset::GetCommonTexture(),
            .part = {x, 88, 56, 56},
            .border = {24, 24, 24, 24},
            .size = {width, 140}};
}

} // namespace

ImageLayout LegacyUITallRow::GetPlate(float width) { return GetTallRowPart(512, width); }
ImageLayout LegacyUITallRow::GetSelectedFrame(float width) { return GetTallRowPart(736, width); }

ImageLayout LegacyUITallRow::GetLine(float x, float width) {
    return {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
            .slot = UIPreset::GetCommonTexture(),
            .part = {536, 496, 24, 8},
            .border = {8, 0, 8, 0},
            .position = {x, 17},
            .size = {width, 8}};
}

} // namespace game
