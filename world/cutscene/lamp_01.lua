-- Orla tells of the moonbells, where she stands.
local orla = 3

function CutsceneOnStart()
    CutsceneSetCutsceneMode(TALK)
    CutsceneLoadVoicePack(SCENE)
    CutsceneBindNpc(orla, ORLA)
    CutsceneCharaSetLightProbeEnabled(orla, false)
    CutsceneBindPlayer(PLAYER) -- they stand where the camera is
    CutsceneBindPartner(PARTNER)
    CutsceneCharaSetVisible(PLAYER, false)
    CutsceneCharaSetVisible(PARTNER, false)
    load_faces(orla)
    CutsceneWaitLoadingResource()
    face(orla, 2)
    CutsceneCharaSetLookAtIKEnabled(orla, true)
    CutsceneCharaLookAtIKCameraTo(orla, 0.5)
    say(orla, ORLA, 1)
    say(orla, ORLA, 2, GLAD)
    if ask(3, 4) == 1 then
        say(orla, ORLA, 5, GLAD)
    end
    CutsceneCharaPlayMotionByGroup(orla, 10151)
    say(orla, ORLA, 6, GLAD)
    CutsceneHideMessageWindow()
    CutsceneShowQuestTitle(1001, 0)
end
