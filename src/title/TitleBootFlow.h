#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

namespace game {

class Authenticate;
class GameConfigData;
class JsonObject;
class ServerTime;
class UrlConnection;
enum class eWebAPIName;

// What the web site has to say before the game may go on, once the player is signed in: about maintenance, a ban, new
// terms, and the time. Whoever starts it looks whether it has finished, and then how.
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
    void SetState(StateId state);
    // The reply is null when it is no JSON object.
    void Send(eWebAPIName name, std::function<void(const JsonObject* reply)> take);
    void Finish() { _state = StateId::Null; }

    StateId _state = StateId::Null;
    const GameConfigData* _gameConfigData = nullptr;
    ServerTime* _serverTime = nullptr;
    const Authenticate* _authenticate = nullptr;
    std::string _appVersion;
    std::unique_ptr<UrlConnection> _connection;
    bool _gameMaintenance = false;
    std::string _gameMaintenanceContent;
    bool _networkError = false;
    bool _banRefundError = false;
    std::int32_t _agreeTermsVersion = 0;
};

} // namespace game
