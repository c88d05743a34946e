/*
 * Takes the player from login to a support page, one state at a time, driven by Update(). After
 * the login it asks for the account's region, loads the configuration for that region's language
 * into the shared GameConfigData, and posts the contact form to an in-game page. If the region or
 * the configuration isn't available, ShowContactMenu() opens the public page instead. A failed or
 * declined login ends the flow without a page.
 */
#include "title/TitleContact.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/message/Message.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "net/auth/Authenticate.h"
#include "net/web/LegacyWebAPITask.h"
#include "net/web/UrlConnectionFactory.h"
#include "platform/Hardware.h"
#include "title/RegionLanguage.h"
#include "title/TitleLogin.h"
#include "title/TitleUI.h"

namespace game {

TitleContact::TitleContact(TitleLogin& login, Authenticate& authenticate, const Message& commonMessage,
                           const SaveData& saveData, GameConfigData& gameConfigData, TitleUI& menuUI)
    : _login(login),
      _authenticate(authenticate),
      _commonMessage(commonMessage),
      _saveData(saveData),
      _gameConfigData(gameConfigData),
      _menuUI(menuUI) {}
// Defined here, where the task type held by the unique_ptr is complete.
TitleContact::~TitleContact() = default;

void TitleContact::Start() {
    _login.StartWithTerms();
    _state = StateId::WaitAuthContactLogin;
}

void TitleContact::Update() {
    switch (_state) {
        case StateId::WaitAuthContactLogin:
            return UpdateLogin();
        case StateId::WaitAuthContactGetUserServiceId:
            return UpdateGetUserServiceId();
        case StateId::WaitAuthContactMenu:
            // UpdatePage() returns true when the page is done, which ends the flow.
            if (_menuUI.UpdatePage())
                _state = StateId::Null;
            return;
        case StateId::LoadConfig: // the callbacks of `_request` set the next state
        case StateId::Null:
            return;
    }
}

void TitleContact::UpdateLogin() {
    const std::optional<bool> signedIn = _login.Update();
    // No value means that the login or its terms page is still running, so the state must not
    // change yet.
    if (!signedIn)
        return;
    if (!*signedIn) {
        _state = StateId::Null;
        return;
    }
    _getUserServiceidTask = std::make_unique<LegacyWebAPIGetUserServiceidTask>(_authenticate, _gameConfigData);
    _getUserServiceidTask->Send();
    _state = StateId::WaitAuthContactGetUserServiceId;
}

void TitleContact::UpdateGetUserServiceId() {
    if (_getUserServiceidTask->IsRunning())
        return;
    // Copies the result out and destroys the task at the end of this statement, so a later Start()
    // begins without an old task.
    const auto result = std::exchange(_getUserServiceidTask, nullptr)->result;
    if (!result)
        return ShowContactMenu();
    // The saved system language is passed along with the region code but isn't changed here,
    // unlike in TitleMain::UpdateGetShopService().
    const engine::SystemLanguage language = GetRegionLanguage(result->region_code, _saveData.currentSystemLanguage);
    _request.Start(
        SaveData::GetSystemLanguageToLanguage(language), 3,
        [this](const MasterPlatformConfigData& config) {
            // Must come before ShowAuthContactMenu(), which reads the contact address and the post
            // data from the same object.
            _gameConfigData.InitWithConfig(config, false);
            ShowAuthContactMenu();
        },
        [this] { ShowContactMenu(); });
    _state = StateId::LoadConfig;
}

void TitleContact::ShowAuthContactMenu() {
    _menuUI.PostPage(_commonMessage.GetMessage(CommonMsgNo::TITLE_MSG_CONTACT_US),
                     _gameConfigData.GetInGameContactUrl(),
                     UrlConnectionFactory::CreatePostData(eWebAPIName::shopContact, _authenticate, _gameConfigData));
    _state = StateId::WaitAuthContactMenu;
}

void TitleContact::ShowContactMenu() {
    Hardware::OpenUrl(GameConfigData::SetWebShopUrlRequireQuery(_gameConfigData.GetContactUrl()));
    // The browser is outside the game, so there is nothing to wait for.
    _state = StateId::Null;
}

} // namespace game
