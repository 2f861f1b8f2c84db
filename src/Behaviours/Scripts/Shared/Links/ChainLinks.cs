using System.Runtime.InteropServices;

namespace Keepfall.Game;

/// <summary>The links of a chain that changes its length. Spare links are switched off and kept.</summary>
sealed class ChainLinks
{
    readonly List<SceneObject> links = [];

    /// <summary>Shows so many links, creating missing ones, and returns them for the caller to place.</summary>
    public ReadOnlySpan<SceneObject> Show(int count, Template template, SceneObject? parent)
    {
        count = Math.Max(0, count);
        while (links.Count < count) links.Add(template.Create(parent));
        for (var i = 0; i < links.Count; i++) links[i].Active = i < count;
        return CollectionsMarshal.AsSpan(links)[..count];
    }

    /// <summary>Lets the links that are shown fly off.</summary>
    /// <param name="shrinks">They shrink instead of fading.</param>
    public void Burst(bool shrinks)
    {
        foreach (var link in links)
        {
            if (!link.Active) continue;
            link.SetParent(NFFight.current?.Object, keepWorld: true);
            link.Add(new LianZiBoom { shrinks = shrinks });
        }
        links.RemoveAll(static link => link.Active);
    }

    public void Clear()
    {
        foreach (var link in links) link.Live()?.Destroy();
        links.Clear();
    }
}
