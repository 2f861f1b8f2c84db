/*
 * Fills one tile with a material's icon, name and count, coloured by whether enough is held.
 */
namespace Keepfall.Game;

/// <summary>A material for the next castle level: held and needed.</summary>
public sealed class CastleUpGradeMaterialItem : Component
{
    public InstallPartItem tile = null!;
    public Label nameText = null!, materialText = null!;
    public Color enough, lacking;

    public void Load(int toolId, int currentCount, int upGradeCount)
    {
        tile.Show(toolId, 1);
        nameText.Text = GamePara.GetToolName(toolId);
        materialText.Text = $"{currentCount}/{upGradeCount}";
        // Holding exactly the needed count is enough: 5/5 passes, 4/5 is lacking.
        materialText.Color = currentCount >= upGradeCount ? enough : lacking;
    }
}
