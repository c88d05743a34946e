/*
 * Saves a picture of the screen to the photo album by way of a temporary file. Save stores the
 * file name, resets the flags and leaves the work to a component on the entry point, which
 * captures in a later frame and then removes itself. The name and the two flags are shared by all
 * steps, so the next Save has to wait until IsFinished returns true.
 */
#include "platform/device/Screenshot.h"

#include "core/file/FileIO.h"
#include "engine/app/Time.h"
#include "engine/device/PhotoAlbum.h"
#include "engine/graphics/Graphics.h"
#include "engine/scene/SceneObject.h"
#include "platform/Hardware.h"
#include "platform/device/DeviceInfo.h"
#include "platform/device/android/AndroidPermission.h"

#include <cstdint>

namespace game {
namespace {

constexpr std::int32_t kFreeStorageLevel = 29; // from this API level on, saving images needs no permission

// Takes a screenshot once the current frame has been rendered.
class CaptureTask final : public engine::Component {
public:
    void OnUpdate() override {
        // The frame number was stored when the component was created, so an update in that same
        // frame does nothing.
        if (engine::Time::GetFrameCount() == _frame)
            return;
        Screenshot::CaptureScreenshot();
        engine::SceneObject::Destroy(*this);
    }

private:
    std::int32_t _frame = engine::Time::GetFrameCount();
};

bool IsStorageAllowed() {
    return DeviceInfo::GetAPILevel() >= kFreeStorageLevel ||
           AndroidPermission::CheckSelfPermission(AndroidPermissionConstant::WRITE_EXTERNAL_STORAGE) ==
               AndroidPermissionStatus::Authorized;
}

} // namespace

ScreenshotAuthorizationStatus Screenshot::GetAuthorizationStatus() {
    return IsStorageAllowed() ? ScreenshotAuthorizationStatus::Authorized : ScreenshotAuthorizationStatus::Denied;
}
void Screenshot::RequestAuthorization() {
    if (!IsStorageAllowed())
        AndroidPermission::RequestPermission(AndroidPermissionConstant::WRITE_EXTERNAL_STORAGE);
}
bool Screenshot::IsRequestAuthorizationFinished() { return AndroidPermission::IsRequestFinished(); }

void Screenshot::Save(const std::string& path) {
    _finished = _error = false;
    _path = path;
    Hardware::GetEntryPoint()->GetObject().AddComponent<CaptureTask>();
}

std::string Screenshot::GetPath() { return FileIO::GetDevicePath(FileDevice::Media) + _path; }

void Screenshot::CaptureScreenshot() {
    FileIO::CreateDirectory(FileIO::GetDevicePath(FileDevice::Media));
    if (engine::Graphics::SavePicture(GetPath()))
        SavedPhotosAlbum();
    else
        _error = true;
    // Set last and also after a failure, so that a waiting caller always gets on and finds _error
    // already up to date.
    _finished = true;
}

void Screenshot::SavedPhotosAlbum() {
    if (engine::PhotoAlbum::Get().SaveToPhotosAlbum(GetPath(), _path, "Camera") != 1)
        _error = true;
    // The temporary file goes even if the album refused the image.
    FileIO::Delete(GetPath());
}

} // namespace game
