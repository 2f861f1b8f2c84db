using System.Collections;

namespace Keepfall.Game;

/// <summary>A hero's health in segments that lie over each other, with a trail of recent damage, the sealed part, the level and the stars left.</summary>
public abstract class RoleHpBar : NFBaseSliderUI
{
    /// <summary>The share of its distance that the trail closes each frame.</summary>
    const float TrailStep = .1f;

    /// <summary>Each for the player's hero, for allies and for opponents. The star sets are for one and two lost stars.</summary>
    public Sprite[] hpSprites = [], hpSprites_star1 = [], hpSprites_star2 = [], replaceHPSprites = [], levelSprites = [];

    public CanvasGroup alphaGroup = null!;

    /// <summary>The parents of the segments and of the replacement bar; only one of them is active.</summary>
    public UiRect backTrans = null!, replaceTrans = null!;

    /// <summary>Copied for each segment.</summary>
    public UiRect backFollowTrans = null!, hpValueTrans = null!, sealHPTrans = null!;

    public UiRect replaceValueTrans = null!;
    public Image level = null!;
    public Label levelText = null!, starText = null!;

    /// <summary>A pulsing highlight.</summary>
    public SceneObject breath = null!;

    readonly List<(UiRect Trail, UiRect Health, UiRect Seal)> segments = [];
    NFRole role = null!;

    /// <summary>Stars lost.</summary>
    protected int roleStar { get; private set; }

    protected abstract int hpCount { get; }

    /// <summary>The segments that remain after the lost stars.</summary>
    protected virtual int SegmentsLeft => hpCount;

    public override void Init(NFUnit? unit)
    {
        role = (NFRole)unit!;
        roleStar = role.hpStar;
        base.Init(unit);
        replaceValueTrans.Get<Image>()!.Sprite = replaceHPSprites[SideOf(role)];
        level.Sprite = levelSprites[SideOf(role)];
        levelText.Text = $"{Math.Max(1, role.unitLevel)}";
        ShowStars();
        ResetReplaceFunc();
    }

    /// <param name="data">A key and its value: "hpStart" with the stars lost, "levelText" with what to show as the level.</param>
    public override void SetData(object data)
    {
        switch (data)
        {
            case object[] and ["hpStart", int lost]:
                roleStar = lost;
                ShowStars();
                break;
            case object[] and ["levelText", var value]:
                levelText.Text = value.ToString() is { } text and not "0" ? text : "1";
                break;
        }
    }

    public override void ResetReplaceFunc()
    {
        base.ResetReplaceFunc();
        replaceTrans.Object.Active = replaceState;
        backTrans.Object.Active = !replaceState;
    }

    public void OpenBreath() => breath.Active = true;

    public void CloseBreath() => breath.Active = false;

    /// <summary>The number of lost stars whose sprites a segment has.</summary>
    protected abstract int StarsLostAt(int segment);

    protected override void OnWake()
    {
        alphaGroup.Alpha = 0;
        for (var i = 0; i < hpCount; i++) segments.Add((Clone(backFollowTrans), Clone(hpValueTrans), Clone(sealHPTrans)));

        UiRect Clone(UiRect template) => template.Object.Copy(backTrans.Object).Rect;
    }

    protected override IEnumerator RunTask()
    {
        var trail = GetMaxValueFunc!();
        while (true)
        {
            yield return WaitEndOfFrame.Instance;
            alphaGroup.Alpha = Visable ? 1 : 0;
            if (!Visable) continue;
            if (replaceState)
            {
                replaceValueTrans.AnchorMax = new(Share(GetReplaceCurrentValueFunc!(), GetReplaceMaxValueFunc!()), 1);
                continue;
            }
            var (max, current) = (GetMaxValueFunc(), GetCurrentValueFunc!());
            trail += (current - trail) * TrailStep;
            ShowSegments(Share(current, max), Share(trail, max), Share(role.SealedHp, max));
        }
    }

    void ShowSegments(float health, float trail, float seal)
    {
        for (var i = 0; i < hpCount; i++)
        {
            var segment = segments[i];
            Fill(segment.Trail, trail * hpCount - i);
            Fill(segment.Health, i < SegmentsLeft ? health * hpCount - i : 0);
            // The seal eats from the top segment down.
            var sealedShare = Math.Clamp(seal * hpCount - (hpCount - 1 - i), 0, 1);
            segment.Seal.Object.Active = sealedShare > 0 && segment.Health.Object.Active;
            segment.Seal.AnchorMin = new(1 - sealedShare, 0);
        }

        static void Fill(UiRect part, float share)
        {
            part.Object.Active = share > 0;
            part.AnchorMax = new(Math.Clamp(share, 0, 1), 1);
        }
    }

    void ShowStars()
    {
        starText.Text = $"{NFRole.Stars - roleStar}";
        for (var i = 0; i < hpCount; i++)
            segments[i].Health.Get<Image>()!.Sprite = (StarsLostAt(i) switch { 1 => hpSprites_star1, 2 => hpSprites_star2, _ => hpSprites })[SideOf(role)];
    }
}
