namespace Keepfall.Game;

/// <summary>
/// Holds a fight's managers and pools. It is created in the loading scene, where they preload, and replaced at the next load, so that nothing carries
/// over between fights.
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
