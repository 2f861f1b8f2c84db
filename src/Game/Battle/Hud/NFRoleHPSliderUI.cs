using System.Collections;
using System.Globalization;

namespace Keepfall.Game;

/// <summary>A hero's health: a bar, behind it what he just lost, his level and the lives that he has left.</summary>
public sealed class NFRoleHPSliderUI : NFBaseSliderUI
{
    const int Lives = 3;

    /// <summary>The part of its way that the trail makes each frame.</summary>
    const float TrailStep = .1f;

    /// <summary>For the player's own hero, his side's others and the other side's.</summary>
    public Sprite[] hpSprites = [];

    public Sprite[] levelSprites = [];

    public CanvasGroup alphaGroup = null!;

    /// <summary>What is left.</summary>
    public UiRect hpValueTrans = null!;

    /// <summary>What was there a moment ago.</summary>
    public UiRect backFollowTrans = null!;

    public Text levelText = null!;
    public Text starText = null!;

    public override void Init(NFUnit? unit)
    {
        base.Init(unit);
        var side = NFCamera.FacesRight(unit!.Transform) ? 0 : hpSprites.Length - 1;
        hpValueTrans.Get<Image>()!.Sprite = hpSprites[side];
        levelText.Object.Parent!.Get<Image>()!.Sprite = levelSprites[side];
        levelText.Text = Number(Math.Max(1, ((NFRole)unit).unitLevel));
        starText.Text = Number(Lives - ((NFRole)unit).hpStar);
    }

    /// <param name="data">A key and its value: "hpStart" with the lives lost, "levelText" with what to show as the level.</param>
    public override void SetData(object data)
    {
        switch (data)
        {
            case object[] and ["hpStart", int lost]:
                starText.Text = Number(Lives - lost);
                break;
            case object[] and ["levelText", var level]:
                levelText.Text = level.ToString() is { } text and not "0" ? text : "1";
                break;
        }
    }

    protected override IEnumerator RunTask()
    {
        alphaGroup.Alpha = 0;
        yield return null;
        var trail = GetMaxValueFunc!();
        while (true)
        {
            yield return WaitEndOfFrame.Instance;
            alphaGroup.Alpha = Visable ? 1 : 0;
            var (max, current) = replaceState ? (GetReplaceMaxValueFunc!(), GetReplaceCurrentValueFunc!()) : (GetMaxValueFunc(), GetCurrentValueFunc!());
            trail += (current - trail) * TrailStep;
            Show(hpValueTrans, current / max);
            Show(backFollowTrans, trail / max);
        }
    }

    static void Show(UiRect part, float share) => part.AnchorMax = new(Math.Clamp(share, 0, 1), 1);

    static string Number(int number) => number.ToString(CultureInfo.InvariantCulture);
}
