#pragma once

#include "field/tutorial/FieldTutorialMain.h"
#include "platform/input/PressListener.h"

#include <memory>

namespace game {

class UIWrapButton;

// Explains the quest menu, while the player reads on by touching the screen. The menu opens and closes with its steps.
class QuestMenuTutorialMain final : public FieldTutorialMain {
public:
    explicit QuestMenuTutorialMain(FieldMain& field);
    ~QuestMenuTutorialMain() override;

    void Start();

    // For the menu
    bool IsOpenQuestMenu() const { return context.sequence == SequenceOpenQuestMenu; } // the player is to open it
    bool IsCloseQuestMenu() const { return context.sequence == SequenceCloseQuestMenu; }
    void NextSequence() { ++context.sequence; }

private:
    // The steps, as the context's sequence counts them
    enum Step : std::int32_t {
        SequenceStart = 2,
        SequenceReadWelcome = 3,
        SequenceOpenQuestMenu = 4,
        SequenceQuestMenuOpened = 5,
        SequenceFirstExplanation = 6, // the player reads on, up to the last; each is the message of its step's number
        SequenceLastExplanation = 10,
        SequenceCloseQuestMenu = 11,
        SequenceClear = 12,
        SequenceClearTitle = 13,
    };

    void UpdateStep() override;
    void Speak(std::int32_t message); // until the player has read it
    void DecideMessage();
    bool GetPushedFlagDecideButton();
    void SetFullScreenButtonEnabled(bool enabled);

    std::shared_ptr<UIWrapButton> _fullScreenButton; // over everything while something is to be read
    PressListener _listener{PressListener::Kind::Note};
};

} // namespace game
