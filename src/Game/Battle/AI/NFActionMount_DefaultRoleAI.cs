using System.Collections;

namespace Keepfall.Game;

/// <summary>Gives a computer-run hero the player that the match type and its formation's "AI_Type" ask for.</summary>
public sealed class NFActionMount_DefaultRoleAI : Component
{
    /// <param name="isMain">This client decides for the hero; on the others the relayed events move it.</param>
    public void MyStart(bool isMain, FightDataStruct.FormationData formation)
    {
        if (isMain) StartRoutine(NextFrame());

        // By then all heroes of the fight exist.
        IEnumerator NextFrame()
        {
            yield return null;
            StartAI(formation);
        }
    }

    public void StartAI(FightDataStruct.FormationData formation)
    {
        if (formation.AI_Type is 1 or 15) Object.GetOrAdd<New1v1AI>();
    }
}
