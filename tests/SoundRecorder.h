#pragma once

#include "engine/audio/Audio.h"
#include "engine/scene/Component.h"

#include <string>
#include <vector>

#include <sndfile.h>

// Records what players hear in a headless run, as interleaved stereo. Add it to an object that stays active.
class SoundRecorder final : public engine::Component {
public:
    void OnUpdate() override {
        const auto output = engine::Audio::GetOutput();
        if (isRecording)
            samples.insert(samples.end(), output.begin(), output.end());
    }
    // Writes a WAV file, and starts afresh.
    bool Save(const std::string& path) {
        SF_INFO info{};
        info.samplerate = engine::Audio::Frequency;
        info.channels = 2;
        info.format = SF_FORMAT_WAV | SF_FORMAT_FLOAT;
        SNDFILE* const file = sf_open(path.c_str(), SFM_WRITE, &info);
        if (!file)
            return false;
        const bool isComplete = sf_write_float(file, samples.data(), static_cast<sf_count_t>(samples.size())) ==
                                static_cast<sf_count_t>(samples.size());
        samples.clear();
        return sf_close(file) == 0 && isComplete;
    }

    bool isRecording = true;
    std::vector<float> samples;
};
