/*
 * Holds a list that a reset drops and the next read makes from the configured element type. Later
 * reads return the same list, so additions last until the next reset.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A list with a configured element type.</summary>
public sealed class NFCL_CustomList : MadeWhenRead<IList>
{
    const int InitialCapacity = 2;

    [NFTypeName(Needed = true)] public string? elementType;

    protected override IList Make() => QelCreater.CreateList(NFTypeNameAttribute.Find(elementType), InitialCapacity);
}
