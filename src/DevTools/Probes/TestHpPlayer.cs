namespace Keepfall.Game;

/// <summary>Q hurts a layered health bar.</summary>
public sealed class TestHpPlayer : Component
{
    public HealthBar bar = null!;
    public int maxHp, maxLayers;

    /// <summary>Below 0 it heals.</summary>
    public int onceHurt;

    protected override void OnWake() => bar.MyStart(maxHp, maxLayers, 1);

    protected override void OnFrame()
    {
        if (Keys.WentDown(Key.Q)) bar.TakeDamage(onceHurt, false);
    }
}
