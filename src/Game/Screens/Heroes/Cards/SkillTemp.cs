namespace Keepfall.Game;

/// <summary>A skill's icon on the background of its quality.</summary>
public sealed class SkillTemp : Component
{
    public Image bg = null!, icon = null!;

    public void Load(int skillid)
    {
        var row = GamePara.GetSkillConfig(skillid);
        bg.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.skillqualityui, "_" + row.GetVal("quality", 0));
        icon.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.skill, row.GetVal("icon", ""));
    }
}
