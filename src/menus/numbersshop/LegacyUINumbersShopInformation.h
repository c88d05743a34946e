#pragma once

#include "core/util/DateTime.h"
#include "menus/lotteryshop/LotteryInformation.h"

#include <cstdint>
#include <optional>
#include <string>

namespace game {

class Message;
struct CasinoNumbersShopData;

// The panel about the sale: which draw it is for, until when it lasts, and what the next number costs the player.
class LegacyUINumbersShopInformation final : public LotteryInformation {
public:
    LegacyUINumbersShopInformation(const FieldContext& context, const CasinoNumbersShopData& shopData);

    static std::string WriteDate(const Message& casinoMessage, const DateTime& time);

    void SetHeldTime(std::int32_t heldTime);                                   // the number of the draw
    void SetPeriod(const DateTime& buyLimit, const DateTime& winningAnnounce); // both in local time
    void SetHaveNumbersNum(std::int32_t count);
    void SetEnableColorExchangeButton(bool enabled);                     // a grey button can still be pushed
    const std::optional<std::int32_t>& GetCost() const { return _cost; } // none when the player can't have more numbers

private:
    const Message& _message;
    const CasinoNumbersShopData& _shopData;
    std::optional<std::int32_t> _cost;
};

} // namespace game
