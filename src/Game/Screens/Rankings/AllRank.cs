using System.Collections;

namespace Keepfall.Game;

/// <summary>A whole ranking in one list.</summary>
public sealed class AllRank : Component
{
    public LoopScrollViewV scrollRect = null!;

    public void Load(List<Hashtable> datas)
    {
        Object.Active = true;
        scrollRect.Load(datas);
    }
}
