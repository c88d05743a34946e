#pragma once

#include "engine/math/Vector.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class ByteArrayInputStream;
class Character;
struct AIField;

// The variables that a graph's nodes read and write. Validate indices with ReadIndex first.
class AIShareValiable {
public:
    AIShareValiable(Character& character, const AIField& field) : _character(character), _field(field) {}

    void Create(ByteArrayInputStream& stream); // throws if the file is invalid
    std::int32_t ReadIndex(ByteArrayInputStream& stream) const;

    std::int32_t GetInteger(std::int32_t index) const;
    float GetFloat(std::int32_t index) const;
    bool GetVector3(std::int32_t index, engine::Vector3& value) const; // false if the character doesn't exist
    bool SetVector3(std::int32_t index, engine::Vector3 value);
    std::shared_ptr<Character> GetCharacter(std::int32_t index) const; // may be null
    // Assigns the value of the right variable to the left one, converted to its type. Functions and constants can't be
    // changed.
    void AssignmentValue(std::int32_t left, std::int32_t right);

private:
    static constexpr std::int32_t FloatPercentage = 1000; // floats are stored as thousandths

    enum class ValiableType : std::uint8_t {
        CharacterType = 0,
        CharacterID = 1,
        Vector3Index = 2,
        CharacterParameter = 3,
        IntegerDataType = 4,
        FloatDataType = 5,
        FunctionIntegerDataType = 6,
        FunctionFloatDataType = 7,
        LiteralIntegerDataType = 100,
        LiteralFloatDataType = 101,
    };
    enum class CharacterTypeValue { MyCharacter = 0, Companion = 1, Leader = 2, FollowingCharacter = 3 };
    enum class CharacterParameterValue : std::int16_t { IsFieldBattle = 0, MotionID = 1 };
    enum class FunctionParameterValue : std::uint8_t {
        RandomInt = 0,
        RandomFloat = 1,
        OperatorAdd = 2,
        OperatorSub = 3,
        OperatorMul = 4,
        OperatorDiv = 5,
    };
    struct Valiable {
        ValiableType type;
        std::int32_t value;
    };
    struct FunctionData {
        FunctionParameterValue function;
        std::int32_t val1Index, val2Index;
    };

    const Valiable& Get(std::int32_t index) const { return _valiables[static_cast<std::size_t>(index)]; }
    std::int32_t GetCharacterParameter(std::int32_t value) const;
    std::shared_ptr<Character> GetCharacterByRole(CharacterTypeValue role) const;
    void CheckFunction(std::int32_t index, std::size_t depth) const;
    std::int32_t CalculateInteger(std::int32_t function) const;
    float CalculateFloat(std::int32_t function) const;

    Character& _character; // controlled by the graph
    const AIField& _field;
    std::vector<Valiable> _valiables;
    std::vector<engine::Vector3> _vectorList;
    std::vector<CharacterParameterValue> _characterValueList;
    std::vector<FunctionData> _functionValueList;
};

} // namespace game
