namespace Keepfall.Game;

/// <summary>A full screen of which at most one lives: <c>ShopWidget.instance?.Refresh()</c>.</summary>
public abstract class ZWidget<T> : ZWidgetBase where T : ZWidget<T>
{
    static T? _instance;

    public static T? instance => _instance.Live();

    protected override void OnWake() => _instance = (T)this;

    protected override void OnDestroy()
    {
        if (_instance == this) _instance = null;
    }
}
