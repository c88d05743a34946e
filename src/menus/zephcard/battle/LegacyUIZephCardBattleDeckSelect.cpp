/*
 * Builds a window with a title, a confirm button and the cards of the player's first deck in a row
 * of slots. The constructor does the whole layout; after that the owner calls Update regularly to
 * keep the cards going, and polls the button's flag to learn of the confirmation. Everything hangs
 * below _rootObject, so hiding or destroying that object takes the window's contents along.
 */
#include "menus/zephcard/battle/LegacyUIZephCardBattleDeckSelect.h"

#include "core/const/msgno/ZephCardMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "menus/zephcard/battle/ZephCardBattleButton.h"
#include "menus/zephcard/battle/ZephCardBattleContext.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

// Wide enough for five slots: their centres run from -256 to 256 and a slot is 140 wide, so the
// row spans 652 of the 664 units.
constexpr engine::Vector2 deckWindowSize{664, 512};

} // namespace

LegacyUIZephCardBattleDeckSelect::LegacyUIZephCardBattleDeckSelect(const ZephCardBattleContext& context)
    : _rootObject(context.uiCanvas.getTransform(), "DeckSelect") {
    using Type = LegacyUIRawImage::ImageType;
    const FieldContext& field = context.fieldContext;
    engine::RectTransform& window = _rootObject.GetTransform();
    _rootObject.SetSize(deckWindowSize.x, deckWindowSize.y);
    // The C++ object is a temporary, but the image it creates stays in the window as a child and
    // goes away with _rootObject.
    LegacyUIRawImage(window,
                     {.type = Type::NinePatchClipRect,
                      .slot = UIPreset::GetCommonTexture(),
                      .part = {512, 400, 72, 96},
                      .border = {32, 48, 32, 48},
                      .size = deckWindowSize},
                     *field.uiCreator);
    CustomTextExtension::Place(field.uiCreator->CreateClipRectText(), window,
                               {.anchor = RectTransformAnchor::Top,
                                .position = {0, -26},
                                .size = {110, 22},
                                .alignment = engine::TextAnchor::MiddleCenter,
                                .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})
        .SetText(field.messageResource->zephCardMessage.GetMessage(ZephCardMsgNo::ZEPH_CARD_BATTLE_DECK_SELECT_TITLE));
    LegacyUIRawImage(window,
                     {.type = Type::NinePatchClipRect,
                      .slot = UIPreset::GetCommonTexture(),
                      .part = {560, 496, 24, 8},
                      .border = {8, 0, 8, 0},
                      .anchor = RectTransformAnchor::Bottom,
                      .position = {0, 84},
                      .size = {604, 8}},
                     *field.uiCreator);
    // Placed 50 units above the bottom edge, below the dividing line at 84.
    _selectButton = MakeZephCardBattleButton(context, window, ZephCardMsgNo::ZEPH_CARD_BATTLE_DECK_SELECT_BUTTON);
    _selectButton->SetAnchor(RectTransformAnchor::Bottom);
    _selectButton->SetPosition(0, 50);

    const auto& decks = field.userData->ZephCardInventroy.Decks;
    // Without a deck, the window keeps its title and button but shows no cards.
    if (decks.empty())
        return;
    // Centre of the first slot. With steps of 128, five cards stand at -256, -128, 0, 128 and 256,
    // which is symmetrical about the middle of the window.
    float x = -256;
    for (const std::int32_t id : decks[0].cardIds) {
        if (const ZephCardData* const row = field.masterDatas->masterZephCardData->GetById(id))
            AddCard(context, *row, x);
        // Advances even if the ID has no master data, so an unknown second card leaves a gap at
        // -128 and the third still stands at 0.
        x += 128;
    }
}

void LegacyUIZephCardBattleDeckSelect::AddCard(const ZephCardBattleContext& context, const ZephCardData& row, float x) {
    const LegacyUICreator& uiCreator = *context.fieldContext.uiCreator;
    // The frame behind the card, and also its parent, so the card needs no position of its own. At
    // 140 units wide and 128 apart, neighbouring slots overlap by 12.
    const LegacyUIRawImage slot(_rootObject.GetTransform(),
                                {.type = LegacyUIRawImage::ImageType::NinePatch,
                                 .slot = UIPreset::GetCommonTexture(),
                                 .part = {512, 512, 88, 88},
                                 .border = {40, 40, 40, 40},
                                 .position = {x, 0},
                                 .size = {140, 240}},
                                uiCreator);
    _card.push_back(std::make_unique<LegacyUIZephCard>(ZephCardStatusData(row), slot.GetRectTransform(), uiCreator,
                                                       context.pictures, context.commonResource));
    _card.back()->SetShowMode(LegacyUIZephCard::ShowMode::Simple);
    // Under the Random rule the player confirms the deck without seeing the cards.
    _card.back()->SetHide(context.gameRule == ZephCardBattleRule::Random);
}

LegacyUIZephCardBattleDeckSelect::~LegacyUIZephCardBattleDeckSelect() {
    // The cards are destroyed before the root, because their parents are slots below it.
    for (const auto& card : _card)
        card->Destroy();
    _rootObject.Destroy();
}

void LegacyUIZephCardBattleDeckSelect::Update() {
    for (const auto& card : _card)
        card->Update();
}

void LegacyUIZephCardBattleDeckSelect::SetActive(bool active) { _rootObject.SetActive(active); }

} // namespace game
