#pragma once

#include "data/master/shop/MasterShopCommentData.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"
#include "ui/widgets/window/LegacyUITalkWindow.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class IResource;
class UIWebView;
struct FieldContext;

// Shows the elements that all pages of the web shop share: the clerk's comments, the player's money, and web pages
// about individual products, which are drawn on top of everything else.
class WebShopUI {
public:
    explicit WebShopUI(FieldContext& fieldContext);
    ~WebShopUI();
    WebShopUI(const WebShopUI&) = delete;

    // Selects the category of the clerk's comments; if it has none, the last comment stays.
    void SetCategory(std::int32_t category);
    void SetTalkVisible(bool visible) { _talkWindow.SetActive(visible); }
    void SetMoneyVisible(bool visible) { _moneyWindow.SetActive(visible); }

    // Opens a page of the shop's site. Until it is closed, connection losses aren't reported to the player.
    void OpenWebPage(std::string_view title, const std::string& path);

    void Update(bool isBusy); // the clerk's comment doesn't change while the menu is busy
    void LocateObjects();
    void SetEnableControl(bool enabled) { _talkWindow.TalkWindowImageButton.SetEnableControl(enabled); }

private:
    void LoadComments();
    void ShowComment();

    FieldContext& _context;
    LegacyUITalkWindow _talkWindow;
    LegacyUIMoneyWindow _moneyWindow;
    std::shared_ptr<UIWebView> _webView; // created on first use
    bool _isWebPageOpen = false;
    std::shared_ptr<IResource> _commentsResource; // null once loaded
    MasterShopCommentData _masterComments;
    std::int32_t _category = 0;
    std::vector<const ShopCommentData*> _comments; // comments for the current category
    std::size_t _comment = 0;                      // index of the displayed comment in _comments
    float _talkTimeInterval = 0;                   // seconds since the comment was displayed
};

} // namespace game
