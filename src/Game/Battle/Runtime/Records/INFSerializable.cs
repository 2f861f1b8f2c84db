namespace Keepfall.Game;

/// <summary>
/// A record of something that happened in the fight, for the other client and for replays. Its public fields travel in the order in which
/// the class declares them, so both clients need the same class; fields marked with <see cref="NonSerializedAttribute"/> stay here.
/// A record needs a constructor without arguments.
/// </summary>
public interface INFSerializable
{
    object?[] GetVals() => RecordPlan.Of(GetType()).Read(this);

    void SetVals(object?[] vals) => RecordPlan.Of(GetType()).Write(this, vals);
}
