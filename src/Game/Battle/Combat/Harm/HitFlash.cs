namespace Keepfall.Game;

/// <summary>Fades a unit's white flash frame by frame. Added at the first hit, and enabled only while it plays.</summary>
sealed class HitFlash : Component
{
    const float Seconds = .5f;

    NFHarmableUnit? unit;
    float strength, left;

    public void Play(NFHarmableUnit unit, float strength)
    {
        this.unit = unit;
        this.strength = strength;
        left = Seconds;
        Enabled = true;
        unit.FlashWhiteRate(strength);
    }

    protected override void OnFrame()
    {
        left = MathF.Max(0, left - Time.Delta);
        unit?.FlashWhiteRate(strength * MathF.Pow(left / Seconds, 1.3f));
        Enabled = left > 0;
    }

    // A reused unit must not go on flashing.
    protected override void OnDisable() => left = 0;
}
