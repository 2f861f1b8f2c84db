namespace Keepfall.Game;

/// <summary>What a skill's button and its card on the merge panel have in common: picture, frame, name and cost.</summary>
public sealed class SkillFace : Component
{
    public Image skillIcon = null!, frame = null!, costBg = null!;
    public Label skillName = null!, skillCost = null!;

    /// <summary>By quality, from 1.</summary>
    public Sprite[] frames = [];

    public static Sprite? IconOf(string? name) =>
        ZResTool.GetSprite(ZResTool.AtlasType.skill, name ?? "", canNull: true) ?? ZResTool.GetSprite(ZResTool.AtlasType.skill, "默认");

    public void Show(string? icon, string? name, int quality, int cost)
    {
        skillIcon.Sprite = IconOf(icon);
        frame.Sprite = frames[Math.Clamp(quality - 1, 0, frames.Length - 1)];
        skillName.Text = name ?? "";
        skillCost.Text = HudNumbers.Whole(cost);
    }

    public void SetGrey(bool grey) => skillIcon.Material = frame.Material = costBg.Material = grey ? Material.Grey : null;
}
