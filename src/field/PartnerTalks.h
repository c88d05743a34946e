#pragma once

#include "character/partner/PartnerTalkField.h"
#include "engine/math/Vector.h"

namespace game {

class FieldMain;
struct FieldContext;

// What the partner says in the field: shows its words where the player is now, and has it answer to a touch.
class PartnerTalks final : public PartnerTalkField {
public:
    explicit PartnerTalks(FieldMain& field);

    void UpdatePartnerTalk();                      // once a frame, while the partner is there
    void OnPointerClick(engine::Vector2 position); // a tap on the world, which nobody else has taken
    void PlayTalk(const std::shared_ptr<Character>& partner, const PartnerTalk& talk,
                  std::function<void()> closeCallback) override;

private:
    bool IsBattleRun() const override;
    void PlayBattleTalk(const PartnerTalk& talk) override;
    bool IsExpShown() const override;
    std::int32_t GetTreasureCount() const override;
    void OpenWorldMap() override;
    void OpenStatusMenu() override;
    void EnterScreenshotMode() override;
    void TouchPartner();

    FieldMain& _field;
    const FieldContext& _context;
    float _partnerTalkTime = 0, _partnerTouchTime = 0; // seconds until the partner talks and answers again
};

} // namespace game
