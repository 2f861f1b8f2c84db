using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Game;

/// <summary>
/// One of the three roads. It moves the units on it once a step, those of the left side towards +x, those of the right side towards -x, and stops them
/// where they have an opponent within reach.
/// </summary>
public sealed class CastleCoreRoad(RoadType roadType, float roadY)
{
    const float OFFSET_Y_MIN = -.6f, OFFSET_Y_MAX = .6f;

    /// <summary>Beyond both ends of the road.</summary>
    const float FarAway = 100;

    /// <summary>As far as soldiers go while no monster is on the road.</summary>
    const float Outpost = 10;

    public readonly RoadType roadType = roadType;

    /// <summary>Its middle.</summary>
    public readonly float roadY = roadY;

    readonly List<ItemData> _roadList = [];

    /// <summary>What takes a record off when its unit is destroyed.</summary>
    readonly Dictionary<NFUnitInfo, Action> removeActionDic = [];

    /// <summary>From left to right.</summary>
    public IReadOnlyList<ItemData> roadList => _roadList;

    public void AddData(NFHarmableUnit nFServant) => AddItem(new(nFServant));

    /// <summary>Puts an existing record on the road. An earlier one of the same unit leaves it.</summary>
    public void AddItem(ItemData itemData)
    {
        // A unit that changes roads keeps its offset.
        if (itemData.YOffset == 0) itemData.YOffset = Engine.Rng.Range(OFFSET_Y_MIN, OFFSET_Y_MAX);
        var record = itemData.nFUnitInfo;
        if (removeActionDic.TryGetValue(record, out var removeEarlier)) removeEarlier();
        SortAdd(itemData);
        if (itemData.Unit is not { } unit) return;

        removeActionDic[record] = Remove;
        unit.OnMyDestroy += Destroyed;

        void Destroyed(NFDestroyEvent? _) => Remove();

        void Remove()
        {
            unit.OnMyDestroy -= Destroyed;
            removeActionDic.Remove(record);
            _roadList.Remove(itemData);
        }
    }

    /// <summary>Takes a unit off the road and returns its record; null when it isn't on it.</summary>
    public ItemData? RemoveItem(NFHarmableUnit nFServant)
    {
        var item = Find(nFServant);
        if (item is not null && removeActionDic.TryGetValue(item.nFUnitInfo, out var remove)) remove();
        return item;
    }

    public ItemData? Find(NFHarmableUnit unit)
    {
        var record = unit.GetInfo();
        foreach (var item in _roadList)
            if (item.nFUnitInfo == record) return item;
        return null;
    }

    /// <summary>One step. Each side moves from its front to its back.</summary>
    public void Update()
    {
        for (var i = _roadList.Count - 1; i >= 0; i--)
            if (_roadList[i].nFUnitInfo.teamType == TeamType.Left) CheckServantMove(i);
        for (var i = 0; i < _roadList.Count; i++)
            if (_roadList[i].nFUnitInfo.teamType == TeamType.Right) CheckServantMove(i);
        UpdateSort();
    }

    /// <summary>Sorts all by their x. They are nearly in order, so an insertion sort is quickest.</summary>
    public void UpdateSort()
    {
        for (var i = 1; i < _roadList.Count; i++)
        {
            var item = _roadList[i];
            var at = i;
            for (; at > 0 && _roadList[at - 1].x > item.x; at--) _roadList[at] = _roadList[at - 1];
            _roadList[at] = item;
        }
    }

    /// <summary>Puts a single unit back at its place.</summary>
    public void UpdateSort(NFHarmableUnit nFHarmableUnit)
    {
        if (Find(nFHarmableUnit) is not { } item) return;
        _roadList.Remove(item);
        SortAdd(item);
    }

    /// <summary>The nearest unit ahead; null when there is none.</summary>
    /// <param name="self">Of the own side instead of another one.</param>
    /// <param name="containsIgnoreHarm">Only those that can be attacked.</param>
    public ItemData? GetNextItemData(int index, bool self, bool containsIgnoreHarm)
    {
        var side = _roadList[index].nFUnitInfo.teamType;
        var direction = side switch { TeamType.Left => 1, TeamType.Right => -1, _ => 0 };
        if (direction == 0) return null;
        for (var i = index + direction; i >= 0 && i < _roadList.Count; i += direction)
        {
            var item = _roadList[i];
            if (self != (item.nFUnitInfo.teamType == side) || item.Unit is null || containsIgnoreHarm && !item.IsTarget) continue;
            if (self || item.State != RoadState.SceneItem) return item;
        }
        return null;
    }

    /// <summary>The units of a side whose bodies reach in between the bounds, from left to right.</summary>
    /// <param name="found">Gets them added, in place of a new list.</param>
    public List<NFUnitInfo> SearchRangeUnit(float minX, float maxX, TeamType teamType, List<NFUnitInfo>? found = null)
    {
        found ??= [];
        foreach (var item in _roadList)
        {
            if (item.nFUnitInfo.teamType != teamType || item.Unit is not { } unit) continue;
            var half = item.UnitRound / 2;
            if (minX - half < item.x && item.x < maxX + half && !unit.tags!.HasTag(NFFight.UnsearchableTag)) found.Add(item.nFUnitInfo);
        }
        return found;
    }

    /// <summary>The nearest unit of a side behind x, seen from the opposing side: for the left side to the left of x.</summary>
    public NFUnitInfo? SearchNearUnit(float x, TeamType teamType)
    {
        var end = teamType == TeamType.Left ? -FarAway : FarAway;
        return SearchRangeUnit(MathF.Min(x, end), MathF.Max(x, end), teamType).MinBy(unit => MathF.Abs(unit.heartPosition.X - x));
    }

    /// <summary>Behind those of the same x.</summary>
    void SortAdd(ItemData itemData)
    {
        var at = _roadList.Count;
        while (at > 0 && _roadList[at - 1].x > itemData.x) at--;
        _roadList.Insert(at, itemData);
    }

    void CheckServantMove(int i)
    {
        var item = _roadList[i];
        if (item.Unit is not { } unit) return;
        unit.trans?.carried = false;
        switch (item.State)
        {
            case RoadState.None or RoadState.Part or RoadState.Scripted or RoadState.SceneItem or RoadState.Held:
                return;
            case RoadState.Attacking:
                LeaveLostTarget(item);
                return;
            case RoadState.Walking or RoadState.Resuming:
                LookAhead(i, item);
                if (item.nFUnitInfo.teamType == TeamType.Left && item.x >= Outpost && GetNextItemData(i, self: false, containsIgnoreHarm: false) is null) return;
                break;
        }
        Move(unit, item);
        item.x = unit.Transform.Position.X;
    }

    void LookAhead(int i, ItemData item)
    {
        if (GetNextItemData(i, self: false, containsIgnoreHarm: true) is { } other)
        {
            var gap = MathF.Abs(other.nFUnitInfo.position.X - item.nFUnitInfo.position.X) - (other.UnitRound + item.UnitRound) / 2;
            if (item.AtkInterval < gap) return;
            item.State = RoadState.Attacking;
            item.AtkTargetUnit = other.nFUnitInfo;
        }
        else if (item.State == RoadState.Resuming && GetNextItemData(i, self: true, containsIgnoreHarm: false) is { } friend
            && MathF.Abs(friend.nFUnitInfo.position.X - item.nFUnitInfo.position.X) >= friend.radius) item.State = RoadState.Walking;
    }

    /// <summary>Walks on when the target is destroyed, has left the road or can't be attacked any more.</summary>
    void LeaveLostTarget(ItemData item)
    {
        if (item.AtkTargetUnit?.unit.Live() is NFHarmableUnit unit && Find(unit) is { IsTarget: true } other && other.State != RoadState.SceneItem) return;
        item.State = RoadState.Resuming;
        item.AtkTargetUnit = null;
    }

    void Move(NFHarmableUnit unit, ItemData item)
    {
        if (unit.PauseRoutine || unit.IsHoldState || unit.IsSelfHoldState || unit.FrozenState || unit.VertigoState) return;
        var way = unit.GetDefP("speedrate", 1f) * unit.GetDefP("speed", 1f) * QelFixedUpdateManager.deltaTime;
        var place = unit.Transform.Position;
        var height = float.Lerp(place.Y, roadY + item.YOffset, Math.Clamp(item.YMoveLerp, 0, 1));
        unit.trans?.SetPosition(place.X + (unit.team?.type == TeamType.Left ? way : -way), height);
        unit.trans?.carried = true;
    }
}
