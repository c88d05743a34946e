#pragma once

namespace game {

class SkillScriptPlayer;
struct ActionData;

// Something that a skill script wants to happen at a certain time. Once that has come, it is executed in each frame
// until it has ended.
class SkillScriptBaseData {
public:
    SkillScriptBaseData(SkillScriptPlayer& player, float wait) : scriptPlayer(player), waitTime(wait) {}
    virtual ~SkillScriptBaseData() = default;
    SkillScriptBaseData(const SkillScriptBaseData&) = delete;

    // `second` is the time since this part of the script began.
    virtual void Execute(ActionData& actionData, float second) = 0;

    bool IsWait(float second) const { return second < waitTime; }
    bool IsErase() const { return endFlag; }
    bool IsRunBackground() const { return runBackground; }
    bool IsStuck() const { return isStuck; }

protected:
    SkillScriptPlayer& scriptPlayer;
    const float waitTime;
    bool endFlag = false;
    bool runBackground = false; // it goes on after its end, without the script waiting for it
    bool isStuck = false;       // it needs an effect that another command has to make
};

} // namespace game
