/*
 * Keeps the list of saved sets and the screen that shows it, for equipment or for looks depending
 * on _kind. Open() requests the summaries, AddPage() collects them in _rows, and ShowList() hands
 * them to the window; Update() then passes input to whichever panel is in front. A change goes
 * through a question to the player, a request and Wait(), and its callback alters _rows only after
 * the server has answered with success. A row's index in _rows is the position sent to the server,
 * so both lists must stay in the same order.
 */
#include "menus/template/StatusMenuTemplate.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "core/text/CharCode.h"
#include "core/text/NgWord.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/rune/MasterRuneData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/player/SaveData.h"
#include "data/player/item/UniqueItemData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuMain.h"
#include "menus/status/StatusMenuUI.h"
#include "menus/template/LegacyUIEquipTemplateDetailItemList.h"
#include "menus/template/UIAvatarTemplatePreview.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/EquipTemplateMessages.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/input/UIInputTextArea.h"
#include "ui/panel/popup/UIPopupWindow.h"

namespace game {
namespace {

using SetNo = StatusMenuMsgNo;

EquipTemplateType GetTemplateType(UIDividedEquipTemplateMenu::Kind kind) {
    return kind == UIDividedEquipTemplateMenu::Kind::Equip ? EquipTemplateType::MainSub : EquipTemplateType::Avatar;
}
// Compares ids, so a character other than the player's own counts as Partner.
EquipTemplateSaveSource GetSaveSource(const StatusMenuContext& context) {
    return context.GetCharacterData().id == context.fieldContext.saveData->GetPlayer().id
               ? EquipTemplateSaveSource::Player
               : EquipTemplateSaveSource::Partner;
}

std::int32_t GetWeaponWord(ItemCategory category) {
    switch (category) {
        case ItemCategory::Blade:
            return SetNo::PASSIVE_MENU_ITEM_CATEGORY_BLADE;
        case ItemCategory::DualWeapon:
            return SetNo::PASSIVE_MENU_ITEM_CATEGORY_DUAL_WEAPON;
        case ItemCategory::Hands:
            return SetNo::PASSIVE_MENU_ITEM_CATEGORY_HANDS;
        case ItemCategory::Shield:
            return SetNo::PASSIVE_MENU_ITEM_CATEGORY_SHIELD;
        default: // the messages of the remaining categories are in the order of ItemCategory
            // Counts on from the Sword message, so the category two places after Sword gives that
            // message number plus 2. Outside the range the result is 0, which GetNewName() turns
            // into an empty text.
            return category >= ItemCategory::Sword && category <= ItemCategory::BareHands
                       ? SetNo::PASSIVE_MENU_ITEM_CATEGORY_SWORD + static_cast<std::int32_t>(category) -
                             static_cast<std::int32_t>(ItemCategory::Sword)
                       : 0;
    }
}

std::int32_t GetElementWord(ElementalType element) {
    switch (element) {
        case ElementalType::Fire:
            return FieldMsgNo::FIELD_MSG_ITEM_ELEMENTAL_FIRE;
        case ElementalType::Water:
            return FieldMsgNo::FIELD_MSG_ITEM_ELEMENTAL_WATER;
        case ElementalType::Earth:
            return FieldMsgNo::FIELD_MSG_ITEM_ELEMENTAL_EARTH;
        case ElementalType::Wind:
            return FieldMsgNo::FIELD_MSG_ITEM_ELEMENTAL_WIND;
        default:
            return FieldMsgNo::FIELD_MSG_ITEM_ELEMENTAL_NONE;
    }
}

} // namespace

StatusMenuTemplate::StatusMenuTemplate(StatusMenuMain& menu, Kind kind)
    : _menuMain(menu), _menuContext(menu.GetContext()), _menuUi(menu.GetUI()), _kind(kind) {}
StatusMenuTemplate::~StatusMenuTemplate() = default;

// Creates the window on the first call and returns the one kept in _menuUi after that, so callers
// need no null test. Each kind has its own window and canvas.
UIDividedEquipTemplateMenu& StatusMenuTemplate::GetWindow() const {
    const bool isEquip = _kind == Kind::Equip;
    auto& window = isEquip ? _menuUi.uiEquipTemplateMenu : _menuUi.uiAvatarTemplateMenu;
    if (!window) {
        UICanvas& canvas = UICanvasManager::getCanvas(isEquip ? UICanvasList::UICANVAS_HALFFULLSCREEN_MENU
                                                              : UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE);
        window = std::make_unique<UIDividedEquipTemplateMenu>(_kind, canvas, *_menuContext.fieldContext.messageResource,
                                                              *_menuContext.fieldContext.uiCreator);
        _menuUi.LocateObjects();
    }
    return *window;
}

void StatusMenuTemplate::Open() {
    _isOpen = true;
    UIDividedEquipTemplateMenu& window = GetWindow();
    window.addTemplateCallBack = [this] { Add(); };
    window.equipTemplateCallBack = [this](const Row& row) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        // Looks are put on straight from the list after a question, while an equipment set is
        // fetched and shown in detail first.
        if (_kind == Kind::Avatar)
            return AskToWear(row);
        Fetch(row.allIndex, [this] { ShowDetail(); });
    };
    if (_kind == Kind::Avatar)
        window.previewTemplateCallBack = [this](const Row& row) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            Fetch(row.allIndex, [this] { ShowPreview(); });
        };
    // Once loaded, the rows are kept up to date by the reply callbacks, so opening again needs no
    // request.
    if (_isReady)
        return ShowList();
    _rows.clear();
    _menuContext.fieldContext.sendBuffer->SendEquipTemplateList(GetTemplateType(_kind));
    // One page is expected for looks, and AddPage() counts it down to 0. The 0 for equipment is
    // replaced when the page number arrives.
    _pageCount = _kind == Kind::Avatar ? 1 : 0; // for equipment sets, the server first sends the number of pages
    _menuMain.StartWaiting();
}

// The rows and _isReady stay as they are, so the next Open() can show the list at once.
void StatusMenuTemplate::Close() {
    _isOpen = false;
    GetWindow().StartCloseAnimation();
    if (_menuUi.uiEquipTemplateDetail && _menuUi.uiEquipTemplateDetail->IsActive())
        _menuUi.uiEquipTemplateDetail->StartCloseAnimation();
    // Has to go, because Update() serves a preview before anything else and would not get to the
    // list.
    _menuUi.uiAvatarTemplatePreview.reset();
}

void StatusMenuTemplate::Update() {
    // The panels are tried in order of precedence: preview, detail, list. The first one that is
    // there takes the whole call, so input reaches one panel only.
    if (UIAvatarTemplatePreview* const preview = _menuUi.uiAvatarTemplatePreview.get()) {
        preview->Update();
        return;
    }
    if (LegacyUIEquipTemplateDetailItemList* const detail = _menuUi.uiEquipTemplateDetail.get();
        detail && detail->IsActive()) {
        detail->Update();
        if (detail->GetPushedFlagCloseButton()) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
            // _position is the set the detail shows, so the list comes back with that row
            // selected.
            ShowList(_position);
        } else if (detail->GetPushedFlagEquipButton()) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            AskToWear(_rows[static_cast<std::size_t>(_position)]);
        }
        return;
    }
    UIDividedEquipTemplateMenu& window = GetWindow();
    const UIDividedEquipTemplateMenu::ToolButton button = window.GetPushedToolButton();
    // The row is copied, because the pointer leads to the window's own data, which may be replaced
    // while the tool works. A tool button pushed without a selected row is ignored.
    if (const Row* const row = window.GetSelectedData(); row && button != UIDividedEquipTemplateMenu::ToolButton::None)
        return UseTool(button, Row(*row));
    // Returns before Update(), so a window that has begun to close isn't updated in the same call.
    if (window.GetPushedFlagCloseButton()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        return Close();
    }
    window.Update();
}

void StatusMenuTemplate::OnChangedPossessions() {
    // Only an open detail panel needs this; it is filled again from the same _template, without a
    // new request.
    if (_menuUi.uiEquipTemplateDetail && _menuUi.uiEquipTemplateDetail->IsActive())
        _menuUi.uiEquipTemplateDetail->UpdateItemList(*_template);
}

// Server communication

void StatusMenuTemplate::Wait(Reply reply) {
    // There is room for one callback, so a second Wait() replaces the first.
    // OnRecvEquipTemplateEvent() calls it on success, drops it on failure, and ends the waiting in
    // both cases.
    _reply = std::move(reply);
    _menuMain.StartWaiting();
}

void StatusMenuTemplate::OnRecvEvent(const EventPacketBase& event) {
    Receive<&StatusMenuTemplate::OnRecvEquipTemplateEvent>(event);
}

void StatusMenuTemplate::OnRecvEquipTemplateEvent(const EquipTemplateEvent& event) {
    using Code = EquipTemplateOperationCode;
    if (event.TemplateType && event.TemplateType->value != static_cast<std::uint8_t>(GetTemplateType(_kind)))
        return; // a response about the other type of template, whose screen the player has left
    // A failure drops the callback, so _rows keeps its contents. If putting on a set failed, a
    // message is shown and the screen stays open; after other failures it closes.
    if (event.Result != EquipTemplateResult::Success) {
        _reply = nullptr;
        _menuMain.EndWaiting();
        if (event.Operation != Code::ApplyTemplate)
            return Close();
        return ShowMessage(SetNo::EQUIP_TEMPLATE_CONFIRM_FAILURE_APPLY_TITLE,
                           _menuContext.GetText(SetNo::EQUIP_TEMPLATE_CONFIRM_FAILURE_APPLY_MESSAGE));
    }
    // Pages bypass _reply, since loading the list can take several answers and Open() sets no
    // callback.
    if (event.Operation == Code::GetTemplateSummaryListPageNum || event.Operation == Code::GetTemplateSummaryList)
        return AddPage(event);
    // _reply is emptied and the waiting ended before the call, so a callback that calls Wait()
    // again keeps its new entry. An answer that nobody waits for is ignored.
    if (const Reply reply = std::exchange(_reply, nullptr)) {
        _menuMain.EndWaiting();
        reply(event);
    }
}

void StatusMenuTemplate::AddPage(const EquipTemplateEvent& event) {
    // Pages that come after the list is complete would add rows twice, so they are dropped.
    if (_isReady)
        return;
    if (event.Operation == EquipTemplateOperationCode::GetTemplateSummaryListPageNum) {
        _rows.clear();
        // With 0 pages the method runs on to the end and shows the empty list at once.
        _pageCount = event.PageNum ? event.PageNum->value : 0;
        _capacity = event.TemplateCpacity;
    } else {
        // _pageCount holds the pages still to come: for 3 pages it goes 3, 2, 1, 0, and the list
        // is shown with the last one.
        --_pageCount;
        // Looks get no page number first, so their capacity is read from the page itself.
        if (_kind == Kind::Avatar)
            _capacity = event.TemplateCpacity;
        // The lists run in parallel by index, but jobIds and skillDecks may be shorter than
        // Summaries; a row without an entry there keeps its defaults.
        for (std::size_t i = 0; i < event.Summaries.size(); ++i) {
            Row& row = _rows.emplace_back();
            row.name = event.Summaries[i];
            if (_kind == Kind::Equip && i < event.jobIds.size())
                row.jobId = event.jobIds[i];
            if (i < event.skillDecks.size())
                row.skillIds = event.skillDecks[i].skillIds;
        }
    }
    if (_pageCount > 0)
        return;
    _isReady = true;
    _menuMain.EndWaiting();
    ShowList();
}

void StatusMenuTemplate::ShowMessage(std::int32_t title, const std::string& text, std::function<void()> read) {
    const Message& common = _menuContext.fieldContext.messageResource->commonMessage;
    const auto popup = UIPopupWindow::createNewPopupWindowWithOK(_menuContext.GetText(title), text,
                                                                 common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK));
    // Returns true while there is no answer yet and false once the popup is done. read may be
    // empty; Rename() uses it to open its own popup again after the message.
    _menuMain.ShowPopup(popup, [popup, read = std::move(read)] {
        if (popup->getResult() == UIPopupWindow::NONE)
            return true;
        if (read)
            read();
        return false;
    });
}

// Showing the list

void StatusMenuTemplate::ShowList(std::int32_t selected) {
    if (_menuUi.uiEquipTemplateDetail && _menuUi.uiEquipTemplateDetail->IsActive())
        _menuUi.uiEquipTemplateDetail->StartCloseAnimation();
    // Done at each showing, because adding, moving and deleting shift the positions, and the tools
    // send allIndex to the server. The job state is worked out anew as well, since it depends on
    // the character.
    for (std::size_t i = 0; i < _rows.size(); ++i) {
        _rows[i].allIndex = static_cast<std::int32_t>(i);
        _rows[i].jobChangeState = EquipTemplateCheck::GetJobChangeState(_menuContext, _rows[i].jobId);
    }
    // The free row goes into a copy, as _rows must hold saved sets only: its size is the position
    // of the next new one. With 3 sets and a capacity of 10, a row with allIndex 3 is added as
    // free; with 10 sets there is none.
    std::vector<Row> rows = _rows;
    if (static_cast<std::int32_t>(rows.size()) < _capacity) {
        Row& free = rows.emplace_back();
        free.allIndex = static_cast<std::int32_t>(_rows.size());
        free.used = false;
    }
    UIDividedEquipTemplateMenu& window = GetWindow();
    window.UpdateItemList(rows, _capacity);
    // The window selects within one page, so the index is reduced to its place there:
    // TemplateViewLimit + 2 becomes 2. A negative value leaves the selection alone.
    if (selected >= 0)
        window.SelectItemByIndex(selected % UIDividedEquipTemplateMenu::TemplateViewLimit);
    if (!window.IsActive())
        window.StartOpenAnimation();
}

void StatusMenuTemplate::UseTool(UIDividedEquipTemplateMenu::ToolButton button, const Row& row) {
    using Tool = UIDividedEquipTemplateMenu::ToolButton;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    switch (button) {
        case Tool::Update:
            return Overwrite(row);
        case Tool::Rename:
            // The starting text is passed apart from the row, because a refused entry is offered
            // again while the row still has the old name.
            return Rename(row, row.name);
        case Tool::Move:
            return Move(row);
        case Tool::Delete:
            return Delete(row);
        case Tool::None:
            return;
    }
}

std::string StatusMenuTemplate::ListSkills(const std::vector<std::int32_t>& skillIds) const {
    std::string text;
    // An id without master data is skipped and leaves no blank line, as the break is added only
    // before a further name.
    for (const std::int32_t id : skillIds)
        if (const SkillData* const skill = _menuContext.fieldContext.masterDatas->masterSkillData->GetById(id))
            text.append(text.empty() ? "" : "\n")
                .append(TextUtil::Replace(_menuContext.GetText(SetNo::EQUIP_TEMPLATE_DETAIL_SKILL_DETAIL_DOT),
                                          skill->name));
    return text;
}

std::string StatusMenuTemplate::GetSummary() const {
    // Describes what the character has now and not what a row holds, since a save request carries
    // no contents of its own, only the position, the name and the two types.
    const CharacterStatus& status = _menuContext.GetStatus();
    const SkillDeck* const deck = status.statusSkill.GetCurrentSkillDeck();
    const std::string skills = deck ? ListSkills(deck->skillIds) : "";
    const MasterDatas& masterDatas = *_menuContext.fieldContext.masterDatas;
    // A partner is described by its rune, the player by the job. A missing rune is shown with the
    // word for none, a missing job as nothing.
    if (GetSaveSource(_menuContext) == EquipTemplateSaveSource::Partner) {
        const RuneData* const rune = masterDatas.masterRuneData->GetById(status.runePassive.runeMasterId);
        return TextUtil::Replace(_menuContext.GetText(SetNo::EQUIP_TEMPLATE_DETAIL_PARTNER_MESSAGE),
                                 rune ? rune->name : _menuContext.GetText(SetNo::TROPHY_TITLE_NONE), skills);
    }
    const JobData* const job = masterDatas.masterJobData->GetById(status.growth.jobId);
    return TextUtil::Replace(_menuContext.GetText(SetNo::EQUIP_TEMPLATE_DETAIL_PLAYER_MESSAGE), job ? job->jobName : "",
                             skills);
}

std::string StatusMenuTemplate::GetNewName() const {
    // Looks are just numbered: with 4 sets saved, the next one gets the number 5.
    if (_kind == Kind::Avatar)
        return TextUtil::Replace(_menuContext.GetText(SetNo::EQUIP_TEMPLATE_POPUP_NEW_NAME),
                                 std::to_string(_rows.size() + 1));
    const auto item = _menuContext.FindItem(_menuContext.GetStatus().equipData.GetItemUniqueId(EquipsIndex::MainWeapon),
                                            EquipsIndex::MainWeapon);
    const ItemData* const weapon = _menuContext.GetItemData(item.get());
    // Without a main weapon the set is named after Hands and the element None, so the name is
    // still complete.
    const std::int32_t word = weapon ? GetWeaponWord(weapon->itemCategory) : SetNo::PASSIVE_MENU_ITEM_CATEGORY_HANDS;
    const std::int32_t element = GetElementWord(weapon ? weapon->elementalType : ElementalType::None);
    return TextUtil::Replace(_menuContext.GetText(SetNo::EQUIP_TEMPLATE_NEW_SET_NAME),
                             word == 0 ? "" : _menuContext.GetText(word),
                             _menuContext.fieldContext.messageResource->fieldMessage.GetMessage(element));
}

void StatusMenuTemplate::Save(std::int32_t position, const std::string& name) {
    _menuContext.fieldContext.sendBuffer->SendSaveEquipTemplate(position, name, GetSaveSource(_menuContext),
                                                                GetTemplateType(_kind));
    Wait([this, position, name](const EquipTemplateEvent& event) {
        // Has to be worked out before emplace_back() changes the size. Position 4 in a list of 4
        // is a new set, while 0 to 3 overwrite one.
        const bool isNew = position == static_cast<std::int32_t>(_rows.size());
        Row& row = isNew ? _rows.emplace_back() : _rows[static_cast<std::size_t>(position)];
        row.name = name;
        // Job and skills come from the set in the answer, so the row shows what the server holds;
        // without one they stay as they were.
        if (event.Template && _kind == Kind::Equip) {
            row.jobId = event.Template->JobId ? event.Template->JobId->Value : 0;
            row.skillIds = event.Template->SkillDeck.value_or(std::vector<std::int32_t>());
        }
        ShowList(isNew ? -1 : position);
        ShowMessage(ChooseText(SetNo::EQUIP_TEMPLATE_POPUP_TEMPLATE_TITLE, SetNo::AVATAR_TEMPLATE_POPUP_TEMPLATE_TITLE),
                    _menuContext.GetText(isNew ? ChooseText(SetNo::EQUIP_TEMPLATE_POPUP_TEMPLATE_MSG_ADD,
                                                            SetNo::AVATAR_TEMPLATE_POPUP_TEMPLATE_MSG_ADD)
                                               : ChooseText(SetNo::EQUIP_TEMPLATE_POPUP_TEMPLATE_MSG_OVERWRITE,
                                                            SetNo::AVATAR_TEMPLATE_POPUP_TEMPLATE_MSG_UPDATE)));
    });
}

void StatusMenuTemplate::Add() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const std::string text =
        TextUtil::Replace(_menuContext.GetText(ChooseText(SetNo::EQUIP_TEMPLATE_CONFIRM_ADD_EQUIP_TEMPLATE_MESSAGE,
                                                          SetNo::AVATAR_TEMPLATE_CONFIRM_ADD_AVATAR_TEMPLATE_MESSAGE)),
                          GetSummary());
    _menuMain.ShowConfirm(_menuContext.GetText(SetNo::EQUIP_TEMPLATE_CONFIRM_ADD_EQUIP_TEMPLATE_TITLE), text,
                          [this](bool yes) {
                              // Position and name are worked out when the player says yes. The
                              // size of _rows is one past the last set, which Save() takes as a
                              // new one.
                              if (yes)
                                  Save(static_cast<std::int32_t>(_rows.size()), GetNewName());
                          });
}

void StatusMenuTemplate::Overwrite(const Row& row) {
    const std::string text = TextUtil::Replace(
        _menuContext.GetText(ChooseText(SetNo::EQUIP_TEMPLATE_CONFIRM_OVERWRITE_EQUIP_TEMPLATE_MESSAGE,
                                        SetNo::AVATAR_TEMPLATE_CONFIRM_OVERWRITE_AVATAR_TEMPLATE_MESSAGE)),
        std::to_string(row.allIndex + 1), row.name, GetSummary());
    // Keeps the row's name and position and replaces only the contents. The row is copied into the
    // callback, as the reference may not last until the answer.
    _menuMain.ShowConfirm(_menuContext.GetText(SetNo::EQUIP_TEMPLATE_CONFIRM_OVERWRITE_EQUIP_TEMPLATE_TITLE), text,
                          [this, row](bool yes) {
                              if (yes)
                                  Save(row.allIndex, row.name);
                          });
}

void StatusMenuTemplate::Rename(const Row& row, const std::string& name) {
    const Message& common = _menuContext.fieldContext.messageResource->commonMessage;
    const auto popup = UIPopupWindow::createNewPopupWindowWithForInputText(
        _menuContext.GetText(
            ChooseText(SetNo::EQUIP_TEMPLATE_POPUP_RENAME_TITLE, SetNo::AVATAR_TEMPLATE_POPUP_RENAME_TITLE)),
        _menuContext.GetText(
            ChooseText(SetNo::EQUIP_TEMPLATE_POPUP_RENAME_MSG, SetNo::AVATAR_TEMPLATE_POPUP_RENAME_MSG)),
        common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL), common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_ENTER),
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_CENTERMESSAGE));
    popup->getUIInputText().setEditLength(NameLengthMax);
    // Waits as long as there is no answer; one other than YES ends the popup without a request.
    _menuMain.ShowPopup(popup, [this, popup, row] {
        const std::int32_t answer = popup->getInputTextResult();
        if (answer == UIPopupWindow::NONE)
            return true;
        if (answer != UIPopupWindow::YES)
            return false;
        // Trimmed before the check, so that the text checked, confirmed and sent is the same.
        const std::string entered = CharCode::TrimEnd(popup->getUIInputText().getInputedText());
        // A refused name leads to a message and then back to Rename() with the entered text, while
        // row keeps the old name for the later question.
        if (!NgWord::CheckNgWord(entered)) {
            ShowMessage(SetNo::EQUIP_TEMPLATE_BUTTON_RENAME,
                        _menuContext.fieldContext.messageResource->commonMessage.GetMessage(
                            CommonMsgNo::COMMON_MSG_ALERT_NG_WORD),
                        [this, row, entered] { Rename(row, entered); });
            return false;
        }
        _menuMain.ShowConfirm(_menuContext.GetText(SetNo::EQUIP_TEMPLATE_CONFIRM_UPDATE_NAME_TITLE),
                              TextUtil::Replace(_menuContext.GetText(SetNo::EQUIP_TEMPLATE_CONFIRM_UPDATE_NAME_MESSAGE),
                                                row.name, entered),
                              [this, row, entered](bool yes) {
                                  if (!yes)
                                      return;
                                  _menuContext.fieldContext.sendBuffer->SendRenameEquipTemplate(row.allIndex, entered,
                                                                                                GetTemplateType(_kind));
                                  Wait([this, row, entered](const EquipTemplateEvent&) {
                                      _rows[static_cast<std::size_t>(row.allIndex)].name = entered;
                                      ShowList(row.allIndex);
                                  });
                              });
        return false;
    });
    // On a retry this is the refused text, otherwise the current name.
    popup->getUIInputText().setText(name);
    popup->getUIInputText().setInputedText2(name);
    popup->getUIInputText().SetSuspendInput(true);
}

void StatusMenuTemplate::Move(const Row& row) {
    const Message& common = _menuContext.fieldContext.messageResource->commonMessage;
    const auto popup =
        UIPopupWindow::createNewPopupWindowForInputNumber(_menuContext.GetText(SetNo::EQUIP_TEMPLATE_POPUP_MOVE_TITLE),
                                                          _menuContext.GetText(SetNo::EQUIP_TEMPLATE_POPUP_MOVE_MSG),
                                                          common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL),
                                                          common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_ENTER));
    _menuMain.ShowPopup(popup, [this, popup, row] {
        const std::int32_t answer = popup->getInputNumberResult();
        if (answer == UIPopupWindow::NONE)
            return true;
        if (answer != UIPopupWindow::YES)
            return false;
        // The player counts from 1, the rows and the request from 0: an entry of 3 becomes 2.
        const std::int32_t place = popup->getInputedNumber() - 1;
        _menuMain.ShowConfirm(
            _menuContext.GetText(SetNo::EQUIP_TEMPLATE_CONFIRM_UPDATE_POSITION_TITLE),
            TextUtil::Replace(_menuContext.GetText(SetNo::EQUIP_TEMPLATE_CONFIRM_UPDATE_POSITION_MESSAGE),
                              std::to_string(row.allIndex + 1), std::to_string(place + 1)),
            [this, row, place](bool yes) {
                if (!yes)
                    return;
                _menuContext.fieldContext.sendBuffer->SendMoveEquipTemplate(row.allIndex, place,
                                                                            GetTemplateType(_kind));
                Wait([this, row, place](const EquipTemplateEvent&) {
                    // Removing first closes the gap, so place is the final index in either
                    // direction. Moving index 0 of A B C D to 2 gives B C D and then B C A D. The
                    // captured copy is inserted, as the original is gone by then, and ShowList()
                    // renumbers the rows.
                    _rows.erase(_rows.begin() + row.allIndex);
                    _rows.insert(_rows.begin() + place, row);
                    ShowList();
                });
            });
        return false;
    });
    // Keeps place inside the list. The highest entry gives size - 1, which after the erase is the
    // end, still a valid place to insert.
    popup->setInputedNumberLimit(1, static_cast<std::int32_t>(_rows.size()));
    popup->setInputedNumber(1);
}

void StatusMenuTemplate::Delete(const Row& row) {
    _menuMain.ShowConfirm(_menuContext.GetText(SetNo::EQUIP_TEMPLATE_CONFIRM_DELETE_TITLE),
                          TextUtil::Replace(_menuContext.GetText(SetNo::EQUIP_TEMPLATE_CONFIRM_DELETE_MESSAGE),
                                            std::to_string(row.allIndex + 1), row.name),
                          [this, row](bool yes) {
                              if (!yes)
                                  return;
                              _menuContext.fieldContext.sendBuffer->SendDeleteEquipTemplate(row.allIndex,
                                                                                            GetTemplateType(_kind));
                              Wait([this, row](const EquipTemplateEvent&) {
                                  // The rows behind move up by one and get new numbers in
                                  // ShowList(), which also offers a free row again if the list was
                                  // full.
                                  _rows.erase(_rows.begin() + row.allIndex);
                                  ShowList();
                              });
                          });
}

} // namespace game
