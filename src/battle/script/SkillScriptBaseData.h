#pragma once

namespace game {

class SkillScriptPlayer;
struct ActionData;

// A timed command of a skill script. From its start time on, it is executed every frame until it has ended.
class SkillScriptBaseData {
public:
    SkillScriptBaseData(SkillScriptPlayer& player, float wait) : scriptPlayer(player), waitTime(wait) {}
    virtual ~SkillScriptBaseData() = default;
    SkillScriptBaseData(const SkillScriptBaseData&) = delete;

    // `second`: time since the start of this part of the script.
    virtual void Execute(ActionData& actionData, float second) = 0;

    bool IsWait(float second) const { return second < waitTime; }
    bool IsErase() const { return endFlag; }
    bool IsRunBackground() const { return runBackground; }
    bool IsStuck() const { return isStuck; }

protected:
    SkillScriptPlayer& scriptPlayer;
    const float waitTime;
    bool endFlag = false;
    bool runBackground = false; // whether the command still runs after endFlag is set; the script doesn't wait for it
    bool isStuck = false;       // waiting for an effect that another command must create
};

} // namespace game
