/*
 * Manages the window that shows the chat log, with tabs for the range to speak in, filter buttons,
 * and a handle for resizing. Update lets the scroll view work first, then checks the handle and
 * the buttons. SetNumberOfLines applies a new size: it limits the number of lines and places the
 * window for the current status and screen. The range and the filters are stored in the player's
 * ConfigData, and UpdateButtons derives the look of the buttons from it. Changes of status and
 * range are reported to the owner through callbacks.
 */
#include "ui/textinput/chat/LegacyUIChatLog.h"

#include "core/const/ChatTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/textinput/chat/UIChatLogDefine.h"

#include <algorithm>
#include <cstdlib>

namespace game {
namespace {

using LogDefine = UIChatLogDefine;

constexpr std::int32_t kLogLineHeight = LogDefine::CHAT_LOG_LINE_SPACING;
constexpr engine::Color kChosenLabel = engine::Color32(255, 165, 0, 255);
constexpr engine::Vector2 kTabsPlace{-20, -24}; // offset of the tabs from the centre of the upper edge

} // namespace

LegacyUIChatLog::LegacyUIChatLog(engine::RectTransform& parent, const UIChatContext& context)
    : LegacyUIObjectBase(parent, "ChatLog"),
      _context(context),
      chatLogWindowBackgroundImage(CreateBackground(*_rectTransform)),
      chatLogWindowScrollView(
          std::make_unique<LegacyUIChatLogWindowScrollView>(chatLogWindowBackgroundImage.GetRectTransform(), context)),
      chatLogWindowBackgroundFilterImage(CreateBackground(chatLogWindowBackgroundImage.GetRectTransform())),
      currentNumberOfLines(LogDefine::INITIAL_NUMBER_OF_LINES),
      oldNumberOfLines(currentNumberOfLines) {
    chatLogWindowScrollView->OnChangeChatLogNewLine = [this] { HideSeenBadges(); };
    chatLogWindowBackgroundFilterImage.SetAnchor(RectTransformAnchor::Top);
    chatLogWindowBackgroundFilterImage.SetSize(LogDefine::CHAT_LOG_WINDOW_BACKGROUND_IMAGE_SIZE_X, 50);
    chatLogWindowBackgroundFilterImage.SetPosition(0, 26);
    CreateHandle();
    CreateTabs();
    // The log isn't sized or placed here; the owner's first call of SetChatLogPosition does that.
    UpdateButtons();
}

LegacyUIRawImage LegacyUIChatLog::CreateBackground(engine::RectTransform& parent) const {
    LegacyUIRawImage image(LegacyUIRawImage::ImageType::NinePatch, _context.uiCreator);
    image.SetParent(parent);
    image.SetPart(UIResource::IMPROVE_COMMON, 78, 270, 60, 32);
    image.SetNinePatchBorder(30, 28, 30, 4);
    image.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
    image.SetAlphaColor(UIGlobal::ALPHA_50);
    return image;
}

void LegacyUIChatLog::CreateHandle() {
    chatLogButton = std::make_unique<LegacyUIRawImageButton>(LegacyUIRawImage::ImageType::Normal, _context.uiCreator);
    chatLogButton->SetParent(chatLogWindowBackgroundImage.GetRectTransform());
    chatLogButton->SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Right);
    chatLogButton->baseImage.SetPart(UIResource::IMPROVE_COMMON, 140, 282, 20, 20);
    chatLogButton->SetSize(20, 20);
    chatLogButton->SetColliderSize(80, 80);
    chatLogButton->SetPosition(-30, -25);
    chatLogButton->SetEnableDrag(true);
}

std::unique_ptr<LegacyUIRawImageButton> LegacyUIChatLog::CreateTextButton(engine::RectTransform& parent,
                                                                          std::int32_t messageId,
                                                                          engine::Vector2 position) const {
    auto button = std::make_unique<LegacyUIRawImageButton>(_context.uiCreator);
    button->SetParent(parent);
    button->SetAnchor(RectTransformAnchor::Top);
    // Hides the image and leaves the label. Taps still count within the collider of 72 by 48,
    // which leaves 28 units between tabs that are 100 apart.
    button->baseImage.SetVisible(false);
    button->SetSize(144, 56);
    button->SetColliderSize(72, 48);
    button->SetFontSize(UIGlobal::FONTSIZE_BIT_SMALL);
    button->SetText(_context.message.fieldMessage.GetMessage(messageId));
    button->SetTextColor(engine::Color::White());
    button->SetPosition(position.x, position.y);
    return button;
}

LegacyUIRawImage LegacyUIChatLog::CreateFilterSelectImage(LegacyUIRawImageButton& parent) const {
    LegacyUIRawImage image(LegacyUIRawImage::ImageType::NinePatch, _context.uiCreator);
    image.SetParent(parent.GetTransform());
    image.SetPart(UIResource::IMPROVE_COMMON, 84, 228, 11, 4);
    image.SetNinePatchBorder(2, 0, 2, 0);
    image.SetColor(UIGlobal::IMAGE_COLOR_ORANGE);
    image.SetAnchor(RectTransformAnchor::Bottom);
    image.SetSize(32, 4);
    image.SetPosition(0, 8);
    return image;
}

// Creates a tab for each chat range, with its filter button above it. System messages have a filter button, but no tab.
void LegacyUIChatLog::CreateTabs() {
    const bool partyEnabled = _context.gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::SendmmoParty);
    const float step = partyEnabled ? 100 : 130;
    engine::RectTransform& parent = chatLogWindowBackgroundImage.GetRectTransform();
    // Both layouts end at the same place. With the party tab, the tabs are at x = -190, -90 and
    // 10; without it, at -150 and -20. Either way place.x is 110 afterwards, which puts the System
    // filter at 150 and the settings button at 120.
    engine::Vector2 place = kTabsPlace + engine::Vector2{partyEnabled ? -170.f : -130.f, 0};
    const auto addFilter = [&](ChatType type, std::int32_t messageId) {
        auto filter = CreateTextButton(parent, messageId, place + engine::Vector2{40, 56});
        const LegacyUIRawImage selectImage = CreateFilterSelectImage(*filter);
        _filters.push_back({type, std::move(filter), selectImage});
    };
    const auto addRange = [&](ChatType type, std::int32_t messageId) {
        // The reference remains valid to the end of the lambda, because addFilter appends to
        // _filters and not to _rangeTabs.
        RangeTab& tab = _rangeTabs.emplace_back(RangeTab{type, CreateTextButton(parent, messageId, place),
                                                         LegacyUIBadgeNumber(parent, _context.uiCreator)});
        tab.badge.SetAnchor(RectTransformAnchor::Top);
        tab.badge.SetPosition(place.x - 40, place.y + 20);
        tab.badge.SetActive(false);
        addFilter(type, messageId);
        place.x += step;
    };
    addRange(ChatType::Say, 11001);
    addRange(ChatType::Guild, 11002);
    if (partyEnabled)
        addRange(ChatType::Party, 11004);
    addFilter(ChatType::System, 11003);
    settingButton = CreateTextButton(parent, 11005, place + engine::Vector2{10, 0});
}

// Size and position of the window

std::int32_t LegacyUIChatLog::GetMaximumNumberOfLines() const {
    const UICoordinateSystem& screen = UIGlobal::uiScreen->getCoords();
    const float height = static_cast<float>(screen.getHeight()) - 162 - screen.getBottomY() - screen.getTopY();
    const bool landscape = UIGlobal::uiScreen->getLandScapeFlag();
    // Number of lines to leave free for other widgets. If 20 lines fit on a landscape screen, 17
    // remain for the log, or 6 while the player types.
    const std::int32_t others = IsTyping() ? (landscape ? 14 : 20) : (landscape ? 3 : 6);
    // The lower bound also keeps the range for std::clamp in DragHandle valid.
    return std::max(static_cast<std::int32_t>(height) / kLogLineHeight - others, LogDefine::MINIMUM_NUMBER_OF_LINES);
}

void LegacyUIChatLog::SetNumberOfLines(std::int32_t lines) {
    const std::int32_t limit = GetMaximumNumberOfLines();
    currentNumberOfLines = std::min(lines, limit);
    const auto height = static_cast<float>(currentNumberOfLines * kLogLineHeight);
    chatLogWindowBackgroundImage.SetSize(LogDefine::CHAT_LOG_WINDOW_BACKGROUND_IMAGE_SIZE_X, height);
    // The window hangs down from the log's origin. Because y below includes the height, the lower
    // edge stays in place and the window grows upwards.
    chatLogWindowBackgroundImage.SetPosition(0, -height / 2);
    chatLogWindowScrollView->ReSizeChatLogWindow(height);
    chatLogButton->baseImage.SetRotation(currentNumberOfLines == limit ? 0 : 180);

    float x = margin.x + LogDefine::CHAT_LOG_WINDOW_OFFSET_X,
          y = margin.y + height + LogDefine::CHAT_LOG_WINDOW_OFFSET_Y;
    // While the player types, the log sits above the keyboard and the input bar. Otherwise it is
    // raised by 90, of which portrait takes back 80, leaving 10.
    y += IsTyping() ? chatLogKeyboardHeight + LogDefine::INPUT_BAR_OFFSET_Y : 90;
    const bool landscape = UIGlobal::uiScreen->getLandScapeFlag();
    if (!landscape) {
        x -= 20;
        y -= IsTyping() ? 0 : 80;
    }
    chatLogButton->SetColliderOffSet(landscape ? engine::Vector2{} : engine::Vector2{-14, 12});
    SetPosition(x, y);
}

void LegacyUIChatLog::SetChatLogPosition(engine::Vector2 newMargin, float keyboardHeight) {
    margin = newMargin;
    chatLogKeyboardHeight = keyboardHeight;
    // Applies the number again, because the limit depends on the screen and on whether the player
    // types. SetChangeStatus just stores its number, so this method must be called afterwards to
    // make it take effect.
    SetNumberOfLines(currentNumberOfLines);
}

void LegacyUIChatLog::SetChangeStatus(ChangingChatStatus status) {
    using enum ChangingChatStatus;
    // Typing leaves less room, and SetNumberOfLines overwrites the number with the lower limit. So
    // the number from before is saved and restored: with limits of 17 and 6, a log of 17 lines
    // shrinks to 6 and returns to 17. A minimized log opens at the initial size.
    if (changingChatStatus == Chat && status == ShowingKeyboard)
        chatCurrentNumberOfLines = currentNumberOfLines;
    else if (changingChatStatus == ShowingKeyboard && status == Chat)
        currentNumberOfLines = chatCurrentNumberOfLines;
    else if (changingChatStatus == Minimum && status == Chat)
        currentNumberOfLines = LogDefine::INITIAL_NUMBER_OF_LINES;
    changingChatStatus = status;
}

// Changes the size of the window. Taps cycle through the default number of lines, the maximum, and a closed window.
void LegacyUIChatLog::TapHandle() {
    const std::int32_t limit = GetMaximumNumberOfLines(), before = currentNumberOfLines;
    const bool isFull = before >= limit;
    // Assuming an initial number of 5 and a limit of 12, taps lead from 3 to 5, from 5 or 8 to 12,
    // and from 12 back to 5, together with the request to minimize.
    SetNumberOfLines(!isFull && before >= LogDefine::INITIAL_NUMBER_OF_LINES ? limit
                                                                             : LogDefine::INITIAL_NUMBER_OF_LINES);
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (isFull && OnChangeChatLogStatus)
        OnChangeChatLogStatus(ChangingChatStatus::Minimum);
}

void LegacyUIChatLog::DragHandle() {
    // The distance counts from the start of the drag, and oldNumberOfLines is the number at that
    // time. From 10 lines, a distance of 3 line heights gives 7 and one of -2 gives 12. The
    // division drops fractions, so less than a line height changes nothing.
    const std::int32_t way = chatLogButton->GetDragY(), lines = oldNumberOfLines - way / kLogLineHeight;
    const std::int32_t shown = std::clamp(lines, LogDefine::MINIMUM_NUMBER_OF_LINES, GetMaximumNumberOfLines());
    isDragging |= std::abs(way) > kLogLineHeight / 2; // shorter movements count as taps
    if (shown != currentNumberOfLines)
        SetNumberOfLines(shown);
    // Tests the number before clamping. The window stops shrinking at the minimum, but a drag that
    // goes on down to 1 line asks the owner to minimize the chat.
    if (lines > 1)
        return;
    // Ends the press, so that it doesn't go on to act as a drag or tap on the closed window.
    chatLogButton->ClearPushedStatus();
    if (OnChangeChatLogStatus)
        OnChangeChatLogStatus(ChangingChatStatus::Minimum);
}

void LegacyUIChatLog::UpdateHandle() {
    // Runs while isDragging still describes the press that has just ended. If the reset below came
    // first, letting go after a drag would count as a tap.
    if (chatLogButton->GetPushedFlag() && !isDragging)
        TapHandle();
    if (chatLogButton->GetDraggingFlag())
        DragHandle();
    else
        oldNumberOfLines = currentNumberOfLines;
    if (!chatLogButton->GetPushingFlag())
        isDragging = false;
}

// Updating the lines

void LegacyUIChatLog::AddLog(std::span<const LogWindowMessage> newLines) {
    const std::int32_t own = _context.saveData.GetLeader().id;
    // The player's own messages light no badge, nor do types without a tab, such as System.
    for (const LogWindowMessage& line : newLines)
        for (RangeTab& tab : _rangeTabs)
            if (tab.type == line.speakType && line.characterId != own)
                tab.badge.SetActive(true);
    // The badges are lit first, so that HideSeenBadges can put them out if the scroll view reports
    // the new lines through its callback.
    chatLogWindowScrollView->AddChatLogText(newLines.size());
}

void LegacyUIChatLog::UpdateChatLogText() {
    UpdateButtons();
    HideSeenBadges();
    chatLogWindowScrollView->UpdateChatLogText();
}

void LegacyUIChatLog::HideSeenBadges() {
    // Clears the badges of the types that the settings currently show. A hidden type keeps its
    // badge until a change of range or filter shows it.
    for (RangeTab& tab : _rangeTabs)
        if (LegacyUIChatLogItem::canShowChatLog(tab.type, _context.saveData.configData))
            tab.badge.SetActive(false);
}

// Updating the tabs and filter buttons

void LegacyUIChatLog::UpdateButtons() {
    const ConfigData& config = _context.saveData.configData;
    const ChatType range = config.GetChatSpeakType();
    for (RangeTab& tab : _rangeTabs)
        tab.button->SetTextColor(tab.type == range ? kChosenLabel : engine::Color::White());
    chatLogWindowBackgroundFilterImage.SetActive(openSettingWindow);
    for (Filter& filter : _filters) {
        const bool on = config.IsChatFilter(filter.type);
        filter.button->SetActive(openSettingWindow && filter.type != range);
        filter.button->SetTextColor(on ? kChosenLabel : engine::Color::White());
        filter.selectImage.SetActive(on);
    }
}

void LegacyUIChatLog::ChangeRange(ChatType range) {
    // The owner must store the new range in ConfigData before it returns, because
    // UpdateChatLogText reads it from there right afterwards.
    if (OnChangeChatRange)
        OnChangeChatRange(range);
    UpdateChatLogText();
}

void LegacyUIChatLog::ChangeFilter(ChatType type) {
    ConfigData& config = _context.saveData.configData;
    config.SetChatFilter(type, !config.IsChatFilter(type));
    UpdateChatLogText();
}

void LegacyUIChatLog::UpdateTabs() {
    const auto isPushed = [](const LegacyUIRawImageButton& button) {
        const bool pushed = button.GetPushedFlag();
        if (pushed)
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        return pushed;
    };
    for (const RangeTab& tab : _rangeTabs)
        if (isPushed(*tab.button))
            ChangeRange(tab.type);
    if (isPushed(*settingButton)) {
        openSettingWindow = !openSettingWindow;
        UpdateButtons();
    }
    for (const Filter& filter : _filters)
        if (isPushed(*filter.button))
            ChangeFilter(filter.type);
}

void LegacyUIChatLog::Update() {
    chatLogWindowScrollView->Update();
    UpdateHandle();
    UpdateTabs();
}

} // namespace game
