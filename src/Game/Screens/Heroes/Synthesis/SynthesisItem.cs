/*
 * Holds a stack of fragments, or nothing, and shows it with its count and name. Load is the one
 * place that sets synthesisData, so the data and the display change together.
 */
namespace Keepfall.Game;

/// <summary>A crucible of the synthesis dialog.</summary>
public sealed class SynthesisItem : Component
{
    public enum SynthesisType { 技能 = 1, 组件 }

    const int EmptyText = 1356;

    public Button addItemBut = null!, introduceBut = null!;
    public AwardTemp award = null!;
    public SceneObject filled = null!;
    public Label itemName = null!;

    public Fragments? synthesisData { get; private set; }

    public void Load(Fragments? data)
    {
        synthesisData = data;
        filled.Active = data is not null;
        if (data is null) return;
        award.Load(data.AsPrize(), showCount: true);
        itemName.Text = GamePara.GetToolName(data.Id);
    }

    /// <summary>
    /// Taking 4 from 10 leaves 6, while taking 10 or more empties the crucible. The reduced stack
    /// is a new record, so the one passed to Load is not altered.
    /// </summary>
    public void SubCount(int count) => Load(synthesisData is { } data && data.Count > count ? data with { Count = data.Count - count } : null);

    protected override void OnWake() => introduceBut.AddListener(_ShowIntroduce);

    void _ShowIntroduce()
    {
        if (synthesisData is null) ScreenServices.Ui.ShowMessage(Language.Get(EmptyText));
        else ScreenServices.Ui.ToolDialog(itemName.Text, synthesisData.Description, introduceBut.Transform.Position);
    }
}
