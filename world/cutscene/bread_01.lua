-- The player brings the guard Aldo his bread.
local aldo = 3

function CutsceneOnStart()
    CutsceneSetCutsceneMode(TALK)
    CutsceneLoadVoicePack(SCRIPT)
    CutsceneBindNpc(aldo, ALDO)
    CutsceneCharaSetLightProbeEnabled(aldo, false)
    CutsceneCharaSetRotationFromPlayer(aldo, 0, 180, 0) -- towards the player
    CutsceneBindPlayer(PLAYER) -- hidden, as the camera is at the player's position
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
