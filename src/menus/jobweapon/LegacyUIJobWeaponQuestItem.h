#pragma once

#include "menus/jobweapon/LegacyUIJobWeaponCard.h"

#include <string>

namespace game {

struct JobWeaponQuestData;

// A quest that a job's weapon needs to grow.
struct UIJobWeaponQuestData {
    // Whether the quest can be taken, or has been taken.
    bool IsEnable() const { return isOffer || (isCurrrentJob && isJobLevelMax && isWeaponHave); }

    const JobWeaponQuestData* questData = nullptr;
    bool isWeaponHave = false; // the player has the weapon that the quest is for
    bool isJobLevelMax = false;
    bool isCurrrentJob = false;
    bool isOffer = false; // the player has taken it
    bool isEnable = true; // false if another quest of its kind is taken
    std::string name{}, jobCondition{}, weaponCondition{}, buttonText{};
};

// Shows a quest for a job's weapon, and the conditions for taking it.
class LegacyUIJobWeaponQuestItem final : public LegacyUIJobWeaponCard {
public:
    LegacyUIJobWeaponQuestItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIJobWeaponQuestData& row);
    bool Contains(const engine::PointerEvent& event) const { return _button.IsPushed(event); }

private:
    void SetTopInfo(std::string_view text); // on a badge; an empty text hides it

    engine::Ref<CustomText> _explanation2Text;
    LegacyUIRawImage _topItemInfoBase;
    engine::Ref<CustomText> _topItemInfoText;
};

} // namespace game
