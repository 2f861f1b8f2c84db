namespace Keepfall.Game;

/// <summary>Zooms the exploration map. Playing back also zooms forwards.</summary>
public sealed class VEffectNewPveScale : VEffectBase
{
    /// <summary>Map scale at the start and at the end.</summary>
    public float pos0, pos1;
    public float time;

    static NewPveMap? Map => NewPveWidget.instance?.pveMap;

    public override ValueTask Play()
    {
        if (Map is { } map) return map.SetScale(pos0, pos1, time).Over();
        Log.Error("当前没有在大地图界面!");
        return default;
    }

    public override void ResetToStart() => Map?.SetScaleFinally(pos0);

    public override void ResetToEnd() => Map?.SetScaleFinally(pos1);

    public override void GetStartValue() => pos0 = Map?.Scale ?? pos0;

    public override void GetEndValue() => pos1 = Map?.Scale ?? pos1;

    public override string GetName() => $"大地图屏幕缩放 {pos0} -> {pos1}";
}
