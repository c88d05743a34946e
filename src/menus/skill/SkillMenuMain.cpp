/*
 * Builds the skill menu's widgets, switches between its pages and turns presses into deck edits,
 * help, sorting, filtering or level-ups. SelectMenu is the centre: it sends the deck of the page
 * being left, closes what the new page doesn't use, picks the character and fills the lists.
 * UpdateMenu then polls the buttons and compares GetShown with _shown, to refresh the skill list
 * when the underlying data changed. Deck edits go into the character's local status first and
 * reach the server through SendSkillDeck. The job page may have to ask the server first, and then
 * opens from the answer.
 */
#include "menus/skill/SkillMenuMain.h"

#include "app/GlobalData.h"
#include "core/asset/IResource.h"
#include "core/const/ConfigTypes.h"
#include "core/const/GameConstant.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/SkillMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/skill/SkillData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "engine/scene/Template.h"
#include "field/FieldContext.h"
#include "field/FieldResource.h"
#include "menus/item/help/ItemHelpState.h"
#include "menus/job/LegacyUIJobInformation.h"
#include "menus/job/LegacyUIJobList.h"
#include "menus/skill/LegacyUIHaveSkillList.h"
#include "menus/skill/LegacyUISkillDeckList.h"
#include "menus/skill/LegacyUISkillInformation.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "platform/effect/IEffect.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterJob.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIScreen.h"
#include "ui/panel/wrap/UIWrapEffect.h"
#include "ui/widgets/window/LegacyUIFullScreenMenuBG.h"

namespace game {
namespace {

UICanvas& GetSkillCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

// Serves the skill and job popups alike, as both take the same constructor arguments. They are
// placed on the popup canvas, not on the one that holds the lists.
template <class Popup>
std::unique_ptr<Popup> CreateSkillPopup(SortFilterTypeCategory category, const FieldContext& context) {
    return std::make_unique<Popup>(category, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
                                   *context.messageResource, *context.uiCreator);
}

// Accepts widgets that are null or already closed and skips them, so callers can pass the job
// widgets before these have been created.
template <class... Widgets>
void CloseOpenSkillWidgets(const Widgets&... widgets) {
    const auto close = [](const auto& widget) {
        if (widget && widget->IsOpen())
            widget->StartCloseAnimation();
    };
    (close(widgets), ...);
}

} // namespace

SkillMenuMain::SkillMenuMain() = default;
// Destroy is called here and not left to a base destructor, where virtual calls would no longer
// reach this class's overrides and the widgets would already be gone.
SkillMenuMain::~SkillMenuMain() { Destroy(); }

void SkillMenuMain::Start(const FieldContext& fieldContext) {
    Start(fieldContext, fieldContext.saveData->configData.GetInputControlType());
}

void SkillMenuMain::Start(const FieldContext& fieldContext, InputControlType control) {
    // Set before anything is built, because CreateWidgets passes it to the overlay and chooses the
    // first page by it.
    _isTouch = control == InputControlType::Touchscreen;
    // Side buttons are for touch. Keyboard and gamepad get the same entries as a list on the Root
    // page, see SelectMenu.
    if (_isTouch)
        AddButtons(MakeButtons(fieldContext));
    Open(fieldContext);
}

// Each tag is the number of a MenuType, which OnPushedButton casts back to select the page.
std::vector<SideMenuButtonData> SkillMenuMain::MakeButtons(const FieldContext& context) {
    std::vector<SideMenuButtonData> buttons;
    const auto add = [&](MenuType type, std::int32_t text) {
        buttons.push_back({.tag = static_cast<std::int32_t>(type),
                           .text = context.messageResource->skillMenuMessage.GetMessage(text)});
    };
    add(MenuType::EditPlayerDeck, SkillMenuMsgNo::SKILL_MENU_MSG_SIDE_MENU_EDIT_PLAYER_DECK);
    // The partner page needs a second party member, since SelectMenu takes its character from
    // GetPartner.
    if (context.saveData->GetPartyMemberCount() > 1)
        add(MenuType::EditPartnerDeck, SkillMenuMsgNo::SKILL_MENU_MSG_SIDE_MENU_EDIT_PARTNER_DECK);
    add(MenuType::SkillLevelUp, SkillMenuMsgNo::SKILL_MENU_MSG_SIDE_MENU_LEVELUP);
    add(MenuType::SkillComboList, SkillMenuMsgNo::SKILL_MENU_MSG_SIDE_MENU_COMBO_LIST_2);
    add(MenuType::JobSkillList, SkillMenuMsgNo::SKILL_MENU_MSG_SIDE_MENU_JOB_SKILL_2);
    return buttons;
}

void SkillMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    const LegacyUICreator& creator = *context.uiCreator;
    _uiFullScreenBG = std::make_unique<LegacyUIFullScreenMenuBG>(GetSkillCanvas(), creator);
    _uiHaveSkillList = std::make_unique<LegacyUIHaveSkillList>(
        GetSkillCanvas(), *context.messageResource, *context.masterDatas, context.userData->inventory, creator);
    // OnPointerUpSortButton stores the player's choice in the save data, so it is still in use
    // when the menu is created again.
    _uiHaveSkillList->SetSortType(context.saveData->haveSkillSortType);
    _uiHaveSkillList->onSelected = [this](const auto* row, bool isTapped) { OnSelectedSkill(row, isTapped); };
    _uiHaveSkillList->onButton = [this](const auto& row, std::int32_t button) {
        OnPointerUpHaveSkillListButton(row, button);
    };
    _uiSkillInfo = std::make_unique<LegacyUISkillInformation>(GetSkillCanvas(), *context.messageResource, creator);
    _uiSkillInfo->SetMaterialPointerUpCallBack([this](const UINpcShopMaterialItemData& material) {
        // Material slots can come without item data, and then there is no id to open help for.
        if (material.itemData)
            _overlay->TransitionItemHelp(material.itemData->id);
    });
    _uiSkillDeckList = std::make_unique<LegacyUISkillDeckList>(GetSkillCanvas(), *context.messageResource,
                                                               *context.masterDatas, creator);
    _uiSkillDeckList->pointerUpCallBack = [this](std::int32_t skillId) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        _uiHaveSkillList->ShowSkill(skillId);
    };
    // Without this resource _uiSuccessEffect stays null, which is why its other uses check it.
    if (const auto& resource = GlobalData::fieldResource->uiBuildGreatSuccessEffectResource) {
        _uiSuccessEffect = std::make_shared<UIWrapEffect>(GetSkillCanvas());
        _uiSuccessEffect->setPrefab(std::dynamic_pointer_cast<const engine::Template>(resource->GetResource()));
        UIGlobal::uiManager->instantiateAndAdd(_uiSuccessEffect);
        // Stays suspended until CelebrateSkillLevelUp resumes it.
        _uiSuccessEffect->setSuspendImmediately();
    }
    // UpdateDeckList and OnPointerUpChangeCurrentDeck test the same flag, so display and input
    // agree on whether decks can be switched.
    _changeDeckEnabled = !context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::EquipTemplateVer);
    _uiSkillDeckList->SetChangeDeckActive(_changeDeckEnabled);
    // The Root page returns from SelectMenu before a character is picked, so keyboard and gamepad
    // rely on this first value.
    _characterId = context.saveData->GetPlayer().id;
    _overlay.emplace(context, _isTouch);
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    InitInputControlTarget();
    // Has to come last: it uses the widgets, the character id and the overlay set up above.
    SelectMenu(_isTouch ? MenuType::EditPlayerDeck : MenuType::Root);
}

void SkillMenuMain::DestroyWidgets() {
    // The overlay goes first, because it was handed the sort and filter popups by reference, along
    // with callbacks that use the lists.
    _overlay.reset();
    if (_uiSuccessEffect)
        _uiSuccessEffect->setDestroyImmediately();
    // Widgets that were never opened are still null, and the void() branch passes over them.
    const auto destroy = [](const auto&... widgets) { ((widgets ? widgets->Destroy() : void()), ...); };
    destroy(_uiFullScreenBG, _uiHaveSkillList, _uiSkillInfo, _uiSkillDeckList, _uiJobList, _uiJobInfo,
            _uiSkillSortPopup, _uiSkillFilterPopup, _uiJobFilterPopup);
}

void SkillMenuMain::LocateObjects() {
    constexpr float deckBelowInfo = 144, iconAboveInfo = 132, iconFromMiddle = 100;
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    // The overlay is laid out first, as both lists need the bottom edge that it returns.
    const float bottom = _overlay->LocateObjects();
    _uiHaveSkillList->LocateObject(bottom);
    if (_uiJobList)
        _uiJobList->LocateObject(bottom);
    _uiSkillInfo->LocateObject();
    if (_uiJobInfo)
        _uiJobInfo->LocateObject();
    // The deck list and the effect are placed relative to the info panel, so its position is read
    // after the panel has been located. With info.y at 300, the deck list goes to 300 - 144 = 156.
    const engine::Vector2 info = _uiSkillInfo->GetPosition();
    _uiSkillDeckList->SetPosition(-coords.getRightX() - LegacyUISkillDeckList::ScrollAreaWidth / 2.f,
                                  info.y - deckBelowInfo);
    // The effect's vertical axis runs the opposite way to the panel's, hence the negated y. For a
    // width of 1280 and info at (-400, -200), it goes to x = 1280 - 500 = 780 and y = 200 - 132 =
    // 68.
    if (_uiSuccessEffect)
        _uiSuccessEffect->setPosition(coords.getWidth() + static_cast<std::int32_t>(info.x - iconFromMiddle),
                                      static_cast<std::int32_t>(-info.y - iconAboveInfo));
    _uiFullScreenBG->LocateObjects();
}

void SkillMenuMain::SetWidgetsEnabled(bool enabled) {
    const auto enable = [=](const auto&... widgets) { ((widgets ? widgets->SetEnableControl(enabled) : void()), ...); };
    enable(_uiHaveSkillList, _uiSkillInfo, _uiSkillDeckList, _uiJobList, _uiJobInfo);
    _overlay->SetWidgetsEnabled(enabled);
}

void SkillMenuMain::StartCloseAnimation() {
    // Sends the current deck of the character last shown, whichever page the menu is closed from.
    SendSkillDeck();
    _uiFullScreenBG->StartCloseAnimation();
    CloseOpenSkillWidgets(_uiHaveSkillList, _uiSkillInfo, _uiSkillDeckList, _uiJobList, _uiJobInfo);
    _overlay->Close();
}

// UpdateMenu reads no buttons or keys while this is true, so a press can't act on a list that is
// still opening or closing.
bool SkillMenuMain::IsAnimation() const {
    const auto isMoving = [](const auto&... widgets) { return ((widgets && widgets->IsAnimation()) || ...); };
    return SidePanelMenu::IsAnimation() ||
           isMoving(_uiHaveSkillList, _uiSkillDeckList, _uiSkillInfo, _uiJobList, _uiJobInfo);
}

void SkillMenuMain::UpdateClosing() { _uiFullScreenBG->UpdateAnimation(); }

const std::string& SkillMenuMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->skillMenuMessage.GetMessage(number);
}

CharacterStatus& SkillMenuMain::GetStatus() const {
    return *GetFieldContext().saveData->GetCharacterStatus(_characterId);
}

// The pointer reveals a status object that was replaced, and the revision a change inside the same
// object. Bag and gold are included because the level-up page depends on what the player owns.
SkillMenuMain::Shown SkillMenuMain::GetShown() const {
    const Inventory& inventory = GetFieldContext().userData->inventory;
    return {&GetStatus(), GetStatus().revision, inventory.bag.GetRevision(), inventory.gold.money};
}

void SkillMenuMain::OnRecvEvent(const EventPacketBase& event) {
    // Both handlers check for themselves that the menu is connecting and on their page.
    Receive<&SkillMenuMain::OnRecvJobListEvent, &SkillMenuMain::OnRecvInventoryUpdateEventForSkillLevelUp>(event);
}

// Page selection and updates

void SkillMenuMain::OnPushedButton(std::int32_t tag) {
    // A deck with too few skills keeps the player on the page and brings up the message. Root is
    // exempt, as no deck is edited there. Pressing the current page's button, or any button during
    // a connection, does nothing.
    if (_menuType != MenuType::Root && !CheckDeckCount())
        ShowDeckCountMessage();
    else if (const auto type = static_cast<MenuType>(tag); type != _menuType && !_overlay->IsConnecting())
        SelectMenu(type);
}

void SkillMenuMain::SelectMenu(MenuType menuType) {
    // Must run before _menuType and _characterId change, since IsEditing and SendSkillDeck still
    // have to refer to the page being left.
    if (IsEditing())
        SendSkillDeck();
    const MenuType before = std::exchange(_menuType, menuType);
    const SaveData& saveData = *GetFieldContext().saveData;
    SelectButton(static_cast<std::int32_t>(menuType));
    // Closed on each switch, because its content depends on the page. OnSelectedSkill opens it
    // again for the next selected row.
    CloseOpenSkillWidgets(_uiSkillInfo);
    // IsEditing now describes the new page, so the deck list stays open when switching between
    // player and partner.
    if (!IsEditing())
        CloseOpenSkillWidgets(_uiSkillDeckList);
    if (menuType != MenuType::JobSkillList)
        CloseOpenSkillWidgets(_uiJobList, _uiJobInfo);
    // Between the deck, level-up and combo pages the list stays open and OpenSkillList only
    // replaces its rows.
    if (menuType == MenuType::JobSkillList || menuType == MenuType::Root)
        CloseOpenSkillWidgets(_uiHaveSkillList);

    // Passes on the page just left. On first opening that is None, whose value 0 matches none of
    // the button tags.
    if (menuType == MenuType::Root)
        return OpenPageList(MakeButtons(GetFieldContext()), static_cast<std::int32_t>(before));
    // Returns without touching _characterId, as the job page reads the player's own data directly.
    if (menuType == MenuType::JobSkillList)
        return UpdateJobList();
    // The level-up and combo pages show the player too; only the partner's deck page shows the
    // partner.
    _characterId = (menuType == MenuType::EditPartnerDeck ? saveData.GetPartner() : saveData.GetPlayer()).id;
    if (IsEditing() && !_uiSkillDeckList->IsOpen())
        _uiSkillDeckList->StartOpenAnimation();
    OpenSkillList();
}

SkillListType SkillMenuMain::GetListType() const {
    return _menuType == MenuType::SkillLevelUp     ? SkillListType::SkillLevelUp
           : _menuType == MenuType::SkillComboList ? SkillListType::SkillComboList
                                                   : SkillListType::EditDeck;
}

void SkillMenuMain::OpenSkillList() {
    _uiHaveSkillList->UpdateList(GetListType(), GetStatus());
    // Recorded together with the list update, so that UpdateMenu doesn't see a difference and
    // refresh the same data again.
    _shown = GetShown();
    UpdateDeckList();
    if (!_uiHaveSkillList->IsOpen())
        _uiHaveSkillList->StartOpenAnimation();
    SelectDefault();
    // On touch SelectDefault does nothing, and a filter can leave no rows. The info panel would
    // then describe a skill that is not selected.
    if (!_uiHaveSkillList->GetSelectedSkill())
        CloseOpenSkillWidgets(_uiSkillInfo);
    UpdateInputButtonHint();
}

// Shows changes made by the server.
void SkillMenuMain::RefreshSkillList() {
    // Unlike OpenSkillList, this doesn't call SelectDefault, so a change from the server doesn't
    // send a keyboard user back to the first row.
    _uiHaveSkillList->RefreshList(GetStatus());
    _shown = GetShown();
    UpdateDeckList();
    UpdateInputButtonHint();
    if (!_uiHaveSkillList->GetSelectedSkill())
        CloseOpenSkillWidgets(_uiSkillInfo);
}

void SkillMenuMain::SelectDefault() {
    // With touch, rows are selected by tapping, so nothing is preselected.
    if (_isTouch)
        return;
    const auto select = [](auto& list) {
        list.SetListViewDefaultSelectCursorAndScroll();
        // An empty list has no row 0 to select.
        if (list.GetRowCount() > 0)
            list.Select(0);
    };
    if (_menuType == MenuType::JobSkillList)
        select(*_uiJobList);
    else
        select(*_uiHaveSkillList);
}

void SkillMenuMain::OnSelectedSkill(const UISkillListData* row, bool isTapped) {
    using InfoType = LegacyUISkillInformation::InfoType;
    if (isTapped)
        SoundManager::PlaySE(row ? SoundConstant::SE_UI_SCREEN_OK : SoundConstant::SE_UI_SCREEN_CANCEL);
    // Comes before the early return, because the hints also have to change when a selection is
    // cleared.
    UpdateInputButtonHint();
    if (!row)
        return CloseOpenSkillWidgets(_uiSkillInfo);
    const FieldContext& context = GetFieldContext();
    _uiSkillInfo->SetSkillData(_menuType == MenuType::SkillLevelUp ? InfoType::LevelUp : InfoType::Normal, *row,
                               *context.masterDatas, context.userData->inventory);
    if (!_uiSkillInfo->IsOpen())
        _uiSkillInfo->StartOpenAnimation();
}

// Help works on all pages that show this list. The other button edits the deck on the two deck
// pages; elsewhere it acts only on rows whose button type is LevelUp, so other rows ignore it.
void SkillMenuMain::OnPointerUpHaveSkillListButton(const UISkillListData& row, std::int32_t button) {
    if (static_cast<LegacyUIHaveSkillListButton::PushedButtonType>(button) ==
        LegacyUIHaveSkillListButton::PushedButtonType::Help)
        _overlay->TransitionSkillHelp(*row.masterData);
    else if (IsEditing())
        ChangeDeck(row);
    else if (row.buttonType == UISkillListData::ButtonType::LevelUp)
        StartSkillLevelUp(row);
}

void SkillMenuMain::UpdateMenu() {
    _uiFullScreenBG->UpdateAnimation();
    // When the overlay's update returns false, refreshing and input are skipped, but the widgets
    // below are still updated.
    if (_overlay->Update()) {
        // A closed list is left alone; the next OpenSkillList fills it with current data.
        if (_uiHaveSkillList->IsOpen() && _shown != GetShown())
            RefreshSkillList();
        if (!IsAnimation())
            UpdateButtons();
    }
    UpdateWidgets();
}

// Handles at most one press per call, in this order of priority, and reads the keys only if no
// button was pressed.
void SkillMenuMain::UpdateButtons() {
    if (_uiHaveSkillList->GetFilterButtonPushedFlag())
        OnPointerUpFilterButton();
    else if (_uiHaveSkillList->GetSortButtonPushedFlag())
        OnPointerUpSortButton();
    else if (_uiSkillDeckList->GetLeftDeckChangePushedFlag())
        OnPointerUpChangeCurrentDeck(-1);
    else if (_uiSkillDeckList->GetRightDeckChangePushedFlag())
        OnPointerUpChangeCurrentDeck(1);
    else if (_uiJobList && _uiJobList->GetFilterButtonPushedFlag())
        OnPointerUpJobFilterButton();
    else
        UpdateKeys();
}

void SkillMenuMain::UpdateWidgets() {
    const auto update = [](const auto&... widgets) { ((widgets ? widgets->Update() : void()), ...); };
    update(_uiHaveSkillList, _uiSkillDeckList, _uiSkillInfo, _uiJobList, _uiJobInfo);
}

// Skills taught by jobs

void SkillMenuMain::UpdateJobList() {
    const FieldContext& context = GetFieldContext();
    if (!_uiJobList) {
        _uiJobList = std::make_unique<LegacyUIJobList>(GetSkillCanvas(), *context.messageResource, *context.masterDatas,
                                                       *context.uiCreator);
        _uiJobList->SetFilterButtonActive(true);
        _uiJobList->onSelected = [this](const UIJobListData* row, bool isTapped) { OnSelectedJob(row, isTapped); };
        _uiJobInfo =
            std::make_unique<LegacyUIJobInformation>(GetSkillCanvas(), *context.messageResource, *context.uiCreator);
        // The earlier layout skipped the job widgets while they were null, so it is repeated now
        // that they exist.
        LocateObjects();
    }
    // Local job data is used unless it is flagged for an update. In that case the list opens
    // later, from OnRecvJobListEvent.
    if (!context.saveData->GetPlayer().status->jobData.updateJobList)
        return OpenJobList();
    context.sendBuffer->SendAvailableJob();
    _overlay->StartConnection();
}

void SkillMenuMain::OnRecvJobListEvent(const JobListEvent& event) {
    // Ignores an answer that the menu isn't waiting for, which would otherwise open the job list
    // over another page.
    if (!_overlay->IsConnecting() || _menuType != MenuType::JobSkillList)
        return;
    _overlay->EndConnection();
    // Stored before OpenJobList, which builds its rows from the save data.
    GetFieldContext().saveData->GetPlayer().status->jobData.FromPacket(event);
    OpenJobList();
}

void SkillMenuMain::OpenJobList() {
    _uiJobList->UpdateJobSkillList(*GetFieldContext().saveData);
    if (!_uiJobList->IsOpen())
        _uiJobList->StartOpenAnimation();
    SelectDefault();
    // A negative index means that no job is selected, for instance on touch, where SelectDefault
    // does nothing.
    if (_uiJobList->GetSelectedIndex() < 0)
        CloseOpenSkillWidgets(_uiJobInfo);
    UpdateInputButtonHint();
}

void SkillMenuMain::OnSelectedJob(const UIJobListData* row, bool isTapped) {
    if (isTapped)
        SoundManager::PlaySE(row ? SoundConstant::SE_UI_SCREEN_OK : SoundConstant::SE_UI_SCREEN_CANCEL);
    if (!row)
        return CloseOpenSkillWidgets(_uiJobInfo);
    _uiJobInfo->SetJobData(*row, *GetFieldContext().masterDatas);
    if (!_uiJobInfo->IsOpen())
        _uiJobInfo->StartOpenAnimation();
}

// Deck

void SkillMenuMain::ChangeDeck(const UISkillListData& row) {
    SkillDeck* const deck = GetStatus().statusSkill.GetCurrentSkillDeck();
    // Without a current deck there is nothing to edit, and an invisible button must not act.
    if (!deck || row.buttonType == UISkillListData::ButtonType::Invisible)
        return;
    const bool isRemoved = row.buttonType == UISkillListData::ButtonType::Remove;
    if (isRemoved)
        deck->RemoveSkill(row.masterData->id);
    else
        deck->AddSkill(row.masterData->id);
    SoundManager::PlaySE(isRemoved ? SoundConstant::SE_UI_SCREEN_CANCEL : SoundConstant::SE_UI_SCREEN_OK);
    // If the minimum were 3, going from 3 skills to 2 would change only the local deck, and adding
    // one again would send it.
    if (CheckDeckCount()) // send the deck now, as the client may exit before the player leaves the page
        SendSkillDeck();
    // Updates the button states, deck and hints one by one, because OpenSkillList would also move
    // a keyboard selection to the first row.
    _uiHaveSkillList->UpdateDeck(GetStatus().statusSkill);
    UpdateDeckList();
    UpdateInputButtonHint();
}

void SkillMenuMain::UpdateDeckList() {
    _uiSkillDeckList->UpdateList(GetStatus(), GetFieldContext().saveData->GetCharacterData(_characterId)->name);
    if (_changeDeckEnabled)
        _uiSkillDeckList->SetCurrentDeck(GetStatus());
}

bool SkillMenuMain::CheckDeckCount() const {
    const SkillDeck* const deck = GetStatus().statusSkill.GetCurrentSkillDeck();
    // A character without a deck passes, as the player could not add skills to it and would be
    // held in the menu.
    return !deck || deck->CountSkills() >= GameConstant::DeckCountMin;
}

void SkillMenuMain::ShowDeckCountMessage() {
    _overlay->ShowPopupOk(GetText(SkillMenuMsgNo::SKILL_MENU_MSG_DECK_CHECK_TITLE),
                          GetText(SkillMenuMsgNo::SKILL_MENU_MSG_DECK_CHECK_MESSAGE));
}

bool SkillMenuMain::CanGoBack() {
    // A menu that is not open never holds the player back, whatever the deck contains.
    if (!IsOpen() || CheckDeckCount())
        return true;
    ShowDeckCountMessage();
    return false;
}

// Doesn't check the number of skills itself; ChangeDeck, OnPushedButton and
// OnPointerUpChangeCurrentDeck do so before they get here. Without a current deck nothing is sent.
void SkillMenuMain::SendSkillDeck() {
    const StatusSkill& skills = GetStatus().statusSkill;
    if (const SkillDeck* const deck = skills.GetCurrentSkillDeck())
        GetFieldContext().sendBuffer->SendDeckChoice(_characterId, skills.currentSkillDeckIndex,
                                                     skills.currentSkillDeckIndex, *deck);
}

void SkillMenuMain::OnPointerUpChangeCurrentDeck(std::int32_t step) {
    StatusSkill& skills = GetStatus().statusSkill;
    const std::int32_t next = skills.currentSkillDeckIndex + step;
    // The ends don't wrap around: with 3 decks, stepping right from index 2 gives 3 and stepping
    // left from 0 gives -1, and both are ignored.
    if (!_changeDeckEnabled || next < 0 || next >= static_cast<std::int32_t>(skills.skillDecks.size()))
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // The current deck has to be complete before another one can be shown, the same rule as for
    // changing pages.
    if (!CheckDeckCount())
        return ShowDeckCountMessage();
    // Sent while the index still points to the deck being left; after the next line it would send
    // the other deck.
    SendSkillDeck();
    skills.currentSkillDeckIndex = next;
    OpenSkillList();
}

// Sorting and filtering

void SkillMenuMain::OnPointerUpSortButton() {
    // The popup is kept after its first use and remembers its selection, so the current sort type
    // is set only once.
    if (!_uiSkillSortPopup) {
        _uiSkillSortPopup = CreateSkillPopup<LegacyUISortFilterSkill>(SortFilterTypeCategory::Sort, GetFieldContext());
        _uiSkillSortPopup->CreateSkillSortText();
        _uiSkillSortPopup->SetSelectedIndexByTag(static_cast<std::int32_t>(_uiHaveSkillList->GetSortType()));
    }
    _overlay->OpenSortFilter(*_uiSkillSortPopup, [this] {
        const auto type = static_cast<HaveSkillSortType>(_uiSkillSortPopup->GetSelectedType());
        // Written to the save data for the next CreateWidgets, and to the list for the rows shown
        // now.
        GetFieldContext().saveData->haveSkillSortType = type;
        _uiHaveSkillList->SetSortType(type);
        OpenSkillList();
    });
}

void SkillMenuMain::OnPointerUpFilterButton() {
    if (!_uiSkillFilterPopup) {
        _uiSkillFilterPopup =
            CreateSkillPopup<LegacyUISortFilterSkill>(SortFilterTypeCategory::Filter, GetFieldContext());
        _uiSkillFilterPopup->CreateSkillFilterText();
    }
    _overlay->OpenSortFilter(*_uiSkillFilterPopup, [this] {
        // The filter lives in the popup and the list only, so unlike the sort type it is not
        // restored by CreateWidgets.
        _uiHaveSkillList->SetFilterList(_uiSkillFilterPopup->GetFilterData());
        OpenSkillList();
    });
}

void SkillMenuMain::OnPointerUpJobFilterButton() {
    if (!_uiJobFilterPopup) {
        _uiJobFilterPopup = CreateSkillPopup<LegacyUISortFilterJob>(SortFilterTypeCategory::Filter, GetFieldContext());
        _uiJobFilterPopup->CreateJobFilterText();
    }
    _overlay->OpenSortFilter(*_uiJobFilterPopup, [this] {
        _uiJobList->SetFilterList(_uiJobFilterPopup->GetFilterData());
        // OpenJobList and not UpdateJobList, so that applying a filter rebuilds the rows without
        // asking the server.
        OpenJobList();
    });
}

} // namespace game
