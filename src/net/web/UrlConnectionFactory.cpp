/*
 * Translates names of web functions and pages into connections and post data. Create looks up the
 * path for a POST request, and its authenticated overload adds the identity fields to the same
 * connection. For pages, CreatePostData builds the equivalent fields as one encoded string, with
 * the page to redirect to. The player's ID, token, platform and distribution are thus written in
 * two places, SetConnectionPostDataByAuth and CreatePostData, which have to be kept in step.
 */
#include "net/web/UrlConnectionFactory.h"

#include "core/http/UrlConnection.h"
#include "data/player/GameConfigData.h"
#include "engine/app/Application.h"
#include "net/auth/Authenticate.h"

namespace game {
namespace {

struct WebApi {
    eWebAPIName name;
    // Appended directly to the web shop's base URL. It is empty for pages, which have a
    // redirectPage instead.
    const char* path;
    const char* redirectPage;
};
// Rows are found by name, so their order is free, and the gaps in the enum's numbering don't
// matter. A new eWebAPIName needs a row here: without one, Create falls back to the bare base URL
// and GetRedirectPage to an empty string.
constexpr WebApi kWebApis[] = {
    {eWebAPIName::getInformationDetail, "/utility/information_detail/", ""},
    {eWebAPIName::getCoin, "/utility/getcoin_detail/", ""},
    {eWebAPIName::checkDisplayTitle, "/ignition/displaytitle/", ""},
    {eWebAPIName::getReviewInformation, "/ignition/reviewinformation/", ""},
    {eWebAPIName::registerReviewUser, "/ignition/registerreviewuser/", ""},
    {eWebAPIName::checkOpenBrowser, "/ignition/openbrowser/", ""},
    {eWebAPIName::checkGameMaintenance, "/ignition/gamemaintenance/", ""},
    {eWebAPIName::checkShopMaintenance, "/ignition/shopmaintenance/", ""},
    {eWebAPIName::checkTermsDisplay, "/terms/display/", ""},
    {eWebAPIName::agreeTerms, "/terms/agree/", ""},
    {eWebAPIName::getGachaList, "/gacha/", ""},
    {eWebAPIName::getGachaDetail, "/gacha/detail/", ""},
    {eWebAPIName::getStepUpGachaList, "/group_gacha/list_step_up_gacha/", ""},
    {eWebAPIName::getStepUpGachaDetail, "/group_gacha/detail_step_up_gacha/", ""},
    {eWebAPIName::getFreeGachaNumber, "/gacha/get_remain_free/", ""},
    {eWebAPIName::getProductList, "/product/", ""},
    {eWebAPIName::getProductDetail, "/product/detail/", ""},
    {eWebAPIName::getCoinChangeProspectForUse, "/utility/get_coin_change_prospect_use/", ""},
    {eWebAPIName::shopInformation, "", "/shop_information/"},
    {eWebAPIName::shopContact, "", "/shop_contact/"},
    {eWebAPIName::shopEnquete, "", "/shop_enquete/input/"},
    {eWebAPIName::shopFAQ, "", "/shop_faq/"},
    {eWebAPIName::shopOutlineRule, "", "/shop_outline/rule/"},
    {eWebAPIName::shopOutlinePrivacy, "", "/shop_outline/privacy/"},
    {eWebAPIName::shopGameGuide, "", "/shop_game_guide/"},
    {eWebAPIName::CheckComeback, "/comeback/comeback_reward_grant/", ""},
    {eWebAPIName::TopicList, "/utility/topic_list/", ""},
    {eWebAPIName::TopicListComeback, "/utility/topic_list/", ""},
    {eWebAPIName::TopicHide, "/utility/topic_hiding_register/", ""},
    {eWebAPIName::getUserServiceId, "/no_restriction/get_user_serviceid/", ""},
    {eWebAPIName::getOpenBrowserParameters, "/open_browser/get_parameters/", ""},
};

// The pointer refers to the constant table and stays valid for the whole run. It is null for a
// name without a row, which the callers have to handle.
const WebApi* FindWebApi(eWebAPIName name) {
    for (const WebApi& api : kWebApis)
        if (api.name == name)
            return &api;
    return nullptr;
}

} // namespace

std::unique_ptr<UrlConnection> UrlConnectionFactory::Create(eWebAPIName name, const GameConfigData& gameConfigData) {
    const WebApi* const api = FindWebApi(name);
    // For getCoin, the URL is the base URL followed by "/utility/getcoin_detail/". A page's name
    // has an empty path and yields the base URL alone.
    auto connection = std::make_unique<UrlConnection>(UrlConnectionType::PostAndHeader,
                                                      gameConfigData.GetWebShopURL() + (api ? api->path : ""));
    // Applies to authenticated requests too, since their overload obtains its connection here.
    connection->SetRetryCount(3);
    return connection;
}

std::unique_ptr<UrlConnection> UrlConnectionFactory::Create(eWebAPIName name, const Authenticate& authenticate,
                                                            const GameConfigData& gameConfigData) {
    std::unique_ptr<UrlConnection> connection = Create(name, gameConfigData);
    SetConnectionPostDataByAuth(*connection, authenticate);
    return connection;
}

// Reads the ID and token at the time of the call. A connection that was built before a token
// refresh keeps the old values, so build a new one afterwards.
void UrlConnectionFactory::SetConnectionPostDataByAuth(UrlConnection& connection, const Authenticate& authenticate) {
    engine::HttpForm& form = connection.GetHttpBody();
    form.AddField("torvane_id", authenticate.GetAuthId());
    form.AddField("torvane_token", authenticate.GetAuthToken());
    form.AddField("platform_code", "android");
    form.AddField("distribution_code", "googleplay");
}

std::string UrlConnectionFactory::GetRedirectPage(eWebAPIName name) {
    const WebApi* const api = FindWebApi(name);
    return api ? api->redirectPage : "";
}

// The page comes from the table by name; the configuration has no influence on the text.
std::string UrlConnectionFactory::CreatePostData(eWebAPIName name, const Authenticate& authenticate,
                                                 const GameConfigData&) {
    return CreatePostData(GetRedirectPage(name), authenticate);
}

// The ID, token and page are escaped because a character such as "&" or "=" in them would
// otherwise be taken for the end of a field or name. The fixed parts are written in encoded form
// already.
std::string UrlConnectionFactory::CreatePostData(std::string_view redirectPage, const Authenticate& authenticate) {
    return "torvane_id=" + UrlConnection::EscapeURL(authenticate.GetAuthId()) +
           "&torvane_token=" + UrlConnection::EscapeURL(authenticate.GetAuthToken()) +
           "&platform_code=android&distribution_code=googleplay&redirect_page=" +
           UrlConnection::EscapeURL(redirectPage) + "&version=" + engine::Application::GetVersion() + "&login_key=";
}

} // namespace game
