#pragma once

#include "engine/math/Vector.h"

#include <array>
#include <cstdint>
#include <initializer_list>

namespace game {

enum class CasinoSlotConfigKey;
class MasterCasinoSlotConfigData;

// Definitions shared by the slot machines, their scene and the server.
struct SlotUtility {
    enum class Pattern : std::int32_t { // symbols on the reels
        None = -1,
        Blank = 1,
        Replay = 2,
        Bell = 3,
        Cherry = 4,
        Mellon = 5,
        Bar = 6,
        Bonus = 7,
        BonusBell = 8,
        SpBell = 9,
    };
    enum class PatternType : std::uint8_t { // result of a game, decided by the server
        Bonus = 1,
        Bar = 2,
        Mellon = 3,
        MellonAndBonus = 4,
        Cherry = 5,
        CherryAndBonus = 6,
        CherryAndBar = 7,
        Bell = 8,
        Replay = 9,
        ReplayAndBonus = 10,
        Blank = 11,
        BonusBell = 12,
        SpBell = 13,
    };
    enum class Mode : std::uint8_t {
        Normal = 1,
        BonusWait = 2,   // a big bonus is won, and starts when its symbols are in line
        RegularWait = 4, // a regular bonus is won, and starts when its symbols are in line
        Bonus = 5,
    };
    enum class SlotPartsTag { Lever = 1, WheelLeft = 2, WheelCenter = 3, WheelRight = 4 };
    // The visible symbols of a reel: bottom, middle and top row.
    using Window = std::array<Pattern, 3>;
    using Windows = std::array<Window, 3>; // visible symbols of all reels, from the left

    static constexpr std::int32_t WheelNum = 3, WheelSlipRange = 5;
    static constexpr float CasinoSlotTypeA1WheelAngleOffset = -2, WheelStopEulerAngleRange = 2, RoundAngle = 360,
                           WheelSpeedPerSecond = 360;                 // degrees
    static constexpr float StartWaitTime = 0.3f, StopWaitTime = 0.1f; // seconds
    static constexpr engine::Vector3 MachinePos{-317, -1, 8};
    static constexpr engine::Color32 White{255, 255, 255, 255}, Gray{92, 92, 92, 255}, Blue{120, 166, 255, 255},
        Yellow{253, 245, 52, 255}, Red{248, 128, 255, 255}, Green{179, 255, 159, 255};

    static Pattern GetPatternFromPatternType(PatternType type);
    static bool IsRare(Pattern pattern) { return pattern == Pattern::Cherry || pattern == Pattern::Mellon; }
    static bool IsBonusWait(Mode mode) { return mode == Mode::BonusWait || mode == Mode::RegularWait; }

    // The symbols that the last reel needs in each row to complete a line; None if there is no line to complete.
    struct Tempai {
        Window horizontal, diagonal;

        bool Has(Pattern pattern) const;
        bool IsAny() const; // whether a line is complete except for the last reel
        bool IsCompletedBy(const Window& window) const;
    };
    static Tempai GetTempaiCondition(const Window& first, const Window& second, SlotPartsTag last);
    static Tempai GetTempaiConditionTreatBonusSameAsBar(Window first, Window second, SlotPartsTag last);
    static Window TreatBonusSameAsBar(Window window);

    // Random decisions with the probabilities of the configuration.
    static bool GetIsFlag(std::int32_t value); // true with a probability of 1 / value
    static CasinoSlotConfigKey DetermineFromList(const MasterCasinoSlotConfigData& weights,
                                                 std::initializer_list<CasinoSlotConfigKey> keys);
};

} // namespace game
