#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace game {

class MasterDatas;
enum class NumbersMatchDigitType;
struct CasinoNumbersShopData;

// The rules of the numbers lottery, shared by the menu and the server. A number has four digits, stored from first to
// last.
class NumbersUtil {
public:
    static constexpr std::int32_t DigitCount = 4, NumberMax = 9999;

    static std::vector<std::uint8_t> Split(std::int32_t number);
    static bool IsNumber(std::span<const std::uint8_t> digits);
    static std::string Write(std::span<const std::uint8_t> digits);

    // Returns how many digits match, counted from the last digit up to the first mismatch.
    static NumbersMatchDigitType GetMatch(std::span<const std::uint8_t> digits, std::span<const std::uint8_t> winning);
    // Returns the price of the next ticket for a player with ownedCount tickets in this draw; empty at the purchase
    // limit.
    static std::optional<std::int32_t> GetCost(const CasinoNumbersShopData& shop, std::int32_t ownedCount);
    // Returns the prize, including the bonuses for the number of tickets sold.
    static std::int32_t AddBonus(std::int32_t medals, const MasterDatas& masterDatas, std::int32_t numbersId,
                                 std::int32_t soldCount);
};

} // namespace game
