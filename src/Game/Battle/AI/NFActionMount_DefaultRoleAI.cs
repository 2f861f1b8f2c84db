using System.Collections;

namespace Keepfall.Game;

/// <summary>Adds to a computer-run hero the AI that the match type and its formation's "AI_Type" ask for.</summary>
public sealed class NFActionMount_DefaultRoleAI : Component
{
    /// <summary>Hands a hero to the computer player of the running mode.</summary>
    /// <inheritdoc cref="New1v1AI.TakeOver" path="/param"/>
    public static void TakeOver(NFRole hero, int level)
    {
        if (!GamePara.CREATE_DEADBALL)
        {
            New1v1AI.TakeOver(hero, level);
            return;
        }
        hero.isAI = true;
        if (hero.IsControlled) NFController.current!.canAutoAttack = false;
        hero.Object.GetOrAdd<BombBallAI>();
    }

    /// <param name="isMain">This client owns the hero; on the others the relayed events move it.</param>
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

    /// <summary>Adds the AI component, which starts by itself. Any other type leaves the hero standing.</summary>
    public void StartAI(FightDataStruct.FormationData formation) => _ = formation.AI_Type switch
    {
        _ when ZUserData.instance?.fightType == GamePara.FIGHT_TYPE_DEADBALL => Object.GetOrAdd<BombBallAI>(),
        1 or 15 => Object.GetOrAdd<New1v1AI>(),
        10 => Object.GetOrAdd<ThirdBattleAIFor60012>(),
        11 => Object.GetOrAdd<ThirdBattleAIFor20150>(),
        12 => Object.GetOrAdd<ThirdBattleAIFor10090>(),
        16 => Object.GetOrAdd<SecondBattleAI>(),
        -1 => Object.GetOrAdd<ChallengeAI>(),
        _ => (Component?)null,
    };
}
