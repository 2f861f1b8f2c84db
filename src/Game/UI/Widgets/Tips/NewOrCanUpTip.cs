namespace Keepfall.Game;

/// <summary>A dot on something new or something that can be improved.</summary>
public sealed class NewOrCanUpTip : Component
{
    public enum TipColor
    {
        Red,
        Green,
    }

    public Sprite redSp = null!, greenSp = null!;
    public Image bg = null!;

    /// <summary>What glows around the dot; without one it gets the usual glow.</summary>
    public Particles? tipPs;

    Action? action;

    /// <summary>How the tip finds out whether it should show.</summary>
    public void SetUpdateFun(Action? callback) => action = callback;

    /// <summary>What the tip depends on may have changed.</summary>
    public void MyUpdate() => action?.Invoke();

    public void Show(TipColor color = TipColor.Red)
    {
        bg.Sprite = color == TipColor.Green ? greenSp : redSp;
        bg.TakeSpriteSize();
        Object.Active = true;
        tipPs = tipPs.Live() ?? Object.FindBelow<Particles>() ?? ZResTool.ShowEffect("UI_zjm_redGlow", Object);
    }

    public void Hidden() => Object.Active = false;

    protected override void OnDestroy() => action = null;
}
