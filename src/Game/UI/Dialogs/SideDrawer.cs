namespace Keepfall.Game;

/// <summary>A dialog that slides in over the left of the screen, and out again.</summary>
public abstract class SideDrawer<T> : QelSingleton<T> where T : SideDrawer<T>
{
    const float ShowSeconds = .3f, HideSeconds = .2f;

    public UiRect drawer = null!;

    bool closing;

    public virtual void Close()
    {
        if (closing) return;
        closing = true;
        // While it slides out, a new one can open.
        Object.GetOrAdd<CanvasGroup>().BlocksRaycasts = false;
        Retire();
        ZSoundTool.PlaySound("Panel_Close");
        drawer.Tween(Prop.AnchoredX, -Width, HideSeconds).WhenDone(Object.Destroy);
    }

    protected override void OnStart()
    {
        ZSoundTool.PlaySound("Panel_Open");
        drawer.SlideFrom(new(-Width, 0), ShowSeconds);
    }

    /// <summary>With the handle at its edge.</summary>
    float Width => drawer.Size.X + 60;
}
