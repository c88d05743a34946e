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

// What the web site has to say once the player is signed in, before the game may go on: about maintenance, a ban, new
// terms, and the time. It sends all questions at once, and then handles the answers in the order of its states. Callers
// wait until it has finished, and then ask for the result.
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
    bool IsBanRefundError() const { return _banRefundError; } // banned, as the money was paid back
    bool IsGameMaintenance() const { return _gameMaintenance; }
    const std::string& GetGameMaintenanceContent() const { return _gameMaintenanceContent; } // may be empty

private:
    struct Question {
        std::unique_ptr<UrlConnection> connection;
        std::optional<JsonValue> reply; // may be no JSON object
        bool hasFailed = false;
    };

    engine::HttpForm& Ask(StateId state, eWebAPIName name); // returns the form that it sends, where fields can be added
    void GoOn();
    StateId Take(const JsonObject* reply); // handles the reply for the current state; returns the next one

    StateId _state = StateId::Null;
    const GameConfigData* _gameConfigData = nullptr;
    ServerTime* _serverTime = nullptr;
    const Authenticate* _authenticate = nullptr;
    std::string _appVersion;
    std::map<StateId, Question> _questions; // for each state, the question whose answer it needs
    bool _gameMaintenance = false;
    std::string _gameMaintenanceContent;
    bool _networkError = false;
    bool _banRefundError = false;
};

} // namespace game
