using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Drifts from its position through some waypoints, in a loop.</summary>
public class CloudMove : Component
{
    /// <summary>World units a second; with <see cref="cycle"/>, legs a second.</summary>
    public float speed = .3f;

    public Transform[] paths = [];

    /// <summary>Drifts from the last waypoint back to the start, instead of jumping there.</summary>
    public bool cycle;

    Vector3 home;

    protected override void OnWake() => home = Transform.LocalPosition;

    protected override void OnEnable() => StartRoutine(Move());

    protected override void OnDisable() => StopRoutines();

    IEnumerator Move()
    {
        // Wait a frame for layouts to place the waypoints.
        yield return null;
        Transform.LocalPosition = home;
        yield return cycle
            ? Transform.MoveWithPath2([home, .. paths.Select(mark => mark.LocalPosition)], speed, cycle)
            : Transform.MoveWithPath([Transform.Position, .. paths.Select(mark => mark.Position)], speed, cycle);
    }
}
