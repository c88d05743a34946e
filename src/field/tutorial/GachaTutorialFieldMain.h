#pragma once

#include "field/tutorial/FieldTutorialMain.h"

#include <cstdint>
#include <functional>

namespace game {

// Tutorial for gacha draws. The web shop reports the player's progress to this class.
class GachaTutorialFieldMain final : public FieldTutorialMain {
public:
    // The tutorial's steps, stored in the context's `sequence`. The first seven explain the gacha; each displays the
    // message with its own number.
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

    void Start(std::int32_t itemId); // `itemId`: the ticket for the draw

    void StartShop(std::function<void()> finished); // `finished`: called after the explanations
    void EndResult();

private:
    void UpdateStep() override;
    void Explain(std::int32_t message);
    void ExplainShop(std::int32_t message, std::function<void()> finished);
};

} // namespace game
