#pragma once

#include "core/state/IScene.h"
#include "field/tutorial/FieldTutorialContext.h"

#include <cstdint>
#include <string>

namespace game {

class FieldMain;

// A tutorial of the field: it loads, begins with a title, and then goes through its steps, which the context counts
// because menus advance them, too. Derive from it, and say what each step does:
//
//     class LikeTutorialMain final : public FieldTutorialMain {
//     public:
//         explicit LikeTutorialMain(FieldMain& field)
//             : FieldTutorialMain(field, {.type = TutorialType::Like, .category = QuestCategory::Sub}) {}
//         void Start() { FieldTutorialMain::Start("like_tutorial1", "like_tutorial1_msg_"); }
//
//     private:
//         void UpdateStep() override {
//             switch (context.sequence) {
//                 case 0:
//                     if (context.narrator.UpdateQuestTitle())
//                         return;
//                     context.narrator.ShowTask(1);
//                     ...
//
// The field's tutorialContext is its context while it runs.
class FieldTutorialMain : public IScene {
public:
    using TutorialType = FieldTutorialContext::TutorialType;

    void Update() final;
    bool IsFinished() final { return _state == StateId::Null; }
    void Destroy() final; // whatever it is doing

    FieldTutorialContext context;

protected:
    struct Settings {
        TutorialType type{};
        QuestCategory category{};
        std::int32_t title = 2; // the message
    };

    FieldTutorialMain(FieldMain& field, const Settings& settings);
    ~FieldTutorialMain() override;

    void Start(const std::string& table, std::string voicePrefix = {}); // of its texts; begins to load
    virtual void UpdateStep() = 0;                                      // once a frame
    void CreateQuestTitle(UIFieldQuestTitleType type);
    void Finish() { _state = StateId::Release; } // with the next frame

    FieldMain& _field;

private:
    enum class StateId { Null, Load, Init, Update, Release };

    const Settings _settings;
    StateId _state = StateId::Null;
};

} // namespace game
