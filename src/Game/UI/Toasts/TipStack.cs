namespace Keepfall.Game;

/// <summary>A vertical stack of pooled toasts, the newest lowest. A new one lifts those of other stacks, too.</summary>
/// <param name="gap">The distance between two tips.</param>
/// <param name="seconds">How long a tip moves and fades.</param>
sealed class TipStack<T>(Func<T> make, float gap, float seconds) where T : RisingTip
{
    const float Lowest = 120;
    const int Most = 4;

    readonly GeneralPool<T> pool = new(make, retrieve: static tip =>
    {
        if (tip.IsLive()) tip.Object.Active = false;
        return tip;
    });
    readonly List<T> tips = [];

    public int Count => tips.Count;

    /// <summary>Takes a tip from the pool. Fill it, then call <see cref="Add"/>.</summary>
    public T Take()
    {
        var tip = pool.Get();
        // Skip pooled tips that a scene change destroyed.
        while (tip.Destroyed) tip = pool.Get();
        tip.Object.Active = true;
        tip.Object.MoveLast();
        return tip;
    }

    public void Add(T tip, float x = 0)
    {
        tip.gap = gap;
        tip.targetPosY = Lowest - gap;
        tip.rectTransform.AnchoredPosition = new(x, tip.targetPosY);
        Fade(tip, 0, 1);
        tip.showTime = Time.Now;
        tips.Insert(0, tip);
        while (tips.Count > Most) Remove(tips[Most]);
        RisingTip.Showing.RemoveAll(static other => other.Destroyed);
        RisingTip.Showing.Insert(0, tip);
        var height = Lowest;
        foreach (var other in RisingTip.Showing)
        {
            Move(other, height);
            height += other.gap;
        }
    }

    /// <summary>Lets tips go that have shown for so many seconds, and long enough to be read.</summary>
    public void RemoveOlderThan(float age)
    {
        tips.RemoveAll(static tip => tip.Destroyed);
        for (var i = tips.Count - 1; i >= 0; i--)
            if (Time.Now - tips[i].showTime > Math.Max(age, tips[i].ReadingTime)) Remove(tips[i]);
    }

    void Remove(T tip)
    {
        tips.Remove(tip);
        RisingTip.Showing.Remove(tip);
        Move(tip, tip.targetPosY + gap).WhenDone(() => pool.Set(tip));
        Fade(tip, 1, 0);
    }

    Tween Move(RisingTip tip, float y)
    {
        tip.rectTransform.StopTweens();
        tip.targetPosY = y;
        return tip.rectTransform.Tween(Prop.AnchoredY, y, seconds);
    }

    void Fade(T tip, float from, float to)
    {
        if (tip.canvasGroup is not { } group) return;
        group.StopTweens();
        group.Alpha = from;
        group.Tween(Prop.GroupAlpha, to, seconds);
    }
}
