using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Moves the scenery of a stage, one group at a time: to the left, in an endless scroll, to an offset, or after the hero. A new move replaces the one
/// under way. All of them rest with the fight.
/// </summary>
public sealed class PVEStepBackMoveControl : Component
{
    /// <summary>A move to an offset has arrived within this distance.</summary>
    const float Arrived = .1f;

    /// <summary>The x of a tile that isn't needed.</summary>
    const float Parked = -1000;

    public MoveTransData[] moveTransDatas = [];

    Routine? moveTask;

    public static PVEStepBackMoveControl? Instance => World.Find<PVEStepBackMoveControl>();

    static bool FightRests => TSWorld.current is VyrWorld { isStop: true };

    public MoveTransData? GetMoveTransData(string moveKey) => Array.Find(moveTransDatas, group => group.moveKey == moveKey);

    /// <summary>Moves a group to the left, whatever the sign of the way.</summary>
    /// <param name="moveSpeed">World units a second, as in all moves.</param>
    public void StartMove(string moveKey, float moveOffset, float moveSpeed, Action<Vector2>? moveDeltaCallBack = null, Action? moveOverCallBack = null)
    {
        Begin(moveKey, Run);

        IEnumerator Run(MoveTransData group)
        {
            var left = MathF.Abs(moveOffset);
            while (left > 0)
            {
                yield return null;
                var step = new Vector3(-Math.Min(left, moveSpeed * Time.Delta), 0, 0);
                left += step.X;
                Shift(group.moveTrans, step);
                Shift(group.revertTrans, step);
                moveDeltaCallBack?.Invoke(step.XY());
            }
            moveOverCallBack?.Invoke();
        }
    }

    /// <summary>Scrolls a group's block out of the picture, and its tiles without end.</summary>
    public void StartMoveRepier(string moveKey, float moveSpeed)
    {
        Begin(moveKey, Run);

        IEnumerator Run(MoveTransData group)
        {
            LayOut(group);
            var block = group.screenWidth;
            while (true)
            {
                var way = moveSpeed * Time.Delta;
                if (block > 0) Shift(group.moveTrans, new(-way, 0, 0));
                block -= way;
                Shift(group.revertTrans, new(-way, 0, 0));
                if (block <= 0) Wrap(group);
                yield return null;
            }
        }
    }

    /// <summary>Lets an endless scroll run out: the block comes in behind the last tile and stops in the middle.</summary>
    public void StartMoveStopRepier(string moveKey, float moveTime, Action? moveOverCallBack = null)
    {
        Begin(moveKey, Run);

        IEnumerator Run(MoveTransData group)
        {
            yield return null;
            var last = IndexOfLast(group);
            var excluded = last % 2 == 0 ? last : -1;
            if (excluded >= 0)
            {
                group.revertTrans[excluded].Position = new(Parked, 0, group.revertTrans[excluded].Position.Z);
                last = (last + group.revertTrans.Length - 1) % group.revertTrans.Length;
            }
            var edge = group.revertTrans[last].Position.X + group.revertWidthes[last];
            foreach (var part in group.moveTrans) part.Position = part.Position.SetX(edge);
            var left = edge;
            while (left > 0)
            {
                var way = Math.Min(left, edge / moveTime * Time.Delta);
                left -= way;
                Shift(group.moveTrans, new(-way, 0, 0));
                for (var i = 0; i < group.revertTrans.Length; i++)
                    if (i != excluded) group.revertTrans[i].Position -= new Vector3(way, 0, 0);
                yield return null;
            }
            moveOverCallBack?.Invoke();
        }
    }

    /// <summary>Moves a group's block by an offset.</summary>
    public void StartMoveOffset(string moveKey, Vector2 moveOffset, float moveSpeed, Action<Vector2>? MoveDelta = null, Action? Over = null)
    {
        Begin(moveKey, Run);

        IEnumerator Run(MoveTransData group)
        {
            var rest = moveOffset;
            while (rest.Length() > Arrived)
            {
                yield return null;
                var step = Math.Min(rest.Length(), moveSpeed * Time.Delta) * rest.Unit();
                rest -= step;
                Shift(group.moveTrans, step.WithZ());
                MoveDelta?.Invoke(step);
            }
            Over?.Invoke();
        }
    }

    /// <summary>Keeps a unit inside an area: where it leaves it, unit and block move back together.</summary>
    public void StartMoveFollow(string moveKey, NFUnit followUnit, Area followRect, float followSpeed, Action<Vector2>? moveDelta = null)
    {
        Begin(moveKey, Run);

        IEnumerator Run(MoveTransData group)
        {
            while (true)
            {
                yield return null;
                var place = followUnit.Transform.Position;
                var most = new Vector2(followSpeed * Time.Delta);
                var step = Vector2.Clamp(Outside(place.XY(), followRect), -most, most);
                if (step == default) continue;
                Shift(group.moveTrans, step.WithZ());
                moveDelta?.Invoke(step);
                SetUnitPos(followUnit, place + step.WithZ());
            }
        }
    }

    /// <summary>As above, but the unit also stays inside areas that move with the scenery.</summary>
    public void StartMoveFollow(
        string moveKey, NFUnit followUnit, Area followRect, List<Area> limitRects, float followSpeed, Action<Vector2>? moveDelta = null)
    {
        Begin(moveKey, Run);

        IEnumerator Run(MoveTransData group)
        {
            yield return null;
            var last = followUnit.Transform.Position.XY();
            Area? room = null;
            var offset = Vector2.Zero;
            while (true)
            {
                yield return null;
                var place = followUnit.Transform.Position.XY();
                var outside = Outside(place, followRect);
                var step = followSpeed * Time.Delta * new Vector2(MathF.Sign(outside.X), MathF.Sign(outside.Y));
                if (GetNowLimitRect(place - offset - step, limitRects, out var now))
                {
                    (room, last) = (now, place);
                    if (step == default) continue;
                    offset += step;
                    Shift(group.moveTrans, step.WithZ());
                    moveDelta?.Invoke(step);
                    followUnit.team!.InitMapCollider(init: true);
                    foreach (var team in followUnit.team.GetOtherTeams()) team.InitMapCollider(init: true);
                    SetUnitPos(followUnit, (place + step).WithZ());
                    continue;
                }
                if (room is { } known) last = Vector2.Clamp(last, known.Min + offset, known.Max + offset);
                SetUnitPos(followUnit, last.WithZ());
            }
        }
    }

    public void StopRoutine() => moveTask?.Stop();

    public static void SetUnitPos(NFUnit target, Vector3 targetPos) => target.PlaceAt(targetPos);

    /// <summary>The first area that contains a place.</summary>
    public static bool GetNowLimitRect(Vector2 pos, List<Area> limitRects, out Area limitRect)
    {
        var index = limitRects.FindIndex(area => area.Contains(pos));
        limitRect = index < 0 ? default : limitRects[index];
        return index >= 0;
    }

    /// <summary>The way back into an area; zero inside.</summary>
    static Vector2 Outside(Vector2 place, Area area) => Vector2.Clamp(place, area.Min, area.Max) - place;

    void Begin(string moveKey, Func<MoveTransData, IEnumerator> move)
    {
        moveTask?.Stop();
        if (GetMoveTransData(moveKey) is { } group) moveTask = StartRoutine(WhileFighting(move(group)));
    }

    static IEnumerator WhileFighting(IEnumerator move)
    {
        while (FightRests || move.MoveNext()) yield return null;
    }

    static void Shift(Transform[] parts, Vector3 step)
    {
        foreach (var part in parts) part.Position += step;
    }

    /// <summary>Puts the tiles side by side, beginning with the first.</summary>
    static void LayOut(MoveTransData group)
    {
        for (var i = 1; i < group.revertTrans.Length; i++)
            group.revertTrans[i].Position = group.revertTrans[i - 1].Position + new Vector3(group.revertWidthes[i - 1], 0, 0);
    }

    /// <summary>Takes the first tile behind the last, once it has left the picture.</summary>
    static void Wrap(MoveTransData group)
    {
        var tiles = group.revertTrans;
        var first = Array.IndexOf(tiles, tiles.MinBy(static tile => tile.Position.X));
        if (tiles[first].Position.X >= -group.screenWidth / 2 - group.revertWidthes[first]) return;
        var last = IndexOfLast(group);
        tiles[first].Position = tiles[last].Position + new Vector3(group.revertWidthes[last], 0, 0);
    }

    static int IndexOfLast(MoveTransData group) => Array.IndexOf(group.revertTrans, group.revertTrans.MaxBy(static tile => tile.Position.X));
}
