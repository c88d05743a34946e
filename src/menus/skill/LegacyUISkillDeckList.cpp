/*
 * Shows the character's current skill deck as a horizontally scrolling row of cards, with the
 * number of skills, their total cost and attack, and arrows for changing the deck. UpdateList
 * turns the deck into one skill pointer per slot and gives them to the scroll area, for which
 * UpdateItem fills the cards; a null pointer stands for an empty slot all the way. OnPointerUp
 * goes back from a card to its skill and reports the ID. The parts are children of _animObject, so
 * they move and slide together. Update has to run regularly for icons and scrolling.
 */
#include "menus/skill/LegacyUISkillDeckList.h"

#include "core/const/GameConstant.h"
#include "core/const/msgno/SkillMenuMsgNo.h"
#include "core/math/EaseHelper.h"
#include "data/master/MasterDatas.h"
#include "data/master/skill/SkillData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "menus/skill/LegacyUISkillValues.h"
#include "menus/skill/SkillNumbers.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIScreen.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>
#include <cmath>

namespace game {
namespace {

using DeckImage = LegacyUIRawImage::ImageType;
using DeckNo = SkillMenuMsgNo;

constexpr auto deckBottom = RectTransformAnchor::Bottom;
constexpr engine::Color fewSkillsColor = engine::Color32(255, 58, 58, 255);
constexpr float backWidth = 560, backHeight = 272;
// The resting place of the right arrow; the left one uses the negative x. UpdateLoopAnimation adds
// the swing to it.
constexpr float deckArrowX = 116, deckArrowY = -96;

// One half of the background below the cards; the other half mirrors it.
ImageLayout MakeDeckPlate(bool isRight) {
    // The negative width flips the right half: it starts at 952, which is 672 + 280, and runs back
    // to 672, so both halves share one texture area. They are 280 wide and lie 280 apart, so they
    // touch without a gap.
    return {.slot = UIPreset::GetCommonTexture(),
            .part = isRight ? std::array{952, 512, -280, 134} : std::array{672, 512, 280, 134},
            .position = {isRight ? 140.f : -140.f, -60},
            .size = {280, 134}};
}

} // namespace

// Card

LegacyUISkillDeckButton::LegacyUISkillDeckButton(engine::RectTransform& parent, const FieldMessageResource& message,
                                                 const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(*rectTransform,
                 {.type = DeckImage::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {512, 88, 56, 56},
                  .border = {24, 24, 24, 24},
                  .size = {Width, Height}},
                 uiCreator),
      _iconImage(*rectTransform, {.type = DeckImage::ClipRect, .position = {0, 30}, .size = {128, 128}}, uiCreator),
      _costTimeImage(*rectTransform, true, RectTransformAnchor::Top | RectTransformAnchor::Right, {-30, -26},
                     uiCreator) {
    const auto createText = [&](engine::Vector2 position, engine::Vector2 size) {
        return engine::Ref<CustomText>(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                                                  {.position = position,
                                                                   .size = size,
                                                                   .alignment = engine::TextAnchor::MiddleCenter,
                                                                   .fontSize = 20,
                                                                   .color = UIPreset::GetNormalTextColor()}));
    };
    // SetSkillData fits the name to this same size of 112 by 44, so change both together.
    _nameText = createText({0, -62}, {112, 44});
    _blankText = createText({0, 0}, {112, 44});
    _blankText->SetText(message.skillMenuMessage.GetMessage(DeckNo::SKILL_MENU_MSG_DECK_LIST_EMPTY));
    SetSize(Width, Height);
}

// Cards are reused, so both cases must set each part: a card that showed a skill may get an empty
// slot next, and the other way round. Null selects the empty look.
void LegacyUISkillDeckButton::SetSkillData(const SkillData* skill, UIResourceManager& icons) {
    _blankText->SetActive(!skill);
    _costTimeImage.SetActive(skill != nullptr);
    _nameText->SetText(skill ? skill->name : "");
    // Clearing the icon keeps the previous skill's picture off the empty card. The lines below
    // dereference the skill, so the return has to come before them.
    if (!skill)
        return _iconImage.Clear();
    CustomTextExtension::FitScaleByTextSize(*_nameText, {112, 44});
    // A level image draws the cost here. 100 takes the place of the maximum level that a skill row
    // passes.
    _costTimeImage.SetLevel(GetSkillCost(*skill), 100);
    ShowSkillIcon(skill->id, _iconImage, icons);
}

// Deck

LegacyUISkillDeckList::LegacyUISkillDeckList(UICanvas& uiCanvas, const FieldMessageResource& message,
                                             const MasterDatas& masterDatas, const LegacyUICreator& uiCreator)
    : _message(message),
      _masterDatas(masterDatas),
      _animObject(uiCanvas.getTransform(), "SkillDeckList"),
      _backImage(_animObject.GetTransform(),
                 {.type = DeckImage::NinePatch,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {600, 512, 72, 72},
                  .border = {24, 24, 24, 24}},
                 uiCreator),
      _deckBaseImages{LegacyUIRawImage(_animObject.GetTransform(), MakeDeckPlate(false), uiCreator),
                      LegacyUIRawImage(_animObject.GetTransform(), MakeDeckPlate(true), uiCreator)},
      _scrollArea(_animObject.GetTransform(), "ScrollArea"),
      _leftButton(uiCreator),
      _rightButton(uiCreator) {
    // The number of card objects, not of deck slots. The slots come from the data in UpdateList,
    // and allIndex tells which one a card shows.
    constexpr std::int32_t cards = 5;
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Horizontal, LegacyUISkillDeckButton::Width,
                                       LegacyUISkillDeckButton::Height, ScrollAreaWidth, ScrollAreaHeight, *this,
                                       uiCreator);
    // The cards become children of the scroll area's content, so the scroll area object is created
    // first.
    _scrollArea.CreateMenuItems(cards, [&] {
        return std::make_unique<LegacyUISkillDeckButton>(_scrollArea.GetContentRectTransform(), message, uiCreator);
    });
    _scrollArea.SetPosition(0, 100);

    const auto createText = [&](float x, float y, std::int32_t fontSize, engine::TextAnchor alignment,
                                float width = 110) {
        // The pivot follows the alignment, so that x means the left edge, the right edge or the
        // centre of the text.
        const float side = alignment == engine::TextAnchor::MiddleLeft    ? 0.f
                           : alignment == engine::TextAnchor::MiddleRight ? 1.f
                                                                          : 0.5f;
        return engine::Ref<CustomText>(CustomTextExtension::Place(uiCreator.CreateText(), _animObject.GetTransform(),
                                                                  {.anchor = deckBottom,
                                                                   .position = {x, y},
                                                                   .size = {width, static_cast<float>(fontSize)},
                                                                   .pivot = {side, 0.5f},
                                                                   .alignment = alignment,
                                                                   .fontSize = fontSize,
                                                                   .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE}));
    };
    using enum engine::TextAnchor;
    // The count ends at x = -7 and the maximum starts there, so the two read as one text such as
    // "3/5", however many digits each has.
    _cardCountText = createText(-7, 36, 46, MiddleRight);
    _cardMaxText = createText(-7, 44, 30, MiddleLeft);
    _totalAttackTitleText = createText(-114, 40, 20, MiddleCenter);
    _totalAttackText = createText(-130, 62, 24, MiddleCenter);
    _totalCostTitleText = createText(114, 40, 20, MiddleCenter);
    _totalCostText = createText(130, 62, 24, MiddleCenter);
    _nameText = createText(0, 85, 20, MiddleCenter, 260);
    _deckNameText = createText(-260, 85, 20, MiddleLeft);
    const Message& texts = message.skillMenuMessage;
    _totalAttackTitleText->SetText(texts.GetMessage(DeckNo::SKILL_MENU_MSG_DECK_LIST_TOTAL_ATTACK));
    _totalCostTitleText->SetText(texts.GetMessage(DeckNo::SKILL_MENU_MSG_DECK_LIST_TOTAL_COST));

    for (LegacyUIRawImageButton* const button : {&_leftButton, &_rightButton}) {
        button->SetParent(_animObject.GetTransform());
        button->baseImage.SetPart(UIPreset::GetCommonTexture(), 200, 944, 40, 40);
        button->SetSizeAndColliderSize(32, 32);
    }
    // Both arrows use the same picture, which points to the right until it is turned.
    _leftButton.baseImage.SetRotation(180);
    _animObject.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromRight);
    // This hands out the object's own address for the loop animation, so the deck list must not
    // move in memory while _animObject uses it.
    _animObject.SetLoopObject(this);
    _animObject.SetSize(ScrollAreaWidth, ScrollAreaHeight);
    _animObject.SetActive(false);
}

// The scroll area is a child of _animObject, so it goes first.
void LegacyUISkillDeckList::Destroy() {
    _scrollArea.Destroy();
    _animObject.Destroy();
}

void LegacyUISkillDeckList::UpdateList(const CharacterStatus& status, std::string_view characterName) {
    const StatusSkill& skills = status.statusSkill;
    std::vector<const SkillData*> cards;
    std::int32_t count = 0;
    std::int64_t cost = 0, attack = 0;
    // Without a current deck, the list stays empty, and the totals show 0.
    if (const SkillDeck* const deck = skills.GetCurrentSkillDeck())
        for (const std::int32_t id : deck->skillIds) {
            // A slot counts as empty if its ID isn't positive, if the character doesn't have the
            // skill, or if the skill has no master data.
            const UniqueSkillData* const known = id > 0 ? skills.GetSkill(id) : nullptr;
            const SkillData* const skill = known ? known->GetSkillData(_masterDatas) : nullptr;
            // Empty slots are added too. This keeps the positions of the cards, and cards.size()
            // remains the number of slots.
            cards.push_back(skill);
            if (!skill)
                continue;
            ++count;
            cost += GetSkillCost(*skill);
            // The attack depends on the level that this character has reached, while the cost
            // comes from the skill alone.
            attack += skill->GetDamageRate(known->level);
        }
    _cardCountText->SetText(std::to_string(count));
    // The colour warns that the deck has fewer skills than the minimum. Exactly the minimum is
    // already enough.
    _cardCountText->SetColor(count < GameConstant::DeckCountMin ? fewSkillsColor : UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    // Counts slots, filled or not: 3 skills in a deck of 5 slots give "3/5".
    _cardMaxText->SetText("/" + std::to_string(cards.size()));
    _totalCostText->SetText(std::to_string(cost));
    _totalAttackText->SetText(FormatTenths(attack));
    _nameText->SetText(characterName);
    // Compare before SetData, which replaces the old data and takes the contents of cards.
    const bool isSameSize = _scrollArea.GetDataCount() == static_cast<std::int32_t>(cards.size());
    _scrollArea.SetData(std::move(cards));
    _scrollArea.InitListHorizontal();
    // With the same number of slots, the old scroll position still fits, so exchanging one skill
    // doesn't make the list jump. With another number, it could lie past the end, and the list
    // stays at its start.
    if (isSameSize)
        _scrollArea.SetPrevScrollPosition();
}

// Switches both arrows without regard to the deck index. Call SetCurrentDeck after turning them
// on, so that the arrow without a target disappears; calling it after turning them off can bring
// an arrow back.
void LegacyUISkillDeckList::SetChangeDeckActive(bool active) {
    _deckNameText->SetActive(active);
    _leftButton.SetActive(active);
    _rightButton.SetActive(active);
}

void LegacyUISkillDeckList::SetCurrentDeck(const CharacterStatus& status) {
    const std::int32_t index = status.statusSkill.currentSkillDeckIndex;
    // The index counts from 0 and the displayed number from 1, so index 0 is shown as deck 1.
    _deckNameText->SetText(TextUtil::Replace(
        _message.skillMenuMessage.GetMessage(DeckNo::SKILL_MENU_MSG_INFO_DECK_NAME), std::to_string(index + 1)));
    // The decks don't wrap around. With 3 decks, index 0 hides the left arrow, and index 2 hides
    // the right one, because 2 + 1 is not below 3.
    _leftButton.SetActive(index > 0);
    _rightButton.SetActive(index + 1 < static_cast<std::int32_t>(status.statusSkill.skillDecks.size()));
}

void LegacyUISkillDeckList::SetPosition(float x, float y) {
    // Extend the background to the right edge of the screen.
    const float right = UIGlobal::uiScreen->getCoords().getRightX(), width = right + backWidth;
    _animObject.SetPosition(x, y);
    _backImage.SetSize(width, backHeight);
    // Moves the centre so that only the right edge depends on the screen. With right = 400, the
    // width is 960: the left edge stays 560 to the left of the panel's right edge, and the
    // background reaches 400 beyond it.
    _backImage.SetPosition(right + (ScrollAreaWidth - width) / 2, 0);
}

void LegacyUISkillDeckList::Update() {
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (_scrollArea.GetItem(i).IsActive())
            _scrollArea.GetItem(i).UpdateIcon(_uiResourceManager);
    _scrollArea.Update();
}

void LegacyUISkillDeckList::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}
// Control ends as the closing starts, not when it is over, so the panel takes no input while it
// slides out.
void LegacyUISkillDeckList::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    SetEnableControl(false);
}
void LegacyUISkillDeckList::SetEnableControl(bool enabled) {
    _scrollArea.SetEnableControl(enabled);
    _leftButton.SetEnableControl(enabled);
    _rightButton.SetEnableControl(enabled);
}

void LegacyUISkillDeckList::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    LegacyUISkillDeckButton& card = _scrollArea.GetItem(viewIndex);
    // OnPointerUp relies on this index to find the skill again, so it must be set whenever the
    // card is refilled.
    card.allIndex = dataIndex;
    card.SetSkillData(_scrollArea.GetData(dataIndex), _uiResourceManager);
}

void LegacyUISkillDeckList::OnPointerUp(const engine::PointerEvent& event, std::int32_t /*viewIndex*/) {
    // The card is found from the event itself, and its allIndex leads to the data. A tap beside
    // the cards or on an empty slot leaves skill null and is ignored.
    const LegacyUISkillDeckButton* const card = _scrollArea.FindItem(event);
    const SkillData* const skill = card ? _scrollArea.GetData(card->allIndex) : nullptr;
    if (skill && pointerUpCallBack)
        pointerUpCallBack(skill->id);
}

// Makes the arrows swing outwards.
void LegacyUISkillDeckList::UpdateLoopAnimation(float t) {
    constexpr float swing = 8, period = 0.6f;
    _scrollArea.UpdateLoopAnimation(t);
    // Runs from 0 to 2 in each period of 0.6 seconds, and values above 1 are folded back below. At
    // 0.45 seconds it is 1.5, which folds to 0.5. The clock is used instead of t, so the swing
    // doesn't depend on the progress passed in.
    const float turn = 2 * std::fmod(engine::Time::Get() / period, 1.f);
    // The offset is 8 at the start of a period, falls to 0 in the middle and grows back to 8. For
    // the folded value 0.5, the easing gives 0.75 and the offset is 2.
    const float offset = swing * (1 - EaseHelper::QuadEaseOut(turn > 1 ? 2 - turn : turn));
    // The opposite signs make both arrows move away from the centre at the same time.
    _leftButton.SetPosition(-deckArrowX - offset, deckArrowY);
    _rightButton.SetPosition(deckArrowX + offset, deckArrowY);
}

} // namespace game
