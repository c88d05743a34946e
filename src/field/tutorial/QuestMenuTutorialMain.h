#pragma once

#include "field/tutorial/FieldTutorialMain.h"
#include "platform/input/PressListener.h"

#include <memory>

namespace game {

class UIWrapButton;

// Tutorial that explains the quest menu; a tap on the screen continues the text. Its steps open and close the menu.
class QuestMenuTutorialMain final : public FieldTutorialMain {
public:
    explicit QuestMenuTutorialMain(FieldMain& field);
    ~QuestMenuTutorialMain() override;

    void Start();

    // Called by the quest menu. The first two functions return whether the player must now open or close it.
    bool IsOpenQuestMenu() const { return context.sequence == SequenceOpenQuestMenu; }
    bool IsCloseQuestMenu() const { return context.sequence == SequenceCloseQuestMenu; }
    void NextSequence() { ++context.sequence; }

private:
    // The tutorial's steps, stored in the context's `sequence`.
    enum Step : std::int32_t {
        SequenceStart = 2,
        SequenceReadWelcome = 3,
        SequenceOpenQuestMenu = 4,
        SequenceQuestMenuOpened = 5,
        SequenceFirstExplanation = 6, // explanations up to the last step; each has the message with the step's number
        SequenceLastExplanation = 10,
        SequenceCloseQuestMenu = 11,
        SequenceClear = 12,
        SequenceClearTitle = 13,
    };

    void UpdateStep() override;
    void Speak(std::int32_t message); // shows a message; when the player closes it, calls DecideMessage
    void DecideMessage();
    bool GetPushedFlagDecideButton();
    void SetFullScreenButtonEnabled(bool enabled);

    std::shared_ptr<UIWrapButton> _fullScreenButton; // covers the screen during explanations
    PressListener _listener{PressListener::Kind::Note};
};

} // namespace game
