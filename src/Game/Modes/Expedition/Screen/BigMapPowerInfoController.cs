using System.Collections;

namespace Keepfall.Game;

/// <summary>The player's power on the map, with the badge of what strengthens or weakens it for a while.</summary>
public sealed class BigMapPowerInfoController : Component
{
    const float PopTime = .3f;

    public Image buffImage = null!;
    public Label number = null!, buffText = null!, buffUpperLimitText = null!, countTimeText = null!, buffTitle = null!;

    /// <summary>Tells what the badge does and how long it lasts.</summary>
    public UiRect buffHitRect = null!;
    public Sprite upBuffBg = null!, downBuffBg = null!;

    Routine? countTimeTask;

    static ZUserData Player => ZUserData.instance!;

    public void Load()
    {
        buffHitRect.Object.Active = false;
        SetNumberShow();
    }

    public void SetNumberShow()
    {
        number.Text = Player.GetTargetSystemPowerInfo2().all.ToString();
        var buff = Player.bigMap_powerBuff;
        var isRunning = buff != 0 && Player.GetBigMapBuffCountTime() > 0;
        buffImage.Object.Active = isRunning;
        StopRoutine(countTimeTask);
        if (!isRunning)
        {
            ShowBuffHit(false);
            return;
        }
        var isGain = buff > 0;
        buffText.Text = $"{buff:+0;-0}%";
        buffImage.Sprite = isGain ? upBuffBg : downBuffBg;
        buffTitle.Text = isGain ? "增益" : "减益";
        buffUpperLimitText.Text = $"上限：{GamePara.bigMap_powerBuffRang[isGain ? 1 : 0]}%";
        countTimeTask = StartRoutine(CountDown());
    }

    /// <summary>Strengthens the player for a while, or weakens him.</summary>
    /// <param name="add">In percent.</param>
    public void AddPower(int add)
    {
        Player.UpdateBigMapPowerBuff(add);
        SetNumberShow();
    }

    public void ShowBuffHit(bool isShow)
    {
        if (isShow == buffHitRect.Object.Active) return;
        buffHitRect.StopTweens();
        if (isShow)
        {
            buffHitRect.Object.Active = true;
            buffHitRect.LocalScale = default;
        }
        buffHitRect.Tween(Prop.Zoom, isShow ? 1 : 0, PopTime).WhenDone(() => buffHitRect.Object.Active = isShow);
    }

    /// <summary>Tells of the badge, or else what the power is for.</summary>
    public void ClickShowTime()
    {
        if (buffImage.Object.Active) ShowBuffHit(!buffHitRect.Object.Active);
        else ZUITool.instance?.ToolDialog(LanguageValueType.大地图战力解释, Object.Rect.GetCenterPos());
    }

    IEnumerator CountDown()
    {
        for (var left = Player.GetBigMapBuffCountTime(); left > 0; left = Player.GetBigMapBuffCountTime())
        {
            countTimeText.Text = $"剩余时间:{left / 60:00}:{left % 60:00}";
            yield return new WaitSeconds(1);
        }
        SetNumberShow();
    }
}
