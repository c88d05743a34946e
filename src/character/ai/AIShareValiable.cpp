/*
 * Holds a graph's variables as pairs of a type and a 32-bit integer, and reads them as numbers,
 * positions or characters. Depending on the type, the integer is a plain number, thousandths of a
 * float, a character's ID or role, or an index into the vector, character property or function
 * table. Create must fill the tables before indices are read with ReadIndex and passed to the
 * getters. Functions are computed anew whenever they are read, and fetch their operands through
 * the same getters, so nested functions recurse.
 */
#include "character/ai/AIShareValiable.h"

#include "character/ai/AIField.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/stream/ByteArrayInputStream.h"
#include "data/player/SaveData.h"
#include "engine/app/Random.h"

namespace game {
namespace {

// Number of CharacterTypeValue entries, so roles 0 to 3 are valid. Keep it in step with that enum.
constexpr std::int32_t kMostCharacterTypes = 4;

template <class List>
bool Has(const List& list, std::int32_t index) {
    return index >= 0 && static_cast<std::size_t>(index) < list.size();
}

} // namespace

// The tables are read in file order. Variables must come before functions, because ReadIndex
// checks the operands against the size of _valiables. The second argument of CheckCount matches
// the bytes that an entry takes, for example 5 for a function: one byte and two shorts.
void AIShareValiable::Create(ByteArrayInputStream& stream) {
    _valiables.resize(static_cast<std::size_t>(stream.CheckCount(stream.ReadShort(), 6)));
    for (Valiable& valiable : _valiables) {
        stream.ReadCompressedUTF8(); // skips the variable's name
        valiable = {static_cast<ValiableType>(stream.ReadByte()), 0};
        valiable.value = stream.ReadInt();
    }
    _vectorList.resize(static_cast<std::size_t>(stream.CheckCount(stream.ReadShort(), 12)));
    for (engine::Vector3& vector : _vectorList)
        stream.ReadVector3(vector);
    _characterValueList.resize(static_cast<std::size_t>(stream.CheckCount(stream.ReadShort(), 2)));
    for (CharacterParameterValue& parameter : _characterValueList)
        parameter = static_cast<CharacterParameterValue>(stream.ReadShort());
    _functionValueList.resize(static_cast<std::size_t>(stream.CheckCount(stream.ReadShort(), 5)));
    for (FunctionData& function : _functionValueList) {
        function.function = static_cast<FunctionParameterValue>(stream.ReadByte());
        function.val1Index = ReadIndex(stream);
        function.val2Index = ReadIndex(stream);
    }
    // This has to wait until both tables are complete, since functions refer to variables, which
    // can refer to functions again.
    for (std::int32_t i = 0; i < static_cast<std::int32_t>(_valiables.size()); ++i)
        CheckFunction(i, 0);
}

// Throws if a function depends on itself.
void AIShareValiable::CheckFunction(std::int32_t index, std::size_t depth) const {
    const Valiable& valiable = Get(index);
    if (valiable.type != ValiableType::FunctionIntegerDataType && valiable.type != ValiableType::FunctionFloatDataType)
        return;
    // Without a cycle, a chain passes through at most as many functions as the table holds, so a
    // greater depth proves a cycle. With one function that uses itself, depths 0 and 1 pass and
    // depth 2 throws. The Calculate methods rely on the index check here.
    if (!Has(_functionValueList, valiable.value) || depth > _functionValueList.size())
        throw OutOfRangeError();
    const FunctionData& function = _functionValueList[static_cast<std::size_t>(valiable.value)];
    CheckFunction(function.val1Index, depth + 1);
    CheckFunction(function.val2Index, depth + 1);
}

// Get doesn't check its index, so indices from a file have to pass through here. The result stays
// valid as long as Create isn't called again.
std::int32_t AIShareValiable::ReadIndex(ByteArrayInputStream& stream) const {
    const std::int32_t index = stream.ReadShort();
    if (!Has(_valiables, index))
        throw OutOfRangeError();
    return index;
}

std::int32_t AIShareValiable::GetInteger(std::int32_t index) const {
    const auto [type, value] = Get(index);
    switch (type) {
        case ValiableType::Vector3Index:
            return 0;
        case ValiableType::CharacterParameter:
            return GetCharacterParameter(value);
        case ValiableType::FunctionIntegerDataType:
            return CalculateInteger(value);
        case ValiableType::FunctionFloatDataType:
            return static_cast<std::int32_t>(CalculateFloat(value));
        case ValiableType::FloatDataType:
        case ValiableType::LiteralFloatDataType:
            // Integer division drops the fraction towards zero: 2500 (2.5) gives 2, and -2500
            // gives -2.
            return value / FloatPercentage;
        default:
            return value;
    }
}

float AIShareValiable::GetFloat(std::int32_t index) const {
    const auto [type, value] = Get(index);
    switch (type) {
        case ValiableType::FloatDataType:
        case ValiableType::LiteralFloatDataType:
            // The stored 1500 becomes 1.5.
            return static_cast<float>(value) / FloatPercentage;
        case ValiableType::IntegerDataType:
        case ValiableType::LiteralIntegerDataType:
            return static_cast<float>(value);
        case ValiableType::FunctionIntegerDataType:
            return static_cast<float>(CalculateInteger(value));
        case ValiableType::FunctionFloatDataType:
            return CalculateFloat(value);
        default:
            // IDs, roles, vectors and character properties have no float value here, although
            // GetInteger does return something for some of them.
            return 0;
    }
}

// Accepts a vector variable or one that names a character, whose current position is then used. If
// it returns false, the output is left unchanged.
bool AIShareValiable::GetVector3(std::int32_t index, engine::Vector3& value) const {
    const Valiable& valiable = Get(index);
    // The index is checked on every read, because AssignmentValue can store any integer in a
    // vector variable.
    if (valiable.type == ValiableType::Vector3Index && Has(_vectorList, valiable.value)) {
        value = _vectorList[static_cast<std::size_t>(valiable.value)];
        return true;
    }
    const std::shared_ptr<Character> character = GetCharacter(index);
    if (Character::IsNullOrDestroy(character))
        return false;
    value = character->GetPosition();
    return true;
}

bool AIShareValiable::SetVector3(std::int32_t index, engine::Vector3 value) {
    const Valiable& valiable = Get(index);
    if (valiable.type != ValiableType::Vector3Index || !Has(_vectorList, valiable.value))
        return false;
    // This writes to the shared table, so other variables with the same vector index see the new
    // value too.
    _vectorList[static_cast<std::size_t>(valiable.value)] = value;
    return true;
}

std::shared_ptr<Character> AIShareValiable::GetCharacter(std::int32_t index) const {
    const auto [type, value] = Get(index);
    // ID 0 stands for no character and isn't looked up.
    if (type == ValiableType::CharacterID)
        return value ? _field.characterManager.GetUserById(value) : nullptr;
    // Assignments can change the role, so its range is checked before the cast to the enum.
    if (type == ValiableType::CharacterType && value >= 0 && value < kMostCharacterTypes)
        return GetCharacterByRole(static_cast<CharacterTypeValue>(value));
    return nullptr;
}

std::shared_ptr<Character> AIShareValiable::GetCharacterByRole(CharacterTypeValue role) const {
    const auto leader = _field.characterManager.GetLeaderCharacter();
    const auto following = _field.characterManager.GetFollowingCharacter();
    switch (role) {
        case CharacterTypeValue::MyCharacter:
            // _character is a plain reference, so the shared pointer to it has to come from the
            // manager.
            return _field.characterManager.GetUserById(_character.NetworkId());
        case CharacterTypeValue::Leader:
            return leader;
        case CharacterTypeValue::FollowingCharacter:
            return following;
        case CharacterTypeValue::Companion:
            // The companion is the other one of the leader and the follower. It is null if this
            // character is neither, or if the other one is missing.
            return leader.get() == &_character ? following : following.get() == &_character ? leader : nullptr;
    }
    return nullptr;
}

// The value is an index into the table of property kinds. The property itself is read from the
// character at each call; a bad index or unknown kind gives 0.
std::int32_t AIShareValiable::GetCharacterParameter(std::int32_t value) const {
    if (!Has(_characterValueList, value))
        return 0;
    switch (_characterValueList[static_cast<std::size_t>(value)]) {
        case CharacterParameterValue::IsFieldBattle:
            return _character.inBattleForSymbol;
        case CharacterParameterValue::MotionID:
            return _character.GetAnimationGroupId();
    }
    return 0;
}

std::int32_t AIShareValiable::CalculateInteger(std::int32_t function) const {
    // No range check is needed: CheckFunction checked this index on loading, and AssignmentValue
    // doesn't change function variables.
    const FunctionData& data = _functionValueList[static_cast<std::size_t>(function)];
    // Calculate with 64 bits, since the sum of two 32-bit values could overflow.
    const std::int64_t a = GetInteger(data.val1Index), b = GetInteger(data.val2Index);
    switch (data.function) {
        case FunctionParameterValue::RandomInt:
        case FunctionParameterValue::RandomFloat:
            // Both random kinds draw an integer here, as the variable's type decides the result
            // type. An empty range gives 0, so 5 and 5 give 0, not 5.
            return a < b ? engine::Random::Range(static_cast<std::int32_t>(a), static_cast<std::int32_t>(b)) : 0;
        case FunctionParameterValue::OperatorAdd:
            return static_cast<std::int32_t>(a + b);
        case FunctionParameterValue::OperatorSub:
            return static_cast<std::int32_t>(a - b);
        case FunctionParameterValue::OperatorMul:
            return static_cast<std::int32_t>(a * b);
        case FunctionParameterValue::OperatorDiv:
            // Division by zero gives 0. Otherwise the quotient is truncated: 7 / 2 is 3.
            return b ? static_cast<std::int32_t>(a / b) : 0;
    }
    return 0;
}

// Operands are fetched as floats, so integer variables 7 and 2 divide to 3.5 here but to 3 in
// CalculateInteger.
float AIShareValiable::CalculateFloat(std::int32_t function) const {
    const FunctionData& data = _functionValueList[static_cast<std::size_t>(function)];
    const float a = GetFloat(data.val1Index), b = GetFloat(data.val2Index);
    switch (data.function) {
        case FunctionParameterValue::RandomInt:
        case FunctionParameterValue::RandomFloat:
            return a < b ? engine::Random::Range(a, b) : 0;
        case FunctionParameterValue::OperatorAdd:
            return a + b;
        case FunctionParameterValue::OperatorSub:
            return a - b;
        case FunctionParameterValue::OperatorMul:
            return a * b;
        case FunctionParameterValue::OperatorDiv:
            return b != 0 ? a / b : 0;
    }
    return 0;
}

void AIShareValiable::AssignmentValue(std::int32_t left, std::int32_t right) {
    Valiable& to = _valiables[static_cast<std::size_t>(left)];
    // A copy, since left and right may be the same variable.
    const Valiable from = Get(right);
    const bool isFraction = from.type == ValiableType::FloatDataType || from.type == ValiableType::LiteralFloatDataType;
    const bool isNumber =
        isFraction || from.type == ValiableType::IntegerDataType || from.type == ValiableType::LiteralIntegerDataType ||
        from.type == ValiableType::FunctionIntegerDataType || from.type == ValiableType::FunctionFloatDataType;
    // Float to float copies the thousandths directly and so loses no precision. Other numbers are
    // scaled: 3 becomes 3000, and a function result of 1.5 becomes 1500. Targets with a lower type
    // take a number as an integer, so 2500 thousandths become 2. Sources that aren't numbers pass
    // on their raw value, so assigning one vector variable to another makes both refer to the same
    // table entry.
    if (to.type == ValiableType::FloatDataType)
        to.value = isNumber && !isFraction ? static_cast<std::int32_t>(GetFloat(right) * FloatPercentage) : from.value;
    else if (to.type < ValiableType::FloatDataType)
        to.value = isNumber ? GetInteger(right) : from.value;
}

} // namespace game
