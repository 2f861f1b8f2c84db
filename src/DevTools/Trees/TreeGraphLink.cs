using System.Numerics;

namespace Keepfall.Game;

/// <summary>A transition of a running tree on the screen. A click takes it, whatever it waits for.</summary>
public sealed class TreeGraphLink(NFTransition transition, TreeGraphNode from, TreeGraphNode to, TreeWayLine line) : IBaseLink
{
    const float Width = 5;

    /// <summary>The free space between two nodes, above each other and side by side.</summary>
    const float Gap = 48, GapAcross = 78;
    static readonly Color Quiet = Color.Parse("#6a74cf"), Open = Color.Parse("#ffdf5e");

    public override IBaseNode ParentNode { get; set; } = from;

    public override IBaseNode ChildrenNode { get; set; } = to;

    /// <summary>What the transition waits for, besides the end of its node.</summary>
    public string Condition
    {
        get
        {
            var trigger = transition.GetType() == typeof(NFTransition) ? "" : transition.GetType().Name["NFT_".Length..];
            var expression = transition.info!.logicalexpre ?? "";
            foreach (var mark in (string[])[NFTransition.IS_COMPLETE + "&", "&" + NFTransition.IS_COMPLETE, NFTransition.IS_COMPLETE])
                expression = expression.Replace(mark, "");
            return $"{trigger} {expression}".Trim();
        }
    }

    public void Fill()
    {
        line.Write(Condition);
        line.Plate.Clicked += ClickLink;
        Draw();
    }

    public void Paint()
    {
        var more = AddWidth;
        line.Paint(more is null ? Quiet : Open, Width + more ?? Width);
    }

    public override void ClickLink()
    {
        if (transition.tree.currentAction != transition.start) return;
        transition.start.MyStopForce();
        transition.Pass();
    }

    void Draw()
    {
        var (a, b) = (from.Cell, to.Cell);
        var (start, end) = (new Vector2(from.PosX, from.PosY), new Vector2(to.PosX, to.PosY));
        var (right, up) = (new Vector2(from.SizeX / 2, 0), new Vector2(0, from.SizeY / 2));
        // Lines that run side by side keep a distance.
        var aside = (transition.tree.transitions.IndexOf(transition) % 3 - 1) * 9;
        var between = start.X + from.SizeX / 2 + GapAcross / 2 + aside;
        if (a.Row == b.Row && b.Column == a.Column + 1)
        {
            if (a.Lane == b.Lane) line.Draw([start + right, end - right]);
            else line.Draw([start + right, new(between, start.Y), new(between, end.Y), end - right]);
        }
        else if (a.Row == b.Row && a.Lane == b.Lane)
        {
            // Around the nodes between them: forwards above, backwards below.
            var side = b.Column > a.Column ? up : -up;
            var height = start.Y + side.Y + MathF.Sign(side.Y) * (Gap / 2 + aside);
            line.Draw([start + side, new(start.X, height), new(end.X, height), end + side]);
        }
        else
        {
            var side = start.Y > end.Y ? up : -up;
            var height = end.Y + side.Y + MathF.Sign(side.Y) * (Gap / 2 + aside);
            line.Draw([start + right, new(between, start.Y), new(between, height), new(end.X, height), end + side]);
        }
    }
}
