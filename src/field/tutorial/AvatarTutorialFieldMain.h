#pragma once

#include "field/tutorial/FieldTutorialMain.h"

#include <cstdint>

namespace game {

// Tutorial for changing the appearance of equipment. The status menu reports the player's progress to this class.
class AvatarTutorialFieldMain final : public FieldTutorialMain {
public:
    // The tutorial's steps, stored in the context's `sequence`.
    enum Step : std::int32_t {
        SequenceSideMenu = 1, // points to the side menu and its entries
        SequenceEquippedItem = 2,
        SequenceClosePanel = 3,
    };

    explicit AvatarTutorialFieldMain(FieldMain& field);

    void Start(std::int32_t itemId); // `itemId`: the item to equip

    std::int32_t GetSequence() const { return context.sequence; }
    std::int32_t GetArg1() const { return context.arg1; }

    void TransitionSelectAvatarMenu() { context.narrator.Speak(4); }
    void TransitionSelectItem() { context.narrator.Speak(6); }
    void TransitionSuccess();

private:
    void UpdateStep() override;

    float _finishTime = 0; // seconds since the item was equipped
};

} // namespace game
