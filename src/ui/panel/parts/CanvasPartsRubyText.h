/*
 * Declares a text part that reports the size of its rectangle, not the extent of the characters in
 * it. The size passed to setAreaSize therefore determines what getTextWidth and getTextHeight
 * return, multiplied by the horizontal scale at the last setFontSize call.
 */
#pragma once

#include "ui/panel/parts/ICanvasPartsText.h"

namespace game {

class LegacyUIText;

// A text with tags for colours, names and ruby text.
class CanvasPartsRubyText final : public ICanvasPartsText {
public:
    static constexpr UICanvas::PARTS_TYPE defaultType = UICanvas::RUBY_TEXT;

    CanvasPartsRubyText(UICanvas& layer, LegacyUIText& text);

    void setText(std::string_view text) override;
    void setOutLine(bool enabled) override;
    void setOutLineColor(engine::Color color) override;
    void setShadow(bool enabled) override;
    void setShadowColor(engine::Color color) override;
    void setShadowOffset(engine::Vector2 offset) override;
    void setColor(engine::Color color) override;
    void setAlphaColor(float alpha) override;
    engine::Color getColor() const override;
    void setFontSize(std::int32_t size) override;
    void setAreaSize(std::int32_t width, std::int32_t height) override { setSize(width, height); }
    // An area 300 wide gives 600 if the font size was set at a scale of 2.
    float getTextWidth() const override { return getWidthF() * textCreatedScale; } // width of the text area
    float getTextHeight() const override { return getHeightF() * textCreatedScale; }
    void setAlignment(engine::TextAnchor alignment) override;
    void setMargin(std::int32_t marginX, std::int32_t marginY) override; // sets the space between characters and lines
    // Does nothing, so a caller can't change the wrapping of this type through the common
    // interface.
    void setHorizonalWrapMode(engine::HorizontalWrap) override {}
    void setNpcPcNameCallback(NpcPcNameCallback callback) override;

private:
    LegacyUIText& textComponent;
};

} // namespace game
