/*
 * Numbers departures by dividing server time by the interval, so a ship's number alone gives its
 * start time and, with the held castles, its origin. `Load` restarts the schedule: `Fly` first
 * puts ships still under way in their places, then sends one per interval. Ships fly to the main
 * castle, and `Land` returns them to the pool.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Lets air ships leave the held castles in turn, by the server's clock: whoever opens the map finds them on their way.</summary>
public sealed class BigMapAirShips : Component
{
    public BigMapAirShip ship = null!;
    public BigMapAirShipCourseLine line = null!;

    GeneralPool<BigMapAirShip> ships = null!;
    /// <summary>
    /// Pairs each pooled ship with the course line made alongside it; both are shown and hidden
    /// together.
    /// </summary>
    readonly Dictionary<BigMapAirShip, BigMapAirShipCourseLine> lines = [];

    /// <summary>Seconds between two ships.</summary>
    static int Interval => GamePara.bigMap_airShipMoveInfo[0];

    /// <summary>Units a second.</summary>
    static int Speed => GamePara.bigMap_airShipMoveInfo[1];

    static double Now => (GamePara.GetServerTime() - DateTime.UnixEpoch).TotalSeconds;

    public void Load()
    {
        // Otherwise a second load would leave two schedules running.
        StopRoutines();
        foreach (var (flying, course) in lines) flying.Object.Active = course.Object.Active = false;
        StartRoutine(Fly());
    }

    protected override void OnWake() => ships = new(() =>
    {
        var made = ship.Copy(Object);
        lines[made] = line.Copy(line.Object.Parent);
        made.moveEndEvent += Land;
        return made;
    });

    IEnumerator Fly()
    {
        // Intervals that a flight across the map's diagonal can last, rounded up generously:
        // length 1000, speed 10 and interval 30 give 3 + 1 = 4 earlier ships to check.
        var longest = (long)(BigMapWidgetTools.MapSize.Length() / Speed / Interval) + 1;
        var next = (long)(Now / Interval);
        for (var earlier = next - longest; earlier < next; earlier++) Leave(earlier);
        while (true)
        {
            Leave(next++);
            // Measured against the clock, so delays don't add up. At second 1000 with interval 30,
            // ship 33 left at 990 and the wait for ship 34 is 20 seconds.
            yield return new WaitSeconds((float)(next * Interval - Now));
        }
    }

    /// <param name="number">Of the ship, counted since 1970.</param>
    void Leave(long number)
    {
        // Read anew for each departure, so a castle taken meanwhile joins the rotation.
        List<LatticeMapData> castles = [.. GamePara.bigmap_lattices.Things.Where(static thing =>
            thing is { latticeMapType: LatticeMapType.Castle, isMain: false } && CastleInfoItem.IsHeld(thing.id))];
        if (castles.Count == 0) return;
        var home = GamePara.bigmap_lattices.Things.First(static thing => thing.isMain);
        // With three castles, ship 34 leaves from index 1, as 34 % 3 = 1.
        var (start, end) = (BigMapWidgetTools.PlaceOf(castles[(int)(number % castles.Count)]), BigMapWidgetTools.PlaceOf(home));
        var (duration, passed) = ((end - start).Length() / Speed, (float)Math.Max(0, Now - number * Interval));
        // This one would have landed already; checked before a ship is taken from the pool.
        if (passed >= duration) return;
        var flying = ships.Get();
        flying.Object.Active = lines[flying].Object.Active = true;
        flying.Load(start, end, duration, passed);
        lines[flying].Load(start, end, duration, passed);
    }

    void Land(BigMapAirShip landed)
    {
        landed.Object.Active = lines[landed].Object.Active = false;
        ships.Set(landed);
    }
}
