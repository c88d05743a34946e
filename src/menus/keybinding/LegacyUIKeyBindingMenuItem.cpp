/*
 * Shows one row of the key binding list, which is either an action with its key in a box on the
 * right or a heading with a line. The constructor creates the images and texts once, and SetData
 * then only refills, moves, shows or hides them, so the same row object can display different data
 * as the list scrolls. The box doubles as the cursor and as the clickable area, which is why
 * hiding it on a heading also takes both of these away.
 */
#include "menus/keybinding/LegacyUIKeyBindingMenuItem.h"

#include "core/text/CharCode.h"
#include "data/player/KeyConfig.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/TextGenerator.h"
#include "menus/keybinding/UIKeyBindingMenuItemDataList.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

constexpr engine::Color kKeyBoxColor = engine::Color32(94, 94, 94, 255);

} // namespace

LegacyUIKeyBindingMenuItem::LegacyUIKeyBindingMenuItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(LegacyUIRawImage::ImageType::NinePatchClipRect, uiCreator),
      _lineImage(LegacyUIRawImage::ImageType::ClipRect, uiCreator),
      _buttonHintImage(LegacyUIRawImage::ImageType::ClipRect, uiCreator) {
    using engine::Color32, engine::TextAnchor;
    // The box, the keycap and the key's name share this anchor and the position (-70, 0), so that
    // they lie on top of one another. Move them together.
    constexpr auto right = RectTransformAnchor::Right;
    SetSize(Width, Height);
    _baseImage.SetParent(*rectTransform);
    _baseImage.SetPart(UIResource::IMPROVE_COMMON, 424, 282, 20, 20);
    _baseImage.SetNinePatchBorder(9, 9, 9, 9);
    _baseImage.SetColor(kKeyBoxColor);
    _baseImage.SetAnchor(right);
    _baseImage.SetSize(136, 48);
    _baseImage.SetPosition(-70, 0);
    _lineImage.SetParent(*rectTransform);
    _lineImage.SetSize(488, 4);
    _lineImage.SetPosition(0, -14);
    _buttonHintImage.SetParent(*rectTransform);
    _buttonHintImage.SetColor(Color32(225, 225, 225, 255));
    _buttonHintImage.SetAnchor(right);
    _buttonHintImage.SetPosition(-70, 0);
    _nameText = &CustomTextExtension::Place(
        uiCreator.CreateClipRectText(), *rectTransform,
        {.size = {264, 22}, .alignment = TextAnchor::MiddleLeft, .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    _buttonHintNameText = &CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                                      {.anchor = right,
                                                       .position = {-70, 0},
                                                       .size = {0, 22},
                                                       .alignment = TextAnchor::MiddleCenter,
                                                       .fontSize = 18,
                                                       .color = UIGlobal::NORMAL_TEXT_COLOR_BLACK});
}

// Has to set everything that differs between an action and a heading, because the row may have
// shown the other kind before. The title of a heading starts 22 units further left (-106 instead
// of -84), which indents the actions below it.
void LegacyUIKeyBindingMenuItem::SetData(const UIKeyBindingMenuItemData& data) {
    _nameText->SetText(data.title);
    _nameText->GetRectTransform().SetAnchoredPosition({data.headerMode ? -106.f : -84.f, 0});
    _lineImage.SetActive(data.headerMode);
    _baseImage.SetActive(!data.headerMode);
    SetButtonHint(data.keyCode);
}

// The cursor is just another color of the box, so it can't be seen on a heading, whose box is
// inactive.
void LegacyUIKeyBindingMenuItem::SetSelectCursor(bool show) {
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR_NO_TEXTURE : kKeyBoxColor);
}

bool LegacyUIKeyBindingMenuItem::ContainsKey(const engine::PointerEvent& event) const {
    // The box keeps its rectangle while it's hidden, so without the check for activity a click on
    // the right side of a heading would count as a click on a key.
    return _baseImage.IsActive() &&
           _baseImage.GetRectTransform().ContainsScreenPoint(event.position, event.pressHit.camera.Get());
}

// Shows the key as a keycap, as wide as its name.
void LegacyUIKeyBindingMenuItem::SetButtonHint(engine::KeyCode keyCode) {
    const bool hasKey = keyCode != engine::KeyCode::None;
    _buttonHintImage.SetActive(hasKey);
    _buttonHintNameText->GetObject().SetActive(hasKey);
    // The old name and size can stay, since both objects are hidden and are filled again before
    // the next key is shown.
    if (!hasKey)
        return;
    const std::string name = KeyConfig::GetKeyCodeName(keyCode);
    constexpr std::int32_t letterWidth = 9;
    // Allows 9 units per byte of the name, but at least two letters, plus 4 units of padding. A
    // name of one byte gives max(9, 18) + 4 = 22, one of five bytes gives 45 + 4 = 49.
    _buttonHintImage.SetSize(
        static_cast<float>(std::max(CharCode::GetStringLengthByte(name) * letterWidth, 2 * letterWidth) + 4), 20);
    _buttonHintNameText->SetText(name);
}

} // namespace game
