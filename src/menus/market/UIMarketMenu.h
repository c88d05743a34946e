#pragma once

#include "menus/MenuOverlay.h"
#include "net/message/shop/BazarMessages.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace game {

class UIPopupWindow;
class UITalkWindow;
enum class TradeType;

// State and widgets shared by the market's pages: the NPC with a speech text, the player's money, the prices, and the
// overlay.
class UIMarketMenu final : public MenuOverlay {
public:
    struct PriceData {
        std::int32_t tradeInPrice = -1; // price that the market pays for one item; -1 if unknown
        std::int32_t bazarPrice = -1;   // average price of one item on the market; -1 if unknown
        BazarPriceCategoryParameter currency{};
    };

    // marketName: a market message ID; -1 for none.
    UIMarketMenu(const FieldContext& context, bool isTouch, std::int32_t marketName);
    ~UIMarketMenu();

    BazarAccessEvent market;                  // the currency, and the fee for selling
    std::map<std::int32_t, PriceData> prices; // by item ID

    const std::string& GetText(std::int32_t number) const;
    std::string GetMarketName() const;
    void Say(std::int32_t number); // shows a market message as speech of the NPC
    void SetTalkShown(bool shown); // the speech is hidden while other widgets need its space
    // `title`: a market message ID; the text has the next ID.
    void ShowMessage(std::int32_t title, MenuDialog::Answer read = {});
    // `title` and `agree` (the button that agrees) are market message IDs.
    void AskToAgree(std::int32_t title, std::string_view text, std::int32_t agree, MenuDialog::Answer yes);
    void AskPopup(std::shared_ptr<UIPopupWindow> popup, MenuDialog::Answer yes);
    void ShowQuote(TradeType type, const TradeDisplayPacketParameter& quote, MenuDialog::Answer yes);

    bool Update();
    float LocateObjects();
    void Close();

private:
    const std::int32_t _marketName;
    LegacyUIMoneyWindow _uiMoneyWindow;
    std::shared_ptr<UITalkWindow> _talkWindow;
};

} // namespace game
