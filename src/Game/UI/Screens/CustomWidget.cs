namespace Keepfall.Game;

/// <summary>A full screen without its own class, looked up by <see cref="CustomKey"/>. A new one with the same key replaces the old.</summary>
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
