#pragma once

#include "data/master/MasterTable.h"

#include <string>
#include <variant>

namespace game {

enum class EmotionScriptExecuteType {
    None = 0,
    PlayTime = 1,
    LoopPoint = 2,
    PlayEffect = 3,
    PlayEffectTrace = 4,
    PlaySE = 5,
};

struct EmotionScriptExecuteData {
    using Argument = std::variant<std::monostate, std::uint8_t, std::int16_t, std::int32_t, float, std::string>;

    EmotionScriptExecuteType executeType{};
    std::vector<Argument> args;
};

// Effects, sounds and duration of an emote's animation.
struct EmotionScriptData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    // Reads the argument at `index`. Sets 0 or an empty string if there is no such argument, or if it has another type.
    static void FromStack(const EmotionScriptExecuteData& execute, float& value, std::int32_t index);
    static void FromStack(const EmotionScriptExecuteData& execute, std::int32_t& value, std::int32_t index);
    static void FromStack(const EmotionScriptExecuteData& execute, std::string& value, std::int32_t index);

    std::vector<EmotionScriptExecuteData> executeDatas;
};

class MasterEmotionScriptData : public MasterTable<EmotionScriptData> {
public:
    MasterEmotionScriptData();
};

} // namespace game
