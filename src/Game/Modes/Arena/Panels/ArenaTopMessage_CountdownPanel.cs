/*
 * Counts down from the ready time to the fight in a text, and plays each of the last seconds as a
 * large digit with flash, effect and sound. UpdateTime works out the seconds left and calls
 * SpecialShow only when a new digit is due; shown remembers the last one and is reset with each
 * showing.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The seconds until both fighters leave for the fight. The last five fall from above.</summary>
public sealed class ArenaTopMessage_CountdownPanel : ArenaClockPanel
{
    public Label countDownText = null!;

    /// <summary>The large digit, and the flash behind it.</summary>
    public Image digit = null!, flash = null!;

    /// <summary>From 1 on.</summary>
    public Sprite[] digits = [];

    /// <summary>
    /// Keeps a digit from playing twice within its second; -1 equals no possible count, since those
    /// start at 0.
    /// </summary>
    int shown = -1;

    protected override void ArenaObjActiveByUserType_OnUpdateActive(bool active)
    {
        base.ArenaObjActiveByUserType_OnUpdateActive(active);
        shown = -1;
        digit.Object.Active = flash.Object.Active = false;
    }

    protected override void UpdateTime(ArenaData arena)
    {
        if (arena.readyTime is not { } ready) return;
        // With a ready time of 30 and 27 seconds gone, 3 are left; later it stays at 0.
        var left = Math.Max(0, GamePara.leitai_readytime - SecondsSince(ready));
        countDownText.Text = left > 0 ? $"准备阶段 · {left}秒" : "双方进入战场中";
        // The number of sprites decides when the digits begin.
        if (left > digits.Length || left == shown) return;
        shown = left;
        digit.Object.Active = flash.Object.Active = left > 0;
        if (left > 0) SpecialShow(left);
    }

    void SpecialShow(int second)
    {
        const float FallTime = .2f, FlashTime = .5f;
        // The first sprite is the 1, hence the shift; second must lie between 1 and digits.Length.
        digit.Sprite = digits[second - 1];
        digit.TakeSpriteSize();
        digit.Transform.StopTweens();
        digit.Transform.LocalScale = new(3);
        digit.Transform.Tween(Prop.Scale, Vector3.One, FallTime).With(Ease.CubicIn);
        flash.StopTweens();
        flash.Transform.StopTweens();
        flash.Color = flash.Color.WithAlpha(.6f);
        flash.Transform.LocalScale = Vector3.Zero;
        flash.Transform.Tween(Prop.Scale, new Vector3(3), FlashTime).With(Ease.CubicOut);
        flash.Tween(Prop.Alpha, 0, FlashTime).With(Ease.ExpoIn);
        ZResTool.ShowEffect("UI_lts_timeOverShow", digit.Object.Parent!);
        ZSoundTool.PlayCountDownSound(second);
    }
}
