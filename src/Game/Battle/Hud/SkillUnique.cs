namespace Keepfall.Game;

/// <summary>The button of the hero's great skill. It fills with his anger.</summary>
public sealed class SkillUnique : Component
{
    public Image skillIcon = null!;

    /// <summary>Covers what is missing.</summary>
    public Image mask = null!;

    /// <summary>Shines while it can be used.</summary>
    public SceneObject angerMaxEffect = null!;

    /// <summary>Full.</summary>
    public bool CanUse { get; private set; }

    public void SetSkillEnergy(float current, float max)
    {
        CanUse = current >= max;
        mask.FillAmount = 1 - Math.Clamp(current / max, 0, 1);
        skillIcon.Material = CanUse ? null : Material.Grey;
        angerMaxEffect.SetActiveWithCheck(CanUse);
    }
}
