/*
 * Draws one tab. The bar passes itself to Load, which sets the selected look and the red dot; a
 * click asks that bar to switch, and does nothing before Load.
 */
namespace Keepfall.Game;

public sealed class CultivateSwitchItem : Component
{
    public CultivateType cultivateType;
    public Button switchBut = null!;
    public VStatusController statusController = null!;

    CultivateSwitchUI? _parent;

    public void Load(CultivateSwitchUI bar)
    {
        _parent = bar;
        statusController.Apply(bar.SelectCultivate(cultivateType) ? "不可选择" : "可选择");
        SetRedPoint();
    }

    public void SetRedPoint() => statusController.Apply(CultivateSwitchUI.GetCultivateRedPoint(cultivateType) ? "有红点" : "无红点");

    protected override void OnWake() => switchBut.AddListener(() => _parent?.CultivateSwitch(cultivateType));
}
