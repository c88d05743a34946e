/*
 * Lists the existing streams and lets each reader add its sound to the buffer. The mutex stays
 * locked while readers run.
 */
#include "engine/audio/AudioStream.h"

#include <mutex>
#include <vector>

namespace engine {
namespace {

std::mutex audioStreamMutex;
std::vector<AudioStream*> audioStreams;

} // namespace

AudioStream::AudioStream(Reader reader) : _reader(std::move(reader)) {
    const std::lock_guard lock(audioStreamMutex);
    audioStreams.push_back(this);
}

AudioStream::~AudioStream() {
    const std::lock_guard lock(audioStreamMutex);
    std::erase(audioStreams, this);
}

void AudioStream::MixAll(float* output, std::int64_t count) {
    const std::lock_guard lock(audioStreamMutex);
    // A reader must not create or destroy streams, since this mutex isn't recursive.
    for (AudioStream* stream : audioStreams)
        stream->_reader(output, count);
}

} // namespace engine
