/*
 * Wraps a button object with an image, a text and a collider, and forwards calls to these parts.
 * The collider holds the pointer state that the owner polls, and its enabled state also serves as
 * that of the button. Input, colour and size are handled separately: disabling doesn't grey the
 * image, and resizing the image doesn't resize the touch area, unless the owner uses the functions
 * that combine both. The reserve flag overrides requests to enable the button.
 */
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include "data/player/KeyConfig.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/LegacyUICollider.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/button/BackKey.h"
#include "ui/widgets/button/LegacyUIRawImageRepeatButton.h"
#include "ui/widgets/image/NinePatchRawImage.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

// There is no check here, so the button object must have a child at this index that carries a T.
template <class T>
T& FindPart(engine::SceneObject& button, int child) {
    return *button.GetTransform().GetChild(child).GetObject().GetComponent<T>();
}

} // namespace

LegacyUIRawImageButton::LegacyUIRawImageButton(LegacyUIRawImage::ImageType type, const LegacyUICreator& uiCreator)
    : LegacyUIRawImageButton(type, uiCreator.CreateRawImageButton()) {}

// The child indices must match the object built by CreateRawImageButton: 0 is the image, 1 the
// text and 2 the collider.
LegacyUIRawImageButton::LegacyUIRawImageButton(LegacyUIRawImage::ImageType type, engine::SceneObject& object)
    : baseImage(type, FindPart<NinePatchRawImage>(object, 0)),
      _text(FindPart<CustomText>(object, 1)),
      _collider(FindPart<LegacyUICollider>(object, 2)) {
    Take(object);
    baseImage.SetAnchor(RectTransformAnchor::Center);
}

// The back key has its own component, which SetEnableControl doesn't switch off. That is why
// GetEnableControl is checked here for the key.
bool LegacyUIRawImageButton::GetPushedFlag() const {
    return _collider->getPushedFlag() || (_backKey && GetEnableControl() && KeyConfig::CancelDown(_backKey->listener));
}

// The component is added by the first call with true and then only switched on and off, so
// repeated calls don't add a second one. A call with false before that does nothing.
void LegacyUIRawImageButton::SetBackKey(bool pushes) {
    if (pushes && !_backKey)
        _backKey = gameObject->AddComponent<BackKey>();
    if (_backKey)
        _backKey->SetEnabled(pushes);
}

bool LegacyUIRawImageButton::GetPushingFlag() const { return _collider->getPushingFlag(); }
float LegacyUIRawImageButton::GetPushingTime() const { return _collider->getPushingTime(); }
void LegacyUIRawImageButton::SetEnableDrag(bool enable) { _collider->setEnableDrag(enable); }
bool LegacyUIRawImageButton::GetDraggingFlag() const { return _collider->getDraggingFlag(); }
std::int32_t LegacyUIRawImageButton::GetDragY() const { return _collider->getDragY(); }
void LegacyUIRawImageButton::ClearPushedStatus() { _collider->clearPushedStatus(); }

LegacyUIRawImageRepeatButton LegacyUIRawImageButton::CreateRepeat() { return LegacyUIRawImageRepeatButton(*_collider); }

void LegacyUIRawImageButton::SetEnableControl(bool enabled) {
    enabled = enabled && _enableReserve;
    if (enabled == GetEnableControl()) // enabling the button again would discard a press that hasn't been polled
        return;
    // GetEnableControl reads only the first of these two states, so they must change together.
    // Otherwise the early return above could leave the other one wrong.
    _collider->SetEnabled(enabled);
    _collider->SetColliderEnabled(enabled);
}

bool LegacyUIRawImageButton::GetEnableControl() const { return _collider->IsEnabled(); }

// The flag has to be stored first, because SetEnableControl reads it: with an old false still in
// place, a call with true would leave the button disabled. A call with true also enables the
// button at once, even if SetEnableControl(false) was called before.
void LegacyUIRawImageButton::SetEnableControlReserve(bool enabled) {
    _enableReserve = enabled;
    SetEnableControl(enabled);
}

// The tint is worked out from the stored base colour, not from the current one, so repeated calls
// with false don't darken the image further.
void LegacyUIRawImageButton::SetEnableControlColor(bool enabled) {
    baseImage.SetColor(enabled ? _baseColor : _baseColor * UIGlobal::DISABLED_COLOR);
}

// The given colour isn't stored, so a later call without a colour returns to the base colour. Here
// a button held disabled by the reserve flag is greyed even if enabled is true.
void LegacyUIRawImageButton::SetEnableControlColor(bool enabled, engine::Color color) {
    baseImage.SetColor(enabled && _enableReserve ? color : color * UIGlobal::DISABLED_COLOR);
}

void LegacyUIRawImageButton::SetEnableControlAndColor(bool enabled) {
    SetEnableControl(enabled);
    SetEnableControlColor(enabled);
}

// Shows the colour at full strength even on a disabled button, so greying has to come after this
// call.
void LegacyUIRawImageButton::SetBaseColor(engine::Color color) {
    _baseColor = color;
    baseImage.SetColor(color);
}

void LegacyUIRawImageButton::SetAlphaColor(float alpha) {
    baseImage.SetAlphaColor(alpha);
    // Without this, the next SetEnableControlColor would bring back the old alpha.
    _baseColor.a = alpha;
    engine::Color color = _text->GetColor();
    color.a = alpha;
    _text->SetColor(color);
}

void LegacyUIRawImageButton::SetSize(float width, float height) {
    // The call must name the base class, or this function would call itself without end.
    LegacyUIObjectBase::SetSize(width, height);
    baseImage.SetSize(width, height);
}

void LegacyUIRawImageButton::SetColliderSize(float width, float height) { _collider->SetSize(width, height); }

void LegacyUIRawImageButton::SetSizeAndColliderSize(float width, float height) {
    SetSize(width, height);
    SetColliderSize(width, height);
}

void LegacyUIRawImageButton::SetColliderOffSet(engine::Vector2 offset) { _collider->setBoxCollierOffSet(offset); }

void LegacyUIRawImageButton::SetPriority(float z) {
    engine::Vector3 position = _rectTransform->GetLocalPosition();
    position.z = z;
    _rectTransform->SetLocalPosition(position);
}

const std::string& LegacyUIRawImageButton::GetText() const { return _text->GetText(); }
void LegacyUIRawImageButton::SetText(std::string_view text) { _text->SetText(text); }
void LegacyUIRawImageButton::SetFontSize(std::int32_t size) { _text->SetFontSize(size); }
void LegacyUIRawImageButton::SetTextColor(engine::Color color) { _text->SetColor(color); }
void LegacyUIRawImageButton::SetTextLineSpacing(float spacing) { _text->SetLineSpacing(spacing); }
void LegacyUIRawImageButton::SetTextPosition(engine::Vector2 position) { _text->SetPosition(position.x, position.y); }
void LegacyUIRawImageButton::SetTextOutlineEnabled(bool enabled) { _text->SetOutlineEnabled(enabled); }
void LegacyUIRawImageButton::SetTextOutlineColor(engine::Color color) { _text->SetOutlineColor(color); }
void LegacyUIRawImageButton::SetTextShadowEnabled(bool enabled) { _text->SetShadowEnabled(enabled); }
void LegacyUIRawImageButton::SetTextShadowColor(engine::Color32 color) { _text->SetShadowColor(color); }
void LegacyUIRawImageButton::SetTextShadowOffset(engine::Vector2 offset) { _text->SetShadowOffset(offset); }

void LegacyUIRawImageButton::SetTextAlignment(engine::TextAnchor alignment) {
    CustomTextExtension::SetAlignmentAndSide(*_text, alignment);
}
engine::RectTransform& LegacyUIRawImageButton::GetTextTransform() const { return _text->GetRectTransform(); }

} // namespace game
