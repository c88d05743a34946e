#pragma once

#include "character/partner/PartnerTalkField.h"
#include "engine/math/Vector.h"

namespace game {

class FieldMain;
struct FieldContext;

// Shows the partner's comments in the field, and its reactions to touches.
class PartnerTalks final : public PartnerTalkField {
public:
    explicit PartnerTalks(FieldMain& field);

    void UpdatePartnerTalk();                      // once a frame while the partner is present
    void OnPointerClick(engine::Vector2 position); // a tap on the world that nothing else has handled
    void PlayTalk(const std::shared_ptr<Character>& partner, const PartnerTalk& talk,
                  std::function<void()> closeCallback) override;

private:
    bool IsBattleRun() const override;
    void PlayBattleTalk(const PartnerTalk& talk) override;
    std::int32_t GetTreasureCount() const override;
    void OpenWorldMap() override;
    void OpenStatusMenu() override;
    void EnterScreenshotMode() override;
    void TouchPartner();

    FieldMain& _field;
    const FieldContext& _context;
    float _partnerTalkTime = 0, _partnerTouchTime = 0; // seconds until the next comment or reaction
};

} // namespace game
