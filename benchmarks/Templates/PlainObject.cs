/*
 * Plain classes with the fields of a scene object and its components, but no engine behind them.
 * Row builds the tree that CopyRows compares with: nine objects, each with a rectangle and one
 * visual. Add links parent and child, and its return value decides how deep the next object goes.
 */
using System.Numerics;
using Keepfall.Engine;

namespace Keepfall.Bench;

/// <summary>What a scene object holds, without being one.</summary>
public sealed class PlainObject(string name, PlainObject? parent, PlainVisual visual)
{
    public string Name = name;
    public string Tag = "";
    public int Id, Layer;
    public bool Active = true;
    public PlainObject? Parent = parent;
    /// <summary>
    /// Stays null until the first Add, so a leaf such as the icon allocates no list.
    /// </summary>
    public List<PlainObject>? Children;
    public PlainRect Rect = new();
    public PlainVisual[] Components = [visual];

    public static PlainObject Row()
    {
        var row = new PlainObject("row", null, new PlainVisual());
        // Add returns the child, so the icon lands in the frame and not in the row.
        row.Add("frame", new()).Add("icon", new());
        row.Add("title", new PlainText { Text = "攻城锤" });
        row.Add("note", new PlainText { Text = "等级 12" });
        var buy = row.Add("buy", new());
        buy.Add("label", new PlainText { Text = "480" });
        buy.Add("coin", new());
        row.Add("badge", new());
        return row;
    }

    /// <summary>
    /// The constructor sets the way up and this method the way down, so both links agree.
    /// </summary>
    PlainObject Add(string name, PlainVisual visual)
    {
        var child = new PlainObject(name, this, visual);
        (Children ??= []).Add(child);
        return child;
    }
}

public class PlainComponent
{
    public int Id;
    public bool Enabled = true, Running, Started;
    public PlainObject? Owner;
}

/// <summary>
/// Row sets none of these, yet each object still pays for allocating and initialising them.
/// </summary>
public sealed class PlainRect : PlainComponent
{
    public Vector2 AnchorMin = new(.5f), AnchorMax = new(.5f), Pivot = new(.5f), Position, SizeDelta = new(100), Size, Reference;
    public Vector3 Place, Scale = Vector3.One;
    public Quaternion Rotation = Quaternion.Identity, WorldRotation;
    public Matrix4x4 ToWorld;
}

public class PlainVisual : PlainComponent
{
    public List<Vertex>? Vertices;
    public Color Color = Color.White;
    public Area Drawn;
    public Sprite? Sprite;
    public int Order;
    public float FillAmount = 1;
}

public sealed class PlainText : PlainVisual
{
    public string Text = "", Font = "";
    public float Size = 26, LineSpacing = 1.25f;
    public Color Outline, Shadow;
    public Vector2 ShadowOffset, Measured;
    public List<float>? Places;
}
