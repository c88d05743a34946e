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

// The rules of the numbers lottery, for the menu and for the server. A number is four digits, the first one first.
class NumbersUtil {
public:
    static constexpr std::int32_t DigitCount = 4, NumberMax = 9999;

    static std::vector<std::uint8_t> Split(std::int32_t number);
    static bool IsNumber(std::span<const std::uint8_t> digits);
    static std::string Write(std::span<const std::uint8_t> digits);

    // How many digits are right, counted from the last one up to the first wrong one.
    static NumbersMatchDigitType GetMatch(std::span<const std::uint8_t> digits, std::span<const std::uint8_t> winning);
    // What the next number costs somebody who has ownedCount numbers in this draw; none when there may be no more.
    static std::optional<std::int32_t> GetCost(const CasinoNumbersShopData& shop, std::int32_t ownedCount);
    // The more numbers were sold, the more medals each prize has.
    static std::int32_t AddBonus(std::int32_t medals, const MasterDatas& masterDatas, std::int32_t numbersId,
                                 std::int32_t soldCount);
};

} // namespace game
