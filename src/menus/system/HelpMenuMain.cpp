/*
 * Opens help and legal pages in a web view and closes it when the player presses its close button.
 * Start picks the title, address and target page by HelpType, while StartGuide opens a page given
 * by the caller; both create the view with CreateWebView, send the request and then resume the
 * view. Update must be called regularly to notice the close button. While a page is open, the
 * network error check of the field is disabled, and Destroy enables it again.
 */
#include "menus/system/HelpMenuMain.h"

#include "core/const/msgno/SystemMenuMsgNo.h"
#include "data/player/GameConfigData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "net/web/UrlConnectionFactory.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/media/UIWebView.h"

namespace game {
namespace {

struct HelpPage {
    std::int32_t title;
    // A pointer to a member function, so the table can name the getter without a config object;
    // Start calls it on the current one.
    std::string (GameConfigData::*getUrl)() const;
    eWebAPIName page; // the page that the web service redirects to after the login
};

HelpPage GetHelpPage(HelpType type) {
    using No = SystemMenuMsgNo;
    switch (type) {
        case HelpType::Help:
            return {No::SYSTEM_MENU_MSG_ALERT_MANUAL_2_TITLE, &GameConfigData::GetInGameHelpUrl,
                    eWebAPIName::shopGameGuide};
        case HelpType::Terms:
            return {No::SYSTEM_MENU_MSG_ALERT_USER_POLICY_TITLE, &GameConfigData::GetInGameTermsUrl,
                    eWebAPIName::shopOutlineRule};
        case HelpType::PrivacyPolicy:
            return {No::SYSTEM_MENU_MSG_ALERT_PRIVACY_POLICY_TITLE, &GameConfigData::GetInGamePrivacyPolicyUrl,
                    eWebAPIName::shopOutlinePrivacy};
        case HelpType::Contact:
            return {No::SYSTEM_MENU_MSG_ALERT_CONTACT_TITLE, &GameConfigData::GetInGameContactUrl,
                    eWebAPIName::shopContact};
        case HelpType::FAQ:
            return {No::SYSTEM_MENU_MSG_ALERT_FAQ_TITLE, &GameConfigData::GetInGameQuestionUrl, eWebAPIName::shopFAQ};
        case HelpType::Enquete:
            return {No::SYSTEM_MENU_MSG_ALERT_ENQUETE_TITLE, &GameConfigData::GetInGameContactUrl,
                    eWebAPIName::shopEnquete};
        case HelpType::Information:
            break;
    }
    // Information has no target page, because Start loads its address directly and never reads
    // that field.
    return {No::SYSTEM_MENU_MSG_ALERT_INFORMATION_TITLE, &GameConfigData::GetInformationUrl, {}};
}

} // namespace

HelpMenuMain::HelpMenuMain() = default;
HelpMenuMain::~HelpMenuMain() { Destroy(); }

void HelpMenuMain::CreateWebView(std::int32_t title, FieldContext& fieldContext) {
    // Kept for Destroy, which resets the flag set below, so the context must outlive the open
    // page.
    _fieldContext = &fieldContext;
    _uiWebView = UIGlobal::uiManager->instantiateAndAdd(
        std::make_shared<UIWebView>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_WEBVIEW)));
    // The view stays suspended during setup; the callers resume it after they have issued their
    // request.
    _uiWebView->setSuspendImmediately();
    _uiWebView->setVisible(true);
    _uiWebView->setOpenCloseAnimation(UIBase::FADE);
    _uiWebView->setTitle(fieldContext.messageResource->systemMenuMessage.GetMessage(title));
    fieldContext.networkErrorCheckDisabled = true;
}

void HelpMenuMain::Start(HelpType type, FieldContext& fieldContext, const Authenticate& authenticate) {
    const HelpPage page = GetHelpPage(type);
    const GameConfigData& config = *fieldContext.gameConfigData;
    CreateWebView(page.title, fieldContext);
    // Information is a plain load without login data. The other types post the credentials
    // together with the page to redirect to.
    if (type == HelpType::Information)
        _uiWebView->loadURL(GameConfigData::SetWebShopUrlRequireQuery((config.*page.getUrl)()));
    else
        _uiWebView->postURL((config.*page.getUrl)(),
                            UrlConnectionFactory::CreatePostData(page.page, authenticate, config));
    _uiWebView->resume();
}

void HelpMenuMain::StartGuide(std::string_view page, FieldContext& fieldContext, const Authenticate& authenticate) {
    CreateWebView(SystemMenuMsgNo::SYSTEM_MENU_MSG_ALERT_MANUAL_2_TITLE, fieldContext);
    // Posts to the login address, with the wanted page as part of the data.
    _uiWebView->postURL(fieldContext.gameConfigData->GetWebShopLoginURL(),
                        UrlConnectionFactory::CreatePostData(
                            GameConfigData::SetWebShopUrlRequireQuery(std::string(page)), authenticate));
    _uiWebView->resume();
}

// Needs an open page, so call it after Start or StartGuide and before the page is closed.
void HelpMenuMain::SetTitle(std::string_view title) { _uiWebView->setTitle(title); }

void HelpMenuMain::Update() {
    if (_uiWebView && _uiWebView->getPushedCloseButton())
        Destroy();
}

void HelpMenuMain::Destroy() {
    // Moving the pointer out leaves the member null, so a second call, such as the destructor's
    // after a close, does nothing. It also keeps _fieldContext from being used before any page was
    // opened.
    if (const std::shared_ptr<UIWebView> page = std::move(_uiWebView)) {
        page->setDestroyImmediately();
        _fieldContext->networkErrorCheckDisabled = false;
    }
}

} // namespace game
