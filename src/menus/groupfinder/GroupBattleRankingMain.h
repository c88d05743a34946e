#pragma once

#include "core/state/IScene.h"
#include "data/player/item/SortFilterTypeData.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuDialog.h"
#include "menus/groupfinder/GroupBattleRankingData.h"
#include "net/message/item/ItemRecords.h"

#include <memory>
#include <optional>
#include <vector>

namespace game {

class LegacyUIGroupBattleRankingItemList;
class LegacyUISortFilterGroupBattleRanking;
class UIPopupWindow;
struct FieldContext;
struct GroupBattleEvent;
struct InventoryUpdateEvent;

// The results of a group battle: the ranking, once the server has calculated it, and then the reward. Afterwards, the
// field warps the player out of the map.
class GroupBattleRankingMain final : public IScene, public MenuEventReceiver {
public:
    GroupBattleRankingMain();
    ~GroupBattleRankingMain() override;

    void Start(const FieldContext& fieldContext);
    void OnRecvGroupBattleRankingEvent(const GroupBattleEvent& event);
    void OnRecvInventoryUpdateEventForQuestReward(const InventoryUpdateEvent& event);

    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return _state == StateId::Null; }

private:
    enum class StateId { Null, Load, Init, Update, Popup, Reward, Release };
    enum class GroupBattleRewardResult { Success = 0, Failed = 1, ToPresentBox = 2 };

    void OnRecvEvent(const EventPacketBase& event) override;
    void UpdateRanking();
    void OpenFilter();
    void UpdateFilter();
    void CreateRewardPopup();
    void ShowRewardReceivingAlert();

    StateId _state = StateId::Null;
    const FieldContext* _fieldContext = nullptr;
    float _remainedTimeToSend = 1;           // seconds
    std::shared_ptr<UIPopupWindow> _waiting; // shown until the ranking has arrived
    std::optional<MenuDialog> _dialog;
    GroupBattleRankingItemDataList _groupBattleRankingItemDataList;
    std::unique_ptr<LegacyUIGroupBattleRankingItemList> _groupBattleRankingItemList;
    std::unique_ptr<LegacyUISortFilterGroupBattleRanking> _sortFilterPopUp; // created lazily
    std::optional<TradePacketParameter> _reward;
    GroupBattleRewardResult _rewardResponseCode{};
};

} // namespace game
