#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/achievement/LegacyUIAchieveItem.h"
#include "menus/quest/QuestMenuPage.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/panel/UIResourceManager.h"

#include <span>
#include <string>
#include <utility>
#include <vector>

namespace game {

class UIQuestMenu;
struct AchievementGetRewardEvent;
struct InventoryUpdateEvent;

using LegacyUIAchieveList = LegacyUIListWindow<UIAchieveItemData, LegacyUIAchieveItem>;

// The achievements page. The server tracks progress and grants the rewards, one request at a time, even if the player
// claims all of them. Only the store rating achievement is tracked by the client, for older servers that require it.
class AchieveMenuState final : public QuestMenuPage, public MenuEventReceiver {
public:
    explicit AchieveMenuState(UIQuestMenu& menuUI);
    ~AchieveMenuState() override;

    void OnRecvEvent(const EventPacketBase& event) override;

    // QuestMenuPage
    void Start(const QuestMenuStartInfo& startInfo) override;
    void Close() override;
    void Update() override;
    bool IsAnimation() const override { return _uiAchieveList.IsAnimation(); }
    void LocateObjects(float bottom) override { _uiAchieveList.LocateObject(bottom); }
    void SetWidgetsEnabled(bool enabled) override { _uiAchieveList.SetEnableControl(enabled); }
    void ShowHints() override;
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override;
    void OnInputNavigationSubmit() override;
    void OnInputNavigationContext1() override { OnPointerUpTakeAll(); }
    void OnInputNavigationContext2() override;

private:
    enum class ListType { Active, Complete };

    void OnRecvAchievementMidListEvent(const AchievementMidListEvent& event);
    void OnRecvAchievementCompleteListEvent(const AchievementCompleteListEvent& event);
    void OnRecvAchievementGetRewardEvent(const AchievementGetRewardEvent& event);
    void OnRecvInventoryUpdateEventForAchieve(const InventoryUpdateEvent& event);

    void RequestList(ListType type);
    void ShowList(std::vector<UIAchieveItemData> rows);
    void UpdateItemList();
    std::int32_t FindRow(std::int32_t achieveId); // -1 if the achievement isn't listed
    void OnSelectAchieveItem(const UIAchieveItemData* row, bool isTapped);

    // Claiming rewards
    bool IsAchieveReceiveable(const UIAchieveItemData& row) const;
    // Returns the first achievement whose reward can be claimed, or null if there is none.
    const UIAchieveItemData* GetReceiveableActiveAchieveItemData() const;
    void OnPointerUpReceiveAchieve(const UIAchieveItemData& row);
    void OnPointerUpTakeAll();
    void ShowTradeWindow(std::span<const UIAchieveItemData> rows);
    void TakeReward();
    void SendGetReward();
    void OnReceived(); // removes the row whose reward has arrived
    void OnRefused(std::int32_t title, std::string text);
    void TakeNext();
    std::string GetInvalidPeriodText() const;
    void ConfirmStoreReview();
    void OpenStoreReview();

    UIQuestMenu& _menuUI;
    UIResourceManager _resourceManager{10};
    LegacyUIAchieveList _uiAchieveList;
    ListType _listType = ListType::Active;
    std::vector<UIAchieveItemData> _achieveDataList; // rows of the list
    std::int32_t _firstSelectAchieveId = 0;          // the list initially scrolls to this achievement
    std::vector<std::int32_t> _selectAchieveIds;     // achievements whose rewards are claimed in sequence
    std::pair<std::int32_t, std::string> _failure;   // title and text of the error message; empty for no error
};

} // namespace game
