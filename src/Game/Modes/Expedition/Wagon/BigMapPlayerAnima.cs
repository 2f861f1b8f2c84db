using System.Collections;

namespace Keepfall.Game;

/// <summary>Shows the wagon standing, driving and turning.</summary>
public sealed class BigMapPlayerAnima : Component
{
    const float IdleRate = 2, MoveRate = 15, TurnRate = 30;

    public ImageAnimation anima = null!;

    /// <summary>Right, down, left and up.</summary>
    public WagonSide[] sides = [];

    int facing;

    /// <summary>Turns the wagon if it has to, then lets it drive or stand.</summary>
    /// <param name="way">Where to face, in cells; null for where it faces already.</param>
    /// <returns>The seconds that the turn takes.</returns>
    public float SetAnima(bool move, GridPos? way = null)
    {
        StopRoutines();
        var turns = way is { } to ? TurnTo(SideOf(to)) : [];
        StartRoutine(Play(turns, move));
        return turns.Sum(static turn => turn.Length) / TurnRate;
    }

    /// <summary>The side that lies nearest to a direction.</summary>
    static int SideOf(GridPos way) => Math.Abs(way.X) >= Math.Abs(way.Y) ? way.X >= 0 ? 0 : 2 : way.Y > 0 ? 1 : 3;

    /// <summary>The shorter way round.</summary>
    List<Sprite[]> TurnTo(int side)
    {
        List<Sprite[]> turns = [];
        var isClockwise = (side - facing + sides.Length) % sides.Length < 3;
        while (facing != side)
        {
            if (isClockwise) turns.Add(sides[facing].turn);
            facing = (facing + (isClockwise ? 1 : sides.Length - 1)) % sides.Length;
            if (!isClockwise) turns.Add([.. sides[facing].turn.Reverse()]);
        }
        return turns;
    }

    IEnumerator Play(List<Sprite[]> turns, bool move)
    {
        foreach (var turn in turns)
        {
            anima.LoadSprite(turn, loop: false, TurnRate);
            yield return new WaitSeconds(turn.Length / TurnRate);
        }
        anima.LoadSprite(move ? sides[facing].move : sides[facing].idle, loop: true, move ? MoveRate : IdleRate);
    }
}
