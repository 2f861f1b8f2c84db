using System.Numerics;

namespace Keepfall.Game;

/// <summary>The shape of the raid's beast that grows in the eclipse until the beast is there.</summary>
public sealed class BossShade : Component
{
    const float Smallest = .25f, Opacity = .55f;

    public Skeleton rig = null!;
    public AddColorControl tint = null!;

    public void Grow(string skin, float seconds)
    {
        rig.SkinName = skin;
        Object.Active = true;
        tint.InitDatas();
        tint.SetAlpha(Opacity);
        Transform.LocalScale = new(Smallest);
        Transform.Tween(Prop.Scale, Vector3.One, seconds).WhenDone(() => Object.Active = false);
    }
}
