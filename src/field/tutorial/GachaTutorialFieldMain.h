#pragma once

#include "field/tutorial/FieldTutorialMain.h"

#include <cstdint>
#include <functional>

namespace game {

// Teaches how to make a prize draw, in the web shop, which tells it how far the player is.
class GachaTutorialFieldMain final : public FieldTutorialMain {
public:
    // The steps, as the context's sequence counts them. Seven explanations come first, each a message of that number.
    enum Step : std::int32_t {
        SequenceMessage1 = 1,
        SequenceMessage7 = 7,
        SequenceMessagesRead = 8,
        SequenceSideMenu = 9,
        SequenceStartWebShopMenu = 10,
        SequenceGachaButton = 21,
        SequenceConfirmButton = 30,
        SequenceResult = 40,
        SequenceEndResult = 50,
        WaitQuestTitle = 100,
        WaitCloseShop = 110,
        ShopClosed = 120,
    };

    explicit GachaTutorialFieldMain(FieldMain& field);

    void Start(std::int32_t itemId); // the ticket for the draw

    void StartShop(std::function<void()> finished); // explains it; then the draw may be tapped
    void EndResult();

private:
    void UpdateStep() override;
    void Explain(std::int32_t message);
    void ExplainShop(std::int32_t message, std::function<void()> finished);
};

} // namespace game
