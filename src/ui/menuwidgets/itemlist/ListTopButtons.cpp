/*
 * Adds a decorative band and a row of equally wide buttons at the top of a window. The window's
 * own button list holds the buttons, so their indices follow the order of the initializer list.
 */
#include "ui/menuwidgets/itemlist/ListTopButtons.h"

#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

namespace game {

void CreateListTopButtons(LegacyUIMenuWindow& window, std::initializer_list<ListTopButton> buttons,
                          const LegacyUICreator& uiCreator) {
    const LegacyUIRawImage band(window.GetTransform(),
                                {.type = LegacyUIRawImage::ImageType::NinePatch,
                                 .slot = UIPreset::GetCommonTexture(),
                                 .part = {512, 216, 104, 64},
                                 .border = {48, 0, 48, 0},
                                 .anchor = RectTransformAnchor::Top,
                                 .position = {0, -92},
                                 .size = {window.GetSize().x, 64}},
                                uiCreator); // the window owns the image
    // The buttons have to exist before the loop accesses them by index.
    window.CreateButtons(static_cast<std::int32_t>(buttons.size()));
    for (std::int32_t index = 0; const auto& [text, x] : buttons) {
        window.SetButton(index, LegacyUIMenuWindow::ButtonType::Normal, text);
        window.SetButtonSize(index, 152);
        // With the anchor at the top centre, x counts from the window's middle and the buttons lie
        // on the band.
        window.GetButton(index).SetAnchor(RectTransformAnchor::Top);
        window.GetButton(index).SetPosition(x, -91);
        ++index;
    }
}

} // namespace game
