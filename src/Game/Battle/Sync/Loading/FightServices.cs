namespace Keepfall.Game;

/// <summary>
/// The object with a fight's managers and pools. It is made in the loading scene, where they preload, and lasts until the next load,
/// so that no fight finds anything left of the one before.
/// </summary>
public sealed class FightServices : QelSingleton<FightServices>
{
    public static void Renew()
    {
        Release();
        Assets.Load<Template>("ui", "launch", nameof(FightServices)).Create().SurviveScenes();
        // Tools may have read, and edited, definitions outside any fight.
        NFSkillAllManager.current!.Clear();
    }

    public static void Release()
    {
        NFSkillAllManager.current?.Clear();
        current?.Object.DestroyNow();
    }
}
