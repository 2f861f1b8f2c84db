namespace Keepfall.Game;

/// <summary>The picture of a skill on the ground of its quality.</summary>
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
