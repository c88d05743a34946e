/*
 * Turns the job weapons of the current list type into rows and reports selections and button
 * presses through pointerUpCallBack. UpdateList rebuilds everything and restores the selection by
 * job id, since indices may change between two updates. Button presses select their row before
 * they are reported, so the selection and the reported weapon agree. Update also drives the
 * loading of the job icons.
 */
#include "menus/jobweapon/LegacyUIJobWeaponItemList.h"

#include "core/const/msgno/JobChangeMsgNo.h"
#include "core/const/msgno/JobWeaponMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "data/master/job/MasterJobData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"

#include <algorithm>

namespace game {
namespace {

// Message numbers, which UpdateList resolves to texts.
struct WeaponListTexts {
    std::int32_t button, empty;
};
WeaponListTexts GetWeaponListTexts(JobWeaponListType type) {
    using No = JobWeaponMsgNo;
    switch (type) {
        case JobWeaponListType::Discard:
            return {No::JOBWEAPON_MENU_WEAPON_ITEM_BUTTON_DISCARD, No::JOBWEAPON_MENU_WEAPON_ITEM_LIST_EMPTY_DISCARD};
        case JobWeaponListType::Receive:
            return {No::JOBWEAPON_MENU_WEAPON_ITEM_BUTTON_RECEIVE, No::JOBWEAPON_MENU_WEAPON_ITEM_LIST_EMPTY_RECEIVE};
        case JobWeaponListType::ReSelection:
            return {No::JOBWEAPON_MENU_WEAPON_ITEM_BUTTON_RESELECTION,
                    No::JOBWEAPON_MENU_WEAPON_ITEM_LIST_EMPTY_RESELECTION};
        // Covers the build-up list and every type without a case of its own.
        default:
            return {No::JOBWEAPON_MENU_WEAPON_ITEM_BUTTON_BUILDUP, No::JOBWEAPON_MENU_WEAPON_ITEM_LIST_EMPTY_BUILDUP};
    }
}

} // namespace

LegacyUIJobWeaponItemList::LegacyUIJobWeaponItemList(UICanvas& uiCanvas, const FieldContext& context)
    : LegacyUIListWindow(uiCanvas, *context.uiCreator), _context(context) {
    GetWindow().SetTitle(
        context.messageResource->jobWeaponMessage.GetMessage(JobWeaponMsgNo::JOBWEAPON_MENU_WEAPON_ITEM_WINDOW));
    // Both handlers capture this, so the list must not be moved or copied once they are set.
    onSelected = [this](const UIJobWeaponRow* row, bool isTapped) { OnSelected(row, isTapped); };
    onButton = [this](const UIJobWeaponRow& row, std::int32_t button) {
        Select(FindRow([&](const UIJobWeaponRow& other) { return other.item.jobId == row.item.jobId; }));
        if (pointerUpCallBack)
            pointerUpCallBack(&row.item, static_cast<PushedButtonType>(button), false);
    };
}

// If there are rows, one always stays selected, even when it is tapped again.
void LegacyUIJobWeaponItemList::OnSelected(const UIJobWeaponRow* row, bool isTapped) {
    // A null row means that the selection was cleared, so the last selected index is selected
    // again.
    if (!row)
        return Select(_lastSelectedIndex);
    _lastSelectedIndex = GetSelectedIndex();
    if (pointerUpCallBack)
        pointerUpCallBack(&row->item, PushedButtonType::Base, !isTapped);
}

void LegacyUIJobWeaponItemList::UpdateList(const UIJobWeaponDataList& weapons) {
    const Message& messages = _context.messageResource->jobWeaponMessage;
    const MasterDatas& masters = *_context.masterDatas;
    const UIJobWeaponItemData* const selected = GetSelectedItem();
    // Copied before SetRows, because the selected item lives in the rows that are about to be
    // replaced.
    const std::int32_t selectedJobId = selected ? selected->jobId : 0;
    const WeaponListTexts texts = GetWeaponListTexts(_type);
    std::vector<UIJobWeaponRow> rows;
    for (UIJobWeaponItemData& weapon : weapons.GetJobWeaponDataList(_type)) {
        // Both lookups come before push_back, whose first initializer moves the weapon away.
        const JobData* const job = masters.masterJobData->GetById(weapon.jobId);
        const RarityBaseData* const rarity = masters.masterRarityBaseData->GetById(weapon.masterData->rareRank);
        rows.push_back(
            {.item = std::move(weapon),
             .explanation = TextUtil::Replace(
                 messages.GetMessage(JobWeaponMsgNo::JOBWEAPON_MENU_WEAPON_ITEM_EXPLANATION), job ? job->jobName : ""),
             .buttonText = messages.GetMessage(texts.button),
             .levelText = _context.messageResource->jobChangeMenuMessage.GetMessage(
                 JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_BUTTON_LV),
             .levelMax = rarity ? rarity->maxBuildLevel : 0,
             .hasHelp = _type != JobWeaponListType::ReSelection});
    }
    SetRows(std::move(rows));
    ShowEmptyText(messages.GetMessage(texts.empty), *_context.uiCreator);
    GetWindow().SetCount(std::to_string(GetRowCount()));
    // The old index refers to the former rows and must not be restored on the new ones.
    _lastSelectedIndex = -1;
    // With no row to select, the callback receives null so that its owner can clear what it shows.
    // The return keeps Select from being called with an index that does not exist.
    if (GetRowCount() == 0) {
        if (pointerUpCallBack)
            pointerUpCallBack(nullptr, PushedButtonType::Base, true);
        return;
    }
    // A negative result means that the job was not found. With jobs 3, 5 and 8 and job 5 selected,
    // the index is 1. If job 5 is gone, std::max turns the negative result into 0, which selects
    // job 3.
    const std::int32_t index =
        std::max(FindRow([&](const UIJobWeaponRow& row) { return row.item.jobId == selectedJobId; }), 0);
    Select(index);
    SetListViewSelectCursorByIndex(index);
}

// The pointer leads into the row data, so do not keep it across UpdateList.
const UIJobWeaponItemData* LegacyUIJobWeaponItemList::GetSelectedItem() {
    const std::int32_t index = GetSelectedIndex();
    return index >= 0 ? &GetRow(index).item : nullptr;
}

void LegacyUIJobWeaponItemList::Update() {
    LegacyUIListWindow::Update();
    // All cells load their icons through the one manager owned by this list.
    ForEachCell([this](LegacyUIJobWeaponItem& cell) { cell.UpdateJobIcon(_uiResourceManager); });
}

} // namespace game
