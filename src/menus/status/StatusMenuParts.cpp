/*
 * Builds the menu's images, dark panels, buttons and texts, and attaches each to the parent it is
 * given. All shapes are cut from one shared texture, and SetPart is the single place that selects
 * the area and its stretch border, for plain images as well as for the base image of a button.
 * Images and buttons are returned by value; a text is returned as a reference.
 */
#include "menus/status/StatusMenuParts.h"

#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"

namespace game {

LegacyUIRawImage StatusMenuParts::CreateImage(ImageType type, engine::RectTransform& parent, const Part& part,
                                              const LegacyUICreator& uiCreator) {
    LegacyUIRawImage image(type, uiCreator);
    image.SetParent(parent);
    image.SetImage(UIResource::getResource(UIResource::IMPROVE_COMMON));
    SetPart(image, part);
    return image;
}

// The same border applies to all four sides. Button, for example, is 44 pixels wide with a border
// of 21, so a strip of 44 - 2 * 21 = 2 pixels remains between the edges.
void StatusMenuParts::SetPart(LegacyUIRawImage& image, const Part& part) {
    image.SetUVPixel(part.x, part.y, part.width, part.height);
    image.SetNinePatchBorder(part.border, part.border, part.border, part.border);
}

LegacyUIRawImage StatusMenuParts::CreatePanel(engine::RectTransform& parent, const LegacyUICreator& uiCreator) {
    LegacyUIRawImage panel = CreateImage(ImageType::NinePatch, parent, Panel, uiCreator);
    panel.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
    panel.SetAlphaColor(UIGlobal::ALPHA_75);
    return panel;
}

// The touch area is set apart from the visible size, so it can be larger than the drawn button.
LegacyUIRawImageButton StatusMenuParts::CreateButton(engine::RectTransform& parent, const ButtonLayout& layout,
                                                     const LegacyUICreator& uiCreator) {
    LegacyUIRawImageButton button(uiCreator);
    button.SetParent(parent);
    button.SetAnchor(layout.anchor);
    button.baseImage.SetImage(UIResource::getResource(UIResource::IMPROVE_COMMON));
    SetPart(button.baseImage, layout.part);
    button.SetSize(layout.size.x, layout.size.y);
    button.SetColliderSize(layout.touch.x, layout.touch.y);
    button.SetPosition(layout.position.x, layout.position.y);
    button.SetBaseColor(layout.color);
    button.SetText(layout.text);
    button.SetFontSize(layout.fontSize);
    button.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    return button;
}

CustomText& StatusMenuParts::CreateText(engine::RectTransform& parent, LabelLayout layout,
                                        const LegacyUICreator& uiCreator, bool isClipped) {
    // Takes the alignment as an index into a grid of three columns, and derives the pivot from it,
    // replacing the pivot in the caller's layout. Value 5 gives column 2 and row 1, thus the pivot
    // (1, 0.5): the position is then the middle of the right edge.
    const int column = static_cast<int>(layout.alignment) % 3, row = static_cast<int>(layout.alignment) / 3;
    layout.pivot = {static_cast<float>(column) / 2, 1 - static_cast<float>(row) / 2};
    CustomText& text =
        CustomTextExtension::Place(isClipped ? uiCreator.CreateClipRectText() : uiCreator.CreateText(), parent, layout);
    // A height of zero or less stands for the default of 22.
    text.GetRectTransform().SetSizeDelta({layout.size.x, layout.size.y > 0 ? layout.size.y : 22});
    return text;
}

} // namespace game
