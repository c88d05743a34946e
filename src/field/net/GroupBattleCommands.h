#pragma once

#include "core/command/ICommand.h"
#include "core/util/DateTime.h"

#include <cstdint>
#include <memory>
#include <string>

namespace game {

class FieldMain;
class IResource;
struct FieldContext;

// Shows a countdown during the last four seconds before a given time. Plays nothing if that time has passed when it
// starts.
class GroupBattlePlayEffectCommand : public ICommand {
public:
    static constexpr float PlayEffectOffsetTime = 4;

    GroupBattlePlayEffectCommand(const std::string& effectFileName, std::int64_t utcTicks, const FieldContext& context);
    ~GroupBattlePlayEffectCommand() override { Release(); }

    void Start() override;
    void Stop() override;
    void Update() override;

private:
    enum class Step { None, Load, Wait, Play };

    float GetRemainingTime() const; // seconds
    void Play() const;
    void Release();

    const FieldContext& _fieldContext;
    DateTime _playEffectTime; // server time
    std::string _effectPath;
    std::shared_ptr<IResource> _effectResource;
    std::int32_t _prepareSoundId = 0; // 0 for none
    Step _step = Step::None;
};

// Delays the following commands until the player has arrived on another map.
class GroupBattleWaitMapChangeEndCommand : public ICommand {
public:
    explicit GroupBattleWaitMapChangeEndCommand(const FieldMain& field) : _fieldMain(field) {}
    void Update() override;

private:
    const FieldMain& _fieldMain;
};

} // namespace game
