#pragma once

#include "menus/jobweapon/UIJobWeaponAbilityData.h"
#include "ui/menuwidgets/cost/UINpcShopItemData.h"
#include "ui/menuwidgets/itemlist/ItemBadges.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace game {

struct FieldContext;
struct Inventory;
struct ItemData;
struct ItemUniqueIdWithStackParameter;
struct JobWeaponItemData;
struct UniqueItemData;

// The weapon of a job that the player has learned.
struct UIJobWeaponItemData {
    std::vector<UIJobWeaponAbilityData> GetAbilityData(const MasterDatas& masterDatas) const;

    std::int32_t jobId = 0;
    std::shared_ptr<const UniqueItemData> uniqueData; // the player's weapon, or the one to be received
    const ItemData* masterData = nullptr;
    const JobWeaponItemData* weapon = nullptr;
    std::vector<UIEquipSlotItemData> itemSlotDatas{};
    bool isHave = false;
    bool isBuildUp = false; // the player can afford the next upgrade
    bool enable = true;     // the page has an action for this weapon
};

// The cost to upgrade a weapon, or to reselect one of its abilities.
struct JobWeaponCost {
    static JobWeaponCost GetForBuild(const UIJobWeaponItemData& weapon, const MasterDatas& masterDatas,
                                     const Inventory& inventory);
    static JobWeaponCost GetForReselection(const UIJobWeaponItemData& weapon, const MasterDatas& masterDatas,
                                           const Inventory& inventory);

    // Returns the required items from the player's inventory, for the server. Only one stack of each item is listed.
    std::vector<ItemUniqueIdWithStackParameter> GetItems(const Inventory& inventory) const;

    std::optional<UINpcShopMaterialItemData> level{}; // the required level of the weapon itself
    UINpcShopItemData things{};
    bool isEnough = false;
};

enum class JobWeaponListType : std::int32_t { None = 0, BuildUp = 1, Discard = 2, Receive = 3, ReSelection = 4 };

// The weapons of all jobs that the player has learned, in the order of the jobs. Each upgrade replaces the weapon with
// a different item.
class UIJobWeaponDataList {
public:
    static constexpr std::int32_t FirstLevel = 1, SlotOpenLevel = 4, MaxLevel = 5;
    static constexpr std::int32_t IndexToLerningLevelOffset = 2;
    static std::int32_t GetLearningLevel(std::size_t abilityIndex) {
        return static_cast<std::int32_t>(abilityIndex) + IndexToLerningLevelOffset;
    }

    explicit UIJobWeaponDataList(const FieldContext& context) : _context(context) { CreateJobWeaponData(); }

    void CreateJobWeaponData(); // call it again whenever the player's possessions have changed
    std::vector<UIJobWeaponItemData> GetJobWeaponDataList(JobWeaponListType type) const;
    const UIJobWeaponItemData* GetJobWeaponItemDatabyJobId(std::int32_t jobId) const; // null if not found
    // Updates the row to the current weapon. Returns false if the player no longer has it.
    bool Refresh(UIJobWeaponItemData& row) const;

private:
    std::optional<UIJobWeaponItemData> CreateRow(std::int32_t jobId) const;
    bool IsListed(const UIJobWeaponItemData& row, JobWeaponListType type) const;

    const FieldContext& _context;
    std::vector<UIJobWeaponItemData> _data;
};

} // namespace game
