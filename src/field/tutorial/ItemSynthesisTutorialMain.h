#pragma once

#include "field/tutorial/FieldTutorialMain.h"

#include <cstdint>
#include <memory>

namespace game {

class UIFieldTrade;

// Tutorial for item synthesis. The item synthesis menu reports the player's progress to this class: each Start function
// begins a step, explains it, and points to the widget to use.
class ItemSynthesisTutorialMain final : public FieldTutorialMain {
public:
    using Widget = engine::RectTransform;

    // The tutorial's steps, stored in the context's `sequence`.
    enum Step : std::int32_t {
        SequenceComposeStart = 1,
        SequenceSelectEmptySlot = 2,
        SequenceSelectRecipe = 3,
        SequenceSelectComposeButton = 4,
        SequenceSelectRecipeConfirm = 5,
        SequenceComposeConnection = 6,
        SequenceComposeWait = 7,
        SequenceComposeDecide = 8,
        SequenceComposeWait2 = 9,
        SequenceComposeDecide2 = 10,
        SequenceSelectItemSlot = 11,
        SequenceSelectShortningButton = 12,
        SequenceSelectShortningTrade = 14,
        SequenceSelectComposedItemSlot = 15,
        SequenceSelectComposedButton = 16,
        SequenceSelectComposedTrade = 17,
        SequenceSelectBack = 18,
    };

    explicit ItemSynthesisTutorialMain(FieldMain& field);

    void Start(std::int32_t tutorialId, std::int32_t recipeId); // tutorialId: selects the text table

    std::int32_t GetSequence() const { return context.sequence; }
    void SetSequence(std::int32_t sequence) { context.sequence = sequence; }
    std::int32_t GetRecipeId() const { return context.arg1; }

    // The menu itself points to slots and recipes, since their positions change.
    void StartSelectEmpytSlot() { Teach(SequenceSelectEmptySlot, 4); }
    void StartSelectRecipe() { Teach(SequenceSelectRecipe, 5); }
    void StartSelectComposeButton(Widget& button) { Teach(SequenceSelectComposeButton, 0, &button); }
    void StartRecipeConfirm(UIFieldTrade& trade) { TeachTrade(SequenceSelectRecipeConfirm, 6, trade); }
    void StartComposeConnection() { Teach(SequenceComposeConnection); }
    void StartComposeWait() { TeachToWait(SequenceComposeWait, 12, SequenceComposeDecide); }
    void StartComposeWait2() { TeachToWait(SequenceComposeWait2, 13, SequenceComposeDecide2); }
    void StartSelectItemSlot() { Teach(SequenceSelectItemSlot, 7); }
    void StartSelectShortningButton(Widget& button) { Teach(SequenceSelectShortningButton, 8, &button); }
    void StartSelectShortningTrade(UIFieldTrade& trade) { TeachTrade(SequenceSelectShortningTrade, 9, trade); }
    void StartSelectComposedItemSlot() { Teach(SequenceSelectComposedItemSlot, 10); }
    void StartSelectComposedButton(Widget& button) { Teach(SequenceSelectComposedButton, 11, &button); }
    void StartSelectComposedTrade(UIFieldTrade& trade) { TeachTrade(SequenceSelectComposedTrade, 0, trade); }
    void StartSelectBack(Widget& button) { Teach(SequenceSelectBack, 0, &button); }
    void CloseMessage();

private:
    void UpdateStep() override;
    // `message`: 0 for none.
    void Teach(std::int32_t sequence, std::int32_t message = 0, Widget* widget = nullptr);
    void TeachTrade(std::int32_t sequence, std::int32_t message, UIFieldTrade& trade);
    void TeachToWait(std::int32_t sequence, std::int32_t message, std::int32_t next); // ends when the message is read
};

} // namespace game
