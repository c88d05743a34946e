#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

struct BondHideoutStatus;
struct BondSupportBuffList;
struct FieldContext;

// A support (temporary buff) of the hideout. In lists where supports can be changed, newActive is the player's
// selection, which hasn't been sent to the server yet.
struct UIBondSupportData {
    static constexpr std::int32_t noLimit = -1;

    std::int32_t bondSupportId = 0;
    bool originalActive = false, newActive = false; // the active state, and the player's selection
    std::string name, explanation;
    std::int32_t level = 0, maxLevel = 0; // levels are only shown if maxLevel isn't 0
    std::int32_t sortId = 0;
    std::int32_t remainedLimitTimeSeconds = noLimit;
    std::int32_t buffTimeMinutes = 0, buffMaxTimeMinutes = 0; // the duration per unit, and the maximum
    std::int32_t cost = 0;                                    // points per unit
    std::int32_t useQuantity = 0;                             // selected units
    enum class ButtonType { None = 0, Add = 1, Change = 2 } buttonType{};

    bool CanExpandBuffTime() const { return buffTimeMinutes < buffMaxTimeMinutes; }
    bool IsChanged() const { return useQuantity > 0 || (originalActive && !newActive); }
    std::int32_t GetMaxQuantityByBuffTime() const;
};

// Creates the rows of a support list. Supports that expire come first.
struct UIBondSupportDataList {
    static std::vector<UIBondSupportData> CreateForChangeSupport(const BondHideoutStatus& hideout,
                                                                 const BondSupportBuffList& supports,
                                                                 const FieldContext& context);
    static std::vector<UIBondSupportData> CreateForActiveSupport(const BondHideoutStatus& hideout,
                                                                 const FieldContext& context);
};

// A row that shows the hideout level that unlocks or improves a support.
struct UIBondSupportLearningData {
    static std::vector<UIBondSupportLearningData> Create(const BondHideoutStatus& hideout, const FieldContext& context);

    std::int32_t allIndex = 0;
    std::int32_t bondSupportId = 0, sortId = 0;
    std::string nameAndLevel;
    std::int32_t learningLevel = 0;
    std::string learningText; // text for the required level; empty once it is reached
    bool valid = false;       // whether the hideout has reached the required level
};

} // namespace game
