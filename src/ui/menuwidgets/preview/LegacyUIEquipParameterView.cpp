/*
 * Animates the parameter window and its button together and lets the player hide the window. Open
 * and Close only set the direction; UpdateAnimation then moves the scale towards 1 or 0 a little
 * in each call, and LocateObjects derives position and size from it. The player's choice is
 * separate from this and affects the window but not the button.
 */
#include "ui/menuwidgets/preview/LegacyUIEquipParameterView.h"

#include "core/const/SoundConstant.h"
#include "core/math/EaseHelper.h"
#include "core/sound/SoundManager.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"

#include <algorithm>
#include <utility>

namespace game {

LegacyUIEquipParameterView::LegacyUIEquipParameterView(UICanvas& canvas, const FieldMessageResource& message,
                                                       const LegacyUICreator& uiCreator)
    : _uiEquipStatus(canvas.getTransform(), message, uiCreator), _openCloseButton(uiCreator) {
    _openCloseButton.SetParent(canvas.getTransform());
    _openCloseButton.SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Right);
    _openCloseButton.baseImage.SetPart(UIPreset::GetCommonTexture(), 880, 400, 72, 72);
    _openCloseButton.SetSizeAndColliderSize(72, 72);
    LocateObjects();
}

void LegacyUIEquipParameterView::Release() {
    _uiEquipStatus.Destroy();
    _openCloseButton.Destroy();
}

// Replaces the contents at once, even if the view is already open. In that case no new animation
// starts, as the scale is already 1.
void LegacyUIEquipParameterView::Open(const ItemData& master, const UniqueItemData& item, const ItemBag& bag,
                                      const MasterDatas& masterDatas) {
    _uiEquipStatus.SetStatus(master, item, bag, masterDatas);
    _animOpenStatus = true;
}

void LegacyUIEquipParameterView::UpdateAnimation() {
    // With a delta of 0.02 the scale changes by 0.06, so it takes 17 calls to open the view.
    const float step = 3 * engine::Time::GetDelta();
    const float scale = std::clamp(_animStatusScale + (_animOpenStatus ? step : -step), 0.f, 1.f);
    // Update an open view in every frame, because the screen can be rotated.
    if (scale != std::exchange(_animStatusScale, scale) || scale > 0)
        LocateObjects();
    if (!_openCloseButton.GetPushedFlag())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _isOpen = !_isOpen;
    _uiEquipStatus.SetActive(_isOpen);
}

void LegacyUIEquipParameterView::LocateObjects() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    // The offset shrinks from 300 to 0 as the view opens, so the window slides from x = -460 to
    // -160, less the right edge. BackEaseOut briefly exceeds 1, which makes it overshoot.
    const float right = 300 * (1 - EaseHelper::BackEaseOut(_animStatusScale)) + coords.getRightX();
    _uiEquipStatus.SetPosition(-160 - right, -256 - coords.getTopY());
    _openCloseButton.SetPosition(-50 - right, -146 - coords.getTopY());
    _uiEquipStatus.SetScale(_animStatusScale, _animStatusScale);
    _openCloseButton.SetScale(_animStatusScale, _animStatusScale);
}

} // namespace game
