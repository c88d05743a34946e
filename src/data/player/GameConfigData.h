#pragma once

#include "core/util/Language.h"
#include "net/ServerDestination.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace game {

class MasterPlatformConfigData;

// Provides server addresses, versions, URLs and switches from the configuration that the title screen downloads. Values
// that haven't been downloaded have a built-in default.
class GameConfigData {
public:
    static constexpr std::int32_t MasterNetworkVersion = 143;

    // `review`: whether the app store is currently reviewing this version of the client.
    void InitWithConfig(const MasterPlatformConfigData& platformConfig, bool review);
    bool IsReview() const { return _review; }

    // Functions for the list of available game servers.
    void ClearGameServer() { _serverCandidates.clear(); }
    void AddGameServer(std::string serverHost); // uses the configured transport settings
    void AddGameServer(ServerDestination server) { _serverCandidates.push_back(std::move(server)); }
    std::int32_t GetGameServerCount() const { return static_cast<std::int32_t>(_serverCandidates.size()); }
    const ServerDestination& GetGameServerByIndex(std::int32_t index) const { return _serverCandidates.at(index); }
    const ServerDestination* GetGameServerForRandom() const; // returns a random server, or null

    // Functions for the current protocol version, which is determined at the login.
    bool IsNetworkVersionLater(std::int32_t netVersion) const { return _currentNetworkVersion >= netVersion; }
    bool SetNetworkVersion(std::int32_t netVersion); // returns false if this client doesn't support the version
    std::int32_t GetCurrentNetworkVersion() const { return _currentNetworkVersion; }
    std::int32_t GetClientNetworkVersion() const { return _networkVersion; }
    void SetClientNetworkVersion(std::int32_t v) { _networkVersion = v; }
    std::int32_t GetClientResourceVersion() const { return _resourceVersion; }
    void SetClientResourceVersion(std::int32_t v) { _resourceVersion = v; }
    // Returns whether an app version, such as "1.10", is at least the latest one.
    static bool IsThroughAppVersion(std::string_view compVersion, std::string_view latestVersion);

    static std::string GetAssetRootServerUrl();
    void SetAssetServerUrl(std::string url) { _assetServerUrl = std::move(url); }
    std::string GetAssetServerUrl() const;
    std::string GetAssetBundleUrl() const { return GetAssetServerUrl() + "android/assets/2018/"; }
    static std::string GetPlatformConfigUrl(Language language);
    std::string GetWebViewUrl() const;

    // URLs of web pages. If the configuration doesn't contain a page, that of the web shop is used. The functions with
    // "InGame" return pages that are opened through the web shop's login page.
    std::string GetOfficialUrl() const;
    const std::string& GetStoreUrl() const { return _storeUrl; }
    std::string GetWebShopURL() const;
    std::string GetWebShopLoginURL() const { return GetWebShopURL() + "/shop/login/"; }
    std::string GetInformationUrl() const { return GetPage(_informationUrl, "/information/app/"); }
    std::string GetInGameInformationUrl() const { return GetInGamePage(_informationUrl); }
    std::string GetTermsUrl() const { return GetPage(_termsUrl, "/outline/rule/app/"); }
    std::string GetInGameTermsUrl() const { return GetInGamePage(_termsUrl); }
    std::string GetHelpUrl() const { return GetPage(_helpUrl, "/game_guide/"); }
    std::string GetInGameHelpUrl() const { return GetInGamePage(_helpUrl); }
    std::string GetPrivacyPolicyUrl() const { return GetPage(_privacyPolicyUrl, "/outline/privacy/"); }
    std::string GetInGamePrivacyPolicyUrl() const { return GetInGamePage(_privacyPolicyUrl); }
    std::string GetContactUrl() const { return GetPage(_contactUrl, "/contact/"); }
    std::string GetInGameContactUrl() const { return GetInGamePage(_contactUrl); }
    std::string GetInGameQuestionUrl() const { return GetInGamePage(_questionUrl); }
    std::string GetInGameSpecifiedCommercialTransactionsURL() const {
        return GetInGamePage(_specifiedCommercialTransactionsUrl);
    }
    std::string GetCutsceneHelpURL() const { return GetWebShopLoginURL(); }
    std::string GetAuthQuestionUrl(std::string_view lang) const;
    std::string GetRecommendGameUrl(std::string_view lang) const;
    std::string GetRankingServerUrl() const;
    std::string GetClientLogServerUrl() const;
    std::string GetWebShopLanguage() const { return _webShopLanguage.empty() ? "jp" : _webShopLanguage; }
    std::int32_t GetGameServerLanguage() const { return _gameServerLanguage; } // 0: not set
    static std::string GetInformtionDetailAppUrl(std::int32_t id);
    static std::string GetInGameInformtionDetailAppUrl(std::int32_t id);
    std::string GetGroupBattleHelpURL(std::int32_t informationId) const;
    std::string GetCasinoSlotHelpURL(std::int32_t infomationId) const { return GetGroupBattleHelpURL(infomationId); }
    static std::string GetOpenBrowserURL() { return "/open_browser/"; }
    static std::string GetOpenBrowserURLByLoginParameter(std::string_view loginParameter);
    static bool IsWebShopLoginRedirectUrl(std::string_view url);
    static std::string SetWebShopUrlRequireQuery(std::string url); // adds is_webview=1, for pages in the client

    // URLs for watching and starting live streams.
    std::string GetMirrativWatchUrl() const { return GetWebShopURL() + "/app/brightmere"; }
    std::string GetMirrativStreamUrl() const;

    // Settings of the store review campaign.
    const std::string& GetStoreReviewUrl() const { return _storeReviewUrl; }
    std::int32_t GetStoreReviewRewardId() const { return _storeReviewRewardId; }
    std::int32_t GetStoreReviewVersion() const { return _storeReviewVersion; }
    bool IsStoreReviewEnabled() const;
    void DisableStoreReview();

    static std::string GetAppId();

private:
    std::string GetPage(const std::string& configured, std::string_view path) const {
        return configured.empty() ? GetWebShopURL().append(path) : configured;
    }
    std::string GetInGamePage(const std::string& configured) const {
        return configured.empty() ? GetWebShopLoginURL() : configured;
    }
    void ReadAddresses(const MasterPlatformConfigData& config);
    void ReadTransport(const MasterPlatformConfigData& config);
    void ReadServers(const MasterPlatformConfigData& config);
    void ReadStoreReview(const MasterPlatformConfigData& config);

    std::int32_t _networkVersion = MasterNetworkVersion;
    std::int32_t _currentNetworkVersion = MasterNetworkVersion;
    std::int32_t _resourceVersion = 0;
    std::string _assetServerUrl, _storeUrl, _informationUrl, _termsUrl, _helpUrl, _privacyPolicyUrl, _contactUrl;
    std::string _questionUrl, _specifiedCommercialTransactionsUrl, _officialUrl, _authQuestionUrl, _webShopUrl;
    std::string _webViewUrl, _rankingServerUrl, _clientLogServerUrl, _recommendGameUrl, _webShopLanguage;
    std::int32_t _gameServerLanguage = 0;
    ServerDestination _transport; // transport settings for all servers; has no host
    std::vector<ServerDestination> _serverCandidates;
    std::string _storeReviewUrl;
    std::int32_t _storeReviewRewardId = 0, _storeReviewVersion = 0;
    bool _review = false;
};

} // namespace game
