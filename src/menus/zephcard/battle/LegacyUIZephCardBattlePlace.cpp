/*
 * Shows the two played cards of a turn in the middle of the table: they slide in, strike and are
 * swept away to the left. SetCard takes ownership of the cards and clears the previous pair; the
 * Start methods then set up movements, which Update advances. The movements hold references to the
 * cards' transforms, so they have to be stopped before a card is destroyed.
 */
#include "menus/zephcard/battle/LegacyUIZephCardBattlePlace.h"

#include "engine/canvas/RectTransform.h"
#include "engine/math/Matrix.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvas.h"

#include <cmath>
#include <numbers>
#include <utility>

namespace game {
namespace {

constexpr std::int32_t ownPlayedCard = 0, opponentPlayedCard = 1; // IDs of the cards' animations

// The player's own card lies below the centre and the opponent's above it: at y = -152 and 152 in
// landscape, otherwise at -256 and 256.
engine::Vector2 GetPlayedCardPlace(bool isOwn) {
    const float y = Hardware::IsLandscape() ? 152 : 256;
    return {0, isOwn ? -y : y};
}

} // namespace

// Either card may be null, since ForEachCard skips it. No position is set here;
// StartAnimationStartPos or LoacateObject does that.
void LegacyUIZephCardBattlePlace::SetCard(CardPtr own, CardPtr opponent) {
    ClearCard();
    ownCard = std::move(own);
    opponentCard = std::move(opponent);
    ForEachCard([&](LegacyUIZephCard& card, bool) { card.SetParent(_uiCanvas.getTransform()); });
}

void LegacyUIZephCardBattlePlace::ClearCard() {
    _animations.StopAll();
    ForEachCard([](LegacyUIZephCard& card, bool) { card.Destroy(); });
    ownCard = nullptr;
    opponentCard = nullptr;
}

void LegacyUIZephCardBattlePlace::Update() {
    // The cards may have been played before their images were loaded.
    ForEachCard([](LegacyUIZephCard& card, bool) { card.Update(); });
    _animations.Update();
}

void LegacyUIZephCardBattlePlace::LoacateObject() {
    // A running movement would otherwise overwrite the new position at the next Update.
    _animations.StopAll();
    ForEachCard(
        [](LegacyUIZephCard& card, bool isOwn) { card.GetTransform().SetAnchoredPosition(GetPlayedCardPlace(isOwn)); });
}

void LegacyUIZephCardBattlePlace::StartAnimationStartPos() {
    ForEachCard([&](LegacyUIZephCard& card, bool isOwn) {
        engine::RectTransform& rect = card.GetTransform();
        const engine::Vector2 start = rect.GetAnchoredPosition(), end = GetPlayedCardPlace(isOwn);
        // The lambda runs after this method has returned, so it copies start and end and refers
        // only to the transform.
        _animations.Play(0.5f, isOwn ? ownPlayedCard : opponentPlayedCard,
                         [=, &rect](float t) { rect.SetAnchoredPosition(Lerp(start, end, t)); });
    });
}

void LegacyUIZephCardBattlePlace::StartAnimationOwnAttack() { Attack(ownCard, 32); }
void LegacyUIZephCardBattlePlace::StartAnimationOpponentAttack() { Attack(opponentCard, -32); }

void LegacyUIZephCardBattlePlace::Attack(const CardPtr& card, float distance) {
    if (!card)
        return;
    engine::RectTransform& rect = card->GetTransform();
    const engine::Vector2 start = rect.GetAnchoredPosition();
    // The sine rises from 0 to 1 and falls back to 0, so the card ends where it began. With a
    // distance of 32, a card at y = -152 reaches -120 halfway.
    _animations.Play(0.2f, ownPlayedCard, [=, &rect](float t) {
        rect.SetAnchoredPosition(start + engine::Vector2{0, distance * std::sin(std::numbers::pi_v<float> * t)});
    });
}

void LegacyUIZephCardBattlePlace::StartAnimationOut() {
    // This is 128 units beyond the left edge: x = -768 on a canvas 1280 wide.
    const engine::Vector2 end{-128 - static_cast<float>(_uiCanvas.getWidth()) / 2, 0};
    ForEachCard([&](LegacyUIZephCard& card, bool isOwn) {
        engine::RectTransform& rect = card.GetTransform();
        _animations.Play(1, isOwn ? ownPlayedCard : opponentPlayedCard, [=, &rect](float t) {
            // Interpolates from the card's current position in each frame, so that it accelerates.
            rect.SetAnchoredPosition(Lerp(rect.GetAnchoredPosition(), end, t));
            rect.SetLocalScale({1 - 0.6f * t, 1 - 0.6f * t, 1});
            rect.SetLocalRotation(engine::Quaternion::Euler({0, 0, isOwn ? 30 * t : -30 * t}));
        });
    });
}

} // namespace game
