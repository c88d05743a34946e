function SkillOnArriveAll()
    Play(0, GUARD)
    SkillPlaySE(0, SHIELD, 0)
    Show(0, "btl_shield", ME)
    SkillPlayScriptTime(0.5)
end
