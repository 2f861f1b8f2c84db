/*
 * Loads the tables first, then turns the parts into rows of id, x and y and has a castle built
 * from them under this object, at the set level and scale.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Shows in the studio how screens picture a castle.</summary>
public sealed class CastleSample : Component
{
    public int Level { get; set; } = 1;

    public float Scale { get; set; } = 1;

    public SamplePart[] Parts { get; set; } = [];

    protected override void OnStart()
    {
        OwnTables.Load();
        ZUITool.CreateCastle(0, [.. Parts.Select(part => new Hashtable { ["id"] = part.Id, ["x"] = part.X, ["y"] = part.Y })], Level, Scale, Object);
    }

    [Authored]
    public sealed class SamplePart
    {
        public int Id, X, Y;
    }
}
