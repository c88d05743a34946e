/*
 * Places the mission icon next to the shop icon and keeps a highlight effect in step with the
 * badge count. The base class moves the button and the badge, and calls back through Locate,
 * OnSliding and OnOpened. The effect is a separate object on the canvas, so its position,
 * visibility and destruction are handled here alongside the base class's work.
 */
#include "field/hud/LegacyUIPanelMissionIcon.h"

#include "core/sound/SoundManager.h"
#include "data/player/ConfigData.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/Template.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/wrap/UIWrapEffect.h"

namespace game {
namespace {

constexpr std::int32_t kMissionAchievedSound = 1008;

} // namespace

LegacyUIPanelMissionIcon::LegacyUIPanelMissionIcon(UICanvas& canvas, const LegacyUICreator& uiCreator,
                                                   const ConfigData& config,
                                                   std::shared_ptr<const engine::Template> noticeEffect)
    : LegacyUISlidingIcon(canvas.getTransform(), uiCreator),
      _uiCanvas(canvas),
      _config(config),
      _uiNoticeEffect(std::make_shared<UIWrapEffect>(canvas)) {
    _uiButton.baseImage.SetPart(UIResource::COMMON_LOCALIZE_2, 800, 696, 96, 104);
    _uiButton.SetSizeAndColliderSize(96, 104);
    _uiNoticeEffect->setPrefab(std::move(noticeEffect));
    _uiNoticeEffect->setIndependentResumeFlag(true);
    UIGlobal::uiManager->instantiateAndAdd(_uiNoticeEffect);
    _uiNoticeEffect->setSuspendImmediately();
    LocateObjects();
}

void LegacyUIPanelMissionIcon::Destroy() {
    LegacyUISlidingIcon::Destroy();
    _uiNoticeEffect->setDestroyImmediately();
}

void LegacyUIPanelMissionIcon::LocateObjects() {
    const UICoordinateSystem& coords = _uiCanvas.getCoords();
    const bool isUpright = !UIGlobal::uiScreen->getLandScapeFlag(), hasShopIcon = _config.IsShopIconVisible();
    // A visible shop icon pushes this one by 132 units: to the right in landscape (60 to 192),
    // downwards when upright (92 to 224).
    SetRootPosition({coords.getLeftX() + (hasShopIcon && !isUpright ? 192 : 60),
                     coords.getTopY() + (hasShopIcon && isUpright ? 224 : 92)});
    const engine::Vector2 place = GetRootPosition();
    _uiNoticeEffect->setPosition(static_cast<std::int32_t>(place.x), static_cast<std::int32_t>(place.y));
}

void LegacyUIPanelMissionIcon::Locate(engine::Vector2 position) {
    _uiButton.SetPosition(position.x, -position.y);
    // With the 96 by 104 button, the badge lands 32 to the right of the position and 26 above it.
    _uiBadge.SetPosition(position.x + _uiButton.GetSize().x / 2 - 16, -(position.y - _uiButton.GetSize().y / 2 + 26));
}

void LegacyUIPanelMissionIcon::SetAchievedNum(std::int32_t count, const FieldMessageResource& message) {
    // Has to run before SetBadge, which replaces the stored count. Going from 1 to 2 plays the
    // sound; repeating 2 or dropping to 0 does not.
    if (count > GetCount())
        SoundManager::PlaySE(kMissionAchievedSound);
    SetBadge(count, message);
    ShowEffect(count != 0 && IsActive());
}

void LegacyUIPanelMissionIcon::SetActive(bool active) {
    LegacyUISlidingIcon::SetActive(active);
    ShowEffect(active && GetCount() != 0);
}

void LegacyUIPanelMissionIcon::OnSliding() {
    // Reads the orientation and the shop setting again before the base class computes the slide
    // from the root position.
    LocateObjects();
    ShowEffect(false);
}
void LegacyUIPanelMissionIcon::OnOpened() { ShowEffect(GetCount() != 0); }

void LegacyUIPanelMissionIcon::ShowEffect(bool show) {
    if (show)
        _uiNoticeEffect->resume();
    else
        _uiNoticeEffect->setSuspendImmediately();
}

} // namespace game
