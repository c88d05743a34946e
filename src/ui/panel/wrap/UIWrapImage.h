#pragma once

#include "ui/panel/UIBase.h"
#include "ui/panel/parts/CanvasPartsImage.h"

#include <cstdint>
#include <memory>
#include <string>

namespace game {

class IResource;
struct UIImageData;

// Base class of elements that show an image. Except for the functions for numbers, all functions can be called before
// instantiation.
class UIWrapImageBase : public UIBase {
public:
    using AssetPtr = std::shared_ptr<const engine::Asset>;

    // `type` must be IMAGE, NINE_PATCH or NUMBER.
    explicit UIWrapImageBase(UICanvas& canvas, UICanvas::PARTS_TYPE type = UICanvas::IMAGE)
        : UIBase(canvas), partsType(type) {}

    void setImage(const AssetPtr& texture);
    void setImageAndAlpha(const AssetPtr& texture, const AssetPtr& alphaTexture);
    void setImageFromImageData(const UIImageData& data);
    // Sets the visible region of the texture, in pixels from the upper left. The region is kept when the texture
    // changes.
    void setUVPixel(std::int32_t newX, std::int32_t newY, std::int32_t newWidth, std::int32_t newHeight);
    void setNinePatchBorder(float left, float top, float right, float bottom);
    void setColor(engine::Color newColor) override; // doesn't change the children
    void setAlphaColor(float alpha) override;
    engine::Color getColor() const { return color; }
    void setRotation(float angleX, float angleY, float angleZ); // in degrees
    void setFlip(bool side, bool vertical);
    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void setAnimationOffsetPosition(std::int32_t offsetX, std::int32_t offsetY) override;
    void setSize(std::int32_t newWidth, std::int32_t newHeight) override; // 0 x 0: the size of the part's template
    void setFullScreen();
    // Whether to hide the element until it has a texture. Call this before instantiation.
    void setHideBeforeLoading(bool hide) { hideBeforeLoadingFlag = hide; }
    void changeImageEnabled(bool enabled);

    // Functions to call after instantiation.
    void setNinePatchFillCenter(bool fill);
    void setNumberBaseUV(engine::Vector2 uv);
    void setNumberBaseSize(engine::Vector2 size);
    void setNumberValue(std::int32_t value);
    void setNumberDigit(std::int32_t digit);
    void setNumberZeroPadding(bool zeroPadding);
    void setNumberAnchor(NumberRawImageAnchor anchor);

    std::int32_t getImageDataWidth() const { return objImage ? objImage->getTextureDataWidth() : 0; }
    std::int32_t getImageDataHeight() const { return objImage ? objImage->getTextureDataHeight() : 0; }
    std::int32_t getUVWidth() const { return uvWidth; }
    std::int32_t getUVHeight() const { return uvHeight; }
    CanvasPartsImage* getMainObj() const { return objImage.Get(); } // null before instantiation
    bool isReady() const { return tex2d != nullptr; }

protected:
    void createObjects() override;

private:
    void showTexture();
    void flip() { setScale(normalScaleX, normalScaleY, false); }
    void applyRotation();

    engine::Ref<CanvasPartsImage> objImage;
    AssetPtr tex2d;
    bool useUvFlag = false;
    std::int32_t uvX = 0, uvY = 0, uvWidth = 0, uvHeight = 0;
    bool colorChangedFlag = false;
    bool ninePatchFlag = false;
    float ninePatchLeft = 0, ninePatchTop = 0, ninePatchRight = 0, ninePatchBottom = 0;
    UICanvas::PARTS_TYPE partsType;
    bool hideBeforeLoadingFlag = false;
    float rotateX = 0, rotateY = 0, rotateZ = 0;
};

class UIWrapImage : public UIWrapImageBase {
public:
    using UIWrapImageBase::UIWrapImageBase;

    // Shows the texture as soon as the resource is loaded.
    void setImageResource(std::shared_ptr<IResource> resource) { loadingResource = std::move(resource); }

protected:
    void updateNormal() override;

private:
    std::shared_ptr<IResource> loadingResource;
};

// An image whose transparency comes from a second texture.
class UIWrapAlphaSplitImage : public UIWrapImageBase {
public:
    using UIWrapImageBase::UIWrapImageBase;

    // `alphaName` is the name of the second texture in the resource. If it doesn't exist, `commonAlpha` is used.
    void setImageResourceAndAlpha(std::shared_ptr<IResource> resource, std::string alphaName, AssetPtr commonAlpha);

protected:
    void updateNormal() override;

private:
    std::shared_ptr<IResource> imageRes;
    std::string alphaImageName;
    AssetPtr commonAlphaImage;
};

} // namespace game
