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
    std::shared_ptr<const UniqueItemData> uniqueData; // if the player has none: the one that the player would receive
    const ItemData* masterData = nullptr;
    const JobWeaponItemData* weapon = nullptr;
    std::vector<UIEquipSlotItemData> itemSlotDatas{};
    bool isHave = false;
    bool isBuildUp = false; // the player has all that the next step takes
    bool enable = true;     // something can be done with it on this page
};

// What it takes to build a weapon into the next one, or to choose one of its abilities anew.
struct JobWeaponCost {
    static JobWeaponCost GetForBuild(const UIJobWeaponItemData& weapon, const MasterDatas& masterDatas,
                                     const Inventory& inventory);
    static JobWeaponCost GetForReselection(const UIJobWeaponItemData& weapon, const MasterDatas& masterDatas,
                                           const Inventory& inventory);

    // What the player has of the costs, to be sent to the server. Of each item, only one stack is named.
    std::vector<ItemUniqueIdWithStackParameter> GetItems(const Inventory& inventory) const;

    std::optional<UINpcShopMaterialItemData> level{}; // the level that the weapon itself has to have
    UINpcShopItemData things{};
    bool isEnough = false;
};

enum class JobWeaponListType : std::int32_t { None = 0, BuildUp = 1, Discard = 2, Receive = 3, ReSelection = 4 };

// The weapons of all jobs that the player has learned, in the jobs' order. A weapon is built from level to level, and
// each is an item of its own.
class UIJobWeaponDataList {
public:
    static constexpr std::int32_t FirstLevel = 1, SlotOpenLevel = 4, MaxLevel = 5;
    static constexpr std::int32_t IndexToLerningLevelOffset = 2;
    static std::int32_t GetLearningLevel(std::size_t abilityIndex) {
        return static_cast<std::int32_t>(abilityIndex) + IndexToLerningLevelOffset;
    }

    explicit UIJobWeaponDataList(const FieldContext& context) : _context(context) { CreateJobWeaponData(); }

    void CreateJobWeaponData(); // call it again whenever the player has something else
    std::vector<UIJobWeaponItemData> GetJobWeaponDataList(JobWeaponListType type) const;
    const UIJobWeaponItemData* GetJobWeaponItemDatabyJobId(std::int32_t jobId) const; // null for none
    // Updates the row to the present weapon; false if the player doesn't have it any more.
    bool Refresh(UIJobWeaponItemData& row) const;

private:
    std::optional<UIJobWeaponItemData> CreateRow(std::int32_t jobId) const;
    bool IsListed(const UIJobWeaponItemData& row, JobWeaponListType type) const;

    const FieldContext& _context;
    std::vector<UIJobWeaponItemData> _data;
};

} // namespace game
