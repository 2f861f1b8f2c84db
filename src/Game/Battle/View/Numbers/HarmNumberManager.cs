/*
 * Keeps copies of a template number in a pool and puts one on screen for each call of ShowNums.
 * That call takes a number from the pool, places it, lists it as shown and starts it. When the
 * number raises OnMyDestroy, Pool_MyDestroy hands it back to the pool, and Retrieve takes it off
 * the list and hides it until its next use.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Keepfall.Game;

/// <summary>Shows pooled floating numbers and words over units.</summary>
public sealed class HarmNumberManager : QelSingleton<HarmNumberManager>, IShowsSprites
{
    const string Kind = "HarmNum";
    const float IdleTime = 10;

    /// <summary>
    /// Shown hands out a span over this list's own storage, so numbers must not be added or removed
    /// while a caller still reads that span.
    /// </summary>
    readonly List<HarmNum> shown = [];
    QelPool<HarmNum> pool = null!;

    public HarmNum template = null!;

    IEnumerable<Sprite> IShowsSprites.AllSprites => Pictures.SpritesBelow(template.Object);

    /// <summary>Those on the screen, oldest first.</summary>
    public ReadOnlySpan<HarmNum> Shown => CollectionsMarshal.AsSpan(shown);

    /// <param name="parent">Normally the fight's canvas.</param>
    /// <param name="pos">A world position on that canvas.</param>
    /// <param name="offset">Side spread in world units of the canvas; 0 for none.</param>
    public HarmNum ShowNums(string harm, Transform parent, Vector3 pos, NumColor color, EnergyType entype = EnergyType.None,
        float scale = 1, float offset = 0, HarmHitType hitType = HarmHitType.Small, int fontAddSize = 0)
    {
        var number = pool.Get(Kind)!;
        // The parent comes first because the position set next is a world position, which a later
        // change of parent could disturb.
        number.Object.SetParent(parent.Object);
        number.Transform.Position = pos;
        number.Transform.LocalRotation = Quaternion.Identity;
        shown.Add(number);
        number.SetHarmNum(scale, fontAddSize, offset);
        number.MyStart(harm, color, entype, hitType);
        return number;
    }

    public void Pool_MyDestroy(HarmNum harmNum) => pool.MyDestory(harmNum, Kind);

    protected override void OnWake()
    {
        base.OnWake();
        pool = new(Create, static (_, number) => number.Object.Active = true, Retrieve, IdleTime, this);
    }

    HarmNum Create(string name)
    {
        var made = template.Object.Copy(Object).Get<HarmNum>()!;
        made.Object.Name = name;
        // Subscribed once per copy, not per showing, so a reused number isn't handed back twice.
        made.OnMyDestroy += Pool_MyDestroy;
        return made;
    }

    void Retrieve(string name, HarmNum number)
    {
        shown.Remove(number);
        number.Object.Active = false;
        // Moves the number out of the caller's parent; without a current FightUIPool it waits
        // under this manager.
        number.Object.SetParent(FightUIPool.current?.Object ?? Object);
    }
}
