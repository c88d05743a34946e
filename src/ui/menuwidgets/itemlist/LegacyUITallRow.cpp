#include "ui/menuwidgets/itemlist/LegacyUITallRow.h"

#include "ui/panel/UIPreset.h"

namespace game {
namespace {

ImageLayout GetTallRowPart(std::int32_t x) {
    return {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
            .slot = UIPreset::GetCommonTexture(),
            .part = {x, 88, 56, 56},
            .border = {24, 24, 24, 24},
            .size = {512, 140}};
}

} // namespace

ImageLayout LegacyUITallRow::GetPlate() { return GetTallRowPart(512); }
ImageLayout LegacyUITallRow::GetSelectedFrame() { return GetTallRowPart(736); }

ImageLayout LegacyUITallRow::GetLine() {
    return {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
            .slot = UIPreset::GetCommonTexture(),
            .part = {536, 496, 24, 8},
            .border = {8, 0, 8, 0},
            .position = {48, 17},
            .size = {392, 8}};
}

} // namespace game
