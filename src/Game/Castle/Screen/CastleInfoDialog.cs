/*
 * Fills a dialog once from the editor's current grid, level and pedestal, then destroys itself
 * when the mask is clicked. Open needs an editor that already has a grid.
 */
namespace Keepfall.Game;

/// <summary>The castle that is open in the editor, with the values of its level.</summary>
public sealed class CastleInfoDialog : Component
{
    public CastlePicture castlePos = null!;
    public Label lvLabel = null!;
    public CastleStatRow baseHpNum = null!, arrowDamage = null!, baseCostNum = null!;
    public Button maskBtn = null!;

    public void Open(PartWidget editor)
    {
        ZSoundTool.PlaySound("Panel_Open");
        var level = editor.castleLv;
        lvLabel.Text = level > 0 ? $"{level}级战塔" : "战塔";
        // Takes the layout from the grid being edited, not from the saved record.
        castlePos.Show(editor.Grid!.Layout, level, editor.PedestalSkin);
        // Null leaves out the arrow and next value.
        baseHpNum.Show(CastleTables.Health(level), null);
        arrowDamage.Show(CastleTables.Attack(level), null);
        baseCostNum.Show(editor.Grid.Rules.MaxCost, null);
        maskBtn.Clicked += Close;
    }

    public void Close()
    {
        ZSoundTool.PlaySound("Panel_Close");
        Object.Destroy();
    }
}
