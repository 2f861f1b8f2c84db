using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A skill that belongs to the hero: an exclusive one, his awakening or his ultimate.</summary>
public sealed class ExclusiveSkillItem : Component
{
    public Image skillIcon = null!;
    public Label skillName = null!, unlockGrade = null!;

    Action? pressed;

    public void Load(Hashtable? row, int grade, Action action)
    {
        var locked = Player.GetHeroGrade() < grade;
        pressed = action;
        Object.Active = row is not null;
        if (row is null) return;
        skillIcon.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.skill, row.GetVal("icon", ""), canNull: true);
        skillIcon.Material = locked ? Material.Grey : null;
        skillName.Text = row.GetVal("name", "");
        unlockGrade.Text = locked ? $"{grade}级解锁" : "";
    }

    protected override void OnWake() => Get<Button>()!.AddListener(() => pressed?.Invoke());
}
