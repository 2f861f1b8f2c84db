using System.Numerics;
using static Keepfall.Game.NFSkillTips;

namespace Keepfall.Game;

/// <summary>A preview drawn from the hero to the aimed point. It borrows its objects when it first draws, so a row that can't be read leaks none.</summary>
public abstract class SkillTipShape(AssistData data, NFRole hero) : NFSkillTipInterface
{
    readonly List<Line> lines = [];
    Mesh? fan;

    /// <summary>The lines drawn, one for each segment; none for a fan.</summary>
    public IReadOnlyList<Line> Lines => lines;

    protected AssistData Data { get; } = data;

    protected NFSkillTips Tips { get; } = NFSkillTips.current!;

    protected TeamType TeamType { get; } = hero.team!.type;

    /// <summary>1 for a hero who faces right, else -1.</summary>
    protected int Side => TeamType == TeamType.Left ? 1 : -1;

    protected Vector2 StartPos { get; private set; } = hero.heart!.Position.XY();

    protected Vector2 TargetPos { get; private set; }

    /// <summary>Scratch lists for paths.</summary>
    protected List<Vector3> Path0 { get; } = [];

    protected List<Vector3> Path1 { get; } = [];

    protected virtual Color Tint => Data.Flag(CANPENETRATION) ? Tips.canPenetrationColor : Tips.cantPenetrationColor;

    public void UpdateStartLineAction(Vector2 fightPoint)
    {
        StartPos = fightPoint;
        Redraw();
    }

    public void UpdateTargetLineAction(Vector2 screenPoint)
    {
        TargetPos = ScreenPointToFightPoint(screenPoint).XY();
        Redraw();
    }

    public virtual void ClearLineAction()
    {
        foreach (var line in lines) Tips.lineRPool.MyDestory(line, "");
        lines.Clear();
        if (fan is not null) Tips.planRPool.MyDestory(fan, "");
        fan = null;
    }

    protected abstract void Redraw();

    /// <param name="widths">The text that holds the line's width tags.</param>
    protected void DrawLine(int index, List<Vector3> path, AssistData widths, float startWidth = LineStartWidth, float endWidth = LineEndWidth)
    {
        if (index == lines.Count)
        {
            var (from, to) = (widths.Tag(STARTWIDTH, startWidth), widths.Tag(ENDWIDTH, endWidth));
            var line = Tips.lineRPool.Get("")!;
            line.WidthAlong = new(new CurveKey(0, from, to - from, to - from), new CurveKey(1, to, to - from, to - from));
            line.Color = Tint;
            lines.Add(line);
        }
        lines[index].SetPoints(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(path));
    }

    /// <summary>Fills the space between <see cref="Path0"/> and <see cref="Path1"/>.</summary>
    protected void DrawFan()
    {
        fan ??= Tips.planRPool.Get("")!;
        fan.Color = Tint;
        DrawPlan(fan, StartPos, Path0, Path1);
    }

    /// <summary>A segment's start and end, with its offsets.</summary>
    protected (Vector2 Start, Vector2 End) Ends(AssistData segment) =>
        (StartPos + segment.StartOffset * new Vector2(Side, 1), TargetPos + segment.EndOffset * new Vector2(Side, 1));

    /// <summary>As <see cref="Ends"/>, but tags may fix the end relative to the start.</summary>
    protected (Vector2 Start, Vector2 End) FixedEnds(AssistData segment)
    {
        const float NotFixed = -100;
        var (start, end) = Ends(segment);
        if (segment.Tag(FIXEDTARGETPOSX, NotFixed) is > NotFixed and var x) end.X = start.X + Side * x;
        if (segment.Tag(FIXEDTARGETPOSY, NotFixed) is > NotFixed and var y) end.Y = start.Y + Side * y;
        return (start, end);
    }
}
