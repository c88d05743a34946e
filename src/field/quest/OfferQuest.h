#pragma once

#include "core/message/Message.h"
#include "data/player/quest/OfferQuestData.h"
#include "field/script/ScriptEventPlayer.h"

#include <array>
#include <cstdint>
#include <memory>
#include <string_view>

namespace game {

class IResource;
struct QuestData;

// An accepted quest at runtime: its script, texts and variables. Scripts address variables by index; invalid indices
// read as 0 and can't be set.
class OfferQuest {
public:
    static constexpr std::int32_t MainSequenceStartIndex = 0;
    static constexpr std::int32_t SubCountStartIndex = 1;
    static constexpr std::int32_t SubCountMax = 10;
    static constexpr std::int32_t KeyItemCountStartIndex = 11;
    static constexpr std::int32_t KeyItemCountMax = 5;
    static constexpr std::int32_t ExtensionValueStartIndex = 16;
    static constexpr std::int32_t ExtensionValueMax = 5;

    OfferQuest(const QuestData& questData, ScriptEventPlayer player);
    ~OfferQuest();
    OfferQuest(const OfferQuest&) = delete;
    OfferQuest& operator=(const OfferQuest&) = delete;

    void LoadMessage(std::string_view filename);
    bool IsReady(); // the quest's texts are loaded, or it has none

    // The quest's step, and its counters. They wrap around from 255 to 0.
    void SetMainSequence(std::int32_t value) { saveWork[MainSequenceStartIndex] = static_cast<std::uint8_t>(value); }
    std::int32_t GetMainSequence() const { return saveWork[MainSequenceStartIndex]; }
    void SetSubCount(std::int32_t index, std::int32_t value);
    std::int32_t GetSubCount(std::int32_t index) const;
    void ClearSubCountAll();
    void SetKeyItemCount(std::int32_t index, std::int32_t value);
    std::int32_t GetKeyItemCount(std::int32_t index) const;

    void SetExtensionValue(std::int32_t index, std::int32_t value);
    std::int32_t GetExtensionValue(std::int32_t index) const;
    void SetTmpWork(std::int32_t index, std::int32_t value); // not saved
    std::int32_t GetTmpWork(std::int32_t index) const;

    const std::int32_t id;
    const QuestData& questData;
    ScriptEventPlayer scriptEventPlayer;
    QuestWork saveWork{};
    std::array<std::int32_t, 8> tmpWork{};
    Message message;
    bool destroyReq = false; // the quest is removed once its script has ended

private:
    std::shared_ptr<IResource> messageResource; // null unless the texts are loading
};

} // namespace game
