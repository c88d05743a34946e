/*
 * Builds a pile of cards from a list of card IDs, stacked in one place under an image of a card's
 * back, and hands them out one by one. The owner calls IsLoading until the cards are loaded, then
 * pops them. Both ways of popping go through Take, which passes ownership to the caller, so
 * Destroy affects just the cards that are still in the pile.
 */
#include "menus/zephcard/battle/LegacyUIZephCardBattleDeck.h"

#include "data/master/MasterDatas.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "menus/zephcard/ZephCardResources.h"
#include "menus/zephcard/battle/ZephCardBattleContext.h"

#include <algorithm>
#include <utility>

namespace game {

LegacyUIZephCardBattleDeck::LegacyUIZephCardBattleDeck(const ZephCardBattleContext& context,
                                                       engine::RectTransform& board,
                                                       const std::vector<std::int32_t>& cardIds, bool isOwn)
    : _rootObject(board, "Deck"), _deck(LegacyUIRawImage::ImageType::ClipRect, *context.fieldContext.uiCreator) {
    _rootObject.SetAnchor((isOwn ? RectTransformAnchor::Bottom : RectTransformAnchor::Top) |
                          RectTransformAnchor::Right);
    _rootObject.SetPosition(-82, 0);
    // IDs without a row in the master data are skipped, so the pile can be smaller than cardIds.
    for (const std::int32_t id : cardIds)
        if (const ZephCardData* const row = context.fieldContext.masterDatas->masterZephCardData->GetById(id)) {
            _hand.push_back(std::make_unique<LegacyUIZephCard>(ZephCardStatusData(*row), _rootObject.GetTransform(),
                                                               *context.fieldContext.uiCreator, context.pictures,
                                                               context.commonResource));
            // Shifts the card by 20 units towards the outside: down for the own pile, up for the
            // opponent's.
            _hand.back()->GetTransform().SetAnchoredPosition({0, isOwn ? -20.f : 20.f});
            _hand.back()->SetShowMode(LegacyUIZephCard::ShowMode::Detail);
        }
    // Attached after the cards, so that it comes last among the siblings and is drawn over them.
    _deck.SetParent(_rootObject.GetTransform());
    _deck.SetImage(context.commonResource.GetZephCardBackImageResource());
    ZephCardPictures::ShowWhole(_deck);
    _deck.SetSize(LegacyUIZephCard::Width, LegacyUIZephCard::Height);
}

void LegacyUIZephCardBattleDeck::Destroy() {
    // Emptying _hand first means that GetCardCount returns 0 from here on, and no destroyed card
    // stays in the list.
    for (const CardPtr& card : std::exchange(_hand, {}))
        card->Destroy();
    _rootObject.Destroy();
}

bool LegacyUIZephCardBattleDeck::IsLoading() {
    // Updates the whole pile before the check below, which stops at the first card still loading.
    // Otherwise the cards behind that one would have to wait for it.
    for (const CardPtr& card : _hand)
        card->Update();
    return std::ranges::any_of(_hand, &LegacyUIZephCard::GetIsLoading);
}

// For an empty pile, begin() equals end(), which Take turns into null.
LegacyUIZephCardBattleDeck::CardPtr LegacyUIZephCardBattleDeck::PopZephCard() { return Take(_hand.begin()); }

LegacyUIZephCardBattleDeck::CardPtr LegacyUIZephCardBattleDeck::PopZephCardByCardId(std::int32_t cardId) {
    return Take(std::ranges::find_if(_hand, [=](const CardPtr& card) { return card->GetStatus().cardId == cardId; }));
}

LegacyUIZephCardBattleDeck::CardPtr LegacyUIZephCardBattleDeck::Take(std::vector<CardPtr>::iterator card) {
    if (card == _hand.end())
        return nullptr;
    CardPtr taken = std::move(*card);
    // The other cards keep their order, so taking one by its ID from the middle doesn't change
    // which of the rest is dealt next.
    _hand.erase(card);
    _deck.SetActive(!_hand.empty());
    return taken;
}

} // namespace game
