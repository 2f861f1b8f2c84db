/*
 * Keeps a fixed number of projectiles in flight between two walls of stages and times the steps.
 * The constructor builds the clock, the fight, the stages and the arrows, in that order, and runs
 * 200 steps before anything is timed. Step sends arrows that hit something back to their own edge,
 * so the load doesn't run out. Time starts from an emptied world on each call.
 */
using System.Diagnostics;
using System.Numerics;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>
/// Projectiles of both sides that cross the field and strike the first wall of the other castle, again and again. A step includes the frame in
/// which the relay hands the hits back.
/// </summary>
sealed class Barrage
{
    const int Columns = 6, Rows = 14;
    const float Edge = 12, RowHeight = 1.02f;

    readonly NFArrow[] arrows;

    public Barrage(int count)
    {
        new SceneObject("clock").Add<QelFixedUpdateManager>().MyStart();
        var fight = new SceneObject("fight").Add<NFFight>();
        fight.Object.Add<NFFightSync>().standalone = true;
        fight.Object.Add<NFPhysic2D>().MyStart();
        (NFTeam Team, int Way)[] sides = [(fight.teamL, 1), (fight.teamR, -1)];
        foreach (var (team, way) in sides)
            for (var i = 0; i < Columns * Rows; i++)
            {
                // Stages fill columns of 14 outwards from the edge. For the left team, i = 15 is
                // column 1, row 1: x = -(12 + 1 + 2.7) = -15.7 and y = 1.02.
                var wall = Body(new(2.6f, 1), new(-way * (Edge + 1 + i / Rows * 2.7f), i % Rows * RowHeight, 0)).Add<NFStage>();
                wall.Init(new() { ["hp"] = 1e7f, ["ignoreother"] = "1,1,0,1,1" });
                wall.MyStart(0, NFUnit.GetID(), team, null, new());
            }
        arrows = new NFArrow[count];
        for (var i = 0; i < count; i++)
        {
            // Even arrows belong to the left team and odd ones to the right. Halving i gives both
            // the same rows: 0 and 1 start in row 0, 2 and 3 in row 1.
            var (team, way) = sides[i % 2];
            var start = new Vector3(Rng.Range(-Edge, Edge), i / 2 % Rows * RowHeight, 0);
            var body = Body(new(1.2f, .3f), start);
            body.Add<NFTransform>();
            arrows[i] = body.Add<NFArrow>();
            arrows[i].Init(new()
            {
                ["hp"] = 20, ["flytype"] = NFArrow.Straight, ["speed"] = 17, ["length"] = 0, ["len"] = 1e9f, ["penetration"] = 1, ["attack"] = 46,
                ["attstagerate"] = 1.3f, ["harmtags"] = "投掷物", ["accept"] = 1, ["ignoreother"] = "0,0,1,0,1",
            });
            arrows[i].MyStart(0, NFUnit.GetID(), team, null, way * 100, start.Y, 0, new());
        }
        Step(200);
    }

    /// <summary>The best of several rounds, in seconds for a step.</summary>
    public static double Time(int count)
    {
        const int Rounds = 12, Steps = 100;
        World.Reset();
        var barrage = new Barrage(count);
        return Enumerable.Range(0, Rounds).Min(_ =>
        {
            var watch = Stopwatch.StartNew();
            barrage.Step(Steps);
            return watch.Elapsed.TotalSeconds / Steps;
        });
    }

    public void Step(int count)
    {
        for (var n = 0; n < count; n++)
        {
            foreach (var arrow in arrows)
            {
                if (arrow.nfCollider.hasTriggers.Count == 0) continue;
                // An arrow flying right goes back to x = -12, one flying left to 12; its height
                // stays.
                arrow.Transform.Position = arrow.Transform.Position with { X = -MathF.Sign(arrow.trans!.speed.X) * Edge };
                // Without this the old hit would still be listed, and the arrow would be put back
                // at every step.
                arrow.nfCollider.ClearTrrigger();
            }
            World.RunFrame(QelFixedUpdateManager.deltaTime);
        }
    }

    static SceneObject Body(Vector2 size, Vector3 place)
    {
        var body = new SceneObject("unit");
        body.Transform.Position = place;
        body.Add(new BoxShape { Size = size });
        return body;
    }
}
