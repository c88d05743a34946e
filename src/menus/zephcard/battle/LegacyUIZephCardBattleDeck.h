#pragma once

#include "menus/zephcard/LegacyUIZephCard.h"

#include <cstddef>
#include <memory>
#include <vector>

namespace game {

struct ZephCardBattleContext;

// The pile from which a player's cards are dealt.
class LegacyUIZephCardBattleDeck {
public:
    using CardPtr = std::unique_ptr<LegacyUIZephCard>;

    LegacyUIZephCardBattleDeck(const ZephCardBattleContext& context, engine::RectTransform& board,
                               const std::vector<std::int32_t>& cardIds, bool isOwn);
    void Destroy(); // destroys the cards that are left, too

    bool IsLoading();                                 // call it once a frame until it returns false
    CardPtr PopZephCard();                            // the next card; null when none is left
    CardPtr PopZephCardByCardId(std::int32_t cardId); // null if the card isn't in the pile
    std::size_t GetCardCount() const { return _hand.size(); }

private:
    CardPtr Take(std::vector<CardPtr>::iterator card);

    LegacyUIObjectBase _rootObject;
    std::vector<CardPtr> _hand; // the first is dealt next
    LegacyUIRawImage _deck;     // lies over the cards
};

} // namespace game
