/*
 * Draws one transition between two nodes as a line and lets a click force it. Fill writes the
 * condition, connects the click and has Draw choose a route from the rows, columns and lanes of
 * both nodes. Paint passes on only colour and width, so the route stays as Fill drew it.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A way of a running tree on the screen. A click opens it, whatever it waits for.</summary>
public sealed class TreeGraphLink(NFTransition way, TreeGraphNode from, TreeGraphNode to, TreeWayLine line) : IBaseLink
{
    const float Width = 5;
    const float Gap = 48, GapAcross = 78;
    static readonly Color Quiet = Color.Parse("#6a74cf"), Open = Color.Parse("#ffdf5e");

    public NFTransition Way => way;

    public override IBaseNode ParentNode { get; set; } = from;

    public override IBaseNode ChildrenNode { get; set; } = to;

    /// <summary>What opens it besides the end of its node.</summary>
    public string Condition => string.Join(' ', ((string?[])
    [
        way.GetType() == typeof(NFTransition) ? null : way.GetType().Name["NFT_".Length..],
        (way.info!.logicalexpre ?? "").Replace(NFTransition.IS_COMPLETE + "&", "").Replace("&" + NFTransition.IS_COMPLETE, "").Replace(NFTransition.IS_COMPLETE, ""),
    ]).Where(text => !text.IsNullOrEmpty()));

    /// <summary>
    /// Call it once per link, because each call subscribes ClickLink again.
    /// </summary>
    public void Fill()
    {
        line.Write(Condition);
        line.Plate.Clicked += ClickLink;
        Draw();
    }

    public void Paint()
    {
        var more = AddWidth;
        // The sum is taken before ??, so a null AddWidth leaves 5, while 3 gives 8.
        line.Paint(more is null ? Quiet : Open, Width + more ?? Width);
    }

    public override void ClickLink()
    {
        // Only the node at which the tree stands can be left, so other clicks do nothing.
        if (way.tree.currentAction != way.start) return;
        way.start.MyStopForce();
        way.Pass();
    }

    void Draw()
    {
        var (a, b) = (from.Cell, to.Cell);
        var (start, end) = (new Vector2(from.PosX, from.PosY), new Vector2(to.PosX, to.PosY));
        // Half the size of the first node serves at both ends, so the line meets the second one's
        // edge only if both are equally big.
        var (right, up) = (new Vector2(from.SizeX / 2, 0), new Vector2(0, from.SizeY / 2));
        // Ways that run side by side keep a distance.
        var aside = (way.tree.transitions.IndexOf(way) % 3 - 1) * 9;
        // Where the line turns up or down: 39 beyond the node's right edge, or 30 or 48 with an
        // aside of -9 or 9.
        var between = start.X + from.SizeX / 2 + GapAcross / 2 + aside;
        if (a.Row == b.Row && b.Column == a.Column + 1)
        {
            if (a.Lane == b.Lane) line.Draw([start + right, end - right]);
            else line.Draw([start + right, new(between, start.Y), new(between, end.Y), end - right]);
        }
        else if (a.Row == b.Row && a.Lane == b.Lane)
        {
            // Around the nodes between them: ahead above, back below.
            var side = b.Column > a.Column ? up : -up;
            var height = start.Y + side.Y + MathF.Sign(side.Y) * (Gap / 2 + aside);
            line.Draw([start + side, new(start.X, height), new(end.X, height), end + side]);
        }
        else
        {
            // Enters the target from above if it lies lower than the start, otherwise from below.
            var side = start.Y > end.Y ? up : -up;
            var height = end.Y + side.Y + MathF.Sign(side.Y) * (Gap / 2 + aside);
            line.Draw([start + right, new(between, start.Y), new(between, height), new(end.X, height), end + side]);
        }
    }
}
