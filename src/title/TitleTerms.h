#pragma once

#include <cstdint>
#include <memory>

namespace game {

class ConfigData;
class GameConfigData;
class Message;
class TitleUI;
class UIPopupWindow;

// Asks the player to accept the terms of use, unless the player has already accepted them. Call Start whenever an
// action requires this acceptance.
class TitleTerms {
public:
    enum class StateId : std::int32_t {
        Null = 0,
        CheckTerms = 1,
        TermsConfirm = 2,
        ShowTerms = 3,
        ShowPrivacyPolicy = 4
    };
    enum class MenuResult : std::int32_t { Agree = 0, Disagree = 1 };

    TitleTerms(const Message& commonMessage, ConfigData& config, const GameConfigData& gameConfigData, TitleUI& menuUI);
    ~TitleTerms();

    // `onOffMode`: having accepted any version is sufficient.
    void Start(std::int32_t requestTermsVersion, bool onOffMode);
    void Update();
    bool IsFinished() const { return _state == StateId::Null; }
    MenuResult GetResult() const { return _menuResult; }

private:
    enum TermsAlertCommand : std::int32_t { ShowTerms = 1, AgreeTerms = 2, DisagreeTerms = 3, ShowPrivacyPolicy = 4 };

    void SetState(StateId state);
    void CheckTerms();
    void UpdateTermsConfirm();
    void ShowTermsAlert();
    void Finish(MenuResult result);

    StateId _state = StateId::Null;
    const Message& _commonMessage;
    ConfigData& _config;
    const GameConfigData& _gameConfigData;
    TitleUI& _menuUI;
    std::shared_ptr<UIPopupWindow> _uiTermsAlert;
    std::int32_t _requestTermsVersion = 0;
    MenuResult _menuResult = MenuResult::Agree;
    bool _onOffMode = false;
};

} // namespace game
