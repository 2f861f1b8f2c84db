namespace Keepfall.Game;

/// <summary>A monster on the expedition's map, with its level.</summary>
public sealed class BigMapMonsterTip : BigMapTipTemplateBase
{
    const float PulseTime = .8f, PulseScale = 1.2f;

    public Label monsterTitleText = null!;

    /// <summary>Pulses round a monster that blocks a way.</summary>
    public UiRect abstructSelectFrame = null!;

    /// <summary>Holds the monster.</summary>
    public UiRect animaTrans = null!;

    SceneObject? anima;

    public override void Show(LatticeMapData data)
    {
        base.Show(data);
        monsterTitleText.Text = $"Lv.{data.dataHt.GetVal("level", 0)}";
        ShowSelectFrame(false);
        anima ??= ZResTool.GetData<Template>(ZResTool.AtlasType.bigmap, data.pictureName + "_Anima")?.Create(animaTrans.Object);
        // Every other one looks the other way.
        animaTrans.LocalScale = new(data.id % 2 == 0 ? 1 : -1, 1, 1);
    }

    public void ShowSelectFrame(bool show)
    {
        abstructSelectFrame.StopTweens();
        abstructSelectFrame.LocalScale = new(1);
        abstructSelectFrame.Object.Active = show;
        if (show) abstructSelectFrame.Tween(Prop.Zoom, PulseScale, PulseTime).Repeat(kind: LoopKind.Yoyo);
    }
}
