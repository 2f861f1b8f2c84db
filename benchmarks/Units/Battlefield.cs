using System.Numerics;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>
/// A crowd of both sides that runs to and fro, on a clock of its own. Each unit has two trees that switch twice a second by the unit's
/// values, and touches its neighbours.
/// </summary>
sealed class Battlefield
{
    const int Rows = 6;

    readonly QelFixedUpdateManager clock = new SceneObject("clock").Add<QelFixedUpdateManager>();
    readonly NFColliderUnit[] units;
    readonly Vector3[] places;
    float time;

    public Battlefield(int count, float from)
    {
        if (NFFight.current is null) new SceneObject("fight").Add<NFFight>().Object.Add<NFFightSync>().startCountdown = 1;
        new SceneObject("contacts").Add<NFPhysic2D>().MyStart();
        var tree = Trees.Define("pause/speedrate");
        units = new NFColliderUnit[count];
        places = new Vector3[count];
        for (var i = 0; i < count; i++)
        {
            places[i] = new(from + i / Rows * 2, i % Rows * 3, 0);
            var body = new SceneObject("unit");
            body.Add(new BoxShape { Size = new(1.5f, 2) });
            var unit = units[i] = body.Add<NFServant>();
            unit.Init(new() { ["accept"] = 1, ["ignoremy"] = "1,1,1,1,1", ["ignoreother"] = "0,0,0,0,0", ["speedrate"] = 1f, ["pause"] = .5f });
            unit.actionTrees.AddRange(NFActionTree.Create(unit, tree, null), NFActionTree.Create(unit, tree, null));
            unit.MyStart(0, i, i / Rows % 2 == 0 ? NFFight.current!.teamL : NFFight.current!.teamR, null, new());
            unit.AddPRateAdd(NFUnit.StatusType.SPEEDRATE, .25f);
            if (i % (count / 12) == 0) Step(1);
        }
        Step(200);
    }

    public void Step(int count)
    {
        // All clocks share the time.
        QelFixedUpdateManager.time = time;
        for (var n = 0; n < count; n++)
        {
            for (var i = 0; i < units.Length && units[i] is { } unit; i++)
                unit.Transform.Position = places[i] + new Vector3(MathF.Sin(QelFixedUpdateManager.time * 2 + i) * .8f, 0, 0);
            clock.MyFixedUpdate();
        }
        time = QelFixedUpdateManager.time;
    }
}
