/*
 * Runs the jukebox screen, in which a song list, a details panel and a player work together for
 * touch as well as for keyboard and gamepad. CreateWidgets builds the parts and ends in
 * SelectMenu, which shows either the category list or the songs of one category. From there,
 * SelectSong ties the selected row to the panel and the button hints, and UpdateInfo refreshes
 * both when the selection or the playing song changes. UpdateMenu runs the player and turns button
 * pushes and keys into calls to it.
 */
#include "menus/jukebox/JukeboxMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/JukeboxMsgNo.h"
#include "core/sound/MusicPlayer.h"
#include "core/sound/SoundManager.h"
#include "data/master/activity/MasterJukeboxData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/jukebox/UIJukeboxInfomation.h"
#include "ui/menuwidgets/itemlist/ListTopButtons.h"
#include "ui/panel/UICanvasManager.h"

#include <utility>

namespace game {
namespace {} // namespace

JukeboxMenuMain::JukeboxMenuMain() = default;
// Destroy must be called here, since the base class's destructor could no longer reach the
// overrides of this class.
JukeboxMenuMain::~JukeboxMenuMain() { Destroy(); }

void JukeboxMenuMain::Start(const FieldContext& fieldContext) {
    Start(fieldContext, fieldContext.saveData->configData.GetInputControlType());
}

void JukeboxMenuMain::Start(const FieldContext& fieldContext, InputControlType control) {
    // Set before Open, because CreateWidgets builds different controls for touch.
    _isTouch = control == InputControlType::Touchscreen;
    if (_isTouch)
        AddButtons(MakeButtons(fieldContext));
    Open(fieldContext);
}

const std::string& JukeboxMenuMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->jukeboxMessage.GetMessage(number);
}

// Takes the context as a parameter, since Start calls this before it passes the context to Open.
std::vector<SideMenuButtonData> JukeboxMenuMain::MakeButtons(const FieldContext& fieldContext) const {
    const Message& texts = fieldContext.messageResource->jukeboxMessage;
    // The tags are MenuType values, which OnPushedButton casts back.
    return {{.tag = static_cast<std::int32_t>(MenuType::Normal),
             .text = texts.GetMessage(JukeboxMsgNo::JUKEBOX_SIDE_MENU_NORMAL)},
            {.tag = static_cast<std::int32_t>(MenuType::Event),
             .text = texts.GetMessage(JukeboxMsgNo::JUKEBOX_SIDE_MENU_EVENT)}};
}

// Windows

void JukeboxMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    MusicPlayer::Stop();
    // DestroyWidgets sets this back to 1.
    SoundManager::SetBusFade(SoundManager::BusAmbient, 0);
    _player.emplace(*context.connectingIcon);
    // The rows must exist before SelectMenu below, which filters them by category.
    _jukeboxDataList.InitList(context.serverDateTime, *context.masterDatas, *context.userData);
    _overlay.emplace(context, _isTouch);
    _overlay->GetDialog().messageCanvas = UICanvasList::UICANVAS_SIDE_MENU;
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    CreateList();
    // Created after the list, so that SetWidgetsEnabled can take a non-null panel as a sign that
    // both exist.
    _uiJukeboxInfo = std::make_unique<UIJukeboxInfomation>(*context.messageResource, *context.uiCreator);
    if (!_isTouch)
        InitInputNavigation();
    SelectMenu(_isTouch ? MenuType::Normal : MenuType::Root);
}

void JukeboxMenuMain::CreateList() {
    const LegacyUICreator& creator = *GetFieldContext().uiCreator;
    _uiJukeboxList = std::make_unique<LegacyUIListWindow<UIJukeboxData, UIJukeboxItem>>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), creator);
    _uiJukeboxList->onChosen = [this](const UIJukeboxData& chosen) {
        // The rows are copies, so a song is recognized by the address of its master record.
        const std::int32_t index =
            _uiJukeboxList->FindRow([&](const UIJukeboxData& row) { return row.jukeboxData == chosen.jukeboxData; });
        // Choosing the selected song again does nothing, not even play a sound.
        if (index == _uiJukeboxList->GetSelectedIndex())
            return;
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        SelectSong(index);
    };
    LegacyUIMenuWindow& window = _uiJukeboxList->GetWindow();
    window.SetTitle(GetText(JukeboxMsgNo::JUKEBOX_LIST_TITLE));
    // This is button 0 of the window, which UpdateMenu polls.
    CreateListTopButtons(window, {{GetText(JukeboxMsgNo::JUKEBOX_LIST_RANDOM_PLAY), 160}}, creator);
}

void JukeboxMenuMain::DestroyWidgets() {
    _uiJukeboxList->Destroy();
    _uiJukeboxInfo.reset();
    _overlay.reset();
    // The player's destructor fades out the song and hides the loading icon.
    _player.reset();
    SoundManager::SetBusFade(SoundManager::BusAmbient, 1);
}

void JukeboxMenuMain::LocateObjects() {
    // The overlay goes first, because its result is the lower limit for the list.
    const float bottom = _overlay->LocateObjects();
    _uiJukeboxList->LocateObject(bottom);
    _uiJukeboxInfo->LocateObject();
}

void JukeboxMenuMain::SetWidgetsEnabled(bool enabled) {
    if (!_uiJukeboxInfo) // SidePanelMenu can call this before CreateWidgets
        return;
    _uiJukeboxList->SetEnableControl(enabled);
    _uiJukeboxInfo->SetEnableControl(enabled);
}

void JukeboxMenuMain::StartCloseAnimation() {
    // The list is already closed if the category list is showing.
    if (_uiJukeboxList->IsOpen())
        _uiJukeboxList->StartCloseAnimation();
    _uiJukeboxInfo->Show(false);
    _overlay->Close();
}

bool JukeboxMenuMain::IsAnimation() const {
    return SidePanelMenu::IsAnimation() || _uiJukeboxList->IsAnimation() || _uiJukeboxInfo->IsAnimation();
}

void JukeboxMenuMain::UpdateMenu() {
    // Comes before the early return below, so that songs keep changing during animations.
    _player->Update();
    // Random play moves on to the next song by itself, and a fade-out can end in silence.
    // Comparing the ids catches changes that no button caused.
    if (_player->GetPlayingCueId() != _shownCueId)
        UpdateInfo();
    _uiJukeboxList->Update();
    if (!_overlay->Update() || IsAnimation())
        return;
    // At most one of these is handled per frame, and the play button comes first.
    if (_uiJukeboxInfo->GetPushedFlagPlayButton())
        OnPointerUpPlayButton();
    else if (_uiJukeboxList->GetWindow().GetButton(0).GetPushedFlag())
        OnPointerUpRandomPlayButton();
    else
        UpdateKeys();
}

// Selecting and playing songs

void JukeboxMenuMain::OnPushedButton(std::int32_t tag) {
    if (const auto menu = static_cast<MenuType>(tag); menu != _menuType && IsOpen())
        SelectMenu(menu);
}

void JukeboxMenuMain::SelectMenu(MenuType menu) {
    // Keeps the category that was left, for OpenRootMenu. Going back from Normal gives
    // _prevMenuType 1 and _menuType 3. On the first call, it is None, or 0, which is the tag of no
    // button.
    _prevMenuType = std::exchange(_menuType, menu);
    if (menu == MenuType::Root)
        return OpenRootMenu();
    SelectButton(static_cast<std::int32_t>(menu));
    ShowSongs();
    // With touch, the list stays open when the category changes, so only its rows are replaced.
    if (!_uiJukeboxList->IsOpen())
        _uiJukeboxList->StartOpenAnimation();
}

void JukeboxMenuMain::ShowSongs() {
    std::vector<UIJukeboxData> rows;
    for (const UIJukeboxData& row : _jukeboxDataList.dataList)
        if (static_cast<MenuType>(row.jukeboxData->category) == _menuType)
            rows.push_back(row);
    _uiJukeboxList->SetRows(std::move(rows));
    _uiJukeboxList->ShowEmptyText(GetText(JukeboxMsgNo::JUKEBOX_LIST_EMPTY), *GetFieldContext().uiCreator);
    if (!_isTouch)
        _uiJukeboxList->SetListViewDefaultSelectCursorAndScroll();
    // Touch starts without a selection. Keyboard and gamepad need one, since the confirm key plays
    // the selected song. With five songs, they get row 0; with an empty list, -1 as for touch.
    SelectSong(_isTouch || _uiJukeboxList->GetRowCount() == 0 ? -1 : 0);
}

// An index of -1 clears the selection and hides the panel. The row is selected first, because
// UpdateInfo reads the index back from the list, and the panel is filled before it opens.
void JukeboxMenuMain::SelectSong(std::int32_t index) {
    _uiJukeboxList->Select(index);
    UpdateInfo();
    _uiJukeboxInfo->Show(index >= 0);
}

void JukeboxMenuMain::UpdateInfo() {
    // Stored first, since the panel and the hints below both compare songs with it.
    _shownCueId = _player->GetPlayingCueId();
    if (const std::int32_t index = _uiJukeboxList->GetSelectedIndex(); index >= 0)
        _uiJukeboxInfo->UpdateInfo(_uiJukeboxList->GetRow(index), _shownCueId);
    UpdateInputButtonHint();
}

void JukeboxMenuMain::OnPointerUpPlayButton() {
    const std::int32_t index = _uiJukeboxList->GetSelectedIndex();
    // The confirm key also gets here when the list is empty.
    if (index < 0)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const UIJukeboxData& song = _uiJukeboxList->GetRow(index);
    if (!song.IsPlayable())
        return ShowNotUnlockedMessage();
    // GetPlayingCueId reflects the request at once, so UpdateInfo can switch the button without
    // waiting for the fade-out.
    _player->PlayOrStop(song.jukeboxData->cueId);
    UpdateInfo();
}

void JukeboxMenuMain::OnPointerUpRandomPlayButton() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Draws from both categories, not just from the one on screen.
    std::vector<const JukeboxData*> songs = _jukeboxDataList.GetPlayable();
    if (songs.empty())
        return ShowNotUnlockedMessage();
    _player->PlayRandom(std::move(songs));
    UpdateInfo();
}

void JukeboxMenuMain::ShowNotUnlockedMessage() {
    _overlay->ShowPopupOk(GetText(JukeboxMsgNo::JUKEBOX_POPUP_TITLE),
                          GetText(JukeboxMsgNo::JUKEBOX_ALERT_MESSAGE_NOT_UNLOCKED));
}

// Keyboard and gamepad

void JukeboxMenuMain::OpenRootMenu() {
    if (_uiJukeboxList->IsOpen())
        _uiJukeboxList->StartCloseAnimation();
    _uiJukeboxInfo->Show(false);
    OpenPageList(MakeButtons(GetFieldContext()), static_cast<std::int32_t>(_prevMenuType));
}

void JukeboxMenuMain::InitInputNavigation() {
    const auto move = [this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        _uiJukeboxList->InputNavigationMove(event);
        // Makes the selection follow the cursor, so that the panel and the confirm key refer to
        // the same song. There is no song if the list is empty.
        if (const UIJukeboxData* const song = _uiJukeboxList->GetListViewSelectCursorData())
            SelectSong(_uiJukeboxList->FindRow(
                [&](const UIJukeboxData& row) { return row.jukeboxData == song->jukeboxData; }));
    };
    SetKeys({.move = move,
             .submit = [this] { OnPointerUpPlayButton(); },
             .context1 = [this] { OnPointerUpRandomPlayButton(); }});
}

void JukeboxMenuMain::UpdateInputButtonHint() {
    using Hint = LegacyUIMenuInputButtonHintType;
    if (_menuType == MenuType::Root)
        return _overlay->SetHints(MenuButtonHints::GetForAnswers());
    constexpr auto texts = &FieldMessageResource::jukeboxMessage;
    const std::int32_t index = _uiJukeboxList->GetSelectedIndex();
    // A song that isn't playable never counts as playing, just as in the panel, so the hint and
    // the panel's button agree.
    const bool isPlaying = index >= 0 && _uiJukeboxList->GetRow(index).IsPlayable() &&
                           _uiJukeboxList->GetRow(index).jukeboxData->cueId == _shownCueId;
    _overlay->SetHints(
        {{Hint::MenuConfirm, texts,
          isPlaying ? JukeboxMsgNo::JUKEBOX_INFO_STOP_BUTTON : JukeboxMsgNo::JUKEBOX_INFO_PLAY_BUTTON, index >= 0},
         MenuButtonHints::Back,
         {Hint::MenuContext1, texts, JukeboxMsgNo::JUKEBOX_LIST_RANDOM_PLAY}});
}

} // namespace game
