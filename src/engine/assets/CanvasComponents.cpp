/*
 * Turns the JSON fields of canvas components into component state. `AddCanvasComponents` registers
 * a reader under each component name, and the reader gets the component together with a
 * FieldReader for its fields. Properties behind getters and setters are copied to local variables,
 * offered to the FieldReader and then written back, so a field that the JSON omits keeps its
 * current value. Public members are read in place. `ReadGraphicFields` does the part that
 * RawImage, Image and Text share.
 */
#include "engine/assets/FieldReader.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/ScrollRect.h"
#include "engine/canvas/Shadow.h"
#include "engine/canvas/Text.h"
#include "engine/graphics/Material.h"
#include "engine/pointer/BoxCollider2D.h"

namespace engine {

void ReadFields(Sprite& sprite, FieldReader& read) {
    read("texture", sprite.texture);
    // The whole texture is the default rectangle: a texture of 64 by 32 pixels gives {0, 0, 64,
    // 32}. This has to stand between the two reads, because it needs the texture and must not
    // overwrite a "rect" from the JSON.
    if (sprite.texture)
        sprite.rect = {0, 0, static_cast<float>(sprite.texture->GetWidth()),
                       static_cast<float>(sprite.texture->GetHeight())};
    read("rect", sprite.rect);
    read("border", sprite.border);
}

namespace {

void ReadRectTransform(RectTransform& rect, FieldReader& read) {
    Vector2 anchorMin = rect.GetAnchorMin(), anchorMax = rect.GetAnchorMax(), pivot = rect.GetPivot();
    Vector2 position = rect.GetAnchoredPosition(), size = rect.GetSizeDelta();
    read("anchorMin", anchorMin);
    read("anchorMax", anchorMax);
    read("pivot", pivot);
    read("position", position);
    read("size", size);
    // Nothing is applied until all five fields have been read, so an error thrown by a read leaves
    // the transform as it was.
    rect.SetAnchors(anchorMin, anchorMax);
    rect.SetPivot(pivot);
    rect.SetSizeDelta(size);
    rect.SetAnchoredPosition(position);
}

void ReadCanvas(Canvas& canvas, FieldReader& read) {
    bool overrideSorting = canvas.IsOverridingSorting();
    std::int32_t sortingOrder = canvas.GetSortingOrder();
    read("sortingLayer", canvas.sortingLayer);
    read("overrideSorting", overrideSorting);
    read("sortingOrder", sortingOrder);
    canvas.SetOverrideSorting(overrideSorting);
    canvas.SetSortingOrder(sortingOrder);
}

void ReadRawImage(RawImage& image, FieldReader& read) {
    std::shared_ptr<const Texture> texture = image.GetTexture();
    Rect uv = image.GetUVRect();
    ReadGraphicFields(image, read);
    read("texture", texture);
    read("uv", uv);
    image.SetTexture(std::move(texture));
    image.SetUVRect(uv);
}

void ReadImage(Image& image, FieldReader& read) {
    Sprite sprite = image.GetSprite();
    ReadGraphicFields(image, read);
    read("sprite", sprite);
    image.SetSprite(sprite);
}

void ReadText(Text& text, FieldReader& read) { ReadTextFields(text, read); }

void ReadShadow(Shadow& shadow, FieldReader& read) {
    Color color = shadow.GetColor();
    Vector2 offset = shadow.GetOffset();
    read("color", color);
    read("offset", offset);
    shadow.SetColor(color);
    shadow.SetOffset(offset);
}

void ReadScrollRect(ScrollRect& scroll, FieldReader& read) {
    read("content", scroll.content);
    read("horizontal", scroll.horizontal);
    read("vertical", scroll.vertical);
    read("movement", scroll.movement);
    read("inertia", scroll.inertia);
    read("scrollSensitivity", scroll.scrollSensitivity);
}

void ReadCollider(BoxCollider2D& collider, FieldReader& read) {
    read("offset", collider.offset);
    read("size", collider.size);
}

} // namespace

// Applies color and material at once, before the calling reader gets to its own fields. If one of
// those throws, these two have already changed.
void ReadGraphicFields(Graphic& graphic, FieldReader& read) {
    Color color = graphic.GetColor();
    std::shared_ptr<const Material> material = graphic.GetMaterial();
    read("color", color);
    read("material", material);
    graphic.SetColor(color);
    graphic.SetMaterial(std::move(material));
}

void ReadTextFields(Text& text, FieldReader& read) {
    // The settings are collected in one copy, so that the text gets related values such as
    // `minSize` and `maxSize` in a single call.
    TextSettings settings = text.GetSettings();
    std::string content = text.GetText();
    ReadGraphicFields(text, read);
    read("text", content);
    read("fontSize", settings.fontSize);
    read("fontStyle", settings.fontStyle);
    read("lineSpacing", settings.lineSpacing);
    read("richText", settings.richText);
    read("anchor", settings.anchor);
    read("horizontal", settings.horizontal);
    read("vertical", settings.vertical);
    read("bestFit", settings.bestFit);
    read("minSize", settings.minSize);
    read("maxSize", settings.maxSize);
    text.SetText(content);
    text.SetSettings(settings);
}

void TemplateComponents::AddCanvasComponents() {
    AddTransform("rect", &ReadRectTransform);
    Add("Canvas", &ReadCanvas);
    // A mask has no fields to read. Its type is spelled out because it can't be deduced from a
    // lambda, as it is from the function pointers.
    Add<RectMask>("RectMask", [](RectMask&, FieldReader&) {});
    Add("RawImage", &ReadRawImage);
    Add("Image", &ReadImage);
    Add("Text", &ReadText);
    Add("Shadow", &ReadShadow);
    Add("ScrollRect", &ReadScrollRect);
    Add("BoxCollider2D", &ReadCollider);
}

} // namespace engine
