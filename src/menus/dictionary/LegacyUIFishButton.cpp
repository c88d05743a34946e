/*
 * Draws one row of the fish list and tells which part of it was pressed. The constructor creates
 * the widgets once at fixed places, and SetData then rewrites the texts, rarity, crowns and
 * button, so the same row can show another fish later. A maxSize of 0 switches the row to its
 * uncaught look. The selection frame is separate from the data: SetData leaves it alone, and only
 * SetSelected changes it after construction.
 */
#include "menus/dictionary/LegacyUIFishButton.h"

#include "core/const/CommandEffectType.h"
#include "core/const/msgno/FishingDictionaryMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/menuwidgets/itemlist/LegacyUITallRow.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using FishNo = FishingDictionaryMsgNo;
// Positions count from the row's upper left corner, and y is negative going down.
constexpr auto fishUpperLeft = RectTransformAnchor::Top | RectTransformAnchor::Left;

// The texture part here is only a starting value: SetCrown picks the part for the crowns, and the
// constructor passes the icon to SetItemIcon.
ImageLayout GetFishMark(engine::Vector2 position, engine::Vector2 size) {
    return {.type = LegacyUIRawImage::ImageType::ClipRect,
            .slot = UIPreset::GetLocalizeTexture(),
            .part = {880, 272, 48, 32},
            .anchor = fishUpperLeft,
            .position = position,
            .size = size};
}

} // namespace

// Members are built in the order of their declaration, whatever the order here, so the header
// decides which image lies on top.
LegacyUIFishButton::LegacyUIFishButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                       const FieldMessageResource& messages)
    : LegacyUITableViewItemBase(parent),
      _messages(messages),
      _baseImage(*rectTransform, LegacyUITallRow::GetPlate(), uiCreator),
      _lineImage(*rectTransform, LegacyUITallRow::GetLine(), uiCreator),
      _useButton(*rectTransform, uiCreator),
      _rarity(*rectTransform, uiCreator),
      _iconImage(*rectTransform, GetFishMark({72, -27}, {48, 48}), uiCreator),
      _selectedImage(*rectTransform, LegacyUITallRow::GetSelectedFrame(), uiCreator),
      _largeCrownImage(*rectTransform, GetFishMark({230, -85}, {48, 32}), uiCreator),
      _smallCrownImage(*rectTransform, GetFishMark({30, -85}, {48, 32}), uiCreator) {
    // The pivot is the point of the text box that lands on the position. The count text is 264
    // wide and centred on x 184, so it starts at 184 - 132 = 52; the left explanation starts at
    // 195 - 143 = 52 too, which lines them up.
    const auto place = [&](engine::Vector2 position, engine::Vector2 size, engine::Vector2 pivot) -> CustomText& {
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                          {.anchor = fishUpperLeft,
                                           .position = position,
                                           .size = size,
                                           .pivot = pivot,
                                           .alignment = engine::TextAnchor::UpperLeft,
                                           .color = UIPreset::GetNormalTextColor()});
    };
    _itemName = place({108, -36}, {352, 22}, {0, 0.5f});
    _countText = place({184, -66}, {264, 22}, {0.5f, 0.5f});
    _itemExplanationLeft = place({195, -110}, {286, 66}, {0.5f, 0.5f});
    _itemExplanationRight = place({395, -110}, {286, 66}, {0.5f, 0.5f});
    _rarity.SetAnchor(fishUpperLeft);
    _rarity.SetPosition(120, -16);
    _selectedImage.SetActive(false);
    LegacyUIUtil::SetItemIcon(LegacyUIUtil::GetItemIconByCommandEffectType(CommandEffectType::Fish), _iconImage);
    SetSize(Width, Height);
}

// Every branch writes a value, even an empty text, because the row may still show the previous
// fish.
void LegacyUIFishButton::SetData(const UIFishData& data) {
    const Message& texts = _messages.fishingDictionaryMessage;
    const auto tellSize = [&](std::int32_t number, std::int32_t mm) {
        return TextUtil::Replace(texts.GetMessage(number), FishingUtil::Sizemm(mm, texts));
    };
    const bool isKnown = data.maxSize != 0;
    // Book number 12 gives "12:" followed by the title, which is a placeholder for an uncaught
    // species.
    _itemName->SetText(std::to_string(data.bookNo) + ":" + data.title);
    // Must follow SetText, as the scale depends on the width of the new text.
    CustomTextExtension::FitScaleByTextWidth(*_itemName);
    _countText->SetText(
        isKnown ? TextUtil::Replace(texts.GetMessage(FishNo::FISH_DICT_NUM), std::to_string(data.fishingCounter)) : "");
    // A caught fish with book number 0 still shows its count and detail button, but gets the
    // default description in place of its sizes.
    const bool hasSizes = isKnown && data.bookNo != 0;
    _itemExplanationLeft->SetText(hasSizes ? tellSize(FishNo::FISH_DICT_SIZE_MIN, data.minSize)
                                           : texts.GetMessage(FishNo::FISH_DICT_DESC_DEFAULT));
    _itemExplanationRight->SetText(hasSizes ? tellSize(FishNo::FISH_DICT_SIZE_MAX, data.maxSize) : "");
    _rarity.SetAwaken({});
    _rarity.SetRareRank(data.rarity);
    SetCrown(_largeCrownImage, data.sizeRankLarge);
    SetCrown(_smallCrownImage, data.sizeRankSmall);
    // Matches DictionarySelectMain, which shows no details for an uncaught fish.
    if (isKnown)
        _useButton.Show(texts.GetMessage(FishNo::FISH_DICT_DETAIL));
    else
        _useButton.Hide();
    // New data removes the cursor highlight, so a caller that wants it must set it after SetData.
    SetSelectCursor(false);
}

// Normal hides the crown. Gold uses the part at x 880 and any other rank the one right beside it,
// at 880 + 48 = 928.
void LegacyUIFishButton::SetCrown(LegacyUIRawImage& crown, UIFishData::SpeciesSizeRank rank) {
    crown.SetActive(rank != UIFishData::SpeciesSizeRank::Normal);
    crown.SetUVPixel(rank == UIFishData::SpeciesSizeRank::Gold ? 880 : 928, 272, 48, 32);
}

void LegacyUIFishButton::SetSelectCursor(bool show) {
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR : engine::Color::White());
}

LegacyUIFishButton::PushedButtonType LegacyUIFishButton::GetPushedButtonType(const engine::PointerEvent& event) const {
    // The button is tested first, because a press on it can lie inside the row as well and would
    // otherwise count as Base.
    return _useButton.IsPushed(event) ? PushedButtonType::Use
           : Contains(event)          ? PushedButtonType::Base
                                      : PushedButtonType::None;
}

} // namespace game
