/*
 * Takes the client's server, transport and web page settings from the platform configuration and
 * hands them out. InitWithConfig runs the reading steps, and their order matters: the review flag
 * and the transport settings must be in place before the game servers are read, because each
 * server candidate is a copy of the transport with a host added. Address getters return the
 * configured text or, if it is empty, an address built on engine::ServiceAddress. The remaining
 * functions compare app versions, pick a server and assemble page addresses.
 */
#include "data/player/GameConfigData.h"

#include "core/const/PlatFormConfigNo.h"
#include "data/master/MasterPlatformConfigData.h"
#include "data/player/SaveData.h"
#include "engine/app/Application.h"
#include "engine/app/Random.h"
#include "engine/net/ServiceAddress.h"

#include <algorithm>
#include <charconv>

namespace game {
namespace {

using No = PlatFormConfigNo;

// Cuts the first part off the version and returns its number: "12.3" gives 12 and leaves "3", then
// "3" gives 3 and leaves nothing. A part that is empty, contains other characters or doesn't fit
// into 32 bits counts as 0.
std::int32_t TakeVersionPart(std::string_view& version) {
    // Without a dot, find returns npos, and the minimum turns that into the end of the text, so
    // the last part needs no special case.
    const std::size_t dot = std::min(version.find('.'), version.size());
    std::int32_t part = 0;
    const auto [end, error] = std::from_chars(version.data(), version.data() + dot, part);
    // from_chars stops at the first character that isn't a digit without reporting an error.
    // Checking the end as well makes "3b" count as 0 instead of 3.
    const bool isNumber = error == std::errc() && end == version.data() + dot;
    // Removes the dot too. After the last part dot + 1 would exceed the length, which
    // remove_prefix doesn't allow.
    version.remove_prefix(std::min(dot + 1, version.size()));
    return isNumber ? part : 0;
}

} // namespace

void GameConfigData::InitWithConfig(const MasterPlatformConfigData& platformConfig, bool review) {
    _review = review;
    ReadAddresses(platformConfig);
    ReadTransport(platformConfig);
    if (!platformConfig.TryGetInt(review ? No::REVIEW_NETWORK_VERSION : No::LATEST_NETWORK_VERSION, _networkVersion))
        _networkVersion = MasterNetworkVersion;
    // Drops a version that SetNetworkVersion selected under an earlier configuration.
    _currentNetworkVersion = _networkVersion;
    if (!platformConfig.TryGetInt(No::RESOURCE_VERSION, _resourceVersion))
        _resourceVersion = 0;
    ReadServers(platformConfig);
    ReadStoreReview(platformConfig);
}

// Reads the addresses. Those missing from the configuration keep their values.
void GameConfigData::ReadAddresses(const MasterPlatformConfigData& config) {
    const struct {
        std::int32_t key;
        std::string& value;
    } texts[] = {
        {No::OFFICIAL_SITE_URL, _officialUrl},
        {No::STORE_URL, _storeUrl},
        {No::INFORMATION_URL, _informationUrl},
        {No::TERMS_URL, _termsUrl},
        {No::HELP_URL, _helpUrl},
        {No::PRIVACY_POLICY_URL, _privacyPolicyUrl},
        {No::CONTACT_URL, _contactUrl},
        {No::QUESTION_URL, _questionUrl},
        {No::SPECIFIED_COMMERCIAL_TRANSACTIONS_URL, _specifiedCommercialTransactionsUrl},
        {No::AUTH_QUESTION_URL, _authQuestionUrl},
        {No::WEB_SHOP_URL, _webShopUrl},
        {No::WEBVIEW_URL, _webViewUrl},
        {No::RANKING_SERVER_URL, _rankingServerUrl},
        {No::CLIENTLOG_SERVER_URL, _clientLogServerUrl},
        {No::WEB_SHOP_LANGUAGE, _webShopLanguage},
        {No::RECOMMEND_GAME_URL, _recommendGameUrl},
    };
    // The const applies to the table entries, not to the strings their references point to, so
    // TryGetString can write straight into the members.
    for (const auto& [key, value] : texts)
        config.TryGetString(key, value);
    // The client signs the player in to these pages. Discard addresses that must not receive the account's credentials.
    for (std::string* const page : {&_webShopUrl, &_informationUrl, &_termsUrl, &_helpUrl, &_privacyPolicyUrl,
                                    &_contactUrl, &_questionUrl, &_specifiedCommercialTransactionsUrl})
        if (!engine::ServiceAddress::CanGetAccount(*page))
            page->clear();
    config.TryGetInt(No::GAME_SERVER_LANGUAGE, _gameServerLanguage);
}

// Starts from fixed values on each call, so that settings from an earlier configuration don't
// carry over.
void GameConfigData::ReadTransport(const MasterPlatformConfigData& config) {
    std::int32_t protocol = 0, crc = 0, unit = 1200, encrypt = 0;
    config.TryGetInt(No::NETWORK_PROTOCOL, protocol);
    config.TryGetInt(No::NETWORK_CRC_CHECK, crc);
    config.TryGetInt(No::NETWORK_MAXIMUM_TRANSFER_UNIT, unit);
    config.TryGetInt(No::NETWORK_ENCRYPT, encrypt);
    _transport.protocol = protocol == 0 ? NetworkProtocol::Udp : NetworkProtocol::Tcp;
    _transport.crcEnabled = crc != 0;
    // Limits the unit to 576 to 1200 bytes: 1500 becomes 1200 and 100 becomes 576.
    _transport.maximumTransferUnit = std::clamp(unit, 576, 1200);
    _transport.encryptEnabled = encrypt != 0;
    _transport.serverKey.clear();
    config.TryGetString(No::NETWORK_SERVER_KEY, _transport.serverKey);
}

// Both the asset address and the server list are emptied first. If no asset address is configured,
// GetAssetServerUrl then falls back to the root address.
void GameConfigData::ReadServers(const MasterPlatformConfigData& config) {
    _assetServerUrl.clear();
    if (!_review || !config.TryGetString(No::REVIEW_ASSET_SERVER_URL, _assetServerUrl))
        config.TryGetString(No::LATEST_ASSET_SERVER_URL, _assetServerUrl);
    ClearGameServer();
    const std::int32_t first = _review ? No::REVIEW_GAME_SERVER_HOST_START : No::GAME_SERVER_HOST_START;
    const std::int32_t last = _review ? No::REVIEW_GAME_SERVER_HOST_END : No::GAME_SERVER_HOST_END;
    std::string host;
    // The hosts have consecutive keys, and the first missing or empty one ends the list. If the
    // third is missing, a fourth is not read.
    for (std::int32_t key = first; key <= last && config.TryGetString(key, host) && !host.empty(); ++key)
        AddGameServer(host);
}

// Resetting first means that a configuration with only some of the three values leaves the store
// review disabled.
void GameConfigData::ReadStoreReview(const MasterPlatformConfigData& config) {
    DisableStoreReview();
    config.TryGetString(No::STORE_REVIEW_URL, _storeReviewUrl);
    config.TryGetInt(No::STORE_REVIEW_REWARD_ID, _storeReviewRewardId);
    config.TryGetInt(No::STORE_REVIEW_VERSION, _storeReviewVersion);
}

// The transport is copied at this moment, so later changes to _transport don't reach servers
// already in the list.
void GameConfigData::AddGameServer(std::string serverHost) {
    _serverCandidates.push_back(_transport);
    _serverCandidates.back().host = std::move(serverHost);
}

// Returns null if there are no servers. The pointer leads into the vector, so adding or clearing
// servers can invalidate it.
const ServerDestination* GameConfigData::GetGameServerForRandom() const {
    if (_serverCandidates.empty())
        return nullptr;
    return &_serverCandidates[static_cast<std::size_t>(engine::Random::Range(0, GetGameServerCount()))];
}

// With a configured version of 12, 13 is refused and changes nothing, 9 becomes the current
// version, and 0 or a negative number selects 12 again.
bool GameConfigData::SetNetworkVersion(std::int32_t netVersion) {
    if (netVersion > _networkVersion)
        return false;
    _currentNetworkVersion = netVersion > 0 ? netVersion : _networkVersion;
    return true;
}

// True if compVersion is equal to or newer than latestVersion. Parts are compared as numbers, so
// "1.10" is newer than "1.9", and a version that has run out of parts supplies 0, so "1.2" equals
// "1.2.0".
bool GameConfigData::IsThroughAppVersion(std::string_view compVersion, std::string_view latestVersion) {
    while (!compVersion.empty() || !latestVersion.empty()) {
        const std::int32_t compared = TakeVersionPart(compVersion), latest = TakeVersionPart(latestVersion);
        if (compared != latest)
            return compared > latest;
    }
    return true;
}

std::string GameConfigData::GetAssetRootServerUrl() { return engine::ServiceAddress::Get() + "/"; }
std::string GameConfigData::GetAssetServerUrl() const {
    return _assetServerUrl.empty() ? GetAssetRootServerUrl() : _assetServerUrl;
}
std::string GameConfigData::GetPlatformConfigUrl(Language language) {
    return SaveData::GetLanguagePath(GetAssetRootServerUrl() + "android/configs/", "config.bin.bytes", language);
}
// "webview" is appended without a slash, so a configured asset address has to end with one, as the
// root address does.
std::string GameConfigData::GetWebViewUrl() const {
    return _webViewUrl.empty() ? GetAssetServerUrl() + "webview" : _webViewUrl;
}

std::string GameConfigData::GetOfficialUrl() const {
    return _officialUrl.empty() ? engine::ServiceAddress::Get() : _officialUrl;
}
std::string GameConfigData::GetWebShopURL() const {
    return _webShopUrl.empty() ? engine::ServiceAddress::Get() : _webShopUrl;
}
std::string GameConfigData::GetAuthQuestionUrl(std::string_view lang) const {
    return _authQuestionUrl.empty() ? engine::ServiceAddress::Get().append("/account_help/").append(lang).append("/")
                                    : _authQuestionUrl;
}
std::string GameConfigData::GetRecommendGameUrl(std::string_view lang) const {
    return _recommendGameUrl.empty()
               ? engine::ServiceAddress::Get().append("/promotion/").append(lang).append("/android_googleplay")
               : _recommendGameUrl;
}
std::string GameConfigData::GetMirrativStreamUrl() const {
    return GetWebShopURL() + "/broadcast/live?app_id=brightmere&title=%23%E3%83%96%E3%83%A9%E3%82%A4%E3%83%88";
}
std::string GameConfigData::GetRankingServerUrl() const {
    return _rankingServerUrl.empty() ? engine::ServiceAddress::Get() : _rankingServerUrl;
}
std::string GameConfigData::GetClientLogServerUrl() const {
    return _clientLogServerUrl.empty() ? engine::ServiceAddress::Get() : _clientLogServerUrl;
}

std::string GameConfigData::GetInformtionDetailAppUrl(std::int32_t id) {
    return "/information/detail_app/?information_id=" + std::to_string(id);
}
std::string GameConfigData::GetInGameInformtionDetailAppUrl(std::int32_t id) {
    return "/information/detail/?information_id=" + std::to_string(id);
}
// The page path already contains a '?', so the flag follows with '&'. For ID 7 the shop address is
// followed by "/information/detail_app/?information_id=7&is_webview=1".
std::string GameConfigData::GetGroupBattleHelpURL(std::int32_t informationId) const {
    return GetWebShopURL() + GetInformtionDetailAppUrl(informationId) + "&is_webview=1";
}
// The parameter is appended unchanged, so the caller must pass it already encoded for a query.
std::string GameConfigData::GetOpenBrowserURLByLoginParameter(std::string_view loginParameter) {
    return GetOpenBrowserURL().append("?login_parameter=").append(loginParameter);
}
// Compares from the first character, so it expects a path. The one from GetInformtionDetailAppUrl
// gives false; an address starting with a scheme and host gives true.
bool GameConfigData::IsWebShopLoginRedirectUrl(std::string_view url) {
    return !url.starts_with("/information/detail_app/");
}
// Turns "/a" into "/a?is_webview=1" and "/a?x=1" into "/a?x=1&is_webview=1". An address that
// already contains the flag is returned unchanged, so calling it twice adds nothing.
std::string GameConfigData::SetWebShopUrlRequireQuery(std::string url) {
    if (url.find("is_webview=1") != url.npos)
        return url;
    url += url.find('?') != url.npos ? '&' : '?';
    return url + "is_webview=1";
}

bool GameConfigData::IsStoreReviewEnabled() const {
    return !_storeReviewUrl.empty() && _storeReviewRewardId != 0 && _storeReviewVersion != 0;
}
// Clearing one value would be enough for IsStoreReviewEnabled, but ReadStoreReview also relies on
// this to remove all three old values.
void GameConfigData::DisableStoreReview() {
    _storeReviewUrl.clear();
    _storeReviewRewardId = _storeReviewVersion = 0;
}

std::string GameConfigData::GetAppId() { return engine::Application::GetPackageName(); }

} // namespace game
