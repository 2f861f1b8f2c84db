namespace Keepfall.Game;

/// <summary>A type that the binary object format has no form for.</summary>
sealed class RefusedPlan(Type type, string reason) : TypePlan(type)
{
    public override void WriteType(QelStreamWriter writer) => throw writer.Refused(reason, Type);

    public override void Write(QelStreamWriter writer, object value) => throw writer.Refused(reason, Type);

    public override object Read(QelStreamReader reader) => throw reader.Fault("undefined typename:" + Type.FullName);
}
