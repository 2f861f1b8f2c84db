namespace Keepfall.Game;

/// <summary>A dialog that fades in whenever it is switched on, and out before it goes.</summary>
public abstract class DialogBase<T> : Component where T : DialogBase<T>
{
    /// <summary>The open dialogs of this class, in the order they were opened.</summary>
    public static readonly List<T> CurrentStack = [];

    /// <summary>What fades; without one the dialog comes and goes at once.</summary>
    public CanvasGroup? group;

    /// <summary>The one opened last, or null.</summary>
    public static T? current => CurrentStack.Count > 0 ? CurrentStack[^1] : null;

    public virtual void Close()
    {
        if (!CurrentStack.Remove((T)this)) return;
        ZSoundTool.PlaySound("Panel_Close", ZSoundTool.SoundType.ui);
        if (group is null)
        {
            Object.Destroy();
            return;
        }
        group.BlocksRaycasts = false;
        group.StopTweens();
        group.Tween(Prop.GroupAlpha, 0, .2f).WhenDone(Object.Destroy);
    }

    protected override void OnEnable()
    {
        CurrentStack.Add((T)this);
        ZSoundTool.PlaySound("Panel_Open", ZSoundTool.SoundType.ui);
        if (group is null) return;
        group.Alpha = 0;
        group.Tween(Prop.GroupAlpha, 1, .3f);
    }

    protected override void OnDisable() => CurrentStack.Remove((T)this);
}
