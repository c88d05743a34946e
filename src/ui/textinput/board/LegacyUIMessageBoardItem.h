#pragma once

#include "core/util/DateTime.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace game {

class CustomText;
class LegacyUIText;

// A message, or a separator such as a date. The owner sets the first group of members, and the board the second.
struct UIMessageBoardItemData {
    enum class SenderType { My = 0, Other = 1, System = 2 };

    std::int64_t id = 0; // unused by the board
    std::string message{};
    std::string title{}; // name of the sender
    SenderType senderType = SenderType::System;
    std::int32_t senderId = 0; // ID displayed with the name, or 0
    DateTime msgDate{};

    // ---- Members set by the board
    std::string stampName{}, alphaImageName{}; // images of the stamp that replaces the text, or ""
    // Length of the message's longest line, number of lines, and length of the title. Lengths are in half-width
    // characters.
    std::int32_t messageCount = 0, messageLineCount = 1, titleCount = 0;
    float posY = 0; // distance of the row's centre from the beginning of the list

    bool IsStamp() const { return !stampName.empty(); }
};

// Display options of a message board.
struct UIMessageBoardOptions {
    bool visibleName = false;     // whether to show the sender's name above the bubble
    bool visibleSystem = false;   // whether to show the text of SenderType::System; if not, these rows are empty
    bool visibleTalkDate = false; // whether to show the time beside the bubble
    std::int32_t itemMax = 50;    // maximum number of rows; the oldest are removed
    bool useLegacyUIText = false; // supports tags and ruby text, but doesn't wrap lines
};

// A row of a message board: a speech bubble, a stamp, or a separator.
class LegacyUIMessageBoardItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 448, Height = 40;

    LegacyUIMessageBoardItem(engine::RectTransform& parent, const UIMessageBoardOptions& options,
                             UIResourceManager& stamps, const LegacyUICreator& uiCreator);

    void SetItemData(const UIMessageBoardItemData& data);
    void SetSelectCursor(bool show);
    void setNpcPcNameCallback(std::function<std::string()> callback);
    void Update() { _stampImage.Update(_uiResourceManager); }
    void PreDestroyCalledFromTableView() override { _stampImage.Clear(); }

    static float GetTextLineHeight(bool useLegacyUIText) { return useLegacyUIText ? 34 : 22; } // in the speech bubble

private:
    LegacyUIRawImage CreateFrame(std::int32_t x, std::int32_t y, const LegacyUICreator& uiCreator);
    CustomText& CreateText(float width, std::int32_t fontSize, const LegacyUICreator& uiCreator);
    void CreateMessageText(const LegacyUICreator& uiCreator);
    void ShowParts(const UIMessageBoardItemData& data);
    void LocateSpeech(const UIMessageBoardItemData& data);
    void LocateSystem(const UIMessageBoardItemData& data);
    engine::Color GetBubbleColor() const;

    const UIMessageBoardOptions _options;
    UIResourceManager& _uiResourceManager;
    UIMessageBoardItemData::SenderType _senderType{};
    bool _isStamp = false;

    // Widgets in drawing order, from back to front.
    LegacyUIRawImage _messageBaseImage, _stampBaseImage; // speech bubble; background of a selected stamp
    LegacyUILoadedImage _stampImage;
    std::optional<LegacyUIRawImage> _systemBaseImage;
    engine::Ref<CustomText> _messageText; // null if _messageLegacyUIText is used instead
    engine::Ref<LegacyUIText> _messageLegacyUIText;
    engine::Ref<CustomText> _nameText, _systemText, _talkDateText; // null if disabled by the options
};

} // namespace game
