#pragma once

#include "core/util/DateTime.h"
#include "menus/lotteryshop/LotteryInformation.h"

#include <cstdint>
#include <optional>
#include <string>

namespace game {

class Message;
struct CasinoNumbersShopData;

// What is on sale: the draw, until when, and for how much the player can have the next number.
class LegacyUINumbersShopInformation final : public LotteryInformation {
public:
    LegacyUINumbersShopInformation(const FieldContext& context, const CasinoNumbersShopData& shopData);

    static std::string WriteDate(const Message& casinoMessage, const DateTime& time);

    void SetHeldTime(std::int32_t heldTime);                                   // which draw
    void SetPeriod(const DateTime& buyLimit, const DateTime& winningAnnounce); // both in local time
    void SetHaveNumbersNum(std::int32_t count);
    void SetEnableColorExchangeButton(bool enabled);                     // grey, it can still be pushed
    const std::optional<std::int32_t>& GetCost() const { return _cost; } // none when there may be no more

private:
    const Message& _message;
    const CasinoNumbersShopData& _shopData;
    std::optional<std::int32_t> _cost;
};

} // namespace game
