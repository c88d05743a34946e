#include "title/TitleBootFlow.h"

#include "app/auth/Authenticate.h"
#include "core/http/UrlConnection.h"
#include "core/json/JsonDecoder.h"
#include "core/json/JsonExtension.h"
#include "data/player/GameConfigData.h"
#include "net/ServerTime.h"
#include "net/web/UrlConnectionFactory.h"

#include <cstdio>

namespace game {
namespace {

constexpr std::int32_t banForRefund = 5;

std::string FormatAgreementTime(const DateTime& utc) {
    char text[32];
    std::snprintf(text, sizeof text, "%04d-%02d-%02d %02d:%02d:%02d", utc.GetYear(), utc.GetMonth(), utc.GetDay(),
                  utc.GetHour(), utc.GetMinute(), utc.GetSecond());
    return text;
}

// What the reply leaves out is false, empty or 0.
bool GetReplyBool(const JsonObject* reply, std::string_view key) {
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

TitleBootFlow::TitleBootFlow() = default;
TitleBootFlow::~TitleBootFlow() = default;

void TitleBootFlow::Start(const GameConfigData& gameConfigData, ServerTime& serverTime,
                          const Authenticate& authenticate, std::string appVersion) {
    _gameConfigData = &gameConfigData;
    _serverTime = &serverTime;
    _authenticate = &authenticate;
    _appVersion = std::move(appVersion);
    _gameMaintenance = _networkError = _banRefundError = false;
    _gameMaintenanceContent.clear();
    _agreeTermsVersion = 0;
    SetState(StateId::CheckReview);
}

void TitleBootFlow::Send(eWebAPIName name, std::function<void(const JsonObject*)> take) {
    _connection = UrlConnectionFactory::Create(name, *_authenticate, *_gameConfigData);
    _connection->connectionDidFinishLoading = [take = std::move(take)](UrlConnection& connection) {
        const JsonValue reply = JsonDecoder::Decode(connection.GetText());
        take(reply.Get<JsonObject>());
    };
    _connection->didFailWithError = [this](UrlConnection&) {
        _networkError = true;
        Finish();
    };
    _connection->Start();
}

void TitleBootFlow::SetState(StateId state) {
    _state = state;
    switch (state) {
        case StateId::Null:
            return;
        case StateId::CheckReview:
            return Send(eWebAPIName::getReviewInformation, [this](const JsonObject* reply) {
                const bool reviewed =
                    GetReplyBool(reply, "is_under_review") && GetReplyText(reply, "review_version") == _appVersion;
                SetState(reviewed ? StateId::RegisterReviewUser : StateId::CheckGameMaintenance);
            });
        case StateId::RegisterReviewUser: // the store's reviewers get in whatever the rest says
            Send(eWebAPIName::registerReviewUser, [this](const JsonObject*) { Finish(); });
            return _connection->GetHttpBody().AddField("review_version", _appVersion);
        case StateId::CheckGameMaintenance:
            return Send(eWebAPIName::checkGameMaintenance, [this](const JsonObject* reply) {
                _gameMaintenance = !reply || GetReplyBool(reply, "is_game_maintenance");
                _gameMaintenanceContent = GetReplyText(reply, "content");
                SetState(_gameMaintenance ? StateId::Null : StateId::CheckTermsDisplay);
            });
        case StateId::CheckTermsDisplay:
            Send(eWebAPIName::checkTermsDisplay, [this](const JsonObject* reply) {
                _agreeTermsVersion = GetReplyInt(reply, "version_number");
                SetState(GetReplyBool(reply, "is_terms_display") ? StateId::AgreementTerms : StateId::CheckOpenBrowser);
            });
            return _connection->GetHttpBody().AddField("country_code", _gameConfigData->GetWebShopLanguage());
        case StateId::AgreementTerms: { // the player has agreed at the title
            Send(eWebAPIName::agreeTerms, [this](const JsonObject*) { SetState(StateId::CheckOpenBrowser); });
            engine::HttpForm& form = _connection->GetHttpBody();
            form.AddField("country_code", _gameConfigData->GetWebShopLanguage());
            form.AddField("version_number", std::to_string(_agreeTermsVersion));
            return form.AddField("agreement_dt", FormatAgreementTime(_authenticate->GetDate()));
        }
        case StateId::CheckOpenBrowser:
            return Send(eWebAPIName::checkOpenBrowser, [this](const JsonObject* reply) {
                _serverTime->SetServerDateTime(*_connection, true);
                _banRefundError = GetReplyBool(reply, "is_ban") && GetReplyInt(reply, "ban_number") == banForRefund;
                SetState(_banRefundError ? StateId::Null : StateId::CheckDisplayTitle);
            });
        case StateId::CheckDisplayTitle:
            return Send(eWebAPIName::checkDisplayTitle, [this](const JsonObject* reply) {
                _gameMaintenance = !GetReplyBool(reply, "is_display_title");
                Finish();
            });
    }
}

} // namespace game
