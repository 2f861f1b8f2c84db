using System.Collections;

namespace Keepfall.Game;

/// <summary>Lets air ships leave each held castle by the server's clock: whoever opens the map finds them on their way.</summary>
public sealed class BigMapAirShips : Component
{
    public BigMapAirShip ship = null!;
    public BigMapAirShipCourseLine line = null!;

    /// <summary>A castle's ship has landed before the next one leaves, so each castle has one.</summary>
    readonly Dictionary<LatticeMapData, (BigMapAirShip Ship, BigMapAirShipCourseLine Line)> fleet = [];

    /// <summary>Seconds between two ships of a castle.</summary>
    static int Interval => GamePara.bigMap_airShipMoveInfo[0];

    /// <summary>Units a second.</summary>
    static int Speed => GamePara.bigMap_airShipMoveInfo[1];

    static double Now => (GamePara.GetServerTime() - DateTime.UnixEpoch).TotalSeconds;

    public void Load()
    {
        StopRoutines();
        foreach (var (flying, course) in fleet.Values) flying.Object.Active = course.Object.Active = false;
        List<LatticeMapData> castles =
            [.. GamePara.bigmap_lattices.Things.Where(static thing => thing is { latticeMapType: LatticeMapType.Castle, isMain: false })];
        foreach (var (i, castle) in castles.Index()) StartRoutine(Fly(castle, (float)Interval * i / castles.Count));
    }

    /// <param name="start">Seconds into each interval, so that the castles' ships don't leave together.</param>
    IEnumerator Fly(LatticeMapData castle, float start)
    {
        while (true)
        {
            var passed = (float)((Now - start) % Interval);
            if (CastleInfoItem.IsHeld(castle.id)) Leave(castle, passed);
            yield return new WaitSeconds(Interval - passed);
        }
    }

    /// <param name="passed">Seconds since the ship left.</param>
    void Leave(LatticeMapData castle, float passed)
    {
        if (!fleet.TryGetValue(castle, out var flight)) fleet[castle] = flight = Build();
        var (start, end) = (BigMapWidgetTools.PlaceOf(castle), BigMapWidgetTools.PlaceOf(GamePara.bigmap_lattices.Things.First(static thing => thing.isMain)));
        var duration = (end - start).Length() / Speed;
        if (passed >= duration) return;
        flight.Ship.Object.Active = flight.Line.Object.Active = true;
        flight.Ship.Load(start, end, duration, passed);
        flight.Line.Load(start, end, duration, passed);
    }

    (BigMapAirShip Ship, BigMapAirShipCourseLine Line) Build()
    {
        var (made, course) = (ship.Copy(Object), line.Copy(line.Object.Parent));
        made.moveEndEvent += _ => made.Object.Active = course.Object.Active = false;
        return (made, course);
    }
}
