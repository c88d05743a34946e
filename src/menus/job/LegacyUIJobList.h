#pragma once

#include "data/player/item/SortFilterTypeData.h"
#include "menus/job/LegacyUIJobButton.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/panel/UIResourceManager.h"

#include <string>
#include <vector>

namespace game {

class CharacterStatus;
class MasterDatas;
class SaveData;
struct PossibleJobQuestListEvent;

// The window that lists jobs: those that a character has, or those that the player can learn through quests. Its filter
// and close buttons are initially hidden.
//
//     _jobs.UpdateJobList(*saveData.GetPlayer().status, 1);
//     _jobs.StartOpenAnimation();
//     ... // once per frame
//     _jobs.Update();
class LegacyUIJobList final : public LegacyUIListWindow<UIJobListData, LegacyUIJobButton> {
public:
    LegacyUIJobList(UICanvas& canvas, const FieldMessageResource& message, const MasterDatas& masterDatas,
                    const LegacyUICreator& uiCreator);

    // Lists the jobs of a rank that the player can change to.
    void UpdateJobList(const CharacterStatus& player, std::int32_t rank);
    // Lists the jobs that the player can learn through quests, except those whose quest the player has accepted.
    void UpdateJobQuestList(const PossibleJobQuestListEvent& event, const SaveData& saveData);
    // Lists the jobs of the player, the partner or both for viewing, according to the filter. The player has learned
    // several jobs, the partner has one.
    void UpdateJobSkillList(const SaveData& saveData);
    void UpdateJobSkillList(bool isPlayer, const CharacterStatus& status);
    void SetFilterList(std::vector<SortFilterTypeData> filter) { _filterList = std::move(filter); }
    const std::vector<SortFilterTypeData>& GetFilterList() const { return _filterList; }

    using LegacyUIListWindow::Select;
    void Select(const UIJobListData& row); // selects the row with the same job and quest

    void SetFilterButtonActive(bool active) { GetWindow().GetButton(Filter).SetActive(active); }
    void SetCloseButtonActive(bool active) { GetWindow().GetButton(CloseWindow).SetActive(active); }
    bool GetFilterButtonPushedFlag() const { return GetWindow().GetButton(Filter).GetPushedFlag(); }
    bool GetPushedFlagCloseButton() const; // also true for the back key

    void Update();

private:
    enum WindowButton : std::int32_t { Filter = 0, CloseWindow = 1, ButtonMax = 2 };
    using Rows = std::vector<UIJobListData>;

    UIJobListData* AddJob(std::int32_t jobId, std::int32_t level, Rows& rows) const; // null for an unknown job
    void AddLearnedJobs(const CharacterStatus& player, Rows& rows) const;
    void AddPresentJob(const CharacterStatus& status, Rows& rows) const;
    bool IsFiltered(const JobData& job) const;
    void ShowJobs(Rows rows, const std::string& title, std::int32_t emptyText);

    const FieldMessageResource& _message;
    const MasterDatas& _masterDatas;
    const LegacyUICreator& _uiCreator;
    UIResourceManager _uiResourceManager{10}; // capacity for the rows' job icons
    std::vector<SortFilterTypeData> _filterList;
};

} // namespace game
