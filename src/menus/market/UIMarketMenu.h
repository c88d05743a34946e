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

// What all pages of the market share: the person who runs it, with a text to say, the player's money, the prices, and
// what is shown over the pages.
class UIMarketMenu final : public MenuOverlay {
public:
    struct PriceData {
        std::int32_t tradeInPrice = -1; // what the market pays for one; this and the next are -1 until they are known
        std::int32_t bazarPrice = -1;   // the average price of one on the market
        BazarPriceCategoryParameter currency{};
    };

    // marketName is one of the market's texts; -1 for none.
    UIMarketMenu(const FieldContext& context, bool isTouch, std::int32_t marketName);
    ~UIMarketMenu();

    BazarAccessEvent market;                  // its currency, and the fee for selling
    std::map<std::int32_t, PriceData> prices; // by the items' ids

    const std::string& GetText(std::int32_t number) const;
    std::string GetMarketName() const;
    void Say(std::int32_t number);                               // shows one of the market's texts as said by its owner
    void SetTalkShown(bool shown);                               // hidden while something else needs the room
    void Tell(std::int32_t title, MenuDialog::Answer read = {}); // the text has the number after the title's
    // The title and the button that agrees have texts of the market.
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
