namespace Keepfall.Game;

/// <summary>Lets a part of the swordsman beat like a heart, faster and faster.</summary>
public sealed class NFActionMount_45140shanshuo : UnitScript
{
    /// <summary>Seconds of the first half-beat, by how much each is shorter than the one before, and the shortest.</summary>
    const float First = 1.6f, Quicker = .2f, Shortest = .33f;

    /// <summary>The share by which it shrinks.</summary>
    const float Depth = .4f;

    float half, passed;
    bool shrinks;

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
        Transform.LocalScale = new(1 - Depth * (shrinks ? way : 1 - way));
    }
}
