using System.Numerics;

namespace Keepfall.Game;

/// <summary>Moves and scales an ember along curves over the frames of its sprite effect, and spins the first child.</summary>
public sealed class NFActionMount_FireMove : Component
{
    public SceneObject go = null!;

    /// <summary>World units a second.</summary>
    public float speed;

    /// <summary>Over the effect's frames, 0 to 1.</summary>
    public KeyedCurve speedAc = new(), scaleAc = new();

    SpriteEffect? fe;
    Vector3 home;

    protected override void OnWake()
    {
        fe = go.FindBelow<SpriteEffect>(inactiveToo: true);
        home = go.Transform.LocalPosition;
    }

    protected override void OnDisable()
    {
        // The effect is pooled.
        if (go != Object) go.Live()?.Transform.LocalPosition = home;
    }

    protected override void OnFrame()
    {
        if (fe is not { sprites.Length: > 0 and var length }) return;
        var progress = fe.index / length;
        if (Object.ChildCount > 0) Object.Child(0).Transform.Turn(new(0, 0, Rng.Range(60, 150) * Time.Delta));
        go.Transform.Position += go.Transform.Right * (speedAc.At(progress) * speed * Time.Delta);
        go.Transform.LocalScale = new(scaleAc.At(progress));
    }
}
