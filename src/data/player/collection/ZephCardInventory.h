#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <string>
#include <vector>

namespace game {

class MasterZephCardData;
struct ZephCardBattleDeckParameter;
struct ZephCardBattleEvent;

// A deck of five cards for the card game.
class ZephCardDeck {
public:
    void FromPacket(const ZephCardBattleDeckParameter& param);
    void UpdateDeckData(const ZephCardDeck& deck) { *this = deck; }

    bool Add(std::int32_t cardId); // false if the deck is full or already contains the card
    bool Remove(std::int32_t cardId);
    bool Contains(std::int32_t cardId) const;
    bool IsEqual(const ZephCardDeck& deck) const { return deckName == deck.deckName && cardIds == deck.cardIds; }
    bool IsCompleted() const { return !Contains(0); }
    std::int32_t GetCount() const;
    std::int32_t GetTotalCost(const MasterZephCardData& masterTable) const;

    std::string deckName;
    std::array<std::int32_t, 5> cardIds{}; // 0 for empty slots
};

// The player's cards and decks for the card game.
class ZephCardInventory {
public:
    static constexpr std::int32_t MaxDeckNum = 3;

    void RecvHaveCardID(const ZephCardBattleEvent& packet);
    void RecvDecks(const ZephCardBattleEvent& packet);

    bool IsCachedHaveCardID() const { return !haveCardID.empty(); }
    bool IsCachedDeckData() const { return !Decks.empty(); }
    bool IsHave(std::int32_t cardId) const;
    bool IsExistDeck(std::int32_t deckIndex) const;
    bool IsSetByIndex(std::int32_t cardId, std::int32_t deckIndex) const;

    std::vector<std::int32_t> haveCardID; // in the order in which the player received them
    std::vector<ZephCardDeck> Decks;      // empty until received from the server
};

} // namespace game
