namespace Keepfall.Engine;

/// <summary>Finds the pieces of a rig by name without the closure of Array.Find: scripts look them up every frame.</summary>
static class RigNameSearch
{
    /// <summary>-1 when there is none.</summary>
    public static int IndexOf<T>(T[] items, string name, Func<T, string> nameOf)
    {
        for (var i = 0; i < items.Length; i++)
            if (nameOf(items[i]) == name) return i;
        return -1;
    }

    public static T? Find<T>(T[] items, string name, Func<T, string> nameOf) where T : class =>
        IndexOf(items, name, nameOf) is >= 0 and var index ? items[index] : null;
}
