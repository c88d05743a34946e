#pragma once

#include "field/tutorial/TutorialGuide.h"

#include <cstdint>

namespace game {

class FieldMain;

// Tutorial for following a quest, chosen in the quest menu. It runs in parallel to all of the field's states: the field
// updates it once a frame, and deletes it when finished.
class QuestAutoRunTutorialMain {
public:
    QuestAutoRunTutorialMain(FieldMain& field, std::int32_t targetQuestId);

    void Update(); // once a frame
    bool IsFinished() const { return _isFinished; }
    std::int32_t GetTargetQuestId() const { return _targetQuestId; }

    // Called by the quest menu: points to the widget to press next. Null hides the pointer.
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
    float _reminderTime = 0; // seconds until the partner repeats its explanation
};

} // namespace game
