using System.Globalization;

namespace Keepfall.Game;

/// <summary>Each state of wear is a rig and a level. The names of the rig's slots say for which styles and levels they are shown.</summary>
public sealed class NFActionMountSkeletonSlotDamageShow : DamageShow
{
    public enum CheckDamageLevelType
    {
        /// <summary>Style, level and at least one more character: "m1a".</summary>
        按照规则,

        /// <summary>The slots' names say nothing: each state lists its slots.</summary>
        没有规则,

        /// <summary>Styles, then levels: "mt_123_roof". Listed slots of other names show at levels 1 to 3.</summary>
        新版规则,

        /// <summary>Styles first, levels last: "mt_roof_123".</summary>
        新版规则2,

        /// <summary>Styles only: "mt_roof".</summary>
        只解析类型,
    }

    [Authored]
    public sealed class DamageShowStruct
    {
        /// <summary>Shown above this share of health. States are listed from the highest down.</summary>
        public float hpRate;

        /// <summary>The level in slot names.</summary>
        public int currentNum;

        public Skeleton? sa;
        public string[] showDamageLevelSlotNames = [];
    }

    /// <summary>The style of the piece's level: "m", "t" or "j".</summary>
    public string typeRuler = "m";

    public DamageShowStruct[] damageShowStructs = [];

    /// <summary>Slots that stay hidden whatever their names say.</summary>
    public string[] hides = [];

    public CheckDamageLevelType checkDamageLevelType;

    /// <summary>Also follows changes of health that raise no event.</summary>
    public bool useLateUpdate;

    /// <summary>The state and style that the slots show now.</summary>
    (DamageShowStruct? State, string? Style) applied;

    public void SkeletonEffect_Restart(string typeRuler)
    {
        this.typeRuler = typeRuler;
        UpdateShow(1);
    }

    protected override void OnLateFrame()
    {
        if (useLateUpdate && !UIUsed && Life.Alive) UpdateShow();
    }

    protected override void UpdateDamageShow(float rate)
    {
        if (float.IsNaN(rate)) rate = 1;
        DamageShowStruct? shown = null;
        foreach (var state in damageShowStructs)
            if (state.hpRate < rate) shown ??= state;
        // At no health the rig stays as it is for its death animation.
        if (shown is null && rate <= 0) return;

        foreach (var state in damageShowStructs) state.sa?.Get<Visual>()?.Enabled = state.sa == shown?.sa;
        if (shown?.sa is not { Rig: { } rig } skeleton || applied == (shown, typeRuler)) return;
        if (rig.Slots is [var first, ..] && skeleton.Slot(first.Name) is null) return;
        applied = (shown, typeRuler);
        foreach (var slot in rig.Slots) skeleton.Slot(slot.Name)!.Visible = Shows(slot.Name, shown);
    }

    bool Shows(string slot, DamageShowStruct state)
    {
        var listed = Array.IndexOf(state.showDamageLevelSlotNames, slot) >= 0;
        if (checkDamageLevelType == CheckDamageLevelType.没有规则) return listed;
        if (Array.IndexOf(hides, slot) >= 0) return false;

        var level = state.currentNum.ToString(CultureInfo.InvariantCulture);
        var pieces = slot.Split('_');
        return checkDamageLevelType switch
        {
            CheckDamageLevelType.按照规则 => slot.Length >= 3 && slot[..1] == typeRuler && slot[1..2] == level,
            CheckDamageLevelType.新版规则 => pieces is [var styles, var levels, ..] ? Fits(styles, levels) : listed && Fits("mtj", "123"),
            CheckDamageLevelType.新版规则2 => Fits(pieces[0], pieces[^1]),
            _ => Fits(pieces[0], level),
        };

        bool Fits(string styles, string levels) => styles.Contains(typeRuler, StringComparison.Ordinal) && levels.Contains(level, StringComparison.Ordinal);
    }
}
