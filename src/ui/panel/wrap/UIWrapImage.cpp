/*
 * Shows a texture through a canvas part that doesn't exist until createObjects runs. Most setters
 * store their value and also forward it if the part is there; createObjects then replays the
 * stored values on the new part. The two subclasses poll a loading resource in updateNormal and
 * hand its texture to the base class once, when it is ready.
 */
#include "ui/panel/wrap/UIWrapImage.h"

#include "core/asset/IResource.h"
#include "engine/math/Matrix.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/wrap/UIImageData.h"

#include <utility>

namespace game {

void UIWrapImageBase::createObjects() {
    objImage = addParts<CanvasPartsImage>(partsType);
    // Without this, the part would be visible with no texture until showTexture runs for the first
    // time.
    if (hideBeforeLoadingFlag && !tex2d)
        objImage->setEnabled(false);
    if (tex2d)
        objImage->setImage(tex2d);
    // A size set earlier wins if either dimension isn't zero, so 100 x 0 is sent as it is. At 0 x
    // 0 the element takes over the size that the part has by itself.
    if (width != 0 || height != 0)
        objImage->setSize(width, height);
    else
        setSize(objImage->getWidth(), objImage->getHeight());
    objImage->setPosition(x, y);
    if (useUvFlag)
        objImage->setUVPixel(uvX, uvY, uvWidth, uvHeight);
    // Without an earlier setColor, the part keeps its own colour instead of getting the default of
    // this class.
    if (colorChangedFlag)
        objImage->setColor(color);
    applyRotation();
    // flip sends the normal scale through setScale again. That is needed here because a flip
    // requested before now had no part to act on.
    if (flipSideFlag || flipVirticalFlag)
        flip();
    if (ninePatchFlag)
        objImage->setNinePatchBorder(ninePatchLeft, ninePatchTop, ninePatchRight, ninePatchBottom);
}

void UIWrapImageBase::setImage(const AssetPtr& texture) {
    // Stored before the check for the part, so that createObjects can find it, and before
    // showTexture, which decides the visibility from it.
    tex2d = texture;
    if (!objImage)
        return;
    objImage->setImage(texture);
    showTexture();
}

void UIWrapImageBase::setImageAndAlpha(const AssetPtr& texture, const AssetPtr& alphaTexture) {
    tex2d = texture;
    if (!objImage)
        return;
    objImage->setImageAndAlpha(texture, alphaTexture);
    showTexture();
}

void UIWrapImageBase::showTexture() {
    // Setting a null texture hides the part again, and setting a real one shows it, even after
    // changeImageEnabled(false).
    if (hideBeforeLoadingFlag)
        objImage->setEnabled(tex2d != nullptr);
    // The region is measured in pixels of the texture, so it is sent again for each new texture.
    if (useUvFlag)
        objImage->setUVPixel(uvX, uvY, uvWidth, uvHeight);
}

void UIWrapImageBase::setImageFromImageData(const UIImageData& data) {
    setImage(data.textureObject);
    // Data without a region changes just the texture. The size and a region set earlier stay in
    // force.
    if (!data.isUsingUV())
        return;
    setUVPixel(data.uvX, data.uvY, data.uvWidth, data.uvHeight);
    setSize(data.getWidth(), data.getHeight());
}

void UIWrapImageBase::setUVPixel(std::int32_t newX, std::int32_t newY, std::int32_t newWidth, std::int32_t newHeight) {
    // Stays true from here on, which makes showTexture and createObjects apply the region.
    useUvFlag = true;
    uvX = newX;
    uvY = newY;
    uvWidth = newWidth;
    uvHeight = newHeight;
    if (objImage)
        objImage->setUVPixel(uvX, uvY, uvWidth, uvHeight);
}

void UIWrapImageBase::setNinePatchBorder(float left, float top, float right, float bottom) {
    ninePatchFlag = true;
    ninePatchLeft = left;
    ninePatchTop = top;
    ninePatchRight = right;
    ninePatchBottom = bottom;
    if (objImage)
        objImage->setNinePatchBorder(left, top, right, bottom);
}

void UIWrapImageBase::setColor(engine::Color newColor) {
    color = newColor;
    colorChangedFlag = true;
    if (objImage)
        objImage->setColor(color);
}

// Goes through setColor with the stored red, green and blue, so the alpha also counts as a changed
// colour and survives until createObjects.
void UIWrapImageBase::setAlphaColor(float alpha) { setColor({color.r, color.g, color.b, alpha}); }

void UIWrapImageBase::setRotation(float angleX, float angleY, float angleZ) {
    rotateX = angleX;
    rotateY = angleY;
    rotateZ = angleZ;
    applyRotation();
}

void UIWrapImageBase::applyRotation() {
    if (objImage)
        objImage->SetRotation(engine::Quaternion::Euler({rotateX, rotateY, rotateZ}));
}

void UIWrapImageBase::setFlip(bool side, bool vertical) {
    flipSideFlag = side;
    flipVirticalFlag = vertical;
    flip();
}

void UIWrapImageBase::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    if (objImage)
        objImage->setPosition(x, y);
}

void UIWrapImageBase::setAnimationOffsetPosition(std::int32_t offsetX, std::int32_t offsetY) {
    UIBase::setAnimationOffsetPosition(offsetX, offsetY);
    // The offset is added for the part alone: with x = 100 and an offset of 20, the part goes to
    // 120. A later setPosition puts the part at the plain position until the next offset arrives.
    if (objImage)
        objImage->setPosition(x + offsetX, y + offsetY);
}

void UIWrapImageBase::setSize(std::int32_t newWidth, std::int32_t newHeight) {
    UIBase::setSize(newWidth, newHeight);
    if (objImage)
        objImage->setSize(width, height);
}

void UIWrapImageBase::setFullScreen() {
    // Reads the screen at the moment of the call, so the image needs another call to follow a
    // later change of the screen size.
    setSize(UIGlobal::uiScreen->getWidth(), UIGlobal::uiScreen->getHeight());
    setPosition(UIGlobal::uiScreen->getCenterX(), UIGlobal::uiScreen->getCenterY());
}

void UIWrapImageBase::changeImageEnabled(bool enabled) {
    if (objImage)
        objImage->setEnabled(enabled);
}
void UIWrapImageBase::setNinePatchFillCenter(bool fill) {
    if (objImage)
        objImage->setNinePatchFillCenter(fill);
}
void UIWrapImageBase::setNumberBaseUV(engine::Vector2 uv) {
    if (objImage)
        objImage->setNumberBaseUV(uv);
}
void UIWrapImageBase::setNumberBaseSize(engine::Vector2 size) {
    if (objImage)
        objImage->setNumberBaseSize(size);
}
void UIWrapImageBase::setNumberValue(std::int32_t value) {
    if (objImage)
        objImage->setNumberValue(value);
}
void UIWrapImageBase::setNumberDigit(std::int32_t digit) {
    if (objImage)
        objImage->setNumberDigit(digit);
}
void UIWrapImageBase::setNumberZeroPadding(bool zeroPadding) {
    if (objImage)
        objImage->setNumberZeroPadding(zeroPadding);
}
void UIWrapImageBase::setNumberAnchor(NumberRawImageAnchor anchor) {
    if (objImage)
        objImage->setNumberAnchor(anchor);
}

void UIWrapImage::updateNormal() {
    // The exchange empties loadingResource, so the texture is set once and not in each frame. The
    // temporary keeps the resource alive until setImage returns. A resource that isn't ready is
    // checked again in the next update.
    if (loadingResource && loadingResource->IsReady())
        setImage(std::exchange(loadingResource, nullptr)->GetResource());
}

void UIWrapAlphaSplitImage::setImageResourceAndAlpha(std::shared_ptr<IResource> resource, std::string alphaName,
                                                     AssetPtr commonAlpha) {
    imageRes = std::move(resource);
    alphaImageName = std::move(alphaName);
    commonAlphaImage = std::move(commonAlpha);
}

void UIWrapAlphaSplitImage::updateNormal() {
    if (!imageRes || !imageRes->IsReady())
        return;
    // Clears the member so that this runs once per resource, while the local pointer keeps the
    // resource alive for both lookups below.
    const std::shared_ptr<IResource> resource = std::exchange(imageRes, nullptr);
    AssetPtr alpha = resource->GetResourceByName(alphaImageName);
    if (!alpha)
        alpha = commonAlphaImage;
    setImageAndAlpha(resource->GetResource(), alpha);
    // The fallback belongs to this one request; the next call of setImageResourceAndAlpha has to
    // supply it again.
    commonAlphaImage.reset();
}

} // namespace game
