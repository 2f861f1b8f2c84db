/*
 * Picks the state with the highest threshold still below the health rate, switches the objects to
 * match, and tells a living stage once if any of them changed.
 */
namespace Keepfall.Game;

/// <summary>Each state of a block's wear is an object. Some of its children stay when the block gets worse.</summary>
public sealed class NFActionMountStageDamageShow : DamageShow
{
    [Authored]
    public sealed class DamageShowStruct
    {
        /// <summary>Shown above this share of health.</summary>
        public float hpRate;

        public SceneObject showObj = null!;
        public SceneObject[] stayObjList = [];
    }

    public DamageShowStruct[] damageShowStructs = [];

    protected override void UpdateDamageShow(float rate)
    {
        DamageShowStruct? shown = null;
        foreach (var state in damageShowStructs)
            if (state.hpRate < rate && (shown is null || state.hpRate > shown.hpRate)) shown = state;

        var changed = false;
        foreach (var state in damageShowStructs)
        {
            var stays = state.stayObjList.Length > 0;
            // With thresholds 0.6 and 0.3, a rate of 0.5 shows the 0.3 state; the 0.6 object also
            // stays on if it lists children to keep.
            Switch(state.showObj, state == shown || stays && rate <= state.hpRate);
            if (!stays) continue;
            foreach (var child in state.showObj.Children) Switch(child, state == shown || Array.IndexOf(state.stayObjList, child) >= 0);
        }
        if (changed && Life.Alive) (unit as NFStage)?.StageMoveChange();

        void Switch(SceneObject part, bool on)
        {
            // Compares before assigning, or no change would ever be noticed.
            changed |= part.Active != on;
            part.Active = on;
        }
    }
}
