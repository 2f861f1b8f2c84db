namespace Keepfall.Game;

/// <summary>Presents a hero.</summary>
[Placeholder("heroes")]
public sealed class GetNewHeroPanel : AwardPanel
{
    public int roleId { get; private set; }

    /// <summary>Shows a hero that the player got.</summary>
    public void Open(Prize prize) => roleId = prize.itemId;

    /// <summary>Shows a hero to read about.</summary>
    public void GetRoleById(int roleId) => this.roleId = roleId;
}
