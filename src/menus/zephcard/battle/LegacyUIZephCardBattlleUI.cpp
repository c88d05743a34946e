/*
 * Holds a player's pile and hand on one board, which slides in and out as a whole. The animation
 * object drives the slide by calling back into this class. Dealing works by polling: each call of
 * UpdateDealing hands over at most one card.
 */
#include "menus/zephcard/battle/LegacyUIZephCardBattlleUI.h"

#include "core/math/EaseHelper.h"
#include "engine/canvas/RectTransform.h"
#include "menus/zephcard/battle/ZephCardBattleContext.h"
#include "ui/panel/UICanvas.h"

namespace game {
namespace {

constexpr float boardHeight = 256;
constexpr std::size_t cardsInHand = 3;

} // namespace

// The own board is shown at y = 128 from the bottom edge and slides out to -128, which is its full
// height of 256. The deck and the hand use the animation object's transform, so they must stay
// declared after it.
LegacyUIZephCardBattlleUI::LegacyUIZephCardBattlleUI(const ZephCardBattleContext& context,
                                                     const std::vector<std::int32_t>& cardIds, bool isOwn)
    : _rootPos(0, isOwn ? boardHeight / 2 : -boardHeight / 2),
      _animationPos(-_rootPos),
      _animationObject(context.uiCanvas.getTransform(), "CardUI"),
      deck(context, _animationObject.GetTransform(), cardIds, isOwn),
      hand(context, _animationObject.GetTransform(), isOwn) {
    _animationObject.SetAnchor((isOwn ? RectTransformAnchor::Bottom : RectTransformAnchor::Top) |
                               RectTransformAnchor::StretchWidth);
    _animationObject.SetSize(0, boardHeight);
    _animationObject.SetPosition(_rootPos.x, _rootPos.y);
    _animationObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::Custom);
    // The animation object is given pointers to this object, which must therefore stay at the same
    // address.
    _animationObject.SetOpenObject(this);
    _animationObject.SetCloseObject(this);
}

void LegacyUIZephCardBattlleUI::Destroy() {
    deck.Destroy();
    hand.Destroy();
    _animationObject.Destroy();
}

bool LegacyUIZephCardBattlleUI::UpdateDealing() {
    // Nothing is dealt while the board slides, the pile loads or the hand still moves.
    if (IsAnimation() || deck.IsLoading() || hand.IsAnimation())
        return false;
    if (hand.GetCount() >= cardsInHand || deck.GetCardCount() == 0)
        return true;
    hand.AddHand(deck.PopZephCard());
    // Even after the last card the answer is false; a later call returns true once the hand is at
    // rest.
    return false;
}

std::unique_ptr<LegacyUIZephCard> LegacyUIZephCardBattlleUI::TakeCard(std::int32_t cardId) {
    auto card = hand.PopZephCardByCardId(cardId);
    // The pile is searched only if the hand doesn't have the card.
    return card ? std::move(card) : deck.PopZephCardByCardId(cardId);
}

void LegacyUIZephCardBattlleUI::UpdateOpenAnimation(float t) {
    _animationObject.SetAnimationPosition(Lerp(_animationPos, _rootPos, EaseHelper::CubicEaseIn(t)));
}

void LegacyUIZephCardBattlleUI::UpdateCloseAnimation(float t) {
    _animationObject.SetAnimationPosition(Lerp(_rootPos, _animationPos, EaseHelper::CubicEaseOut(t)));
}

} // namespace game
