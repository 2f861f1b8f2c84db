namespace Keepfall.Game;

/// <summary>The damage steps of a stage: which object is shown at which health.</summary>
public sealed partial class NFStage
{
    public DamageShowStruct[] damageShowStructs = [];

    [RunTime] public bool Stop { get; set; }

    [RunTime] public bool UIUsed { get; set; }

    public void UpdateShow(float? rate = null) => UpdateDamageShow(rate ?? hp / maxHp);

    /// <summary>Shows the damage step with the highest threshold below the given share of health, and hides the others.</summary>
    public void UpdateDamageShow(float rate)
    {
        var found = false;
        foreach (var step in damageShowStructs)
        {
            var shown = !found && step.hpRate < rate;
            found |= shown;
            // The object may contain shapes that units stand on.
            if (shown && step.showObj is { Active: false }) StageMoveChange();
            step.Show(shown);
        }
    }

    /// <summary>Called when the object is created, so a stage from the pool keeps its random variants.</summary>
    void PrepareLooks()
    {
        Array.Sort(damageShowStructs, static (a, b) => b.hpRate.CompareTo(a.hpRate));
        foreach (var step in damageShowStructs) step.ChooseVariants();
    }

    [Authored]
    public sealed class DamageShowStruct
    {
        /// <summary>The step is shown while the share of health is above this.</summary>
        public float hpRate;

        public SceneObject? showObj;

        /// <summary>Without <see cref="showObj"/>: variants, of which each stage picks one at random.</summary>
        public List<SceneObject> showObjs = [];

        /// <summary>Picks one variant for each of these index ranges instead, from x up to but not including y.</summary>
        public List<System.Numerics.Vector2> selectIndexRanges = [];

        int[] selectIndexs = [];

        internal void ChooseVariants()
        {
            if (showObj is not null || showObjs.Count == 0) return;
            selectIndexs = selectIndexRanges.Count == 0
                ? [Rng.Range(0, showObjs.Count)]
                : [.. selectIndexRanges.Select(static range => Rng.Range((int)range.X, (int)range.Y))];
        }

        internal void Show(bool shown)
        {
            showObj?.Active = shown;
            for (var i = 0; i < showObjs.Count; i++) showObjs[i].Active = shown && Array.IndexOf(selectIndexs, i) >= 0;
        }
    }
}
