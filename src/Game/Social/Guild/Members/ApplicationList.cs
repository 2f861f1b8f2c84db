using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Those who want to join the guild, or a text where nobody does.</summary>
public sealed class ApplicationList : Component
{
    public SceneObject rows = null!, tip = null!;
    public NewAppTemp applyTemp = null!;

    /// <summary>Gets how many still wait.</summary>
    public event Action<int>? Changed;

    public void Load()
    {
        var applications = Player.GetUnionApplyData(canNull: true) ?? [];
        foreach (var (row, data) in rows.Fill(applyTemp, applications.Values))
        {
            row.Load(data);
            // The dialog uses its rows again.
            row.Answered -= Count;
            row.Answered += Count;
        }
        Count();
    }

    void Count()
    {
        tip.Active = rows.ChildCount == 0;
        Changed?.Invoke(rows.ChildCount);
    }
}
