/*
 * Draws a waiting icon from two rotating parts and fades it with a state machine that PostUpdate
 * advances: None, InWait, Update, OutWait and back to None. Show and ShowForLoading start the fade
 * in, Hide starts the fade out, and the alpha carries over when one interrupts the other. Whether
 * input is blocked depends on the listener alone, which SetWaiting also takes as the current
 * state.
 */
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include "core/http/UrlConnectionManager.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIResource.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace game {
namespace {

LegacyUIRawImage MakePart(engine::RectTransform& parent, const LegacyUICreator& uiCreator, std::int32_t x) {
    LegacyUIRawImage image(LegacyUIRawImage::ImageType::Normal, uiCreator);
    image.SetParent(parent);
    image.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    // The two parts are neighbours in the texture: 800 + 112 = 912.
    image.SetPart(UIResource::COMMON_LOCALIZE_2, x, 464, 112, 112);
    image.SetPosition(96, 200);
    image.SetActive(false);
    return image;
}

} // namespace

LegacyUIConnectingIcon::LegacyUIConnectingIcon(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : _bgImage(MakePart(parent, uiCreator, 800)), _connectingImage(MakePart(parent, uiCreator, 912)) {
    _listener.AllowInTutorials();
}

void LegacyUIConnectingIcon::Destroy() {
    _bgImage.Destroy();
    _connectingImage.Destroy();
    _listener.Close();
    Unregister();
}

void LegacyUIConnectingIcon::Show() {
    // This must come before Open, because ShowForLoading closes the listener.
    ShowForLoading();
    _listener.Open(); // blocks input, except for dialogs above the icon, which can cancel the wait
    _waitingTime = 0;
}

void LegacyUIConnectingIcon::ShowForLoading() {
    _listener.Close();
    SetAlpha(_currentAlpha);
    SetActive(true);
    // A fade in that is running or complete isn't restarted.
    if (_animState == AnimStateId::InWait || _animState == AnimStateId::Update)
        return;
    _animState = AnimStateId::InWait;
    _currentTime = 0;
}

void LegacyUIConnectingIcon::Hide() {
    _listener.Close();
    _animState = AnimStateId::OutWait;
    _currentTime = 0;
}

void LegacyUIConnectingIcon::SetWaiting(bool isWaiting) {
    if (isWaiting != _listener.IsOpen())
        isWaiting ? Show() : Hide();
}

void LegacyUIConnectingIcon::SetActive(bool active) {
    _bgImage.SetActive(active);
    _connectingImage.SetActive(active);
}

void LegacyUIConnectingIcon::SetAlpha(float alpha) {
    _currentAlpha = alpha;
    _bgImage.SetAlphaColor(alpha);
    _connectingImage.SetAlphaColor(alpha);
}

void LegacyUIConnectingIcon::PostUpdate() {
    if (_animState == AnimStateId::None)
        return;
    Rotate();
    if (UrlConnectionManager::GetRequestCount() == 0)
        _waitingTime += engine::Time::GetUnscaledDelta();
    if (_animState == AnimStateId::Update)
        return;
    const float target = _animState == AnimStateId::InWait ? 1 : 0;
    _currentTime += engine::Time::GetDelta();
    // Each step starts from the alpha of the previous frame, so the fade speeds up: with frames of
    // 0.1 s, a fade in from 0 gives 0.5, then 1.
    SetAlpha(_currentAlpha + (target - _currentAlpha) * std::min(_currentTime / FadeDuration, 1.f));
    // An alpha that is already at the target ends the fade early, for example after Hide at alpha
    // 0.
    if (_currentTime < FadeDuration && _currentAlpha != target)
        return;
    _animState = target == 1 ? AnimStateId::Update : AnimStateId::None;
    if (target == 0)
        SetActive(false);
}

void LegacyUIConnectingIcon::Rotate() {
    // Both angles repeat after 2 s, after one period of the sine and one full turn, so the wrap
    // isn't visible.
    const float time = std::fmod(engine::Time::Get(), 2.f);
    _bgImage.SetRotation(40 * std::sin(std::numbers::pi_v<float> * time));
    _connectingImage.SetRotation(180 * time);
}

} // namespace game
