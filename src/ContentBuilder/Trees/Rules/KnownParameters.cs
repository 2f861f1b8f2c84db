using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Every parameter is one that the class has, with a value that it can take.</summary>
public sealed class KnownParameters : ITreeRule
{
    public void Check(TreeFile file, TableSet tables)
    {
        foreach (var part in file.Parts)
        {
            if (part.Class is not { } type) continue;
            var fields = ParamPlan.Of(type).Fields;
            foreach (var (name, value) in part.Parameters)
            {
                if (!fields.TryGetValue(name, out var field))
                {
                    part.Error($"{type.Name} has no parameter {name}{Nearest.Hint(name, fields.Keys)}", value);
                    continue;
                }
                try
                {
                    NFExt.GetValObject(value.ToData(), field.FieldType);
                }
                catch (Exception e) when (e is InvalidCastException or FormatException or OverflowException or ArgumentException)
                {
                    part.Error($"{name} of {type.Name} must be a {field.FieldType.Name}: {e.Message}", value);
                }
            }
        }
    }
}
