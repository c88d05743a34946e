#pragma once

#include "menus/jobweapon/LegacyUIJobWeaponCard.h"

#include <string>

namespace game {

struct JobWeaponQuestData;

// A quest required to upgrade a job's weapon.
struct UIJobWeaponQuestData {
    // Returns whether the quest can be accepted, or is already accepted.
    bool IsEnable() const { return isOffer || (isCurrrentJob && isJobLevelMax && isWeaponHave); }

    const JobWeaponQuestData* questData = nullptr;
    bool isWeaponHave = false; // the player has the required weapon
    bool isJobLevelMax = false;
    bool isCurrrentJob = false;
    bool isOffer = false; // the player has accepted the quest
    bool isEnable = true; // false if another quest of its type is accepted
    std::string name{}, jobCondition{}, weaponCondition{}, buttonText{};
};

// Shows a quest for a job's weapon, and the conditions for accepting it.
class LegacyUIJobWeaponQuestItem final : public LegacyUIJobWeaponCard {
public:
    LegacyUIJobWeaponQuestItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIJobWeaponQuestData& row);
    bool Contains(const engine::PointerEvent& event) const { return _button.IsPushed(event); }

private:
    void SetTopInfo(std::string_view text); // badge of an accepted quest; hidden if the text is empty

    engine::Ref<CustomText> _explanation2Text;
    LegacyUIRawImage _topItemInfoBase;
    engine::Ref<CustomText> _topItemInfoText;
};

} // namespace game
