/*
 * Parses a binary cue list and looks cues up by ID. The records are read into a temporary list
 * that replaces the old one only when it is complete.
 */
#include "core/sound/SoundCueSheet.h"

#include "core/stream/ByteArrayInputStream.h"
#include "engine/assets/TextAsset.h"

#include <algorithm>

namespace game {
namespace {

void ReadSoundCueInfo(ByteArrayInputStream& stream, std::int32_t version, SoundCueInfo& info) {
    info.cueId = stream.ReadInt();
    info.cueName = stream.ReadCompressedUTF8();
    info.bankId = stream.ReadByte();
    info.categoryId = stream.ReadByte();
    info.volume = stream.ReadFloat();
    info.pitch = stream.ReadFloat();
    info.pan = stream.ReadFloat();
    info.polyphony = stream.ReadByte();
    info.priority = stream.ReadByte();
    info.type = static_cast<SoundCueControlType>(stream.ReadByte());
    if (version == 1) {
        // Version 1 stores only a flag: true becomes 0, which loops indefinitely, and false
        // becomes 1. The loop section keeps its defaults, so HasLoopSection() is false.
        info.loopCount = stream.ReadBool() ? 0 : 1;
        return;
    }
    info.loopCount = stream.ReadByte();
    info.loopStartTime = stream.ReadFloat();
    info.loopEndTime = stream.ReadFloat();
    info.sectionLoopCount = stream.ReadByte();
}

} // namespace

bool SoundCueSheet::Load(const engine::Asset* resource) {
    if (const auto* text = dynamic_cast<const engine::TextAsset*>(resource))
        return LoadBinary(text->bytes);
    Unload();
    return false;
}

bool SoundCueSheet::LoadBinary(std::span<const std::uint8_t> data) {
    _ready = true;
    ByteArrayInputStream stream(data);
    const std::int32_t version = stream.ReadInt() == Signature ? stream.ReadInt() : 0;
    if (version != 1 && version != 2) {
        Unload();
        return false;
    }
    // In bytes. The fixed fields of a version 1 record take 22, which leaves at least 1 for the
    // name.
    constexpr std::int32_t kSmallestRecord = 23;
    std::vector<SoundCueInfo> loaded(stream.CheckCount(stream.ReadInt(), kSmallestRecord));
    for (SoundCueInfo& info : loaded)
        ReadSoundCueInfo(stream, version, info);
    cueInfos = std::move(loaded);
    return true;
}

void SoundCueSheet::Unload() {
    cueInfos.clear();
    _ready = true;
}

const SoundCueInfo* SoundCueSheet::GetCueInfo(std::int32_t cueId) const {
    // The search relies on ascending IDs. It finds the first cue whose ID isn't lower, so an
    // unknown ID ends up at a higher one or at the end.
    const auto found = std::ranges::lower_bound(cueInfos, cueId, {}, &SoundCueInfo::cueId);
    return found != cueInfos.end() && found->cueId == cueId ? &*found : nullptr;
}

} // namespace game
