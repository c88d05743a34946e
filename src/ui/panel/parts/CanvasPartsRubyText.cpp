/*
 * Forwards the text settings of a panel to a LegacyUIText, with tags and ruby text turned on. The
 * constructor applies the default font size through the setter of this class, so that
 * textCreatedScale is recorded as well. The widget holds the text, the colours and the name
 * callback, and this class keeps no copy of them.
 */
#include "ui/panel/parts/CanvasPartsRubyText.h"

#include "engine/canvas/RectTransform.h"
#include "ui/widgets/text/LegacyUIText.h"

namespace game {

CanvasPartsRubyText::CanvasPartsRubyText(UICanvas& layer, LegacyUIText& text)
    : ICanvasPartsText(layer, text.GetObject()), textComponent(text) {
    setFontSize(LegacyUIText::defaultFontSize);
    textComponent.SetTagEnabled(true);
    textComponent.SetRubyEnabled(true);
    // Adds no space between characters, and 22 between lines.
    setMargin(0, 22);
}

void CanvasPartsRubyText::setText(std::string_view text) { textComponent.SetText(text); }
void CanvasPartsRubyText::setOutLine(bool enabled) { textComponent.SetOutlineEnabled(enabled); }
void CanvasPartsRubyText::setOutLineColor(engine::Color color) { textComponent.SetOutlineColor(color); }
void CanvasPartsRubyText::setShadow(bool enabled) { textComponent.SetShadowEnabled(enabled); }
void CanvasPartsRubyText::setShadowColor(engine::Color color) { textComponent.SetShadowColor(color); }
void CanvasPartsRubyText::setShadowOffset(engine::Vector2 offset) { textComponent.SetShadowOffset(offset); }
void CanvasPartsRubyText::setColor(engine::Color color) { textComponent.SetColor(color); }
void CanvasPartsRubyText::setAlphaColor(float alpha) { setGraphicAlpha(textComponent, alpha); }
engine::Color CanvasPartsRubyText::getColor() const { return textComponent.GetColor(); }

void CanvasPartsRubyText::setFontSize(std::int32_t size) {
    textComponent.SetCharacterSize(size);
    // getTextWidth and getTextHeight multiply by this value, so a later setScale affects them only
    // after the font size is set again.
    textCreatedScale = GetScale().x;
}

void CanvasPartsRubyText::setAlignment(engine::TextAnchor alignment) { textComponent.SetAlignment(alignment); }

void CanvasPartsRubyText::setMargin(std::int32_t marginX, std::int32_t marginY) {
    textComponent.SetMargin(static_cast<float>(marginX), static_cast<float>(marginY));
}

void CanvasPartsRubyText::setNpcPcNameCallback(NpcPcNameCallback callback) {
    textComponent.npcPcNameCallback = std::move(callback);
}

} // namespace game
