namespace Keepfall.Game;

public static class Tools
{
    /// <summary>The components of the direct children, or with <paramref name="deep"/> of everything below; inactive ones too.</summary>
    public static T[] GetComsInChilds<T>(SceneObject source, bool includeSelf, bool deep) where T : class
    {
        var results = new List<T>();
        SetComsInChilds(results, source, includeSelf, deep ? -1 : 1);
        return [.. results];
    }

    /// <param name="deepCount">Levels below the source; -1 for all.</param>
    public static void SetComsInChilds<T>(List<T> results, SceneObject source, bool includeSelf, int deepCount) where T : class
    {
        if (includeSelf && source.Get<T>() is { } own) results.Add(own);
        if (deepCount == 0) return;
        foreach (var child in source.Children) SetComsInChilds(results, child, true, deepCount > 0 ? deepCount - 1 : deepCount);
    }
}
