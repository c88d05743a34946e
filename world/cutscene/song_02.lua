-- The player touches the great crystal, which plays a part of the song.
local glow = 3
local chime = 3015

function CutsceneOnStart()
    begin(CAVE)
    bring_player(0.2, -9.9, 180)
    CutsceneLoadEffect(glow, "event_bell_1")
    CutsceneCharaSetPosition(glow, 0, 1.4, -10.9)
    CutsceneLoadSE(chime)
    await_all()
    CutsceneCharaPlayMotionByGroup(PLAYER, 10122) -- holds out both hands
    place_camera(3.4, 1.5, -7.4, 0.2, 1.5, -11)
    move_camera(7, 3, 1.6, -7.8, 0.2, 1.8, -11)
    CutsceneFadeIn(0.6)
    CutsceneWait(1)
    CutscenePlaySE(chime)
    CutsceneEffectPlay(glow)
    CutsceneWait(0.8)
    tell(1)
    tell(2)
    finish()
end
