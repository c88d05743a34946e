/*
 * Looks up each cue by its own id, even after a failed load, with whatever cues that left in the
 * sheet.
 */
#include "core/sound/SoundCueSheet.h"

#include "Fuzz.h"

void Fuzz(std::span<const std::uint8_t> data) {
    game::SoundCueSheet sheet;
    sheet.LoadBinary(data);
    for (const game::SoundCueInfo& cue : sheet.cueInfos)
        sheet.GetCueInfo(cue.cueId);
}
