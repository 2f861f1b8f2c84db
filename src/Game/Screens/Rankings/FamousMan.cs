using System.Collections;

namespace Keepfall.Game;

/// <summary>One of the first three of a ranking, with name and points only.</summary>
public sealed class FamousMan : Component
{
    public Label nameLabel = null!, pointLabel = null!;

    /// <param name="data">"name" and "point"; null if nobody has the place.</param>
    public void Load(Hashtable? data, int index)
    {
        Object.Active = data is not null;
        nameLabel.Text = $"{index}.{data.GetVal("name", "")}";
        pointLabel.Text = data.GetVal("point", "");
    }
}
