/*
 * Sends five web requests at once, keeps their replies and failures in `_questions` under the
 * state that needs them, and works through them in a fixed order, whatever order they arrive in.
 * The connection callbacks fill the map and call GoOn(), which passes the current state's reply to
 * Take(); Take() stores the results and picks the next state. Two further requests are sent from
 * Take(), since they depend on an earlier reply. A failure or a final result sets the state to
 * Null, which makes the results readable.
 */
#include "title/TitleBootFlow.h"

#include "core/http/UrlConnection.h"
#include "core/json/JsonDecoder.h"
#include "core/json/JsonExtension.h"
#include "data/player/GameConfigData.h"
#include "net/ServerTime.h"
#include "net/auth/Authenticate.h"
#include "net/web/UrlConnectionFactory.h"

#include <cstdio>

namespace game {
namespace {

// Value of `ban_number` that stops the flow. A ban with another number doesn't, so the flow goes
// on to the next check.
constexpr std::int32_t banForRefund = 5;

std::string FormatAgreementTime(const DateTime& utc) {
    char text[32];
    std::snprintf(text, sizeof text, "%04d-%02d-%02d %02d:%02d:%02d", utc.GetYear(), utc.GetMonth(), utc.GetDay(),
                  utc.GetHour(), utc.GetMinute(), utc.GetSecond());
    return text;
}

// For fields missing from the reply, these return false, an empty string or 0.
bool GetReplyBool(const JsonObject* reply, std::string_view key) {
    // A null `reply` means that the response wasn't a JSON object; it is treated like a missing
    // field.
    bool value = false;
    return reply && JsonExtension::TryGetBool(*reply, key, value) && value;
}
std::string GetReplyText(const JsonObject* reply, std::string_view key) {
    std::string value;
    return reply && JsonExtension::TryGetString(*reply, key, value) ? value : "";
}
std::int32_t GetReplyInt(const JsonObject* reply, std::string_view key) {
    std::int32_t value = 0;
    return reply && JsonExtension::TryGetInt(*reply, key, value) ? value : 0;
}

} // namespace

// Defined here because destroying a Question needs the complete UrlConnection type, which the
// header only declares.
TitleBootFlow::TitleBootFlow() = default;
TitleBootFlow::~TitleBootFlow() = default;

void TitleBootFlow::Start(const GameConfigData& gameConfigData, ServerTime& serverTime,
                          const Authenticate& authenticate, std::string appVersion) {
    // Only pointers are kept, so the three objects must outlive the requests.
    _gameConfigData = &gameConfigData;
    _serverTime = &serverTime;
    _authenticate = &authenticate;
    _appVersion = std::move(appVersion);
    _gameMaintenance = _networkError = _banRefundError = false;
    _gameMaintenanceContent.clear();
    // Must be set before a request is created: with the state Null, a callback's GoOn() would take
    // the flow for finished and clear all questions.
    _state = StateId::CheckReview;
    _questions.clear();
    CreateRequest(StateId::CheckReview, eWebAPIName::getReviewInformation);
    CreateRequest(StateId::CheckGameMaintenance, eWebAPIName::checkGameMaintenance);
    CreateRequest(StateId::CheckTermsDisplay, eWebAPIName::checkTermsDisplay)
        .AddField("country_code", _gameConfigData->GetWebShopLanguage());
    CreateRequest(StateId::CheckOpenBrowser, eWebAPIName::checkOpenBrowser);
    CreateRequest(StateId::CheckDisplayTitle, eWebAPIName::checkDisplayTitle);
}

engine::HttpForm& TitleBootFlow::CreateRequest(StateId state, eWebAPIName name) {
    Question& question = _questions[state];
    question.connection = UrlConnectionFactory::Create(name, *_authenticate, *_gameConfigData);
    // Captures the state rather than a Question, and finds the entry again in the map when the
    // reply arrives.
    question.connection->connectionDidFinishLoading = [this, state](UrlConnection& connection) {
        // The clock is set on arrival, even if the flow is still waiting for an earlier state's
        // reply.
        if (state == StateId::CheckOpenBrowser)
            _serverTime->SetServerDateTime(connection, true);
        _questions[state].reply = JsonDecoder::Decode(connection.GetText());
        GoOn();
    };
    question.connection->didFailWithError = [this, state](UrlConnection&) {
        // Only recorded here. It becomes a network error if the flow gets to this state, so a
        // failed CheckDisplayTitle doesn't matter once a refund ban has ended the flow.
        _questions[state].hasFailed = true;
        GoOn();
    };
    question.connection->Start();
    return question.connection->GetHttpBody();
}

// Processes all replies that have arrived, in the order of the states.
void TitleBootFlow::GoOn() {
    // If the CheckGameMaintenance reply comes first, the loop returns at once, as CheckReview has
    // no reply yet. When that one arrives, a single call handles both.
    while (!IsFinished()) {
        const Question& question = _questions[_state];
        if (question.hasFailed) {
            _networkError = true;
            _state = StateId::Null;
        } else if (question.reply) {
            _state = Take(question.reply->Get<JsonObject>());
        } else {
            return;
        }
    }
    _questions.clear(); // the remaining replies aren't needed
}

TitleBootFlow::StateId TitleBootFlow::Take(const JsonObject* reply) {
    switch (_state) {
        case StateId::CheckReview:
            if (!GetReplyBool(reply, "is_under_review") || GetReplyText(reply, "review_version") != _appVersion)
                return StateId::CheckGameMaintenance;
            CreateRequest(StateId::RegisterReviewUser, eWebAPIName::registerReviewUser)
                .AddField("review_version", _appVersion);
            return StateId::RegisterReviewUser; // reviewers of the app store skip all other checks
        case StateId::CheckGameMaintenance:
            // A reply that isn't an object counts as maintenance, but an object without the field
            // doesn't.
            _gameMaintenance = !reply || GetReplyBool(reply, "is_game_maintenance");
            _gameMaintenanceContent = GetReplyText(reply, "content");
            return _gameMaintenance ? StateId::Null : StateId::CheckTermsDisplay;
        case StateId::CheckTermsDisplay: {
            if (!GetReplyBool(reply, "is_terms_display"))
                return StateId::CheckOpenBrowser;
            // Adding this entry leaves `reply` valid, because inserting into a std::map doesn't
            // move the existing elements.
            engine::HttpForm& form = CreateRequest(StateId::AgreementTerms, eWebAPIName::agreeTerms);
            form.AddField("country_code", _gameConfigData->GetWebShopLanguage());
            form.AddField("version_number", std::to_string(GetReplyInt(reply, "version_number")));
            form.AddField("agreement_dt", FormatAgreementTime(_authenticate->GetDate()));
            return StateId::AgreementTerms; // the player has already accepted the terms on the title screen
        }
        case StateId::AgreementTerms:
            // The content of the reply is ignored, but the flow has waited for it, and a failed
            // request would have ended in a network error.
            return StateId::CheckOpenBrowser;
        case StateId::CheckOpenBrowser:
            _banRefundError = GetReplyBool(reply, "is_ban") && GetReplyInt(reply, "ban_number") == banForRefund;
            return _banRefundError ? StateId::Null : StateId::CheckDisplayTitle;
        case StateId::CheckDisplayTitle:
            // Here a missing field does count as maintenance. The text remains the one from the
            // CheckGameMaintenance reply.
            _gameMaintenance = !GetReplyBool(reply, "is_display_title");
            return StateId::Null;
        default: // RegisterReviewUser
            return StateId::Null;
    }
}

} // namespace game
