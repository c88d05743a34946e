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

// What lies around the web shop's pages: the clerk's talk, the player's money, and web pages about single products,
// which lie over everything else.
class WebShopUI {
public:
    explicit WebShopUI(FieldContext& fieldContext);
    ~WebShopUI();
    WebShopUI(const WebShopUI&) = delete;

    // The clerk talks about this category; if there is no comment on it, the last one stays.
    void SetCategory(std::int32_t category);
    void SetTalkVisible(bool visible) { _talkWindow.SetActive(visible); }
    void SetMoneyVisible(bool visible) { _moneyWindow.SetActive(visible); }

    // Opens a page of the shop's site. Until it is closed, the player isn't told of a lost connection.
    void OpenWebPage(std::string_view title, const std::string& path);

    void Update(bool isBusy); // while the menu is busy, the clerk says nothing new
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
    std::shared_ptr<IResource> _commentsResource; // null once it has loaded
    MasterShopCommentData _masterComments;
    std::int32_t _category = 0;
    std::vector<const ShopCommentData*> _comments; // those on the present category
    std::size_t _comment = 0;                      // the shown one, by its place in _comments
    float _talkTimeInterval = 0;                   // for how many seconds it has been shown
};

} // namespace game
