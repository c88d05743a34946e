/*
 * Fills a list window with job rows drawn from a character's status or from a quest event. Each
 * update method builds a fresh vector through AddJob, which joins a job ID with its master data,
 * then filters and sorts it as that list needs and hands it to ShowJobs, which replaces the title,
 * the rows and the text for an empty list. Rows point into the master data instead of copying it.
 * The skill lists also apply the stored filter, so a new filter shows after the next call of
 * UpdateJobSkillList.
 */
#include "menus/job/LegacyUIJobList.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/const/msgno/JobChangeMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/job/MasterJobFamilyRelationData.h"
#include "data/master/job/MasterJobStatusData.h"
#include "data/master/skill/MasterWeaponFamilyRelationData.h"
#include "data/player/SaveData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "net/message/activity/JobMessages.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterJob.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <algorithm>

namespace game {
namespace {

using JobAction = UIJobListData::ButtonType;

// Orders rows by job ID. The sort is stable, so rows of the same job, such as two quests for one
// job, keep the order in which they were added: IDs 7, 3, 7 become 3, first 7, second 7.
void SortJobs(std::vector<UIJobListData>& rows) {
    std::ranges::stable_sort(rows, {}, [](const UIJobListData& row) { return row.masterData->id; });
}

// Returns the first icon found among the item categories of the job's weapon family. Categories
// without an icon give a negative number and are passed over: icons -1, 5, 8 give 5. The result is
// -1 if the job has no weapon limit or no category has an icon.
std::int32_t GetWeaponIcon(const JobData& job, const MasterDatas& masterDatas) {
    if (job.weaponLimit != 0)
        for (const auto& weapon : masterDatas.masterWeaponFamilyRelationData->GetListByWeaponFamilyId(job.weaponLimit))
            if (const std::int32_t icon = LegacyUIUtil::GetItemIconByItemCategory(weapon.itemCategory); icon >= 0)
                return icon;
    return -1;
}

} // namespace

// The message resource, the master data and the creator are kept by reference and read at each
// refill, so they must outlive the window.
LegacyUIJobList::LegacyUIJobList(UICanvas& canvas, const FieldMessageResource& message, const MasterDatas& masterDatas,
                                 const LegacyUICreator& uiCreator)
    : LegacyUIListWindow(canvas, uiCreator, message),
      _message(message),
      _masterDatas(masterDatas),
      _uiCreator(uiCreator) {
    using Type = LegacyUIMenuWindow::ButtonType;
    LegacyUIMenuWindow& frame = GetWindow();
    frame.CreateButtons(ButtonMax);
    frame.SetButton(Filter, Type::Normal, message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FILTER_BUTTON));
    frame.SetButton(CloseWindow, Type::Cancel,
                    message.itemMenuMessage.GetMessage(ItemMenuMsgNo::ITEM_MENU_MSG_MENU_CLOSE));
    // The first entry spells out std::pair because the loop deduces the element type from it; the
    // second entry's bare braces have no type of their own.
    for (const auto& [button, x] : {std::pair{Filter, 160.f}, {CloseWindow, -168.f}}) {
        frame.SetButtonSize(button, 152);
        frame.SetButtonPosition(button, x);
    }
    SetFilterButtonActive(false);
    SetCloseButtonActive(false);
}

// Appends a row and returns a pointer to it, so that the caller can fill in what depends on its
// list. The pointer is valid until the next row is added, as the vector may then move its
// elements. For an unknown job nothing is appended, which is why later code can read a row's
// masterData without a check.
UIJobListData* LegacyUIJobList::AddJob(std::int32_t jobId, std::int32_t level, Rows& rows) const {
    const JobData* const job = _masterDatas.masterJobData->GetById(jobId);
    if (!job)
        return nullptr;
    return &rows.emplace_back(UIJobListData{.masterData = job,
                                            .level = level,
                                            .levelMax = job->GetLevelMax(*_masterDatas.masterJobStatusData),
                                            .weaponIcon = GetWeaponIcon(*job, _masterDatas)});
}

// Adds a row for each job in the character's job list at that job's own level, and marks the one
// whose ID equals the present job. Jobs that the master data doesn't know are left out.
void LegacyUIJobList::AddLearnedJobs(const CharacterStatus& player, Rows& rows) const {
    for (const CharacterJobStatus& job : player.jobData.jobList)
        if (UIJobListData* const row = AddJob(job.jobId, job.jobLv, rows))
            row->isCurrent = job.jobId == player.growth.jobId;
}
// Adds a single row, for the job the character has now. Its level comes from the growth data, not
// from a job list.
void LegacyUIJobList::AddPresentJob(const CharacterStatus& status, Rows& rows) const {
    if (UIJobListData* const row = AddJob(status.growth.jobId, status.growth.baseLevel, rows))
        row->isCurrent = true;
}

bool LegacyUIJobList::IsFiltered(const JobData& job) const {
    return LegacyUISortFilterJob::IsSkipFilter(job, *_masterDatas.masterJobFamilyRelationData, _filterList);
}

// Takes the rows by value and moves them on. Callers that show a count must therefore read the
// size before they call this. The title comes as text because the lists take it from different
// message groups, while the text for an empty list is an ID in the job change messages.
void LegacyUIJobList::ShowJobs(Rows rows, const std::string& title, std::int32_t emptyText) {
    GetWindow().SetTitle(title);
    SetRows(std::move(rows));
    ShowEmptyText(_message.jobChangeMenuMessage.GetMessage(emptyText), _uiCreator);
}

void LegacyUIJobList::UpdateJobList(const CharacterStatus& player, std::int32_t rank) {
    Rows rows;
    AddLearnedJobs(player, rows);
    // Done before the count is set, so the count covers the given rank alone.
    std::erase_if(rows, [=](const UIJobListData& row) { return row.masterData->rank != rank; });
    for (UIJobListData& row : rows)
        row.buttonType = row.isCurrent ? JobAction::None : JobAction::Change;
    SortJobs(rows);
    GetWindow().SetCount(std::to_string(rows.size()));
    ShowJobs(std::move(rows),
             _message.jobChangeMenuMessage.GetMessage(JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_LIST_TITLE),
             JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_LIST_EMPTY);
}

void LegacyUIJobList::UpdateJobQuestList(const PossibleJobQuestListEvent& event, const SaveData& saveData) {
    Rows rows;
    for (const JobQuestParameter& quest : event.QuestList) {
        // Two cases end in a null row and are skipped: a quest that the save data already reports,
        // and a job missing from the master data. The level is 0 here, as the quest event brings
        // none.
        UIJobListData* const row = saveData.IsQuestOffer(quest.QuestId) ? nullptr : AddJob(quest.JobId, 0, rows);
        if (!row)
            continue;
        row->questId = quest.QuestId;
        row->buttonType = quest.offerType == JobQuestOfferType::AcceptOffer ? JobAction::Offer : JobAction::None;
    }
    SortJobs(rows);
    GetWindow().SetCount(std::to_string(rows.size()));
    ShowJobs(std::move(rows),
             _message.jobChangeMenuMessage.GetMessage(JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_QUEST_LIST_TITLE),
             JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_QUEST_LIST_EMPTY);
}

void LegacyUIJobList::UpdateJobSkillList(const SaveData& saveData) {
    Rows rows;
    if (const auto& player = saveData.GetPlayer().status)
        AddLearnedJobs(*player, rows);
    // Sorting before the partner is added keeps the partner's row at the end whatever its ID:
    // player jobs 9 and 2 with partner job 5 give 2, 9, 5.
    SortJobs(rows);
    if (const auto& partner = saveData.GetPartner().status) // the partner's job comes last
        AddPresentJob(*partner, rows);
    // The filter covers the partner's row too, and runs before the count is read.
    std::erase_if(rows, [this](const UIJobListData& row) { return IsFiltered(*row.masterData); });
    GetWindow().SetCount(std::to_string(rows.size()));
    ShowJobs(std::move(rows),
             _message.jobChangeMenuMessage.GetMessage(JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_LIST_TITLE),
             JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_SKILL_LIST_EMPTY);
}

void LegacyUIJobList::UpdateJobSkillList(bool isPlayer, const CharacterStatus& status) {
    Rows rows;
    if (isPlayer)
        AddLearnedJobs(status, rows);
    else
        AddPresentJob(status, rows);
    std::erase_if(rows, [this](const UIJobListData& row) { return IsFiltered(*row.masterData); });
    SortJobs(rows);
    ShowJobs(std::move(rows), _message.statusMenuMessage.GetMessage(StatusMenuMsgNo::PROFILE_MENU_JOB),
             JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_SKILL_LIST_EMPTY);
}

void LegacyUIJobList::Select(const UIJobListData& row) {
    // Compares the quest as well as the job, since the quest list can hold several rows for one
    // job.
    Select(FindRow([&](const UIJobListData& other) {
        return other.masterData == row.masterData && other.questId == row.questId;
    }));
}

bool LegacyUIJobList::GetPushedFlagCloseButton() const {
    const LegacyUIRawImageButton& button = GetWindow().GetButton(CloseWindow);
    return button.GetPushedFlag();
}

void LegacyUIJobList::Update() {
    LegacyUIListWindow::Update();
    // The job icons are loaded through the resource manager that this window owns, so all cells
    // share its capacity.
    ForEachCell([this](LegacyUIJobButton& cell) { cell.UpdateJobIcon(_uiResourceManager); });
}

} // namespace game
