using System.Numerics;

namespace Keepfall.Game;

/// <summary>A carousel: a swipe to the side moves every item along an ellipse to the place of its neighbour.</summary>
public sealed class TurnRound : Component, IPointerDown, IDrag, IPointerUp
{
    const float Swipe = 10;
    const float TurnTime = .4f;

    readonly List<Vector2> path = [];
    Vector2 startPos;
    Vector2 endPos;
    Tween turn;

    public List<UiRect> items = [];

    /// <summary>The ellipse's horizontal radius.</summary>
    public float radisX = 120;
    public float radisY = 40;

    /// <summary>Number of steps from the ellipse's bottom to its top.</summary>
    public int centCount = 10;

    /// <summary>Templates may set these, but nothing reads them.</summary>
    public UiRect? parent;
    public float minScale = .4f;

    /// <summary>The ellipse's points from left to right; for equal x, the upper one first.</summary>
    public IReadOnlyList<Vector2> Path => path;

    /// <summary>Whether a new turn may start.</summary>
    public bool isComplete => !turn.Active;

    protected override void OnStart() => Infi();

    /// <summary>Computes the ellipse's points.</summary>
    public void Infi()
    {
        path.Clear();
        for (var i = 0; i <= centCount; i++)
        {
            var y = radisY * 2 / centCount * i - radisY;
            var x = radisX * MathF.Sqrt(MathF.Max(0, 1 - y * y / (radisY * radisY)));
            path.Add(new(x, y));
            if (i > 0 && i < centCount) path.Add(new(-x, y));
        }
        path.Sort(static (a, b) => a.X != b.X ? a.X.CompareTo(b.X) : b.Y.CompareTo(a.Y));
    }

    /// <summary>Takes the items; the last one stands in front.</summary>
    public void Load(List<UiRect> items)
    {
        this.items = items;
        items[^1].AnchoredPosition = new(0, -radisY);
    }

    public void OnPointerDown(PointerEvent e) => startPos = e.Position;

    public void OnDrag(PointerEvent e) => endPos = e.Position;

    public void OnPointerUp(PointerEvent e)
    {
        endPos = e.Position;
        if (items.Count < 2) return;
        var way = endPos.X - startPos.X;
        if (MathF.Abs(way) >= Swipe) ReSetChildren(way > 0 ? -1 : 1);
    }

    /// <summary>Moves every item to the place of the next one, or with -1 of the one before.</summary>
    public void ReSetChildren(int turnType)
    {
        if (!isComplete) return;
        var places = items.ConvertAll(item => item.AnchoredPosition);
        turn = Tween.Together([.. items.Select((item, i) => GetPath(item, places[i], places[(i + turnType + items.Count) % items.Count]))]);
    }

    Tween GetPath(UiRect item, Vector2 from, Vector2 to)
    {
        item.LocalScale = Vector3.One;
        List<Vector2> way = [.. path.Where(p => from.Y > to.Y ? p.Y >= to.Y && p.Y <= from.Y : p.Y > from.Y && p.Y < to.Y), to];
        return Tween.InOrder([.. way.Select(point => item.Tween(Prop.Anchored, point, TurnTime / (way.Count + 1)))]);
    }
}
