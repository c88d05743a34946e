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
    void Destroy(); // also destroys the remaining cards

    bool IsLoading();                                 // call once per frame until it returns false
    CardPtr PopZephCard();                            // the next card; null if the pile is empty
    CardPtr PopZephCardByCardId(std::int32_t cardId); // null if the card isn't in the pile
    std::size_t GetCardCount() const { return _hand.size(); }

private:
    CardPtr Take(std::vector<CardPtr>::iterator card);

    LegacyUIObjectBase _rootObject;
    std::vector<CardPtr> _hand; // the first card is dealt next
    LegacyUIRawImage _deck;     // covers the cards
};

} // namespace game
