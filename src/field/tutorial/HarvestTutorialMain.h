#pragma once

#include "engine/math/Vector.h"
#include "field/net/MenuEventReceiver.h"
#include "field/tutorial/FieldTutorialMain.h"

#include <cstdint>
#include <memory>

namespace game {

class UIFieldTrade;
struct InventoryUpdateEvent;

// Tutorial for harvesting, at a separate harvest point. Found items are displayed as usual, and granted as a quest
// reward. A player who walks too far away is moved back.
class HarvestTutorialMain final : public FieldTutorialMain, public MenuEventReceiver {
public:
    explicit HarvestTutorialMain(FieldMain& field);
    ~HarvestTutorialMain() override;

    // `tutorialId` chooses the location; the others are the item to find, and the reward that grants it.
    void Start(std::int32_t tutorialId, std::int32_t harvestItemId, std::int32_t questRewardId);

private:
    // The tutorial's steps, stored in the context's `sequence`.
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
    bool _warpFlag = false; // the player is being moved back to the start position
    std::shared_ptr<UIFieldTrade> _tradeMenu;
};

} // namespace game
