/*
 * Runs the album screen as a small state machine over two list windows, one for quests and one for
 * scenes. SelectMenu picks a category and fills the quest list, OpenSceneList moves on to the
 * scenes, and OnPoppedLevel goes back. _state tells which list is in use, and GetOpenList, the
 * sort popup and the partner's comments all depend on it. During a cutscene, UpdateMenu does
 * nothing but wait for the player to finish.
 */
#include "menus/album/AlbumMain.h"

#include "character/load/CharacterLoader.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/AlbumMenuMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "cutscene/CutscenePlayer.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterCutsceneData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "field/PartnerTalks.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "menus/album/AlbumRows.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/message/UIPopupMessageManager.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <utility>

namespace game {

using AlbumNo = AlbumMenuMsgNo;

// Describes a page of the album. None and Root have no entry, which is how FillAlbumList
// recognizes that there are no quests to list.
struct AlbumMain::Category {
    MenuType type;
    std::int32_t caption;
    QuestCategory questCategory{}; // not used for maps
    std::int32_t title = 0, emptyText = 0;
};
// The order here is the order of the side panel buttons. Each type from MainQuest to Map needs an
// entry, because GetCaption uses the result of FindCategory without a null check. Map needs no
// title or empty text, as FillSceneList supplies its own.
const AlbumMain::Category AlbumMain::categories[] = {
    {MenuType::MainQuest, AlbumNo::ALBUM_MENU_MSG_MENU_MAIN_QUEST, QuestCategory::Main,
     AlbumNo::ALBUM_MENU_MSG_LIST_TITLE_MAIN_QUEST, AlbumNo::ALBUM_MENU_MSG_LIST_EMPTY_MAIN_QUEST},
    {MenuType::SubQuest, AlbumNo::ALBUM_MENU_MSG_MENU_SUB_QUEST, QuestCategory::Sub,
     AlbumNo::ALBUM_MENU_MSG_LIST_TITLE_SUB_QUEST, AlbumNo::ALBUM_MENU_MSG_LIST_EMPTY_SUB_QUEST},
    {MenuType::JobQuest, AlbumNo::ALBUM_MENU_MSG_MENU_JOB_QUEST, QuestCategory::Job,
     AlbumNo::ALBUM_MENU_MSG_LIST_TITLE_JOB_QUEST, AlbumNo::ALBUM_MENU_MSG_LIST_EMPTY_JOB_QUEST},
    {MenuType::Event, AlbumNo::ALBUM_MENU_MSG_MENU_EVENT, QuestCategory::Event,
     AlbumNo::ALBUM_MENU_MSG_LIST_TITLE_EVENT, AlbumNo::ALBUM_MENU_MSG_LIST_EMPTY_EVENT},
    {MenuType::Map, AlbumNo::ALBUM_MENU_MSG_MENU_MAP},
};

AlbumMain::AlbumMain() = default;
// Destroy is called here and not left to the base class, because the overrides of this class can
// no longer be reached once its own destructor has finished.
AlbumMain::~AlbumMain() { Destroy(); }

void AlbumMain::Start(FieldMain& field) { Start(field, field.fieldContext.saveData->configData.GetInputControlType()); }

// Sets up the members before Open, since IsReady uses _partner and CreateWidgets uses _isTouch.
// The side panel gets category buttons only with a touch screen; otherwise InitInputControlTarget
// builds a separate list.
void AlbumMain::Start(FieldMain& field, InputControlType control) {
    _field = &field;
    _isTouch = control == InputControlType::Touchscreen;
    _partner.emplace(field.fieldContext);
    const Message& messages = field.fieldContext.messageResource->albumMenuMessage;
    for (const Category& category : categories)
        if (_isTouch)
            AddButton(static_cast<std::int32_t>(category.type), SideMenuIcon::General,
                      messages.GetMessage(category.caption));
    Open(field.fieldContext);
}

bool AlbumMain::IsReady() { return _partner->IsReady(); }

// The order matters: SelectMenu fills a list and updates the hints, so both lists and the overlay
// must exist by then. Without a touch screen it also opens the root list, which
// InitInputControlTarget creates.
void AlbumMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    _uiAlbumList = CreateList();
    _uiSceneList = CreateList();
    // The row's id is a quest id here, as set by FillAlbumList. In the scene list below, it's a
    // cutscene id.
    _uiAlbumList->window.onChosen = [this](const UIAlbumItemData& row) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        OpenSceneList(GetFieldContext().masterDatas->masterQuestData->GetById(row.id));
    };
    _uiSceneList->window.onChosen = [this](const UIAlbumItemData& row) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        Play(*GetFieldContext().masterDatas->masterCutsceneData->GetById(row.id));
    };
    // Stays suspended until DestroyWidgets resumes it.
    context.navigateInfo->SuspendNavigate();
    _partner->Find();
    _overlay.emplace(context, _isTouch);
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    InitInputControlTarget();
    // Touch starts on the main quests, because its categories are always in the side panel. Other
    // controls start on the list of categories.
    SelectMenu(_isTouch ? MenuType::MainQuest : MenuType::Root);
    PlayPartnerTalkAboutAlbum();
}

std::unique_ptr<AlbumMain::List> AlbumMain::CreateList() {
    const FieldContext& context = GetFieldContext();
    auto list = std::make_unique<List>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                                       *context.uiCreator);
    LegacyUIMenuWindow& window = list->window.GetWindow();
    // The window's only button is the sort button. UpdateMenu polls it by its index 0.
    window.CreateButtons(1);
    window.SetButton(0, LegacyUIMenuWindow::ButtonType::Normal,
                     context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_SORT_BUTTON));
    window.SetButtonSize(0, 128);
    window.SetButtonPosition(0, 150);
    return list;
}

void AlbumMain::DestroyWidgets() {
    _partner->Free();
    GetFieldContext().uiPopupMessageManager->deleteAll(); // removes the partner's speech bubble
    GetFieldContext().navigateInfo->ResumeNavigate();
    _uiAlbumList->window.Destroy();
    _uiSceneList->window.Destroy();
    // Null if the player never opened the sort popup.
    if (_uiAlbumSortPopup)
        _uiAlbumSortPopup->Destroy();
    _overlay.reset();
}

void AlbumMain::LocateObjects() {
    // The overlay is placed first, because its result is the bottom edge for both lists.
    const float bottom = _overlay->LocateObjects();
    _uiAlbumList->window.LocateObject(bottom);
    _uiSceneList->window.LocateObject(bottom);
}

// Showing the lists

const std::string& AlbumMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->albumMenuMessage.GetMessage(number);
}

const AlbumMain::Category* AlbumMain::FindCategory(MenuType type) { return FindRow(categories, &Category::type, type); }
// Requires a type that has an entry in the table, so neither None nor Root.
const std::string& AlbumMain::GetCaption(MenuType type) const { return GetText(FindCategory(type)->caption); }

void AlbumMain::ShowRows(List& list, std::vector<UIAlbumItemData> rows, std::string_view title,
                         std::int32_t emptyText) {
    list.window.GetWindow().SetTitle(title);
    // The count has to be read before the rows are moved away in the next step.
    list.window.GetWindow().SetCount(std::to_string(rows.size()));
    list.window.SetRows(std::move(rows));
    list.window.ShowEmptyText(GetText(emptyText), *GetFieldContext().uiCreator);
    // A touch screen has no selection cursor. With other controls, new rows need a fresh starting
    // position.
    if (!_isTouch)
        list.window.SetListViewDefaultSelectCursorAndScroll();
}

void AlbumMain::FillAlbumList() {
    const Category* category = FindCategory(_menuType);
    // Root and None have no category, and leave the current rows untouched.
    if (!category)
        return;
    const FieldContext& context = GetFieldContext();
    std::vector<UIAlbumItemData> rows;
    for (const QuestData* quest : AlbumRows::GetQuests(category->questCategory, _uiAlbumList->sortType,
                                                       *context.masterDatas, *context.saveData, context.serverDateTime))
        rows.push_back({quest->id,
                        TextUtil::Replace(GetText(AlbumNo::ALBUM_MENU_MSG_LIST_ITEM_TITLE_ALBUM), quest->questTitleName,
                                          std::to_string(quest->scenarioId)),
                        quest->questDescription, GetText(AlbumNo::ALBUM_MENU_MSG_LIST_BUTTON_SELECT)});
    ShowRows(*_uiAlbumList, std::move(rows), GetText(category->title), category->emptyText);
}

// Uses _quest to choose the source: a quest gives its own scenes, null gives the scenes of maps.
// The title then gets an empty quest name. Needs _quest to be set first, as OpenSceneList does.
void AlbumMain::FillSceneList() {
    const FieldContext& context = GetFieldContext();
    const AlbumSortType sortType = _uiSceneList->sortType;
    std::vector<UIAlbumItemData> rows;
    for (const CutsceneData* scene : _quest
                                         ? AlbumRows::GetScenes(*_quest, sortType, *context.masterDatas,
                                                                *context.saveData, *_field->fieldContext.questManager)
                                         : AlbumRows::GetMapScenes(sortType, *context.masterDatas, *context.saveData))
        rows.push_back({scene->id,
                        TextUtil::Replace(GetText(AlbumNo::ALBUM_MENU_MSG_LIST_ITEM_TITLE_SCENE), scene->titleName),
                        scene->description, GetText(AlbumNo::ALBUM_MENU_MSG_LIST_BUTTON_PLAY)});
    ShowRows(*_uiSceneList, std::move(rows),
             TextUtil::Replace(GetText(AlbumNo::ALBUM_MENU_MSG_LIST_TITLE_SCENE_LIST),
                               _quest ? std::string_view(_quest->questTitleName) : std::string_view()),
             AlbumNo::ALBUM_MENU_MSG_LIST_EMPTY_SCENE_LIST);
}

void AlbumMain::OnPushedButton(std::int32_t tag) {
    // The tag is the button's MenuType. Pushing the button of the page that is already selected
    // changes nothing.
    if (tag != static_cast<std::int32_t>(_menuType))
        SelectMenu(static_cast<MenuType>(tag));
}

void AlbumMain::SelectMenu(MenuType type) {
    // The former type is still needed below, to select an entry in the root menu or to return from
    // the maps.
    const MenuType before = std::exchange(_menuType, type);
    if (type == MenuType::Root)
        return OpenRootMenu(before);
    if (_isTouch)
        SelectButton(static_cast<std::int32_t>(type));
    if (type == MenuType::Map) {
        // Maps have no quest list, so this goes straight to the scenes. With a touch screen, going
        // from SubQuest to Map stores SubQuest here, and OnPoppedLevel restores it.
        _prevMenuType = before;
        return OpenSceneList(nullptr);
    }
    FillAlbumList();
    // If the list is already open, only its rows change, without another animation.
    if (!_uiAlbumList->window.IsOpen()) // the list is closed or closing
        _uiAlbumList->window.StartOpenAnimation();
    UpdateInputButtonHint();
}

void AlbumMain::OpenSceneList(const QuestData* quest) {
    // The state and the quest come first, because FillSceneList reads _quest, and the hints and
    // the partner's comment read the state. The comment also depends on the number of rows, so it
    // has to follow FillSceneList.
    _state = StateId::UpdateSceneList;
    _quest = quest;
    // Adds a step for going back, which ends in OnPoppedLevel.
    PushLevel({});
    FillSceneList();
    _uiSceneList->window.StartOpenAnimation();
    // The quest list isn't open if the maps were chosen from the root menu.
    if (_uiAlbumList->window.IsOpen())
        _uiAlbumList->window.StartCloseAnimation();
    PlayPartnerTalkAboutAlbum();
    UpdateInputButtonHint();
}

// Goes back from the scenes to the previous list. With a keyboard, also goes back from the quests to the categories.
void AlbumMain::OnPoppedLevel() {
    // Resets the state before anything else, so that GetOpenList refers to the quest list from
    // here on.
    const bool wasSceneList = std::exchange(_state, StateId::Update) == StateId::UpdateSceneList;
    if (wasSceneList)
        _uiSceneList->window.StartCloseAnimation();
    if (_menuType == MenuType::Map)
        _menuType = _isTouch ? _prevMenuType : MenuType::Root;
    // Leads to the root menu with the entry selected that the player came from. Leaving the quests
    // of SubQuest passes SubQuest on, and sets _menuType to Root before the hints are updated.
    // Coming from the scenes of maps selects Map.
    if (!wasSceneList || _menuType == MenuType::Root) {
        OpenRootMenu(wasSceneList ? MenuType::Map : std::exchange(_menuType, MenuType::Root));
    } else {
        // The quest list isn't filled again, because opening the scenes left its rows in place.
        // This also holds for a detour to the maps.
        _uiAlbumList->window.StartOpenAnimation();
        // After the maps, the side panel still has Map selected.
        if (_isTouch)
            SelectButton(static_cast<std::int32_t>(_menuType));
        UpdateInputButtonHint();
    }
    if (wasSceneList)
        PlayPartnerTalkAboutAlbum();
}

void AlbumMain::UpdateMenu() {
    if (_state == StateId::Cutscene)
        return UpdateCutscene();
    // Input is ignored while something moves, so a list that is sliding out can't react to a key.
    // The lists and the partner are still updated below.
    if (_overlay->Update() && !IsAnimation()) {
        if (GetOpenList().window.GetWindow().GetButton(0).GetPushedFlag())
            return OnPointerUpSortButton();
        UpdateKeys();
    }
    _uiAlbumList->window.Update();
    _uiSceneList->window.Update();
    _partner->Update();
}

void AlbumMain::SetWidgetsEnabled(bool enabled) {
    _uiAlbumList->window.SetEnableControl(enabled);
    _uiSceneList->window.SetEnableControl(enabled);
}

void AlbumMain::StartCloseAnimation() {
    // A list that is already closed must not play its closing animation.
    for (List* list : {_uiAlbumList.get(), _uiSceneList.get()})
        if (list->window.IsOpen())
            list->window.StartCloseAnimation();
    _overlay->Close();
}

bool AlbumMain::IsAnimation() const {
    return SidePanelMenu::IsAnimation() || _uiAlbumList->window.IsAnimation() || _uiSceneList->window.IsAnimation();
}

// Sort order

void AlbumMain::OnPointerUpSortButton() {
    // The popup is created once and serves both lists. Each list keeps its own sort order, so the
    // selection is set again at each opening.
    if (!_uiAlbumSortPopup) {
        const FieldContext& context = GetFieldContext();
        _uiAlbumSortPopup = std::make_unique<LegacyUISortFilterAlbum>(
            SortFilterTypeCategory::Sort, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
            *context.messageResource, *context.uiCreator);
        _uiAlbumSortPopup->CreateAlbumSortText();
    }
    _uiAlbumSortPopup->SetSelectedIndexByTag(static_cast<std::int32_t>(GetOpenList().sortType));
    // Runs when the popup reports its result. It stores the order in the list that is open then,
    // and refills that list so that the order takes effect.
    _overlay->OpenSortFilter(*_uiAlbumSortPopup, [this] {
        List& list = GetOpenList();
        list.sortType = static_cast<AlbumSortType>(_uiAlbumSortPopup->GetSelectedType());
        if (_state == StateId::Update)
            FillAlbumList();
        else
            FillSceneList();
        // Has to follow the refill, because ShowRows may have just reset the cursor and the scroll
        // position.
        list.window.SetPrevScrollPosition();
    });
}

// Playing scenes

void AlbumMain::Play(const CutsceneData& cutscene) {
    // From the next frame on, UpdateMenu only calls UpdateCutscene. That method has to turn on
    // again what is turned off here: the controls, the side panel, the scene list and the hints.
    _state = StateId::Cutscene;
    _field->sceneList.cutscenePlayer->LoadCutsceneScript(cutscene.scriptName, CutsceneFlag{cutscene.flags});
    GetFieldContext().characterLoader->StopModels();
    SetEnableControl(false);
    GetFieldContext().uiField->uiImproveSidePanel->SetActive(false);
    _uiSceneList->window.StartCloseAnimation();
    if (LegacyUIMenuInputButtonHintList* const hints = _overlay->GetHintList())
        hints->SetActive(false);
}

void AlbumMain::UpdateCutscene() {
    CutscenePlayer& player = *_field->sceneList.cutscenePlayer;
    player.Update();
    // The album stays hidden for as long as the player runs.
    if (player.IsRun())
        return;
    // Returns to the same scene list. _quest and the rows haven't changed, so nothing has to be
    // filled again.
    _state = StateId::UpdateSceneList;
    // Comes before the comment at the end, which needs the partner.
    _partner->Find(true);
    UIField& hud = *GetFieldContext().uiField;
    hud.resume();
    hud.startFullScreen(true); // the album only needs the side panel
    hud.uiImproveSidePanel->SetActive(true);
    SetEnableControl(true);
    _uiSceneList->window.StartOpenAnimation();
    if (LegacyUIMenuInputButtonHintList* const hints = _overlay->GetHintList())
        hints->SetActive(true);
    PlayPartnerTalkAboutAlbum();
}

// The partner's comments

void AlbumMain::PlayPartnerTalkAboutAlbum() {
    const std::shared_ptr<Character>& partner = _partner->Get();
    // Without a partner there is no comment, and the album works as usual.
    if (!partner)
        return;
    // The number of a female partner's text is that of the male one plus 100. All four texts
    // chosen below depend on this distance.
    constexpr std::int32_t female = 100;
    const bool isEmpty = GetOpenList().window.GetRowCount() == 0;
    std::int32_t text = _state == StateId::Update ? (isEmpty ? AlbumNo::ALBUM_MENU_MSG_TALK_EMPTY_ALBUM_MALE
                                                             : AlbumNo::ALBUM_MENU_MSG_TALK_ABOUT_ALBUM_MALE)
                        : isEmpty                 ? AlbumNo::ALBUM_MENU_MSG_TALK_EMPTY_SCENE_MALE
                                                  : AlbumNo::ALBUM_MENU_MSG_TALK_ABOUT_SCENE_MALE;
    if (partner->GetGender() == GenderType::Female)
        text += female;
    _field->fieldContext.partnerTalks->PlayTalk(partner, {.value1 = GetText(text)}, {});
}

} // namespace game
