namespace Keepfall.Game;

/// <summary>Presents a hero.</summary>
public sealed class GetNewHeroPanel : Component
{
    public int roleId { get; private set; }

    /// <summary>Shows a hero to read about.</summary>
    public void GetRoleById(int roleId) => this.roleId = roleId;
}
