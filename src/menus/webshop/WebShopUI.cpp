/*
 * Runs the parts of the shop's screen that stay while categories change. The comments load in the
 * background: Update polls the resource through LoadComments, and SetCategory then picks the rows
 * to show. Update also moves on to the next comment and notices when the player closes the web
 * page that OpenWebPage showed. An open web page and the context's networkErrorCheckDisabled flag
 * are switched together, so each way of closing the page has to reset both.
 */
#include "menus/webshop/WebShopUI.h"

#include "core/asset/IResource.h"
#include "core/resource/ResourceManager.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "engine/app/Time.h"
#include "field/FieldContext.h"
#include "net/web/UrlConnectionFactory.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/media/UIWebView.h"

namespace game {

WebShopUI::WebShopUI(FieldContext& fieldContext)
    : _context(fieldContext),
      _talkWindow(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), *fieldContext.uiCreator),
      _moneyWindow(UICanvasManager::getCanvas(UICanvasList::UICANVAS_MONEY_WINDOW), MoneyWindowType::Shop,
                   *fieldContext.uiCreator, fieldContext.userData->inventory),
      _commentsResource(ResourceManager::Load(fieldContext.saveData->GetLanguagePath("system/", "shop_comment.bin"))) {
    _talkWindow.SetBackgroundImageSize(560, 160);
    _talkWindow.SetTextLineSpacing(1.5f);
}

WebShopUI::~WebShopUI() {
    // Still set only if the shop closes before LoadComments has taken over the data.
    if (_commentsResource)
        ResourceManager::UnloadImmidiate(_commentsResource);
    _talkWindow.Destroy();
    _moneyWindow.Destroy();
    if (_webView)
        _webView->setDestroyImmediately();
    // The flag belongs to the context and outlives this object, so it must be reset if the shop
    // closes while a web page is open.
    if (_isWebPageOpen)
        _context.networkErrorCheckDisabled = false;
}

// Clerk's comments

void WebShopUI::LoadComments() {
    if (!_commentsResource || !_commentsResource->IsReady())
        return;
    _masterComments.Load(_commentsResource->GetResource().get());
    // Clearing the member makes later calls return early and keeps the destructor from unloading
    // the resource a second time.
    ResourceManager::UnloadImmidiate(std::exchange(_commentsResource, nullptr));
    // A category chosen before the table arrived found no rows, so it is selected again now.
    SetCategory(_category);
}

void WebShopUI::SetCategory(std::int32_t category) {
    _category = category;
    _comments.clear();
    // Keeps pointers into _masterComments, so the table mustn't be reloaded while they are in use.
    // The period is checked only here; a comment that expires later stays in rotation until the
    // next SetCategory.
    for (const ShopCommentData& row : _masterComments.GetListById(category))
        if (row.IsInnerInterval(_context.serverDateTime.ticks))
            _comments.push_back(&row);
    _comment = 0;
    ShowComment();
}

void WebShopUI::ShowComment() {
    // Restarts even if there is nothing to show, so an empty category waits a full interval before
    // the next attempt.
    _talkTimeInterval = 0;
    // _comment keeps counting up and is wrapped only here: with 3 comments, a value of 4 shows the
    // one at index 1.
    if (!_comments.empty())
        _talkWindow.SetContentText(_comments[_comment % _comments.size()]->comment);
}

void WebShopUI::Update(bool isBusy) {
    constexpr float commentTime = 10;
    LoadComments();
    _moneyWindow.SetStatus(_context.userData->inventory);
    // _isWebPageOpen is set only after OpenWebPage has created the view, so the pointer isn't null
    // here.
    if (_isWebPageOpen && _webView->getPushedCloseButton()) {
        _webView->hideAndBlank();
        _isWebPageOpen = _context.networkErrorCheckDisabled = false;
    }
    // Loading, the money display and closing the web page go on while the menu is busy. Only the
    // comment's timer and taps stop, so busy time doesn't count towards the interval.
    if (isBusy)
        return;
    _talkTimeInterval += engine::Time::GetUnscaledDelta();
    if (_talkWindow.TalkWindowImageButton.GetPushedFlag() || _talkTimeInterval > commentTime) {
        ++_comment;
        ShowComment();
    }
}

void WebShopUI::LocateObjects() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    const UICoordinateSystem& coords = screen.getCoords();
    if (screen.getLandScapeFlag())
        _talkWindow.SetPosition(350 - coords.getRightX(), coords.getBottomY() - coords.getTopY() - 150);
    else
        _talkWindow.SetPosition(80 - coords.getRightX(), 165 - coords.getTopY());
    _moneyWindow.LocateObject();
}

// Web pages about products

void WebShopUI::OpenWebPage(std::string_view title, const std::string& path) {
    if (!_webView) {
        _webView = UIGlobal::uiManager->instantiateAndAdd(
            std::make_shared<UIWebView>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_WEBVIEW)));
        _webView->setSuspendImmediately();
        _webView->setOpenCloseAnimation(UIBase::FADE);
        _webView->setVisible(true);
    }
    const GameConfigData& config = *_context.gameConfigData;
    const std::string page = GameConfigData::SetWebShopUrlRequireQuery(path);
    // Pages that need a login are reached by posting the page and the player's authentication to
    // the login URL; others are loaded directly.
    if (GameConfigData::IsWebShopLoginRedirectUrl(page))
        _webView->postURL(config.GetWebShopLoginURL(),
                          UrlConnectionFactory::CreatePostData(page, *_context.authenticate));
    else
        _webView->loadURL(config.GetWebShopURL() + page);
    _webView->setTitle(title);
    _webView->resume();
    _isWebPageOpen = _context.networkErrorCheckDisabled = true;
}

} // namespace game
