#pragma once

#include "field/tutorial/FieldTutorialMain.h"

#include <cstdint>

namespace game {

// Teaches how to wear something for its look, in the status menu, which tells it how far the player is.
class AvatarTutorialFieldMain final : public FieldTutorialMain {
public:
    // The steps, as the context's sequence counts them
    enum Step : std::int32_t {
        SequenceSideMenu = 1, // to the menu, and through it
        SequenceEquippedItem = 2,
        SequenceClosePanel = 3,
    };

    explicit AvatarTutorialFieldMain(FieldMain& field);

    void Start(std::int32_t itemId); // what is worn

    std::int32_t GetSequence() const { return context.sequence; }
    std::int32_t GetArg1() const { return context.arg1; }

    void TransitionSelectAvatarMenu() { context.narrator.Speak(4); }
    void TransitionSelectItem() { context.narrator.Speak(6); }
    void TransitionSuccess();

private:
    void UpdateStep() override;

    float _finishTime = 0; // seconds since it was put on
};

} // namespace game
