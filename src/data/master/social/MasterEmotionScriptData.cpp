/*
 * Reads and writes emote scripts, which are lists of commands with typed arguments, and gives
 * access to those arguments. In the file, each argument is a type byte followed by its value; in
 * memory, it is a variant. SerializeArgument converts between the two, and the FromStack overloads
 * later fetch a value by index and exact type.
 */
#include "data/master/social/MasterEmotionScriptData.h"

namespace game {
namespace {

// The type bytes of the file. They differ from the variant's indexes: a float has index 4 but byte
// 5, and a string index 5 but byte 8.
enum class EmotionScriptExecuteArgType {
    None = 0,
    Byte = 1,
    Short = 2,
    Int = 3,
    Float = 5,
    String = 8,
};

using Argument = EmotionScriptExecuteData::Argument;

EmotionScriptExecuteArgType GetArgumentType(const Argument& argument) {
    using enum EmotionScriptExecuteArgType;
    // Must follow the order of the alternatives in Argument. An alternative added there without an
    // entry here would silently become None.
    constexpr EmotionScriptExecuteArgType kTypes[std::variant_size_v<Argument>] = {None, Byte,  Short,
                                                                                   Int,  Float, String};
    return kTypes[argument.index()];
}

// Returns the value to write, or when reading, a new value to be filled in.
template <class Value>
Value& GetArgument(TableFile& file, Argument& argument) {
    // When writing, std::get throws if the variant holds another type; SerializeArgument avoids
    // this by deriving the type from the argument.
    return file.IsReading() ? argument.emplace<Value>() : std::get<Value>(argument);
}

void SerializeArgument(TableFile& file, Argument& argument) {
    // When writing, this is the type that goes into the file. When reading, the next line replaces
    // it with the one from the file.
    EmotionScriptExecuteArgType type = GetArgumentType(argument);
    file.Byte(type);
    switch (type) {
        case EmotionScriptExecuteArgType::Byte:
            return file.Byte(GetArgument<std::uint8_t>(file, argument));
        case EmotionScriptExecuteArgType::Short:
            return file.Short(GetArgument<std::int16_t>(file, argument));
        case EmotionScriptExecuteArgType::Int:
            return file.Int(GetArgument<std::int32_t>(file, argument));
        case EmotionScriptExecuteArgType::Float:
            return file.Float(GetArgument<float>(file, argument));
        case EmotionScriptExecuteArgType::String:
            return file.Utf8(GetArgument<std::string>(file, argument));
        default:
            return; // values of type None have no content
    }
}

// There is no conversion between types: an argument stored as Byte gives 0 when read as
// std::int32_t.
template <class Value>
Value ReadArgument(const EmotionScriptExecuteData& execute, std::int32_t index) {
    // The negative check must come before the cast to std::size_t below, which would turn -1 into
    // a huge index.
    if (index < 0 || index >= std::ssize(execute.args))
        return {};
    const auto* value = std::get_if<Value>(&execute.args[static_cast<std::size_t>(index)]);
    return value ? *value : Value();
}

} // namespace

MasterEmotionScriptData::MasterEmotionScriptData() : MasterTable(1) {}

void EmotionScriptData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    // Two nested lists: the commands of the script, and the arguments of each command.
    file.ByteList(executeDatas, [&](EmotionScriptExecuteData& execute) {
        file.Byte(execute.executeType);
        file.ByteList(execute.args, [&](Argument& argument) { SerializeArgument(file, argument); });
    });
}

// The type of `value` selects the overload and thereby the argument type expected. `value` is
// always overwritten, so a default set by the caller is lost if the argument is missing.
void EmotionScriptData::FromStack(const EmotionScriptExecuteData& execute, float& value, std::int32_t index) {
    value = ReadArgument<float>(execute, index);
}
void EmotionScriptData::FromStack(const EmotionScriptExecuteData& execute, std::int32_t& value, std::int32_t index) {
    value = ReadArgument<std::int32_t>(execute, index);
}
void EmotionScriptData::FromStack(const EmotionScriptExecuteData& execute, std::string& value, std::int32_t index) {
    value = ReadArgument<std::string>(execute, index);
}

} // namespace game
