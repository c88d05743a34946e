#pragma once

#include "data/master/partner/MasterPartnerActionTalkData.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace game {

class Character;

// A line that the partner is about to say.
struct PartnerTalk {
    const PartnerSpeakData* data = nullptr;
    std::string value1 = {}, value2 = {}; // stand for {0} and {1}
    std::vector<PartnerActionTalkData::ChoiceData> choiceDatas = {};
    std::function<void(std::int32_t choice)> callback = {}; // may be empty
};

// What the partner's talks ask of the field scene.
class PartnerTalkField {
public:
    virtual ~PartnerTalkField() = default;

    virtual bool IsBattleRun() const = 0;
    virtual void PlayBattleTalk(const PartnerTalk& talk) = 0; // by the partner who fights, without choices
    virtual void PlayTalk(const std::shared_ptr<Character>& partner, const PartnerTalk& talk,
                          std::function<void()> closeCallback) = 0;
    virtual bool IsExpShown() const { return false; }  // a balloon would cover it
    virtual std::int32_t GetTreasureCount() const = 0; // that are still on the map
    virtual void OpenWorldMap() = 0;
    virtual void OpenStatusMenu() = 0;
    virtual void EnterScreenshotMode() = 0;
};

} // namespace game
