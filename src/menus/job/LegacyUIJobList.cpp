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
#include "data/player/KeyConfig.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterJob.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <algorithm>

namespace game {

LegacyUIJobList::LegacyUIJobList(UICanvas& canvas, const FieldMessageResource& message, const MasterDatas& masterDatas,
                                 const LegacyUICreator& uiCreator)
    : _message(message), _masterDatas(masterDatas), _uiCreator(uiCreator), _window(canvas, uiCreator) {
    using Type = LegacyUIMenuWindow::ButtonType;
    _window.StandAtRight();
    LegacyUIMenuWindow& frame = _window.GetWindow();
    frame.SetTitle(message.statusMenuMessage.GetMessage(StatusMenuMsgNo::PROFILE_MENU_JOB));
    frame.CreateButtons(ButtonMax);
    frame.SetButton(Filter, Type::Normal, message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FILTER_BUTTON));
    frame.SetButton(CloseWindow, Type::Cancel,
                    message.itemMenuMessage.GetMessage(ItemMenuMsgNo::ITEM_MENU_MSG_MENU_CLOSE));
    for (const auto& [button, x] : {std::pair{Filter, 160.f}, {CloseWindow, -168.f}}) {
        frame.SetButtonSize(button, 152);
        frame.SetButtonPosition(button, x);
    }
}

void LegacyUIJobList::AddJob(std::int32_t jobId, std::int32_t level, bool isCurrent,
                             std::vector<UIJobListData>& rows) const {
    const JobData* const job = _masterDatas.masterJobData->GetById(jobId);
    if (!job || LegacyUISortFilterJob::IsSkipFilter(*job, *_masterDatas.masterJobFamilyRelationData, _filterList))
        return;
    UIJobListData& row = rows.emplace_back(level, job, isCurrent);
    row.isMaster = level >= job->GetLevelMax(*_masterDatas.masterJobStatusData);
    if (job->weaponLimit == 0)
        return;
    for (const auto& weapon : _masterDatas.masterWeaponFamilyRelationData->GetListByWeaponFamilyId(job->weaponLimit))
        if (row.weaponIcon < 0)
            row.weaponIcon = LegacyUIUtil::GetItemIconByItemCategory(weapon.itemCategory);
}

void LegacyUIJobList::UpdateJobSkillList(bool isPlayer, const CharacterStatus& status) {
    std::vector<UIJobListData> rows;
    const CharacterGrowth& growth = status.growth;
    if (isPlayer)
        for (const CharacterJobStatus& job : status.jobData.jobList)
            AddJob(job.jobId, job.jobLv, job.jobId == growth.jobId, rows);
    else
        AddJob(growth.jobId, growth.baseLevel, true, rows);
    std::ranges::stable_sort(rows, {}, [](const UIJobListData& row) { return row.masterData->id; });
    _window.SetRows(std::move(rows));
    _window.ShowEmptyText(
        _message.jobChangeMenuMessage.GetMessage(JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_SKILL_LIST_EMPTY), _uiCreator);
}

bool LegacyUIJobList::GetFilterButtonPushedFlag() const {
    return _window.GetWindow().GetButton(Filter).GetPushedFlag();
}
bool LegacyUIJobList::GetPushedFlagCloseButton() const {
    const LegacyUIRawImageButton& button = _window.GetWindow().GetButton(CloseWindow);
    return button.GetEnableControl() &&
           (button.GetPushedFlag() || KeyConfig::ActionDownOrBackKey(KeyActionType::MenuCancel));
}

void LegacyUIJobList::Update() {
    _window.Update();
    _window.ForEachCell([this](LegacyUIJobButton& cell) { cell.UpdateJobIcon(_uiResourceManager); });
}

} // namespace game
