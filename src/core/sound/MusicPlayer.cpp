/*
 * Keeps the sound ID and cue ID of one song and lets SoundManager play it. The cross-fade works
 * because the BGM range has two tracks.
 */
#include "core/sound/MusicPlayer.h"

#include "core/sound/SoundManager.h"

namespace game {

std::int32_t MusicPlayer::_soundId = 0;
std::int32_t MusicPlayer::_currentCueId = 0;

void MusicPlayer::Play(std::int32_t cueId) {
    if (cueId == _currentCueId)
        return;
    // The old sound must be stopped first, because its ID is overwritten below.
    Stop();
    _soundId = SoundManager::PlayBGM(cueId);
    _currentCueId = cueId;
}

void MusicPlayer::Stop() {
    SoundManager::StopTrack(_soundId);
    _currentCueId = 0;
}

void MusicPlayer::Pause() { SoundManager::StopTrack(_soundId); }
void MusicPlayer::Resume() { _soundId = SoundManager::PlayBGM(_currentCueId); }
bool MusicPlayer::IsPlay() { return SoundManager::IsActiveTrack(_soundId); }

} // namespace game
