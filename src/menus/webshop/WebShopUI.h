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

// What is around the web shop's pages: what its clerk says, what the player has to spend, and pages of the web about
// single products, which lie over everything else.
class WebShopUI {
public:
    explicit WebShopUI(FieldContext& fieldContext);
    ~WebShopUI();
    WebShopUI(const WebShopUI&) = delete;

    void SetCategory(std::int32_t category); // that the clerk talks about; without a comment, the last one stays
    void SetTalkVisible(bool visible) { _talkWindow.SetActive(visible); }
    void SetMoneyVisible(bool visible) { _moneyWindow.SetActive(visible); }

    // Until it is closed, a lost connection isn't told. The path is one of the shop's site.
    void OpenWebPage(std::string_view title, const std::string& path);

    void Update(bool isBusy); // once a frame; while the menu is busy, the clerk waits
    void LocateObjects();
    void SetEnableControl(bool enabled) { _talkWindow.TalkWindowImageButton.SetEnableControl(enabled); }

private:
    void LoadComments();
    void ShowComment();

    FieldContext& _context;
    LegacyUITalkWindow _talkWindow;
    LegacyUIMoneyWindow _moneyWindow;
    std::shared_ptr<UIWebView> _webView; // made at its first use
    bool _isWebPageOpen = false;
    std::shared_ptr<IResource> _commentsResource; // while it loads
    MasterShopCommentData _masterComments;
    std::int32_t _category = 0;
    std::vector<const ShopCommentData*> _comments; // those of the category
    std::size_t _comment = 0;                      // the one that is seen
    float _talkTimeInterval = 0;                   // for how long, in seconds
};

} // namespace game
