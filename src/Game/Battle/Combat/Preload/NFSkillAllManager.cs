/*
 * Runs the loaders one after another in a routine and sums their progress into a single handle
 * that the caller polls. LoadTask first gathers the assets and stores the skill references in the
 * record, then polls each loader once per frame until it is done. Clear is the counterpart for the
 * end of the fight and skips managers that don't exist.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Loads all that a fight can need behind the loading screen, and empties the fight's caches afterwards.</summary>
public sealed class NFSkillAllManager : QelSingleton<NFSkillAllManager>
{
    /// <summary>The loaders in their order, each with its share of the whole progress.</summary>
    static readonly (float Share, Func<FightAssets, MyLoadAsync?> Start)[] loaders =
    [
        (.14f, assets => NFModelManager.Load(assets.Group)),
        (.1f, assets => NFArrowManager.current?.Load(assets.Group)),
        (.1f, assets => NFServantManager.current?.Load(assets.Group)),
        (.01f, assets => NFEnemyManager.current?.Load(assets.Group)),
        (.04f, assets => NFBuffManager.current?.Load(assets.Group)),
        (.1f, assets => NFRangeItemManager.current?.Load(assets.Group)),
        (.1f, assets => NFStageManager.current?.Load(assets.Group)),
        (.01f, assets => NFRoleManager.current?.Load(assets.Group, assets.RoleSkins)),
        (.3f, assets => EffectManager.current?.Load(assets.Group)),
        (.1f, assets => ZSoundTool.Load(assets.Group)),
    ];

    /// <summary>Also fills the record's <c>skillRef</c> and its castles' defaults. What can't be loaded is logged, and the load still ends.</summary>
    public MyLoadAsync Load(FightDataStruct data)
    {
        var handle = new MyLoadAsync();
        // The caller gets the handle while the work is still under way, so it must wait for
        // isDone.
        StartRoutine(LoadTask(data, handle));
        return handle;
    }

    public void Clear()
    {
        NFArrowManager.current?.Clear();
        NFServantManager.current?.Clear();
        NFEnemyManager.current?.Clear();
        NFBuffManager.current?.Clear();
        NFRangeItemManager.current?.Clear();
        NFStageManager.current?.Clear();
        EffectManager.current?.Clear();
        NFExt.ClearRuntimeCache();
        ConfigFile.extInfos.Clear();
        ConfigFile.trees.Clear();
        if (FightPool.current is { } idle) TrasformTool.ClearChildren(idle.Object);
    }

    static IEnumerator LoadTask(FightDataStruct data, MyLoadAsync handle)
    {
        yield return WaitEndOfFrame.Instance;
        var assets = new FightAssets(data);
        data.skillRef = assets.SkillRefs();
        var before = 0f;
        foreach (var (share, start) in loaders)
        {
            var part = TryStart(start, assets);
            // Null means that the manager is absent or its start threw; the share is still added
            // below, so the bar moves on.
            while (part is not null)
            {
                // With .14 done by the models, a second loader of share .1 at half its work shows
                // .14 + .1 * .5 = .19.
                handle.progress = before + share * part.progress;
                handle.msg = part.msg ?? handle.msg;
                // Checked before the wait, so a loader that is done at once costs no frame.
                if (part.isDone) break;
                yield return null;
            }
            before += share;
        }
        // Set outright, because the summed float shares may miss 1 by a rounding error.
        handle.progress = 1;
        handle.isDone = true;
    }

    static MyLoadAsync? TryStart(Func<FightAssets, MyLoadAsync?> start, FightAssets assets)
    {
        try
        {
            return start(assets);
        }
        catch (Exception e)
        {
            Log.Error(e.ToString());
            return null;
        }
    }
}
