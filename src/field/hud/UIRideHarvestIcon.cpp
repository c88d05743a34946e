/*
 * Keeps a button and an effect above the followed character and ends them with a closing effect.
 * SetActive shows the button while the offer is in its time limit, and Update then creates the
 * icon's effect and moves both. When the time runs out, Update clears the offer and plays the end
 * effect; PlaySuccessEffect does the same for a taken item. Later calls of Update hide everything
 * once the closing effect is over. LoadEffect has to come before either closing effect, as Play
 * shows none without its resource.
 */
#include "field/hud/UIRideHarvestIcon.h"

#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "core/asset/IResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/Template.h"
#include "field/FieldResource.h"
#include "field/info/RideHarvestInfo.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/wrap/UIWrapEffect.h"

#include <algorithm>

namespace game {
namespace {

constexpr float kHarvestIconSize = 120, kHarvestIconOffsetY = 60;

bool IsEffectShown(const std::shared_ptr<UIWrapEffect>& effect) { return effect && !effect->getSuspendFlag(); }
void HideEffect(const std::shared_ptr<UIWrapEffect>& effect) {
    if (effect)
        effect->setSuspendImmediately();
}

} // namespace

UIRideHarvestIcon::UIRideHarvestIcon(UICanvas& canvas, RideHarvestInfo& info, const FieldContext& context,
                                     const LegacyUICreator& uiCreator, FieldResource& resource)
    : uiCanvas(canvas),
      rideHarvestInfo(info),
      fieldContext(context),
      uiHarvestButton(uiCreator),
      iconEffectRes(resource.LoadHarvestIconEffect()) {
    uiHarvestButton.SetParent(UICanvasManager::getCanvas(UICanvasList::UICANVAS_DAMAGE).getTransform());
    uiHarvestButton.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Top);
    uiHarvestButton.baseImage.SetPart(UIResource::IMG_012_LOCALIZE, 0, 240, 512, 48);
    uiHarvestButton.SetSize(1024, 96);
    uiHarvestButton.baseImage.SetPosition(0, 80);
    // Only a square of 120 around the icon reacts to touch, not the full 1024 x 96 of the button.
    uiHarvestButton.SetColliderSize(kHarvestIconSize, kHarvestIconSize);
}

void UIRideHarvestIcon::Destroy() {
    uiHarvestButton.Destroy();
    for (const Effect& effect : {uiIconEffect, uiEndEffect, uiSuccessEffect})
        if (effect)
            effect->setDestroyImmediately();
    character.reset();
}

void UIRideHarvestIcon::LoadEffect(FieldResource& resource) {
    endEffectRes = resource.LoadHarvestEndEffect();
    successEffectRes = resource.LoadHarvestSuccessEffect();
}

void UIRideHarvestIcon::SetActive(bool active) {
    // Stores the request itself, so CanActivate can be true while no offer is shown.
    canActivate = active;
    SetActiveInternal(active && rideHarvestInfo.IsInTimeLimit(fieldContext));
}

void UIRideHarvestIcon::SetActiveInternal(bool active) {
    uiHarvestButton.SetActive(active);
    // The effect is null until Update has created it.
    if (active && uiIconEffect)
        uiIconEffect->resume();
    // The success effect is left alone here, so it can play on after the icon is hidden; Update
    // hides it at its end.
    if (!active) {
        HideEffect(uiIconEffect);
        HideEffect(uiEndEffect);
    }
}

bool UIRideHarvestIcon::IsIconActive() const { return uiHarvestButton.IsActive() || IsEffectShown(uiIconEffect); }
bool UIRideHarvestIcon::IsActive() const {
    return IsIconActive() || IsEffectShown(uiEndEffect) || IsEffectShown(uiSuccessEffect);
}

bool UIRideHarvestIcon::IsEnding() const {
    const Effect& effect = IsEffectShown(uiEndEffect) ? uiEndEffect : uiSuccessEffect;
    if (!IsEffectShown(effect))
        return false;
    // An effect whose object doesn't exist yet counts as running. Otherwise Update would hide it
    // before it could start.
    return !effect->getObjectCreatedFlag() || (effect->getEffect() && effect->getEffect()->IsEnabled());
}

void UIRideHarvestIcon::Update() {
    if (!IsIconActive()) {
        if (!IsEnding()) {
            SetActiveInternal(false);
            HideEffect(uiSuccessEffect);
        }
    } else if (rideHarvestInfo.IsInTimeLimit(fieldContext)) {
        // Called each time because the resource may still be loading; once the effect exists, the
        // call does nothing.
        Create(uiIconEffect, iconEffectRes);
        LocateObjects();
    } else {
        // Play hides the button and the icon's effect, so the next Update takes the first branch
        // and this one runs once per offer.
        rideHarvestInfo.Clear();
        Play(uiEndEffect, endEffectRes);
    }
}

void UIRideHarvestIcon::LocateObjects() {
    const std::shared_ptr<Character> followed = character.lock();
    // Without a character the icon stays at its last position.
    if (Character::IsNullOrDestroy(followed))
        return;
    engine::Vector3 view;
    CameraManager::GetHeadViewPosition(*followed, view);
    const UICoordinateSystem& screen = uiCanvas.getCoords();
    const auto width = static_cast<float>(screen.getWidth()), height = static_cast<float>(screen.getHeight());
    constexpr float half = kHarvestIconSize / 2;
    // Keeps the whole icon on the screen. With a width of 1000 and no insets, x stays within 60 to
    // 940. The screen must be larger than these margins, since std::clamp needs its lower bound
    // not to exceed the upper.
    const auto x = static_cast<std::int32_t>(
        std::clamp(width * view.x, screen.getLeftX() + half, width - screen.getRightX() - half));
    // The view's y grows upwards, so it is flipped: at a height of 500, 0.8 gives 100, which the
    // upper margin of 60 + 60 raises to 120.
    const auto y = static_cast<std::int32_t>(std::clamp(
        height - height * view.y, screen.getTopY() + half + kHarvestIconOffsetY, height - screen.getBottomY() - half));
    // The button's y is negative below its top anchor, while the effect takes the distance from
    // the top as a positive number.
    uiHarvestButton.SetPosition(static_cast<float>(x), static_cast<float>(-y));
    if (uiIconEffect)
        uiIconEffect->setPosition(x, y);
}

void UIRideHarvestIcon::Create(Effect& effect, const Resource& resource) {
    if (effect || !resource || !resource->IsReady())
        return;
    auto prefab = std::dynamic_pointer_cast<const engine::Template>(resource->GetResource());
    if (!prefab)
        return;
    effect = std::make_shared<UIWrapEffect>(uiCanvas);
    effect->setPrefab(std::move(prefab));
    UIGlobal::uiManager->instantiateAndAdd(effect);
}

void UIRideHarvestIcon::Play(Effect& effect, const Resource& resource) {
    uiHarvestButton.SetActive(false);
    HideEffect(uiIconEffect);
    // An effect from an earlier offer is used again instead of a new one.
    if (effect)
        effect->resume();
    else
        Create(effect, resource);
    if (effect)
        effect->setPosition(uiIconEffect ? uiIconEffect->getX() : 0, uiIconEffect ? uiIconEffect->getY() : 0);
}

} // namespace game
