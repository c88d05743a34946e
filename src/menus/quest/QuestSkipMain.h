#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuDialog.h"

#include <cstdint>
#include <optional>

namespace game {

struct QuestSkipEvent;

enum class QuestSkipMenuResult {
    None = 0,      // the player has declined
    MapChange = 1, // the quest was skipped; the server moves the player to another map
    Failure = 2,
};

// Lets the player skip a part of a story. The server identifies the part by the skipId, and performs the skip. The
// mission IDs mark the beginning and end of the part, and are only passed on to the server.
class QuestSkipMain final : public IScene, public MenuEventReceiver {
public:
    ~QuestSkipMain() override;

    // `force`: skips without a prompt.
    void Start(std::int32_t skipId, std::int32_t startMissionId, std::int32_t endMissionId, bool force,
               const FieldContext& fieldContext);
    QuestSkipMenuResult GetResult() const { return _menuResult; }

    void Destroy() override { _dialog.reset(); }
    void Update() override;
    bool IsFinished() override { return _state == StateId::None; }

private:
    enum class StateId { None, Load, Update, Connection, Release };

    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvQuestSkipEvent(const QuestSkipEvent& event);
    void SendQuestSkipExecute();
    void TransitionRelease();

    StateId _state = StateId::None;
    QuestSkipMenuResult _menuResult = QuestSkipMenuResult::None;
    const FieldContext* _fieldContext = nullptr;
    std::optional<MenuDialog> _dialog;
    std::int32_t _questSkipId = 0, _skipStartMissionId = 0, _skipEndMissionId = 0;
    bool _forceQuestSkip = false;
    bool _needsFade = false; // the screen was faded out at the start, and must be faded out again at the end
};

} // namespace game
