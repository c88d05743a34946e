#pragma once

#include "engine/device/PushMessaging.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {
class HttpForm;
class HttpRequest;
} // namespace engine

namespace game {

// Registers this device with the push service, and reports how the player uses notifications. Requests are
// asynchronous: those made before the registration are sent after it, and failed ones aren't retried.
//
// Add it to an object that persists across scenes. Call initialize, FirstLaunch and Login, in this order.
class trvPushSDK : public engine::Component {
public:
    using NotificationData = std::map<std::string, std::string>;
    using Completion = std::function<void(const std::string* text)>; // `text`: the response, or null on failure

    static constexpr std::string_view SDK_VERSION = "2.1.1";
    static constexpr std::int32_t EVENT_ID_FIRST = 1;
    static constexpr std::int32_t EVENT_ID_LASTLOGIN = 2;

    trvPushSDK();
    ~trvPushSDK() override;
    trvPushSDK(const trvPushSDK&) = delete;

    void initialize(std::int32_t serviceID, std::string torvaneID, std::int32_t languageID, std::int32_t platformID,
                    bool isDebugServer, bool isDebug);
    void FirstLaunch() { CustomEvent(EVENT_ID_FIRST); }
    void CustomEvent(std::int32_t eventID);
    void Login();

    void OnUpdate() override;

private:
    struct Post {
        std::unique_ptr<engine::HttpRequest> request;
        Completion completion;
    };

    void Connect(engine::PushStatus status);
    void TakeToken(const engine::PushToken& token);
    void OnTokenReceived(const std::string& token) { SendRegistrationToServer(token); }
    void OnMessageReceived(const NotificationData& data);

    void SendRegistrationToServer(const std::string& token);
    void FinishRegistration();
    void SendEvent(std::int32_t eventID, Completion completion);
    void SendParameter(const NotificationData& data);
    void NotificationOpened(std::int64_t delivery_id);
    void RepeatNotificationOpened(std::int64_t delivery_repeat_id, std::int64_t delivery_date);
    void ABTestOpened(std::int64_t abtest_id, const std::string& abtest_kind);

    engine::HttpForm MakeForm() const; // with the two ID fields that every request needs
    void AddPlatform(engine::HttpForm& form) const;
    void WebPOST(const std::string& path, const engine::HttpForm& form, Completion completion = nullptr);
    void DebugLog(const std::string& text) const;

    bool m_Init = false; // true after the registration
    bool m_NeedFirstLaunch = false, m_NeedLogin = false;
    NotificationData m_notificationData; // a notification that arrived before the registration
    std::string m_TorvaneID;
    std::int32_t m_ServiceID = 0, m_LanguageID = 0, m_PlatformID = 0;
    std::string m_trvPushServerURL;
    bool m_isDebug = true;
    engine::PushStatus dependencyStatus = engine::PushStatus::Unavailable;
    std::vector<Post> _posts;
};

} // namespace game
