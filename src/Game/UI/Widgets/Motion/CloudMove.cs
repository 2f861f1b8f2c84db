using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Drifts from its place past some marks, and again from the start.</summary>
public sealed class CloudMove : Component
{
    /// <summary>World units a second; with <see cref="cycle"/>, ways from mark to mark a second.</summary>
    public float speed = .3f;

    public Transform[] paths = [];

    /// <summary>Drifts back to its place from the last mark, instead of appearing there.</summary>
    public bool cycle;

    Vector3 home;

    protected override void OnWake() => home = Transform.LocalPosition;

    protected override void OnEnable() => StartRoutine(Move());

    protected override void OnDisable() => StopRoutines();

    IEnumerator Move()
    {
        // By then layouts have put the marks where they belong.
        yield return null;
        Transform.LocalPosition = home;
        yield return cycle
            ? Transform.MoveWithPath2([home, .. paths.Select(mark => mark.LocalPosition)], speed, cycle)
            : Transform.MoveWithPath([Transform.Position, .. paths.Select(mark => mark.Position)], speed, cycle);
    }
}
