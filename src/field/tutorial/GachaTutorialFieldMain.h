#pragma once

#include "field/tutorial/FieldTutorialMain.h"

#include <cstdint>
#include <functional>

namespace game {

// Teaches how to make a prize draw, in the web shop, which tells it how far the player is.
class GachaTutorialFieldMain final : public FieldTutorialMain {
public:
    // The steps, as the context's sequence counts them. First there are so many explanations.
    static constexpr std::int32_t SequenceMessage7 = 7;
    static constexpr std::int32_t SequenceSideMenu = 9;
    static constexpr std::int32_t SequenceStartWebShopMenu = 10;
    static constexpr std::int32_t SequenceGachaButton = 21;
    static constexpr std::int32_t SequenceConfirmButton = 30;
    static constexpr std::int32_t SequenceResult = 40;
    static constexpr std::int32_t SequenceEndResult = 50;
    static constexpr std::int32_t WaitQuestTitle = 100;
    static constexpr std::int32_t WaitCloseShop = 110;
    static constexpr std::int32_t ShopClosed = 120;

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
