/*
 * Scrolls messages from a list that is used as a ring: a message stays in it and comes round again
 * until it expires, is replaced or is removed. AddServerMessage stores a message and starts the
 * ticker if it is idle. From then on Update moves the text and calls ShowNext whenever it has left
 * the screen. ShowNext drops expired entries and passes the next one to Show, which sets _text; a
 * text that isn't empty is what marks the ticker as running.
 */
#include "field/hud/UIInformationMessage.h"

#include "core/text/CharCode.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/TextGenerator.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

constexpr std::int64_t kAnnounceShowTicks = 300 * DateTime::TicksPerSecond; // for announcements without an end time
constexpr float kTickerSpeed = 240;                                         // virtual pixels per second, to the left
constexpr float kTickerHeight = 24, kTickerFontSize = 22;
constexpr engine::Color kAnnounceTextColor{1, 0.92f, 0.016f, 1};

} // namespace

UIInformationMessage::UIInformationMessage(UICanvas& canvas, const LegacyUICreator& uiCreator,
                                           UILogWindowController& log)
    : _uiCanvas(canvas), _log(log), _backImage(LegacyUIRawImage::ImageType::NinePatch, uiCreator) {
    _backImage.SetParent(canvas.getTransform());
    _backImage.SetAnchor(RectTransformAnchor::Top);
    _backImage.SetPart(UIResource::COMMON_2, 432, 264, 8, 24);
    _backImage.SetActive(false);
    _messageText = CustomTextExtension::Place(uiCreator.CreateClipRectText(), canvas.getTransform(),
                                              {.anchor = RectTransformAnchor::Left | RectTransformAnchor::Top,
                                               .pivot = {0, 0.5f},
                                               .alignment = engine::TextAnchor::MiddleLeft});
    _messageText->SetActive(false);
    LocateObjects();
}

void UIInformationMessage::Destroy() {
    // The text is a child of the canvas and not of the background, so it has to be destroyed
    // separately.
    _messageText->GetObject().DestroyImmediate();
    _backImage.Destroy();
}

void UIInformationMessage::AddServerMessage(std::string message, ServerMessageType type, std::int64_t showEndTicks,
                                            std::int32_t announceId) {
    // An empty message withdraws all messages of its type. One that is on screen still scrolls to
    // its end, because _text is a separate copy.
    if (message.empty()) {
        std::erase_if(_serverMessageQueue, [&](const ServerMessage& each) { return each.type == type; });
        return;
    }
    const bool isAnnounce = type == ServerMessageType::ServerSystem;
    // The log has to get the text before it is moved into the entry below.
    _log.AddMessage({.msg = message, .speakType = isAnnounce ? ChatType::Announce : ChatType::System});
    ServerMessage entry{type, std::move(message), showEndTicks, announceId};
    // Other types keep one message each, so a new one replaces the old. An announcement replaces
    // only one with the same id, and the id 0 never matches, so those are added each time.
    const auto old = std::ranges::find_if(_serverMessageQueue, [&](const ServerMessage& each) {
        return each.type == type && (!isAnnounce || (announceId != 0 && each.announceId == announceId));
    });
    // Replacing in place keeps the order of the ring and the meaning of _serverMessageIndex.
    if (old != _serverMessageQueue.end())
        *old = std::move(entry);
    else
        _serverMessageQueue.push_back(std::move(entry));
    if (!IsScrolling())
        ShowNext();
}

void UIInformationMessage::ShowNext() {
    const std::int64_t now = DateTime::GetNow().ticks;
    // Each pass either shows a message or removes one, so the loop ends even if all have expired.
    while (!_serverMessageQueue.empty()) {
        if (_serverMessageIndex >= _serverMessageQueue.size())
            _serverMessageIndex = 0;
        const auto message = _serverMessageQueue.begin() + static_cast<std::ptrdiff_t>(_serverMessageIndex);
        if (message->showEndTicks != 0 && message->showEndTicks <= now) {
            // The index stays as it is, since the following message moves into the gap.
            _serverMessageQueue.erase(message);
            continue;
        }
        // The time runs from the first display, not from the arrival, so an announcement that
        // waits behind others doesn't lose any of it.
        if (message->type == ServerMessageType::ServerSystem && message->showEndTicks == 0)
            message->showEndTicks = now + kAnnounceShowTicks;
        ++_serverMessageIndex;
        return Show(&*message);
    }
    Show(nullptr);
}

void UIInformationMessage::Show(const ServerMessage* message) {
    _text = message ? message->message : "";
    if (message) {
        _messageText->SetText(_text);
        _messageText->SetColor(message->type == ServerMessageType::ServerSystem ? kAnnounceTextColor
                                                                                : engine::Color::White());
        // An estimate that counts half the font size per byte: 20 bytes give 20 * 22 / 2 = 220.
        // Update uses it to tell when the text has gone.
        _informationWidth = static_cast<float>(CharCode::GetStringLengthByte(_text)) * kTickerFontSize / 2;
        _informationOffset = static_cast<float>(_uiCanvas.getWidth());
        _messageText->SetPosition(_informationOffset, GetTop());
    }
    // Applies the stored visibility again, because IsScrolling may have changed with _text.
    SetActive(_isActive);
}

void UIInformationMessage::SetActive(bool active) {
    _isActive = active;
    _backImage.SetActive(active && IsScrolling());
    _messageText->SetActive(active && IsScrolling());
}

void UIInformationMessage::Update() {
    // While hidden, the text keeps its offset and later goes on from there.
    if (!_isActive || !IsScrolling())
        return;
    _informationOffset -= kTickerSpeed * engine::Time::GetDelta();
    _messageText->SetPosition(_informationOffset, GetTop());
    if (_informationOffset < -_informationWidth)
        ShowNext();
}

float UIInformationMessage::GetTop() const { return -kTickerHeight / 2 - _uiCanvas.getCoords().getTopY(); }

void UIInformationMessage::LocateObjects() {
    _backImage.SetSize(static_cast<float>(_uiCanvas.getWidth()), kTickerHeight);
    _backImage.SetPosition(0, GetTop());
    _messageText->SetPosition(_informationOffset, GetTop());
}

} // namespace game
