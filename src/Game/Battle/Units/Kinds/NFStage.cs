namespace Keepfall.Game;

/// <summary>A block of a castle or a platform: units stand on it and it can be broken. What it looks like follows its health.</summary>
public sealed class NFStage : NFHarmableUnit
{
    /// <summary>What in its row grows with its level, and what that is called.</summary>
    public static readonly IReadOnlyList<string> TableLvUpFields = ["hp"], TableLvUpShows = ["血量"];

    /// <summary>From the soundest look to the worst.</summary>
    public DamageShowStruct[] damageShowStructs = [];

    [RunTime] public bool canStand = true;

    protected override void OnWake()
    {
        base.OnWake();
        OnHPChanged += _ => UpdateShow();
    }

    protected override void OnEnable() => UpdateShow();

    public void UpdateShow(float? rate = null) => UpdateDamageShow(rate ?? hp / maxHp);

    /// <summary>Shows the first look that is made for a lower share of health than this.</summary>
    public void UpdateDamageShow(float rate)
    {
        var found = false;
        foreach (var step in damageShowStructs)
        {
            var shown = !found && step.hpRate < rate;
            found |= shown;
            if (step.showObj is { } look) look.Active = shown;
        }
    }

    [Authored]
    public sealed class DamageShowStruct
    {
        /// <summary>It is shown while the share of health left is above this.</summary>
        public float hpRate;

        public SceneObject? showObj;
    }
}
