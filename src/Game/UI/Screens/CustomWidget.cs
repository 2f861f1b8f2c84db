namespace Keepfall.Game;

/// <summary>A full screen without code of its own, found by the key that its template gives it. A new one takes the place of the old one.</summary>
public sealed class CustomWidget : ZWidget<CustomWidget>
{
    static readonly Dictionary<string, CustomWidget> InstanceDic = [];

    public string CustomKey = "";

    public static CustomWidget? GetCustomWidget(string key) => InstanceDic.GetValueOrDefault(key).Live();

    protected override void OnWake()
    {
        base.OnWake();
        GetCustomWidget(CustomKey)?.Object.Destroy();
        InstanceDic[CustomKey] = this;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (InstanceDic.GetValueOrDefault(CustomKey) == this) InstanceDic.Remove(CustomKey);
    }
}
