#include "engine/device/AccountPlugin.h"

#include "engine/app/Application.h"
#include "engine/app/BootClock.h"
#include "engine/device/MessageBox.h"
#include "engine/device/ProtectedFile.h"
#include "engine/net/HttpRequest.h"
#include "engine/net/ServiceAddress.h"

#include <optional>
#include <utility>

#include <nlohmann/json.hpp>

namespace engine {
namespace {

constexpr std::int32_t kAccountTimeout = 30; // seconds
// Token refresh interval and retry delay, in seconds. Tokens are valid for a day. The retry is needed because a machine
// that resumes from suspend has no network at first.
constexpr double kTokenAge = 60 * 60, kTokenRetry = 2;

struct Account {
    std::string id, passcode;
};

// Returns the file name of the account for the current service. Each service has an account of its own, which is never
// sent to another service.
std::string GetAccountFile() {
    return ServiceAddress::IsLocal() ? "account.json"
                                     : "account-" + HttpRequest::Escape(ServiceAddress::Get()) + ".json";
}

std::string GetText(const nlohmann::json& json, const char* name) {
    const auto found = json.find(name); // end() if `json` isn't an object
    return found != json.end() && found->is_string() ? found->get<std::string>() : std::string();
}

std::optional<Account> ReadAccount(const std::string& text) {
    const nlohmann::json json = nlohmann::json::parse(text, nullptr, false);
    Account account{GetText(json, "id"), GetText(json, "passcode")};
    return account.id.empty() || account.passcode.empty() ? std::nullopt : std::optional(std::move(account));
}

std::string ReadToken(const HttpRequest& answer) {
    return answer.IsSuccess() ? GetText(nlohmann::json::parse(answer.GetText(), nullptr, false), "token") : "";
}

std::unique_ptr<HttpRequest> PostToAccounts(const char* path, const HttpForm& form) {
    auto request = std::make_unique<HttpRequest>(ServiceAddress::Get() + "/account/" + path, form);
    request->SetTimeout(kAccountTimeout);
    request->Send();
    return request;
}

// Returns the login result for a failed response, or null if the request has succeeded. `refused`: the result for a
// client error (HTTP status 4xx).
const char* FindFailure(const HttpRequest& answer, const char* refused) {
    if (answer.GetStatus() == 503)
        return "MAINTENANCE";
    if (answer.GetStatus() >= 400 && answer.GetStatus() < 500)
        return refused;
    return answer.IsSuccess() ? nullptr : "ERROR_NETWORK";
}

// The file may be the only copy of the account's credentials, so never suggest deleting it.
constexpr const char* beginAnew = "To begin anew with another account, rename this file and keep it.";

std::string DescribeFailure(std::string_view result) {
    if (result == "ERROR_NETWORK")
        return "The account service can't be reached, or has an error. Check the connection and try again.";
    if (result == "MAINTENANCE")
        return "The account service is down for maintenance. Please try again later.";
    if (result == "ERROR_CREATE")
        return "An account couldn't be created, or not be saved on this machine. Please try again later.";
    if (result == "ERROR_GETPASSCODE")
        return "The file with your account can't be read:\n" + ProtectedFile::GetPath(GetAccountFile()) +
               "\n\nPut a copy of it there if you have one. " + beginAnew;
    return "The account service doesn't accept the account in this file:\n" + ProtectedFile::GetPath(GetAccountFile()) +
           "\n\nPut another copy of it there if you have one. " + beginAnew;
}

class DesktopAccountPlugin final : public AccountPlugin {
public:
    std::string GetId() const override { return _account ? _account->id : ""; }
    std::string GetToken() const override { return _token; }
    std::string GetAuthenticationType() const override { return "android"; } // this client reports as an Android phone
    std::string GetAuthenticationState() const override { return _account ? "Mobile" : ""; }

    void Login() override {
        if (_step == Step::None)
            _step = Step::Begin;
    }
    void CheckToken() override {
        HttpForm form;
        form.AddField("token", _token);
        _check = PostToAccounts("check", form);
    }
    void RefreshToken() override {
        _refreshing = true;
        RefreshAfter(kTokenAge);
        _refresh = _account ? PostLogin() : nullptr;
    }
    void ShowMenu() override { _menu = Menu::Open; }
    void CloseMenu() override { _menu = Menu::Closing; }

    void Update() override {
        if (!listener)
            return;
        if (_check && _check->IsDone())
            listener->OnCheckToken(std::exchange(_check, nullptr)->IsSuccess());
        if (_refreshing && (!_refresh || _refresh->IsDone()))
            FinishRefresh();
        if (!_token.empty() && !_refreshing && BootClock::GetSeconds() > _refreshTime)
            RefreshToken();
        UpdateLogin();
        if (_menu != Menu::None)
            UpdateMenu();
    }

private:
    enum class Step { None, Begin, Create, Login };
    enum class Menu { None, Open, Closing };

    std::unique_ptr<HttpRequest> PostLogin() const {
        HttpForm form;
        form.AddField("id", _account->id);
        form.AddField("passcode", _account->passcode);
        return PostToAccounts("login", form);
    }

    void RefreshAfter(double seconds) { _refreshTime = BootClock::GetSeconds() + seconds; }

    void UpdateLogin() {
        if (_step == Step::Begin)
            BeginLogin();
        else if (_step == Step::Create && _login->IsDone())
            TakeNewAccount();
        else if (_step == Step::Login && _login->IsDone())
            TakeLogin();
    }

    void BeginLogin() {
        // Read the file at each login, since the player may have replaced it. Never overwrite a damaged one: it may be
        // the only copy of the credentials.
        const std::optional<std::string> file = ProtectedFile::Read(GetAccountFile());
        _account = file ? ReadAccount(*file) : std::nullopt;
        _token.clear();
        _refresh.reset(); // the running refresh may belong to another account
        if (file && !_account)
            return FinishLogin("ERROR_GETPASSCODE");
        _isNew = !_account;
        _login = _account ? PostLogin() : PostToAccounts("create", {});
        _step = _account ? Step::Login : Step::Create;
    }

    void TakeNewAccount() {
        if (const char* const failure = FindFailure(*_login, "ERROR_CREATE"))
            return FinishLogin(failure);
        // Without the file, the next start would create another account.
        std::optional<Account> account = ReadAccount(_login->GetText());
        if (!account ||
            !ProtectedFile::Write(GetAccountFile(),
                                  nlohmann::json{{"id", account->id}, {"passcode", account->passcode}}.dump()))
            return FinishLogin("ERROR_CREATE");
        _account = std::move(account);
        _login = PostLogin();
        _step = Step::Login;
    }

    void TakeLogin() {
        if (const char* const failure = FindFailure(*_login, "ERROR_TORVANE_ID"))
            return FinishLogin(failure);
        std::string token = ReadToken(*_login);
        if (token.empty())
            return FinishLogin("ERROR_TORVANE_TOKEN");
        _token = std::move(token);
        RefreshAfter(kTokenAge);
        FinishLogin(_isNew ? "SUCCESS_NEW" : "SUCCESS");
    }

    void FinishLogin(std::string_view result) {
        _step = Step::None;
        _login.reset();
        if (!result.starts_with("SUCCESS") &&
            MessageBox::Get().Show("Login", DescribeFailure(result), {"Official site", "Close"}) == 0) {
            Application::OpenUrl(officialSiteUrl);
            return listener->OnOtherEvent("WebSiteOpened:official");
        }
        listener->OnAuthFinish(result);
    }

    void FinishRefresh() {
        std::string token = _refresh ? ReadToken(*_refresh) : "";
        const bool refreshed = !token.empty();
        if (refreshed)
            _token = std::move(token);
        else if (_refresh && !_refresh->GetError().empty()) // a network error, not a refusal
            RefreshAfter(kTokenRetry);
        _refreshing = false;
        _refresh.reset();
        listener->OnRefreshToken(refreshed);
    }

    void UpdateMenu() {
        if (std::exchange(_menu, Menu::None) == Menu::Open) {
            const std::string text = "Your account: " + GetId() + "\n\nTo play with it on another machine, copy this " +
                                     "file there, and show it to nobody:\n" + ProtectedFile::GetPath(GetAccountFile());
            const std::string* const pages[] = {&helpUrl, &contactSiteUrl};
            const std::int32_t pressed = MessageBox::Get().Show("Account", text, {"Help", "Contact", "Close"});
            if (pressed == 0 || pressed == 1)
                Application::OpenUrl(*pages[pressed]);
        }
        listener->OnCloseMenu();
    }

    std::optional<Account> _account;
    std::string _token;
    double _refreshTime = 0; // time of the next refresh
    Step _step = Step::None;
    bool _isNew = false, _refreshing = false;
    std::unique_ptr<HttpRequest> _login, _refresh, _check;
    Menu _menu = Menu::None;
};

} // namespace

std::unique_ptr<AccountPlugin> AccountPlugin::CreateForDesktop() { return std::make_unique<DesktopAccountPlugin>(); }

} // namespace engine
