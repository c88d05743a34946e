#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace game {

class Authenticate;
class GameConfigData;
class UrlConnection;

// The calls of the web service, and the pages that show inside the game.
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

// Makes the requests to the web service, ready to start. Whoever starts one has set its callbacks and added its own
// fields.
class UrlConnectionFactory {
public:
    static std::unique_ptr<UrlConnection> Create(eWebAPIName name, const GameConfigData& gameConfigData);
    // In the account's name.
    static std::unique_ptr<UrlConnection> Create(eWebAPIName name, const Authenticate& authenticate,
                                                 const GameConfigData& gameConfigData);
    static void SetConnectionPostDataByAuth(UrlConnection& connection, const Authenticate& authenticate);

    // What a page inside the game is opened with: it logs in and goes on to the page.
    static std::string GetRedirectPage(eWebAPIName name); // empty for a name that is a call
    static std::string CreatePostData(eWebAPIName name, const Authenticate& authenticate,
                                      const GameConfigData& gameConfigData);
    static std::string CreatePostData(std::string_view redirectPage, const Authenticate& authenticate);
};

} // namespace game
