#pragma once

#include "menus/zephcard/battle/LegacyUIZephCardBattleDeck.h"
#include "menus/zephcard/battle/LegacyUIZephCardBattleHand.h"

namespace game {

// A player's side of the table: the player's own at the lower edge of the screen, the opponent's at the upper one.
// While a turn is shown, it slides out of the way.
class LegacyUIZephCardBattlleUI final : private IUIAnimationOpen, private IUIAnimationClose {
public:
    LegacyUIZephCardBattlleUI(const ZephCardBattleContext& context, const std::vector<std::int32_t>& cardIds,
                              bool isOwn);
    void Destroy();

    void StartOpenAnimation() { _animationObject.StartOpenAnimation(); }
    void StartCloseAnimation() { _animationObject.StartCloseAnimation(); }
    bool IsAnimation() const { return _animationObject.IsAnimation(); }
    void LocateObjects() { hand.LocateObject(); }
    // Deals a card, unless the player holds three already. True once all dealt cards have reached their places.
    bool UpdateDealing();
    std::unique_ptr<LegacyUIZephCard> TakeCard(std::int32_t cardId); // also takes cards that aren't dealt yet

private:
    void UpdateOpenAnimation(float t) override;
    void UpdateCloseAnimation(float t) override;

    const engine::Vector2 _rootPos, _animationPos; // its place on the table, and its place out of the way
    LegacyUIAnimationObjectNew _animationObject;

public:
    LegacyUIZephCardBattleDeck deck;
    LegacyUIZephCardBattleHand hand;
};

} // namespace game
