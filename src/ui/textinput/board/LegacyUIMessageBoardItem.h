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

// A message, or a separator such as a date. The owner sets the members above the line below, and the board sets the
// others.
struct UIMessageBoardItemData {
    enum class SenderType { My = 0, Other = 1, System = 2 };

    std::int64_t id = 0; // not used by the board
    std::string message{};
    std::string title{}; // the sender's name
    SenderType senderType = SenderType::System;
    std::int32_t senderId = 0; // shown with the name; 0 for none
    DateTime msgDate{};

    // ---- set by the board
    std::string stampName{}, alphaImageName{}; // the stamp that is shown instead of the text; empty for none
    std::int32_t messageCount = 0, messageLineCount = 1, titleCount = 0; // lengths in half-width characters
    float posY = 0; // of the row's middle, from the beginning of the list

    bool IsStamp() const { return !stampName.empty(); }
};

// Display options of a message board.
struct UIMessageBoardOptions {
    bool visibleName = false;     // the speaker, above the bubble
    bool visibleSystem = false;   // lines of SenderType::System; false leaves gaps for them
    bool visibleTalkDate = false; // the time, beside the bubble
    std::int32_t itemMax = 50;    // the oldest rows go when there are more
    bool useLegacyUIText = false; // texts with tags, which aren't wrapped and have more room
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

    static float GetTextLineHeight(bool useLegacyUIText) { return useLegacyUIText ? 34 : 22; } // in the bubble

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

    // In drawing order, from back to front.
    LegacyUIRawImage _messageBaseImage, _stampBaseImage; // _stampBaseImage only marks a stamp
    LegacyUILoadedImage _stampImage;
    std::optional<LegacyUIRawImage> _systemBaseImage;
    engine::Ref<CustomText> _messageText; // null when _messageLegacyUIText is used instead
    engine::Ref<LegacyUIText> _messageLegacyUIText;
    engine::Ref<CustomText> _nameText, _systemText, _talkDateText; // null where the options leave them out
};

} // namespace game
