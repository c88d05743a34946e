/*
 * Runs the menu as a state machine around a local array of slot contents. Start fills the array
 * from the saved favourites, taps and navigation events edit it, and ShowState derives marks,
 * buttons and hints from it. Saving sends the differences to the server and waits in
 * WaitSetSorting; the saved list is overwritten when a successful reply arrives. The other states
 * wait for the answer to a dialog, and Null means that the menu has finished. The two subclasses
 * supply the item data, the list of owned items and the message to send.
 */
#include "title/favourites/StampEmotionSettingState.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/social/MasterEmotionData.h"
#include "data/master/social/MasterStampData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/SortIdMessages.h"
#include "title/favourites/StampEmotionSettingMenuInputNavigation.h"
#include "title/favourites/StampEmotionSettingUI.h"
#include "ui/panel/UIControllableObserver.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using FavoritePanel = LegacyUIStampEmotionSettingFavoriteList;

// Message IDs relative to the first one. Each title is followed by its text.
enum TextOffset { Title = 0, HaveEmpty = 1, SaveConfirm = 2, SaveFailure = 4, NotHave = 6, Reset = 8, Discard = 10 };

} // namespace

// Nothing is loaded here, because GetItem and GetOwnedItems are virtual and can't reach the
// subclass during construction. The state remains Null until Start is called.
StampEmotionSettingState::StampEmotionSettingState(FieldContext& fieldContext, StampEmotionSettingUI& menuUI,
                                                   UIControllableObserver& uiObserver, FavoriteList& saved,
                                                   std::int32_t firstMessage)
    : _fieldContext(fieldContext),
      _menuUI(menuUI),
      _uiObserver(uiObserver),
      _saved(saved),
      _firstMessage(firstMessage) {}

// Defined here because the unique_ptr member needs the complete navigation class, which the header
// merely declares.
StampEmotionSettingState::~StampEmotionSettingState() = default;

const std::string& StampEmotionSettingState::GetText(std::int32_t offset) const {
    return _fieldContext.messageResource->systemMenuMessage.GetMessage(_firstMessage + offset);
}

// Sort indices count from 1 and slots from 0, so a favourite with sort index 3 goes to slot 2.
// Entries outside 1 to FavoriteMax are skipped, and slots without an entry contain 0.
StampEmotionSettingState::Places StampEmotionSettingState::GetSavedPlaces() const {
    Places places{};
    for (const FavoriteData& favorite : _saved.favoriteList)
        if (favorite.sortIndex >= 1 && favorite.sortIndex <= FavoriteList::FavoriteMax)
            places[static_cast<std::size_t>(favorite.sortIndex - 1)] = favorite.id;
    return places;
}

// Looking the item up turns an ID without master data into 0, so such a slot looks and behaves
// like an empty one. _places itself keeps the ID until the slot is changed.
std::int32_t StampEmotionSettingState::GetShownId(std::int32_t place) const {
    const std::int32_t id = _places[static_cast<std::size_t>(place)];
    return id != 0 ? GetItem(id).id : 0;
}

void StampEmotionSettingState::Start() { Start(ConfigData::GetInputControlType()); }

void StampEmotionSettingState::Start(InputControlType control) {
    _state = StateId::Update;
    _places = GetSavedPlaces();
    _pickedPlace = _pickedOwned = -1;
    _owned = GetOwnedItems();
    _menuUI.favoriteList.SetTitle(GetText(Title));
    _menuUI.favoriteList.list.pointerUpCallBack = [this](std::int32_t place) { OnPointerUpFavoriteItem(place); };
    _menuUI.haveList.list.pointerUpCallBack = [this](std::int32_t index) { OnPointerUpHaveItem(index); };
    // The grid gets a copy of _owned in the same order, because the callback's index is used to
    // look up the item in _owned.
    _menuUI.SetHaveList(_owned, GetText(HaveEmpty));
    ShowPlaces();
    if (control != InputControlType::Touchscreen) {
        _inputNavigation = std::make_unique<StampEmotionSettingMenuInputNavigation>(
            _menuUI, *_fieldContext.messageResource, *_fieldContext.saveData, [this] { AskToSave(); },
            [this] { AskToReset(); });
        // ShowPlaces has already called this, but before the navigation existed, so the target and
        // the hints still have to be set.
        ShowState();
    }
    _menuUI.favoriteList.StartOpenAnimation();
    _menuUI.haveList.StartOpenAnimation();
}

// Display

void StampEmotionSettingState::ShowPlaces() {
    Items items;
    for (const std::int32_t id : _places)
        items.push_back(id != 0 ? GetItem(id) : UIStampEmotionSettingItemData{});
    _menuUI.favoriteList.list.UpdateItemList(std::move(items));
    ShowState();
}

// Brings the marks, buttons and navigation in line with the two selections. Each grid receives the
// index of its own selection and the ID selected in the other grid, or 0 if there is none. Call it
// after any change to a selection or to the state that alters what the player may do.
void StampEmotionSettingState::ShowState() {
    const std::int32_t place = _pickedPlace >= 0 ? GetShownId(_pickedPlace) : 0;
    const std::int32_t owned = _pickedOwned >= 0 ? _owned[static_cast<std::size_t>(_pickedOwned)].id : 0;
    _menuUI.favoriteList.list.SetMarks(_pickedPlace, owned);
    _menuUI.haveList.list.SetMarks(_pickedOwned, place);
    _menuUI.favoriteList.SetButtonEnabled(FavoritePanel::Save, CanSave());
    _menuUI.favoriteList.SetButtonEnabled(FavoritePanel::Reset, CanReset());
    _menuUI.favoriteList.SetButtonEnabled(FavoritePanel::Remove, place != 0);
    if (!_inputNavigation)
        return;
    using Target = StampEmotionSettingMenuInputNavigation::InputControlTarget;
    // The cursor moves to the slot's current item before the target is set, because the confirm
    // hint depends on the item under the cursor.
    if (place != 0)
        _menuUI.haveList.list.SetListViewSelectCursorAndScrollById(place);
    _inputNavigation->SetInputControlTarget(_pickedPlace >= 0 ? Target::HaveList : Target::FavoriteList);
    _inputNavigation->SetHintsEnabled(CanSave(), CanReset());
}

// A selected slot blocks saving, but a selected owned item doesn't. Returning the slots to their
// saved contents makes this false again.
bool StampEmotionSettingState::CanSave() const { return _pickedPlace < 0 && IsChanged(); }
// Needs at least one slot with a visible item. Slots whose IDs no longer exist count as empty.
bool StampEmotionSettingState::CanReset() const {
    for (std::int32_t i = 0; i < FavoriteList::FavoriteMax; ++i)
        if (GetShownId(i) != 0)
            return _pickedPlace < 0;
    return false;
}

// Selecting and swapping

void StampEmotionSettingState::EndPick() {
    _pickedPlace = _pickedOwned = -1;
    ShowPlaces();
    _menuUI.favoriteList.list.SetPrevScrollPosition();
}

// Stores the ID in the slot `place`, or empties the slot if the ID is 0. If another slot contained the ID, it gets the
// previous content of `place`.
void StampEmotionSettingState::Put(std::int32_t id, std::int32_t place) {
    std::int32_t& target = _places[static_cast<std::size_t>(place)];
    // With slots {5, 7, 0}, putting 7 in slot 0 first writes 5 to slot 1 and then 7 to slot 0,
    // giving {7, 5, 0}. This has to happen before target is overwritten, as GetShownId reads the
    // old content. An ID of 0 is excluded because it would match an empty slot: removing 5 would
    // then move it to slot 2.
    if (const auto before = std::ranges::find(_places, id); id != 0 && before != _places.end())
        *before = GetShownId(place);
    target = id;
    EndPick();
}

void StampEmotionSettingState::OnPointerUpFavoriteItem(std::int32_t place) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // An owned item is waiting for a slot. If the chosen slot already shows it, nothing changes
    // and the item stays selected.
    if (_pickedOwned >= 0) {
        const std::int32_t id = _owned[static_cast<std::size_t>(_pickedOwned)].id;
        return id != GetShownId(place) ? Put(id, place) : void();
    }
    // Choosing the selected slot again cancels the selection.
    if (_pickedPlace == place)
        return EndPick();
    // Swaps two slots if at least one has a visible item, so swapping with an empty slot moves the
    // item. Both IDs are read before either slot is written. If both are empty, the selection just
    // moves to the new slot below.
    if (const std::int32_t first = _pickedPlace >= 0 ? GetShownId(_pickedPlace) : 0, second = GetShownId(place);
        _pickedPlace >= 0 && (first != 0 || second != 0)) {
        _places[static_cast<std::size_t>(_pickedPlace)] = second;
        _places[static_cast<std::size_t>(place)] = first;
        return EndPick();
    }
    _pickedPlace = place;
    ShowState();
}

void StampEmotionSettingState::OnPointerUpHaveItem(std::int32_t index) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const std::int32_t id = _owned[static_cast<std::size_t>(index)].id;
    if (_pickedPlace >= 0) // choosing the slot's current content removes it
        return Put(_places[static_cast<std::size_t>(_pickedPlace)] != id ? id : 0, _pickedPlace);
    // Choosing another item replaces the selection and choosing the same one clears it: with 4
    // selected, 6 gives 6 and 4 gives -1. No slot is selected at this point, which keeps the two
    // selections exclusive.
    _pickedOwned = _pickedOwned != index ? index : -1;
    ShowState();
}

// Buttons and prompts

void StampEmotionSettingState::ShowConfirm(StateId state, std::int32_t title) {
    // The text is the message right after the title, so SaveConfirm uses offsets 2 and 3.
    // AlertToUpdate has a single button; the other states ask for yes or no.
    _state = state;
    if (_inputNavigation)
        _inputNavigation->ShowHintsForAnswers(state != StateId::AlertToUpdate);
    if (state == StateId::AlertToUpdate)
        _menuUI.ShowAlert(GetText(title), GetText(title + 1));
    else
        _menuUI.ShowConfirm(GetText(title), GetText(title + 1));
}

void StampEmotionSettingState::Update() {
    if (_state == StateId::Update) {
        if (!_menuUI.IsAnimation())
            UpdateButtons();
        _menuUI.Update();
    } else if (_state != StateId::Null && _state != StateId::WaitSetSorting) {
        // GetAnswer needs an open dialog. Null and WaitSetSorting have none and are therefore
        // excluded above.
        if (const std::int32_t answer = _menuUI.GetAnswer(); answer != UIPopupWindow::NONE)
            Answer(answer == UIPopupWindow::YES);
    }
}

// Handles at most one panel button per frame, and polls the navigation only if none of them was
// handled. Keyboard and gamepad reach the same prompts through the callbacks set in Start.
void StampEmotionSettingState::UpdateButtons() {
    const FavoritePanel& panel = _menuUI.favoriteList;
    if (panel.GetPushedFlag(FavoritePanel::Save)) {
        AskToSave();
    } else if (panel.GetPushedFlag(FavoritePanel::Reset)) {
        AskToReset();
    } else if (panel.GetPushedFlag(FavoritePanel::Remove) && _pickedPlace >= 0) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        Put(0, _pickedPlace);
    } else if (_inputNavigation) {
        _inputNavigation->Update();
    }
}

// The condition is checked again because the navigation callback can arrive while saving isn't
// possible.
void StampEmotionSettingState::AskToSave() {
    if (!CanSave())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    ShowConfirm(StateId::SaveConfirm, SaveConfirm);
}

void StampEmotionSettingState::AskToReset() {
    if (!CanReset())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    ShowConfirm(StateId::ResetConfirm, Reset);
}

void StampEmotionSettingState::Answer(bool yes) {
    // Update is the default for what follows. Save and the discard branch replace it with their
    // own state, so it has to be set before them.
    const StateId asked = std::exchange(_state, StateId::Update);
    // ShowState also brings back the button hints that the dialog had replaced.
    if (!yes || asked == StateId::AlertToUpdate)
        return ShowState();
    if (asked == StateId::SaveConfirm)
        return Save();
    if (asked == StateId::DiscardConfirm) {
        _state = StateId::Null;
        return;
    }
    // The remaining case is a confirmed reset. It empties the local slots, and the server learns
    // of it when the player saves.
    _places = {};
    EndPick();
}

bool StampEmotionSettingState::OnPointerUpMenuBackButton() {
    // With keyboard or gamepad, the first press leaves the grid of owned items and keeps the menu
    // open. With touch, a selected slot doesn't hold the menu back. While a dialog is open or a
    // reply is awaited, no branch applies and the result is true.
    if (_inputNavigation && _state == StateId::Update && _pickedPlace >= 0) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        EndPick();
    } else if (_state == StateId::Update && !IsChanged())
        _state = StateId::Null;
    else if (_state == StateId::Update)
        ShowConfirm(StateId::DiscardConfirm, Discard);
    return _state != StateId::Null;
}

// Saving

void StampEmotionSettingState::Save() {
    std::vector<SortIdParameter> changes;
    const auto add = [&](std::int32_t id, std::int32_t sortIndex) {
        SortIdParameter& change = changes.emplace_back();
        change.id = id;
        change.sortIndex = sortIndex; // 0: no longer a favourite
    };
    // The reverse of GetSavedPlaces: slot 2 gives sort index 3, and an ID in no slot gives 0.
    const auto getSortIndex = [this](std::int32_t id) {
        const auto found = std::ranges::find(_places, id);
        return found != _places.end() ? static_cast<std::int32_t>(found - _places.begin()) + 1 : 0;
    };
    for (const FavoriteData& favorite : _saved.favoriteList)
        if (const std::int32_t sortIndex = getSortIndex(favorite.id); sortIndex != favorite.sortIndex)
            add(favorite.id, sortIndex);
    for (const std::int32_t id : _places)
        if (id != 0 && !_saved.GetById(id))
            add(id, getSortIndex(id));
    // The state is set before sending because OnRecvSetSorting ignores replies in any other state.
    // Control stays disabled until the reply arrives.
    _state = StateId::WaitSetSorting;
    _fieldContext.connectingIcon->Show();
    _uiObserver.setEnableControl(false);
    Send(std::move(changes));
}

void StampEmotionSettingState::OnRecvSetSorting(const SortIdEvent& packet) {
    if (_state != StateId::WaitSetSorting)
        return;
    // Control comes back for both results, since a failure opens an alert that the player has to
    // answer. The edited slots are kept on failure, so saving can be tried again.
    _fieldContext.connectingIcon->Hide();
    _uiObserver.setEnableControl(true);
    _state = StateId::Update;
    if (packet.Result != SortIdResult::Success)
        return ShowConfirm(StateId::AlertToUpdate,
                           packet.Result == SortIdResult::NotHaveTarget ? NotHave : SaveFailure);
    // Rebuilding the list from the slots makes IsChanged false, which disables saving until the
    // next edit. The list belongs to the user data passed to the subclass constructor, so the new
    // favourites take effect there.
    _saved.favoriteList.clear();
    for (std::size_t i = 0; i < _places.size(); ++i)
        if (_places[i] != 0)
            _saved.favoriteList.push_back({_places[i], static_cast<std::int32_t>(i) + 1});
    _pickedPlace = _pickedOwned = -1;
    ShowState();
}

// Stamps

StampEmotionSettingStateStamp::StampEmotionSettingStateStamp(FieldContext& fieldContext, const MasterDatas& masterDatas,
                                                             const SaveData& saveData, UserData& userData,
                                                             StampEmotionSettingUI& menuUI,
                                                             UIControllableObserver& uiObserver)
    : StampEmotionSettingState(fieldContext, menuUI, uiObserver, userData.stampFavorite,
                               SystemMenuMsgNo::SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_TITLE),
      _masterDatas(masterDatas),
      _saveData(saveData),
      _userData(userData) {}

// Uses a language-dependent path for the stamp's file. An ID without a record gives a default
// item, which GetShownId treats as empty.
UIStampEmotionSettingItemData StampEmotionSettingStateStamp::GetItem(std::int32_t id) const {
    const StampData* const stamp = _masterDatas.masterStampData->GetById(id);
    return stamp ? UIStampEmotionSettingItemData{stamp->id, _saveData.GetLanguagePath(stamp->fileName),
                                                 stamp->fileName + "_a"}
                 : UIStampEmotionSettingItemData{};
}

// Keeps the order of the master records and leaves out stamps that the player hasn't unlocked.
StampEmotionSettingState::Items StampEmotionSettingStateStamp::GetOwnedItems() const {
    Items items;
    for (const StampData& stamp : _masterDatas.masterStampData->records)
        if (_userData.usableStampData.IsStampUnlock(&stamp))
            items.push_back(GetItem(stamp.id));
    return items;
}

void StampEmotionSettingStateStamp::Send(std::vector<SortIdParameter> changes) {
    _fieldContext.sendBuffer->SendSetStampSorting(std::move(changes));
}

// Emotions

StampEmotionSettingStateEmotion::StampEmotionSettingStateEmotion(FieldContext& fieldContext,
                                                                 const MasterDatas& masterDatas,
                                                                 const SaveData& saveData, UserData& userData,
                                                                 StampEmotionSettingUI& menuUI,
                                                                 UIControllableObserver& uiObserver)
    : StampEmotionSettingState(fieldContext, menuUI, uiObserver, userData.emotionFavorite,
                               SystemMenuMsgNo::SYSTEM_MENU_MSG_EMOTION_SETTING_FAVORITE_TITLE),
      _masterDatas(masterDatas),
      _saveData(saveData),
      _userData(userData) {}

// Unlike a stamp, an emotion uses its icon file name directly, without a language path.
UIStampEmotionSettingItemData StampEmotionSettingStateEmotion::GetItem(std::int32_t id) const {
    const EmotionData* const emotion = _masterDatas.masterEmotionData->GetById(id);
    return emotion ? UIStampEmotionSettingItemData{emotion->id, emotion->iconFileName, emotion->iconFileName + "_a"}
                   : UIStampEmotionSettingItemData{};
}

StampEmotionSettingState::Items StampEmotionSettingStateEmotion::GetOwnedItems() const {
    Items items;
    // The unlock check also depends on the save data, not just on the user data.
    for (const EmotionData& emotion : _masterDatas.masterEmotionData->records)
        if (_userData.usableEmotionData.IsEmotionUnlockForFlag(&emotion, _saveData))
            items.push_back(GetItem(emotion.id));
    return items;
}

void StampEmotionSettingStateEmotion::Send(std::vector<SortIdParameter> changes) {
    _fieldContext.sendBuffer->SendSetEmotionSorting(std::move(changes));
}

} // namespace game
