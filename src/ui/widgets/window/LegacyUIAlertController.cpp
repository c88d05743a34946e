/*
 * Runs a modal alert made of two children, a fade image and an alert box, which OnWake looks up by
 * their order. Callers set the title and buttons, then call Show. Both animations play under the
 * same ID in one group, so starting one can stop the other, whose end callback then still runs.
 * The focus is taken in Show but given back only when the hiding animation ends.
 */
#include "ui/widgets/window/LegacyUIAlertController.h"

#include "core/math/EaseHelper.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/pointer/BoxCollider2D.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/LegacyUICanvasAutorotation.h"
#include "ui/widgets/LegacyUIFocusManager.h"

namespace game {
namespace {

constexpr std::int32_t kFade = 0; // ID of the only animation

void SetDepth(engine::RectTransform& rect, float z) {
    const engine::Vector2 position = rect.GetAnchoredPosition();
    rect.SetAnchoredPosition3D({position.x, position.y, z});
}

} // namespace

void LegacyUIAlertController::OnWake() {
    _fade = GetTransform().GetChild(0).GetObject().GetComponent<engine::RawImage>();
    _alert = GetTransform().GetChild(1).GetObject().GetComponent<LegacyUIAlert>();
    SetDepth(_fade->GetRectTransform(), -500);
    SetDepth(_alert->GetRectTransform(), -550);
}

void LegacyUIAlertController::SetOK(std::string_view title, std::string_view okTitle, Callback okAction) {
    // Buttons accumulate in the alert, so those of an earlier question must go first.
    RemoveActoinAll();
    SetTitle(title);
    AddAction({std::string(okTitle), std::move(okAction)}, UIGlobal::BUTTON_YES_COLOR);
}

void LegacyUIAlertController::SetNoYes(std::string_view title, std::string_view noTitle, Callback noAction,
                                       std::string_view yesTitle, Callback yesAction) {
    RemoveActoinAll();
    SetTitle(title);
    AddAction({std::string(noTitle), std::move(noAction)}, UIGlobal::BUTTON_NO_COLOR);
    AddAction({std::string(yesTitle), std::move(yesAction)}, UIGlobal::BUTTON_YES_COLOR);
}

void LegacyUIAlertController::Show(float delay) {
    _alert->SetAlpha(0);
    // Starts from the current colour, so that a Show during hiding darkens the screen further
    // without a jump.
    const engine::Color start = _fade->GetColor();
    _uiAnimationGroup.Play(
        FadeDuration, delay, kFade,
        [=, this](float t) {
            _fade->SetColor(Lerp(start, FadeColor, t));
            _alert->GetTransform().SetLocalScale(engine::Vector3::One() * EaseHelper::BackEaseOut(t));
            _alert->SetAlpha(t);
        },
        [this](bool) { _alert->SetUserInteractionEnabled(true); });
    GetObject().SetActive(true); // activate the object after Play, which can stop the animation that hides it
    // Must also follow Play: stopping an earlier Show animation runs its callback, which enables
    // interaction.
    _alert->SetUserInteractionEnabled(false);
    // Showing an alert that already has the focus must not push it twice, because Hide pops it
    // once.
    if (!HasFocus())
        LegacyUIFocusManager::PushFocus(_alert.Get());
}

void LegacyUIAlertController::Hide() {
    const engine::Color start = _fade->GetColor();
    const engine::Vector3 startScale = _alert->GetTransform().GetLocalScale();
    _uiAnimationGroup.Play(
        FadeDuration, kFade,
        [=, this](float t) {
            _fade->SetColor(Lerp(start, engine::Color::Clear(), t));
            // The shrinking starts slowly: at t = 0.5, the scale is still 75% of its start, while
            // the alpha is already 0.5.
            _alert->GetTransform().SetLocalScale(startScale * (1 - EaseHelper::QuadEaseIn(t)));
            _alert->SetAlpha(1 - t);
        },
        [this](bool) {
            // didHide comes last, so that it can call Show again without these two steps undoing
            // it.
            LegacyUIFocusManager::PopFocus();
            GetObject().SetActive(false);
            if (didHide)
                didHide();
        });
    _alert->SetUserInteractionEnabled(false);
}

bool LegacyUIAlertController::HasFocus() const { return LegacyUIFocusManager::GetFocus() == _alert.Get(); }

void LegacyUIAlertController::Resize(const LegacyUICanvasAutorotation& canvas) {
    _fade->GetRectTransform().SetSizeDelta(canvas.GetCanvasSize());
    // The collider is optional, but if there is one, it must cover the same area as the image.
    if (auto* collider = _fade->GetObject().GetComponent<engine::BoxCollider2D>())
        collider->size = canvas.GetCanvasSize();
}

} // namespace game
