/*
 * Gives the factory tests one public field per parameter kind to fill and read back by name.
 */
using System.Numerics;

namespace Keepfall.Game.Tests;

/// <summary>A node with one parameter of each kind.</summary>
public sealed class Fields : NFInstantAction
{
    [NFParam] public bool flag;
    [NFParam] public int number;
    [NFParam] public float fraction;
    [NFParam] public string? text;
    [NFParam] public TeamType team;
    [NFParam] public List<int>? list;
    [NFParam] public List<TeamType>? teams;
    [NFParam] public List<Vector3>? places;
    [NFParam] public Vector2 place;
    [NFParam] public IntRange range;
    [NFParam] public KeyedCurve? curve;
    /// <summary>
    /// Without NFParam this field is out of reach of a definition and keeps its 5.
    /// </summary>
    public int own = 5;

    protected override void Run(object? arg) { }
}
