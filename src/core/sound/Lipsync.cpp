/*
 * Parses a binary track of keyframes and plays it back by time. Loading replaces the track and
 * resets playback; Play starts at time 0, and Update then adds the frame time and advances an
 * index, from which the getters take the vowel and emotion. The index never moves back during
 * Update, so the keyframes must be sorted by time.
 */
#include "core/sound/Lipsync.h"

#include "core/stream/ByteArrayInputStream.h"
#include "engine/assets/TextAsset.h"

namespace game {
namespace {

Lipsync::LipsyncInfo ReadLipsyncInfo(ByteArrayInputStream& stream) {
    Lipsync::LipsyncInfo info;
    info.time = stream.ReadFloat();
    const std::uint8_t vowel = stream.ReadByte();
    // Unknown vowels, 6 and up, stay Invalid.
    if (vowel < static_cast<std::uint8_t>(LipsyncVowelType::Max))
        info.vowelType = static_cast<LipsyncVowelType>(vowel);
    // A signed byte can't reach 999, so a loaded value never looks like the default.
    info.emotionValue = stream.ReadSByte();
    stream.ReadShort(); // reserved
    return info;
}

} // namespace

bool Lipsync::Load(const engine::Asset* resource) {
    const auto* text = dynamic_cast<const engine::TextAsset*>(resource);
    return text && LoadBinary(text->bytes);
}

bool Lipsync::LoadBinary(std::span<const std::uint8_t> data) {
    ByteArrayInputStream stream(data);
    if (stream.ReadInt() != Signature || stream.ReadShort() != Version)
        return false;
    stream.Skip(2);
    const float duration = stream.ReadFloat();
    // A record has 8 bytes: 4 for the time, 1 each for vowel and emotion, 2 reserved.
    std::vector<LipsyncInfo> infos(stream.CheckCount(stream.ReadInt(), 8));
    for (LipsyncInfo& info : infos)
        info = ReadLipsyncInfo(stream);

    // Members change only once everything is read, so an exception above leaves the old track
    // intact.
    _lipsyncInfos = std::move(infos);
    _duration = duration;
    _lastIndex = InvalidIndex;
    _ready = true;
    _play = false;
    return true;
}

void Lipsync::Destroy() {
    _lipsyncInfos.clear();
    _lastIndex = InvalidIndex;
    _ready = false;
    _play = false;
}

void Lipsync::Play() {
    if (!_ready)
        return;
    _currentTime = 0;
    _lastIndex = InvalidIndex;
    _play = true;
}

void Lipsync::Update(float deltaTime) {
    if (!_play)
        return;
    _currentTime += deltaTime;
    if (_currentTime >= _duration) {
        Finish();
        return;
    }
    // A long frame can pass several keyframes: with times 0, 0.1 and 0.2, a current time of 0.15
    // moves the index from -1 to 1.
    while (_lastIndex + 1 < std::ssize(_lipsyncInfos) && _lipsyncInfos[_lastIndex + 1].time <= _currentTime)
        ++_lastIndex;
}

void Lipsync::Stop() { _play = false; }

void Lipsync::Finish() {
    _currentTime = _duration;
    // Without keyframes this gives -1, which is InvalidIndex, so the getters return their
    // defaults.
    _lastIndex = static_cast<std::int32_t>(_lipsyncInfos.size()) - 1;
    _play = false;
}

const Lipsync::LipsyncInfo* Lipsync::GetCurrentLipsyncInfo() const {
    return _lastIndex == InvalidIndex ? nullptr : &_lipsyncInfos[_lastIndex];
}

LipsyncVowelType Lipsync::GetCurrentVowelType() const {
    const LipsyncInfo* info = GetCurrentLipsyncInfo();
    return info ? info->vowelType : LipsyncVowelType::Invalid;
}

std::int32_t Lipsync::GetCurrentEmotionValue() const {
    const LipsyncInfo* info = GetCurrentLipsyncInfo();
    return info ? info->emotionValue : DefaultEmotionValue;
}

} // namespace game
