/*
 * Declares a text part that reports the measured size of its text, independently of the area set
 * for it. Calls that only make sense for tagged text are accepted but have no effect, so that
 * callers can treat both kinds of text alike.
 */
#pragma once

#include "ui/panel/parts/ICanvasPartsText.h"

namespace game {

class CustomText;

// Shows plain text on a panel, without support for markup tags. Its anchor also determines its alignment.
class CanvasPartsText final : public ICanvasPartsText {
public:
    static constexpr UICanvas::PARTS_TYPE defaultType = UICanvas::TEXT;

    CanvasPartsText(UICanvas& layer, CustomText& text);

    void setText(std::string_view text) override;
    void setOutLine(bool enabled) override;
    void setOutLineColor(engine::Color color) override;
    void setShadow(bool enabled) override;
    void setShadowColor(engine::Color color) override;
    void setShadowOffset(engine::Vector2 offset) override;
    void setColor(engine::Color color) override;
    void setAlphaColor(float alpha) override;
    engine::Color getColor() const override;
    // Set the scale first, because this call records it for the conversion of sizes.
    void setFontSize(std::int32_t size) override;
    void setAreaSize(std::int32_t width, std::int32_t height) override;
    float getTextWidth() const override;
    float getTextHeight() const override;
    void setAnchor(UIAnchor::POSX posX, UIAnchor::POSY posY) override;
    // Holds until the next setAnchor call, which sets the alignment again.
    void setAlignment(engine::TextAnchor alignment) override;
    void setMargin(std::int32_t marginX, std::int32_t marginY) override; // sets the line spacing to marginY / 22 lines
    void setHorizonalWrapMode(engine::HorizontalWrap mode) override;
    // Ignored, because plain text has no name tags for the callback to fill in.
    void setNpcPcNameCallback(NpcPcNameCallback) override {}

private:
    CustomText& textComponent;
};

} // namespace game
