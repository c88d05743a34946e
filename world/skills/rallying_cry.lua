function SkillOnArriveAll()
    Play(0, ATTACK, CHEER)
    SkillPlaySE(0.3, CHEERS, 0)
    Show(0.35, "btl_cheer", ME, ROOT)
    Show(0.45, "btl_star", ME)
    SkillPlayScriptTime(1.1)
end
