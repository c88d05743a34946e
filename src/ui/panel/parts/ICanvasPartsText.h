#pragma once

#include "ui/panel/parts/CanvasPartsBase.h"

#include <functional>
#include <string>
#include <string_view>

namespace engine {
enum class HorizontalWrap;
enum class TextAnchor;
} // namespace engine

namespace game {

using NpcPcNameCallback = std::function<std::string()>; // returns the text for the tag <name=npcpc>

// A text on a panel: plain (CanvasPartsText), or with tags and ruby text (CanvasPartsRubyText).
class ICanvasPartsText : public CanvasPartsBase {
public:
    virtual void setText(std::string_view text) = 0;
    virtual void setOutLine(bool enabled) = 0;
    virtual void setOutLineColor(engine::Color color) = 0;
    virtual void setShadow(bool enabled) = 0;
    virtual void setShadowColor(engine::Color color) = 0;
    virtual void setShadowOffset(engine::Vector2 offset) = 0;
    virtual engine::Color getColor() const = 0;
    virtual void setFontSize(std::int32_t size) = 0;
    virtual void setAreaSize(std::int32_t width, std::int32_t height) = 0;
    // Aligns the text to a corner, an edge or the centre of an area.
    void setPositionInRectArea(std::int32_t centerX, std::int32_t centerY, std::int32_t areaWidth,
                               std::int32_t areaHeight, UIAnchor::POSX posX, UIAnchor::POSY posY);
    virtual float getTextWidth() const = 0;
    virtual float getTextHeight() const = 0;
    virtual void setAlignment(engine::TextAnchor alignment) = 0;
    virtual void setMargin(std::int32_t marginX, std::int32_t marginY) = 0;
    virtual void setHorizonalWrapMode(engine::HorizontalWrap mode) = 0;
    virtual void setNpcPcNameCallback(NpcPcNameCallback callback) = 0;

    using CanvasPartsBase::setScale;
    void setScale(float scaleX, float scaleY) override {
        CanvasPartsBase::setScale(textCreatedScale * scaleX, textCreatedScale * scaleY);
    }

protected:
    using CanvasPartsBase::CanvasPartsBase;

    float textCreatedScale = 1; // scale that results from the font size; setScale multiplies it
};

} // namespace game
