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

// What all pages of the market share: who runs it and what that one says, the player's money, what things are worth,
// and what is shown over the pages.
class UIMarketMenu final : public MenuOverlay {
public:
    struct PriceData {
        std::int32_t tradeInPrice = -1; // what the market pays for one; -1 until it is known, as the next
        std::int32_t bazarPrice = -1;   // what one is worth
        BazarPriceCategoryParameter currency{};
    };

    // The market's name is one of its texts; -1 for none.
    UIMarketMenu(const FieldContext& context, bool isTouch, std::int32_t marketName);
    ~UIMarketMenu();

    BazarAccessEvent market;                  // its currency, and what it costs to sell something
    std::map<std::int32_t, PriceData> prices; // by the items' ids

    const std::string& GetText(std::int32_t number) const;
    std::string GetMarketName() const;
    void Say(std::int32_t number);                               // a text of the market
    void SetTalkShown(bool shown);                               // not while something else needs the room
    void Tell(std::int32_t title, MenuDialog::Answer read = {}); // with the text behind it
    // The button that agrees has a text of the market, as the title.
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
