#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

struct BondHideoutStatus;
struct BondSupportBuffList;
struct FieldContext;

// A support of the hideout. On the lists where it can be changed, the player's choice stands beside what is in force.
struct UIBondSupportData {
    static constexpr std::int32_t noLimit = -1;

    std::int32_t bondSupportId = 0;
    bool originalActive = false, newActive = false; // in force, and as the player wants it
    std::string name, explanation;
    std::int32_t level = 0, maxLevel = 0; // levels are shown only with a maxLevel
    std::int32_t sortId = 0;
    std::int32_t remainedLimitTimeSeconds = noLimit;
    std::int32_t buffTimeMinutes = 0, buffMaxTimeMinutes = 0; // what one unit brings, and the most that there can be
    std::int32_t cost = 0;                                    // points for one unit
    std::int32_t useQuantity = 0;                             // units that the player wants
    enum class ButtonType { None = 0, Add = 1, Change = 2 } buttonType{};

    bool CanExpandBuffTime() const { return buffTimeMinutes < buffMaxTimeMinutes; }
    bool IsChanged() const { return useQuantity > 0 || (originalActive && !newActive); }
    std::int32_t GetMaxQuantityByBuffTime() const;
};

// Makes the rows. Supports that end come first.
struct UIBondSupportDataList {
    static std::vector<UIBondSupportData> CreateForChangeSupport(const BondHideoutStatus& hideout,
                                                                 const BondSupportBuffList& supports,
                                                                 const FieldContext& context);
    static std::vector<UIBondSupportData> CreateForActiveSupport(const BondHideoutStatus& hideout,
                                                                 const FieldContext& context);
};

// A row that says from which level of the hideout on there is a support, or a better one.
struct UIBondSupportLearningData {
    static std::vector<UIBondSupportLearningData> Create(const BondHideoutStatus& hideout, const FieldContext& context);

    std::int32_t allIndex = 0;
    std::int32_t bondSupportId = 0, sortId = 0;
    std::string nameAndLevel;
    std::int32_t learningLevel = 0;
    std::string learningText; // the text about that level; empty once it is reached
    bool valid = false;       // whether the hideout has reached the level
};

} // namespace game
