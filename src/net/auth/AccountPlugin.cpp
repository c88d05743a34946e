#include "net/auth/AccountPlugin.h"

#include "core/file/FileIO.h"
#include "core/file/LocalFile.h"
#include "core/json/JsonDecoder.h"
#include "core/json/JsonEncoder.h"
#include "core/json/JsonExtension.h"
#include "engine/app/Application.h"
#include "engine/app/BootClock.h"
#include "engine/app/Paths.h"
#include "engine/device/MessageBox.h"
#include "engine/device/ProtectedFile.h"
#include "engine/net/HttpRequest.h"
#include "engine/net/ServiceAddress.h"

#include <optional>
#include <utility>

namespace game {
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
    return engine::ServiceAddress::IsLocal()
               ? "account.json"
               : "account-" + engine::HttpRequest::Escape(engine::ServiceAddress::Get()) + ".json";
}

std::string GetText(const JsonValue& json, const char* name) {
    const JsonObject* const object = json.Get<JsonObject>();
    std::string text;
    if (object)
        JsonExtension::TryGetString(*object, name, text);
    return text;
}

std::optional<Account> ReadAccount(const std::string& text) {
    const JsonValue json = JsonDecoder::Decode(text);
    Account account{GetText(json, "id"), GetText(json, "passcode")};
    return account.id.empty() || account.passcode.empty() ? std::nullopt : std::optional(std::move(account));
}

std::string ToText(const Account& account) {
    JsonObject object;
    object.Set("id", account.id);
    object.Set("passcode", account.passcode);
    return JsonEncoder::Encode(object).value();
}

std::string ReadToken(const engine::HttpRequest& answer) {
    return answer.IsSuccess() ? GetText(JsonDecoder::Decode(answer.GetText()), "token") : "";
}

std::unique_ptr<engine::HttpRequest> PostToAccounts(const char* path, const engine::HttpForm& form) {
    auto request = std::make_unique<engine::HttpRequest>(engine::ServiceAddress::Get() + "/account/" + path, form);
    request->SetTimeout(kAccountTimeout);
    request->Send();
    return request;
}

// Returns the login result for a failed response, or null if the request has succeeded. `refused`: the result for a
// client error (HTTP status 4xx).
const char* FindFailure(const engine::HttpRequest& answer, const char* refused) {
    if (answer.GetStatus() == 503)
        return "MAINTENANCE";
    if (answer.GetStatus() >= 400 && answer.GetStatus() < 500)
        return refused;
    return answer.IsSuccess() ? nullptr : "ERROR_NETWORK";
}

// A copy of the account file, written after each login. It is used while the account file is empty or damaged.
std::string GetBackupFile() { return GetAccountFile() + ".backup"; }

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
        engine::HttpForm form;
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
        if (!_token.empty() && !_refreshing && engine::BootClock::GetSeconds() > _refreshTime)
            RefreshToken();
        UpdateLogin();
        if (_menu != Menu::None)
            UpdateMenu();
    }

private:
    enum class Step { None, Begin, Create, Login };
    enum class Menu { None, Open, Closing };

    std::unique_ptr<engine::HttpRequest> PostLogin() const {
        engine::HttpForm form;
        form.AddField("id", _account->id);
        form.AddField("passcode", _account->passcode);
        return PostToAccounts("login", form);
    }

    void RefreshAfter(double seconds) { _refreshTime = engine::BootClock::GetSeconds() + seconds; }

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
        const std::optional<std::string> file = engine::ProtectedFile::Read(GetAccountFile());
        _account = file ? ReadAccount(*file) : std::nullopt;
        _isRestored = file && !_account;
        if (_isRestored)
            _account = ReadAccount(engine::ProtectedFile::Read(GetBackupFile()).value_or(""));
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
        if (!account || !engine::ProtectedFile::Write(GetAccountFile(), ToText(*account)))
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
        KeepBackup();
        FinishLogin(_isNew ? "SUCCESS_NEW" : "SUCCESS");
    }

    // Keeps a copy of the damaged file, since it may still help to recover another account.
    void ReplaceDamaged(const std::string& account) {
        const std::string path = engine::ProtectedFile::GetPath(GetAccountFile());
        const std::string kept = LocalFile::GetDamagedPath(path);
        if (FileIO::Copy(path, kept, false) != ResultCode::Success ||
            !engine::ProtectedFile::Write(GetAccountFile(), account)) {
            FileIO::Delete(kept); // may be incomplete, as the disk is full; the next login tries again
            return;
        }
        engine::MessageBox::Get().Show(
            Say("アカウント", "Account"),
            Say("アカウントのファイルが壊れていたため、この端末で最後に使ったアカウントに戻しました：",
                "The file with your account was damaged. It has been replaced by the last account of this "
                "machine: ") +
                GetId(),
            {Say("閉じる", "Close")});
    }

    void KeepBackup() {
        const std::string account = ToText(*_account);
        if (_isRestored)
            ReplaceDamaged(account);
        const std::string backup = engine::ProtectedFile::Read(GetBackupFile()).value_or("");
        if (backup == account)
            return;
        // The backup may be the only readable copy of another account.
        if (const std::optional<Account> other = ReadAccount(backup); other && other->id != _account->id)
            engine::ProtectedFile::Write(GetBackupFile() + "-" + engine::HttpRequest::Escape(other->id), backup);
        engine::ProtectedFile::Write(GetBackupFile(), account);
    }

    void FinishLogin(std::string_view result) {
        _step = Step::None;
        _login.reset();
        if (!result.starts_with("SUCCESS") &&
            engine::MessageBox::Get().Show(Say("ログイン", "Login"), DescribeFailure(result),
                                           {Say("公式サイト", "Official site"), Say("閉じる", "Close")}) == 0) {
            engine::Application::OpenUrl(officialSiteUrl);
            return listener->OnOtherEvent("WebSiteOpened:official");
        }
        listener->OnAuthFinish(result);
    }

    std::string Say(const char* japanese, const char* english) const {
        return language == Language::Japanese ? japanese : english;
    }

    std::string DescribeFailure(std::string_view result) const {
        if (result == "ERROR_NETWORK")
            return Say("アカウントサービスに接続できません。接続を確認して、もう一度お試しください。",
                       "The account service can't be reached, or has an error. Check the connection and try again.");
        if (result == "MAINTENANCE")
            return Say("アカウントサービスはメンテナンス中です。しばらくしてから、もう一度お試しください。",
                       "The account service is down for maintenance. Please try again later.");
        if (result == "ERROR_CREATE")
            return Say(
                "アカウントを作成できないか、この端末に保存できません。しばらくしてから、もう一度お試しください。",
                "An account couldn't be created, or couldn't be saved on this machine. Please try again later.");
        const std::string path = "\n" + engine::ProtectedFile::GetPath(GetAccountFile()) + "\n\n";
        const std::string problem =
            result == "ERROR_GETPASSCODE"
                ? Say("アカウントのファイルを読み込めません。", "The file with your account can't be read:")
                : Say("このファイルのアカウントは、アカウントサービスで使えません。",
                      "The account service doesn't accept the account in this file:");
        // The file may be the only copy of the account's credentials, so never suggest deleting it.
        return problem + path +
               Say("控えがあれば、同じ場所に戻してください。別のアカウントで始めるには、このファイルの名前を変えて、"
                   "大切に保管してください。",
                   "If you have a copy of it, put it there. To begin anew with another account, rename this file and "
                   "keep "
                   "it.");
    }

    // Characters are stored by the server. If that runs on this machine, the account alone is of no use on another one.
    std::string DescribeTransfer() const {
        const std::string folder = engine::Paths::GetPersistentData();
        const std::string files = engine::ServiceAddress::IsLocal() ? folder + "\n" + folder + "-server"
                                                                    : engine::ProtectedFile::GetPath(GetAccountFile());
        return Say("アカウント：", "Your account: ") + GetId() + "\n\n" +
               Say("別の端末で続きを遊ぶには、ゲームを終了してから、次のものを同じ場所にコピーしてください。"
                   "ほかの人には見せないでください。",
                   "To continue on another machine, quit the game, copy the following to the same place there, and "
                   "show "
                   "it to nobody:") +
               "\n" + files;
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
            const std::string* const pages[] = {&helpUrl, &contactSiteUrl};
            const std::int32_t pressed = engine::MessageBox::Get().Show(
                Say("アカウント", "Account"), DescribeTransfer(),
                {Say("ヘルプ", "Help"), Say("お問い合わせ", "Contact"), Say("閉じる", "Close")});
            if (pressed == 0 || pressed == 1)
                engine::Application::OpenUrl(*pages[pressed]);
        }
        listener->OnCloseMenu();
    }

    std::optional<Account> _account;
    std::string _token;
    double _refreshTime = 0; // time of the next refresh
    Step _step = Step::None;
    bool _isNew = false, _refreshing = false;
    bool _isRestored = false; // the account comes from the backup
    std::unique_ptr<engine::HttpRequest> _login, _refresh, _check;
    Menu _menu = Menu::None;
};

} // namespace

std::unique_ptr<AccountPlugin> AccountPlugin::CreateForDesktop() { return std::make_unique<DesktopAccountPlugin>(); }

} // namespace game
