/*
 * Shows one skill of a hero, greyed under a lock plate while the hero grade is too low, and hides
 * itself when there is no skill. Load keeps the action and the grade: a click runs the action of
 * the latest Load, and HeroGradeChange compares the grade to celebrate the unlocking.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A skill that belongs to the hero: an exclusive one, his awakening or his ultimate.</summary>
public sealed class ExclusiveSkillItem : Component
{
    /// <summary>Its sprite shows the quality. A skill without one keeps the template's.</summary>
    public Image rim = null!;
    public Image skillIcon = null!;
    public Label skillName = null!, unlockGrade = null!, skillCost = null!;

    public SceneObject lockPlate = null!;

    Action? pressed;
    int _unlockGrade;

    public void Load(Hashtable? row, int grade, Action action)
    {
        // Reaching the grade exactly is enough: with an unlock grade of 5, grade 4 is locked and
        // grade 5 is not.
        var locked = Player.GetHeroGrade() < grade;
        pressed = action;
        _unlockGrade = grade;
        Object.Active = row is not null;
        if (row is null) return;
        skillIcon.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.skill, row.GetVal("icon", ""), canNull: true);
        rim.Material = skillIcon.Material = locked ? Material.Grey : null;
        if (row.ContainsKey("quality")) rim.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.global, $"tile-{row["quality"]}");
        skillName.Text = row.GetVal("name", "");
        lockPlate.Active = locked;
        unlockGrade.Text = $"英雄{grade}级";
        skillCost.Text = row.GetVal("cost", "");
        skillCost.Object.Parent!.Active = row.GetVal("cost", 0) > 0;
    }

    public void HeroGradeChange(int grade)
    {
        // Only plays the effect; the grey material and the lock plate stay as they are until Load
        // runs again.
        if (grade == _unlockGrade) ZResTool.ShowEffect("UI_AwardAppear", skillIcon.Object);
    }

    protected override void OnWake() => Get<Button>()!.AddListener(() => pressed?.Invoke());
}
