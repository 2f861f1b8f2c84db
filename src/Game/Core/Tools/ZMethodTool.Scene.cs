using System.Numerics;

namespace Keepfall.Game;

public static partial class ZMethodTool
{
    /// <summary>The first component of a class on the object or up to so many levels below it, inactive ones too; -1 for any depth.</summary>
    public static T? GetComToEndChild<T>(this SceneObject source, int deep = -1) where T : class
    {
        if (source.Get<T>() is { } found) return found;
        if (deep == 0) return null;
        foreach (var child in source.Children)
            if (child.GetComToEndChild<T>(deep - 1) is { } below) return below;
        return null;
    }

    /// <summary>The first matching component of each object in the subtree, depth first.</summary>
    public static T[] GetComsToEndChild<T>(this SceneObject source, int deep = -1) where T : class
    {
        List<T> found = [];
        source.ReadComToEndChild(found, deep);
        return [.. found];
    }

    public static void ReadComToEndChild<T>(this SceneObject source, List<T> results, int deep = -1) where T : class
    {
        if (source.Get<T>() is { } found) results.Add(found);
        if (deep == 0) return;
        foreach (var child in source.Children) child.ReadComToEndChild(results, deep - 1);
    }

    /// <summary>The object of that name in the tree, depth first.</summary>
    public static SceneObject? GetTransformEndChild(this SceneObject? source, string findName)
    {
        if (source is null || source.Name == findName) return source;
        foreach (var child in source.Children)
            if (child.GetTransformEndChild(findName) is { } found) return found;
        return null;
    }

    /// <summary>Begins or continues a search for several classes at once; the result is a list or an array.</summary>
    public static SearchMore SearchComponent<T>(this SceneObject root) where T : Component => new SearchMore(root).SearchComponent<T>();

    public static SearchMore SearchComponent<T>(this SearchMore search) where T : Component
    {
        search.AddSearchType(typeof(T));
        return search;
    }

    /// <summary>Converts a screen point to a local position for the rectangle, in its parent's space.</summary>
    public static Vector2 Screen2UILocalPosition(this UiRect rect, Vector2 screenPos) =>
        OnParent(rect, rect.Object.FindAbove<Canvas>()?.Camera, screenPos, out var local) ? local : default;

    /// <summary>Converts a screen point to a world position on the parent's plane, through the fight camera.</summary>
    public static Vector2 Screen2UIWorldPosition(this UiRect rect, Vector2 screenPos) =>
        OnParent(rect, NFCamera.current?.cam, screenPos, out var local) ? rect.Parent!.PointToWorld(local.WithZ()).XY() : default;

    public static Vector2 World2UILocalPosition(this UiRect rect, Vector3 worldPos) =>
        rect.Screen2UILocalPosition(Camera.Main!.WorldToScreen(worldPos));

    /// <summary>Fades the group; <paramref name="complete"/> is called at the end even if the group is gone by then.</summary>
    public static void GroupDoFade(this CanvasGroup group, float result, float time, Action? complete = null) =>
        Tween.Value(() => group.Alpha, alpha => group.Alpha = alpha, result, time).WhenDone(() => complete?.Invoke());

    static bool OnParent(UiRect rect, Camera? camera, Vector2 screenPos, out Vector2 local)
    {
        local = default;
        if (camera?.ScreenToLocal(rect.Parent!, screenPos, out local) == true) return true;
        Log.Error("未输出UI坐标");
        return false;
    }
}
