#pragma once

#include "engine/math/Vector.h"
#include "field/net/MenuEventReceiver.h"
#include "field/tutorial/FieldTutorialMain.h"

#include <cstdint>
#include <memory>

namespace game {

class UIFieldTrade;
struct InventoryUpdateEvent;

// Teaches how to harvest, at a point of its own. What is found there is shown as always, and comes as the reward of a
// quest. Who walks too far away is brought back.
class HarvestTutorialMain final : public FieldTutorialMain, public MenuEventReceiver {
public:
    explicit HarvestTutorialMain(FieldMain& field);
    ~HarvestTutorialMain() override;

    // The first says where it takes place, and the others what is found and the reward that brings it.
    void Start(std::int32_t tutorialId, std::int32_t harvestItemId, std::int32_t questRewardId);

private:
    // The steps, as the context's sequence counts them
    enum StepId : std::int32_t { WaitQuestStart = 0, Move = 1, WaitTrade = 2, WaitQuestEnd = 3, End = 5 };
    class TutorialMapActionPoint;
    struct Layout;

    void UpdateStep() override;
    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvInventoryUpdateEventForQuestReward(const InventoryUpdateEvent& event);

    void StartMoving();
    void KeepInArea();
    void CreateTradeMenu();
    void UpdateTrade();
    void QuestRewardInventory();

    const Layout* _layout = nullptr;
    std::int32_t _harvestItemId = 0, _questRewardId = 0;
    bool _warpFlag = false; // the player is being brought back
    std::shared_ptr<UIFieldTrade> _tradeMenu;
};

} // namespace game
