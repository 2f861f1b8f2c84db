namespace Keepfall.Game;

/// <summary>The pulsing glow in a goal's mouth.</summary>
public sealed class NFActionMount_03000DoorShow : Component
{
    /// <summary>World units sideways within which a hero is near.</summary>
    const float Reach = 3.5f;

    /// <summary>Seconds from full to invisible, and as many back.</summary>
    const float FadeTime = 2;

    float timer;

    public SpriteVisual render = null!;

    /// <summary>It shows only while a hero is near.</summary>
    public bool canDisappear;

    protected override void OnFrame()
    {
        if (canDisappear) render.Enabled = IsHeroNear();
        if (!render.Enabled) return;
        timer = (timer + Time.Delta) % (2 * FadeTime);
        render.Color = render.Color.WithAlpha(MathF.Abs(timer / FadeTime - 1));
    }

    bool IsHeroNear()
    {
        if (NFFight.current is not { } fight) return false;
        foreach (var hero in fight.allRoles)
            if (hero.IsLive() && MathF.Abs(hero.Transform.Position.X - Transform.Position.X) < Reach) return true;
        return false;
    }
}
