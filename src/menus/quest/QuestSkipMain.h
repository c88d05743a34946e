#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuDialog.h"

#include <cstdint>
#include <optional>

namespace game {

struct QuestSkipEvent;

enum class QuestSkipMenuResult {
    None = 0,      // the player doesn't want to skip anything
    MapChange = 1, // done; the server takes the player somewhere else
    Failure = 2,
};

// Lets the player skip a part of a story. The server knows the part by the skipId, and does it. The missions say where
// the part begins and ends; the server is only told of them.
class QuestSkipMain final : public IScene, public MenuEventReceiver {
public:
    ~QuestSkipMain() override;

    // With `force`, the player isn't asked.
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
    bool _needsFade = false; // the screen was dark before, and has to be dark again in the end
};

} // namespace game
