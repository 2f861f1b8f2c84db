using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Game;

/// <summary>Base of the portals and drums on the roads. While one is on, it looks at its road in every step.</summary>
public abstract class SceneItemScript : UnitScript<NFServant>, ICastleCoreSceneItem
{
    /// <summary>How far from the road's middle a shot counts as being on it.</summary>
    const float HalfRoad = 1.9f;

    readonly List<NFUnitInfo> passers = [];

    bool isOn;

    protected RoadType? Road => Current?.GetUnitRoadType(unit);

    protected float X => unit.Transform.Position.X;

    public abstract void InitSceneItem();

    public void ShowSceneItem()
    {
        isOn = true;
        Switched(true);
    }

    public void HiddenSceneItem()
    {
        isOn = false;
        Switched(false);
    }

    protected override void Begin() => EachStep(() =>
    {
        if (isOn && Current is { PauseRoutine: false } && Road is { } road) Work(road);
    });

    protected override void End() => isOn = false;

    protected abstract void Switched(bool on);

    protected abstract void Work(RoadType road);

    /// <summary>
    /// A side's units on a stretch of the road, and its shots that are there or have crossed it in the last step. The next call refills the list.
    /// </summary>
    protected List<NFUnitInfo> PassersBy(RoadType road, float left, float right, TeamType side)
    {
        passers.Clear();
        Current!.SearchRangeUnitAtRoad(left, right, road, side, passers);
        foreach (var shot in NFFight.current!.GetTeam(side).arrows)
        {
            var place = shot.heart!.Position;
            var before = place.X - (shot.trans?.speed.X ?? 0) * QelFixedUpdateManager.deltaTime;
            var isOnStretch = MathF.Max(place.X, before) > left && MathF.Min(place.X, before) < right;
            if (isOnStretch && MathF.Abs(place.Y - RoadY(road)) < HalfRoad) passers.Add(shot.GetInfo()!);
        }
        return passers;
    }
}
