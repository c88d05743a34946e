/*
 * Registers the device with the push server and reports events and opened notifications to it.
 * Control runs from initialize through Connect and TakeToken to SendRegistrationToServer, and
 * FinishRegistration then sends what had to wait. Until then m_Init is false, and the first-launch
 * event, the login and the latest notification are only noted. Requests wait in _posts until
 * OnUpdate finds them done and runs their completions, so nothing finishes unless OnUpdate is
 * called.
 */
#include "app/push/trvPushSDK.h"

#include "engine/app/Application.h"
#include "engine/net/HttpRequest.h"
#include "engine/net/ServiceAddress.h"

#include <charconv>
#include <cstdio>
#include <optional>
#include <utility>

namespace game {
namespace {

void WritePushLog(const std::string& text) { std::fprintf(stderr, "trvPushSDK: %s\n", text.c_str()); }

// Accepts only a whole decimal number: "12" gives 12, but "12a" stops before the end and gives
// nothing, as do an empty text, a leading plus sign or space, and a value beyond 64 bits.
std::optional<std::int64_t> ReadPushNumber(const std::string& text) {
    std::int64_t number = 0;
    const char* const end = text.data() + text.size();
    const auto [read, error] = std::from_chars(text.data(), end, number);
    return error == std::errc() && read == end ? std::optional(number) : std::nullopt;
}

} // namespace

trvPushSDK::trvPushSDK() = default;
trvPushSDK::~trvPushSDK() = default;

void trvPushSDK::initialize(std::int32_t serviceID, std::string torvaneID, std::int32_t languageID,
                            std::int32_t platformID, bool isDebugServer, bool isDebug) {
    WritePushLog("initialize SDK_VERSION = " + std::string(SDK_VERSION));
    m_isDebug = isDebug;
    m_ServiceID = serviceID;
    m_TorvaneID = std::move(torvaneID);
    m_LanguageID = languageID;
    m_PlatformID = platformID;
    // Paths are appended directly, so the base has to end in a slash: /push/ and api-regist_user/
    // give /push/api-regist_user/.
    m_trvPushServerURL = engine::ServiceAddress::Get() + (isDebugServer ? "/push_test/" : "/push/");
    // The answer may come after this component is destroyed, so the callback holds a Ref and
    // checks it instead of using this.
    engine::PushMessaging::Get().CheckDependencies([self = engine::Ref(this)](engine::PushStatus status) {
        if (self)
            self->Connect(status);
    });
}

void trvPushSDK::Connect(engine::PushStatus status) {
    dependencyStatus = status;
    // Without push messaging no token is requested here, so m_Init stays false and the noted
    // events stay unsent.
    if (status != engine::PushStatus::Available)
        return WritePushLog("Push messaging is not available: " + std::to_string(static_cast<int>(status)));
    auto& messaging = engine::PushMessaging::Get();
    const engine::Ref self(this);
    // Both handlers stay in the messaging object after this call, and are set before the token
    // request so that they are in place for whatever arrives meanwhile.
    messaging.onMessageReceived = [self](const NotificationData& data) {
        if (self)
            self->OnMessageReceived(data);
    };
    messaging.onTokenReceived = [self](const std::string& token) {
        if (self)
            self->OnTokenReceived(token);
    };
    messaging.GetToken([self](const engine::PushToken& token) {
        if (self)
            self->TakeToken(token);
    });
}

void trvPushSDK::TakeToken(const engine::PushToken& token) {
    if (token.cancelled)
        WritePushLog("TokenAsync was canceled.");
    else if (!token.error.empty())
        WritePushLog("TokenAsync encountered an error: " + token.error);
    else
        SendRegistrationToServer(token.token);
}

void trvPushSDK::SendRegistrationToServer(const std::string& token) {
    engine::HttpForm form = MakeForm();
    AddPlatform(form);
    form.AddField("language_id", std::to_string(m_LanguageID));
    form.AddField("device_token", token);
    form.AddField("sdk_version", SDK_VERSION);
    form.AddField("bundle_name", engine::Application::GetPackageName());
    // Captures this directly, unlike the messaging callbacks, because the completion is stored in
    // this object's _posts and runs from its OnUpdate. The text is null on failure, which leaves
    // m_Init as it was.
    WebPOST("api-regist_user/", form, [this](const std::string* text) {
        if (text)
            FinishRegistration();
    });
}

void trvPushSDK::FinishRegistration() {
    // Must come first, or CustomEvent and Login would only note their events again.
    m_Init = true;
    if (m_NeedFirstLaunch)
        CustomEvent(EVENT_ID_FIRST);
    if (m_NeedLogin)
        Login();
    if (!m_notificationData.empty())
        SendParameter(m_notificationData);
}

void trvPushSDK::CustomEvent(std::int32_t eventID) {
    // Only the first-launch event waits for registration; any other ID is sent at once.
    if (!m_Init && eventID == EVENT_ID_FIRST) {
        WritePushLog("CustomEvent Not Init");
        m_NeedFirstLaunch = true;
        return;
    }
    SendEvent(eventID, [this, eventID](const std::string*) {
        if (eventID == EVENT_ID_FIRST)
            m_NeedFirstLaunch = false;
    });
}

void trvPushSDK::Login() {
    if (m_Init)
        SendEvent(EVENT_ID_LASTLOGIN, [this](const std::string*) { m_NeedLogin = false; });
    else
        m_NeedLogin = true;
}

void trvPushSDK::SendEvent(std::int32_t eventID, Completion completion) {
    engine::HttpForm form = MakeForm();
    form.AddField("event_id", std::to_string(eventID));
    AddPlatform(form);
    WebPOST("api-regist_event/", form, std::move(completion));
}

// Before registration only one notification is kept, and a newer one replaces it. Empty data
// doesn't, so it can't wipe out one that is waiting.
void trvPushSDK::OnMessageReceived(const NotificationData& data) {
    if (m_Init)
        SendParameter(data);
    else if (!data.empty())
        m_notificationData = data;
}

// Reports the IDs that the notification contains. Stops at the first one that isn't a number.
void trvPushSDK::SendParameter(const NotificationData& data) {
    // Points into data, so no text is copied. Null means that the key is missing, which skips a
    // report without stopping the ones after it.
    const auto find = [&](const char* name) {
        const auto found = data.find(name);
        return found != data.end() ? &found->second : nullptr;
    };
    if (const std::string* const delivery = find("delivery_id")) {
        const auto id = ReadPushNumber(*delivery);
        if (!id)
            return DebugLog("delivery_id is no number");
        NotificationOpened(*id);
    }
    // These two count only as a pair. With delivery_id "7" and delivery_repeat_id "x" beside a
    // date, the first report has already been sent, and the A/B test is not reported.
    const std::string *const repeat = find("delivery_repeat_id"), *const date = find("delivery_date");
    if (repeat && date) {
        const auto id = ReadPushNumber(*repeat), day = ReadPushNumber(*date);
        if (!id || !day)
            return DebugLog("delivery_repeat_id or delivery_date is no number");
        RepeatNotificationOpened(*id, *day);
    }
    const std::string *const test = find("abtest_id"), *const kind = find("abtest_kind");
    if (test && kind) {
        const auto id = ReadPushNumber(*test);
        if (!id)
            return DebugLog("abtest_id is no number");
        ABTestOpened(*id, *kind);
    }
}

void trvPushSDK::NotificationOpened(std::int64_t delivery_id) {
    engine::HttpForm form = MakeForm();
    form.AddField("delivery_id", std::to_string(delivery_id));
    AddPlatform(form);
    WebPOST("api-open_delivery/", form);
}

void trvPushSDK::RepeatNotificationOpened(std::int64_t delivery_repeat_id, std::int64_t delivery_date) {
    engine::HttpForm form = MakeForm();
    form.AddField("delivery_repeat_id", std::to_string(delivery_repeat_id));
    form.AddField("delivery_date", std::to_string(delivery_date));
    AddPlatform(form);
    WebPOST("api-open_delivery_repeat/", form);
}

void trvPushSDK::ABTestOpened(std::int64_t abtest_id, const std::string& abtest_kind) {
    engine::HttpForm form = MakeForm();
    form.AddField("abtest_id", std::to_string(abtest_id));
    form.AddField("abtest_kind", abtest_kind);
    AddPlatform(form);
    WebPOST("api-open_abtest/", form);
}

// Starts each form with the service and the user, which every request carries. The caller adds its
// own fields and the platform.
engine::HttpForm trvPushSDK::MakeForm() const {
    engine::HttpForm form;
    form.AddField("service_id", std::to_string(m_ServiceID));
    form.AddField("service_user_id", m_TorvaneID);
    return form;
}

void trvPushSDK::AddPlatform(engine::HttpForm& form) const {
    form.AddField("platform_id", std::to_string(m_PlatformID));
}

void trvPushSDK::WebPOST(const std::string& path, const engine::HttpForm& form, Completion completion) {
    DebugLog("post " + m_trvPushServerURL + path);
    _posts.push_back({std::make_unique<engine::HttpRequest>(m_trvPushServerURL + path, form), std::move(completion)});
    _posts.back().request->Send();
}

void trvPushSDK::OnUpdate() {
    // The index moves on only past a pending request. With A pending and B and C done, i stays at
    // 1 while B and then C are removed.
    for (std::size_t i = 0; i < _posts.size();) {
        if (!_posts[i].request->IsDone()) {
            ++i;
            continue;
        }
        const Post post = std::move(_posts[i]); // the completion callback may add requests
        _posts.erase(_posts.begin() + static_cast<std::ptrdiff_t>(i));
        const engine::HttpRequest& request = *post.request;
        const std::string text = request.GetText();
        // A status other than 200 or an empty body counts as failure, and the completion then
        // still runs, with null.
        const bool success = request.GetError().empty() && request.GetStatus() == 200 && !text.empty();
        DebugLog("status " + std::to_string(request.GetStatus()) + " " + request.GetError());
        if (post.completion)
            post.completion(success ? &text : nullptr);
    }
}

void trvPushSDK::DebugLog(const std::string& text) const {
    if (m_isDebug)
        WritePushLog(text);
}

} // namespace game
