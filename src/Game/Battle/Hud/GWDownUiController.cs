namespace Keepfall.Game;

/// <summary>The skill buttons and the move pad.</summary>
// PENDING(hud): only what the fight calls.
public sealed class GWDownUiController : Component
{
    public readonly List<SkillItem> SkillItems = [];

    public void SetLockSkill(bool isLock, int index) { }

    public void HideBigSkillUI() { }
}
