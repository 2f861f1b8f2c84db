namespace Keepfall.Game;

/// <summary>An opponent of the tutorial that follows a fixed script. It starts when it is added.</summary>
public abstract class ScriptedAI : AICaster
{
    protected static bool ShowIsOver => NFFight.current is { showFinish: true };

    /// <summary>See <see cref="AILevelOfDifficulty"/>.</summary>
    protected virtual int Level => AILevelOfDifficulty.ByPrestige;

    protected override void OnWake()
    {
        aiRole.AILevelOfDifficulty = new(Level);
        StartAI();
    }

    protected NFSkillInfo? SkillAt(int slot) => aiRole.skillInfos.ElementAtOrDefault(slot) is { id: not 0 } skill ? skill : null;

    protected void AttackPlayer() => NormalAttack(PlayerHeart);

    /// <summary>The script doesn't wait for energy.</summary>
    protected void TopUpEnergy(float needed) => aiRole.energy = MathF.Max(aiRole.energy, needed);
}
