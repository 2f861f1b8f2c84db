using System.Collections;

namespace Keepfall.Game;

/// <summary>A health bar that fades in when its unit is hit, stays a while and fades out. It gives way to a hero of its side who stands before it.</summary>
public abstract class HitBar : NFBaseSliderUI
{
    const float FadeOutTime = 1;

    /// <summary>Seconds for which it is fully shown after a hit.</summary>
    public float stayTime = 3;

    /// <summary>Seconds since the last hit; null while no fade runs.</summary>
    float? sinceHit;

    float startAlpha;

    protected NFHarmableUnit? nFHarmableUnit { get; private set; }

    /// <summary>Null while there is nothing to show.</summary>
    protected abstract CanvasGroup? Group { get; }

    bool Hidden => GetVisableFunc?.Invoke() == false;

    public override void Init(NFUnit? unit)
    {
        Unsubscribe();
        nFHarmableUnit = unit as NFHarmableUnit;
        if (nFHarmableUnit is not null) nFHarmableUnit.OnHarm += NFHarmableUnit_OnHarm;
        base.Init(unit);
    }

    public override void MyDestroy()
    {
        base.MyDestroy();
        Unsubscribe();
        Hide();
    }

    /// <param name="target">Null shows the bar without a hit.</param>
    public void NFHarmableUnit_OnHarm(NFHarmEvent? target)
    {
        if (Hidden || !Prepare(target)) return;
        startAlpha = Group!.Alpha;
        sinceHit = 0;
    }

    public void CloseAlphaTask() => sinceHit = null;

    protected override void OnWake() => Hide();

    protected override void OnDestroy() => Unsubscribe();

    /// <summary>Gets ready to show a hit; false ignores it.</summary>
    protected abstract bool Prepare(NFHarmEvent? hit);

    protected abstract void ShowValues();

    protected sealed override IEnumerator RunTask()
    {
        while (true)
        {
            yield return WaitEndOfFrame.Instance;
            if (Hidden) Hide();
            else Fade();
            if (Group?.Alpha >= .01f) ShowValues();
        }
    }

    void Fade()
    {
        if ((sinceHit += Time.Delta) is not { } time) return;
        var rise = (1 - startAlpha) * .1f + .02f;
        var shown = LiesAcrossHero() ? 0 : 1;
        Group!.Alpha = time < rise ? float.Lerp(startAlpha, shown, time / rise) : shown * Math.Clamp(1 - (time - rise - stayTime) / FadeOutTime, 0, 1);
        if (time >= rise + stayTime + FadeOutTime) CloseAlphaTask();
    }

    void Hide()
    {
        CloseAlphaTask();
        if (Group is { } group) group.Alpha = 0;
    }

    void Unsubscribe()
    {
        if (nFHarmableUnit is not null) nFHarmableUnit.OnHarm -= NFHarmableUnit_OnHarm;
    }
}
