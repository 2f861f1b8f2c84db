namespace Keepfall.Game;

/// <summary>How the buffs on a monster's fight unit hamper it.</summary>
public sealed class BuffComponent : TSComponent
{
    NFUnit? unit;

    public bool IsDizzy => unit?.GetStatusP<bool>(NFUnit.StatusType.VERTIGO) == true;

    /// <summary>It is held, frozen or dizzy.</summary>
    public bool CantMove => IsDizzy || unit?.GetStatusP<bool>(NFUnit.StatusType.ISHOLD) == true || unit?.GetStatusP<bool>(NFUnit.StatusType.FROZEN) == true;

    public float SpeedRate => unit?.GetStatusP<float>(NFUnit.StatusType.SPEEDRATE) ?? 1;

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        unit = entity.Get<NFUnit>();
    }
}
