namespace Keepfall.Game;

/// <summary>Each state of wear is a set of pictures.</summary>
public sealed class NFActionMountServantDamageShow : DamageShow
{
    [Authored]
    public sealed class DamageShowStruct
    {
        /// <summary>Shown above this share of health. Between 0 and 0.01 it stands for one hit point.</summary>
        public float hpRate;

        public Visual[] showRenderers = [];
    }

    public DamageShowStruct[] damageShowStructs = [];

    protected override void UpdateDamageShow(float rate)
    {
        DamageShowStruct? shown = null;
        foreach (var state in damageShowStructs)
        {
            if (Threshold(state) < rate && (shown is null || state.hpRate > shown.hpRate)) shown = state;
            foreach (var visual in state.showRenderers) visual.Enabled = false;
        }
        foreach (var visual in shown?.showRenderers ?? []) visual.Enabled = true;
    }

    float Threshold(DamageShowStruct state) => state.hpRate is > 0 and < .01f && Life.Alive && unit.maxHp > 1 ? 1 / unit.maxHp : state.hpRate;
}
