using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Announcements and overlays.</summary>
public sealed partial class GameWidget
{
    const int UltimateCategory = 3;

    /// <summary>Left is the player's side.</summary>
    public ComboCounter leftCombo = null!, rightCombo = null!;

    /// <summary>The cut-ins of ultimate skills, and the smaller ones of awakenings.</summary>
    public BigImgMove leftBigImg = null!, rightBigImg = null!, leftJx = null!, rightJx = null!;

    /// <summary>Copied for each gain of an awakening.</summary>
    public Image juexingTip = null!;

    public DarkMask darkMask = null!;
    public FightNotice notice = null!;

    /// <summary>Glows at the edges of the window: as a warning, and in the dead-ball fight's death mode.</summary>
    public Image imgLightCircleTip = null!, deadModelImage = null!;

    public void HiddenUI(float time) => SlideUI(500, -527, time);

    public void ShowUI() => SlideUI(0, 0, .8f);

    /// <summary>Darkens everything but a circle around a fight point. Returns an action that removes the mask.</summary>
    /// <param name="size">The circle's width in canvas units.</param>
    public Action? BeginDarkMask(Func<Vector3>? getMaskPos, float size) => getMaskPos is null ? null : darkMask.Begin(getMaskPos, size);

    public void FightPigShow(string pigName, float allTime) => notice.Announce(pigName + "<color=#3EFFB9>即将出场</color>", allTime);

    public void FightPigHidden() => notice.Hide();

    /// <param name="delay">Seconds at full strength.</param>
    /// <param name="strength">The highest alpha.</param>
    public void ShowRedCircleTip(float enterTime, float exitTime, float delay, float strength)
    {
        imgLightCircleTip.Appear(alpha: 0);
        imgLightCircleTip.Tween(Prop.Alpha, strength, enterTime);
        imgLightCircleTip.Tween(Prop.Alpha, 0, exitTime).After(enterTime + delay).WhenDone(() => imgLightCircleTip.Object.Active = false);
    }

    public void PlayJuexing(NFUnit unit)
    {
        // An ultimate's cut-in is larger and would cover it.
        if (!leftBigImg.Object.Active && !rightBigImg.Object.Active) ShowCutIn(unit == Hero ? leftJx : rightJx, unit, "觉醒");
        StartRoutine(JuexingTipsTask(unit));
    }

    /// <summary>Ends the other cut-ins: two on each other can't be read.</summary>
    void ShowCutIn(BigImgMove cutIn, NFUnit hero, string text)
    {
        foreach (var other in (ReadOnlySpan<BigImgMove>)[leftBigImg, rightBigImg, leftJx, rightJx]) other.Object.Active = false;
        cutIn.Show(hero, text);
    }

    void SlideUI(float top, float bottom, float time)
    {
        Slide(gameTopUI, top);
        Slide(downUIController.Object.Rect, bottom);

        void Slide(UiRect part, float y)
        {
            part.StopTweens();
            if (time > 0) part.Tween(Prop.AnchoredY, y, time);
            else Prop.AnchoredY.Set(part, y);
        }
    }

    void OnCombo(NFAttackEvent e)
    {
        if (!this.IsLive() || e.target is not { unit: NFRole } target || e.harmE?.tags?.HasTag("debuff") == true) return;
        (target.team == Hero?.team ? rightCombo : leftCombo).AddHit();
    }

    void OnUseBigSkill(NFUseSkillEvent e)
    {
        if (!this.IsLive() || e is not { skillInfo: { category: UltimateCategory } skill, from: { heart: { } heart } caster }) return;
        ShowCutIn(caster.team == Hero?.team ? leftBigImg : rightBigImg, caster, skill.name);
        BigImgMove.ShowBlackMask();
        if (caster.GetEffectFirst(NFResType.Record, "bigskill") is { } effect)
            EffectManager.current?.CreateEffectNoRet(effect, heart.Position.AddY(1.54f), Quaternion.Identity, heart);
    }

    /// <summary>Raises an icon from the hero for each gain of its awakening, one after the other.</summary>
    IEnumerator JuexingTipsTask(NFUnit unit)
    {
        var icons = GamePara.nfrole.GetValueOrDefault(unit.templateId ?? "").GetVal("juexing_icon", "")!;
        foreach (var icon in icons.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (unit.Live()?.heart is not { } heart) yield break;
            var tip = juexingTip.Copy(Object);
            var start = tip.Transform.Position = OnCanvas(heart.Position.AddY(1.5f));
            tip.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.juexingtip, icon);
            tip.Appear();
            Tween.InOrder(tip.Transform.Tween(Prop.Y, start.Y + .3f, .1f).With(Ease.SineOut), tip.Transform.Tween(Prop.Y, start.Y + 1.5f, 1.5f));
            tip.Tween(Prop.Alpha, 0, .5f).After(1.1f).WhenDone(tip.Object.Destroy);
            yield return new WaitSeconds(.4f);
        }
    }

    IEnumerator _DeadModelColorTask()
    {
        while (!deadModel) yield return null;
        deadModelImage.Appear(alpha: 20 / 255f);
        var pulse = deadModelImage.Tween(Prop.Alpha, 200 / 255f, .8f).With(Ease.Linear).Repeat(kind: LoopKind.Yoyo);
        while (deadModel) yield return null;
        pulse.Stop();
    }
}
