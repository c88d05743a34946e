function SkillOnArriveAll()
    Play(0, DODGE)
    SkillPlaySE(0, WIND, 0)
    Show(0, "btl_dust", ME, ROOT)
    SkillPlayScriptTime(0.5)
end
