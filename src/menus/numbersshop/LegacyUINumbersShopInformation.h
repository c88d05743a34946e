#pragma once

#include "core/util/DateTime.h"
#include "menus/lotteryshop/LotteryInformation.h"

#include <cstdint>
#include <optional>
#include <string>

namespace game {

class Message;
struct CasinoNumbersShopData;

// The panel with details of the sale: the number of the draw, the end of the sale, and the price of the player's next
// ticket.
class LegacyUINumbersShopInformation final : public LotteryInformation {
public:
    LegacyUINumbersShopInformation(const FieldContext& context, const CasinoNumbersShopData& shopData);

    static std::string WriteDate(const Message& casinoMessage, const DateTime& time);

    void SetHeldTime(std::int32_t heldTime);                                   // the number of the draw
    void SetPeriod(const DateTime& buyLimit, const DateTime& winningAnnounce); // both in local time
    void SetHaveNumbersNum(std::int32_t count);
    void SetEnableColorExchangeButton(bool enabled);                     // only changes the button's colour
    const std::optional<std::int32_t>& GetCost() const { return _cost; } // empty if the player can't buy more tickets

private:
    const Message& _message;
    const CasinoNumbersShopData& _shopData;
    std::optional<std::int32_t> _cost;
};

} // namespace game
