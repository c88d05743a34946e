/*
 * Keeps the rectangle and the box collider of a touch area in step. The collider is looked up on
 * first use and remembered, so the object needs one before any of these methods is called.
 */
#include "ui/widgets/LegacyUICollider.h"

#include "engine/canvas/RectTransform.h"
#include "engine/pointer/BoxCollider2D.h"
#include "engine/scene/SceneObject.h"

namespace game {

engine::BoxCollider2D& LegacyUICollider::GetBoxCollider() {
    if (!boxCollider)
        boxCollider = *GetObject().GetComponent<engine::BoxCollider2D>();
    return *boxCollider;
}

void LegacyUICollider::SetSize(float width, float height) {
    static_cast<engine::RectTransform&>(GetTransform()).SetSizeDelta({width, height});
    GetBoxCollider().size = {width, height};
}

void LegacyUICollider::setBoxCollierOffSet(engine::Vector2 offset) { GetBoxCollider().offset = offset; }
void LegacyUICollider::SetColliderEnabled(bool enabled) { GetBoxCollider().SetEnabled(enabled); }

void LegacyUICollider::setEnablePush(bool enable) {
    // Acts only on a change of the flag: if SetColliderEnabled(false) was called directly while
    // the flag is true, setEnablePush(true) leaves the collider off.
    if (enable != enablePushFlag)
        SetColliderEnabled(enable);
    enablePushFlag = enable;
}

} // namespace game
