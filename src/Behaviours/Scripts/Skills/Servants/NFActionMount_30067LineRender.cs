using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Draws jagged lightning to the target with the line on its object, anew in every second step.</summary>
[Needs(From, To, Attacking)]
public sealed class NFActionMount_30067LineRender : UnitScript
{
    const string From = "自身攻击点", To = "目标重心位置", Attacking = "攻击";

    Line line = null!;

    /// <summary>World units by which the first midpoint may stray. Each split halves that, until it is below <see cref="detail"/>.</summary>
    public float displacement = 15, detail = 1;

    /// <summary>The pictures that the line shows in turn.</summary>
    public Sprite[] frames = [];

    protected override void Wake() => line = Get<Line>()!;

    protected override void Begin()
    {
        line.SetPoints([]);
        Run(MyTask());
    }

    IEnumerator MyTask()
    {
        var frame = 0;
        while (true)
        {
            yield return null;
            var (start, end) = (Need<Vector3>(From), Need<Vector3>(To));
            line.Enabled = Need<bool>(Attacking);
            if (!line.Enabled)
            {
                line.Points.Clear();
                continue;
            }
            if (frames.Length > 0) line.Sprite = frames[++frame % frames.Length];
            yield return null;
            line.Points.Clear();
            CollectLinPos(start, end, displacement);
            line.Points.Add(end);
            line.Changed();
        }
    }

    /// <summary>Adds the points from the start up to, but without, the end.</summary>
    void CollectLinPos(Vector3 startPos, Vector3 destPos, float displace)
    {
        if (displace < detail)
        {
            line.Points.Add(startPos);
            return;
        }
        var middle = ((startPos + destPos).XY() / 2 + new Vector2(Rng.Unit - .5f, Rng.Unit - .5f) * displace).WithZ();
        CollectLinPos(startPos, middle, displace / 2);
        CollectLinPos(middle, destPos, displace / 2);
    }
}
