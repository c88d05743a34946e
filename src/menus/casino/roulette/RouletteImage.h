#pragma once

#include "field/FieldContext.h"
#include "menus/casino/CasinoResourceCaches.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

namespace game {

// Creates an image from the casino's sprite sheet. `layout.part` is the image's area in the sheet, in pixels.
inline LegacyUIRawImage MakeRouletteImage(engine::Transform& parent, const FieldContext& context,
                                          const CasinoUIResourceCache& resources, const ImageLayout& layout) {
    LegacyUIRawImage image(parent, layout, *context.uiCreator);
    image.SetImage(resources.GetResource(CasinoUIResourceCache::Type::Casino));
    image.SetUVPixel(layout.part[0], layout.part[1], layout.part[2], layout.part[3]);
    return image;
}

} // namespace game
