/*
 * Builds one row of a message list and rearranges it for whatever data it is given. The
 * constructor creates the widgets once and leaves out those that the options disable, so later
 * steps skip the ones that are null. SetItemData stores the kind of sender, fills and shows the
 * widgets, then sizes and places them. The character and line counts in the data decide the size
 * of a bubble, so they must be set beforehand. Positions inside a row are relative to its centre.
 */
#include "ui/textinput/board/LegacyUIMessageBoardItem.h"

#include "core/text/CharCode.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"
#include "ui/widgets/text/LegacyUIText.h"

#include <algorithm>

namespace game {
namespace {

using Sender = UIMessageBoardItemData::SenderType;

constexpr std::int32_t kBoardFontSize = 22;
constexpr float kFrameWidth = 14, kShortestBubble = 48, kBubbleMargin = 18;
constexpr float kStampSize = 128;
constexpr float kNameHeight = 22, kTimeWidth = 60, kTimeHeight = 20;
constexpr float kRubyMargin = 12; // space for ruby text above each line
constexpr engine::Color kOwnBubble = engine::Color32(162, 222, 246, 255);

// A half-width character is half as wide as the font size, so 10 of them take 10 * 22 / 2 = 110
// units.
float GetTextWidth(std::int32_t length) { return static_cast<float>(length * kBoardFontSize) / 2; }

} // namespace

// CreateFrame already runs in the initializer list, which works because it needs only
// rectTransform from the base class. The system frame is created before the texts to keep the
// drawing order given in the header.
LegacyUIMessageBoardItem::LegacyUIMessageBoardItem(engine::RectTransform& parent, const UIMessageBoardOptions& options,
                                                   UIResourceManager& stamps, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _options(options),
      _uiResourceManager(stamps),
      _messageBaseImage(CreateFrame(816, 120, uiCreator)),
      _stampBaseImage(LegacyUIRawImage::ImageType::NinePatchClipRect, uiCreator),
      _stampImage(LegacyUIRawImage::ImageType::ClipRect, uiCreator) {
    SetSize(Width, Height);
    _messageBaseImage.SetNinePatchBorder(24, 20, 24, 20);
    _stampBaseImage.SetParent(*rectTransform);
    _stampBaseImage.SetPart(UIResource::IMPROVE_COMMON, 424, 282, 20, 20);
    _stampBaseImage.SetNinePatchBorder(9, 9, 9, 9);
    _stampBaseImage.SetSize(kStampSize + 5, kStampSize + 5);
    _stampBaseImage.SetColor(UIGlobal::SELECT_CURSOR_COLOR_NO_TEXTURE);
    _stampImage.SetParent(*rectTransform);
    _stampImage.SetSize(kStampSize, kStampSize);
    if (options.visibleSystem)
        _systemBaseImage = CreateFrame(872, 80, uiCreator);
    CreateMessageText(uiCreator);
    if (options.visibleName)
        _nameText = CreateText(0, UIGlobal::FONTSIZE_BIT_SMALL, uiCreator);
    if (options.visibleSystem)
        _systemText = CreateText(0, kBoardFontSize, uiCreator);
    if (options.visibleTalkDate)
        _talkDateText = CreateText(kTimeWidth, UIGlobal::FONTSIZE_BIT_SMALL, uiCreator);
}

LegacyUIRawImage LegacyUIMessageBoardItem::CreateFrame(std::int32_t x, std::int32_t y,
                                                       const LegacyUICreator& uiCreator) {
    LegacyUIRawImage frame(LegacyUIRawImage::ImageType::NinePatchClipRect, uiCreator);
    frame.SetParent(*rectTransform);
    frame.SetPart(UIPreset::GetCommonTexture(), x, y, 56, 40);
    // The two ends of 24 units keep their shape, and the 8 units between them stretch. This is
    // also why a bubble is at least 24 + 24 = 48 wide.
    frame.SetNinePatchBorder(24, 0, 24, 0);
    return frame;
}

CustomText& LegacyUIMessageBoardItem::CreateText(float width, std::int32_t fontSize, const LegacyUICreator& uiCreator) {
    CustomText& text = uiCreator.CreateClipRectText();
    text.GetRectTransform().SetParent(rectTransform.Get(), false);
    text.GetRectTransform().SetSizeDelta({width, static_cast<float>(fontSize)});
    text.SetAlignment(engine::TextAnchor::MiddleCenter);
    text.SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    text.SetFontSize(fontSize);
    CustomTextExtension::SetPlain(text);
    return text;
}

void LegacyUIMessageBoardItem::CreateMessageText(const LegacyUICreator& uiCreator) {
    // Exactly one of the two message widgets is created, and the other reference stays null.
    // ShowParts and setNpcPcNameCallback test the references instead of the option.
    if (!_options.useLegacyUIText) {
        _messageText = CreateText(0, kBoardFontSize, uiCreator);
        _messageText->SetColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
        CustomTextExtension::SetAlignmentAndSide(*_messageText, engine::TextAnchor::MiddleLeft);
        CustomTextExtension::SetLineHeight(*_messageText, GetTextLineHeight(false));
        _messageText->SetPosition(kFrameWidth, 0);
        return;
    }
    _messageLegacyUIText = uiCreator.CreateClipRectRubyText();
    engine::RectTransform& rect = _messageLegacyUIText->GetRectTransform();
    rect.SetParent(rectTransform.Get(), false);
    RectTransformExtension::SetAnchor(rect, RectTransformAnchor::Left);
    rect.SetAnchoredPosition({kFrameWidth, -12}); // leave space for ruby text above the first line
    _messageLegacyUIText->SetAlignment(engine::TextAnchor::UpperLeft);
    _messageLegacyUIText->SetColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    _messageLegacyUIText->SetCharacterSize(kBoardFontSize);
    // The margin of 12 and the characters of 22 add up to the line height of 34 in
    // GetTextLineHeight. LocateSpeech computes the bubble's height from that, so these values must
    // change together.
    _messageLegacyUIText->SetMargin(0, kRubyMargin);
    _messageLegacyUIText->SetTagEnabled(true);
    _messageLegacyUIText->SetRubyEnabled(true);
}

void LegacyUIMessageBoardItem::setNpcPcNameCallback(std::function<std::string()> callback) {
    if (_messageLegacyUIText)
        _messageLegacyUIText->npcPcNameCallback = std::move(callback);
}

void LegacyUIMessageBoardItem::SetItemData(const UIMessageBoardItemData& data) {
    // These two members come first, because ShowParts, LocateSpeech and SetSelectCursor read them
    // rather than the data.
    _senderType = data.senderType;
    _isStamp = data.IsStamp();
    ShowParts(data);
    if (_senderType == Sender::System)
        LocateSystem(data);
    else
        LocateSpeech(data);
    // Besides removing the cursor, this gives the bubble the colour of the new sender, so it must
    // follow the assignment of _senderType.
    SetSelectCursor(false);
}

void LegacyUIMessageBoardItem::ShowParts(const UIMessageBoardItemData& data) {
    const bool isSystem = _senderType == Sender::System;
    const auto show = [](const engine::Ref<CustomText>& text, bool shown, std::string_view says) {
        if (!text)
            return;
        text->SetActive(shown);
        text->SetText(says);
    };
    _messageBaseImage.SetActive(!isSystem && !_isStamp);
    show(_messageText, !isSystem && !_isStamp, data.message);
    if (_messageLegacyUIText) {
        _messageLegacyUIText->GetObject().SetActive(!isSystem && !_isStamp);
        _messageLegacyUIText->SetText(data.message);
    }
    // A row may be filled again with other data, so a stamp from earlier data must be removed
    // explicitly.
    if (_isStamp)
        _stampImage.Show(data.stampName, data.alphaImageName, _uiResourceManager);
    else
        _stampImage.Clear();
    if (_systemBaseImage)
        _systemBaseImage->SetActive(isSystem);
    show(_systemText, isSystem, data.message);
    show(_nameText, !isSystem && data.titleCount > 0, data.title);
    show(_talkDateText, !isSystem, TextUtil::GetTimeStringHM(data.msgDate.GetHour(), data.msgDate.GetMinute()));
}

void LegacyUIMessageBoardItem::LocateSystem(const UIMessageBoardItemData& data) {
    // Measures the message here instead of using messageCount. A length of 10 gives 10 * 11 + 33 =
    // 143 units, of which 33 are space around the centred text.
    const float width = GetTextWidth(CharCode::GetStringLengthByte(data.message)) + 33;
    if (_systemBaseImage)
        _systemBaseImage->SetSize(width, Height);
    SetSize(width, Height);
    SetAnchor(RectTransformAnchor::Top);
    SetPosition(0, data.posY);
}

// Positions the speech bubble: on the right for the player's own messages, on the left for others. The name is above
// the bubble, and the time beside it.
void LegacyUIMessageBoardItem::LocateSpeech(const UIMessageBoardItemData& data) {
    const bool isMine = _senderType == Sender::My;
    engine::Vector2 bubble{kStampSize, kStampSize};
    if (!_isStamp) {
        const float text = GetTextLineHeight(_options.useLegacyUIText) * static_cast<float>(data.messageLineCount);
        // For 20 half-width characters on 2 plain lines, the bubble is 20 * 11 + 28 = 248 wide and
        // 2 * 22 + 18 = 62 high. A single character would give 39, so the width is raised to 48.
        bubble = {std::max(GetTextWidth(data.messageCount) + 2 * kFrameWidth, kShortestBubble), text + kBubbleMargin};
        if (_messageLegacyUIText)
            _messageLegacyUIText->GetRectTransform().SetSizeDelta({0, text});
        _messageBaseImage.SetSize(bubble.x, bubble.y);
        _messageBaseImage.SetRotation(0, isMine ? 180 : 0, 0);
    }
    // The list hides a row once it is out of view. So the row's height must include the name above the bubble.
    SetSize(bubble.x, bubble.y + (data.titleCount > 0 ? 2 * kNameHeight : 0));
    SetAnchor(RectTransformAnchor::Top | (isMine ? RectTransformAnchor::Right : RectTransformAnchor::Left));
    // Half the width as offset puts the row's outer edge on the edge of the list: a bubble of 248
    // on the right gets x = -124.
    SetPosition(isMine ? -bubble.x / 2 : bubble.x / 2, data.posY);

    const float side = isMine ? 1 : -1; // 1: the bubble is on the right; -1: on the left
    if (_nameText) {
        const float width = GetTextWidth(data.titleCount + 2);
        _nameText->GetRectTransform().SetSizeDelta({width, kNameHeight});
        // Aligns the name with the bubble's outer edge and puts it directly on top. Above a bubble
        // 62 high, y is 42 and the name covers 31 to 53. The row is 62 + 44 = 106 high and ends at
        // 53 too; the 22 units added below keep the bubble in its centre.
        _nameText->SetPosition(side * (bubble.x - width) / 2, (bubble.y + kNameHeight) / 2);
    }
    // Puts the time next to the inner edge, with the lower edges level. For a bubble of 248 by 62,
    // it covers 124 to 184 across and -31 to -11 in height.
    if (_talkDateText)
        _talkDateText->SetPosition(-side * (bubble.x + kTimeWidth) / 2, (kTimeHeight - bubble.y) / 2);
}

engine::Color LegacyUIMessageBoardItem::GetBubbleColor() const {
    return _senderType == Sender::My ? kOwnBubble : engine::Color::White();
}

void LegacyUIMessageBoardItem::SetSelectCursor(bool show) {
    // A selected stamp gets a background, while a selected bubble changes its colour. Setting the
    // colour has no visible effect for stamps, because ShowParts has hidden the bubble.
    _stampBaseImage.SetActive(show && _isStamp);
    _messageBaseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR : GetBubbleColor());
}

} // namespace game
