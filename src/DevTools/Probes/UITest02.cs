namespace Keepfall.Game;

/// <summary>Tries a carousel, and the replacing of a running tween.</summary>
public sealed class UITest02 : Component
{
    Tween anima;

    public Button Btn = null!;
    public ZTurnAroudTool round = null!;

    public void Load() => round.Load();

    public void OnClick()
    {
        anima.Stop();
        anima = Tween.InOrder();
    }

    protected override void OnStart()
    {
        Btn.Clicked += OnClick;
        Load();
    }
}
