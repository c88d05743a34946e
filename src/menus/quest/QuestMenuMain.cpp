/*
 * Runs the quest menu as a state machine around SelectMenu, which closes the open page, remembers
 * its type in `_prevMenuType` and opens another page, the root list or the world map. UpdateMenu
 * drives the open page, but hands over to the world map while that exists. A touch screen selects
 * pages with side panel buttons, other controls with a button list; when a level is popped,
 * OnPoppedLevel works out what going back means. Pages stay in `_pages` for reuse until the
 * widgets are destroyed. Decisions gather in `result`, which must be complete before Finish is
 * called.
 */
#include "menus/quest/QuestMenuMain.h"

#include "camera/CameraManager.h"
#include "character/partner/PartnerAction.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/ConfigTypes.h"
#include "core/const/GameConstant.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/GroupFinderMenuMsgNo.h"
#include "core/const/msgno/QuestMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/quest/QuestEventManager.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldMain.h"
#include "field/housing/HousingManager.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "field/info/OtherPlayers.h"
#include "field/quest/QuestManager.h"
#include "field/tutorial/QuestAutoRunTutorialMain.h"
#include "field/tutorial/QuestMenuTutorialMain.h"
#include "menus/achievement/AchieveMenuState.h"
#include "menus/groupfinder/GroupFinderMenuMain.h"
#include "menus/mission/MissionMenuState.h"
#include "menus/quest/QuestEventMenuState.h"
#include "menus/quest/QuestRowBuilder.h"
#include "menus/quest/UIQuestMenu.h"
#include "menus/worldmap/WorldMapMenuMain.h"
#include "net/message/activity/AchievementMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <algorithm>
#include <array>
#include <utility>

namespace game {

// Ties a page to the start type that opens it directly and to its label. The label needs a member
// pointer besides the ID, because the world map's text comes from a different message table than
// the others.
struct QuestMenuMain::Entry {
    MenuType type;
    QuestMenuStartType startType;
    const Message FieldMessageResource::*messages;
    std::int32_t text;
};
// GetButtons walks this table from top to bottom, so its order is the order of the buttons. Root
// and Back have no line, as neither is offered as a button.
const QuestMenuMain::Entry QuestMenuMain::entries[] = {
    {MenuType::Quest, QuestMenuStartType::Quest, &FieldMessageResource::questMenuMessage,
     QuestMenuMsgNo::QUEST_MENU_MSG_SIDE_MENU_QUEST},
    {MenuType::Event, QuestMenuStartType::Event, &FieldMessageResource::questMenuMessage,
     QuestMenuMsgNo::QUEST_MENU_MSG_SIDE_MENU_EVENT_QUEST},
    {MenuType::Mission, QuestMenuStartType::Mission, &FieldMessageResource::questMenuMessage,
     QuestMenuMsgNo::QUEST_MENU_MSG_SIDE_MENU_MISSION},
    {MenuType::GroupFinder, QuestMenuStartType::GroupFinder, &FieldMessageResource::questMenuMessage,
     QuestMenuMsgNo::QUEST_MENU_MSG_SIDE_MENU_GROUP_FINDER},
    {MenuType::ActiveAchieve, QuestMenuStartType::Achievement, &FieldMessageResource::questMenuMessage,
     QuestMenuMsgNo::QUEST_MENU_MSG_SIDE_MENU_ACHIEVE},
    {MenuType::WorldMap, QuestMenuStartType::WorldMap, &FieldMessageResource::fieldMessage,
     FieldMsgNo::FIELD_MSG_MENU_WORLD_MAP},
};

// Defined here and not in the header, because the unique_ptr members need complete types, which
// the header only declares.
QuestMenuMain::QuestMenuMain() = default;
// Destroy has to be called here: from the base class's destructor, virtual calls would no longer
// reach this class's overrides.
QuestMenuMain::~QuestMenuMain() { Destroy(); }

void QuestMenuMain::Start(const QuestMenuStartInfo& startInfo, const FieldContext& fieldContext) {
    Start(startInfo, fieldContext, fieldContext.saveData->configData.GetInputControlType());
}

void QuestMenuMain::Start(const QuestMenuStartInfo& startInfo, const FieldContext& fieldContext,
                          InputControlType control) {
    _startInfo = startInfo;
    _isTouch = control == InputControlType::Touchscreen;
    // Must exist before Open, since IsReady and CreateWidgets use it without a check.
    _partner.emplace(fieldContext);
    // The result starts with the quest tracked now, so a player who changes nothing leaves with
    // the same ID.
    result.questNavigateId = fieldContext.navigateInfo->GetNavigateQuestId();
    // With keyboard and gamepad the buttons come later, in a level pushed when a page opens.
    if (_isTouch)
        AddButtons(GetButtons(fieldContext));
    Open(fieldContext);
}

bool QuestMenuMain::IsReady() { return _partner->IsReady(); }

void QuestMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    // Paired with ResumeNavigate in DestroyWidgets.
    context.navigateInfo->SuspendNavigate();
    _partner->Find();
    _uiQuestMenu = std::make_unique<UIQuestMenu>(context, _isTouch);
    // The last two numbers of `part` also give the size on screen: {944, 632, 80, 56} makes an
    // icon of 80 by 56.
    const auto createIcon = [&context](std::array<std::int32_t, 4> part) {
        return std::make_unique<LegacyUIRawImage>(
            UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(),
            ImageLayout{.slot = UIResource::COMMON_LOCALIZE_2,
                        .part = part,
                        .anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                        .size = {static_cast<float>(part[2]), static_cast<float>(part[3])}},
            *context.uiCreator);
    };
    _hasSupriseDungeonIcon = createIcon({944, 632, 80, 56});
    _uiGroupBattleNewIcon = createIcon({336, 232, 56, 24});
    // Creates the button list, so it must come before SelectMenu, which fills that list when the
    // first page is Root.
    InitInputControlTarget();
    _tutorial = context.sceneList->IsQuestMenuTutorialRun() ? context.sceneList->questMenuTutorial.get() : nullptr;
    // The partner reacts only if the menu was opened without a particular start type and its
    // tutorial isn't running. This check and GetFirstMenuType read `_startInfo`, so both must
    // precede SelectMenu, which clears it.
    if (_partner->Get() && _partner->Get()->IsPartner() && _startInfo.startType == QuestMenuStartType::None &&
        !_tutorial)
        context.partnerAction->Action(PartnerActionTrigger::TouchNavi);
    const MenuType first = GetFirstMenuType();
    // Opening a page directly skips the root list, so the level that the list would have pushed is
    // added here. Going back then pops it and leads to the root list, as if the page had been
    // chosen there.
    if (!_isTouch && first != MenuType::Root && first != MenuType::WorldMap)
        PushLevel(GetButtons(GetFieldContext()));
    SelectMenu(first);
    ShowNoticeIcons();
}

void QuestMenuMain::DestroyWidgets() {
    _hasSupriseDungeonIcon->Destroy();
    _uiGroupBattleNewIcon->Destroy();
    // The menu can be destroyed while the map is open; CloseWorldMap then turns the camera on
    // again.
    if (_worldMapMenu) {
        _worldMapMenu->Destroy();
        CloseWorldMap();
    }
    // The pages were given references to `_uiQuestMenu`, so they are destroyed before it.
    _pages.clear();
    _uiQuestMenu.reset();
    _partner->Free();
    GetFieldContext().navigateInfo->ResumeNavigate();
}

void QuestMenuMain::LocateObjects() {
    // The shared part is placed first, because it returns the bottom position that the pages need.
    // Closed pages are placed too, as they may be opened again.
    const float bottom = _uiQuestMenu->LocateObjects();
    for (const auto& [type, page] : _pages)
        page->LocateObjects(bottom);
}

void QuestMenuMain::SetWidgetsEnabled(bool enabled) {
    if (!_uiQuestMenu) // the menu may close while a response is pending
        return;
    _uiQuestMenu->SetWidgetsEnabled(enabled);
    // An open button list has the input focus, so the page under it stays disabled even when the
    // rest is enabled.
    if (_page)
        _page->SetWidgetsEnabled(enabled && !HasButtonList());
}

void QuestMenuMain::StartCloseAnimation() {
    ClosePage();
    if (HasButtonList())
        CloseButtonList();
    _uiQuestMenu->Close();
}

// Asks closed pages as well, since one of them may still be playing its closing animation.
bool QuestMenuMain::IsAnimation() const {
    return _uiQuestMenu->IsAnimation() ||
           std::ranges::any_of(_pages, [](const auto& each) { return each.second->IsAnimation(); });
}

// Several steps can close the menu, so IsOpen is asked again after them, and the rest is skipped
// if it has. While the world map exists, nothing but the map and the partner is updated.
void QuestMenuMain::UpdateMenu() {
    _partner->Update();
    if (_worldMapMenu)
        return UpdateWorldMap();
    // Unlike the page's Update further down, this also runs while a button list covers the page,
    // so events don't wait for the list to close.
    if (_page)
        _page->ReceiveEvents();
    if (!IsOpen()) // the page has closed the menu, since matchmaking has begun
        return;
    if (_tutorial && _tutorial->IsCloseQuestMenu())
        return Finish();
    UpdateTutorial();
    if (!_uiQuestMenu->Update() || !IsOpen())
        return;
    if (_page && !HasButtonList())
        _page->Update();
    _uiQuestMenu->UpdateInformation();
    UpdateKeys();
}

// The map takes its own list event. Other events go to the mission page while that is selected,
// and to the achievement page in every other case, even if a third page is open. If the receiving
// page hasn't been created yet, the event is dropped.
void QuestMenuMain::OnRecvEvent(const EventPacketBase& event) {
    if (_worldMapMenu && event.GetEventCode() == TraveledWorldMapListEvent::Code)
        _worldMapMenu->OnRecvTraveledWorldMapListEvent(static_cast<const TraveledWorldMapListEvent&>(event));
    else if (MenuEventReceiver* const page = _menuType == MenuType::Mission ? _missionMenuState : _achieveMenuState)
        page->OnRecvEvent(event);
}

// Closes the side panels as well. Where going back should end just this menu, Close is called
// alone.
void QuestMenuMain::Finish() {
    GetFieldContext().uiField->uiImproveSidePanel->SetAllClose();
    Close();
}

// Selecting pages

bool QuestMenuMain::HasSidePanelButton(MenuType type, const FieldContext& context) {
    // Event is left out while housing is active, and GroupFinder depends on the network version.
    // GetFirstMenuType asks this too, so a page without a button can't be opened by a start type
    // either.
    return (type != MenuType::Event || !context.housingManager->IsActive()) &&
           (type != MenuType::GroupFinder ||
            context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::GroupFinder));
}

std::vector<SideMenuButtonData> QuestMenuMain::GetButtons(const FieldContext& context) {
    std::vector<SideMenuButtonData> buttons;
    for (const Entry& entry : entries)
        if (HasSidePanelButton(entry.type, context))
            buttons.push_back({static_cast<std::int32_t>(entry.type), SideMenuIcon::General,
                               (context.messageResource->*entry.messages).GetMessage(entry.text)});
    return buttons;
}

// A start type that has no line in `entries`, or whose page has no button now, falls back to the
// default. For example, Event while housing is active opens Quest with a touch screen and the root
// list otherwise.
QuestMenuMain::MenuType QuestMenuMain::GetFirstMenuType() const {
    const auto* const entry = std::ranges::find(entries, _startInfo.startType, &Entry::startType);
    if (entry != std::end(entries) && HasSidePanelButton(entry->type, GetFieldContext()))
        return entry->type;
    return _isTouch ? MenuType::Quest : MenuType::Root;
}

// SelectMenu calls this once per type and keeps the page in `_pages`. The extra pointers to the
// mission and achievement pages don't own them; they let OnRecvEvent reach a page that isn't open.
std::unique_ptr<QuestMenuPage> QuestMenuMain::CreatePage(MenuType type) {
    if (type == MenuType::Quest)
        return std::make_unique<QuestMenuState>(*this, *_uiQuestMenu);
    if (type == MenuType::Event)
        return std::make_unique<QuestEventMenuState>(*this, *_uiQuestMenu);
    if (type == MenuType::Mission) {
        auto page = std::make_unique<MissionMenuState>(*_uiQuestMenu);
        _missionMenuState = page.get();
        return page;
    }
    if (type == MenuType::GroupFinder)
        return std::make_unique<GroupFinderMenuMain>(*this, *_uiQuestMenu);
    // Any type not handled above ends up here, so a new page needs its line before this one.
    auto page = std::make_unique<AchieveMenuState>(*_uiQuestMenu);
    _achieveMenuState = page.get();
    return page;
}

// The meaning of a tag depends on the level: tag 1 selects the event page, but while a page shows
// its own buttons, the same tag is passed to that page. Pressing the button of the open page does
// nothing.
void QuestMenuMain::OnPushedButton(std::int32_t tag) {
    if (_hasPageLevel)
        return _page->OnPushedButton(tag);
    if (const auto type = static_cast<MenuType>(tag); type != _menuType)
        SelectMenu(type);
}

// Ignored while a page has its own level, because SelectMenu neither pops that level nor clears
// `_hasPageLevel`.
void QuestMenuMain::ShowWorldMap() {
    if (IsOpen() && !_worldMapMenu && !_hasPageLevel)
        SelectMenu(MenuType::WorldMap);
}

void QuestMenuMain::LeaveForStatusMenu() {
    if (!IsOpen() || _worldMapMenu)
        return;
    result.isStatusWanted = true;
    Finish();
}

void QuestMenuMain::SelectMenu(MenuType type) {
    // Taken out before anything else, so just the first selection gets the start info, even if
    // that selection is refused.
    const QuestMenuStartInfo startInfo = std::exchange(_startInfo, {});
    // Checked before any state changes, so a refusal leaves the open page and both menu types as
    // they were.
    if (type == MenuType::GroupFinder && !IsGroupFinderAllowed())
        return RefuseGroupFinder();
    ClosePage();
    // Going from Quest to WorldMap leaves Quest in `_prevMenuType`, which is where UpdateWorldMap
    // returns to.
    _prevMenuType = std::exchange(_menuType, type);
    SelectButton(static_cast<std::int32_t>(type));
    if (type == MenuType::Root)
        return OpenRootMenu();
    if (type == MenuType::WorldMap)
        return TransitionWorldMap();
    // The first lookup of a type adds a null entry, which is filled below; later selections reuse
    // that page.
    std::unique_ptr<QuestMenuPage>& page = _pages[type];
    if (!page)
        page = CreatePage(type);
    _page = page.get();
    // Reads `_page` when called, so it restores the hints of whichever page is open by then.
    _uiQuestMenu->restoreHints = [this] {
        if (_page) // the popup's callback may have closed the page
            _page->ShowHints();
    };
    // A page just created hasn't been placed yet, so this comes before its Start.
    LocateObjects();
    _page->Start(startInfo);
}

bool QuestMenuMain::IsGroupFinderAllowed() const {
    const FieldContext& context = GetFieldContext();
    const GroupFinderInfoList& groupFinder = context.field->others->groupFinderInfoList;
    // An invalid channel ID counts only in the Multi mode; in another mode it doesn't block
    // matchmaking.
    const bool isNowhere = context.userData->channelType == SoloMode::Multi &&
                           context.userData->channelId == GameConstant::ChannelInvalidId;
    // Every condition must hold. The last one is a pointer, so having no following character
    // refuses as well.
    return groupFinder.IsGroupFinderAllowed() && !groupFinder.IsActive() && !context.housingManager->IsActive() &&
           !context.field->others->matchingInfo.IsMatching() && !isNowhere &&
           !context.questEventManager->EventData.isQuestEvent && context.characterManager->GetFollowingCharacter();
}

// Tells the player that matchmaking is currently unavailable. The previous page stays open.
void QuestMenuMain::RefuseGroupFinder() {
    _uiQuestMenu->ShowPopupOk("",
                              GetFieldContext().messageResource->groupFinderMenuMessage.GetMessage(
                                  GroupFinderMenuMsgNo::GROUP_FINDER_POPUP_MESSAGE_MENU_LOCKED),
                              [this] {
                                  // Back means that no page was open before, as when the menu was
                                  // started with GroupFinder, so there is nothing to return to.
                                  if (_menuType == MenuType::Back)
                                      Finish();
                              });
}

void QuestMenuMain::OpenPageLevel(std::vector<SideMenuButtonData> buttons) {
    HideNoticeIcons(); // the page's buttons replace the ones that have notification icons
    PushLevel(std::move(buttons));
    // From now on OnPushedButton passes tags to the page, and the next popped level returns to the
    // previous page.
    _hasPageLevel = true;
}

void QuestMenuMain::ClosePage() {
    // `_page` is null before Close runs, so code called from there already sees no open page.
    // Without a page this does nothing.
    if (QuestMenuPage* const page = std::exchange(_page, nullptr))
        page->Close();
}

void QuestMenuMain::TransitionWorldMap() {
    const FieldContext& context = GetFieldContext();
    const std::int32_t questId = result.questNavigateId;
    const QuestProgressData* const progress =
        questId != 0 ? context.questManager->GetProgressData(questId, context.saveData->IsQuestOffer(questId))
                     : nullptr;
    // The progress of the tracked quest gives the goal; without progress, it is the map the player
    // is being guided to. A goal of 12 is passed on as 12, but 0 is passed as -1.
    const std::int32_t goal = progress ? progress->mapGoalId : context.navigateInfo->GetNavigateMapId();
    HideNoticeIcons();
    // CloseWorldMap undoes both camera steps, so the map must not be freed without it.
    CameraManager::active = false;
    CameraManager::ClearCullingMask();
    _worldMapMenu = std::make_unique<WorldMapMenuMain>();
    _worldMapMenu->Start(*context.field, WorldMapMenuMain::WorldMapType::Default, goal != 0 ? goal : -1);
}

void QuestMenuMain::CloseWorldMap() {
    _worldMapMenu.reset();
    CameraManager::active = true;
    GetFieldContext().field->SetCullingMask();
}

void QuestMenuMain::UpdateWorldMap() {
    _worldMapMenu->Update();
    if (!_worldMapMenu->IsFinished())
        return;
    // Read now, since CloseWorldMap destroys the map that holds the answer.
    const bool isLed = _worldMapMenu->GetResultMapNavigation();
    CloseWorldMap();
    if (isLed) {
        result.questNavigateId = 0; // guide the player to the map position, not to the quest
        result.pushedAutoRun = true;
    }
    // If no side panel is left, there is nothing to go back to, so the menu ends as it does after
    // a position was chosen.
    if (isLed || GetFieldContext().uiField->uiImproveSidePanel->GetPanelCount() == 0)
        return Finish();
    if (_prevMenuType == MenuType::Back) // no page was open before the world map
        return Close();
    // This makes WorldMap the previous type in turn. If the map was opened from the root list,
    // OpenRootMenu therefore puts the cursor back on the map's row.
    SelectMenu(_prevMenuType);
    ShowNoticeIcons();
}

// Shows notification icons on the side panel buttons of pages with news. With keyboard and gamepad, or while a page has
// its own side panel level, these buttons don't exist.
void QuestMenuMain::ShowNoticeIcons() {
    const FieldContext& context = GetFieldContext();
    // Without news or without a button to sit on, the icon keeps its old parent and is hidden.
    const auto show = [&](LegacyUIRawImage& icon, MenuType entry, engine::Vector2 place, bool hasNews) {
        ImproveUISideMenuButton* const button =
            hasNews && _isTouch && !_hasPageLevel
                ? context.uiField->uiImproveSidePanel->GetCurrentSidePanel()->GetMenuButtonByTag(
                      static_cast<std::int32_t>(entry))
                : nullptr;
        if (button)
            icon.SetParent(button->GetTransform());
        icon.SetPosition(place.x, place.y);
        icon.SetActive(button);
    };
    show(*_hasSupriseDungeonIcon, MenuType::Event, {42, -34.5f},
         QuestRowBuilder::HasSupriseDungeon(*context.masterDatas, context.serverDateTime));
    // Counts as news until the player has confirmed the group battle help.
    show(*_uiGroupBattleNewIcon, MenuType::GroupFinder, {35, -12},
         context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::GroupBattleVer) &&
             !context.saveData->configData.IsGroupBattleHelpConfirmed());
}

void QuestMenuMain::HideNoticeIcons() {
    _hasSupriseDungeonIcon->SetActive(false);
    _uiGroupBattleNewIcon->SetActive(false);
}

// Tutorials

QuestAutoRunTutorialMain* QuestMenuMain::GetAutoRunTutorial() const {
    return GetFieldContext().field->questAutoRunTutorial.get();
}

// Uses the tutorial without a null check, so callers must first make sure that GetAutoRunTutorial
// returns one.
bool QuestMenuMain::IsTargetFollowed() const {
    return result.questNavigateId == GetAutoRunTutorial()->GetTargetQuestId();
}

void QuestMenuMain::UpdateTutorial() {
    // The tutorial of this menu goes first; while it is active, the auto-run tutorial is left
    // alone.
    if (_tutorial) {
        if (_tutorial->IsOpenQuestMenu()) {
            _tutorial->context.DetachGuide();
            _tutorial->NextSequence();
        }
        return;
    }
    ImproveUISidePanel* const panel = GetFieldContext().uiField->uiImproveSidePanel->GetCurrentSidePanel();
    if (!_isTouch || !panel)
        return;
    QuestAutoRunTutorialMain* const lesson = GetAutoRunTutorial();
    // Stays null unless the player still has to track the tutorial's quest and is on the quest
    // page. The cast below relies on the Quest check, since CreatePage makes a QuestMenuState for
    // that type.
    engine::RectTransform* orderButton = nullptr;
    // Quests can't be tracked inside an event dungeon.
    if (lesson && !IsTargetFollowed() && _menuType == MenuType::Quest &&
        !GetFieldContext().questEventManager->EventData.isQuestEvent)
        orderButton = static_cast<QuestMenuState*>(_page)->ShowOrderButton(lesson->GetTargetQuestId());
    // Points to the back button once the quest is tracked, and before that to the order button, or
    // to nothing if there is none.
    if (lesson)
        lesson->PointTo(IsTargetFollowed() ? &panel->GetBackButton().GetTransform() : orderButton);
    const bool isLocked = orderButton != nullptr;
    // The panel is locked while the order button is pointed to, so the player can't leave without
    // tracking the quest. The exchange makes sure that the panel is touched just when the state
    // changes.
    if (std::exchange(_isLocked, isLocked) != isLocked)
        panel->SetEnableControl(!isLocked);
}

// Always lets the menu close. If the player tracks the quest that the tutorial requires, finishes the tutorial and
// closes all menus; the player is then guided to the quest.
bool QuestMenuMain::StaysOpen() {
    if (GetAutoRunTutorial() && IsTargetFollowed()) {
        GetAutoRunTutorial()->Finish();
        GetFieldContext().uiField->uiImproveSidePanel->SetAllClose();
    }
    return false;
}

// Keyboard and gamepad

void QuestMenuMain::InitInputControlTarget() {
    if (_isTouch)
        return;
    const FieldContext& context = GetFieldContext();
    _uiButtonList = AddButtonList(std::make_unique<UISimpleButtonListMenu>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(), *context.uiCreator));
    _uiButtonList->pointerUpCallBack = [this](const UISystemMenuItemData& data) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        // Copied before the call, because the entry may close the list, which clears
        // `_buttonListEntries` and would destroy the function while it runs.
        const auto choose = _buttonListEntries[static_cast<std::size_t>(data.itemType)].choose;
        choose();
    };
    // Returns the page open at the time of the call, so the keys follow each change of page.
    SetPageKeys([this] { return _page; });
}

void QuestMenuMain::OpenRootMenu() {
    std::vector<SubMenuEntry> rows;
    std::int32_t selected = 0;
    for (SideMenuButtonData& button : GetButtons(GetFieldContext())) {
        const auto type = static_cast<MenuType>(button.tag);
        // Puts the cursor on the page just left. With all buttons present, coming from Mission
        // selects row 2; without the Event button it is row 1. If no row matches, row 0 stays
        // selected.
        if (type == _prevMenuType)
            selected = static_cast<std::int32_t>(rows.size());
        rows.push_back({std::move(button.text), [this, type] {
                            // The list is closed first, so it no longer holds the input focus when
                            // the page opens. The pushed level is the one that going back pops to
                            // return to this list; the map needs none, as UpdateWorldMap handles
                            // its end.
                            CloseButtonList();
                            if (type != MenuType::WorldMap)
                                PushLevel(GetButtons(GetFieldContext()));
                            SelectMenu(type);
                        }});
    }
    OpenButtonList(std::move(rows), selected);
}

// Wraps the entries so that choosing one stores its function and pops the level pushed here. Going
// back pops the same level with `_chosen` empty, so both ways end in OnPoppedLevel, which closes
// the list.
void QuestMenuMain::OpenSubMenu(std::vector<SubMenuEntry> rows) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    for (SubMenuEntry& row : rows)
        row.choose = [this, choose = std::move(row.choose)] {
            _chosen = choose;
            PopLevel();
        };
    PushLevel({});
    OpenButtonList(std::move(rows), 0);
}

void QuestMenuMain::OpenButtonList(std::vector<SubMenuEntry> rows, std::int32_t selected) {
    // HasButtonList takes a non-empty vector as an open list, so `rows` must have at least one
    // entry.
    _buttonListEntries = std::move(rows);
    _uiButtonList->ClearData();
    // The index serves as the row's type, by which the callback finds the entry again; `selected`
    // is such an index too.
    for (std::int32_t i = 0; const SubMenuEntry& row : _buttonListEntries)
        _uiButtonList->AddData(i++, row.text);
    for (std::int32_t i = 0; const SubMenuEntry& row : _buttonListEntries)
        _uiButtonList->SetEnableControlByType(i++, row.isEnabled);
    _uiButtonList->CreateList();
    _uiButtonList->SetListViewDefaultSelectCursorAndScrollByType(selected);
    _uiButtonList->SetListViewShowSelectCursor(true);
    _uiButtonList->StartOpenAnimation();
    _uiQuestMenu->SetHints(MenuButtonHints::GetForAnswers());
}

// Clearing the entries gives the focus back to the page at once, while the list may still be
// animating.
void QuestMenuMain::CloseButtonList() {
    _buttonListEntries.clear();
    _uiButtonList->StartCloseAnimation();
}

// Returns false if the page has handled going back itself, such as from its own list.
bool QuestMenuMain::CanGoBack() { return !_page || HasButtonList() || !_page->GoBack(); }

// Tells three levels apart: a page's own buttons, a page opened from the root list, and a sub menu
// over a page. The flag is cleared before ShowNoticeIcons, which shows no icons while it is set.
void QuestMenuMain::OnPoppedLevel() {
    if (std::exchange(_hasPageLevel, false)) {
        if (_prevMenuType == MenuType::Back)
            return Close();
        SelectMenu(_prevMenuType);
        return ShowNoticeIcons();
    }
    if (!HasButtonList())
        return SelectMenu(MenuType::Root);
    CloseButtonList();
    // Emptied before the call, so the entry can open another sub menu without an old choice being
    // left behind.
    const auto chosen = std::exchange(_chosen, {});
    // No choice means that the player went back from the list.
    if (!chosen)
        return _page->OnClosedSubMenu();
    // Comes before the entry runs, so that hints set by the entry, such as those of another list,
    // aren't overwritten.
    _page->ShowHints();
    chosen();
}

} // namespace game
