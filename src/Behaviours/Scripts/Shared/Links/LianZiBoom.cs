using System.Numerics;

namespace Keepfall.Game;

/// <summary>A link of a burst chain: it flies off, tumbles, fades and destroys its object.</summary>
public sealed class LianZiBoom : Component
{
    const float desTime = .3f, Gravity = 10;

    /// <summary>Shrinks instead of fading.</summary>
    public bool shrinks;

    Vector3 startSpeed;
    float rotateSpeed, nowTime;
    Visual image = null!;

    protected override void OnWake()
    {
        image = Object.Child(0).Get<Visual>()!;
        // Visuals must not draw from the fight's random generator.
        using (Rng.From(Random.Shared))
        {
            startSpeed = new(Rng.Range(-5, 5), Rng.Range(-10, 10), 0);
            rotateSpeed = Rng.Range(360, 450) * (Rng.Range(-10, 10) > 0 ? 1 : -1);
        }
    }

    protected override void OnFrame()
    {
        nowTime += Time.Delta;
        var pivot = image.Transform.Position + startSpeed * Time.Delta;
        Transform.TurnInWorld(new(0, 0, rotateSpeed * Time.Delta));
        Transform.Position += pivot - image.Transform.Position;
        var left = 1 - MathF.Min(nowTime / desTime, 1);
        if (shrinks) Transform.LocalScale = new(left);
        else image.Color = image.Color.WithAlpha(left);
        startSpeed.Y -= Gravity * Time.Delta;
        if (nowTime >= desTime) Object.Destroy();
    }
}
