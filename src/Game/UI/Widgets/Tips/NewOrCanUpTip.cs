namespace Keepfall.Game;

/// <summary>A dot on something new or something that can be improved.</summary>
public sealed class NewOrCanUpTip : Component
{
    public enum TipColor
    {
        Red,
        Green,
    }

    /// <summary>Logs when the dot comes and goes.</summary>
    public bool debug;

    public Sprite redSp = null!, greenSp = null!;
    public Image bg = null!;

    /// <summary>The glow around the dot; a default one is created if there is none.</summary>
    public Particles? tipPs;

    Action? action;

    /// <summary>Sets the callback that decides whether the dot shows.</summary>
    public void SetUpdateFun(Action? callback) => action = callback;

    /// <summary>Runs that callback; call it when the underlying data changes.</summary>
    public void MyUpdate() => action?.Invoke();

    public void Show(TipColor color = TipColor.Red)
    {
        if (debug) Log.Info($"Show color:{color}");
        bg.Sprite = color == TipColor.Green ? greenSp : redSp;
        bg.TakeSpriteSize();
        Object.Active = true;
        tipPs = tipPs.Live() ?? Object.FindBelow<Particles>() ?? ZResTool.ShowEffect("UI_zjm_redGlow", Object);
    }

    public void Hidden()
    {
        if (debug) Log.Info("Hidden");
        Object.Active = false;
    }

    protected override void OnDestroy() => action = null;
}
