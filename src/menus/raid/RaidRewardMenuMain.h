#pragma once

#include "data/player/item/SortFilterTypeData.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/SidePanelMenu.h"
#include "menus/boxgacha/LegacyUIBoxGachaRewardItem.h"
#include "menus/raid/LegacyUIRaidItem.h"
#include "net/message/battle/RaidMessages.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace game {

class LegacyUIPresentBoxPageControl;
class LegacyUISortFilterRaid;
class RaidRewardAnnounceList;
class UIPopupWindow;

// Lists the raids in which the player has participated, by pages, and their rewards. The rewards of a raid have their
// own list, and are received all at once.
class RaidRewardMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    enum class MenuResult { Default = 0, PresentBox = 1 }; // PresentBox: open the present box next

    RaidRewardMenuMain();
    ~RaidRewardMenuMain() override;

    // raidId: the raid whose rewards open first; 0 for the list of raids.
    void Start(const FieldContext& fieldContext, RaidRewardAnnounceList& announceList, std::int64_t raidId);
    MenuResult GetResult() const { return _menuResult; }

private:
    enum class StateId { RaidList, Reload, RaidRewardList, SortFilterPopup, WaitRaidReward, WaitRaidRewardConfirm };
    static constexpr std::int32_t ViewPageItemMax = 20;

    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvRaidListCountEvent(const RaidListCountEvent& event);
    void OnRecvRaidRankingEvent(const RaidRankingEvent& event);
    void OnRecvRaidRewardEvent(const RaidRewardEvent& event);

    // SidePanelMenu
    bool IsReady() override { return _recvRaidListCount; }
    bool TakesEvent(EventCode code) const override {
        return code == EventCode::RaidListCountReq || code == EventCode::RaidRankingReq ||
               SidePanelMenu::TakesEvent(code);
    }
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void OnPoppedLevel() override; // returns from a raid's rewards to the list of raids
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override { return _uiRaidItemList->IsAnimation() || _uiRaidRewardItemList->IsAnimation(); }

    const std::string& GetText(std::int32_t number) const;
    void RequestPage(std::int32_t page);
    void Reload(std::int32_t page);
    std::int32_t GetFilter() const; // bits of RaidFilterMask
    void ShowPage();
    void FillRaidList();
    UIRaidItemData MakeRow(const RaidRankingParameter& raid) const;
    void OpenRewards(std::int64_t raidId);
    void AddRewards(const TradePacketParameter& goods, std::vector<UIBoxGachaRewardItemData>& rows) const;
    void OpenFilter();
    void UpdateFilter();
    void Receive();
    void TakeOut(std::int64_t raidId); // updates the list after the raid's rewards were received
    void ShowAlert(std::int32_t title, std::int32_t message);

    StateId _state = StateId::RaidList;
    MenuResult _menuResult = MenuResult::Default;
    RaidRewardAnnounceList* _raidRewardAnnounceList = nullptr;
    bool _recvRaidListCount = false; // the current page of raids has arrived
    std::int32_t _raidListCount = 0, _page = 1;
    std::vector<RaidRankingParameter> _raidList; // the current page
    std::int64_t _selectedRaidRewardId = 0;
    std::vector<SortFilterTypeData> _filterData;

    std::unique_ptr<LegacyUIListWindow<UIRaidItemData, LegacyUIRaidItem>> _uiRaidItemList;
    std::unique_ptr<LegacyUIPresentBoxPageControl> _pageControl;
    std::unique_ptr<LegacyUIListWindow<UIBoxGachaRewardItemData, LegacyUIBoxGachaRewardItem>> _uiRaidRewardItemList;
    std::unique_ptr<LegacyUISortFilterRaid> _filterPopup; // created on first use
    std::shared_ptr<UIPopupWindow> _popupOk;
};

} // namespace game
