/*
 * Fires a beam through two enemy dummies in a parade field and counts which of them its collision
 * callback gets to see. A callback that returns true ends the beam at the first dummy, false lets
 * it go on to the second.
 */
using System.Numerics;
using Keepfall.Game;

namespace Keepfall.Skills.Tests;

public sealed class CallbackLaserTests : FightTest
{
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void The_callback_decides_whether_a_unit_stops_the_beam(bool stops, int met)
    {
        // Dummies pass through servants, and so would the beam.
        foreach (var id in (string[])["YP_DummyFlyer", "YP_DummyWalker"]) GamePara.GetNFConfig(NFAssetType.Servants, id)!["ignoreother"] = "1,1,0,0,0";
        var field = ParadeField.Open(new(ParadeEntry.Named("10000")[0]));
        var shooter = Dummy(field.Own, "YP_DummyFlyer");
        var (first, second) = (Dummy(field.Enemy, "YP_DummyFlyer"), Dummy(field.Enemy, "YP_DummyWalker"));
        var laser = shooter.Object.Add<NFActionMount_Laster_Middleware>();
        HashSet<NFUnit> touched = [];
        laser.OnCheckCollider += (hit, _) =>
        {
            // Other hits never stop the beam, whatever the case says.
            if (hit.Unit != first && hit.Unit != second) return false;
            touched.Add(hit.Unit);
            return stops;
        };
        var over = false;
        // Starts behind the first dummy on the line through both: with hearts at X 0 and 10, a
        // share of -.3 gives -3. So the beam meets them in order.
        laser.ShotLaster(
            "beam-flame", "beam-flame-hit", shooter, speed: 40, shotTime: 1, "射击时间", () => over = true,
            GetNewForward: () => (second.heart!.Position - first.heart!.Position).XY(),
            GetStartPos: () => Vector3.Lerp(first.heart!.Position, second.heart!.Position, -.3f));
        PlayUntil(() => over, 2);
        Assert.Equal(met, touched.Count);
        Assert.Empty(Errors);
    }

    static NFServant Dummy(NFRole hero, string id) => hero.team!.servants.OfType<NFServant>().Single(unit => unit.templateId == id);
}
