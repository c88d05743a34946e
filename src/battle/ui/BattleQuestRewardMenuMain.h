#pragma once

#include "core/state/IScene.h"

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace game {

class UIFieldTrade;
struct FieldContext;

// Shows additional rewards of a battle in sequence. The player has already received them.
class BattleQuestRewardMenuMain final : public IScene {
public:
    BattleQuestRewardMenuMain();
    ~BattleQuestRewardMenuMain() override;

    void Start(std::span<const std::int32_t> questRewardIds, const FieldContext& fieldContext);

    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return !_trade; }

private:
    void ShowNext();

    const FieldContext* _fieldContext = nullptr;
    std::vector<std::int32_t> _questRewardIds;
    std::size_t _currentQuestRewardIndex = 0; // index of the next reward
    std::shared_ptr<UIFieldTrade> _trade;     // null after the last reward
};

} // namespace game
