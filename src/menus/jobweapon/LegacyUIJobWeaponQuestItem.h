#pragma once

#include "menus/jobweapon/LegacyUIJobWeaponCard.h"

#include <string>

namespace game {

struct JobWeaponQuestData;

// A quest that a job's weapon needs to grow.
struct UIJobWeaponQuestData {
    // Whether it can be taken, or is already.
    bool IsEnable() const { return isOffer || (isCurrrentJob && isJobLevelMax && isWeaponHave); }

    const JobWeaponQuestData* questData = nullptr;
    bool isWeaponHave = false; // the one that the quest is for
    bool isJobLevelMax = false;
    bool isCurrrentJob = false;
    bool isOffer = false; // the player has taken it
    bool isEnable = true; // no other one of its kind is taken
    std::string name{}, jobCondition{}, weaponCondition{}, buttonText{};
};

// Shows such a quest, and what it wants before it can be taken.
class LegacyUIJobWeaponQuestItem final : public LegacyUIJobWeaponCard {
public:
    LegacyUIJobWeaponQuestItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIJobWeaponQuestData& row);
    bool Contains(const engine::PointerEvent& event) const { return _button.IsPushed(event); }

private:
    void SetTopInfo(std::string_view text); // a badge; empty for none

    engine::Ref<CustomText> _explanation2Text;
    LegacyUIRawImage _topItemInfoBase;
    engine::Ref<CustomText> _topItemInfoText;
};

} // namespace game
