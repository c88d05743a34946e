/*
 * Slides a banner window in and out and decides when its buttons may react. UpdateData starts
 * loading the image, locks the buttons and starts the opening animation. Update then has to run
 * every frame: it picks up the image, advances two timers and unlocks the buttons. The
 * GetPushedFlag methods report false while _isTopicLoading is set or the window is moving.
 */
#include "menus/advertising/LegacyUIAdvertisingList.h"

#include "core/asset/IResource.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "data/player/SaveData.h"
#include "data/player/save/TopicLists.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"

#include <utility>

namespace game {

LegacyUIAdvertisingList::LegacyUIAdvertisingList(UICanvas& canvas, const FieldMessageResource& message,
                                                 const SaveData& saveData, const LegacyUICreator& uiCreator)
    : _saveData(saveData),
      _animObject(canvas.getTransform(), "AdvertisingList"),
      _window(_animObject.GetTransform(), uiCreator),
      _banner(LegacyUIRawImage::ImageType::Normal, uiCreator) {
    _animObject.SetSize(Width, Height);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::Custom);
    _animObject.SetActive(false);
    _window.SetSize(Width, Height);
    _window.CreateButtons(ButtonIndexMax);
    _window.SetButton(ButtonIndexCancel, LegacyUIMenuWindow::ButtonType::Cancel,
                      message.itemMenuMessage.GetMessage(ItemMenuMsgNo::ITEM_MENU_MSG_MENU_CLOSE));
    _window.SetButtonSize(ButtonIndexCancel, 152);
    _window.SetButtonPosition(ButtonIndexCancel, 128);
    _window.SetButton(ButtonIndexSpecialAction, LegacyUIMenuWindow::ButtonType::Normal, "");
    _window.SetButtonSize(ButtonIndexSpecialAction, 252);
    _window.SetButtonPosition(ButtonIndexSpecialAction, -128);
    _banner.SetParent(_animObject.GetTransform());
    _banner.SetSizeAndColliderSize(ScrollAreaWidth, ScrollAreaHeight);
}

void LegacyUIAdvertisingList::Destroy() {
    _animObject.Destroy();
    _uiResourceManager.deleteAll();
}

// An empty name deactivates the button, and GetPushedFlagDeclineButton checks for that state.
void LegacyUIAdvertisingList::SetSpecialButtonName(std::string_view name) {
    _window.GetButton(ButtonIndexSpecialAction).SetText(name);
    _window.GetButton(ButtonIndexSpecialAction).SetActive(!name.empty());
}

void LegacyUIAdvertisingList::UpdateData(const WebTopicInfo& banner) {
    // Hides the previous picture, which would otherwise slide in with the new banner's window.
    // ShowPicture turns it on again.
    _banner.SetActive(false);
    _loadingResource =
        _uiResourceManager.startLoading(_saveData.GetLanguagePath(TextUtil::GetAdvertiseBannerName(banner.bannerId)));
    _elapsedTimeTopicLoading = _elapsedTimeSinceTopicReady = 0;
    // Makes CanBePushed return false until Update clears it, so a press during loading isn't
    // reported.
    _isTopicLoading = true;
    SetButtonEnableControl(false);
    _animObject.SetAnimationOffset(Hardware::IsLandscape() ? engine::Vector2{-Width, 0} : engine::Vector2{0, -Height});
    _animObject.StartOpenAnimation();
}

void LegacyUIAdvertisingList::StartCloseAnimation() {
    SetButtonEnableControl(false);
    // The offset has the opposite sign of the one in UpdateData, for both orientations.
    _animObject.SetAnimationOffset(Hardware::IsLandscape() ? engine::Vector2{Width, 0} : engine::Vector2{0, Height});
    _animObject.StartCloseAnimation();
}

void LegacyUIAdvertisingList::ShowPicture() {
    if (!_loadingResource || !_loadingResource->IsReady())
        return;
    // Clearing _loadingResource ends the polling, and Update reads the null as "loading has
    // finished".
    const std::shared_ptr<engine::Asset> picture = std::exchange(_loadingResource, nullptr)->GetResource();
    _banner.baseImage.SetImageAndAlpha(picture, nullptr);
    // A finished load without a picture leaves the banner hidden, but still counts as ready, so
    // the window can be closed.
    _banner.SetActive(picture != nullptr);
}

void LegacyUIAdvertisingList::Update() {
    ShowPicture();
    // The timers stand still during the slide, so its duration doesn't count towards either limit.
    // The picture can already appear in that time.
    if (!_isTopicLoading || IsAnimation())
        return;
    const float delta = engine::Time::GetDelta();
    _elapsedTimeTopicLoading += delta;
    _elapsedTimeSinceTopicReady = _loadingResource ? 0 : _elapsedTimeSinceTopicReady + delta;
    // Unlocking needs _enableReserve and one of the two limits. A picture that arrives after 2
    // seconds unlocks the buttons at about 2.3 seconds. One that never arrives unlocks them at 60.
    if (!_enableReserve || (_elapsedTimeTopicLoading < TopicLoadingTimeToTimeout &&
                            _elapsedTimeSinceTopicReady < DisableCloseTimeSinceTopicReady))
        return;
    _isTopicLoading = false;
    SetButtonEnableControl(true);
}

// Input

void LegacyUIAdvertisingList::SetButtonEnableControl(bool enabled) {
    // Covers the window's buttons, but not the banner, whose presses are held back by CanBePushed
    // alone.
    for (std::int32_t i = 0; i < _window.GetButtonNum(); ++i) {
        _window.GetButton(i).SetEnableControlReserve(enabled);
        _window.GetButton(i).SetEnableControlAndColor(enabled);
    }
}

void LegacyUIAdvertisingList::SetEnableControl(bool enabled) {
    // Remembered for Update, which keeps the buttons locked while this is false, even if a time
    // limit has passed.
    _enableReserve = enabled;
    _banner.SetEnableControl(enabled);
    _window.SetEnableControl(enabled);
}

bool LegacyUIAdvertisingList::GetPushedFlagCloseButton() const {
    const LegacyUIRawImageButton& button = _window.GetButton(ButtonIndexCancel);
    return CanBePushed() && button.GetPushedFlag();
}

bool LegacyUIAdvertisingList::GetPushedFlagDeclineButton() const {
    const LegacyUIRawImageButton& button = _window.GetButton(ButtonIndexSpecialAction);
    return CanBePushed() && button.IsActive() && button.GetPushedFlag();
}

} // namespace game
