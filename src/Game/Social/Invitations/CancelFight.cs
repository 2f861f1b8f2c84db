/*
 * Shows the player's own data and a running count of seconds while his offer to fight stands. Show
 * fills the view and starts the count; Withdraw asks for the cancellation and closes only when its
 * callback runs; Close stops the count.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Waits until a member of the guild takes up the player's offer to fight, and counts the seconds.</summary>
public sealed class CancelFight : DialogBase<CancelFight>
{
    const string TimeText = "等待时间：{0}秒";

    public PersonView person = null!;
    public Label timeLabel = null!;
    public Button cancelBtn = null!, maskBtn = null!;

    Routine? _timeTask;

    /// <summary>Does nothing while it is open.</summary>
    public static void OpenCancelFight() => Next()?.Show();

    public override void Close(float timeOut, bool anim = true, bool sound = true)
    {
        _timeTask?.Stop();
        base.Close(timeOut, anim, sound);
    }

    protected override void OnWake()
    {
        cancelBtn.Clicked += Withdraw;
        maskBtn.Clicked += Withdraw;
    }

    void Show()
    {
        Load();
        person.Load(ZUserData.instance!.GetUser());
        cancelBtn.Object.Active = timeLabel.Object.Active = true;
        _timeTask = StartRoutine(Count());
    }

    void Withdraw() => ZUserData.instance?.CancelUnlockFight(() =>
    {
        // The answer can come after the dialog is gone, and then its controls must not be touched.
        if (Destroyed) return;
        cancelBtn.Object.Active = timeLabel.Object.Active = false;
        Close();
    });

    IEnumerator Count()
    {
        var second = new WaitSeconds(1);
        // The loop has no end of its own, so Close has to stop it. The label shows 0 at once and 1
        // a second later.
        for (var seconds = 0; ; seconds++)
        {
            timeLabel.Text = TimeText.QelFormat(seconds);
            yield return second;
        }
    }
}
