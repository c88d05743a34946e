/*
 * Keeps one holder's cards twice, as values to be counted and as models to be shown; AddCard and
 * Clear change both lists together. In each frame, Update advances the models, refreshes the total
 * if a model's Update returns true, and then places the label beside the first card. The total is
 * hidden until ShowHandSum is called, and again after Clear, which leaves the root object and the
 * label in place for another hand.
 */
#include "menus/casino/blackjack/BlackjackHand.h"

#include "camera/CameraManager.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CasinoMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "field/FieldContext.h"
#include "menus/casino/CasinoResourceCaches.h"
#include "menus/casino/blackjack/BlackjackCard.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <string>

namespace game {
BlackjackHand::BlackjackHand(const FieldContext& context, const CasinoCardResourceCache& resource,
                             CasinoBlackjackActionType holder)
    : _context(context),
      _resource(resource),
      _holder(holder),
      _rootObject(&engine::SceneObject::Create("Hand")),
      _label(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(), "HandSum"),
      _baseImage(_label.GetTransform(),
                 {.type = LegacyUIRawImage::ImageType::NinePatch,
                  .slot = UIResource::COMMON_2,
                  .part = {144, 328, 40, 40},
                  .border = {16, 0, 16, 0},
                  .size = {100, 40}},
                 *context.uiCreator),
      _handSumText(&CustomTextExtension::Place(
          context.uiCreator->CreateClipRectText(), _label.GetTransform(),
          {.size = {100, 40}, .alignment = engine::TextAnchor::MiddleCenter, .fontSize = 24})) {
    // LocateObjects computes positions from the lower left corner of the screen, so the label must
    // be anchored there.
    _label.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    _label.SetActive(false);
}

BlackjackHand::~BlackjackHand() {
    // The card objects go first, while the root object that their models are attached to still
    // exists.
    _cardList.clear();
    _label.Destroy();
    if (_rootObject)
        _rootObject->DestroyImmediate();
}

void BlackjackHand::AddCard(const CasinoCardParameter& card, bool isOpened, float delay) {
    // The value is stored first, so that the size of _hand is the card's place counted from 1. The
    // first card gets place 1, the same place that LocateObjects uses for the label.
    _hand.push_back(card);
    engine::SceneObject& model = _resource.CreateCard(static_cast<std::int32_t>(card.suit), card.number);
    model.GetTransform().SetParent(&_rootObject->GetTransform(), false);
    _cardList.push_back(
        std::make_unique<BlackjackCard>(model, _holder, static_cast<std::int32_t>(_hand.size()), isOpened, delay));
}

void BlackjackHand::OpenTopCard() {
    // This turns the card added last, so a face-down card must be opened before another one is
    // added.
    if (!_cardList.empty())
        _cardList.back()->StartOpenAnimation();
}

bool BlackjackHand::IsTopCardAnimation() const { return !_cardList.empty() && _cardList.back()->IsAnimation(); }

void BlackjackHand::Update() {
    // The card's Update stands first in the condition because it must run in each frame, even
    // while the label is hidden.
    for (const auto& card : _cardList)
        if (card->Update() && _label.IsActive())
            RefleshHandSum();
    LocateObjects();
}

void BlackjackHand::ShowHandSum() {
    _label.SetActive(true);
    RefleshHandSum();
}

// Counts all cards in _hand, including those still face down or moving. Each call on a player's
// bust or two-card 21 plays the sound again, so call it when the hand has changed, not in each
// frame.
void BlackjackHand::RefleshHandSum() {
    using No = CasinoMsgNo;
    const Message& texts = _context.messageResource->casinoMessage;
    const BlackjackHandSum sum = GetHandSum();
    const bool isPlayers = _holder == CasinoBlackjackActionType::Player;
    std::string text = std::to_string(sum.hard);
    float width = 64;
    // The order of the cases matters. 10, 6 and 6 make 22, a bust. An ace and a king have hard 11
    // and soft 21, and must be caught as a blackjack before the soft case would show both totals.
    // Ace, 5 and 5 also reach 21, but with three cards, so the plain number is shown.
    if (sum.IsBust()) {
        text = texts.GetMessage(No::BLACKJACK_HAND_STATE_BUST);
        width = 92;
        // No other case sets a colour, so the label stays red until Clear makes it white again.
        _handSumText->SetColor(UIGlobal::IMAGE_COLOR_RED);
        if (isPlayers)
            SoundManager::PlaySE(SoundConstant::SE_CASINO_BJ_BUST);
    } else if (sum.Is21() && _hand.size() == 2) {
        text = texts.GetMessage(No::BLACKJACK_HAND_STATE_BLACKJACK);
        width = 148;
        if (isPlayers)
            SoundManager::PlaySE(SoundConstant::SE_CASINO_BJ_BJ);
    } else if (sum.Is21()) {
        text = std::to_string(BlackjackHandSum::BlackjackNum);
    } else if (sum.soft != -1) {
        // An ace and a 6 are shown with both totals, 7 and 17, on a wider label.
        text = TextUtil::Replace(texts.GetMessage(No::BLACKJACK_HAND_STATE_SEPARATE), text, std::to_string(sum.soft));
        width = 92;
    }
    _handSumText->SetText(text);
    _baseImage.SetSize(width, 40);
}

// The label is placed at the screen position of the first card's corner.
void BlackjackHand::LocateObjects() {
    // The whole hand is shifted to the left in portrait. This shift isn't added to the label's
    // position below, which has its own larger distance for portrait, 0.22 instead of 0.1.
    const engine::Vector3 root{Hardware::IsLandscape() ? 0 : -0.18f, 0, 0},
        corner{-BlackjackCard::Width / 2 - (Hardware::IsLandscape() ? 0.1f : 0.22f), 0, BlackjackCard::Length / 2};
    _rootObject->GetTransform().SetLocalPosition(root);
    engine::Vector3 seen;
    CameraManager::GetViewPosition(BlackjackCard::GetGoal(_holder, 1) + corner, seen);
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    // The view position is a fraction of the screen: 0.5 in x puts the label at half the width.
    _label.SetPosition(seen.x * static_cast<float>(coords.getWidth()), seen.y * static_cast<float>(coords.getHeight()));
}

void BlackjackHand::Clear() {
    _hand.clear();
    _cardList.clear();
    _handSumText->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    _label.SetActive(false);
}

} // namespace game
