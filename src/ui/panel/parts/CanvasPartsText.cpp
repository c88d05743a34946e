/*
 * Forwards the text settings of a panel to a CustomText, and converts between its sizes and those
 * of the scaled part. Setting the font size records the horizontal scale in textCreatedScale. Area
 * sizes are divided by it and measured text sizes are multiplied by it, so callers use scaled
 * sizes in both directions. Setting the anchor also sets the alignment, but not the reverse.
 */
#include "ui/panel/parts/CanvasPartsText.h"

#include "engine/canvas/RectTransform.h"
#include "ui/widgets/text/CustomText.h"

namespace game {

CanvasPartsText::CanvasPartsText(UICanvas& layer, CustomText& text)
    : ICanvasPartsText(layer, text.GetObject()), textComponent(text) {
    setFontSize(CustomText::baseFontSize);
    // Sets the pivot and the alignment together, so the text starts out centred.
    setAnchor(UIAnchor::POSX::CENTER, UIAnchor::POSY::CENTER);
}

void CanvasPartsText::setText(std::string_view text) { textComponent.SetText(text); }
void CanvasPartsText::setOutLine(bool enabled) { textComponent.SetOutlineEnabled(enabled); }
void CanvasPartsText::setOutLineColor(engine::Color color) { textComponent.SetOutlineColor(color); }
void CanvasPartsText::setShadow(bool enabled) { textComponent.SetShadowEnabled(enabled); }
void CanvasPartsText::setShadowColor(engine::Color color) { textComponent.SetShadowColor(color); }
void CanvasPartsText::setShadowOffset(engine::Vector2 offset) { textComponent.SetShadowOffset(offset); }
void CanvasPartsText::setColor(engine::Color color) { textComponent.SetColor(color); }
void CanvasPartsText::setAlphaColor(float alpha) { setGraphicAlpha(textComponent, alpha); }
engine::Color CanvasPartsText::getColor() const { return textComponent.GetColor(); }

void CanvasPartsText::setFontSize(std::int32_t size) {
    textComponent.SetFontSize(size);
    textCreatedScale = GetScale().x;
}

void CanvasPartsText::setAreaSize(std::int32_t width, std::int32_t height) {
    // At a scale of 2, a width of 300 becomes 150. A fraction is dropped.
    setSize(static_cast<std::int32_t>(static_cast<float>(width) / textCreatedScale),
            static_cast<std::int32_t>(static_cast<float>(height) / textCreatedScale));
}

// Measures the current text instead of the area, so set the text and the font size first.
float CanvasPartsText::getTextWidth() const { return textComponent.GetPreferredWidthForCustom() * textCreatedScale; }
float CanvasPartsText::getTextHeight() const { return textComponent.GetPreferredHeightForCustom() * textCreatedScale; }

void CanvasPartsText::setAnchor(UIAnchor::POSX posX, UIAnchor::POSY posY) {
    CanvasPartsBase::setAnchor(posX, posY);
    // The alignments are numbered in rows of three: a posY of 1 and a posX of 2 give 5. This
    // replaces an earlier alignment, so call setAlignment afterwards if it should differ from the
    // anchor.
    setAlignment(static_cast<engine::TextAnchor>(3 * static_cast<int>(posY) + static_cast<int>(posX)));
}

void CanvasPartsText::setAlignment(engine::TextAnchor alignment) { textComponent.SetAlignment(alignment); }

void CanvasPartsText::setMargin(std::int32_t /*marginX*/, std::int32_t marginY) {
    textComponent.SetLineSpacing(static_cast<float>(marginY / CustomText::baseFontSize));
}

void CanvasPartsText::setHorizonalWrapMode(engine::HorizontalWrap mode) {
    // Changes a copy of the current settings, so that the others are kept.
    engine::TextSettings settings = textComponent.GetSettings();
    settings.horizontal = mode;
    textComponent.SetSettings(settings);
}

} // namespace game
