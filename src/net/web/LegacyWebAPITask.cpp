/*
 * Sends authenticated requests to the web service and turns the JSON replies into typed results.
 * The base constructor builds the connection and installs its two callbacks, derived constructors
 * add their form fields, and Send starts the transfer. On success the callback decodes the text
 * and hands it to the derived OnFinish, which fills result. Fields therefore have to be added
 * before Send, and the outcome is read once IsRunning is false.
 */
#include "net/web/LegacyWebAPITask.h"

#include "core/http/UrlConnection.h"
#include "core/json/JsonDecoder.h"
#include "core/json/JsonExtension.h"
#include "net/auth/Authenticate.h"
#include "net/web/UrlConnectionFactory.h"

namespace game {
namespace {

constexpr std::int32_t statusUnauthorized = 401;

// Returns a reference into `reply`, without a copy, so it must not outlive that value. A reply of
// another type throws JsonCastError, which the success callback of LegacyWebAPITask catches.
const JsonObject& GetReplyObject(const JsonValue& reply) {
    const auto* const object = reply.Get<JsonObject>();
    return object ? *object : throw JsonCastError();
}

} // namespace

// Both callbacks capture `this`, so the task has to stay at its address while the connection may
// still call them. They are installed before the derived part exists, but OnFinish is reached only
// after Send, when construction is complete.
LegacyWebAPITask::LegacyWebAPITask(eWebAPIName name, Authenticate& authenticate, const GameConfigData& gameConfigData)
    : _authenticate(authenticate), _connection(UrlConnectionFactory::Create(name, authenticate, gameConfigData)) {
    _connection->connectionDidFinishLoading = [this](UrlConnection& connection) {
        // Set before decoding, so IsRunning turns false even if OnFinish throws. Success therefore
        // means that an answer arrived, not that the result is filled.
        _status = Status::Success;
        try {
            OnFinish(JsonDecoder::Decode(connection.GetText()));
        } catch (const JsonCastError&) {
            // Invalid response: leave the result empty, as after a failed call.
        }
    };
    _connection->didFailWithError = [this](UrlConnection& connection) {
        _status = Status::Failed;
        // Other failures leave the token alone. The form already holds the old token, which was
        // read at construction, so the renewed one takes effect in a newly constructed task.
        if (connection.GetStatusCode() == statusUnauthorized)
            _authenticate.RefreshToken();
    };
}
// Defined here because the header only declares UrlConnection, and unique_ptr needs the complete
// type to delete it.
LegacyWebAPITask::~LegacyWebAPITask() = default;

void LegacyWebAPITask::AddField(std::string_view name, std::string_view value) {
    _connection->GetHttpBody().AddField(name, value);
}

void LegacyWebAPITask::AddTopicType(TopicTypeCode type) {
    // Indexed by the value of TopicTypeCode, so the order must match the enum: Comeback is 2 and
    // selects "comeback". The first entry just holds the place of Default.
    constexpr std::string_view codes[] = {"", "information_game2", "comeback", "charge_campaign"};
    // A negative value becomes a huge index in the cast, so the one comparison rejects values
    // beyond either end. In these cases, and for Default, the field is left out of the request.
    if (const auto index = static_cast<std::size_t>(type); type != TopicTypeCode::Default && index < std::size(codes))
        AddField("topic_type_code", codes[index]);
}

void LegacyWebAPITask::Send() {
    // Set before Start, so that it can't overwrite the status from a callback that runs during
    // Start.
    _status = Status::Running;
    _connection->Start();
}

LegacyWebAPIGetCoinDetailTask::LegacyWebAPIGetCoinDetailTask(Authenticate& authenticate,
                                                             const GameConfigData& gameConfigData)
    : LegacyWebAPITask(eWebAPIName::getCoin, authenticate, gameConfigData) {}

void LegacyWebAPIGetCoinDetailTask::OnFinish(const JsonValue& reply) {
    const JsonObject& object = GetReplyObject(reply);
    // The values are assigned by position, so they must keep the member order of
    // GetCoinDetailResponseData.
    result = {JsonExtension::GetInt(object, "coin"), JsonExtension::GetInt(object, "free_coin"),
              JsonExtension::GetInt(object, "paid_coin")};
}

LegacyWebAPIGetCoinChangeProspectUseTask::LegacyWebAPIGetCoinChangeProspectUseTask(Authenticate& authenticate,
                                                                                   const GameConfigData& gameConfigData,
                                                                                   std::int32_t price, WebCoinType type)
    : LegacyWebAPITask(eWebAPIName::getCoinChangeProspectForUse, authenticate, gameConfigData) {
    // Indexed by WebCoinType, and the price goes into the one selected field: a price of 300 with
    // Paid, 2, sends coin_use_paid=300. A type outside the table sends no price.
    constexpr std::string_view fields[] = {"coin_use", "coin_use_free", "coin_use_paid"};
    if (const auto index = static_cast<std::size_t>(type); index < std::size(fields))
        AddField(fields[index], price);
}

void LegacyWebAPIGetCoinChangeProspectUseTask::OnFinish(const JsonValue& reply) {
    const JsonObject& object = GetReplyObject(reply);
    result = {JsonExtension::GetInt(object, "coin_after_free"), JsonExtension::GetInt(object, "coin_after_paid")};
}

LegacyWebAPIGetTopicListTask::LegacyWebAPIGetTopicListTask(Authenticate& authenticate,
                                                           const GameConfigData& gameConfigData, TopicTypeCode type)
    : LegacyWebAPITask(eWebAPIName::TopicList, authenticate, gameConfigData) {
    AddTopicType(type);
}

void LegacyWebAPIGetTopicListTask::OnFinish(const JsonValue& reply) {
    // A reply that isn't an array returns without an exception, but has the same effect as one:
    // the result isn't set.
    const auto* const list = reply.Get<JsonArray>();
    if (!list)
        return;
    // Collected in a local list, because an element that isn't an object throws halfway through.
    // The result is then left as it was instead of holding part of the topics. An empty array does
    // set the result, to a list without topics.
    GetTopicListResponseData read;
    for (const JsonValue& element : *list) {
        const JsonObject& topic = GetReplyObject(element);
        read.topics.push_back(
            {JsonExtension::GetInt(topic, "topic_id"), JsonExtension::GetText(topic, "title"),
             JsonExtension::GetText(topic, "explain"), JsonExtension::GetInt(topic, "banner_image_id"),
             JsonExtension::GetBool(topic, "transition_flg"), JsonExtension::GetText(topic, "transition_page")});
    }
    result = std::move(read);
}

LegacyWebAPIHideTopicTask::LegacyWebAPIHideTopicTask(Authenticate& authenticate, const GameConfigData& gameConfigData,
                                                     TopicTypeCode type, std::int32_t topicId)
    : LegacyWebAPITask(eWebAPIName::TopicHide, authenticate, gameConfigData) {
    // The topic type goes along as a second field, unless it is Default, in which case the topic's
    // ID is sent alone.
    AddField("topic_id", topicId);
    AddTopicType(type);
}

LegacyWebAPIGetUserServiceidTask::LegacyWebAPIGetUserServiceidTask(Authenticate& authenticate,
                                                                   const GameConfigData& gameConfigData)
    : LegacyWebAPITask(eWebAPIName::getUserServiceId, authenticate, gameConfigData) {}

void LegacyWebAPIGetUserServiceidTask::OnFinish(const JsonValue& reply) {
    result = {JsonExtension::GetText(GetReplyObject(reply), "region_code")};
}

LegacyWebAPIOpenBrowserGetParametersTask::LegacyWebAPIOpenBrowserGetParametersTask(Authenticate& authenticate,
                                                                                   const GameConfigData& gameConfigData,
                                                                                   std::string_view openPath)
    : LegacyWebAPITask(eWebAPIName::getOpenBrowserParameters, authenticate, gameConfigData) {
    AddField("open_path", openPath);
}

void LegacyWebAPIOpenBrowserGetParametersTask::OnFinish(const JsonValue& reply) {
    const JsonObject& object = GetReplyObject(reply);
    result = {JsonExtension::GetText(object, "parameter"), JsonExtension::GetText(object, "expires_at")};
}

} // namespace game
