using System.Collections;
using System.Numerics;
using static Keepfall.Game.NewPveMapGridData;

namespace Keepfall.Game;

/// <summary>The hero's walks. The server hears of each before it begins.</summary>
public sealed partial class NewPveMap
{
    /// <summary>Pixels a second.</summary>
    const float WalkSpeed = 500;

    /// <summary>Cells along the edges of the picture, on which the map moves with the hero: there he would see little of what lies ahead.</summary>
    const int ViewBorder = 2;

    List<GridPos> _movePath = [];

    Routine? _walk;

    /// <summary>The walk under way.</summary>
    public Routine? moveTask => _walk is { Running: true } ? _walk : null;

    public void ClickGrid(GridPos girdPos)
    {
        if (moveTask is null) PlayerMove(girdPos, null, cameraFollow: false);
    }

    /// <param name="path">The way with both ends; without one it is looked for.</param>
    public Routine PlayerMove(GridPos girdPos, List<GridPos>? path, bool cameraFollow) => _walk = StartRoutine(MoveTask(girdPos, path, cameraFollow));

    /// <summary>Walks next to a thing, or as near as a blocked way allows. Null if there is no way at all.</summary>
    /// <param name="hasMonster">Something blocks the way, so the walk ends before it.</param>
    public Routine? MoveToItem(PveItemBase item, bool cameraFollow, out bool hasMonster)
    {
        hasMonster = false;
        var now = player.GetPos();
        if (NearItem(item)) return StartRoutine(EmptyTask());
        var beside = item.GetGridPosList().SelectMany(static cell => AStarFindPath.CONNECTED_DIRECTED, static (cell, step) => cell + step)
            .Distinct().Where(static cell => !NewPveMapData.OBSTACLES.Contains(cell)).OrderBy(cell => ((Vector2)(cell - now)).LengthSquared()).ToList();
        foreach (var cell in beside)
            if (FindPath(cell, NewPveMapData.OBSTACLES) is { } path) return PlayerMove(cell, path, cameraFollow);
        foreach (var cell in beside)
        {
            var free = FindPath(cell, NewPveMapData.OBSTACLES_WHIT_NOT_ITEM, NewPveMapData.OBSTACLES)?.TakeWhile(IsFree).ToList();
            if (free is not { Count: > 0 }) continue;
            hasMonster = true;
            return free.Count == 1 ? StartRoutine(EmptyTask()) : PlayerMove(free[^1], free, cameraFollow);
        }
        return null;

        // He may stand on a cell that something has come back to.
        bool IsFree(GridPos cell) => cell == now || !NewPveMapData.OBSTACLES.Contains(cell);
    }

    /// <summary>Lets the hero go somewhere only to be seen: the server isn't told, and nothing is uncovered.</summary>
    public IEnumerator Stroll(GridPos to)
    {
        var path = FindPath(to, NewPveMapData.OBSTACLES) ?? [];
        for (var i = 0; i + 1 < path.Count; i++) yield return Step(path[i], path[i + 1], cameraFollow: true);
        player.Walk(default);
    }

    /// <summary>Ends the walk where the hero is.</summary>
    public void StopMove()
    {
        if (moveTask is null) return;
        StopRoutine(_walk);
        foreach (var cell in _movePath) mapGrid.Mark(cell, PassType.None);
        player.Walk(default);
    }

    public bool NearItem(PveItemBase item) => item.IsBeside([player.GetPos()]);

    static IEnumerator EmptyTask()
    {
        yield return null;
    }

    List<GridPos>? FindPath(GridPos to, HashSet<GridPos> obstacles, HashSet<GridPos>? avoided = null) =>
        AStarFindPath.GetPath(player.GetPos(), to, Map.mapMinPos, Map.mapMaxPos, obstacles, avoided);

    IEnumerator MoveTask(GridPos girdPos, List<GridPos>? path, bool cameraFollow)
    {
        path ??= FindPath(girdPos, NewPveMapData.OBSTACLES);
        if (path is null)
        {
            player.ShowCantPass(girdPos);
            yield break;
        }
        _movePath = [];
        // The studio has no server.
        var answer = ZServer.instance?.Invok("MoveWithExploreMap", NewPveMapData.MAP_ID, NewPveMapData.LEVEL_ID, girdPos.X, girdPos.Y);
        yield return answer;
        if (answer is { code: not 0 })
        {
            ZUITool.instance?.DialogOpen(answer.data?.ToString() ?? "");
            yield break;
        }
        (NewPveMapData.SERVER_DATA!["pos_x"], NewPveMapData.SERVER_DATA["pos_y"]) = (girdPos.X, girdPos.Y);
        _movePath = path;
        foreach (var cell in path.Skip(1)) mapGrid.Mark(cell, cell == girdPos ? PassType.PathTarget : PassType.PathRoad);
        scroll.Stop();
        for (var i = 0; i + 1 < path.Count; i++)
        {
            yield return Step(path[i], path[i + 1], cameraFollow);
            Arrive(path[i + 1]);
        }
        player.Walk(default);
        ZUserData.instance?.CheckUserStory(2, NewPveMapData.LOAD_MAP_ID, $"{girdPos.X},{girdPos.Y}");
        CheckDistance();
    }

    IEnumerator Step(GridPos from, GridPos to, bool cameraFollow)
    {
        ZSoundTool.PlaySound("walk");
        player.Walk(to - from);
        var (start, end) = (Map.GetAnchoredPos(from), Map.GetAnchoredPos(to));
        var total = Vector2.Distance(start, end) / WalkSpeed;
        // Whoever has scrolled away from him keeps what he looks at.
        if (!cameraFollow && IsInView(start, border: 0) && !IsInView(end, ViewBorder)) MoveCenter(to, animation: true);
        var t = 0f;
        while (t < total)
        {
            t += Time.Delta;
            var at = Vector2.Lerp(start, end, Math.Min(1, t / total));
            player.SetAnchoredPos(at);
            if (cameraFollow) _MoveCenterAnchoredPos(at, animation: false);
            yield return null;
        }
    }

    /// <summary>Whether a place lies within the picture, and so many cells from its edges.</summary>
    bool IsInView(Vector2 place, int border)
    {
        var far = Vector2.Abs(scroll.Content.AnchoredPosition + place * Scale) + (Vector2)Map.gridSize * Scale * border;
        return far.X < View.X / 2 && far.Y < View.Y / 2;
    }

    /// <summary>The hero has reached a cell: the mist draws back, and its region shows.</summary>
    void Arrive(GridPos cell)
    {
        player.SetPos(cell);
        mapGrid.Mark(cell, PassType.None);
        NewPveWidget.instance?.UpdateGodInfoText(cell, showName: true);
        NewPveMapData.UnlockFogPlayerPos(cell);
        fog.UpdateData(NewPveMapData.UNLOCK_FOG, anima: true);
        mapGrid.scrollLoop.FlushContent();
        mapItem.FlushContent();
    }
}
