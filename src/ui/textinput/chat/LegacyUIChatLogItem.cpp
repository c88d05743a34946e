/*
 * Turns the records of the chat log into one string with colour tags and shows it in a single text
 * object. ChangeChatLogText picks the newest records that the settings allow, joins them with line
 * breaks and computes the height of the result. The scroll view reads that height for its content
 * size, so it has to ask for it after the text has changed.
 */
#include "ui/textinput/chat/LegacyUIChatLogItem.h"

#include "core/util/RectTransformExtension.h"
#include "data/player/ConfigData.h"
#include "data/player/social/ChatMessageList.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "ui/textinput/chat/UIChatLogDefine.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

constexpr auto kLineHeight = static_cast<float>(UIChatLogDefine::CHAT_LOG_LINE_SPACING);
constexpr float kTextWidth = 462;

const char* GetColor(const LogWindowMessage& line) { // returns null for white
    // This check comes before the type, so a GM's line has the same colour in every chat range.
    if (line.isGm)
        return "#ffff5f";
    switch (line.speakType) {
        case ChatType::Guild:
            return "#4fbebd";
        case ChatType::System:
            return "#f0a27c";
        case ChatType::Party:
            return "#30e3ab";
        case ChatType::Announce:
            return "#ffff00";
        default:
            return nullptr;
    }
}

} // namespace

LegacyUIChatLogItem::LegacyUIChatLogItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : chatLogText(uiCreator.CreateClipRectText()) {
    engine::RectTransform& rect = chatLogText->GetRectTransform();
    rect.SetParent(&parent, false);
    // Anchor and pivot are both the upper left corner, so the text grows downward from the top of
    // the content as rows are added.
    RectTransformExtension::SetAnchor(rect, RectTransformAnchor::Top | RectTransformAnchor::Left);
    rect.SetPivot({0, 1});
    rect.SetAnchoredPosition({0, 0});
    chatLogText->SetFontSize(UIChatLogDefine::CHAT_LOG_FONT_SIZE);
    chatLogText->SetAlignment(engine::TextAnchor::LowerLeft);
    chatLogText->SetShadowEnabled(true);
    CustomTextExtension::SetLineHeight(*chatLogText, kLineHeight);
}

bool LegacyUIChatLogItem::canShowChatLog(ChatType type, const ConfigData& config) {
    switch (type) {
        case ChatType::Say:
        case ChatType::Guild:
        case ChatType::Party:
            return type == config.GetChatSpeakType() || config.IsChatFilter(type);
        case ChatType::System:
        case ChatType::Announce:
            // Announcements have no filter of their own and follow the one for system messages.
            return config.IsChatFilter(ChatType::System);
        default:
            return false;
    }
}

void LegacyUIChatLogItem::ChangeChatLogText(const ChatMessageList& log, const ConfigData& config) {
    const auto isShown = [&](const LogWindowMessage& line) {
        return canShowChatLog(line.speakType, config) && config.IsChatCategoryFilter(line.speakCategory);
    };
    // Walks back from the newest record until ViewCountMax shown records are counted or the log
    // ends. Hidden records don't use up the limit: if the newest 20 of 80 are hidden and the rest
    // are shown, the walk covers 70 records.
    auto first = log.records.end();
    for (std::int32_t count = 0; first != log.records.begin() && count < ViewCountMax;)
        count += isShown(*--first);

    std::string text;
    std::int32_t rows = 0;
    for (; first != log.records.end(); ++first)
        if (isShown(*first)) {
            // The break goes before every row except the first, so no empty row follows the newest
            // line.
            if (rows++ > 0)
                text += '\n';
            AddLine(text, *first);
        }
    // An empty log still gets the height of one row.
    logTextViewHeight = kLineHeight * static_cast<float>(std::max(rows, 1));
    chatLogText->GetRectTransform().SetSizeDelta({kTextWidth, logTextViewHeight});
    chatLogText->SetText(text);
}

void LegacyUIChatLogItem::AddLine(std::string& text, const LogWindowMessage& line) {
    const char* const color = GetColor(line);
    if (color)
        text.append("<color=").append(color).append(">");
    // Only the message is escaped, because the colour tags around it must keep working as markup.
    text += TextUtil::EscapeTags(line.msg);
    if (color)
        text += "</color>";
}

} // namespace game
