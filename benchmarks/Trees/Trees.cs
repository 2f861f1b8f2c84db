using System.Globalization;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>Trees that run on a clock of their own.</summary>
sealed class Trees
{
    const int Nodes = 20;

    readonly QelFixedUpdateManager clock = new SceneObject("clock").Add<QelFixedUpdateManager>();
    float time;

    static Trees() => DataTypes.Add(typeof(Trees).Assembly);

    /// <param name="wait">How long each tree stays at a node, in seconds.</param>
    public Trees(int count, float wait)
    {
        if (NFFight.current is null) new SceneObject("fight").Add<NFFight>().Object.Add<NFFightSync>().startCountdown = 1;
        var info = Define(wait.ToString(CultureInfo.InvariantCulture));
        for (var i = 0; i < count; i++)
        {
            var unit = new SceneObject("unit").Add<NFUnit>();
            unit.Init([]);
            unit.MyStart(0, i, null, null, new());
            NFActionTree.Create(unit, info, null).MyStart();
            // So that they don't all switch in the same step.
            if (i % (count / 25) == 0) Step(1);
        }
    }

    /// <summary>A ring of nodes that wait. Half of the ways are open when the node is done, the others ask a condition as well.</summary>
    /// <param name="wait">A formula for the seconds.</param>
    public static NFTreeInfo Define(string wait)
    {
        var tree = new NFTreeInfo { name = "ring", conditions = new() { ["high"] = new() { name = "high", className = typeof(High).FullName } } };
        tree.actions[NFActionInfo.Entry] = new() { id = NFActionInfo.Entry, className = nameof(NFA_Entry) };
        tree.actions[NFActionInfo.Exit] = new() { id = NFActionInfo.Exit, className = nameof(NFA_Exit) };
        var from = NFActionInfo.Entry;
        for (var id = 1; id <= Nodes; from = id++)
        {
            tree.actions[id] = new() { id = id, className = nameof(NFA_WaitTime), fieldNames = ["waitTime"], fieldVals = [wait] };
            var (condition, rate) = id % 2 == 0 ? ("<Complete>&high", .2f) : ("", 0);
            tree.transitions.Add(new() { startid = from, endid = id, className = NFTransition.CLASS_NAME, logicalexpre = condition, checkrate = rate });
        }
        tree.transitions.Add(new() { startid = Nodes, endid = NFActionInfo.Exit, className = NFTransition.CLASS_NAME });
        return tree;
    }

    public void Step(int count)
    {
        // All clocks share the time.
        QelFixedUpdateManager.time = time;
        for (var i = 0; i < count; i++) clock.MyFixedUpdate();
        time = QelFixedUpdateManager.time;
    }

    public sealed class High : NFCondition
    {
        public override bool GetResult() => true;
    }
}
