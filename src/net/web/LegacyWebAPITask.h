#pragma once

#include "core/json/JsonValue.h"
#include "net/web/WebCoinType.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class Authenticate;
class GameConfigData;
class UrlConnection;
enum class eWebAPIName;
enum class TopicTypeCode { Default = 0, InformationGame2 = 1, Comeback = 2, ChargeCampaign = 3 };

// An authenticated call of the web service:
//
//     _task = std::make_unique<LegacyWebAPIGetCoinDetailTask>(authenticate, gameConfigData);
//     _task->Send();
//     ... // each frame
//     if (!_task->IsRunning())
//         Show(_task->result);
//
// The result is empty if the call fails. If the service rejects the token, it is renewed for the next call.
class LegacyWebAPITask {
public:
    virtual ~LegacyWebAPITask();

    void Send();
    bool IsRunning() const { return _status == Status::Running; }

protected:
    enum class Status { None = 0, Running = 1, Success = 2, Failed = 3 };

    LegacyWebAPITask(eWebAPIName name, Authenticate& authenticate, const GameConfigData& gameConfigData);
    void AddField(std::string_view name, std::string_view value);
    void AddField(std::string_view name, std::int32_t value) { AddField(name, std::to_string(value)); }
    void AddTopicType(TopicTypeCode type);

private:
    virtual void OnFinish(const JsonValue& reply) = 0; // throws JsonCastError if the response is invalid

    Authenticate& _authenticate;
    std::unique_ptr<UrlConnection> _connection;
    Status _status = Status::None;
};

// The player's gems, divided into free and bought ones.
struct GetCoinDetailResponseData {
    std::int32_t coin = 0, free_coin = 0, paid_coin = 0;
};

class LegacyWebAPIGetCoinDetailTask : public LegacyWebAPITask {
public:
    LegacyWebAPIGetCoinDetailTask(Authenticate& authenticate, const GameConfigData& gameConfigData);
    std::optional<GetCoinDetailResponseData> result;

private:
    void OnFinish(const JsonValue& reply) override;
};

// The remaining gems after a purchase.
struct GetCoinChangeProspectUseResponseData {
    std::int32_t coin_after_free = 0, coin_after_paid = 0;
};

class LegacyWebAPIGetCoinChangeProspectUseTask : public LegacyWebAPITask {
public:
    LegacyWebAPIGetCoinChangeProspectUseTask(Authenticate& authenticate, const GameConfigData& gameConfigData,
                                             std::int32_t price, WebCoinType type);
    std::optional<GetCoinChangeProspectUseResponseData> result;

private:
    void OnFinish(const JsonValue& reply) override;
};

struct GetTopicResponseData {
    std::int32_t topic_id = 0;
    std::string title, explain;
    std::int32_t banner_image_id = 0;
    bool transition_flg = false; // whether the topic links to a page
    std::string transition_page;
};
struct GetTopicListResponseData {
    std::vector<GetTopicResponseData> topics;
};

class LegacyWebAPIGetTopicListTask : public LegacyWebAPITask {
public:
    LegacyWebAPIGetTopicListTask(Authenticate& authenticate, const GameConfigData& gameConfigData, TopicTypeCode type);
    std::optional<GetTopicListResponseData> result;

private:
    void OnFinish(const JsonValue& reply) override;
};

// Hides a topic permanently, at the player's request.
class LegacyWebAPIHideTopicTask : public LegacyWebAPITask {
public:
    LegacyWebAPIHideTopicTask(Authenticate& authenticate, const GameConfigData& gameConfigData, TopicTypeCode type,
                              std::int32_t topicId);

private:
    void OnFinish(const JsonValue& /*reply*/) override {}
};

struct GetUserServiceidResponseData {
    std::string region_code; // region code such as "jp", or empty if unknown
};

class LegacyWebAPIGetUserServiceidTask : public LegacyWebAPITask {
public:
    LegacyWebAPIGetUserServiceidTask(Authenticate& authenticate, const GameConfigData& gameConfigData);
    std::optional<GetUserServiceidResponseData> result;

private:
    void OnFinish(const JsonValue& reply) override;
};

// Parameters that identify the player on a page in the browser.
struct OpenBrowserGetParametersResponseData {
    std::string parameter, expires_at;
};

class LegacyWebAPIOpenBrowserGetParametersTask : public LegacyWebAPITask {
public:
    LegacyWebAPIOpenBrowserGetParametersTask(Authenticate& authenticate, const GameConfigData& gameConfigData,
                                             std::string_view openPath);
    std::optional<OpenBrowserGetParametersResponseData> result;

private:
    void OnFinish(const JsonValue& reply) override;
};

} // namespace game
