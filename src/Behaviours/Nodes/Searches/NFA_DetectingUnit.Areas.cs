using System.Numerics;

namespace Keepfall.Game;

/// <summary>The area queries, which scripts use too. Each gives a new list that has every unit once.</summary>
public sealed partial class NFA_DetectingUnit
{
    const int MostShapes = 512, MostContactsPerShape = 20;

    static readonly Shape[] shapes = Scratch.Of<Shape>(MostShapes);
    static readonly Hit[] hits = Scratch.Of<Hit>(MostShapes);

    /// <summary>The units with a shape that overlaps a circle and has its centre within an angle of a direction.</summary>
    /// <param name="circle">The radius.</param>
    /// <param name="angle">Degrees to either side; 180 is the whole circle.</param>
    public static List<NFUnit> Check扇形(Vector2 startPos, float circle, float angle, Vector2 forward, uint layerMask)
    {
        List<NFUnit> found = [];
        foreach (var shape in shapes.AsSpan(0, Contacts.InCircle(startPos, circle, layerMask, shapes)))
            if (VectorTool.UnsignedAngle((shape.Bounds.Center - startPos).WithZ(), forward.WithZ()) <= angle) AddOwner(found, shape);
        return found;
    }

    /// <summary>The units that a box of 1 x <paramref name="width"/> touches on its way toward a point, nearest first.</summary>
    /// <param name="dis">How far it moves; the end only gives the direction.</param>
    /// <param name="angle">Turns the box counter-clockwise, in degrees.</param>
    public static List<NFUnit> Check矩形(Vector2 startPos, Vector2 endPos, float width, float dis, float angle, uint layerMask)
    {
        List<NFUnit> found = [];
        var count = Contacts.CastBox(startPos, new(1, width), angle, endPos - startPos, dis, layerMask, hits);
        foreach (var hit in hits.AsSpan(0, count)) AddOwner(found, hit.Shape);
        return found;
    }

    /// <summary>The units that overlap a unit's own shapes. Its collider forgets its current contacts.</summary>
    public static List<NFUnit> CheckCollider(NFUnit targetUnit)
    {
        var collider = ColliderOf(targetUnit);
        collider.currnetColliders.Clear();
        List<NFUnit> found = [];
        foreach (var own in collider.colls)
            foreach (var shape in shapes.AsSpan(0, Contacts.Of(own, collider.filter, shapes.AsSpan(0, MostContactsPerShape)))) AddOwner(found, shape);
        return found;
    }

    static NFCollider ColliderOf(NFUnit target) =>
        (target as NFColliderUnit)?.nfCollider ?? target.Object.FindBelow<NFCollider>()
        ?? throw new QelException($"{target.templateId} has no collider to search with");

    static void AddOwner(List<NFUnit> found, Shape shape)
    {
        if (NFCollider.CollToNFColl.GetValueOrDefault(shape) is { Active: true, unit: { } owner } && !found.Contains(owner)) found.Add(owner);
    }
}
