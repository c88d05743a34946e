#include "ui/textinput/keyboard/LegacyUIInputViewButton.h"

#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "ui/widgets/image/LegacyUIImage.h"
#include "ui/widgets/text/CustomText.h"

namespace game {
namespace {

using KeyType = LegacyUIInputViewButtonType;

constexpr float keyFaceHeight = 70, plainFaceWidth = 24, iconFaceWidth = 66;

// Returns the position of a key's image in the texture. The image for the pressed state is directly below it.
engine::Vector2 GetFacePlace(KeyType type) {
    switch (type) {
        case KeyType::Normal:
            return {0, 0};
        case KeyType::Send:
            return {48, 0};
        case KeyType::Backspace:
            return {72, 0};
        case KeyType::Keyboard:
            return {138, 0};
        case KeyType::Space:
            return {204, 0};
        case KeyType::Left:
            return {270, 0};
        case KeyType::Right:
            return {336, 0};
        case KeyType::Shift1:
            return {72, keyFaceHeight * 2};
        case KeyType::Shift2:
            return {138, keyFaceHeight * 2};
        case KeyType::Shift3:
            return {204, keyFaceHeight * 2};
        default:
            return {24, 0};
    }
}

} // namespace

CustomText& LegacyUIInputViewButton::GetText() const {
    return *GetTransform().GetChild(0).GetObject().GetComponent<CustomText>();
}

const std::string& LegacyUIInputViewButton::GetTitle() const { return GetText().GetText(); }
void LegacyUIInputViewButton::SetTitle(std::string_view title) { GetText().SetText(title); }
void LegacyUIInputViewButton::SetTitleColor(engine::Color color) { GetText().SetColor(color); }

void LegacyUIInputViewButton::SetButtonType(LegacyUIInputViewButtonType type) {
    if (_buttonType == type)
        return;
    _buttonType = type;
    NeedLayout();
}

void LegacyUIInputViewButton::Place(engine::Vector2 position, engine::Vector2 size) {
    GetObject().SetActive(true);
    SetPosition(position);
    SetSize(size);
}

void LegacyUIInputViewButton::NeedLayout() {
    auto& face = *GetObject().GetComponent<LegacyUINinePatch>();
    const engine::Vector2 place = GetFacePlace(_buttonType);
    const float width = place.x < 72 ? plainFaceWidth : iconFaceWidth;
    const float down = GetState() == LegacyUIControlState::Normal ? 0 : keyFaceHeight;
    // If the key is wider than its image, only stretch the background, not the icon.
    face.ClearPatch();
    if (width == plainFaceWidth) {
        face.AddXPatch(8, 8);
    } else {
        face.AddXPatch(6, 2);
        face.AddXPatch(58, 2);
    }
    face.SetSprite(
        LegacyUIImage::CreateSprite(face.GetSprite().texture, place.x, place.y + down, width, keyFaceHeight));
}

} // namespace game
