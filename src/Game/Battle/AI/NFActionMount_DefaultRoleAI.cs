namespace Keepfall.Game;

/// <summary>Lets the computer play a hero.</summary>
// PENDING(ai): only what the fight calls. NFRole.AILevelOfDifficulty comes with its class.
public sealed class NFActionMount_DefaultRoleAI : Component
{
    /// <param name="isMain">This client decides for the hero.</param>
    public void MyStart(bool isMain, FightDataStruct.FormationData formation) { }
}
