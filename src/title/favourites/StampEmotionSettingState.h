#pragma once

#include "data/player/collection/Favorites.h"
#include "title/favourites/LegacyUIStampEmotionSettingItemList.h"

#include <array>
#include <memory>
#include <vector>

namespace game {

class MasterDatas;
class SaveData;
class StampEmotionSettingMenuInputNavigation;
class StampEmotionSettingUI;
class UIControllableObserver;
enum class InputControlType;
struct FieldContext;
struct SortIdEvent;
struct SortIdParameter;
struct UserData;

// Menu for the player's favourite stamps or emotions in the chat. The player selects two cells to swap their contents.
// All changes are made to a copy, and sent to the server together.
class StampEmotionSettingState {
public:
    StampEmotionSettingState(const StampEmotionSettingState&) = delete;
    virtual ~StampEmotionSettingState();

    void Start(); // loads the favourites stored on the server
    void Start(InputControlType control);
    void Update(); // once a frame until it has finished
    bool IsFinished() const { return _state == StateId::Null; }
    // Returns true if the menu stays open: it asks about unsaved changes, or the button only cancelled a selection made
    // by keyboard or gamepad.
    bool OnPointerUpMenuBackButton();
    void OnRecvSetSorting(const SortIdEvent& packet); // the result of saving

protected:
    using Items = std::vector<UIStampEmotionSettingItemData>;

    // `firstMessage`: the first of twelve consecutive messages of the system menu.
    StampEmotionSettingState(FieldContext& fieldContext, StampEmotionSettingUI& menuUI,
                             UIControllableObserver& uiObserver, FavoriteList& saved, std::int32_t firstMessage);

    FieldContext& _fieldContext;

private:
    enum class StateId { Null, Update, WaitSetSorting, AlertToUpdate, SaveConfirm, ResetConfirm, DiscardConfirm };
    using Places = std::array<std::int32_t, FavoriteList::FavoriteMax>; // stamp or emote ID of each slot, or 0

    virtual UIStampEmotionSettingItemData GetItem(std::int32_t id) const = 0; // returns ID 0 if it doesn't exist
    virtual Items GetOwnedItems() const = 0;
    virtual void Send(std::vector<SortIdParameter> changes) = 0;

    const std::string& GetText(std::int32_t offset) const;
    Places GetSavedPlaces() const;
    std::int32_t GetShownId(std::int32_t place) const; // 0 if the slot is empty or its ID no longer exists
    bool IsChanged() const { return _places != GetSavedPlaces(); }

    void OnPointerUpFavoriteItem(std::int32_t place);
    void OnPointerUpHaveItem(std::int32_t index);
    void Put(std::int32_t id, std::int32_t place);
    void EndPick();
    void ShowPlaces();
    void ShowState();
    bool CanSave() const;
    bool CanReset() const;
    void UpdateButtons();
    void AskToSave();
    void AskToReset();
    void ShowConfirm(StateId state, std::int32_t title);
    void Answer(bool yes);
    void Save();

    StampEmotionSettingUI& _menuUI;
    UIControllableObserver& _uiObserver;
    FavoriteList& _saved;
    std::int32_t _firstMessage;
    StateId _state = StateId::Null;
    Places _places{};
    Items _owned;
    std::unique_ptr<StampEmotionSettingMenuInputNavigation> _inputNavigation; // null with touch control
    // Indices of the selected favourite slot and the selected owned item, or -1. At most one of them is selected.
    std::int32_t _pickedPlace = -1, _pickedOwned = -1;
};

class StampEmotionSettingStateStamp final : public StampEmotionSettingState {
public:
    StampEmotionSettingStateStamp(FieldContext& fieldContext, const MasterDatas& masterDatas, const SaveData& saveData,
                                  UserData& userData, StampEmotionSettingUI& menuUI,
                                  UIControllableObserver& uiObserver);

private:
    UIStampEmotionSettingItemData GetItem(std::int32_t id) const override;
    Items GetOwnedItems() const override;
    void Send(std::vector<SortIdParameter> changes) override;

    const MasterDatas& _masterDatas;
    const SaveData& _saveData;
    const UserData& _userData;
};

class StampEmotionSettingStateEmotion final : public StampEmotionSettingState {
public:
    StampEmotionSettingStateEmotion(FieldContext& fieldContext, const MasterDatas& masterDatas,
                                    const SaveData& saveData, UserData& userData, StampEmotionSettingUI& menuUI,
                                    UIControllableObserver& uiObserver);

private:
    UIStampEmotionSettingItemData GetItem(std::int32_t id) const override;
    Items GetOwnedItems() const override;
    void Send(std::vector<SortIdParameter> changes) override;

    const MasterDatas& _masterDatas;
    const SaveData& _saveData;
    const UserData& _userData;
};

} // namespace game
