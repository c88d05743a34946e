#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/mission/LegacyUIMissionItem.h"
#include "menus/quest/QuestMenuPage.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/panel/UIResourceManager.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

class UIQuestMenu;
struct InventoryUpdateEvent;
struct TradeEvent;

using LegacyUIMissionList = LegacyUIListWindow<UIMissionItemData, LegacyUIMissionItem>;

// The page with the daily and weekly missions. The server grants the rewards, one request at a time, even if the player
// claims all of them.
class MissionMenuState final : public QuestMenuPage, public MenuEventReceiver {
public:
    explicit MissionMenuState(UIQuestMenu& menuUI);
    ~MissionMenuState() override;

    void OnRecvEvent(const EventPacketBase& event) override;

    // QuestMenuPage
    void Start(const QuestMenuStartInfo& startInfo) override;
    void Close() override;
    void Update() override;
    bool IsAnimation() const override { return _uiMissionList.IsAnimation(); }
    void LocateObjects(float bottom) override { _uiMissionList.LocateObject(bottom); }
    void SetWidgetsEnabled(bool enabled) override { _uiMissionList.SetEnableControl(enabled); }
    void ShowHints() override;
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override {
        _uiMissionList.InputNavigationMove(event);
    }
    void OnInputNavigationSubmit() override { _uiMissionList.InputNavigationSubmit(); }
    void OnInputNavigationContext1() override { OnPointerUpAllReceiveMission(); }
    void OnInputNavigationContext2() override;

private:
    enum class ListType { Daily, Weekly };

    void OnRecvTradeEventForQuestReward(const TradeEvent& event);
    void OnRecvInventoryUpdateEventForMission(const InventoryUpdateEvent& event);

    void UpdateItemList();
    void ChangeList(ListType type);
    void OnSelectMissionItem(const UIMissionItemData* row, bool isTapped);

    // Rewards
    const UIMissionItemData* GetReceivableData(); // the first mission with an unclaimed reward; null if none
    void SetReceiveAllButton();
    void OnPointerUpReceiveMission(const UIMissionItemData& row);
    void OnPointerUpAllReceiveMission();
    void ShowAllRewards();
    void ReceiveNext();
    void OnReceived();

    UIQuestMenu& _menuUI;
    UIResourceManager _resourceManager{10};
    LegacyUIMissionList _uiMissionList;
    ListType _listType = ListType::Daily;
    std::vector<std::int32_t> _selectMissionIds; // missions whose rewards are still to be claimed
    std::string _failure;                        // why a reward couldn't be claimed; empty for none
};

} // namespace game
