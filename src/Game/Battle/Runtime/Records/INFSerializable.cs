namespace Keepfall.Game;

/// <summary>
/// A fight event that can be sent to the other client and stored in replays. Public fields are serialized in declaration order, except those marked
/// <see cref="NonSerializedAttribute"/>. Needs a parameterless constructor.
/// </summary>
public interface INFSerializable
{
    object?[] GetVals() => RecordPlan.Of(GetType()).Read(this);

    void SetVals(object?[] vals) => RecordPlan.Of(GetType()).Write(this, vals);
}
