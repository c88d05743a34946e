/*
 * Fills a list window with a character's skills according to a stored query of type, sorting and
 * filter. Both UpdateList and RefreshList rebuild the rows through ShowSkills; RefreshList also
 * carries the selection and scroll position over. UpdateDeck leaves the rows in place and changes
 * only their deck marks. Update has to run once per frame, because the cells load their icons
 * there.
 */
#include "menus/skill/LegacyUIHaveSkillList.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/SkillMenuMsgNo.h"
#include "data/master/skill/SkillData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"

namespace game {

LegacyUIHaveSkillList::LegacyUIHaveSkillList(UICanvas& uiCanvas, const FieldMessageResource& message,
                                             const MasterDatas& masterDatas, const Inventory& inventory,
                                             const LegacyUICreator& uiCreator)
    : LegacyUIListWindow(uiCanvas, uiCreator, message),
      _message(message),
      _masterDatas(masterDatas),
      _inventory(inventory),
      _uiCreator(uiCreator) {
    LegacyUIMenuWindow& frame = GetWindow();
    frame.SetTitle(message.skillMenuMessage.GetMessage(SkillMenuMsgNo::SKILL_MENU_MSG_HAVE_LIST_TITLE));
    frame.CreateButtons(ButtonMax);
    // The buttons are 152 wide and start 160 apart, which leaves a gap of 8.
    for (const auto& [button, text, x] : {std::tuple{Filter, FieldMsgNo::FIELD_MSG_FILTER_BUTTON, 0.f},
                                          std::tuple{Sort, FieldMsgNo::FIELD_MSG_SORT_BUTTON, 160.f}}) {
        frame.SetButton(button, LegacyUIMenuWindow::ButtonType::Normal, message.fieldMessage.GetMessage(text));
        frame.SetButtonSize(button, 152);
        frame.SetButtonPosition(button, x);
    }
}

void LegacyUIHaveSkillList::ShowSkills(const CharacterStatus& status) {
    // This applies the whole query, so a sort type or filter set earlier also takes effect when
    // RefreshList comes first. The count below is read after it to match the new rows.
    SetRows(CreateSkillList(status, _query, _masterDatas, _inventory));
    ShowEmptyText(_message.skillMenuMessage.GetMessage(SkillMenuMsgNo::SKILL_MENU_MSG_HAVE_LIST_EMPTY), _uiCreator);
    GetWindow().SetCount(std::to_string(GetRowCount()));
}

void LegacyUIHaveSkillList::UpdateList(SkillListType type, const CharacterStatus& status) {
    _query.type = type;
    ShowSkills(status);
}

void LegacyUIHaveSkillList::RefreshList(const CharacterStatus& status) {
    // Take the ID before the rebuild, because the pointer leads to a row that ShowSkills replaces.
    // An index wouldn't do either, as the skill may move.
    const UISkillListData* const selected = GetSelectedSkill();
    const std::int32_t skillId = selected ? selected->masterData->id : 0;
    ShowSkills(status);
    SetPrevScrollPosition();
    SetListViewRefreshSelectCursor();
    SelectSkill(skillId);
}

void LegacyUIHaveSkillList::UpdateDeck(const StatusSkill& skills) {
    for (std::int32_t i = 0; i < GetRowCount(); ++i)
        UpdateDeckMarks(GetRow(i), skills, _query.type);
    // The loop changes only the row data; the visible cells need this to show it.
    RefreshRows();
}

void LegacyUIHaveSkillList::SelectSkill(std::int32_t skillId) {
    Select(FindRow([=](const UISkillListData& row) { return row.masterData->id == skillId; }));
}

void LegacyUIHaveSkillList::ShowSkill(std::int32_t skillId) {
    SelectSkill(skillId);
    // The index is negative if the skill isn't listed, for example because the filter hides it.
    // There is nothing to scroll to then.
    if (GetSelectedIndex() < 0)
        return;
    ScrollTo(GetSelectedIndex());
    if (HasListViewSelectCursor())
        SetListViewSelectCursorByIndex(GetSelectedIndex());
}

void LegacyUIHaveSkillList::Update() {
    LegacyUIListWindow::Update();
    ForEachCell([this](LegacyUIHaveSkillListButton& cell) { cell.UpdateIcon(_uiResourceManager); });
}

} // namespace game
