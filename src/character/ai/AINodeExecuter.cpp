/*
 * Carries out what AI nodes do, such as moving, turning, waiting, playing emotions and changing
 * variables. GetExecuter() builds an action while the graph loads and gives it the indices of its
 * variables, not their values. The values are looked up when the action runs, so it sees what
 * other nodes have stored in the meantime. AINodeData then calls Initiate() when the node starts,
 * Update() while it is active, and Terminate() when it is left. Actions that can finish record
 * this in _isEnd, which lets a link wait for them.
 */
#include "character/ai/AINodeExecuter.h"

#include "app/GlobalData.h"
#include "character/ai/AIField.h"
#include "character/ai/AIShareValiable.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterModuleLookAtIK.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "core/stream/ByteArrayInputStream.h"
#include "cutscene/emotion/EmotionController.h"
#include "data/master/MasterDatas.h"
#include "data/master/social/MasterEmotionData.h"
#include "engine/app/Random.h"

#include <cmath>
#include <numbers>

namespace game {

using engine::Vector3;
using MotionState = CharacterMotionStateType;

namespace {

void LookAt(const Character& character, const std::shared_ptr<Character>& target) {
    // Not every character needs to have a look-at module; without one, the request is dropped.
    if (character.lookAt)
        character.lookAt->SetLookAtCharacter(target);
}

// Looks at a character from Initiate() to Terminate(). It doesn't set _isEnd itself, so the node
// needs some other condition to be left.
class TurnHeadToDirectionExecuter final : public IAINodeExecuter {
public:
    explicit TurnHeadToDirectionExecuter(std::int32_t toIndex) : _toIndex(toIndex) {}
    void Initiate(AIContext& context) override { LookAt(context.character, context.values.GetCharacter(_toIndex)); }
    void Terminate(AIContext& context) override { LookAt(context.character, nullptr); }

private:
    std::int32_t _toIndex;
};

// Moves the character to a variable's position. Trace updates the destination continually and
// switches to a CharacterTraceDecision while the direct path is blocked; the other types set the
// destination once, in Initiate().
class MoveToExecuter final : public IAINodeExecuter {
public:
    enum class MoveType : std::uint8_t { Fixed = 0, Trace = 1, RootSearch = 2 }; // Trace follows a moving target

    MoveToExecuter(MoveType type, std::int32_t toIndex, std::int32_t motionIndex)
        : _type(type), _toIndex(toIndex), _motionIndex(motionIndex) {}

    void Initiate(AIContext& context) override {
        IAINodeExecuter::Initiate(context);
        LookAt(context.character, nullptr);
        context.character.anyMoveSpeed = 0;
        context.character.SetNextMotion(static_cast<MotionState>(context.values.GetInteger(_motionIndex)));
        // Forgets the destination of an earlier run, so that UpdatePosition() sets it again even
        // if the target hasn't moved.
        _position.reset();
        UpdatePosition(context);
        _checkCounter = 0;
    }
    void Update(AIContext& context, float /*deltaTime*/) override {
        Character& character = context.character;
        if (_type == MoveType::Trace)
            UpdatePosition(context);
        _isEnd = character.IsArrivedNextPosition();
        // Continue after an interruption, such as an emotion.
        if (!_isEnd && !_trace && character.IsMotionState(MotionState::Idle) &&
            character.IsNextMotionState(MotionState::Idle))
            character.SetNextMotion(static_cast<MotionState>(context.values.GetInteger(_motionIndex)));
    }
    void Terminate(AIContext& context) override {
        Character& character = context.character;
        _trace.reset();
        character.anyMoveSpeed = 0;
        character.SetNextMotion(character.IsBattle() ? MotionState::IdleBattle : MotionState::Idle);
        // Making the current position the destination stops the character from heading for the old
        // one after the node is left.
        character.SetNextPosition(character.GetPosition());
    }

private:
    static constexpr std::int32_t kStepsBetweenChecks = 60;

    void UpdatePosition(AIContext& context) {
        // An active trace steers alone, and the direct path isn't considered. When the trace ends,
        // the next call returns to the direct path.
        if (_trace) {
            if (!_trace->Update())
                _trace.reset();
            return;
        }
        Character& character = context.character;
        Vector3 target;
        if (!context.values.GetVector3(_toIndex, target))
            return;
        // The sphere cast is only made now and then. Counting from 0, the 61st call without a
        // trace makes the counter 61, which exceeds 60, and the count starts again.
        if (++_checkCounter > kStepsBetweenChecks) {
            _checkCounter = 0;
            // The cast uses the character's scaled body size, so a gap that is too narrow for the
            // body counts as blocked.
            if (!CharacterMoveCalculator::IsSphereCastConnected(character.GetPosition(), target,
                                                                character.GetBodySizeAtScale(),
                                                                CharacterMoveCalculator::routeSearchMask))
                _trace.emplace(character, context.values.GetCharacter(_toIndex), CharacterTraceDecision::trackLength,
                               context.field.wayPointManager);
        }
        // Skips a target that hasn't changed. Right after Initiate(), _position is empty and
        // differs from any target.
        if (_position == target)
            return;
        _position = target;
        character.SetNextPosition(target);
        // The rotation is given as a direction, from the character to the target.
        character.SetNextRotation(target - character.GetPosition());
    }

    MoveType _type;
    std::int32_t _toIndex, _motionIndex;
    std::optional<Vector3> _position; // current destination
    std::int32_t _checkCounter = 0;
    std::optional<CharacterTraceDecision> _trace; // set while the direct path is blocked
};

// Calls `step` in each update until it returns true. Most steps finish in the first update.
template <class Function>
class StepExecuter final : public IAINodeExecuter {
public:
    explicit StepExecuter(Function step) : _step(step) {}
    void Update(AIContext& context, float /*deltaTime*/) override { _isEnd = _step(context); }

private:
    Function _step; // returns true when finished
};
// Deduces the type of the lambda, which can't be written out as a template argument.
template <class Function>
std::unique_ptr<IAINodeExecuter> MakeStep(Function step) {
    return std::make_unique<StepExecuter<Function>>(step);
}

// Waits for a time. The duration is read once, in Initiate(), so changing the variable during the
// wait has no effect until the node starts again.
class ElapsedTimeExecuter final : public IAINodeExecuter {
public:
    explicit ElapsedTimeExecuter(std::int32_t endTimeIndex) : _endTimeIndex(endTimeIndex) {}
    void Initiate(AIContext& context) override {
        IAINodeExecuter::Initiate(context);
        _endTime = context.values.GetFloat(_endTimeIndex);
        _time = 0;
    }
    void Update(AIContext& /*context*/, float deltaTime) override {
        _time += deltaTime;
        // The comparison is strict: with an end time of 1 and steps of 0.5, the wait ends in the
        // third update, at 1.5.
        _isEnd = _time > _endTime;
    }

private:
    std::int32_t _endTimeIndex;
    float _time = 0, _endTime = 0;
};

// Requests a turn towards the target, and returns true once the character faces it to within 2
// degrees. A missing target counts as finished, so that the graph doesn't wait for it forever.
bool TurnBody(AIContext& context, std::int32_t toIndex) {
    const std::shared_ptr<Character> target = context.values.GetCharacter(toIndex);
    if (Character::IsNullOrDestroy(target))
        return true;
    const Vector3 way = target->GetPosition() - context.character.GetPosition();
    const Vector3 forward = context.character.GetTransformForward();
    context.character.SetNextRotation(way);
    // Both angles are headings around the vertical axis, so a difference in height doesn't matter.
    // Comparing cosines handles the wrap at 180 degrees: headings of 179.5 and -179.5 differ by
    // 359, whose cosine equals that of 1 degree, so the turn is finished.
    const float angle = std::atan2(way.x, way.z) - std::atan2(forward.x, forward.z);
    return std::cos(angle) > std::cos(2 * std::numbers::pi_v<float> / 180);
}

// Stores a random point around centerPostion, not around the character, so repeated walks don't
// drift away. With a length of 4 and random values of 0.25 and 0.5, the angle is 90 degrees and
// the distance 2, which gives an offset of (0, 0, 2).
void SetRandomPosition(AIContext& context, std::int32_t lengthIndex, std::int32_t outputIndex) {
    const float angle = engine::Random::Value() * 2 * std::numbers::pi_v<float>;
    const float distance = engine::Random::Value() * context.values.GetFloat(lengthIndex);
    context.values.SetVector3(outputIndex, context.character.centerPostion +
                                               Vector3{distance * std::cos(angle), 0, distance * std::sin(angle)});
}

void PlayEmotion(AIContext& context, std::int32_t emotionIndex) {
    const MasterDatas& masterDatas = *GlobalData::masterDatas;
    // An ID that yields no emotion is ignored.
    if (const EmotionData* emotion =
            masterDatas.masterEmotionData->LotteryById(context.values.GetInteger(emotionIndex)))
        context.field.emotionController.StartEmotion(context.character, *emotion, *masterDatas.masterEmotionScriptData);
}

} // namespace

std::unique_ptr<IAINodeExecuter> AIExecuterManager::GetExecuter(std::int32_t processType, ByteArrayInputStream& stream,
                                                                const AIShareValiable& values) {
    // The numbers are those in the file, from 1 for TurnHead to 9 for Set, so the order of the
    // names matters.
    enum ProcessType { TurnHead = 1, MoveTo, Warp, TurnBodyTo, PlayMotion, RandomPosition, ElapsedTime, Emotion, Set };
    if (processType < TurnHead || processType > Set)
        return nullptr;
    // The type byte exists only for MoveTo and comes before the first index. Swapping these two
    // reads would misread the rest of the graph.
    const auto type = static_cast<MoveToExecuter::MoveType>(processType == MoveTo ? stream.ReadByte() : 0);
    const std::int32_t first = values.ReadIndex(stream);
    switch (processType) {
        case TurnHead:
            return std::make_unique<TurnHeadToDirectionExecuter>(first);
        case MoveTo:
            values.ReadIndex(stream); // an unused speed: the motion determines how fast the character moves
            // The argument list contains just one read, since C++ doesn't fix the order in which
            // arguments are evaluated.
            return std::make_unique<MoveToExecuter>(type, first, values.ReadIndex(stream));
        case Warp:
            return MakeStep([first](AIContext& context) {
                Vector3 position;
                // If the variable has no position, the character stays where it is.
                if (context.values.GetVector3(first, position))
                    context.character.SetPosition(position);
                return true;
            });
        case TurnBodyTo:
            return MakeStep([first](AIContext& context) { return TurnBody(context, first); });
        case PlayMotion:
            return MakeStep([first](AIContext& context) {
                context.character.SetNextMotion(static_cast<MotionState>(context.values.GetInteger(first)));
                return true;
            });
        case RandomPosition:
            // The capture reads the second index now, while loading; the stream isn't used when
            // the step runs.
            return MakeStep([first, output = values.ReadIndex(stream)](AIContext& context) {
                SetRandomPosition(context, first, output);
                return true;
            });
        case ElapsedTime:
            return std::make_unique<ElapsedTimeExecuter>(first);
        case Emotion:
            return MakeStep([first](AIContext& context) {
                PlayEmotion(context, first);
                return true;
            });
        default:
            return MakeStep([first, output = values.ReadIndex(stream)](AIContext& context) {
                // The file has the source first, but AssignmentValue() takes the output first.
                context.values.AssignmentValue(output, first);
                return true;
            });
    }
}

} // namespace game
