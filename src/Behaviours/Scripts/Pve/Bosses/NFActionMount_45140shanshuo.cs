using System.Numerics;

namespace Keepfall.Game;

/// <summary>Lets a part of the swordsman and all below it beat like a heart, faster and faster.</summary>
public sealed class NFActionMount_45140shanshuo : UnitScript
{
    /// <summary>Seconds of the first half-beat, by how much each is shorter than the one before, and the shortest.</summary>
    const float First = 1.6f, Quicker = .2f, Shortest = .33f;

    /// <summary>The share by which it shrinks.</summary>
    const float Depth = .4f;

    (Transform Part, Vector3 Scale)[] childs = [];
    float half, passed;
    bool shrinks;

    protected override void Wake() => childs = [.. Object.FindAllBelow<Transform>(inactiveToo: true).Select(static part => (part, part.LocalScale))];

    protected override void Begin() => (half, passed, shrinks) = (First, 0, true);

    protected override void OnFrame()
    {
        if (!Life.Alive || unit.PauseRoutine) return;
        passed += Time.Delta;
        if (passed > half)
        {
            half = Math.Max(half - Quicker, Shortest);
            passed = 0;
            shrinks = !shrinks;
        }
        var way = passed / half;
        foreach (var (part, scale) in childs) part.LocalScale = scale * (1 - Depth * (shrinks ? way : 1 - way));
    }
}
