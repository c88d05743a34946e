#pragma once

#include "field/tutorial/TutorialGuide.h"

#include <cstdint>

namespace game {

class FieldMain;

// Leads the player to a quest in the quest menu, so that it is followed from then on. Everything else goes on as ever:
// the field updates it beside whatever the player does, and drops it once it is finished.
class QuestAutoRunTutorialMain {
public:
    QuestAutoRunTutorialMain(FieldMain& field, std::int32_t targetQuestId);

    void Update(); // once a frame
    bool IsFinished() const { return _isFinished; }
    std::int32_t GetTargetQuestId() const { return _targetQuestId; }

    // For the quest menu: what is to be pushed next there, or null.
    void PointTo(engine::RectTransform* widget);
    void Finish() { _isFinished = true; }

private:
    void Begin();
    engine::RectTransform* GetWayToMenu() const;
    void Remind();

    FieldMain& _field;
    const std::int32_t _targetQuestId;
    TutorialGuide _guide;
    bool _isReady = false;
    bool _isFinished = false;
    float _reminderTime = 0; // seconds until the partner says it again
};

} // namespace game
