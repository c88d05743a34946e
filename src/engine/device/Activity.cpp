#include "engine/device/Activity.h"

#include "engine/app/Time.h"
#include "engine/input/Input.h"
#include "engine/text/Utf.h"

#include <utility>

namespace engine {
namespace {

void EraseLastCodePoint(std::string& text) {
    while (!text.empty() && (text.back() & 0xC0) == 0x80)
        text.pop_back();
    if (!text.empty())
        text.pop_back();
}

class TypedInput final : public SoftInput {
public:
    KeyboardStatus GetKeyboardStatus() override {
        // The key that opened the keyboard isn't meant for it, and no key counts twice.
        if (_status == KeyboardStatus::Typing && std::exchange(_frame, Time::GetFrameCount()) != Time::GetFrameCount())
            ReadKeys();
        return _status;
    }
    std::string GetText() override { return _text; }
    void SetText(const std::string& text) override { _text = text; }

private:
    void ReadKeys();

    std::string _text;
    std::int32_t _frame = Time::GetFrameCount();
    KeyboardStatus _status = KeyboardStatus::Typing;
};

void TypedInput::ReadKeys() {
    const std::string& typed = Input::GetTypedText();
    for (std::size_t position = 0; position < typed.size() && _status == KeyboardStatus::Typing;) {
        const std::size_t begin = position;
        const char32_t character = NextCodePoint(typed, position);
        if (character == '\n')
            _status = KeyboardStatus::Done;
        else if (character != '\b')
            _text.append(typed, begin, position - begin);
        else
            EraseLastCodePoint(_text);
    }
    if (Input::IsKeyDown(KeyCode::Escape))
        _status = KeyboardStatus::Cancelled;
}

class DesktopActivity final : public Activity {
public:
    std::unique_ptr<SoftInput> ShowSoftInput() override { return std::make_unique<TypedInput>(); }
    void HideSoftInput() override {} // it goes with its object
};

} // namespace

std::unique_ptr<Activity> Activity::CreateForDesktop() { return std::make_unique<DesktopActivity>(); }

void Activity::SetActivityListener(std::shared_ptr<ActivityListener> listener) {
    const std::lock_guard lock(_mutex);
    _activityListener.swap(listener);
}
void Activity::SetRequestPermissionListener(std::shared_ptr<RequestPermissionListener> listener) {
    const std::lock_guard lock(_mutex);
    _requestPermissionListener.swap(listener);
}

bool Activity::ReportActivityResult(std::int32_t requestCode, std::int32_t resultCode, const std::string& data) {
    std::unique_lock lock(_mutex);
    const std::shared_ptr<ActivityListener> listener = _activityListener;
    lock.unlock();
    return listener && listener->OnActivityResult(requestCode, resultCode, data);
}
void Activity::ReportPermissionResult(std::int32_t requestCode, const std::string& permission,
                                      std::int32_t grantResult) {
    std::unique_lock lock(_mutex);
    const std::shared_ptr<RequestPermissionListener> listener = _requestPermissionListener;
    lock.unlock();
    if (listener)
        listener->OnRequestPermissionResult(requestCode, permission, grantResult);
}

} // namespace engine
