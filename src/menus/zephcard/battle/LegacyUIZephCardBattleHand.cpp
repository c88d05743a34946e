/*
 * Keeps one player's cards in a centred row, animates them, and lets the player choose one from
 * the own hand. AddHand takes ownership of a card and PopZephCardByCardId gives it back; in
 * between, Move sets its position. A tap records the card in _selectedCardId and shows the select
 * button, whose flag the owner polls. The opponent's hand has no Control, so the input functions
 * do nothing there.
 */
#include "menus/zephcard/battle/LegacyUIZephCardBattleHand.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/ZephCardMsgNo.h"
#include "core/math/EaseHelper.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "field/FieldContext.h"
#include "menus/zephcard/battle/ZephCardBattleButton.h"
#include "menus/zephcard/battle/ZephCardBattleContext.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIView.h"
#include "ui/widgets/gesture/LegacyUIGestureRecognizer.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

// A chosen card rises by 64 units in 0.2, slightly slower than the 0.15 for lining up or falling
// back. Neighbours stand 176 units apart, centre to centre.
constexpr float cardMoveTime = 0.15f, cardRiseTime = 0.2f, cardRise = 64, cardDistance = 176;

} // namespace

// Handles touches on the cards, using an area behind all widgets, and on the button.
class LegacyUIZephCardBattleHand::Control {
public:
    Control(const ZephCardBattleContext& context, engine::RectTransform& board)
        : selectButton(MakeZephCardBattleButton(context, board, ZephCardMsgNo::ZEPH_CARD_BATTLE_CEAD_SELECT_BUTTON)),
          _gestureArea(&context.fieldContext.uiCreator->CreateGestureView(
              UICanvasManager::getCanvas(UICanvasList::UICANVAS_MOVE_STICK).getTransform(), gesture)) {
        gesture.SetHoldEnabled(false);
        selectButton->SetAnchor(RectTransformAnchor::Bottom | RectTransformAnchor::Right);
        selectButton->SetActive(false);
        // Input starts disabled, so taps have no effect until SetEnableControl(true) is called.
        SetEnabled(false);
    }
    ~Control() {
        // The area lies on a canvas of its own, not below the board, so destroying the hand's root
        // object wouldn't remove it.
        if (_gestureArea)
            _gestureArea->GetObject().Destroy();
    }

    void SetEnabled(bool enabled) {
        selectButton->SetEnableControl(enabled);
        _gestureArea->SetUserInteractionEnabled(enabled);
        gesture.SetEnabled(enabled);
    }

    std::unique_ptr<LegacyUIRawImageButton> selectButton;
    LegacyUIGestureRecognizer gesture;

private:
    // Created with a reference to gesture, so it has to stay declared after it.
    engine::Ref<LegacyUIView> _gestureArea;
};

// Under the Close rule the opponent's cards are hidden, while the own hand stays visible. Just the
// own hand gets a Control.
LegacyUIZephCardBattleHand::LegacyUIZephCardBattleHand(const ZephCardBattleContext& context,
                                                       engine::RectTransform& board, bool isOwn)
    : _uiCanvas(context.uiCanvas),
      _isOwn(isOwn),
      _isHideHand(!isOwn && context.gameRule == ZephCardBattleRule::Close),
      _rootObject(board, "Hand") {
    if (isOwn) {
        _control = std::make_unique<Control>(context, board);
        _control->gesture.tap = [this](auto&, const LegacyUITapEvent& event) { OnTap(event.position); };
    }
    LocateObject();
}

// Defined here because the unique_ptr can delete Control only where that class is complete.
LegacyUIZephCardBattleHand::~LegacyUIZephCardBattleHand() = default;

void LegacyUIZephCardBattleHand::Destroy() {
    // Goes first, so that no tap can reach the hand while it is being taken apart. The animations
    // stop next, because their callbacks hold references to the transforms of the cards destroyed
    // below.
    _control = nullptr;
    _animations.StopAll();
    for (const CardPtr& card : std::exchange(_hand, {}))
        card->Destroy();
    _rootObject.Destroy();
}

// Reads the orientation and the canvas edges anew, so another call adapts the layout after the
// screen has changed. The opponent's offset mirrors the own one.
void LegacyUIZephCardBattleHand::LocateObject() {
    const float y = Hardware::IsLandscape() ? 24 : 140;
    _rootObject.SetPosition(0, _isOwn ? y : -y);
    const UICoordinateSystem& coords = _uiCanvas.getCoords();
    if (_control)
        _control->selectButton->SetPosition(-96 - coords.getRightX(), coords.getBottomY() + 48);
}

// Cards

void LegacyUIZephCardBattleHand::AddHand(CardPtr card) {
    if (card) {
        card->SetParent(_rootObject.GetTransform());
        card->SetHide(_isHideHand);
        _hand.push_back(std::move(card));
    }
    // Any change in the number of cards shifts the middle, so the whole row moves. This also runs
    // for a null card, which lets a caller close the gap after a pop when the pile has nothing
    // left to deal.
    for (std::size_t i = 0; i < _hand.size(); ++i)
        Move(i, 0, cardMoveTime);
}

LegacyUIZephCardBattleHand::CardPtr LegacyUIZephCardBattleHand::PopZephCardByCardId(std::int32_t cardId) {
    const auto found =
        std::ranges::find_if(_hand, [=](const CardPtr& card) { return card->GetStatus().cardId == cardId; });
    if (found == _hand.end())
        return nullptr;
    // A running animation would go on moving the card after it has passed to its new owner.
    _animations.Stop(cardId);
    CardPtr card = std::move(*found);
    // The remaining cards stay where they are until the next AddHand or tap.
    _hand.erase(found);
    return card;
}

void LegacyUIZephCardBattleHand::Move(std::size_t index, float y, float duration) {
    engine::RectTransform& card = _hand[index]->GetTransform();
    // Distance from the middle of the row, in cards. With five cards, index 0 gives -2 and so x =
    // -352, and index 4 gives 352. With four, index 0 gives -1.5 and x = -264.
    const float fromMiddle = static_cast<float>(index) - static_cast<float>(_hand.size() - 1) / 2;
    // Starts from where the card is now, so a move that interrupts another doesn't make it jump.
    const engine::Vector2 start = card.GetAnchoredPosition(), end{cardDistance * fromMiddle, y};
    // The card's ID is the key under which PopZephCardByCardId stops the animation. The callback
    // refers to the card's transform, so the card must not be destroyed while this runs.
    _animations.Play(duration, _hand[index]->GetStatus().cardId,
                     [=, &card](float t) { card.SetAnchoredPosition(Lerp(start, end, EaseHelper::CubicEaseIn(t))); });
}

// Input

void LegacyUIZephCardBattleHand::OnTap(engine::Vector2 position) {
    const auto touched = std::ranges::find_if(_hand, [&](const CardPtr& card) {
        return card->GetTransform().ContainsScreenPoint(position, &_uiCanvas.getWorldCamera());
    });
    // A tap beside the cards keeps the current choice.
    if (touched == _hand.end())
        return;
    const std::int32_t id = (*touched)->GetStatus().cardId;
    // Tapping the chosen card again puts it back. With card 12 chosen, a tap on 12 resets the ID
    // to 0, meaning none, and hides the button; a tap on 30 chooses 30 instead.
    const bool isPutBack = id == _selectedCardId;
    SoundManager::PlaySE(isPutBack ? SoundConstant::SE_UI_SCREEN_CANCEL : SoundConstant::SE_UI_SCREEN_OK);
    _selectedCardId = isPutBack ? 0 : id;
    _control->selectButton->SetActive(!isPutBack);
    // Moving the whole hand also lowers the card chosen before, without having to remember which
    // one it was.
    for (std::size_t i = 0; i < _hand.size(); ++i)
        if (_hand[i]->GetStatus().cardId == _selectedCardId)
            Move(i, cardRise, cardRiseTime);
        else
            Move(i, 0, cardMoveTime);
}

void LegacyUIZephCardBattleHand::SetEnableControl(bool enabled) {
    if (_control)
        _control->SetEnabled(enabled);
}

bool LegacyUIZephCardBattleHand::GetSelectButtonPushedFlag() const {
    return _control && _control->selectButton->GetPushedFlag();
}

// Forgets the choice and hides the button, but moves no card: a raised one keeps its height until
// it is popped or the row is lined up again.
void LegacyUIZephCardBattleHand::ClearSelectedIndex() {
    _selectedCardId = 0;
    if (_control)
        _control->selectButton->SetActive(false);
}

} // namespace game
