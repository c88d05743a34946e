#pragma once

#include "core/json/JsonValue.h"

#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>

namespace engine {
class HttpForm;
}

namespace game {

class Authenticate;
class GameConfigData;
class ServerTime;
class UrlConnection;
enum class eWebAPIName;

// Checks with the web site after the player has signed in: maintenance, ban, new terms, and current time. It sends all
// requests concurrently, and handles the responses in the order of its states. The caller must wait until it has
// finished before reading the results.
class TitleBootFlow {
public:
    enum class StateId : std::int32_t {
        Null = 0,
        CheckReview = 1,
        RegisterReviewUser = 2,
        CheckGameMaintenance = 3,
        CheckTermsDisplay = 4,
        AgreementTerms = 5,
        CheckOpenBrowser = 6,
        CheckDisplayTitle = 7,
    };

    TitleBootFlow();
    ~TitleBootFlow();

    void Start(const GameConfigData& gameConfigData, ServerTime& serverTime, const Authenticate& authenticate,
               std::string appVersion);
    bool IsFinished() const { return _state == StateId::Null; }

    bool IsNetworkError() const { return _networkError; }
    bool IsBanRefundError() const { return _banRefundError; } // banned because of a refund
    bool IsGameMaintenance() const { return _gameMaintenance; }
    const std::string& GetGameMaintenanceContent() const { return _gameMaintenanceContent; } // may be empty

private:
    struct Question {
        std::unique_ptr<UrlConnection> connection;
        std::optional<JsonValue> reply; // may be something other than a JSON object
        bool hasFailed = false;
    };

    // Returns the request's form, to which fields can be added.
    engine::HttpForm& CreateRequest(StateId state, eWebAPIName name);
    void GoOn();
    StateId Take(const JsonObject* reply); // handles the reply for the current state, and returns the next state

    StateId _state = StateId::Null;
    const GameConfigData* _gameConfigData = nullptr;
    ServerTime* _serverTime = nullptr;
    const Authenticate* _authenticate = nullptr;
    std::string _appVersion;
    std::map<StateId, Question> _questions; // the request whose response each state needs
    bool _gameMaintenance = false;
    std::string _gameMaintenanceContent;
    bool _networkError = false;
    bool _banRefundError = false;
};

} // namespace game
