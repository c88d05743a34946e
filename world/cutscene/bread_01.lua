-- Aldo has his bread, where he keeps watch.
local aldo = 3

function CutsceneOnStart()
    CutsceneSetCutsceneMode(TALK)
    CutsceneLoadVoicePack(SCRIPT)
    CutsceneBindNpc(aldo, ALDO)
    CutsceneCharaSetLightProbeEnabled(aldo, false)
    CutsceneCharaSetRotationFromPlayer(aldo, 0, 180, 0) -- to who has come
    CutsceneBindPlayer(PLAYER) -- the player stands where the camera is
    CutsceneBindPartner(PARTNER)
    CutsceneCharaSetVisible(PLAYER, false)
    CutsceneCharaSetVisible(PARTNER, false)
    load_faces(aldo)
    CutsceneWaitLoadingResource()
    face(aldo, 2)
    CutsceneCharaSetLookAtIKEnabled(aldo, true)
    CutsceneCharaLookAtIKCameraTo(aldo, 0.5)
    say(aldo, ALDO, 1, GLAD)
    say(aldo, ALDO, 2)
    say(aldo, ALDO, 5 + ask(aldo, 3, 4), GLAD)
    CutsceneCharaPlayMotionByGroup(aldo, 10151)
    say(aldo, ALDO, 7, GLAD)
    CutsceneHideMessageWindow()
end
