/*
 * Takes a screenshot as a small state machine that Update() advances. Start() asks for permission;
 * when the answer is in, the picture is saved while the field is suspended, and a white flash and
 * a chat message follow. A denied permission leads to a popup instead, a restricted one just to a
 * message. Each of these paths ends in Release(), which returns the state to Null, and that is
 * what IsFinished() reports.
 */
#include "field/ScreenshotMain.h"

#include "core/const/ChatTypes.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "core/util/DateTime.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/player/GameConfigData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "field/FieldContext.h"
#include "field/FieldMain.h"
#include "field/quest/MissionAchievementManager.h"
#include "platform/device/Screenshot.h"
#include "platform/device/android/AndroidPermission.h"
#include "platform/device/android/AndroidSetting.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/LegacyUICanvasAutorotation.h"
#include "ui/widgets/animation/LegacyUIFade.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <algorithm>
#include <string>

namespace game {
namespace {

constexpr std::int32_t flashLayer = 30;

// Each character that isn't a digit becomes a hyphen, which keeps colons, slashes and spaces out
// of the file name: 12:34:56 turns into 12-34-56.
std::string MakeFileName() {
    std::string time = DateTime::GetNow().ToText();
    std::ranges::replace_if(
        time, [](char c) { return c < '0' || c > '9'; }, '-');
    return "Screenshot_" + time + ".png";
}

} // namespace

ScreenshotMain::ScreenshotMain() = default;
// Also works if Start() was never called: in state Null, Release() doesn't touch _field.
ScreenshotMain::~ScreenshotMain() { Release(); }

void ScreenshotMain::Start(ScreenshotType type, FieldMain& field, const FieldContext& fieldContext,
                           const LegacyUICreator& uiCreator) {
    _bootType = type;
    _field = &field;
    _fieldContext = &fieldContext;
    _uiCreator = &uiCreator;
    Screenshot::RequestAuthorization();
    _state = StateId::StartScreenshotSave;
}

void ScreenshotMain::Update() {
    switch (_state) {
        case StateId::Null:
            return;
        case StateId::StartScreenshotSave:
            if (Screenshot::IsRequestAuthorizationFinished())
                StartSave();
            return;
        case StateId::WaitScreenshotSave:
            if (Screenshot::IsFinished())
                EndSave();
            return;
        case StateId::WaitFade:
            if (!_cameraFlash->IsPlayAnimation())
                Release();
            return;
        case StateId::WaitAlert:
            return UpdateAlert();
    }
}

void ScreenshotMain::StartSave() {
    // Counted before the permission is looked at, so the attempt counts whatever the outcome.
    _fieldContext->missionManager->CountProgress(MissionAchievementMissionCategory::ScreenShot, 1);
    switch (Screenshot::GetAuthorizationStatus()) {
        // An undetermined permission is treated like a granted one. If the save then fails,
        // EndSave() reports it through IsError().
        case ScreenshotAuthorizationStatus::NotDetermined:
        case ScreenshotAuthorizationStatus::Authorized:
            // Needs exactly one OnResumeScreenShot() in return, from EndSave() or, if the scene is
            // released while saving, from Release().
            _field->OnSuspendScreenShot();
            Screenshot::Save(MakeFileName());
            _state = StateId::WaitScreenshotSave;
            return;
        case ScreenshotAuthorizationStatus::Restricted:
            Log(FieldMsgNo::FIELD_MSG_CHATLOG_SCREENSHOT_UNAUTHORIZED);
            return Release();
        case ScreenshotAuthorizationStatus::Denied:
            return ShowAlert();
    }
}

void ScreenshotMain::EndSave() {
    _field->OnResumeScreenShot();
    Log(Screenshot::IsError() ? FieldMsgNo::FIELD_MSG_CHATLOG_SCREENSHOT_FAILED
                              : FieldMsgNo::FIELD_MSG_CHATLOG_SCREENSHOT_SUCCESS);
    // The flash starts only now that the save has finished, which keeps it out of the picture.
    Flash();
    SoundManager::PlaySE(SoundConstant::SE_UI_SHATTER);
    // Leaving WaitScreenshotSave also keeps Release() from resuming the field a second time.
    _state = StateId::WaitFade;
}

void ScreenshotMain::Flash() {
    _flashImage = std::make_unique<LegacyUIRawImage>(LegacyUIRawImage::ImageType::Normal, *_uiCreator);
    _flashImage->SetParent(UICanvasManager::getCanvas(flashLayer).getTransform());
    _cameraFlash = &_flashImage->GetImage().GetObject().AddComponent<LegacyUIFade>();
    LegacyUICanvasAutorotation& canvas = *_fieldContext->canvasOrientation;
    // The listener uses _cameraFlash, so it must not outlive _flashImage. It reports only later
    // changes, hence the direct Resize() below for the current size.
    _resize = canvas.didChangeNotification.Add([this](LegacyUICanvasAutorotation& it) { _cameraFlash->Resize(it); });
    _cameraFlash->Resize(canvas);
    // Fades from opaque white to the same white with alpha 0, which uncovers the field again.
    _cameraFlash->FadeIn(flashTime, engine::Color::White(), {1, 1, 1, 0});
}

void ScreenshotMain::ShowAlert() {
    const FieldMessageResource& message = *_fieldContext->messageResource;
    _alert = UIGlobal::uiManager->instantiateAndAdd(UIPopupWindow::createNewPopupWindowWithOK(
        message.fieldMessage.GetMessage(
            FieldMsgNo::FIELD_MSG_ANDROID_PERMISSION_WRITE_EXTERNAL_STORAGE_DENIED_ALERT_TITLE),
        message.fieldMessage.GetMessage(
            FieldMsgNo::FIELD_MSG_ANDROID_PERMISSION_WRITE_EXTERNAL_STORAGE_DENIED_ALERT_CONTENT),
        message.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK)));
    _state = StateId::WaitAlert;
}

void ScreenshotMain::UpdateAlert() {
    if (_alert->getResult() == UIPopupWindow::NONE)
        return;
    Release();
    // The operating system no longer prompts a player who has refused permanently. The permission can still be granted
    // in the system settings.
    if (!AndroidPermission::ShouldShowRequestPermissionRationale(AndroidPermissionConstant::WRITE_EXTERNAL_STORAGE))
        AndroidSetting::OpenApplicationDetailsSettings(GameConfigData::GetAppId());
}

void ScreenshotMain::Log(std::int32_t message) const {
    _fieldContext->uiLogWindowController->AddSystemLogMessage(
        ChatCategory::ScreenShot, _fieldContext->messageResource->fieldMessage.GetMessage(message));
}

void ScreenshotMain::Release() {
    // True only if the scene is torn down during a save, for example by Destroy().
    if (_state == StateId::WaitScreenshotSave)
        _field->OnResumeScreenShot();
    // Disconnected before the image is destroyed, because the listener resizes the fade on that
    // image. The null checks and resets allow repeated calls, such as Destroy() followed by the
    // destructor.
    _resize.reset();
    if (_alert)
        _alert->setDestroyImmediately();
    _alert.reset();
    if (_flashImage)
        _flashImage->Destroy();
    _flashImage.reset();
    _state = StateId::Null;
}

} // namespace game
