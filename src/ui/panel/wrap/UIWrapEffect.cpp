/*
 * Wraps an effect made by EffectManager as an element of a UI layer. createObjects builds it
 * disabled on completion but reusable, showing the element enables and plays it, and
 * destroyObjects gives it back to the manager. The position is kept by UIBase and applied on
 * creation, whereas rotation, speed and effect colours reach the effect only if it already exists.
 */
#include "ui/panel/wrap/UIWrapEffect.h"

#include "core/const/SceneConstants.h"
#include "engine/graphics/Camera.h"
#include "engine/math/Matrix.h"
#include "engine/scene/SceneObject.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"

namespace game {

void UIWrapEffect::createObjects() {
    iEffect = EffectManager::CreateEffect(prefabObj.get());
    iEffect->GetObject().KeepAcrossScenes();
    iEffect->SetLayer(LayerNumber::UI);
    iEffect->SetOrderInLayer(uiCanvas->getOrderInLayer());
    // A finished effect is disabled, not destroyed, so that afterInstantiateOrResume can play the
    // same object again.
    iEffect->EffectFinished = [](IEffect& effect) { effect.SetEnabled(false); };
    setRotation(0, 0, 0);
    locateObjects();
}

void UIWrapEffect::destroyObjects() {
    EffectManager::DestroyEffect(iEffect.Get());
    iEffect = nullptr;
}

void UIWrapEffect::afterInstantiateOrResume(bool instantiate) {
    UIBase::afterInstantiateOrResume(instantiate);
    iEffect->SetEnabled(true);
    iEffect->Play();
}

void UIWrapEffect::resetParamtersAtSuspend() {
    UIBase::resetParamtersAtSuspend();
    if (iEffect && suspendForceReset)
        iEffect->SetEnabled(false);
}

void UIWrapEffect::locateObjects() {
    // The world position depends on the camera's orthographic size, so it must be computed again
    // when the screen size changes, even if x and y stay the same.
    if (iEffect)
        iEffect->GetTransform().SetLocalPosition(
            uiCanvas->getWorldPosition(x, y, uiCanvas->getWorldCamera().orthographicSize));
}

void UIWrapEffect::setPosition(std::int32_t newX, std::int32_t newY) {
    if (newX == x && newY == y)
        return;
    UIBase::setPosition(newX, newY);
    locateObjects();
}

void UIWrapEffect::setRotation(float angleX, float angleY, float angleZ) {
    // Adds a half turn about Y to the given angles: (0, 0, 0) from createObjects becomes (0, 180,
    // 0).
    if (iEffect)
        iEffect->GetTransform().SetLocalRotation(engine::Quaternion::Euler({angleX, angleY + 180, angleZ}));
}

void UIWrapEffect::setSpeed(float speed) {
    if (iEffect)
        iEffect->SetSpeed(speed);
}

void UIWrapEffect::setColor(std::int32_t index, engine::Color newColor) {
    if (iEffect)
        iEffect->SetColor(index, newColor);
}

void UIWrapEffect::setColor(engine::Color newColor) {
    UIBase::setColor(newColor);
    if (iEffect)
        iEffect->SetColor(newColor);
}

void UIWrapEffect::setScale(float scaleX, float scaleY, bool setNormalScaleFlag) {
    UIBase::setScale(scaleX, scaleY, setNormalScaleFlag);
    if (iEffect)
        iEffect->SetScale({scaleX, scaleY, 1});
}

} // namespace game
