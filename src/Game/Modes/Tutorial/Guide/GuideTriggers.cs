/*
 * Tells the search for the next guide whether a trigger's condition is met by the player's
 * progress, the explore map or the current scene. The search first yields on what Load returns, if
 * anything, and only then calls IsDue, which answers at once from the data present.
 */
namespace Keepfall.Game;

/// <summary>Whether what starts a guide has happened.</summary>
static class GuideTriggers
{
    /// <summary>What must be loaded before <see cref="IsDue"/> can tell, or null.</summary>
    public static object? Load(TriggerGuiderType type, ZUserData player) => type switch
    {
        TriggerGuiderType.GetMapAsset or TriggerGuiderType.KillMapMonster or TriggerGuiderType.KillMapMonsterNumber => NewPveMapData.FlushData(),
        TriggerGuiderType.NewPvePower => player.GetExploreTiLi(),
        _ => null,
    };

    /// <summary>
    /// Doesn't wait for anything, so Load's request for the same type must have ended first; a type
    /// without a case gives false and its guide is passed over.
    /// </summary>
    public static bool IsDue(TriggerGuiderData trigger, ZUserData player)
    {
        // An empty list gives 0, which any hero grade from 0 up meets; GetTargetSkill reads the
        // whole list instead, and is false when it is empty.
        var value = trigger.value.FirstOrDefault();
        // Bounds differ by case: with value 5, PlayerLevel is due at grade 5, but Task only once
        // the main task's id is 6.
        return trigger.type switch
        {
            TriggerGuiderType.Contain => true,
            TriggerGuiderType.PlayerLevel => player.heroGrade >= value,
            TriggerGuiderType.Task => player.GetMainTaskData().GetVal("id", 0) > value,
            TriggerGuiderType.SystemUnlock => player.SystemIsUnlock((SystemType)value),
            TriggerGuiderType.GetMapAsset => NewPveMapData.UNLOCK_BOXES.Exists(chest => chest.GetVal("id", 0) == value),
            TriggerGuiderType.KillMapMonster => NewPveMapData.UNLOCK_MONSTERS.Exists(monster => monster.GetVal("id", 0) == value),
            TriggerGuiderType.KillMapMonsterNumber => NewPveMapData.UNLOCK_MONSTERS.Count >= value,
            TriggerGuiderType.CastleCore => CastleCoreController.Current?.castleCoreId == value,
            TriggerGuiderType.GetTargetSkill => trigger.value.Any(skill => player.GetUserMargeInfo(skill).GetVal("status", 0) == Unlocked),
            TriggerGuiderType.NewPveMonster => NewPveManager.pveWorld is { isBreak: false } && NewPveManager.monsterId == $"{value}"
                && !NewPveMapData.UNLOCK_MONSTERS.Exists(monster => monster.GetVal("id", "") == $"{value}"),
            TriggerGuiderType.NewPvePower =>
                player.GetExploreTiLi() is { code: 0, data: System.Collections.Hashtable stamina } && stamina.GetVal("tili", 0) <= value,
            _ => false,
        };
    }

    /// <summary>The status of a skill that the player owns.</summary>
    const int Unlocked = 2;
}
