#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/housing/UIHousingMenu.h"
#include "menus/housing/UIHousingRoomDataList.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace game {

class HousingMenuMain;
class MenuOverlay;
struct HousingCreateRoomEvent;
struct HousingFlagUnLockEvent;
struct HousingNpcuiExpandData;
struct HousingReplaceRoomEvent;
struct HousingRoomUnlockElem;
struct HousingRoomsDataEvent;
struct LegacyUIMenuInputNavigationMoveEvent;

// The player's own rooms on the plan of the house: to enter one, build one, and change what it is called, where it
// lies, and who may visit. The housing menu starts it whenever the player comes to that page, and updates it once a
// frame while nothing else goes on.
//
// Its sources: this all, new rooms and what they cost (HousingRoomCreation.cpp), and keys and pads
// (HousingMenuNavigation.cpp).
class HousingMenuStateRoomEdit final : public MenuEventReceiver {
public:
    HousingMenuStateRoomEdit(HousingMenuMain& menu, UIHousingMenu& ui);

    void Start();
    void Update();
    bool GoBack();                                           // by a step; false when the plan is shown
    void OnRecvEvent(const EventPacketBase& event) override; // ignores what it doesn't wait for
    void OnRecvHousingFlagUnlockEvent(const HousingFlagUnLockEvent& event);

    // Keys and pads
    void UpdateInputButtonHint();
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);
    void OnInputNavigationSubmit();
    void OnInputNavigationContext1();
    void OnInputNavigationContext2();

private:
    enum class StateId { RoomSelect, RoomReplace, RoomLock, CreateSetting, CreateSettingSize };

    const std::string& GetText(std::int32_t number) const;
    std::string GetPlaceText(const UIHousingRoomItemData& room) const;
    std::string GetGradeText(HousingRoomGrade grade) const;
    bool HasUnlocked(const HousingRoomUnlockElem* element) const;

    void StartRoomSelect();
    void TransitionRoomSelect(); // back to the plan
    void OnPointerUpRoom(UIHousingRoomItemData& room);
    void Select(UIHousingRoomItemData& room);
    void UpdateRoomCount();
    void TransitionRoomEdit();
    void TransitionRoomReplace();
    void ConfirmRoomReplace(UIHousingRoomItemData& other);
    void TransitionSetEntrance();
    void TransitionRoomLock();
    void StateRoomLock();
    void TransitionRoomSetting();
    // Asks again and again until the name can be used.
    void AskRoomName(const std::string& before, std::function<void(const std::string&)> enter,
                     std::function<void()> cancel);
    // Sends how a room is to be. The server answers whether it could be changed.
    void SendRoom(const UIHousingRoomItemData& room, std::function<void(const HousingCreateRoomEvent&)> answer);
    void Report(bool isSuccess, std::int32_t title, std::int32_t report, std::int32_t error);

    void AskForRooms(std::function<void()> show); // asks the server how new rooms look, and then calls `show`
    void OnRecvHousingRoomsDataEvent(const HousingRoomsDataEvent& event);
    void OnRecvHousingCreateRoomEvent(const HousingCreateRoomEvent& event);
    void OnRecvHousingReplaceRoomEvent(const HousingReplaceRoomEvent& event);

    // New rooms
    void TransitionRoomCreate();
    void AskToOpenRoom();
    void TransitionSettingCategory();
    void OnPointerUpSettingCategory(const UIHousingRoomSettingCategoryItemData& row);
    void TransitionSettingSize();
    void SelectRoomGrade(const UIHousingRoomSettingItemData* row);
    void DecideRoomGrade();
    void ConfirmCreateRoom();
    void SendCreateRoom();
    // Asks whether to pay that many coins, and says so if the player has too few.
    void AskForCoins(std::int32_t cost, std::int32_t title, std::int32_t question, std::int32_t tradeTitle,
                     std::function<void()> buy, std::function<void()> leave);

    void RestoreInputControlTarget(); // to the list that is shown now
    void OpenSubMenu();

    HousingMenuMain& _menu;
    MenuOverlay& _overlay;
    UIHousingMenu& _uiMenu;
    const FieldContext& _context;
    StateId _state = StateId::RoomSelect;
    UIHousingRoomDataList _roomDataList;
    UIHousingRoomItemData* _selectedRoomData = nullptr; // the place that is selected on the plan
    UIHousingRoomItemData* _dstRoomData = nullptr;      // the place with which it is swapped
    UIHousingRoomItemData _newRoom;                     // the room that is about to be built
    HousingRoomGrade _selectedRoomGrade{};
    std::function<void(const HousingCreateRoomEvent&)> _answer; // hears the answer to the room that was sent last
    std::function<void()> _showRooms;                           // called once the rooms have come
    const HousingNpcuiExpandData* _expandData = nullptr;        // how large the house is; null without a row
    const std::vector<HousingRoomUnlockElem>& _roomOpenList;    // what has to be unlocked, each for one room more
    std::size_t _openedRoomCount = 0;                           // how many of _roomOpenList are unlocked
};

} // namespace game
