using Keepfall.Game;

namespace Keepfall.Tests;

/// <summary>Base of tests in a real standalone fight, with the game's own tables and templates and without a window.</summary>
public abstract class FightTest : ContentTest
{
    protected FightTest()
    {
        Player = HeadlessFight.Prepare();
    }

    protected ZUserData Player { get; }

    protected static NFFight Fight => NFFight.current!;

    /// <summary>The player's hero.</summary>
    protected static NFRole Left => Fight.allRoles[0];

    protected static NFRole Right => Fight.allRoles[1];

    protected static LoadMap LeftCastle => NFMap.current!.loadL;

    protected static LoadMap RightCastle => NFMap.current!.loadR;

    /// <summary>Returns when both heroes stand and may act.</summary>
    /// <param name="type">In a "fight_test" the right hero has no AI and the time never runs out; "1Single" is the practice fight.</param>
    protected static NFFight Start(Duelist? left = null, Duelist? right = null, int seed = 1, string type = GamePara.FIGHT_TYPE_Test) =>
        HeadlessFight.Start(Duelist.Setup(left ?? new(), right ?? new(), type), seed);

    /// <summary>A layout text from entries "part@column,row", such as "7000@5,0 7007@5,1".</summary>
    protected static string Castle(string parts) => PlacedPart.ToJson(
        from entry in parts.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        let numbers = Array.ConvertAll(entry.Split('@', ','), int.Parse)
        select new PlacedPart(numbers[0], numbers[1], numbers[2], GamePara.GetCastlePartsDefaultSkinByCastleId(numbers[0])));

    /// <summary>The part in a cell, not the plug-in on it.</summary>
    protected static NFHarmableUnit? PartAt(LoadMap castle, int x, int y) => castle.PageAt(x, y)?.pageUnitInfo?.unit as NFHarmableUnit;

    protected static void Play(double seconds) => World.RunFor(seconds, HeadlessFight.Frame);

    protected void PlayUntil(Func<bool> condition, double seconds = 10) =>
        Assert.True(HeadlessFight.RunUntil(condition, seconds), $"It didn't happen within {seconds} s. Errors: {string.Join('\n', Errors)}");
}
