using System.Numerics;

namespace Keepfall.Game;

/// <summary>The motion of a unit: how fast it is, how fast it wants to be, and what it stands on.</summary>
public sealed class NFTransform : Component
{
    /// <summary>How exactly the two clients keep a unit's place alike.</summary>
    public static byte perfectSync = 21;

    /// <summary>Whose motion it is.</summary>
    [RunTime] public NFUnit unit = null!;

    [RunTime] public Vector2 speed;
    [RunTime] public Vector2 targetSpeed;

    /// <summary>A jump is under way.</summary>
    [RunTime] public bool jumpImpulse;

    [RunTime] public NFStage? stage;

    public bool IsGround() => stage.IsLive() && !jumpImpulse;

    protected override void OnWake()
    {
        if (Get<NFUnit>() is { } owner) (unit, owner.trans) = (owner, this);
    }
}
