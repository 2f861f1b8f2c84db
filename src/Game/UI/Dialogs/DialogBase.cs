namespace Keepfall.Game;

/// <summary>
/// Base of pooled dialogs: a closed one is kept for a while and reused. Open it with <c>static void Open(int tab) => Next()?.Show(tab)</c>, where
/// Show first calls <see cref="Load"/>.
/// </summary>
public abstract class DialogBase<T> : Component, IPooledDialog where T : DialogBase<T>
{
    const float KeepTime = 5;

    static readonly List<T> CurrentStack = [];

    /// <summary>For the fade; without one the dialog opens and closes instantly.</summary>
    public CanvasGroup? group;

    /// <summary>The dialog of this class that was opened last and is still open.</summary>
    public static T? current => CurrentStack.FindLast(static dialog => dialog.IsLive());

    /// <summary>Takes a dialog to fill and show; null while one is open.</summary>
    protected static T? Next() => current is null ? ZUITool.OpenDialog<T>() : null;

    public virtual void Load(bool anim = true, bool sound = true)
    {
        CurrentStack.RemoveAll(static dialog => dialog.Destroyed);
        if (!CurrentStack.Contains((T)this)) CurrentStack.Add((T)this);
        if (sound) ZSoundTool.PlaySound("Panel_Open");
        Object.Active = true;
        group ??= Get<CanvasGroup>();
        if (group is null) return;
        group.BlocksRaycasts = true;
        if (anim)
        {
            group.FadeIn();
            return;
        }
        group.StopTweens();
        group.Alpha = 1;
    }

    public void Close() => Close(KeepTime);

    /// <summary>Closes the dialog and pools it for <paramref name="timeOut"/> seconds: 0 destroys it, -1 keeps it indefinitely.</summary>
    public virtual void Close(float timeOut, bool anim = true, bool sound = true)
    {
        if (!CurrentStack.Remove((T)this)) return;
        if (sound) ZSoundTool.PlaySound("Panel_Close");
        if (!anim || group is null)
        {
            ZUITool.DisposeDialog((T)this, timeOut);
            return;
        }
        group.BlocksRaycasts = false;
        group.FadeOut().WhenDone(() => ZUITool.DisposeDialog((T)this, timeOut));
    }
}
