/*
 * Takes a unit from UnitMaker, places it under the parent of a given transform, starts it on the
 * creator's team and reports it to the tree. The transform supplies only that parent and, on
 * request, a shape to copy; it is neither moved nor removed here. The id and client keys must be
 * filled before the node runs.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Creates a servant or an area at the origin of a transform's parent. It isn't synchronised: its keys must agree on both clients.</summary>
public sealed class NFA_CreateUnitReplaceTrans : NFInstantAction
{
    [NFParam] public NFUnitType unitType;
    [NFParam(NFIDType.Unit, Needed = true)] public string unitTemplateID = "";
    [NFReads<int>(Needed = true)] public string unitID = "";
    [NFReads<byte>(Needed = true)] public string clientID = "";
    [NFReads<Transform>(Needed = true)] public string targetTrans = "";

    /// <summary>The new unit's shape takes the offset and size of the transform's.</summary>
    [NFParam] public bool useTransCollider;

    [NFWrites<NFUnitInfo>] public string? createUnit;

    protected override void Run(object? arg)
    {
        if (unitType is not (NFUnitType.Servants or NFUnitType.Rangeitems)) return;
        var (newId, client) = (Read<int>(unitID), Read<byte>(clientID));
        var replaced = Read<Transform>(targetTrans)!;
        var param = CreateUnitParam.TreeCreate(newId, unit, tree, id);
        var row = UnitMaker.RowOf(unitType, unitTemplateID);
        // With zero offset and angles the unit sits at the parent's origin, wherever the transform
        // itself lies below that parent.
        var place = new UnitMaker.Placement(replaced.Parent, LocalPosition: Vector3.Zero, LocalAngles: Vector3.Zero);
        if (UnitMaker.Take(unitType, unitTemplateID, param.skinSuffix, place) is not { } made) return;

        if (useTransCollider && replaced.Get<Shape>() is { } model) CopyShape(model, made);
        UnitMaker.Start(made, row, client, newId, unit.team, unit.GetInfo(), param);
        UnitMaker.Report(tree, made, createUnit);
    }

    static void CopyShape(Shape model, NFUnit made)
    {
        // Needs a shape on the unit's own object, not a child's, of exactly the model's type;
        // otherwise nothing is copied.
        if (made.Get<NFCollider>()?.colls.Find(shape => shape.Object == made.Object && shape.GetType() == model.GetType()) is not { } own) return;
        own.Offset = model.Offset;
        // The types are equal here, so the cast can't fail; other shapes take only the offset.
        if (own is BoxShape box) box.Size = ((BoxShape)model).Size;
    }
}
