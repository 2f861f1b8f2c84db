namespace Keepfall.Game;

/// <summary>The damage of the last fight against monsters: that of the player's skills, and that of each monster.</summary>
public sealed class NewPveDamageInfoPanel : OnceDialog
{
    public Label mapName = null!;

    /// <summary>Says how the fight ended.</summary>
    public SceneObject wonTip = null!, lostTip = null!;

    public NewPveDamageInfoList skills = null!, monsters = null!;

    public void Load(bool isWin)
    {
        wonTip.Active = isWin;
        lostTip.Active = !isWin;
        if (GamePara.pve_map_name.GetValueOrDefault(NewPveMapData.LOAD_MAP_ID) is { } map) mapName.Text = map.GetVal("name", "");
        skills.LoadSkills(NewPveManager.skillCreateHarmDic);
        monsters.LoadMonsters(NewPveManager.monsterCreateHarmDic, NewPveManager.currentData!);
        FadeIn();
    }
}
