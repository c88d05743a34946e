#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"

#include <cstdint>
#include <memory>
#include <string>

namespace game {

class UIFieldTrade;
class UIPopupWindow;
struct FieldContext;
struct InventoryUpdateEvent;
struct QuestRewardData;
struct TradeEvent;

// Shows the reward and cost of a MasterQuestRewardData row, and makes the exchange if the player agrees. It can also
// only check whether the exchange is currently possible, without any dialog.
class QuestRewardMain final : public IScene, public MenuEventReceiver {
public:
    enum class QuestRewardMenuResult : std::int32_t {
        Cancel = 0,
        Success = 1,
        Failed = 2,
        BagIsFull = 3,
        NotEnoughMoney = 4,
        NotEnoughMaterial = 5,
        AlreadyRewarded = 6,
        RewardTimeLimit = 7,
        NotEnoughCasinoMedal = 8,
        NotEnoughPaidPlatformPoint = 9,
        NotEnoughFreePlatformPoint = 10,
    };

    QuestRewardMain();
    ~QuestRewardMain() override;

    void Start(std::int32_t questRewardId, bool noCancellation, bool rewardConditionMode,
               const FieldContext& fieldContext);
    QuestRewardMenuResult GetResult() const { return _menuResult; }

    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return _state == StateId::Null; }

private:
    enum class StateId { Null, WaitQuestRewardRequest, QuestRewardConfirm, WaitQuestRewardInventory, QuestRewardAlert };
    struct Quota;
    static const Quota quotas[]; // limits that a reward can raise

    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvTradeEventForQuestReward(const TradeEvent& event);
    void OnRecvInventoryUpdateEventForQuestReward(const InventoryUpdateEvent& event);
    QuestRewardMenuResult CanGetReward() const;
    bool HasCostItems() const;
    bool HasRoom() const;
    void ShowRaisedQuota(const InventoryUpdateEvent& event);
    void CreateAlert(const std::string& title, const std::string& text);
    void Finish(QuestRewardMenuResult result);

    StateId _state = StateId::Null;
    const FieldContext* _fieldContext = nullptr;
    std::int32_t _questRewardId = 0;
    const QuestRewardData* _questRewardData = nullptr; // null for an unknown id
    bool _noCancellation = false, _rewardConditionMode = false;
    QuestRewardMenuResult _menuResult = QuestRewardMenuResult::Cancel;
    std::shared_ptr<UIFieldTrade> _trade;
    std::shared_ptr<UIPopupWindow> _alert;
};

} // namespace game
