/*
 * Builds the rows of the job weapon quest window from the master data, the save data and the
 * player's weapons. UpdateList picks one of two filters. A filter walks the quest table, lets
 * CreateRow decide whether a quest gets a row and which conditions are met, and then has SetTexts
 * fill in the wording. The rows keep pointers into the master data, so that data has to outlive
 * them.
 */
#include "menus/jobweapon/LegacyUIJobWeaponQuestList.h"

#include "core/const/msgno/JobWeaponMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/job/MasterJobWeaponItemData.h"
#include "data/master/job/MasterJobWeaponQuestData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/SaveData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/jobweapon/UIJobWeaponDataList.h"

#include <algorithm>

namespace game {
namespace {

using WeaponQuestNo = JobWeaponMsgNo;
using WeaponQuestType = JobWeaponQuestData::QuestType;

} // namespace

LegacyUIJobWeaponQuestList::LegacyUIJobWeaponQuestList(UICanvas& uiCanvas, const FieldContext& context)
    : LegacyUIListWindow(uiCanvas, *context.uiCreator), _context(context) {}

// After the base class's update, hands the list's one resource manager to the cells, so their job
// icons share its capacity of 10.
void LegacyUIJobWeaponQuestList::Update() {
    LegacyUIListWindow::Update();
    ForEachCell([this](LegacyUIJobWeaponQuestItem& cell) { cell.UpdateJobIcon(_uiResourceManager); });
}

// Every type other than Build, including None, shows the awakening quests. The rows have to be set
// before the count, which is read back from them.
void LegacyUIJobWeaponQuestList::UpdateList(ListType type, const UIJobWeaponDataList& weapons) {
    const Message& messages = _context.messageResource->jobWeaponMessage;
    const bool isBuild = type == ListType::Build;
    SetRows(isBuild ? FilterQuestByBuildup(weapons) : FilterQuestByAwake(weapons));
    ShowEmptyText(messages.GetMessage(WeaponQuestNo::JOBWEAPON_MENU_LIST_EMPTY), *_context.uiCreator);
    GetWindow().SetTitle(messages.GetMessage(isBuild ? WeaponQuestNo::JOBWEAPON_MENU_QUEST_LIST_TITLE
                                                     : WeaponQuestNo::JOBWEAPON_MENU_AWAKE_QUEST_LIST_TITLE));
    GetWindow().SetCount(std::to_string(GetRowCount()));
    SetListViewDefaultSelectCursorAndScroll();
}

// Creating the list of quests

bool LegacyUIJobWeaponQuestList::IsComplete(std::int32_t questId) const {
    // A quest without master data counts as complete, so CreateRow drops it instead of showing a
    // row that leads nowhere.
    const QuestData* const quest = _context.masterDatas->masterQuestData->GetById(questId);
    return !quest || _context.saveData->IsQuestComplete(quest->clearBitNum);
}

// Returns no row if the player has no status for the job, the weapon list has no entry for it, or
// the quest is complete. The texts are still empty in the result, and isEnable still has its
// default of true.
std::optional<UIJobWeaponQuestData> LegacyUIJobWeaponQuestList::CreateRow(const JobWeaponQuestData& quest,
                                                                          std::int32_t weaponLevel,
                                                                          const UIJobWeaponDataList& weapons) const {
    const SaveData& saveData = *_context.saveData;
    const CharacterStatus& status = *saveData.GetPlayer().status;
    // The id of a job weapon quest is the id of its job; questId identifies the quest itself.
    const CharacterJobStatus* const job = status.jobData.GetJobStatus(quest.id);
    const UIJobWeaponItemData* const weapon = weapons.GetJobWeaponItemDatabyJobId(quest.id);
    if (!job || !weapon || IsComplete(quest.questId))
        return std::nullopt;
    // The weapon level has to match exactly: a quest for level 4 rejects weapons of level 3 and 5.
    // isHave is tested as well because a weapon that the player lacks is represented by its level
    // 1 data, which would otherwise satisfy a quest for level 1.
    return UIJobWeaponQuestData{.questData = &quest,
                                .isWeaponHave = weapon->isHave && weapon->weapon->level == weaponLevel,
                                .isJobLevelMax = job->jobLv >= JobLevelMax,
                                .isCurrrentJob = status.growth.jobId == quest.id,
                                .isOffer = saveData.IsQuestOffer(quest.questId)};
}

std::vector<UIJobWeaponQuestData> LegacyUIJobWeaponQuestList::FilterQuestByBuildup(
    const UIJobWeaponDataList& weapons) const {
    std::vector<UIJobWeaponQuestData> rows;
    // The loop variable has to be a reference, because CreateRow stores its address in the row.
    for (const JobWeaponQuestData& quest : _context.masterDatas->masterJobWeaponQuestData->records)
        if (quest.questType == WeaponQuestType::Buildup)
            if (auto row = CreateRow(quest, UIJobWeaponDataList::FirstLevel, weapons)) {
                // SetTexts reads questData and isOffer, so it has to follow CreateRow.
                SetTexts(*row, WeaponQuestNo::JOBWEAPON_MENU_QUEST_LIST_ITEM_NAME, UIJobWeaponDataList::FirstLevel);
                rows.push_back(*std::move(row));
            }
    // The player can only accept one quest of this list at a time.
    if (std::ranges::count(rows, true, &UIJobWeaponQuestData::isOffer) > 0)
        for (UIJobWeaponQuestData& row : rows)
            row.isEnable = row.isOffer;
    return rows;
}

// Lists the awakening quests of jobs whose Buildup quest is complete. Unlike in the other filter,
// an accepted quest doesn't disable the other rows.
std::vector<UIJobWeaponQuestData> LegacyUIJobWeaponQuestList::FilterQuestByAwake(
    const UIJobWeaponDataList& weapons) const {
    const MasterJobWeaponQuestData& quests = *_context.masterDatas->masterJobWeaponQuestData;
    std::vector<UIJobWeaponQuestData> rows;
    for (const JobWeaponQuestData& quest : quests.records) {
        const JobWeaponQuestData* const before = quests.GetByJobIdAndQuestType(quest.id, WeaponQuestType::Buildup);
        // The quest data of the earlier quest is looked up separately because IsComplete also
        // returns true for a quest that doesn't exist. The null test comes first, since the later
        // conditions dereference the pointer.
        if (quest.questType != WeaponQuestType::Awake || !before ||
            !_context.masterDatas->masterQuestData->GetById(before->questId) || !IsComplete(before->questId))
            continue;
        if (auto row = CreateRow(quest, UIJobWeaponDataList::SlotOpenLevel, weapons)) {
            SetTexts(*row, WeaponQuestNo::JOBWEAPON_MENU_AWAKE_QUEST_LIST_ITEM_NAME,
                     UIJobWeaponDataList::SlotOpenLevel);
            rows.push_back(*std::move(row));
        }
    }
    return rows;
}

void LegacyUIJobWeaponQuestList::SetTexts(UIJobWeaponQuestData& row, std::int32_t name,
                                          std::int32_t weaponLevel) const {
    const MasterDatas& masters = *_context.masterDatas;
    const auto get = [&](std::int32_t number) { return _context.messageResource->jobWeaponMessage.GetMessage(number); };
    const JobData* const job = masters.masterJobData->GetById(row.questData->id);
    const std::string jobName = job ? job->jobName : "";
    // This is the weapon of the required level, which may differ from the one the player has. If
    // its data is missing, the condition is shown with an empty item name.
    const auto* const weapon = masters.masterJobWeaponItemData->GetByJobIdAndLevel(row.questData->id, weaponLevel);
    const ItemData* const item = weapon ? masters.masterItemData->GetById(weapon->id) : nullptr;
    row.name = TextUtil::Replace(get(name), jobName);
    row.jobCondition = TextUtil::Replace(get(WeaponQuestNo::JOBWEAPON_MENU_QUEST_LIST_ITEM_CONDITION_1), jobName);
    row.weaponCondition = TextUtil::Replace(get(WeaponQuestNo::JOBWEAPON_MENU_QUEST_LIST_ITEM_CONDITION_2),
                                            std::to_string(weaponLevel), item ? item->name : "");
    row.buttonText = get(row.isOffer ? WeaponQuestNo::JOBWEAPON_MENU_QUEST_LIST_ITEM_BUTTON_RECEIVING
                                     : WeaponQuestNo::JOBWEAPON_MENU_QUEST_LIST_ITEM_BUTTON_RECEIVE);
}

} // namespace game
