#pragma once

#include "core/const/EquipmentTypes.h"
#include "menus/template/UIDividedEquipTemplateMenuItem.h"

#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace game {

struct EquipData;
struct EquipTemplate;
struct EquipTemplate2Parameter;
struct ItemData;
struct RuneData;
struct StatusMenuContext;

// Checks whether the displayed character can wear a saved equipment set or appearance completely. The server would omit
// items that can't be worn, so the player is asked beforehand.
class EquipTemplateCheck {
public:
    using Row = UIDividedEquipTemplateMenuItemData;
    struct Question {
        std::int32_t title;
        std::string text;
    };

    EquipTemplateCheck(const StatusMenuContext& context, const EquipTemplate& set, const Row& row)
        : _context(context), _set(set), _row(row) {}
    std::vector<Question> CheckEquipment();
    std::vector<Question> CheckLook();

    // Returns whether the character can change to the job of a saved set, or what prevents it: the partner needs a rune
    // for the job, and the player a map that allows job changes.
    static Row::JobChangeState GetJobChangeState(const StatusMenuContext& context, std::int32_t jobId);

private:
    using Entries = std::vector<EquipTemplate2Parameter>;

    void ShowConfirm(std::int32_t title, std::int32_t text, const std::string& places, std::string_view name = "");
    void CheckItems(std::initializer_list<std::pair<const Entries*, ItemEquipType>> kinds, std::int32_t conflictText,
                    std::int32_t lostText);
    void CheckSecondWeapon();
    void CheckJob();

    const ItemData* GetSavedItem(const Entries& entries, EquipsIndex slot) const;
    const ItemData* GetWornItem(const EquipData& worn, EquipsIndex slot) const;
    std::int32_t GetJob() const;     // the resulting job of the character
    const RuneData* GetRune() const; // the resulting rune of the character; null if none
    bool CanHoldTwoWeapons() const;  // with the resulting job and rune
    bool CanUseWeapons(std::int32_t weaponLimit) const;
    bool CanUseSkills() const;

    const StatusMenuContext& _context;
    const EquipTemplate& _set;
    const Row& _row;
    std::vector<Question> _questions;
    bool _isFirstWeaponFree = true; // the player has the set's first weapon, and no other character wears it
};

} // namespace game
