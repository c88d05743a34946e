#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace game {

class Authenticate;
class GameConfigData;
class UrlConnection;

// Functions of the web service, and pages that the client displays.
enum class eWebAPIName {
    getInformationDetail = 0,
    getCoin = 1,
    checkDisplayTitle = 3,
    getReviewInformation = 4,
    registerReviewUser = 5,
    checkOpenBrowser = 6,
    checkGameMaintenance = 7,
    checkShopMaintenance = 8,
    checkTermsDisplay = 9,
    agreeTerms = 10,
    getGachaList = 11,
    getGachaDetail = 12,
    getStepUpGachaList = 13,
    getStepUpGachaDetail = 14,
    getFreeGachaNumber = 15,
    getProductList = 19,
    getProductDetail = 20,
    getCoinChangeProspectForUse = 22,
    shopInformation = 26,
    shopContact = 27,
    shopEnquete = 28,
    shopFAQ = 29,
    shopOutlineRule = 30,
    shopOutlinePrivacy = 31,
    shopGameGuide = 33,
    CheckComeback = 34,
    TopicList = 35,
    TopicListComeback = 36,
    TopicHide = 38,
    getUserServiceId = 40,
    getOpenBrowserParameters = 41,
};

// Creates requests to the web service. The caller has to set the callbacks, add parameters, and start the request.
class UrlConnectionFactory {
public:
    static std::unique_ptr<UrlConnection> Create(eWebAPIName name, const GameConfigData& gameConfigData);
    // Creates an authenticated request.
    static std::unique_ptr<UrlConnection> Create(eWebAPIName name, const Authenticate& authenticate,
                                                 const GameConfigData& gameConfigData);
    static void SetConnectionPostDataByAuth(UrlConnection& connection, const Authenticate& authenticate);

    // Returns a parameter for opening a page in the client: the service logs the player in and redirects to the page.
    static std::string GetRedirectPage(eWebAPIName name); // empty if `name` isn't a page
    static std::string CreatePostData(eWebAPIName name, const Authenticate& authenticate,
                                      const GameConfigData& gameConfigData);
    static std::string CreatePostData(std::string_view redirectPage, const Authenticate& authenticate);
};

} // namespace game
