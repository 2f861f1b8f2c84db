/*
 * Holds the label of one region's name, filled through Load.
 */
namespace Keepfall.Game;

public sealed class NewPveRangeNameItem : Component
{
    public Label label = null!;

    public void Load(string str) => label.Text = str;
}
