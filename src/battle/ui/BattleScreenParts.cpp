/*
 * Builds images and effects for the battle screen, with images cut from shared textures. An image
 * gets its texture, rectangle and size on creation, and SetPart() can exchange the rectangle
 * later.
 */
#include "battle/ui/BattleScreenParts.h"

#include "core/asset/IResource.h"
#include "engine/scene/Template.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/wrap/UIWrapEffect.h"
#include "ui/panel/wrap/UIWrapImage.h"

namespace game {

std::shared_ptr<UIWrapImage> BattleScreenParts::CreateImage(UICanvas& canvas, const SheetPart& part, std::int32_t width,
                                                            std::int32_t height) {
    // One border is enough: with only `left` = 8, the image is a nine-patch whose other borders
    // are 0. This is decided first because the constructor takes the kind.
    const bool isStretched = part.left > 0 || part.top > 0 || part.right > 0 || part.bottom > 0;
    auto image = std::make_shared<UIWrapImage>(canvas, isStretched ? UICanvas::NINE_PATCH : UICanvas::IMAGE);
    image->setImage(UIResource::getResource(part.sheet));
    SetPart(*image, part);
    if (isStretched)
        image->setNinePatchBorder(part.left, part.top, part.right, part.bottom);
    image->setSize(width, height);
    return image;
}

// The sheet, borders and size of the image stay as they are, so `part` must come from the same
// sheet.
void BattleScreenParts::SetPart(UIWrapImage& image, const SheetPart& part) {
    image.setUVPixel(part.x, part.y, part.width, part.height);
}

std::shared_ptr<UIWrapEffect> BattleScreenParts::CreateEffect(UICanvas& canvas,
                                                              const std::shared_ptr<IResource>& resource) {
    auto effect = std::make_shared<UIWrapEffect>(canvas);
    if (resource)
        effect->setPrefab(std::dynamic_pointer_cast<const engine::Template>(resource->GetResource()));
    return effect;
}

} // namespace game
